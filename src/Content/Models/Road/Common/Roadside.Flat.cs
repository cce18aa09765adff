using System.Numerics;

namespace Sorvik.Content;

// Boxes, boards and sheets.
public sealed partial class Roadside
{
    /// <summary>Whether the shapes that are added now lean so far that their undersides are seen.</summary>
    public bool IsTilted => Vector3.Normalize(Vector3.TransformNormal(Vector3.UnitY, Place)).Y < 0.95f;

    /// <summary>Without its underside, something tilted or above the driver's eyes would look like a shell, or like a line.</summary>
    private bool ShowsUnderside(Vector3 foot) => IsTilted || Vector3.Transform(foot, Place).Y > 6;

    /// <summary>
    /// A box between two corners. Its underside is left out where the driver can't see it.
    /// The bevels share the vertices of the flat faces, so edges look rounded and catch the light without extra vertices.
    /// </summary>
    public void Box(Vector3 low, Vector3 high, float bevel = 0, bool hasBottom = false)
    {
        hasBottom |= ShowsUnderside(low);
        bevel = MathF.Min(bevel, MathF.Min(high.X - low.X, MathF.Min(high.Y - low.Y, high.Z - low.Z)) * 0.45f);
        // Corner index: bit 0 is right, bit 1 up, bit 2 far. Each corner has one vertex for each of its three faces.
        Span<int> at = stackalloc int[24];
        for (int corner = 0; corner < 8; corner++)
        {
            var way = new Vector3(corner & 1, corner >> 1 & 1, corner >> 2) * 2 - Vector3.One;
            var outer = low + (way + Vector3.One) / 2 * (high - low);
            for (int axis = 0; axis < 3; axis++)
            {
                var normal = Vector3.Zero;
                normal[axis] = way[axis];
                var place = outer - (way - normal) * bevel;
                at[corner * 3 + axis] = !hasBottom && normal.Y < 0 ? -1 : Add(place, normal, BoxUv(place, normal));
            }
        }
        for (int axis = 0; axis < 3; axis++)
        {
            int u = 1 << (axis + 1) % 3, v = 1 << (axis + 2) % 3;
            for (int side = 0; side < 2; side++)
            {
                int first = side << axis;
                if (at[first * 3 + axis] >= 0)
                    Quad(at[first * 3 + axis], at[(first | u) * 3 + axis], at[(first | u | v) * 3 + axis], at[(first | v) * 3 + axis]);
            }
            if (bevel <= 0) continue;
            // The four edges along this axis.
            int a = (axis + 1) % 3, b = (axis + 2) % 3;
            for (int edge = 0; edge < 4; edge++)
            {
                int first = (edge & 1) * u | (edge >> 1) * v, last = first | 1 << axis;
                if (at[first * 3 + a] >= 0 && at[first * 3 + b] >= 0)
                    Quad(at[first * 3 + a], at[last * 3 + a], at[last * 3 + b], at[first * 3 + b]);
            }
        }
        if (bevel <= 0) return;
        for (int corner = 0; corner < 8; corner++)
            if (at[corner * 3 + 1] >= 0) Triple(at[corner * 3], at[corner * 3 + 1], at[corner * 3 + 2]);
    }

    /// <summary>A box that stands on the middle of its underside.</summary>
    public void Block(Vector3 foot, Vector3 size, float bevel = 0) =>
        Box(foot - new Vector3(size.X / 2, 0, size.Z / 2), foot + new Vector3(size.X / 2, size.Y, size.Z / 2), bevel);

    /// <summary>A box that narrows towards its top by the given amounts at the sides, the front and the back.</summary>
    public void Frustum(Vector3 low, Vector3 high, float sides, float front, float back)
    {
        Span<Vector3> foot = [new(low.X, low.Y, low.Z), new(high.X, low.Y, low.Z), new(high.X, low.Y, high.Z), new(low.X, low.Y, high.Z)];
        Span<Vector3> top =
        [
            new(low.X + sides, high.Y, low.Z + back), new(high.X - sides, high.Y, low.Z + back),
            new(high.X - sides, high.Y, high.Z - front), new(low.X + sides, high.Y, high.Z - front),
        ];
        for (int i = 0; i < 4; i++)
        {
            int next = (i + 1) % 4;
            var normal = Vector3.Normalize(Vector3.Cross(top[i] - foot[i], foot[next] - foot[i]));
            if (Vector3.Dot(normal, (foot[i] + foot[next]) / 2 - (low + high) / 2) < 0) normal = -normal;
            Sheet(foot[i], foot[next], top[next], top[i], normal);
        }
        Sheet(top[0], top[1], top[2], top[3], Vector3.UnitY);
        if (ShowsUnderside(low)) Sheet(foot[0], foot[1], foot[2], foot[3], -Vector3.UnitY);
    }

    /// <summary>A beam from one point to another, as wide as it is high.</summary>
    public void Beam(Vector3 from, Vector3 to, float width, float height = 0, float bevel = 0)
    {
        if (height <= 0) height = width;
        var way = to - from;
        float length = way.Length();
        var forward = way / length;
        var right = MathF.Abs(forward.Y) > 0.99f ? Vector3.UnitX : Vector3.Normalize(Vector3.Cross(Vector3.UnitY, forward));
        var up = Vector3.Cross(forward, right);
        At(new Matrix4x4(right.X, right.Y, right.Z, 0, up.X, up.Y, up.Z, 0, forward.X, forward.Y, forward.Z, 0, from.X, from.Y, from.Z, 1),
            () => Box(new Vector3(-width / 2, -height / 2, 0), new Vector3(width / 2, height / 2, length), bevel, hasBottom: true));
    }

