using static Sorvik.Game.Mission_PVP.eType;

namespace Sorvik.Game;

public static partial class PvPManager
{
    private const int TournamentCells = 22, RangeCells = 10, PrizeCells = 5;
    private const int FirstTierCell = 3, FirstMissionCell = 6;

    /// <summary>The duels that a tournament row can switch on, in the order of its cells.</summary>
    private static readonly Mission_PVP.eType[] duels =
    [
        KillZombies, ShootZombies, DestroyExplosives, Combo, Distance, Score,
        KillLeftSide, KillRightSide, StayLeftLongest, StayRightLongest,
    ];

    /// <summary>Three sections: tournaments, their rank ranges by rising score, their prizes.</summary>
    public static string balanceString = "";

    /// <summary>Null until a server has sent a table.</summary>
    public static List<PVPTournamentData>? tournaments { get; private set; }

    public static PVPTournamentData? GetTournamentData(int id) => tournaments?.Find(tournament => tournament.ID == id);

    /// <summary>
    /// Reads the table. One with a broken tournament is refused and leaves the arena empty: an older table would bring back
    /// tournaments that are over.
    /// </summary>
    public static bool LoadPVPTournaments()
    {
        var table = new BalanceTable("pvpData", balanceString);
        if (table.SectionCount == 3)
        {
            tournaments = [];
            foreach (var row in table.Rows(0))
            {
                if (row.Count == TournamentCells && row[0].Trim() == "") continue;
                if (row.HasCells(TournamentCells) && ReadTournament(row) is { } tournament)
                {
                    tournaments.Add(tournament);
                    continue;
                }
                tournaments.Clear();
                return false;
            }
            foreach (var row in table.Rows(1, RangeCells)) GetTournamentData(row.Int(0))?.Ranges.Add(ReadRange(row));
            foreach (var row in table.Rows(2, PrizeCells))
                GetTournamentData(row.Int(0))?.Rewards.Add(new PVPTournamentWinPrize(row.Int(1), ReadReward(row, 2)));
        }
        CheckTournamentDatas();
        return true;
    }

    /// <summary>After a load: drops tournaments without ranks, sorts the prizes, and notes the player's points.</summary>
    public static void CheckTournamentDatas()
    {
        if (tournaments == null) return;
        tournaments.RemoveAll(tournament => tournament.Ranges.Count == 0);
        NoteCalendar(tournaments);
        if (tournaments.Count > 0) User.ForgetSettledTournaments(id => GetTournamentData(id) == null);
        foreach (var tournament in tournaments)
        {
            tournament.ResetTournamentScores();
            tournament.Rewards.Sort((a, b) => a.Rank.CompareTo(b.Rank));
        }
    }

    private static PVPTournamentData? ReadTournament(BalanceRow row)
    {
        if (!row.TryDate(20, out var start) || !row.TryDate(21, out var end)) return null;
        var tiers = new List<eTier>();
        for (int cell = FirstTierCell; cell < FirstMissionCell; cell++)
            if ((eTier)row.Int(cell) is var tier and not 0 && !tiers.Contains(tier)) tiers.Add(tier);
        var missions = new List<Mission_PVP>();
        for (int i = 0; i < duels.Length; i++)
            if (row[FirstMissionCell + i].Trim() == "1") missions.Add(new Mission_PVP(duels[i]));
        return new PVPTournamentData(
            row.Int(0), row[1], row[2].Replace("\\n", "\n"), tiers, missions, row.Int(16), row.Int(17),
            row.Int(18), row.Int(19), start, end);
    }

    private static PVPTournamentRange ReadRange(BalanceRow row) =>
        new(row.Int(1), row.Int(2), row.Int(3), row.Int(4), ReadReward(row, 7), (eTier)row.Int(5), row.Int(6));

    /// <summary>Item, special id and amount in three cells; item -1 gives nothing.</summary>
    private static DReward ReadReward(BalanceRow row, int cell)
    {
        var reward = new DReward();
        if ((eItemID)row.Int(cell) is var item and not eItemID.none) reward.AddItem(new DItem(item, row.Int(cell + 1)), row.Int(cell + 2));
        return reward;
    }
}
