/*
 * Gives a burning car a timed leap. Activate lights the fire and clears the timer, OnSpotted may
 * set it, and UpdateObject calls LateExplode when the time has come. The car stays active
 * afterwards and can still be hit like its base class.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A burning car. Usually it is blown into the air in front of the vehicle and falls back on the road.</summary>
public sealed class RoadObject_CarExplosive : RoadObject_Car
{
    private const float ExplosionChance = 0.75f, AnySideChance = 0.3f, HighJumpChance = 0.7f;

    private double explodesAt;

    public override void Activate()
    {
        base.Activate();
        usedModel.EnableFire();
        // Infinity means that no explosion is due, as the clock never gets there.
        explodesAt = double.PositiveInfinity;
    }

    public override void OnSpotted()
    {
        base.OnSpotted();
        if (Rng.Game.Value < ExplosionChance) explodesAt = Clock.Time + Rng.Game.Range(0.1f, 0.5f);
    }

    public override void UpdateObject()
    {
        base.UpdateObject();
        if (Clock.Time >= explodesAt) LateExplode();
    }

    private void LateExplode()
    {
        // Cleared first, or every later update would explode the car again.
        explodesAt = double.PositiveInfinity;
        var place = Node.Position;
        RoadObject_ExplodableCar.ShowExplosion(place);
        // A car that the vehicle has already broken keeps its collider off while it flies.
        SetCollider(!usedModel.hit);
        rbody.UseGravity = true;

        // Usually thrown across the middle of the road, into the vehicle's way.
        float side = Rng.Game.Value < AnySideChance ? AnySide() : place.X <= 0 ? 1 : -1;
        var force = Rng.Game.Value < HighJumpChance
            ? new Vector3(side * Rng.Game.Range(0, 300f), Rng.Game.Range(1200f, 1700f), Rng.Game.Range(-1700f, -1200f))
            : new Vector3(side * Rng.Game.Range(0, 700f), Rng.Game.Range(1200f, 1700f), Rng.Game.Range(-3500f, -2500f));
        // Scaled by mass, so that heavy and light cars are thrown alike.
        rbody.AddForce(force * rbody.Mass);
        var spin = new Vector3(Rng.Game.Range(300f, 700f) * AnySide(), Rng.Game.Range(-500f, 500f), Rng.Game.Range(400f, 700f));
        rbody.AddTorque(spin * (rbody.Mass * 3));
        RoadObject_ExplodableCar.ShakeVehicle(place);
    }
}
