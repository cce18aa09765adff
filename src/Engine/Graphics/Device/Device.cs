using System.Collections.Concurrent;
using Silk.NET.OpenGL;
using GlFormat = Silk.NET.OpenGL.PixelFormat;

namespace Sorvik.Engine;

/// <summary>The OpenGL context of the window and what it can do. Only drawing code uses it, on the main thread.</summary>
internal static unsafe class Device
{
    private enum Kind { Texture, Buffer, VertexArray }

    private static readonly ConcurrentQueue<(Kind Kind, uint Id, int Session)> discarded = new();

    public static GL Gl { get; private set; } = null!;

    public static bool IsReady { get; private set; }

    /// <summary>Counts the contexts created, so that resources of an old context can be recreated.</summary>
    public static int Session { get; private set; }

    /// <summary>
    /// True when the driver renders in software. Triangles are then culled here on all cores; the driver would use only one.
    /// </summary>
    public static bool IsSoftware { get; set; }

    /// <summary>True when the back buffer keeps its contents after a swap.</summary>
    public static bool KeepsPicture { get; set; }

    public static string Name { get; private set; } = "";

    public static void Start(Func<string, nint> find)
    {
        Gl = GL.GetApi(find);
        Name = Gl.GetStringS(StringName.Renderer);
        IsSoftware = Name.Contains("llvmpipe") || Name.Contains("softpipe") || Name.Contains("SwiftShader")
            || Name.Contains("Software Renderer") || Name.Contains("GDI Generic") || Name.Contains("Basic Render");
        Session++;
        IsReady = true;
        Log.Info($"Drawing with {Name}, OpenGL {Gl.GetStringS(StringName.Version)}");
        // Front faces are clockwise, because our axes are left-handed.
        Gl.FrontFace(FrontFaceDirection.CW);
        Gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        Gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
    }

    /// <summary>
    /// Tests whether the back buffer survives a swap, using an almost black colour.
    /// Only software drivers are trusted: with a graphics card the answer may change from frame to frame.
    /// </summary>
    public static void TryKeeping(Action show)
    {
        KeepsPicture = false;
        if (!IsSoftware) return;
        Gl.ClearColor(1 / 255f, 2 / 255f, 3 / 255f, 0);
        Gl.Clear(ClearBufferMask.ColorBufferBit);
        show();
        KeepsPicture = ReadPixels(0, 1, 1).Pixels is [1, 2, 3, _];
    }

    public static void Stop()
    {
        IsReady = false;
        discarded.Clear();
        Renderer.ForgetDevice();
    }

    public static void Finish()
    {
        if (IsReady) Gl.Finish();
    }

    /// <summary>The lower left part of a framebuffer (0: the window) as a picture.</summary>
    public static Picture ReadPixels(uint framebuffer, int width, int height) =>
        ToPicture(ReadRaw(framebuffer, width, height), width, height);

    /// <summary>The same pixels as OpenGL returns them, to be converted by <see cref="ToPicture"/>.</summary>
    public static byte[] ReadRaw(uint framebuffer, int width, int height)
    {
        byte[] pixels = GC.AllocateUninitializedArray<byte>(width * height * 4);
        Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, framebuffer);
        fixed (byte* to = pixels) Gl.ReadPixels(0, 0, (uint)width, (uint)height, GlFormat.Rgba, PixelType.UnsignedByte, to);
        return pixels;
    }

    /// <summary>OpenGL returns the bottom row first, and our alpha channel holds glow, not opacity.</summary>
    public static Picture ToPicture(byte[] pixels, int width, int height)
    {
        byte[] row = new byte[width * 4];
        for (int y = 0; y < height / 2; y++)
        {
            var upper = pixels.AsSpan(y * row.Length, row.Length);
            var lower = pixels.AsSpan((height - 1 - y) * row.Length, row.Length);
            upper.CopyTo(row);
            lower.CopyTo(upper);
            row.CopyTo(lower);
        }
        for (int i = 3; i < pixels.Length; i += 4) pixels[i] = 255;
        return new Picture(width, height, pixels);
    }

    // ---- finalizers queue resources, and the main thread deletes them ----

    public static void DiscardTexture(uint id, int session) => discarded.Enqueue((Kind.Texture, id, session));
    public static void DiscardBuffer(uint id, int session) => discarded.Enqueue((Kind.Buffer, id, session));
    public static void DiscardVertexArray(uint id, int session) => discarded.Enqueue((Kind.VertexArray, id, session));

    public static void DeleteDiscarded()
    {
        while (discarded.TryDequeue(out var item))
        {
            if (item.Session != Session) continue;
            switch (item.Kind)
            {
                case Kind.Texture: Gl.DeleteTexture(item.Id); break;
                case Kind.Buffer: Gl.DeleteBuffer(item.Id); break;
                case Kind.VertexArray: Gl.DeleteVertexArray(item.Id); break;
            }
        }
    }
}
