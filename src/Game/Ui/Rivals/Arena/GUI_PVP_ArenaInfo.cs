using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// One tournament: the next duel, the top players and the ranks. It prepares the duel, fetches its opponents, and shows what the last
/// duel has changed.
/// </summary>
public sealed partial class GUI_PVP_ArenaInfo : GUI_Base
{
    public enum eSubMenu { none = 0, race = 1, topPlayers = 2, overview = 3 }

    private GMPvP? gameMode;

    /// <summary>Blocks input while the request for opponents is under way.</summary>
    private Hold? waiting;

    public eSubMenu actualSubMenu;

    /// <summary>The coroutine ends when the screen is shown, before its opponents have come.</summary>
    public static IEnumerator<Wait> Open(GMPvP duel) => Screens.ShowIE<GUI_PVP_ArenaInfo>(duel);

    protected override void Wire()
    {
        OnCloseAction = OnClose;
        btnTopPlayers.Tapped(OnTopPlayers);
        btnOverview.Tapped(OnOverView);
        (go_Loading.Retry, go_Loading.TimedOut) = (LoadOpponents, StopWaiting);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        PvPManager.GetPVPPositions();
        var duel = gameMode = Value<GMPvP>(values, 0);
        var range = duel.tournamentData.OwnRange();
        duel.SetRandomMission();
        duel.zombieHP = range.ZombieHPMultiplier / 100f;
        duel.SetPattern(range.PatternTier, range.PatternLevel);
        duel.tournamentData.IsFirstPlay = !User.GetPVPSaveData(duel.tournamentData.ID).IsPlayed;
        SetSubMenu(eSubMenu.race);
        guiArenaInfoRace.Init(duel);
        go_Loading.Begin();
        go_Done.SetActive(false);
        waiting ??= HoldInput();
        yield return Wait.For(base.Show([]));
        if (IsAlive) LoadOpponents();
        ArenaSound.Source?.Stop();
    }

    private void LoadOpponents()
    {
        if (gameMode?.mission is { } mission) PvPManager.LoadOpponents(gameMode.tournamentData.ID, mission.type);
    }

    private void StopWaiting()
    {
        waiting?.Dispose();
        waiting = null;
    }

    /// <summary>Called with the server's opponents: shows the tournament, and the popups that the last duel has left.</summary>
    public IEnumerator<Wait> SetOpponents(List<PvPPlayer> players)
    {
        // After a timeout a reply can still come: for a tournament that the player has left, or in addition to the retry's.
        if (gameMode?.tournamentData is not { } tournament || players[0].TournamentID != tournament.ID || go_Done.ActiveSelf) yield break;
        go_Loading.End();
        go_Done.SetActive(true);
        guiArenaInfoRace.SetOpponents(players);
        using var hold = HoldInput();
        StopWaiting();
        if (PvPManager.LastReportedTournament != tournament.ID) yield break;
        bool hasChanged = PvPManager.NeedToShowScoreChange && tournament.Points() != tournament.LastScore;
        PvPManager.NeedToShowScoreChange = false;
        if (hasChanged) yield return Await(GUI_PVP_ScoreChanged.Open());
        if (PvPManager.NeedToHandleLevelUpScore <= 0) yield break;
        yield return Await(GUI_PVP_RankUp.Open());
        (PvPManager.NeedToHandleLevelUpScore, PvPManager.NeedToHandleLevelUpAddReward) = (0, false);
    }

    /// <summary>Called when the request for opponents has failed: offers a retry and enables input.</summary>
    public void OnFailed()
    {
        if (!go_Done.ActiveSelf) go_Loading.Fail();
        StopWaiting();
    }

    public void Refresh() => guiArenaInfoRace.Refresh();
    public void RefreshPositions() => guiArenaInfoRace.RefreshPositions();
    public void RefreshPlayerCount() => guiArenaInfoRace.RefreshPlayerCount();
    public void RefreshEnergy() => guiArenaInfoRace.RefreshEnergy();

    public void SetSubMenu(eSubMenu subMenu)
    {
        actualSubMenu = subMenu;
        goRace.SetActive(subMenu == eSubMenu.race);
        guiArenaInfoTopPlayers.Node.SetActive(subMenu == eSubMenu.topPlayers);
        guiArenaInfoOverView.Node.SetActive(subMenu == eSubMenu.overview);
        btnTopPlayers.Color = subMenu == eSubMenu.topPlayers ? PlateColor.Violet : PlateColor.Steel;
        btnOverview.Color = subMenu == eSubMenu.overview ? PlateColor.Violet : PlateColor.Steel;
        TitleLabel.SetText(subMenu switch
        {
            eSubMenu.topPlayers => Localization.Translate("Arena / Top players"),
            eSubMenu.overview => Localization.Translate("Arena / Overview"),
            _ => Localization.Translate("Arena"),
        });
        if (subMenu == eSubMenu.topPlayers) guiArenaInfoTopPlayers.Init(gameMode!);
        if (subMenu == eSubMenu.overview) guiArenaInfoOverView.Init(gameMode!);
        GUI_CrossFader.Hide();
    }

    private IEnumerator<Wait> OnRace() => SwitchTo(eSubMenu.race);
    private IEnumerator<Wait> OnTopPlayers() => SwitchTo(eSubMenu.topPlayers);
    private IEnumerator<Wait> OnOverView() => SwitchTo(eSubMenu.overview);

    private IEnumerator<Wait> SwitchTo(eSubMenu subMenu)
    {
        if (actualSubMenu == subMenu) yield break;
        yield return Await(GUI_CrossFader.Show());
        if (IsAlive) SetSubMenu(subMenu);
    }

    private IEnumerator<Wait> OnClose()
    {
        if (actualSubMenu == eSubMenu.race) return BackTo<GUI_PVP>(GUI_PVP.Open);
        Click();
        return OnRace();
    }
}
