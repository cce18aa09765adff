using static Sorvik.Game.eNewFeatureOnLevel;

namespace Sorvik.Game;

public abstract partial class GameMode
{
    /// <summary>The feature that this story stage introduces.</summary>
    public eNewFeatureOnLevel newFeature { get; private set; }

    /// <summary>Call after the catalogue or the tables have changed: they decide what unlocks where.</summary>
    public void RefreshNewFeature() => newFeature = FindNewFeature();

    /// <summary>When a stage introduces several features, enemies and scenery take precedence.</summary>
    private eNewFeatureOnLevel FindNewFeature()
    {
        if (IsAt(GameDatas.FAT_ZOMBIE_1_UNLOCKLEVEL)) return zombie_fat;
        if (IsAt(GameDatas.STRIKER_ZOMBIE_1_UNLOCKLEVEL)) return zombie_striker;
        if (IsAt(GameDatas.JUMPER_ZOMBIE_1_UNLOCKLEVEL)) return zombie_jumper;
        if (IsAt(GameDatas.ROAD_FOREST_UNLOCKLEVEL)) return road_forest;
        if (IsAt(GameDatas.ROAD_CITY_UNLOCKLEVEL)) return road_city;
        if (IsAt(GameDatas.ROAD_TUNNEL_UNLOCKLEVEL)) return road_tunnel;
        switch (MissionSystem.GetRequiredLevel(tier, levelID)?.LevelMode)
        {
            case eLevelMode.endurance: return gamemode_endurance;
            case eLevelMode.challenge: return gamemode_challenge;
            case eLevelMode.explore: return gamemode_explore;
        }
        if (IsAt(GameDatas.BEASTMODE_UNLOCKLEVEL)) return beast_mode;

        // A weapon is available from the stage after the one that unlocks it.
        return WeaponDatas.datas.Find(weapon =>
            weapon.newFeature != none && weapon.requiredTier == tier && weapon.requiredLevelId + 1 == levelID)?.newFeature ?? none;
    }

    protected bool IsAt(sUnlockTier point) => point.tier == tier && point.levelID == levelID;
}
