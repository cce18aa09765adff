using Silk.NET.OpenGL;

namespace Sorvik.Engine;

/// <summary>Draws the scene through its cameras; does nothing while there is no window.</summary>
public static class Renderer
{
    private static readonly List<Camera> cameras = [];
    private static readonly List<Drawable> drawables = [];
    private static Tools? tools;
    private static Shader? shader;

    /// <summary>What lives as long as the window.</summary>
    private sealed class Tools
    {
        public readonly DrawList List = new();
        public readonly ScreenPass Screen = new();
        public readonly FinishPass Finish;
        public readonly MirrorPass Mirror;
        public readonly uint FrameBlock = Device.Gl.GenBuffer();
        public readonly MenuPicture Menu = new();
        public RenderTarget? World;

        public Tools()
        {
            (Finish, Mirror) = (new FinishPass(Screen), new MirrorPass(Screen));
            List.Prepare();
        }
    }

    public static RenderReport Report { get; } = new();

    /// <summary>
    /// Whether the processor finds the triangles that show. Chosen when the window opens: true on a machine without a graphics card.
    /// The picture is the same either way.
    /// </summary>
    public static bool UsesProcessor
    {
        get => Device.IsSoftware;
        set => Device.IsSoftware = value;
    }

    /// <summary>What draws, as its driver names it; empty without a window.</summary>
    public static string DeviceName => Device.Name;

    /// <summary>The game goes on, but the window keeps its last picture: a play hurries through what it doesn't look at.</summary>
    public static bool IsResting { get; set; }

    /// <summary>The running cameras in drawing order.</summary>
    public static IReadOnlyList<Camera> Cameras => cameras;

    /// <summary>Drawn behind everything by cameras that clear with the sky.</summary>
    public static Material? Sky { get; set; }

    internal static void Add(Camera camera)
    {
        // Equal ones keep the order in which they were switched on.
        int index = cameras.FindIndex(other => other.DrawOrder > camera.DrawOrder);
        cameras.Insert(index < 0 ? cameras.Count : index, camera);
    }

    internal static void Remove(Camera camera) => cameras.Remove(camera);
    internal static void Add(Drawable drawable) => drawables.Add(drawable);
    internal static void Remove(Drawable drawable) => drawables.Remove(drawable);

    /// <summary>Forgets the objects of a world that was given up as a whole.</summary>
    internal static void Forget()
    {
        cameras.Clear();
        drawables.Clear();
    }

    internal static void ForgetDevice() => (tools, shader) = (null, null);

    /// <summary>The last frame was not drawn, because it looks like the one before: the window goes on showing that.</summary>
    internal static bool IsStill { get; private set; }

    /// <summary>The window has lost its picture: the next frame is drawn even if nothing has changed.</summary>
    internal static void ForgetLast() => tools?.List.ForgetLast();

    /// <summary>Draws what was left out, for whoever wants to read the picture.</summary>
    internal static void DrawAnew()
    {
        ForgetLast();
        Draw();
    }

    internal static void Draw()
    {
        IsStill = IsResting;
        if (!Device.IsReady || IsResting) return;
        Device.DeleteDiscarded();
        Report.BeginFrame();
        if (cameras.Count == 0 || cameras[0].Clear == ClearMode.DepthOnly) ClearWindow();
        foreach (var camera in cameras) Draw(camera, 0, Screen.Width, Screen.Height);
        Report.End();
    }

    /// <summary>What the window shows, drawn anew at any size; none without a window.</summary>
    public static Picture? Photograph(int width, int height) => Photograph(cameras, width, height);

    internal static Picture? Photograph(IEnumerable<Camera> cameras, int width, int height)
    {
        if (!Device.IsReady) return null;
        var target = new RenderTarget(width, height, withDepth: true);
        foreach (var camera in cameras) Draw(camera, target.Id, width, height);
        var picture = Device.ReadPixels(target.Id, width, height);
        target.Delete();
        return picture;
    }

    /// <summary>
    /// Lets the driver compile what these materials need, while a loading screen stands still.
    /// Otherwise their first appearance stops the picture for a moment.
    /// </summary>
    public static void Prepare(params ReadOnlySpan<Material> materials)
    {
        if (!Device.IsReady) return;
        tools ??= new Tools();
        var target = new RenderTarget(8, 8, withDepth: true);
        Into(target.Id, target.Width, target.Height);
        shader = null;
        foreach (var material in materials) tools.List.Compile(material);
        target.Delete();
    }

    private static void Draw(Camera camera, uint output, int width, int height)
    {
        tools ??= new Tools();
        if (camera.Finish == null)
        {
            DrawScene(camera, output, width, height);
            return;
        }
        // The world at its own size, then enlarged to the window's: the interface stays sharp whatever the level.
        int inner = Quality.Level.InnerHeight;
        if (inner == 0 || inner > height) inner = height;
        int innerWidth = (width * inner + height / 2) / height;
        if (tools.World == null || tools.World.Width != innerWidth || tools.World.Height != inner)
        {
            tools.World?.Delete();
            tools.World = new RenderTarget(innerWidth, inner, withDepth: true);
        }
        tools.Mirror.Run(camera, drawables, width / (float)height);
        DrawScene(camera, tools.World.Id, innerWidth, inner);
        Report.Begin("finish");
        tools.Finish.Run(camera.Finish, tools.World, output, width, height);
    }

