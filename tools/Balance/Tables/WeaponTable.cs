/*
 * Builds the balance text of the weapons in two sections: what each weapon costs and when it
 * opens, then the rows of its upgrades. Write goes through Guns once for each section and leaves
 * the steps and their prices to UpgradeRows. The weapon_rocket is not in that list, so its two
 * rows are added by hand at the end.
 */
using Sorvik.Game;
using static Sorvik.Game.ePartType;

namespace Sorvik.Balance;

/// <summary>The weapons with their prices and upgrades.</summary>
internal static class WeaponTable
{
    /// <summary>
    /// Price needs all four cells, in the order cash, bronze, silver, gold, because Write joins
    /// them into neighbouring columns. Order is set by hand and starts again at 1 for the shotguns
    /// and the miniguns.
    /// </summary>
    public sealed record Gun(
        ePartType Id, int Chapter, int Stage, int[] Price, int Order, Span Damage, Span Reload, UpgradeCost Upgrade);

    // The first rifle is free, so that no shooting mission ever finds a player without a weapon.
    public static readonly Gun[] Guns =
    [
        new(weapon_rifle, 1, 3, [0, 0, 0, 0], 1, (40, 130), (60, 200), (1400, 1)),
        new(weapon_rifle_02, 1, 24, [8000, 12, 0, 0], 2, (80, 220), (90, 260), (1700, 3)),
        new(weapon_rifle_03, 2, 14, [22000, 0, 4, 0], 3, (140, 380), (130, 340), (3000, 6)),
        new(weapon_shotgun, 1, 13, [2500, 6, 0, 0], 1, (70, 200), (50, 180), (1500, 2)),
        new(weapon_shotgun_02, 2, 5, [14000, 0, 3, 0], 2, (130, 340), (80, 240), (2400, 5)),
        new(weapon_shotgun_03, 3, 12, [45000, 0, 0, 1], 3, (230, 600), (120, 320), (5400, 9)),
        new(weapon_minigun, 1, 33, [12000, 0, 2, 0], 1, (45, 140), (50, 180), (1900, 5)),
        new(weapon_minigun_02, 3, 4, [30000, 0, 5, 0], 2, (90, 260), (80, 240), (4200, 8)),
        new(weapon_minigun_03, 4, 7, [80000, 0, 0, 1], 3, (170, 460), (120, 320), (7500, 10)),
        // Given with the turret rides, so it has no price.
        new(weapon_rifle_turret, 1, 0, [0, 0, 0, 0], 1, (60, 300), (1000, 1500), (1400, 3)),
    ];

    public static string Write()
    {
        var table = new TableText()
            .Note("weapon (ePartType) # opens in chapter # after stage # cash # weapon tokens: bronze # silver # gold # seconds # order");
        foreach (var gun in Guns) table.Row((int)gun.Id, gun.Chapter, gun.Stage, string.Join('#', gun.Price), 0, gun.Order);

        table.Section()
            .Note("weapon # what # cash # tokens: bronze # silver # gold # the value it then has # seconds")
            .Note("D0 and R0 are damage and reload speed of a new weapon, D2_3 is the third damage upgrade of evolve level 2.")
            .Note("E1 is the price of leaving level 1. The last E is never paid, but its row says that the last level exists.");
        // Each gun gets 35 rows: two for the new weapon, 15 upgrades for each of the two values,
        // and three for evolving.
        foreach (var gun in Guns) UpgradeRows.Write(table, gun.Id, gun.Upgrade, ('D', gun.Damage), ('R', gun.Reload));
        table.Gap().Note($"{weapon_rocket}: not for sale, and never upgraded");
        // The text fills all four price cells, so 400 lands in the value column and the last 0 in
        // the seconds.
        table.Row((int)weapon_rocket, "D0", "0#0#0#0", 400, 0);
        table.Row((int)weapon_rocket, "R0", "0#0#0#0", 600, 0);
        return table.ToString();
    }
}
