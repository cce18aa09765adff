/*
 * Checks three sets of rules by worked numbers: the gold price of finishing a timer early, VIP
 * levels with their table, and the order of daily rewards. The tables are static strings that a
 * test sets before it calls the matching load method; a refused table makes that method return
 * false. The daily tests move the clock and let CheckActualBonus decide whether a new day has
 * begun.
 */
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>The worked examples of early finishes, VIP levels and daily rewards.</summary>
public sealed class MetaRulesTests : MetaFixture
{
    /// <summary>
    /// Four levels that begin at 0, 300, 1,000 and 3,000 points; the commas must be understood as
    /// thousands separators. The part after the bar holds general values, among them 4 points per
    /// gold and 25 per video.
    /// </summary>
    private const string Vip =
        "1#0#0#0#1#1#1#1#1#1#1#1#0#0#0#0#0;2#300#0#0#1.05#1#1#1#1#1#1#1.01#1#1#0#0#0;3#1,000#0#2#1.08#1.015#1#1#1#1#1#1.03#1#1#1#0#0;" +
        "4#3,000#1#3#1.1#1.03#1.02#1#1#1#1#1.05#2#1#1#1#0;|4#300#50000#25\t\t";

    /// <summary>
    /// The prices lie on straight lines through 1 gold at a minute, 20 at an hour, 260 at a day and
    /// 1000 at a week, and the last line runs on. Twelve hours: 20 + 240 × 39600 / 82800 = 134.8,
    /// so 135. The percentage comes after this rounding: a tenth of 135 is 13.5 and becomes 14,
    /// whereas 13.48 would have become 13.
    /// </summary>
    [Theory]
    [InlineData(100, -5, 0)]
    [InlineData(100, 1, 1)]
    [InlineData(100, 60, 1)]
    [InlineData(100, 300, 2)]
    [InlineData(100, 1800, 10)]
    [InlineData(100, 3600, 20)]
    [InlineData(100, 3601, 20)]
    [InlineData(100, 43200, 135)]
    [InlineData(100, 86400, 260)]
    [InlineData(100, 86401, 260)]
    [InlineData(100, 604800, 1000)]
    [InlineData(100, 1209600, 1863)]
    [InlineData(10, 60, 0)]
    [InlineData(10, 43200, 14)]
    [InlineData(150, 30, 2)]
    public void Finishing_early_costs_gold_by_the_time_left(int percentage, float seconds, int gold)
    {
        GameDatas.TIME_TO_GOLD_EXCHANGE_RATE_MULTIPLIER = percentage;
        Assert.Equal(gold, TimerManager.GetEarlyGoldByTime(seconds, 1e6f, 3));
    }

    [Fact]
    public void Vip_points_make_a_level_and_a_jump_is_told_once()
    {
        var told = new List<int>();
        // Before the test's table is loaded, level 1 still has its bonuses of 1; the table then
        // sets them to 0.
        Assert.Equal((1, 1, 1), (VIPSystem.Instance.Level, VIPSystem.Instance.ArmorBonus, VIPSystem.Instance.ExtraMaxEnergyStory));

        VIPSystem.balanceString = Vip;
        VIPSystem.OnLevelUp += told.Add;
        Assert.True(VIPSystem.LoadVipSystemDatas());
        Assert.Equal((1, 0, 0), (VIPSystem.Instance.Level, VIPSystem.Instance.ArmorBonus, VIPSystem.Instance.ExtraMaxEnergyStory));
        Assert.Equal((4f, 25f), (VIPSystem.VIP_POINTS_PER_GOLD, VIPSystem.VIP_POINTS_REWARDED_VIDEO));

        VIPSystem.Instance.AddPoints(299.9f);
        Assert.Equal(1, VIPSystem.Instance.Level);
        VIPSystem.Instance.AddPoints(0.1f);
        Assert.Equal(2, VIPSystem.Instance.Level);
        // Jumps from level 2 past 3 to 4 and is told once, as 4. Setting the points back to 1000
        // lowers the level to 3 without a call.
        VIPSystem.Instance.AddPoints(5000);
        VIPSystem.Instance.SetPoints(1000);
        Assert.Equal(3, VIPSystem.Instance.Level);
        Assert.Equal([2, 4], told);
    }

