/*
 * Builds the workshop's furniture by adding simple shapes to the Solid that the caller passes in,
 * in metres. A method picks a surface with Of, which holds for the shapes after it until the next
 * Of, and uses At to place a group of shapes in axes of its own. Pieces for a wall have it at z =
 * 0 and grow towards -z, while free-standing ones are built around the origin. Bench and Shelves
 * fill themselves through Clutter, and Window and RollerDoor share Planks. Random details come
 * from seeded generators, so changing the order of the draws changes the layout.
 */
using System.Numerics;
using SkiaSharp;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>The workshop's furniture. Each piece stands on y = 0 and shows its front towards -z.</summary>
internal static class GarageProps
{
    private static readonly Surface orange = Surface.Of(0xd8641a, 0.5f), plank = Surface.Of(0x8a5c34, 0.9f);
    private static readonly Surface tyre = Surface.Of(0x2a2a2d, 0.9f), board = Surface.Of(0x39474a, 0.9f);
    /// <summary>
    /// Has to stay below orange, because static fields are initialised in the order of the text.
    /// </summary>
    private static readonly Surface[] tins =
        [Surface.Red, Surface.Yellow, Surface.Blue, Surface.Olive, Surface.Cream, Surface.Steel, orange];

    /// <summary>
    /// The worktop ends at y = 0.92, a height that GarageRoom repeats for what it lays on a bench.
    /// Without a top surface the boards are plank.
    /// </summary>
    public static void Bench(Solid s, float width, float depth, Surface? top = null)
    {
        s.Of(top ?? plank);
        // Rounds down, and the boards then share the whole depth: 0.75 gives 3 boards of 0.25 m. A
        // depth under 0.24 would give no boards at all.
        int boards = (int)(depth / 0.24f);
        for (int i = 0; i < boards; i++)
            s.Block(new(-width / 2, 0.85f, -depth * (i + 1) / boards + 0.008f), new(width / 2, 0.92f, -depth * i / boards));
        s.Of(Surface.DarkSteel).Block(new(-width / 2 + 0.05f, 0.22f, -depth + 0.05f), new(width / 2 - 0.05f, 0.26f, -0.05f))
            .Block(new(-width / 2 + 0.03f, 0.74f, -depth + 0.03f), new(width / 2 - 0.03f, 0.85f, -depth + 0.06f));
        // Only the legs on the +x side are described; BothSides supplies the other pair.
        s.BothSides(_ =>
        {
            foreach (float z in (ReadOnlySpan<float>)[-0.08f, -depth + 0.08f])
                s.Box(new(width / 2 - 0.08f, 0.43f, z), new(0.07f, 0.86f, 0.07f), 0);
        });
        // Stands on the lower shelf, whose top is at 0.26. The seed follows from the width, so
        // benches of equal width carry the same things.
        Clutter(s, new(-width / 2 + 0.2f, 0.26f, -depth + 0.25f), width - 0.4f, seed: (int)(width * 10));
    }

    /// <summary>A row of tins and boxes that begins at a place and runs to the right.</summary>
    public static void Clutter(Solid s, Vector3 from, float length, int seed)
    {
        var random = new Rng(seed);
        // The smallest step, 0.28, is larger than the greatest width, 0.26, so neighbours don't
        // run into each other. A length of 0.2 or less leaves the row empty.
        for (float x = random.Range(0.1f, 0.25f); x < length - 0.1f; x += random.Range(0.28f, 0.55f))
        {
            float high = random.Range(0.12f, 0.32f), wide = random.Range(0.14f, 0.26f);
            s.Of(random.Pick(tins)).At(from + new Vector3(x, 0, random.Range(-0.06f, 0.06f)), _ =>
            {
                // A tin gets a cream label from 30 to 60 percent of its height. Its radius is
                // slightly larger than the tin's (wide / 2.3 against wide / 2.4), or the label
                // would vanish inside.
                if (random.Chance(0.5f)) s.Box(new(0, high / 2, 0), new(wide, high, 0.2f), 0);
                else s.Cylinder(wide / 2.4f, high, 10).Of(Surface.Cream)
                    .Rod(new(0, high * 0.3f, 0), new(0, high * 0.6f, 0), wide / 2.3f, 0, 10);
            });
        }
    }

