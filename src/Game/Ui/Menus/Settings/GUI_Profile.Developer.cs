/*
 * Changes the player's profile directly, to reach states that would otherwise take long play. The
 * four handlers write to User, and WireDeveloperButtons, called from Wire, ties them to their
 * buttons.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

// Four shortcuts for developers. Show hides their buttons; take that line out to use them.
public sealed partial class GUI_Profile
{
    /// <summary>
    /// One shift for the energy pools and for User, so that both move by the same half hour.
    /// </summary>
    private static readonly TimeSpan DBG_TIME_SHIFT = TimeSpan.FromMinutes(-30);

    private void WireDeveloperButtons()
    {
        btn_reset.Tapped(OnReset);
        btn_completeLevel.Tapped(OnCompleteLevel);
        btn_magic.Tapped(OnMagic);
        btn_timeTravel.Tapped(OnTimeTravel);
    }

    private static void OnReset()
    {
        User.Reset();
        Application.Quit();
    }

    private void OnCompleteLevel()
    {
        var tier = User.LastSelectedTier;
        // A tier without an entry counts as level 0. Without a stage for the level, or on the last
        // one, nothing is granted.
        if (MissionSystem.GetLevel(tier, User.ActualMissionLevel.GetValueOrDefault(tier)) is not { } stage || stage.IsLastLevel()) return;
        User.AddReward(stage.GetReward(), addParams: true);
        // Moves on after the reward has been taken from the finished stage: 4 becomes 5, and the
        // refreshed label names stage 5.
        User.ActualMissionLevel[tier]++;
        User.SaveData();
        RefreshLabels();
    }

    private static void OnMagic()
    {
        DEBUG_Game.SetActualLevel(eTier.tier3, 13);
        foreach (var car in (eVehicle[])[eVehicle.mustang, eVehicle.hotrod, eVehicle.hotrod2, eVehicle.camaro]) User.AddVehicle(car);
        ePartType[] weapons =
            [ePartType.weapon_rifle_03, ePartType.weapon_minigun_02, ePartType.weapon_shotgun_02, ePartType.weapon_rifle_turret];
        foreach (var weapon in weapons) User.AddWeapon(weapon);
        var wealth = new DReward();
        wealth.AddItem(new DItem(eItemID.coin, 0), 500_000);
        wealth.AddItem(new DItem(eItemID.gold, 0), 10_000);
        User.AddReward(wealth, addParams: true);
    }

    private static void OnTimeTravel()
    {
        EnergySystem?[] pools = [User.Energy_Story, User.Energy_Challenge, User.Energy_Endurance, User.Energy_PVP, User.Energy_Turret];
        // For a missing pool the comparison is null == false, which is not true, so missing and
        // full pools are both skipped.
        foreach (var pool in pools)
            if (pool?.IsMaxEnergy() == false) pool.DEBUG_TimeTravel(DBG_TIME_SHIFT);
        User.DEBUG_TimeTravel(DBG_TIME_SHIFT);
    }
}
