namespace Sorvik.Game;

// Searches of the catalogue for menus. Ties go to the entry that stands first in it.
public static partial class MissionSystem
{
    private static readonly HashSet<eItemID> contentMarkers =
    [
        eItemID.vehicle, eItemID.weapon, eItemID.gameMode_endurance, eItemID.gameMode_challenge, eItemID.gameMode_explore,
        eItemID.gameMode_turret, eItemID.gameMode_pvp, eItemID.tier, eItemID.forge, eItemID.bountySystem,
    ];

    public static int GetLevelCountInTier(eTier tier) => MissionLevels.Count(entry => entry.tier == tier);

    /// <summary>The last stage of a chapter.</summary>
    public static GameMode? GetMaxMissionLevel(eTier t) =>
        MissionLevels.Where(entry => entry is Level && entry.tier == t).MaxBy(entry => entry.levelID);

    /// <summary>What the completion of this stage unlocks.</summary>
    public static GameMode? GetRequiredLevel(eTier tier, int lvl) =>
        MissionLevels.Find(entry => entry.RequiredTier == tier && entry.RequiredLevel == lvl);

    public static bool IsGameModeEnabled(GameMode.eLevelMode mode) => GetUnlockedGameMode(mode) != null;

    /// <summary>Of the mode's unlocked entries, the one that unlocks earliest in the story; null if all are locked.</summary>
    public static GameMode? GetUnlockedGameMode(GameMode.eLevelMode mode) => Earliest(Unlocked(mode));

    /// <summary>The same, but if all are locked, the one that will unlock first.</summary>
    public static GameMode? GetFirstUnlockedGameMode(GameMode.eLevelMode mode) =>
        GetUnlockedGameMode(mode) ?? Earliest(MissionLevels.Where(entry => entry.LevelMode == mode));

    private static GameMode? Earliest(IEnumerable<GameMode> entries) => entries.MinBy(entry => (entry.RequiredTier, entry.RequiredLevel));

    private static IEnumerable<GameMode> Unlocked(GameMode.eLevelMode mode) =>
        MissionLevels.Where(entry => entry.LevelMode == mode && entry.IsUnlocked());

    /// <summary>The entry before this one in the catalogue, of the same mode.</summary>
    public static GameMode? GetPreviousGameMode(GameMode gm)
    {
        GameMode? previous = null;
        foreach (var entry in MissionLevels)
        {
            if (entry == gm) return previous;
            if (entry.LevelMode == gm.LevelMode) previous = entry;
        }
        return null;
    }

    /// <summary>Whether this kind in a reward opens something new, which deserves a show of its own.</summary>
    internal static bool IsNewContent(eItemID item) => contentMarkers.Contains(item);

    public static bool HasUnlockContentInReward(DReward? lur) => lur != null && lur.Items.Keys.Any(static item => IsNewContent(item.ItemID));

    // ---- where to get something that is missing ----

    /// <summary>The level id of the first unlocked location whose loot box may hold the item, or -1.</summary>
    public static int GetExploreLevelByReward(eItemID rewardType) =>
        Places().FirstOrDefault(place => BoxHolds(place.RewardMysteryID, [rewardType], nested: false))?.levelID ?? -1;

    public static List<GMExplore> GetAllExploreLevelByReward(List<eItemID> rewardTypes) =>
        [.. Places().Where(place => BoxHolds(place.RewardMysteryID, rewardTypes, nested: true))];

    private static IEnumerable<GMExplore> Places() => Unlocked(GameMode.eLevelMode.explore).Cast<GMExplore>();

    /// <summary>The unlocked challenges that pay one of the items. Every challenge pays skulls.</summary>
    public static List<GMChallenge> GetAllChallengeLevelByReward(List<eItemID> rewardTypes) =>
        [.. Unlocked(GameMode.eLevelMode.challenge).Cast<GMChallenge>().Where(entry => Pays(entry.GetRewards(), rewardTypes))];

    /// <summary>The unlocked turret rides that pay one of the items. Every ride pays skulls.</summary>
    public static List<GMTurret> GetAllTurretLevelByReward(List<eItemID> rewardTypes) =>
        [.. Unlocked(GameMode.eLevelMode.turret).Cast<GMTurret>().Where(entry => Pays(entry.GetRewards(), rewardTypes))];

    private static bool Pays(List<DReward> rewards, List<eItemID> wanted) =>
        wanted.Contains(eItemID.bounty_skull_1) || rewards.Exists(reward => reward.HasItems(wanted));

    /// <param name="nested">Also searches loot boxes inside the box, one level deep.</param>
    private static bool BoxHolds(int box, List<eItemID> wanted, bool nested)
    {
        return GameDatas.GetMysteryBoxData(box) is { } data && data.Items.Exists(entry => entry.Amount > 0 && Holds(entry.Item));

        bool Holds(DItem item) => wanted.Contains(item.ItemID) ||
            nested && item is { ItemID: eItemID.mysteryBox, SpecialID: not 0 } && BoxHolds(item.SpecialID, wanted, nested: false);
    }
}