    public static void ToolBoard(Solid s, float width)
    {
        s.Of(board).Block(new(-width / 2, 1, -0.03f), new(width / 2, 1.68f, 0));
        var random = new Rng(4);
        // Tools hang 0.19 m apart with their tops in line: the centre lies half a length below
        // 1.58, so only the lower ends vary, down to 1.13 at most.
        for (float x = -width / 2 + 0.15f; x < width / 2; x += 0.19f)
        {
            float length = random.Range(0.22f, 0.45f);
            s.Of(random.Chance(0.4f) ? Surface.Red : Surface.Chrome).Box(new(x, 1.58f - length / 2, -0.05f), new(0.03f, length, 0.02f), 0);
            s.Of(Surface.Chrome).Box(new(x, 1.58f, -0.05f), new(random.Range(0.06f, 0.13f), 0.05f, 0.03f), 0);
        }
    }

    /// <summary>The outlines of letters, bent from glowing tube, on a dark board.</summary>
    public static void Neon(Solid s, string text, Vector3 foot, float height)
    {
        // Letters are measured at a font size of 100 and scaled afterwards, with a point on the
        // tube about every 7 of those units.
        const float Drawn = 100, Step = 7;
        using var font = FontFace.Bold.Font(Drawn, 0.85f, -0.12f);
        using var letters = font.GetTextPath(text, new SKPoint(-font.MeasureText(text) / 2, 0));
        // Merges overlapping outlines, so that the tube follows the outer edge and doesn't cross
        // itself inside a letter.
        using var outline = letters.Simplify();
        using var measure = new SKPathMeasure(outline, forceClosed: true);
        // The requested height is that of the capitals, hence the division by CapHeight. The board
        // gets a margin of 0.15 m on either side.
        float scale = height / (Drawn * FontFace.CapHeight), half = font.MeasureText(text) * scale / 2 + 0.15f;
        s.Of(Surface.Black).Block(foot + new Vector3(-half, -0.12f, 0.06f), foot + new Vector3(half, height + 0.12f, 0.12f));
        s.Of(Surface.Of(0xff3a1c, 0.3f, glow: 1));
        do
        {
            int count = (int)(measure.Length / Step);
            // In a do loop, continue jumps to the condition, so NextContour still moves on and a
            // tiny contour can't stall the loop.
            if (count < 3) continue;
            // The last index wraps to 0 and closes the loop: 3 steps give points at 0, 1/3, 2/3
            // and 0 again. The query is lazy and reads the current contour, so it must be used up
            // before NextContour.
            var points = Enumerable.Range(0, count + 1).Select(i => measure.GetPosition(measure.Length * (i % count) / count));
            s.Tube([.. points.Select(point => foot + new Vector3(point.X, -point.Y, 0) * scale)], 0.016f, 4, bend: 0, lids: false);
        }
        while (measure.NextContour());
    }

    public static void Cabinet(Solid s, Surface paint, float height)
    {
        s.Of(paint).Block(new(-0.45f, 0.1f, -0.28f), new(0.45f, height, 0.28f), 0.02f);
        s.Of(Surface.Black).Block(new(-0.42f, 0, -0.24f), new(0.42f, 0.1f, 0.24f));
        // A drawer starts below height - 0.16 and is 0.15 high, so the last one ends under the
        // top. A height of 1.25 gives six drawers, and 1.0 gives four.
        for (float y = 0.16f; y < height - 0.16f; y += 0.18f)
        {
            s.Of(paint).Block(new(-0.4f, y, -0.3f), new(0.4f, y + 0.15f, -0.28f));
            s.Of(Surface.Chrome).Block(new(-0.3f, y + 0.1f, -0.325f), new(0.3f, y + 0.125f, -0.3f));
        }
    }

    public static void Window(Solid s, bool boarded)
    {
        const float Pane = 0.45f;
        var random = new Rng(boarded ? 2 : 7);
        s.Of(Surface.Black).Block(new(-2 * Pane - 0.05f, -0.05f, -0.04f), new(2 * Pane + 0.05f, 3 * Pane + 0.05f, 0));
        s.Of(Surface.Steel).Block(new(-2 * Pane - 0.1f, -0.11f, -0.14f), new(2 * Pane + 0.1f, -0.05f, 0));
        // Three rows of four panes, counted from the lower left: pane 6 is column 2 of row 1 and
        // starts at x = 0.025, y = 0.475. A skipped pane shows the black backing.
        for (int i = 0; i < 12; i++)
        {
            if (random.Chance(0.15f)) continue;
            var low = new Vector3((i % 4 - 2) * Pane + 0.025f, i / 4 * Pane + 0.025f, -0.05f);
            s.Of(new Surface(new Vector3(0.36f, 0.66f, 0.9f) * random.Range(0.6f, 1f), 0.3f, Glow: 0.35f))
                .Block(low, low + new Vector3(Pane - 0.05f, Pane - 0.05f, 0.01f));
        }
        if (boarded) Planks(s, 2.2f, [(0.35f, 7), (0.9f, -5)]);
    }

