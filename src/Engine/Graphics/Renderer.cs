using Silk.NET.OpenGL;

namespace Sorvik.Engine;

/// <summary>Draws the scene through its cameras; does nothing while there is no window.</summary>
public static partial class Renderer
{
    private static readonly List<Camera> cameras = [];
    private static readonly List<Drawable> drawables = [];
    private static Tools? tools;
    private static Shader? shader;
    private static int shaderPass;
    private static bool drawsAllLines;

    /// <summary>The resources that live as long as the window.</summary>
    private sealed class Tools
    {
        public readonly DrawList List = new();
        public readonly ScreenPass Screen = new();
        public readonly PostEffectsPass PostEffects;
        public readonly MirrorPass Mirror;
        public readonly uint FrameBlock = Device.Gl.GenBuffer();
        public readonly MenuPicture Menu = new();
        public readonly LineControl Lines = new();
        public RenderTarget? World, Display;

        public Tools()
        {
            (PostEffects, Mirror) = (new PostEffectsPass(Screen), new MirrorPass(Screen));
            List.Prepare();
        }
    }

    public static RenderReport Report { get; } = new();

    /// <summary>
    /// Whether triangles are culled on the CPU.
    /// Chosen when the window opens: true on a machine without a graphics card. The picture is the same either way.
    /// </summary>
    public static bool CullsOnProcessor
    {
        get => Device.IsSoftware;
        set
        {
            Device.IsSoftware = value;
            Device.KeepsPicture &= value;
        }
    }

    /// <summary>The renderer's name as its driver reports it; empty without a window.</summary>
    public static string DeviceName => Device.Name;

    /// <summary>Skips drawing while the game keeps running, so that a play can fast-forward.</summary>
    public static bool SkipsDrawing { get; set; }

    /// <summary>Draws as many pixels as the whole display has, whatever the window's size, to measure what a full screen costs.</summary>
    public static bool DrawsAtDisplaySize { get; set; }

    /// <summary>
    /// Whether the world gets fewer lines while frames take too long, on a machine without a graphics card.
    /// Tests that compare pictures turn this off.
    /// </summary>
    public static bool FollowsLoad { get; set; } = true;

    /// <summary>The running cameras in drawing order.</summary>
    public static IReadOnlyList<Camera> Cameras => cameras;

    /// <summary>Drawn behind everything by cameras that clear with the sky.</summary>
    public static Material? Sky { get; set; }

    internal static void Add(Camera camera)
    {
        // Cameras with the same order stay in the order in which they were enabled.
        int index = cameras.FindIndex(other => other.DrawOrder > camera.DrawOrder);
        cameras.Insert(index < 0 ? cameras.Count : index, camera);
    }

    internal static void Remove(Camera camera) => cameras.Remove(camera);
    internal static void Add(Drawable drawable) => drawables.Add(drawable);
    internal static void Remove(Drawable drawable) => drawables.Remove(drawable);

    /// <summary>Forgets all objects after the world has been reset.</summary>
    internal static void Forget()
    {
        cameras.Clear();
        drawables.Clear();
    }

    internal static void ForgetDevice() => (tools, shader) = (null, null);

    internal static void Draw()
    {
        IsStill = SkipsDrawing;
        Report.Compiled = null;
        if (!Device.IsReady || SkipsDrawing && !wantsRehearsal) return;
        Device.DeleteDiscarded();
        Sheets.MakeRoom();
        tools ??= new Tools();
        Report.BeginFrame();
        bool isRehearsal = wantsRehearsal;
        RehearseIfWanted();
        if (ShowsMenu()) DrawMenu();
        else DrawAll();
        Report.End();
        if (isRehearsal) Report.Compiled = null;
    }

    /// <summary>Tells how long the last frame took, without waiting for the display.</summary>
    internal static void FrameTook(float milliseconds) => tools?.Lines.FrameTook(milliseconds);

    private static void DrawAll()
    {
        tools!.List.ForgetLast();
        if (cameras.Count == 0 || cameras[0].Clear == ClearMode.DepthOnly) ClearWindow();
        if (DrawsAtDisplaySize && DisplayTarget() is { } display)
        {
            foreach (var camera in cameras) Draw(camera, display.Id, display.Width, display.Height);
            ShowLast();
            Device.Bind(FramebufferTarget.ReadFramebuffer, display.Id);
            Device.Bind(FramebufferTarget.DrawFramebuffer, 0);
            Device.Gl.BlitFramebuffer(0, 0, display.Width, display.Height, 0, 0, Screen.Width, Screen.Height,
                ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Linear);
            return;
        }
        tools.Display?.Delete();
        tools.Display = null;
        foreach (var camera in cameras) Draw(camera, 0, Screen.Width, Screen.Height);
    }

    /// <summary>In the window's shape, with the display's number of pixels. Null when the window has as many already.</summary>
    private static RenderTarget? DisplayTarget()
    {
        float scale = MathF.Sqrt(Screen.Full.Width * Screen.Full.Height / (float)(Screen.Width * Screen.Height));
        if (scale <= 1) return null;
        var (width, height) = ((int)(Screen.Width * scale), (int)(Screen.Height * scale));
        if (tools!.Display is { } known && known.Width == width && known.Height == height) return known;
        tools.Display?.Delete();
        return tools.Display = new RenderTarget(width, height, withDepth: true);
    }

