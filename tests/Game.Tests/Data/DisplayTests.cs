/*
 * Checks what the player gets to see: the order of vehicles and faces, localized names and hints,
 * tournament ranges, prizes and the publisher's settings. Components such as Storage and
 * Localization hang on one root node, which is destroyed after the test. The other tests build
 * their data by hand or read the static tables, and need no node of their own.
 */
using Sorvik.Engine;

namespace Sorvik.Game.Tests.Data;

/// <summary>What is shown of vehicles, tournaments and texts.</summary>
public class DisplayTests : GameFixture
{
    private readonly Node root = new("root");
    private readonly Storage storage;

    public DisplayTests() => storage = root.Add<Storage>();

    public override void Dispose()
    {
        // The components have to go before the fixture cleans up what lies beneath them.
        root.DestroyNow();
        base.Dispose();
    }

    [Fact]
    public void Stepping_through_vehicles_and_faces_wraps_around()
    {
        // The cycle begins with musclecar and ends with pickup2 and pickup. The apc is not part of
        // it, so stepping forward from it gives the first vehicle and stepping back the last.
        Assert.Equal((eVehicle.mustang, eVehicle.musclecar, eVehicle.musclecar), (storage.GetNextVehicleType(eVehicle.musclecar),
            storage.GetNextVehicleType(eVehicle.pickup), storage.GetNextVehicleType(eVehicle.apc)));
        Assert.Equal((eVehicle.pickup, eVehicle.pickup2, eVehicle.pickup), (storage.GetPreviousVehicleType(eVehicle.musclecar),
            storage.GetPreviousVehicleType(eVehicle.pickup), storage.GetPreviousVehicleType(eVehicle.apc)));
        // Faces follow the order of the table and not their numbers: 8 comes after 3. The unknown
        // 99 is treated like the apc above.
        Assert.Equal([0, 8, 0], new[] { 11, 3, 99 }.Select(id => AvatarDatas.GetNextAvatar(id).ID));
        Assert.Equal([11, 0, 11], new[] { 0, 1, 99 }.Select(id => AvatarDatas.GetPrevAvatar(id).ID));
    }

    [Fact]
    public void Every_chapter_and_face_has_an_english_name()
    {
        // The names below are looked up in the texts, so the component has to be awake first.
        root.Add<Localization>().Awaken();
        Assert.DoesNotContain("", TierData.All.Select(tier => tier.GetName()));
        Assert.DoesNotContain("", AvatarDatas.datas.Select(avatar => avatar.Description));
        Assert.DoesNotContain("", HintDatas.hints.Select(hint => hint.GetText()));
        Assert.Contains("3", GameDatas.TimerTicket_Datas[eItemID.timerTicket0].GetTitle());
        // The only hints that may turn up for a new player. The choice is random, hence the fifty
        // draws.
        string[] early =
        [
            "HINT_missions", "HINT_cash_reward", "HINT_upgrade", "HINT_free_reward",
            "HINT_recommendation", "HINT_handling", "HINT_hit_zombies", "HINT_iq",
        ];
        for (int i = 0; i < 50; i++) Assert.Contains(HintDatas.GetRandomHint(), early.Select(Localization.Localize));
    }

    [Fact]
    public void A_tournament_finds_the_range_of_a_score_and_its_neighbours()
    {
        var tournament = new PVPTournamentData(1, "", "", [], [], 0, 0, 0, 1, default, default);
        // Gives the limits of the previous, current and next range for a score, with null where
        // there is none.
        int?[] Limits(float score) =>
        [
            tournament.GetPreviousTournamentRange(score)?.ScoreLimit,
            tournament.GetTournamentRange(score)?.ScoreLimit,
            tournament.GetNextTournamentRange(score)?.ScoreLimit,
        ];
        Assert.Equal([null, null, null], Limits(50));
        foreach (int limit in new[] { 0, 100, 250 })
            tournament.Ranges.Add(new PVPTournamentRange(2, 3, limit, 1, new DReward(), eTier.tier1, 1));
        // A score of 99 lies in the range from 0. No lower range exists, so the previous one is
        // that same range.
        Assert.Equal([0, 0, 100], Limits(99));
        // A limit belongs to the range it opens: exactly 100 is already in the second.
        Assert.Equal([0, 100, 250], Limits(100));
        Assert.Equal([100, 250, null], Limits(1000));
        Assert.Equal([null, null, null], Limits(-5));
        var range = tournament.Ranges[0];
        // The range starts at 2, 3. The first number decides, and the second counts only when the
        // first is equal: 3, 1 passes although 1 is below 3, and 1, 9 does not.
        Assert.True(range.IsRewarded(2, 3) && range.IsRewarded(3, 1));
        Assert.False(range.IsRewarded(2, 2) || range.IsRewarded(1, 9));

        Assert.Equal("Unranked", tournament.GetUserCurrentPositionStr());
        tournament.UserCurrentPosition = 12345;
        Assert.Equal("#12,345", tournament.GetUserCurrentPositionStr());
    }

    [Fact]
    public void Only_a_score_wins_the_reward_of_a_position()
    {
        var (first, second) = (new DReward(), new DReward());
        MissionSystem.MissionLevels.Add(new GMEndurance(7, Mission.eType.Distance, new() { [3] = [first, second] }));
        DReward? Prize(int level, int league, int rank, float score) => new RankData(level, league, false, rank, "Ann", 1, score).rewards;
        // Both rewards are empty, so only the identity of the object shows which one was given.
        Assert.Same(first, Prize(7, 3, 1, 10));
        // In turn: no score, a rank beyond the two rewards, a league without rewards and a level
        // that does not exist.
        Assert.Equal([null, null, null, null], new[] { Prize(7, 3, 1, 0), Prize(7, 3, 3, 10), Prize(7, 1, 1, 10), Prize(-1, 3, 1, 10) });
        // The fraction is cut and not rounded, so 1234.9 does not become 1,235.
        Assert.Equal("1,234", new RankData(-1, 0, false, 1, "Ann", 1, 0).GetScoreString(1234.9f));
    }

    [Fact]
    public void The_publishers_settings_name_every_leaderboard_and_achievement()
    {
        PlatformData.Read(Content.PlatformSettings.Read());
        // Achievements are counted without repeats, so an entry that occurs twice makes the number
        // too small.
        Assert.Equal((4, 75), (PlatformData.Leaderboards.Count, PlatformData.Achievements.Distinct().Count()));
        Assert.Equal(10, PlatformData.ScrambleKey.Length);
    }
}
