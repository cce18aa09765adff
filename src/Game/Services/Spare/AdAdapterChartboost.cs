using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Adverts from a network that caches them by location. Game time almost stops during its rewarded videos.</summary>
public sealed class AdAdapterChartboost(AdAdapterChartboost.ILibrary library) : IADAdapter
{
    public enum Kind { Interstitial, RewardedVideo, MoreGames }

    /// <summary>The part of the network's library that the adapter needs.</summary>
    public interface ILibrary
    {
        /// <summary>Raised when a rewarded video was watched to its end; carries the amount.</summary>
        event Action<int> RewardedVideoCompleted;

        /// <summary>Raised when a rewarded video has closed; carries the location and the reward's text.</summary>
        event Action<string, string> RewardedVideoFinished;

        void Initialize(string appId, string signature, bool interstitialsOnFirstLaunch);
        bool Has(Kind kind, string location);
        void Cache(Kind kind, string location);
        void Show(Kind kind, string location);
    }

    private const string Static = "StaticInterstitial", Video = "VideoInterstitial", Rewarded = "RewardedVideo", Wall = "Default";
    private const float TimeDuringVideo = 0.001f;

    private bool inited, rewardedVideoEarned;
    private float oVolume = 1;

    private bool IsUp => inited && PluginManager.IsOnline;

    public override void Init()
    {
        if (inited || !PluginManager.IsOnlineOrCallsBack(Init)) return;
        Log.Info("Init Chartboost");
        (adNetwork, inited) = (eAdNetwork.Chartboost, true);
        library.Initialize(PlatformData.ChartboostAppID, PlatformData.ChartboostAppSignature, interstitialsOnFirstLaunch: true);
        library.RewardedVideoFinished += OnRewardedVideoFinished;
        library.RewardedVideoCompleted += OnRewardedVideoEarned;
        CacheVideoInterstitial();
        CacheRewardedVideo();
    }

    public override bool HasCachedStaticInterstitial(string? param = null) =>
        param == null && IsUp && library.Has(Kind.Interstitial, Static);

    public override bool CacheStaticInterstitial(string? param = null) => param == null && CacheIfMissing(Kind.Interstitial, Static);
    public override bool ShowStaticInterstitial(string? param = null) => HasCachedStaticInterstitial() && Show(Kind.Interstitial, Static);

    public override bool HasCachedVideoInterstitial(string? param = null) => CacheIfMissing(Kind.Interstitial, Video);
    public override bool CacheVideoInterstitial(string? param = null) => CacheIfMissing(Kind.Interstitial, Video);
    public override bool ShowVideoInterstitial(string? param = null) => HasCachedVideoInterstitial() && Show(Kind.Interstitial, Video);

    public override bool CacheMoregames() => CacheIfMissing(Kind.MoreGames, Wall);
    public override bool ShowMoregames() => IsUp && Show(Kind.MoreGames, Wall);

    public override bool HasCachedRewardedVideo(string? param = null) => CacheIfMissing(Kind.RewardedVideo, param ?? Rewarded);

    public override bool CacheRewardedVideo(string? param = null)
    {
        if (IsUp) library.Cache(Kind.RewardedVideo, param ?? Rewarded);
        return IsUp;
    }

    public override bool ShowRewardedVideo(string? param = null)
    {
        if (!IsUp) return false;
        rewardedVideoEarned = false;
        if (!HasCachedRewardedVideo(param)) return false;
        OnVideoAdStart();
        oVolume = Mute();
        Clock.Slow(nameof(AdAdapterChartboost), TimeDuringVideo);
        return Show(Kind.RewardedVideo, param ?? Rewarded);
    }

    public void OnRewardedVideoEarned(int amount) => rewardedVideoEarned = true;

    public void OnRewardedVideoFinished(string location, string reward)
    {
        // Report a video that was closed early too: otherwise its screen would wait for ever, and the next advert would pay its reward.
        if (rewardedVideoEarned) FinishAndEarn(1);
        else OnVideoAdCancelled();
        Clock.Release(nameof(AdAdapterChartboost));
        AudioMixer.MasterVolume = oVolume;
    }

    /// <summary>Whether the advert is there already; if not, it is fetched for the next time.</summary>
    private bool CacheIfMissing(Kind kind, string location)
    {
        if (!IsUp) return false;
        if (library.Has(kind, location)) return true;
        library.Cache(kind, location);
        return false;
    }

    private bool Show(Kind kind, string location)
    {
        library.Show(kind, location);
        return true;
    }
}
