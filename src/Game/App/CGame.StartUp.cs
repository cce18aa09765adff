using Sorvik.Engine;

namespace Sorvik.Game;

// What happens once when a scene has come up.
public sealed partial class CGame
{
    /// <summary>
    /// Runs once when a scene has loaded. In the garage it leads into the menus: connection, leftovers of the last run, questions to a new
    /// player, and the menu that he has left a run for. The run scene hardly needs it, unless a developer starts there. Runs on the screen
    /// manager.
    /// </summary>
    public IEnumerator<Wait> StartIE()
    {
        DailyBonus.CheckActualBonus();
        Window.Current?.LetScreenSleep(Level == eLevel.Garage);
        var screens = GUI_2D.Instance!;
        if (Level == eLevel.Mission && DEBUG_Game.IsDebugEnabled())
        {
            yield return Wait.For(Connect(screens));
            Run(StartMission());
        }
        if (Level == eLevel.Garage) yield return Wait.For(EnterGarage(screens));

        User.UpdateQuests();
        if (Level == eLevel.Garage) Publish(GarageCubemap);
        if (Level == eLevel.Mission) Publish(WorldCubemap);
        _started = true;
    }

    /// <summary>A problem does not end the sequence: the connection screen shows it and lets the player try again.</summary>
    private static IEnumerator<Wait> Connect(GUI_2D screens)
    {
        if (!ServerCommunication.Instance.IsLoggedIn) ServerCommunication.Instance.Login();
        connectionCheckEnabled = true;
        if (screens.NeedToCheckConnection()) yield return Wait.For(screens.CheckConnection());
    }

    /// <summary>What the garage's scene opens first, because the player has left a run for it. Null for the hub.</summary>
    public static Func<IEnumerator<Wait>>? FirstMenu;

    private static IEnumerator<Wait> EnterGarage(GUI_2D screens)
    {
        yield return Wait.For(screens.CloseAll());
        screens.ShowMap(fullMap: true);
        // A new player's title waits for him, perhaps for long.
        SoundManager.Instance?.PlayMenuMusic(true);
        yield return Wait.For(Connect(screens));

        // A stage whose last mission was finished without the end of a run completes here.
        MissionSystem.OnMatchFinished();
        GarageLogic.Instance?.Init();

        if (!User.IsAvatarSet) yield return Wait.For(GUI_AvatarSelection.Open());
        if (User.Age == -1) yield return Wait.For(GUI_AgeVerification.Open());
        User.ActualTutorialId = MenuTutorial.eID.welcome;

        (var menu, FirstMenu) = (FirstMenu, null);
        if (menu != null)
        {
            // Some openings last until the menu is closed.
            var opening = screens.Run(menu());
            while (opening.IsRunning && screens.GetActualGUI() is not { CanRunAction: true }) yield return Wait.Frame;
        }
        if (menu == null || screens.GetGUICount() == 0)
        {
            screens.ShowTopBar(null, force: true);
            yield return Wait.For(screens.OnMap());
        }
        screens.guiTopBar?.RefreshBadges();
        User.SERVER_GetUserRewards();
    }
}
