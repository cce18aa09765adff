/*
 * Holds the story's missions as plain data: a list of chapters, each a list of stages, each a list
 * of three goals. The goals come from the members imported from Goal, and the places handed to
 * Reach are values of Mission.eType. Order carries the meaning, since a stage has no name or
 * number of its own here and is known only by its position. Later chapters bring in new kinds of
 * zombies and keep asking for the earlier ones, so a kind of goal should not move ahead of the
 * chapter that introduces it.
 */
using static Sorvik.Balance.Goal;
using static Sorvik.Game.Mission.eType;

namespace Sorvik.Balance;

/// <summary>
/// The missions of all stages. Each new kind of mission comes alone first, then with others; a chapter's last stage asks for a very good
/// run. Places to reach must lie on the stage's own road.
/// </summary>
internal static class Chapters
{
    /// <summary>
    /// Indexed as chapter, stage, goal, all from zero: All[1][3][0] is Reach(GetOutOfTunnel), the
    /// first goal of the second chapter's fourth stage. The chapters hold 40, 20, 20 and 20 stages.
    /// They are properties, not fields, because static fields are initialized from top to bottom:
    /// as fields below this one they would still be null when this array is filled. Each read of
    /// such a property also builds new arrays, so readers should share this one. The readonly
    /// keyword protects only the outer reference; the elements can still be overwritten, and every
    /// reader would see that.
    /// </summary>
    public static readonly Goal[][][] All = [First, Second, Third, Fourth];

    /// <summary>
    /// Inserting or removing a stage shifts all that follow, and with them the remarks on unlocks
    /// and on the stage that opens chapter 2, the fifteenth; these remarks only note what happens
    /// there and cause nothing. Figures with and without OneRun are not on one scale: plain Kill
    /// climbs from 0.35 to 1.8 in this chapter, while Kill with OneRun stays between 0.55 and 0.7.
    /// For Reach, Yield.Of looks only at the distance, giving 1 beyond 1500 metres and otherwise 0,
    /// so its estimate does not show whether the stage's road has that place.
    /// </summary>
    private static Goal[][] First =>
    [
        [Drive(0.4), Kill(0.35), Coins(0.3)],
        [Drive(1), Kill(0.9), Coins(0.8)],
        [Points(1.1), KillLeft(0.7), Jumps(1)],
        [Shoot(0.5), Kill(1), Drive(1.1)], // the rifle is unlocked
        [BigCombo(5), Coins(1.1), KeepRight(0.8)],
        [Drive(0.7).OneRun(), KillRight(0.9), Fire(2)],
        [Rage(1), Kill(1.2), Points(1.2)], // rage is unlocked
        [NoScratch(500), Jumps(2), Coins(1.2)],
        [Rage(2), KillLeft(1.1), Kill(0.6).OneRun()],
        [Reach(ReachTunnel), Shoot(0.9), Kill(1.3)],
        [BigCombo(7), RunDry(1), Drive(1.8)],
        [RageKills(1), KeepLeft(1.4), PickUps(2)],
        [ShootBarrels(2), Points(1.8), Kill(0.7).OneRun()],
        [Marked(4), Coins(1.8), Fire(4)], // the shotgun is unlocked
        [BigCombo(9), Drive(0.8).OneRun(), Kill(1.8)], // opens chapter 2

        [Reach(GetOutOfTunnel), RageTime(1.5), Shoot(1.4)],
        [BlowUp(2), KillRight(1.6), Jumps(3)],
        [ArmorAt(800, 0.5), Points(2), Coins(1.8)],
        [Rage(2), Kill(1.8), NoTouch(240, 300)],
        [ShootBarriers(2), Marked(5), Drive(0.7).OneRun()],
        [RageKills(1.3), KeepRight(1.6), Fire(5)],
        [BigCombo(10), PickUps(2), Kill(1.8)],
        [SpareLeft(250), Points(1.9), Shoot(1.6)],
        [RageBarrels(1), Drive(2.1), Coins(0.6).OneRun()],
        [Burn(2), Marked(6), Jumps(4)],
        [HoldFire(1000), PickUps(3), Kill(0.65).OneRun()],
        [ShootBarrels(4), KillLeft(2), RageTime(1.5)],
        [NoScratch(600), Points(2), Shoot(1.8)],
        [Combos15(1), Coins(2), KeepLeft(1.8)],
        [RageBarrels(1), RageKills(1.4), Drive(0.7).OneRun()],

        [FewKills(6, 400), Kill(1.7), Fire(6)],
        [Marked(7), ShootBarriers(3), Points(2)],
        [Rage(2), BlowUp(4), KillRight(1.7)],
        [BigCombo(12), Shoot(2), Jumps(5)],
        [ArmorAt(1200, 0.5), Kill(1.7), Coins(0.64).OneRun()],
        [ShootBarrels(4), RageBarrels(1), Drive(2.4)],
        [SmallCombos(6, 500), Fire(6), Points(0.7).OneRun()],
        [SpareRight(300), KillLeft(2.2), RageTime(1.1)],
        [Combos15(2), Marked(8), Shoot(2.1)],
        [Kill(0.55).OneRun(), RageKills(1.5), Drive(0.8).OneRun()],
    ];

