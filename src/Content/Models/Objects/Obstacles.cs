/*
 * Draws the models of the obstacles into a Solid, with the road at y = 0 and lengths in metres.
 * Each method sets Material and then calls shape methods, which use the material set last, so a
 * shape moved past an assignment changes colour. Solid.At draws a part in coordinates of its own,
 * and in its matrices the left factor applies first. The boulder's stones and the meteor share
 * Stone, which cuts facets into a ball with noise from a seed. ObjectTemplates.BuildRamp reads the
 * ramp's constants too, so the drawn slope and its colliders change together.
 */
using System.Numerics;
using static Sorvik.Content.Skins;

namespace Sorvik.Content;

/// <summary>All other obstacles: stones, craters, barrels, mines, containers, ramps and gates.</summary>
internal static class Obstacles
{
    /// <summary>
    /// Lathe takes an outline of radius and height, here from the foot up, with two ribs that stand
    /// out to 0.39 from a wall of 0.36.
    /// </summary>
    public static void Barrel(Solid solid)
    {
        solid.Material = Red;
        solid.Lathe([new(0.36f, 0), new(0.38f, 0.04f), new(0.36f, 0.08f), new(0.36f, 0.34f), new(0.39f, 0.37f),
            new(0.36f, 0.4f), new(0.36f, 0.76f), new(0.39f, 0.79f), new(0.36f, 0.82f), new(0.36f, 1.08f), new(0.38f, 1.12f),
            new(0.35f, 1.12f), new(0.34f, 1.09f)], 14);
        solid.Material = Yellow;
        // With the same 14 sides as the body, the band's facets line up with the wall's and stay
        // about 1.5 cm outside it, yet within the ribs.
        solid.Lathe([new(0.375f, 0.44f), new(0.375f, 0.72f)], 14);
        solid.Material = Black;
        // The sign is moved out to the wall first and then turned about the barrel's axis, a third
        // of a circle each time. In the opposite order all three would stay on the same side.
        foreach (float turn in (ReadOnlySpan<float>)[0, 2.1f, 4.2f])
            solid.At(Matrix4x4.CreateTranslation(0, 0.58f, -0.375f) * Matrix4x4.CreateRotationY(turn), _ =>
                solid.Plate([new(-0.1f, -0.08f), new(0, 0.1f), new(0.1f, -0.08f)], 0.03f, 0));
        solid.Material = DarkIron;
        solid.At(new Vector3(0.18f, 1.08f, 0.05f), _ => solid.Cylinder(0.06f, 0.05f, 6));
    }

    public static void Mine(Solid solid)
    {
        solid.Material = DarkIron;
        // Each layer begins slightly inside the one below, so no gap shows: at radius 0.54 this
        // base is 0.17 high, and the red ring starts at 0.15.
        solid.Lathe([new(0.62f, 0), new(0.66f, 0.05f), new(0.58f, 0.16f), new(0.34f, 0.22f)], 16);
        solid.Material = RedLight;
        solid.Lathe([new(0.54f, 0.15f), new(0.54f, 0.21f), new(0.4f, 0.23f)], 16);
        solid.Material = DarkIron;
        solid.Lathe([new(0.38f, 0.2f), new(0.36f, 0.25f), new(0.2f, 0.27f)], 12);
        solid.Material = Yellow;
        for (int i = 0; i < 4; i++)
            solid.At(Matrix4x4.CreateTranslation(0, 0.1f, -0.62f) * Matrix4x4.CreateRotationY(i * MathF.PI / 2 + 0.4f), _ =>
                solid.Box(new Vector3(0.2f, 0.09f, 0.05f), 0));
        solid.Material = RedLight;
        solid.Ball(new Vector3(0, 0.28f, 0), new Vector3(0.13f, 0.09f, 0.13f), 8);
    }

