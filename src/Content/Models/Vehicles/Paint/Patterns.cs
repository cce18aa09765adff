/*
 * Draws each car pattern as a mask in metres on the reference car. Patterns.Draw picks the pattern
 * and either places simple shapes itself or hands the brush to a helper for flames, claws, a
 * mouth, skulls, drips or stars. All of them paint into the PatternBrush they are given, which the
 * caller creates, reads and disposes. Each ink has its own colour channel, so the order of the
 * calls does not decide what covers what: the fourth colour covers the third, and the third covers
 * the second, when the paint is mixed.
 */
using System.Numerics;
using SkiaSharp;
using static Sorvik.Content.PaintMap;
using static Sorvik.Content.PatternBrush.Ink;

namespace Sorvik.Content;

/// <summary>
/// A new member needs a case in Patterns.Draw, or its mask stays black and the car shows only the
/// first colour, as with Plain. The name also ends up in the path that Coat.TextureOf builds.
/// </summary>
internal enum Pattern
{
    Plain, TwinStripes, Band, Flames, Camouflage, Patrol, TwoTone, Wedge, Tiger, Shark, Hazard, Checks, Skull, Star,
    Bolt, Drips
}

/// <summary>What is painted on cars. The second colour is the main one of a pattern; the third and the fourth trim it.</summary>
internal static class Patterns
{
    /// <summary>
    /// On the side, x runs from the tail (0) to the nose (5) and y up from the sill. On top, y is
    /// the distance from the centre line, and on nose and tail x is. Shapes may reach past an area,
    /// because the brush clips them; many do so on purpose, to fill it right up to its border.
    /// </summary>
    public static void Draw(Pattern pattern, PatternBrush brush)
    {
        switch (pattern)
        {
            case Pattern.TwinStripes:
                brush.Stripe(Second, 0.07f, 0.36f);
                brush.Stripe(Third, 0.41f, 0.44f);
                brush.Box(Area.Side, Second, 0, 0.02f, Length, 0.10f);
                break;
            case Pattern.Band:
                // An end of exactly Length keeps Stripe from painting the nose, and a start above
                // 0 keeps it off the tail. From 0, the left and right halves meet on the centre
                // line.
                brush.Stripe(Second, 0, 0.46f, 2.9f, Length);
                brush.Stripe(Third, 0.50f, 0.53f, 2.9f, Length);
                brush.Stripe(Second, 0, 0.62f, 1.2f, 2.75f);
                // Over the hips and down the tail.
                brush.Shape(Area.Side, Second, new(0, 0.42f), new(0, 0.72f), new(0.55f, 0.74f), new(1.6f, 0.62f), new(0.55f, 0.60f));
                break;
            case Pattern.Flames:
                // The same flames three times, each smaller than the last, so that the larger ones
                // remain visible as rims around the smaller.
                Flames(brush, Second, 1);
                Flames(brush, Third, 0.78f);
                Flames(brush, Fourth, 0.52f);
                break;
            case Pattern.Camouflage:
                // Field paints where the value is above 0, so a larger number subtracted leaves
                // smaller patches. The offsets keep the patches of the three inks from lying on
                // top of each other.
                brush.Field(Second, p => SpaceNoise.Layers(p * new Vector3(1.3f, 1.6f, 1.05f), 2, 3) - 0.02f);
                brush.Field(Third, p => SpaceNoise.Layers(p * new Vector3(1.2f, 1.5f, 1.0f) + new Vector3(7, 3, 1), 2, 9) - 0.16f);
                brush.Field(Fourth, p => SpaceNoise.Layers(p * new Vector3(1.4f, 1.7f, 1.1f) + new Vector3(1, 9, 4), 2, 17) - 0.22f);
                break;
            case Pattern.Patrol:
                brush.Box(Area.Side, Second, 1.50f, 0, 3.32f, 0.64f);
                brush.Box(Area.Top, Second, 1.55f, -0.8f, 2.9f, 0.8f);
                Starry(brush, Area.Side, Third, new Vector2(2.85f, 0.40f), 0.15f, 0.062f, 6);
                // The line stops 4 cm short of the door panel at both ends: 1.46 against 1.50, and
                // 3.36 against 3.32.
                brush.Box(Area.Side, Third, 0, 0.52f, 1.46f, 0.545f);
                brush.Box(Area.Side, Third, 3.36f, 0.52f, Length, 0.545f);
                break;
            case Pattern.TwoTone:
                foreach (var area in (ReadOnlySpan<Area>)[Area.Side, Area.Nose, Area.Tail])
                {
                    // From -2 to 6 spans the 5 m of the side as well as the 2 m of nose and tail,
                    // so one call fits all three. Equal heights let the bands run round the car.
                    brush.Box(area, Second, -2, -0.1f, 6, 0.30f);
                    brush.Box(area, Third, -2, 0.33f, 6, 0.36f);
                    brush.Box(area, Fourth, -2, 0.38f, 6, 0.40f);
                }
                break;
            case Pattern.Wedge:
                brush.Shape(Area.Side, Second, new(-0.1f, -0.1f), new(2.1f, -0.1f), new(1.0f, 1.3f), new(-0.1f, 1.3f));
                // Both slanted stripes lean 1.1 m back over their height, like the wedge's front
                // edge, which keeps them parallel to it.
                brush.Shape(Area.Side, Second, new(2.25f, -0.1f), new(2.45f, -0.1f), new(1.35f, 1.3f), new(1.15f, 1.3f));
                brush.Shape(Area.Side, Third, new(2.55f, -0.1f), new(2.60f, -0.1f), new(1.50f, 1.3f), new(1.45f, 1.3f));
                brush.Shape(Area.Top, Second, new(-0.1f, -1.1f), new(1.5f, -1.1f), new(2.0f, 0), new(1.5f, 1.1f), new(-0.1f, 1.1f));
                brush.Box(Area.Tail, Second, -2, -1, 2, 2);
                break;
            case Pattern.Tiger:
                Claws(brush);
                break;
            case Pattern.Shark:
                Mouth(brush);
                break;
            case Pattern.Hazard:
                // Begins behind the tail because the bars lean forward: the one at x = -0.3 still
                // reaches the side with its upper end, at 0.05.
                for (int i = -2; i < 22; i++)
                {
                    float x = i * 0.30f;
                    brush.Shape(Area.Side, Second, new(x, 0), new(x + 0.15f, 0), new(x + 0.35f, 0.20f), new(x + 0.20f, 0.20f));
                    // From i = 10 on, x is at least 3.0, so the top gets bars only in front of
                    // that, between the two lines drawn below.
                    if (i > 9)
                        brush.Shape(Area.Top, Second, new(x, -0.45f), new(x + 0.15f, -0.45f), new(x + 0.45f, 0.45f), new(x + 0.30f, 0.45f));
                }
                brush.Box(Area.Side, Third, 0, 0.215f, Length, 0.235f);
                foreach (int side in (ReadOnlySpan<int>)[-1, 1]) brush.Box(Area.Top, Third, 2.95f, side * 0.47f, Length, side * 0.50f);
                break;
            case Pattern.Checks:
                for (int i = 0; i < 50; i++)
                    for (int k = 0; k < 3; k++)
                    {
                        // Squares with an even sum of column and row are painted. Fifty columns of
                        // 0.1 m fill the 5 m length.
                        if ((i + k) % 2 == 0)
                            brush.Box(Area.Side, Second, i * 0.1f, 0.22f + k * 0.085f, i * 0.1f + 0.1f, 0.305f + k * 0.085f);
                        if ((i + k) % 2 == 0) brush.Box(Area.Top, Second, i * 0.1f, -0.15f + k * 0.1f, i * 0.1f + 0.1f, -0.05f + k * 0.1f);
                    }
                foreach (float y in (ReadOnlySpan<float>)[0.19f, 0.49f]) brush.Box(Area.Side, Third, 0, y, Length, y + 0.018f);
                break;
            case Pattern.Skull:
                // Turning by -90 degrees takes the crown from +y to +x, so it points to the nose.
                Skull(brush, Area.Top, new Vector2(3.95f, 0), 0.42f, -90);
                Skull(brush, Area.Side, new Vector2(2.55f, 0.36f), 0.22f, 0);
                break;
            case Pattern.Star:
                Starry(brush, Area.Side, Second, new Vector2(2.55f, 0.36f), 0.23f, 0.09f, 5);
                // Starry turns the other way round from Skull: here it is +90 that points the
                // first tip to the nose.
                Starry(brush, Area.Top, Second, new Vector2(3.95f, 0), 0.42f, 0.16f, 5, 90);
                brush.Box(Area.Side, Second, 0.15f, 0.33f, 2.05f, 0.39f);
                brush.Box(Area.Side, Second, 3.05f, 0.33f, 3.55f, 0.39f);
                break;
            case Pattern.Bolt:
                brush.Shape(Area.Side, Second, new(4.9f, 0.62f), new(3.0f, 0.34f), new(3.2f, 0.50f), new(1.7f, 0.26f), new(1.95f, 0.44f),
                    new(0.1f, 0.20f),
                    new(2.05f, 0.58f), new(1.9f, 0.40f), new(3.35f, 0.66f), new(3.2f, 0.50f));
                brush.Stripe(Second, 0.02f, 0.22f);
                brush.Stripe(Third, 0.25f, 0.28f);
                break;
            case Pattern.Drips:
                Drips(brush);
                break;
        }
    }

