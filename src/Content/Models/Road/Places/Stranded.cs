/*
 * Builds wrecks and ruins out of simple shapes, one public method to a place, called by Places.Add
 * inside Scenery.At with the place's spot as origin. Larger parts are modelled upright along z
 * around their own zero and then put down askew by Turned, so a part can be reshaped without
 * touching its pose. Colour is state: s.Clad holds until the next assignment, also into an action
 * given to s.At, so order matters. The actions read loop counters and depend on At running them at
 * once. The flyover and the pylon stand at X 0 and must leave the road open.
 */
using System.Numerics;
using Sorvik.Game;
using static Sorvik.Content.Builder;

namespace Sorvik.Content;

/// <summary>What crashed, stranded or fell beside the road.</summary>
internal static class Stranded
{
    /// <summary>
    /// Angles are in radians, and the library wants yaw before pitch, hence the swapped arguments.
    /// Rotation comes before the move, so a part turns about its own origin; the other way round it
    /// would swing about the middle of the place. A negative pitch lifts the positive z end.
    /// </summary>
    private static Matrix4x4 Turned(float pitch, float yaw, float roll, Vector3 to) =>
        Matrix4x4.CreateFromYawPitchRoll(yaw, pitch, roll) * Matrix4x4.CreateTranslation(to);

    /// <summary>
    /// Two pieces of fuselage share a radius of 2.9, so they read as one broken aircraft. The pitch
    /// of -0.34 raises the rear piece towards its fin.
    /// </summary>
    public static void Airliner(Roadside s)
    {
        // The front lies across, the rear with its fin sticks up behind it.
        s.At(Turned(0.04f, -1.15f, 0.1f, new(-4, 2.6f, -9)), () =>
        {
            s.Clad = White;
            s.Rod(new(0, 0, -7), new(0, 0, 9), 2.9f, -1, 14);
            s.Rod(new(0, 0, 9), new(0, -0.4f, 13.5f), 2.9f, 0.7f, 14, hasEnd: true);
            Stripe(s, -7, 9);
            s.Clad = Dark;
            // The dark disc ends at -7.02, just outside the tube's end at -7, and makes the break
            // look hollow.
            s.Rod(new(0, 0, -6.4f), new(0, 0, -7.02f), 2.75f, -1, 14, hasEnd: true);
            s.Box(new(-1.7f, 1.2f, 10.1f), new(1.7f, 1.9f, 11.2f), hasBottom: true);
        });
        s.At(Turned(-0.34f, 1.1f, -0.08f, new(14, 4.6f, 3)), () =>
        {
            s.Clad = White;
            s.Rod(new(0, 0, -6), new(0, 0, 3), 2.9f, -1, 14);
            s.Rod(new(0, 0, 3), new(0, 1.6f, 12), 2.9f, 0.5f, 14, hasEnd: true);
            Stripe(s, -6, 3);
            s.Clad = Dark;
            s.Rod(new(0, 0, -5.4f), new(0, 0, -6.02f), 2.75f, -1, 14, hasEnd: true);
            s.Clad = Red;
            // The fin is two sheets 0.4 apart, one for either side of the tail.
            s.Fin(new(0.2f, 2, 3), new(0.2f, 1.8f, 11.5f), new(0.2f, 12.5f, 15), new(0.2f, 12.5f, 10.5f));
            s.Fin(new(-0.2f, 2, 3), new(-0.2f, 1.8f, 11.5f), new(-0.2f, 12.5f, 15), new(-0.2f, 12.5f, 10.5f));
            s.Clad = White;
            s.Frustum(new(-6.5f, 1.4f, 8.5f), new(6.5f, 1.7f, 11.6f), 0.6f, 0.4f, 1.2f);
        });
        // A wing that stands in the sand, with its engine.
        s.At(Turned(0.1f, 0.5f, 0.95f, new(-9, 0, 3)), () =>
        {
            s.Clad = White * 0.94f;
            // The roll of 0.95 stands the wing up: its tip at x 13 comes to a height of about
            // 10.6, while the root at x -2 goes 1.6 under the sand.
            s.Frustum(new(-2, -0.4f, -2.6f), new(13, 0.3f, 2.6f), 0.4f, 0.5f, 0.9f);
            s.Clad = Blue;
            s.Rod(new(4, -1.5f, -3.4f), new(4, -1.5f, 1.4f), 1.3f, 0.9f, 10);
            s.Clad = Dark;
            s.Rod(new(4, -1.5f, -2.9f), new(4, -1.5f, -3.42f), 1.2f, -1, 10, hasEnd: true);
        });
        s.Spot(RoadSpot.Kind.Smoke, new(-1, 3, 2), 22, 0x3a3430);

        // Paints both flanks between two z values. The band reaches x 2.96, just outside the
        // hull's 2.9, or it would vanish inside it. Leaves s.Clad dark for the caller.
        static void Stripe(Roadside s, float from, float to)
        {
            s.Clad = Red;
            s.Box(new(-2.96f, -0.4f, from), new(-2.7f, 0.1f, to), hasBottom: true);
            s.Box(new(2.7f, -0.4f, from), new(2.96f, 0.1f, to), hasBottom: true);
            s.Clad = Dark;
            // Windows are 0.6 long and 1.3 apart, and the limit keeps the last from running past
            // the end. From -7 to 9 this gives twelve, from -6 to 3 six.
            for (float z = from + 0.8f; z < to - 0.5f; z += 1.3f)
                foreach (float side in (ReadOnlySpan<float>)[-2.86f, 2.86f])
                    s.Box(new(side - 0.1f, 0.55f, z), new(side + 0.1f, 1.15f, z + 0.6f), hasBottom: true);
        }
    }

