using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Play;

/// <summary>
/// Checks that there is always a way on: the monkey must keep coming back to the hub or getting further down a road.
/// In the hub it also checks that earlier screens left nothing behind, and measures the memory.
/// </summary>
internal sealed class Watchman(Action<string> fault)
{
    private const int Second = 60;

    /// <summary>Frames away from hub and road after which the monkey heads for the hub, and after which it counts as stuck.</summary>
    private const int LostAfter = 100 * Second, StuckAfter = 300 * Second;

    /// <summary>Longer than any fade or animation.</summary>
    private const int LongestWait = 25 * Second;

    /// <summary>Allowed growth from the second quarter of a play to its last: models and pictures stay loaded once seen.</summary>
    private const int MoreMegabytes = 15, MoreComponents = 1500;

    private readonly HashSet<Type> screensSeen = [];
    private readonly List<(long Megabytes, int Components)> memory = [];
    private int away, deaf, black, inHub, inSamePlace, empty, sinceMeasured;
    private GUI_Base? lastFront;
    private float lastDistance;

    public bool IsLost => away > LostAfter;
    public bool IsStuck { get; private set; }

    /// <summary>True when nothing has moved for a while, which may turn out to be a dead end.</summary>
    public bool IsSuspicious => IsLost || inSamePlace > 20 * Second;

    public static string Place => string.Join(' ', (string?[])
    [
        Scenes.CurrentName, GameLogic.Instance?.State.ToString(),
        .. GUI_2D.Instance?.guis.Select(static screen => screen.GetType().Name[4..] + (screen.CanRunAction ? "" : "*")) ?? [],
        User.ActualTutorialId == MenuTutorial.eID.none ? null : $"({User.ActualTutorialId} {MenuTutorial.ActualTutorialIdx})",
    ]);

    public void Reset() => (away, deaf, black, inHub, inSamePlace, empty, IsStuck) = (0, 0, 0, 0, 0, 0, false);

    /// <summary>Called after each frame.</summary>
    public void Check()
    {
        var front = GUI_2D.Instance?.GetActualGUI();
        if (front != null) screensSeen.Add(front.GetType());
        float distance = GameLogic.Instance?.DistanceReal ?? 0;
        bool isMoving = distance > lastDistance || front == null && GameLogic.Instance is
        { gameMode: GMTurret, State: GameLogic.eState.inprogress } && Clock.Scale > 0;
        bool isInHub = front is GUI_MainMenu { CanRunAction: true };

        away = isMoving || isInHub && inSamePlace < LostAfter ? 0 : away + 1;
        inSamePlace = isMoving || front != lastFront ? 0 : inSamePlace + 1;
        deaf = front is { CanRunAction: false } and not GUI_MenuHighlight && front == lastFront ? deaf + 1 : 0;
        black = GUI_CrossFader.Instance?.fader is { Node.ActiveSelf: true } ? black + 1 : 0;
        empty = front == null && GUI_2D.Instance != null && Scenes.CurrentIndex == (int)CGame.eLevel.Garage ? empty + 1 : 0;
        inHub = isInHub ? inHub + 1 : 0;
        (lastFront, lastDistance) = (front, distance);
        sinceMeasured++;

        if (away > StuckAfter) DeadEnd("no way back to the hub");
        else if (deaf > LongestWait) DeadEnd($"{front!.GetType().Name} takes no taps any more");
        else if (black > LongestWait) DeadEnd("the screen stays black");
        if (empty == 2 * Second) fault("the garage shows no screen");
        if (black == 2 * Second && front is { inputEnabled: true }) fault("a screen lies behind the black");
        if (isMoving && GameLogic.Instance!.State == GameLogic.eState.inprogress && front is { CanRunAction: true, NeedFullScreenBG: true })
            fault("the run goes on behind a menu");
        if (front is { CanRunAction: true } && inSamePlace == Second / 2) CheckFront(GUI_2D.Instance!, front);
        if (inHub == 3 * Second) CheckHub(GUI_2D.Instance!);
        // After "Drive again" the hub opens in the run's scene, among thousands of things that the road is made of.
        if (inHub > 0 && Scenes.CurrentIndex == (int)CGame.eLevel.Garage && sinceMeasured > 30 * Second) Measure();
    }

    private void DeadEnd(string why)
    {
        IsStuck = true;
        fault($"dead end: {why}");
    }

    private void CheckFront(GUI_2D screens, GUI_Base front)
    {
        if (!front.Node.ActiveInTree) fault($"{front.GetType().Name} is in front, but switched off");
        if (screens.guis.Exists(below => below != front && below.isShown && below.holder?.Position.Z < front.holder?.Position.Z))
            fault($"{front.GetType().Name} is in front, but drawn behind another screen");
        if (front is GUI_MainMenu && screens.GetGUICount() > 1) fault("the hub lies on other screens");
    }

    private void CheckHub(GUI_2D screens)
    {
        if (!GUI_TopBar.IsRefreshingEnabled) fault("the top bar no longer shows the amounts");
        if (screens.guiTopBar is not { Node.ActiveInTree: true } || GUI_2D.isTopbarBacked) fault("the hub has no top bar");
        if (User.ForceForbidUpdateTimers) fault("the timers stand still");
        if (User.completeTimerCount > 0) fault("a timer's popup is waited for, so no run can start");
        if (Input.IsPointerCaptured) fault("the pointer is still captured");
        if (User.ActualTutorialId != MenuTutorial.eID.none) fault($"the tutorial {User.ActualTutorialId} runs, and shows nothing");
        if (Clock.Scale != 1) fault("time is still slowed");
    }

    private void Measure()
    {
        sinceMeasured = 0;
        memory.Add((GC.GetTotalMemory(forceFullCollection: true) >> 20, World.Current.FindAll<Component>().Count));
    }

    /// <summary>Called at the end of the play. The first quarter is left out, because the caches fill then.</summary>
    public void CheckMemory()
    {
        if (memory.Count < 16) return;
        var (early, late) = (memory[(memory.Count / 4)..(memory.Count / 2)], memory[^(memory.Count / 4)..]);
        if (late.Min(static use => use.Megabytes) > early.Average(static use => use.Megabytes) + MoreMegabytes ||
            late.Min(static use => use.Components) > early.Average(static use => use.Components) + MoreComponents)
            fault($"memory grows; megabytes and components in the hub: {string.Join(' ', memory)}");
    }

    public IEnumerable<string> ScreensMissed => typeof(GUI_Base).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(GUI_Base)) && !type.IsAbstract && !screensSeen.Contains(type))
        .Select(static type => type.Name);

    public override string ToString() => $"{screensSeen.Count} screens; megabytes in the hub: " +
        string.Join(' ', memory.Chunk(memory.Count / 6 + 1).Select(static part => part.Min(static use => use.Megabytes)));
}
