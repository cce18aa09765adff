namespace Sorvik.Game;

/// <summary>
/// Pretends to have every kind of advert: it only logs them, and a rewarded video pays at once. For tests only.
/// </summary>
public sealed class AdAdapterEditor : IADAdapter
{
    private bool inited;

    private bool IsReady => inited && PluginManager.IsOnline;

    public override void Init()
    {
        if (PluginManager.IsOnlineOrCallsBack(Init)) (adNetwork, inited) = (eAdNetwork.Editor, true);
    }

    public override bool HasCachedStaticInterstitial(string? param = null) => IsReady && param == null;
    public override bool CacheStaticInterstitial(string? param = null) => IsReady;
    public override bool ShowStaticInterstitial(string? param = null) =>
        HasCachedStaticInterstitial(param) && Say("Static Interstitial shown!");

    public override bool HasCachedVideoInterstitial(string? param = null) => IsReady && param == null;
    public override bool CacheVideoInterstitial(string? param = null) => IsReady;
    public override bool ShowVideoInterstitial(string? param = null) =>
        HasCachedVideoInterstitial(param) && Say("Video Interstitial shown!");

    public override bool HasCachedRewardedVideo(string? param = null) => IsReady;
    public override bool CacheRewardedVideo(string? param = null) => IsReady;

    /// <summary>Always false, because nothing is playing when the method returns.</summary>
    public override bool ShowRewardedVideo(string? param = null)
    {
        if (!IsReady) return false;
        OnVideoAdStart();
        OnVideoAdFinished();
        Say("Rewarded Video started!");
        return false;
    }

    public override bool ShowMoregames() => IsReady;
    public override bool CacheMoregames() => IsReady;

    private static bool Say(string line)
    {
        Debug.Log(line);
        return true;
    }
}
