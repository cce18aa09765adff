/*
 * Pins down how a loot box draws its rewards, how boxes are built from the balance text and when a
 * timed box is on sale. The drawing tests build a box in memory with Box and reduce its reward to
 * token and gold counts with Open. The table test instead assigns the static mysteryString, calls
 * LoadMysteryBoxDatas and then queries the shared mysteryBoxes list, so the string has to be set
 * before each load. Random draws and the clock are static as well, and a test that depends on them
 * seeds or sets them itself.
 */
using Sorvik.Engine;
using static Sorvik.Game.eItemID;
using static Sorvik.Game.GameDatas;

namespace Sorvik.Game.Tests.Data;

public class LootBoxTests : GameFixture
{
    /// <summary>A box that draws this many of these entries.</summary>
    private static DMysteryBox Box(int least, int most, params (eItemID Item, int Amount, float Weight)[] entries)
    {
        // Price is null and the type is fixed, because the drawing tests depend only on the two
        // draw limits and the entries.
        var box = new DMysteryBox(1, DMysteryBox.eType.s_box, "", null, least, most, 0, true);
        foreach (var (item, amount, weight) in entries) box.Items.Add(new DMysteryItem(new DItem(item, 0), amount, weight, 0));
        return box;
    }

    private static (int Tokens, int Gold) Open(DMysteryBox box, bool perItemID = true)
    {
        var reward = box.GetRandomReward(perItemID);
        return (reward.GetItemAmount(new DItem(token_vehicle_bronze, 0)), reward.GetItemAmount(new DItem(gold, 0)));
    }

    [Fact]
    public void What_was_drawn_is_not_drawn_again()
    {
        // Two entries share one item ID. Drawing per item ID, the first token entry drawn also
        // rules out the other, so two draws always give gold 3 plus either 5 or 7 tokens, never
        // 12.
        var box = Box(2, 2, (token_vehicle_bronze, 5, 100), (token_vehicle_bronze, 7, 100), (gold, 3, 100));
        for (int i = 0; i < 50; i++) Assert.Contains(Open(box), new[] { (5, 3), (7, 3) });
        // Drawing must work without using up the box's own entries, or the second opening would
        // find fewer.
        Assert.Equal(3, box.Items.Count);

        // Nine draws are asked of three entries: drawing stops when they run out. Weights of 0 do
        // not keep an entry out, and without the per-ID rule both token entries count, 5 + 7 = 12.
        Assert.Equal((12, 3), Open(Box(9, 9, [.. box.Items.Select(entry => (entry.Item.ItemID, entry.Amount, 0f))]), perItemID: false));
        Assert.Empty(Box(0, 0, (gold, 1, 1)).GetRandomReward().Items);
        // A nested box is the exception to drawing once: its only entry is drawn three times, 3 x
        // 2 = 6.
        Assert.Equal(6, Box(3, 3, (mysteryBox, 2, 1)).GetRandomReward().GetFirstItem().Amount);
    }

    [Fact]
    public void Chances_follow_the_weights()
    {
        // The fixed seed makes the count repeatable. Gold has 10 of 40 weight, so about 1000 of
        // 4000 draws are expected, and the range allows 100 either way.
        Rng.Game.Seed(7);
        var box = Box(1, 1, (token_vehicle_bronze, 1, 30), (gold, 1, 10));
        int golden = Enumerable.Range(0, 4000).Count(_ => Open(box).Gold == 1);
        Assert.InRange(golden, 900, 1100);
        Assert.Equal((0.25f, 0), (box.GetItemChance(gold), box.GetItemChance(coin)));
    }

    [Theory]
    [InlineData(500, 500)]
    [InlineData(5000, 1000)]
    [InlineData(50, 150)]
    public void A_fixed_reward_stays_within_what_the_box_gives(int wanted, int given)
    {
        // The wanted amount is clamped to the smallest and largest coin entries, 150 and 1000. The
        // 9999 belongs to gold and must not widen that range.
        var box = Box(1, 1, (coin, 1000, 1), (coin, 150, 1), (gold, 9999, 1));
        Assert.Equal((new DItem(coin, 0), given), box.GetMinimumRewardByReward(Bag((coin, wanted), (gold, 1))).GetFirstItem());
    }

