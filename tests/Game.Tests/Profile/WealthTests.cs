/*
 * Checks how rewards, payments and purchases change what User holds, and how those changes reach
 * the stored profile and the quests. Bag builds a reward from entries of kind, id and amount,
 * which AddReward gives and PayReward takes. Other tests cover the forge's exchange, the choice of
 * a vehicle or weapon for a run, and the lowering of upgrades to a new balance table. Changes are
 * stored at the end of a frame, so a test that looks at Stored runs one first.
 */
using Sorvik.Engine;
using static Sorvik.Game.eItemID;

namespace Sorvik.Game.Tests;

/// <summary>What the player gains and pays, and what he owns.</summary>
public sealed class WealthTests : ProfileFixture
{
    [Fact]
    public void Each_kind_of_reward_lands_in_its_place()
    {
        // Two are used up first, so that the refill in the bag has something to restore.
        User.Energy_PVP!.ConsumeEnergy(2);
        float vip = User.VIPPoints;
        User.AddReward(Bag((coin, 0, 500), (token_weapon_gold, 0, 2), (vehicle, (int)eVehicle.camaro, 1),
            (vehicle, (int)eVehicle.musclecar, 1),
            (weapon, (int)ePartType.weapon_rifle, 1), (mysteryBox, 100, 3), (vipPoint, 0, 40), (ammo_rifle, 0, 20),
            (refillPVPEnergy, 0, 1)), true);

        Assert.Equal((500, 2), (User.Params[coin], User.Params[token_weapon_gold]));
        Assert.True(User.HasVehicle(eVehicle.camaro) && User.HasWeapon(ePartType.weapon_rifle));
        Assert.Equal((3, vip + 40, 21), (User.GetMysteryBox(100), User.VIPPoints, User.GetAmmo(eWeaponCollection.rifle)));
        Assert.True(User.Energy_PVP.IsMaxEnergy());

        // With 500 coins held, a plain addition would overflow into a negative number; the sum has
        // to stop at int.MaxValue.
        User.AddReward(Bag((coin, 0, int.MaxValue)), true);
        Assert.Equal(int.MaxValue, User.Params[coin]);
    }

    [Fact]
    public void What_changes_the_profile_is_stored_at_the_end_of_the_frame()
    {
        User.AddReward(Bag((gold, 0, 100)), true);
        GameLoop.Frame(0);
        var timer = new TimerSaveData(eTimerType.car_fuel, (int)eVehicle.musclecar, 0, 60, Clock.Now.AddSeconds(60).Ticks, true, 0);
        // The order matters: the car is bought from the 100 gold before it gets a part or is
        // selected, and the timer must be added before it can be hurried and removed.
        Action[] changes =
        [
            () => Buy(90, () => User.AddVehicle(eVehicle.camaro)),
            () => Buy(0, () => User.IsForgeEnabled[1] = true),
            () => User.AddPart(eVehicle.camaro, ePartType.wheel_1),
            () => User.AddWeapon(ePartType.weapon_shotgun),
            () => User.SelectedVehicle = eVehicle.camaro,
            () => User.SelectedWeapon = ePartType.weapon_shotgun,
            () => User.AddTimer(timer, needSound: false),
            () => User.SpeedUpTimer(timer, 10),
            () => User.RemoveTimer(timer.type),
            () => User.ForceCompleteTutorial(MenuTutorial.eID.revive),
            () => User.SetPVPSaveData(7, new PVPSaveData(7)),
            () => User.LastSelectedLevelId++,
            DailyBonus.ChangeActualDailyBonus,
        ];
        for (int i = 0; i < changes.Length; i++)
        {
            Clock.SetDate(Clock.Now.AddSeconds(1));
            string before = Stored.ToJsonString();
            changes[i]();
            string changed = User.ToHashtable().ToJsonString();
            GameLoop.Frame(0);
            // The action itself must change the profile, and the frame must store just that state
            // without an explicit SaveData. A change that doesn't get stored is named by its
            // index.
            Assert.True(before != changed && changed == Stored.ToJsonString(), $"change {i}");
        }

        static void Buy(int price, Action grant) => GUI_2D.Instance!.Run(new Purchase(price, "a test") { Grant = grant }.Make());
    }

    [Fact]
    public void Nobody_pays_more_than_he_has()
    {
        User.AddReward(Bag((gold, 0, 30)), true);
        Assert.False(User.HasEnoughResources(Bag((gold, 0, 50))));
        Assert.True(User.HasEnoughResources(null) && User.HasEnoughResources(Bag((coin, 0, 0))));
        // Paying 50 out of 30 stops at zero instead of leaving a debt.
        User.PayReward(Bag((gold, 0, 50)));
        Assert.Equal(0, User.Params[gold]);
        Assert.False(User.SkipMission(1));
    }

