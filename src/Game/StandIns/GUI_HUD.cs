/*
 * Handles the pause key and collects combo scores during a run. SetComboLose adds to a sum and
 * schedules AddComboScore, which passes the sum to GameLogic and clears it. OnBeastMode reaches
 * the vehicle's physics through GameLogic. The calls that would set gauges, counters and
 * visibility have no effect, so the run can make them freely.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

public class GUI_HUD : Component, IStep
{
    public Node? go_score;

    private float comboScore;

    /// <summary>Escape is the pause button.</summary>
    public void Step()
    {
        // Only a run in progress can be paused, so Escape does nothing here in other states.
        if (Input.WentDown(Key.Escape) && GameLogic.Instance is { State: GameLogic.eState.inprogress } run) run.ChangeState(GameLogic.eState.paused);
    }

    public void SetComboLose(int combo, int score, bool addScore)
    {
        // A combo that must not score, or scores 0, schedules nothing and leaves the collected sum
        // alone.
        if (!addScore || score == 0) return;
        // Combos lost before the payout are summed: 100 and then 50 go out together as 150.
        comboScore += score;
        After(2, AddComboScore);
    }

    private void AddComboScore()
    {
        GameLogic.Instance?.AddScore(comboScore);
        // Cleared after each payout so that no score counts twice; a payout that follows with no
        // new combo adds 0. The sum is also cleared when there is no GameLogic to take it.
        comboScore = 0;
    }

    public void PlayBeastModeAddEffect(float progress, Vector3 pos) { }

    public IEnumerator<Wait> OnBeastMode(bool forceMode)
    {
        // Any missing link, from the run to the vehicle to its physics, ends this without starting
        // the mode.
        if (GameLogic.Instance?.vehicle?.vehiclePhysics is not { } physics) yield break;
        physics.StartBeastMode(true);
        physics.SetBestmodeTutorial(false);
    }

    public IEnumerator<Wait> ShowBeastModeActivated()
    {
        yield break;
    }

    public void InitLevel(GameMode gm) { }
    public void SetScore(float actual) { }
    public void SetDistance(float actual) { }
    public void SetFuel(float actual, float maxFuel) { }
    public void SetArmor(float actual, float maxArmor) { }
    public void SetCombo(int combo) { }
    public void SetComboProgress(float progress) { }
    public void SetBeastModeProgress(float progress, bool inBeast, bool force) { }
    public void SetLowFuelVisible(bool visible, bool force) { }
    public void SetLowArmorVisible(bool visible, bool force) { }
    public void HideControlComponents() { }
    public void SetKillcount(int kills) { }
    public void PlayStrikerWarning() { }
    public void SetBeastModeVisible(bool visible) { }
    public void EnableBeastMode(bool enable) { }
    public void SetWeaponVisible(bool visible) { }
    public void SetTurretVisible(bool visible) { }
    public void ResetWeaponProgress() { }
    public void HideEndOfGameComponents(bool hide, int code) { }

    public void AddCompletedMission(string desc) { }
    public void SetChallengeParameter(float actual) { }
    public void SetEnduranceParameterDistance(float actual) { }
    public void SetEnduranceParameterKills(float actual) { }
    /// <summary>
    /// A fixed 0, so anything compared with it sees an opponent who never scores.
    /// </summary>
    public float GetOpponentFakeScore() => 0;

    /// <summary>
    /// Ends at once, so a sequence that waits for each extra score runs through without a pause.
    /// </summary>
    public IEnumerator<Wait> ShowExtraScore(string title, int value, int score)
    {
        yield break;
    }

    public IEnumerator<Wait> ShowPVPMission()
    {
        yield break;
    }
}
