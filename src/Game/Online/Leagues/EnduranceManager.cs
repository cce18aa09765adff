using System.Globalization;
using System.Text.Json.Nodes;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>
/// The client's side of the daily leagues: the player's league on each stage, and the ranking of the player's group.
/// </summary>
public sealed class EnduranceManager
{
    /// <summary>The server's day to which the stages' best scores belong.</summary>
    private const string DaySetting = "league_day";

    private static readonly TimeSpan groupKeeps = TimeSpan.FromMinutes(30);
    private static readonly VQSpriteData.eVQSprite[] icons = [league_bronze, league_silver, league_gold, league_ruby, league_diamond];
    private static EnduranceManager? instance;

    private readonly Dictionary<int, eLeagueID> leagueIDs = [];

    /// <summary>By stage, best score first.</summary>
    private readonly Dictionary<int, List<RankData>> ranks = [];

    /// <summary>The stages whose group has been requested and not received.</summary>
    private readonly List<int> loading = [];

    /// <summary>The stages whose last run has been posted, but not yet counted for the quests.</summary>
    private readonly HashSet<int> uncountedRuns = [];

    private EnduranceManager() => ResetLoadGroupTimes();

    public static EnduranceManager Instance => instance ??= new EnduranceManager();

    /// <summary>Resets all state to what it is at program start.</summary>
    public static void Setup() => instance = null;

    public bool IsGroupLoading => loading.Count > 0;

    private static IEnumerable<GMEndurance> Stages => MissionSystem.MissionLevels.OfType<GMEndurance>();

    /// <summary>The time until the server's midnight; null while the server's time is not known.</summary>
    public static TimeSpan? TimeLeft =>
        ServerCommunication.Instance.GetServerTime() is var now && now != DateTime.MinValue ? TimeSpan.FromDays(1) - now.TimeOfDay : null;

    /// <summary>
    /// Called before a score is posted or a list is shown. When the server's day has turned, yesterday's bests and groups are forgotten
    /// and the rewards are requested. Returns whether that happened.
    /// </summary>
    public bool CheckNewDay()
    {
        var now = ServerCommunication.Instance.GetServerTime();
        int today = DateOnly.FromDateTime(now).DayNumber;
        if (now == DateTime.MinValue || Settings.GetInt(DaySetting) == today) return false;
        Settings.Set(DaySetting, today);
        foreach (var stage in Stages) stage.BestScore = 0;
        ResetRanks();
        ResetLoadGroupTimes();
        User.SERVER_GetUserRewards();
        return true;
    }

    /// <summary>Fetches a stage's group, unless that was done within the last half hour.</summary>
    public void LoadGroup(int levelID)
    {
        var age = Clock.Now - GetLastLoadedGroupTime(levelID);
        if (age >= TimeSpan.Zero && age <= groupKeeps) return;
        SetLastLoadedGroupTime(levelID, Clock.Now);
        loading.Add(levelID);
        // A reply to a request from before the posted run does not contain that run.
        bool followsRun = uncountedRuns.Contains(levelID);
        var server = ServerCommunication.Instance;
        server.SetCommand(eCommand.GAME_GetLeagueScores);
        server.AddParams("level", levelID.ToString());
        server.StartGameRequest(reply => OnGroupLoaded(levelID, followsRun, reply), error => OnGroupLoadFailed(levelID, error),
            () => GiveUp(levelID));
    }

    private void OnGroupLoaded(int askedLevelID, bool followsRun, ResponseMsg reply)
    {
        loading.Remove(askedLevelID);
        if (reply.data is JsonObject data && data.Int("l") is { } levelID and not -1 && data["sc"] != null) TakeGroup(levelID, data);
        if (GUI_2D.Instance is { } screens)
        {
            screens.Get<GUI_MainMenu>()?.Refresh();
            screens.Get<GUI_Endurance_Info>()?.RefreshRanking();
            screens.Get<GUI_Endurance>()?.Refresh();
            screens.Get<GUI_Results_Endurance>()?.OnGroupLoaded();
        }
        GameLogic.Instance?.RefreshEnduranceRecordMarker();
        if (followsRun && uncountedRuns.Remove(askedLevelID) && GetMyRank(askedLevelID) is { } mine)
            User.CountPlacing(askedLevelID, mine.rank, isNewRun: true);
        User.UpdateQuests();
    }

