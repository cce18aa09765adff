namespace Sorvik.Game;

/// <summary>Recolors foliage, ground and light, so that the same baked city and forest look different from stage to stage.</summary>
public enum Season { Summer, Autumn, Winter }

public static class RoadSeason
{
    /// <summary>In the city and forest chapters, summer and autumn alternate every so many stages.</summary>
    private const int StagesInSeason = 3;

    /// <summary>The first chapter and all other modes are in summer, and the last chapter is in winter.</summary>
    public static Season Of(GameMode? stage)
    {
        if (stage is not { LevelMode: GameMode.eLevelMode.level } || stage.tier == eTier.tier1) return Season.Summer;
        if (stage.tier != eTier.tier4) return (stage.levelID - 1) / StagesInSeason % 2 == 0 ? Season.Summer : Season.Autumn;
        // One season holds for the whole road, so a road with desert in it can't have snow.
        return stage.FixRoadList.Any(RoadStyles.IsDesert) ? Season.Autumn : Season.Winter;
    }
}
