using System.Diagnostics;
using SDL;
using static SDL.SDL3;

namespace Sorvik.Engine;

/// <summary>How a window opens. An offscreen window is never seen; an unattended one never reports a loss of focus.</summary>
public sealed record WindowOptions(string Title)
{
    /// <summary>0 chooses a size that suits the display.</summary>
    public int Width { get; init; }
    public int Height { get; init; }
    public bool FullScreen { get; init; }
    public bool Offscreen { get; init; }
    public bool Unattended { get; init; }

    /// <summary>Called after the first frame.</summary>
    public Func<Picture>? Icon { get; init; }
}

/// <summary>
/// The program's one window: it turns what the system reports into input, draws sixty frames a second or more and shows them.
/// </summary>
public sealed unsafe partial class Window : IDisposable
{
    /// <summary>
    /// Set when the player last switched to a full screen and not back; the next start goes on with it, unless it asks for a size.
    /// </summary>
    private const string FullScreenSetting = "FullScreen";

    private const float TargetRate = 60, NarrowestShape = 1, WidestShape = 100;

    private readonly SDL_Window* handle;
    private readonly SDL_GLContextState* context;
    private readonly bool unattended, offscreen;
    private double frameLength;
    private double nextFrame;
    private double lastFrame;
    private double lastResize;
    private int resizes;
    private Func<Picture>? icon;

    /// <summary>How long the last frame has taken, without the time that the display took to show it.</summary>
    private TimeSpan work;

    /// <summary>True when the last frame is drawn, or still being drawn, and the window does not show it yet.</summary>
    internal bool HasUnshownFrame { get; private set; }

    private Window(WindowOptions options)
    {
        NativeHeap.Keep();
        offscreen = options.Offscreen;
        unattended = options.Unattended || options.Offscreen;
        if (offscreen)
        {
            // Only Linux has an OpenGL that needs no display. Elsewhere the window is hidden, and a Mac's dock doesn't show the program.
            if (OperatingSystem.IsLinux()) SDL_SetHint("SDL_VIDEO_DRIVER", "offscreen");
            SDL_SetHint("SDL_MAC_BACKGROUND_APP", "1");
        }
        // Otherwise each touch would also produce a mouse click.
        SDL_SetHint("SDL_TOUCH_MOUSE_EVENTS", "0");
        // The program handles signals itself, even without a window.
        SDL_SetHint("SDL_NO_SIGNAL_HANDLERS", "1");
        SDL_SetHint("SDL_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR", "0");
        // A window that a terminal started may stay without focus on a Mac, which would swallow each first click.
        SDL_SetHint("SDL_MAC_MOUSE_FOCUS_CLICKTHROUGH", "1");
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new StartFailure($"No display was found ({SDL_GetError()}). "
                + "Start the game on a desktop; on a machine without a screen, xvfb-run gives it a virtual one.");

        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, (int)SDL_GLContextFlag.SDL_GL_CONTEXT_FORWARD_COMPATIBLE_FLAG);
        // A depth buffer for the 3-D objects in the interface: crates, cards.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DOUBLEBUFFER, 1);
        // With alpha, Wayland desktops without a graphics card let what lies behind the window shine through.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_ALPHA_SIZE, 0);
        var flags = SDL_WindowFlags.SDL_WINDOW_OPENGL | (offscreen
            ? SDL_WindowFlags.SDL_WINDOW_HIDDEN
            : SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        bool hasSize = options.Width > 0;
        if (options.FullScreen || !unattended && !hasSize && Settings.GetInt(FullScreenSetting) == 1)
            flags |= SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;
        var (width, height) = hasSize ? (options.Width, options.Height) : SizeOnDisplay();
        handle = SDL_CreateWindow(options.Title, width, height, flags);
        // The HUD's gauges and the popups need this much room from side to side. Any width would do, but without a widest shape
        // SDL tells X11 that it is 0, and KWin then shows no window at all.
        if (handle != null) SDL_SetWindowAspectRatio(handle, NarrowestShape, WidestShape);
        if (handle != null) context = SDL_GL_CreateContext(handle);
        if (context == null)
        {
            string reason = SDL_GetError() ?? "";
            Close();
            throw new StartFailure($"This machine offers no OpenGL 3.3, which the game draws with ({reason}).");
        }
        icon = offscreen ? null : options.Icon;
        // Plays look the same on every machine.
        if (!unattended) Input.LetterOn = Keys.LetterOn;
        if (!unattended && SDL_GetCurrentVideoDriver() == "x11") releases = new UnseenReleases();
        SetPace();
        Device.Start(static name => SDL_GL_GetProcAddress(name));
        if (offscreen) SetSize(width, height);
        else RefreshSize();
        Device.TryKeeping(Show);
        Device.TryTwoColors();
        ListenToSessionEnd();
    }

