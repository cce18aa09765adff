using System.Numerics;
using System.Runtime.Intrinsics;

namespace Sorvik.Content;

/// <summary>Smooth noise in space, from -1 to 1, the same on every machine.</summary>
public static class SpaceNoise
{
    private static readonly Vector256<uint> right = Vector256.Create(0u, 1, 0, 1, 0, 1, 0, 1);
    private static readonly Vector256<uint> above = Vector256.Create(0u, 0, 1, 1, 0, 0, 1, 1);
    private static readonly Vector256<uint> behind = Vector256.Create(0u, 0, 0, 0, 1, 1, 1, 1);

    /// <summary>
    /// Gradient noise with features about 1 unit large.
    /// A cell's eight corners are computed in one vector, because shapes sample it billions of times.
    /// </summary>
    public static float At(Vector3 p, int seed = 0)
    {
        float floorX = MathF.Floor(p.X), floorY = MathF.Floor(p.Y), floorZ = MathF.Floor(p.Z);
        var f = p - new Vector3(floorX, floorY, floorZ);
        var s = f * f * f * (f * (f * 6 - new Vector3(15)) + new Vector3(10));
        var h = Hash(Vector256.Create((uint)(int)floorX) + right, Vector256.Create((uint)(int)floorY) + above,
            Vector256.Create((uint)(int)floorZ) + behind, seed)
            & Vector256.Create(15u);

        // The offset from each corner to the point, and one of twelve gradients picked by the corner's hash.
        var x = Vector256.Create(f.X) - Vector256.ConvertToSingle(right.AsInt32());
        var y = Vector256.Create(f.Y) - Vector256.ConvertToSingle(above.AsInt32());
        var z = Vector256.Create(f.Z) - Vector256.ConvertToSingle(behind.AsInt32());
        var u = Vector256.ConditionalSelect(Vector256.LessThan(h, Vector256.Create(8u)).AsSingle(), x, y);
        var isX = Vector256.Equals(h & Vector256.Create(13u), Vector256.Create(12u)).AsSingle();
        var v = Vector256.ConditionalSelect(Vector256.LessThan(h, Vector256.Create(4u)).AsSingle(), y,
            Vector256.ConditionalSelect(isX, x, z));
        u = (u.AsUInt32() ^ (h << 31)).AsSingle();
        v = (v.AsUInt32() ^ (h >> 1 << 31)).AsSingle();

        float ax = 1 - s.X, ay = 1 - s.Y, az = 1 - s.Z;
        var weight = Vector256.Create(ax, s.X, ax, s.X, ax, s.X, ax, s.X) * Vector256.Create(ay, ay, s.Y, s.Y, ay, ay, s.Y, s.Y)
            * Vector256.Create(az, az, az, az, s.Z, s.Z, s.Z, s.Z);
        return Vector256.Sum((u + v) * weight);
    }

    /// <summary>Several sizes of noise on top of each other, each half as large and half as strong as the one before.</summary>
    public static float Layers(Vector3 p, int layers, int seed = 0)
    {
        float sum = 0, strength = 1, total = 0;
        for (int i = 0; i < layers; i++)
        {
            sum += At(p, seed + i) * strength;
            total += strength;
            strength *= 0.5f;
            p *= 2;
        }
        return sum / total;
    }

    /// <summary>A uniform random number from 0 to 1 for a grid point.</summary>
    public static float Value(int x, int y, int z, int seed = 0) => (Hash(x, y, z, seed) >> 8) / (float)(1 << 24);

    private static uint Hash(int x, int y, int z, int seed)
    {
        uint h = (uint)x * 0x8da6b343u ^ (uint)y * 0xd8163841u ^ (uint)z * 0xcb1ab31fu ^ (uint)seed * 0x165667b1u;
        h = (h ^ h >> 15) * 0x2c1b3c6du;
        h = (h ^ h >> 12) * 0x297a2d39u;
        return h ^ h >> 15;
    }

    private static Vector256<uint> Hash(Vector256<uint> x, Vector256<uint> y, Vector256<uint> z, int seed)
    {
        var h = x * 0x8da6b343u ^ y * 0xd8163841u ^ z * 0xcb1ab31fu ^ Vector256.Create((uint)seed * 0x165667b1u);
        h = (h ^ h >> 15) * 0x2c1b3c6du;
        h = (h ^ h >> 12) * 0x297a2d39u;
        return h ^ h >> 15;
    }
}
