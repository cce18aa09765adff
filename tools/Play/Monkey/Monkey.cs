using Sorvik.Engine;
using Sorvik.Game;
using Sorvik.Workshop;

namespace Sorvik.Play;

/// <summary>
/// Tries to break the whole game. <see cref="Paws"/> tap and type at random, <see cref="Mishaps"/> happen, this class ends the program
/// and starts it again, and <see cref="Ledger"/>, <see cref="Customer"/>, <see cref="Watchman"/>, <see cref="Rulebook"/> and
/// <see cref="Witness"/> check every frame. The play goes on after a fault, so that it reports them all.
/// </summary>
internal sealed class Monkey(Step step, Action<int, int> resize, Action<string> takePicture)
{
    private const int Second = 60, Minute = 60 * Second, TrailLength = 14;

    /// <summary>Separate from the game's random numbers, so that the monkey acts the same however many of those are drawn.</summary>
    private readonly Rng chance = new(Rng.Game.Next());
    private readonly Queue<string> trail = [];
    private readonly HashSet<string> faults = [];
    private int frame, quits, crashes, quitsAt;
    private bool hasQuitByMenu;

    /// <summary>The caller plays a frame for each element, which is its length in seconds.</summary>
    public IEnumerable<float> Frames()
    {
        StaticState.Remember();
        Log.Written += OnLog;
        GameLoop.FrameEnded += CatchQuit;
        QuickStart.Restart(TimeSpan.Zero, asNewPlayer: true);
        var mishaps = new Mishaps(chance, Note, resize);
        foreach (int _ in SavedGames.Make(step.Member<SavedGame>(0))) yield return mishaps.FrameLength;

        var customer = new Customer(Fault);
        var ledger = new Ledger(Fault, customer.Pay);
        var (watchman, rulebook, witness) = (new Watchman(Fault), new Rulebook(Fault), new Witness(Fault));
        var paws = new Paws(chance, Note, Fault, () => rulebook.IsRunGoingOn, customer.Press);
        Start(TimeSpan.Zero);
        for (; frame < step.Number(1) * Minute; frame++)
        {
            paws.Step(watchman.IsLost);
            mishaps.Step(watchman.IsLost);
            yield return mishaps.FrameLength;
            ledger.Check(paws.Presses);
            customer.Check();
            watchman.Check();
            rulebook.Check();
            witness.Check();
            // No planned quit while a dead end is suspected: the restart would hide it.
            if (hasQuitByMenu || watchman.IsStuck || frame >= quitsAt && !watchman.IsSuspicious)
            {
                // One more frame, in which the picture of the dead end is taken.
                if (watchman.IsStuck) yield return mishaps.FrameLength;
                mishaps.End();
                var away = chance.Chance(0.5f) ? mishaps.Jump() : TimeSpan.FromSeconds(10);
                if (!hasQuitByMenu && chance.Chance(0.4f)) Crash(ledger, witness, away);
                else Quit(ledger, witness, away);
                paws.LetGo();
                watchman.Reset();
                customer.Forget();
            }
            // Ends often soon after a payment, when that is most likely to lose or double something.
            else if (!watchman.IsLost && ledger.HasJustChanged && chance.Chance(0.1f))
                quitsAt = frame + (chance.Chance(0.5f) ? chance.Range(0, 6) : chance.Range(1, 3 * Second));
        }
        mishaps.End();
        paws.LetGo();
        Log.Written -= OnLog;
        GameLoop.FrameEnded -= CatchQuit;

        watchman.CheckMemory();
        Console.WriteLine($"{step.Words[0]}, {step.Words[1]} minutes: {paws.Presses} presses on {paws.ButtonsTried} different buttons, " +
            $"{quits} quits, {crashes} crashes, {ledger}, {watchman}");
        if (step.Words.Length > 2) Console.WriteLine($"never seen: {string.Join(' ', watchman.ScreensMissed)}");
        if (faults.Count > 0) throw step.Fails($"{faults.Count} faults");
    }

    private void Quit(Ledger ledger, Witness witness, TimeSpan away)
    {
        quits++;
        World.Current.AppQuit();
        ledger.CheckQuit();
        var (left, wasLoggedIn) = (User.ToHashtable(), User.Energy_Story != null);
        Note($"{(hasQuitByMenu ? "has quit by the menu" : "quits")} and comes back at {Clock.Now + away:s}");
        Start(away);
        ledger.CheckStart(wasLoggedIn);
        // A clock that goes back draws nearer what the player waits for, and nothing is stored before the login.
        if (away >= TimeSpan.Zero && wasLoggedIn) witness.CheckStart(left);
    }

    /// <summary>The program ends without a word, as when the power fails.</summary>
    private void Crash(Ledger ledger, Witness witness, TimeSpan away)
    {
        crashes++;
        Note($"the power fails and is back at {Clock.Now + away:s}");
        Start(away, isCrash: true);
        ledger.CheckCrash();
        witness.Forget();
    }

    private void Start(TimeSpan away, bool isCrash = false)
    {
        QuickStart.Restart(away, isCrash: isCrash);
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
