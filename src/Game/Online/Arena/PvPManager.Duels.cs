using System.Globalization;
using System.Text.Json.Nodes;
using Sorvik.Engine;
using static Sorvik.Game.ePartType;

namespace Sorvik.Game;

// Loads a duel's opponents, reports its result, and changes the rank by the new points.
public static partial class PvPManager
{
    private const float MostMadeUpPoints = 100000;

    public static readonly string[] fakeNames =
    [
        "The Crow", "The Hallowed", "The Horror", "The Dragon", "The Wild", "Demon Cut", "Trueclaw", "StackOverflo'", "Mem0ry Tr@sh",
        "Deathgaze", "HashtagZombie", "Lawnmowah", "Talon Chainsaw", "Gnash Norwood", "Migrain", "Ymo White", "Krak3n", "Watson",
        "Harbinger Ale", "Kirnon Crane",
    ];

    /// <summary>The next or running duel, and its opponent.</summary>
    public static GMPvP? gameMode;
    public static PvPPlayer? selectedOpponent;

    /// <summary>
    /// The tournament of the last reported duel. Only its own screen may show what the duel has changed: each has its own ranks.
    /// </summary>
    public static int LastReportedTournament { get; private set; }

    /// <summary>True when a duel was reported and the arena screen has not shown the new points yet.</summary>
    public static bool NeedToShowScoreChange;

    /// <summary>The points after a rank-up that the arena screen has not shown yet; 0 when none is pending.</summary>
    public static int NeedToHandleLevelUpScore;

    /// <summary>
    /// True when the pending rank-up reached a range for the first time. It is paid already; the popup shows <see cref="LevelUpReward"/>.
    /// </summary>
    public static bool NeedToHandleLevelUpAddReward;

    /// <summary>What the pending rank-up has paid: the rewards of all ranges that it passed.</summary>
    public static DReward LevelUpReward { get; private set; } = new();

    /// <param name="Range">The rank range of a made-up opponent, given the player's points.</param>
    /// <param name="Lead">The opponent's lead over the player in points: from, and up to but not including.</param>
    private sealed record Grade(
        string Key, int Win, int Lose, Func<PVPTournamentData, float, PVPTournamentRange?> Range, (int From, int To) Lead,
        eVehicle Vehicle, ePartType[] Parts);

    private static readonly ePartType[] musclecarParts =
    [
        back_bumper_musclecar_03, front_bumper_musclecar3, paint_musclecar_08, roof_musclecar_05, side_musclecar_2, windows_musclecar_03,
    ];

    private static readonly ePartType[] dodgeParts =
        [back_bumper_dodge_02, front_bumper_dodge_3, paint_dodge_03, roof_dodge_03, side_dodge_02, windows_dodge_04];

    /// <summary>Not cached, because the server's balance tables can change the points.</summary>
    private static Grade[] Grades =>
    [
        new("easy", GameDatas.PVP_EASY_SCORE_WIN, GameDatas.PVP_EASY_SCORE_LOSE,
            (tournament, score) => tournament.GetPreviousTournamentRange(score), (-300, 0), eVehicle.musclecar, musclecarParts),
        new("medium", GameDatas.PVP_MEDIUM_SCORE_WIN, GameDatas.PVP_MEDIUM_SCORE_LOSE,
            (tournament, score) => tournament.GetTournamentRange(score), (-200, 200), eVehicle.dodge, dodgeParts),
        new("hard", GameDatas.PVP_HARD_SCORE_WIN, GameDatas.PVP_HARD_SCORE_LOSE,
            (tournament, score) => tournament.GetNextTournamentRange(score), (100, 1000), eVehicle.dodge, dodgeParts),
    ];

    public static void LoadOpponents(int tournamentID, Mission_PVP.eType missionType) =>
        Ask(eCommand.GAME_PVP_LoadOpponents, OnOpponentsDataArrived, OnOpponentDataFailedToArrive,
            ("leaderboardID", tournamentID), ("missionID", (int)missionType));

