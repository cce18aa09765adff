/*
 * Feeds short balance tables to the static loaders of GameDatas and checks the values, prices and
 * messages that come out. A test puts text into a static string, calls the loader that reads it
 * and then looks at the static settings; semicolons separate rows and # separates cells. Loaded
 * values are shared state that outlives a load, so a second load builds on the first one until
 * Boot.Start puts the defaults back. Other tests skip the tables and ask for prices, names or the
 * list of unlocks directly.
 */
using static Sorvik.Game.GameDatas;

namespace Sorvik.Game.Tests.Data;

public class BalanceTests : GameFixture
{
    private static void LoadGeneral(string rows)
    {
        generalBalanceString = rows;
        Assert.True(LoadGeneralDatas());
    }

    [Fact]
    public void The_general_table_changes_what_it_names_until_the_next_start()
    {
        // Besides the repeated key 40, the rows hold an unknown key (999) and blank rows, and none
        // of these is reported. The negative fuel consumption comes out as 1.
        LoadGeneral("40#7; 40#8; 54#20; 76#-5; 1#-1; 86#-1; 84#900; 38#4; 999#1; \t;;");
        Assert.Equal(7, REVIVE_GOLD_1); // of a repeated key the first row counts
        Assert.Equal((eTier.tier1, 20), (TIER_2_UNLOCK_LEVEL.tier, TIER_2_UNLOCK_LEVEL.levelID));
        Assert.Equal(1, FUEL_CONSUMPTION_PER_SEC);
        Assert.Equal((false, true), (USE_FLASH_SALE, USE_FIXREWARDS));
        Assert.Equal(900, WeaponCollection.GetCollection(eWeaponCollection.minigun)!.plusMagazinePrice);
        Assert.Equal(5, REVIVE_GOLD_2);
        Assert.Empty(Errors);

        // A table with a single row leaves the rest as the previous load set it: the 7 stays and
        // just the second price changes.
        LoadGeneral("41#9");
        Assert.Equal((7, 9), (REVIVE_GOLD_1, REVIVE_GOLD_2));

        Boot.Start();
        Assert.Equal((3, 5, 15), (REVIVE_GOLD_1, REVIVE_GOLD_2, TIER_2_UNLOCK_LEVEL.levelID));
        Assert.Equal((5f, true), (FUEL_CONSUMPTION_PER_SEC, USE_FLASH_SALE));
    }

    [Fact]
    public void A_bad_number_in_the_general_table_counts_as_zero_and_is_reported()
    {
        // Three errors come from two rows: '7.5' gives one, and the lone # makes a row of two
        // empty cells, which gives two more.
        LoadGeneral("23#7.5; #");
        Assert.Equal(0, GL_ADDBEASTMODE_HIT_ZOMBI_STRIKER);
        Assert.Equal(3, Errors.Count);
        Assert.Equal("ERROR in balance data: general, section 1, row 1 (23#7.5...): cell 2, '7.5', is not a whole number", Errors[0]);
    }

    [Fact]
    public void A_feature_opens_with_its_stage_and_never_in_a_chapter_that_does_not_exist()
    {
        User.ActualMissionLevel[eTier.tier1] = 8;
        Assert.False(IsBountyUnlocked());
        User.ActualMissionLevel[eTier.tier1] = 9;
        Assert.True(IsBountyUnlocked());
        Assert.False(IsForgeUnlocked());

        // There is no chapter 10, so a feature put there stays shut whatever stage the player has
        // reached.
        LoadGeneral("51#1; 116#10; 117#0; 118#10");
        Assert.False(IsPVPUnlocked());
        Assert.False(IsBountyUnlocked());
        // Only key 116 is sent again. The other rows of the load before still hold, and a chapter
        // that exists is enough to open the feature.
        LoadGeneral("116#1");
        Assert.True(IsPVPUnlocked());
    }