    /// <summary>The open window, or null: the whole game also runs without one.</summary>
    public static Window? Current { get; private set; }

    /// <summary>False once the player has closed it.</summary>
    public bool IsOpen { get; private set; } = true;

    /// <summary>What a player presses for full screen and back. On a Mac F11 shows the desktop, and SDL's menu has other keys.</summary>
    public static string FullScreenKeys => OperatingSystem.IsMacOS() ? "Ctrl+Cmd+F" : "F11";

    public bool FullScreen
    {
        get => (SDL_GetWindowFlags(handle) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
        // No display mode is set, so full screen covers the desktop without changing the monitor's resolution.
        set => SDL_SetWindowFullscreen(handle, value);
    }

    /// <summary>Opens the window, or throws a <see cref="StartFailure"/> that says what this machine lacks.</summary>
    public static Window Open(WindowOptions options)
    {
        if (Current != null) throw new InvalidOperationException("The program has one window only");
        return Current = new Window(options);
    }

    /// <summary>Plays until the window is closed.</summary>
    public void Run()
    {
        while (IsOpen)
        {
            Frame();
            WaitForNextFrame();
        }
    }

    /// <summary>Runs one frame, from input to display. A play passes its length; otherwise it is the time since the last frame.</summary>
    public void Frame(float? seconds = null)
    {
        Renderer.FrameTook((float)work.TotalMilliseconds);
        work = default;
        long start = Stopwatch.GetTimestamp();
        double now = Now;
        float passed = lastFrame == 0 ? 0 : (float)(now - lastFrame);
        lastFrame = now;
        TakeEvents();
        GameLoop.Frame(seconds ?? passed);
        long drawn = Stopwatch.GetTimestamp();
        HasUnshownFrame |= !Renderer.IsStill;
        // A software driver still draws on all cores. To wait for it now would leave them idle during the next frame's rules,
        // so that frame shows this one before it draws anything itself.
        if (Device.IsSoftware && !Renderer.IsStill) Device.Gl.Flush();
        else ShowDrawn();
        Renderer.Report.Swap = (float)Stopwatch.GetElapsedTime(drawn).TotalMilliseconds;
        work += Stopwatch.GetElapsedTime(start);
        LookForPads();
        SetIcon();
        ReleaseOldSizes();
    }

    private void SetIcon()
    {
        if (icon == null) return;
        var picture = icon();
        icon = null;
        fixed (byte* pixels = picture.Pixels)
        {
            var surface = SDL_CreateSurfaceFrom(picture.Width, picture.Height, SDL_PIXELFORMAT_RGBA32, (nint)pixels, picture.Width * 4);
            SDL_SetWindowIcon(handle, surface);
            SDL_DestroySurface(surface);
        }
    }

    /// <summary>
    /// Every size of the window has letters, plates and pictures of its own: dragging its border for half a minute leaves a gigabyte.
    /// </summary>
    private void ReleaseOldSizes()
    {
        const int Few = 10, Many = 60;
        if (resizes < Few || resizes < Many && Now < lastResize + 1) return;
        resizes = 0;
        NativeHeap.Release();
    }

    /// <summary>Shows the last frame if it has not been shown yet.</summary>
    internal void ShowDrawn()
    {
        if (HasUnshownFrame) Show();
        HasUnshownFrame = false;
    }

    private void Show()
    {
        // With no display to wait for, the driver would pile up the work of many frames and then do it in one.
        if (offscreen || Device.IsSoftware) Device.Finish();
        if (offscreen) return;
        long start = Stopwatch.GetTimestamp();
        SDL_GL_SwapWindow(handle);
        work -= Stopwatch.GetElapsedTime(start);
        if (!Device.IsSoftware) Device.LetOneFrameWait();
    }

    /// <summary>Waits until the next frame is due; a play that runs as fast as it can leaves this out.</summary>
    public void WaitForNextFrame()
    {
        long start = Stopwatch.GetTimestamp();
        if (nextFrame > Now) ShowDrawn();
        work += Stopwatch.GetElapsedTime(start);
        double now = Now;
        if (nextFrame > now) SDL_DelayPrecise((ulong)((nextFrame - now) * 1e9));
        // Don't catch up after a late frame, or two short frames would follow it.
        nextFrame = Math.Max(nextFrame, now - frameLength) + frameLength;
    }

    /// <summary>Whether the system may switch the screen off when idle. A drive with held keys looks idle to the system.</summary>
    public void LetScreenSleep(bool allowed)
    {
        if (allowed) SDL_EnableScreenSaver();
        else SDL_DisableScreenSaver();
    }

    /// <summary>Flashes the window's task bar entry until the window gets the focus.</summary>
    public void AskForAttention() => SDL_FlashWindow(handle, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);

    /// <summary>Hands an address to the system's opener, as one argument. An unattended window opens nothing.</summary>
    public void OpenAddress(string address)
    {
        if (!unattended && !SDL_OpenURL(address)) Log.Warn($"'{address}' can't be opened: {SDL_GetError()}");
    }

    public void SetSize(int width, int height)
    {
        if (offscreen) Device.DrawOffscreen(width, Math.Min(height, (int)(width / NarrowestShape)));
        else
        {
            SDL_SetWindowSize(handle, width, height);
            SDL_SyncWindow(handle);
        }
        RefreshSize();
    }

    /// <summary>What the window is about to show. Called between drawing and the end of the frame.</summary>
    public Picture Capture()
    {
        // A graphics card gives the picture away when it is shown.
        if (Renderer.IsStill || Renderer.Report.Lines < Renderer.Report.MostLines || !offscreen && !Device.IsSoftware) Renderer.RedrawAll();
        return Device.ReadPixels(0, Screen.Width, Screen.Height);
    }

    public void Dispose()
    {
        if (Current != this) return;
        Device.Stop();
        Close();
        Current = null;
    }

    private void Close()
    {
        Input.LetterOn = Input.AmericanLetter;
        if (context != null) SDL_GL_DestroyContext(context);
        if (handle != null) SDL_DestroyWindow(handle);
        SDL_Quit();
    }

    private static (int Width, int Height) SizeOnDisplay()
    {
        var display = SDL_GetPrimaryDisplay();
        SDL_Rect usable;
        if (!SDL_GetDisplayUsableBounds(display, &usable)) return (1280, 720);
        var mode = SDL_GetDesktopDisplayMode(display);
        // Some systems scale windows themselves; their displays have several pixels to a unit.
        return FittingSize(usable.w, usable.h, SDL_GetDisplayContentScale(display) / (mode == null ? 1 : mode->pixel_density));
    }

    /// <summary>The size for a window in the room beside task bars, on a display whose texts are enlarged by that scale.</summary>
    internal static (int Width, int Height) FittingSize(int width, int height, float scale)
    {
        // The rest is for the title bar.
        const float MostOfHeight = 0.9f;
        float zoom = Math.Min(Math.Max(1, scale), Math.Min(width / 1280f, height * MostOfHeight / 720));
        return ((int)(1280 * zoom), (int)(720 * zoom));
    }

    private static double Now => SDL_GetTicksNS() / 1e9;

    /// <summary>Enables vsync; a timer covers displays that never block. Called again when the window moves to another display.</summary>
    private void SetPace()
    {
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(handle));
        Screen.SetDisplay(mode == null || unattended ? null : ((int)(mode->w * mode->pixel_density), (int)(mode->h * mode->pixel_density)));
        // Some systems report 0: they don't know it.
        Screen.RefreshRate = mode == null || unattended || mode->refresh_rate <= 0 ? TargetRate : mode->refresh_rate;
        float rate = mode == null || mode->refresh_rate < 40 ? TargetRate : mode->refresh_rate;
        int interval = RefreshesPerFrame(rate);
        // Some drivers wait for one refresh at most.
        if (!SDL_GL_SetSwapInterval(interval)) SDL_GL_SetSwapInterval(1);
        frameLength = interval / rate * 0.995;
    }

    /// <summary>The largest swap interval that still gives sixty frames a second. Displays sold as 120 Hz report 119.88.</summary>
    internal static int RefreshesPerFrame(float rate) => Math.Max(1, (int)(rate * 1.005f / TargetRate));

    private void RefreshSize()
    {
        int width, height;
        if (Device.Canvas is { } canvas) (width, height) = (canvas.Width, canvas.Height);
        else SDL_GetWindowSizeInPixels(handle, &width, &height);
        if (width == Screen.Width && height == Screen.Height) return;
        (resizes, lastResize) = (resizes + 1, Now);
        Screen.Resize(width, height);
    }
}
