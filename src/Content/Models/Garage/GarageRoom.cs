/*
 * Lays out the workshop as four walls with axes of their own, each holding the method that
 * furnishes it, plus methods for the floor and the roof. The furnishing methods call GarageProps,
 * mostly through Put, in the wall's axes; Wall.Place and Wall.At turn those into room coordinates.
 * Lamps and the points for effects repeat positions from the furnishing methods, so moving a piece
 * there means moving its light too. GaragePaint takes its sizes and the order of the walls from
 * here.
 */
using System.Numerics;
using static Sorvik.Content.GarageProps;

namespace Sorvik.Content;

/// <summary>The plan of the workshop: its walls, what stands along each of them, and its lamps. The vehicle parks at the origin.</summary>
internal static class GarageRoom
{
    /// <summary>
    /// The floor reaches 9 m from the middle, beyond the walls, the farthest of which stands 7 m
    /// away.
    /// </summary>
    public const float Height = 4.4f, HalfFloor = 9;

    /// <summary>
    /// A wall. Its own axes: x to the right as seen from inside, y up, and z into the wall, so furniture stands at z below 0.
    /// </summary>
    public sealed record Wall(string Name, Vector3 Middle, Vector3 Outward, float Length, Action<Solid> Furnish)
    {
        public Matrix4x4 Place => Solid.Facing(Middle, Outward);

        public Vector3 At(float x, float y, float z) => Vector3.Transform(new Vector3(x, y, z), Place);
    }

    /// <summary>
    /// The corners have to meet: the side walls are 12.2 m long around z = -0.9 and so run from -7
    /// to 5.2, where the front and back walls stand.
    /// </summary>
    public static readonly Wall Back = new("back", new(0, 0, 5.2f), Vector3.UnitZ, 13, FurnishBack);
    public static readonly Wall Left = new("left", new(-6.5f, 0, -0.9f), -Vector3.UnitX, 12.2f, FurnishLeft);
    public static readonly Wall Right = new("right", new(6.5f, 0, -0.9f), Vector3.UnitX, 12.2f, FurnishRight);
    public static readonly Wall Front = new("front", new(0, 0, -7), -Vector3.UnitZ, 13, FurnishFront);
    /// <summary>
    /// Must follow the four walls, as static fields are initialised in the order of the text. A
    /// wall's index also sets its noise seeds in GaragePaint, so a new order changes the stains.
    /// </summary>
    public static readonly Wall[] Walls = [Back, Left, Right, Front];

    /// <summary>
    /// Arc lies just over the steel bench of FurnishBack, and Fire just over the burning drum of
    /// FurnishLeft, with the same x and z as the drum.
    /// </summary>
    public static readonly Vector3 Arc = Back.At(1.15f, 0.95f, -0.75f), Fire = Left.At(3.7f, 0.95f, -1.1f);
    /// <summary>
    /// Ten centimetres over the stack of discs that FurnishRight builds at the same x and z.
    /// </summary>
    public static readonly Vector3 Turntable = Right.At(0, 1.1f, -0.85f);
    public static readonly Vector3[] HangingLamps =
        [new(-1.5f, 3.7f, 1.3f), new(1.5f, 3.7f, 1.3f), new(-1.5f, 3.7f, -1.9f), new(1.5f, 3.7f, -1.9f)];

    /// <summary>The positions of the windows along the back wall.</summary>
    public static readonly float[] Windows = [-0.2f, 3];

    private static readonly Vector3 warm = new(1, 0.78f, 0.52f), moon = new(0.22f, 0.5f, 1), tube = new(0.5f, 0.95f, 0.85f);

