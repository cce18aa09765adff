using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using Sorvik.Workshop;

namespace Sorvik.Play;

/// <summary>
/// The monkey's input. It prefers buttons that were seldom tapped, so that it gets everywhere, and alternates between calm and frantic.
/// In a run an autopilot drives most of the time, so that stages are won too.
/// </summary>
internal sealed partial class Paws(Rng chance, Action<string> note, Action<string> fault, Func<bool> isRunGoingOn, Action pressing)
{
    private const int Second = 60, Tries = 60;

    private static readonly Key[] keys =
    [
        Key.Enter, Key.Enter, Key.Enter, Key.Escape, Key.Escape, Key.Space, Key.Left, Key.Right, Key.Up, Key.Down, Key.P, Key.R, Key.V,
        Key.Tab, Key.Backspace, Key.D1,
    ];

    private static readonly Key[] drivingKeys = [Key.Left, Key.Right, Key.Left, Key.Right, Key.Space, Key.Space, Key.Up, Key.Down];
    private static readonly string[] typed = ["a", "Zed", " ", "{0}", "\"\\", "<b>", "é漢", "&=%"];
    private static readonly string[] modes = ["btnStory", "btnChallenge", "btnTournament", "btnArena", "btnTurret"];

    /// <summary>Two moods have an aim, because pure chance seldom gets deep into a menu or as far as a run.</summary>
    private enum Mood { Fooling, Digging, Onward }

    private readonly Dictionary<string, int> taps = [];
    private readonly Dictionary<Type, int> deedsOn = [];
    private readonly Autopilot autopilot = new();
    private IEnumerator<int>? deed;
    private Mood mood;
    private bool isFrantic;

    /// <summary>Presses of the mouse button and of keys so far.</summary>
    public int Presses { get; private set; }

    public int ButtonsTried => taps.Count;

    private static bool IsDriving => GameLogic.Instance?.State == GameLogic.eState.inprogress && GUI_2D.Instance?.GetActualGUI() == null;

    /// <summary>Called before each frame.</summary>
    /// <param name="isLost">True to head for the hub instead of acting at random.</param>
    public void Step(bool isLost)
    {
        if (IsDriving) CutShort();
        if (IsStartled())
        {
            Input.ReleaseAll();
            deed = Reflex().GetEnumerator();
        }
        while (deed?.MoveNext() != true) deed = NextDeed(isLost).GetEnumerator();
    }

    public void LetGo()
    {
        deed = null;
        autopilot.LetGo();
        Input.ReleaseAll();
    }

    private IEnumerable<int> NextDeed(bool isLost)
    {
        if (chance.Chance(isFrantic ? 0.015f : 0.02f)) isFrantic = !isFrantic;
        if (chance.Chance(0.02f)) mood = chance.Pick(Enum.GetValues<Mood>());
        if (IsDriving) return chance.Range(0, mood == Mood.Onward ? 10 : 20) switch
        {
            < 9 => Drive(chance.Range(Second, 12 * Second)),
            < 15 => Press(chance.Pick(drivingKeys), chance.Range(1, Second)),
            < 16 => Drag(),
            < 17 => Cling(),
            < 19 => TapButton(),
            _ => Press(chance.Pick(keys), 1),
        };
        if (IsAtDoor && chance.Chance(0.12f)) return Detour();
        if (!isLost && !IsHome && IsFree && chance.Chance(0.01f)) return GoHome();
        if (!isLost && !IsHome && chance.Chance(0.01f)) return LeaveByButtons();
        if (chance.Chance(0.03f)) return Chord();
        bool isBored = IsBored();
        var next = chance.Range(0, 100) switch
        {
            < 40 when isLost => Press(Key.Escape, 1),
            < 35 when isBored => Press(Key.Escape, 1),
            < 45 when mood == Mood.Onward && GUI_2D.Instance?.GetActualGUI() is not GUI_MainMenu => Press(Key.Enter, 1),
            < 84 when mood != Mood.Fooling && !isLost => TapButton(staysOnScreen: true),
            < 60 => TapButton(),
            < 86 => Press(chance.Pick(keys), chance.Chance(0.9f) ? 1 : Second),
            < 89 => Tap(Anywhere(), "somewhere"),
            < 94 => Drag(),
            < 97 => Post(new InputEvent(InputKind.Wheel, Position: new Vector2(0, chance.Range(-5, 6)))),
            < 98 => Post(new InputEvent(InputKind.Text, Text: chance.Pick(typed))),
            _ => Rest(chance.Range(3, 8) * Second),
        };
        // The watchman checks the hub only after a few seconds without input.
        if (GUI_2D.Instance?.GetActualGUI() is GUI_MainMenu && chance.Chance(0.06f)) return Rest(4 * Second);
        // Most videos are watched to their end.
        if (GUI_2D.Instance?.GetActualGUI() is GUI_Sponsor && chance.Chance(0.9f)) return Rest(Second);
        return next.Concat(Rest(isFrantic && !isLost ? chance.Range(0, 6) : chance.Range(4, 40)));
    }

