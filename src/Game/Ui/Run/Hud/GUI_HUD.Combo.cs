using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// The running combo, and what a lost one pays.
public sealed partial class GUI_HUD
{
    private const float PayoutTime = 2;

    /// <summary>The characters of counts and points, painted in advance.</summary>
    private const string Figures = "0123456789x+,";

    /// <summary>The combo number is scaled up by this factor, as far as it fits.</summary>
    private const float ComboZoom = 1.8f;

    private int _lastCombo = -1;

    /// <summary>The time at which the payout on screen appeared; 0 while there is no payout.</summary>
    private float lastComboLoseTime;

    /// <summary>The part of the payout that is shown, but not yet added to the score.</summary>
    private int scoreToAddAfterCombo;

    /// <summary>From 0 to 2 while the number swells and shrinks again, below 0 when it rests.</summary>
    private float comboAnimT = -1;

    private Action? hideComboLose;

    public void SetCombo(int combo)
    {
        if (combo == _lastCombo) return;
        _lastCombo = combo;
        lbl_combo.SetNumber(combo, "x");
        lbl_combo.Size = (int)float.Lerp(50, 65, Math.Min(combo * 0.01f, 1));
        lbl_combo.Node.Parent!.LocalScale = new Vector3(new Vector2(Math.Min(ComboZoom, ComboWidth / lbl_combo.Extent.X)), 1);
        // The counter stays hidden while a payout occupies its place.
        if (lastComboLoseTime == 0 || Now - lastComboLoseTime > PayoutTime) go_combo.SetActive(combo > 0);
        comboAnimT = 0;
        if (combo > 1) StartTutorial(MenuTutorial.eID.combo, ref needComboTutorial);
    }

    /// <summary>The time that is left for the next kill, from 1 to 0.</summary>
    public void SetComboProgress(float pr) => pb_combo_time.FilledShare = pr;

    /// <summary>
    /// Shows a combo's payout. With <paramref name="addScore"/> it is added to the score when it disappears; without, at the end of the
    /// run, the caller has already added it.
    /// </summary>
    public void SetComboLose(int combo, int score, bool addScore)
    {
        // The results come sooner than the timer: what is still owed at the end is paid now.
        if (score != 0 || !addScore) PayCombo();
        if (score == 0) return;
        go_combo.SetActive(false);
        go_combo_reward.SetActive(true);
        lbl_combo_reward.SetNumber(score, "+");
        SoundManager.Instance?.Play2D(SoundManager.eSoundClip2D.GUI_Hud_Score_01);
        lastComboLoseTime = Now;
        if (addScore) scoreToAddAfterCombo = score;
        // A timer, not a coroutine: a pause deactivates the HUD, which would end a coroutine and lose the points.
        After(PayoutTime, hideComboLose ??= HideComboLose);
    }

    private void HideComboLose()
    {
        go_combo_reward.SetActive(false);
        lastComboLoseTime = 0;
        (int combo, _lastCombo) = (_lastCombo, 0);
        SetCombo(combo);
        PayCombo();
    }

    private void PayCombo()
    {
        GameLogic.Instance?.AddScore(scoreToAddAfterCombo);
        scoreToAddAfterCombo = 0;
    }

    private void PulseCombo()
    {
        if (comboAnimT < 0) return;
        const float swelling = 0.3f;
        bool swells = comboAnimT < 1;
        comboAnimT += (swells ? 5 : 10) * Clock.Delta;
        float size = swells ? MathF.Asin(Math.Min(comboAnimT, 1)) : MathF.Acos(Math.Min(comboAnimT - 1, 1));
        if (comboAnimT >= 2) (comboAnimT, size) = (-1, 0);
        float scale = 1 + swelling * size, room = ComboWidth / lbl_combo.Node.Parent!.LocalScale.X;
        lbl_combo.Node.LocalScale = new Vector3(scale);
        // A long number fills its place already: it swells away from the edge of the window.
        lbl_combo.Node.LocalPosition = lbl_combo.Node.LocalPosition with { X = MathF.Max(lbl_combo.Extent.X * scale - room, 0) / 2 };
    }
}
