using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>
/// The materials of road objects.
/// The world is grey and brown; flat, strong colours are reserved for what the player collects, avoids or blows up.
/// </summary>
internal static class Skins
{
    /// <param name="Glow">Shines by itself, by day and night.</param>
    /// <param name="Rusts">Rusts in patches, most of all near the ground.</param>
    /// <param name="Burns">The steel of a burning car.</param>
    public readonly record struct Skin(Vector3 Color, Cover Cover, float Glow, bool Rusts, bool Burns);

    private static readonly List<Skin> all = [];

    public static Skin Of(int material) => all[material];

    private static int Add(uint rgb, Cover cover = Cover.Grunge, float glow = 0, bool rusts = false, bool burns = false)
    {
        var color = (Vector4)Color.Rgb(rgb);
        all.Add(new Skin(color.AsVector3(), cover, glow, rusts, burns));
        return all.Count - 1;
    }

    private static int Painted(uint rgb) => Add(rgb, Cover.Concrete, rusts: true);

    // Bodies and metal
    public static readonly int
        CarPaint = Painted(0xe0dcd4), Charred = Add(0x5c5450, Cover.Concrete, rusts: true, burns: true), Burnt = Add(0x6c5440, Cover.Rust),
        Glass = Add(0x6f9ca8, Cover.Concrete), Cracked = Add(0xc8e0e0, Cover.Concrete), Cabin = Add(0x38322e), Chrome = Add(0xa8aaa6),
        Iron = Add(0x4a4a48), DarkIron = Add(0x2b2b2a), Rust = Add(0x9e5c38, Cover.Rust), Rubber = Add(0x1c1b1a, Cover.Rubber),
        Seat = Add(0x94604a), Steel = Add(0x7d8286),
        BusBlue = Painted(0x5490b4), BusWhite = Painted(0xd8d2c4), SchoolYellow = Painted(0xe0a424),
        TruckBox = Add(0xb8b4a4, Cover.Corrugated, rusts: true),
        TruckCab = Painted(0xb84c38), Dumpster = Add(0xb85a22, Cover.Corrugated), Lid = Add(0x3a3a36),
        Bag = Add(0x23262a), DoorPlate = Add(0x8c9498, Cover.Rust);

    // Below a car. They glow a little in place of the light that the road throws up, which isn't baked.
    public static readonly int Chassis = Add(0x94603c, glow: 0.26f), Gear = Add(0xa4a6a2, Cover.Rust, 0.3f);

    // Signals
    public static readonly int
        Red = Add(0xe8301c, Cover.Paint, 0.22f), White = Add(0xf4f0e6, Cover.Paint, 0.2f),
        Yellow = Add(0xffc81c, glow: 0.25f), Black = Add(0x1a1916),
        Amber = Add(0xffa020, glow: 0.9f), RedLight = Add(0xff3018, glow: 0.95f), TailLight = Add(0xe02818, glow: 0.6f),
        Reflector = Add(0xff9018, glow: 0.7f), HeadLight = Add(0xe8e2c8), Ember = Add(0xff7a1c, glow: 0.8f);

    // Wood, stone, concrete
    public static readonly int
        Wood = Add(0xa87c4c, Cover.Planks), DarkWood = Add(0x6e4e30, Cover.Planks), Wall = Add(0xb4ada0, Cover.Concrete),
        WallBroken = Add(0x8d867a, Cover.Concrete),
        RockSide = Add(0xb5603e, Cover.Rock), RockTop = Add(0xe0a472, Cover.Rock), Slag = Add(0x3a302c, Cover.Rock),
        Rubble = Add(0xdcd0bc, Cover.Concrete, 0.12f), Pit = Add(0x221d1a),
        DryNeedles = Add(0xb87834, Cover.Leaves);

    // The buildings that expeditions go to
    public static readonly int
        Brick = Add(0xb45a40, Cover.Concrete, 0.15f), Stucco = Add(0xe8b890, Cover.Concrete, 0.15f),
        Teal = Add(0x2fa89c, Cover.Paint, 0.2f),
        Lit = Add(0xffd078, glow: 0.9f), Neon = Add(0xff5c9c, glow: 1);

    // Pick-ups, which glow a little
    private const float Glow = 0.45f;
    public static readonly int
        Fuel = Add(0x86d428, glow: Glow), FuelDark = Add(0x4f9414, glow: Glow), Nitro = Add(0x18b8ff, glow: Glow),
        NitroDark = Add(0x0c78c0, glow: Glow),
        Clean = Add(0xf8f8f4, glow: Glow), CrossBlue = Add(0x2288f0, glow: Glow), Ammo = Add(0xff9a20, glow: Glow),
        AmmoTip = Add(0xfff0d0, glow: Glow),
        AmmoBox = Add(0xa85c14, glow: 0.15f), Gold = Add(0xffb810, glow: 0.6f), GoldPale = Add(0xffe070, glow: 0.6f),
        GoldDark = Add(0xb86c04, glow: Glow),
        Crate = Add(0x7c9058, Cover.Planks, 0.25f), CrateStrap = Add(0xff9a18, glow: Glow);
}
