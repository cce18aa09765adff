using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Adverts from a network that reports each loaded one, for zones of interstitials and zones of rewarded videos.</summary>
public sealed class AdAdapterAdColony(AdAdapterAdColony.ILibrary library) : IADAdapter
{
    public interface IAd
    {
        string ZoneId { get; }
        bool IsExpired { get; }
    }

    public sealed record AppOptions(bool IsPortrait);

    /// <summary>The part of the network's library that the adapter needs.</summary>
    public interface ILibrary
    {
        event Action<IAd> Loaded;
        event Action Opened;
        event Action Closed;

        /// <summary>Carries the zone, whether it succeeded, the reward's name and its amount.</summary>
        event Action<string, bool, string, int> RewardGranted;

        void Configure(string appId, AppOptions options, string[] zoneIds);
        void Request(string zoneId);
        void Show(IAd ad);
    }

    private readonly string[] zoneIDs = [PlatformData.AdColony_InterstitialZone, PlatformData.AdColony_RewardedZone];
    private readonly AppOptions options = new(IsPortrait: true);
    private IAd? interstitialAd, rewardedAd;
    private bool inited;

    /// <summary>The volume before the last advert. Nothing restores it: the sound always comes back at full volume.</summary>
    public float originalVolume { get; private set; } = 1;

    public override void Init()
    {
        if (inited || !PluginManager.IsOnlineOrCallsBack(Init)) return;
        Log.Info("Init AdColony");
        (adNetwork, inited) = (eAdNetwork.AdColony, true);
        library.Configure(PlatformData.AdColony_AppID, options, zoneIDs);
        library.Loaded += ad => (ad.ZoneId == zoneIDs[0] ? ref interstitialAd : ref rewardedAd) = ad;
        library.Opened += OnVideoAdStart;
        library.Closed += () =>
        {
            OnVideoAdFinished();
            AudioMixer.MasterVolume = 1;
        };
        library.RewardGranted += (_, _, _, amount) =>
        {
            AudioMixer.MasterVolume = 1;
            FinishAndEarn(amount);
        };
        CacheVideoInterstitial();
        CacheRewardedVideo();
    }

    public override bool HasCachedVideoInterstitial(string? param = null) => IsReady(ref interstitialAd, zoneIDs[0]);
    public override bool CacheVideoInterstitial(string? param = null) => RequestIfMissing(interstitialAd, zoneIDs[0]);
    public override bool ShowVideoInterstitial(string? param = null) => Show(ref interstitialAd, zoneIDs[0]);

    public override bool HasCachedRewardedVideo(string? param = null) => IsReady(ref rewardedAd, zoneIDs[1]);
    public override bool CacheRewardedVideo(string? param = null) => RequestIfMissing(rewardedAd, zoneIDs[1]);
    public override bool ShowRewardedVideo(string? param = null) => Show(ref rewardedAd, zoneIDs[1]);

    private bool IsReady(ref IAd? ad, string zone)
    {
        if (!inited || !PluginManager.IsOnline) return false;
        if (ad is { IsExpired: true }) ad = null;
        return RequestIfMissing(ad, zone);
    }

    /// <summary>Whether the advert is there already; if not, it is requested for the next time.</summary>
    private bool RequestIfMissing(IAd? ad, string zone)
    {
        if (ad == null) library.Request(zone);
        return ad != null;
    }

    private bool Show(ref IAd? ad, string zone)
    {
        if (!IsReady(ref ad, zone)) return false;
        originalVolume = Mute();
        library.Show(ad!);
        ad = null;
        return true;
    }
}
