/*
 * Plays one kind of video both as an interstitial and as a rewarded advert. Both Show methods end
 * in Play, which saves the volume and the kind of advert before the library starts. The library's
 * Finished event carries only whether the view was complete, so OnFinishedAd relies on these two
 * fields to restore the sound and to choose what to report.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Adverts from a network with one kind of video, played with or without a reward.</summary>
public sealed class AdAdapterVungle(AdAdapterVungle.ILibrary library) : IADAdapter
{
    public sealed record FinishedAd(bool IsCompletedView);

    /// <summary>The part of the network's library that the adapter needs.</summary>
    public interface ILibrary
    {
        event Action<FinishedAd> Finished;

        bool HasAd { get; }
        void Initialize(string androidAppId, string iosAppId, string uwpAppId);
        void Play(bool isRewarded, string userTag, int orientation);
    }

    private const string UserTag = "user-tag";
    private const int Orientation = 6;

    private bool initied, isRewarded;
    private float originalVolume;

    public override void Init()
    {
        if (!PluginManager.IsOnlineOrCallsBack(Init)) return;
        (adNetwork, initied) = (eAdNetwork.Vungle, true);
        library.Initialize(PlatformData.AndroidAppID, PlatformData.IOSAppID, PlatformData.UWPAppID);
        library.Finished += OnFinishedAd;
    }

    public override bool HasCachedVideoInterstitial(string? param = null) => library.HasAd;
    public override bool ShowVideoInterstitial(string? param = null) => library.HasAd && Play(rewarded: false);

    /// <summary>
    /// A named placement is refused: with any param other than null the result is false, and
    /// ShowRewardedVideo plays nothing.
    /// </summary>
    public override bool HasCachedRewardedVideo(string? param = null) =>
        param == null && initied && PluginManager.IsOnline && library.HasAd;
    public override bool ShowRewardedVideo(string? param = null) => HasCachedRewardedVideo(param) && Play(rewarded: true);

    public void OnFinishedAd(FinishedAd ad)
    {
        AudioMixer.MasterVolume = originalVolume;
        // A video that was broken off is reported as cancelled only if it was a rewarded one; an
        // interstitial ends without that report.
        if (ad.IsCompletedView) FinishAndEarn(1);
        else if (isRewarded) OnVideoAdCancelled();
    }

    private bool Play(bool rewarded)
    {
        (originalVolume, isRewarded) = (Mute(), rewarded);
        library.Play(rewarded, UserTag, Orientation);
        return true;
    }
}
