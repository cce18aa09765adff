using Sorvik.Game;
using static Sorvik.Game.GameDatas;

namespace Sorvik.Balance;

/// <summary>
/// Estimates an average run by the rules of the road: fuel burns outside rage, each zombie costs speed, each crash costs armor and most
/// of the speed. Precise enough to set prices and missions; only real plays show how a stage drives.
/// </summary>
public sealed class Ride
{
    private const double StartZone = 220, SpeedLostToZombie = 0.03, SpeedLostInCrash = 0.55, FirstPowerUp = 1500, MorePowerUpGap = 500;

    public double Seconds, Metres, Kills, Coins, Score, Crashes, Fuel, Cans, Nitros, Kits, Crates;
    public double Rages, RageSeconds, RageMetres, RageKills;
    public double ArmorLeft;

    public double PowerUps => Cans + Nitros + Kits + Crates;

    public bool IsWreck => ArmorLeft <= 0;

    /// <param name="luck">1 is average; more means more kills, more coins and fewer crashes.</param>
    public static Ride Take(Driver driver, VehicleParameters car, double fuel, double armor, bool withRage, double luck = 1)
    {
        double kills = driver.Kills * luck / 1000, coins = driver.Coins * luck / 1000, crashes = driver.Crashes / luck / 1000;
        double slowed = car.hitSlowdown * (SpeedLostToZombie * kills + SpeedLostInCrash * crashes);
        double speed = Math.Clamp(Math.Sqrt(car.acceleration / slowed), car.speed * 0.72, car.speed);
        double burn = Math.Pow(1.08, Math.Pow(fuel, 0.4)) * FUEL_CONSUMPTION_PER_SEC;
        double rageLength = car.beastmode * (1 + car.GetAbilityMultiplier(eVehicleAbilities.BeastmodeTime) / 100) + 1;
        double rageFill = 1 + car.GetAbilityMultiplier(eVehicleAbilities.BeastmodeSpeed) / 100;

        const double step = 0.25;
        var ride = new Ride { Seconds = StartZone / speed, ArmorLeft = armor };
        double bar = 0, rageLeft = 0, nextPowerUp = FirstPowerUp, powerUpGap = FirstPowerUp;
        while (fuel > 0 && ride.ArmorLeft > 0)
        {
            bool isRaging = rageLeft > 0;
            double metres = (isRaging ? car.speed * 1.4 : speed) * step;
            ride.Seconds += step;
            ride.Metres += metres;
            ride.Kills += metres * kills;
            ride.Coins += metres * coins;
            if (isRaging)
            {
                rageLeft -= step;
                ride.RageSeconds += step;
                ride.RageMetres += metres;
                ride.RageKills += metres * kills;
            }
            else
            {
                fuel -= burn * step;
                ride.Fuel += burn * step;
                ride.Crashes += metres * crashes;
                ride.ArmorLeft += metres * crashes * GL_ADDARMOR_HIT_CAR;
                if (withRage) bar += metres * kills * (GL_ADDBEASTMODE_HIT_ZOMBI_NORMAL - 0.5) * rageFill;
            }
            if (ride.Metres > nextPowerUp)
            {
                powerUpGap += MorePowerUpGap;
                nextPowerUp += powerUpGap;
                ride.Cans += driver.PickUps * 0.5;
                fuel += driver.PickUps * 0.5 * GL_ADDFUEL_POWERUP;
                ride.Kits += driver.PickUps * 0.15;
                ride.ArmorLeft += driver.PickUps * 0.15 * GL_ADDARMOR_POWERUP;
                if (withRage) ride.Nitros += driver.PickUps * 0.35;
                if (withRage) bar += driver.PickUps * 0.35 * GL_ADDBEASTMODE_POWERUP;
            }
            if (bar >= GL_ADDBEASTMODE_FULL)
            {
                bar = 0;
                rageLeft = rageLength;
                ride.Rages++;
            }
        }
        // The next crate comes after half to four fifths of the player's longest distance, which counts as at most 3 km.
        ride.Crates = driver.PickUps * ride.Metres / (0.65 * Math.Clamp(ride.Metres, 700, 3000));
        // Ten points a metre, about one more for style, and the payout of each combo.
        ride.Score = ride.Metres * 11 + ride.Metres / 1000 * driver.Chains * Math.Pow(driver.Chain, 1.1) * 200;
        return ride;
    }

    /// <summary>Cash paid for the run, as the results screen counts it.</summary>
    public int Cash(VehicleParameters car, int scoreBonus)
    {
        double score = Score * (1 + scoreBonus / 100.0) * (1 + car.GetAbilityMultiplier(eVehicleAbilities.ExtraScore) / 100);
        double cash = score / (Math.Pow(1.0018, Math.Sqrt(score)) * 150) + Kills * 3 + Coins * 10;
        return (int)(cash * (1 + car.GetAbilityMultiplier(eVehicleAbilities.ExtraCash) / 100));
    }
}
