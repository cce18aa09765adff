using System.Runtime.InteropServices;

namespace Sorvik.Engine;

/// <summary>
/// A picture of four bytes a pixel in memory, its bottom row first, that all cores may work on. It may get any size up to its first one.
/// </summary>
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

    public int Width { get; private set; }
    public int Height { get; private set; }
    public uint* Pixels { get; }

    public void Resize(int width, int height) => (Width, Height) = (width, height);

    public uint* Row(int y) => Pixels + y * Width;
}
