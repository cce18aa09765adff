using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Gives a model another of its materials each time it appears.</summary>
public sealed class RandomMaterial : Component
{
    public Drawable? smr;
    public Material[] materials = [];

    public void Init()
    {
        if (smr != null && materials.Length > 0) smr.Material = Rng.Game.Pick(materials);
    }
}