    /// <summary>Tongues that start behind the front wheels and lick back along the doors, and over the bonnet.</summary>
    private static void Flames(PatternBrush brush, PatternBrush.Ink ink, float size)
    {
        // Y is the height of a tongue and Reach its length at size 1, both in metres.
        ReadOnlySpan<(float Y, float Reach)> tongues = [(0.06f, 1.9f), (0.19f, 2.9f), (0.33f, 2.3f), (0.47f, 3.3f), (0.62f, 2.5f)];
        using var side = new SKPathBuilder();
        // The width shrinks less than the length: at size 0.52 a tongue keeps 78% of its width but
        // only 52% of its reach.
        float half = 0.075f * (0.55f + 0.45f * size);
        foreach (var (y, reach) in tongues) Tongue(side, Length + 0.1f, y, half, reach * size);
        side.AddRect(new SKRect(Length - 0.95f * size, -0.1f, Length + 0.1f, 0.75f));
        using var sides = side.Detach();
        brush.Draw(Area.Side, ink, sides);
        using var top = new SKPathBuilder();
        // The tongues at 0.5 from the centre line reach furthest, 2.4 m at size 1; those at 0.17
        // and 0.84 reach about 2.1 m.
        foreach (float x in (ReadOnlySpan<float>)[-0.84f, -0.5f, -0.17f, 0.17f, 0.5f, 0.84f])
            Tongue(top, Length + 0.1f, x, 0.17f * (0.6f + 0.4f * size), (1.5f + 0.9f * (1 - MathF.Abs(MathF.Abs(x) - 0.5f))) * size);
        top.AddRect(new SKRect(Length - 0.55f * size, -1.1f, Length + 0.1f, 1.1f));
        using var tops = top.Detach();
        brush.Draw(Area.Top, ink, tops);
        // Size 1 fills the nose to its full 1.2 m, 0.78 to about 1.0 and 0.52 to about 0.77, so
        // the colours lie in steps.
        brush.Box(Area.Nose, ink, -2, -1, 2, 0.3f + 0.9f * size);
    }

