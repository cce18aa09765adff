using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Limbs torn off zombies: they fly with the hit, tumble along the road and lie there until they are passed. The oldest piece is reused
/// when all are in use. None is shown with gore off.
/// </summary>
public sealed class FlyingLimbs : Component, IStep
{
    private const int MaxLimbs = 48;
    private const float Gravity = 12.5f, Thickness = 0.09f, Bounce = 0.35f, Grip = 0.82f;
    private const float LeftBehind = 15, LongestStay = 12;

    /// <summary>Seconds for which a piece bleeds, and drops per second.</summary>
    private const float BleedsFor = 0.3f, DropRate = 24;

    private sealed class Limb(TornLimb shown)
    {
        public readonly TornLimb Shown = shown;
        public Vector3 Velocity, Spin;
        public double Since;
    }

    private static readonly FigureLimb[] all = Enum.GetValues<FigureLimb>();

    public static FlyingLimbs? Instance { get => field.OrNull(); private set; }

    private readonly Limb[] limbs = new Limb[MaxLimbs];
    private int next;

    /// <summary>Emits the blood drops of flying pieces.</summary>
    public ParticleSystem? trail;

    protected override void OnCreated()
    {
        Instance = this;
        for (int i = 0; i < MaxLimbs; i++)
        {
            var node = new Node("Limb", Node);
            limbs[i] = new Limb(node.Add<TornLimb>());
            node.SetActive(false);
        }
    }

    /// <summary>Tears off all limbs of a figure.</summary>
    public void Scatter(Figure from)
    {
        foreach (var limb in all) Tear(from, limb);
    }

    /// <summary>
    /// Tears off one limb. After a hit by the vehicle it flies at nearly the vehicle's speed: ahead of it, or over its roof.
    /// </summary>
    public void Tear(Figure from, FigureLimb limb)
    {
        if (!User.IsGoreModeEnabled) return;
        var flying = limbs[next];
        next = (next + 1) % MaxLimbs;
        flying.Shown.Node.SetActive(true);
        flying.Shown.Take(from, limb);
        flying.Since = Clock.Time;
        var random = Rng.Effects;
        var blow = Blow.At(from.Center);
        var apart = (flying.Shown.Node.Position - from.Center) * 4 + new Vector3(random.Range(-5f, 5f), random.Range(4.5f, 7.5f), 0);
        // Only a few metres a second slower than the vehicle, so that the piece stays in view for its whole flight.
        float forward = blow.Speed > 0 ? MathF.Max(blow.Speed + random.Range(-8f, 1.5f), 0) : random.Range(4f, 14f);
        flying.Velocity = apart * (0.6f + 0.4f * blow.Force) + new Vector3(blow.Side * 3.5f, 0, forward);
        flying.Spin = random.OnSphere() * random.Range(6f, 18f);
    }

    public void Step()
    {
        float seconds = Clock.Delta, passed = (GameLogic.Instance?.GetVehiclPosition().Z ?? float.MinValue) - LeftBehind;
        if (seconds == 0) return;
        foreach (var limb in limbs)
        {
            var node = limb.Shown.Node;
            if (!node.ActiveSelf) continue;
            if (node.Position.Z < passed || Clock.Time - limb.Since > LongestStay) node.SetActive(false);
            else if (limb.Velocity != Vector3.Zero) Move(limb, node, seconds);
            if (Clock.Time - limb.Since < BleedsFor && Rng.Effects.Chance(DropRate * seconds)) Bleed(limb);
        }
    }

    /// <summary>Emits drops a little slower than their piece; motionless ones would be out of view at once.</summary>
    private void Bleed(Limb limb)
    {
        if (trail == null) return;
        trail.Node.Position = limb.Shown.Node.Position;
        trail.StartSpeed = limb.Velocity.Z * 0.93f;
        trail.Emit(1);
    }

    private static void Move(Limb limb, Node node, float seconds)
    {
        limb.Velocity.Y -= Gravity * seconds;
        var place = node.Position + limb.Velocity * seconds;
        if (place.Y < Thickness && limb.Velocity.Y < 0)
        {
            place.Y = Thickness;
            limb.Velocity = limb.Velocity with { Y = -limb.Velocity.Y * Bounce } * Grip;
            limb.Spin *= 0.7f;
            if (limb.Velocity.LengthSquared() < 1) (limb.Velocity, limb.Spin) = (Vector3.Zero, Vector3.Zero);
        }
        float turn = limb.Spin.Length() * seconds;
        node.Position = place;
        if (turn > 0)
            node.Rotation = Quaternion.Normalize(Quaternion.CreateFromAxisAngle(Vector3.Normalize(limb.Spin), turn) * node.Rotation);
    }
}
