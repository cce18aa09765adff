using System.Buffers;
using ZstdSharp;

namespace Sorvik.Engine;

/// <summary>
/// Compresses a block of an asset losslessly. Pixels, samples and vertices resemble their neighbours, so it also tries delta-coded byte
/// planes: the first byte of every element, then the second, and so on.
/// </summary>
internal static class BlockCodec
{
    private const int Level = 6;

    /// <summary>The stride value that marks a block compressed without byte planes.</summary>
    private const int Plain = 0;

    [ThreadStatic] private static Decompressor? decompressor;

    /// <summary>Returns the smaller of both forms, with the stride that unpacks it.</summary>
    public static (byte[] Packed, int Stride) Pack(ReadOnlySpan<byte> data, int stride)
    {
        using var compressor = new Compressor(Level);
        byte[] plain = compressor.Wrap(data).ToArray();
        if (stride == Plain) return (plain, Plain);

        byte[] planes = new byte[data.Length];
        for (int plane = 0, next = 0; plane < stride; plane++)
            for (int i = plane; i < data.Length; i += stride) planes[next++] = (byte)(data[i] - (i < stride ? 0 : data[i - stride]));
        var packed = compressor.Wrap(planes);
        return packed.Length < plain.Length ? (packed.ToArray(), stride) : (plain, Plain);
    }

    public static void Unpack(ReadOnlySpan<byte> packed, int stride, Span<byte> data)
    {
        decompressor ??= new Decompressor();
        if (stride == Plain)
        {
            decompressor.Unwrap(packed, data);
            return;
        }
        byte[] planes = ArrayPool<byte>.Shared.Rent(data.Length);
        decompressor.Unwrap(packed, planes.AsSpan(0, data.Length));
        for (int plane = 0, next = 0; plane < stride; plane++)
        {
            byte value = 0;
            for (int i = plane; i < data.Length; i += stride) data[i] = value += planes[next++];
        }
        ArrayPool<byte>.Shared.Return(planes);
    }
}
