/*
 * Turns a car into an explosion and a sinking wreck. A hit by the vehicle, or critical hits that
 * use up its health, lead to LateExplode, which swaps the models, blasts the surroundings and
 * starts the Sink routine, which ends in Deactivate. Meanwhile the wreck is detached from the car,
 * and Deactivate puts it back.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A car that blows up when it is rammed or shot in the right place, and leaves a wreck that sinks into the road.</summary>
public sealed class RoadObject_ExplodableCar : RoadObject_Car
{
    private const float BlastRadius = 10, BlastForce = 15, AimedBarHeight = 5;
    private const float WreckHeight = 0.2f, SinkingSpeed = 0.075f, SinkingPace = 0.15f;

    /// <summary>The wreck's model, hidden while the car is whole.</summary>
    public Node wreck = null!;

    /// <summary>The wreck's local pose under the car.</summary>
    private Vector3 owlpos;
    private Quaternion owlrot;
    private bool isExploding;

    public override void Init()
    {
        base.Init();
        (owlpos, owlrot) = (wreck.LocalPosition, wreck.LocalRotation);
    }

    public override void Activate()
    {
        base.Activate();
        isExploding = false;
        ShowWreck(false);
    }

    private void ShowWreck(bool on)
    {
        wreck.SetActive(on);
        usedModel.Node.SetActive(!on);
    }

    public override void OnHit(eCollisionObject oType, Vector3 hitPosition)
    {
        if (!isActive) return;
        base.OnHit(oType, hitPosition);
        // The base call reports the collision to the vehicle, which may end this activation, so
        // LateExplode checks isActive again.
        if (oType == eCollisionObject.vehicle) LateExplode();
    }

    /// <summary>
    /// Ordinary bullets cost no health; that is left to OnCriticalHit.
    /// </summary>
    public override void OnHitByBullet(float damage) { }

    public override void OnCriticalHit(float damage)
    {
        if (!isActive || health <= 0) return;
        DoDamage(damage);
        if (health_bar is { } bar) bar.Node.LocalPosition = bar.Node.LocalPosition with { Y = AimedBarHeight };
        if (health <= 0) LateExplode();
    }

    /// <summary>
    /// Empty, so neither a neighbour's blast nor the car's own moves it or sets it off.
    /// </summary>
    public override void OnExploded(Vector3 dir, float force, bool asShoot) { }

    private void LateExplode()
    {
        // The car stays active while its wreck sinks, so isExploding is what stops a second
        // explosion.
        if (!isActive || isExploding) return;
        isExploding = true;
        var place = Node.Position;
        ShowExplosion(place);
        SetCollider(false);
        rbody.ClearMotion();
        (owlpos, owlrot) = (wreck.LocalPosition, wreck.LocalRotation);
        // The local pose had to be read before the wreck changes its parent below, since it is
        // relative to the car.
        ShowWreck(true);
        // The wreck lies flat on the road, whatever the car's pose was.
        wreck.Parent = RoadObjectGenerator.Instance?.Node;
        ShakeVehicle(place);
        RoadObjectGenerator.Instance?.ExplodeObjectsInRadius(place - V3.up, BlastRadius, BlastForce, isConstant: false, asShoot: false);
        usedModel.shadow?.Node.SetActive(false);
        RemoveTargetMarker();
        wreck.Euler = wreck.Euler with { X = 0 };
        wreck.Position = wreck.Position with { Y = WreckHeight };
        // The calls above may have deactivated the car, and then no routine may start.
        if (isActive) Sinking.Start(this);
    }

    private ReusableRoutine Sinking => field ??= new(Sink());

    private IEnumerable<Wait> Sink()
    {
        // At 0.15 per second t takes about 6.7 seconds to reach 1, in which the wreck goes down by
        // 0.5, from 0.2 to about -0.3.
        for (float t = 0; t < 1; t += SinkingPace * Clock.Delta)
        {
            wreck.Position -= V3.up * (SinkingSpeed * Clock.Delta);
            yield return Wait.Frame;
        }
        Deactivate();
    }

    public override void Deactivate()
    {
        if (!isActive) return;
        base.Deactivate();
        // The saved pose is relative to the car, so the parent must be restored before it is
        // written back.
        wreck.SetParent(Node, keepWorldPose: false);
        (wreck.LocalPosition, wreck.LocalRotation) = (owlpos, owlrot);
        ShowWreck(false);
    }

    // ---- what both kinds of exploding cars do ----

    internal static void ShowExplosion(Vector3 place)
    {
        ParticleManager.Instance?.MakeParticle(eParticle.Explosion, place, Quaternion.Identity);
        SoundManager.Instance?.PlayRandom3D(SoundManager.eSoundClip3D.fx_Game_Explosion_Car_01, place, 4, 1);
    }

    internal static void ShakeVehicle(Vector3 place)
    {
        CameraLogic.Instance?.OnExplosion(place);
        GameLogic.Instance?.vehicle?.vehiclePhysics.OnExplosion(place, 0, 0);
    }
}