    /// <summary>Renders what the window shows at any size; null without a window.</summary>
    public static Picture? Photograph(int width, int height) => Photograph(cameras, width, height);

    internal static Picture? Photograph(IEnumerable<Camera> cameras, int width, int height)
    {
        if (!Device.IsReady) return null;
        tools ??= new Tools();
        // This overwrites the cached picture of the paused world.
        pausedWorld = null;
        // A camera with post effects has its depth in the picture of the world.
        var target = new RenderTarget(width, height, withDepth: cameras.Any(static camera => camera.PostEffects == null));
        foreach (var camera in cameras) Draw(camera, target.Id, width, height);
        var picture = Device.ReadPixels(target.Id, width, height);
        target.Delete();
        return picture;
    }

    private static void Draw(Camera camera, uint output, int width, int height)
    {
        if (camera.PostEffects == null)
        {
            DrawScene(camera, output, width, height);
            return;
        }
        var world = WorldTarget(camera, output, width, height);
        DrawWorld(camera, world);
        Report.Begin("finish");
        tools!.PostEffects.Run(camera.PostEffects, world, output, width, height);
        // A software driver draws it while the interface is collected.
        tools.List.Flush();
    }

    /// <summary>Draws what a camera sees, without its post-processing.</summary>
    internal static void DrawWorld(Camera camera, RenderTarget to)
    {
        tools ??= new Tools();
        tools.Mirror.Run(camera, drawables, to.Width / (float)to.Height);
        DrawScene(camera, to.Id, to.Width, to.Height);
    }

    internal static void Apply(PostEffects post, RenderTarget world, RenderTarget to)
    {
        // After this, the post effects can no longer repeat its picture of the paused world.
        pausedWorld = null;
        tools!.PostEffects.Run(post, world, to.Id, to.Width, to.Height);
    }

    /// <summary>The world is drawn at its own size, then enlarged to the window's: the interface stays sharp whatever the level.</summary>
    private static RenderTarget WorldTarget(Camera camera, uint output, int width, int height)
    {
        int most = camera.IsCalm ? Quality.Level.CalmHeight : Quality.Level.InnerHeight;
        if (most == 0 || most > height) most = height;
        // Pictures and the benchmark always have all lines.
        bool needsAll = output != 0 || drawsAllLines || DrawsAtDisplaySize || camera.IsCalm;
        bool followsLoad = FollowsLoad && Device.IsSoftware && !needsAll;
        int lines = followsLoad ? tools!.Lines.Choose(most, Quality.Level.LeastShare) : most;
        (Report.Lines, Report.MostLines) = (lines, most);
        int whole = PostEffectsPass.TakesPart(camera.PostEffects!, output, WidthFor(lines), lines) ? most : lines;
        if (tools!.World is not { } target || target.Color.Width != WidthFor(whole) || target.Color.Height != whole)
        {
            tools.World?.Delete();
            target = tools.World = new RenderTarget(WidthFor(whole), whole, withDepth: true);
        }
        target.Use(WidthFor(lines), lines);
        return target;

        int WidthFor(int lines) => (width * lines + height / 2) / height;
    }

    private static void DrawScene(Camera camera, uint output, int width, int height)
    {
        Report.Begin(camera.Orthographic ? "interface" : "collect");
        DrawCollected(camera, Collect(camera, width, height), output, width, height);
    }

    private static FrameValues Collect(Camera camera, int width, int height)
    {
        var frame = FrameValues.From(camera, width, height);
        tools!.List.Begin(camera, frame, Quality.Level.SunShadows);
        foreach (var drawable in drawables) tools.List.Add(drawable);
        return frame;
    }

    private static void DrawCollected(Camera camera, in FrameValues frame, uint output, int width, int height)
    {
        var list = tools!.List;
        SendFrame(frame);
        Pass("sift");
        list.SendSolid();
        // As late as possible, because showing waits for a software driver to finish the last frame.
        ShowLast();
        Begin(camera, output, width, height, clearsDepth: !camera.Orthographic || list.UsesDepth);
        // The ground fills many pixels with few triangles: a software driver has work with it while the other things are binned.
        Pass("ground");
        list.DrawSolid(Queue.Ground);
        list.Flush();
        Pass("figures");
        list.DrawFigures();
        Pass("solid");
        list.DrawSolid(Queue.Solid);
        Pass("decals");
        list.DrawSolid(Queue.Decal);
        Pass("shadows");
        WithStencil(list, static list => list.DrawShadows());
        Pass("sky");
        if (camera.Clear == ClearMode.Sky && Sky != null) tools.Screen.Draw(Sky);
        list.DrawSolid(Queue.Sky);
        Pass("sprites");
        list.DrawSorted();

        // The interface counts as one pass.
        void Pass(string name)
        {
            if (!camera.Orthographic) Report.Begin(name);
        }
    }

