using System.Globalization;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Decides when an advert may be shown and asks the adapters for it in their order: the first that has one wins.
/// Reached as <see cref="PluginManager.ads"/>. "param" names a placement everywhere; null is the default placement.
/// </summary>
public sealed partial class AdManager
{
    private const string FirstInit = "FirstInit", LastAd = "LastAd", StampFormat = "s";

    /// <summary>False for a player who has paid for something. Rewarded videos stay, because the player asks for them.</summary>
    public static bool AdsEnabled = true;

    /// <summary>The least time between any advert and the next interstitial.</summary>
    public int AdFrequencyInMinutes { get; private set; } = 4;

    public event Action? OnVideoStart;
    public event Action? OnVideoCancelled;
    public event Action? OnVideoFinished;
    public event Action<int>? OnVirtualCurrencyEarned;

    private readonly OrderedDictionary<eAdNetwork, IADAdapter> adapters;

    public AdManager(OrderedDictionary<eAdNetwork, IADAdapter> adapters)
    {
        this.adapters = adapters;
        if (Settings.GetInt(FirstInit) != 0) return;
        // New players see no interstitials in their first minutes.
        Stamp(LastAd);
        Settings.Set(FirstInit, 1);
    }

    public void SetMaxFrequency(int minutes) => AdFrequencyInMinutes = minutes;

    internal void RaiseStarted() => OnVideoStart?.Invoke();
    internal void RaiseCancelled() => OnVideoCancelled?.Invoke();
    internal void RaiseFinished() => OnVideoFinished?.Invoke();
    internal void RaiseEarned(int amount) => OnVirtualCurrencyEarned?.Invoke(amount);

    // ---- other games and offers ----

    public void ShowMoreGames() => AskUntilTaken(nameof(ShowMoreGames), static adapter => adapter.ShowMoregames());
    public void ShowMoreGames(eAdNetwork adType) => Ask(adType, nameof(ShowMoreGames), static adapter => adapter.ShowMoregames());
    public void CacheMoreGames() => AskUntilTaken(nameof(CacheMoreGames), static adapter => adapter.CacheMoregames());
    public void CacheMoreGames(eAdNetwork adType) => Ask(adType, nameof(CacheMoreGames), static adapter => adapter.CacheMoregames());

    public bool IsOfferwallAvailable() => adapters.Values.Any(static adapter => adapter.IsOfferwallAvailable());
    public bool IsOfferwallAvailable(eAdNetwork adType) => Find(adType)?.IsOfferwallAvailable() == true;

    public void ShowOfferwall()
    {
        if (!IsOfferwallAvailable()) Logger.Log("Offerwall is not available!");
        foreach (var adapter in adapters.Values)
            if (adapter.IsOfferwallAvailable()) adapter.ShowOfferwall();
    }

    public void ShowOfferwall(eAdNetwork adType)
    {
        if (IsOfferwallAvailable(adType)) adapters[adType].ShowOfferwall();
        else Logger.Log($"Offerwall is not available on adapter {adType}");
    }

    // ---- for all kinds ----

    private IADAdapter? Find(eAdNetwork adType)
    {
        if (!adapters.TryGetValue(adType, out var adapter)) Logger.Log($"Adapter {adType} is not found!");
        return adapter;
    }

    private void AskUntilTaken(string operation, Func<IADAdapter, bool> request)
    {
        if (!adapters.Values.Any(request)) WarnThatNobodyTakes(operation);
    }

    private static void WarnThatNobodyTakes(string operation) => Logger.LogWarning($"Not found any adapter which implement '{operation}'!");

    private void Ask(eAdNetwork adType, string operation, Func<IADAdapter, bool> request)
    {
        if (Find(adType) is { } adapter && !request(adapter)) Logger.LogWarning($"Adapter {adType} does not implement '{operation}'!");
    }

    /// <summary>
    /// Called when the device's clock has gone back: otherwise the player could watch no more videos before it has caught up.
    /// </summary>
    internal static void MoveFutureToNow()
    {
        foreach (string key in new[] { LastAd, WindowStart })
            if (TimeSince(key) < TimeSpan.Zero) Stamp(key);
    }

    private static void Stamp(string key) => Settings.Set(key, Clock.Now.ToString(StampFormat));

    /// <summary>Null when the time stamp is missing or unreadable.</summary>
    private static TimeSpan? TimeSince(string key) =>
        DateTime.TryParseExact(Settings.GetText(key), StampFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var stamp)
            ? Clock.Now - stamp
            : null;
}
