using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The game's only adverts: shows <see cref="GUI_Sponsor"/> when the player asks for a rewarded video. It has no interstitials.
/// The sponsor needs time for each next film, and more after each of a row: watching alone must pay less than driving.
/// </summary>
public sealed class AdAdapterSponsor : IADAdapter
{
    private const string Service = "ads", FilmsKey = "SponsorFilms", ReadyKey = "SponsorReady";

    private static readonly TimeSpan firstWait = TimeSpan.FromMinutes(6), pauseThatEndsRow = TimeSpan.FromHours(3);

    private bool inited;
    private Routine? playing;

    public override void Init() => inited = PluginManager.IsOnlineOrCallsBack(Init);

    public override bool HasCachedRewardedVideo(string? param = null) => inited && PluginManager.IsOnline && Clock.Now >= Ready;

    public override bool CacheRewardedVideo(string? param = null) => HasCachedRewardedVideo(param);

    public override bool ShowRewardedVideo(string? param = null)
    {
        if (!HasCachedRewardedVideo(param)) return false;
        if (playing is not { IsRunning: true }) playing = PluginManager.Instance.Run(Play());
        return true;
    }

    private static DateTime Ready
    {
        get => StoredText.Time(Settings.GetText(ReadyKey)) ?? default;
        set => Settings.Set(ReadyKey, StoredText.Of(value));
    }

    private static TimeSpan NextWait => firstWait * Settings.GetInt(FilmsKey);

    private static void PrepareNext()
    {
        bool isInRow = Clock.Now - Ready < pauseThatEndsRow;
        Settings.Set(FilmsKey, isInRow ? Settings.GetInt(FilmsKey) + 1 : 1);
        Ready = Clock.Now + NextWait;
    }

    /// <summary>Called when the device's clock has gone back, so that the next film takes no longer than it always does.</summary>
    internal static void MoveFutureToNow()
    {
        if (Ready > Clock.Now + NextWait) Ready = Clock.Now + NextWait;
    }

    /// <summary>Called when time has passed that doesn't count.</summary>
    internal static void Delay(TimeSpan time)
    {
        Ready += time;
        MoveFutureToNow();
    }

    /// <summary>
    /// Runs on the services hub, so that the result is reported however the panel closes, even by a scene change.
    /// </summary>
    private IEnumerator<Wait> Play()
    {
        ServiceLog.Write(Service, "VideoStart");
        OnVideoAdStart();
        // Wait for a running fade: the video stops game time, so the fade would freeze on top of it.
        while (GUI_CrossFader.IsFading && Clock.Scale > 0) yield return Wait.Frame;
        bool isWatched = false;
        if (GUI_2D.Instance is { } screens)
        {
            // Held until the reward opens, or a quick tap could open a menu over it.
            using var input = screens.GetActualGUI()?.HoldInput();
            var opening = screens.Run(GUI_Sponsor.Open(() => isWatched = true));
            while (screens.IsAlive && (opening.IsRunning || screens.Get<GUI_Sponsor>() != null)) yield return Wait.Frame;
        }
        // Cleared first, because the callbacks below may ask for the next video.
        playing = null;
        if (isWatched) PrepareNext();
        ServiceLog.Write(Service, isWatched ? "VideoFinished" : "VideoCancelled");
        if (isWatched) OnVideoAdFinished();
        else OnVideoAdCancelled();
    }
}