    /// <summary>Shadows may overlap. The stencil marks the pixels of the first, so that no other darkens them again.</summary>
    private static void WithStencil(DrawList list, Action<DrawList> draw)
    {
        var gl = Device.Gl;
        gl.Enable(EnableCap.StencilTest);
        gl.StencilFunc(StencilFunction.Equal, 0, 0xff);
        gl.StencilOp(StencilOp.Keep, StencilOp.Keep, StencilOp.Incr);
        draw(list);
        gl.Disable(EnableCap.StencilTest);
    }

    /// <summary>
    /// Shows the last frame if the window has not done so yet: call this before drawing into the window. Returns false if nothing was left
    /// to show.
    /// </summary>
    internal static bool ShowLast()
    {
        string? pass = Report.Current;
        if (Window.Current is not { HasUnshownFrame: true } window) return false;
        Report.Begin("show");
        window.ShowDrawn();
        if (pass != null) Report.Begin(pass);
        return true;
    }

    /// <summary>Binds the framebuffer for the following draws (0 is the window).</summary>
    internal static void Into(uint output, int width, int height)
    {
        if (output == 0) ShowLast();
        Device.Bind(FramebufferTarget.Framebuffer, output);
        Device.Gl.Viewport(0, 0, (uint)width, (uint)height);
    }

    internal static unsafe void SendFrame(FrameValues values)
    {
        var gl = Device.Gl;
        gl.BindBufferBase(BufferTargetARB.UniformBuffer, 0, tools!.FrameBlock);
        gl.BufferData(BufferTargetARB.UniformBuffer, (nuint)sizeof(FrameValues), &values, BufferUsageARB.StreamDraw);
    }

    /// <summary>Erases the previous frame when no camera covers the whole window.</summary>
    private static void ClearWindow()
    {
        ShowLast();
        Device.Bind(FramebufferTarget.Framebuffer, 0);
        Device.Gl.ClearColor(0, 0, 0, 0);
        Device.Gl.Clear(ClearBufferMask.ColorBufferBit);
    }

    internal static void Begin(Camera camera, uint output, int width, int height, bool clearsDepth = true)
    {
        Into(output, width, height);
        var gl = Device.Gl;
        gl.DepthMask(true);
        gl.DepthFunc(DepthFunction.Lequal);
        shader = null;
        var mask = clearsDepth ? ClearBufferMask.DepthBufferBit | ClearBufferMask.StencilBufferBit : 0;
        // With a sky there is no need to clear: it fills all remaining pixels.
        if (camera.Clear == ClearMode.Color || camera.Clear == ClearMode.Sky && Sky == null)
        {
            gl.ClearColor(camera.Background.R, camera.Background.G, camera.Background.B, 0);
            mask |= ClearBufferMask.ColorBufferBit;
        }
        if (mask != 0) gl.Clear(mask);
    }

    /// <summary>Binds a material for the following draws. Draw them again for each further one of <see cref="Shader.Passes"/>.</summary>
    internal static void Use(Material material, int pass = 0)
    {
        if (material.Shader != shader || pass != shaderPass)
        {
            (shader, shaderPass) = (material.Shader, pass);
            SetState(shader, pass);
        }
        shader.Use(material, pass);
    }

    internal static void Count(int triangles)
    {
        Report.DrawCalls++;
        Report.Triangles += triangles;
    }

    private static void SetState(Shader shader, int pass)
    {
        var gl = Device.Gl;
        Switch(EnableCap.CullFace, !shader.BothSides);
        Switch(EnableCap.DepthTest, shader.DepthTest);
        Switch(EnableCap.Blend, shader.Blend != Blend.Off);
        gl.DepthMask(shader.DepthWrite);
        switch (shader.Blend)
        {
            // Alpha holds glow: only additive blending adds to it, and all other modes hide the glow of what they cover.
            case Blend.Alpha:
                gl.BlendFuncSeparate(BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha, BlendingFactor.Zero,
                    BlendingFactor.OneMinusSrcAlpha);
                break;
            case Blend.Premultiplied:
                gl.BlendFuncSeparate(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha, BlendingFactor.Zero,
                    BlendingFactor.OneMinusSrcAlpha);
                break;
            case Blend.Sprite when shader.Passes > 1 && pass == 0: goto case Blend.Premultiplied;
            case Blend.Sprite when shader.Passes > 1:
                gl.BlendFuncSeparate(BlendingFactor.Zero, BlendingFactor.One, BlendingFactor.One, BlendingFactor.One);
                break;
            case Blend.Sprite:
                gl.BlendFunc(BlendingFactor.One, (BlendingFactor)GLEnum.OneMinusSrc1Color);
                break;
            case Blend.Add:
                gl.BlendFunc(BlendingFactor.One, BlendingFactor.One);
                break;
            case Blend.Multiply:
                gl.BlendFuncSeparate(BlendingFactor.DstColor, BlendingFactor.SrcColor, BlendingFactor.Zero, BlendingFactor.One);
                break;
        }

        void Switch(EnableCap what, bool on)
        {
            if (on) gl.Enable(what);
            else gl.Disable(what);
        }
    }
}
