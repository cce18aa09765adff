using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Gives a model a random one of its materials. No template uses it: all figures share one material.</summary>
public sealed class RandomMaterial : Component
{
    public Drawable? smr;
    public Material[] materials = [];

    public void Init()
    {
        if (smr != null && materials.Length > 0) smr.Material = Rng.Game.Pick(materials);
    }
}
