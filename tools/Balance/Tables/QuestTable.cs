using Sorvik.Game;
using static Sorvik.Game.eItemID;
using static Sorvik.Game.Mission.eType;

namespace Sorvik.Balance;

/// <summary>
/// The quests: a tree that leads through the game, the daily ones, and a few big ones. None may count an event that is sent in every
/// frame, nor combos, whose lengths would be added up.
/// Saved games keep progress and claims by a quest's number, so that stays with its quest for ever: a new quest takes one above all others,
/// and that of a quest which is gone or counts something else now is never used again.
/// </summary>
internal static class QuestTable
{
    private enum Kind { Guide = 1, Daily = 2, Limited = 3 }

    // Quest, the one that must be claimed before, event, target, reward. The quest tutorial ends with quest 2, so the single free magazine
    // that it gives must complete it.
    private static readonly (int Id, int After, Mission.eType Event, int Target, eItemID Item, int Amount, int Which)[] guide =
    [
        (1, 0, CompleteStoryLevelTier1, 4, gold, 10, 0),
        (2, 1, GetAmmoForRifle, 1, token_vehicle_upgrade_bronze, 5, 0),
        (3, 2, UpgradeCar, 1, coin, 1000, 0),
        (4, 2, BuyPart, 1, token_vehicle_parts_bronze, 6, 0),
        (5, 3, CompleteStoryLevelTier1, 8, gold, 10, 0),
        (6, 5, BeastModeXTimes, 5, coin, 1500, 0),
        (7, 5, UpgradeWeapon, 1, token_weapon_upgrade_bronze, 6, 0),
        (8, 5, BountyCollect, 1, mysteryBox, 2, 14),
        (9, 6, EnduranceTop10, 1, gold, 10, 0),
        (10, 8, OpenMysteryBox, 5, token_weapon_bronze, 4, 0),
        (11, 10, CompleteStoryLevelTier1, 13, gold, 15, 0),
        (12, 11, ForgeToken, 1, token_vehicle_upgrade_silver, 1, 0),
        (13, 11, BuyWeaponShotgun, 1, ammo_shotgun, 4, 0),
        (14, 11, BuyCar, 1, token_vehicle_upgrade_bronze, 15, 0),
        (15, 13, CompleteStoryLevelTier1, 15, mysteryBox, 1, 15),
        (16, 15, WinChallenge, 1, gold, 10, 0),
        (17, 16, WinChallenge3Stars, 1, gold, 15, 0),
        (18, 15, CompleteStoryLevelTier2, 3, coin, 5000, 0),
        (19, 18, CompleteStoryLevelTier1, 20, gold, 20, 0),
        (20, 19, PlayTurret, 1, token_weapon_upgrade_bronze, 15, 0),
        (21, 19, Scavage, 1, coin, 4000, 0),
        (22, 19, CompleteStoryLevelTier2, 8, token_vehicle_silver, 2, 0),
        (23, 19, EvolveRifle, 1, token_weapon_silver, 1, 0),
        (24, 22, CompleteStoryLevelTier1, 28, gold, 25, 0),
        (25, 24, WinXPVP, 3, mysteryBox, 2, 15),
        (26, 24, BuyWeaponMinigun, 1, ammo_minigun, 4, 0),
        (27, 22, CompleteStoryLevelTier2, 15, coin, 12000, 0),
        (28, 27, CompleteStoryLevelTier3, 5, gold, 30, 0),
        (29, 28, Scavage, 5, token_vehicle_upgrade_silver, 5, 0),
        (30, 24, CompleteStoryLevelTier1, 40, mysteryBox, 1, 16),
        (31, 28, CompleteStoryLevelTier3, 15, gold, 40, 0),
        (32, 31, CompleteStoryLevelTier4, 5, coin, 30000, 0),
        (33, 31, ForgeGoldToken, 1, token_weapon_gold, 1, 0),
        (34, 25, ReachSilver, 1, gold, 40, 0),
        (35, 34, ReachGold, 1, gold, 80, 0),
        (36, 32, CompleteStoryLevelTier4, 20, mysteryBox, 5, 16),
    ];

