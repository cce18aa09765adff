using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Parses links that open the game. No route does anything yet, and the game registers no address scheme.</summary>
public sealed class DeepLinkHandler : Component
{
    protected override void OnCreated()
    {
        World.Current.KeepAcrossScenes(Node);
        CheckForDeepLink();
    }

    /// <summary>For platforms that store the link until it is requested.</summary>
    public void CheckForDeepLink() { }

    /// <summary>The link's route, or null when it has no known one.</summary>
    public string? HandleDeepLink(string url) =>
        url.Split("://") is [_, ("ingame" or "fbpost" or "shop" or "moregames") and var route, ..] ? route : null;
}