    /// <summary>A cargo ship, kilometres from any water.</summary>
    public static void Freighter(Roadside s) => s.At(Turned(0, 0.5f, 0.09f, new(0, -0.5f, 0)), () =>
    {
        const int Rows = 4, Columns = 9;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Each side of the hull is a grid of points: rows from keel to rail, columns from bow
            // to stern.
            var hull = new Vector3[Rows, Columns];
            for (int row = 0; row < Rows; row++)
                for (int i = 0; i < Columns; i++)
                {
                    // The float divisors matter, as whole numbers would give 0 for nearly the
                    // entire grid.
                    float along = i / (Columns - 1f), up = row / (Rows - 1f);
                    // The bow, at the driver's end, is sharp and leans forward.
                    float wide = 5 * MathF.Pow(MathF.Min(1, along * 2.6f), 0.6f) * (0.6f + 0.4f * up);
                    // At the bow wide is 0, so both sides meet in one edge. That edge runs from z
                    // -19 at the keel to -22 at the rail and 1.6 higher than the stern. Full width
                    // is reached once along passes 1 / 2.6, and the keel has 0.6 of the rail's
                    // width.
                    hull[row, i] = new Vector3(side * wide, 9.5f * up + (1 - along) * 1.6f * up, -19 + 38 * along - 3 * up * (1 - along));
                }
            s.Skin(hull, new Vector3(side, 0, -0.2f), static row => Clad.Of(row == 0 ? 0xa83c28u : 0x34607c, Cover.Paint));
        }
        s.Clad = Rust;
        s.Box(new(-4.6f, 8.6f, -10), new(4.6f, 9.2f, 18));
        // Two by two containers, at x -1.7 and 1.7 and at z -6 and 1. The action reads i as a
        // colour index, so it must run within its own turn of the loop: afterwards i is 4, past
        // the end of the array.
        for (int i = 0; i < 4; i++)
            s.At(new Vector3(i % 2 * 3.4f - 1.7f, 9.2f, -6 + i / 2 * 7), 0, () =>
                Props.Container(s, ((uint[])[0xb05a34, 0x2f8088, 0x6f8a48, 0xc8a040])[i], 6));
        s.Clad = White;
        s.Box(new(-4, 9.2f, 9.5f), new(4, 13, 16), 0.1f);
        s.Box(new(-5, 13, 10), new(5, 15.6f, 15), 0.1f, hasBottom: true);
        s.Clad = Dark;
        s.Box(new(-4.6f, 13.9f, 9.93f), new(4.6f, 14.9f, 10.1f));
        s.Clad = Red;
        s.Rod(new(0, 15.6f, 13.4f), new(0, 19, 13.4f), 1.3f, -1, 10, hasEnd: true);
        s.Clad = Yellow;
        s.Rod(new(0, 9, 4.5f), new(0, 19, 4.5f), 0.3f, -1, 6);
        s.Beam(new(0, 12, 4.3f), new(0, 18.6f, -7), 0.3f);
    });

    /// <summary>A motorway bridge that ends in the air above the road.</summary>
    public static void BrokenFlyover(Roadside s)
    {
        s.Clad = Concrete;
        // The inner piers stand 15.5 from the middle, which leaves the road between them free.
        foreach (float x in (ReadOnlySpan<float>)[-34, -15.5f, 15.5f, 34])
        {
            s.Block(new(x, -1, 0), new(2.4f, 9.4f, 2.4f), 0.2f);
            s.Box(new(x - 1.6f, 8.2f, -5), new(x + 1.6f, 9.4f, 5), 0.1f, hasBottom: true);
        }
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            s.OnSide(side, () =>
            {
                // The halves break off at different distances, so the gap runs from -3.5 to 8 and
                // is not centred.
                float end = side < 0 ? 3.5f : 8;
                s.Clad = Concrete * 0.95f;
                s.Box(new(end, 9.4f, -5.4f), new(46, 10.4f, 5.4f), hasBottom: true);
                s.Box(new(end + 1, 10.4f, -5.4f), new(46, 11.5f, -5), hasBottom: true);
                s.Clad = Rust;
                // Bars stick out of the middle of the slab's broken edge, in three lengths from
                // 1.2 to 2.2, and droop by 0.6 or 1.1.
                for (int i = 0; i < 6; i++)
                    s.Rod(new(end, 9.9f, -4.5f + i * 1.8f), new(end - 1.2f - i % 3 * 0.5f, 9.3f - i % 2 * 0.5f, -4.5f + i * 1.8f), 0.06f,
                        -1, 4);
            });
        s.At(Turned(0, 0, 0.5f, new(-5.2f, 10.2f, -2)), () => s.Car(Vector3.Zero, 0x3f78a8));
        s.At(new Vector3(18, 10.4f, 0), 80, () => s.Car(Vector3.Zero, 0xc8a040));
        Props.Picture(s, Sign.DeadEnd, new(9, 13.4f, -5.5f), new(3.6f, 0, 0), new(0, -3, 0), lamp: 0.5f);
        s.At(Turned(0.5f, 0.3f, 0.25f, new(-16, -0.6f, -9)), () =>
        {
            s.Clad = Concrete * 0.9f;
            s.Block(Vector3.Zero, new(4, 0.9f, 6));
        });
    }

    /// <summary>A parking place of the air force, grown over with sand.</summary>
    public static void TailFins(Roadside s)
    {
        // Six aircraft in two columns 14 apart and three rows 12 apart. The scale comes before the
        // move, so it enlarges the aircraft but not these distances.
        for (int i = 0; i < 6; i++)
            s.At(Matrix4x4.CreateScale(1.25f) * Matrix4x4.CreateRotationY(0.5f + i % 3 * 0.08f)
                * Matrix4x4.CreateTranslation(i % 2 * 14 - 8, -0.3f, i / 2 * 12 - 14), () =>
            {
                s.Clad = Clad.Of(i % 2 == 0 ? 0xe0e2dcu : 0xa8b094, Cover.Paint);
                s.Rod(new(0, 2, 9), new(0, 2.2f, -5), 1.6f, -1, 10);
                s.Rod(new(0, 2.2f, -5), new(0, 3, -10), 1.6f, 0.4f, 10, hasEnd: true);
                s.Frustum(new(-10, 2.1f, 0), new(10, 2.5f, 4), 0.5f, 0.3f, 1.5f);
                s.Frustum(new(-4, 3, -10), new(4, 3.2f, -7.6f), 0.5f, 0.2f, 0.8f);
                s.Fin(new(0, 3, -6), new(0, 3, -10.4f), new(0, 10.6f, -12.2f), new(0, 10.6f, -9.8f));
                s.Clad = i % 2 == 0 ? Red : Yellow;
                // The coloured tip lies 0.08 off either face of the fin and follows its slanted
                // edges: at height 7 they are at about z -8 and -11.3.
                s.Fin(new(0.08f, 7, -8), new(0.08f, 7, -11.3f), new(0.08f, 10.6f, -12.2f), new(0.08f, 10.6f, -9.8f));
                s.Fin(new(-0.08f, 7, -8), new(-0.08f, 7, -11.3f), new(-0.08f, 10.6f, -12.2f), new(-0.08f, 10.6f, -9.8f));
            });
    }

    /// <summary>
    /// The pitch raises the positive z end and lowers the other, whose axis comes down to about 1.3
    /// at z -15. With a radius of 3.2 the hull there is partly buried.
    /// </summary>
    public static void Submarine(Roadside s) => s.At(Turned(-0.14f, 1.05f, 0.12f, new(0, 3.4f, 0)), () =>
    {
        s.Clad = Clad.Of(0x6c7c84, Cover.Paint);
        s.Rod(new(0, 0, -9), new(0, 0, 13), 3.2f, -1, 14);
        s.Rod(new(0, 0, -9), new(0, -0.2f, -15), 3.2f, 1, 14, hasEnd: true);
        s.Rod(new(0, 0, 13), new(0, 0.2f, 21), 3.2f, 0.3f, 14, hasEnd: true);
        s.Clad = Clad.Of(0xa83c28, Cover.Paint);
        s.Box(new(-2.4f, -3.3f, -9), new(2.4f, -1.9f, 13), hasBottom: true);
        s.Clad = Clad.Of(0x7c8c94, Cover.Paint);
        s.Frustum(new(-1.1f, 2.6f, -5), new(1.1f, 7.6f, 2.5f), 0.15f, 1, 0.4f);
        s.Frustum(new(-3.8f, 5.2f, -3.4f), new(3.8f, 5.5f, -1), 0.3f, 0.3f, 0.5f);
        s.Clad = Steel;
        s.Rod(new(0, 7, -2), new(0, 12, -2), 0.16f, -1, 6);
        s.Rod(new(0, 7, -0.6f), new(0, 10.5f, -0.6f), 0.22f, -1, 6, hasEnd: true);
        s.Clad = White;
        for (int i = 0; i < 3; i++) s.Box(new(-3.28f, 0.2f, -6 + i * 1.5f), new(-3.1f, 1.8f, -5.2f + i * 1.5f), hasBottom: true);
    });

    /// <summary>A hot-air balloon that came down on a gas station's mast and still has some air in it.</summary>
    public static void Balloon(Roadside s)
    {
        const int Gores = 12, Rows = 7;
        uint[] colors = [0xd83c28, 0xf4e8c8, 0xf0a020, 0x2c7ca4];
        s.At(Turned(0.25f, 0, 0.28f, new(0, 3.4f, 0)), () =>
        {
            // Twelve gores and four colours repeat three times exactly, so the last gore does not
            // meet the first in the same colour.
            for (int gore = 0; gore < Gores; gore++)
            {
                var skin = new Vector3[Rows, 3];
                for (int row = 0; row < Rows; row++)
                    for (int i = 0; i < 3; i++)
                    {
                        // The exponent of 0.72 moves the widest place down to about a third of the
                        // height. The offsets 0.06 and 0.9 keep the sine above 0 at both ends: the
                        // mouth stays open at about 3.4 and the top narrows to 0.8. The middle
                        // column is wider than the seams, so each gore bulges.
                        float up = row / (Rows - 1f), swell = MathF.Sin(MathF.PI * MathF.Pow(0.06f + 0.9f * up, 0.72f)),
                            wide = (i == 1 ? 8.8f : 8.4f) * swell;
                        // Column 2 of a gore has the angle of column 0 of the next, and both use
                        // 8.4, so the seams close.
                        var (sin, cos) = MathF.SinCos(MathF.Tau * (gore + i / 2f) / Gores);
                        skin[row, i] = new Vector3(sin * wide, 17 * up, cos * wide);
                    }
                // The outward direction at the gore's middle, with sine for x and cosine for z as
                // in the points.
                var (x, z) = MathF.SinCos(MathF.Tau * (gore + 0.5f) / Gores);
                s.Skin(skin, new Vector3(x, 0.2f, z), _ => Clad.Of(colors[gore % 4]));
            }
        });
        s.Clad = Planks;
        s.At(Turned(0.5f, 0.4f, 0.6f, new(-7, 0.4f, -3)), () => s.Block(Vector3.Zero, new(1.9f, 1.5f, 1.9f), 0.1f));
        s.Clad = Props.Wire;
        for (int i = 0; i < 4; i++) s.Beam(new(-7 + i * 0.4f, 1.5f, -3), new(-2 + i * 0.5f, 4, -1.5f), 0.06f);
    }

    /// <summary>A power line's mast that leans over the road and hangs by its own wires.</summary>
    public static void FallenPylon(Roadside s)
    {
        s.Clad = Steel;
        Mast(s, new Vector3(19, -1, 2));
        // The same mast leans by 0.7 towards the road, which brings its top to about x -1.5 and 18
        // high. Mast sets no colour and takes the steel from above.
        s.At(Turned(0, 0, -0.7f, new(-17, -0.5f, 0)), () => Mast(s, Vector3.Zero));
        s.Clad = Props.Wire;
        // The wires are given in the place's coordinates, not the mast's, so they must be moved by
        // hand when either mast is.
        for (int i = 0; i < 3; i++) s.Beam(new(-4.4f + i * 1.2f, 15.6f + i * 0.9f, 0), new(13.4f + i * 0.8f, 16.6f + i * 2, 2), 0.1f);
        s.At(new Vector3(13, 0, -9), 0, () => Props.RoadSign(s, Sign.DeadEnd, 1.6f));
        s.Spot(RoadSpot.Kind.Halo, new(17, 16, 1.6f), 5, 0x60b0ff);

        static void Mast(Roadside s, Vector3 foot)
        {
            s.Lattice(foot, 24, 2.6f, 0.6f, 6, 0.26f);
            // Each arm is two beams, from 1 above and 0.8 below its height, that meet in a tip 6
            // out from the shaft.
            foreach (float y in (ReadOnlySpan<float>)[16.5f, 20.5f])
                foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                {
                    s.Beam(foot + new Vector3(0, y + 1, 0), foot + new Vector3(side * 6, y, 0), 0.2f);
                    s.Beam(foot + new Vector3(0, y - 0.8f, 0), foot + new Vector3(side * 6, y, 0), 0.2f);
                }
        }
    }
}
