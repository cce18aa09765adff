/*
 * Describes two road blocks as lists of functions, each of which adds one separate piece to the
 * Solid it is given. All pieces of a block use the same axes, so together they form the whole, and
 * their edges are shaped to meet. Material is set before the shapes it applies to and stays until
 * it is set again.
 */
using System.Numerics;
using static Sorvik.Content.Skins;

namespace Sorvik.Content;

/// <summary>Road blocks: trestles and concrete walls.</summary>
internal static class Barriers
{
    /// <summary>A trestle of two striped boards with lamps on it. Each entry is a piece that flies off when it breaks.</summary>
    public static readonly Action<Solid>[] Trestle =
    [
        solid => Board(solid, -1.65f, 0, 0.98f),
        solid => Board(solid, 0, 1.65f, 0.98f),
        solid => Board(solid, -1.65f, 0, 0.55f),
        solid => Board(solid, 0, 1.65f, 0.55f),
        solid => Leg(solid, -1.25f),
        solid => Leg(solid, 1.25f),
    ];

    private static void Board(Solid solid, float from, float to, float height)
    {
        const float Half = 0.15f, Stripe = 0.33f, Slant = 0.11f;
        // The margin of 0.01 absorbs rounding errors in x, which could otherwise add a sixth
        // stripe to the five of 0.33 m.
        for (float x = from; x < to - 0.01f; x += Stripe)
        {
            // The colour follows from the place and not from a counter, so stripes also alternate
            // across the joint of two boards: x = -0.33 gives 14, red, and x = 0 gives 15, white.
            solid.Material = (int)MathF.Round((x + 5) / Stripe) % 2 == 0 ? Red : White;
            // The outer edges of a board are upright and the inner ones slanted. The first
            // comparison is exact because x starts as a copy of from.
            float left = x == from ? 0 : Slant, right = x + Stripe > to - 0.01f ? 0 : Slant;
            solid.At(new Vector3(x, height, 0), _ => solid.Plate(
                [new(-left, -Half), new(left, Half), new(Stripe + right, Half), new(Stripe - right, -Half)], 0.07f, 0));
        }
    }

    private static void Leg(Solid solid, float x)
    {
        solid.Material = DarkWood;
        // The two legs lean together, from 0.42 m off the middle at the foot to 0.06 m under the
        // cap.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            solid.Rod(new Vector3(x, 0, side * 0.42f), new Vector3(x, 1.16f, side * 0.06f), 0.05f, sides: 5);
        solid.Box(new Vector3(x, 0.3f, 0), new Vector3(0.08f, 0.09f, 0.62f), 0);
        solid.Material = DarkIron;
        solid.Box(new Vector3(x, 1.2f, 0), new Vector3(0.2f, 0.08f, 0.16f), 0.01f);
        solid.Material = Amber;
        solid.Ball(new Vector3(x, 1.33f, 0), new Vector3(0.13f, 0.13f, 0.1f), 10);
    }

    /// <summary>A low concrete wall of the kind that separates lanes, in chunks.</summary>
    public static readonly Action<Solid>[] Wall =
    [
        solid => Chunk(solid, -1.75f, -1.05f, 0, 0.12f),
        solid => Chunk(solid, -1.05f, -0.3f, 0.12f, -0.1f),
        solid => Chunk(solid, -0.3f, 0.45f, -0.1f, 0.14f),
        solid => Chunk(solid, 0.45f, 1.1f, 0.14f, -0.08f),
        solid => Chunk(solid, 1.1f, 1.75f, -0.08f, 0),
    ];

    /// <param name="leanFrom">How far the break leans, so that neighbours fit into each other.</param>
    private static void Chunk(Solid solid, float from, float to, float leanFrom, float leanTo)
    {
        Vector2[] profile =
        [
            new(-0.36f, 0), new(-0.36f, 0.1f), new(-0.24f, 0.32f), new(-0.13f, 1.02f), new(0.13f, 1.02f), new(0.24f, 0.32f),
            new(0.36f, 0.1f), new(0.36f, 0)
        ];
        // Shifts each point along the wall by its height above 0.5: a lean of 0.12 moves the top
        // by 6 cm and the foot by 6 cm the other way. A neighbour with the same x and lean gets
        // the same ring, so the break closes without a gap.
        Vector3[] Ring(float x, float lean) => [.. profile.Select(point => new Vector3(x + lean * (point.Y - 0.5f), point.Y, point.X))];
        // Needs the class name, since plain Wall is the list of chunks here.
        solid.Material = Skins.Wall;
        var (near, far) = (Ring(from, leanFrom), Ring(to, leanTo));
        solid.Loft([near, far]);
        // Stripes that are visible from afar, and the iron inside.
        float half = (to - from) / 2 - 0.02f;
        foreach (int stripe in (ReadOnlySpan<int>)[0, 1])
        {
            solid.Material = stripe == 0 ? Red : White;
            // The tilt matches the upper face, which recedes 0.11 m over a rise of 0.7 m, or about
            // 0.156 radians. At a height of 0.7 that face lies at z = -0.18, just behind the
            // stripe.
            solid.At(Matrix4x4.CreateRotationX(0.155f) * Matrix4x4.CreateTranslation(from + half * stripe + 0.02f, 0.7f, -0.2f), _ =>
                solid.Plate([new(0, -0.17f), new(0.09f, 0.17f), new(half + 0.09f, 0.17f), new(half, -0.17f)], 0.04f, 0));
        }
        solid.Material = Iron;
        // The rods stick out 9 cm at both ends. Between chunks that part is hidden in the
        // neighbour until the wall breaks.
        foreach (float y in (ReadOnlySpan<float>)[0.25f, 0.6f])
            solid.Rod(new Vector3(from - 0.09f, y, 0.05f), new Vector3(to + 0.09f, y + 0.03f, 0.05f), 0.018f, sides: 4);
    }
}
