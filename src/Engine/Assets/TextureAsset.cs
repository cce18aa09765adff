using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Sorvik.Engine;

/// <summary>One byte per channel; each value is the size of a pixel in bytes.</summary>
public enum PixelFormat { R8 = 1, Rg8 = 2, Rgba8 = 4 }

/// <summary>A texture or texture array with all its mipmaps, first row at the top.</summary>
public readonly struct TextureAsset
{
    [StructLayout(LayoutKind.Sequential)]
    internal struct Header
    {
        public int Width, Height, Layers, Levels;
        public PixelFormat Format;
        public int Reserved0, Reserved1, Reserved2;
    }

    private readonly AssetBytes data;
    private readonly Header header;

    internal TextureAsset(AssetBytes data)
    {
        this.data = data;
        header = data.Header<Header>();
    }

    public int Width => header.Width;
    public int Height => header.Height;
    public int Layers => header.Layers;
    public int Levels => header.Levels;
    public PixelFormat Format => header.Format;

    /// <summary>All layers of one mipmap level, laid out as OpenGL takes them in one call.</summary>
    public ReadOnlySpan<byte> Level(int level)
    {
        int from = Unsafe.SizeOf<Header>();
        for (int i = 0; i < level; i++) from += LevelBytes(header, i);
        return data.Slice<byte>(from, LevelBytes(header, level));
    }

    internal void Release() => data.Release();

    internal static int LevelBytes(in Header header, int level) =>
        Math.Max(1, header.Width >> level) * Math.Max(1, header.Height >> level) * header.Layers * (int)header.Format;
}
