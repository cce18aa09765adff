using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The end of a story run: the score runs up, the cash is listed, supply crates are opened. Cash and crates were paid before; only a video
/// is paid here.
/// </summary>
public sealed partial class GUI_Results : GUI_Base
{
    private const float Beat = 0.15f, BandWidth = 4000;

    private static readonly Color won = Color.Rgb(0xE08A3A), lost = Color.Rgb(0x70303A), dusk = new(0.42f, 0.24f, 0.32f);

    private Result _results = null!;
    private GameMode? _gameMode;

    /// <summary>The player's amounts before the crates were opened.</summary>
    private int starterCoins, starterGolds;

    internal Result Result => _results;

    /// <summary>The coroutine ends when everything has been shown and the player can continue.</summary>
    public static IEnumerator<Wait> Open(Result result) => Screens.ShowIE<GUI_Results>(result);

    internal override bool IsForRuns => true;

    /// <summary>Captures the backdrop now, because the road is no longer drawn once this screen is on the stack.</summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        if (BlurredScreen.Take() is { } blurred) (road.Material, road.Color) = (blurred, dusk);
    }

    protected override void Wire()
    {
        go_hurry.Add<FastForward>();
        btn_continue.Commits(OnContinue);
        btn_video_cash.Commits(OnVideoCash);
        btn_video_gold.Commits(OnVideoGold);
        btnLoginToGC.Tapped(static () => PluginManager.social?.Login(eSocialAdapter.GooglePlayServices));
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        GameLogic.Instance?.vehicle?.vehicleSound?.Pause(true);
        GameLogic.Instance?.vehicle?.vehicleSound?.StopMusic();
        GameLogic.Instance?.roadObjectGenerator?.DeactivateAllObjects();
        _results = Value<Result>(values, 0);
        _gameMode = _results.GameMode;
        using var input = HoldInput();
        using var amounts = GUI_TopBar.HoldAmounts();
        Prepare();
        yield return Wait.For(base.Show([]));

        go_hurry.SetActive(true);
        yield return Wait.For(PresentScore());
        yield return Wait.For(ListCash());
        if (GameLogic.Instance?.HasSupplyCrate() == true) yield return Wait.For(OpenCrates(_results.CrateReward));
        yield return Wait.For(OfferVideo());
        go_hurry.SetActive(false);

        if (MissionSystem.needToHandleLevelUp) Celebrate();
        btn_continue.Node.SetActive(true);
        btn_continue.IsHighlighted = IsAlive;
        UpdateLeaderboards();
        Screens.guiNotification?.ShowNotifications();
        if (GameLogic.Instance is { State: not GameLogic.eState.inprogress } && !Screens.Need3DCamera())
            SoundManager.Instance?.StopAll3D();
    }

    private void Prepare()
    {
        // The "stage completed" banner comes last; until then a winner gets a neutral title.
        bool isWon = MissionSystem.needToHandleLevelUp;
        lbl_title.SetText(Localization.Localize(isWon ? "RESULTS_title" : "RESULTS_over"));
        lbl_continue.SetText(Localization.Localize(isWon ? "RESULTS_continue" : "RESULTS_again"));
        crateReward.Init(BandWidth, needFade: false);
        lbl_crates.SetText(GameLogic.Instance?.GetSupplyCrates() is > 0 and var crates
            ? $"x{crates}"
            : Localization.Localize("RESULTS_no_crates"));
        rays.Color = lost;
        lbl_stage.SetText(StageName(_gameMode));
        lbl_score.Node.LocalEuler = new Vector3(0, 0, Rng.Effects.Range(-3f, 3f));
        lbl_hiscore.SetNumber(User.BestScore);
        lbl_score.SetNumber(0);
        // The sign-in button shows only if there is a service and the player is not signed in.
        btnLoginToGC.Node.SetActive(PluginManager.social is { } social && !social.IsLoggedIn(eSocialAdapter.GooglePlayServices));
        ReadOnlySpan<Node> comingLater =
        [
            go_score_anim, go_cash_reward, go_best_score, go_stat_hiscore, btn_continue.Node, go_completed, stat_score.go, stat_kills.go,
            stat_collected.go, stat_vehicle.go, stat_final_cash.go, stat_vipcash.go, stat_mission_completed.go, go_hurry,
            btn_video_cash.Node, btn_video_gold.Node, go_video_reward_cash, go_video_reward_gold,
        ];
        foreach (var part in comingLater) part.SetActive(false);
        go_ranking.SetActive(false);
        go_ranking_notAvailable.SetActive(false);
        foreach (var slot in rankingSlots) slot.go.SetActive(false);
    }

    /// <summary>Replaces the title with the "stage completed" banner.</summary>
    private void Celebrate()
    {
        lbl_title.Node.SetActive(false);
        go_completed.SetActive(true);
        Click(SoundManager.eSoundClip2D.GUI_MapBadge_Complete_01);
        rays.Color = won;
    }

    /// <summary>Counts the score up in the middle of the screen, then moves its panel into place.</summary>
    private IEnumerator<Wait> PresentScore()
    {
        go_score_anim.SetActive(true);
        go_score_anim.Position = go_score_anim.Position with { X = 0, Y = 0 };
        var counting = SoundManager.Instance?.Play2DLoop(SoundManager.eSoundClip2D.GUI_ScoreCalc_01);
        yield return Wait.For(AnimateScore());
        counting.OrNull()?.Node.Destroy();
        yield return Wait.Seconds(Beat);
        if (_results.IsBestScore)
        {
            Click(SoundManager.eSoundClip2D.GUI_Element_01);
            go_best_score.SetActive(true);
            yield return Wait.Seconds(Beat);
        }
        yield return Wait.Seconds(Beat);
        go_stat_hiscore.SetActive(true);
        yield return Wait.Seconds(Beat);

        Click(SoundManager.eSoundClip2D.GUI_Element_02);
        yield return Wait.For(GUIAnimation.PlayAnim(go_score_anim, go_score_anim.Position, go_score_anim.Parent!.Position, 10, 0));
        yield return Wait.For(GUIAnimation.PlayShake(go_score_anim, 5, 10));
    }

    /// <summary>The stages of the story have numbers, everything else a name.</summary>
    private static string StageName(GameMode? entry)
    {
        if (entry is not { LevelMode: GameMode.eLevelMode.level }) return entry?.Name ?? "";
        int chapter = entry.tier == eTier.tier5 ? 5 : (int)entry.tier;
        return Localization.Localize("RESULTS_stage", chapter, entry.levelID);
    }

    /// <summary>Counts the score up over one second.</summary>
    private IEnumerator<Wait> AnimateScore()
    {
        var place = lbl_score.Node.LocalPosition;
        var shake = Run(GUIAnimation.PlayShake(lbl_score.Node, 1, 5));
        for (float t = 0; t < 1;)
        {
            t = Math.Min(1, t + Clock.Delta);
            lbl_score.SetNumber((int)MathF.Round(t * _results.Score));
            yield return Wait.Frame;
        }
        // The shake runs in real time. When the show is sped up it would outlast the count and pin the label while its panel moves.
        shake.Stop();
        lbl_score.Node.LocalPosition = place;
    }

    private IEnumerator<Wait> ListCash()
    {
        var result = _results;
        go_cash_reward.SetActive(true);
        (Comp_Stat Row, string Value, int Cash)[] earned =
        [
            (stat_score, Util.FormatCash(result.Score), result.CashReward_score),
            (stat_kills, Util.FormatCash(result.Kills), result.CashReward_kills),
            (stat_collected, Util.FormatCash(result.CoinsCollected), result.CashReward_collected),
            (stat_vehicle, $"+{result.VehicleCashBonus}{Localization.Percent}", result.CashReward_vehicle),
        ];
        foreach (var (row, value, cash) in earned)
        {
            Click(SoundManager.eSoundClip2D.GUI_Element_01);
            yield return Wait.For(row.Set(value, cash));
        }
        yield return Wait.Seconds(0.1f);
        yield return Wait.For(stat_final_cash.Set("", result.CashReward));
        yield return Wait.For(stat_vipcash.Set("", result.CashRewardVIP));
        if (_gameMode is { skullCount: >= 1 } entry) yield return Wait.For(stat_mission_completed.Set("x" + entry.skullCount, 0));
        Click(SoundManager.eSoundClip2D.GUI_Element_01);
        yield return Wait.Seconds(Beat);
    }

    // ---- supply crates ----

    private IEnumerator<Wait> OpenCrates(DReward? reward)
    {
        int Before(eItemID currency) => User.Params[currency] - (reward?.GetItemAmount(new DItem(currency, 0)) ?? 0);
        (starterCoins, starterGolds) = (Before(eItemID.coin), Before(eItemID.gold));
        Screens.SetTopBarCoins(starterCoins);
        Screens.SetTopBarGold(starterGolds);
        go_closed_crates.SetActive(false);
        yield return Wait.For(crateReward.IE_ShowReward(reward));
    }

    // ---- the games service ----

    /// <summary>The player's bests, this run included.</summary>
    private static void UpdateLeaderboards()
    {
        if (PluginManager.social is not { } social) return;
        social.SubmitScore(eLeaderboard.SurvivalHighscore, User.BestScore);
        social.SubmitScore(eLeaderboard.SurvivalBestCombo, User.BestCombo);
        social.SubmitScore(eLeaderboard.SurvivalBestDistance, (long)User.BestDistance);
        social.SubmitScore(eLeaderboard.SurvivalBestKills, User.BestKills);
    }

    // ---- leaving ----

    public IEnumerator<Wait> OnContinue() => MissionSystem.needToHandleLevelUp ? OnBackToMenu() : OnRestart();

    /// <summary>Returns to the menus; after a completed stage its reward follows in the garage.</summary>
    public IEnumerator<Wait> OnBackToMenu()
    {
        if (Leave()) yield return Await(Screens.LeaveRun());
    }

    /// <summary>Rebuilds the run and opens the stage's start screen.</summary>
    public IEnumerator<Wait> OnRestart()
    {
        if (!Leave()) yield break;
        yield return Await(GUI_CrossFader.Show());
        yield return Await(Screens.ShowRateNowPopup(force: false));
        yield return Await(Screens.DriveAgain(this));
    }

    /// <summary>False while the screen takes no taps, or is being left already.</summary>
    private bool Leave()
    {
        if (!inputEnabled) return false;
        inputEnabled = false;
        Screens.guiNotification?.CloseNotification();
        return true;
    }

    public override void OnReactivate()
    {
        base.OnReactivate();
        Screens.HideTopBar();
    }
}
