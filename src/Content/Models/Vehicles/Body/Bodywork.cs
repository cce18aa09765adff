using System.Numerics;
using Area = Sorvik.Content.PaintMap.Area;

namespace Sorvik.Content;

/// <summary>
/// Shapes a car body from its curves. All work is done on the half at x >= 0, which <see cref="Finish"/> mirrors.
/// The order is loft, arches, cabin, windows, recesses, because each operation cuts the result of the earlier ones.
/// </summary>
internal sealed class Bodywork(CarShape shape, float detail)
{
    /// <summary>
    /// A window that was pressed into the cabin, to which bars and plates are fitted later. Its four corners begin with the lower edge.
    /// Rays that look for its glass start at <paramref name="From"/> on the axis, past bonnet and boot. An open car has only the frame.
    /// </summary>
    public readonly record struct Window(Vector3 Axis, float From, Vector2[] Corners, Vector3[]? Frame = null);

    private readonly List<Window> windows = [];
    private int firstOnTop;

    public Solid Half { get; } = new() { Detail = detail };
    public IReadOnlyList<Window> Windows => windows;
    public bool IsFine => Half.IsFine;

    // ---- the loft ----

    public void Loft(params ReadOnlySpan<Axle> axles)
    {
        var wheels = axles.ToArray();
        Vector3[]? last = null;
        var stations = Stations();
        foreach (float z in stations)
        {
            var section = Section(z);
            for (int i = 0; i < section.Length; i++) section[i] = Bend(Swell(section[i], wheels), z);
            if (last != null)
            {
                for (int i = 1; i < section.Length; i++)
                    Half.Of(PaintMap.Paint(i < firstOnTop ? Area.Side : Area.Top)).Quad(last[i - 1], last[i], section[i], section[i - 1]);
                Half.Of(Surface.Black).Quad(Seam(last[0]), last[0], section[0], Seam(section[0]));
            }
            last = section;
        }
        CloseEnd(stations[0], wheels, isNose: false);
        CloseEnd(stations[^1], wheels, isNose: true);
    }

    private static Vector3 Seam(Vector3 p) => p with { X = 0 };

    private List<float> Stations()
    {
        var stations = new List<float>();
        int rows = (int)MathF.Round((shape.Nose - shape.Tail) / (IsFine ? 0.1f : 0.3f)), extra = IsFine ? 5 : 2;
        float from = shape.Tail + shape.EndRound, way = shape.Nose - shape.EndRound - from;
        // The round ends get most of their rows where they bend most.
        for (int i = 0; i < extra; i++) stations.Add(shape.Tail + shape.EndRound * (1 - MathF.Cos(i * MathF.PI / 2 / extra)));
        for (int i = 0; i <= rows; i++) stations.Add(from + way * i / rows);
        for (int i = extra - 1; i >= 0; i--) stations.Add(shape.Nose - shape.EndRound * (1 - MathF.Cos(i * MathF.PI / 2 / extra)));
        return stations;
    }

