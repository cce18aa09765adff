using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// The ways in which the vehicle throws a body. All are within a few metres a second of the vehicle's speed: the camera moves with it, so a
// much slower or faster body would leave the view at once.
public abstract partial class FallingZombie
{
    /// <summary>A flying body knocks others down, so its flight uses the game's random numbers and not the effects'.</summary>
    private static Rng Chance => Rng.Game;

    /// <summary>Throws the body after a hit by the vehicle. The flight depends on the speed, the height and the point of impact.</summary>
    protected void SweepAway(Vehicle vehicle)
    {
        const float KneeHeight = 0.6f, Glancing = 0.55f, RoofSpeed = 20;
        float speed = vehicle.vehiclePhysics.velocity.Z, side = Blow.At(Node.Position).Side;
        if (bip0.Position.Y < KneeHeight || vehicle.Node.Position.Y - Node.Position.Y > KneeHeight) RollAlong(speed, side);
        else if (MathF.Abs(side) > Glancing) FlyAside(vehicle, speed * Chance.Range(1.02f, 1.1f));
        else if (speed > RoofSpeed && Chance.Chance(0.5f)) FlyOverRoof(speed);
        else FlyAhead(speed, side);
    }

    /// <summary>A zombie that was lying, or was hit from above, rolls along the road head first.</summary>
    private void RollAlong(float speed, float side) =>
        Tumble(new Vector3(side * 3, 2, speed * Chance.Range(1.08f, 1.15f)), new Vector3(Chance.Range(9f, 13f), 0, Chance.Range(-4f, 4f)));

    /// <summary>Throws the legs forward first, and the trunk turns over after them, which makes the body look heavy.</summary>
    private void FlyAhead(float speed, float side) =>
        Tumble(new Vector3(side * 5, Lift(speed), speed * Chance.Range(1.12f, 1.22f)),
            new Vector3(-Chance.Range(7f, 11f), Chance.Range(-3f, 3f), Chance.Range(-3f, 3f)));

    /// <summary>Throws the body over the hood and the roof, towards the camera.</summary>
    protected void FlyOverRoof(float speed)
    {
        const float AboveBonnet = 1.75f;
        var raise = V3.up * MathF.Max(AboveBonnet - bip0.Position.Y, 0);
        for (int i = 0; i < rd_bodies.Count; i++) rd_bodies[i].Node.Position += raise;
        var velocity = new Vector3(Chance.Range(-1.5f, 1.5f), HighestSpeed, MathF.Max(speed - Chance.Range(4f, 6.5f), 0));
        Tumble(velocity, new Vector3(-Chance.Range(8f, 11f), Chance.Range(-2f, 2f), Chance.Range(-4f, 4f)));
    }

    /// <summary>Throws the body off a corner or a flank, in cartwheels.</summary>
    protected void FlyAside(Vehicle vehicle, float speed)
    {
        float side = SideOf(vehicle);
        Tumble(new Vector3(side * Lift(speed), Lift(speed), speed),
            new Vector3(-Chance.Range(2f, 5f), side * Chance.Range(3f, 6f), -side * Chance.Range(7f, 10f)));
    }

    /// <summary>Throws a zombie that the saw has cut: the upper half flies on and the legs stay behind.</summary>
    /// <param name="share">The share of the vehicle's speed that the body keeps.</param>
    protected void FlyFromSaw(Vehicle vehicle, float share)
    {
        FlyAside(vehicle, vehicle.vehiclePhysics.velocity.Z * share);
        if (!ragdoll.IsCutInTwo) return;
        float side = SideOf(vehicle);
        for (int i = 0; i < rd_bodies.Count; i++)
        {
            bool isBelow = (RagdollPart)i is RagdollPart.Pelvis or >= RagdollPart.ThighL;
            rd_bodies[i].Velocity += isBelow ? new Vector3(-side * 2.5f, -2, -1) : new Vector3(0, 0, 6);
        }
    }

    private float SideOf(Vehicle vehicle) => Node.Position.X < vehicle.Node.Position.X ? -1 : 1;

    private static float Lift(float speed) => MathF.Min(1 + speed / 14, HighestSpeed);

    /// <summary>
    /// Gives all parts the same velocity and spin, which keeps the joints stable. The limbs get a random extra, or they would look stiff.
    /// </summary>
    private void Tumble(Vector3 velocity, Vector3 spin)
    {
        const float Whip = 4;
        if (!ragdollMode) return;
        var bodies = rd_bodies;
        for (int i = 0; i < bodies.Count; i++)
            bodies[i].Velocity = velocity + ((RagdollPart)i > RagdollPart.Head ? Chance.OnSphere() * Whip : default);
        ragdoll.Ragdoll!.Spin(spin);
    }
}
