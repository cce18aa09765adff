using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.EffectParameters;

namespace Sorvik.Game;

// The beast bar, which kills, jumps and pick-ups fill, and beast mode, which starts when it is full.
public sealed partial class VehiclePhysics
{
    private const float FullBar = 100, BeastColorsPerOverlay = 1.4f;

    /// <summary>From 0 to 100.</summary>
    public float beastModeProgress;
    public float lastBeastModeEndTime;

    /// <summary>Set until the player's first beast mode: the bar fills three times as fast.</summary>
    public bool beastmodeTutorial;

    private ReusableRoutine BeastEffect => field ??= new(ShowBeastMode());

    public void SetBestmodeTutorial(bool b) => beastmodeTutorial = b;

    /// <summary>Adds to the bar. Half a unit is subtracted from each amount, so tiny amounts add nothing.</summary>
    public void AddBeastModeProgress(float plusProgress, Vector3 pos, bool force)
    {
        if (!IsBeastModeEnabled) return;
        var run = GameLogic.Instance;
        if (run != null && (run.State != GameLogic.eState.inprogress && !force || run.gameMode?.LevelMode == GameMode.eLevelMode.turret))
            return;

        float bonus = vParamsSealedModified.beastModeFill + VIPSystem.Instance.BeastModeFillBonus;
        beastModeProgress = Math.Clamp(beastModeProgress + (plusProgress - 0.5f) * bonus * Head(), 0, FullBar);
        if (run?.hud is not { } hud) return;
        hud.PlayBeastModeAddEffect(beastModeProgress, pos);
        if (beastModeProgress == FullBar) hud.OnBeastMode(forceMode: true);
    }

    /// <summary>Fill multiplier: 3 on the stage that unlocks beast mode, falling to 1 over the next six.</summary>
    private float Head()
    {
        var unlock = GameDatas.BEASTMODE_UNLOCKLEVEL;
        int past = User.ActualMissionLevel.GetValueOrDefault(eTier.tier1) - unlock.levelID;
        if (past == 0 || beastmodeTutorial) return 3;
        return past >= 6 ? 1 : (past / -7f + 1) * 2 + 1;
    }

    public void StartBeastMode(bool forceMode)
    {
        if (beastModeProgress <= 0 && !forceMode) return;
        isInBeastMode = true;
        User.IsBeastmodeWatched = true;
        if (forceMode) beastModeProgress = FullBar;
        MissionSystem.OnEvent(Mission.eType.BeastModeXTimes, 1);
        RoadObjectGenerator.Instance?.OnRage(Node.Position);
        var run = GameLogic.Instance;
        Vehicle.Achieve(eAchievement.BeastMode_Level1);
        run?.hud?.ShowBeastModeActivated();
        SetBeastMode(true);
        model.RemoveJumpers(onHit: true);
        CameraLogic.Instance?.OnStartBeastMode();
        if (run == null) return;
        run.OnStartBeastMode();
        // Restarts the overlay coroutine if beast mode was already running.
        BeastEffect.Start(this);
        run.beastModeCount++;
    }

    public void SetBeastMode(bool isBeastmode)
    {
        if (isBeastmode)
        {
            vehicle.vehicleEffects?.Play(eVehicleEffect.Nitro);
            CameraLogic.Instance?.OnStartBeastMode();
        }
        else
        {
            vehicle.vehicleEffects?.Stop(eVehicleEffect.Nitro);
            CameraLogic.Instance?.OnEndBeastMode();
            if (isInBeastMode) lastBeastModeEndTime = Now;
        }
        isInBeastMode = isBeastmode;
    }

    private void UpdateBeastMode()
    {
        if (!isInBeastMode || vParams == null) return;
        float seconds = vParams.beastmode * vehicle._extraBeastModeTimeMultiplier + VIPSystem.Instance.BeastModeTimeBonus;
        beastModeProgress -= Clock.Delta * FullBar / seconds;
        MissionSystem.OnEvent(Mission.eType.BeastModeTime, Clock.Delta);
        GameLogic.Instance?.OnBeastMode(beastModeProgress / FullBar);
        if (beastModeProgress > 0) return;
        beastModeProgress = 0;
        SetBeastMode(false);
        GameLogic.Instance?.OnEndBeastMode();
    }

    /// <summary>False in beast mode and in its grace time, when obstacles cost nothing.</summary>
    public bool CanLoseLife() => !isInBeastMode && Now > lastBeastModeEndTime + eBeastModeEndTimeMax;

    /// <summary>Pulses the full-screen overlay until beast mode ends, then fades it out.</summary>
    private IEnumerable<Wait> ShowBeastMode()
    {
        if (VQPostEffect.instance is not { } effect) yield break;
        var overlay = GameLogic.Instance?.beastModeOverlay;
        effect.ShowOverlay(true, false, 2, 0, overlay);
        Vector2 from = Vector2.Zero, to = new(0.55f, 1); // intensity, opacity
        float t = 0;
        for (int beat = 0; isInBeastMode;)
        {
            Show();
            t += Clock.Delta * (beat % 2 == 0 ? 2 : 1);
            if (t >= 1)
            {
                t = 0;
                from = to;
                var random = Rng.Effects;
                to = beat % 2 == 1
                    ? new Vector2(random.Range(0.45f, 0.55f), random.Range(BEAST_OVERLAY_minOpacity_r1, BEAST_OVERLAY_minOpacity_r2))
                    : new Vector2(random.Range(0.7f, 0.8f), random.Range(BEAST_OVERLAY_maxOpacity_r1, BEAST_OVERLAY_maxOpacity_r2));
                beat++;
            }
            yield return Wait.Frame;
        }
        // The fade starts from the current values.
        (from, to) = (Vector2.Lerp(from, to, t), Vector2.Zero);
        // The film of a wreck is in slow motion, and has no room for speed lines.
        for (t = 0; t < 1; t += isOutOfArmor ? 3 * Clock.RealDelta : Clock.Delta)
        {
            Show();
            yield return Wait.Frame;
        }
        effect.ShowOverlay(false, false, 1, 0, overlay);
        effect.Beast_Blend = 0;

        void Show()
        {
            var now = Vector2.Lerp(from, to, Math.Min(t, 1));
            (effect.SimpleOverlay_Intensity, effect.SimpleOverlay_Opacity) = (now.X, now.Y);
            // The color grading pulses with the overlay.
            effect.Beast_Blend = MathF.Min(now.X * BeastColorsPerOverlay, 1);
        }
    }
}
