using Sorvik.Content;
using Sorvik.Game;
using static Sorvik.Game.Mission.eType;

namespace Sorvik.Balance;

/// <summary>How far an average run gets with a mission.</summary>
public static class Yield
{
    /// <summary>The metres between marked zombies.</summary>
    private const double MarkedEvery = 250;

    /// <summary>The share of a <see cref="Ride"/>'s rage that a driver who reacts late gets, as the play "late" prints it.</summary>
    private const double RealRage = 0.6;

    /// <summary>Zombies killed by one magazine.</summary>
    private const double KillsPerMagazine = 8;

    /// <returns>0 if nothing in a run brings the mission forward.</returns>
    public static double Of(Mission.eType type, Ride ride, Driver driver, SetPlan road, double magazines = 2)
    {
        double km = ride.Metres / 1000, skill = driver.PickUps;
        // What the mission is about: how much of it the whole run passes, and how much in rage.
        double passed = km * Sought.PerKilometre(road, type), rammed = RealRage * ride.RageMetres / 1000 * Sought.PerKilometre(road, type);
        double shots = Math.Min(magazines, Math.Ceiling(ride.Seconds / 28));
        return type switch
        {
            Distance => ride.Metres,
            Score => ride.Score,
            KillZombies => ride.Kills,
            HitZombies => ride.Kills * 0.95,
            KillXzombiesLeftSide or KillXzombiesRightSide => ride.Kills * 0.42,
            StayLeftSideForXSeconds or StayRightSideForXSeconds => ride.Seconds * 0.5,
            PickupCoinsXTimes => ride.Coins,
            ConsumeFuel => ride.Fuel,
            LoseArmor => ride.Crashes * -GameDatas.GL_ADDARMOR_HIT_CAR,
            Combo => driver.Chain * (Math.Log(Math.Max(1, km * driver.Chains)) + 0.58), // the longest of so many random ones
            Combo15 => Combos(15, km, driver),
            Combo20 => Combos(20, km, driver),
            Combo30 => Combos(30, km, driver),
            BeastModeXTimes => ride.Rages * RealRage,
            BeastModeTime => ride.RageSeconds * RealRage,
            KillZombiesInBeast => ride.RageKills * RealRage,
            Jump => passed * skill,
            PickupPowerUpXTimes => ride.PowerUps,
            PickupFuelXTimes => ride.Cans,
            PickupBeastModeXTimes => ride.Nitros,
            PickupArmorsXTimes => ride.Kits,
            Die_OutOfFuel => ride.IsWreck ? 0 : 1,
            Die_OutOfArmor => ride.IsWreck ? 1 : 0.1,
            KillSomeMarkedZombies => ride.Metres / MarkedEvery * skill * 0.7,
            HitBarrelsInBeastMode => rammed * skill,

            UseWeapon => shots,
            ShootXZombies => shots * KillsPerMagazine,
            ShootXExplosives => Math.Min(passed, shots) * skill,
            ShootXBarriers => shots * skill,
            KillZombiesWithExplosives => passed * skill,
            DestroySomeMarkedBarrels => Math.Min(passed * 0.5, shots) * skill,

            AvoidStrikers => passed * skill * 0.7,
            ShootXStriker => Math.Min(passed, shots) * skill,
            HitStrikersInBeastMode => rammed * skill,
            HitJumpers => passed * skill,
            ScrapeOffZombies => passed * 0.4,
            ShootXJumpers => Math.Min(passed, shots) * skill,
            HitJumpersInBeastMode => rammed * skill,
            AvoidFatZombies => passed * skill * 0.7,
            ShootXFatZombies => Math.Min(passed, shots) * skill * 0.85,
            HitFatZombiesInBeastMode => rammed * skill * 0.8,

            ReachCity or ReachTunnel or ReachDesert or ReachForest
                or GetOutOfCity or GetOutOfTunnel or GetOutOfDesert or GetOutOfForest => ride.Metres > 1500 ? 1 : 0,
            _ => 0,
        };
    }

    /// <summary>The expected number of combos of at least this length.</summary>
    public static double Combos(double length, double km, Driver driver) => km * driver.Chains * Math.Exp(-length / driver.Chain);

    private const float BeforeTheFirstZombie = 170;

    /// <summary>The chance that a run keeps a rule along its stretch of road.</summary>
    public static double ChanceOf(StageGoal rule, Driver driver, Ride ride, double armor)
    {
        double km = (rule.To - rule.From) / 1000.0;
        return rule.Type switch
        {
            _ when ride.Metres < rule.To => 0,
            DontLoseArmor or AvoidAllStrikers or AvoidAllFatZombies => Math.Exp(-driver.Crashes * km),
            DontHitZombie => Math.Exp(-Math.Max(rule.Target - BeforeTheFirstZombie, 0) / 60.0 / driver.PickUps / 2),
            DontUseWeapon => 0.95,
            DontKillMoreZombiesThan => rule.Target / km > 12 / driver.PickUps ? 0.8 : 0.3,
            DontHaveBiggerComboThanX => 0.8,
            DontKillZombiesLeftSide or DontKillZombiesRightSide => Math.Exp(-1.5 * km / driver.PickUps),
            HaveXArmor => armor + driver.Crashes * rule.To / 1000 * GameDatas.GL_ADDARMOR_HIT_CAR >= rule.Target ? 0.9 : 0.15,
            _ => throw new ArgumentException($"'{rule.Type}' is no rule to keep"),
        };
    }
}
