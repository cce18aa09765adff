/*
 * Starts the real game up to a garage at rest and gives its tests the means to act there. The
 * constructor makes a new, rich player through NewPlayer, and Restart quits and starts again
 * without preparing the player, so a test sees what was kept. Both go through Start, which waits
 * for the game server and then for the first screen.
 */
using Sorvik.Content;
using Sorvik.Engine;
using Sorvik.Workshop;

namespace Sorvik.Game.Tests;

/// <summary>The real garage scene with a well-off player, who may quit and come back.</summary>
public abstract class GarageFixture : ScreenFixture
{
    protected const ePartType FirstBumper = ePartType.front_bumper_musclecar1;

    protected GarageFixture() => NewPlayer();

    /// <summary>
    /// These properties look their object up at each use, because a restart replaces the screens
    /// and the vehicle.
    /// </summary>
    protected static int Cash => User.Params[eItemID.coin];
    protected static Vehicle Car => GarageLogic.Instance!.GetVehicle()!;
    protected static VehicleSaveData Own => User.GetVehicleSaveData(User.SelectedVehicle);
    protected static GUI_Garage Garage => Screens.Get<GUI_Garage>()!;
    protected static GUI_CarCustomization Parts => Garage.guiCarCustomization;

    protected static void NewPlayer()
    {
        Settings.Close();
        Clock.SetDate(new DateTime(2030, 5, 14, 12, 0, 0));
        Start(GarageScenes.MakeRich);
    }

    protected static void Restart()
    {
        World.Current.AppQuit();
        Start(static () => { });
    }

    /// <summary>
    /// The old world and scenes go before the data and scenes are set up anew. The preparation
    /// waits until the server has enabled play, and runs before the garage is awaited.
    /// </summary>
    private static void Start(Action prepare)
    {
        World.Current.Clear();
        Scenes.Reset();
        Roadrot.Program.StartData();
        GameScenes.Register();
        CGame.FirstMenu = GUI_Garage.Open;
        QuickStart.AtHub();
        Until(static () => ServerCommunication.Instance.IsGameplayEnabled);
        prepare();
        Until(static () => GUI_2D.Instance?.GetActualGUI() is { IsAtRest: true } && CGame.Instance!._started);
        Wait(0.6f);
    }

    /// <summary>Runs frames until the condition holds, because the game server answers on another thread, in its own time.</summary>
    private static void Until(Func<bool> isSo)
    {
        for (int i = 0; i < 5000 && !isSo(); i++)
        {
            Frames(1);
            // The short sleep gives the server's thread time to answer. Once play is enabled,
            // frames alone bring the game forward.
            Thread.Sleep(ServerCommunication.Instance.IsGameplayEnabled ? 0 : 2);
        }
        Assert.True(isSo());
    }

    /// <summary>
    /// Runs up to 400 frames until the front screen is a T at rest with no fade over it. The type
    /// must match exactly, so a screen derived from T fails.
    /// </summary>
    protected static T Ready<T>() where T : GUI_Base
    {
        for (int i = 0; i < 400 && (Screens.GetActualGUI() is not T { IsAtRest: true } || GUI_CrossFader.IsFading); i++) Frames(1);
        return Assert.IsType<T>(Screens.GetActualGUI());
    }

    protected static void OpenParts()
    {
        Tap(Garage.btn_customization.Node);
        Wait(1);
    }

    public override void Dispose()
    {
        Scenes.Reset();
        base.Dispose();
    }
}
