using Sorvik.Engine;
using static Sorvik.Game.SoundManager.eSoundClip2D;

namespace Sorvik.Game;

/// <summary>Shows how a duel has moved the player's points, on a bar from the rank below his to the one above.</summary>
public sealed partial class GUI_PVP_ScoreChanged : GUI_Base
{
    private const float CountSeconds = 1.5f;

    private float oldScore, newScore;

    /// <summary>The old and the new points as shares of the bar.</summary>
    public float progress_base, progress_new;

    private AudioSource? _soundLoop;

    /// <summary>The coroutine ends when the points have been counted; before a rank-up the popup has closed itself by then.</summary>
    public static IEnumerator<Wait> Open() => Screens.ShowIE<GUI_PVP_ScoreChanged>();

    private bool IsRising => progress_base < progress_new;

    protected override void Wire()
    {
        OnCloseAction = OnClose;
        (btnBgr.Sound, btnBgr.Shortcut) = (null, Key.Enter);
        btnBgr.Tapped(OnClose);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        Prepare(PvPManager.gameMode!.tournamentData);
        using (HoldInput())
        {
            yield return Wait.For(base.Show([]));
            yield return Wait.Seconds(0.5f);
            if (IsAlive && Node.ActiveInTree) yield return Wait.For(ShowChangeIE());
        }
        if (!IsAlive) yield break;
        lblTapToContinue.SetActive(true);
        if (PvPManager.NeedToHandleLevelUpScore >= 1 || !Node.ActiveInTree) yield return Wait.For(OnClose());
    }

    private void Prepare(PVPTournamentData td)
    {
        (oldScore, newScore) = (td.LastScore, td.Points());
        var actual = td.RangeOrLowest(oldScore);
        var previous = td.GetPreviousTournamentRange(actual.ScoreLimit) ?? actual;
        var next = td.GetNextTournamentRange(actual.ScoreLimit) ?? actual;
        goPreviousRank.Show(previous);
        goActualRank.Show(actual);
        goNextRank.Show(next);

        float span = next.ScoreLimit - previous.ScoreLimit;
        float Share(float points) => span == 0 ? 1 : Math.Clamp((points - previous.ScoreLimit) / span, 0, 1);
        (progress_base, progress_new) = (Share(oldScore), Share(newScore));
        MoveAlongBar(goActualRank.Node, span == 0 ? 0 : Share(actual.ScoreLimit));
        // The lowest and the highest rank are their own neighbors, and would be drawn twice.
        goPreviousRank.Node.SetActive(!ReferenceEquals(previous, actual));
        goNextRank.Node.SetActive(!ReferenceEquals(next, actual));

        bool isFalling = progress_new < progress_base;
        (showFrom, hideTo) = IsRising ? (Side.Bottom, Side.Top) : (Side.Top, Side.Bottom);
        lbl_score_lost.SetText(Localization.Translate("You've lost {0} {0:point|points}.", (int)(oldScore - newScore)));
        lbl_score_gain.SetText(Localization.Translate("You've gained {0} {0:point|points}.", (int)(newScore - oldScore)));
        goUp.SetActive(IsRising);
        pb_up.Node.SetActive(IsRising);
        goDown.SetActive(isFalling);
        pb_down.Node.SetActive(isFalling);
        pb_base.FilledShare = pb_up.FilledShare = pb_down.FilledShare = progress_base;
        ShowScore(0);
    }

    private IEnumerator<Wait> ShowChangeIE()
    {
        _soundLoop = SoundManager.Instance?.Play2DLoop(GUI_ScoreCalc_01);
        for (float t = 0; t < 1 && IsAlive;)
        {
            t = Math.Min(1, t + Clock.Delta / CountSeconds);
            (IsRising ? pb_up : pb_base).FilledShare = ShowScore(t);
            if (IsRising && !psUpSparksAnim.IsPlaying) psUpSparksAnim.Play();
            yield return Wait.Frame;
        }
        StopCounting();
        if (!IsAlive) yield break;
        if (IsRising)
        {
            pb_base.FilledShare = progress_new;
            psUpFlash.Play();
            Click(GUI_PopUp_Hit_02);
            yield return Wait.Seconds(1);
        }
        pb_down.Node.OrNull()?.SetActive(false);
        pb_up.Node.OrNull()?.SetActive(false);
    }

    /// <summary>Shows the points at t (0 to 1) of the count above the bar's end. Returns how far the bar is filled.</summary>
    private float ShowScore(float t)
    {
        float share = float.Lerp(progress_base, progress_new, t);
        MoveAlongBar(goScore, share);
        lbl_score.SetText(Util.FormatCash((int)float.Lerp(oldScore, newScore, t)));
        return share;
    }

    private static void MoveAlongBar(Node node, float share) =>
        node.LocalPosition = node.LocalPosition with { X = (share - 0.5f) * BarWidth };

    private void StopCounting() => _soundLoop.OrNull()?.Node.Destroy();

    protected override void OnDisabled() => StopCounting();

    private IEnumerator<Wait> OnClose()
    {
        if (inputEnabled) Click();
        return Close();
    }
}
