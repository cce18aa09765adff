using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The game's only adverts: shows <see cref="GUI_Sponsor"/> when the player asks for a rewarded video. It has no interstitials.
/// </summary>
public sealed class AdAdapterSponsor : IADAdapter
{
    private const string Service = "ads";

    private bool inited;
    private Routine? playing;

    public override void Init() => inited = PluginManager.IsOnlineOrCallsBack(Init);

    public override bool HasCachedRewardedVideo(string? param = null) => inited && PluginManager.IsOnline;

    public override bool CacheRewardedVideo(string? param = null) => HasCachedRewardedVideo(param);

    public override bool ShowRewardedVideo(string? param = null)
    {
        if (!HasCachedRewardedVideo(param)) return false;
        if (playing is not { IsRunning: true }) playing = PluginManager.Instance.Run(Play());
        return true;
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
            var opening = screens.Run(GUI_Sponsor.Open(() => isWatched = true));
            while (screens.IsAlive && (opening.IsRunning || screens.Get<GUI_Sponsor>() != null)) yield return Wait.Frame;
        }
        // Cleared first, because the callbacks below may ask for the next video.
        playing = null;
        ServiceLog.Write(Service, isWatched ? "VideoFinished" : "VideoCancelled");
        if (isWatched) OnVideoAdFinished();
        else OnVideoAdCancelled();
    }
}
