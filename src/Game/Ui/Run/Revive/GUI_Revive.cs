using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Offers a revive for six seconds, for a video or for gold; the first one is free. <see cref="GameLogic"/> opens it a few seconds after a
/// death.
/// </summary>
public sealed partial class GUI_Revive : GUI_Base
{
    private const float MAX_TIME = 6;
    private const string ShowClip = "Revive_Show", HideClip = "Revive_Hide";

    /// <summary>Seconds after which a video that neither appears nor reports back counts as failed.</summary>
    private const float VideoPatience = 10;

    private int gold;
    private GameLogic.eState state;
    private float actualTime = MAX_TIME, waitedForVideo;
    private int lastTime = -1;
    private bool isVideoPlaying, isOver;

    /// <summary>Whether the countdown restarts the next time this popup returns to the front.</summary>
    private bool needToRestartTimer = true;

    private static VehicleSound? Sound => GameLogic.Instance?.vehicle?.vehicleSound;

    /// <summary>The coroutine ends when the popup is fully shown.</summary>
    /// <param name="death">How the run ended.</param>
    public static IEnumerator<Wait> Open(int revivesSoFar, int gold, GameLogic.eState death) =>
        Screens.ShowIE<GUI_Revive>(revivesSoFar, gold, death);

    protected override void Wire()
    {
        OnCloseAction = OnClose;
        // Who still steers with clicks, or wants to pause, has not seen the offer yet.
        GuardBackKey();
        btn_bgr.Add(new SafetyCatch());
        compVideo.btn.Commits(OnContinueVideo);
        compGold.btn.Commits(OnContinueGold);
        compTut.btn.Commits(OnContinueGold);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        Sound?.MuteMusic();
        GameLogic.Instance?.hud?.HideEndOfGameComponents(true, -1);
        (gold, state) = (Value<int>(values, 1), Value<GameLogic.eState>(values, 2));
        if (!User.IsCompletedTutorial(MenuTutorial.eID.revive)) gold = 0;
        bool isFree = gold == 0;
        compVideo.Fill(!isFree, GameDatas.REVIVE_FUEL_1, GameDatas.REVIVE_ARMOR_1);
        compGold.Fill(!isFree, GameDatas.REVIVE_FUEL_2, GameDatas.REVIVE_ARMOR_2);
        compTut.Fill(isFree, GameDatas.REVIVE_FUEL_2, GameDatas.REVIVE_ARMOR_2);
        compGold.lbl_price.SetNumber(gold);
        compTut.lbl_price.SetNumber(gold);
        lbl_hint.SetText(isFree ? "" : Localization.Localize("REVIVE_hint"));
        ShowWealth();
        ShowTime();
        yield return Wait.For(base.Show([]));
        if (!isFree || !inputEnabled) yield break;
        User.RemoveTutorial(MenuTutorial.eID.revive);
        MenuTutorial.Start(MenuTutorial.eID.revive);
    }

    private void ShowWealth() =>
        lbl_wealth.SetText(gold == 0 ? "" : Localization.Localize("REVIVE_wealth", Util.FormatCash(User.Params[eItemID.gold])));

    protected override IEnumerator<Wait> PlayShowAnim()
    {
        Click(SoundManager.eSoundClip2D.GUI_PopUp_Base_01);
        return Play(ShowClip);
    }

    protected override IEnumerator<Wait> PlayHideAnim() => Play(HideClip);

    private IEnumerator<Wait> Play(string clip)
    {
        goAnim!.SetActive(true);
        anim.Play(clip);
        yield return Wait.Seconds(anim.LengthOf(clip));
    }

    /// <summary>
    /// Also called when the coasting car picks up fuel: the offer closes with its spotlight and all that was opened from it, and the free
    /// revive is kept.
    /// </summary>
    public override IEnumerator<Wait> Hide()
    {
        if (User.ActualTutorialId == MenuTutorial.eID.revive)
        {
            (User.ActualTutorialId, MenuTutorial.ActualTutorialIdx) = (MenuTutorial.eID.none, 0);
            Screens.CloseImmediate<GUI_MenuHighlight>();
        }
        Screens.CloseAbove(this);
        return base.Hide();
    }