    /// <summary>A container with its lid ajar and full bags showing.</summary>
    public static void Container(Solid solid)
    {
        solid.Material = Dumpster;
        // The corners of one level, from half the width and half the depth. Each ring lists them
        // in the same order, because Loft joins corner to corner.
        Vector3[] Ring(float y, float width, float depth) =>
            [new(-width, y, -depth), new(-width, y, depth), new(width, y, depth), new(width, y, -depth)];
        solid.Loft([Ring(0.18f, 0.92f, 0.58f), Ring(1.22f, 1.12f, 0.74f), Ring(1.3f, 1.16f, 0.78f)]);
        // The ribs lean with the walls: 0.6 from the middle at the foot and 0.76 at the top, half
        // sunk into the wall all the way.
        foreach (float x in (ReadOnlySpan<float>)[-0.7f, 0, 0.7f])
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                solid.Rod(new Vector3(x * 0.86f, 0.22f, side * 0.6f), new Vector3(x, 1.2f, side * 0.76f), 0.045f, sides: 4);
        solid.Material = Lid;
        // Only ajar. The collider is the box around the whole mesh, so an overturned container would float on a wide open lid.
        solid.At(Matrix4x4.CreateRotationX(0.2f) * Matrix4x4.CreateTranslation(0, 1.45f, 0.1f), _ =>
            solid.Box(new Vector3(2.3f, 0.06f, 1.36f), 0.01f));
        solid.Material = Bag;
        // Both bags reach up to 1.54, just below the upper face of the tilted lid, which is about
        // 1.57 high there. Higher bags would poke through it.
        solid.Ball(new Vector3(-0.42f, 1.28f, -0.35f), new Vector3(0.5f, 0.26f, 0.42f), 9);
        solid.Ball(new Vector3(0.46f, 1.26f, -0.3f), new Vector3(0.46f, 0.28f, 0.46f), 9);
        solid.Material = Rubber;
        // A cylinder stands along y, so a quarter turn about z lays it down as a wheel. Its centre
        // is as high as its radius, so it touches the road.
        foreach (float x in (ReadOnlySpan<float>)[-0.75f, 0.75f])
            foreach (float z in (ReadOnlySpan<float>)[-0.42f, 0.42f])
                solid.At(Matrix4x4.CreateRotationZ(MathF.PI / 2) * Matrix4x4.CreateTranslation(x, 0.1f, z),
                    _ => solid.Cylinder(0.1f, 0.08f, 7));
    }

    /// <summary>A boulder, with the pieces that broke off when it fell.</summary>
    public static readonly Action<Solid>[] Rock =
    [
        solid => Stone(solid, new(-0.2f, 0.75f, 0.1f), new(1.2f, 1.3f, 1.1f), 3, RockSide, RockTop, 14),
        solid => Stone(solid, new(0.85f, 0.4f, -0.3f), new(0.7f, 0.72f, 0.75f), 4, RockSide, RockTop, 9),
        solid => Stone(solid, new(-0.75f, 0.2f, -0.8f), new(0.5f, 0.44f, 0.42f), 5, RockSide, RockTop, 7),
        solid => Stone(solid, new(0.2f, 0.1f, -1.08f), new(0.3f, 0.26f, 0.26f), 6, RockSide, RockTop, 6),
    ];

    /// <summary>A ball, cut flat on many sides, whose upper ones have seen more sun.</summary>
    private static void Stone(Solid solid, Vector3 middle, Vector3 radii, int seed, int side, int top, int sides)
    {
        const int Cuts = 14;
        // With fewer sides it would look like a cube.
        var ball = new Solid { Detail = MathF.Max(solid.Detail, 0.65f) };
        // The ball has radius 1, so the cuts below are fractions of the stone's radii, whatever
        // its size.
        ball.Ball(Vector3.Zero, Vector3.One, sides);
        foreach (var face in ball.Faces)
        {
            var (a, b, c) = (Cut(face.A), Cut(face.B), Cut(face.C));
            // The normal is taken after the cuts, so the colour follows the final facet: a normal
            // within about 53 degrees of straight up gets the top material. A triangle squashed to
            // no area has no valid normal, fails the comparison and gets the side material.
            solid.Material = Vector3.Normalize(Vector3.Cross(b - a, c - a)).Y > 0.6f ? top : side;
            solid.Triangle(a, b, c);
        }

        // The point is rounded first, so that shared vertices move identically and no cracks open.
        Vector3 Cut(Vector3 point)
        {
            // Rounds to steps of 0.02; 0.707, for example, becomes 0.7.
            var place = new Vector3(MathF.Round(point.X * 50), MathF.Round(point.Y * 50), MathF.Round(point.Z * 50)) / 50;
            // Each cut works on the point that the previous one left, so the order of the cuts is
            // part of the shape.
            for (int i = 0; i < Cuts; i++)
            {
                // Evenly spread over the ball, each a little aside.
                float y = 1 - 2 * (i + 0.5f) / Cuts, turn = i * 2.4f + seed + 0.8f * SpaceNoise.Value(i, seed, 1);
                var (sin, cos) = MathF.SinCos(turn);
                // The direction has length 1, because flat and y are the sides of a right
                // triangle, so past is the distance beyond a plane 0.7 to 0.9 from the centre for
                // noise from 0 to 1. With noise 0.5, a point 1 out along the direction is 0.2 past
                // and goes back to 0.8.
                float flat = MathF.Sqrt(1 - y * y), past = Vector3.Dot(place, new Vector3(flat * sin, y, flat * cos))
                    - 0.7f - 0.2f * SpaceNoise.Value(i, seed, 2);
                if (past > 0) place -= past * new Vector3(flat * sin, y, flat * cos);
            }
            var moved = middle + place * radii;
            // Whatever would lie below the road is pressed flat onto it, which gives the stone a
            // level foot.
            return moved with { Y = MathF.Max(moved.Y, 0) };
        }
    }

