/*
 * Lets the player watch a video for cash or gold and takes its reward off the missing amount. The
 * button starts the video that fits the stored type, and Pay runs once it has ended. From there on
 * the code is static and looks the popup up again, so it does not depend on the row that started
 * it.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The only row that keeps the popup open: each video pays a part of the missing amount.</summary>
public sealed class GUI_NotEnoughVideo : GUI_NotEnoughPopupItem
{
    private VQSprite vqCurrency = null!;
    private Label lblCount = null!;
    private DVideo.eType type;

    protected override (string, PlateColor) Caption => ("NOTENOUGH_watch", PlateColor.Violet);

    protected override void Layout(Area room)
    {
        Amount(room, 150, out vqCurrency, out lblCount);
        room.Text("NOTENOUGH_free", TextRole.SmallValue.Green, TextAlign.Right);
    }

    public void Init(eItemID item, DVideo.eType type)
    {
        Init(item);
        this.type = type;
        vqCurrency.Set(IconOf(item));
        // Shows "-" when there is no such video or its reward has no item.
        lblCount.SetText(FirstAmount(GameDatas.GetVideo(type)?.Reward));
    }

    public override IEnumerator<Wait> OnGoThere() => type == DVideo.eType.gold ? OnWatchVideoGold() : OnWatchVideoCash();

    public static IEnumerator<Wait> OnWatchVideoCash() => Screens.WatchVideo("NotEnoughCash", OnCashVideoEnded);

    public static IEnumerator<Wait> OnWatchVideoGold() => Screens.WatchVideo("NotEnoughGold", OnGoldVideoEnded);

    private static IEnumerator<Wait> OnCashVideoEnded() => Pay(DVideo.eType.coin);

    private static IEnumerator<Wait> OnGoldVideoEnded() => Pay(DVideo.eType.gold);

    /// <summary>The popup may have gone meanwhile; the video is paid all the same.</summary>
    private static IEnumerator<Wait> Pay(DVideo.eType type)
    {
        if (GUI_2D.RewardOfVideo(type) is not { } reward) yield break;
        // With 150 missing and 100 for each video, the first leaves 50 and the second -50, which
        // closes the popup below.
        Screens.Get<GUI_NotEnoughPopup>()?.AddNeedCount(-reward.GetFirstItem().Amount);
        yield return Wait.For(Screens.GiveReward(reward));
        // Looked up anew, because the popup may have been closed while the reward was given. Its
        // close action also repeats the purchase, so the reward has to be paid out before.
        if (Screens.Get<GUI_NotEnoughPopup>() is { needCount: < 1, OnCloseAction: { } close }) yield return Wait.For(close());
    }
}
