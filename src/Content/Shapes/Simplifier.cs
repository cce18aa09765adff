using System.Numerics;

namespace Sorvik.Content;

/// <summary>
/// Simplifies a mesh by repeatedly collapsing the edge whose loss moves the surface least.
/// Continuing from one result to the next yields all levels of detail in one run.
/// </summary>
public sealed class Simplifier
{
    /// <summary>An error quadric: the sum of squared distances to a set of planes, as a function of position.</summary>
    private struct Quadric
    {
        public double XX, XY, XZ, XW, YY, YZ, YW, ZZ, ZW, WW;

        public static Quadric Of(Vector3 normal, Vector3 through, double weight)
        {
            double x = normal.X, y = normal.Y, z = normal.Z, w = -Vector3.Dot(normal, through);
            return new Quadric
            {
                XX = x * x * weight,
                XY = x * y * weight,
                XZ = x * z * weight,
                XW = x * w * weight,
                YY = y * y * weight,
                YZ = y * z * weight,
                YW = y * w * weight,
                ZZ = z * z * weight,
                ZW = z * w * weight,
                WW = w * w * weight,
            };
        }

        public void Add(in Quadric o)
        {
            XX += o.XX; XY += o.XY; XZ += o.XZ; XW += o.XW; YY += o.YY;
            YZ += o.YZ; YW += o.YW; ZZ += o.ZZ; ZW += o.ZW; WW += o.WW;
        }

        public readonly double ErrorAt(Vector3 p) =>
            XX * p.X * p.X + YY * p.Y * p.Y + ZZ * p.Z * p.Z + WW
            + 2 * (XY * p.X * p.Y + XZ * p.X * p.Z + YZ * p.Y * p.Z + XW * p.X + YW * p.Y + ZW * p.Z);

        /// <summary>The place where the sum is least, if there is exactly one.</summary>
        public readonly bool TryMinimize(out Vector3 place)
        {
            double a = YY * ZZ - YZ * YZ, b = XZ * YZ - XY * ZZ, c = XY * YZ - XZ * YY;
            double determinant = XX * a + XY * b + XZ * c;
            double size = XX + YY + ZZ;
            place = default;
            if (Math.Abs(determinant) < 1e-5 * size * size * size) return false;
            double d = XX * ZZ - XZ * XZ, e = XY * XZ - XX * YZ, f = XX * YY - XY * XY;
            place = new Vector3(
                (float)(-(a * XW + b * YW + c * ZW) / determinant),
                (float)(-(b * XW + d * YW + e * ZW) / determinant),
                (float)(-(c * XW + e * YW + f * ZW) / determinant));
            return true;
        }
    }

    private const double MaxRetriedCost = 1;

    private readonly List<Vector3> points;
    private readonly List<int> triangles;
    private readonly Quadric[] quadrics;
    private readonly List<int>[] around;
    private readonly int[] version;
    private readonly PriorityQueue<(int A, int B, int Version, Vector3 Place), double> edges = new();
    private int alive;

    /// <param name="importance">How much the surface around each point matters; 1 is normal, a figure's face is 10.</param>
    public Simplifier(Shape shape, Func<Vector3, float>? importance = null)
    {
        points = [.. shape.Points];
        triangles = [.. shape.Triangles];
        quadrics = new Quadric[points.Count];
        around = new List<int>[points.Count];
        version = new int[points.Count];
        for (int i = 0; i < around.Length; i++) around[i] = new List<int>(8);
        alive = triangles.Count / 3;
        for (int t = 0; t < triangles.Count; t += 3)
        {
            var area = shape.AreaNormal(t);
            float length = area.Length();
            for (int k = 0; k < 3; k++)
            {
                int point = triangles[t + k];
                around[point].Add(t);
                if (length > 0)
                    quadrics[point].Add(Quadric.Of(area / length, points[point], length * (importance?.Invoke(points[point]) ?? 1)));
            }
        }
        for (int t = 0; t < triangles.Count; t += 3)
            for (int k = 0; k < 3; k++)
            {
                int a = triangles[t + k], b = triangles[t + (k + 1) % 3];
                if (a < b) EnqueueEdge(a, b);
            }
    }