    /// <summary>Stores the rows of a reply as the stage's group.</summary>
    public void TakeGroup(int levelID, JsonObject data)
    {
        int league = data.Int("lg") ?? throw new FormatException("the group has no league");
        List<RankData> rows =
        [
            .. data.Objects("sc").Select(row => new RankData(
                levelID, league, row.Int("i") == User.ID, 0, row.PlayerName("n") ?? "Unnamed", row.Int("a") ?? 0, row.Float("s") ?? 0))
                .OrderByDescending(row => row.score),
        ];
        for (int i = 0; i < rows.Count; i++) rows[i].SetRank(i + 1);
        ranks[levelID] = rows;
        leagueIDs[levelID] = (eLeagueID)league;
        if (GetMyRank(levelID) is { } mine && MissionSystem.GetLevel(eTier.gm_endurance, levelID) is { } stage)
            stage.BestScore = Math.Max(stage.BestScore, mine.score);
    }

    private void OnGroupLoadFailed(int levelID, string error)
    {
        GiveUp(levelID);
        Log.Warn($"Endurance - OnGroupLoadFailed: {error}");
    }

    /// <summary>Ends a failed request, so that the next LoadGroup for the stage asks the server again.</summary>
    private void GiveUp(int levelID)
    {
        loading.Remove(levelID);
        SetLastLoadedGroupTime(levelID, DateTime.MinValue);
    }

    public void SendGroupScore(int levelID, float score)
    {
        if (score > 0) uncountedRuns.Add(levelID);
        SetLastLoadedGroupTime(levelID, DateTime.MinValue);
        var server = ServerCommunication.Instance;
        server.SetCommand(eCommand.GAME_SendLeagueScore);
        server.AddParams("level", levelID.ToString());
        server.AddParams("score", score.ToString("G7", CultureInfo.InvariantCulture));
        server.StartGameRequest(null, null);
    }

    /// <summary>Enters the player in the groups of all open stages, without a score.</summary>
    public void UpdateLeagueScores()
    {
        foreach (var stage in Stages)
            if (stage.IsUnlocked()) SendGroupScore(stage.levelID, 0);
    }

    /// <summary>Null while the stage's group is not loaded.</summary>
    public List<RankData>? GetRanks(int levelID) => ranks.GetValueOrDefault(levelID);

    public RankData? GetMyRank(int levelID) => GetRanks(levelID)?.Find(row => row.isMe);

    public void ResetRanks() => ranks.Clear();

    public eLeagueID GetLeagueID(int levelID) => leagueIDs.GetValueOrDefault(levelID, eLeagueID.bronze);

    /// <summary>Never lowers a known league; only a group's reply does that.</summary>
    public void SetLeagueID(int levelID, eLeagueID leagueID)
    {
        if (!leagueIDs.TryGetValue(levelID, out var known) || leagueID > known) leagueIDs[levelID] = leagueID;
    }

    public void SetLastLoadedGroupTime(int levelID, DateTime time) => Settings.Set($"llgt_{levelID}", time.Ticks.ToString());

    public DateTime GetLastLoadedGroupTime(int levelID) =>
        long.TryParse(Settings.GetText($"llgt_{levelID}"), out long ticks) && ticks >= 0 && ticks <= DateTime.MaxValue.Ticks
            ? new DateTime(ticks)
            : DateTime.MinValue;

    /// <summary>Expires all cached groups.</summary>
    public void ResetLoadGroupTimes()
    {
        foreach (var stage in Stages) SetLastLoadedGroupTime(stage.levelID, DateTime.MinValue);
    }

    public static string GetLeagueName(eLeagueID league) => IsLeague(league) ? Localization.Localize($"LEAGUE_{(int)league}") : "";

    public static VQSpriteData.eVQSprite GetLeagueIcon(eLeagueID league) => icons[IsLeague(league) ? (int)league - 1 : 0];

    private static bool IsLeague(eLeagueID league) => league is >= eLeagueID.bronze and <= eLeagueID.diamond;
}