    private static void Planks(Solid s, float length, ReadOnlySpan<(float Y, float Degrees)> planks)
    {
        // Turns each plank about its own middle and then lifts it. In the opposite order it would
        // swing around the foot of the piece.
        foreach (var (y, degrees) in planks)
            s.Of(plank).At(Matrix4x4.CreateRotationZ(degrees * Angles.ToRadians) * Matrix4x4.CreateTranslation(0, y, -0.14f),
                _ => s.Box(new(length, 0.2f, 0.04f), 0));
    }

    public static void RollerDoor(Solid s, float width, float height)
    {
        s.Of(Surface.Of(0x3c6a80, 0.6f));
        // The last slat may reach up to 0.2 m above the height, where the roll hides its end.
        for (float y = 0; y < height; y += 0.22f) s.Block(new(-width / 2, y, -0.07f), new(width / 2, y + 0.2f, 0), 0.025f);
        s.Of(Surface.DarkSteel).Rod(new(-width / 2 - 0.2f, height + 0.2f, -0.2f), new(width / 2 + 0.2f, height + 0.2f, -0.2f), 0.25f);
        s.BothSides(_ =>
        {
            for (int i = 0; i < 12; i++)
                s.Of(i % 2 == 0 ? Surface.Yellow : Surface.Black)
                    .Block(new(width / 2, i * height / 12, -0.16f), new(width / 2 + 0.2f, (i + 1) * height / 12, 0));
        });
        // Slightly shorter than the door is wide, so that the planks fit between the striped
        // posts.
        Planks(s, width - 0.1f, [(0.7f, 4), (1.45f, -6), (2.2f, 2)]);
    }

    public static void Pipes(Solid s, float length)
    {
        s.Of(Surface.Rust).Rod(new(-length / 2, 3.85f, -0.14f), new(length / 2, 3.85f, -0.14f), 0.07f, 0, 8);
        s.Of(Surface.Steel).Rod(new(length / 2 - 0.3f, 0, -0.12f), new(length / 2 - 0.3f, 3.85f, -0.12f), 0.06f, 0, 8);
    }

    public static void GasBottle(Solid s, Surface paint)
    {
        // Each pair is a radius and a height, from the foot up. The valve begins at 1.33, where
        // the profile ends.
        s.Of(paint).Lathe([new(0.13f, 0), new(0.13f, 1.15f), new(0.1f, 1.27f), new(0.04f, 1.33f)], 12);
        s.Of(Surface.Brass).Rod(new(0, 1.33f, 0), new(0, 1.45f, 0), 0.03f, 0, 6)
            .Rod(new(0.05f, 1.42f, -0.02f), new(0.05f, 1.42f, -0.06f), 0.045f, 0, 8);
    }

    public static void Hoist(Solid s)
    {
        s.Of(orange).Block(new(0.55f, 0.1f, -0.05f), new(0.66f, 1.75f, 0.05f))
            .Rod(new(0.62f, 1.72f, 0), new(-0.45f, 2.05f, 0), 0.055f, 0, 4);
        // The feet spread from 0.1 m off the middle at the post to 0.4 m at the far end.
        foreach (float z in (ReadOnlySpan<float>)[-0.4f, 0.4f]) s.Rod(new(0.62f, 0.1f, z / 4), new(-0.7f, 0.1f, z), 0.05f, 0, 4);
        s.Of(Surface.Chrome).Rod(new(0.55f, 0.8f, 0), new(0.2f, 1.83f, 0), 0.03f, 0, 6);
        // The chain hangs from inside the jib and ends at 1.3, the top of the engine's round cap
        // (0.95 + 0.35). Move the chain along with the engine.
        s.Of(Surface.DarkSteel).Rod(new(-0.4f, 2, 0), new(-0.4f, 1.3f, 0), 0.015f, 0, 4);
        s.At(new Vector3(-0.4f, 0.95f, 0), _ =>
        {
            s.Of(Surface.Steel).Box(new(0.4f, 0.42f, 0.6f)).Of(Surface.Chrome).Rod(new(0, 0.25f, 0), new(0, 0.35f, 0), 0.17f, 0, 12);
            s.Of(Surface.Black).Rod(new(0, -0.05f, -0.3f), new(0, -0.05f, -0.35f), 0.13f, 0, 12);
            s.Of(Surface.Red).BothSides(_ =>
                s.At(Matrix4x4.CreateRotationZ(-0.7f) * Matrix4x4.CreateTranslation(0.22f, 0.18f, 0), _ =>
                    s.Box(new(0.2f, 0.22f, 0.58f), 0.02f)));
        });
    }