    /// <summary>One slice from the sill over crease and shoulder to the middle of the bonnet; always the same number of points.</summary>
    private Vector3[] Section(float z)
    {
        float left = MathF.Min(z - shape.Tail, shape.Nose - z) / shape.EndRound;
        float end = left >= 1 ? 0 : 1 - MathF.Sqrt(1 - (1 - left) * (1 - left));
        float half = shape.Half.At(z) - shape.EndNarrow * end, sill = shape.Sill.At(z) + shape.EndLower * 0.5f * end;
        float shoulder = shape.Shoulder.At(z) - shape.EndLower * end, crown = shape.Crown.At(z);
        float crease = MathF.Min(shape.Crease.At(z), shoulder - 0.03f), inner = half * shape.ShoulderRatio.At(z);
        Span<Vector2> corners =
        [
            new(half - shape.Tuck - 0.25f, sill), new(half - shape.Tuck, sill), new(half, crease), new(inner, shoulder),
            new(0.62f * inner, shoulder + 0.72f * crown), new(0, shoulder + crown),
        ];
        Span<float> rounds = [0, 0.05f, shape.CreaseRound, shape.ShoulderRound, 0.25f, 0];
        int steps = IsFine ? 3 : 1;
        var points = new List<Vector3>();
        for (int i = 0; i < corners.Length; i++)
        {
            if (i is 0 || i == corners.Length - 1)
            {
                points.Add(new Vector3(corners[i], z));
                continue;
            }
            // The middle of the shoulder divides the side from the top.
            if (i == 3) firstOnTop = points.Count + steps / 2 + 1;
            var (to, on) = (corners[i - 1] - corners[i], corners[i + 1] - corners[i]);
            var a = corners[i] + Vector2.Normalize(to) * MathF.Min(rounds[i], to.Length() * 0.45f);
            var b = corners[i] + Vector2.Normalize(on) * MathF.Min(rounds[i], on.Length() * 0.45f);
            // Coarse bodies keep the two corners that catch the light.
            int count = IsFine || i is 2 or 3 ? steps : 0;
            if (count == 0) points.Add(new Vector3(corners[i], z));
            else
                for (int k = 0; k <= count; k++)
                {
                    float t = k / (float)count;
                    points.Add(new Vector3(Vector2.Lerp(Vector2.Lerp(a, corners[i], t), Vector2.Lerp(corners[i], b, t), t), z));
                }
            if (IsFine && i is 1 or 2) points.Add(new Vector3((corners[i] + corners[i + 1]) / 2, z));
        }
        return [.. points];
    }

    /// <summary>Fenders stand out round the wheels.</summary>
    private Vector3 Swell(Vector3 p, Axle[] wheels)
    {
        float most = 0;
        foreach (var axle in wheels)
        {
            float away = MathF.Max(0, Vector2.Distance(new Vector2(p.Z, p.Y), new Vector2(axle.Z, axle.Radius)) - axle.Radius * 1.15f);
            most = MathF.Max(most, shape.Fender * MathF.Exp(-away * away / 0.022f));
        }
        float side = Math.Clamp(p.X / MathF.Max(0.1f, shape.Half.At(p.Z)) * 2.2f - 1.1f, 0, 1);
        return p + new Vector3(most * side, 0, 0);
    }

    /// <summary>Rounds nose and tail seen from above, and leans them.</summary>
    private Vector3 Bend(Vector3 p, float z)
    {
        const float Reach = 0.9f;
        float nose = Math.Clamp(1 - (shape.Nose - z) / Reach, 0, 1), tail = Math.Clamp(1 - (z - shape.Tail) / Reach, 0, 1);
        float across = p.X / shape.Half.At(z), away = p.Y - 0.6f;
        p.Z += nose * nose * (shape.NoseLean * away - shape.NoseBow * across * across);
        p.Z -= tail * tail * (shape.TailLean * away - shape.TailBow * across * across);
        return p;
    }

    private void CloseEnd(float z, Axle[] wheels, bool isNose)
    {
        var rim = Section(z);
        int columns = IsFine ? 5 : 2;
        Half.Of(PaintMap.Paint(isNose ? Area.Nose : Area.Tail));
        for (int i = 1; i < rim.Length; i++)
            for (int k = 0; k < columns; k++)
            {
                Vector3 a = At(i - 1, k), b = At(i, k), c = At(i, k + 1), d = At(i - 1, k + 1);
                if (isNose) Half.Quad(a, b, c, d);
                else Half.Quad(a, d, c, b);
            }

        Vector3 At(int i, int k)
        {
            // The edge must meet the loft exactly, so it goes through Swell and Bend in the same order.
            var p = Swell(rim[i], wheels);
            p.X *= 1 - k / (float)columns;
            return Bend(p, z);
        }
    }

    // ---- cuts ----

    /// <summary>A round opening for a wheel, with a raised lip and a dark well behind it.</summary>
    public void Arch(Axle axle, float gap = 0.05f, float lip = 0.014f, float flat = 1)
    {
        int sides = IsFine ? 26 : 20;
        float radius = axle.Radius + gap;
        if (lip > 0 && IsFine) Half.Stamp(Vector3.UnitX, Round(radius + 0.05f), lip, 0.98f, edge: 0.7f);
        Half.Stamp(Vector3.UnitX, Round(radius), -0.34f, 1, Surface.Black, Surface.Black);

        Vector2[] Round(float r)
        {
            var outline = Blocks.Polygon(sides, r, MathF.PI / sides);
            for (int i = 0; i < outline.Length; i++) outline[i] = new Vector2(axle.Z + outline[i].X, axle.Radius + outline[i].Y * flat);
            return outline;
        }
    }

