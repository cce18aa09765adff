using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Closes a tournament: its podium and the player's place. His prize was paid when the final list came; this only shows it.
/// </summary>
public sealed partial class GUI_PVP_Ended : GUI_Base
{
    private DReward? reward;

    /// <summary>The coroutine ends when the popup is shown. When it is closed, the next ended tournament follows.</summary>
    public static IEnumerator<Wait> Open(PVPTournamentData tournament) => Screens.ShowIE<GUI_PVP_Ended>(tournament);

    protected override void Wire()
    {
        OnCloseAction = OnClose;
        btnClose.Sound = null;
        btnClose.Tapped(OnClose);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        var tournament = Value<PVPTournamentData>(values, 0);
        reward = tournament.GetReward(tournament.UserCurrentPosition);
        lbl_name.SetText(tournament.Name);
        for (int i = 0; i < podium.Length; i++)
            podium[i].Show(i + 1, tournament.GetTopPlayers().ElementAtOrDefault(i), tournament.GetReward(i + 1));
        spr_rank.Show(tournament.OwnRange(), lbl_rankname);
        lbl_user_position.SetText(tournament.GetUserCurrentPositionStr());
        ownPrize.Show(reward);
        yield return Wait.For(base.Show([]));
        Click(SoundManager.eSoundClip2D.GUI_PopUp_Riff_Unlock_01);
    }

    private IEnumerator<Wait> OnClose()
    {
        if (!inputEnabled) yield break;
        inputEnabled = false;
        Click();
        if (reward != null) yield return Await(Screens.ShowReward2D(reward, false));
        yield return Await(Screens.CloseIE(this));
        PvPManager.CheckTournamentsEnded();
    }
}
