using System.Numerics;

namespace Sorvik.Content;

/// <summary>Smooth noise from -1 to 1, the same on every machine.</summary>
public static class Noise
{
    /// <summary>Gradient noise; its features are about 1 unit large.</summary>
    public static float At(Vector3 p, int seed = 0)
    {
        int x = (int)MathF.Floor(p.X), y = (int)MathF.Floor(p.Y), z = (int)MathF.Floor(p.Z);
        var f = p - new Vector3(x, y, z);
        var s = f * f * f * (f * (f * 6 - new Vector3(15)) + new Vector3(10));
        float Corner(int i, int j, int k)
        {
            uint h = Hash(x + i, y + j, z + k, seed) & 15;
            float u = h < 8 ? f.X - i : f.Y - j;
            float v = h < 4 ? f.Y - j : h is 12 or 14 ? f.X - i : f.Z - k;
            return ((h & 1) == 0 ? u : -u) + ((h & 2) == 0 ? v : -v);
        }
        float a = Mix(Mix(Corner(0, 0, 0), Corner(1, 0, 0), s.X), Mix(Corner(0, 1, 0), Corner(1, 1, 0), s.X), s.Y);
        float b = Mix(Mix(Corner(0, 0, 1), Corner(1, 0, 1), s.X), Mix(Corner(0, 1, 1), Corner(1, 1, 1), s.X), s.Y);
        return Mix(a, b, s.Z);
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

    /// <summary>An even random number from 0 to 1 for a grid point.</summary>
    public static float Value(int x, int y, int z, int seed = 0) => (Hash(x, y, z, seed) >> 8) / (float)(1 << 24);

    private static uint Hash(int x, int y, int z, int seed)
    {
        uint h = (uint)x * 0x8da6b343u ^ (uint)y * 0xd8163841u ^ (uint)z * 0xcb1ab31fu ^ (uint)seed * 0x165667b1u;
        h = (h ^ h >> 15) * 0x2c1b3c6du;
        h = (h ^ h >> 12) * 0x297a2d39u;
        return h ^ h >> 15;
    }

    private static float Mix(float a, float b, float t) => a + (b - a) * t;
}
