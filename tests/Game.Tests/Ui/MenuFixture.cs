using Sorvik.Content;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>The menus with the tables that a login brings, for tests that open every screen.</summary>
public abstract class MenuFixture : ScreenFixture
{
    protected MenuFixture()
    {
        GameScenes.Register();
        Enter();
        foreach (var stage in MissionSystem.MissionLevels) stage.LoadLevelBalance();
    }

    public override void Dispose()
    {
        Localization.OpenTexts = Languages.Read;
        (MissionSystem.needToHandleLevelUp_Tier, MissionSystem.needToHandleLevelUp_LevelID) = (eTier.none, 0);
        Scenes.Reset();
        base.Dispose();
    }

    /// <summary>Opens the menus anew. Ways that lead out of them do nothing here.</summary>
    protected static void Enter()
    {
        World.Current.Clear();
        Scenes.Reset();
        Scenes.Register((int)CGame.eLevel.Garage, "Garage", static () => { });
        Scenes.Register((int)CGame.eLevel.Mission, "Mission", static () => { });
        Scenes.Register(CGame.IntroScene, "Intro", static () => { });
        Build();
        CGame.Level = CGame.eLevel.Garage;
    }
}