    private static void OnOpponentsDataArrived(ResponseMsg reply)
    {
        if (ReadOpponents(reply.data!.AsObject()) is not { } opponents || GUI_2D.Instance is not { } screens) return;
        if (screens.Get<GUI_PVP_ArenaInfo>() is { } arena)
        {
            arena.Refresh();
            screens.Run(arena.SetOpponents(opponents));
        }
    }

    /// <summary>The easy, the medium and the hard opponent of a reply; null when its tournament is not loaded.</summary>
    public static List<PvPPlayer>? ReadOpponents(JsonObject data)
    {
        if (GetTournamentData(Required(data, "lbID")) is not { } tournament) return null;
        var opponents = new List<PvPPlayer>();
        foreach (var grade in Grades)
            opponents.Add(data[grade.Key] is { } sent
                ? ReadOpponent(sent.AsObject(), tournament.ID, grade)
                : MakeUpOpponent(tournament, grade, opponents.LastOrDefault()?.AvatarID ?? 1));
        return opponents;
    }

    private static PvPPlayer ReadOpponent(JsonObject data, int tournamentID, Grade grade)
    {
        int[] car = [.. (data.Text("carData") ?? "").Split(';').TakeWhile(number => number != "").Select(int.Parse)];
        if (car.Length == 0) throw new FormatException($"the {grade.Key} opponent has no car");
        var weapon = (ePartType)(data.Int("wt") ?? 0);
        return new PvPPlayer(data.PlayerName("name") ?? Rng.Game.Pick(fakeNames), data.Int("avatar") ?? 1, data.Int("rank") ?? 1,
            data.Int("subRank") ?? 3, tournamentID, data.Float("LB_Score") ?? 0, data.Float("missionScore") ?? 0, grade.Win, grade.Lose,
            (eVehicle)car[0], weapon is none or weapon_rifle_turret ? weapon_rifle : weapon, [.. car[1..].Select(part => (ePartType)part)]);
    }

    private static PvPPlayer MakeUpOpponent(PVPTournamentData tournament, Grade grade, int avatarID)
    {
        float mine = User.GetPVPSaveData(tournament.ID).Score;
        var range = grade.Range(tournament, mine) ?? tournament.RangeOrLowest(mine);
        float score = Math.Clamp(mine + Rng.Game.Range(grade.Lead.From, grade.Lead.To), 0, MostMadeUpPoints);
        return new PvPPlayer(Rng.Game.Pick(fakeNames), avatarID, range.Rank, range.SubRank, tournament.ID, score, 0, grade.Win, grade.Lose,
            grade.Vehicle, weapon_rifle, [.. grade.Parts])
        { IsFakeUser = true };
    }

    private static void OnOpponentDataFailedToArrive(string error)
    {
        Log.Warn($"PVP - OnOpponentDataFailedToArrive: {error}");
        ArenaScreen?.Refresh();
        ArenaScreen?.OnFailed();
    }

    /// <summary>Picks the rival, preferring those the server sent, and scales his result by the player's recent wins and losses.</summary>
    public static PvPPlayer GetRandomPlayerForUser(GMPvP duel, List<PvPPlayer> players)
    {
        var rival = Rng.Game.Pick(players.FindAll(player => !player.IsFakeUser) is { Count: > 0 } recorded ? recorded : players);
        float scaled = rival.RecordedScore * User.GetPVPSaveData(duel.tournamentData.ID).GetWinningHelper();
        rival.MissionScore = duel.mission is { CountsSeconds: true } ? scaled : (int)scaled;
        return rival;
    }

    public static void SendMyLastScore(
        int tournamentID, Mission_PVP.eType missionType, float lastScore, eVehicle vehicleType, ePartType weaponType,
        List<ePartType> parts, int avatarID, int leaderboardScoreAdd) =>
        Ask(eCommand.GAME_PVP_SendScore, OnScoreSent, OnSendingScoreFailed,
            ("userName", User.Name), ("leaderboardID", tournamentID), ("missionID", (int)missionType),
            ("carData", string.Join(';', parts.Select(part => (int)part).Prepend((int)vehicleType))),
            ("score", lastScore.ToString("G7", CultureInfo.InvariantCulture)), ("wt", (int)weaponType), ("avatarID", avatarID),
            ("lbScoreAdd", leaderboardScoreAdd));

