using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Shows and shortens a running timer, for the timer popup and for panels with their own timer.</summary>
internal static class TimerSteps
{
    public static string Text(double secondsLeft) => Util.GetFormattedTime3((int)secondsLeft, needDays: true);

    /// <summary>The bar shows the share that is left.</summary>
    public static void Show(Label time, Gauge bar, double secondsLeft, float length)
    {
        time.SetText(Text(secondsLeft));
        bar.FilledShare = length > 0 ? Math.Clamp((float)secondsLeft / length, 0, 1) : 0;
    }

    public static int GoldPrice(TimerSaveData timer, double secondsLeft) =>
        TimerManager.GetEarlyGoldByTime((float)secondsLeft, timer.maxTime, GameDatas.GetSpeedUpMultiplier(timer.type));

    public static int VideoMinutes(eTimerType type) => (int)(GameDatas.GetVideoSpeedUpTime(type) / 60);

    /// <summary>Makes the timer due for gold, or opens the popup that tells how much is missing. True when it is due now.</summary>
    /// <param name="placement">Names the button in the analytics.</param>
    /// <param name="reason">For the back office's books.</param>
    public static bool Finish(TimerSaveData timer, bool isFree, string placement, string reason, dOnIEnumerator retry)
    {
        // A second tap, or a retry after a visit to the store, may find it over already.
        if (!User.TimerSaveDatas.Contains(timer) || timer.GetRechargeCountdown() <= 0) return false;
        int price = isFree ? 0 : GoldPrice(timer, timer.GetRechargeCountdown());
        if (User.Params[eItemID.gold] < price)
        {
            Click();
            Launch(GUI_NotEnoughPopup.Open(eItemID.gold, price - User.Params[eItemID.gold], retry));
            return false;
        }
        Click(SoundManager.eSoundClip2D.GUI_Button_Buy_01);
        User.Params[eItemID.gold] -= price;
        User.OnParamChanged();
        bool isDue = User.SpeedUpTimer(timer, (int)timer.maxTime);
        GarageTrade.Report(eEvent.TimerFinish, ("Type", $"{timer.type}"));
        PluginManager.analytics?.TrackEvent(eEvent.SpendGold, new()
        {
            ["Placement"] = placement,
            ["LevelID"] = User.LastSelectedLevelId,
            ["Tier"] = User.LastSelectedTier,
            ["Gold"] = price,
        }, false);
        AdminTool.Instance.AddTransactionToBulk(eItemID.gold, price, reason);
        return isDue;
    }

    public static IEnumerator<Wait> StartVideo(string placement, dOnIEnumerator watched)
    {
        Click();
        if (PluginManager.ads is not { } ads || !ads.HasCachedRewardedVideo())
        {
            yield return Await(Screens.ShowVideoWarning());
            yield break;
        }
        CGame.LastVideoAction = watched;
        ads.ShowRewardedVideo();
        PluginManager.analytics?.TrackEvent(eEvent.RewardedVideo, new()
        {
            ["Placement"] = placement,
            ["LevelID"] = User.LastSelectedLevelId,
            ["Tier"] = (int)User.LastSelectedTier,
        }, false);
    }

    /// <summary>The VIP points and the shorter time are granted in one frame, so a quit on the reward popup loses neither.</summary>
    public static IEnumerator<Wait> PayVideo(TimerSaveData? timer)
    {
        var reward = GUI_2D.PointsOfVideo();
        User.AddReward(reward, true);
        if (timer != null) User.SpeedUpTimer(timer, (int)GameDatas.GetVideoSpeedUpTime(timer.type));
        yield return Await(Screens.ShowReward(reward));
        Screens.RefreshStartGame();
    }
}
