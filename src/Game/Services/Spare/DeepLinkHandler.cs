using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Reads links that open the game. No route leads anywhere, and the game registers no address scheme with the system.</summary>
public sealed class DeepLinkHandler : Component
{
    protected override void OnCreated()
    {
        World.Current.KeepAcrossScenes(Node);
        CheckForDeepLink();
    }

    /// <summary>For a platform that keeps the link until it is asked for; none does.</summary>
    public void CheckForDeepLink() { }

    /// <summary>The route word of the link, or null when it has none that the game knows.</summary>
    public string? HandleDeepLink(string url) =>
        url.Split("://") is [_, ("ingame" or "fbpost" or "shop" or "moregames") and var route, ..] ? route : null;
}
