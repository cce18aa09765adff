/*
 * Tests what upgrades, vehicles and weapons cost and when they may be had. Most tests note the
 * cash or gold, run the purchase routine, and compare the rest with the price that the game's own
 * data names. Several start the same routine twice, with Screens.Run and then with Do, to prove
 * that two tasks at once pay and deliver once. Timers are started through GarageTrade where a test
 * needs one already running.
 */
using Sorvik.Engine;
using static Sorvik.Game.GUI_Upgrade_Component;

namespace Sorvik.Game.Tests;

public sealed class UpgradeTests : GarageFixture
{
    [Theory]
    [InlineData(eUpgradeType.car_fuel, "+4 FUEL")]
    [InlineData(eUpgradeType.car_armor, "+4 ARMOR")]
    [InlineData(eUpgradeType.weapon_damage, "+6 DAMAGE")]
    [InlineData(eUpgradeType.weapon_reload, "+9 RELOAD SPD")]
    public void Each_level_costs_its_shown_price_and_the_top_costs_nothing(eUpgradeType type, string firstCaption)
    {
        var logic = UpgradeLogic.Get(type);
        Assert.Equal(firstCaption, logic.GetProperties().upgradeValue);
        for (int level = 0; level < 5; level++)
        {
            // Price and next value are read before the upgrade, because afterwards the properties
            // describe the following level.
            var (before, cash) = (logic.GetProperties(), Cash);
            Assert.Equal(level, before.level);
            Assert.True(logic.CanUpgrade());
            Do(logic.Upgrade());
            Assert.Equal(cash - before.upgradeRequirement!.Get(eItemID.coin), Cash);
            Assert.Equal(before.nextValue, logic.GetProperties().value);
            // The popup has to be closed before the next round, or it would still be the front
            // screen there.
            Tap(Ready<GUI_Upgrade_Completed>().Node.FindBelow("btn_continue")!);
        }
        int left = Cash;
        // After five upgrades, from level 0 to level 5, a sixth call must change nothing, even
        // though it goes past the check of CanUpgrade.
        Do(logic.Upgrade());
        Assert.Equal((true, false, left), (logic.GetProperties().IsMaxed(), logic.CanUpgrade(), Cash));
    }

    [Fact]
    public void Another_vehicles_upgrade_blocks_this_one_and_can_be_finished_for_gold()
    {
        User.AddVehicle(eVehicle.mustang);
        GarageTrade.StartTimer(eTimerType.car_armor, (int)eVehicle.mustang, 3600);
        var (cash, gold) = (Cash, User.Params[eItemID.gold]);
        // The running timer is for the mustang's armor, so the armor row of the vehicle on show
        // must not present it as its own.
        Assert.False(UpgradeLogic.Get(eUpgradeType.car_armor).GetProperties().IsTimer());
        Tap(Garage.btnUpgradeFuel.Node);
        var popup = Ready<GUI_TimerInProgress>();
        // The price depends on the time left, so it is worked out right before the purchase.
        int price = TimerSteps.GoldPrice(popup.GetTimerSaverData()!, popup.GetTimerSaverData()!.GetRechargeCountdown());
        // Both calls run on the same popup. The gold must drop by one price, and the mustang's
        // armor must rise from 0 to 1 and not to 2.
        Screens.Run(popup.OnFinish());
        Screens.Run(popup.OnFinish());
        Ready<GUI_Upgrade_Completed>();
        Assert.Equal((cash, gold - price, 1), (Cash, User.Params[eItemID.gold], User.GetVehicleSaveData(eVehicle.mustang).armorLevel));
    }

    [Fact]
    public void A_row_counts_down_while_its_upgrade_runs_and_a_locked_one_sells_nothing()
    {
        GarageTrade.StartTimer(eTimerType.weapon_damage, (int)ePartType.weapon_rifle, 100);
        var row = Instantiate(eUpgradeType.weapon_damage, Garage.Node);
        Wait(25.5f);
        Assert.Equal((true, false), (row.timerDatas.go.ActiveSelf, row.generalDatas.go.ActiveSelf));
        // After 25.5 s of 100 s, 74.5 s are left, a share of 0.745. The tolerance of 0.01 leaves
        // room for about one second.
        Assert.Equal(0.745f, row.timerDatas.pb.FilledShare, 0.01f);

        // Sets the player back to stage 1, where the fuel upgrade is still locked. The routine is
        // called directly and must refuse by itself.
        User.ActualMissionLevel[eTier.tier1] = 1;
        int cash = Cash;
        Do(Instantiate(eUpgradeType.car_fuel, Garage.Node).OnUpgrade());
        Assert.Equal(cash, Cash);
    }

