using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Play;

/// <summary>
/// Follows a lesson to its end, as a player who does what it points at. At each of its steps the network is lost and the window minimised,
/// so that the connection screen takes the lesson's place: afterwards the same step must be seen again, or the lesson be over. In no
/// window may the guide's panel cover what she points at.
/// </summary>
internal static class Follower
{
    private const int Second = 60, ShownWithin = 2 * Second, LongestStep = 30 * Second;

    private static readonly (int Width, int Height)[] windows = [(1024, 768), (1280, 720), (2560, 1080)];

    private static MenuTutorial.eID Current => User.ActualTutorialId;
    private static GUI_2D Screens => GUI_2D.Instance!;

    private static bool IsSeen => Screens.GetActualGUI() is GUI_WelcomePopup { CanRunAction: true } or
        GUI_MenuHighlight { CanRunAction: true } ||
        Screens.Get<GUI_TutorialIngame>() != null && Screens.GetActualGUI() is { CanRunAction: true };

    /// <summary>The caller plays a frame for each element.</summary>
    public static IEnumerable<int> Frames(Step step, Action<int, int> resize)
    {
        var lesson = step.Member<MenuTutorial.eID>(0);
        int steps = 0;
        for (int waited = 0; Current != lesson; waited++)
        {
            if (waited > LongestStep) throw step.Fails("it does not begin");
            yield return 0;
        }
        while (Current == lesson)
        {
            for (int waited = 0; Current == lesson && !IsSeen; waited++)
            {
                if (waited > LongestStep)
                    throw step.Fails($"nothing of it is seen after step {steps}; in front is '{GameState.FrontScreen()}'");
                // Rewards and announcements between two steps.
                if (waited % Second == Second / 2 && Screens.GetActualGUI() is { CanRunAction: true, NeedTopbar: false })
                    foreach (int _ in PressEnter()) yield return 0;
                yield return 0;
            }
            if (Current != lesson) break;
            steps++;
            int shown = MenuTutorial.ActualTutorialIdx;
            foreach (int _ in TryWindows(step, steps, resize)) yield return 0;
            foreach (int _ in LoseConnection()) yield return 0;
            for (int waited = 0; Current == lesson && !IsSeen; waited++)
            {
                if (waited > ShownWithin) throw step.Fails($"step {steps} goes on unseen");
                yield return 0;
            }
            if (Current == lesson && MenuTutorial.ActualTutorialIdx != shown) throw step.Fails($"step {steps} is left out");
            // As a person, he looks at the step before he answers it.
            for (int waited = 0; Current == lesson && Screens.GetActualGUI() is { IsAtRest: false }; waited++)
            {
                if (waited > LongestStep) throw step.Fails($"step {steps} never takes an answer");
                yield return 0;
            }
            foreach (int _ in PressEnter()) yield return 0;
            for (int i = 0; i < Second / 2; i++) yield return 0;
        }
        if (steps != (int)step.Number(1)) throw step.Fails($"it had {steps} steps");
    }

    private static IEnumerable<int> TryWindows(Step step, int number, Action<int, int> resize)
    {
        var (width, height) = (Screen.Width, Screen.Height);
        // Until her panel has slid in.
        for (int i = 0; i < Second; i++) yield return 0;
        foreach (var window in windows.Prepend((Width: width, Height: height)))
        {
            if (Screens.GetActualGUI() is not GUI_MenuHighlight) break;
            resize(window.Width, window.Height);
            for (int i = 0; i < 10; i++) yield return 0;
            if (Screens.GetActualGUI() is GUI_MenuHighlight spotlight && CoversTarget(spotlight))
                throw step.Fails($"in a window of {window.Width} x {window.Height}, the panel of step {number} covers what it points at");
        }
        resize(width, height);
        yield return 0;
    }

    private static bool CoversTarget(GUI_MenuHighlight spotlight)
    {
        var panel = spotlight.Node.FindBelow("go_text")!.Get<TapBox>()!;
        return World.Current.FindAll<GUI_HighlightObject>().Where(static target => target is { IsRunning: true, isHighlighted: true })
            .SelectMany(static target => target.Node.Get<TapBox>() is { } own ? [own] : target.Node.AllBelow<TapBox>(inactiveToo: false))
            .Any(IsUnderPanel);

        bool IsUnderPanel(TapBox box)
        {
            var way = Vector2.Abs((box.Node.ToWorld(new Vector3(box.Center, 0)) - panel.Node.Position).AsVector2());
            var reach = (box.Size * box.Node.Scale.AsVector2() + panel.Size) / 2;
            return way.X < reach.X && way.Y < reach.Y;
        }
    }

    private static IEnumerable<int> LoseConnection()
    {
        // A lost connection would end a run, and its lesson with it.
        GUI_2D.DEBUG_InternetReachable = CGame.Level == CGame.eLevel.Mission;
        Shortcuts.Minimise();
        for (int i = 0; i < Second; i++) yield return 0;
        GUI_2D.DEBUG_InternetReachable = true;
        while (Screens.Get<GUI_ServerConnection>() != null)
            foreach (int _ in PressEnter()) yield return 0;
    }

    private static IEnumerable<int> PressEnter()
    {
        Input.Post(new InputEvent(InputKind.KeyDown, (int)Key.Enter));
        yield return 0;
        Input.Post(new InputEvent(InputKind.KeyUp, (int)Key.Enter));
        yield return 0;
    }
}
