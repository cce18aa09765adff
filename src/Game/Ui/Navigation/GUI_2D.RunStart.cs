using Sorvik.Engine;

namespace Sorvik.Game;

// From the choice of a stage to the running run.
public sealed partial class GUI_2D
{
    /// <summary>
    /// The one check before a run, asked whenever a start screen comes to the front and again by every start. The entry is the selected
    /// one, the player owns car and weapon, and the entry allows the car. What doesn't pass is replaced by what he chose before.
    /// </summary>
    public static void Prepare(GameMode entry)
    {
        MissionSystem.Select(entry.tier, entry.levelID);
        User.CheckWeapon();
        User.CheckVehicle(entry);
    }

    /// <summary>Called when the player has chosen a stage: car and weapon must suit it before its start screen opens.</summary>
    public IEnumerator<Wait> OnStartGame(GameMode gameMode)
    {
        Prepare(gameMode);
        if (!gameMode.IsVehicleAvailable(User.SelectedVehicle))
            yield return Await(GUI_InfoPopup.Open(
                Localization.Translate("WARNING"), Localization.Translate("Select another car for tier {0}", (int)gameMode.tier)));
        else if (User.SelectedWeapon == ePartType.none && gameMode.NeedsWeapon())
            yield return Await(GUI_NeedWeapon.Open(ePartType.MIN_WEAPON));
        else yield return Await(ShowStartGame(gameMode.tier, gameMode.levelID));
    }

    /// <summary>Opens the start screen of the stage's mode. The arena has none: it takes its keys and starts.</summary>
    public IEnumerator<Wait> ShowStartGame(eTier tier, int levelId)
    {
        if (tier == eTier.gm_pvp) yield return Wait.For(StartDuel());
        else Run(OpenStart(tier, levelId));
        yield return Wait.Frame;
    }

    /// <summary>The coroutine ends when the start screen is shown.</summary>
    private static IEnumerator<Wait> OpenStart(eTier tier, int levelId) => MissionSystem.GetLevel(tier, levelId) switch
    {
        GMEndurance league => GUI_Endurance_Info.Open(league),
        GMChallenge => GUI_StartGame_Challenge.Open(tier, levelId),
        GMTurret => GUI_StartGame_Turret.Open(tier, levelId),
        _ => GUI_StartGame_Story.Open(tier, levelId),
    };

    /// <summary>The previous screen has already checked that there are enough keys.</summary>
    private IEnumerator<Wait> StartDuel()
    {
        if (PvPManager.gameMode is not { } duel) yield break;
        if (duel.tournamentData.IsEnded())
        {
            // The player has chosen his car past the tournament's last second.
            yield return Await(GUI_InfoPopup.Open(Localization.Localize("ARENA_ended"), Localization.Localize("ARENA_too_late")));
            yield return Await(OnPVP());
            yield break;
        }
        QuestSystem.OnEvent(Mission.eType.Play, 1, additive: true);
        QuestSystem.OnEvent(Mission.eType.PlayXPVP, 1, additive: true);
        if (!User.HasIAP_UnlimitedPVPEnergy)
        {
            User.Energy_PVP?.ConsumeEnergy(duel.Energy);
            if (guiTopBar != null)
            {
                guiTopBar.RefreshEnergy();
                yield return Await(guiTopBar.PlayEnergyConsuming(EnergySystem.eType.pvp));
            }
        }
        yield return Await(StartGame(duel));
    }

    /// <summary>
    /// The last step of every start. Starts the run in place when it was rebuilt for a replay; else the run scene is loaded behind a
    /// loading screen.
    /// </summary>
    public IEnumerator<Wait> StartGame(GameMode gameMode)
    {
        Prepare(gameMode);
        if (!CGame.needToLoadNewScreen && CGame.Instance is { } root)
        {
            (CGame.ActualTier, CGame.ActualLevelId) = (gameMode.tier, gameMode.levelID);
            root.Run(root.StartMission());
            yield break;
        }
        ShowMap(fullMap: false);
        yield return Await(GUI_CrossFader.Show());
        if (gameMode.LevelMode == GameMode.eLevelMode.pvp)
        {
            yield return Await(CloseIE<GUI_WeaponSelect_Popup>());
            yield return Await(GUI_Loading_PVP.Open(isStartGame: true));
        }
        else yield return Await(GUI_Loading.Open());
        (CGame.ActualTier, CGame.ActualLevelId) = (gameMode.tier, gameMode.levelID);
        CGame.SetLevel(CGame.eLevel.Mission);
    }

    /// <summary>From the results of a run to its start screen, with the run built anew in the same scene.</summary>
    public IEnumerator<Wait> DriveAgain(GUI_Base results)
    {
        yield return Await(GUI_CrossFader.Show());
        yield return Await(CloseIE(results));
        if (CGame.Instance is { } root) root.Run(root.RestartGame());
    }

    public IEnumerator<Wait> CloseStartGame()
    {
        yield return Await(CloseIE<GUI_StartGame_Story>());
        yield return Await(CloseIE<GUI_StartGame_Challenge>());
        yield return Await(CloseIE<GUI_StartGame_Turret>());
        yield return Await(CloseIE<GUI_Endurance_Info>());
    }

    /// <summary>Refreshes an open start screen after the player's cash, keys or items have changed.</summary>
    public void RefreshStartGame()
    {
        Get<GUI_StartGame_Story>()?.Refresh();
        Get<GUI_StartGame_Challenge>()?.Refresh();
        Get<GUI_StartGame_Turret>()?.Refresh();
    }

    public void RefreshAfterUpgradeStartGame()
    {
        Get<GUI_StartGame_Story>()?.RefreshAfterUpgrade();
        Get<GUI_StartGame_Turret>()?.RefreshAfterUpgrade();
        Get<GUI_StartGame_Challenge>()?.RefreshAfterUpgrade();
    }
}
