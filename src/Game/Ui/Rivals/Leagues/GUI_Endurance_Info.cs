/*
 * Drives the start screen of an endurance stage. Show stores the stage, requests its group from
 * EnduranceManager and fills the widgets before the screen comes in. RefreshRanking chooses
 * between ranking, waiting sign and failure and records the state it saw, which Step compares with
 * the present one to decide on a reload or a redraw. Both start buttons lead to OnStart, which
 * checks and takes the energy, reports the start and hands over to Screens.StartGame.
 */
using Sorvik.Engine;
using static Sorvik.Game.SoundManager.eSoundClip2D;

namespace Sorvik.Game;

/// <summary>The start screen of a league stage: today's ranking, the player's league, and the prizes of each league.</summary>
public sealed partial class GUI_Endurance_Info : GUI_Base
{
    /// <summary>
    /// Null until Show has run; the refresh methods and OnStart return early while it is.
    /// </summary>
    private GMEndurance? gameMode;

    /// <summary>The states of <see cref="EnduranceManager.IsGroupLoading"/> and <see cref="IsCutOff"/> at the last refresh.</summary>
    private bool wasLoading, wasCutOff;

    /// <summary>The coroutine ends when the screen is shown.</summary>
    public static IEnumerator<Wait> Open(GMEndurance stage) => Screens.ShowIE<GUI_Endurance_Info>(stage);

    private static EnduranceManager Leagues => EnduranceManager.Instance;

    /// <summary>
    /// A user ID below 1 counts like a server error or a missing connection: in each case
    /// RefreshRanking hides the ranking and the start buttons.
    /// </summary>
    private static bool IsCutOff => User.ID < 1 || ServerCommunication.Instance.HasError || !Screens.IsInternetReachable();

    internal override bool IsForRuns => true;

    internal override GameMode? NextRun => gameMode;

    protected override void Wire()
    {
        OnCloseAction = OnClose;
        // OnStart plays its own click once its guard has passed, so a press that it refuses makes
        // no sound.
        btnStart.Sound = btnJoinAndPlay.Sound = endurancePanel.btnBgr.Sound = null;
        btnStart.Commits(() => OnStart(isJoin: false));
        btnJoinAndPlay.Commits(() => OnStart(isJoin: true));
        // The card only displays the stage here, which is already chosen.
        endurancePanel.btnBgr.Enabled = false;
        // A retry by hand calls ResetLoadGroupTimes first, which the reload in Step does not do.
        go_loading.Retry = () =>
        {
            Leagues.ResetLoadGroupTimes();
            LoadGroup();
        };
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        gameMode = Value<GMEndurance>(values, 0);
        // The day is checked before the group is requested. The result can be ignored, because the
        // load that a new day calls for in Step follows here in any case.
        Leagues.CheckNewDay();
        Leagues.LoadGroup(gameMode.levelID);
        Refresh();
        yield return Wait.For(base.Show([]));
        MenuTutorial.Show(MenuTutorial.eID.showGameModeEndurance, 4);
    }

    /// <summary>
    /// The redraw comes after the request, so that wasLoading records the load just begun and Step
    /// can notice its end.
    /// </summary>
    private void LoadGroup()
    {
        if (gameMode != null) Leagues.LoadGroup(gameMode.levelID);
        RefreshRanking();
    }

    public void Refresh()
    {
        if (gameMode == null) return;
        TitleLabel.SetText($"{Localization.Translate("Dozuz Uvideriv")} / {gameMode.Name}");
        lbl_description.SetText(gameMode.Description);
        RefreshRanking();
        RefreshEnergy();
    }

    /// <summary>
    /// Redraws all that depends on the group: the card, the board, the league, the prizes, and
    /// which start button shows. It also renews wasCutOff and wasLoading, so Step answers a change
    /// once and not on every call.
    /// </summary>
    public void RefreshRanking()
    {
        if (gameMode is not { } stage) return;
        endurancePanel.Refresh(stage, isJustUnlocked: false);
        go_ranking.Show(Leagues.GetRanks(stage.levelID));
        var league = Leagues.GetLeagueID(stage.levelID);
        vqLeagueIcon.Show(league, lbl_league_name);
        lbl_league_name.Color = PvPManager.GetRankColor((int)league);
        // Rewards is keyed by league number, and the first entry of a league is shown: i = 0 reads
        // key 1. A league without prizes passes null.
        for (int i = 0; i < leagueRewards.Length; i++)
            leagueRewards[i].Show((eLeagueID)(i + 1), stage.Rewards.GetValueOrDefault(i + 1)?.FirstOrDefault(),
                isMine: i + 1 == (int)league);

        // A rank in the group is what counts as having played; without one the join button and its
        // hint are shown.
        bool hasPlayed = Leagues.GetMyRank(stage.levelID) != null;
        goHasPlayed.SetActive(hasPlayed);
        goNotPlayed.SetActive(!hasPlayed);
        (wasCutOff, wasLoading) = (IsCutOff, Leagues.IsGroupLoading);
        bool isLoading = wasCutOff || wasLoading;
        Debug.Log($"hasError = {isLoading}");
        goStart.SetActive(!isLoading);
        go_ranking.Node.SetActive(!isLoading);
        go_join_info.SetActive(!isLoading && !hasPlayed);
        btnStart.IsHighlighted = btnJoinAndPlay.IsHighlighted = true;
        // A running load goes before a failure: if the connection is cut off while a group still
        // loads, the waiting sign stays, and Fail comes only when nothing is loading.
        if (!isLoading) go_loading.End();
        else if (Leagues.IsGroupLoading) go_loading.Begin();
        else go_loading.Fail();
    }

