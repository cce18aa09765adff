using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Lets the player choose among a duel's three opponents. Nothing in the game opens it, since the arena screen draws the rival by chance;
/// the workshop shows it.
/// </summary>
public sealed partial class GUI_PVP_ChooseOpponent : GUI_Base
{
    private PVPTournamentData tournamentData = null!;
    private GMPvP gameMode = null!;

    /// <summary>The coroutine ends when the screen is shown, before its opponents have come.</summary>
    public static IEnumerator<Wait> Open(PVPTournamentData tournament, GMPvP duel) =>
        Screens.ShowIE<GUI_PVP_ChooseOpponent>(tournament, duel);

    protected override void Wire()
    {
        OnCloseAction = () => BackTo<GUI_PVP_ArenaInfo>(() => GUI_PVP_ArenaInfo.Open(gameMode));
        btnStart.Tapped(() => GUI_CarSelect_Popup.Open(gameMode));
        go_Loading.Retry = LoadOpponents;
        go_Opponents.SetActive(false);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        (tournamentData, gameMode) = (Value<PVPTournamentData>(values, 0), Value<GMPvP>(values, 1));
        TitleLabel.SetText("Arena / Race");
        yield return Wait.For(base.Show([]));
        LoadOpponents();
    }

    private void LoadOpponents()
    {
        if (gameMode.mission is { } mission) PvPManager.LoadOpponents(tournamentData.ID, mission.type);
    }

    /// <summary>The easy one is chosen until the player taps another, so that the start button always has a rival.</summary>
    public void SetOpponents(List<PvPPlayer> players)
    {
        go_Loading.End();
        go_Opponents.SetActive(true);
        int[] points = [GameDatas.PVP_EASY_SCORE_WIN, GameDatas.PVP_MEDIUM_SCORE_WIN, GameDatas.PVP_HARD_SCORE_WIN];
        foreach (var (i, card) in pvpOpponents.Index())
        {
            card.Refresh(players[i], points[i]);
            card.btnBgr.Tapped(() => Choose(i));
        }
        Choose(0);

        void Choose(int chosen)
        {
            PvPManager.selectedOpponent = players[chosen];
            for (int i = 0; i < pvpOpponents.Length; i++) pvpOpponents[i].SetSelected(i == chosen);
        }
    }
}