    /// <summary>The daily quests with targets of rising size. All can be done in the first chapter.</summary>
    private static readonly (Mission.eType Event, (int Id, int Target)[] Sizes)[] daily =
    [
        (Distance, [(100, 5000), (101, 10000), (102, 20000)]), (Score, [(103, 100000), (104, 250000), (105, 500000)]),
        (KillZombies, [(106, 150), (107, 300), (108, 600)]), (HitZombies, [(109, 120), (110, 250)]),
        (PickupCoinsXTimes, [(111, 80), (112, 160), (113, 320)]), (PickupPowerUpXTimes, [(114, 4), (115, 8)]),
        (ConsumeFuel, [(116, 300), (117, 600)]), (BeastModeXTimes, [(118, 4), (119, 8), (120, 12)]),
        (KillZombiesInBeast, [(121, 40), (122, 100)]), (Jump, [(123, 1)]), (Play, [(124, 1)]), (Die_OutOfFuel, [(125, 3), (126, 6)]),
        (KillXzombiesLeftSide, [(127, 80), (128, 160)]), (KillXzombiesRightSide, [(129, 80), (130, 160)]),
        (UseWeapon, [(131, 5), (132, 10)]), (ShootXZombies, [(133, 40), (134, 100)]), (ShootXExplosives, [(135, 5), (136, 10)]),
        (GetAmmo, [(137, 3), (138, 6)]), (CompleteStoryMission, [(139, 2), (140, 4)]), (UpgradeCar, [(141, 1)]),
        (UpgradeWeapon, [(142, 1)]), (BuyPart, [(143, 1)]), (SpendCoins, [(144, 2000), (145, 5000)]),
        (GetCoins, [(146, 3000), (147, 8000)]), (OpenMysteryBox, [(148, 2), (149, 5)]), (SpendGold, [(150, 10), (151, 25)]),
        (CompleteEveryOtherDailyQuest, [(152, 1)]),
    ];

    // Rewards of the daily quests, by size; successive numbers take successive kinds.
    private static readonly (eItemID Item, int[] Amounts)[] dailyPay =
    [
        (token_vehicle_upgrade_bronze, [3, 6, 12]), (token_weapon_upgrade_bronze, [3, 6, 12]), (token_vehicle_parts_bronze, [3, 6, 12]),
        (token_vehicle_bronze, [2, 4, 8]), (gold, [3, 6, 10]), (coin, [600, 1500, 3000]),
    ];

    // Each round of a limited quest has a number of its own, which follows from the day of the first round and the hours that each lasts
    // (QuestCalendar). So these two stay with a quest as its number does, however many there are.
    private const int LimitedHours = 72;

    private static readonly (int Id, int Day, Mission.eType Event, int Target, eItemID Item, int Amount, int Which)[] limited =
    [
        (153, 0, Distance, 60000, mysteryBox, 1, 18), (154, 1, KillZombies, 1500, mysteryBox, 2, 15),
        (155, 2, BeastModeXTimes, 30, gold, 25, 0),
    ];

    public static string Write()
    {
        var table = new TableText()
            .Note("id # 1 guide, 2 daily, 3 limited # after quest # event (Mission.eType) # target # item # amount # which one")
            .Note("  # limited ones: day of the first round (QuestCalendar) # hours # in use")
            .Gap().Note("The guide through the game");
        foreach (var quest in guide)
            Add(table, quest.Id, Kind.Guide, quest.After, quest.Event, quest.Target, quest.Item, quest.Amount, quest.Which);

        table.Gap().Note("Daily");
        foreach (var (what, sizes) in daily)
            foreach (var (size, (id, target)) in sizes.Index())
            {
                bool isGrandPrize = what == CompleteEveryOtherDailyQuest;
                var (item, amounts) = isGrandPrize ? (gold, [15]) : dailyPay[id % dailyPay.Length];
                Add(table, id, Kind.Daily, 0, what, target, item, amounts[size], 0);
            }

        table.Gap().Note("Big ones: three days for each, and every day another one begins anew");
        foreach (var (id, day, what, target, item, amount, which) in limited)
            Add(table, id, Kind.Limited, 0, what, target, item, amount, which, day);
        return table.ToString();
    }

    private static void Add(
        TableText table, int id, Kind kind, int after, Mission.eType what, int target, eItemID item, int amount, int which, int day = 0) =>
        table.Row(id, (int)kind, after, (int)what, target, (int)item, amount, which, day,
            kind == Kind.Limited ? LimitedHours : 0, 1);
}
