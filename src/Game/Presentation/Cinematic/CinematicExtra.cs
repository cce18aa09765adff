using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// A zombie of the opening shot, which is hit by the car or chases it. It is only decoration: it doesn't slow the car, and counts for no
/// score or mission.
/// </summary>
public sealed class CinematicExtra : Component, IStep
{
    /// <summary>Half the size of the box in which the car hits it, across and along the road.</summary>
    private const float ReachAcross = 1.45f, ReachAlong = 2.8f;

    /// <summary>When it is hit, in radians per second.</summary>
    private const float Spin = 9;

    /// <summary>Metres per second, and degrees per second.</summary>
    private const float ChaseSpeed = 7, TurnSpeed = 480;

    private static readonly string[] runs = ["run", "run2", "run3"];

    public required CinematicRagdoll fall;
    public Node? shadow;
    public float speed;

    /// <summary>When it is hit, its upward and its forward speed, as shares of the car's speed.</summary>
    public float lift, carry;

    private bool isChasing;

    protected override void OnFirstFrame() => fall.bip0.Prepare();

    public void Step()
    {
        // The extras stand still while a start screen is open.
        if (GameLogic.Instance is not { vehicle: { } car } run || !run.IsPlayingIntro && !isChasing) return;
        Node.Position += Node.Forward * (speed * Clock.Delta);
        var way = Node.Position - car.Node.Position;
        if (MathF.Abs(way.X) < ReachAcross && MathF.Abs(way.Z) < ReachAlong) BeThrown(way.X, car.vehiclePhysics.Speed);
        else if (way.Z < -ReachAlong) Chase();
    }

    private void Chase()
    {
        if (!isChasing) fall.actor.CrossFade(Rng.Effects.Pick(runs), 0.2f);
        isChasing = true;
        float yaw = Node.LocalEuler.Y, left = yaw > 180 ? 360 - yaw : -yaw, most = TurnSpeed * Clock.Delta;
        Node.LocalEuler = new Vector3(0, yaw + Math.Clamp(left, -most, most), 0);
        speed = ChaseSpeed * (1 - MathF.Abs(left) / 180);
    }

    private void BeThrown(float aside, float carSpeed)
    {
        Enabled = false;
        shadow?.SetActive(false);
        fall.forceDirection = new Vector3(aside * 3, carSpeed * lift, carSpeed * carry);
        fall.force = fall.forceDirection.Length() * Ragdoll.NormalMass;
        fall.Node.SetActive(true);
        fall.bip0.Ragdoll!.Spin(new Vector3(-Spin, Rng.Effects.Range(-3f, 3f), -aside * 3));
        ParticleManager.Instance?.MakeParticle(eParticle.ZombieHit, Node.Position, Quaternion.Identity);
        SoundManager.Instance?.PlayRandom3D(SoundManager.eSoundClip3D.fx_Game_Hit_Splash_Zombie_01, Node.Position, 5, 1);
    }
}
