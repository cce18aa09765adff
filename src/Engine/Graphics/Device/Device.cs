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

    /// <summary>Counts the contexts: what belongs to an old one is made anew.</summary>
    public static int Session { get; private set; }

    /// <summary>The processor draws: then ours does on all cores what the driver would do on one.</summary>
    public static bool IsSoftware { get; set; }

    /// <summary>What was drawn into the window is still there after it was shown.</summary>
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
        // Our triangles are clockwise seen from the front, as left-handed axes have them.
        Gl.FrontFace(FrontFaceDirection.CW);
        Gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        Gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
    }

    /// <summary>
    /// Shows a colour that nobody can tell from black, and looks whether it stays. A driver in software mostly hands a copy to the display;
    /// with a graphics card it may be so in one frame and otherwise in the next.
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
    public static Picture ReadPixels(uint framebuffer, int width, int height)
    {
        var pixels = new byte[width * height * 4];
        Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, framebuffer);
        fixed (byte* to = pixels) Gl.ReadPixels(0, 0, (uint)width, (uint)height, GlFormat.Rgba, PixelType.UnsignedByte, to);
        // The library begins with the lowest row, and its fourth channel holds glow, not opacity.
        var picture = new Picture(width, height);
        for (int y = 0; y < height; y++)
            pixels.AsSpan((height - 1 - y) * width * 4, width * 4).CopyTo(picture.Pixels.AsSpan(y * width * 4));
        for (int i = 3; i < pixels.Length; i += 4) picture.Pixels[i] = 255;
        return picture;
    }

    // ---- what the garbage collector finds, the main thread deletes ----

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
