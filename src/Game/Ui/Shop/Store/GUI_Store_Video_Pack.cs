/*
 * Shows one video offer as a store tile and runs the steps from the tap to the reward. Set keeps
 * the offer in video and fills the picture and both amounts from it. A tap runs OnIAP, which
 * starts the video and passes OnVideoEnded on as the callback; that coroutine then opens the
 * reward screen. The kind of video travels from one to the other in lastVideoType.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>Some cash or gold, and VIP points, for watching a video.</summary>
public sealed class GUI_Store_Video_Pack : StoreTile
{
    private Label lbl_value_cash = null!, lbl_value_gold = null!;
    private VQSprite picture = null!;
    /// <summary>
    /// Copied from the offer when the video starts, so a later Set on this tile cannot change which
    /// reward is asked for.
    /// </summary>
    private DVideo.eType lastVideoType;

    public DVideo.eType type;
    public DVideo? video;

    public void Set(DVideo offer, bool isActive)
    {
        video = offer;
        base.Set(offer, isActive);
        picture.Set(offer.Type == DVideo.eType.gold ? gold_big : cash_big);
        lbl_value_cash.SetText(AmountOf(eItemID.coin));
        lbl_value_gold.SetText(AmountOf(eItemID.gold));

        // An amount below 1 gives an empty text. Both labels lie in the same area, so a reward of
        // gold alone shows just the gold.
        string AmountOf(eItemID kind) => offer.Reward.GetItem(kind).Amount is >= 1 and var amount ? Util.FormatCash(amount) : "";
    }

    public IEnumerator<Wait> OnIAP()
    {
        // The null test comes first, so a tile without an offer does not bring up the internet
        // popup.
        if (video is null || !Screens.CheckInternet(showPopup: true)) yield break;
        Click();
        lastVideoType = video.Type;
        yield return Await(Screens.WatchVideo(lastVideoType == DVideo.eType.gold ? "Store_Gold" : "Store_Coin", OnVideoEnded));
    }

    public IEnumerator<Wait> OnVideoEnded()
    {
        if (GUI_2D.RewardOfVideo(lastVideoType) is { } reward) yield return Await(Screens.GiveReward(reward));
    }

    protected override void Layout(Area tile)
    {
        var room = Frame(tile, PlateColor.Violet, PlateColor.Yellow, icon_video);
        room.CutBottom(26, 2).Text("LBL_free", TextRole.Caption.Green);
        var amount = room.CutBottom(52, 0).Well(6, 2);
        amount.Text(out lbl_value_cash, TextRole.LargeValue.Coin);
        amount.Text(out lbl_value_gold, TextRole.LargeValue.Gold);
        room.Inset(-6, 0).Rays(Color.White.WithAlpha(0.3f));
        room.Middle(130, 130, -14, 26).Icon(icon_video_big);
        room.Middle(110, 110, 26, -40).Icon(out picture);
    }

    protected override void Wire()
    {
        btn.Commits(OnIAP);
        btn.Sound = null;
    }
}
