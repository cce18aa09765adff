/*
 * Decides by chance whether to offer a video, and pays for it once it has been watched. OfferVideo
 * shows one of two buttons, a tap leads through Watch to Screens.WatchVideo, and the callback
 * given there ends in PayVideo, which swaps in the receipt.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

// The occasional offer of more cash or gold for a video, once per run.
public sealed partial class GUI_Results
{
    /// <summary>
    /// With evenly spread random values, 0.3 × 0.7 = 21% of the runs offer cash, 9% gold and 70%
    /// nothing.
    /// </summary>
    private const float OfferChance = 0.3f, CashOfferChance = 0.7f, OfferDelay = 0.5f;

    private IEnumerator<Wait> OfferVideo()
    {
        if (Rng.Game.Value < OfferChance)
        {
            Click(SoundManager.eSoundClip2D.GUI_PopUp_Reward_Item_01);
            bool isCash = Rng.Game.Value < CashOfferChance;
            yield return Wait.Seconds(OfferDelay);
            if (isCash) ShowOffer(DVideo.eType.coin, btn_video_cash, lblVideoCash, lblVideoRewardedCash);
            else ShowOffer(DVideo.eType.gold, btn_video_gold, lblVideoGold, lblVideoRewardedGold);
        }
        yield return Wait.Seconds(Beat);
    }

    /// <summary>
    /// Fills the receipt's label along with the button's, so that PayVideo only has to show the
    /// receipt.
    /// </summary>
    private static void ShowOffer(DVideo.eType type, Button button, Label offered, Label received)
    {
        button.Node.SetActive(true);
        if (GameDatas.GetVideo(type)?.Reward.GetFirstItem() is not ({ }, var amount)) return;
        offered.SetNumber(amount, "+");
        received.SetNumber(amount, "+");
    }

    public IEnumerator<Wait> OnVideoCash() => Watch(btn_video_cash, "Results_Cash", OnVideoEndedCash);

    public IEnumerator<Wait> OnVideoGold() => Watch(btn_video_gold, "Results_Gold", OnVideoEndedGold);

    public IEnumerator<Wait> OnVideoEndedCash() => PayVideo(DVideo.eType.coin, go_video_reward_cash);

    public IEnumerator<Wait> OnVideoEndedGold() => PayVideo(DVideo.eType.gold, go_video_reward_gold);

    private IEnumerator<Wait> Watch(Button button, string placement, Func<IEnumerator<Wait>> watched)
    {
        if (!inputEnabled) yield break;
        // The offer is used up once a video starts, watched to the end or not. It stays if no video is available.
        if (Screens.IsInternetReachable() && PluginManager.ads?.HasCachedRewardedVideo() == true) button.Node.SetActive(false);
        // Called even if no video is available; the button is then still there for another try.
        yield return Await(Screens.WatchVideo(placement, watched));
    }

    /// <summary>
    /// Without a reward for this type, nothing is paid and no receipt appears. The receipt waits
    /// until the reward has been given, and its node is checked again after that wait.
    /// </summary>
    private static IEnumerator<Wait> PayVideo(DVideo.eType type, Node mark)
    {
        if (GUI_2D.RewardOfVideo(type) is not { } reward) yield break;
        yield return Await(Screens.GiveReward(reward));
        mark.OrNull()?.SetActive(true);
    }
}
