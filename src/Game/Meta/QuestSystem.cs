using System.Text.Json.Nodes;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// All quests of the game. Every event is reported to <see cref="OnEvent"/> and counted by the active quests; each day picks its daily
/// quests. Progress is stored in the profile.
/// </summary>
public static partial class QuestSystem
{
    /// <summary>
    /// The date of the last new day, and the month and day whose daily quests are in force. These stay when the date goes back.
    /// </summary>
    private const string LastDaySetting = "DAYMONTH", PickSetting = "DAYPICK";

    /// <summary>How many records of quests that are not in the table are kept. The calendar begins one quest a day.</summary>
    private const int MostOtherRecords = 30;

    private static readonly List<Quest> quests = [];
    private static readonly List<Quest> activeQuests = [];
    private static List<Quest> dailyQuests = [];
    private static int lastSeed;

    /// <summary>The date for which the active quests were picked.</summary>
    private static DateTime activeOn;

    /// <summary>Set when a day has begun, until the open screens show its quests.</summary>
    private static bool isDayNew;

    public static Action<Quest>? OnQuestCompleted { get; set; }

    /// <summary>Resets the static state. There are no quests until a table is loaded.</summary>
    public static void Setup()
    {
        quests.Clear();
        activeQuests.Clear();
        ResetDailyQuests();
        (lastSeed, activeOn, isDayNew) = (0, default, false);
        OnQuestCompleted = null;
    }

    public static void OnEvent(Mission.eType mission, float value, bool additive)
    {
        // A completing quest reports events of its own, which re-enter this method.
        int count = activeQuests.Count;
        for (int i = 0; i < count && i < activeQuests.Count; i++) activeQuests[i].OnEvent(mission, value, additive);
    }

    /// <summary>
    /// Raises the guide quests about things that run out to what the player has already, because who owns all can't buy more, and who is
    /// above a rank can't reach it.
    /// </summary>
    public static void CountOwned(Mission.eType mission, int owned)
    {
        foreach (var quest in activeQuests.ToArray())
            if (quest is QuestTutorial && quest.CurrentValue < owned) quest.OnEvent(mission, owned, additive: false);
    }

    public static Quest? GetQuest(int ID) => quests.Find(quest => quest.ID == ID);

    private static bool HasQuest(int id) => GetQuest(id) != null;

    private static Quest? QuestOf(JsonObject record) => StoredText.Int(record["id"]?.ToString()) is { } id ? GetQuest(id) : null;

    public static List<Quest> GetAllQuests() => quests;

    public static List<Quest> GetAllActiveQuests()
    {
        GetDailyQuests();
        return quests.FindAll(quest => quest.IsActive());
    }

    public static List<Quest> GetTutorialQuests() => quests.FindAll(quest => quest is QuestTutorial && quest.IsActive());

    public static List<Quest> GetLimitedTimeQuests() => quests.FindAll(quest => quest is QuestLimitedTime && quest.IsInTime());

    /// <summary>The quests of a kind that are still in progress.</summary>
    public static List<Quest> GetAllAvailableQuests(Quest.eType type) =>
        ListOf(type).FindAll(quest => quest.IsActive() && !quest.IsClaimed() && !quest.IsCompleted());

    public static List<Quest> GetAllAvailableQuests() =>
    [
        .. GetAllAvailableQuests(Quest.eType.tutorial),
        .. GetAllAvailableQuests(Quest.eType.daily),
        .. GetAllAvailableQuests(Quest.eType.limited)
    ];

    /// <summary>The quests of a kind whose reward waits to be claimed.</summary>
    public static List<Quest> GetAllNotClaimedQuests(Quest.eType type) =>
        ListOf(type).FindAll(quest => quest.IsActive() && !quest.IsClaimed() && quest.IsCompleted());

    public static List<Quest> GetAllNotClaimedQuests() =>
    [
        .. GetAllNotClaimedQuests(Quest.eType.tutorial),
        .. GetAllNotClaimedQuests(Quest.eType.daily),
        .. GetAllNotClaimedQuests(Quest.eType.limited)
    ];

