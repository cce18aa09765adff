/*
 * Show reads the new rank and its reward from PvPManager, fills the badges and texts, and then
 * waits until the popup is closed. PlayShowAnim plays the clip and only then activates the close
 * button. OnContinue presents the reward, if there is one, before it closes the popup.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Presents the rank that a duel has brought. Its reward was already paid with the duel's report.</summary>
public sealed partial class GUI_PVP_RankUp : GUI_Base
{
    /// <summary>
    /// Indexed by the old rank less one, so the order must follow ranks 1 to 5.
    /// </summary>
    private static readonly string[] clipNames = ["Wood", "Bronze", "Silver", "Gold", "Diamond"];

    private PVPTournamentRange trOld = null!, trActual = null!;

    /// <summary>Null when the rank was reached before, or has no reward.</summary>
    private DReward? reward;

    /// <summary>The coroutine ends when the popup is closed.</summary>
    public static IEnumerator<Wait> Open() => Screens.ShowIE<GUI_PVP_RankUp>();

    protected override void Wire()
    {
        OnCloseAction = OnContinue;
        btn_close.Sound = null;
        btn_close.Tapped(OnContinue);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        if (User.IsMusicEnabled) SoundManager.Instance?.PlayMenuMusic(true);
        var tournament = PvPManager.gameMode!.tournamentData;
        trActual = tournament.RangeOrLowest(PvPManager.NeedToHandleLevelUpScore);
        // Without a lower range both badges show the same rank.
        trOld = tournament.GetPreviousTournamentRange(trActual.ScoreLimit) ?? trActual;
        bool isFirstTime = PvPManager.NeedToHandleLevelUpAddReward;
        reward = isFirstTime && PvPManager.LevelUpReward.Items.Count > 0 ? PvPManager.LevelUpReward : null;
        animShow.oldBadge.Show(trOld);
        animShow.newBadge.Show(trActual, lbl_newRankName);
        // The range's own reward goes first. The cell is filled even when goReward stays inactive.
        prize.Show(trActual.Reward.Items.Count > 0 ? trActual.Reward : reward);
        goReward.SetActive(reward != null);
        goRewardTaken.SetActive(!isFirstTime);

        Node.SetActive(false);
        yield return Wait.Seconds(0.33f);
        yield return Wait.For(base.Show([]));
        PvPManager.TrackRank(eEvent.RankUp, trActual);
        yield return Wait.For(UntilClosed());
    }

    /// <summary>Nothing to prepare: the clip itself fades the new badge in.</summary>
    protected override void PrepareShowAnim() { }

    protected override IEnumerator<Wait> PlayShowAnim()
    {
        // The old rank picks the name and the new one the grade: old rank 3 gives index 2,
        // "Silver". A rank outside 1 to 5 falls back to "Wood".
        string clip = "GUI_PVP_RankUp_" + clipNames[trOld.Rank is >= 1 and <= 5 ? trOld.Rank - 1 : 0];
        yield return Wait.For(animShow.Play(clip, trActual.Rank, RankBadge.LightOf(trActual), hasOld: true));
        // The popup may have gone while the clip ran, and its nodes must not be touched then.
        if (!IsAlive) yield break;
        goWords.SetActive(true);
        btn_close.Node.SetActive(true);
    }

    private IEnumerator<Wait> OnContinue()
    {
        if (!inputEnabled) yield break;
        // Cleared before the first wait, so that a second tap during the reward or the closing
        // ends at the check above.
        inputEnabled = false;
        Click();
        if (reward != null) yield return Await(Screens.ShowReward2D(reward, false));
        yield return Await(Screens.CloseIE(this));
    }
}
