using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Destroys the listed objects when gore is switched off.</summary>
public sealed class GoreRemover : Component
{
    public Node[] gores = [];

    protected override void OnFirstFrame()
    {
        if (User.IsGoreModeEnabled) return;
        for (int i = gores.Length - 1; i >= 0; i--) gores[i].Destroy();
    }
}
