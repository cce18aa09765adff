/*
 * Covers prices made of several kinds of item: what is missing, how far the player has come,
 * paying, and conversion from a reward bag. Price builds the requirement and Own writes the
 * player's holdings into the static User.Params, which the requirement reads when asked.
 */
using static Sorvik.Game.eItemID;

namespace Sorvik.Game.Tests.Data;

public class PriceTests : GameFixture
{
    private static ItemRequirement Price(params (eItemID Kind, int Amount)[] amounts)
    {
        var price = new ItemRequirement();
        foreach (var (kind, amount) in amounts) price.Set(kind, amount);
        return price;
    }

    private static void Own(params (eItemID Kind, int Amount)[] amounts)
    {
        foreach (var (kind, amount) in amounts) User.Params[kind] = amount;
    }

    [Fact]
    public void The_warning_names_items_first_then_cash_then_gold()
    {
        Own((coin, 50), (gold, 2), (token_vehicle_silver, 1));
        // All three kinds fall short here. The token is named although it was set last, so the
        // order is a rule of FirstMissing and not that of insertion; the number is the shortfall,
        // 3 - 1 = 2.
        Assert.Equal((token_vehicle_silver, 2), Price((coin, 100), (gold, 5), (token_vehicle_silver, 3)).FirstMissing());
        Assert.Equal((coin, 50), Price((coin, 100), (gold, 5), (token_vehicle_silver, 1)).FirstMissing());
        Assert.Equal((gold, 3), Price((coin, 50), (gold, 5)).FirstMissing());
        // Owning exactly the price is enough, and an empty price counts as met.
        Assert.True(Price((coin, 50), (gold, 2)).IsProgressCompleted());
        Assert.True(new ItemRequirement().IsProgressCompleted());
    }

    [Fact]
    public void Progress_is_the_mean_over_what_is_asked()
    {
        Own((coin, 50), (gold, 20));
        // Coin is at 50 of 100 and gold at 20 of 10, capped at 1, so the mean is (0.5 + 1) / 2 =
        // 0.75. Without the cap, surplus gold would hide the missing cash.
        Assert.Equal(0.75f, Price((coin, 100), (gold, 10)).GetProgress());
        // An empty price shows no progress, even though IsProgressCompleted is true for it.
        Assert.Equal(0, new ItemRequirement().GetProgress());
    }

    [Fact]
    public void Paying_takes_exactly_the_price()
    {
        Own((coin, 150), (gold, 20), (token_weapon_gold, 1));
        Price((coin, 100), (gold, 2)).PayRequirement("a test");
        Assert.Equal((50, 18, 1), (User.Params[coin], User.Params[gold], User.Params[token_weapon_gold]));
    }

    [Fact]
    public void Of_two_items_of_a_kind_in_a_bag_the_price_takes_the_last()
    {
        var bag = new DReward();
        bag.AddItem(new DItem(vehicle, 3), 1);
        bag.AddItem(new DItem(vehicle, 5), 2);
        bag.AddItem(new DItem(none, 0), 9);
        var price = new ItemRequirement();
        // The bag keeps the two vehicles apart by special ID, but a price has one slot per kind.
        // The later amount overwrites the earlier, giving 2 and not 3, and the none entry is
        // skipped.
        price.Convert(bag);
        Assert.Equal((2, 0), (price.Get(vehicle), price.Get(none)));
    }
}