    /// <summary>
    /// Builds a new list on each access. Colours are multiplied by a strength, so their parts may
    /// exceed 1, and lamps on a wall have a negative z to stand inside the room.
    /// </summary>
    public static IEnumerable<GarageLamp> Lamps =>
    [
        .. HangingLamps.Select(static place => new GarageLamp(place - Vector3.UnitY * 0.1f, warm * 6.6f, 0.3f, -Vector3.UnitY, 2.2f)),
        .. Windows.Select(static x => new GarageLamp(Back.At(x, 2.3f, -0.5f), moon * 3.2f, 0.4f)),
        new(Back.At(-3.5f, 2.05f, -0.55f), new Vector3(1, 0.12f, 0.05f) * 2.6f, 0.35f),
        new(Back.At(-3.5f, 1.55f, -0.45f), warm * 0.7f, 0.2f, -Vector3.UnitY, 0.5f),
        new(Fire + Vector3.UnitY * 0.35f, new Vector3(1, 0.38f, 0.1f) * 3.4f, 0.2f),
        new(Left.At(0, 3.3f, -1.3f), moon * 5, 0.4f),
        new(Right.At(0, 2.75f, -1.3f), warm * 3.4f, 0.25f, -Vector3.UnitY, 0.6f),
        new(Right.At(0, 1.45f, -0.6f), warm * 0.9f, 0.15f),
        new(Right.At(-2.6f, 2, -1), tube * 1.5f, 0.3f), new(Right.At(2.8f, 2, -1), moon * 2.2f, 0.3f),
        new(Front.At(-3, 3, -0.9f), tube * 5, 0.4f), new(Front.At(3, 3, -1.2f), warm * 5, 0.4f),
    ];

    private static void FurnishBack(Solid s)
    {
        s.At(new Vector3(-3.5f, 0, 0), _ =>
        {
            Bench(s, 2.8f, 0.75f);
            Clutter(s, new(-1.3f, 0.92f, -0.3f), 2.6f, seed: 3);
            ToolBoard(s, 2.6f);
            // The sign's board begins at 1.86 - 0.12 = 1.74, just clear of the tool board, which
            // ends at 1.68.
            Neon(s, "STILL OPEN", new(0, 1.86f, -0.12f), 0.4f);
        });
        Put(s, -5.6f, -0.4f, 0, _ => Cabinet(s, Surface.Red, 1.25f));
        Put(s, -1.45f, -0.4f, 0, _ => Cabinet(s, Surface.Blue, 1.0f));
        // Only the window at 3 is boarded up; the one at -0.2 stays open.
        foreach (float x in Windows) s.At(new Vector3(x, 1.55f, 0), _ => Window(s, boarded: x > 1));
        Put(s, -0.3f, -0.35f, 0, _ => GasBottle(s, Surface.Olive));
        Put(s, 0.05f, -0.3f, 0, _ => GasBottle(s, Surface.Red));
        Put(s, 1.15f, -0.2f, 0, _ => Bench(s, 1.3f, 0.8f, Surface.Steel));
        Put(s, 3, -1.1f, 35, Hoist);
        Put(s, 5.2f, 0, 0, _ => Shelves(s, 2, seed: 5));
        Pipes(s, 13);
    }

    private static void FurnishLeft(Solid s)
    {
        RollerDoor(s, 4.8f, 3.3f);
        Put(s, 3.7f, -1.1f, 0, _ => Drum(s, Surface.Rust, isBurning: true));
        Put(s, 4.75f, -0.5f, 0, _ => TyreStack(s, 5));
        Put(s, 2.95f, -0.45f, 20, _ => TyreStack(s, 2));
        Put(s, -3.3f, -0.5f, 0, _ => Drum(s, Surface.Blue));
        Put(s, -4, -0.6f, 0, _ => Drum(s, Surface.Yellow));
        Put(s, -5.1f, -0.7f, 12, _ => Crate(s, 0.9f));
        Pipes(s, 12.2f);
    }

    private static void FurnishRight(Solid s)
    {
        Bench(s, 5, 1.45f);
        // Three discs, each starting at the height where the one below ends (0.97 and 0.985). The
        // radii shrink, so the yellow one shows as a ring 3 cm wide.
        s.Of(Surface.DarkSteel).Rod(new(0, 0.92f, -0.85f), new(0, 0.97f, -0.85f), 0.5f, 0.012f, 40);
        s.Of(Surface.Yellow).Rod(new(0, 0.97f, -0.85f), new(0, 0.985f, -0.85f), 0.44f, 0.005f, 40);
        s.Of(Surface.Gunmetal).Rod(new(0, 0.985f, -0.85f), new(0, 1, -0.85f), 0.41f, 0.005f, 40);
        WeaponRack(s);
        // Put works at y = 0, so At first lifts the boxes onto the worktop at 0.92.
        foreach (var (x, z, yaw) in (ReadOnlySpan<(float, float, float)>)[(-1.15f, -0.3f, 8), (-1.65f, -0.5f, -20), (1.2f, -0.3f, -10)])
            s.At(Vector3.UnitY * 0.92f, _ => Put(s, x, z, yaw, AmmoBox));
        s.At(Vector3.UnitY * 0.92f, _ => Put(s, 1.9f, -0.45f, 15, Toolbox));
        Cartridges(s, new(-0.85f, 0.92f, -1.05f));
        Cartridges(s, new(0.85f, 0.92f, -0.9f));
        Put(s, -3.9f, 0, 0, _ => Shelves(s, 2, seed: 9));
        Put(s, 3.3f, -0.4f, 0, _ => Cabinet(s, Surface.Red, 1.5f));
        Put(s, 4.7f, -0.7f, -8, _ => Crate(s, 1));
        Pipes(s, 12.2f);
    }

