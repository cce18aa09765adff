using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>One material for each atlas of small pictures, shared by all sprites and kept for as long as the program runs.</summary>
public static class AtlasMaterials
{
    private static readonly Material?[] materials = new Material?[VQSpriteData.atlases.Length];
    private static bool large;

    public static Material Of(VQSpriteData.eVQSprite sprite)
    {
        int atlas = (int)sprite / 100;
        return materials[atlas] ?? Load(atlas);
    }

    private static Material Load(int atlas)
    {
        if (materials.All(material => material == null))
        {
            large = NeedsLarge;
            Screen.Resized += Refresh;
        }
        var loaded = new Material("Interface", VQSpriteData.atlases[atlas]) { MainTexture = Read(atlas) };
        return materials[atlas] = loaded;
    }

    /// <summary>
    /// The pack holds each picture up to twice the size that its atlas is named after; a small window has no use for that.
    /// </summary>
    private static bool NeedsLarge => InterfaceSpace.PixelsPerUnit > 1.05f;

    private static Texture? Read(int atlas)
    {
        string name = "icons/" + VQSpriteData.atlases[atlas];
        return Assets.Has(name) ? new Texture(Assets.Texture(name), large ? 0 : 1) { Name = name, Repeat = false } : null;
    }

    private static void Refresh()
    {
        if (large == NeedsLarge) return;
        large = NeedsLarge;
        for (int atlas = 0; atlas < materials.Length; atlas++)
            if (materials[atlas] is { } material) material.MainTexture = Read(atlas);
    }
}
