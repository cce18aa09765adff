using System.Numerics;

namespace Sorvik.Content;

/// <summary>Flat shapes with bevelled edges: boxes, plates of any outline, extruded profiles.</summary>
public static class Blocks
{
    private const float BevelEdge = 1, WallEdge = 0.25f, FlatEdge = 0.14f;

    /// <summary>A box around the origin. Its bevels catch the light like round edges.</summary>
    public static Solid Box(this Solid solid, Vector3 size, float bevel = 0.015f)
    {
        var h = size / 2;
        ReadOnlySpan<Vector2> outline = [new(-h.X, -h.Y), new(-h.X, h.Y), new(h.X, h.Y), new(h.X, -h.Y)];
        return solid.Plate(outline, size.Z, MathF.Min(bevel, MathF.Min(h.X, MathF.Min(h.Y, h.Z)) * 0.9f));
    }

    public static Solid Box(this Solid solid, Vector3 middle, Vector3 size, float bevel = 0.015f) =>
        solid.At(middle, inner => inner.Box(size, bevel));

    /// <summary>
    /// A plate in the x-y plane, centred on z = 0. The outline runs clockwise seen from -z, and all of it must be visible from its centre.
    /// </summary>
    public static Solid Plate(this Solid solid, ReadOnlySpan<Vector2> outline, float thickness, float bevel = 0.008f)
    {
        if (solid.Detail < 0.75f && bevel < 0.02f) bevel = 0;
        float half = thickness / 2;
        var inner = Shrink(outline, bevel);
        var (front, rim, back) = (Ring(inner, -half), Ring(outline, -half + bevel), Ring(outline, half - bevel));
        var end = Ring(inner, half);
        float edge = solid.Edge;
        solid.Edge = FlatEdge;
        solid.Lid(front);
        var reversed = (Vector3[])end.Clone();
        Array.Reverse(reversed);
        solid.Lid(reversed);
        solid.Edge = BevelEdge;
        if (bevel > 0) solid.Band(Turned(front), Turned(rim));
        solid.Edge = WallEdge;
        solid.Band(Turned(rim), Turned(back));
        solid.Edge = BevelEdge;
        if (bevel > 0) solid.Band(Turned(back), Turned(end));
        solid.Edge = edge;
        return solid;
    }

    /// <summary>A box between two corners.</summary>
    public static Solid Block(this Solid solid, Vector3 low, Vector3 high, float bevel = 0) =>
        solid.Box((low + high) / 2, high - low, bevel);

    /// <summary>Sheet metal on the plane z = 0, seen from +z only: its front lies at the thickness and it has no back.</summary>
    public static Solid Sheet(this Solid solid, ReadOnlySpan<Vector2> outline, float thickness, float bevel = 0)
    {
        if (solid.Detail < 0.75f) bevel = 0;
        var clockwise = outline.ToArray();
        if (TwiceSignedArea(clockwise) > 0) Array.Reverse(clockwise);
        var (foot, rim, front) = (Turned(Ring(clockwise, 0)), Turned(Ring(clockwise, thickness - bevel)),
            Turned(Ring(Shrink(clockwise, bevel), thickness)));
        float edge = solid.Edge;
        solid.Edge = WallEdge;
        solid.Band(foot, rim);
        solid.Edge = BevelEdge;
        if (bevel > 0) solid.Band(rim, front);
        solid.Edge = FlatEdge;
        solid.Lid(front);
        solid.Edge = edge;
        return solid;
    }

    public static Vector2[] Polygon(int corners, float radius, float turn = 0)
    {
        var points = new Vector2[corners];
        for (int i = 0; i < corners; i++)
        {
            var (sin, cos) = MathF.SinCos(turn - i * MathF.Tau / corners);
            points[i] = new Vector2(cos, sin) * radius;
        }
        return points;
    }

    /// <summary>Positive for a counter-clockwise outline (x right, y up).</summary>
    public static float TwiceSignedArea(ReadOnlySpan<Vector2> outline)
    {
        float sum = 0;
        for (int i = 0; i < outline.Length; i++)
        {
            var (a, b) = (outline[i], outline[(i + 1) % outline.Length]);
            sum += a.X * b.Y - a.Y * b.X;
        }
        return sum;
    }

    private static Vector3[] Ring(ReadOnlySpan<Vector2> outline, float z)
    {
        var ring = new Vector3[outline.Length];
        for (int i = 0; i < ring.Length; i++) ring[i] = new Vector3(outline[i], z);
        return ring;
    }

    private static Vector3[] Turned(Vector3[] ring)
    {
        var turned = (Vector3[])ring.Clone();
        Array.Reverse(turned);
        return turned;
    }

    /// <summary>Moves every edge of an outline inward.</summary>
    public static Vector2[] Shrink(ReadOnlySpan<Vector2> outline, float by)
    {
        var result = new Vector2[outline.Length];
        for (int i = 0; i < outline.Length; i++)
        {
            var (before, at, after) = (outline[(i + outline.Length - 1) % outline.Length], outline[i], outline[(i + 1) % outline.Length]);
            var a = Inward(at - before);
            var b = Inward(after - at);
            result[i] = at + (a + b) * (by / MathF.Max(0.25f, 1 + Vector2.Dot(a, b)));
        }
        return result;

        static Vector2 Inward(Vector2 way) => way.LengthSquared() < 1e-12f ? Vector2.Zero : Vector2.Normalize(new Vector2(way.Y, -way.X));
    }
}
