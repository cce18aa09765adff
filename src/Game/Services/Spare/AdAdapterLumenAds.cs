namespace Sorvik.Game;

/// <summary>Adverts from a network whose library loads them by itself.</summary>
public sealed class AdAdapterLumenAds(AdAdapterLumenAds.ILibrary library) : IADAdapter
{
    public enum Result { Finished, Skipped, Failed }

    /// <summary>The part of the network's library that the adapter needs.</summary>
    public interface ILibrary
    {
        bool IsSupported { get; }
        void Initialize(string appId, bool testMode);
        void LogEverything();
        bool IsReady(string placement);
        void Show(string placement, Action<Result>? ended);
    }

    private const string Static = "staticInterstitial", Video = "videoInterstitial", Rewarded = "rewardedVideo";
    private const int Earned = 500;

    private bool inited;

    public override void Init()
    {
        if (inited || !PluginManager.IsOnlineOrCallsBack(Init)) return;
        adNetwork = eAdNetwork.LumenAds;
        if (library.IsSupported) library.Initialize(PlatformData.LumenAdAppID, testMode: false);
        else Logger.Log("Platform not supported");
        library.LogEverything();
        inited = true;
    }

    /// <summary>This network has no named placements.</summary>
    private bool Serves(string? param) => param == null && inited && PluginManager.IsOnline;

    public override bool HasCachedStaticInterstitial(string? param = null) => Serves(param) && library.IsReady(Static);
    public override bool CacheStaticInterstitial(string? param = null) => Serves(param);
    public override bool ShowStaticInterstitial(string? param = null) => HasCachedStaticInterstitial(param) && TryShow(Static, null);

    public override bool HasCachedVideoInterstitial(string? param = null) => Serves(param) && library.IsReady(Video);
    public override bool CacheVideoInterstitial(string? param = null) => Serves(param);
    public override bool ShowVideoInterstitial(string? param = null) => HasCachedVideoInterstitial(param) && TryShow(Video, null);

    public override bool HasCachedRewardedVideo(string? param = null) => Serves(param) && library.IsReady(Rewarded);
    public override bool CacheRewardedVideo(string? param = null) => Serves(param);

    public override bool ShowRewardedVideo(string? param = null)
    {
        if (!Serves(param)) return false;
        OnVideoAdStart();
        // A screen waits for the end of the video, so one that could not begin must be reported as cancelled.
        if (!TryShow(Rewarded, OnRewardedEnded)) OnVideoAdCancelled();
        return true;
    }

    private static void OnRewardedEnded(Result result)
    {
        if (result == Result.Finished) FinishAndEarn(Earned);
        else OnVideoAdCancelled();
    }

    private bool TryShow(string placement, Action<Result>? ended)
    {
        try
        {
            library.Show(placement, ended);
            return true;
        }
        catch (Exception)
        {
            // Whatever a foreign library throws, the manager just asks the next network.
            return false;
        }
    }
}
