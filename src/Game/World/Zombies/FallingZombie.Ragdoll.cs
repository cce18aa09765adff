using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// How a zombie falls, flies and is cut.
public abstract partial class FallingZombie
{
    /// <summary>How the ragdoll is switched on.</summary>
    protected const int Whole = 0, CutInTwo = 1, Torn = 2;

    // A body that flies higher or farther aside is lost from sight; limbs may whip a little faster than the trunk.
    private const float HighestSpeed = 5, LimbShare = 1.5f;

    /// <summary>Of whatever is no vehicle.</summary>
    private const float FastestPush = 26;

    /// <summary>Blows are given as on the hips alone.</summary>
    protected const float PelvisMass = Ragdoll.NormalMass * 0.16f;

    /// <summary>Where the hips were when it was last looked whether the ragdoll rests, and how long ago.</summary>
    private float lastZPos = -1, lastZPosUpdated;

    /// <summary>The pieces of the ragdoll. A blow to a single one tears its joints: whoever hits the zombie calls <see cref="Push"/>.</summary>
    public IReadOnlyList<Body> rd_bodies => ragdoll.Ragdoll?.Bodies ?? [];

    /// <summary>Lets the zombie fall, or puts it back on its feet, whole.</summary>
    public virtual void RagdollMode(bool enable, int mode)
    {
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

    /// <summary>How fast it moved before it fell.</summary>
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

    /// <summary>Held by the saw until it gives way, or until it is taken back.</summary>
    protected IEnumerator<Wait> BeSawn(string clip, Action<Victim>? report, Victim victim)
    {
        die_animation = true;
        actor.CrossFade(clip, 0.1f);
        yield return Wait.Seconds(actor.LengthOf(clip));
        ReturnToRoad();
        RagdollMode(true, CutInTwo);
        die_animation = false;
        report?.Invoke(victim);
    }

    // ---- blows ----

    /// <summary>Moves the whole ragdoll. However hard the blow, it stays in sight.</summary>
    public void Push(Vector3 impulse)
    {
        if (!ragdollMode) return;
        float speed = impulse.Length() / Ragdoll.NormalMass;
        ragdoll.Ragdoll!.Push(speed > FastestPush ? impulse * (FastestPush / speed) : impulse);
    }

    /// <summary>
    /// What a vehicle does: it sweeps the legs away, and the trunk, still where it was, turns over backwards and comes after them. That reads as
    /// weight. Some fly ahead, others go over the roof; none stays just in front of the bumper.
    /// </summary>
    protected void SweepAway(float vehicleSpeed)
    {
        const float Slow = 20, Lift = 0.7f;
        if (!ragdollMode) return;
        var random = Rng.Effects;
        bool overRoof = vehicleSpeed > Slow && random.Chance(0.4f);
        float speed = vehicleSpeed * (overRoof ? random.Range(0.3f, 0.55f) : random.Range(1.05f, 1.35f));
        float up = overRoof ? HighestSpeed : random.Range(2.4f, 4.5f), spin = random.Range(7f, 11f), hips = bip0.Position.Y;
        var bodies = rd_bodies;
        for (int i = 0; i < bodies.Count; i++)
        {
            var body = bodies[i];
            float height = body.Node.Position.Y;
            float share = height < 1 ? 1.1f : height < 1.35f ? 0.95f : 0.85f;
            var whip = i < 3 ? Vector3.Zero : new Vector3(random.Range(-1f, 1f), random.Range(-1f, 1f), random.Range(-1f, 1f)) * 4;
            body.Velocity += new Vector3(0, up, speed * share) + whip + new Vector3(0, 0, -spin * (height - hips));
            body.AngularVelocity += new Vector3(-spin, random.Range(-3f, 3f), random.Range(-3f, 3f));
            if (overRoof) body.Node.Position += V3.up * Lift;
        }
    }

    public void resetLastZ() => (lastZPos, lastZPosUpdated) = (-1, 0);

    public virtual void FixedStep()
    {
        if (ragdollMode && !IsDuelScene) TameRagdoll();
    }

    /// <summary>Keeps it from flying up or aside, but forward as fast as it will. A resting one is left alone: each push would wake it.</summary>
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