    [Fact]
    public void Rises_and_falls_reach_the_quests_once()
    {
        Count(Mission.eType.GetCoins, Mission.eType.SpendCoins, Mission.eType.GetTokenSilver, Mission.eType.GetTokenWeaponSilver,
            Mission.eType.SpendTokenWeaponSilver, Mission.eType.GetAmmo, Mission.eType.GetAmmoForRifle);
        User.OnParamChanged();
        User.AddReward(Bag((coin, 0, 100), (token_weapon_silver, 0, 10), (ammo_rifle, 0, 20), (ammo_rocket, 0, 5)), true);
        // Coins rise by 100 and then fall by 60, and both amounts count in full, not the
        // difference of 40. The rocket's 5 rounds are left out of GetAmmo, which shows the rifle's
        // 20.
        User.PayReward(Bag((coin, 0, 60), (token_weapon_silver, 0, 6)));
        User.OnParamChanged();
        Assert.Equal([100, 60, 10, 10, 6, 20, 20], QuestSystem.GetAllQuests().Select(quest => quest.CurrentValue));
        // The stored sum adds up what was gained, so it stays at 10 although 6 tokens were paid.
        Assert.Equal("10", User.ToHashtable()["SumWTS"]!.ToString());
        Assert.Equal((10, 0), (User.SumWeaponTokenSilver, User.SumWeaponUpgradeTokenSilver));

        Restart();
        Count(Mission.eType.GetCoins);
        // The 40 coins left from before the restart are no new gain, so a fresh quest must still
        // read 0.
        User.OnParamChanged();
        Assert.Equal(0, Counted(Mission.eType.GetCoins));
    }

    /// <summary>
    /// One silver token costs 2500 cash and 20 bronze here. With 100 cash or 19 bronze the forge
    /// refuses and takes nothing; with enough of both it takes them at once, and the silver comes
    /// with CompleteConvertToken.
    /// </summary>
    [Theory]
    [InlineData(100, 20, 0, false)]
    [InlineData(2500, 19, 0, false)]
    [InlineData(2500, 20, 1, true)]
    public void The_forge_takes_tokens_and_cash_first_and_gives_higher_tokens_later(int cash, int bronze, int silver, bool starts)
    {
        User.AddReward(Bag((coin, 0, cash), (token_vehicle_bronze, 0, bronze)), true);
        Assert.Equal(starts, User.StartConvertToken(DTokenConvert.eType.vehicle_bronze_to_silver, 2500, 1));
        Assert.Equal(starts ? (0, 0, 0) : (cash, bronze, 0),
            (User.Params[coin], User.Params[token_vehicle_bronze], User.Params[token_vehicle_silver]));
        if (starts) User.CompleteConvertToken(DTokenConvert.eType.vehicle_bronze_to_silver, 1);
        Assert.Equal(silver, User.Params[token_vehicle_silver]);
    }

    [Fact]
    public void A_run_gets_a_vehicle_that_is_allowed_and_owned()
    {
        User.BuyVehicle(eVehicle.hotrod, VehicleSaveData.Stock);
        Assert.False(User.BuyVehicle(eVehicle.hotrod, VehicleSaveData.Stock));
        User.SelectedVehicle = eVehicle.musclecar;

        User.CheckVehicle(new GMEndurance(20001, Mission.eType.Distance, []) { AvailableCarTier = [eTier.tier2] });
        Assert.Equal(eVehicle.hotrod, User.SelectedVehicle);
        // The hot rod is still allowed, so it stays selected although the muscle car would be
        // allowed again too.
        User.CheckVehicle(new GMEndurance(20001, Mission.eType.Distance, []) { AvailableCarTier = [eTier.tier1, eTier.tier2] });
        Assert.Equal(eVehicle.hotrod, User.SelectedVehicle);
        User.SelectedVehicle = eVehicle.camaro;
        User.AddVehicle(eVehicle.camaro);
        User.CheckVehicle(new GMEndurance(20001, Mission.eType.Distance, []) { AvailableCarTier = [eTier.tier3] });
        Assert.Equal(eVehicle.camaro, User.SelectedVehicle);
        // A chapter in which he has no vehicle doesn't matter.
        User.CheckVehicle(new GMEndurance(20001, Mission.eType.Distance, []) { AvailableCarTier = [eTier.tier2, eTier.tier4] });
        Assert.Equal(eVehicle.hotrod, User.SelectedVehicle);
    }

    [Fact]
    public void The_turrets_gun_is_never_mounted_on_a_car()
    {
        User.CheckWeaponAndChange();
        Assert.Equal(ePartType.none, User.SelectedWeapon);
        User.BuyWeapon(ePartType.weapon_shotgun, WeaponSaveData.GetStock(ePartType.weapon_shotgun));
        User.CheckTurretWeapon();
        User.SelectedWeapon = ePartType.weapon_shotgun;
        // The turret's gun can be selected, but the check that follows must put the shotgun back.
        User.SelectedWeapon = ePartType.weapon_rifle_turret;
        User.CheckWeaponAndChange();
        Assert.Equal(ePartType.weapon_shotgun, User.SelectedWeapon);
    }

    [Fact]
    public void A_new_table_lowers_upgrades_that_it_no_longer_has()
    {
        var record = User.GetVehicleSaveData(eVehicle.musclecar);
        (record.fuelLevel, record.armorLevel) = (9, -1);
        // The record was fetched before the login, so the levels are lowered in the same object.
        // Fuel falls from 9 to 2, while -1 is below the limit and stays.
        LogIn("""{"bal":{"vhcData":"2#1#0#500#0#0#0#60#1|2#F1_1#10#1#0#0#26#30;2#F1_2#20#2#0#0#28#0;2#E1#900#0#1#0#0#0"}}""");
        Assert.Equal((2, -1), (record.fuelLevel, record.armorLevel));

        // The constructor limits the levels at both ends: 9 becomes 2 as above, but here -1 is
        // raised to 0.
        var lent = new VehicleSaveData(eVehicle.musclecar, fl: 9, arl: -1, evl: 0, [ePartType.wheel_1]);
        Assert.Equal((2, 0, 0), (lent.fuelLevel, lent.armorLevel, lent.evolveLevel));
        Assert.Equal("VehicleSaveData: [armorLevel = 0, fuelLevel = 2, ][partlist: , wheel_1][ownedpartlist: , wheel_1]", lent.ToString());
    }
}