    [Fact]
    public void A_vip_level_lists_what_it_brings_and_first_what_is_new()
    {
        VIPSystem.balanceString = Vip;
        VIPSystem.LoadVipSystemDatas();
        // Factors are shown as what they add: 1.05 becomes +5%. In the gains below, a benefit that
        // grows shows just the increase, so 1.05 to 1.08 gives +3%.
        Assert.Equal(["+5%", "+1 s", "+1 s", "+1%", "+1", "+1"], Values(VIPSystem.GetVIPLevelInfo(2)!.Benefits));
        // Two new benefits, then two that grow; the others stay as they were.
        Assert.Equal(["+2", "+1.5%", "+1", "+2%", "+3%"], Values(VIPSystem.GetVIPLevelInfo(3)!.Gains));

        static IEnumerable<string> Values(IEnumerable<VIPBenefit> benefits) => benefits.Select(static benefit => benefit.Value);
    }

    /// <summary>
    /// Nothing at all, rows without the general part, the general part without rows, and a row of
    /// 16 fields instead of 17.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("1#0#0#0#1#1#1#1#1#1#1#1#0#0#0#0#0")]
    [InlineData("|4#300#50000#25")]
    [InlineData("1#0#0#0#1#1#1#1#1#1#1#1#0#0#0#0|4#300#50000#25")]
    public void A_broken_vip_table_is_refused(string text)
    {
        VIPSystem.balanceString = text;
        Assert.False(VIPSystem.LoadVipSystemDatas());
        Assert.Equal(1, VIPSystem.Instance.Level);
    }

    /// <summary>
    /// Each step is a day on which the game was started; "C" marks a claim. The expected text lists the rewards received.
    /// </summary>
    [Theory]
    [InlineData("1C 1C 2C 3C", "0 1 2")]
    [InlineData("1C 4C 9C", "0 1 2")]
    [InlineData("1C 2 3C 4C", "0 1 2")]
    [InlineData("1 2 3C 4 5 6C 7C", "0 1 2")]
    [InlineData("5C 3C 6C", "0 1")]
    public void Every_daily_reward_comes_in_turn_however_late_the_claim(string days, string rewards)
    {
        GameDatas.dailyRewardBalanceString = "1#0#2#1#3#0;2#0#1#0#2500#0;3#1#3#1#20#0;;;\t";
        Assert.True(DailyBonus.LoadDailyRewards());
        var got = new List<int>();
        foreach (string step in days.Split(' '))
        {
            // One minute before midnight, so neighbouring steps are whole calendar days apart.
            Clock.SetDate(new DateTime(2030, 5, int.Parse(step.TrimEnd('C')), 23, 59, 0));
            DailyBonus.CheckActualBonus();
            // A day that is already claimed gives nothing. In "5C 3C 6C" the clock goes back to
            // the 3rd, which is no new day, so the second reward comes on the 6th.
            if (!step.EndsWith('C') || DailyBonus.isActualBonusClaimed) continue;
            got.Add(DailyBonus.GetDailyBonus(DailyBonus.GetActualDay())!.ID);
            // Moves on to the next reward and marks the day as claimed. The mark holds until
            // CheckActualBonus meets a later day; unclaimed rewards simply wait.
            DailyBonus.ChangeActualDailyBonus();
            DailyBonus.isActualBonusClaimed = true;
        }
        Assert.Equal(rewards, string.Join(' ', got));
    }

    [Fact]
    public void A_claimed_day_moves_on_with_a_profile_from_another_device()
    {
        Clock.SetDate(new DateTime(2030, 5, 3, 12, 0, 0));
        (User.ActualDailyBonusDay, User.IsActualBonusClaimed) = (4, true);
        User.LastDailyBonusSavedTimeTicks = DailyBonus.GetNow().Ticks;
        DailyBonus.CheckActualBonus();
        Assert.True(DailyBonus.isActualBonusClaimed);

        // Only 20 hours have passed, but the calendar day is a new one, and that is what counts.
        Clock.SetDate(new DateTime(2030, 5, 4, 8, 0, 0));
        DailyBonus.CheckActualBonus();
        Assert.Equal((5, false), (DailyBonus.GetActualDay(), DailyBonus.isActualBonusClaimed));
    }
}
