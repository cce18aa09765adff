using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The run stands still: go on, or give it up. The run's root opens it when the player pauses or looks away, and hides the HUD meanwhile.
/// </summary>
public sealed partial class GUI_Pause : GUI_Base
{
    private static VehicleSound? Sound => GameLogic.Instance?.vehicle?.vehicleSound;

    /// <summary>The keys that pause.</summary>
    public static bool IsKeyPressed => Input.WentDown(Key.Escape) || Input.WentDown(Key.P);

    /// <summary>Ends when it is up.</summary>
    public static IEnumerator<Wait> Open() => Screens.ShowIE<GUI_Pause>();

    protected override void Wire()
    {
        OnCloseAction = OnResume;
        btn_resume.Tapped(OnResume);
        btn_garage.Tapped(OnGarage);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        lbl_hint.SetText(HintDatas.GetRandomHint());
        Sound?.Pause(true);
        Sound?.MuteMusicFull();
        yield return Wait.For(base.Show([]));
    }

    /// <summary>They end the pause too, also while a tutorial that waits for its deed has taken the back key away.</summary>
    public override void Step()
    {
        base.Step();
        if (IsKeyPressed && Screens.GetActualGUI() == this) Answer(OnResume);
    }

    /// <summary>Time stands still until the road can be seen again: the run's root lets it go with the change of its state.</summary>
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

    /// <summary>The run never happened: no results, and its missions are as far as they were before.</summary>
    public IEnumerator<Wait> OnGarage()
    {
        if (!inputEnabled) yield break;
        MissionSystem.OnMatchCanceled();
        yield return Await(Close());
        CGame.DestroyGamelogic();
        yield return Await(GUI_Loading.Open());
        CGame.SetLevel(CGame.eLevel.Garage);
    }
}