    /// <summary>
    /// Adds one closed outline to the path: along the lower edge to the tip, then back along the
    /// upper one. The tip lies 0.9 of half above y, which makes the tongue curl up. With root 5.1,
    /// y 0.47, half 0.075 and reach 3.3 it ends at (1.8, 0.54).
    /// </summary>
    private static void Tongue(SKPathBuilder path, float root, float y, float half, float reach)
    {
        float tip = root - reach, bend = half * 0.9f;
        path.MoveTo(root, y - half);
        path.CubicTo(root - reach * 0.45f, y - half * 1.3f, root - reach * 0.65f, y + half * 0.4f, tip, y + bend);
        path.CubicTo(root - reach * 0.62f, y + half * 1.7f, root - reach * 0.42f, y + half * 0.9f, root, y + half);
        path.Close();
    }

    private static void Claws(PatternBrush brush)
    {
        var random = new Engine.Rng(5);
        for (int i = 0; i < 17; i++)
        {
            // Side and top share these numbers and the same x, so the two parts of a claw meet at
            // the edge of the roof. One more draw from the generator here would change every claw
            // after it.
            float x = 0.15f + 0.29f * i, lean = random.Range(0.10f, 0.28f), wide = random.Range(0.05f, 0.09f),
                deep = random.Range(0.25f, 0.5f);
            // Hangs from above the roof line down to 0.72 - deep, which is between 0.22 and 0.47.
            brush.Shape(Area.Side, Second, new(x, 1.3f), new(x + wide * 2, 1.3f), new(x + wide * 1.6f + lean * 0.4f, 0.7f),
                new(x + lean, 0.72f - deep), new(x + lean * 0.3f, 0.7f));
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                brush.Shape(Area.Top, Second, new(x, side * 1.1f), new(x + wide * 2, side * 1.1f),
                    new(x + wide + lean * 0.5f, side * 0.6f), new(x + lean, side * (0.2f + 0.3f * deep)),
                    new(x + lean * 0.2f, side * 0.65f));
        }
    }