    private static void DrawScene(Camera camera, uint output, int width, int height)
    {
        var list = tools!.List;
        bool isMenu = false;
        Report.Begin("collect");
        var frame = FrameValues.From(camera, width, height);
        list.Begin(camera, frame, Quality.Level.SunShadows);
        foreach (var drawable in drawables) list.Add(drawable);
        if (output == 0 && cameras.Count == 1 && camera.Clear != ClearMode.DepthOnly && camera.Orthographic)
        {
            var change = list.FindChange(frame);
            IsStill = change == null;
            if (IsStill) return;
            output = tools.Menu.Begin(change!.Value, width, height);
            isMenu = output != 0;
        }
        SendFrame(frame);
        Report.Begin("sift");
        list.SendSolid();

        Begin(camera, output, width, height);
        // What is near and solid first: the ground behind it, and last the sky, then cost only the pixels that are left.
        Report.Begin("figures");
        list.DrawFigures();
        Report.Begin("solid");
        list.DrawSolid(Queue.Solid);
        Report.Begin("ground");
        list.DrawSolid(Queue.Ground);
        Report.Begin("decals");
        list.DrawSolid(Queue.Decal);
        Report.Begin("shadows");
        DrawShadows(list);
        Report.Begin("sky");
        if (camera.Clear == ClearMode.Sky && Sky != null) tools.Screen.Draw(Sky);
        Report.Begin("sprites");
        list.DrawSorted();
        if (!isMenu) return;
        Report.Begin("copy");
        tools.Menu.End();
    }

    /// <summary>Several shadows may lie over each other; the first one marks its pixels, and no other darkens them again.</summary>
    private static void DrawShadows(DrawList list)
    {
        var gl = Device.Gl;
        gl.Enable(EnableCap.StencilTest);
        gl.StencilFunc(StencilFunction.Equal, 0, 0xff);
        gl.StencilOp(StencilOp.Keep, StencilOp.Keep, StencilOp.Incr);
        list.DrawShadows();
        gl.Disable(EnableCap.StencilTest);
    }

    /// <summary>From here on everything is drawn into this picture (0: the window).</summary>
    internal static void Into(uint output, int width, int height)
    {
        Device.Gl.BindFramebuffer(FramebufferTarget.Framebuffer, output);
        Device.Gl.Viewport(0, 0, (uint)width, (uint)height);
    }

    internal static unsafe void SendFrame(FrameValues values)
    {
        var gl = Device.Gl;
        gl.BindBufferBase(BufferTargetARB.UniformBuffer, 0, tools!.FrameBlock);
        gl.BufferData(BufferTargetARB.UniformBuffer, (nuint)sizeof(FrameValues), &values, BufferUsageARB.StreamDraw);
    }

    /// <summary>While no camera covers all of the window, nothing of older pictures may show.</summary>
    private static void ClearWindow()
    {
        Device.Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        Device.Gl.ClearColor(0, 0, 0, 0);
        Device.Gl.Clear(ClearBufferMask.ColorBufferBit);
    }

    internal static void Begin(Camera camera, uint output, int width, int height)
    {
        Into(output, width, height);
        var gl = Device.Gl;
        gl.DepthMask(true);
        gl.DepthFunc(DepthFunction.Lequal);
        shader = null;
        var mask = ClearBufferMask.DepthBufferBit | ClearBufferMask.StencilBufferBit;
        if (camera.Clear != ClearMode.DepthOnly)
        {
            gl.ClearColor(camera.Background.R, camera.Background.G, camera.Background.B, 0);
            mask |= ClearBufferMask.ColorBufferBit;
        }
        gl.Clear(mask);
    }

    /// <summary>Makes the next triangles be drawn with a material.</summary>
    internal static void Use(Material material)
    {
        if (material.Shader != shader)
        {
            shader = material.Shader;
            SetState(shader);
        }
        shader.Use(material);
    }

    internal static void Count(int triangles)
    {
        Report.DrawCalls++;
        Report.Triangles += triangles;
    }

    private static void SetState(Shader shader)
    {
        var gl = Device.Gl;
        Switch(EnableCap.CullFace, !shader.BothSides);
        Switch(EnableCap.DepthTest, shader.DepthTest);
        Switch(EnableCap.Blend, shader.Blend != Blend.Off);
        gl.DepthMask(shader.DepthWrite);
        switch (shader.Blend)
        {
            // Only what adds light leaves glow behind; everything else covers the glow of what it covers.
            case Blend.Alpha:
                gl.BlendFuncSeparate(BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha, BlendingFactor.Zero, BlendingFactor.OneMinusSrcAlpha);
                break;
            case Blend.Premultiplied:
                gl.BlendFuncSeparate(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha, BlendingFactor.Zero, BlendingFactor.OneMinusSrcAlpha);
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
