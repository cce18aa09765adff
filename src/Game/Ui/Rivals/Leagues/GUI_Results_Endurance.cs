using Sorvik.Engine;
using static Sorvik.Game.SoundManager.eSoundClip2D;

namespace Sorvik.Game;

/// <summary>
/// The end of a league run: its figure, its cash, and the ranking, in which the player's row slides to its new place. Everything has
/// already been paid and posted. Its one value is the run's <see cref="Result"/>.
/// </summary>
public sealed partial class GUI_Results_Endurance : GUI_Base
{
    private const float Beat = 0.25f;

    /// <summary>The player's row before the run, from 0; -1 when he had none. The start screen notes it.</summary>
    public static int myRankIdxBeforeMatch;

    private GMEndurance gm = null!;
    private Routine? cr_refresh;

    /// <summary>Whether the intro has reached the ranking, and whether a group has arrived since it was last filled.</summary>
    private bool isRankingDue, hasNewGroup;

    public bool isRefreshing => cr_refresh is { IsRunning: true };

    /// <summary>The coroutine ends when the player can go on.</summary>
    public static IEnumerator<Wait> Open(Result result) => Screens.ShowIE<GUI_Results_Endurance>(result);

    internal override bool IsForRuns => true;

    protected override void Wire()
    {
        btn_restart.Commits(OnRestart);
        clock.ShowsSeconds = true;
        foreach (var later in (ReadOnlySpan<Node>)[go_score_anim, goRanking.Node, btn_restart.Node]) later.SetActive(false);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        GameLogic.Instance?.vehicle?.vehicleSound?.StopMusic();
        var result = Value<Result>(values, 0);
        gm = (GMEndurance)result.GameMode!;
        lbl_score.SetText(Localization.Localize(gm.Metric, Util.FormatCash((int)gm.FinalScore)));
        lbl_name.SetText(gm.Name);
        lbl_task.SetText(gm.Task_GameOverText);
        lbl_cash.SetText(Util.FormatCash(result.CashReward));
        lbl_vipCash.SetText(Util.FormatCash(result.CashRewardVIP));
        avatar.Show(User.SelectedAvatar);

        using var hold = HoldInput();
        using var amounts = GUI_TopBar.HoldAmounts();
        Screens.SetTopBarCoins(User.Params[eItemID.coin] - result.CashRewardWithDoubleCoins);
        yield return Wait.For(base.Show([]));
        if (!IsAlive) yield break;
        // The coroutine runs on this screen, so that closing the screen stops it.
        yield return Wait.For(Run(Present()));
        Screens.guiNotification?.ShowNotifications();
        if (GameLogic.Instance is { State: not GameLogic.eState.inprogress } && !Screens.Need3DCamera()) SoundManager.Instance?.StopAll3D();
    }

    private IEnumerator<Wait> Present()
    {
        go_score_anim.SetActive(true);
        go_score_anim.Position = go_score_anim.Position with { X = 0, Y = 0 };
        yield return Wait.Seconds(0.15f);
        Click(GUI_Element_02);
        yield return Wait.For(GUIAnimation.PlayAnim(go_score_anim, go_score_anim.LocalPosition, default, 10, 1));
        yield return Wait.For(GUIAnimation.PlayShake(go_score_anim, 5, 10));
        ShowLeague();
        foreach (var part in new[] { go_cash, go_vipCash, go_league })
        {
            yield return Wait.Seconds(Beat);
            part.SetActive(true);
        }
        yield return Wait.Seconds(Beat);
        btn_restart.Node.SetActive(true);
        Click(GUI_Element_01);
        EnduranceManager.Instance.LoadGroup(gm.levelID);
        isRankingDue = hasNewGroup = true;
    }

    private void ShowLeague() => medal.Show(EnduranceManager.Instance.GetLeagueID(gm.levelID), lbl_league_name);

    /// <summary>The ranking is filled again as soon as its rows have stopped sliding.</summary>
    public void OnGroupLoaded() => hasNewGroup = true;

    public override void Step()
    {
        base.Step();
        if (isRankingDue && hasNewGroup && !isRefreshing)
        {
            hasNewGroup = false;
            cr_refresh = Run(RefreshRanking());
        }
        btn_restart.IsEnabled = btn_restart.IsHighlighted = !isRefreshing;
    }

    /// <summary>Fills the ranking and slides the player's row. EnduranceManager reports the place to the quests.</summary>
    private IEnumerator<Wait> RefreshRanking()
    {
        var rows = EnduranceManager.Instance.GetRanks(gm.levelID);
        var slots = goRanking.rankingSlots;
        goRanking.Node.SetActive(true);
        goRanking.Show(rows);
        ShowLeague();
        int now = rows?.FindIndex(row => row.isMe) ?? -1;
        if (now < 0 || now >= slots.Length) yield break;
        int before = Math.Min(myRankIdxBeforeMatch < 0 ? rows!.Count - 1 : myRankIdxBeforeMatch, slots.Length - 1);
        if (before == now) yield break;

        // First all rows stand as they stood before the run.
        int step = Math.Sign(now - before);
        for (int i = before; i != now; i += step) slots[i].PutAt(slots[i + step]);
        slots[now].PutAt(slots[before]);
        slots[now].SetInFront(true);
        Run(slots[now].AnimateScore(gm._startEnduranceParam));
        yield return Wait.Seconds(0.2f);
        Click(GUI_StartPanel_Slide_01);
        Run(slots[now].SlideHome());
        for (int i = before; i != now; i += step)
        {
            Run(slots[i].SlideHome());
            yield return Wait.Seconds(0.05f);
        }
        yield return Wait.Seconds(1);
        slots[now].SetInFront(false);
    }

    /// <summary>To the stage's start screen, with the run built anew behind it.</summary>
    private IEnumerator<Wait> OnRestart()
    {
        if (Leave()) yield return Await(Screens.DriveAgain(this));
    }

    public IEnumerator<Wait> OnBackToMenu()
    {
        if (Leave()) yield return Await(Screens.LeaveRun());
    }

    private bool Leave()
    {
        if (!inputEnabled || isRefreshing) return false;
        inputEnabled = false;
        Screens.guiNotification?.CloseNotification();
        return true;
    }
}