    /// <summary>Continues until at most that many triangles are left, and returns a copy of them.</summary>
    public Shape Reduce(int triangleCount)
    {
        while (alive > triangleCount && edges.TryDequeue(out var edge, out double cost))
        {
            var (a, b, seen, place) = edge;
            if (seen != version[a] + version[b] || around[a].Count == 0 || around[b].Count == 0) continue;
            if (CanCollapse(a, b, place)) Collapse(a, b, place);
            // The collapse may become possible later, so retry it before any much costlier one.
            else if (cost < MaxRetriedCost) edges.Enqueue(edge, cost * 2 + 1e-10);
        }
        var result = new Shape();
        result.Points.AddRange(points);
        for (int t = 0; t < triangles.Count; t += 3)
            if (triangles[t] >= 0) result.Add(triangles[t], triangles[t + 1], triangles[t + 2]);
        result.RemoveUnusedPoints();
        return result;
    }

    private void EnqueueEdge(int a, int b)
    {
        var sum = quadrics[a];
        sum.Add(quadrics[b]);
        var (pa, pb) = (points[a], points[b]);
        var place = (pa + pb) / 2;
        double cost = sum.ErrorAt(place);
        if (sum.TryMinimize(out var best) && Vector3.DistanceSquared(best, place) < Vector3.DistanceSquared(pa, pb))
            (place, cost) = (best, sum.ErrorAt(best));
        else if (sum.ErrorAt(pa) is var costA && costA < cost) (place, cost) = (pa, costA);
        // On flat ground all costs are 0: the shortest edge goes first, or long thin triangles appear.
        edges.Enqueue((a, b, version[a] + version[b], place), cost + 1e-9 * Vector3.DistanceSquared(pa, pb));
    }

    private bool CanCollapse(int a, int b, Vector3 place)
    {
        // An edge's ends may share only two neighbours; with more, the collapse would glue distant parts together.
        int common = 0;
        foreach (int t in around[a])
            for (int k = 0; k < 3; k++)
            {
                int other = triangles[t + k];
                if (other == a || other == b) continue;
                foreach (int u in around[b])
                    if (triangles[u] == other || triangles[u + 1] == other || triangles[u + 2] == other) { common++; break; }
            }
        if (common > 4) return false;
        return StaysUpright(a, b, place) && StaysUpright(b, a, place);
    }

    private bool StaysUpright(int moving, int other, Vector3 place)
    {
        foreach (int t in around[moving])
        {
            int i0 = triangles[t], i1 = triangles[t + 1], i2 = triangles[t + 2];
            if (i0 == other || i1 == other || i2 == other) continue;
            Vector3 p0 = points[i0], p1 = points[i1], p2 = points[i2];
            var before = Vector3.Cross(p1 - p0, p2 - p0);
            if (i0 == moving) p0 = place; else if (i1 == moving) p1 = place; else p2 = place;
            var after = Vector3.Cross(p1 - p0, p2 - p0);
            if (Vector3.Dot(before, after) < 0.2f * before.Length() * after.Length()) return false;
        }
        return true;
    }

    private void Collapse(int a, int b, Vector3 place)
    {
        points[a] = place;
        quadrics[a].Add(quadrics[b]);
        foreach (int t in around[b])
        {
            if (triangles[t] == a || triangles[t + 1] == a || triangles[t + 2] == a)
            {
                for (int k = 0; k < 3; k++)
                    if (triangles[t + k] != b) around[triangles[t + k]].Remove(t);
                triangles[t] = -1;
                alive--;
                continue;
            }
            for (int k = 0; k < 3; k++)
                if (triangles[t + k] == b) triangles[t + k] = a;
            around[a].Add(t);
        }
        around[b].Clear();
        version[a]++;
        // All edges at the merged point get a new cost; stale queue entries are recognised by their version.
        foreach (int t in around[a])
            for (int k = 0; k < 3; k++)
            {
                int other = triangles[t + k];
                if (other != a && triangles[t + (k + 1) % 3] == a) EnqueueEdge(a, other);
            }
    }
}
