using Sorvik.Engine;
using Xunit.Abstractions;

namespace Sorvik.Game.Tests;

/// <summary>Three years of leagues and tournaments, through the real client and the real server, with quits at any moment.</summary>
public sealed class YearsTests(ITestOutputHelper output) : RivalsFixture
{
    private const int Days = 3 * 365, Stage = 20001;

    /// <summary>Metres on the first stage with the first car as it is bought, and with the best one fully upgraded.</summary>
    private const float Weak = 6400, Strong = 16200;

    private const float QuitChance = 0.01f;

    private readonly Rng luck = new(7);

    /// <summary>The league and the cash of every league day that was paid.</summary>
    private readonly List<(int League, int Cash)> paidDays = [];

    /// <summary>By tournament: what it owes by the server's last word, and the final position.</summary>
    private readonly Dictionary<int, (DReward Owed, int Position)> tournaments = [];

    private int playedDays;

    [Theory]
    [InlineData("weak", 1, 1.7)]
    [InlineData("strong", 4.8, 5)]
    [InlineData("improving", 4.5, 5)]
    [InlineData("absent", 2.5, 4)]
    public void Each_player_ends_where_he_belongs_and_is_paid_exactly_once(string player, double lowest, double highest)
    {
        var before = Wealth();
        for (int day = 0; day < Days; day++)
        {
            // The absent player drives on three days, and then stays away for a month.
            if (player == "absent" && day % 33 >= 3) continue;
            PlayDay(day, player switch
            {
                "weak" => Weak,
                "strong" => Strong,
                "improving" => float.Lerp(Weak, Strong, day / (float)Days),
                _ => MathF.Sqrt(Weak * Strong),
            }, duels: player == "weak" ? 2 : 5);
        }
        Clock.SetDate(Monday.AddDays(Days + 40));
        Restart();
        Collect();

        double league = paidDays.TakeLast(60).Average(day => day.League);
        double prized = tournaments.Values.Average(result => result.Position <= 10 ? 1 : 0);
        output.WriteLine($"league {league:F2}, a prize in {prized:P0}, mean place {tournaments.Values.Average(end => end.Position):F1}");
        Assert.InRange(league, lowest, highest);
        if (player == "improving") Assert.InRange(paidDays.Take(60).Average(day => day.League), 1, 2);
        // Five duels a day win a prize in most weeks; two a day, or three days of the week, hardly ever.
        Assert.InRange(prized, player is "strong" or "improving" ? 0.7 : 0, player is "strong" or "improving" ? 1 : 0.15);

        Assert.Equal(playedDays, paidDays.Count);
        var owed = tournaments.Values.Aggregate(before, (sum, result) => sum + result.Owed);
        owed.AddItem(new DItem(eItemID.coin, 0), paidDays.Sum(day => day.Cash));
        Assert.Equal(Listed(owed), Listed(Wealth()));
        Assert.Equal(8, PvPManager.tournaments!.Count(tournament => !tournament.IsEnded() || tournament.EndTime > Clock.Now.AddDays(-14)));
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(1.5f)]
    [InlineData(2f)]
    [InlineData(2.6f)]
    public void Throwing_every_second_day_does_not_pay(float strength)
    {
        for (int day = 0; day < 400; day++) PlayDay(day, day > 200 && day % 2 == 0 ? 10 : strength * Weak, duels: 0);
        var cash = paidDays.Select(day => day.Cash).ToList();
        // The margin is for the luck of the days: in the last places of a league there is little to lose.
        Assert.True(cash[220..380].Sum() < 1.05 * cash[20..180].Sum(), $"{cash[220..380].Sum()} against {cash[20..180].Sum()}");
    }

    private void PlayDay(int day, float strength, int duels)
    {
        Clock.SetDate(Monday.AddDays(day));
        Frames(8);
        // Some days the player goes straight into a run, and collects on another day.
        if (luck.Chance(0.8f)) Collect();
        Drive((GMEndurance)MissionSystem.GetLevel(eTier.gm_endurance, Stage)!, strength * luck.Range(0.85f, 1.1f));
        playedDays++;
        MayQuit();
        for (int i = 0; i < duels; i++) Duel(strength / 40);
    }

    private void Collect()
    {
        EnduranceManager.Instance.CheckNewDay();
        MayQuit();
        while (User.CollectEnduranceReward() is { } claim)
        {
            paidDays.Add((claim.LeagueID, claim.rewards.GetItemAmount(new DItem(eItemID.coin, 0))));
            MayQuit();
        }
        while (PvPManager.tournaments!.Exists(tournament => tournament.IsEnded() && !User.GetPVPSaveData(tournament.ID).IsRewarded))
        {
            PvPManager.CheckTournamentsEnded();
            // Asks twice, as when the list is opened again before the reply has arrived.
            PvPManager.CheckTournamentsEnded();
            MayQuit();
        }
    }

    private void Duel(float strength)
    {
        var tournament = Running;
        var duel = new GMPvP(tournament, 0);
        PvPManager.selectedOpponent = PvPManager.GetRandomPlayerForUser(duel, Opponents(duel));
        duel.OnStart();
        duel.mission!.current = MathF.Round(strength * luck.Range(0.6f, 1.3f));
        duel.OnEndGame();
        NoteOwed(tournament);
        MayQuit();
        // Asks for the positions, as the arena screen does after each duel.
        PvPManager.GetPVPPositions();
        Frames(2);
    }

    private readonly Dictionary<int, int> bestPoints = [];

    /// <summary>Asks the server how the tournament would end if this were the last duel.</summary>
    private void NoteOwed(PVPTournamentData tournament)
    {
        var now = Clock.Now;
        Clock.SetDate(tournament.EndTime);
        var me = Peek(eCommand.GAME_PVP_GetTopPlayers, ("leaderboardID", tournament.ID))["me"]![0]!;
        Clock.SetDate(now);
        int best = bestPoints[tournament.ID] = Math.Max(bestPoints.GetValueOrDefault(tournament.ID), (int)me["lastscore"]!);
        var owed = tournament.Ranges.Where(range => range.ScoreLimit <= best)
            .Aggregate(tournament.GetReward((int)me["pos"]!) ?? new DReward(), (sum, range) => sum + range.Reward);
        tournaments[tournament.ID] = (owed, (int)me["pos"]!);
    }

    private void MayQuit()
    {
        if (luck.Chance(QuitChance)) Restart();
        else Frames(2);
    }

    private static DReward Wealth() => new(User.Params.Select(held => KeyValuePair.Create(new DItem(held.Key, 0), held.Value))
        .Concat(User.GetMysteryBoxes().Select(held => KeyValuePair.Create(new DItem(eItemID.mysteryBox, held.Key), held.Value))));

    private static IEnumerable<string> Listed(DReward reward) =>
        reward.Items.Where(held => held.Value > 0).Select(held => $"{held.Key.ItemID} {held.Key.SpecialID}: {held.Value}").Order();
}
