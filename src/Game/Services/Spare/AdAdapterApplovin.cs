/*
 * Links the game's advert calls to a library that reports what happens to an advert as text
 * events. Init starts the library, subscribes to the events and requests a first advert of both
 * kinds; the Show methods mute the game and start an advert that is already loaded.
 * OnAppLovinEventReceived does the rest: it pays the reward, restores the volume saved by Show and
 * requests the next advert of the kind that was just hidden.
 */
using System.Globalization;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Adverts from a network that reports everything as text, through the <see cref="AppLovinEventListener"/>.</summary>
public sealed class AdAdapterApplovin(AdAdapterApplovin.ILibrary library) : IADAdapter
{
    /// <summary>The part of the network's library that the adapter needs.</summary>
    public interface ILibrary
    {
        bool HasInterstitial { get; }
        bool HasRewarded { get; }
        void Initialize(string sdkKey, string listenerName);
        void LoadInterstitial();
        void LoadRewarded();
        void ShowInterstitial();
        void ShowRewarded();
    }

    private bool initied;
    private float originalVolume;

    private bool IsUp => initied && PluginManager.IsOnline;

    public override void Init()
    {
        // Offline, this ends with initied still false, so a later call can do the whole work. Once
        // it is true, further calls stop here and the handler is subscribed only once.
        if (initied || !PluginManager.IsOnlineOrCallsBack(Init)) return;
        (adNetwork, initied) = (eAdNetwork.AppLovin, true);
        library.Initialize(PlatformData.AppLovin_SdkKey, nameof(AppLovinEventListener));
        AppLovinEventListener.OnAppLovinEventReceived += OnAppLovinEventReceived;
        CacheRewardedVideo();
        CacheVideoInterstitial();
        Debug.Log("Applovin Init");
    }

    public override bool HasCachedVideoInterstitial(string? param = null) => library.HasInterstitial;

    public override bool CacheVideoInterstitial(string? param = null)
    {
        if (param != null || !IsUp) return false;
        // The result true means that an advert is there or has been requested, not that one can be
        // shown yet.
        if (!library.HasInterstitial) library.LoadInterstitial();
        return true;
    }

    public override bool ShowVideoInterstitial(string? param = null)
    {
        if (!IsUp || !library.HasInterstitial) return false;
        originalVolume = Mute();
        library.ShowInterstitial();
        return true;
    }

    public override bool HasCachedRewardedVideo(string? param = null) => param == null && IsUp && library.HasRewarded;

    public override bool CacheRewardedVideo(string? param = null)
    {
        if (param != null || !IsUp) return false;
        library.LoadRewarded();
        return true;
    }

    public override bool ShowRewardedVideo(string? param = null)
    {
        if (!HasCachedRewardedVideo(param)) return false;
        OnVideoAdStart();
        originalVolume = Mute();
        library.ShowRewarded();
        return true;
    }

    public void OnAppLovinEventReceived(string text)
    {
        Debug.Log("ccc- onAppLovinEventReceived - 1 - " + text);
        if (text.Contains("REWARDAPPROVEDINFO"))
        {
            // The amount is the second field between bars, read with a point as decimal sign in
            // any system language: "REWARDAPPROVEDINFO|25.9" pays 25, because the cast cuts off
            // the fraction. Without a readable number nothing is paid.
            if (text.Split('|') is [_, var field, ..] && double.TryParse(field, CultureInfo.InvariantCulture, out double amount))
                OnVirtualCurrencyEarned((int)amount);
        }
        else if (text.Contains("VIDEOSTOPPED") || text.Contains("LOADEDREWARDED") || text.Contains("LOADREWARDEDFAILED")) return;
        else if (text.Contains("HIDDENREWARDED"))
        {
            AudioMixer.MasterVolume = originalVolume;
            OnVideoAdFinished();
            CacheRewardedVideo();
        }
        else if (text.Contains("HIDDENINTER"))
        {
            CacheVideoInterstitial();
            AudioMixer.MasterVolume = originalVolume;
        }
    }
}
