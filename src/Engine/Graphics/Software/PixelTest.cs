using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Sorvik.Engine;

/// <summary>Projected vertices: their positions in pixels, and their depths.</summary>
internal unsafe struct Seen(float* across, float* up, float* depth)
{
    public readonly float* Across = across, Up = up, Depth = depth;
}

/// <summary>Projects vertices as the shaders do, and tells which triangles cover a pixel.</summary>
internal readonly unsafe struct PixelTest
{
    /// <summary>The driver snaps vertices to 1/256 pixel; this margin keeps triangles that may cover a pixel after snapping.</summary>
    private const float Margin = 1 / 128f;

    /// <summary>A triangle with more pixels than this in its bounding box nearly always covers one, so it is kept untested.</summary>
    private const int MostTried = 12;

    private readonly Vector4 acrossRow, upRow, depthRow;
    private readonly Vector2 bend, size;
    private readonly float eyeZ, mirror;

    public PixelTest(in FrameValues frame)
    {
        ref readonly var m = ref frame.ToClip;
        size = new Vector2(frame.Picture.X, frame.Picture.Y);
        (bend, mirror, eyeZ) = (new Vector2(frame.Bend.X, frame.Bend.Y), frame.Bend.Z, frame.Eye.Z);
        depthRow = new Vector4(m.M14, m.M24, m.M34, m.M44);
        // Fold the viewport transform into the rows, so that clip space maps straight to pixels.
        acrossRow = (new Vector4(m.M11, m.M21, m.M31, m.M41) + depthRow) * (size.X / 2);
        upRow = (new Vector4(m.M12, m.M22, m.M32, m.M42) + depthRow) * (size.Y / 2);
    }

    /// <summary>Projects eight vertices of a mesh instance.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public void Project(in Instance copy, Vector256<float> x, Vector256<float> y, Vector256<float> z, in Seen to, int at)
    {
        var worldZ = Along(copy.RowZ, x, y, z);
        var k = (worldZ - Vector256.Create(eyeZ)) * 0.01f;
        k *= k;
        var worldX = Along(copy.RowX, x, y, z) + k * bend.X;
        var worldY = Along(copy.RowY, x, y, z) * mirror + k * bend.Y;
        var depth = Along(depthRow, worldX, worldY, worldZ);
        (Along(acrossRow, worldX, worldY, worldZ) / depth).Store(to.Across + at);
        (Along(upRow, worldX, worldY, worldZ) / depth).Store(to.Up + at);
        depth.Store(to.Depth + at);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static Vector256<float> Along(Vector4 row, Vector256<float> x, Vector256<float> y, Vector256<float> z) =>
        x * row.X + y * row.Y + (z * row.Z + Vector256.Create(row.W));

    /// <summary>Whether a triangle faces the camera and covers the centre of a pixel.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public bool Shows(in Seen seen, int a, int b, int c, bool bothSides)
    {
        const float Nearest = 0.05f;
        if (seen.Depth[a] < Nearest || seen.Depth[b] < Nearest || seen.Depth[c] < Nearest)
            // The triangle reaches behind the camera and can't be tested here; the driver clips it.
            return seen.Depth[a] >= Nearest || seen.Depth[b] >= Nearest || seen.Depth[c] >= Nearest;
        float ax = seen.Across[a], ay = seen.Up[a], bx = seen.Across[b], by = seen.Up[b], cx = seen.Across[c], cy = seen.Up[c];
        float area = (bx - ax) * (cy - ay) - (cx - ax) * (by - ay);
        if (!bothSides && area * mirror >= 0) return false;
        Vector2 first = new(ax, ay), second = new(bx, by), third = new(cx, cy);
        var low = Vector2.MinNative(first, Vector2.MinNative(second, third)) - new Vector2(Margin);
        var high = Vector2.MaxNative(first, Vector2.MaxNative(second, third)) + new Vector2(Margin);
        if (high.X < 0 || high.Y < 0 || low.X > size.X || low.Y > size.Y) return false;
        var from = new Vector2(MathF.Ceiling(low.X - 0.5f), MathF.Ceiling(low.Y - 0.5f));
        float columns = MathF.Floor(high.X - 0.5f) - from.X + 1, rows = MathF.Floor(high.Y - 0.5f) - from.Y + 1;
        if (columns < 1 || rows < 1) return false;
        if (!(columns * rows <= MostTried)) return true;
        from += new Vector2(0.5f);
        return HoldsAny(first - from, second - from, third - from, area < 0 ? -1 : 1, (int)columns, (int)rows);
    }

    /// <summary>Tests some pixel centres against all three edges at once. The corners are relative to the first of those pixels.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static bool HoldsAny(Vector2 a, Vector2 b, Vector2 c, float turn, int columns, int rows)
    {
        Vector128<float> x = Vector128.Create(a.X, b.X, c.X, a.X), y = Vector128.Create(a.Y, b.Y, c.Y, a.Y);
        var next = Vector128.Create(1, 2, 0, 1);
        var perColumn = (y - Vector128.Shuffle(y, next)) * turn;
        var perRow = (Vector128.Shuffle(x, next) - x) * turn;
        var inside = (Vector128.Abs(perColumn) + Vector128.Abs(perRow)) * Margin - perColumn * x - perRow * y;
        for (int row = 0; row < rows; row++, inside += perRow)
        {
            var here = inside;
            for (int column = 0; column < columns; column++, here += perColumn)
                if (Vector128.GreaterThanOrEqualAll(here, Vector128<float>.Zero)) return true;
        }
        return false;
    }
}
