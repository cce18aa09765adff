using Sorvik.Engine;

namespace Sorvik.Game;

// Videos that the player asks for, up to an hourly cap. GUI_2D.WatchVideo pays the reward when one is finished.
public sealed partial class AdManager
{
    private const string WindowStart = "LastRewarded", WindowCount = "RewardedAds";

    /// <summary>Whether the cap allows one more video. Until one is counted, every call restarts the cap's time window.</summary>
    public bool CanShowRewardedVideo(bool needToIncreaseAdCount)
    {
        var age = TimeSince(WindowStart) ?? TimeSpan.FromDays(1);
        int count = age.TotalHours >= GameDatas.REWARDED_VIDEO_CAP_TIMELIMIT_HOURS ? 0 : Settings.GetInt(WindowCount);
        if (count >= GameDatas.REWARDED_VIDEO_CAP) return false;
        if (count == 0) Stamp(WindowStart);
        Settings.Set(WindowCount, needToIncreaseAdCount ? count + 1 : count);
        return true;
    }

    public bool HasCachedRewardedVideo(List<eAdNetwork>? excludedNetworks = null) =>
        CanShowRewardedVideo(false) && FirstWithVideo(null, excludedNetworks) != null;
    public bool HasCachedRewardedVideo(bool dontCheckLogic) =>
        (dontCheckLogic || CanShowRewardedVideo(false)) && FirstWithVideo(null) != null;
    public bool HasCachedRewardedVideo(string param) => CanShowRewardedVideo(false) && FirstWithVideo(param) != null;

    public bool HasCachedRewardedVideo(eAdNetwork adType, string? param = null) =>
        CanShowRewardedVideo(false) && Find(adType)?.HasCachedRewardedVideo(param) == true;

    public void ShowRewardedVideo(List<eAdNetwork>? excludedNetworks = null) => ShowFirst(null, excludedNetworks);

    public void ShowRewardedVideo(string param) => ShowFirst(param, null);

    /// <param name="dontCheckLogic">True to show the video even beyond the cap; it is still counted as long as there is room.</param>
    public void ShowRewardedVideo(bool dontCheckLogic)
    {
        if (FirstWithVideo(null) is { } adapter && (CanShowRewardedVideo(true) || dontCheckLogic)) Play(adapter, null);
    }

    public void ShowRewardedVideo(eAdNetwork adType, string? param = null)
    {
        if (HasCachedRewardedVideo(adType, param) && CanShowRewardedVideo(true)) Play(adapters[adType], param);
        else Logger.Log($"Rewarded Video is not available on adapter {adType}");
    }

    /// <summary>Asks every adapter to load a video, because any of them may be the one to show it.</summary>
    public void CacheRewardedVideo(string? param = null)
    {
        if (!AdsEnabled) return;
        bool isTaken = false;
        foreach (var adapter in adapters.Values) isTaken |= adapter.CacheRewardedVideo(param);
        if (!isTaken) WarnThatNobodyTakes(nameof(CacheRewardedVideo));
    }

    public void CacheRewardedVideo(eAdNetwork adType, string? param = null)
    {
        if (AdsEnabled) Find(adType)?.CacheRewardedVideo(param);
    }

    private IADAdapter? FirstWithVideo(string? param, List<eAdNetwork>? excluded = null) =>
        adapters.FirstOrDefault(entry => excluded?.Contains(entry.Key) != true && entry.Value.HasCachedRewardedVideo(param)).Value;

    private void ShowFirst(string? param, List<eAdNetwork>? excluded)
    {
        if (FirstWithVideo(param, excluded) is { } adapter && CanShowRewardedVideo(true)) Play(adapter, param);
        else Logger.Log("'Rewarded Video' is not available!");
    }

    private static void Play(IADAdapter adapter, string? param)
    {
        Stamp(LastAd);
        adapter.ShowRewardedVideo(param);
    }
}
