/*
 * Builds one array that holds a picture and its smaller copies, level 0 first, each level with all
 * its layers. Make sizes the array from the header, copies the given pixels to the front and has
 * Halve compute each level from the one before. Halve averages each channel alone, or calls
 * Average to weight colours by alpha.
 */
namespace Sorvik.Engine;

/// <summary>Generates mipmaps by averaging squares of four pixels.</summary>
internal static class PictureLevels
{
    public static byte[] Make(in TextureAsset.Header header, ReadOnlySpan<byte> pixels, bool alphaIsOpacity)
    {
        int total = 0;
        for (int level = 0; level < header.Levels; level++) total += TextureAsset.LevelBytes(header, level);
        var all = new byte[total];
        pixels.CopyTo(all);
        int from = 0;
        for (int level = 1; level < header.Levels; level++)
        {
            int size = TextureAsset.LevelBytes(header, level - 1);
            Halve(header, level, all.AsSpan(from, size), all.AsSpan(from + size), alphaIsOpacity && header.Format == PixelFormat.Rgba8);
            from += size;
        }
        return all;
    }

    private static void Halve(in TextureAsset.Header header, int level, ReadOnlySpan<byte> large, Span<byte> small, bool weighted)
    {
        int channels = (int)header.Format;
        // Odd sides round down: a level 5 wide becomes 2 wide, from columns 0 to 3, and column 4
        // is not read.
        int wide = Math.Max(1, header.Width >> (level - 1)), high = Math.Max(1, header.Height >> (level - 1));
        int width = Math.Max(1, wide / 2), height = Math.Max(1, high / 2);
        int at = 0;
        for (int layer = 0; layer < header.Layers; layer++)
        {
            var source = large.Slice(layer * wide * high * channels, wide * high * channels);
            for (int y = 0; y < height; y++)
                for (int x = 0; x < width; x++)
                {
                    // The limit matters only where a side is already 1 pixel: the same row or
                    // column then counts twice, and the average stays right.
                    int right = Math.Min(2 * x + 1, wide - 1), below = Math.Min(2 * y + 1, high - 1);
                    int a = (2 * y * wide + 2 * x) * channels, b = (2 * y * wide + right) * channels;
                    int c = (below * wide + 2 * x) * channels, d = (below * wide + right) * channels;
                    if (weighted) Average(source, a, b, c, d, small.Slice(at, 4));
                    else
                        for (int i = 0; i < channels; i++)
                            small[at + i] = (byte)((source[a + i] + source[b + i] + source[c + i] + source[d + i] + 2) / 4);
                    at += channels;
                }
        }
    }

    private static void Average(ReadOnlySpan<byte> source, int a, int b, int c, int d, Span<byte> result)
    {
        int alphaA = source[a + 3], alphaB = source[b + 3], alphaC = source[c + 3], alphaD = source[d + 3];
        int sum = alphaA + alphaB + alphaC + alphaD;
        for (int i = 0; i < 3; i++)
        {
            // Weighting keeps the hidden colour of clear pixels out of the edges. One opaque pixel
            // of red 200 beside three clear black ones gives (200 * 255 + 127) / 255 = 200, where
            // a plain average gives 50. If all four are clear there is no weight to divide by, so
            // the plain average is used.
            result[i] = sum == 0
                ? (byte)((source[a + i] + source[b + i] + source[c + i] + source[d + i] + 2) / 4)
                : (byte)((source[a + i] * alphaA + source[b + i] * alphaB + source[c + i] * alphaC
                    + source[d + i] * alphaD + sum / 2) / sum);
        }
        result[3] = (byte)((sum + 2) / 4);
    }
}
