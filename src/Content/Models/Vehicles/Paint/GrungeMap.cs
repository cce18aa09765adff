using System.Numerics;

namespace Sorvik.Content;

/// <summary>
/// Scratches and dirt for bare metal, tiling: red and green decide where edges are worn bright, blue where dirt sits, alpha where blood
/// does.
/// </summary>
internal static class GrungeMap
{
    public const int Size = 256;

    public static byte[] Draw()
    {
        var pixels = new byte[Size * Size * 4];
        Parallel.For(0, Size, y =>
        {
            for (int x = 0; x < Size; x++)
            {
                var p = new Vector2(x + 0.5f, y + 0.5f) / Size;
                int at = (y * Size + x) * 4;
                pixels[at] = Byte(TileNoise.Layers(p, 4, 4, 1), 0.9f);
                pixels[at + 1] = Byte(TileNoise.Layers(p, 13, 3, 2), 0.9f);
                pixels[at + 2] = Byte(TileNoise.Layers(p, 6, 3, 3), 1.1f);
                pixels[at + 3] = Byte(TileNoise.Layers(p, 9, 3, 4), 1.2f);
            }
        });
        return pixels;
    }

    private static byte Byte(float noise, float strength) => (byte)(Math.Clamp(0.5f + noise * strength, 0, 1) * 255);
}
