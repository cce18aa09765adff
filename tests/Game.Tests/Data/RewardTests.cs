/*
 * Fixes the rules of reward bags, which map items to amounts: item equality, arithmetic, zero
 * amounts, loot boxes inside a bag and the exchange of owned vehicles for tokens. Bag builds the
 * input and Text turns the content into a string in the order of the entries, so most comparisons
 * check order as well as amounts.
 */
using static Sorvik.Game.eItemID;

namespace Sorvik.Game.Tests.Data;

public class RewardTests : GameFixture
{
    private static readonly DItem cash = new(coin, 0), bars = new(gold, 0);

    private static DReward Bag(params (eItemID Kind, int Amount)[] items) =>
        new(items.Select(item => KeyValuePair.Create(new DItem(item.Kind, 0), item.Amount)));

    private static string Text(DReward bag) => string.Join(" ", bag.Items.Select(entry => $"{entry.Key.ItemID}:{entry.Value}"));

    [Fact]
    public void Items_are_equal_by_kind_and_special_id_whatever_their_record()
    {
        // Name, contents and the last number are left out of both equality and hash code. The two
        // must agree, or a bag could not find an item by a bare DItem with the same kind and ID.
        var named = new DItem(vehicle, 3, "a name", Bag((gold, 5)), 7);
        Assert.True(named == new DItem(vehicle, 3));
        Assert.Equal(named.GetHashCode(), new DItem(vehicle, 3).GetHashCode());
        Assert.True(named != new DItem(vehicle, 4));
        Assert.True(named != new DItem(weapon, 3));
        // Comparing with null on the left must give false and not throw.
        Assert.False(null == named);
    }

    [Fact]
    public void Arithmetic_keeps_its_operands_and_the_order_of_the_first()
    {
        DReward a = Bag((gold, 3), (coin, 100)), b = Bag((coin, 50), (vipPoint, 2), (gold, 4));
        // Kinds known to the first bag keep their places and new ones are appended, hence vipPoint
        // last.
        Assert.Equal("gold:7 coin:150 vipPoint:2", Text(a + b));
        Assert.Equal("coin:50", Text(a - b)); // gold would fall below 1
        // Multiplying by 0 keeps the entries at 0, unlike subtraction, which drops what falls
        // below 1.
        Assert.Equal("gold:0 coin:0", Text(a * 0));
        Assert.Equal("gold:3 coin:100", Text(a));
        Assert.True((a + b).Contains(b));
        // Gold is 3 of the 4 needed and vipPoint is missing altogether.
        Assert.False(a.Contains(b));
        Assert.True(a.Contains(new DReward()));
    }

    [Fact]
    public void Amounts_below_one_go_except_where_they_are_put_in_on_purpose()
    {
        var bag = Bag((coin, 3));
        // Removing what is not there leaves no negative entry, and taking 5 from 3 removes the
        // entry.
        bag.RemoveItem(bars, 1);
        bag.RemoveItem(cash, 5);
        Assert.Equal("", Text(bag));
        Assert.Equal((null, 0), bag.GetFirstItem());
        Assert.Equal((null, 0), bag.GetItem(coin));

        // AddItem does keep a zero entry, and HasItem with 0 asks whether the entry exists.
        // SetItemAmount with 0 deletes it.
        bag.AddItem(cash, 0);
        Assert.True(bag.HasItem(cash, 0));
        bag.SetItemAmount(cash, 0);
        Assert.False(bag.HasItem(cash, 0));
    }

    [Fact]
    public void Walking_the_items_of_a_bag_while_it_changes_is_safe()
    {
        var bag = Bag((coin, 3), (gold, 1));
        // Removing entries inside a foreach over a live collection may throw, so Items has to
        // tolerate changes to the bag during the walk.
        foreach (var (item, _) in bag.Items) bag.RemoveItem(item, 9);
        Assert.Equal("", Text(bag));
    }

    [Fact]
    public void What_the_player_owns_turns_into_bronze_tokens_worth_its_price()
    {
        var price = VehicleDatas.GetVehicleDatas(eVehicle.musclecar)!.Requirement;
        // These calls change the catalogue's own price, which the exchange reads later.
        price.Set(token_vehicle_gold, 1);
        price.Set(token_vehicle_silver, 3);
        var bag = Bag((token_vehicle_bronze, 10));
        bag.AddItem(new DItem(vehicle, (int)eVehicle.musclecar), 2);
        // The player does not own this one, so it stays in the bag as a vehicle.
        bag.AddItem(new DItem(vehicle, (int)eVehicle.ferrari), 1);

        bag.ReplaceOwnedItemsWithTokenRequirement();

        Assert.Equal("token_vehicle_bronze:470 vehicle:1", Text(bag)); // 1 x 20 x 20 + 3 x 20, once for both
        Assert.Equal((int)eVehicle.ferrari, bag.GetItem(vehicle).Item!.SpecialID);
    }

    [Fact]
    public void A_bag_holds_what_its_loot_boxes_may_give()
    {
        var box = new DMysteryBox(77, DMysteryBox.eType.s_box, "", null, 1, 1, 0, true);
        box.Items.AddRange([new(new DItem(token_weapon_gold, 0), 1, 1, 0), new(bars, 0, 1, 0)]);
        // The bag holds only the special ID 77; the box must be in the shared list for its
        // contents to be found.
        GameDatas.mysteryBoxes.Add(box);
        var bag = Bag((coin, 5), (vipPoint, 0));
        bag.AddItem(new DItem(mysteryBox, 77), 1);

        Assert.True(bag.HasItems([token_weapon_gold]));
        // One match is enough: gold appears only with amount 0 in the box, but coin is in the bag.
        Assert.True(bag.HasItems([gold, coin]));
        Assert.False(bag.HasItems([gold, vipPoint])); // neither is in there more than 0 times
        // With the box itself at amount 0, its contents no longer count.
        Assert.False((bag * 0).HasItems([token_weapon_gold]));
    }

    [Fact]
    public void A_token_knows_the_grades_below_it()
    {
        // Lower grades come lowest first. The lowest grade and anything that is not a graded token
        // give null, not an empty list.
        Assert.Equal([token_weapon_bronze, token_weapon_silver], GameDatas.GetBeforeTokens(token_weapon_gold)!);
        Assert.Null(GameDatas.GetBeforeTokens(token_weapon_bronze));
        Assert.Null(GameDatas.GetBeforeTokens(gold));
    }
}
