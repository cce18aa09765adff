using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A large picture of its own, such as that of a vehicle: its name in the pack, and how screens place and size it.</summary>
public sealed record Sprite(Vector2 offset, Vector2 scale, string resourceName)
{
    /// <summary>Null when there is no such picture. The colours are premultiplied by alpha.</summary>
    public Texture? GetTexture() => Texture.Find(resourceName);

    /// <summary>The colours. A picture that brings no pair of its own is both colours and mask.</summary>
    public Texture? GetTextureRGB() => Texture.Find(resourceName + "_rgb") ?? GetTexture();

    /// <summary>The mask, in its opacity.</summary>
    public Texture? GetTextureA() => Texture.Find(resourceName + "_a") ?? GetTexture();

    /// <summary>A new material that shows the picture on a quad; null when there is no such picture.</summary>
    public Material? GetMaterial() => GetTextureRGB() is { } colors && GetTextureA() is { } mask ? Masked(colors, mask) : null;

    /// <summary>Shows a picture as far as another one is opaque.</summary>
    public static Material Masked(Texture colors, Texture mask)
    {
        var material = new Material("Interface", colors.Name) { MainTexture = colors };
        if (mask == colors) return material;
        material.Switch("MASKED", true);
        material.Set(ShProperties._Alpha, mask);
        return material;
    }
}
