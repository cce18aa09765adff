using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The pause popup: resume, or give up and lose what it says. <see cref="GameLogic"/> opens it when the player pauses or the window loses
/// focus.
/// </summary>
public sealed partial class GUI_Pause : GUI_Base
{
    private static GameMode.eLevelMode Mode => GameLogic.Instance?.gameMode?.LevelMode ?? GameMode.eLevelMode.level;

    /// <summary>The stage is paid when the ride ends by itself, and lost with it before.</summary>
    private static bool IsStageWon =>
        Mode == GameMode.eLevelMode.level && GameLogic.Instance?.gameMode is { missions.Count: > 0 } stage &&
        Enumerable.Range(0, stage.missions.Count).All(stage.IsMissionFinished);

    private static VehicleSound? Sound => GameLogic.Instance?.vehicle?.vehicleSound;

    /// <summary>The keys that pause.</summary>
    public static bool IsKeyPressed => Input.WentDown(Key.Escape) || Input.WentDown(Key.P);

    /// <summary>The coroutine ends when the popup is fully shown.</summary>
    public static IEnumerator<Wait> Open() => Screens.ShowIE<GUI_Pause>();

    protected override void Wire()
    {
        OnCloseAction = OnResume;
        btn_resume.Tapped(OnResume);
        btn_garage?.Commits(OnGarage);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        lbl_hint.SetText(IsStageWon ? Localization.Localize("PAUSE_won") : HintDatas.GetRandomHint());
        lbl_loss.SetText(Localization.Localize($"PAUSE_lose_{Mode}"));
        Sound?.Pause(true);
        Sound?.MuteMusicFull();
        yield return Wait.For(base.Show([]));
    }

    /// <summary>Escape and P resume the run, even while a tutorial has disabled the back key.</summary>
    public override void Step()
    {
        base.Step();
        if (IsKeyPressed && Screens.GetActualGUI() == this) RunAction(OnResume);
    }

    /// <summary>Resumes the run. Time stays stopped until the popup has closed; the state change then releases it.</summary>
    public IEnumerator<Wait> OnResume()
    {
        if (!inputEnabled) yield break;
        yield return Await(Close());
        Screens.HideTopBar();
        Screens.HideBackgrounds(isForce: false);
        if (GameLogic.Instance is not { } run) yield break;
        // The opening shot goes on without the HUD, and starts the run by itself.
        if (!run.IsPlayingIntro) run.hud?.Resume();
        if (run.State == GameLogic.eState.paused)
            run.ChangeState(run.IsPlayingIntro ? GameLogic.eState.waitToStart : GameLogic.eState.inprogress);
        Sound?.Pause(false);
        Sound?.UnMuteMusic();
    }

    /// <summary>Abandons the run: there are no results, and its mission progress is undone.</summary>
    public IEnumerator<Wait> OnGarage()
    {
        if (!inputEnabled) yield break;
        inputEnabled = false;
        yield return Await(Screens.LeaveRun());
    }
}