    [Fact]
    public void The_table_makes_boxes_and_fills_them()
    {
        // Sections are split by a bar, rows by semicolons and cells by number signs. Row 4 has an
        // impossible date and row 5 too few cells; the last entry lacks cells. The entry for box
        // 9, which no row defines, is dropped without an error.
        mysteryString = """
            1#Road#0#0#0#100#0#1#2#0;
            2#Weekend#7#2030-06-01 12:00#48#3#1#1#1#1;
            3#Dated, without hours#7#2030-06-01#0#77#1#2#2#1; 4#No such day#7#2030-02-31#48#3#1#1#1#1;
            5#short#7|
            1#token#201#0#2#250##; 2#car#2#7#1#10#1#; 2#both#1#0#5#10#1#2; 2#none#0#0#0#10#0#0; 9#nowhere#1#0#1#1##; 2#old form#1#5#10##;
            """;
        // Bad rows are reported and skipped, but the load as a whole still succeeds.
        Assert.True(LoadMysteryBoxDatas());
        Assert.Equal([1, 2, 3], mysteryBoxes.Select(box => box.SpecialID));
        Assert.Equal(3, Errors.Count); // the day, the short row and the entry in the old form
        Assert.Contains("cell 4, '2030-02-31'", Errors[0]);

        var weekend = Assert.IsType<DMysteryBoxTimeLimited>(GetMysteryBoxData(2));
        // 48 hours after noon on 1 June is noon on 3 June.
        Assert.Equal((7, new DateTime(2030, 6, 3, 12, 0, 0)), (weekend.Price!.GetItem(gold).Amount, weekend.EndTime));
        Assert.Equal((vehicle, 7), (weekend.GetShowCase(1)!.Item.ItemID, weekend.GetShowCase(1)!.Item.SpecialID));
        Assert.Equal(gold, weekend.GetShowCase(2)!.Item.ItemID);
        Assert.Equal(DMysteryBox.eType.m_box, GetMysteryBoxData(3)!.Type);
        // Equal limits print as one number, different ones as a range.
        Assert.Equal(("2", "1-2"), (GetMysteryBoxData(3)!.GetRewardCountString(), mysteryBoxes[0].GetRewardCountString()));

        Assert.Same(mysteryBoxes[0], GetRandomRoadMysteryBoxData());
        Assert.Null(GetRandomPVPMysteryBoxData());
        Assert.Equal([weekend], GetMysteryBoxDatasByReward([gold, coin]));
        // An empty filter hands back the shared list itself, not a copy, so changing the result
        // would change the catalogue.
        Assert.Same(mysteryBoxes, GetMysteryBoxDatasByReward([]));

        // Without the section bar the load is refused before anything is replaced, so the three
        // earlier boxes remain.
        mysteryString = "1#Road#0#0#0#100#0#1#2#0";
        Assert.False(LoadMysteryBoxDatas());
        Assert.Equal(3, mysteryBoxes.Count);
    }

    [Fact]
    public void A_weekend_box_is_on_sale_only_between_its_moments()
    {
        var start = new DateTime(2030, 6, 1, 12, 0, 0);
        var box = new DMysteryBoxTimeLimited(1, DMysteryBox.eType.s_box, "", null, 1, 1, 0, true, start, 48);
        (double Hours, bool IsOnSale)[] cases = [(0, false), (0.01, true), (47.99, true), (48, false)];
        // Both ends are exclusive: the box is closed at the exact start and again at exactly 48
        // hours.
        foreach (var (hours, isOnSale) in cases)
        {
            Clock.SetDate(start.AddHours(hours));
            Assert.Equal(isOnSale, box.IsAvailable());
        }
        Assert.Equal(0, box.GetRechargeCountdown());
        // Adding this many hours would overflow DateTime, so the end is capped at its maximum.
        Assert.Equal(DateTime.MaxValue, new DMysteryBoxTimeLimited(1, default, "", null, 1, 1, 0, true, start, int.MaxValue).EndTime);
    }
}