    public static void Shelves(Solid s, float width, int seed)
    {
        s.Of(Surface.Blue).BothSides(_ =>
        {
            foreach (float z in (ReadOnlySpan<float>)[-0.04f, -0.5f]) s.Box(new(width / 2, 1.15f, z), new(0.05f, 2.3f, 0.05f), 0);
        });
        // Boards lie at 0.2, 0.8, 1.4 and 2.0. Steps of 20 in the seed give each board its own row
        // of things, also next to units whose seeds differ by less than 20.
        for (int i = 0; i < 4; i++)
        {
            float y = 0.2f + 0.6f * i;
            s.Of(Surface.Steel).Block(new(-width / 2, y - 0.04f, -0.52f), new(width / 2, y, 0));
            Clutter(s, new(-width / 2, y, -0.33f), width, seed + 20 * i);
        }
    }

    public static void Drum(Solid s, Surface paint, bool isBurning = false)
    {
        s.Of(paint).Cylinder(0.29f, 0.88f, 16);
        // The hoops stand out 1.5 cm from the drum. The top one ends at 0.89, which is where the
        // glowing disc of a burning drum begins.
        foreach (float y in (ReadOnlySpan<float>)[0, 0.29f, 0.58f, 0.86f]) s.Rod(new(0, y, 0), new(0, y + 0.03f, 0), 0.305f);
        if (isBurning) s.Of(Surface.Of(0xff7a1c, 0.9f, glow: 0.9f)).Rod(new(0, 0.89f, 0), new(0, 0.9f, 0), 0.26f);
    }

    public static void TyreStack(Solid s, int count)
    {
        // Sine and cosine shift each tyre by up to 4 cm along each axis, which looks untidy but
        // needs no generator.
        for (int i = 0; i < count; i++)
            s.At(new Vector3(0.04f * MathF.Sin(i * 2.4f), i * 0.25f, 0.04f * MathF.Cos(i * 3.1f)), _ => s.Of(tyre).Lathe(
                [new(0.3f, 0), new(0.39f, 0.05f), new(0.39f, 0.2f), new(0.33f, 0.25f), new(0.24f, 0.24f), new(0.22f, 0.14f)], 18));
        float top = count * 0.25f;
        s.Of(Surface.Steel).Rod(new(0, top - 0.1f, 0.04f), new(0, top - 0.07f, 0.04f), 0.2f)
            .Rod(new(0, top - 0.07f, 0.04f), new(0, top - 0.03f, 0.04f), 0.07f, 0, 8);
    }

    public static void Crate(Solid s, float size)
    {
        s.Of(plank).Box(new(0, size / 2, 0), new(size - 0.05f), 0).Of(Surface.Wood);
        // The bands are 5 cm wider than the box inside, so they stand out by 2.5 cm on each side.
        foreach (float y in (ReadOnlySpan<float>)[0.06f, size / 2, size - 0.06f]) s.Box(new(0, y, 0), new(size, 0.11f, size), 0);
    }

    public static void Jack(Solid s)
    {
        s.Of(orange).Block(new(-0.13f, 0.04f, -0.38f), new(0.13f, 0.16f, 0.38f), 0.02f)
            .Rod(new(0, 0.15f, -0.1f), new(0, 0.26f, 0.3f), 0.06f, 0, 6);
        s.Of(Surface.Steel).Rod(new(0, 0.27f, 0.3f), new(0, 0.33f, 0.3f), 0.08f, 0, 10)
            .Rod(new(0, 0.15f, -0.35f), new(0, 0.6f, -1.05f), 0.02f, 0, 6);
        foreach (float z in (ReadOnlySpan<float>)[-0.3f, 0.3f])
            s.Of(Surface.Black).Rod(new(-0.18f, 0.06f, z), new(0.18f, 0.06f, z), 0.06f, 0, 10);
    }