    /// <summary>
    /// Presses a shape in or out. On coarse bodies only deep recesses get walls, shallow ones only change colour, and bulges are left out.
    /// </summary>
    public void Press(Vector3 axis, ReadOnlySpan<Vector2> outline, float depth, float shrink = 1, Surface? inside = null,
        Surface? wall = null)
    {
        const float Deep = -0.15f;
        if (IsFine || depth < Deep) Half.Stamp(axis, outline, depth, shrink, inside, wall);
        else if (inside != null) Half.Stamp(axis, outline, 0, 1, inside);
    }

    /// <summary>The box behind the cabin of a truck.</summary>
    public void Bed(float half, float rear, float front, float depth, Surface? floor = null) =>
        Half.Stamp(Vector3.UnitY, [new(-half, rear), new(half, rear), new(half, front), new(-half, front)], -depth, 0.99f, floor
            ?? Surface.Black, PaintMap.AnyPaint, 0.25f);

    /// <summary>A pane in a rubber frame. Remembered for bars and plates.</summary>
    public void Glaze(Vector3 axis, params Vector2[] outline) => Glaze(axis, 4, outline);

    /// <summary>A window without glass, by its corners from the lower edge on.</summary>
    public void Opening(Vector3 axis, params Vector3[] frame) =>
        windows.Add(new Window(axis, 0, [.. frame.Select(p => axis.X != 0 ? new Vector2(p.Z, p.Y) : new Vector2(p.X, p.Y))], frame));

    private void Glaze(Vector3 axis, float from, Vector2[] outline)
    {
        int lowest = Enumerable.Range(0, 4).MinBy(i => outline[i].Y + outline[(i + 1) % 4].Y);
        windows.Add(new Window(axis, from, [.. outline[lowest..], .. outline[..lowest]]));
        if (!IsFine)
        {
            Half.Stamp(axis, outline, 0, 1, Surface.Glass);
            return;
        }
        Half.Stamp(axis, outline, 0.007f, 1, Surface.Black, Surface.Black);
        Half.Stamp(axis, ShrinkTowardsMiddle(outline, 0.022f), -0.014f, 1, Surface.Glass, Surface.Black);
    }

    /// <summary>Windscreen and rear window, with pillars beside them.</summary>
    public void GlazeEnds(CabinShape cabin, float pillar = 0.06f, float low = 0.08f, float high = 0.07f, bool rear = true)
    {
        float bottom = cabin.Foot + low, top = cabin.Roof - high;
        float wide = Side(bottom) - pillar, narrow = Side(top) - pillar;
        Vector2[] pane = [new(-wide, bottom), new(wide, bottom), new(narrow, top), new(-narrow, top)];
        Glaze(Vector3.UnitZ, cabin.FootFront + 0.02f, pane);
        if (rear) Glaze(-Vector3.UnitZ, cabin.FootRear - 0.02f, pane);

        float Side(float y)
        {
            float t = (y - cabin.Foot) / (cabin.Roof - cabin.Foot);
            return cabin.FootHalf + (cabin.RoofHalf - cabin.FootHalf) * t + 0.12f * t * (1 - t);
        }
    }

    public static Vector2[] ShrinkTowardsMiddle(Vector2[] outline, float by)
    {
        var middle = Vector2.Zero;
        foreach (var point in outline) middle += point / outline.Length;
        return Array.ConvertAll(outline, point => point - Vector2.Normalize(point - middle) * by * 1.3f);
    }

    // ---- the cabin ----