    /// <summary>True after many actions on one screen: one with many buttons, like the store, would otherwise take all the time.</summary>
    private bool IsBored()
    {
        if (GUI_2D.Instance?.GetActualGUI() is not { CanRunAction: true } front || front is GUI_MainMenu) return false;
        int here = deedsOn[front.GetType()] = deedsOn.GetValueOrDefault(front.GetType()) + 1;
        return mood != Mood.Onward && here > 20 + 1.5 * deedsOn.Values.Average();
    }

    private static IEnumerable<int> Rest(int frames) => Enumerable.Range(0, frames);

    private IEnumerable<int> Drive(int frames)
    {
        note("drives");
        for (int i = 0; i < frames && IsDriving; i++)
        {
            autopilot.Step();
            yield return i;
        }
        autopilot.LetGo();
        yield return frames;
    }

    /// <param name="staysOnScreen">True to seldom choose the top bar or a way back.</param>
    private IEnumerable<int> TapButton(bool staysOnScreen = false) => TapButton(static _ => true, staysOnScreen);

    private IEnumerable<int> TapButton(Func<TapBox, bool> isWanted, bool staysOnScreen = false)
    {
        var boxes = GUI_2D.Instance?.Node.AllBelow<TapBox>(inactiveToo: false) ?? [];
        var liked = boxes.Where(box => box.IsRunning && isWanted(box)).Select(box => (Box: box, Name: NameOf(box)))
            .OrderBy(button => MathF.Sqrt(taps.GetValueOrDefault(button.Name) + 1) * chance.Value / Liking(button.Box, staysOnScreen));
        foreach (var (box, name) in liked.Take(Tries))
        {
            if (PlaceOn(box) is not { } place) continue;
            taps[name] = taps.GetValueOrDefault(name) + 1;
            return chance.Chance(0.15f) ? Tap(place, name).Concat(Tap(place, name)) : Tap(place, name);
        }
        return Tap(Anywhere(), "somewhere");
    }

    private float Liking(TapBox box, bool staysOnScreen)
    {
        if (box.Node.GetAbove<GUI_Base>() == null || box.Node.Name is "btn_back" or "btn_close" or "btnClose")
            return staysOnScreen ? 0.03f : 0.3f;
        if (box.Node.Get<Button>() is not { } button) return 0.1f;
        return mood == Mood.Onward && (button.IsHighlighted || modes.Contains(box.Node.Name)) ? 8 : 1;
    }

    private static string NameOf(TapBox box) =>
        $"{box.Node.GetAbove<GUI_Base>()?.GetType().Name ?? "top bar"}/{box.Node.Parent?.Name}/{box.Node.Name}";

    /// <summary>A random pixel of the box; null when it is outside the window or covered.</summary>
    private Vector2? PlaceOn(TapBox box) => GameState.PixelOn(box, chance.InDisc() * 0.4f);

    private Vector2 Anywhere() => new(chance.Value * Screen.Width, chance.Value * Screen.Height);

    private IEnumerable<int> Tap(Vector2 place, string name)
    {
        note($"taps {name}");
        Strike(new InputEvent(InputKind.ButtonDown, 0, place));
        for (int i = chance.Range(0, 5); i > 0; i--) yield return i;
        Strike(new InputEvent(InputKind.ButtonUp, 0, place));
        yield return 0;
    }

    private IEnumerable<int> Drag()
    {
        note("drags");
        var (from, to, frames) = (Anywhere(), Anywhere(), chance.Range(2, 40));
        Input.Post(new InputEvent(InputKind.ButtonDown, 0, from));
        for (int i = 1; i <= frames; i++)
        {
            yield return i;
            Input.Post(Input.IsPointerCaptured
                ? new InputEvent(InputKind.PointerPushed, Position: (to - from) / frames)
                : new InputEvent(InputKind.PointerMoved, 0, Vector2.Lerp(from, to, i / (float)frames)));
        }
        Input.Post(new InputEvent(InputKind.ButtonUp, 0, to));
        yield return 0;
    }

    private IEnumerable<int> Press(Key key, int frames)
    {
        note($"presses {key}");
        Strike(new InputEvent(InputKind.KeyDown, (int)key));
        for (int i = 0; i < frames; i++) yield return i;
        Input.Post(new InputEvent(InputKind.KeyUp, (int)key));
        yield return frames;
    }

    /// <summary>Keys act when they are pressed, and buttons when they are let go, but what he reads is there when he presses.</summary>
    private void Strike(InputEvent input)
    {
        if (input.Kind is InputKind.KeyDown or InputKind.ButtonDown) pressing();
        if (input.Kind is InputKind.KeyDown or InputKind.ButtonUp) Presses++;
        Input.Post(input);
    }

    private static IEnumerable<int> Post(InputEvent happened)
    {
        Input.Post(happened);
        yield return 0;
    }
}
