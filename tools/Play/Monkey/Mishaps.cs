using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Play;

/// <summary>
/// What happens to a player without his doing: the network and the server go and come back, the machine sleeps or stutters, the clock is
/// set, and the window changes.
/// </summary>
internal sealed class Mishaps(Rng chance, Action<string> note, Action<int, int> resize)
{
    private const int Second = 60, Minute = 60 * Second;
    private const float UsualFrame = 1 / 60f, LongHitch = 0.3f;

    private static readonly (int Width, int Height)[] windows = [(1280, 720), (960, 720), (1280, 540), (800, 500), (640, 360), (900, 720)];

    private int frame, networkBack, serverBack, quickAgain;

    public float FrameLength { get; private set; } = UsualFrame;

    /// <summary>Called before each frame.</summary>
    /// <param name="isLost">True to leave window, clock and machine alone: the monkey may have found a dead end.</param>
    public void Step(bool isLost)
    {
        frame++;
        if (frame == networkBack) SetNetwork(true);
        if (frame == serverBack) SetServer(true);
        if (frame == quickAgain) FrameLength = UsualFrame;
        if (isLost) return;

        if (frame > networkBack && OnceIn(5 * Minute))
        {
            SetNetwork(false);
            networkBack = frame + Outage();
        }
        if (frame > serverBack && OnceIn(5 * Minute))
        {
            SetServer(false);
            serverBack = frame + Outage();
        }
        if (frame > quickAgain && OnceIn(2 * Minute)) Stutter();
        if (OnceIn(4 * Minute)) Sleep();
        if (OnceIn(40 * Second))
        {
            var (width, height) = chance.Pick(windows);
            note($"window {width} x {height}");
            resize(width, height);
        }
        if (OnceIn(3 * Minute))
        {
            Clock.SetDate(Clock.Now + Jump());
            note($"the clock jumps to {Clock.Now:s}");
        }
        if (OnceIn(2 * Minute))
        {
            note("minimises the window and comes back");
            Shortcuts.Minimise();
        }
    }

    /// <summary>Called before the program ends, because a new one finds network and server as they usually are.</summary>
    public void End()
    {
        if (frame < networkBack) SetNetwork(true);
        if (frame < serverBack) SetServer(true);
        (networkBack, serverBack, quickAgain, FrameLength) = (frame, frame, frame, UsualFrame);
    }

    /// <summary>Mostly forward, sometimes back, as after a journey or at the end of summer time.</summary>
    public TimeSpan Jump() => chance.Range(0, 10) switch
    {
        0 => TimeSpan.FromHours(-chance.Range(1f, 9)),
        < 7 => TimeSpan.FromHours(chance.Range(0.2f, 12)),
        _ => TimeSpan.FromDays(chance.Range(1f, 9)),
    };

    private bool OnceIn(int frames) => chance.Range(0, frames) == 0;

    /// <summary>Half of them are over before anybody notices.</summary>
    private int Outage() => chance.Range(1, chance.Chance(0.5f) ? 2 * Second : 40 * Second);

    private void SetNetwork(bool isThere)
    {
        GUI_2D.DEBUG_InternetReachable = isThere;
        note(isThere ? "the network is back" : "the network is lost");
    }

    private void SetServer(bool isUp)
    {
        Shortcuts.Server(isUp);
        note(isUp ? "the server answers again" : "the server is silent");
    }

    private void Stutter()
    {
        FrameLength = chance.Pick([1 / 30f, 0.1f, 0.25f, 0.5f, 2f]);
        quickAgain = frame + (FrameLength > LongHitch ? chance.Range(1, 4) : chance.Range(1, 10 * Second));
        note($"{quickAgain - frame} frames take {FrameLength:0.00} s each");
    }

    /// <summary>The lid is closed and opened some hours later: for the game a pause, after which the clock has moved.</summary>
    private void Sleep()
    {
        Input.ReleaseAll();
        World.Current.AppFocus(false);
        World.Current.AppPause(true);
        Clock.SetDate(Clock.Now + TimeSpan.FromHours(chance.Range(0.05f, 30)));
        World.Current.AppPause(false);
        World.Current.AppFocus(true);
        note($"the machine has slept until {Clock.Now:s}");
    }
}
