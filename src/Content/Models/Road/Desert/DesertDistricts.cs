/*
 * Lines the desert road with buildings, oil works or scrap, depending on the stretch's style. Add
 * picks the builders, and Lots steps along both sides, skips taken or unlucky places, and runs a
 * builder at each remaining one within a local frame. In that frame y = 0 is the ground at the lot
 * and negative x points to the road, so fronts, porches and fences have negative x. Most bodies
 * start below 0 so that no gap opens on a slope. Pipeline alone works in the stretch's own
 * coordinates.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// The inhabited parts of the desert road. Each lot is built for the right side, x running outwards.
/// </summary>
internal static class DesertDistricts
{
    private static readonly Clad iron = Clad.Of(0x5a4c44, Cover.Rust), shade = Clad.Of(0x241e1a);

    /// <summary>Called before anything is scattered, so that the lots keep their room.</summary>
    public static void Add(Stretch stretch)
    {
        var rng = stretch.Rng;
        // Style is cast without a look at the ground, so this is meant for stretches whose Style
        // holds a DesertStyle and not a tunnel style. Styles without a case add nothing.
        switch ((DesertStyle)stretch.Style)
        {
            case DesertStyle.Town:
                Lots(stretch, 19.5f, 11.5f, s => Store(s, rng));
                break;
            case DesertStyle.OilField:
                // Repeated entries act as weights: derricks and tanks come up twice in five lots
                // each, a pump jack once.
                Lots(stretch, 21, 21,
                    s => rng.Pick<Action<Roadside, Rng>>([Derrick, Derrick, Tank, Tank, DesertLandmarks.PumpJack])(s, rng));
                Pipeline(stretch);
                break;
            case DesertStyle.Scrapyard:
                Lots(stretch, 17.5f, 12.5f, s => rng.Pick<Action<Roadside, Rng>>([PressedCars, PressedCars, Containers])(s, rng));
                break;
        }
    }

    /// <summary>
    /// The distance between lots must be at least 8, the reserved radius of 6 plus the room of 2
    /// asked for, or each lot would block the next. The narrowest step in use is 11.5.
    /// </summary>
    private static void Lots(Stretch stretch, float x, float apart, Action<Roadside> build)
    {
        var s = stretch.Scenery;
        for (int side = -1; side <= 1; side += 2)
            // The sun is ahead on the left, and no shadow may fall onto the previous stretch.
            for (float z = side < 0 ? 22 : 8; z < Ground.Length - 5; z += apart)
            {
                // The chance is drawn before the place is tested, so every step takes that draw
                // even where the place is taken.
                if (stretch.Rng.Chance(0.15f) || !stretch.IsFree(side * x, z, 2)) continue;
                // The height is taken 3 units nearer the road than the lot's middle, so that the
                // visible front meets the ground. Ground needs the signed x, while the code inside
                // OnSide uses the positive one.
                float height = stretch.Ground.Height(side * (x - 3), z);
                s.OnSide(side, () => s.At(new Vector3(x, height, z), stretch.Rng.Range(-3f, 3f), () => build(s)));
                stretch.Reserve(side * x, z, 6);
            }
    }

    // ---- a ghost town ----

    /// <summary>Boards behind a false front, with a porch towards the road.</summary>
    private static void Store(Roadside s, Rng rng)
    {
        var boards = Clad.Of(rng.Pick([0xb89870u, 0x8fa8a0u, 0xc07858u, 0xd8c8a4u, 0x7c8898u]), Cover.Planks);
        float half = rng.Range(3.6f, 4.8f), high = rng.Chance(0.4f) ? 6.4f : 3.8f;
        s.Clad = boards * 0.9f;
        s.Box(new Vector3(-2.4f, -1, -half), new Vector3(5, high, half));
        s.Clad = boards;
        // The false front is 0.2 wider on each side and 0.9 higher than the house, and a raised
        // middle adds another 0.9, which hides the plain box behind it.
        s.Box(new Vector3(-2.7f, -1, -half - 0.2f), new Vector3(-2.4f, high + 0.9f, half + 0.2f));
        s.Box(new Vector3(-2.7f, high + 0.9f, -half / 2), new Vector3(-2.4f, high + 1.8f, half / 2));
        s.Clad = Clad.Of(0x9a6a48, Cover.Corrugated);
        s.Beam(new Vector3(-4.9f, 2.7f, 0), new Vector3(-2.7f, 3.3f, 0), 2 * half, 0.1f);
        s.Clad = Clad.Of(0x6e5238, Cover.Planks);
        for (int i = -1; i <= 1; i++) s.Block(new Vector3(-4.7f, -0.8f, i * (half - 0.2f)), new Vector3(0.18f, 3.5f, 0.18f));
        s.Clad = shade;
        // A low house of 3.8 gets one row, at 1, because the next at 4.2 is past its limit of 2.8.
        // A high one of 6.4 has a limit of 5.4 and gets both rows.
        for (float y = 1; y < high - 1; y += 3.2f)
            for (int i = -1; i <= 1; i++)
            {
                // The middle opening of the lowest row reaches down to 0 and so becomes the door.
                // The sheets lie 0.03 in front of the wall so that they don't coincide with it.
                float z = i * half * 0.6f, low = i == 0 && y < 2 ? 0 : y, x = 1.2f + i * 2.2f;
                s.Sheet(new(-2.73f, low, z - 0.6f), new(-2.73f, low, z + 0.6f), new(-2.73f, y + 1.4f, z + 0.6f),
                    new(-2.73f, y + 1.4f, z - 0.6f), -Vector3.UnitX);
                // The side wall has only the two outer windows, at x -1 and 3.4. They are on the
                // wall that faces negative z.
                if (i != 0)
                    s.Sheet(new(x - 0.5f, y, -half - 0.03f), new(x + 0.5f, y, -half - 0.03f), new(x + 0.5f, y + 1.3f, -half - 0.03f),
                        new(x - 0.5f, y + 1.3f, -half - 0.03f), -Vector3.UnitZ);
            }
        if (rng.Chance(0.6f))
            Props.Picture(s, (Sign)rng.Range(0, (int)Sign.Burger + 1), new Vector3(-5, 4.7f, -half), new Vector3(2.2f, 0, 0),
                new Vector3(0, -1.3f, 0), lamp: 0.5f);
    }

    // ---- an oil field ----

    private static void Derrick(Roadside s, Rng rng)
    {
        const int Floors = 4;
        float high = rng.Range(12f, 15f);
        s.Clad = Clad.Of(0x8a4a34, Cover.Rust);
        for (int corner = 0; corner < 4; corner++)
        {
            // A share of -0.1 continues the leg's line below the ground, so the feet don't float.
            s.Beam(Leg(corner, -0.1f), Leg(corner, 1), 0.28f);
            // One diagonal per floor joins each leg to the next one a floor higher. The cast
            // avoids integer division, which would give 0 for every floor.
            for (int floor = 0; floor < Floors; floor++)
                s.Beam(Leg(corner, (float)floor / Floors), Leg(corner + 1, (floor + 1f) / Floors), 0.14f);
        }
        s.Clad = iron;
        s.Block(new Vector3(0, high, 0), new Vector3(2, 0.9f, 2));
        s.Block(new Vector3(0, -1, 0), new Vector3(5.4f, 2.2f, 5.4f), 0.05f);
        s.Rod(Vector3.Zero, new Vector3(0, high, 0), 0.15f, -1, 4);

        Vector3 Leg(int corner, float share)
        {
            // Corners lie at 45 degrees plus quarter turns. Corner 4 comes round to corner 0, so
            // the brace from the last leg needs no remainder.
            var (sin, cos) = MathF.SinCos((corner + 0.5f) * MathF.PI / 2);
            float reach = float.Lerp(3.4f, 0.9f, share);
            return new Vector3(sin * reach, share * high, cos * reach);
        }
    }

    private static void Tank(Roadside s, Rng rng)
    {
        float radius = rng.Range(4f, 5.5f), high = rng.Range(5f, 7.5f);
        s.Clad = Clad.Of(rng.Pick([0xe0dcd0u, 0xc8ccc8u, 0x6a7078u]), Cover.Paint);
        s.Rod(new Vector3(0, -1.5f, 0), new Vector3(0, high, 0), radius, -1, 16);
        s.Rod(new Vector3(0, high, 0), new Vector3(0, high + 1, 0), radius, 0.2f, 16);
        s.Clad = Clad.Of(0x2f6078, Cover.Paint);
        // The stripe is 0.05 wider than the tank, so it shows in front of the wall instead of
        // coinciding with it.
        s.Rod(new Vector3(0, high - 1.8f, 0), new Vector3(0, high - 0.8f, 0), radius + 0.05f, -1, 16);
        s.Clad = iron;
        // The top of the stairs is about 1.04 radii from the axis, because 0.6 and 0.85 are nearly
        // the sides of a right triangle with that length, so it ends just outside the wall.
        s.Beam(new Vector3(-radius - 0.3f, 0, -3), new Vector3(-radius * 0.6f, high, -radius * 0.85f), 0.7f, 0.15f);
    }

    /// <summary>The pipeline continues across stretches, so it has the same height on all of them.</summary>
    private static void Pipeline(Stretch stretch)
    {
        const float X = -15, Piece = 12.5f;
        var s = stretch.Scenery;
        // Ground.Length must be a multiple of the piece, or the last one would run into the next
        // stretch.
        for (float z = 0; z < Ground.Length; z += Piece)
        {
            s.Clad = Clad.Of(0xb8bcb8, Cover.Paint);
            // The stretch before may have no pipeline, so the near end is closed.
            s.Rod(new Vector3(X, 1.7f, z + Piece), new Vector3(X, 1.7f, z), 0.5f, -1, 7, hasEnd: z == 0);
            s.Clad = iron;
            s.Block(new Vector3(X, -0.3f, z + Piece / 2), new Vector3(1.3f, 2.1f, 0.4f));
        }
    }

    // ---- a scrapyard ----

    /// <summary>Stacks of pressed cars behind a broken fence.</summary>
    private static void PressedCars(Roadside s, Rng rng)
    {
        for (int stack = -1; stack <= 1; stack++)
            for (int floor = 0, floors = rng.Range(2, 8); floor < floors; floor++)
                s.At(new Vector3(rng.Range(-0.4f, 0.4f), floor * 0.78f - 0.3f, stack * 3.2f), rng.Range(-12f, 12f), () =>
                {
                    s.Clad = Clad.Of(rng.Pick([0xb05038u, 0x5fa0a4u, 0xc4b690u, 0x587498u, 0xd0a448u, 0x7c9058u]), Cover.Rust);
                    s.Block(Vector3.Zero, new Vector3(4.4f, 0.55f, 2));
                    s.Clad = shade;
                    s.Block(new Vector3(0.2f, 0.55f, 0), new Vector3(2.6f, 0.25f, 1.8f));
                });
        for (int panel = -2; panel < 2; panel++)
        {
            s.Clad = Clad.Of(rng.Pick([0x9a6a48u, 0x8c9494u]), Cover.Corrugated);
            // About three in ten panels are missing. Those that stand are centred at z -4.5, -1.5,
            // 1.5 and 4.5, on the road side of the stacks.
            if (rng.Chance(0.7f)) s.Block(new Vector3(-3.2f, -0.6f, panel * 3 + 1.5f), new Vector3(0.08f, rng.Range(2.2f, 2.9f), 2.9f));
        }
    }

    private static void Containers(Roadside s, Rng rng)
    {
        // Two columns 2.7 apart, each with its own number of floors. The lowest container is sunk
        // by 0.2, and each floor is shifted and turned a little for itself.
        for (int column = 0; column < 2; column++)
            for (int floor = 0, floors = rng.Range(1, 4); floor < floors; floor++)
                s.At(new Vector3(column * 2.7f - 1.5f, floor * 2.6f - 0.2f, rng.Range(-0.8f, 0.8f)), rng.Range(-5f, 5f),
                    () => Props.Container(s, rng.Pick([0x2f8088u, 0x3f68a0u, 0xb05a34u, 0x6f8a48u]), 9));
    }
}
