using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Sorvik.Engine;

/// <summary>Where vertices fall in the picture, in pixels, and their distance.</summary>
internal unsafe struct Seen(float* across, float* up, float* depth)
{
    public readonly float* Across = across, Up = up, Depth = depth;
}

/// <summary>Projects vertices as the shaders do, and tells which triangles cover a pixel.</summary>
internal readonly unsafe struct PixelTest
{
    private readonly Vector4 acrossRow, upRow, depthRow;
    private readonly Vector2 bend, size;
    private readonly float eyeZ, mirror;

    public PixelTest(in FrameValues frame)
    {
        ref readonly var m = ref frame.ToClip;
        size = new Vector2(frame.Picture.X, frame.Picture.Y);
        (bend, mirror, eyeZ) = (new Vector2(frame.Bend.X, frame.Bend.Y), frame.Bend.Z, frame.Eye.Z);
        depthRow = new Vector4(m.M14, m.M24, m.M34, m.M44);
        // Half a picture for each unit, and the middle of the picture at 0.
        acrossRow = (new Vector4(m.M11, m.M21, m.M31, m.M41) + depthRow) * (size.X / 2);
        upRow = (new Vector4(m.M12, m.M22, m.M32, m.M42) + depthRow) * (size.Y / 2);
    }

    /// <summary>Eight vertices of a mesh, of which a copy stands somewhere in the world.</summary>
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

    /// <summary>Whether a triangle faces the camera and holds the middle of a pixel of the picture.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public bool Shows(in Seen seen, int a, int b, int c, bool bothSides)
    {
        // The driver rounds corners to a 256th of a pixel; this margin keeps what its rounding may bring in.
        const float Margin = 1 / 128f;
        const float Nearest = 0.05f;
        if (seen.Depth[a] < Nearest || seen.Depth[b] < Nearest || seen.Depth[c] < Nearest)
            // It reaches behind the camera, where no pixel can be told: the driver cuts it.
            return seen.Depth[a] >= Nearest || seen.Depth[b] >= Nearest || seen.Depth[c] >= Nearest;
        float ax = seen.Across[a], ay = seen.Up[a], bx = seen.Across[b], by = seen.Up[b], cx = seen.Across[c], cy = seen.Up[c];
        if (!bothSides && ((bx - ax) * (cy - ay) - (cx - ax) * (by - ay)) * mirror >= 0) return false;
        float left = Math.Min(ax, Math.Min(bx, cx)) - Margin, right = Math.Max(ax, Math.Max(bx, cx)) + Margin;
        float low = Math.Min(ay, Math.Min(by, cy)) - Margin, high = Math.Max(ay, Math.Max(by, cy)) + Margin;
        if (right < 0 || high < 0 || left > size.X || low > size.Y) return false;
        return MathF.Floor(right - 0.5f) >= MathF.Ceiling(left - 0.5f) && MathF.Floor(high - 0.5f) >= MathF.Ceiling(low - 0.5f);
    }
}
