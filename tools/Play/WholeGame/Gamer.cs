using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using Sorvik.Workshop;

namespace Sorvik.Play.WholeGame;

/// <summary>
/// A simulated player. It reads the game's state to decide, but acts only through mouse and keys, only on what is visible, and a quarter
/// of a second late. It pays no money, plays an hour a day, and closes the game in between.
/// Each iterator yields once a frame.
/// </summary>
internal sealed class Gamer
{
    private const int Second = 60, Reaction = Second / 4;
    private const int WheelNotches = 2, TapsTold = 12;

    /// <summary>Runs of one stage after which the player looks for help, and a thrifty one goes shopping.</summary>
    private const int RunsUntilStuck = 3;

    /// <summary>Runs without anything new after which a player who saves for something large buys something small.</summary>
    private const int Patience = 5;

    /// <summary>The row to pick in the list of ages: an adult, who sees everything.</summary>
    private const int AgeRow = 14;

    /// <summary>The play fails beyond these: frames without a button to tap, frames of one run, and taps for one errand.</summary>
    private const int LongestWait = 60 * Second, LongestRun = 900 * Second, MostTaps = 300;

    /// <summary>Some league roads use no fuel, so after this many frames the gamer stops watching the road, to end the run.</summary>
    private const int TiresAfter = 240 * Second;

    private static readonly TimeSpan sitting = TimeSpan.FromHours(1);

    private readonly Step step;
    private readonly Errand[] errands;
    private readonly int errorsBefore = Log.ErrorCount;
    private readonly Queue<string> lastTaps = [];
    private Errand? errand;
    private Node? wanted;

    /// <summary>The errand that changes are booked under: the last one that tapped a button of its own.</summary>
    private string payer = Runs.Story;
    private int taps, idleFrames;
    private bool wasAtHome;

    public Diary Diary { get; } = new();

    private static GUI_Base? Front => GUI_2D.Instance?.GetActualGUI();

    public Gamer(Step step, Habit habit)
    {
        this.step = step;
        var runs = new Runs(Diary, habit);
        var shopping = Shopping.All(
            () => habit != Habit.Thrifty || IsStuck, () => Diary.RunsWithoutNews >= Patience, mayBuyBoxes: habit != Habit.Hasty);
        // Who loses a stage is led to its next try, past the hub; after some tries he goes there to see what could help.
        var home = new Errand("home", () => !Chores.IsAtHome && Diary.Tries(Gear.Stage) >= RunsUntilStuck, static _ => null);
        errands = [home, .. Chores.All, .. shopping, .. runs.SideModes, runs.NextStage];
    }

    private bool IsStuck => Gear.CarFor(Gear.Stage) == null || Diary.Tries(Gear.Stage) >= RunsUntilStuck;

    /// <summary>Plays day after day, and stops in the hub once the goal is reached.</summary>
    public IEnumerable<int> Play(Func<bool> isFarEnough)
    {
        var dayBegan = Clock.Now;
        while (true)
        {
            if (Log.ErrorCount > errorsBefore) throw Stuck("there is an error in the log");
            if (GameLogic.Instance is { State: GameLogic.eState.inprogress } run && Front == null)
            {
                foreach (int frame in Drive(run)) yield return frame;
                continue;
            }

            bool isLeaving = Front != null && User.ActualTutorialId == MenuTutorial.eID.none &&
                (isFarEnough() || Clock.Now - dayBegan > sitting || errand == null && !errands.Any(static other => other.IsWanted()));
            if (isLeaving && Front is GUI_MainMenu { isShowEnded: true, CanRunAction: true })
            {
                if (isFarEnough()) yield break;
                Diary.EndDay(isEarly: Clock.Now - dayBegan <= sitting);
                QuickStart.Restart(dayBegan.AddDays(1) - Clock.Now);
                Roadrot.Program.LoadFirstScene();
                (dayBegan, errand, payer) = (Clock.Now, null, "daily bonus");
            }
            foreach (int frame in UseMenus(isLeaving)) yield return frame;
        }
    }

