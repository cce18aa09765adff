/*
 * Maps scene names to the actions that build them, and starts a scene by its name. The table is
 * filled once, when the class is initialised: Named takes the entries written here, followed by
 * the tables of the other scene classes. No scene is built at that point; an action runs only when
 * Build finds its name. Names lists the same keys for a person to choose from.
 */
using Sorvik.Content;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>The scenes in which a person can try what the engine does, by name. Plays start them too.</summary>
public static class WorkshopScenes
{
    /// <summary>In the order in which they are listed. Two scenes of one name end the program.</summary>
    private static readonly OrderedDictionary<string, Action> scenes = Named(
    [
        ("road", static () => RoadScene.Build(Looks.Desert())),
        ("road-dusk", static () => RoadScene.Build(Looks.Dusk())),
        ("road-night", static () => RoadScene.Build(Looks.NightRain())),
        ("post-effects", PostEffectsScene.Build),
        ("surfaces", SurfaceScene.Build),
        ("everything", EverythingScene.Build),
        ("interface", InterfaceScene.Build),
        ("objects-15", () => ObjectScenes.Kinds(15)),
        ("objects-60", () => ObjectScenes.Kinds(60)),
        ("objects", () => ObjectScenes.Models(isLarge: false)),
        ("wrecks", () => ObjectScenes.Models(isLarge: true)),
        ("lineup", FigureScenes.Lineup),
        ("crowd", FigureScenes.Crowd),
        ("ragdolls", FigureScenes.Ragdolls),
        ("torn", FigureScenes.Torn),
        ("clips-normal", () => FigureScenes.Clips(FigureKind.Normal)),
        ("clips-grabber", () => FigureScenes.Clips(FigureKind.Grabber)),
        ("clips-striker", () => FigureScenes.Clips(FigureKind.Striker)),
        ("clips-crusher", () => FigureScenes.Clips(FigureKind.Crusher)),
        ("riders", ZombieScenes.Riders),
        ("herd", static () => HerdScene.Build(RoadObject.eRoadObjectType.zombie_normal, 6)),
        ("herd-fast", static () => HerdScene.Build(RoadObject.eRoadObjectType.zombie_normal, 6, speed: 80)),
        ("mayhem", MayhemScene.Build),
        ("eyes", ZombieScenes.Eyes),
        ("signs", ZombieScenes.Signs),
        ("herd-grabbers", static () => HerdScene.Build(RoadObject.eRoadObjectType.zombie_jumper, 60)),
        ("herd-crushers", static () => HerdScene.Build(RoadObject.eRoadObjectType.zombie_fat, 90)),
        ("herd-strikers", static () => HerdScene.Build(RoadObject.eRoadObjectType.zombie_striker, 90)),
        ("garage", VehicleScenes.Garage),
        ("fitting", VehicleScenes.Fitting),
        ("vehicles", VehicleScenes.Lineup),
        ("armed", VehicleScenes.Armed),
        ("drive", VehicleScenes.Drive),
        ("beams", VehicleScenes.Night),
        ("stunts", StuntScene.Build),
        ("effects", StuntScene.BuildEffects),
        ("benchmark", static () =>
        {
            // This scene is loaded through the game's own register instead of a builder, so the
            // data and the scenes must be set up before Load can find it.
            Roadrot.Program.StartData();
            Roadrot.Program.RegisterScenes();
            Scenes.Load(CGame.BenchmarkScene);
        }),
        ("gallery", GalleryScene.Build),
        ("hud", static () => HudScene.Build(GameMode.eLevelMode.level)),
        ("hud-challenge", static () => HudScene.Build(GameMode.eLevelMode.challenge)),
        ("hud-endurance", static () => HudScene.Build(GameMode.eLevelMode.endurance)),
        ("hud-turret", static () => HudScene.Build(GameMode.eLevelMode.turret)),
        ("pause", RunScreens.Pause),
        ("revive", RunScreens.Revive),
        ("chapters", StartScreens.Chapters),
        ("explainers", RunScreens.Explainers),
        ("results", RunScreens.Results),
        ("reward", RewardScreens.Reward),
        ("reward-cards", RewardScreens.Cards),
        ("short-of-cash", () => RewardScreens.Short(eItemID.coin, 12_500)),
        ("short-of-tokens", () => RewardScreens.Short(eItemID.token_vehicle_upgrade_silver, 14)),
        ("list", ListScene.Build),
        ("pictures", PictureScene.Build),
        ("stills", GUI_GalleryStills.Build),
        ("cards", PictureScene.Cards),
        ("duel-won", static () => DuelScene.Build(isWon: true)),
        ("duel-lost", static () => DuelScene.Build(isWon: false)),
        .. StoreScreens.All,
        .. HubScreens.All,
        .. DriveScenes.All,
        .. MeetingScenes.All,
        .. GunScenes.All,
        .. GarageScenes.All,
        .. SpareScreens.All,
    ]);

    /// <summary>
    /// Receives one array in which the tables of the other classes are already joined, so a name is
    /// checked against all of them and not just against its own table.
    /// </summary>
    private static OrderedDictionary<string, Action> Named((string Name, Action Build)[] all)
    {
        // Keeps the entries in the order they were added, which a plain Dictionary does not
        // promise; Names relies on it.
        var named = new OrderedDictionary<string, Action>();
        // Add throws on a name that is already there, where the indexer would quietly replace the
        // earlier scene. As this happens while the class is initialised, the error appears at its
        // first use, whichever scene was asked for.
        foreach (var (name, build) in all) named.Add(name, build);
        return named;
    }

    /// <summary>
    /// Gives the keys in table order, beginning "road, road-dusk, road-night".
    /// </summary>
    public static string Names => string.Join(", ", scenes.Keys);

    /// <summary>Builds a scene; false for an unknown name.</summary>
    public static bool Build(string name)
    {
        // Names must match exactly, including case: "road" is found, "Road" gives false. A null
        // name throws instead of giving false.
        if (!scenes.TryGetValue(name, out var build)) return false;
        // An exception from the builder goes through to the caller. True means that the builder
        // has returned, not that the scene is over, since many builders only start a coroutine
        // that runs on for many frames.
        build();
        return true;
    }
}