    private static void Mouth(PatternBrush brush)
    {
        // A red mouth round the nose with two rows of teeth, and an eye over the wheel.
        brush.Shape(Area.Side, Second, new(5.1f, 0.10f), new(4.55f, 0.12f), new(3.55f, 0.02f), new(4.45f, 0.34f), new(5.1f, 0.42f));
        brush.Box(Area.Nose, Second, -2, 0.10f, 2, 0.42f);
        for (int i = 0; i < 8; i++)
        {
            // The roots follow the mouth as it opens towards the nose: the upper ones climb from
            // 0.19 to 0.42, the lower ones from 0.05 until the limit of 0.12 stops them.
            float x = 3.85f + 0.17f * i, top = 0.17f + 0.033f * i + 0.02f, foot = MathF.Min(0.12f, 0.05f + 0.013f * i);
            brush.Shape(Area.Side, Third, new(x, top), new(x + 0.15f, top + 0.03f), new(x + 0.08f, top - 0.10f));
            brush.Shape(Area.Side, Third, new(x, foot), new(x + 0.15f, foot), new(x + 0.08f, foot + 0.09f));
        }
        // Sixteen teeth, 0.13 apart, run from -1.04 to 1.03 and so cover the whole width. Their
        // roots sit on the edges of the box above, 0.42 and 0.10.
        for (int i = -8; i < 8; i++)
        {
            brush.Shape(Area.Nose, Third, new(i * 0.13f, 0.42f), new(i * 0.13f + 0.12f, 0.42f), new(i * 0.13f + 0.06f, 0.30f));
            brush.Shape(Area.Nose, Third, new(i * 0.13f, 0.10f), new(i * 0.13f + 0.12f, 0.10f), new(i * 0.13f + 0.06f, 0.21f));
        }
        brush.Draw(Area.Side, Third, path => path.AddOval(new SKRect(4.28f, 0.50f, 4.60f, 0.66f)));
        brush.Draw(Area.Side, Fourth, path => path.AddCircle(4.47f, 0.57f, 0.05f));
    }

    private static void Skull(PatternBrush brush, Area area, Vector2 at, float size, float turn)
    {
        // Drawn around the origin at a size of 1 with y pointing up, so the rectangles' second
        // value is their lower edge: the skull spans -0.45 to 1 and the jaw starts at -0.95.
        using var head = PatternBrush.Path(path =>
        {
            path.AddOval(new SKRect(-0.78f, -0.45f, 0.78f, 1));
            path.AddRoundRect(new SKRect(-0.46f, -0.95f, 0.46f, 0.1f), 0.16f, 0.16f);
        });
        using var holes = PatternBrush.Path(path =>
        {
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                path.AddOval(new SKRect(side * 0.36f - 0.25f, -0.12f, side * 0.36f + 0.25f, 0.40f));
                // The gaps between the teeth start at -1, below the jaw, so that they are open at
                // the bottom.
                path.AddRect(new SKRect(side * 0.15f - 0.03f, -1, side * 0.15f + 0.03f, -0.55f));
            }
            path.AddPoly([new(-0.12f, -0.36f), new(0.12f, -0.36f), new(0, -0.10f)], true);
        });
        // Cutting the holes out lets the first colour show through eyes, nose and teeth without
        // needing another ink.
        head.Op(holes, SKPathOp.Difference, head);
        // Scale and turn must come before the move, since both work around the origin; afterwards
        // they would shift the skull away from its place.
        head.Transform(SKMatrix.CreateScale(size,
            size).PostConcat(SKMatrix.CreateRotationDegrees(turn)).PostConcat(SKMatrix.CreateTranslation(at.X, at.Y)));
        brush.Draw(area, Second, head);
    }

    private static void Drips(PatternBrush brush)
    {
        var random = new Engine.Rng(12);
        brush.Box(Area.Side, Second, -0.1f, 0.66f, Length + 0.1f, 1.3f);
        brush.Box(Area.Top, Second, -0.1f, -1.1f, Length + 0.1f, 1.1f);
        for (int i = 0; i < 34; i++)
        {
            float x = 0.08f + i * 0.145f, end = random.Range(0.16f, 0.58f), half = random.Range(0.025f, 0.05f);
            // Each drip starts at 0.72, inside the painted band that ends at 0.66, so no gap shows
            // between them. A corner radius of half the width rounds its end.
            brush.Draw(Area.Side, Second, path => path.AddRoundRect(new SKRect(x - half, end, x + half, 0.72f), half, half));
        }
        brush.Box(Area.Nose, Second, -2, 0.55f, 2, 2);
        brush.Box(Area.Tail, Second, -2, 0.55f, 2, 2);
    }

    /// <summary>
    /// Corners alternate between outer and inner radius, so a star with 5 points has 10 corners, 36
    /// degrees apart. The first tip points along +y, and turn moves it clockwise in degrees.
    /// </summary>
    private static void Starry(PatternBrush brush, Area area, PatternBrush.Ink ink, Vector2 at, float outer, float inner, int points,
        float turn = 0)
    {
        var corners = new Vector2[points * 2];
        for (int i = 0; i < corners.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / points + (90 - turn) * MathF.PI / 180);
            corners[i] = at + new Vector2(cos, sin) * (i % 2 == 0 ? outer : inner);
        }
        brush.Shape(area, ink, corners);
    }
}
