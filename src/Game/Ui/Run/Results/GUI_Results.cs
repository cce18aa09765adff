using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The end of a story run: the score runs up, the cash is listed, supply crates are opened. The run's cash was paid before; only crates
/// and a video are paid here. Its one value is the run's <see cref="Result"/>.
/// </summary>
public sealed partial class GUI_Results : GUI_Base
{
    private const float Beat = 0.15f, OfferChance = 0.3f, CashOfferChance = 0.7f;

    private Result _results = null!;

    internal Result Result => _results;

    /// <summary>The currency that the video brings, when one is offered.</summary>
    private DVideo? offer;

    private static void Sound(SoundManager.eSoundClip2D clip) => SoundManager.Instance?.Play2D(clip);

    public override IEnumerator<Wait> Show(object?[] values)
    {
        _results = (Result)values[0]!;
        GameLogic.Instance?.vehicle?.vehicleSound?.Pause(true);
        GameLogic.Instance?.vehicle?.vehicleSound?.StopMusic();
        GameLogic.Instance?.roadObjectGenerator?.DeactivateAllObjects();
        btn_continue.Tapped(OnContinue);
        btn_video.Tapped(OnVideo);
        btnLoginToGC.Tapped(OnLogin);
        // The bar's amounts hold still until everything is paid.
        GUI_TopBar.IsRefreshingEnabled = false;
        Prepare();
        yield return Wait.For(base.Show([]));
        inputEnabled = false;

        var place = go_score_anim.Position;
        go_score_anim.SetActive(true);
        go_score_anim.Position = place with { X = 0, Y = 0 };
        var counting = SoundManager.Instance?.Play2DLoop(SoundManager.eSoundClip2D.GUI_ScoreCalc_01);
        yield return Wait.For(Run(AnimateScore()));
        counting.OrNone()?.Node.Destroy();
        yield return Wait.Seconds(Beat);
        if (_results.IsBestScore)
        {
            Sound(SoundManager.eSoundClip2D.GUI_Element_01);
            go_best_score.SetActive(true);
            yield return Wait.Seconds(Beat);
        }
        go_stat_hiscore.SetActive(true);
        yield return Wait.Seconds(Beat);

        Sound(SoundManager.eSoundClip2D.GUI_Element_02);
        yield return Wait.For(Run(GUIAnimation.PlayAnim(go_score_anim, go_score_anim.Position, go_score_anim.Parent!.Position, 10, 0)));
        yield return Wait.For(Run(GUIAnimation.PlayShake(go_score_anim, 5, 10)));
        go_cash_reward.SetActive(true);
        yield return Wait.For(Run(ListCash()));
        if (GameLogic.Instance is { } run && run.HasSupplyCrate()) yield return Wait.For(Run(OpenCrates(run.GetSupplyCrates())));
        OfferVideo();
        btn_continue.Node.SetActive(true);
        btn_continue.IsHighlighted = true;
        inputEnabled = true;
        GUI_TopBar.IsRefreshingEnabled = true;
        GUI_2D.Instance?.guiTopBar?.RefreshParams();
        UpdateLeaderboards();
        GUI_2D.Instance?.guiNotification?.ShowNotifications();
        if (GameLogic.Instance is { State: not GameLogic.eState.inprogress } && GUI_2D.Instance?.Need3DCamera() == false) SoundManager.Instance?.StopAll3D();
    }

    private void Prepare()
    {
        bool isCompleted = MissionSystem.needToHandleLevelUp;
        go_completed.SetActive(isCompleted);
        go_over.SetActive(!isCompleted);
        lbl_stage.SetText(StageName(_results.GameMode));
        lbl_score.Node.LocalEuler = new Vector3(0, 0, Rng.Effects.Range(-3f, 3f));
        lbl_hiscore.SetNumber(User.BestScore);
        lbl_score.SetNumber(0);
        // No button that does nothing: where there is no service, or the player is known to it, nobody signs in.
        btnLoginToGC.Node.SetActive(PluginManager.social is { } social && !social.IsLoggedIn(eSocialAdapter.GooglePlayServices));
        foreach (var row in rows) row.Hide();
        foreach (var hidden in (ReadOnlySpan<Node>)[go_score_anim, go_cash_reward, go_best_score, go_stat_hiscore, btn_continue.Node, go_offer, go_video_reward]) hidden.SetActive(false);
    }

    /// <summary>The stages of the story have numbers, everything else a name.</summary>
    private static string StageName(GameMode? entry)
    {
        if (entry is not { LevelMode: GameMode.eLevelMode.level }) return entry?.Name ?? "";
        int chapter = entry.tier == eTier.tier5 ? 5 : (int)entry.tier;
        return Localization.Localize("RESULTS_stage").Replace("{0}", Util.FormatCash(chapter)).Replace("{1}", Util.FormatCash(entry.levelID));
    }

    /// <summary>A second of rising numbers.</summary>
    private IEnumerator<Wait> AnimateScore()
    {
        Run(GUIAnimation.PlayShake(lbl_score.Node, 1, 5));
        for (float t = 0; t < 1;)
        {
            t = Math.Min(1, t + Clock.Delta);
            lbl_score.SetNumber((int)MathF.Round(t * _results.Score));
            yield return Wait.Frame;
        }
    }

