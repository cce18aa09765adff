/*
 * Decides when an interstitial is due and passes show and cache requests on to the network
 * adapters. The public overloads only pick a kind, still or video, and one network or all of them;
 * the private Show and Cache do the work for both. Two limits apply separately:
 * NeedToShowVideoInterstitial counts runs, while Show demands a gap in minutes since LastAd, which
 * rewarded videos stamp too.
 */
namespace Sorvik.Game;

// Interstitials, the adverts between two screens: how often they come, and how long after the last one.
public sealed partial class AdManager
{
    /// <summary>After this many runs interstitials reach their highest frequency.</summary>
    private const float RunsOfVeteran = 150;

    /// <summary>The rules are the same for still pictures and videos.</summary>
    private sealed record Interstitial(
        string Name, string CacheName, Func<IADAdapter, string?, bool> Show, Func<IADAdapter, string?, bool> Cache);

    private static readonly Interstitial still = new("Static Interstitial", nameof(CacheStaticInterstitial),
        static (adapter, param) => adapter.ShowStaticInterstitial(param),
        static (adapter, param) => adapter.CacheStaticInterstitial(param));

    private static readonly Interstitial video = new("Video Interstitial", nameof(CacheVideoInterstitial),
        static (adapter, param) => adapter.ShowVideoInterstitial(param), static (adapter, param) => adapter.CacheVideoInterstitial(param));

    /// <summary>Whether an interstitial is due before this run. Called by the start screens.</summary>
    public bool NeedToShowVideoInterstitial()
    {
        if (!AdsEnabled || SpecialOfferManager.Instance.CheckOffer() || User.ActualTutorialId != MenuTutorial.eID.none) return false;
        int first = GameDatas.ADS_SESSION_COOLDOWN_LVL_1, last = GameDatas.ADS_SESSION_COOLDOWN_LVL_30;
        // The cooldown moves in a straight line from first to last over 150 runs, then stays. With
        // 6 and 3, run count 78 gives 4.44, rounded to 4, and (78 + 2) % 4 is 0, so an advert is
        // due.
        int cooldown = (int)MathF.Round(first + (last - first) * Math.Clamp(User.PlayCount / RunsOfVeteran, 0, 1));
        // A table with 0 runs between adverts disables them, rather than showing one before every run.
        return cooldown > 0 && (User.PlayCount + 2) % cooldown == 0;
    }

    public void ShowStaticInterstitial(string? param = null) => Show(still, null, param);
    public void ShowStaticInterstitial(eAdNetwork adType, string? param = null) => Show(still, adType, param);
    /// <summary>
    /// Looks neither at AdsEnabled nor at the time gap, so Show can still refuse after a true here.
    /// </summary>
    public bool HasCachedStaticInterstitial(string? param = null) =>
        adapters.Values.Any(adapter => adapter.HasCachedStaticInterstitial(param));
    public bool HasCachedStaticInterstitial(eAdNetwork adType, string? param = null) =>
        Find(adType)?.HasCachedStaticInterstitial(param) == true;
    public void CacheStaticInterstitial(string? param = null) => Cache(still, null, param);
    public void CacheStaticInterstitial(eAdNetwork adType, string? param = null) => Cache(still, adType, param);

    public bool ShowVideoInterstitial(string? param = null) => Show(video, null, param);
    public void ShowVideoInterstitial(eAdNetwork adType, string? param = null) => Show(video, adType, param);
    public bool HasCachedVideoInterstitial(string? param = null) =>
        adapters.Values.Any(adapter => adapter.HasCachedVideoInterstitial(param));
    public bool HasCachedVideoInterstitial(eAdNetwork adType, string? param = null) =>
        Find(adType)?.HasCachedVideoInterstitial(param) == true;
    public void CacheVideoInterstitial(string? param = null) => Cache(video, null, param);
    public void CacheVideoInterstitial(eAdNetwork adType, string? param = null) => Cache(video, adType, param);

    /// <param name="only">The one network to ask; null asks them all.</param>
    private bool Show(Interstitial kind, eAdNetwork? only, string? param)
    {
        if (!AdsEnabled) return false;
        var asked = adapters.Where(entry => only == null || entry.Key == only).ToList();
        // The gap is skipped if no advert was ever stamped. With a limit of 3, an advert 2.9
        // minutes ago blocks this one, and the log's "T-2" is the time passed, not the time left.
        if (TimeSince(LastAd) is { } since && since.TotalMinutes < AdFrequencyInMinutes)
        {
            // A refused request still makes the asked adapters load.
            foreach (var (_, adapter) in asked) kind.Cache(adapter, param);
            Logger.Log($"T-{(int)since.TotalMinutes}");
            return false;
        }
        // Leaves before the tracking below, so a network without an adapter is not counted as
        // "NoVideoAd".
        if (only != null && Find(only.Value) == null) return false;

        // The search itself shows the advert: it stops at the first adapter that returns true, so
        // later ones are not asked. The result is -1 if none does.
        int winner = asked.FindIndex(entry => kind.Show(entry.Value, param));
        // Failures are tracked as well, but only for videos without a named placement.
        if (kind == video && param == null)
        {
            string network = winner < 0 ? "NoVideoAd" : asked[winner].Key.ToString();
            PluginManager.analytics?.TrackEvent(eEvent.VideoInterstitial, new() { ["network"] = network }, timed: false);
        }
        if (winner < 0)
        {
            string who = only == null ? "No adapter has available" : $"Adapter {only} does not have";
            Logger.LogWarning($"{who} '{kind.Name}' for {param ?? "'default'"} placement.");
            return false;
        }
        // Stamped only after a success, so a failed attempt doesn't start a new gap.
        Stamp(LastAd);
        Logger.Log("Show Ad");
        return true;
    }

    /// <summary>
    /// Loading ignores the time gap; only AdsEnabled holds it back.
    /// </summary>
    private void Cache(Interstitial kind, eAdNetwork? only, string? param)
    {
        if (!AdsEnabled) return;
        if (only == null) AskUntilTaken(kind.CacheName, adapter => kind.Cache(adapter, param));
        else Ask(only.Value, kind.CacheName, adapter => kind.Cache(adapter, param));
    }
}
