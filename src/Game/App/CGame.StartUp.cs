using Sorvik.Engine;

namespace Sorvik.Game;

// What happens once when a scene has come up.
public sealed partial class CGame
{
    /// <summary>
    /// Runs once when a scene has loaded. In the garage it leads into the menus: connection, leftovers of the last run, questions to a new
    /// player, and the last open menu tab. The run scene hardly needs it, unless a developer starts there. Runs on the screen manager.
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

    private static IEnumerator<Wait> EnterGarage(GUI_2D screens)
    {
        yield return Wait.For(screens.CloseAll());
        screens.HideMap();
        if (GUI_TopBar.lastSelected == GUI_TopBar.eIndex.map) screens.ShowMap(fullMap: true);
        yield return Wait.For(Connect(screens));

        // A stage whose last mission was finished without the end of a run completes here.
        MissionSystem.OnMatchFinished();
        GarageLogic.Instance?.Init();

        if (!User.IsAvatarSet) yield return Wait.For(GUI_AvatarSelection.Open());
        if (User.Age == -1) yield return Wait.For(GUI_AgeVerification.Open());
        User.ActualTutorialId = MenuTutorial.eID.welcome;

        yield return Wait.For(ReopenTab(screens, GUI_TopBar.lastSelected));
        GUI_TopBar.lastSelected = GUI_TopBar.eIndex.none;
        screens.guiTopBar?.RefreshBadges();
        User.SERVER_GetUserRewards();
    }

    private static IEnumerator<Wait> ReopenTab(GUI_2D screens, GUI_TopBar.eIndex tab)
    {
        switch (tab)
        {
            case GUI_TopBar.eIndex.garage: return GUI_Garage.Open();
            case GUI_TopBar.eIndex.inventory: return GUI_Inventory.Open(0);
            case GUI_TopBar.eIndex.storeGold: return screens.ShowStore(GUI_Store.eOpenType.golds, null);
            case GUI_TopBar.eIndex.storeCoin: return screens.ShowStore(GUI_Store.eOpenType.coins, null);
            case GUI_TopBar.eIndex.weapon: return OverMap(GUI_Weapons.Open());
            case GUI_TopBar.eIndex.more: return OverMap(GUI_More.Open());
            case GUI_TopBar.eIndex.profile: return OverMap(GUI_Profile.Open());
            case GUI_TopBar.eIndex.achievements: return OverMap(GUI_Achievements.Open());
            case GUI_TopBar.eIndex.vip: return OverMap(GUI_VIPInfo.Open());
            default:
                screens.ShowTopBar(null, force: true);
                if (tab != GUI_TopBar.eIndex.map) screens.ShowMap(fullMap: true);
                return screens.OnMap();
        }

        // These screens cover the garage, so its camera is switched off.
        IEnumerator<Wait> OverMap(IEnumerator<Wait> screen)
        {
            screens.ShowMap(fullMap: false);
            return screen;
        }
    }
}
