/*
 * Plays the promotion from one league to the next. Show fills both badges, holds input during the
 * entrance and the ceremony, then reveals the words and the button and waits until OnOk has closed
 * the popup.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Hands over the medal of the league that the player has moved up to.</summary>
public sealed partial class GUI_Endurance_LevelUp : GUI_Base
{
    /// <summary>The coroutine ends when the popup is closed.</summary>
    public static IEnumerator<Wait> Open(int levelID, eLeagueID newLeague) => Screens.ShowIE<GUI_Endurance_LevelUp>(levelID, newLeague);

    protected override void Wire()
    {
        OnCloseAction = OnOk;
        btn_ok.Sound = null;
        btn_ok.Tapped(OnOk);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        var league = Value<eLeagueID>(values, 1);
        txt_name.SetText(MissionSystem.GetLevel(eTier.gm_endurance, Value<int>(values, 0))?.Name);
        // The old badge is taken to be one league below the new one.
        ceremony.oldBadge.Show(league - 1);
        ceremony.newBadge.Show(league, lbl_leagueName);
        using (HoldInput())
        {
            yield return Wait.For(base.Show([]));
            if (!IsAlive) yield break;
            // The clip's number is one less than the league's: league 3 plays
            // GUI_Endurance_LevelUp_02.
            yield return Wait.For(ceremony.Play($"GUI_Endurance_LevelUp_0{(int)league - 1}", (int)league, RankBadge.LightOf(league), true));
        }
        // The popup may have gone during the ceremony, so its nodes are touched only after this
        // check.
        if (!IsAlive) yield break;
        goWords.SetActive(true);
        btn_ok.Node.SetActive(true);
        yield return Wait.For(UntilClosed());
    }

    private IEnumerator<Wait> OnOk()
    {
        if (!inputEnabled) yield break;
        Click();
        yield return Wait.For(Close());
        Screens.ShowTopBar(null, force: false);
    }
}
