using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Sorvik.Engine;

/// <summary>An animation as rows of numbers, one row per evenly spaced frame. The last frame of a looping clip equals its first.</summary>
public readonly struct ClipAsset
{
    [StructLayout(LayoutKind.Sequential)]
    internal struct Header
    {
        public float Length;
        public int Loops, Frames, Channels;
    }

    private readonly AssetBytes data;
    private readonly Header header;

    internal ClipAsset(AssetBytes data)
    {
        this.data = data;
        header = data.Header<Header>();
    }

    public float Length => header.Length;
    public bool Loops => header.Loops != 0;
    public int Frames => header.Frames;
    public int Channels => header.Channels;
    public ReadOnlySpan<float> Values => MemoryMarshal.Cast<byte, float>(data.Span[Unsafe.SizeOf<Header>()..]);
}