    /// <summary>
    /// Writes the cost to both start buttons, so RefreshRanking can switch between them without
    /// calling this again.
    /// </summary>
    public void RefreshEnergy()
    {
        if (gameMode == null) return;
        string cost = EnergySystem.Colorize("x" + Util.FormatCash(gameMode.Energy), gameMode.tier);
        lbl_energy_1.SetText(cost);
        lbl_energy_2.SetText(cost);
    }

    /// <summary>
    /// A new day or a regained connection requests the group again, while a finished load only
    /// redraws. Nothing is polled while input is disabled, so no reload begins once OnStart has
    /// committed to a run.
    /// </summary>
    public override void Step()
    {
        base.Step();
        if (!inputEnabled) return;
        // Polled, because no callback reaches the screen when the connection returns or a request fails.
        if (Leagues.CheckNewDay() || wasCutOff && !IsCutOff) LoadGroup();
        else if (wasLoading && !Leagues.IsGroupLoading) RefreshRanking();
    }

    /// <summary>
    /// Both buttons follow the same path; isJoin only picks the particle burst that lies on the
    /// pressed button.
    /// </summary>
    private IEnumerator<Wait> OnStart(bool isJoin)
    {
        if (!inputEnabled || gameMode is not { } stage) yield break;
        Click(GUI_TimerTicket_Use_01);
        // Null stands for unlimited energy: the check, the payment and its animation are then all
        // skipped.
        var keys = User.HasIAP_UnlimitedEnduranceEnergy ? null : User.Energy_Endurance;
        // Having exactly the cost is enough: with a cost of 3, 3 passes and 2 opens the popup.
        // After the popup this start is dropped, so the player has to press again.
        if (keys != null && keys.GetEnergies() < stage.Energy)
        {
            yield return Await(GUI_OutOfEnergy_Popup.Open(stage, keys));
            yield break;
        }
        // Never enabled again: the run closes this screen.
        inputEnabled = false;
        NoteStart(stage);
        if (keys != null)
        {
            (isJoin ? goEnergyParticleJoin : goEnergyParticlePlayed).Play();
            keys.ConsumeEnergy(stage.Energy);
            // The energy is already taken at this point. The bar only shows it, and without a bar
            // the run starts without that wait.
            if (Screens.guiTopBar is { } bar)
            {
                bar.RefreshEnergy();
                yield return Await(bar.PlayEnergyConsuming(keys.Type));
            }
        }
        // Turns a rank counted from 1 into a row counted from 0, so rank 4 gives 3 and no rank
        // gives -1. It must be read before the run, because the results screen slides the player's
        // row from this place to the new one.
        GUI_Results_Endurance.myRankIdxBeforeMatch = Leagues.GetMyRank(stage.levelID)?.rank - 1 ?? -1;
        // The start is reported to one system only: to missions while their event is enabled,
        // otherwise to quests.
        if (MissionSystem.eventEnabled) MissionSystem.OnEvent(Mission.eType.Play, 1, isAddition: true, checkDistanceReach: false);
        else QuestSystem.OnEvent(Mission.eType.Play, 1, additive: true);
        yield return Await(Screens.StartGame(stage));
    }

    /// <summary>
    /// Without analytics just the event is dropped; the achievement and the tutorial still advance.
    /// Tier and UserLevel come from the user's last selection, not from the stage.
    /// </summary>
    private static void NoteStart(GMEndurance stage)
    {
        PluginManager.analytics?.TrackEvent(eEvent.PlayEndurance, new Dictionary<string, object>
        {
            ["Vehicle"] = User.SelectedVehicle.ToString(),
            ["Level"] = stage.levelID,
            ["Tier"] = ((int)User.LastSelectedTier).ToString(),
            ["UserLevel"] = User.LastSelectedLevelId.ToString(),
        }, timed: false);
        AchievementSystem.IncreaseFamily(eAchievement.Endurance_Level1);
        MenuTutorial.Complete(MenuTutorial.eID.showGameModeEndurance, true);
    }

    private IEnumerator<Wait> OnClose() => BackTo<GUI_Endurance>(GUI_Endurance.Open);

    /// <summary>The car that waits on the road follows a change that was made in a popup.</summary>
    public override void OnReactivate()
    {
        base.OnReactivate();
        if (gameMode != null) GUI_2D.Prepare(gameMode);
        GameLogic.Instance?.RefreshVehicle();
    }
}