    /// <summary>Rings of a rounded rectangle from the foot to the edge of the roof, and the roof itself.</summary>
    public void Cabin(CabinShape cabin)
    {
        int rings = IsFine ? 5 : 2, edges = IsFine ? 3 : 1;
        const float EdgeRadius = 0.07f;
        Vector3[]? last = null;
        var flanks = PaintMap.AnyPaint;
        for (int i = 0; i <= rings; i++) Raise(Ring(cabin, i / (float)rings, 0, cabin.Roof - EdgeRadius));
        for (int i = 1; i <= edges; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 2 / edges);
            Raise(Ring(cabin, 1, EdgeRadius * (1 - cos), cabin.Roof - EdgeRadius * (1 - sin)));
        }
        // ShrinkTowardsMiddle and smaller rings close the roof: strips from side to side would show as folds.
        var middle = new Vector3(0, 0, (cabin.RoofFront + cabin.RoofRear) / 2);
        var edge = last!;
        flanks = PaintMap.Paint(Area.Top);
        foreach (float share in IsFine ? (float[])[0.7f, 0.35f, 0] : [0])
            Raise(Array.ConvertAll(edge, p =>
            {
                var inner = middle + (p - middle) * share;
                return inner with { Y = cabin.Roof + Arched(cabin, inner.X) };
            }));

        void Raise(Vector3[] ring)
        {
            for (int i = 1; last != null && i < ring.Length; i++)
            {
                // Front and rear always use the top paint area. Choosing it by slope would make it change from strip to strip.
                var way = Vector3.Abs(ring[i] - ring[i - 1]);
                Half.Of(way.X > way.Z ? PaintMap.Paint(Area.Top) : flanks).Quad(last[i - 1], last[i], ring[i], ring[i - 1]);
            }
            last = ring;
        }
    }

    /// <summary>The roof is highest in its middle, from end to end.</summary>
    private static float Arched(CabinShape cabin, float x) => cabin.Crown * (1 - x * x / (cabin.RoofHalf * cabin.RoofHalf));

    /// <summary>From the middle of the windscreen round the side to the middle of the rear window.</summary>
    private Vector3[] Ring(CabinShape cabin, float t, float inset, float y)
    {
        float front = Mix(cabin.FootFront, cabin.RoofFront) - inset, rear = Mix(cabin.FootRear, cabin.RoofRear) + inset;
        float half = Mix(cabin.FootHalf, cabin.RoofHalf) + 0.12f * t * (1 - t) - inset, round = MathF.Max(0.02f, cabin.Round - inset);
        if (t < 1) y = cabin.Foot + (y - cabin.Foot) * t;
        int corner = IsFine ? 3 : 1, across = IsFine ? 3 : 1, along = IsFine ? 5 : 2;
        var points = new List<Vector3>();
        for (int i = 0; i < across; i++) points.Add(new Vector3((half - round) * i / across, y, front));
        Corner(new Vector2(half - round, front - round), 0);
        for (int i = 1; i < along; i++) points.Add(new Vector3(half, y, front - round + (rear - front + 2 * round) * i / along));
        Corner(new Vector2(half - round, rear + round), MathF.PI / 2);
        for (int i = across - 1; i >= 0; i--) points.Add(new Vector3((half - round) * i / across, y, rear));
        for (int i = 0; i < points.Count; i++)
        {
            // Glass bows outwards in the middle.
            float share = points[i].X / half, middle = (front + rear) / 2;
            float bow = points[i].Z > middle ? cabin.FrontBow : -cabin.RearBow;
            if (t >= 1) points[i] = points[i] with { Y = y + Arched(cabin, points[i].X) };
            points[i] = points[i] with
            {
                Z = points[i].Z - bow * share * share * Math.Clamp(MathF.Abs(points[i].Z - middle) / (front - middle), 0, 1)
            };
        }
        return [.. points];

        float Mix(float foot, float roof) => foot + (roof - foot) * t;

        void Corner(Vector2 middle, float from)
        {
            for (int i = 0; i <= corner; i++)
            {
                var (sin, cos) = MathF.SinCos(from + i * MathF.PI / 2 / corner);
                points.Add(new Vector3(middle.X + sin * round, y, middle.Y + cos * round));
            }
        }
    }

    /// <summary>Both halves.</summary>
    public Solid Finish()
    {
        var whole = new Solid { Detail = detail };
        whole.BothSides(_ => whole.Add(Half));
        return whole;
    }
}
