using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// One material for each icon atlas, shared by all sprites. It is held by a weak reference: an unused one lasts until the next
/// garbage collection, so a screen that is reopened at once still finds it.
/// </summary>
public static class AtlasMaterials
{
    private static readonly WeakReference<Material?>[] materials =
        Array.ConvertAll(VQSpriteData.atlases, static _ => new WeakReference<Material?>(null));

    private static bool large = NeedsLarge;

    static AtlasMaterials() => Screen.Resized += Refresh;

    public static Material Of(VQSpriteData.eVQSprite sprite) => OfAtlas((int)sprite / 100);

    public static Material[] All() => [.. Enumerable.Range(0, materials.Length).Select(OfAtlas)];

    private static Material OfAtlas(int atlas)
    {
        if (materials[atlas].TryGetTarget(out var known)) return known;
        var loaded = new Material("Interface", VQSpriteData.atlases[atlas]) { MainTexture = Read(atlas) };
        materials[atlas].SetTarget(loaded);
        return loaded;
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
            if (materials[atlas].TryGetTarget(out var material)) material.MainTexture = Read(atlas);
    }
}
