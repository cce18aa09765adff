using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Play;

/// <summary>Timers that end when a play wants it, and the list of all that the game announces by itself, for "told" steps.</summary>
public sealed class News
{
    private readonly List<string> told = [];
    private List<object> visible = [];

    /// <summary>Every frame: notes popups and toasts as they come up.</summary>
    public void Look()
    {
        if (GUI_2D.Instance is not { } screens) return;
        var now = new List<object>();
        foreach (var screen in screens.guis)
            if (screen is { IsAlive: true, inputEnabled: true } && IsNews(screen)) now.Add(screen);
        if (screens.guiNotification is { } toasts)
            now.AddRange(toasts.Node.AllBelow<Label>(inactiveToo: false).FindAll(static label => label.Node.Name.EndsWith("lbl_name"))
                .Select(static label => label.Text.Replace(' ', '_')));
        foreach (object thing in now.Except(visible))
            if (thing is not string toast) told.Add(thing.GetType().Name);
            // A toast that had to make room at once comes again.
            else if (!told.Contains(toast)) told.Add(toast);
        // A popup that another screen covers for a moment is not new afterwards.
        visible = [.. now, .. visible.OfType<GUI_Base>().Where(screen => screen.IsAlive && !now.Contains(screen))];
    }

    private static bool IsNews(GUI_Base? screen) => screen is Celebration or GUI_VIPLevelUp or GUI_GetReward_2D;

    /// <summary>Yields once per frame, and closes each popup a moment after it has come.</summary>
    public IEnumerable<int> Close(int frames)
    {
        for (int i = 0; i < frames; i++)
        {
            if (i % 30 == 0 && IsNews(GUI_2D.Instance?.GetActualGUI()))
            {
                Input.Post(new InputEvent(InputKind.KeyDown, (int)Key.Enter));
                yield return i;
                Input.Post(new InputEvent(InputKind.KeyUp, (int)Key.Enter));
            }
            yield return i;
        }
    }

    public void Compare(Step step)
    {
        var wanted = step.Words.Skip(1).Order().ToList();
        if (wanted.Count > 0 && !told.Order().SequenceEqual(wanted)) throw step.Fails($"he was told: {string.Join(' ', told)}");
    }

    /// <summary>Lets the running timer of that kind end after so many seconds, or starts one for something that the player lacks.</summary>
    public static void SetTimer(Step step)
    {
        var type = step.Member<eTimerType>(0);
        float seconds = step.Number(1);
        User.RemoveTimer(type);
        var (id, id2) = type switch
        {
            eTimerType.car_part => ((int)eVehicle.musclecar, (int)MissingPart()),
            eTimerType.car_fuel or eTimerType.car_armor => ((int)eVehicle.musclecar, 0),
            eTimerType.weapon_damage or eTimerType.weapon_reload => ((int)ePartType.weapon_rifle, 0),
            eTimerType.car => ((int)(User.HasVehicle(eVehicle.camaro) ? eVehicle.ferrari : eVehicle.camaro), 0),
            eTimerType.weapon => ((int)ePartType.weapon_shotgun, 0),
            eTimerType.explore => (MissionSystem.MissionLevels.First(static place => place.tier == eTier.gm_explore).levelID, 0),
            eTimerType.vipLevelUp => (VIPSystem.Instance.Level, 0),
            eTimerType.forge or eTimerType.forge2 or eTimerType.forge3 => ((int)DTokenConvert.eType.vehicle_bronze_to_silver, 0),
            _ => (0, 0),
        };
        User.AddTimer(new TimerSaveData(type, id, id2, seconds, Clock.Now.AddSeconds(seconds).Ticks, true, 1), needSound: false);
    }

    private static ePartType MissingPart() => GameDatas.partdatas.First(static part => part.isAvailable &&
        part.vehicleID == eVehicle.musclecar && !User.HasPart(part.vehicleID, part.partType)).partType;
}
