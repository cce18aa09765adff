namespace Sorvik.Game;

/// <summary>Chooses a stage's picture: the road type selects the scenery, and the stage number seeds the camera's spot.</summary>
public static class StagePictures
{
    private const int RoadsLookedAt = 15;

    // Two for each kind of road: the first for stages with an even number.
    private static readonly Still
        cityMat = new(Road.eID.urban1, StillView.CloseUp) { Zombies = 9, Props = "charred!" },
        cityMat2 = new(Road.eID.urban1, StillView.Landscape) { Zombies = 22, Props = "bus charred!" },
        desertMat = new(Road.eID.desert1, StillView.Landscape) { Zombies = 16, Props = "bus barrel" },
        desertMat2 = new(Road.eID.desert1, StillView.CloseUp) { Zombies = 6, Props = "charred!" },
        forestMat = new(Road.eID.forest1, StillView.CloseUp) { Zombies = 9, Props = "van" },
        forestMat2 = new(Road.eID.forest1, StillView.Landscape) { Zombies = 18, Props = "van charred!" },
        tunnelMat = new(Road.eID.tunnel1, StillView.CloseUp) { Zombies = 10, Props = "charred!" },
        tunnelMat2 = new(Road.eID.tunnel1, StillView.Chase) { Zombies = 14, Props = "bus barrel" };

    /// <summary>For the stage's card on the map.</summary>
    public static Still Of(GameMode stage)
    {
        var still = GetLevelBG(GetDominantRoadType(stage), stage.levelID);
        // A few desert stages lead into a long tunnel at once: their own place comes so late that the picture would promise too much.
        if (still.Road == Road.eID.desert1 && RoadStyles.PlaceIn(stage.FixRoadList) >= RoadsLookedAt)
            still = GetLevelBG(Road.eID.tunnel1, stage.levelID) with { Road = Road.eID.desertToTunnel };
        if (still.Road == Road.eID.desert1)
            still = still with
            {
                View = StillView.Landscape,
                Place = RoadStyles.PlaceOf(RoadStyles.SeedOf(stage)),
                Zombies = 14,
                Props = stage.levelID % 2 == 0 ? "bus barrel" : "sedan",
            };
        // Deep in a tunnel all hours look alike, so the picture shows the stage's first way out.
        if (still.Road == Road.eID.tunnel1) still = still with { Road = stage.FixRoadList.FirstOrDefault(LeadsOut, Road.eID.tunnel1) };
        return still with
        {
            Seed = SeedOf(stage),
            Hour = RunHours.Of(stage),
            Season = RoadSeason.Of(stage),
        };
    }

    private static bool LeadsOut(Road.eID road) => road is Road.eID.tunnelToDesert or Road.eID.tunnelToUrban or Road.eID.tunnelToForest;

    /// <summary>The same place with the player's own car and weapon in it.</summary>
    public static Still WithPlayer(GameMode stage) => Of(stage).WithOwn(User.SelectedVehicle) with
    {
        View = StillView.Front,
        Zombies = 12,
        Weapon = User.HasWeapon(User.SelectedWeapon) ? User.SelectedWeapon : null,
    };

    private static int SeedOf(GameMode stage) => (int)stage.tier * 100 + stage.levelID;

    public static Still GetLevelBG(Road.eID kind, int levelID) => (kind, levelID % 2 == 0) switch
    {
        (Road.eID.urban1, var isEven) => isEven ? cityMat : cityMat2,
        (Road.eID.tunnel1, var isEven) => isEven ? tunnelMat : tunnelMat2,
        (Road.eID.desert1, var isEven) => isEven ? desertMat : desertMat2,
        (Road.eID.forest1, var isEven) => isEven ? forestMat : forestMat2,
        _ => desertMat,
    };

    /// <summary>The road type that dominates the stage's start. Desert and forest weigh more than city and tunnel.</summary>
    public static Road.eID GetDominantRoadType(GameMode stage)
    {
        (Road.eID Kind, int LastId, int Weight)[] kinds =
            [(Road.eID.urban1, 100, 25), (Road.eID.tunnel1, 200, 10), (Road.eID.desert1, 600, 80), (Road.eID.forest1, int.MaxValue, 45)];
        int[] scores = new int[kinds.Length];
        foreach (var road in stage.FixRoadList.Take(RoadsLookedAt))
        {
            int at = Array.FindIndex(kinds, kind => (int)road <= kind.LastId);
            scores[at] += kinds[at].Weight;
        }
        return kinds[Array.IndexOf(scores, scores.Max())].Kind;
    }
}