    /// <summary>In the city, with strikers.</summary>
    private static Goal[][] Second =>
    [
        [Reach(ReachCity), DodgeStrikers(2), Kill(1)],
        [ShootStrikers(2), Coins(1.1), Drive(1.2)],
        [Rage(2), KeepRight(1.1), Kill(0.55).OneRun()],
        [Reach(GetOutOfTunnel), RamStrikers(1), Points(1.3)],
        [BigCombo(9), Marked(5), Shoot(1.2)],
        [NoScratch(300), KillLeft(1.3), PickUps(3)],
        [DodgeStrikers(4), RageKills(1), Coins(1.4)],
        [ShootBarriers(3), Fire(5), Drive(0.7).OneRun()],
        [Reach(ReachTunnel), ShootStrikers(3), Kill(1.5)],
        [Combos15(1), BlowUp(4), Points(1.5)],
        [RageBarrels(1), Jumps(4), Coins(0.41).OneRun()],
        [RamStrikers(1), Marked(6), Shoot(1.4)],
        [SpareRight(300), Rage(3), Drive(1.6)],
        [DodgeStrikers(6), KillRight(1.6), Fire(6)],
        [ShootBarrels(4), Points(1.7), Kill(0.55).OneRun()], // opens chapter 3

        [ArmorAt(1200, 0.5), RageTime(1.1), Coins(1.6)],
        [BigCombo(12), ShootStrikers(4), PickUps(4)],
        [HoldFire(1500), RageKills(1.2), KeepLeft(1.5)],
        [Marked(8), ShootBarriers(3), Drive(0.7).OneRun()],
        [RamStrikers(1), Kill(1.4), Points(0.55).OneRun()],
    ];

    /// <summary>In the forest, with grabbers.</summary>
    private static Goal[][] Third =>
    [
        [Reach(ReachForest), HitGrabbers(2), Kill(1)],
        [ScrapeOff(1), Coins(1.1), Drive(1.2)],
        [ShootGrabbers(2), Points(1.3), KeepLeft(1.1)],
        [Reach(ReachTunnel), RamGrabbers(1), Kill(1.3)],
        [BigCombo(11), Shoot(1.2), KillRight(1.3)],
        [NoScratch(250), HitGrabbers(5), Fire(5)],
        [Rage(3), Marked(6), Coins(0.41).OneRun()],
        [DodgeStrikers(4), RageKills(1), Drive(0.7).OneRun()],
        [ScrapeOff(2), ShootBarrels(4), Points(1.5)],
        [Combos15(1), ShootGrabbers(3), KillLeft(1.5)],
        [Jumps(4), RageTime(1.1), Kill(0.33).OneRun()],
        [Reach(GetOutOfTunnel), RamGrabbers(1), Coins(1.6)],
        [SpareLeft(300), Shoot(1.5), PickUps(4)],
        [HitGrabbers(6), RageBarrels(1), Drive(1.7)],
        [Marked(7), ShootStrikers(3), Points(0.7).OneRun()], // opens chapter 4

        [ArmorAt(1800, 0.5), ShootBarriers(3), Kill(1.8)],
        [BigCombo(13), ScrapeOff(3), Coins(1.7)],
        [RamStrikers(1), Fire(6), KeepRight(1.6)],
        [ShootGrabbers(4), RageKills(1.3), Drive(0.7).OneRun()],
        [HitGrabbers(8), Combos15(2), Kill(0.4).OneRun()],
    ];

    /// <summary>In all places, with crushers and all other kinds.</summary>
    private static Goal[][] Fourth =>
    [
        [DodgeCrushers(2), Kill(1), Drive(1.2)],
        [ShootCrushers(1), Coins(1.1), Points(1.2)],
        [RamCrushers(1), Shoot(1.2), KillLeft(1.3)],
        [Reach(ReachCity), HitGrabbers(3), Marked(6)],
        [NoScratch(300), Rage(3), Kill(1.5)],
        [DodgeCrushers(4), Fire(6), Drive(0.7).OneRun()],
        [BigCombo(12), ShootBarriers(2), Coins(1.5)],
        [ShootCrushers(2), ScrapeOff(2), RageTime(1.1)],
        [RamCrushers(1), Points(1.6), Jumps(2)],
        [ShootStrikers(3), PickUps(4), Kill(0.5).OneRun()],
        [Combos15(1), DodgeStrikers(6), KeepLeft(1.5)],
        [SpareRight(350), Shoot(1.6), Drive(1.7)],
        [RamGrabbers(2), Marked(8), Coins(0.41).OneRun()],
        [ArmorAt(2000, 0.5), ShootCrushers(3), RageKills(1.2)],
        [BlowUp(8), KillRight(1.7), Points(0.7).OneRun()],
        [DodgeCrushers(6), ShootGrabbers(4), Burn(1.8)],
        [HoldFire(1800), RageBarrels(2), Kill(1.5)],
        [BigCombo(14), RamStrikers(2), Fire(6)],
        [Combos15(2), ShootCrushers(3), Drive(0.75).OneRun()],
        [RamCrushers(2), Kill(0.4).OneRun(), Points(0.7).OneRun()],
    ];
}