    private static void OnScoreSent(ResponseMsg reply)
    {
        var data = reply.data!.AsObject();
        int id = Required(data, "lbID"), score = Required(data, "lbScore");
        var record = User.GetPVPSaveData(id);
        // A rank-up that is still pending in another tournament is dropped. It is paid already.
        if (LastReportedTournament != id) (NeedToHandleLevelUpScore, NeedToHandleLevelUpAddReward) = (0, false);
        LastReportedTournament = id;
        if (GetTournamentData(id) is { } tournament)
        {
            record.IsPlayed = true;
            ChangeRank(tournament, record.Score, score);
        }
        NeedToShowScoreChange = true;
        record.Score = score;
        User.SetPVPSaveData(id, record);
    }

    /// <summary>Tells the server of one step up or down, however many limits the points have passed.</summary>
    private static void ChangeRank(PVPTournamentData tournament, float before, int after)
    {
        var range = tournament.GetTournamentRange(before);
        if (tournament.GetNextTournamentRange(before) is { } above && before < after && after >= above.ScoreLimit)
        {
            if (RaiseBestRank(tournament, after) is { } paid) (NeedToHandleLevelUpAddReward, LevelUpReward) = (true, paid);
            NeedToHandleLevelUpScore = after;
            CountRankUp(tournament.RangeOrLowest(after));
            SendRankChange(tournament.ID, above.Rank, above.SubRank);
        }
        else if (range != null && before > after && after < range.ScoreLimit &&
            tournament.GetPreviousTournamentRange(before) is { } below && !ReferenceEquals(below, range))
            SendRankChange(tournament.ID, below.Rank, below.SubRank);
    }

    /// <summary>Counts rank-ups for the quests. The popup can't do it, because a player who quits after a duel never sees it.</summary>
    private static void CountRankUp(PVPTournamentRange reached)
    {
        QuestSystem.OnEvent(Mission.eType.RankUpX, 1, additive: true);
        if (reached.Rank == 3) QuestSystem.OnEvent(Mission.eType.ReachSilver, 1, additive: true);
        if (reached.Rank == 4) QuestSystem.OnEvent(Mission.eType.ReachGold, 1, additive: true);
        if (reached.Rank == 5) QuestSystem.OnEvent(Mission.eType.ReachDiamond, 1, additive: true);
    }

    /// <summary>
    /// Pays every range that these points reach for the first time and notes it as the best, in one frame: a quit loses nothing and pays
    /// nothing twice. Returns what was paid, or null when no range is new.
    /// </summary>
    private static DReward? RaiseBestRank(PVPTournamentData tournament, float score)
    {
        var record = User.GetPVPSaveData(tournament.ID);
        DReward? paid = null;
        foreach (var range in tournament.Ranges)
        {
            if (range.ScoreLimit > score || range.IsRewarded(record.MaxRank, record.MaxSubRank)) continue;
            (record.MaxRank, record.MaxSubRank) = (range.Rank, range.SubRank);
            paid = (paid ?? new DReward()) + range.Reward;
        }
        User.AddReward(paid, true);
        return paid;
    }

    private static void OnSendingScoreFailed(string error) => Log.Warn($"PVP - OnSendingScoreFailed: {error}");

    public static void SendRankChange(int tournamentID, int rank, int subRank) =>
        Ask(eCommand.GAME_PVP_SendRank, OnRankSentSuccess, OnRankSentFailed,
            ("leaderboardID", tournamentID), ("rank", rank), ("subRank", subRank));

    private static void OnRankSentSuccess(ResponseMsg reply) => GetPlayerCounts();

    private static void OnRankSentFailed(string error) => Log.Warn($"PVP - OnRankSentFailed: {error}");
}