    /// <summary>A dark hole, round which the road's slabs stand up. Their broken edges are pale, to be seen from afar.</summary>
    public static void Crater(Solid solid)
    {
        const int Slabs = 12;
        solid.Material = Pit;
        // The pit's outer edge, 2 cm high at radius 1.32, is hidden under the rim, which is about
        // 7 cm high there.
        solid.Lathe([new(1.32f, 0.02f), new(1.2f, 0.035f)], 18);
        solid.Material = Slag;
        solid.Lathe([new(1.7f, 0), new(1.45f, 0.12f), new(1.2f, 0.03f)], 18);
        for (int i = 0; i < Slabs; i++)
        {
            // With noise 1 a slab is 0.76 wide, about its twelfth of the circle at radius 1.46.
            // The different noise coordinates let width, depth, yaw and tilt vary independently.
            float wide = 0.56f + 0.2f * SpaceNoise.Value(i, 3, 5, 1), deep = 0.52f + 0.22f * SpaceNoise.Value(i, 8, 2, 1);
            // The order matters: a small yaw, then a tilt that lifts the inner edge, then the way
            // out to the rim, and last the turn to the slab's place in the circle.
            var place = Matrix4x4.CreateRotationY(1.2f * SpaceNoise.Value(i, 4, 7, 1) - 0.6f)
                * Matrix4x4.CreateRotationX(0.15f + 0.75f * SpaceNoise.Value(i, 6, 1, 1))
                * Matrix4x4.CreateTranslation(0, 0.2f, 1.46f) * Matrix4x4.CreateRotationY(i * MathF.Tau / Slabs);
            solid.At(place, _ =>
            {
                solid.Material = Rubble;
                solid.Box(new Vector3(wide, 0.13f, deep), 0);
                solid.Material = WallBroken;
                // Half sunk into the slab, whose top is at 0.065, this plate rises 2 cm above it,
                // so the two faces never share a plane.
                solid.Box(new Vector3(0, 0.07f, 0.03f), new Vector3(wide * 0.94f, 0.03f, deep * 0.9f), 0);
            });
        }
    }

    /// <summary>
    /// The ember stone is slightly smaller and has another seed, so its facets differ and it shows
    /// where the cuts of the dark one go deeper.
    /// </summary>
    public static void Meteor(Solid solid)
    {
        Stone(solid, new Vector3(0, 0.85f, 0), new Vector3(1.1f, 0.95f, 1.05f), 9, Slag, Slag, 10);
        // Glowing seams.
        Stone(solid, new Vector3(0, 0.86f, 0), new Vector3(1.06f, 0.93f, 1.02f), 14, Ember, Ember, 9);
    }

    public const float RampLength = 5.4f, RampHeight = 1.35f, RampWidth = 3.6f;

