using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// What is torn off zombies: it flies with the blow, tumbles along the road and lies there until the vehicle has left it behind. There are only
/// so many pieces; the oldest one is taken when all are about. Players who want no gore see none.
/// </summary>
public sealed class FlyingLimbs : Component, IStep
{
    private const int Most = 48;
    private const float Gravity = 12.5f, Thickness = 0.09f, Bounce = 0.35f, Grip = 0.82f;
    private const float LeftBehind = 15, LongestStay = 12;

    private sealed class Limb(TornLimb shown)
    {
        public readonly TornLimb Shown = shown;
        public Vector3 Velocity, Spin;
        public double Since;
    }

    private static readonly FigureLimb[] all = Enum.GetValues<FigureLimb>();

    public static FlyingLimbs? Instance { get => field.OrNone(); private set; }

    private readonly Limb[] limbs = new Limb[Most];
    private int next;

    protected override void OnCreated()
    {
        Instance = this;
        for (int i = 0; i < Most; i++)
        {
            var node = new Node("Limb", Node);
            limbs[i] = new Limb(node.Add<TornLimb>());
            node.SetActive(false);
        }
    }

    /// <summary>A whole figure goes to pieces. They fly on with the blow, some ahead of the vehicle and some over its roof.</summary>
    public void Scatter(Figure from, Vector3 blow)
    {
        foreach (var limb in all) Tear(from, limb, blow);
    }

    public void Tear(Figure from, FigureLimb limb, Vector3 blow)
    {
        if (!User.IsGoreModeEnabled) return;
        var flying = limbs[next];
        next = (next + 1) % Most;
        flying.Shown.Node.SetActive(true);
        flying.Shown.Take(from, limb);
        flying.Since = Clock.Time;
        var random = Rng.Effects;
        var aside = flying.Shown.Node.Position - from.Center;
        flying.Velocity = blow * random.Range(0.45f, 1.2f) + aside * 5 + new Vector3(random.Range(-2.5f, 2.5f), random.Range(2.5f, 8f), random.Range(-3f, 3f));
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
        }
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
        if (turn > 0) node.Rotation = Quaternion.Normalize(Quaternion.CreateFromAxisAngle(Vector3.Normalize(limb.Spin), turn) * node.Rotation);
    }
}
