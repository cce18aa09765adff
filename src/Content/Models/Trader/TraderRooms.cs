/*
 * Registers the baking of the trader's assets and furnishes the two rooms. Plan adds the crates,
 * the loot and the rooms as separate entries; for a room it hands Bake a furnishing method and a
 * list of lamps. Bake builds the geometry first, because the light is worked out against the
 * room's faces, and then writes both under the room's name. The lamps are separate from the
 * fittings that are drawn, so moving a light usually means changing both. Random tones and places
 * come from generators with fixed seeds, which makes the order of the draws part of the look.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Content.GarageProps;

namespace Sorvik.Content;

/// <summary>The trader's container and the bounty hunter's stall, with their light baked in. Both are seen from -z.</summary>
internal static class TraderRooms
{
    public const string Container = "trader/container", Stall = "trader/stall";

    /// <summary>A crate that is opened stands this high, on a pallet at the origin.</summary>
    public const float PalletHeight = 0.14f;

    /// <summary>
    /// Places both the lamp that is drawn and its light in Plan, so the two move together.
    /// </summary>
    public static readonly Vector3 WorkLamp = new(0, 3.05f, -0.2f);

    private const float BackWall = 2.1f, HalfLength = 7.2f, LongestEdge = 0.24f;

    /// <summary>
    /// Colours of light, multiplied by a strength where a lamp is listed; neon * 2.6 keeps the hue
    /// and goes beyond 1.
    /// </summary>
    private static readonly Vector3 warm = new(1, 0.76f, 0.48f), moon = new(0.25f, 0.52f, 1), neon = new(1, 0.14f, 0.06f);
    private static readonly Surface plank = Surface.Of(0x8a6038, 0.9f), paper = Surface.Of(0xd8c498, 0.9f);
    /// <summary>
    /// The x of the candles on the counter and of their lights. Height and depth are set separately
    /// in Plan and in FurnishStall.
    /// </summary>
    private static readonly float[] lanterns = [-2.9f, -1, 1, 2.9f];

    public static void Plan(AssetPlan plan)
    {
        plan.Add("loot crates",
            ["Content/Models/Trader/LootCrates.cs", "Content/Shapes", "Content/Icons/Glyphs.cs", "Content/Textures/Sheet.cs",
                "Engine/Interface/Relief/Outline.cs"], LootCrates.Make);
        plan.Add("loot", ["Content/Models/Trader/Loot.cs", "Content/Models/Trader/LootCrates.cs", "Content/Shapes"], Loot.Make);
        plan.Add("trader", ["Content/Models/Trader/TraderRooms.cs", "Content/Models/Garage", "Content/Shapes"], static output =>
        {
            // The first light hangs 0.12 below the work lamp's origin, clear of the bulb, which
            // reaches down only 0.05, and points downwards. The neon one stands 0.38 in front of
            // the sign on the back wall and has to be moved along with it.
            Bake(output, Container, FurnishContainer,
            [
                new(WorkLamp - Vector3.UnitY * 0.12f, warm * 13, 0.25f, -Vector3.UnitY, 3), new(new(0, 2.2f, 0.6f), warm * 1.1f, 0.3f),
                new(new(0.35f, 3.2f, 1.5f), neon * 2.6f, 0.3f), new(new(3.4f, 2.5f, 0.3f), moon * 4.5f, 0.4f),
                new(new(-4.4f, 2.2f, 0), warm * 2.6f, 0.4f),
            ]);
            // The candle lights stand above and in front of the flames, at 1.25 and -0.9 against
            // 0.79 and -0.42.
            Bake(output, Stall, FurnishStall,
            [
                .. lanterns.Select(static x => new GarageLamp(new(x, 1.25f, -0.9f), warm * 2, 0.15f)),
                new(new(-2.6f, 2.6f, 0.4f), warm * 2.4f, 0.3f), new(new(2.6f, 2.6f, 0.4f), warm * 2.4f, 0.3f),
                new(new(0, 2.9f, 0.2f), new Vector3(0.4f, 1, 0.45f) * 2, 0.4f),
            ]);
        });
    }

    private static void Bake(AssetOutput output, string name, Action<Solid> furnish, GarageLamp[] lamps)
    {
        var room = GarageAssets.Build(Matrix4x4.Identity, furnish, LongestEdge);
        GarageAssets.WriteFurniture(output, name, room, new GarageLight(room.Faces, lamps));
    }

    private static void FurnishContainer(Solid s)
    {
        var random = new Rng(3);
        // A board takes 0.388 of each 0.4, and the rest is a gap.
        for (float x = -HalfLength; x < HalfLength; x += 0.4f)
            Floor(s.Of(plank with { Color = new Vector3(0.4f, 0.32f, 0.25f) * random.Range(0.75f, 1.05f) }), x + 0.012f, x + 0.4f, 0);
        // Lies 0.02 under the boards, so the gaps between them look dark instead of open.
        Floor(s.Of(Surface.Black), -HalfLength, HalfLength, -0.02f);
        // Three colours, which change at -3.6 and 3.6. The waves start at -7.2 and are 0.36 long,
        // so the tenth ends right at the first change and no wave is cut.
        Corrugated(s, BackWall, x => x switch { < -3.6f => 0x9a4426u, > 3.6f => 0xb08a2au, _ => 0x2f6f78u });
        s.Of(Surface.Rust).Block(new(-HalfLength, 0, BackWall - 0.14f), new(HalfLength, 0.14f, BackWall));
        // Posts from 3.5 to 3.7 on either side cover the lines where the colours meet. They are
        // still in rust from the line above.
        s.BothSides(_ => s.Block(new(3.5f, 0, BackWall - 0.2f), new(3.7f, 4.4f, BackWall)));

        // Inside this block z = 0 is 0.1 in front of the wall, so what hangs or stands here moves
        // with BackWall.
        s.At(new Vector3(0, 0, BackWall - 0.1f), _ =>
        {
            Neon(s, "NO REFUNDS", new(0.35f, 3.05f, -0.12f), 0.26f);
            s.At(Vector3.UnitX * -2.4f, _ => Shelves(s, 1.9f, seed: 21));
            s.At(Vector3.UnitX * 4.9f, _ => Shelves(s, 2, seed: 4));
            s.At(Vector3.UnitX * 2.2f, _ => ToolBoard(s, 1.8f));
        });
        s.At(new Vector3(-4.2f, 0, 1.3f), _ => Drum(s, Surface.Red)).At(new Vector3(-4.85f, 0, 1.1f), _ => Drum(s, Surface.Yellow));
        s.At(new Vector3(-5.8f, 0, 1.3f), _ => TyreStack(s, 5)).At(new Vector3(3.5f, 0, 0.9f), _ => TyreStack(s, 3));
        s.At(new Vector3(-1.5f, 0, 0.1f), JerryCan).At(new Vector3(1.45f, 0, -0.4f), AmmoBox);
        Spanners(s, new(-1.5f, 0, -0.9f));

        s.Of(plank);
        // The tops of the boards come out at PalletHeight, 0.122 + 0.018 = 0.14, where an opened
        // crate stands.
        for (int i = -2; i <= 2; i++) s.Box(new(0, PalletHeight - 0.018f, i * 0.23f), new(1.7f, 0.036f, 0.19f), 0.006f);
        // The runners end at 0.104, the underside of the boards. That number is written out, so
        // another PalletHeight needs another height and middle here.
        for (int i = -1; i <= 1; i++) s.Box(new(i * 0.75f, 0.052f, 0), new(0.12f, 0.104f, 1.1f), 0.006f);
        // The open rim of the shade is at y = 0, level with the bulb, and the cord starts inside
        // the narrow top.
        s.At(WorkLamp, _ =>
        {
            s.Of(Surface.Black).Rod(new(0, 0.2f, 0), new(0, 1.5f, 0), 0.012f, sides: 6);
            s.Of(Surface.Yellow).Lathe([new(0.3f, 0), new(0.23f, 0.12f), new(0.06f, 0.22f)], 20);
            s.Of(Surface.HeadLamp).Ball(Vector3.Zero, new(0.17f, 0.05f, 0.17f));
        });

        // The corners go round so that the face looks up. The quads in Corrugated follow the same
        // rule and look towards -z, where the viewer is.
        static void Floor(Solid s, float left, float right, float y) =>
            s.Quad(new(left, y, -3), new(left, y, BackWall), new(right, y, BackWall), new(right, y, -3));
    }

    private static void Corrugated(Solid s, float z, Func<float, uint> paintAt)
    {
        // One wave from one flat to the next: 0.12 at the back, a slope to 0.06 further forward,
        // 0.12 there and a slope back. It ends at the depth where it began, so the waves join.
        const float Wave = 0.36f, Top = 4.4f;
        (float X, float Z)[] profile = [(0, 0), (0.12f, 0), (0.18f, -0.06f), (0.3f, -0.06f), (Wave, 0)];
        for (float x = -HalfLength; x < HalfLength; x += Wave)
            foreach (var (from, to) in profile.Zip(profile.Skip(1)))
                s.Of(Surface.Of(paintAt(x + Wave / 2), 0.6f)).Quad(
                    new(x + from.X, 0, z + from.Z), new(x + from.X, Top, z + from.Z), new(x + to.X, Top, z + to.Z),
                        new(x + to.X, 0, z + to.Z));
    }

    private static void FurnishStall(Solid s)
    {
        const float Counter = 0.62f, Wall = 1.5f;
        // Boards, posters and skulls draw from this one generator in turn. An extra draw, or
        // another number of boards, changes what comes after it.
        var random = new Rng(8);
        for (float x = -5.4f; x < 5.4f; x += 0.3f)
            s.Of(plank with { Color = new Vector3(0.42f, 0.27f, 0.17f) * random.Range(0.7f, 1.1f) })
                .Block(new(x, 0, Wall + random.Range(0, 0.02f)), new(x + 0.29f, 4.2f, Wall + 0.1f));
        // Posters are 0.5 wide and 0.74 apart, so tilting them by up to 9 degrees does not make
        // them touch. They hang just in front of the boards, whose faces start at Wall.
        for (float x = -4.8f; x < 4.9f; x += 0.74f) Poster(s, new(x, random.Range(1.2f, 3), Wall - 0.02f), random.Range(-9f, 9f));
        s.Of(plank);
        // Three planks 0.35 deep at steps of 0.36, with their upper faces at Counter, where skulls
        // and candles stand.
        for (int i = 0; i < 3; i++) s.Block(new(-4.4f, Counter - 0.09f, -0.55f + i * 0.36f), new(4.4f, Counter, -0.2f + i * 0.36f), 0.012f);
        s.Of(Surface.Of(0x7a1c16, 0.9f)).Block(new(-4.4f, 0, -0.5f), new(4.4f, Counter - 0.09f, -0.45f));
        // The step is drawn anew each time, so the number of skulls depends on the seed too.
        for (float x = -3.6f; x < 3.7f; x += random.Range(0.36f, 0.56f))
        {
            // Scale and turn come before the move, so they work about the skull's foot and it
            // stays on the counter. The part with x turns the outer skulls towards the middle: at
            // x = 3.6 by 0.54, about 31 degrees.
            var place = Matrix4x4.CreateScale(random.Range(0.85f, 1.15f)) *
                Matrix4x4.CreateRotationY(random.Range(-0.6f, 0.6f) + x * 0.15f) *
                Matrix4x4.CreateTranslation(x, Counter, random.Range(-0.2f, 0.15f));
            s.At(place, _ => Skull(s, random.Chance(0.2f) ? Surface.Of(0xf0b830, 0.3f) : Surface.Bone, hasHorns: random.Chance(0.3f)));
        }
        foreach (float x in lanterns)
            s.At(new Vector3(x, Counter, -0.42f), _ =>
                s.Of(Surface.Cream).Cylinder(0.03f, 0.13f, 10).Of(Surface.HeadLamp).Ball(new(0, 0.17f, 0), new(0.014f, 0.036f, 0.014f), 8));
    }

    /// <summary>A wanted poster: a dark head and two lines.</summary>
    private static void Poster(Solid s, Vector3 middle, float degrees) =>
        s.At(Matrix4x4.CreateRotationZ(degrees * Angles.ToRadians) * Matrix4x4.CreateTranslation(middle), _ =>
        {
            // Only 0.004 thick; the shapes below are thicker and share its middle, so they stand
            // out of the paper instead of lying in its plane.
            s.Of(paper).Box(new(0.5f, 0.68f, 0.004f), 0);
            s.Of(Surface.Leather).Ball(new(0, 0.04f, 0), new(0.11f, 0.13f, 0.01f)).Ball(new(0, -0.12f, 0), new(0.18f, 0.06f, 0.01f));
            // The upper line keeps the leather colour of the figure, and only the lower one is
            // red.
            s.Box(new(0, 0.26f, 0), new(0.38f, 0.06f, 0.008f), 0).Of(Surface.Red).Box(new(0, -0.26f, 0), new(0.28f, 0.05f, 0.008f), 0);
        });

    private static void Skull(Solid s, Surface bone, bool hasHorns)
    {
        s.Of(bone).Ball(new(0, 0.18f, 0.02f), new(0.125f, 0.12f, 0.14f), 18).Box(new(0, 0.075f, -0.06f), new(0.14f, 0.07f, 0.11f), 0.025f);
        // Five teeth that stand on y = 0. The square bends the row: the middle one is at z = -0.1
        // and the outer ones at -0.084.
        for (int i = -2; i <= 2; i++) s.Box(new(i * 0.025f, 0.024f, -0.1f + 0.004f * i * i), new(0.02f, 0.048f, 0.025f), 0.005f);
        s.BothSides(_ =>
        {
            // Sets the bone again because this block ends in black; the cheek and horns must not
            // depend on what was drawn before.
            s.Of(bone).Ball(new(0.078f, 0.11f, -0.06f), new(0.035f, 0.028f, 0.04f), 8);
            if (hasHorns) s.Tube([new(0.09f, 0.24f, 0), new(0.17f, 0.28f, 0), new(0.17f, 0.38f, -0.02f)], 0.028f, 8, endRadius: 0.003f);
            s.Of(Surface.Black).Ball(new(0.05f, 0.158f, -0.092f), new(0.037f, 0.034f, 0.024f), 10);
        });
        s.Of(Surface.Black).Ball(new(0, 0.105f, -0.108f), new(0.016f, 0.024f, 0.012f), 8);
    }
}
