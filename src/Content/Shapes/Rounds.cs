using System.Numerics;

namespace Sorvik.Content;

/// <summary>Round shapes: tubes along a path, turned profiles, and skins over cross sections.</summary>
public static class Rounds
{
    /// <summary>A pipe along a path whose corners are rounded; it may taper.</summary>
    public static Solid Tube(this Solid solid, ReadOnlySpan<Vector3> path, float radius, int sides = 10, float endRadius = -1,
        float bend = 0.08f, bool lids = true)
    {
        var points = RoundCorners(path, bend, solid.Sides(4));
        int count = solid.Sides(sides);
        if (endRadius < 0) endRadius = radius;
        var up = MathF.Abs(Vector3.Normalize(points[1] - points[0]).Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY;
        Vector3[]? before = null;
        for (int i = 0; i < points.Count; i++)
        {
            var way = Vector3.Normalize(points[Math.Min(i + 1, points.Count - 1)] - points[Math.Max(i - 1, 0)]);
            // Each ring keeps the orientation of the previous one, or the pipe would twist.
            var right = Vector3.Normalize(Vector3.Cross(up, way));
            up = Vector3.Cross(way, right);
            var ring = new Vector3[count];
            float size = radius + (endRadius - radius) * i / (points.Count - 1);
            for (int k = 0; k < count; k++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * k / count);
                ring[k] = points[i] + (right * sin + up * cos) * size;
            }
            if (before != null) solid.Band(Reversed(before), Reversed(ring));
            else if (lids) solid.Lid(ring);
            before = ring;
        }
        if (lids) solid.Lid(Reversed(before!));
        return solid;
    }

    /// <summary>Turns a profile of (radius, height) points, from bottom to top, round the y axis.</summary>
    public static Solid Lathe(this Solid solid, ReadOnlySpan<Vector2> profile, int sides = 16)
    {
        int count = solid.Sides(sides);
        Vector3[]? before = null;
        foreach (var (radius, height) in profile.ToArray().Select(point => (point.X, point.Y)))
        {
            var ring = new Vector3[count];
            for (int k = 0; k < count; k++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * k / count);
                ring[k] = new Vector3(sin * radius, height, cos * radius);
            }
            if (before == null) solid.Lid(Reversed(ring));
            else solid.Band(before, ring);
            before = ring;
        }
        solid.Lid(before!);
        return solid;
    }

    /// <summary>
    /// Revolves an open profile of (radius, z) points around the z axis; the outside is to the left of the profile's direction.
    /// The solid has no end caps, which wheels, lamps and pipe ends rarely need; a radius of 0 closes an end.
    /// </summary>
    public static Solid Spin(this Solid solid, ReadOnlySpan<(float Radius, float Z)> profile, int sides = 16, float edge = 0.25f)
    {
        int count = solid.Sides(sides);
        for (int i = 1; i < profile.Length; i++)
        {
            var ((r0, z0), (r1, z1)) = (profile[i - 1], profile[i]);
            for (int k = 0; k < count; k++)
            {
                var (sin0, cos0) = MathF.SinCos(k * MathF.Tau / count);
                var (sin1, cos1) = MathF.SinCos((k + 1) * MathF.Tau / count);
                solid.Quad(new(r0 * cos0, r0 * sin0, z0), new(r1 * cos0, r1 * sin0, z1), new(r1 * cos1, r1 * sin1, z1),
                    new(r0 * cos1, r0 * sin1, z0), edge);
            }
        }
        return solid;
    }

    /// <summary>A round bar between two points, with bevelled ends where they can be seen.</summary>
    public static Solid Rod(this Solid solid, Vector3 from, Vector3 to, float radius, float bevel = 0, int sides = 16)
    {
        float length = Vector3.Distance(from, to);
        return solid.At(Solid.Facing(from, to - from), _ => solid.Spin(bevel > 0 && solid.IsFine
            ? [(0, length), (radius - bevel, length), (radius, length - bevel), (radius, bevel), (radius - bevel, 0), (0, 0)]
            : [(0, length), (radius, length), (radius, 0), (0, 0)], sides));
    }

    /// <summary>A spike with an open base, since it stands on something.</summary>
    public static Solid Spike(this Solid solid, Vector3 foot, Vector3 tip, float radius, int sides = 7) =>
        solid.At(Solid.Facing(foot, tip - foot), _ => solid.Spin([(0, Vector3.Distance(foot, tip)), (radius, 0)], sides, 0.6f));

    /// <summary>An egg with radii along the three axes.</summary>
    public static Solid Ball(this Solid solid, Vector3 middle, Vector3 radii, int sides = 14)
    {
        int rings = Math.Max(3, solid.Sides(sides) / 2);
        var profile = new (float, float)[rings + 1];
        for (int i = 0; i <= rings; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / rings);
            profile[i] = (i is 0 || i == rings ? 0 : sin, cos);
        }
        return solid.At(Matrix4x4.CreateScale(radii) * Matrix4x4.CreateTranslation(middle), _ => solid.Spin(profile, sides));
    }

    /// <summary>Along the y axis from 0 to a height; with a top radius of 0 a spike.</summary>
    public static Solid Cylinder(this Solid solid, float radius, float height, int sides = 16, float topRadius = -1) =>
        solid.Lathe([new Vector2(radius, 0), new Vector2(topRadius < 0 ? radius : topRadius, height)], sides);

    /// <summary>
    /// Draws a skin over sections of equally many points: bodies of cars, tunnels, tents. Each section runs clockwise seen from the last
    /// one's end.
    /// </summary>
    public static Solid Loft(this Solid solid, IReadOnlyList<Vector3[]> sections, bool closed = true, bool lids = true)
    {
        for (int i = 1; i < sections.Count; i++) solid.Band(sections[i - 1], sections[i], closed);
        if (!lids) return solid;
        solid.Lid(Reversed(sections[0]));
        solid.Lid(sections[^1]);
        return solid;
    }

    private static Vector3[] Reversed(Vector3[] ring)
    {
        var turned = (Vector3[])ring.Clone();
        Array.Reverse(turned);
        return turned;
    }

    private static List<Vector3> RoundCorners(ReadOnlySpan<Vector3> path, float bend, int steps)
    {
        var points = new List<Vector3> { path[0] };
        for (int i = 1; i < path.Length - 1; i++)
        {
            if (bend <= 0)
            {
                points.Add(path[i]);
                continue;
            }
            float room = MathF.Min(bend, MathF.Min(Vector3.Distance(path[i - 1], path[i]), Vector3.Distance(path[i], path[i + 1])) * 0.45f);
            var from = path[i] + Vector3.Normalize(path[i - 1] - path[i]) * room;
            var to = path[i] + Vector3.Normalize(path[i + 1] - path[i]) * room;
            for (int k = 0; k <= steps; k++)
            {
                float t = k / (float)steps;
                points.Add(Vector3.Lerp(Vector3.Lerp(from, path[i], t), Vector3.Lerp(path[i], to, t), t));
            }
        }
        points.Add(path[^1]);
        return points;
    }
}
