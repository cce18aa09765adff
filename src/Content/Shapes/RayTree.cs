using System.Numerics;

namespace Sorvik.Content;

/// <summary>
/// A bounding volume hierarchy for raycasts against triangles, used for baked light, occlusion and mounting parts. Queries are thread-safe.
/// </summary>
public sealed class RayTree
{
    private struct Branch
    {
        public Vector3 Low, High;
        /// <summary>
        /// In a leaf, <see cref="First"/> is the first triangle.
        /// Otherwise it is the second child's index, and the first child follows this node.
        /// </summary>
        public int First, Count;
    }

    private readonly Solid.Face[] faces;
    private readonly Branch[] branches;
    private int used;

    public RayTree(IEnumerable<Solid.Face> triangles)
    {
        faces = triangles.ToArray();
        branches = new Branch[Math.Max(1, faces.Length * 2)];
        if (faces.Length > 0) Grow(0, faces.Length);
    }

    public Solid.Face this[int face] => faces[face];

    /// <summary>The distance to the nearest triangle within <paramref name="reach"/>, and its index; infinity and -1 for a miss.</summary>
    public (float Distance, int Face) Hit(Vector3 from, Vector3 direction, float reach = float.MaxValue)
    {
        var (best, found) = (reach, -1);
        if (faces.Length == 0) return (float.PositiveInfinity, -1);
        var inverse = Vector3.One / direction;
        Span<int> open = stackalloc int[64];
        int depth = 0;
        open[depth++] = 0;
        while (depth > 0)
        {
            int at = open[--depth];
            ref readonly var branch = ref branches[at];
            if (!Crosses(branch, from, inverse, best)) continue;
            if (branch.Count == 0)
            {
                open[depth++] = branch.First;
                open[depth++] = at + 1;
                continue;
            }
            for (int i = branch.First; i < branch.First + branch.Count; i++)
                if (Distance(faces[i], from, direction) is var distance && distance > 0 && distance < best) (best, found) = (distance, i);
        }
        return found < 0 ? (float.PositiveInfinity, -1) : (best, found);
    }

    /// <summary>
    /// How much of the sky over a surface is free, 0 to 1; what is further away than <paramref name="reach"/> does not count.
    /// </summary>
    public float Openness(Vector3 at, Vector3 normal, int rays = 32, float reach = 1.1f, float groundShare = 0.35f) =>
        Look(at, normal, rays, reach, groundShare).Open;

    /// <summary>
    /// The openness at each corner of a mesh. A corner that ends within another shape is dark there, and would blacken the whole face, of
    /// which most may be seen. So it takes the light from the middle of its faces.
    /// </summary>
    public float[] Openness(Corner[] corners, uint[] indices, int rays = 32)
    {
        var open = new float[corners.Length];
        var isWithin = new bool[corners.Length];
        Parallel.For(0, corners.Length, i => (open[i], isWithin[i]) = Look(corners[i].Position, corners[i].Normal, rays));
        foreach (uint[] face in indices.Chunk(3))
        {
            if (!Array.Exists(face, corner => isWithin[corner])) continue;
            var (a, b, c) = (corners[face[0]], corners[face[1]], corners[face[2]]);
            var middle = Look((a.Position + b.Position + c.Position) / 3, Vector3.Normalize(a.Normal + b.Normal + c.Normal), rays);
            if (middle.IsWithin) continue;
            foreach (uint corner in face)
                if (isWithin[corner]) open[corner] = MathF.Max(open[corner], middle.Open);
        }
        return open;
    }

    /// <summary>A place lies within a shape if most rays from there hit a face from behind.</summary>
    private (float Open, bool IsWithin) Look(Vector3 at, Vector3 normal, int rays, float reach = 1.1f, float groundShare = 0.35f)
    {
        var side = Vector3.Normalize(Vector3.Cross(normal, MathF.Abs(normal.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX));
        var other = Vector3.Cross(normal, side);
        var start = at + normal * 0.02f;
        float free = 0;
        int behind = 0;
        for (int i = 0; i < rays; i++)
        {
            // A spiral of cosine-weighted directions over the hemisphere.
            float radius = MathF.Sqrt((i + 0.5f) / rays), turn = i * 2.39996f;
            var (sin, cos) = MathF.SinCos(turn);
            var direction = side * (radius * cos) + other * (radius * sin) + normal * MathF.Sqrt(1 - radius * radius);
            var (distance, face) = Hit(start, direction, reach);
            if (face < 0) free += direction.Y < 0 && start.Y + direction.Y * reach < 0 ? groundShare : 1;
            else
            {
                free += 0.6f * distance / reach;
                if (Vector3.Dot(direction, faces[face].Area) > 0) behind++;
            }
        }
        return (free / rays, behind > rays / 2);
    }

    private int Grow(int from, int count)
    {
        int self = used++;
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        var (lowMiddle, highMiddle) = (low, high);
        for (int i = from; i < from + count; i++)
        {
            ref readonly var face = ref faces[i];
            low = Vector3.Min(low, Vector3.Min(face.A, Vector3.Min(face.B, face.C)));
            high = Vector3.Max(high, Vector3.Max(face.A, Vector3.Max(face.B, face.C)));
            var middle = Middle(face);
            (lowMiddle, highMiddle) = (Vector3.Min(lowMiddle, middle), Vector3.Max(highMiddle, middle));
        }
        branches[self] = new Branch { Low = low, High = high, First = from, Count = count };
        if (count <= 4) return self;
        var size = highMiddle - lowMiddle;
        int axis = size.X >= size.Y && size.X >= size.Z ? 0 : size.Y >= size.Z ? 1 : 2;
        faces.AsSpan(from, count).Sort((a, b) => Middle(a)[axis].CompareTo(Middle(b)[axis]));
        Grow(from, count / 2);
        branches[self].First = Grow(from + count / 2, count - count / 2);
        branches[self].Count = 0;
        return self;
    }

    private static Vector3 Middle(in Solid.Face face) => (face.A + face.B + face.C) / 3;

    private static bool Crosses(in Branch box, Vector3 from, Vector3 inverse, float reach)
    {
        var (a, b) = ((box.Low - from) * inverse, (box.High - from) * inverse);
        var (near, far) = (Vector3.Min(a, b), Vector3.Max(a, b));
        float enter = MathF.Max(near.X, MathF.Max(near.Y, near.Z)), leave = MathF.Min(far.X, MathF.Min(far.Y, far.Z));
        return leave >= MathF.Max(enter, 0) && enter < reach;
    }

    private static float Distance(in Solid.Face face, Vector3 from, Vector3 direction)
    {
        var (ab, ac) = (face.B - face.A, face.C - face.A);
        var across = Vector3.Cross(direction, ac);
        float determinant = Vector3.Dot(ab, across);
        if (MathF.Abs(determinant) < 1e-12f) return -1;
        var way = from - face.A;
        float u = Vector3.Dot(way, across) / determinant;
        if (u < 0 || u > 1) return -1;
        var turned = Vector3.Cross(way, ab);
        float v = Vector3.Dot(direction, turned) / determinant;
        return v < 0 || u + v > 1 ? -1 : Vector3.Dot(ac, turned) / determinant;
    }
}
