using Silk.NET.OpenGL;

namespace Sorvik.Engine;

/// <summary>
/// A buffer that is rewritten for each camera. The driver supplies fresh memory each time, so writing never waits for earlier draws.
/// </summary>
internal sealed unsafe class StreamBuffer(BufferTargetARB target)
{
    private nuint capacity;

    public uint Id { get; } = Device.Gl.GenBuffer();

    public void Write<T>(ReadOnlySpan<T> data) where T : unmanaged
    {
        if (data.IsEmpty) return;
        fixed (T* from = data) System.Buffer.MemoryCopy(from, Map<T>(data.Length), data.Length * sizeof(T), data.Length * sizeof(T));
        Unmap();
    }

    /// <summary>Maps memory for that many values, which any thread may write until <see cref="Unmap"/>.</summary>
    public T* Map<T>(int count) where T : unmanaged
    {
        var gl = Device.Gl;
        gl.BindBuffer(target, Id);
        nuint size = (nuint)(Math.Max(1, count) * sizeof(T));
        if (size > capacity)
        {
            capacity = Math.Max(size + size / 2, 64 << 10);
            gl.BufferData(target, capacity, null, BufferUsageARB.StreamDraw);
        }
        return (T*)gl.MapBufferRange(target, 0, size, MapBufferAccessMask.WriteBit | MapBufferAccessMask.InvalidateBufferBit);
    }

    public void Unmap()
    {
        Device.Gl.BindBuffer(target, Id);
        Device.Gl.UnmapBuffer(target);
    }
}
