/*
 * Adapts the shared results sequence in ModeResults to a turret ride. The verdict comes from the
 * skull count, but each row comes from its own mission, so a won ride can still show failed rows.
 * Both read the game mode through gm, which is null when the run had another mode; the verdict is
 * then failed and no row appears.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The end of a turret ride: a row for each mission. Its one way out is the ride's start screen.</summary>
public sealed class GUI_Results_Turret : ModeResults
{
    public const string ANIM_COMPLETED = "GUI_Results_Turret_Star_Complete", ANIM_FAILED = "GUI_Results_Turret_Star_Failed";

    private readonly MissionElementTurret[] missions = new MissionElementTurret[RowCount];
    private Button btn_restart = null!;

    private GMTurret? gm => _results.GameMode as GMTurret;

    /// <summary>The coroutine ends when the player can go on.</summary>
    public static IEnumerator<Wait> Open(Result result) => Screens.ShowIE<GUI_Results_Turret>(result);

    protected override (string, string) RowClips => (ANIM_COMPLETED, ANIM_FAILED);
    protected override bool IsCompleted => gm?.GetSkullCount() > 0;
    /// <summary>
    /// With two missions, row 2 yields null: AnimateMissions skips it without a pause and it stays
    /// hidden. A null gm makes the comparison false, which gives null as well.
    /// </summary>
    protected override bool? IsRowCompleted(int index) => index < gm?.missions.Count ? gm.IsMissionFinished(index) : null;

    protected override void Layout(Area screen) =>
        Page(screen, ("RESULTS_turret_won", "RESULTS_turret_lost"),
            (strip, i) => missions[i] = MissionElementTurret.In(strip, isResult: true))
            .CutRight(380).Button(out btn_restart, "RESULTS_continue", PlateColor.Yellow, Key.Enter);

    protected override void Wire()
    {
        (btn_restart.Sound, btn_restart.IsHighlighted) = (null, true);
        btn_restart.Commits(OnRestart);
    }

    /// <summary>
    /// Show calls this before it stores the new _results, so nothing here may rely on gm.
    /// </summary>
    protected override void StopRunSounds()
    {
        var vehicle = GameLogic.Instance?.vehicle;
        vehicle?.vehiclePhysics.MuteSoundEffects();
        RoadObjectGenerator.Instance?.DeactivateAllObjects();
        vehicle?.vehicleSound?.StopMusic();
        vehicle?.vehicleSound?.Pause(true);
    }

    public override void RefreshMissions()
    {
        for (int i = 0; i < missions.Length; i++)
        {
            // A non-null answer also proves that gm is set, which the gm! below relies on.
            if (IsRowCompleted(i) is not { } isDone) continue;
            missions[i].Refresh(gm!, i);
            missions[i].SetCompleted(isDone);
        }
    }
}