    [Fact]
    public void A_row_of_parts_of_another_length_refuses_the_table()
    {
        // A row has twelve cells: vehicle, part, five costs, level, time, ability, its value and
        // availability. The second row repeats the key 2#810, and its 7 coins lose to the 100 of
        // the first.
        partsBalanceString = "2#810#100#1#2#3#4#5#60#3#2.5#1;; 2#810#7#0#0#0#0#0#0#0#0#1; 0#810#0#0#0#0#0#0#0#0#0#2;";
        Assert.True(LoadPartDatas());
        var part = GetPartData(eVehicle.musclecar, ePartType.front_bumper_musclecar1)!;
        Assert.Equal((100, 1, 2, 3, 4), (part.Requirement.Get(eItemID.coin), part.Requirement.Get(eItemID.gold),
            part.Requirement.Get(eItemID.token_vehicle_parts_bronze), part.Requirement.Get(eItemID.token_vehicle_parts_silver),
            part.Requirement.Get(eItemID.token_vehicle_parts_gold)));
        Assert.Equal((5, 60, eVehicleAbilities.ExtraCash, 2.5f, true),
            (part.vehicleLevelRequired, part.timer, part.ability, part.abilityValue, part.isAvailable));
        // The row for this vehicle ends in 2, which does not count as available; the 1 of the
        // first row does.
        Assert.False(GetPartData(eVehicle.mustang, ePartType.front_bumper_musclecar1)!.isAvailable);

        // Eleven cells instead of twelve. The load fails with one error and leaves the former
        // three rows in place, the repeated one among them.
        partsBalanceString = "2#1011#0#0#1#0#0#150#2#5#0";
        Assert.False(LoadPartDatas());
        Assert.Single(Errors);
        Assert.Equal(3, partdatas.Count);
    }

    /// <summary>
    /// No table is loaded here, so the price comes from the arguments alone. The last case pairs
    /// the paint place with a bumper and still gets a price.
    /// </summary>
    [Theory]
    [InlineData(eVehicle.musclecar, ePartPlacement.FrontBumper, ePartType.front_bumper_1, ePriceTier.medium1, 3000)]
    [InlineData(eVehicle.pickup, ePartPlacement.BackBumper, ePartType.back_bumper_1, ePriceTier.ultra3, 28000)]
    [InlineData(eVehicle.musclecar, ePartPlacement.Paint, ePartType.paint_stock, ePriceTier.stock, 1000)]
    [InlineData(eVehicle.max, ePartPlacement.Paint, ePartType.front_bumper_musclecar1, ePriceTier.ultra3, 100)]
    public void Parts_without_a_row_have_a_price_by_vehicle_place_and_grade(
        eVehicle vehicle, ePartPlacement place, ePartType part, ePriceTier grade, int cash) =>
        Assert.Equal(cash, GetPartRequirement(vehicle, place, part, grade).Get(eItemID.coin));

    [Fact]
    public void Every_item_and_kind_has_its_name_and_others_are_reported()
    {
        // Walks through the whole enum, so a new item without a name or category fails here. The
        // item none has empty texts, yet must not be reported.
        foreach (var id in Enum.GetValues<eItemID>())
        {
            Assert.Equal(id == eItemID.none, GetItemName(id, true) == "");
            Assert.Equal(id == eItemID.none, GetItemCategoryName(GetItemCategoryByItemID(id)) == "");
        }
        Assert.Empty(Errors);
        Assert.Equal("Silver Wrench", GetItemName(eItemID.token_vehicle_upgrade_silver, true));
        Assert.Equal("Wrench", GetItemName(eItemID.token_vehicle_upgrade_silver, false));
        Assert.Equal(eItemCategory.token, GetItemCategoryByItemID(eItemID.token_weapon_upgrade_gold));
        Assert.NotEqual(GetItemColor((eItemID)264), GetItemColor(eItemID.token_weapon_upgrade_gold));

        // Both lookups give an empty answer and write one error each, in the order of the calls.
        const eItemID Unknown = (eItemID)99_999;
        Assert.Equal(eItemCategory.none, GetItemCategoryByItemID(Unknown));
        Assert.Equal("", GetItemName(Unknown, true));
        Assert.Equal(["ITEM CATEGORY NOT HANDLED: 99999", "ITEM DESCRIPTION NOT HANDLED: 99999"], Errors);
    }

    [Fact]
    public void Features_that_open_at_the_same_stage_are_listed()
    {
        (VehicleDatas.datas[1].requiredLevelId, WeaponDatas.datas[0].requiredLevelId) = (5, 5);
        // Leaves one mission in the list, so that exactly three lines can fall on stage 6. A
        // requiredLevelId of 5 is written as 6, while the RequiredLevel of the mission is written
        // as it stands.
        MissionSystem.MissionLevels.Clear();
        MissionSystem.MissionLevels.Add(new GMTurret(3) { RequiredTier = eTier.tier1, RequiredLevel = 6 });
        CGame.WriteUnlockLevels();
        Assert.Equal("DUPLICATED FEATURE UNLOCKS!!!!", Errors[0]);
        Assert.Equal(1, Errors.Count(line => line.StartsWith("DUPLICATED")));
        Assert.Contains("tier1 - 6 - 3 - turret - N/A", Errors);
        Assert.Equal(3, Errors.Count(line => line.StartsWith("tier1 - 6 - ")));
    }
}
