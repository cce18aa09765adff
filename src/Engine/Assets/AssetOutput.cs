using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Sorvik.Engine;

/// <summary>Collects the finished assets of a job. It may be called from any thread.</summary>
public sealed class AssetOutput
{
    /// <summary><c>Stride</c> is the size of a pixel, sample or vertex, which helps to compress them; 0 where there is none.</summary>
    internal readonly record struct Made(AssetKind Kind, byte[] Data, int Stride);

    internal readonly SortedDictionary<string, Made> Assets = new(StringComparer.Ordinal);

    public void Raw(string name, ReadOnlySpan<byte> data) => Put(name, AssetKind.Raw, data.ToArray());

    public void Text(string name, string text) => Put(name, AssetKind.Text, Encoding.UTF8.GetBytes(text));

    /// <summary>Without parts, the whole mesh is one part. <paramref name="place"/> returns a vertex's position, for the bounds.</summary>
    public void Mesh<T>(
        string name, ReadOnlySpan<T> vertices, ReadOnlySpan<uint> indices, Func<T, Vector3> place, params ReadOnlySpan<MeshPart> parts)
        where T : unmanaged
    {
        if (parts.IsEmpty) parts = [new MeshPart(0, indices.Length)];
        var header = new MeshAsset.Header
        {
            Stride = Unsafe.SizeOf<T>(),
            VertexCount = vertices.Length,
            IndexCount = indices.Length,
            PartCount = parts.Length,
            Min = new Vector3(float.MaxValue),
            Max = new Vector3(float.MinValue),
        };
        foreach (var vertex in vertices)
        {
            header.Min = Vector3.Min(header.Min, place(vertex));
            header.Max = Vector3.Max(header.Max, place(vertex));
        }
        foreach (uint index in indices)
            if (index >= vertices.Length) throw new ArgumentException($"Mesh '{name}' has a triangle without a vertex");
        Put(name, AssetKind.Mesh,
            Join(Bytes(header), MemoryMarshal.AsBytes(parts), MemoryMarshal.AsBytes(indices), MemoryMarshal.AsBytes(vertices)),
            header.Stride);
    }

    /// <summary>
    /// Adds a texture, or a texture array when <paramref name="pixels"/> holds several pictures, and generates its mipmaps.
    /// Set <paramref name="alphaIsOpacity"/> unless alpha means gloss or glow: transparent pixels then don't darken edges in the mipmaps.
    /// </summary>
    public void Texture(
        string name, int width, int height, PixelFormat format, ReadOnlySpan<byte> pixels, bool levels = true, bool alphaIsOpacity = false)
    {
        int layer = width * height * (int)format;
        if (pixels.Length == 0 || pixels.Length % layer != 0)
            throw new ArgumentException($"Texture '{name}' has {pixels.Length} bytes, a layer {layer}");
        var header = new TextureAsset.Header
        {
            Width = width,
            Height = height,
            Layers = pixels.Length / layer,
            Format = format,
            Levels = levels ? 1 + BitOperations.Log2((uint)Math.Max(width, height)) : 1,
        };
        Put(name, AssetKind.Texture, Join(Bytes(header), PictureLevels.Make(header, pixels, alphaIsOpacity)), (int)format);
    }

    /// <summary>
    /// Adds a texture with ready-made mipmaps, each half as wide and high as the one before. The last may be larger than one pixel.
    /// </summary>
    public void Texture(string name, int width, int height, PixelFormat format, IReadOnlyList<byte[]> levels)
    {
        var header = new TextureAsset.Header { Width = width, Height = height, Layers = 1, Format = format, Levels = levels.Count };
        for (int level = 0; level < levels.Count; level++)
            if (levels[level].Length != TextureAsset.LevelBytes(header, level))
                throw new ArgumentException(
                    $"Level {level} of texture '{name}' has {levels[level].Length} bytes, not {TextureAsset.LevelBytes(header, level)}");
        Put(name, AssetKind.Texture, Join(Bytes(header), levels.SelectMany(static level => level).ToArray()), (int)format);
    }

    public void Sound(string name, int rate, int channels, ReadOnlySpan<short> samples) =>
        Put(name, AssetKind.Sound, Join(Bytes(new SoundAsset.Header { Rate = rate, Channels = channels }), MemoryMarshal.AsBytes(samples)),
            channels * sizeof(short));

    public void Clip(string name, float length, bool loops, int channels, ReadOnlySpan<float> values)
    {
        var header = new ClipAsset.Header
        {
            Length = length,
            Loops = loops ? 1 : 0,
            Frames = values.Length / channels,
            Channels = channels
        };
        Put(name, AssetKind.Clip, Join(Bytes(header), MemoryMarshal.AsBytes(values)));
    }

    private void Put(string name, AssetKind kind, byte[] data, int stride = 0)
    {
        lock (Assets)
            if (!Assets.TryAdd(name, new Made(kind, data, stride))) throw new ArgumentException($"Two assets are called '{name}'");
    }

    private static ReadOnlySpan<byte> Bytes<T>(in T header) where T : unmanaged =>
        MemoryMarshal.AsBytes(new ReadOnlySpan<T>(in header)).ToArray();

    private static byte[] Join(ReadOnlySpan<byte> a, ReadOnlySpan<byte> b, ReadOnlySpan<byte> c = default, ReadOnlySpan<byte> d = default)
    {
        var all = new byte[a.Length + b.Length + c.Length + d.Length];
        a.CopyTo(all);
        b.CopyTo(all.AsSpan(a.Length));
        c.CopyTo(all.AsSpan(a.Length + b.Length));
        d.CopyTo(all.AsSpan(a.Length + b.Length + c.Length));
        return all;
    }
}
