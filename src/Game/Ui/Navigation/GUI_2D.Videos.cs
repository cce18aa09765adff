using Sorvik.Engine;

namespace Sorvik.Game;

// Rewards for watching a video.
public sealed partial class GUI_2D
{
    /// <summary>
    /// The whole coroutine of a button that offers something for a video. When the video has been watched to the end,
    /// <paramref name="watched"/> runs and pays; see <see cref="GiveReward"/>.
    /// </summary>
    /// <param name="placement">Names the button in the events.</param>
    /// <param name="isAlwaysAllowed">Ignores the limit on videos per hour.</param>
    /// <param name="about">The stage named in the analytics event; null names the last selected one.</param>
    public IEnumerator<Wait> WatchVideo(
        string placement, Func<IEnumerator<Wait>> watched, Func<IEnumerator<Wait>>? failed = null, bool isAlwaysAllowed = false,
        GameMode? about = null)
    {
        if (!CheckInternet(showPopup: true)) yield break;
        if (PluginManager.ads is not { } ads || !ads.HasCachedRewardedVideo(isAlwaysAllowed))
        {
            yield return Await(ShowVideoWarning());
            yield break;
        }
        (CGame.LastVideoAction, CGame.LastVideoFailedAction) = (watched, failed);
        ads.ShowRewardedVideo(isAlwaysAllowed);
        PluginManager.analytics?.TrackEvent(eEvent.RewardedVideo, new Dictionary<string, object>
        {
            ["Placement"] = placement,
            ["LevelID"] = about?.levelID ?? User.LastSelectedLevelId,
            ["Tier"] = (int)(about?.tier ?? User.LastSelectedTier),
        }, false);
    }

    /// <summary>What a video for cash or gold pays, including its VIP points; null when the tables have no such video.</summary>
    public static DReward? RewardOfVideo(DVideo.eType type)
    {
        var reward = GameDatas.GetVideo(type)?.Reward;
        reward?.SetItemAmount(new DItem(eItemID.vipPoint, 0), (int)VIPSystem.VIP_POINTS_REWARDED_VIDEO);
        return reward;
    }

    /// <summary>What every video pays besides what it was watched for.</summary>
    public static DReward PointsOfVideo()
    {
        var reward = new DReward();
        reward.AddItem(new DItem(eItemID.vipPoint, 0), (int)VIPSystem.VIP_POINTS_REWARDED_VIDEO);
        return reward;
    }

    /// <summary>Pays a reward and shows it. The top bar keeps the old amounts until the reward screen lets them run up.</summary>
    public IEnumerator<Wait> GiveReward(DReward reward)
    {
        var news = NewsIn(reward);
        using var amounts = GUI_TopBar.HoldAmounts();
        User.AddReward(reward, true);
        yield return Await(ShowReward(reward, news));
    }
}