    public override void Step()
    {
        base.Step();
        waitedForVideo = isVideoPlaying && Screens.GetActualGUI() == this ? waitedForVideo + Clock.RealDelta : 0;
        if (waitedForVideo > VideoPatience) isVideoPlaying = false;
        // The countdown waits for whatever the player looks at in front of it.
        if (!inputEnabled || isVideoPlaying || isOver || Screens.GetActualGUI() != this) return;
        if (Screens.tappedObject == btn_bgr) OnBgr();
        ShowTime();
        actualTime -= Clock.Delta;
        if (actualTime <= 0) Launch(CheckAndClose());
    }

    private void OnBgr()
    {
        btn_bgr.Get<SafetyCatch>()?.Confirm();
        actualTime -= 1;
        Click(SoundManager.eSoundClip2D.GUI_Button_Close_01);
    }

    private void ShowTime()
    {
        pb_revive.FilledShare = 1 - actualTime / MAX_TIME;
        int seconds = Math.Max(0, (int)MathF.Round(actualTime));
        if (seconds == lastTime) return;
        lastTime = seconds;
        lbl_time.SetNumber(seconds);
        psHighlight.Play();
        if (inputEnabled) Click(SoundManager.eSoundClip2D.GUI_Element_02);
    }

    private IEnumerator<Wait> CheckAndClose()
    {
        if (actualTime > 0 || isOver) yield break;
        isOver = true;
        Sound?.StopMusic();
        pb_revive.FilledShare = 1;
        inputEnabled = false;
        yield return Await(Screens.CloseIE(this));
        // The coasting car may have picked up fuel meanwhile, which revives the run.
        if (GameLogic.Instance is { CanRevive: true } run) run.OnEndGame();
    }

    /// <summary>The back key lets the time run out.</summary>
    private IEnumerator<Wait> OnClose()
    {
        actualTime = Math.Min(actualTime, 0.05f);
        yield break;
    }

    /// <summary>Also handles the free revive, whose price is 0.</summary>
    public IEnumerator<Wait> OnContinueGold()
    {
        if (actualTime <= 0 || isVideoPlaying || GameLogic.Instance is not { CanRevive: true } run)
            yield break;
        int missing = gold - User.Params[eItemID.gold];
        if (missing > 0)
        {
            run.hud?.Node.SetActive(false);
            yield return Await(GUI_NotEnoughPopup.Open(eItemID.gold, missing));
            yield break;
        }
        // Nothing may end the run once it is paid.
        isOver = true;
        Click(SoundManager.eSoundClip2D.GUI_Button_Buy_01);
        User.Params[eItemID.gold] -= gold;
        User.OnParamChanged();
        MenuTutorial.Complete(MenuTutorial.eID.revive, true);
        AdminTool.Instance.AddTransactionToBulk(eItemID.gold, gold, "Revive");
        yield return Await(run.Revive(state, GameDatas.REVIVE_FUEL_2, GameDatas.REVIVE_ARMOR_2));
    }

    public IEnumerator<Wait> OnContinueVideo()
    {
        if (actualTime <= 0 || isVideoPlaying) yield break;
        bool isOnline = Screens.IsInternetReachable();
        isVideoPlaying = isOnline && PluginManager.ads?.HasCachedRewardedVideo(true) == true;
        // After the no-internet warning the countdown starts again; after the no-video warning it goes on where it stood.
        needToRestartTimer = isVideoPlaying || !isOnline;
        yield return Await(Screens.WatchVideo("Revive", OnVideoEnded, OnVideoFailed, isAlwaysAllowed: true));
    }

    private IEnumerator<Wait> OnVideoEnded()
    {
        (isVideoPlaying, isOver) = (false, true);
        VIPSystem.Instance.AddPoints(VIPSystem.VIP_POINTS_REWARDED_VIDEO);
        User.OnParamChanged();
        if (GameLogic.Instance is { } run)
            yield return Await(run.Revive(state, GameDatas.REVIVE_FUEL_1, GameDatas.REVIVE_ARMOR_1));
    }

    private IEnumerator<Wait> OnVideoFailed()
    {
        isVideoPlaying = false;
        yield break;
    }

    public override void OnReactivate()
    {
        base.OnReactivate();
        if (needToRestartTimer && !isVideoPlaying) actualTime = MAX_TIME;
        needToRestartTimer = true;
        ShowWealth();
        GameLogic.Instance?.hud?.Node.SetActive(true);
    }
}
