/*
 * Builds low-poly buses and trucks as arrays of drawing actions, one action for each piece that
 * can break off. Whole, Torn, Truck and TornTruck choose the pieces and pass them through Dented,
 * so nothing is drawn until somebody runs an action on a Solid. Part methods such as Chassis,
 * Side, Top and End draw in the coordinates of the whole vehicle: x across, y up from the road, z
 * forward. A method that draws sets the Solid's material first, and the helpers in Damage change
 * that material too, so it must be set again after calling them.
 */
using System.Numerics;
using static Sorvik.Content.Skins;

namespace Sorvik.Content;

/// <summary>
/// Buses and trucks, built as panels around a floor so that they can break and show their seats and ribs. They face forward.
/// </summary>
internal static class Buses
{
    /// <summary>
    /// Metres. The bus is cut at z = 0, and walls, ends, roof and torn edge share these heights: a
    /// piece that used its own number would leave a gap at the seam.
    /// </summary>
    private const float Front = 5, Back = -5, Half = 1.3f, Floor = 0.55f, Sill = 1.35f, Window = 2.15f, Roof = 2.85f;

    /// <param name="Side">The colour below the windows.</param>
    /// <param name="Band">The colour above the windows and of the roof.</param>
    public sealed record Livery(int Side, int Band, bool IsSchoolBus = false);

    /// <summary>
    /// The same two liveries serve the whole buses and their torn halves, so that a half matches
    /// the bus it stands for.
    /// </summary>
    public static readonly Livery City = new(BusBlue, BusWhite), School = new(SchoolYellow, SchoolYellow, IsSchoolBus: true);

    /// <summary>The pieces of a whole bus.</summary>
    public static Action<Solid>[] Whole(Livery livery) => Dented(new Vector3(1.3f, 2.8f, Back + 0.3f),
    [
        solid => Chassis(solid, Back, Front), solid => End(solid, livery, isFront: true), solid => End(solid, livery, isFront: false),
        solid => Side(solid, livery, -1, 0, Front), solid => Side(solid, livery, -1, Back, 0), solid => Side(solid, livery, 1, 0, Front),
        solid => Side(solid, livery, 1, Back, 0), solid => Top(solid, livery, 0, Front), solid => Top(solid, livery, Back, 0),
    ]);

    /// <summary>All pieces get the same dents, so that they still fit together.</summary>
    private static Action<Solid>[] Dented(Vector3 crushed, Action<Solid>[] pieces) =>
        Array.ConvertAll(pieces, Action<Solid> (piece) => solid => Damage.Dented(solid, 1.7f, crushed, piece));

    /// <summary>One half of a torn bus, moved so that its middle is the origin.</summary>
    public static Action<Solid>[] Torn(Livery livery, bool isFront)
    {
        // The halves meet at z = 0, so the front one covers 0 to 5 and the back one -5 to 0. Dents
        // are applied in these coordinates, and only afterwards does Moved shift the result: by
        // -2.5 for the front, which then reaches from -2.5 to 2.5, and by 2.5 for the back.
        var (from, to) = isFront ? (0f, Front) : (Back, 0f);
        return [.. Dented(new Vector3(-1.2f, 2.8f, from + 0.2f),
        [
            solid => Chassis(solid, from, to), solid => End(solid, livery, isFront), solid => Side(solid, livery, -1, from, to),
            solid => Side(solid, livery, 1, from, to), solid => Top(solid, livery, from, to), solid => TornEdge(solid, livery),
        ]).Select(piece => Moved(piece, isFront ? -Front / 2 : -Back / 2))];
    }

    /// <summary>
    /// Where this stands relative to Dented matters. Inside it, as in TornTruck, the crushed point
    /// is measured in the shifted coordinates; around it, as in Torn, in those of the whole bus.
    /// </summary>
    internal static Action<Solid> Moved(Action<Solid> piece, float z) => solid => solid.At(new Vector3(0, 0, z), piece);

