using System.Numerics;

namespace Sorvik.Content;

/// <summary>Presses outlines into solids.</summary>
public static class Stamps
{
    /// <summary>
    /// Presses an outline into the faces that look along an axis (x, y or z, or against it), or out of them.
    /// This one operation makes wheel arches, windows, grilles, lamp recesses, bulges and louvres.
    /// </summary>
    /// <param name="outline">Any convex shape, in (z, y) for the x axis, (x, z) for the y axis and (x, y) for the z axis.</param>
    /// <param name="depth">How far the inside moves along the axis; below 0 is inwards.</param>
    /// <param name="shrink">The scale factor of the moved inside.</param>
    public static Solid Stamp(this Solid solid, Vector3 axis, ReadOnlySpan<Vector2> outline, float depth, float shrink = 1,
        Surface? inside = null, Surface? wall = null,
        float edge = 0.5f)
    {
        var lines = Lines(outline, out var middle, out var low, out var high);
        var (u, v) = Across(axis);
        var kept = new List<Solid.Face>(solid.Faces.Count + 64);
        var pressed = new List<Solid.Face>();
        var cuts = new HashSet<Vector3>();
        foreach (var face in solid.Faces)
        {
            var (a, b, c) = (Flatten(face.A), Flatten(face.B), Flatten(face.C));
            bool apart = Vector2.Max(a, Vector2.Max(b, c)) is var most && Vector2.Min(a, Vector2.Min(b, c)) is var least
                && (most.X < low.X || most.Y < low.Y || least.X > high.X || least.Y > high.Y);
            if (apart || Vector3.Dot(face.Normal, axis) < 0.12f || !Cut(face, lines, u, v, kept, pressed, cuts)) kept.Add(face);
        }
        CloseSeams(kept, cuts);
        solid.Faces.Clear();
        solid.Faces.AddRange(kept);
        Press(solid, pressed, p =>
        {
            var way = (Flatten(p) - middle) * (shrink - 1);
            return p + u * way.X + v * way.Y + axis * depth;
        }, NeedsWall, inside?.Number, wall?.Number, edge);
        return solid;

        Vector2 Flatten(Vector3 p) => new(Vector3.Dot(p, u), Vector3.Dot(p, v));

        // A deep stamp (a wheel arch) gets walls only along the outline, and stays open below.
        // A half body's centre line gets no wall either.
        bool NeedsWall(Vector3 a, Vector3 b) => depth < -0.2f
            ? lines.Exists(line => MathF.Abs(line.Side(Flatten(a))) < 1e-4f && MathF.Abs(line.Side(Flatten(b))) < 1e-4f)
            : MathF.Abs(a.X) + MathF.Abs(b.X) > 1e-5f;
    }

    /// <summary>One edge of an outline; points outside it have a positive distance.</summary>
    private readonly record struct Line(Vector2 Out, float Offset)
    {
        public float Side(Vector2 p) => Vector2.Dot(p, Out) - Offset;
    }

    private static (Vector3 U, Vector3 V) Across(Vector3 axis) =>
        axis.X != 0 ? (Vector3.UnitZ, Vector3.UnitY) : axis.Y != 0 ? (Vector3.UnitX, Vector3.UnitZ) : (Vector3.UnitX, Vector3.UnitY);

    private static List<Line> Lines(ReadOnlySpan<Vector2> outline, out Vector2 middle, out Vector2 low, out Vector2 high)
    {
        (middle, low, high) = (default, new Vector2(float.MaxValue), new Vector2(float.MinValue));
        float turning = Blocks.TwiceSignedArea(outline) > 0 ? 1 : -1;
        var lines = new List<Line>();
        for (int i = 0; i < outline.Length; i++)
        {
            var (a, b) = (outline[i], outline[(i + 1) % outline.Length]);
            var way = Vector2.Normalize(b - a) * turning;
            var normal = new Vector2(way.Y, -way.X);
            lines.Add(new Line(normal, Vector2.Dot(a, normal)));
            middle += a / outline.Length;
            (low, high) = (Vector2.Min(low, a), Vector2.Max(high, a));
        }
        return lines;
    }

