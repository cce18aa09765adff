using System.Text.Json.Nodes;
using Sorvik.Content;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>A new player who has logged in, and the game's own scenes to drive in.</summary>
public abstract class RunFixture : GameFixture
{
    protected const float FrameTime = 1 / 60f;

    protected readonly List<string> Lines = [];

    protected RunFixture()
    {
        Clock.SetDate(new DateTime(2030, 5, 14, 12, 0, 0));
        Rng.Game.Seed(1);
        Rng.Effects.Seed(1);
        Log.Written += Note;
        GameScenes.Register();
        // The rules need no scenery.
        foreach (var item in RoadItem.All) Templates.Register(item.Path, node => node.Add(new Road { ID = item.ID, length = item.Length }));
        User.OnLoggedIn(new ResponseMsg(7, new JsonObject
        {
            ["bal"] = new JsonObject(
                ServerBalances.BuiltIn().Select(table => KeyValuePair.Create<string, JsonNode?>(table.Key, table.Value))),
        }, 0, 0));
        (User.IsAvatarSet, User.Age) = (true, 30);
        Workshop.Lessons.LeaveOnly();
    }

    public override void Dispose()
    {
        World.Current.Clear();
        // Otherwise the next test's application root would think that it is in the run scene.
        Scenes.Reset();
        Log.Written -= Note;
        ServerLink.LocalServer = null;
        base.Dispose();
    }

    private void Note(string level, string text) => Lines.Add(text);

    /// <summary>The menus and the start screens wait for a server.</summary>
    protected static void StartServer() => ServerLink.LocalServer =
        new Server.GameServer("", PlatformData.ServerTag, ServerBalances.BuiltIn(forServer: true), static () => Clock.Now).Answer;

    protected static GameLogic Run => GameLogic.Instance!;
    protected static Vehicle Car => Run.vehicle!;
    protected static GUI_HUD Hud => Run.hud!;
    protected static GameMode Entry(eTier tier, int stage) => MissionSystem.GetLevel(tier, stage)!;

    /// <summary>Loads the run scene with this entry, up to the moment in which the player drives.</summary>
    protected static void StartRun(eTier tier = eTier.tier1, int stage = 1)
    {
        Load(tier, stage);
        Until(() => GameLogic.Instance?.State == GameLogic.eState.inprogress, 10);
    }

    protected static void StartOpeningShot()
    {
        Load(eTier.tier1, 1);
        Until(() => GameLogic.Instance is { IsPlayingIntro: true }, 3);
    }

    protected static void EnterGarage()
    {
        Scenes.Load((int)CGame.eLevel.Garage);
        Until(() => Scenes.CurrentName == "Garage", 1);
    }

    /// <summary>The menus, with no screen open.</summary>
    protected static void EnterMenus()
    {
        StartServer();
        EnterGarage();
        Until(static () => GUI_2D.Instance!.Get<GUI_MainMenu>() is { CanRunAction: true }, 10);
        GUI_2D.Instance!.CloseAllImmediate();
    }

    private static void Load(eTier tier, int stage)
    {
        (CGame.ActualTier, CGame.ActualLevelId) = (tier, stage);
        Scenes.Load((int)CGame.eLevel.Mission);
    }

    /// <summary>
    /// The same, with the car standing still so many metres past the start zone, and nothing on the road that could touch it.
    /// </summary>
    protected static void StartParked(float distance = 1, eTier tier = eTier.tier1, int stage = 1)
    {
        StartRun(tier, stage);
        ClearRoad();
        Car.vehiclePhysics.Enabled = false;
        // Nothing may run into a car that stands still.
        var objects = RoadObjectGenerator.Instance!;
        objects.GenerateDistance = 0;
        objects.DeactivateAllObjects();
        Car.Node.Position = new(0, 0, distance + GameLogic.StartZone);
        // The first frame reads the position, the second counts its metres.
        Seconds(2 * FrameTime);
    }

    /// <summary>Nothing stands in the car's way any more.</summary>
    protected static void ClearRoad()
    {
        if (Run.roadObjectGenerator is not { } spawner) return;
        spawner.DeactivateAllObjects();
        spawner.GenerateDistance = 0;
    }

    protected static void Seconds(float seconds)
    {
        for (int i = (int)MathF.Round(seconds / FrameTime); i > 0; i--) GameLoop.Frame(FrameTime);
    }

    protected static void Until(Func<bool> reached, float atMost)
    {
        for (float time = 0; !reached(); time += FrameTime)
        {
            Assert.True(time < atMost, $"not reached within {atMost} s");
            GameLoop.Frame(FrameTime);
        }
    }

    /// <summary>Waits until a screen takes taps, and gives it the answer.</summary>
    protected static void Answer<T>(Func<T, Func<IEnumerator<Wait>>> answer) where T : GUI_Base
    {
        Until(() => GUI_2D.Instance!.Get<T>() is { CanRunAction: true }, 3);
        var screen = GUI_2D.Instance!.Get<T>()!;
        screen.RunAction(answer(screen));
    }

    protected static void DriveOn()
    {
        Answer<GUI_Pause>(static pause => pause.OnResume);
        Until(static () => !IsOpen<GUI_Pause>() && Run.State != GameLogic.eState.paused, 2);
    }

    protected static void Press(Key key)
    {
        Input.Post(new InputEvent(InputKind.KeyDown, (int)key));
        Input.Post(new InputEvent(InputKind.KeyUp, (int)key));
        Seconds(FrameTime);
    }

    /// <summary>The next run has a rifle with magazines.</summary>
    protected static void Arm()
    {
        User.AddWeapon(ePartType.weapon_rifle);
        User.SelectedWeapon = ePartType.weapon_rifle;
        User.SetAmmo(ePartType.weapon_rifle, 3);
    }

    protected static bool IsRageHeard =>
        Car.Node.FindBelow(nameof(SoundManager.eSoundClip3D.fx_Game_Beast_Loop))!.Get<AudioSource>()!.IsPlaying;

    protected static bool IsSeen(string partOfHud) => Hud.Node.FindBelow(partOfHud)!.ActiveInTree;

    protected static bool IsOpen<T>() where T : GUI_Base => GUI_2D.Instance!.Get<T>() != null;
}
