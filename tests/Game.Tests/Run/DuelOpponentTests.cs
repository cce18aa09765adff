/*
 * Samples the simulated rival's score over a duel and checks its pace, its order and its final
 * value. Scores builds one opponent, advances it in half-second steps and returns the whole curve,
 * which the tests then inspect. With a recorded result the rival works towards that number;
 * without one he is driven by the player's own score.
 */
using static Sorvik.Game.Mission_PVP.eType;

namespace Sorvik.Game.Tests;

/// <summary>The rival's score during a duel.</summary>
public sealed class DuelOpponentTests : GameFixture
{
    /// <summary>
    /// The rival scores nothing in these first seconds, so tests that measure his pace add them to
    /// the time they ask for.
    /// </summary>
    private const float LeadIn = 4.5f;

    /// <summary>The opponent's score after each half second of the run.</summary>
    private static List<float> Scores(
        Mission_PVP.eType type, float recorded, float seconds, Func<float, float>? player = null, float tankTime = 200)
    {
        var opponent = new DuelOpponent(new Mission_PVP(type), recorded, null, tankTime);
        // Element i holds the score at (i + 1) / 2 seconds. The opponent keeps his state between
        // steps, so the list must be built in order.
        return
        [
            .. Enumerable.Range(1, (int)(seconds * 2)).Select(step =>
            {
                if (player == null) opponent.CalculateOpponentProgress(step / 2f);
                else opponent.FakeOpponentProgress(step / 2f, player(step / 2f));
                return opponent.Score;
            }),
        ];
    }

    [Theory]
    [InlineData(Combo, 20, 7, 7, 7)]
    [InlineData(Combo, 20, 30, 20, 20)]
    [InlineData(Distance, 1000, 10, 550, 550)]
    [InlineData(Score, 20_000, 10, 9_000, 9_000)]
    [InlineData(ShootZombies, 10, 4, 0, 0)]
    [InlineData(ShootZombies, 10, 17, 6, 6)]
    [InlineData(KillZombies, 15, 14, 7, 7)]
    [InlineData(KillZombies, 15, 16, 10, 11)]
    [InlineData(StayLeftLongest, 60, 20, 13, 19.5f)]
    public void He_scores_at_the_pace_of_the_duel(Mission_PVP.eType type, float recorded, float seconds, float least, float most) =>
        Assert.InRange(Scores(type, recorded, LeadIn + seconds)[^1], least, most);

    [Fact]
    public void In_every_duel_he_waits_for_the_start_never_falls_back_and_ends_on_his_result()
    {
        foreach (var type in Enum.GetValues<Mission_PVP.eType>())
        {
            var scores = Scores(type, 37, 300);
            // Index 8 is the sample at exactly 4.5 seconds, the last one that must still be zero.
            Assert.Equal(0, scores[(int)(LeadIn * 2) - 1]);
            // Comparing the curve with its sorted copy proves that it never falls.
            Assert.Equal(scores.Order(), scores);
            Assert.Equal(37, scores[^1]);
        }
    }

    [Theory]
    [InlineData(KillZombies, 80)]
    [InlineData(KillLeftSide, 150)]
    [InlineData(ShootZombies, 60)]
    [InlineData(DestroyExplosives, 4)]
    [InlineData(Jump, 3)]
    [InlineData(Score, 63_000)]
    [InlineData(Score, 1_000_000)]
    [InlineData(Distance, 9_000)]
    [InlineData(Combo, 120)]
    public void Whoever_leads_him_when_the_tank_is_empty_has_won(Mission_PVP.eType type, float recorded)
    {
        const int tankTime = 46;
        // 51.5 seconds give 103 samples, one second past the empty tank. The middle one, index 51,
        // lies at 26 seconds, or 21.5 after the start.
        var scores = Scores(type, recorded, LeadIn + tankTime + 1, tankTime: tankTime);
        Assert.InRange(scores[^1], recorded * 0.95f, recorded);
        // The opponent gains the score steadily, not by a leap at the end.
        Assert.InRange(scores[scores.Count / 2], recorded * 0.25f, recorded * 0.7f);
    }

    [Fact]
    public void In_a_first_duel_he_follows_the_player_and_never_leads()
    {
        foreach (var type in Enum.GetValues<Mission_PVP.eType>())
        {
            // The player's score equals the elapsed seconds, so (Index + 1) / 2 below is his score
            // at the same sample.
            var scores = Scores(type, 0, 60, time => time);
            Assert.All(scores.Index(), step => Assert.True(step.Item <= (step.Index + 1) / 2f));
            Assert.InRange(scores[^1], 35, 59);
        }
    }
}
