using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// The zombie's fall and its cutting by the saw.
public abstract partial class FallingZombie
{
    /// <summary>Modes of <see cref="RagdollMode"/>.</summary>
    protected const int Whole = 0, CutInTwo = 1, Torn = 2;

    // The limit for upward and sideways speed, which keeps the body in view; limbs may whip a little faster than the trunk.
    private const float HighestSpeed = 5, LimbShare = 1.5f;

    /// <summary>The highest speed that <see cref="Push"/> gives a body.</summary>
    private const float FastestPush = 26;

    /// <summary>Impulses are sized as if they acted on the pelvis alone.</summary>
    protected const float PelvisMass = Ragdoll.NormalMass * 0.16f;

    /// <summary>The pelvis z at the last rest check, and the seconds since then.</summary>
    private float lastZPos = -1, lastZPosUpdated;

    /// <summary>The ragdoll's bodies. An impulse on a single one would tear the joints: use <see cref="Push"/>.</summary>
    public IReadOnlyList<Body> rd_bodies => ragdoll.Ragdoll?.Bodies ?? [];

    /// <summary>The mode of the last <see cref="RagdollMode"/> call: whole, cut in two or torn.</summary>
    public int ragdollModeNum { get; private set; }

    /// <summary>Lets the zombie fall, or puts it back on its feet, whole.</summary>
    public virtual void RagdollMode(bool enable, int mode)
    {
        ragdollModeNum = mode;
        if (hasRagDollMode == enable) return;
        hasRagDollMode = ragdollMode = enable;
        actor.Enabled = !enable;
        if (enable)
        {
            ragdoll.SwitchOn(Velocity);
            if (mode == CutInTwo) BeCut();
            if (mode == Torn) randomizer.RandomHit();
        }
        else
        {
            randomizer.ReInit();
            ragdoll.SwitchOff();
        }
        SetCollider(!enable);
    }

    /// <summary>The zombie's velocity before its fall.</summary>
    protected virtual Vector3 Velocity => Vector3.Zero;

    protected virtual void BeCut()
    {
        randomizer.SliceHorizontal();
        ScoreManager.Instance.OnZombieSliced();
        ReportSawn();
    }

    protected static void ReportSawn()
    {
        Report(Mission.eType.SawZombies);
        AddAchievement(eAchievement.Saw_Zombie_Level1);
    }

    /// <summary>Plays the sawing clip, then cuts the zombie in two and calls the report callback.</summary>
    protected void BeSawn(string clip, Action<Victim>? report, Victim victim)
    {
        sawn = (clip, report, victim);
        sawing.Start(this);
    }

    private IEnumerable<Wait> Sawing()
    {
        var (clip, report, victim) = sawn;
        die_animation = true;
        actor.CrossFade(clip, 0.1f);
        yield return Wait.Seconds(actor.LengthOf(clip));
        ReturnToRoad();
        RagdollMode(true, CutInTwo);
        die_animation = false;
        if (GameLogic.Instance?.vehicle is { } vehicle) FlyFromSaw(vehicle, share: 0.8f);
        if (DiesNow()) report?.Invoke(victim);
    }

    // ---- blows ----

    /// <summary>Pushes the whole ragdoll, limited so that it stays in view.</summary>
    public void Push(Vector3 impulse)
    {
        if (!ragdollMode) return;
        float speed = impulse.Length() / Ragdoll.NormalMass;
        ragdoll.Ragdoll!.Push(speed > FastestPush ? impulse * (FastestPush / speed) : impulse);
    }

    public void resetLastZ() => (lastZPos, lastZPosUpdated) = (-1, 0);

    public virtual void FixedStep()
    {
        if (ragdollMode && !IsDuelScene) TameRagdoll();
    }

    /// <summary>
    /// Limits the upward and sideways speed, but not the forward one. A resting ragdoll is skipped, since setting a velocity would wake it.
    /// </summary>
    private void TameRagdoll()
    {
        const float RestTime = 0.3f, RestWay = 1;
        if (lastZPosUpdated > RestTime)
        {
            float z = bip0.Position.Z;
            if (MathF.Abs(lastZPos - z) < RestWay) return;
            (lastZPos, lastZPosUpdated) = (z, 0);
        }
        else lastZPosUpdated += Clock.Delta;

        var bodies = rd_bodies;
        for (int i = 0; i < bodies.Count; i++)
        {
            float most = i < 3 ? HighestSpeed : HighestSpeed * LimbShare;
            var velocity = bodies[i].Velocity;
            var tamed = new Vector3(Math.Clamp(velocity.X, -most, most), MathF.Min(velocity.Y, most), velocity.Z);
            if (tamed != velocity) bodies[i].Velocity = tamed;
        }
    }
}
