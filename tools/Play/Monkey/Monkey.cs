using Sorvik.Engine;
using Sorvik.Game;
using Sorvik.Workshop;

namespace Sorvik.Play;

/// <summary>
/// Tries to break the whole game. <see cref="Paws"/> tap and type at random, this class quits, resizes and moves the clock, and
/// <see cref="Ledger"/>, <see cref="Watchman"/>, <see cref="Rulebook"/> and <see cref="Witness"/> check every frame. The play goes on
/// after a fault, so that it reports them all.
/// </summary>
internal sealed class Monkey(Step step, Action<int, int> resize, Action<string> takePicture)
{
    private const int Second = 60, Minute = 60 * Second, TrailLength = 14;

    /// <summary>The first is the largest, because an offscreen window can't grow.</summary>
    private static readonly (int Width, int Height)[] windows = [(1280, 720), (960, 720), (1280, 540), (800, 500), (640, 360), (900, 720)];

    /// <summary>Separate from the game's random numbers, so that the monkey acts the same however many of those are drawn.</summary>
    private readonly Rng chance = new(Rng.Game.Next());
    private readonly Queue<string> trail = [];
    private readonly HashSet<string> faults = [];
    private int frame, quits, quitsAt;
    private bool hasQuitByMenu;

    /// <summary>The caller plays a frame for each element.</summary>
    public IEnumerable<int> Frames()
    {
        StaticState.Remember();
        Log.Written += OnLog;
        GameLoop.FrameEnded += CatchQuit;
        QuickStart.Restart(TimeSpan.Zero, asNewPlayer: true);
        foreach (int _ in SavedGames.Make(step.Member<SavedGame>(0))) yield return 0;

        var (ledger, watchman, rulebook, witness) = (new Ledger(Fault), new Watchman(Fault), new Rulebook(Fault), new Witness(Fault));
        var paws = new Paws(chance, Note, Fault, () => rulebook.IsRunGoingOn);
        Start(TimeSpan.Zero);
        for (; frame < step.Number(1) * Minute; frame++)
        {
            paws.Step(watchman.IsLost);
            yield return frame;
            ledger.Check(paws.Presses);
            watchman.Check();
            rulebook.Check();
            witness.Check();
            // No planned quit while a dead end is suspected: the restart would hide it.
            if (hasQuitByMenu || watchman.IsStuck || frame >= quitsAt && !watchman.IsSuspicious)
            {
                // One more frame, in which the picture of the dead end is taken.
                if (watchman.IsStuck) yield return frame;
                Quit(ledger, witness);
                paws.LetGo();
                watchman.Reset();
            }
            else if (!watchman.IsLost) Disturb(ledger);
        }
        paws.LetGo();
        Log.Written -= OnLog;
        GameLoop.FrameEnded -= CatchQuit;

        watchman.CheckMemory();
        Console.WriteLine($"{step.Words[0]}, {step.Words[1]} minutes: {paws.Presses} presses on {paws.ButtonsTried} different buttons, " +
            $"{quits} quits, {ledger}, {watchman}");
        if (step.Words.Length > 2) Console.WriteLine($"never seen: {string.Join(' ', watchman.ScreensMissed)}");
        if (faults.Count > 0) throw step.Fails($"{faults.Count} faults");
    }

    private void Disturb(Ledger ledger)
    {
        if (OnceIn(40 * Second))
        {
            var (width, height) = chance.Pick(windows);
            Note($"window {width} x {height}");
            resize(width, height);
        }
        if (OnceIn(3 * Minute))
        {
            Clock.SetDate(Clock.Now + Jump());
            Note($"the clock jumps to {Clock.Now:s}");
        }
        if (OnceIn(2 * Minute))
        {
            Note("minimises the window and comes back");
            Shortcuts.Minimise();
        }
        // Quits often soon after a payment, when a quit is most likely to lose or double something.
        if (ledger.HasJustChanged && chance.Chance(0.06f)) quitsAt = frame + chance.Range(1, 2 * Second);
    }

    private bool OnceIn(int frames) => chance.Range(0, frames) == 0;

    /// <summary>Mostly forward, sometimes back, as after a journey or at the end of summer time.</summary>
    private TimeSpan Jump() => chance.Range(0, 10) switch
    {
        0 => TimeSpan.FromHours(-chance.Range(1f, 9)),
        < 7 => TimeSpan.FromHours(chance.Range(0.2f, 12)),
        _ => TimeSpan.FromDays(chance.Range(1f, 9)),
    };

    private void Quit(Ledger ledger, Witness witness)
    {
        quits++;
        World.Current.AppQuit();
        ledger.CheckQuit();
        var (left, wasLoggedIn) = (User.ToHashtable(), User.Energy_Story != null);
        var away = chance.Chance(0.5f) ? Jump() : TimeSpan.FromSeconds(10);
        Start(away);
        ledger.CheckStart();
        // A clock that goes back draws nearer what the player waits for, and nothing is stored before the login.
        if (away >= TimeSpan.Zero && wasLoggedIn) witness.CheckStart(left);
    }

    private void Start(TimeSpan away)
    {
        Note($"{(hasQuitByMenu ? "has quit by the menu" : "quits")} and comes back at {Clock.Now + away:s}");
        QuickStart.Restart(away);
        QuickStart.SkipBenchmark();
        Roadrot.Program.LoadFirstScene();
        hasQuitByMenu = false;
        quitsAt = frame + (chance.Chance(0.2f) ? chance.Range(1, 20 * Second) : chance.Range(Minute, 12 * Minute));
    }

    /// <summary>Cancels a quit by the game's own button, which would end the play; <see cref="Frames"/> restarts the game.</summary>
    private void CatchQuit()
    {
        hasQuitByMenu |= Application.IsQuitting;
        Application.IsQuitting = false;
    }

    private void OnLog(string level, string text)
    {
        if (level == "error") Fault($"error in the log: {string.Join('\n', text.Split('\n').Take(6))}");
    }

    private void Note(string deed)
    {
        string line = $"  {frame / (float)Second,8:0.00} s  {deed}  [{Watchman.Place}]";
        if (step.Words.Length > 2) Console.WriteLine(line);
        trail.Enqueue(line);
        if (trail.Count > TrailLength) trail.Dequeue();
    }

    private void Fault(string what)
    {
        if (!faults.Add(what)) return;
        Console.Error.WriteLine($"FAULT at {frame / (float)Second:0.00} s: {what}  [{Watchman.Place}]\n{string.Join('\n', trail)}");
        takePicture($"monkey-{step.Words[0]}-{faults.Count}.png");
    }
}