    private static void FurnishFront(Solid s)
    {
        Put(s, -4.6f, 0, 0, _ => Shelves(s, 2.4f, seed: 12));
        Put(s, -2.4f, -0.5f, 0, _ => TyreStack(s, 4));
        Put(s, -1.5f, -0.5f, 0, _ => TyreStack(s, 3));
        Put(s, 1, 0, 0, _ => Bench(s, 2.4f, 0.7f));
        // Not inside Put, so this is in the wall's axes: the bench spans -0.2 to 2.2, and the row
        // covers -0.1 to 2.1.
        Clutter(s, new(-0.1f, 0.92f, -0.3f), 2.2f, seed: 8);
        s.At(new Vector3(3.4f, 1.55f, 0), _ => Window(s, boarded: true));
        Put(s, 3.2f, -0.5f, 0, _ => Drum(s, Surface.Red));
        Put(s, 5.3f, -0.7f, 20, _ => Crate(s, 1.1f));
        Pipes(s, 13);
    }

    /// <summary>Objects around the parking bay, all low enough not to hide the vehicle.</summary>
    public static void FurnishFloor(Solid s)
    {
        // Places here are in room coordinates, outside the painted bay of 1.9 by 3.3 m to each
        // side of the origin.
        Put(s, -3.1f, -2.7f, 115, Jack);
        Put(s, -2.9f, -0.4f, 0, _ => TyreStack(s, 1));
        Put(s, 2.5f, 1.9f, 25, Toolbox);
        Put(s, 3.2f, 2.1f, -30, JerryCan);
        Spanners(s, new(-2.1f, 0, -3.3f));
        // The height of the points equals the tube's radius, which lays it on the floor.
        s.Of(Surface.Rubber).Tube([new(0.1f, 0.02f, 4.7f), new(0.9f, 0.02f, 3.7f), new(2.1f, 0.02f, 3.3f), new(2, 0.02f, 2.5f),
            new(3.1f, 0.02f, 1.4f), new(3.3f, 0.02f, 2.4f)], 0.02f, 8, bend: 0.6f);
    }

    public static void FurnishRoof(Solid s)
    {
        s.Of(Surface.Of(0x4a5256, 0.9f))
            .Quad(new(-6.5f, Height, -7), new(6.5f, Height, -7), new(6.5f, Height, 5.2f), new(-6.5f, Height, 5.2f));
        // Beams come at z = -5.1, -1.9, 1.3 and 4.5; the middle two are those from which the lamps
        // hang.
        for (float z = -5.1f; z < 5; z += 3.2f)
            s.Of(Surface.Rust).Block(new(-6.5f, Height - 0.3f, z - 0.08f), new(6.5f, Height, z + 0.08f));
        foreach (var place in HangingLamps)
            s.At(place, _ =>
            {
                // Runs from just above the lamp up to the ceiling; in the lamp's own axes that is
                // 4.4 - 3.7 = 0.7.
                s.Of(Surface.Black).Rod(new(0, 0.2f, 0), new(0, Height - place.Y, 0), 0.012f, sides: 6);
                s.Of(Surface.Olive).Lathe([new(0.34f, 0), new(0.26f, 0.13f), new(0.07f, 0.24f)], 20);
                s.Of(Surface.HeadLamp).Ball(Vector3.Zero, new(0.2f, 0.05f, 0.2f));
            });
    }

    /// <summary>
    /// Turns the piece about its own upright axis, in degrees, before moving it. The other order
    /// would swing it around the middle of the wall.
    /// </summary>
    private static void Put(Solid s, float x, float z, float yaw, Action<Solid> build) =>
        s.At(Matrix4x4.CreateRotationY(yaw * MathF.PI / 180) * Matrix4x4.CreateTranslation(x, 0, z), build);
}
