/*
 * Builds the round and thin shapes of the scenery as vertices in Corners and index triples in
 * Triangles. Each method notes Corners.Count before it adds a run of vertices and counts its
 * indices from there, so nothing else may add corners in between. Add applies the current Place
 * and Clad, while Quad and Triple read the stored normals to decide the winding, so a face can
 * only follow its vertices. Wires and grass blades bypass them and write their triangles directly,
 * since their normals serve the lighting and not the winding.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

// Posts, pipes, boulders, crowns of trees, wires and grass.
public sealed partial class Roadside
{
    /// <summary>A round post or pipe; with an end radius of 0 a spike.</summary>
    public void Rod(Vector3 from, Vector3 to, float radius, float endRadius = -1, int sides = 6, bool hasEnd = false)
    {
        // A negative end radius means a straight rod, while 0 is kept as a spike. There the end
        // vertices of each side coincide, and Triple drops the triangle without area.
        if (endRadius < 0) endRadius = radius;
        var (right, up, forward) = Axes(to - from);
        // The normals tilt forward by the taper: from radius 0.2 to 0 over 2 metres the slope is
        // 0.1. The two ends must differ, since the length is a divisor.
        float length = Vector3.Distance(from, to), slope = (radius - endRadius) / length;
        int first = Corners.Count;
        // The first and last pairs share a place but not a texture coordinate, so the texture
        // wraps without running backwards; 6 sides take 7 pairs.
        for (int i = 0; i <= sides; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / sides);
            var outward = right * sin + up * cos;
            var normal = Vector3.Normalize(outward + forward * slope);
            float around = MathF.Tau * radius * i / sides;
            Add(from + outward * radius, normal, new Vector2(around, 0));
            Add(to + outward * endRadius, normal, new Vector2(around, -length));
            if (i > 0) Quad(first + 2 * i - 2, first + 2 * i - 1, first + 2 * i + 1, first + 2 * i);
        }
        if (!hasEnd || endRadius <= 0) return;
        // The cap needs vertices of its own, because its normals point along the rod. Only the far
        // end is closed.
        int middle = Add(to, forward, Vector2.Zero);
        int rim = Corners.Count;
        for (int i = 0; i <= sides; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / sides);
            Add(to + (right * sin + up * cos) * endRadius, forward, new Vector2(sin, cos) * endRadius);
            if (i > 0) Triple(middle, rim + i - 1, rim + i);
        }
    }

    private static (Vector3 Right, Vector3 Up, Vector3 Forward) Axes(Vector3 way)
    {
        var forward = Vector3.Normalize(way);
        // Near the vertical, the cross product with the y axis would shrink towards zero and give
        // no usable direction, so z takes its place.
        var right = Vector3.Normalize(Vector3.Cross(MathF.Abs(forward.Y) > 0.9f ? Vector3.UnitZ : Vector3.UnitY, forward));
        return (right, Vector3.Cross(forward, right), forward);
    }

    /// <summary>
    /// Unit balls with 12, 42 and 162 points, indexed by fineness. All lumps share them, so they
    /// must be copied and not changed.
    /// </summary>
    private static readonly (Vector3[] Points, (int, int, int)[] Faces)[] balls =
        [Icosahedron(), Halved(Icosahedron()), Halved(Halved(Icosahedron()))];

    /// <summary>A dented ball. With flat faces it is a rock, else a bush or the crown of a tree.</summary>
    /// <param name="fineness">0 has 20 faces, 1 has 80, 2 has 320.</param>
    /// <param name="tone">Returns the brightness for a height from -1 to 1.</param>
    public void Lump(
        Vector3 middle, Vector3 radius, float dents, int seed, int fineness, bool flat, Func<float, float> tone, float lowest = -1)
    {
        var (points, faces) = balls[fineness];
        var placed = Array.ConvertAll(points, point =>
        {
            // The noise depends only on the point and the seed, so faces that share a point stay
            // joined after denting.
            float size = 1 + dents * SpaceNoise.Layers(point * 1.3f + new Vector3(seed * 7.1f), 2, seed);
            var dented = point * size;
            // The cut at the lowest height comes before scaling: -0.3 with a vertical radius of 2
            // flattens the underside 0.6 below the middle.
            return middle + dented with { Y = MathF.Max(dented.Y, lowest) } * radius;
        });
        if (!flat)
        {
            int first = Corners.Count;
            // Dividing by the radius gives the normal of the smooth ellipsoid, so dents change the
            // outline but not the shading.
            for (int i = 0; i < points.Length; i++)
                Add(placed[i], Vector3.Normalize(points[i] / radius),
                    new Vector2(MathF.Atan2(points[i].X, points[i].Z) * radius.X, placed[i].Y), tone(points[i].Y));
            foreach (var (a, b, c) in faces) Triple(first + a, first + b, first + c);
            return;
        }
        foreach (var (a, b, c) in faces)
        {
            var normal = Vector3.Normalize(Vector3.Cross(placed[b] - placed[a], placed[c] - placed[a]));
            if (Vector3.Dot(normal, points[a]) < 0) normal = -normal;
            // Flat faces take their tone from how far they look up, not from their height as
            // smooth ones do.
            float shade = tone(normal.Y);
            Triple(Add(placed[a], normal, BoxUv(placed[a], normal), shade), Add(placed[b], normal, BoxUv(placed[b], normal), shade),
                Add(placed[c], normal, BoxUv(placed[c], normal), shade));
        }
    }

    private static (Vector3[], (int, int, int)[]) Icosahedron()
    {
        const float g = 1.618034f;
        Vector3[] points =
        [
            new(-1, g, 0), new(1, g, 0), new(-1, -g, 0), new(1, -g, 0), new(0, -1, g), new(0, 1, g), new(0, -1, -g), new(0, 1, -g),
            new(g, 0, -1), new(g, 0, 1), new(-g, 0, -1), new(-g, 0, 1)
        ];
        return (Array.ConvertAll(points, Vector3.Normalize),
        [
            (0, 11, 5), (0, 5, 1), (0, 1, 7), (0, 7, 10), (0, 10, 11), (1, 5, 9), (5, 11, 4), (11, 10, 2), (10, 7, 6), (7, 1, 8),
            (3, 9, 4), (3, 4, 2), (3, 2, 6), (3, 6, 8), (3, 8, 9), (4, 9, 5), (2, 4, 11), (6, 2, 10), (8, 6, 7), (9, 8, 1),
        ]);
    }

    private static (Vector3[], (int, int, int)[]) Halved((Vector3[] Points, (int, int, int)[] Faces) ball)
    {
        var points = ball.Points.ToList();
        var middles = new Dictionary<(int, int), int>();
        int Middle(int a, int b)
        {
            // Neighbouring faces name their common edge in opposite directions; sorting the pair
            // lets both find the same middle, so 30 edges add 30 points and not 60.
            var key = (Math.Min(a, b), Math.Max(a, b));
            if (middles.TryGetValue(key, out int known)) return known;
            // Pushed out to the unit sphere; otherwise halving would only divide the flat faces.
            points.Add(Vector3.Normalize(points[a] + points[b]));
            return middles[key] = points.Count - 1;
        }
        var faces = new List<(int, int, int)>();
        foreach (var (a, b, c) in ball.Faces)
        {
            var (ab, bc, ca) = (Middle(a, b), Middle(b, c), Middle(c, a));
            faces.AddRange([(a, ab, ca), (b, bc, ab), (c, ca, bc), (ab, bc, ca)]);
        }
        return ([.. points], [.. faces]);
    }

    /// <summary>A star-shaped roof of branches round a trunk: its points hang lower than its notches.</summary>
    public void Skirt(Vector3 middle, Vector3 top, float radius, int points, float turn, float toneAtNotch, float toneAtPoint)
    {
        int tip = Add(top, Vector3.UnitY, new Vector2(0, -radius), toneAtNotch * 0.9f), first = Corners.Count;
        for (int i = 0; i <= 2 * points; i++)
        {
            // The remainder brings the last vertex back to exactly the first angle, which closes
            // the rim without a gap.
            var (sin, cos) = MathF.SinCos(turn + MathF.Tau * (i % (2 * points)) / (2 * points));
            bool isPoint = i % 2 == 0;
            float reach = isPoint ? radius : radius * 0.62f;
            // With a radius of 2, points reach 2 out and 0.32 down, notches 1.24 out and 0.24 up.
            var place = middle + new Vector3(sin * reach, isPoint ? -radius * 0.16f : radius * 0.12f, cos * reach);
            Add(place, Vector3.Normalize(new Vector3(sin, 0.75f, cos)), new Vector2(MathF.Tau * radius * i / (2 * points), 0),
                isPoint ? toneAtPoint : toneAtNotch);
            if (i > 0) Triple(tip, first + i - 1, first + i);
        }
    }

    /// <summary>A wire that sags between two points, as a ribbon that faces the driver.</summary>
    public void Wire(Vector3 from, Vector3 to, float sag, float width = 0.05f, int pieces = 5)
    {
        var across = new Vector3(0, width / 2, 0);
        int first = Corners.Count;
        // From farther away the wire would only flicker.
        var level = (DetailLevel)Math.Max((int)Level, (int)DetailLevel.Low);
        for (int i = 0; i <= pieces; i++)
        {
            float t = i / (float)pieces;
            // A parabola that is 0 at both ends and 1 halfway; with 5 pieces the lowest vertices,
            // at 0.4 and 0.6, hang by 0.96 of the sag.
            var place = Vector3.Lerp(from, to, t) - new Vector3(0, sag * 4 * t * (1 - t), 0);
            Add(place - across, -Vector3.UnitZ, Vector2.Zero);
            Add(place + across, -Vector3.UnitZ, Vector2.Zero);
            if (i == 0) continue;
            // The ribbon is visible from both sides, and from below.
            int a = first + 2 * i;
            // Triple would turn both copies the same way, towards the normal.
            Triangles.Add(new Triangle(a - 2, a - 1, a, level, Shade.None));
            Triangles.Add(new Triangle(a, a - 1, a + 1, level, Shade.None));
            Triangles.Add(new Triangle(a - 2, a, a - 1, level, Shade.None));
            Triangles.Add(new Triangle(a, a + 1, a - 1, level, Shade.None));
        }
    }

    /// <summary>A fan of blades, dark at the foot and light at the tips, lit like the ground it grows from.</summary>
    public void Tuft(Vector3 foot, float height, int blades, Rng rng, Vector3 tip, float lean = 0.5f)
    {
        for (int i = 0; i < blades; i++)
        {
            var (sin, cos) = MathF.SinCos(rng.Range(0f, MathF.Tau));
            float size = height * rng.Range(0.6f, 1.1f);
            var side = new Vector3(rng.Range(0.7f, 1f), 0, rng.Range(-0.3f, 0.3f)) * (size * 0.09f);
            int a = Add(foot - side, Vector3.UnitY, Vector2.Zero, 0.5f), b = Add(foot + side, Vector3.UnitY, Vector2.Zero, 0.5f);
            var color = Clad;
            // Add stores the current Clad in the vertex, so the tip's color is set just for this
            // one and then put back for the next blade and the caller.
            Clad = color with { Color = tip };
            int c = Add(foot + new Vector3(sin * lean * size, size, cos * lean * size * 0.5f), Vector3.UnitY, Vector2.Zero);
            Clad = color;
            // The normal points up and can't decide the winding, so face the blade towards the road's start.
            bool faces = Vector3.Cross(Corners[b].Position - Corners[a].Position, Corners[c].Position - Corners[a].Position).Z < 0;
            // The test uses positions that Place has already transformed, so it also holds on the
            // mirrored side of the road.
            Triangles.Add(faces ? new Triangle(a, b, c, Level, Shade.None) : new Triangle(a, c, b, Level, Shade.None));
        }
    }
}
