using System.Runtime.InteropServices;

namespace Sorvik.Engine;

/// <summary>A picture of four bytes a pixel in memory, its bottom row first, that all cores may work on.</summary>
internal sealed unsafe class SoftPicture
{
    // Pinned, so that the pointer stays valid.
    private readonly uint[] pixels;

    public SoftPicture(int width, int height)
    {
        (Width, Height) = (width, height);
        pixels = GC.AllocateUninitializedArray<uint>(width * height, pinned: true);
        Pixels = (uint*)Marshal.UnsafeAddrOfPinnedArrayElement(pixels, 0);
    }

    public int Width { get; }
    public int Height { get; }
    public uint* Pixels { get; }

    public uint* Row(int y) => Pixels + y * Width;
}