    private IEnumerator<Wait> ListCash()
    {
        var result = _results;
        (StatRow Row, string Value, int Cash)[] list =
        [
            (stat_score, Util.FormatCash(result.Score), result.CashReward_score),
            (stat_kills, Util.FormatCash(result.Kills), result.CashReward_kills),
            (stat_collected, Util.FormatCash(result.CoinsCollected), result.CashReward_collected),
            (stat_vehicle, $"+{result.VehicleCashBonus}%", result.CashReward_vehicle),
            (stat_final_cash, "", result.CashReward),
            (stat_vipcash, "", result.CashRewardVIP),
        ];
        foreach (var (row, value, cash) in list)
        {
            Sound(SoundManager.eSoundClip2D.GUI_Element_01);
            row.Set(value, cash);
            yield return Wait.Seconds(row == stat_vehicle ? Beat : 0.05f);
        }
        if (result.GameMode is { skullCount: >= 1 } entry) stat_mission_completed.Set("x" + entry.skullCount, 0);
        yield return Wait.Seconds(Beat);
    }

    // ---- supply crates ----

    /// <summary>The first ten times with a fixed reward, however many crates there were; then each crate draws its own.</summary>
    private IEnumerator<Wait> OpenCrates(int count)
    {
        DReward? reward = null;
        if (GameDatas.USE_FIXREWARDS && User.RoadMysteryBoxCount < GameDatas.ResultsFixRewards.Count)
            reward = GameDatas.ResultsFixRewards[User.RoadMysteryBoxCount];
        else
            for (int i = 0; i < count; i++)
                if (GameDatas.GetRandomRoadMysteryBoxData()?.GetRandomReward(true) is { } drawn) reward = reward == null ? drawn : reward + drawn;
        User.RoadMysteryBoxCount++;
        CGame.needToSaveUserData = true;
        if (reward == null) yield break;
        GUI_2D.Instance?.SetTopBarCoins(User.Params[eItemID.coin]);
        GUI_2D.Instance?.SetTopBarGold(User.Params[eItemID.gold]);
        User.AddReward(reward, true);
        lbl_no_crates.Node.SetActive(false);
        foreach (var (item, amount) in reward.Items)
        {
            if (amount < 1) continue;
            Sound(SoundManager.eSoundClip2D.GUI_Reward_Item_01);
            crates.Add(card => GUI_Reward_Item.Fill(card, item, amount));
            yield return Wait.Seconds(0.25f);
        }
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

    private IEnumerator<Wait> OnLogin()
    {
        if (inputEnabled) PluginManager.social?.Login();
        yield break;
    }

    // ---- the video ----

    private void OfferVideo()
    {
        if (Rng.Effects.Value >= OfferChance) return;
        offer = GameDatas.GetVideo(Rng.Effects.Value < CashOfferChance ? DVideo.eType.coin : DVideo.eType.gold);
        if (offer?.Reward is not { } reward || reward.Items.Count == 0) return;
        Sound(SoundManager.eSoundClip2D.GUI_PopUp_Reward_Item_01);
        go_offer.SetActive(true);
        vq_video.Set(offer.Type == DVideo.eType.coin ? VQSpriteData.eVQSprite.cash_big : VQSpriteData.eVQSprite.gold_big);
        lblVideo.SetNumber(reward.Items.First().Value, "+");
    }

    public IEnumerator<Wait> OnVideo()
    {
        if (!inputEnabled || GUI_2D.Instance is not { } screens) yield break;
        string placement = offer!.Type == DVideo.eType.coin ? "Results_Cash" : "Results_Gold";
        yield return Wait.For(screens.Run(screens.WatchVideo(placement, OnVideoEnded)));
        // A video that was asked for is spent, watched or not; without one to show the offer stays.
        if (CGame.LastVideoAction != null) go_offer.SetActive(false);
    }

    private IEnumerator<Wait> OnVideoEnded()
    {
        if (offer == null || GUI_2D.Instance is not { } screens) yield break;
        var reward = offer.Reward;
        reward.SetItemAmount(new DItem(eItemID.vipPoint, 0), (int)VIPSystem.VIP_POINTS_REWARDED_VIDEO);
        go_offer.SetActive(false);
        yield return Wait.For(screens.Run(screens.GiveReward(reward)));
        if (IsAlive) go_video_reward.SetActive(true);
    }

    // ---- on ----

    /// <summary>To the garage when a stage was completed, else round again.</summary>
    public IEnumerator<Wait> OnContinue()
    {
        if (!inputEnabled || GUI_2D.Instance is not { } screens) yield break;
        inputEnabled = false;
        screens.guiNotification?.CloseNotification();
        if (MissionSystem.needToHandleLevelUp)
        {
            yield return Wait.For(screens.CloseIE(this));
            CGame.DestroyGamelogic();
            yield return Wait.For(screens.Run(screens.ShowIE<GUI_Loading>()));
            CGame.SetLevel(CGame.eLevel.Garage);
            yield break;
        }
        yield return Wait.For(screens.Run(GUI_CrossFader.Show()));
        yield return Wait.For(screens.Run(screens.ShowRateNowPopup(force: false)));
        yield return Wait.For(screens.CloseIE(this));
        if (CGame.Instance is { } root) root.Run(root.RestartGame());
    }

    public override void OnReactivate()
    {
        base.OnReactivate();
        GUI_2D.Instance?.HideTopBar();
    }
}
