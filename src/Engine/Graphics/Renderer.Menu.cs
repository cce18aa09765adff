namespace Sorvik.Engine;

// Redraws only what has changed in a menu, alone or in front of a paused world, so that an idle machine stays cool.
public static partial class Renderer
{
    /// <summary>A hash of the paused world as it was last drawn; null while game time runs.</summary>
    private static int? pausedWorld;

    /// <summary>True when the last frame was skipped, because it looks like the one before, which the window still shows.</summary>
    internal static bool IsStill { get; private set; }

    /// <summary>
    /// Forces the next frame to be drawn, as when the window has lost its contents, and lets go of what the last one has shown.
    /// </summary>
    internal static void ForgetLast()
    {
        tools?.List.ForgetLast();
        tools?.Mirror.ForgetLast();
        pausedWorld = null;
    }

    /// <summary>Redraws the whole frame, with all lines of its quality level, for a caller that wants to read its pixels.</summary>
    internal static void RedrawAll()
    {
        ForgetLast();
        drawsAllLines = true;
        Draw();
        drawsAllLines = false;
    }

    /// <summary>Whether nothing but the last camera's flat pictures can have changed since the last frame.</summary>
    private static bool ShowsMenu() => cameras switch
    {
        [{ Orthographic: true, PostEffects: null, Clear: not ClearMode.DepthOnly }] => true,
        [{ PostEffects: not null } world, { Orthographic: true, PostEffects: null, Clear: ClearMode.DepthOnly }] => StandsStill(world),
        _ => false,
    };

    private static bool StandsStill(Camera world)
    {
        int? before = pausedWorld;
        pausedWorld = null;
        if (Clock.Delta > 0) return false;
        Report.Begin("collect");
        // Much keeps moving in real time during a pause, so hash what the world would show.
        var frame = FrameValues.From(world, Screen.Width, Screen.Height);
        int shown = tools!.List.Fingerprint(world, frame, drawables);
        pausedWorld = HashCode.Combine(
            shown, world.PostEffects, world.Background, Quality.Index, Material.Global.Version, Sky, Sky?.Version);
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
        ShowLast();
        uint output = tools.Menu.Begin(change, width, height);
        if (cameras.Count > 1) tools.PostEffects.Repeat(output, width, height);
        DrawCollected(camera, frame, output, width, height);
        tools.Menu.End();
    }
}
