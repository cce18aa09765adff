/*
 * Supplies what the shared results sequence in ModeResults needs for a challenge. The star count
 * in _results decides the verdict and which rows pass, while the game mode supplies the reward
 * shown in each row. Layout has to fill missions and the button first, because Wire and
 * RefreshMissions use them without a null check.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The end of a challenge: a row for each star. The button leads to another try, the back key to the menus.</summary>
public sealed class GUI_Results_Challenge : ModeResults
{
    public const string ANIM_COMPLETED = "GUI_Results_Challenge_Star_Complete", ANIM_FAILED = "GUI_Results_Challenge_Star_Failed";

    private readonly MissionElementChallenge[] missions = new MissionElementChallenge[RowCount];
    private Button btn_continue = null!;

    private GMChallenge? gmChallenge => _results.GameMode as GMChallenge;

    /// <summary>The coroutine ends when the player can go on.</summary>
    public static IEnumerator<Wait> Open(Result result) => Screens.ShowIE<GUI_Results_Challenge>(result);

    protected override (string, string) RowClips => (ANIM_COMPLETED, ANIM_FAILED);
    protected override bool IsCompleted => _results.Stars >= 1;
    /// <summary>
    /// Rows count from 0: with two stars, rows 0 and 1 pass and row 2 fails. The answer is never
    /// null, so AnimateMissions stamps all three rows.
    /// </summary>
    protected override bool? IsRowCompleted(int index) => index < _results.Stars;

    protected override void Layout(Area screen)
    {
        var wayOn = Page(screen, ("RESULTS_challenge_won", "RESULTS_challenge_lost"),
            (strip, i) => missions[i] = MissionElementChallenge.In(strip, i, isResult: true));
        // The button gets up to 380 but leaves 190 for the back hint: a strip 500 wide gives it
        // 310.
        wayOn.CutRight(Math.Min(380, wayOn.Width - 190)).Button(out btn_continue, "RESULTS_continue", PlateColor.Yellow, Key.Enter);
        var back = wayOn.Inset(0, 28);
        back.CutLeft(64, 10).KeyCap("KEY_back");
        back.Text("RESULTS_to_map", TextRole.Body.Soft, TextAlign.Left);
    }

    protected override void Wire()
    {
        OnCloseAction = OnBackToMenu;
        GuardBackKey();
        (btn_continue.Sound, btn_continue.IsHighlighted) = (null, true);
        // OnRestart plays its click in Leave, so the button itself carries no sound.
        btn_continue.Commits(OnRestart);
    }

    protected override void StopRunSounds() => GameLogic.Instance?.vehicle?.vehicleSound?.StopMusic();

    public override void RefreshMissions()
    {
        for (int i = 0; gmChallenge != null && i < missions.Length; i++)
        {
            // GetRewardAt is asked for stars 1 to 3, one above the row index.
            missions[i].Refresh(gmChallenge.GetRewardAt(i + 1));
            missions[i].SetCompleted(i < _results.Stars);
        }
    }
}
