namespace Sorvik.Engine;

// A waiting player's machine stays cool: of a menu, alone or in front of a paused world, only what has changed is drawn.
public static partial class Renderer
{
    /// <summary>Stands for all that the paused world showed when it was last drawn; none while its time runs.</summary>
    private static int? pausedWorld;

    /// <summary>The last frame was not drawn, because it looks like the one before: the window goes on showing that.</summary>
    internal static bool IsStill { get; private set; }

    /// <summary>The window has lost its picture: the next frame is drawn even if nothing has changed.</summary>
    internal static void ForgetLast()
    {
        tools?.List.ForgetLast();
        pausedWorld = null;
    }

    /// <summary>Draws what was left out, for whoever wants to read the picture.</summary>
    internal static void DrawAnew()
    {
        ForgetLast();
        Draw();
    }

    /// <summary>Whether nothing but the last camera's flat pictures can have changed since the last frame.</summary>
    private static bool ShowsMenu() => cameras switch
    {
        [{ Orthographic: true, Finish: null, Clear: not ClearMode.DepthOnly }] => true,
        [{ Finish: not null } world, { Orthographic: true, Finish: null, Clear: ClearMode.DepthOnly }] => StandsStill(world),
        _ => false,
    };

    private static bool StandsStill(Camera world)
    {
        int? before = pausedWorld;
        pausedWorld = null;
        if (Clock.Delta > 0) return false;
        Report.Begin("collect");
        // Much goes on in real time during a pause, so the world has to be asked what it would show.
        var frame = FrameValues.From(world, Screen.Width, Screen.Height);
        int shown = tools!.List.Fingerprint(world, frame, drawables);
        pausedWorld = HashCode.Combine(shown, world.Finish, world.Background, Quality.Index, Material.Global.Version, Sky, Sky?.Version);
        return pausedWorld == before;
    }

    private static void DrawMenu()
    {
        var (camera, width, height) = (cameras[^1], Screen.Width, Screen.Height);
        Report.Begin("interface");
        var frame = Collect(camera, width, height);
        if (tools!.List.FindChange(frame) is not { } change)
        {
            IsStill = true;
            return;
        }
        uint output = tools.Menu.Begin(change, width, height);
        if (cameras.Count > 1) tools.Finish.Repeat(output, width, height);
        DrawCollected(camera, frame, output, width, height);
        tools.Menu.End();
    }
}
