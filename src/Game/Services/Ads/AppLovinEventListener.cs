using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The object below the hub to which one network's library delivers its events; the library finds it by its name.</summary>
public sealed class AppLovinEventListener : Component
{
    public static event Action<string>? OnAppLovinEventReceived;

    public void onAppLovinEventReceived(string text) => OnAppLovinEventReceived?.Invoke(text);

    protected override void OnDestroyed() => OnAppLovinEventReceived = null;
}