    /// <summary>A ramp that rises towards +z. The origin is the centre of its footprint.</summary>
    public static void Ramp(Solid solid)
    {
        const float Half = RampWidth / 2, Back = -RampLength / 2, Front = RampLength / 2;
        // With a length of 5.4 and a height of 1.35, the slope is about 14 degrees and the board
        // about 5.57 long.
        float slope = MathF.Atan2(RampHeight, RampLength), way = MathF.Sqrt(RampLength * RampLength + RampHeight * RampHeight);
        // A negative angle lifts the +z end. The board's top is at y = 0 in its own coordinates,
        // so it runs from the road at the back up to RampHeight at the front, like the surface
        // collider in BuildRamp.
        var board = Matrix4x4.CreateRotationX(-slope) * Matrix4x4.CreateTranslation(0, RampHeight / 2, 0);
        solid.Material = Iron;
        solid.At(board, _ => solid.Box(new Vector3(0, -0.06f, 0), new Vector3(RampWidth, 0.12f, way), 0.01f));
        solid.At(board, _ =>
        {
            solid.Material = Yellow;
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                solid.Box(new Vector3(side * (Half - 0.09f), 0.012f, 0), new Vector3(0.18f, 0.05f, way), 0);
            foreach (float end in (ReadOnlySpan<float>)[-1, 1])
                solid.Box(new Vector3(0, 0.012f, end * (way / 2 - 0.09f)), new Vector3(RampWidth, 0.05f, 0.18f), 0);
            // Three arrows, at -1.7, -0.35 and 1. The bars of each turn in opposite directions, so
            // that their tip points up the ramp.
            for (float z = -1.7f; z < 2; z += 1.35f)
                foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                    solid.At(Matrix4x4.CreateRotationY(side * 0.5f) * Matrix4x4.CreateTranslation(side * 0.63f, 0.015f, z),
                        _ => solid.Box(new Vector3(1.4f, 0.05f, 0.5f), 0));
        });
        solid.Material = Iron;
        // The frame is drawn outside the board's tilt, so its heights are fitted by hand: the
        // upright ends at 1.25 inside the board, and the brace ends at 0.61, where the underside
        // is about 0.6 high. Check both when the ramp's size changes.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            float x = side * (Half - 0.1f);
            solid.Rod(new Vector3(x, 0.05f, Back), new Vector3(x, 0.05f, Front), 0.06f, sides: 4);
            solid.Rod(new Vector3(x, 0, Front - 0.08f), new Vector3(x, RampHeight - 0.1f, Front - 0.08f), 0.07f, sides: 4);
            solid.Rod(new Vector3(x, 0.05f, Front - 0.1f), new Vector3(x, RampHeight * 0.45f, 0.2f), 0.05f, sides: 4);
        }
        // Two lamps mark its lip, which is a thin line from afar.
        solid.Material = Amber;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            solid.Ball(new Vector3(side * (Half - 0.1f), RampHeight + 0.15f, Front - 0.1f), new Vector3(0.17f), 8);
    }

    /// <summary>A gate across the whole road, chequered for the end of a ride and with lamps for the end of a duel.</summary>
    public static void Gate(Solid solid, bool isDuel)
    {
        const float Side = 10, Height = 6.4f;
        solid.Material = DarkIron;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            foreach (float z in (ReadOnlySpan<float>)[-0.3f, 0.3f])
                foreach (float x in (ReadOnlySpan<float>)[-0.3f, 0.3f])
                    solid.Rod(new Vector3(side * Side + x, 0, z), new Vector3(side * Side + x, Height + 1.3f, z), 0.06f, sides: 4);
            for (float y = 0.6f; y < Height + 1; y += 1.2f) solid.Box(new Vector3(side * Side, y, 0), new Vector3(0.72f, 0.08f, 0.72f), 0);
        }
        const float Square = 0.65f;
        // Thirty squares of 0.65 span 19.5, from the left mast's inner legs at -9.7 into the right
        // mast. Two rows add 1.3, so the board ends level with the masts.
        for (int column = 0; column < 30; column++)
            for (int row = 0; row < 2; row++)
            {
                solid.Material = (column + row) % 2 == 0 ? White : isDuel ? Red : Black;
                solid.Box(new Vector3(-Side + 0.3f + (column + 0.5f) * Square, Height + (row + 0.5f) * Square, 0),
                    new Vector3(Square, Square, 0.16f), 0);
            }
        solid.Material = isDuel ? RedLight : Amber;
        // Steps of 2.25 are exact in floating point, so x reaches 9 and the ninth lamp is drawn.
        for (float x = -9; x <= 9; x += 2.25f) solid.Ball(new Vector3(x, Height - 0.2f, -0.1f), new Vector3(0.18f), 8);
    }
}