    /// <summary>
    /// Draws the floor slab, the wheels and the seats that lie between from and to. The slab is
    /// slightly smaller than the body, so that its sides don't share a plane with the walls.
    /// </summary>
    private static void Chassis(Solid solid, float from, float to)
    {
        solid.Material = DarkIron;
        solid.Block(new Vector3(-Half + 0.06f, Floor - 0.16f, from + 0.05f), new Vector3(Half - 0.06f, Floor, to - 0.05f));
        // Axle positions belong to the whole bus, and the range test gives each to one half: 3.3
        // to the front, -2.7 to the back.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            foreach (float axle in (ReadOnlySpan<float>)[3.3f, -2.7f])
                if (axle > from && axle < to) Damage.FlatWheel(solid, new Vector3(side * (Half - 0.08f), 0, axle), 0.6f);
        // Seats are small and mostly hidden behind the walls, so low detail goes without them.
        if (!solid.IsFine) return;
        solid.Material = Seat;
        // Rows keep 1 m from the back of the bus and 1.2 m from its front, but only 0.6 m from a
        // tear at the start of the range. A whole bus gets eight rows, from -4 to 3.35; the front
        // half gets four, from 0.6 to 3.75.
        for (float z = MathF.Max(from + 0.6f, Back + 1); z < MathF.Min(to, Front - 1.2f); z += 1.05f)
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                // The cushion comes first, then the backrest 0.24 m behind it, so the seats face
                // forward.
                solid.Box(new Vector3(side * 0.72f, Floor + 0.4f, z), new Vector3(0.86f, 0.14f, 0.44f), 0);
                solid.Box(new Vector3(side * 0.72f, Floor + 0.76f, z - 0.24f), new Vector3(0.86f, 0.66f, 0.1f), 0);
            }
    }

    /// <summary>
    /// Draws one wall between from and to; side is -1 or 1 and gives the sign of x. The wall is
    /// stacked from a lower panel, a row of windows and an upper panel, with stripes and reflectors
    /// on its outside.
    /// </summary>
    private static void Side(Solid solid, Livery livery, int side, float from, float to)
    {
        float outside = side * Half, inside = side * (Half - 0.08f);
        // Block gets its lower corner first, so Min and Max sort the two faces, whose order flips
        // with the side. Sink moves only the outer face: positive goes inwards, negative outwards.
        // On side -1 a sink of -0.02 moves that face from x = -1.3 to -1.32.
        void Panel(float low, float high, float start, float end, float sink = 0) => solid.Block(
            new Vector3(MathF.Min(outside, inside) + (side < 0 ? sink : 0), low, start),
            new Vector3(MathF.Max(outside, inside) - (side > 0 ? sink : 0), high, end));
        solid.Material = livery.Side;
        Panel(Floor - 0.14f, Sill, from, to);
        solid.Material = livery.Band;
        Panel(Window, Roof - 0.1f, from, to);
        solid.Material = livery.IsSchoolBus ? Black : BusWhite;
        // The stripe stands 2 cm proud of the wall: in the same plane the two surfaces would
        // flicker.
        Panel(Sill - 0.28f, Sill - 0.16f, from, to, -0.02f);
        const float Pane = 1.25f;
        // A half of 5 m has four windows of 1.25 m, each beginning with its post. The margin of
        // 0.01 keeps a rounding error from adding a sliver of a window at the end.
        for (float z = from; z < to - 0.01f; z += Pane)
        {
            solid.Material = livery.Band;
            Panel(Sill, Window, z, z + 0.13f);
            // Some windows are boarded up, some are missing.
            int kind = (int)MathF.Abs(MathF.Round(z * 4 + side)) % 5;
            // The kind follows from position and side alone, so a torn half repeats the windows of
            // the same half of a whole bus. On side 1 at z = 0 it is |0 + 1| % 5 = 1, which is
            // glass; on side -1 at z = 1.25 it is |5 - 1| % 5 = 4, which is boards.
            if (kind == 2) continue;
            float start = z + 0.13f, end = MathF.Min(z + Pane, to);
            // Two planks fit, starting at y = 1.41 and 1.77. They overlap the opening by 0.1 m at
            // both ends and stand out from the wall, as if nailed on from outside.
            solid.Material = Wood;
            if (kind == 4)
                for (float y = Sill + 0.06f; y < Window - 0.2f; y += 0.36f) Panel(y, y + 0.24f, start - 0.1f, end + 0.1f, -0.04f);
            else
                Damage.BrokenPane(solid,
                    [new(inside, Sill, start), new(inside, Window, start), new(inside, Window, end), new(inside, Sill, end)],
                    kind == 0 ? 0.7f : 0.3f, (int)(z * 4));
        }
        solid.Material = Reflector;
        for (float z = from + 0.5f; z < to; z += 2) Panel(Floor + 0.1f, Floor + 0.22f, z, z + 0.4f, -0.03f);
    }

    private static void Top(Solid solid, Livery livery, float from, float to)
    {
        solid.Material = livery.Band;
        // The outer points lie at Roof - 0.1, where the upper panel of Side ends, so the roof
        // closes on the walls. Between them it rises to Roof + 0.08.
        Vector3[] Ring(float z) =>
        [
            new(-Half, Roof - 0.1f, z), new(-Half * 0.86f, Roof + 0.08f, z), new(Half * 0.86f, Roof + 0.08f, z), new(Half, Roof - 0.1f, z),
        ];
        solid.Loft([Ring(to), Ring(from)]);
        // An open escape hatch, with luggage left on the roof.
        float middle = (from + to) / 2;
        solid.Material = Cabin;
        solid.Box(new Vector3(0, Roof + 0.1f, middle), new Vector3(0.9f, 0.12f, 1.1f), 0);
        solid.Material = Steel;
        // The lid's box reaches from z = -1.1 to 0, which puts its hinge at the origin. It is
        // turned there first and then moved to the edge of the frame, so the hinge stays put while
        // the other edge rises by about 1.1 * sin(0.55) = 0.57 m.
        solid.At(Matrix4x4.CreateRotationX(0.55f) * Matrix4x4.CreateTranslation(0, Roof + 0.16f, middle + 0.55f), _ =>
            solid.Box(new Vector3(0, 0, -0.55f), new Vector3(0.95f, 0.06f, 1.1f), 0));
        solid.Material = Seat;
        // The angle depends on from, so the luggage on the two roof pieces of a whole bus doesn't
        // lie parallel.
        solid.At(Matrix4x4.CreateRotationY(0.5f + from) * Matrix4x4.CreateTranslation(0.45f, Roof + 0.22f, middle - 1.5f), _ =>
            solid.Box(new Vector3(0.8f, 0.28f, 0.55f), 0));
    }

    private static void End(Solid solid, Livery livery, bool isFront)
    {
        // Multiplying an offset by way makes it point out of the bus at either end, so one set of
        // numbers serves front and back.
        float z = isFront ? Front : Back, way = isFront ? 1 : -1;
        solid.Material = livery.Side;
        // Spans y = 0.39 to 1.35: from the underside of the chassis slab up to the sill, where the
        // window opening starts.
        solid.Box(new Vector3(0, (Floor + Sill) / 2 - 0.08f, z), new Vector3(2 * Half, Sill - Floor + 0.16f, 0.16f), 0.04f);
        solid.Material = livery.Band;
        solid.Box(new Vector3(0, (Window + Roof) / 2, z), new Vector3(2 * Half, Roof - Window, 0.16f), 0.04f);
        foreach (float x in (ReadOnlySpan<float>)[-Half + 0.08f, 0, Half - 0.08f])
            solid.Box(new Vector3(x, (Sill + Window) / 2, z), new Vector3(0.16f, Window - Sill, 0.16f), 0);
        // Two panes share the middle post. Glass reaches further into the opening on side 1, and
        // the different seeds give each pane its own jagged edge.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            Damage.BrokenPane(solid, [new(0, Sill, z), new(0, Window, z), new(side * Half, Window, z), new(side * Half, Sill, z)],
                side > 0 ? 0.65f : 0.25f, side + 4);
        solid.Material = livery.IsSchoolBus ? Black : Amber;
        solid.Box(new Vector3(0, Roof - 0.24f, z + way * 0.08f), new Vector3(1.5f, 0.24f, 0.04f), 0);
        solid.Material = DarkIron;
        solid.At(Matrix4x4.CreateRotationZ(0.13f) * Matrix4x4.CreateTranslation(0, Floor - 0.16f, z + way * 0.12f), _ =>
            solid.Box(new Vector3(2 * Half + 0.05f, 0.26f, 0.18f), 0));
        solid.Material = isFront ? HeadLight : TailLight;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            solid.Box(new Vector3(side * 0.96f, 0.95f, z + way * 0.09f), new Vector3(0.3f, 0.2f, 0.05f), 0.01f);
    }

    /// <summary>Bent ribs where the other half has been torn off.</summary>
    private static void TornEdge(Solid solid, Livery livery)
    {
        // Both halves are torn at z = 0 before Torn shifts them, so the same coordinates near zero
        // fit either one.
        solid.Material = Rust;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            solid.Tube([new(side * (Half - 0.05f), Floor, 0), new(side * Half, Window, 0.04f), new(side * 0.9f, Roof, -0.05f),
                new(side * 0.25f, Roof - 0.25f, 0.1f)], 0.055f, 5);
            solid.At(Matrix4x4.CreateRotationY(side * 0.5f) * Matrix4x4.CreateTranslation(side * (Half + 0.1f), Sill - 0.5f, 0), _ =>
            {
                solid.Material = livery.Side;
                solid.Plate([new(-0.3f, -0.35f), new(-0.42f, 0.3f), new(0.05f, 0.46f), new(0.34f, -0.2f)], 0.04f, 0);
            });
        }
    }

    // ---- trucks ----

    public static Action<Solid>[] Truck() =>
        Dented(new Vector3(1.3f, 3, -4.2f), [Cab, solid => Box(solid, -4.4f, -1), solid => Box(solid, -1, 2.4f)]);

    /// <summary>
    /// The pieces are shifted before they are dented here, so the crushed point is in the half's
    /// own coordinates. The load runs from -4.4 to 1 and is moved by 1.7, which centres it: -2.7 to
    /// 2.7. The cab is a single piece and doesn't break further.
    /// </summary>
    public static Action<Solid>[] TornTruck(bool isFront) => Dented(new Vector3(1.2f, 2.7f, isFront ? -0.5f : -2.6f),
        isFront ? [Moved(Cab, -3.3f)] : [Moved(solid => Box(solid, -4.4f, -1.7f), 1.7f), Moved(solid => Box(solid, -1.7f, 1), 1.7f)]);

    /// <summary>
    /// Draws the cab at its place on the whole truck, ahead of the load, which ends at z = 2.4.
    /// </summary>
    private static void Cab(Solid solid)
    {
        solid.Material = TruckCab;
        solid.Block(new Vector3(-1.15f, 0.6f, 2.6f), new Vector3(1.15f, 1.55f, 4.6f), 0.1f);
        solid.Block(new Vector3(-1.1f, 2.3f, 2.6f), new Vector3(1.1f, 2.65f, 4.3f), 0.1f);
        solid.Block(new Vector3(-1.1f, 1.5f, 2.6f), new Vector3(1.1f, 2.35f, 3.1f));
        solid.BothSides(side =>
        {
            side.Material = TruckCab;
            side.Tube([new(1.05f, 1.5f, 4.4f), new(1.02f, 2.35f, 4.2f)], 0.07f, 4, lids: false);
            Damage.BrokenPane(side,
                [new(1.06f, 1.55f, 3.1f), new(1.04f, 2.3f, 3.1f), new(1.02f, 2.3f, 4.2f), new(1.05f, 1.55f, 4.4f)], 0.3f, 5);
        });
        Damage.BrokenPane(solid, [new(-1, 1.55f, 4.4f), new(-1, 2.3f, 4.2f), new(1, 2.3f, 4.2f), new(1, 1.55f, 4.4f)], 0.6f, 6);
        solid.Material = DarkIron;
        // The frame reaches back to z = 2, under the front of the load, so that no gap shows
        // between cab and box.
        solid.Block(new Vector3(-0.5f, 0.5f, 2), new Vector3(0.5f, 0.75f, 4.5f));
        solid.Material = Chrome;
        solid.Box(new Vector3(0, 0.62f, 4.66f), new Vector3(2.36f, 0.3f, 0.16f), 0.04f);
        solid.Box(new Vector3(0, 1.14f, 4.61f), new Vector3(1.2f, 0.5f, 0.06f), 0.01f);
        solid.Rod(new Vector3(1.05f, 0.8f, 2.5f), new Vector3(1.05f, 3.1f, 2.5f), 0.08f, sides: 7);
        solid.Material = HeadLight;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            solid.Box(new Vector3(side * 0.88f, 1.02f, 4.62f), new Vector3(0.3f, 0.24f, 0.06f), 0.01f);
            Damage.FlatWheel(solid, new Vector3(side * 1.08f, 0, 3.7f), 0.58f);
            // FlatWheel leaves the material of the tyre or rim behind, which the second headlight
            // would otherwise get.
            solid.Material = HeadLight;
        }
    }

    /// <summary>
    /// Draws a section of the load between from and to. Sections that share an edge form one long
    /// box, and the one that starts behind z = -4 also gets the tail.
    /// </summary>
    private static void Box(Solid solid, float from, float to)
    {
        solid.Material = TruckBox;
        solid.Block(new Vector3(-1.3f, 1, from), new Vector3(1.3f, 3.1f, to), 0.04f);
        solid.Material = Red;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            solid.Box(new Vector3(side * 1.31f, 1.6f, (from + to) / 2), new Vector3(0.02f, 0.34f, to - from), 0);
        solid.Material = DarkIron;
        solid.Block(new Vector3(-0.6f, 0.7f, from), new Vector3(0.6f, 1, to));
        // Sections further forward only get a block under each side. What follows has fixed z
        // positions for a tail at -4.4, so a section starting elsewhere behind -4 would need those
        // changed too.
        if (from > -4)
        {
            solid.BothSides(side => side.Block(new Vector3(0.75f, 0.3f, from + 0.5f), new Vector3(1.2f, 1, to - 0.9f)));
            return;
        }
        // Twin tires on two axles, mud flaps and a bent bar under the tail: without them the box seems to float.
        foreach (float x in (ReadOnlySpan<float>)[-1.08f, -0.76f, 0.76f, 1.08f])
            foreach (float z in (ReadOnlySpan<float>)[-3.5f, -2.3f])
                if (MathF.Abs(x) > 1 || solid.IsFine && z < -3) Damage.FlatWheel(solid, new Vector3(x, 0, z), 0.58f);
        solid.Material = Rubber;
        solid.BothSides(side => side.Block(new Vector3(0.62f, 0.3f, -4.22f), new Vector3(1.24f, 1, -4.17f)));
        solid.Material = Red;
        solid.At(Matrix4x4.CreateRotationZ(0.12f) * Matrix4x4.CreateTranslation(0, 0.52f, -4.36f), _ =>
            solid.Box(new Vector3(2.3f, 0.16f, 0.12f), 0));
        // One door is missing, and the load has slipped to the opening.
        solid.Material = Cabin;
        // Door, load and lights are placed by from, the rear face of the box.
        solid.Box(new Vector3(-0.6f, 2.1f, from), new Vector3(1.15f, 1.8f, 0.1f), 0);
        solid.Material = Wood;
        solid.Box(new Vector3(-0.55f, 1.55f, from), new Vector3(0.75f, 0.65f, 0.45f), 0);
        solid.Material = TailLight;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            solid.Box(new Vector3(side * 1.05f, 1.12f, from - 0.02f), new Vector3(0.3f, 0.16f, 0.05f), 0);
    }
}