    [Fact]
    public void Two_tasks_at_once_buy_one_vehicle_and_evolve_one_level()
    {
        User.SelectedVehicle = eVehicle.mustang;
        int cash = Cash;
        Screens.Run(Garage.OnBuy());
        Do(Garage.OnBuy());
        Tap(Ready<GUI_Buy_Car>().Node.FindBelow("btn_ok")!);
        Assert.Equal(cash - Car.Datas!.Requirement.Get(eItemID.coin), Cash);

        (Own.fuelLevel, Own.armorLevel) = (5, 5);
        // The levels above were written straight into the saved data, so the screen has to read
        // them again before it can offer the evolution.
        Ready<GUI_Garage>().RefreshVehicleInfos();
        cash = Cash;
        Screens.Run(Garage.OnEvolve());
        Do(Garage.OnEvolve());
        // One evolution lifts the level from 0 to 1, sets the fuel level back to 0, and costs the
        // requirement for level 0 once.
        Assert.Equal((1, 0, cash - Car.Datas.GetEvolveRequirement(0)!.Get(eItemID.coin)), (Own.evolveLevel, Own.fuelLevel, Cash));
    }

    [Fact]
    public void A_weapon_that_takes_time_shows_its_timer_and_browsing_leaves_an_owned_one_selected()
    {
        WeaponDatas.GetDatas(ePartType.weapon_shotgun)!.timer = 600;
        Do(Screens.OnWeapons());
        var armory = Ready<GUI_Weapons>();
        Do(armory.OnWeaponList(WeaponDatas.GetDatas(ePartType.weapon_shotgun)!));
        Assert.Equal(["6", "86", "16°"],
            armory.go_carStats.AllBelow<Label>().Where(static label => label.Node.Name == "lbl_value").Select(static label => label.Text));
        int cash = Cash;
        Screens.Run(armory.OnBuy());
        Do(armory.OnBuy(), 2);
        Assert.Equal(cash - WeaponDatas.GetDatas(ePartType.weapon_shotgun)!.Requirement.Get(eItemID.coin), Cash);
        Assert.True(armory.Node.GetBelow<TimerBox>()!.Node.ActiveInTree);
        Do(armory.OnClose(), 2);
        // The shotgun is paid for, but its 600 s have hardly begun. Closing the screen must go
        // back to the rifle, which the player can use.
        Assert.Equal(ePartType.weapon_rifle, User.SelectedWeapon);
    }

    [Fact]
    public void A_locked_vehicle_cannot_be_bought_and_gets_its_colors_when_it_is_won()
    {
        User.SelectedVehicle = eVehicle.pickup;
        // The tiles stand in the order of the vehicle data, so the index found there also picks
        // the tile.
        var tile = Garage.Node.AllBelow<ShowroomTile>()[VehicleDatas.datas.FindIndex(static car => car.vType == eVehicle.pickup)];
        Assert.Equal((false, 1f), (Garage.btn_buy.Node.ActiveInTree, tile.picture.Grey));
        // Not by a tap that comes late, either.
        int cash = Cash;
        Do(Garage.OnBuy());
        // The requirement counts as complete and yet the cash is untouched, so the refusal does
        // not come from a price that could not be met.
        Assert.Equal((true, cash), (Car.Datas!.Requirement.IsProgressCompleted(), Cash));
        // Nothing refreshes the garage after this call. The tile must notice the new vehicle by
        // itself and lose its grey.
        User.BuyVehicle(eVehicle.pickup, VehicleSaveData.Stock);
        Assert.Equal((true, 0f), (tile.go_has.ActiveSelf, tile.picture.Grey));
    }
}
