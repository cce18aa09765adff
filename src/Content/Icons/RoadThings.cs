/*
 * Stacks outlines on a ReliefIcon from back to front, so a later layer covers the earlier ones.
 * The results are static fields, built once and shared by their readers. BrokenArmor is the
 * exception in method: ShieldHalf makes each half, and both are cut along the one crack that Break
 * gives.
 */
using Sorvik.Engine;
using static Sorvik.Content.Materials;
using static Sorvik.Engine.Outline;

namespace Sorvik.Content;

/// <summary>Icons for mission rows and gauges: the objects of a run as the player sees them on the road.</summary>
internal static class RoadThings
{
    public static readonly ReliefIcon Coin = new ReliefIcon()
        .Add(Oval(32, 32, 28), Gold with { Bevel = 5, Face = 0.7f })
        .Add(Oval(32, 32, 20), Gold.Sunk with { Bevel = 2 })
        .Add(Box(28, 19, 8, 26, 1), Gold.Raised with { Bevel = 2, Face = 0.85f });

    public static readonly ReliefIcon Barrel = new ReliefIcon()
        .Add(Box(13, 5, 38, 54, 4), Red with { Bevel = 8, Roundness = 1 })
        .Add(Box(12, 21, 40, 22, 1), Yellow with { Bevel = 4, Roundness = 1 })
        .Add(Glyphs.Flame.Scale(0.3f), Ink with { Bevel = 0.8f });

    /// <summary>
    /// The red stripes start 22 apart, at 3, 25 and 47, and lean 10 to the right. The third stops
    /// at 61, the board's right edge (3 + 58), though its full top would reach 68.
    /// </summary>
    public static readonly ReliefIcon Barrier = new ReliefIcon()
        .Add(Box(11, 16, 7, 43) + Box(46, 16, 7, 43), Steel with { Bevel = 2 })
        .Add(Box(3, 22, 58, 22, 1), White with { Bevel = 2 })
        .Add(Polygon(3, 44, 13, 22, 24, 22, 14, 44) + Polygon(25, 44, 35, 22, 46, 22, 36, 44) + Polygon(47, 44, 57, 22, 61, 22, 61, 44),
            Red with { Bevel = 1 })
        .Add(Oval(14.5f, 12, 6.5f).Mirrored(), Yellow with { Bevel = 3, Face = 0.8f });

    /// <summary>A wedge, and the flight that begins at its lip.</summary>
    public static readonly Outline Ramp =
        Polygon(2, 58, 44, 36, 44, 58) + Line(8, false, 8, 40, 46, 17) + Polygon(62, 6, 36, 6, 50, 30);

    /// <summary>
    /// The rocket is drawn upright and added as one icon, so a single scale and turn tilts all its
    /// parts together.
    /// </summary>
    public static readonly ReliefIcon Rocket = new ReliefIcon().Add(new ReliefIcon()
        .Add(Glyphs.Flame.Scale(0.36f).Turn(180).Move(0, 29), Yellow with { Bevel = 2, Face = 0.8f })
        .Add(Polygon(24, 32, 13, 48, 13, 54, 24, 48).Mirrored(), Red with { Bevel = 2 })
        .Add(Box(23, 14, 18, 37, 2), Silver with { Bevel = 6, Roundness = 1 })
        .Add(Svg("M32 -5 C38 1 41 8 41 16 H23 C23 8 26 1 32 -5 Z"), Red with { Bevel = 5, Roundness = 1 }), 0.95f, 0, 0, 45);

    /// <summary>The shield of the armor bar in two halves that fall apart.</summary>
    public static readonly ReliefIcon BrokenArmor = new ReliefIcon()
        .Add(ShieldHalf(Glyphs.Shield & Break), 0.84f, -4, 0, -10)
        .Add(ShieldHalf(Glyphs.Shield - Break), 0.84f, 4, 2, 12);

    /// <summary>Resistance to hits: in small it must not pass for armor.</summary>
    public static readonly ReliefIcon ClawedShield = new ReliefIcon()
        .Add(Glyphs.Shield, Silver with { Bevel = 4, Roundness = 0 })
        .Add(Glyphs.Shield.Scale(0.8f, 32, 31), Red with { Bevel = 3, Gradient = 0.34f })
        .Add(Glyphs.Claws.Scale(0.56f).Move(0, -2), White with { Bevel = 2 });

    /// <summary>
    /// A property, because static fields are set in textual order: as a field down here it would
    /// still be unset when BrokenArmor reads it.
    /// </summary>
    private static Outline Break => Polygon(0, 0, 34, 0, 27, 20, 38, 29, 26, 42, 33, 64, 0, 64);

    /// <summary>
    /// The red field is cut by the same half, so it ends on the same crack as the steel.
    /// </summary>
    private static ReliefIcon ShieldHalf(Outline half) => new ReliefIcon()
        .Add(half, Steel with { Bevel = 4, Roundness = 0 })
        .Add(half & Glyphs.Shield.Scale(0.8f, 32, 31), Red with { Bevel = 2.5f, Gradient = 0.34f });
}
