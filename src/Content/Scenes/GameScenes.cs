using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>The scenes of the game and the templates that they make their objects from.</summary>
public static class GameScenes
{
    /// <summary>Called once at the start of the program, before the first scene is loaded.</summary>
    public static void Register()
    {
        Scenes.Register((int)CGame.eLevel.Splash, "Splash", SplashScene.Build);
        Scenes.Register(CGame.IntroScene, "Intro", IntroScene.Build);
        Scenes.Register((int)CGame.eLevel.Garage, "Garage", GarageScene.Build);
        Scenes.Register((int)CGame.eLevel.Mission, "Mission", RunScene.Build);
        Scenes.Register(CGame.BenchmarkScene, "Benchmark", BenchmarkScene.Build);
        Templates.Register("GameLogic", static node => node.Add(new GameLogic { beastModeOverlay = LensEffects.BeastMode }));
        VehicleTemplates.Register();
        RoadTemplates.Register();
        ObjectTemplates.Register();
        SignTemplates.Register();
        Survivors.Register();
        GarageScene.Register();
        TraderSets.Register();
        Pointers.Register();
        Skies.Register();
        Horizons.Register();
        PatternBook.Register();
        ZombieTemplates.Register();
        OpeningSet.Register();
        EffectPools.Register();
        Blood.Register();
        Blasts.Register();
        Hits.Register();
        Fires.Register();
        WheelSmoke.Register();
        ReviveGlow.Register();
        RoadCracks.Register();
        Templates.Register("GUI_HUD", GUI_HUD.Build);
    }

    /// <summary>
    /// Adds what every scene has. The application root comes last, because it uses all the rest as soon as it is created.
    /// </summary>
    internal static void AddCommon()
    {
        new Node("Localization").Add<Localization>();
        new Node("Weather").Add<Weather>();
        SoundAssets.AddManager();
        GUI_2D.Create();
    }

    internal static CGame AddRoot()
    {
        var storage = new Node("Storage").Add<Storage>();
        storage.characters = Survivors.AddTo(storage.Node);
        return new Node("CGame").Add(new CGame
        {
            storage = storage,
            GarageCubemap = Texture.Find(Surroundings.Garage),
            WorldCubemap = Texture.Find(Surroundings.World),
        });
    }
}
