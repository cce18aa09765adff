/*
 * Models roadside props from rods, beams, blocks and sheets, each in the clad that was last set on
 * the scenery. Methods that take a Roadside build around the origin, so the caller places them by
 * wrapping the call in At, as the scenes in Mishaps do. GuardRail, Gantry and MarkerPosts take a
 * Stretch instead, and work out positions along the road themselves. The methods set s.Clad and
 * don't put the former one back, so a caller has to set its own clad again before it adds more
 * geometry.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>Props that stand beside every kind of road. Each is built at the scenery's current transform, facing along z.</summary>
public static class Props
{
    private static readonly Clad wood = Clad.Of(0x5c4636, Cover.Bark), steel = Clad.Of(0xb4b2aa, Cover.Rust),
        darkSteel = Clad.Of(0x4c4e52, Cover.Rust);
    private static readonly Clad galvanized = Clad.Of(0xc8c8c4, Cover.Concrete);
    private static readonly Clad rubber = Clad.Of(0x26262a, Cover.Rubber);

    public static readonly Clad Wire = Clad.Of(0x24221f);

    /// <summary>A telegraph pole of 8.4 m. <see cref="Wires"/> hangs the wires between poles.</summary>
    public static void Pole(Roadside s)
    {
        s.Clad = wood;
        // The shaft narrows from a radius of 0.17 to 0.11 and ends above the upper crossarm, which
        // carries the insulators.
        s.Rod(Vector3.Zero, new Vector3(0, 8.6f, 0), 0.17f, 0.11f, 6);
        s.Beam(new Vector3(-1.25f, 7.9f, 0), new Vector3(1.25f, 7.9f, 0), 0.13f, 0.16f);
        s.Beam(new Vector3(-0.8f, 7.1f, 0), new Vector3(0.8f, 7.1f, 0), 0.11f, 0.14f);
        // The insulators' tops at 8.2 m are where Wires attaches, so both heights have to change
        // together.
        s.As(DetailLevel.Low, () =>
        {
            s.Clad = Clad.Of(0x9fb0a8);
            foreach (float x in (ReadOnlySpan<float>)[-1.1f, -0.5f, 0.5f, 1.1f])
                s.Rod(new Vector3(x, 7.96f, 0), new Vector3(x, 8.2f, 0), 0.055f, 0.04f, 4);
        });
    }

    /// <summary>
    /// Takes the feet of two poles and hangs three wires, so the insulator at x = -0.5 stays bare.
    /// The offsets are added without any turn, so the wires only meet the insulators of poles that
    /// aren't turned against the axes of from and to.
    /// </summary>
    public static void Wires(Roadside s, Vector3 from, Vector3 to)
    {
        s.Clad = Wire;
        foreach (float x in (ReadOnlySpan<float>)[-1.1f, 1.1f, 0.5f])
            s.Wire(from + new Vector3(x, 8.2f, 0), to + new Vector3(x, 8.2f, 0), 0.9f, 0.045f, 4);
    }

    /// <summary>A guard rail along z, with random dents in each piece of 4 m.</summary>
    public static void GuardRail(Stretch stretch, float x, float from, float to)
    {
        var s = stretch.Scenery;
        // The direction across the road towards its middle: -1 for a rail at positive x, 1 at
        // negative x. With x = 0 it would be 0 and the rail would lose its profile.
        float toRoad = -MathF.Sign(x);
        // Only whole pieces are built: 30 m gives 7 pieces and 8 posts, and the last 2 m stay
        // open.
        int pieces = (int)((to - from) / 4);
        float before = 0;
        for (int i = 0; i <= pieces; i++)
        {
            // About one post in eight is pushed back from the road by 0.1 to 0.45 m; the others
            // lean by 0.05 m at most.
            float z = from + 4 * i, bent = stretch.Rng.Chance(0.12f) ? stretch.Rng.Range(0.1f, 0.45f) : stretch.Rng.Range(0f, 0.05f);
            var foot = stretch.On(x, z, 0.1f);
            s.Clad = darkSteel;
            // The post stands behind the rail, because a rail vertex inside it would be baked black.
            s.Block(foot - new Vector3(toRoad * (bent + 0.16f), 0, 0), new Vector3(0.12f, 0.92f, 0.1f));
            // A piece joins this post to the previous one, so the first pass only sets a post. The
            // start of each piece reuses the former post's dent through before, which keeps the
            // pieces joined without gaps.
            if (i > 0)
            {
                // The rail's cross section has two ridges, built from three sheets.
                var a = stretch.On(x, z - 4) - new Vector3(toRoad * before, 0, 0);
                var b = stretch.On(x, z) - new Vector3(toRoad * bent, 0, 0);
                s.Clad = galvanized;
                // Five points from the top edge down give four sheets for each piece; the ridges
                // are the two points that stand out by 0.1 m.
                Span<(float Out, float Up)> wave = [(0, 0.86f), (0.1f, 0.76f), (0.02f, 0.65f), (0.1f, 0.54f), (0, 0.44f)];
                for (int k = 0; k + 1 < wave.Length; k++)
                {
                    Vector3 top = new(toRoad * wave[k].Out, wave[k].Up, 0), low = new(toRoad * wave[k + 1].Out, wave[k + 1].Up, 0);
                    // The normal leans up where the profile swells outwards on its way down, and
                    // down where it recedes. The first sheet gets 0.1 * 6 = 0.6 upwards, the
                    // second -0.08 * 6 = -0.48.
                    var normal = Vector3.Normalize(new Vector3(toRoad, (wave[k + 1].Out - wave[k].Out) * 6, 0));
                    s.Sheet(a + top, b + top, b + low, a + low, normal);
                }
            }
            before = bent;
        }
        s.Clad = steel;
        // Caps the near end only. It reaches from 0.42 to 0.88 m, just enough to enclose the
        // rail's edges at 0.44 and 0.86 m.
        s.Block(stretch.On(x, from - 0.25f) + new Vector3(0, 0.42f, 0), new Vector3(0.2f, 0.46f, 0.5f), 0.08f);
    }

    /// <summary>A billboard on three posts, 8 m wide, that faces the driver.</summary>
    public static void Billboard(Roadside s, Poster poster, Rng rng)
    {
        s.Clad = darkSteel;
        foreach (float x in (ReadOnlySpan<float>)[-3, 0, 3])
        {
            s.Rod(new Vector3(x, -0.3f, 0.12f), new Vector3(x, 7.2f, 0.12f), 0.14f, -1, 6);
            s.Beam(new Vector3(x, 0, 2.2f), new Vector3(x, 4.6f, 0.2f), 0.12f);
        }
        // The turn comes before the move, so the panel tilts about its own middle and not about
        // the foot of the posts.
        s.At(Matrix4x4.CreateRotationZ(rng.Range(-0.03f, 0.03f)) * Matrix4x4.CreateTranslation(0, 5.4f, 0), () =>
        {
            s.Clad = Clad.Of(0x6a6258, Cover.Planks);
            s.Box(new Vector3(-4.1f, -2.1f, -0.1f), new Vector3(4.1f, 2.1f, 0.12f), 0.04f, hasBottom: true);
            s.Clad = Clad.Of(0xf4efe4, Cover.Posters, lamp: 0.35f);
            // The posters lie in a grid of two by two: number 3 starts at (0.5, 0.5). The small
            // inset keeps the edges off the neighbouring picture.
            var from = new Vector2((int)poster % 2, (int)poster / 2) / 2;
            s.Board(new Vector3(-3.95f, 1.95f, -0.13f), new Vector3(7.9f, 0, 0), new Vector3(0, -3.9f, 0),
                from + new Vector2(0.004f), from + new Vector2(0.496f));
        });
        s.Clad = steel;
        // The ledge is built outside the tilted transform and so stays level.
        s.Box(new Vector3(-4.2f, 3.1f, -0.75f), new Vector3(4.2f, 3.18f, -0.12f), hasBottom: true);
    }

    /// <summary>Signs over the road, on a lattice girder between two masts.</summary>
    public static void Gantry(Stretch stretch, float z)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        s.Clad = Clad.Of(0x7d858a, Cover.Rust);
        // The side picks a mast and also a chord of the girder: -1 gives the lower one at 6.6 m, 1
        // the upper one at 7.5 m.
        for (int side = -1; side <= 1; side += 2)
        {
            s.Rod(new Vector3(side * 10.1f, 0, z), new Vector3(side * 10.1f, 7.7f, z), 0.2f, 0.14f, 6);
            s.Beam(new Vector3(-10.1f, 6.6f + 0.45f * (side + 1), z), new Vector3(10.1f, 6.6f + 0.45f * (side + 1), z), 0.12f);
        }
        // Twelve diagonals of 1.68 m zigzag between the chords and end at x = 10.06, close to the
        // right mast.
        for (int i = 0; i < 12; i++)
            s.Beam(new Vector3(-10.1f + i * 1.68f, i % 2 == 0 ? 6.6f : 7.5f, z),
                new Vector3(-8.42f + i * 1.68f, i % 2 == 0 ? 7.5f : 6.6f, z), 0.06f);
        // A stretch that starts in a tunnel shows the signs of its end, whatever the share at z.
        var land = stretch.Ground.Share(z) < 0.5f && stretch.Ground.Start != Land.Tunnel ? stretch.Ground.Start : stretch.Ground.End;
        int first = rng.Range(0, 4);
        // SignOf wraps the number at 4, so first + 1 is valid even for 3, and the two boards
        // differ.
        Board(-5.2f, SignOf(land, first));
        Board(5.2f, SignOf(land, first + 1));

        void Board(float x, Sign sign)
        {
            s.At(Matrix4x4.CreateRotationZ(rng.Range(-0.05f, 0.05f)) * Matrix4x4.CreateTranslation(x, 7.7f, z - 0.2f), () =>
            {
                s.Clad = Clad.Of(0x55585a, Cover.Paint);
                s.Box(new Vector3(-2.35f, -1.25f, 0), new Vector3(2.35f, 1.25f, 0.08f), hasBottom: true);
                Picture(s, sign, new Vector3(-2.3f, 1.2f, -0.02f), new Vector3(4.6f, 0, 0), new Vector3(0, -2.4f, 0), lamp: 0.5f);
            });
        }
    }

    /// <summary>Posts along both verges, whose regular rhythm shows the speed.</summary>
    public static void MarkerPosts(Stretch stretch, float from, float to)
    {
        const float Apart = 12.5f;
        var s = stretch.Scenery;
        // Counting starts at the same place whatever from is, so that the rhythm doesn't shift.
        // With from = 20, the posts at 6.25 and 18.75 are skipped and the first stands at 31.25.
        for (float z = Apart / 2; z < to; z += Apart)
            for (int side = -1; side <= 1; side += 2)
            {
                if (z < from || stretch.Rng.Chance(0.12f)) continue;
                s.At(Matrix4x4.CreateRotationZ(stretch.Rng.Range(-0.14f, 0.14f)) * Matrix4x4.CreateTranslation(side * 9.85f, 0, z), () =>
                {
                    s.Clad = Clad.Of(0xf4f0e4);
                    s.Rod(Vector3.Zero, new Vector3(0, 1.15f, 0), 0.1f, 0.08f, 4, hasEnd: true);
                    s.Clad = Clad.Of(0xff6a20, glow: 0.4f, lamp: 1);
                    // The reflector lies just in front of the post, whose radius is at most 0.1.
                    s.Sheet(new(-0.09f, 0.8f, -0.11f), new(0.09f, 0.8f, -0.11f), new(0.09f, 1.05f, -0.11f),
                        new(-0.09f, 1.05f, -0.11f), -Vector3.UnitZ);
                });
            }
    }

    /// <summary>One of the four signs that belong only to this landscape.</summary>
    public static Sign SignOf(Land land, int number) => number % 4 + land switch
    {
        Land.City => Sign.Downtown,
        Land.Forest => Sign.DeerCrossing,
        Land.Tunnel => Sign.LightsOn,
        _ => Sign.LastGas,
    };

    /// <summary>A small plate on a post.</summary>
    public static void RoadSign(Roadside s, Sign sign, float size = 0.95f, bool standsOnPoint = false)
    {
        s.Clad = steel;
        s.Rod(new Vector3(0, -0.2f, 0.05f), new Vector3(0, 2.5f, 0.05f), 0.045f, -1, 5);
        // Turned by 45 degrees before it is raised, the plate spins about its own middle and
        // becomes a diamond.
        var turn = standsOnPoint ? Matrix4x4.CreateRotationZ(MathF.PI / 4) : Matrix4x4.Identity;
        s.At(turn * Matrix4x4.CreateTranslation(0, 2.35f, 0), () =>
        {
            Picture(s, sign, new Vector3(-size / 2, size / 2, -0.02f), new Vector3(size, 0, 0), new Vector3(0, -size, 0));
        });
    }

    /// <summary>Only the face of a sign, from its upper left corner.</summary>
    public static void Picture(Roadside s, Sign sign, Vector3 corner, Vector3 right, Vector3 down, float lamp = 0, float glow = 0)
    {
        // A glow other than 0 also exempts the face from the special sunlight that
        // RoadMesher.VertexOf gives to signs.
        s.Clad = Clad.Of(0xffffff, sign < Sign.LastGas ? Cover.Signs : Cover.Waymarks, glow, lamp);
        // Each sheet holds four by four signs, and the numbers start again after 16: number 21 is
        // in column 1, row 1, at (0.25, 0.25).
        var from = new Vector2((int)sign % 4, (int)sign % 16 / 4) / 4;
        s.Board(corner, right, down, from + new Vector2(0.004f), from + new Vector2(0.246f));
    }

    /// <summary>A piece of a concrete wall, 3 m long, wide at the foot.</summary>
    public static void Barrier(Roadside s, Rng rng)
    {
        s.Clad = Clad.Of(0xa8a69c, Cover.Concrete) * rng.Range(0.85f, 1.05f);
        // The foot narrows from 0.32 to 0.16, where the upper part begins; they overlap by 0.02 m
        // to close the seam.
        s.Frustum(new Vector3(-0.32f, -0.02f, -1.5f), new Vector3(0.32f, 0.36f, 1.5f), 0.16f, 0, 0);
        s.Frustum(new Vector3(-0.16f, 0.34f, -1.5f), new Vector3(0.16f, 0.98f, 1.5f), 0.05f, 0, 0);
    }

    /// <summary>A shipping container.</summary>
    public static void Container(Roadside s, uint color, float length)
    {
        s.Clad = Clad.Of(color, Cover.Corrugated);
        // The box is centred along z, so its ends lie at half the length. Freight relies on this
        // when it puts the dark opening at -4.02 for 8 m.
        s.Block(Vector3.Zero, new Vector3(2.45f, 2.6f, length), 0.06f);
    }

    /// <summary>
    /// Freight lifts a lying barrel by its radius of 0.3, and FireBarrel sets its flames just above
    /// the top at 0.9 m, so new measures must be carried over there.
    /// </summary>
    public static void Barrel(Roadside s, uint color)
    {
        s.Clad = Clad.Of(color, Cover.Rust);
        s.Rod(Vector3.Zero, new Vector3(0, 0.9f, 0), 0.3f, -1, 8, hasEnd: true);
        s.Clad = Clad.Of(color, Cover.Rust) * 0.7f;
        s.Rod(new Vector3(0, 0.3f, 0), new Vector3(0, 0.34f, 0), 0.325f, -1, 8);
        s.Rod(new Vector3(0, 0.6f, 0), new Vector3(0, 0.64f, 0), 0.325f, -1, 8);
    }

    public static void Tyre(Roadside s, Vector3 foot)
    {
        s.Clad = rubber;
        s.Rod(foot, foot + new Vector3(0, 0.24f, 0), 0.36f, 0.33f, 9);
        s.Clad = rubber * 1.25f;
        // Nine sides, as in the rod above, so that the ring on top meets the tread. The first
        // sheet slopes slightly inwards, the second lines the hole down to the ground.
        for (int i = 0; i < 9; i++)
        {
            var (a, b) = (Around(i), Around(i + 1));
            s.Sheet(foot + a * 0.33f + Up, foot + b * 0.33f + Up, foot + b * 0.2f + Up * 0.9f, foot + a * 0.2f + Up * 0.9f, Vector3.UnitY);
            s.Sheet(foot + a * 0.2f + Up * 0.9f, foot + b * 0.2f + Up * 0.9f, foot + b * 0.18f, foot + a * 0.18f, -a, 1, 0.4f);
        }

        // Around(9) comes back to Around(0), which closes the ring.
        static Vector3 Around(int i) => new(MathF.Sin(MathF.Tau * i / 9), 0, MathF.Cos(MathF.Tau * i / 9));
    }

    /// <summary>
    /// The tyre's height as a vector, not a unit vector; it must match the 0.24 in the rod of Tyre.
    /// </summary>
    private static readonly Vector3 Up = new(0, 0.24f, 0);
}
