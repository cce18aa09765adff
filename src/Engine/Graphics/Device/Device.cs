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

    /// <summary>False when the driver fails at dual-source blending, which sprites are drawn with.</summary>
    public static bool BlendsTwoColors { get; set; } = true;

    public static string Name { get; private set; } = "";

    /// <summary>
    /// What an offscreen window draws into, at any size; null for a window on a display. A system need not keep what is drawn into a window
    /// that it doesn't show.
    /// </summary>
    public static RenderTarget? Canvas { get; private set; }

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

    /// <summary>Some drivers offer dual-source blending but get it wrong, so this draws one pixel with it and looks.</summary>
    public static void TryTwoColors()
    {
        const string Code = """
            #version 330 core
            #ifdef VERTEX
            void main() { gl_Position = vec4(gl_VertexID == 1 ? 3.0 : -1.0, gl_VertexID == 2 ? 3.0 : -1.0, 0.0, 1.0); }
            #else
            layout(location = 0, index = 0) out vec4 pixel;
            layout(location = 0, index = 1) out vec4 cover;
            void main() { pixel = vec4(0.2, 0.0, 0.4, 0.2); cover = vec4(0.5, 0.25, 1.0, 0.0); }
            #endif
            """;
        uint program = Gl.CreateProgram(), array = Gl.GenVertexArray();
        (ShaderType, string)[] stages = [(ShaderType.VertexShader, "#define VERTEX\n"), (ShaderType.FragmentShader, "")];
        foreach (var (stage, define) in stages)
        {
            uint shader = Gl.CreateShader(stage);
            Gl.ShaderSource(shader, Code.Insert(Code.IndexOf('\n') + 1, define));
            Gl.CompileShader(shader);
            Gl.AttachShader(program, shader);
            Gl.DeleteShader(shader);
        }
        Gl.LinkProgram(program);
        var target = new RenderTarget(1, 1, withDepth: false);
        Gl.Viewport(0, 0, 1, 1);
        Gl.ClearColor(0.8f, 0.8f, 0.8f, 0.8f);
        Gl.Clear(ClearBufferMask.ColorBufferBit);
        Gl.Enable(EnableCap.Blend);
        Gl.BlendFunc(BlendingFactor.One, (BlendingFactor)GLEnum.OneMinusSrc1Color);
        Gl.UseProgram(program);
        Gl.BindVertexArray(array);
        Gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        Gl.Disable(EnableCap.Blend);
        byte[] seen = ReadRaw(target.Id, 1, 1);
        // 0.2 + 0.8 x (1 - 0.5), and so on; none may be off by more than rounding.
        BlendsTwoColors = seen.Zip((byte[])[153, 153, 102, 255]).All(static pair => Math.Abs(pair.First - pair.Second) <= 2);
        if (!BlendsTwoColors)
            Log.Warn($"This driver blends two colours wrongly ({string.Join(' ', seen)}); sprites are drawn in two passes");
        target.Delete();
        Gl.DeleteVertexArray(array);
        Gl.DeleteProgram(program);
        Bind(FramebufferTarget.Framebuffer, 0);
    }

    /// <summary>Gives the offscreen window a new size, and with it an empty picture.</summary>
    public static void DrawOffscreen(int width, int height)
    {
        Canvas?.Delete();
        Canvas = new RenderTarget(width, height, withDepth: true);
        Renderer.ForgetLast();
    }

    /// <summary>Binds a framebuffer; 0 is the window.</summary>
    public static void Bind(FramebufferTarget target, uint framebuffer) =>
        Gl.BindFramebuffer(target, framebuffer == 0 && Canvas != null ? Canvas.Id : framebuffer);

    public static void Stop()
    {
        (IsReady, lastFence, Canvas) = (false, 0, null);
        discarded.Clear();
        Renderer.ForgetDevice();
    }

    /// <summary>
    /// Call after each swap. Our timer is a little faster than the display, and a driver may queue three frames before it blocks: the car
    /// would then answer the wheel a twentieth of a second late. So this waits until the frame before the last one is through.
    /// </summary>
    public static void LetOneFrameWait()
    {
        const ulong Longest = 100_000_000;
        // Drawing into the next picture has to wait for the display to free it, so the fence behind it shows when that happened.
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        Gl.Clear(ClearBufferMask.ColorBufferBit);
        nint fence = Gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None);
        if (lastFence != 0)
        {
            Gl.ClientWaitSync(lastFence, SyncObjectMask.Bit, Longest);
            Gl.DeleteSync(lastFence);
        }
        lastFence = fence;
    }

    private static nint lastFence;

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
        Bind(FramebufferTarget.ReadFramebuffer, framebuffer);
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
