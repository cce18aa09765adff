using Sorvik.Engine;

namespace Sorvik.Game;

public enum eAdNetwork
{
    Editor = 0,
    LumenAds = 1,
    Chartboost = 2,
    AdColony = 3,
    AppLovin = 4,
    Vungle = 5,
}

/// <summary>
/// A source of adverts for the ad manager. Unsupported methods return false, and the manager asks the next adapter.
/// "param" names a placement; null is the default placement.
/// </summary>
public abstract class IADAdapter
{
    public eAdNetwork adNetwork;

    protected IADAdapter() => Init();

    /// <summary>Called by the constructor, before there is an ad manager.</summary>
    public abstract void Init();

    // Show returns true if an advert has begun, Cache if loading was requested, and HasCached if an advert can be shown now.
    public virtual bool ShowStaticInterstitial(string? param = null) => false;
    public virtual bool CacheStaticInterstitial(string? param = null) => false;
    public virtual bool HasCachedStaticInterstitial(string? param = null) => false;

    public virtual bool ShowVideoInterstitial(string? param = null) => false;
    public virtual bool CacheVideoInterstitial(string? param = null) => false;
    public virtual bool HasCachedVideoInterstitial(string? param = null) => false;

    /// <summary>
    /// Must be followed by <see cref="OnVideoAdFinished"/> or <see cref="OnVideoAdCancelled"/>: a screen waits for one of them.
    /// </summary>
    public virtual bool ShowRewardedVideo(string? param = null) => false;
    public virtual bool CacheRewardedVideo(string? param = null) => false;
    public virtual bool HasCachedRewardedVideo(string? param = null) => false;

    public virtual bool ShowMoregames() => false;
    public virtual bool CacheMoregames() => false;

    public virtual void ShowOfferwall() { }
    public virtual bool IsOfferwallAvailable() => false;

    protected static void OnVideoAdStart() => PluginManager.ads?.RaiseStarted();
    protected static void OnVideoAdCancelled() => PluginManager.ads?.RaiseCancelled();
    protected static void OnVideoAdFinished() => PluginManager.ads?.RaiseFinished();
    protected static void OnVirtualCurrencyEarned(int amount) => PluginManager.ads?.RaiseEarned(amount);

    protected static void FinishAndEarn(int amount)
    {
        OnVideoAdFinished();
        OnVirtualCurrencyEarned(amount);
    }

    /// <summary>Silences the game for an advert, and returns the volume that it had.</summary>
    protected static float Mute()
    {
        float volume = AudioMixer.MasterVolume;
        AudioMixer.MasterVolume = 0;
        return volume;
    }
}
