using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Gives a crusher a random one of its materials. No template has one yet: all figures share one material.</summary>
public sealed class RandomMaterial : Component
{
    public Drawable? smr;
    public Material[] materials = [];

    public void Init()
    {
        if (smr != null && materials.Length > 0) smr.Material = Rng.Game.Pick(materials);
    }
}
