using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Switches a splash object on whenever it is switched on itself.</summary>
public sealed class SplashEnabler : Component
{
    public required Node splash;

    protected override void OnEnabled()
    {
        Debug.Log("enabled");
        splash.SetActive(true);
    }
}