    public static void Toolbox(Solid s)
    {
        s.Of(Surface.Red).Block(new(-0.27f, 0, -0.12f), new(0.27f, 0.17f, 0.12f), 0.02f)
            .Block(new(-0.28f, 0.175f, -0.13f), new(0.28f, 0.25f, 0.13f), 0.025f);
        s.Of(Surface.Chrome).Tube([new(-0.1f, 0.25f, 0), new(-0.1f, 0.31f, 0), new(0.1f, 0.31f, 0), new(0.1f, 0.25f, 0)], 0.012f, 6,
            bend: 0);
    }

    public static void JerryCan(Solid s)
    {
        s.Of(Surface.Olive).Block(new(-0.18f, 0, -0.08f), new(0.18f, 0.42f, 0.08f), 0.03f)
            .Tube([new(-0.14f, 0.42f, 0), new(-0.12f, 0.49f, 0), new(0.04f, 0.49f, 0), new(0.06f, 0.42f, 0)], 0.016f, 6, bend: 0);
        s.Of(Surface.Brass).Rod(new(0.12f, 0.4f, 0), new(0.16f, 0.48f, 0), 0.032f, 0, 8);
    }

    public static void Spanners(Solid s, Vector3 middle)
    {
        var random = new Rng(6);
        for (int i = 0; i < 5; i++)
        {
            var (place, way) = (middle + new Vector3(random.Range(-0.35f, 0.35f), 0.012f, random.Range(-0.3f, 0.3f)), random.InDisc());
            s.Of(Surface.Chrome).At(Solid.Facing(place, new Vector3(way.X, 0, way.Y)),
                _ => s.Box(new(0.03f, 0.015f, 0.3f), 0).Box(new(0, 0, 0.15f), new(0.07f, 0.02f, 0.06f), 0));
        }
    }

    public static void AmmoBox(Solid s)
    {
        s.Of(Surface.Olive).Block(new(-0.2f, 0, -0.1f), new(0.2f, 0.2f, 0.1f), 0.02f)
            .Block(new(-0.21f, 0.2f, -0.11f), new(0.21f, 0.25f, 0.11f), 0.02f);
        // Stands 3 mm in front of the box, since two faces in one plane would flicker.
        s.Of(Surface.Yellow).Block(new(-0.13f, 0.08f, -0.103f), new(0.13f, 0.12f, -0.1f));
    }

    public static void Cartridges(Solid s, Vector3 middle)
    {
        // The factor comes before the cast because -0.85 and 0.85 would otherwise both be cut to 0
        // and give two equal heaps.
        var random = new Rng((long)(middle.X * 100));
        for (int i = 0; i < 7; i++)
            s.Of(Surface.Brass).At(middle + new Vector3(random.Range(-0.2f, 0.2f), 0, random.Range(-0.15f, 0.15f)),
                _ => s.Lathe([new(0.015f, 0), new(0.015f, 0.08f), new(0.009f, 0.095f), new(0.002f, 0.13f)], 8));
    }

    /// <summary>The board over the armory's bench, with spare guns on it.</summary>
    public static void WeaponRack(Solid s)
    {
        s.Of(Surface.Of(0x6f9490, 0.9f));
        for (float x = -2.5f; x < 2.5f; x += 0.25f) s.Block(new(x, 0.92f, -0.04f), new(x + 0.24f, 2.9f, 0));
        foreach (var (type, x, y) in (ReadOnlySpan<(ePartType, float, float)>)
            [(ePartType.weapon_shotgun, -1.75f, 1.68f), (ePartType.weapon_rifle, 1.75f, 1.68f), (ePartType.weapon_minigun, -0.2f, 2.5f)])
        {
            var gun = WeaponMaker.Make(type, 0.5f);
            // Scaling comes first, in the gun's own axes. After the quarter turn its length runs
            // along the wall and its x axis points out of it, so the 0.5 makes the gun flatter
            // against the board.
            var place = Matrix4x4.CreateScale(0.5f, 0.7f, 0.7f) * Matrix4x4.CreateRotationY(MathF.PI / 2)
                * Matrix4x4.CreateTranslation(x, y, -0.16f);
            // The pivot is applied before the placement, so that the barrels' offset is scaled and
            // turned with the gun.
            s.Add(gun.Head, place).Add(gun.Barrels, Matrix4x4.CreateTranslation(gun.BarrelPivot) * place);
        }
    }
}
