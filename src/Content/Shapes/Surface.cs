/*
 * Gives each distinct material value a small integer, because the faces of a solid carry only an
 * int. Setting a solid's material through the extension method reads Number, which registers the
 * surface on first use, and At turns the integer back into the surface. The registry is shared by
 * the whole process: registering takes a lock, looking up does not.
 */
using System.Numerics;

namespace Sorvik.Content;

/// <summary>A material of vehicles and other metal objects. The colour is as painted. Solids store only its <see cref="Number"/>.</summary>
public readonly record struct Surface(Vector3 Color, float Roughness, float Metal = 0, float Glow = 0)
{
    private static readonly Lock guard = new();
    private static readonly Dictionary<Surface, int> numbers = [];
    /// <summary>
    /// Replaced by a longer copy and never changed in place, so At can read it without the lock.
    /// </summary>
    private static volatile Surface[] all = [];

    public static readonly Surface Steel = Of(0x7b8086, 0.42f, 0.8f);
    public static readonly Surface DarkSteel = Of(0x3a3d42, 0.5f, 0.6f);
    public static readonly Surface Gunmetal = Of(0x2c3036, 0.34f, 0.9f);
    public static readonly Surface Blade = Of(0xb8bfc4, 0.25f, 1);
    public static readonly Surface Chrome = Of(0xb4b9be, 0.14f, 1);
    public static readonly Surface Alloy = Of(0x6a6e73, 0.35f, 0.9f);
    public static readonly Surface Brass = Of(0xc89b4a, 0.3f, 1);
    public static readonly Surface Rust = Of(0x6e3a20, 0.9f, 0.1f);
    public static readonly Surface Black = Of(0x141517, 0.8f);
    public static readonly Surface Rubber = Of(0x1b1b1d, 0.88f);
    public static readonly Surface Glass = Of(0x0d1417, 0.05f);
    public static readonly Surface Bone = Of(0xd8cfb4, 0.7f);
    public static readonly Surface Cream = Of(0xcfc6ae, 0.75f);
    public static readonly Surface Wood = Of(0xa06c3a, 0.85f);
    public static readonly Surface Canvas = Of(0x6d6447, 0.95f);
    public static readonly Surface Leather = Of(0x5a3322, 0.6f);
    public static readonly Surface Red = Of(0xb3261a, 0.45f);
    public static readonly Surface Olive = Of(0x5f6a35, 0.65f);
    public static readonly Surface Yellow = Of(0xe0a418, 0.5f);
    public static readonly Surface Blue = Of(0x2c5f86, 0.5f);
    public static readonly Surface TailLamp = Of(0xf01408, 0.3f, glow: 0.34f);
    public static readonly Surface Amber = Of(0xe8860c, 0.3f, glow: 0.15f);
    public static readonly Surface HeadLamp = Of(0xfff2d0, 0.2f, glow: 0.8f);

    public static Surface Of(uint rgb, float roughness, float metal = 0, float glow = 0) =>
        new(Sorvik.Engine.Color.Rgb(rgb) is var c ? new Vector3(c.R, c.G, c.B) : default, roughness, metal, glow);

    /// <summary>An id that is valid only in this process, so nothing stored may depend on it.</summary>
    public int Number
    {
        get
        {
            lock (guard)
            {
                // Equality compares colour, roughness, metal and glow, so surfaces built
                // separately from equal values share one number.
                if (numbers.TryGetValue(this, out int number)) return number;
                all = [.. all, this];
                // The array has already grown, so the new number is its last index: 0 for the
                // first surface, 1 for the second.
                return numbers[this] = all.Length - 1;
            }
        }
    }

    /// <summary>
    /// Accepts only numbers handed out by Number; one outside the array throws.
    /// </summary>
    public static Surface At(int number) => all[number];
}

public static class SolidSurface
{
    private const float Flat = 0.14f;

    /// <summary>Sets the material of the faces added from now on.</summary>
    public static Solid Of(this Solid solid, Surface surface)
    {
        (solid.Material, solid.Edge) = (surface.Number, Flat);
        // Edge was reset along with the material, so a different wear value must be set after this
        // call.
        return solid;
    }
}