    /// <summary>Waits the reaction time, and then taps or scrolls once if there is anything to do.</summary>
    private IEnumerable<int> UseMenus(bool isLeaving)
    {
        var looked = Front;
        for (int i = 0; i < Reaction; i++) yield return i;
        if ((idleFrames += Reaction) > LongestWait) throw Stuck($"there is no way on; {Sight.WhatHinders(wanted)}");
        if (Front != looked || Front is not { inputEnabled: true } screen || GUI_CrossFader.IsFading) yield break;

        Diary.Book(payer);
        if ((wanted = Choose(screen, isLeaving)) is not { } button) yield break;
        if (Sight.PlaceOf(button) is { } place)
        {
            if (++taps > MostTaps) throw Stuck($"he goes round in circles, now at '{button.Name}'");
            lastTaps.Enqueue($"{screen.GetType().Name}.{button.Name}");
            if (lastTaps.Count > TapsTold) lastTaps.Dequeue();
            foreach (int frame in Tap(place)) yield return frame;
        }
        else if (Sight.ScrollTo(button) is var (list, way))
        {
            Input.Post(new InputEvent(InputKind.PointerMoved, Position: list));
            Input.Post(new InputEvent(InputKind.Wheel, Position: new Vector2(0, way * WheelNotches)));
            // Wait until the list has stopped.
            for (int i = 0; i < Second / 2; i++) yield return i;
        }
    }

    /// <summary>The button to tap next; null to wait.</summary>
    private Node? Choose(GUI_Base screen, bool isLeaving)
    {
        switch (screen)
        {
            case GUI_MenuHighlight: return Sight.Lit(GUI_2D.Instance!);
            case GUI_AgeVerification age when age.Find<GUI_ScrollList_Simple>(static _ => true)!.GetSnappedObjectIndex() < AgeRow:
                return age.Named("btn_older");
            // The offer of a revive runs out by itself, and a sponsor's film must be watched to its end.
            case GUI_Revive or GUI_Sponsor or { WasSeen: false }: return null;
            case GUI_TutorialIngame: return Sight.WayOut(screen) ?? GameLogic.Instance?.hud?.Named("btn_weapon");
        }
        // After a won stage he means to drive on, but passes the hub, where there may be better things to do.
        if (isLeaving || Chores.IsAtHome && !wasAtHome) errand = null;
        wasAtHome = Chores.IsAtHome;
        if (!isLeaving && errand?.IsWanted() != true) (errand, taps) = (Array.Find(errands, static other => other.IsWanted()), 0);
        if (errand?.Next(screen) is not { } button) return screen is GUI_MainMenu ? null : Sight.WayOut(screen);
        payer = errand.Name;
        return button;
    }

    private IEnumerable<int> Tap(Vector2 place)
    {
        idleFrames = 0;
        Input.Post(new InputEvent(InputKind.ButtonDown, 0, place));
        yield return 0;
        Input.Post(new InputEvent(InputKind.ButtonUp, 0, place));
        yield return 1;
    }

    /// <summary>Drives from the start of a run to its results, through tutorials and the offer of a revive.</summary>
    private IEnumerable<int> Drive(GameLogic run)
    {
        var entry = run.gameMode!;
        var pilot = entry is Level && !entry.IsLastLevel() ? new MissionPilot { Delay = Reaction } : new Autopilot { Delay = Reaction };
        Diary.BeginRun(payer = Runs.ModeOf(entry), entry);
        int driven = 0;
        for (int frame = 0; run.IsAlive && !run.onEnded; frame++)
        {
            if (frame > LongestRun) throw Stuck("the run never ends");
            if (frame == TiresAfter)
            {
                pilot.LetGo();
                pilot = new BlindPilot(frame);
            }
            if (Front == null)
            {
                (pilot as MissionPilot)?.ReadMissions(entry);
                pilot.Step();
                idleFrames = 0;
                driven++;
                yield return frame;
                continue;
            }
            pilot.LetGo();
            foreach (int waited in UseMenus(isLeaving: false)) yield return waited;
        }
        pilot.LetGo();
        Diary.EndRun(driven / (float)Second);
        (errand, taps) = (null, 0);
    }

    private PlayException Stuck(string why) => step.Fails(
        $"day {Diary.Day}, stage {Diary.NameOf(Gear.Stage)}, errand '{errand?.Name}', tutorial '{User.ActualTutorialId}': {why}\n" +
        $"last taps: {string.Join(", ", lastTaps)}\n{GameState.Describe()}");
}