    /// <summary>
    /// A flat sheet that shows its picture from <paramref name="from"/> to <paramref name="to"/> (0 to 1 is all of it, y down).
    /// Writing stays readable where things are mirrored to the other side of the road.
    /// </summary>
    /// <param name="corner">Upper left, seen from its front.</param>
    public void Board(Vector3 corner, Vector3 right, Vector3 down, Vector2 from, Vector2 to, bool bothSides = false)
    {
        float metres = Clad.Cover.Metres();
        if (Place.GetDeterminant() < 0) (from.X, to.X) = (to.X, from.X);
        for (int side = 0; side < (bothSides ? 2 : 1); side++)
        {
            var normal = Vector3.Normalize(Vector3.Cross(right, down)) * (1 - 2 * side);
            Quad(
                Add(corner, normal, from * metres), Add(corner + right, normal, new Vector2(to.X, from.Y) * metres),
                Add(corner + right + down, normal, to * metres), Add(corner + down, normal, new Vector2(from.X, to.Y) * metres));
        }
    }

    /// <summary>A quad whose texture is mapped in metres. It faces along <paramref name="normal"/>.</summary>
    public void Sheet(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 normal, float toneAtStart = 1, float toneAtEnd = 1) =>
        Quad(Add(a, normal, BoxUv(a, normal), toneAtStart), Add(b, normal, BoxUv(b, normal), toneAtStart),
            Add(c, normal, BoxUv(c, normal), toneAtEnd), Add(d, normal, BoxUv(d, normal), toneAtEnd));

    /// <summary>A blade, a fin or a thin roof: a flat triangle or quad that is seen from both sides.</summary>
    public void Fin(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        // From the diagonals: two of the corners may coincide.
        var normal = Vector3.Normalize(Vector3.Cross(c - a, d - b));
        Sheet(a, b, c, d, normal);
        Sheet(a, b, c, d, -normal);
    }

    /// <summary>
    /// A skin over a grid of points, shaded as one rounded surface; its front is where <paramref name="outward"/> points.
    /// </summary>
    public void Skin(Vector3[,] points, Vector3 outward, Func<int, Clad> clad)
    {
        int rows = points.GetLength(0), columns = points.GetLength(1);
        for (int row = 0; row + 1 < rows; row++)
        {
            Clad = clad(row);
            int first = Corners.Count;
            for (int i = 0; i < columns; i++)
                for (int k = row; k <= row + 1; k++)
                {
                    var across = points[k, Math.Min(i + 1, columns - 1)] - points[k, Math.Max(i - 1, 0)];
                    var up = points[Math.Min(k + 1, rows - 1), i] - points[Math.Max(k - 1, 0), i];
                    var normal = Vector3.Normalize(Vector3.Cross(up, across));
                    if (Vector3.Dot(normal, outward) < 0) normal = -normal;
                    Add(points[k, i], normal, new Vector2(points[k, i].X, -points[k, i].Y));
                }
            for (int i = 0; i + 1 < columns; i++) Quad(first + 2 * i, first + 2 * i + 2, first + 2 * i + 3, first + 2 * i + 1);
        }
    }

    /// <summary>
    /// A profile in the x-y plane, extruded along z.
    /// The surface faces to the left of the direction from point to point. A round profile is shaded smoothly.
    /// </summary>
    public void Profile(ReadOnlySpan<Vector2> points, float from, float to, float step = 12, bool isRound = false)
    {
        int cuts = Math.Max(1, (int)MathF.Ceiling((to - from) / step));
        float around = 0;
        for (int i = 0; i + 1 < points.Length; i++)
        {
            Vector3 normal = Normal(points, i, i + 1), normalA = normal, normalB = normal;
            if (isRound)
                (normalA, normalB) = (Normal(points, Math.Max(i - 1, 0), i + 1), Normal(points, i, Math.Min(i + 2, points.Length - 1)));
            int a = -1, b = -1;
            for (int cut = 0; cut <= cuts; cut++)
            {
                float z = from + (to - from) * cut / cuts;
                var (start, end) = (new Vector3(points[i], z), new Vector3(points[i + 1], z));
                // A round profile is mapped by arc length, or its texture would break where the surface turns upward.
                float next = around + Vector2.Distance(points[i], points[i + 1]);
                int c = Add(start, normalA, isRound ? new Vector2(z, -around) : BoxUv(start, normal)),
                    d = Add(end, normalB, isRound ? new Vector2(z, -next) : BoxUv(end, normal));
                if (cut > 0) Quad(a, b, d, c);
                (a, b) = (c, d);
            }
            around += Vector2.Distance(points[i], points[i + 1]);
        }

        static Vector3 Normal(ReadOnlySpan<Vector2> points, int from, int to)
        {
            var way = Vector2.Normalize(points[to] - points[from]);
            return new Vector3(-way.Y, way.X, 0);
        }
    }
}