    /// <summary>Splits a face along the outline; false when it lies wholly outside.</summary>
    private static bool Cut(in Solid.Face face, List<Line> lines, Vector3 u, Vector3 v, List<Solid.Face> outside, List<Solid.Face> inside,
        HashSet<Vector3> cuts)
    {
        List<Vector3> rest = [face.A, face.B, face.C];
        var away = new List<List<Vector3>>();
        var made = new List<Vector3>();
        foreach (var line in lines)
        {
            List<Vector3> within = [], beyond = [];
            for (int i = 0; i < rest.Count; i++)
            {
                var (a, b) = (rest[i], rest[(i + 1) % rest.Count]);
                float sideA = Side(line, a), sideB = Side(line, b);
                (sideA <= 0 ? within : beyond).Add(a);
                if (sideA <= 0 == sideB <= 0) continue;
                // Both neighbours of an edge must find the very same point, so its ends are always taken in the same order.
                var point = Before(a, b) ? a + (b - a) * (sideA / (sideA - sideB)) : b + (a - b) * (sideB / (sideB - sideA));
                within.Add(point);
                beyond.Add(point);
                made.Add(point);
            }
            if (within.Count < 3) return false;
            if (beyond.Count >= 3) away.Add(beyond);
            rest = within;
        }
        cuts.UnionWith(made);
        foreach (var polygon in away) Fan(polygon, face, outside);
        Fan(rest, face, inside);
        return true;

        float Side(in Line line, Vector3 p) => line.Side(new Vector2(Vector3.Dot(p, u), Vector3.Dot(p, v)));
    }

    private static bool Before(Vector3 a, Vector3 b) => a.X != b.X ? a.X < b.X : a.Y != b.Y ? a.Y < b.Y : a.Z < b.Z;

    private static void Fan(List<Vector3> polygon, in Solid.Face like, List<Solid.Face> into)
    {
        for (int i = 2; i < polygon.Count; i++)
        {
            var face = like with { A = polygon[0], B = polygon[i - 1], C = polygon[i] };
            if (!face.IsSliver) into.Add(face);
        }
    }

    /// <summary>Splits the edges of uncut neighbours at the new points too, because T-junctions would let light through.</summary>
    private static void CloseSeams(List<Solid.Face> faces, HashSet<Vector3> cuts)
    {
        if (cuts.Count == 0) return;
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var cut in cuts) (low, high) = (Vector3.Min(low, cut), Vector3.Max(high, cut));
        for (int i = 0; i < faces.Count; i++)
        {
            var face = faces[i];
            var (least, most) = (face.Low, face.High);
            if (most.X < low.X - 1e-4f || most.Y < low.Y - 1e-4f || most.Z < low.Z - 1e-4f) continue;
            if (least.X > high.X + 1e-4f || least.Y > high.Y + 1e-4f || least.Z > high.Z + 1e-4f) continue;
            foreach (var cut in cuts)
            {
                Solid.Face rest;
                if (LiesOn(cut, face.A, face.B)) (face, rest) = (face with { B = cut }, face with { A = cut });
                else if (LiesOn(cut, face.B, face.C)) (face, rest) = (face with { C = cut }, face with { B = cut });
                else if (LiesOn(cut, face.C, face.A)) (face, rest) = (face with { A = cut }, face with { C = cut });
                else continue;
                if (!rest.IsSliver) faces.Add(rest);
            }
            faces[i] = face;
        }
    }

    private static bool LiesOn(Vector3 point, Vector3 a, Vector3 b)
    {
        // A point nearer to an end than this would seem to lie on the next edge as well, and be cut in again and again.
        const float End = 1e-4f;
        var way = b - a;
        float length = way.Length(), along = Vector3.Dot(point - a, way) / length;
        return along > End && along < length - End && Vector3.DistanceSquared(a + way * (along / length), point) < 1e-10f;
    }

    /// <summary>Moves a patch of faces and builds walls around it.</summary>
    private static void Press(Solid solid, List<Solid.Face> patch, Func<Vector3, Vector3> move, Func<Vector3, Vector3, bool> needsWall,
        int? inside, int? wall, float edge)
    {
        var edges = new HashSet<(Vector3, Vector3)>();
        foreach (var (a, b, c, _, _) in patch)
        {
            edges.Add((a, b));
            edges.Add((b, c));
            edges.Add((c, a));
        }
        foreach (var face in patch)
        {
            var moved = face with { A = move(face.A), B = move(face.B), C = move(face.C), Material = inside ?? face.Material };
            solid.Faces.Add(moved);
            Close(face.A, face.B, face);
            Close(face.B, face.C, face);
            Close(face.C, face.A, face);
        }

        void Close(Vector3 a, Vector3 b, in Solid.Face face)
        {
            if (edges.Contains((b, a)) || !needsWall(a, b)) return;
            solid.Material = wall ?? inside ?? face.Material;
            solid.Quad(a, b, move(b), move(a), edge);
        }
    }
}
