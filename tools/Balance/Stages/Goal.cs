/*
 * Describes a stage's missions as immutable records, built by short factory calls and refined by
 * chaining OneRun and Between, which return changed copies. StageTable turns each into a table
 * target. A plain amount is written as it stands, while a share is multiplied by the par ride's
 * yield, its metres or, for HaveXArmor, the recommended armor. StageFaults later checks the
 * finished figures against the road.
 */
using Sorvik.Game;
using static Sorvik.Game.Mission.eType;

namespace Sorvik.Balance;

/// <summary>
/// A mission before it is written to the table: a plain figure, or a share of what the par driver gets done in one run. Shares keep a
/// stage equally hard when cars or roads change.
/// </summary>
public sealed record Goal(Mission.eType Type, double Amount, bool IsShare)
{
    /// <summary>
    /// With this set, StageFaults wants the whole target from a single run instead of spreading it
    /// over several.
    /// </summary>
    public bool IsOneRun { get; private init; }
    /// <summary>
    /// The stretch does not shrink a share: StageTable still multiplies it by the yield of the
    /// whole ride, so a goal on a short stretch needs a smaller share.
    /// </summary>
    public int From { get; private init; }
    /// <summary>
    /// 0 means no end, which StageFaults accepts only if From is 0 too and the type is no rule.
    /// </summary>
    public int To { get; private init; }

    public Goal OneRun() => this with { IsOneRun = true };

    /// <summary>Counts only on this stretch, in metres.</summary>
    public Goal Between(int from, int to) => this with { From = from, To = to };

    /// <summary>
    /// Rounded to 100 metres: 0.8 of a par ride of 2340 metres is 1872, written as 1900.
    /// </summary>
    public static Goal Drive(double runs) => new(Distance, runs, true);
    public static Goal Points(double runs) => new(Score, runs, true);
    /// <summary>
    /// Rounded by Nice.Number: 1.4 runs at 90 kills each make 126, written as 120.
    /// </summary>
    public static Goal Kill(double runs) => new(KillZombies, runs, true);
    public static Goal KillLeft(double runs) => new(KillXzombiesLeftSide, runs, true);
    public static Goal KillRight(double runs) => new(KillXzombiesRightSide, runs, true);
    /// <summary>
    /// StageFaults refuses types with "Beast" in their name, like this one, in stages before rage
    /// is unlocked.
    /// </summary>
    public static Goal RageKills(double runs) => new(KillZombiesInBeast, runs, true);
    public static Goal RageTime(double runs) => new(BeastModeTime, runs, true);
    public static Goal Coins(double runs) => new(PickupCoinsXTimes, runs, true);
    public static Goal Burn(double runs) => new(ConsumeFuel, runs, true);
    public static Goal KeepLeft(double runs) => new(StayLeftSideForXSeconds, runs, true);
    public static Goal KeepRight(double runs) => new(StayRightSideForXSeconds, runs, true);
    public static Goal Shoot(double runs) => new(ShootXZombies, runs, true);

    /// <summary>
    /// From here on amounts are plain counts, which do not follow a change of cars or roads.
    /// </summary>
    public static Goal BigCombo(int length) => new(Combo, length, false);
    public static Goal Combos15(int times) => new(Combo15, times, false);
    public static Goal Rage(int times) => new(BeastModeXTimes, times, false);
    public static Goal Jumps(int times) => new(Jump, times, false);
    public static Goal PickUps(int count) => new(PickupPowerUpXTimes, count, false);
    public static Goal RunDry(int times) => new(Die_OutOfFuel, times, false);
    public static Goal Marked(int count) => new(KillSomeMarkedZombies, count, false);
    public static Goal RageBarrels(int count) => new(HitBarrelsInBeastMode, count, false);
    public static Goal BlowUp(int count) => new(KillZombiesWithExplosives, count, false);
    public static Goal Fire(int times) => new(UseWeapon, times, false);
    public static Goal ShootBarrels(int count) => new(ShootXExplosives, count, false);
    public static Goal ShootBarriers(int count) => new(ShootXBarriers, count, false);
    public static Goal Reach(Mission.eType place) => new(place, 1, false);

    public static Goal DodgeStrikers(int count) => new(AvoidStrikers, count, false);
    public static Goal ShootStrikers(int count) => new(ShootXStriker, count, false);
    public static Goal RamStrikers(int count) => new(HitStrikersInBeastMode, count, false);
    public static Goal HitGrabbers(int count) => new(HitJumpers, count, false);
    public static Goal ScrapeOff(int count) => new(ScrapeOffZombies, count, false);
    /// <summary>
    /// Raises the stage's recommended damage to at least a third of GrabberHealth, plus the stage's
    /// toughness.
    /// </summary>
    public static Goal ShootGrabbers(int count) => new(ShootXJumpers, count, false);
    public static Goal RamGrabbers(int count) => new(HitJumpersInBeastMode, count, false);
    public static Goal DodgeCrushers(int count) => new(AvoidFatZombies, count, false);
    public static Goal ShootCrushers(int count) => new(ShootXFatZombies, count, false);
    public static Goal RamCrushers(int count) => new(HitFatZombiesInBeastMode, count, false);

    /// <summary>
    /// The end comes first here, but second in Between. The amount of 1 keeps the target from being
    /// refused as asking for nothing.
    /// </summary>
    public static Goal NoScratch(int to, int from = 0) => new Goal(DontLoseArmor, 1, false).Between(from, to);
    public static Goal NoTouch(int metres, int to) => new Goal(DontHitZombie, metres, false).Between(0, to);
    public static Goal HoldFire(int to) => new Goal(DontUseWeapon, 1, false).Between(0, to);
    public static Goal FewKills(int below, int to) => new Goal(DontKillMoreZombiesThan, below, false).Between(0, to);
    public static Goal SmallCombos(int below, int to) => new Goal(DontHaveBiggerComboThanX, below, false).Between(0, to);
    public static Goal SpareLeft(int to) => new Goal(DontKillZombiesLeftSide, 1, false).Between(0, to);
    public static Goal SpareRight(int to) => new Goal(DontKillZombiesRightSide, 1, false).Between(0, to);

    /// <summary>The share of the recommended armor that must be left after so many metres.</summary>
    public static Goal ArmorAt(int to, double share) => new Goal(HaveXArmor, share, true).Between(0, to);
}
