using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// The running combo, and what a lost one pays.
public sealed partial class GUI_HUD
{
    private const float PayoutTime = 2;

    private int _lastCombo = -1;

    /// <summary>When the last payout was shown; 0 while none is.</summary>
    private float lastComboLoseTime;

    /// <summary>Shown and not yet added to the score.</summary>
    private int scoreToAddAfterCombo;

    /// <summary>From 0 to 2 while the number swells and shrinks again, below 0 when it rests.</summary>
    private float comboAnimT = -1;

    public void SetCombo(int combo)
    {
        if (combo == _lastCombo) return;
        _lastCombo = combo;
        lbl_combo.SetNumber(combo, "x");
        lbl_combo.Size = (int)float.Lerp(50, 65, Math.Min(combo * 0.01f, 1));
        // The payout has the place to itself.
        if (lastComboLoseTime == 0 || Now - lastComboLoseTime > PayoutTime) go_combo.SetActive(combo > 0);
        comboAnimT = 0;
        if (combo > 1) Teach(MenuTutorial.eID.combo, ref needComboTutorial);
    }

    /// <summary>The time that is left for the next kill, from 1 to 0.</summary>
    public void SetComboProgress(float pr) => pb_combo_time.Shown = pr;

    /// <summary>
    /// Shows what a combo pays. The run's end has paid already; any other payout joins the score when the player has seen it.
    /// </summary>
    public void SetComboLose(int combo, int score, bool addScore)
    {
        if (score == 0) return;
        go_combo.SetActive(false);
        go_combo_reward.SetActive(true);
        lbl_combo_reward.SetNumber(score, "+");
        lastComboLoseTime = Now;
        if (addScore)
        {
            if (scoreToAddAfterCombo > 0) GameLogic.Instance?.AddScore(scoreToAddAfterCombo);
            scoreToAddAfterCombo = score;
        }
        // A timer, not a routine: a pause in between must not cost the player his points.
        After(PayoutTime, HideComboLose);
    }

    private void HideComboLose()
    {
        go_combo_reward.SetActive(false);
        lastComboLoseTime = 0;
        (int combo, _lastCombo) = (_lastCombo, 0);
        SetCombo(combo);
        GameLogic.Instance?.AddScore(scoreToAddAfterCombo);
        scoreToAddAfterCombo = 0;
    }

    private void PulseCombo()
    {
        if (comboAnimT < 0) return;
        const float swelling = 0.3f;
        comboAnimT += (comboAnimT < 1 ? 5 : 10) * Clock.Delta;
        float size = comboAnimT < 1 ? MathF.Asin(comboAnimT) : MathF.Acos(Math.Clamp(comboAnimT - 1, 0, 1));
        if (comboAnimT >= 2) (comboAnimT, size) = (-1, 0);
        lbl_combo.Node.LocalScale = new Vector3(1 + swelling * size);
    }
}
