/*
 * Checks how bounties are loaded, drawn for their slots, stored and filtered by what the player
 * can pay. The constructor replaces the game's table after the base class has started the game, so
 * each test begins with offers drawn from the small table below. Tests that need certain offers
 * write them into the settings and load the table again.
 */
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

public sealed class BountyTests : MetaFixture
{
    /// <summary>Slot 1 has four offers by weight, slots 2 to 4 one each, slot 5 one that is never drawn, slot 6 none.</summary>
    private const string Table =
        "1#1#100#10#0#14#21#1#1;2#1#50#10#0#14#14#3#1;3#1#35#10#0#14#12#2#1;4#1#35#0#7#0#0#5000#1;" +
        "5#2#10#30#0#1#0#20#1;6#3#10#0#0#1#0#35#1;7#4#10#200#0#1#0#100#0;8#5#0#350#0#1#0#200#1;;\t";

    public BountyTests()
    {
        GameDatas.bountyBalanceString = Table;
        Assert.True(BountySystem.LoadBountyBalances());
    }

    /// <summary>
    /// The offers' IDs in slot order, with 0 for a slot that has none.
    /// </summary>
    private static string Offers() => string.Join(' ', Enumerable.Range(1, 6).Select(slot => BountySystem.GetBountyByIndex(slot)?.ID ?? 0));

    [Fact]
    public void Offers_are_drawn_by_weight_for_each_slot()
    {
        Assert.EndsWith(" 5 6 7 0 0", Offers());
        int[] drawn = new int[5];
        // The weights of slot 1 are 100, 50, 35 and 35, together 220. In 2200 draws about 1000,
        // 500, 350 and 350 are expected, and the ranges leave room for chance.
        for (int i = 0; i < 2200; i++) drawn[BountySystem.RandomizeNewBounty(1)!.ID]++;
        Assert.InRange(drawn[1], 850, 1150);
        Assert.InRange(drawn[2], 400, 600);
        Assert.InRange(drawn[4], 260, 440);
    }

    /// <summary>
    /// The stored lists are complete, too short, or hold an unknown ID, a null and a word. Slots 2
    /// to 4 have a single possible offer each, so the result of a new draw is known.
    /// </summary>
    [Theory]
    [InlineData("""["2","5","6","7","0","0"]""", "2 5 6 7 0 0")]
    [InlineData("""["3"]""", "3 5 6 7 0 0")]
    [InlineData("""["4","99",null,"x"]""", "4 5 6 7 0 0")]
    public void Offers_outlive_a_restart_and_lost_ones_are_drawn_again(string stored, string offers)
    {
        Settings.Set("vq_abou", stored);
        BountySystem.LoadBountyBalances();
        Assert.Equal(offers, Offers());
        // Loading fills the gaps in memory and leaves the stored text alone.
        Assert.Equal(stored, Settings.GetText("vq_abou"));
    }

    [Fact]
    public void Only_what_the_player_can_pay_is_found()
    {
        Settings.Set("vq_abou", """["4","5","6","7"]""");
        BountySystem.LoadBountyBalances();
        // Without skulls the offer in the first slot, 4, is out of reach, while 6 can already be
        // taken. That is why the first check fails and the second succeeds.
        Assert.False(BountySystem.HasFirstBounty());
        Assert.True(BountySystem.HasAvailableBounty());
        Assert.Equal([6], BountySystem.GetBountiesByReward([eItemID.gold]).Select(bounty => bounty.ID));

        User.Params[eItemID.bounty_skull_1] = 500;
        User.Params[eItemID.bounty_skull_2] = 7;
        Assert.True(BountySystem.HasFirstBounty());
        Assert.Equal([4, 5, 6], BountySystem.GetBountiesByReward([eItemID.gold, eItemID.coin]).Select(bounty => bounty.ID));
    }

    [Fact]
    public void A_row_of_another_shape_refuses_the_table()
    {
        // Eight fields where a row has nine.
        GameDatas.bountyBalanceString = "1#1#100#10#0#14#21#1";
        Assert.False(BountySystem.LoadBountyBalances());
    }
}
