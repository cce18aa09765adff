using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The end of a challenge or a turret ride: the verdict flies in, three rows are stamped one by one, and a crate shows the reward. The run
/// has paid it already. Its one value is the run's <see cref="Result"/>.
/// </summary>
public abstract partial class ModeResults : GUI_Base
{
    protected const int RowCount = 3;
    private const float BandWidth = 4000, RowPause = 0.25f;

    protected Result _results = null!;

    /// <summary>The verdict that is shown: <see cref="goCompletedAnim"/> or <see cref="goFailedAnim"/>.</summary>
    private Node go_score_anim = null!;

    /// <summary>The names of a row's two clips.</summary>
    protected abstract (string Completed, string Failed) RowClips { get; }

    protected abstract bool IsCompleted { get; }

    /// <summary>Null for a row that has nothing to show.</summary>
    protected abstract bool? IsRowCompleted(int index);

    /// <summary>Stops the sounds of the run behind the screen.</summary>
    protected abstract void StopRunSounds();

    public abstract void RefreshMissions();

    internal override bool IsForRuns => true;

    public override IEnumerator<Wait> Show(object?[] values)
    {
        using var hold = HoldInput();
        using var amounts = GUI_TopBar.HoldAmounts();
        StopRunSounds();
        _results = Value<Result>(values, 0);
        Prepare();
        yield return Wait.For(base.Show([]));
        if (IsUp) yield return Wait.For(PresentVerdict());
        if (IsUp) yield return Await(AnimateMissions());
        if (IsUp) yield return Await(crateReward.IE_ShowReward(_results.CrateReward));
        if (!IsUp) yield break;
        goWayOn.SetActive(true);
        Screens.guiNotification?.ShowNotifications();
        amounts.Dispose();
        Screens.guiTopBar?.RefreshParams();
        if (GameLogic.Instance is { State: not GameLogic.eState.inprogress } && !Screens.Need3DCamera()) SoundManager.Instance?.StopAll3D();
    }

    private void Prepare()
    {
        crateReward.Init(BandWidth, needFade: false);
        goCompleted.SetActive(IsCompleted);
        goFailed.SetActive(!IsCompleted);
        go_score_anim = IsCompleted ? goCompletedAnim : goFailedAnim;
        foreach (var label in lblNames) label.SetText(_results.GameMode!.Name);
        foreach (var picture in pictures) picture.Still = ModePictures.Of(_results.GameMode!);
        RefreshMissions();
        foreach (var part in (ReadOnlySpan<Node>)[go_score_anim, goWayOn, .. rows]) part.SetActive(false);
    }

    private IEnumerator<Wait> PresentVerdict()
    {
        var verdict = go_score_anim;
        verdict.SetActive(true);
        verdict.Position = verdict.Position with { X = 0, Y = 0 };
        yield return Wait.Seconds(0.15f);
        if (!IsUp) yield break;
        Click(SoundManager.eSoundClip2D.GUI_Element_02);
        yield return Wait.For(GUIAnimation.PlayAnim(verdict, verdict.Position, verdict.Parent!.Position, 10, 0));
        if (IsUp) yield return Wait.For(GUIAnimation.PlayShake(verdict, 5, 10));
    }

    public IEnumerator<Wait> AnimateMissions()
    {
        for (int i = 0; i < RowCount; i++)
        {
            if (IsRowCompleted(i) is not { } isDone) continue;
            yield return Wait.Seconds(RowPause);
            if (!IsUp) yield break;
            rows[i].SetActive(true);
            rows[i].Get<AnimationPlayer>()!.Play(isDone ? RowClips.Completed : RowClips.Failed);
            Click(isDone ? SoundManager.eSoundClip2D.GUI_PopUp_Star_01 : SoundManager.eSoundClip2D.GUI_Element_02);
        }
    }

    /// <summary>Rebuilds the run and opens its start screen.</summary>
    public IEnumerator<Wait> OnRestart()
    {
        if (Leave()) yield return Await(Screens.DriveAgain(this));
    }

    public IEnumerator<Wait> OnBackToMenu()
    {
        if (Leave()) yield return Await(Screens.LeaveRun());
    }

    /// <summary>False while the screen takes no taps, or is being left already.</summary>
    private bool Leave()
    {
        if (!inputEnabled) return false;
        inputEnabled = false;
        Click();
        Screens.guiNotification?.CloseNotification();
        return true;
    }
}
