using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.EffectParameters;

namespace Sorvik.Game;

// Explosions near the vehicle, and grabbers that hang on it and pull.
public sealed partial class VehiclePhysics
{
    /// <summary>Distance of the explosion whose flash is running; float.MaxValue when there is none.</summary>
    private float explosionEffectDistance = float.MaxValue;

    /// <summary>The bloom settings to restore after the flash.</summary>
    private float oBloomThreshold, oBloomIntensity;

    /// <summary>The grabbers' pull to the right in degrees: the smoothed value and its target.</summary>
    public float zombiePullForce, zombiePullForceNeed;
    private float lastPullTime;

    private float jumperShakeDelay;

    private ReusableRoutine Flashing => field ??= new(Flash());
    private ReusableRoutine Shaking => field ??= new(JumperShakeCo());

    /// <summary>Flashes the screen for an explosion, except in beast mode.</summary>
    public void OnExplosion(Vector3 pos, float radius, float force)
    {
        float distance = Vector3.Distance(pos, tr.Position);
        // The flash of a nearer explosion is not interrupted.
        if (isInBeastMode || distance > explosionEffectDistance || VQPostEffect.instance is not { } effect) return;
        if (explosionEffectDistance == float.MaxValue)
            (oBloomThreshold, oBloomIntensity) = (effect.Bloom_Threshold, effect.Bloom_Intensity);
        explosionEffectDistance = distance;
        Flashing.Start(this);
    }

    private IEnumerable<Wait> Flash()
    {
        var effect = VQPostEffect.instance!;
        float intensity = MathF.Max(0, 1 - explosionEffectDistance / EXPLOSION_maxDist);
        if (GameLogic.Instance is { } run)
        {
            effect.ChangeLUTTexture(run.explosionLUT, float.Lerp(EXPLOSION_minLUTContribution, EXPLOSION_maxLUTContribution, intensity), 0);
            effect.ChangeLUTTexture(run.ingameMainLUT, 1, EXPLOSION_duration);
        }
        float threshold = float.Lerp(EXPLOSION_minBloomThreshold, EXPLOSION_maxBloomThreshold, intensity);
        float brightness = float.Lerp(EXPLOSION_minBloomIntensity, EXPLOSION_maxBloomIntensity, intensity);
        for (float t = 0; t < 1; t += Clock.Delta / EXPLOSION_duration)
        {
            effect.Bloom_Threshold = float.Lerp(threshold, oBloomThreshold, t);
            effect.Bloom_Intensity = float.Lerp(brightness, oBloomIntensity, t);
            yield return Wait.Frame;
        }
        (effect.Bloom_Threshold, effect.Bloom_Intensity) = (oBloomThreshold, oBloomIntensity);
        explosionEffectDistance = float.MaxValue;
    }

    /// <summary>Pushes the vehicle, but only when it is a slow or resting wreck. Nothing calls it: blasts push road objects only.</summary>
    public void OnExploded(Vector3 dir, float force)
    {
        if (isAwake || currentSpeed > 30 || rb == null) return;
        rb.AddForce(dir * (force * 5), ForceMode.Impulse);
        float side = Rng.Game.Chance(0.5f) ? 1 : -1;
        var spin = new Vector3(Rng.Game.Range(0f, 10f) * side, Rng.Game.Range(-20f, 20f), Rng.Game.Range(0f, 30f));
        rb.AddTorque(spin * (force * 3000), ForceMode.Impulse);
    }

    /// <summary>A grabber yanks the vehicle toward its side; a heavier vehicle moves less.</summary>
    public void OnZombiePull(RoadObject_ZombieJumper jumper)
    {
        // After smoothing this turns a ten-ton car by about ten degrees for half a second, which moves it by one lane.
        const float Pull = 300_000;
        if (rb == null) return;
        zombiePullForceNeed += Pull / rb.Mass * (jumper.Node.Position.X >= tr.Position.X ? 1 : -1);
    }

    public void SetPullTime() => lastPullTime = Now;
    public float GetLastPullTime() => lastPullTime;

    /// <summary>Starts or restarts the pause after a grabber's pull; the vehicle itself is not shaken.</summary>
    public void JumperShake(float delay)
    {
        jumperShakeDelay = delay;
        Shaking.Start(this);
    }

    private IEnumerable<Wait> JumperShakeCo()
    {
        if (jumperShakeDelay > 0) yield return Wait.Seconds(jumperShakeDelay);
    }
}