    /// <summary>Rebuilds the list of quests that receive events: after a table load, after a claim and at the start of a day.</summary>
    public static void SetActiveQuests()
    {
        GetDailyQuests();
        activeOn = Clock.Now.Date;
        activeQuests.Clear();
        activeQuests.AddRange(quests.FindAll(quest => quest.IsActive()));
        // The quest that was the last open one may have left the pick.
        if (dailyQuests.Count > 0) CheckDoneForToday();
    }

    /// <summary>
    /// Copies the progress into the profile; called before each save. Does nothing before a table is loaded, so that the stored progress is
    /// kept.
    /// </summary>
    public static void Save()
    {
        if (quests.Count == 0) return;
        BeginDay();
        // The limited quests in the table depend on the date, and the device's date may be wrong for one start.
        var others = User.Quests.Objects().Where(static record => QuestOf(record) == null).TakeLast(MostOtherRecords);
        User.Quests = new JsonArray(
        [
            .. others.Select(static record => record.DeepClone()),
            .. quests.Where(quest => quest.CurrentValue != 0).Select(quest => quest.ToHastable()),
        ]);
    }

    /// <summary>Takes the progress from the profile: after a table load, and when the game comes back from the background.</summary>
    public static void Load()
    {
        foreach (var record in User.Quests.Objects()) QuestOf(record)?.FromHashtable(record);
        if (quests.Count > 0 && BeginDay()) Save();
    }

    /// <summary>Called after the profile was replaced: discards all progress and loads the new profile's.</summary>
    public static void LoadAnew()
    {
        Zero(Quest.eType.none);
        Load();
        SetActiveQuests();
    }

    /// <summary>Resets the progress of one kind, or of all kinds for <see cref="Quest.eType.none"/>.</summary>
    public static void Reset(Quest.eType type)
    {
        Zero(type);
        Save();
    }

    private static void Zero(Quest.eType type)
    {
        foreach (var quest in quests)
            if (quest.CurrentValue != 0 && (type == Quest.eType.none || type == quest.Type)) quest.Reset();
    }

    /// <summary>
    /// Resets the daily quests on a new day, and returns whether the date has changed. What was completed but not claimed is kept for the
    /// player. Every save calls it, so that a game played past midnight does not carry yesterday's claims into the new day.
    /// </summary>
    private static bool BeginDay()
    {
        int today = DateNumber(Clock.Now), last = Settings.GetInt(LastDaySetting);
        // The date was wrong by more than a flight: the next midnight begins a new day all the same.
        if (last > DateNumber(Clock.Now + User.oneFlight)) Settings.Set(LastDaySetting, last = today);
        if (today <= last || User.IsDayRepeated)
        {
            // A day that comes again pays nothing again, but the limited quests follow the date.
            if (activeOn == Clock.Now.Date) return false;
            SetActiveQuests();
            return isDayNew = true;
        }
        Settings.Set(LastDaySetting, today);
        Settings.Set(PickSetting, DayKey(Clock.Now));
        // Early versions stored the date without its year.
        if (last == DayKey(Clock.Now)) return false;
        foreach (var quest in quests)
            if (quest is QuestDaily or QuestLimitedTime { HasEnded: true } && quest.TakeLeftover() is { } earned) User.KeepReward(earned);
        Zero(Quest.eType.daily);
        ResetDailyQuests();
        SetActiveQuests();
        return isDayNew = true;
    }

    /// <summary>
    /// Called in every frame: at midnight the new day's quests begin at once, also while their popup is open. After a sleep over midnight,
    /// the save on waking has begun the day already.
    /// </summary>
    public static void CheckDay()
    {
        if (quests.Count == 0 || !BeginDay() && !isDayNew) return;
        isDayNew = false;
        Save();
        GUI_2D.Instance?.Get<GUI_Quests>()?.Refresh();
        GUI_2D.Instance?.Get<GUI_MainMenu>()?.RefreshAttentions();
    }

    /// <summary>A number like 20251231.</summary>
    private static int DateNumber(DateTime date) => 10000 * date.Year + DayKey(date);

    private static int DayKey(DateTime date) => date.Day + 100 * date.Month;

    private static List<Quest> ListOf(Quest.eType type) => type switch
    {
        Quest.eType.tutorial => GetTutorialQuests(),
        Quest.eType.daily => GetDailyQuests(),
        Quest.eType.limited => GetLimitedTimeQuests(),
        _ => [],
    };
}
