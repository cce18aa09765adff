using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Base of cars and containers. Half a second after it is placed it turns solid and falls into its final pose, long before the vehicle
/// arrives. Each instance picks one of several models.
/// </summary>
public abstract class DroppedObject : RoadObject, IStep
{
    private const float SettleDelay = 0.5f;

    public CarModel usedModel = null!;

    /// <summary>The time at which the object turns solid and gets gravity; infinity when nothing is pending.</summary>
    private double settlesAt = double.PositiveInfinity;

    protected Body rbody => body!;

    /// <summary>Templates of the models.</summary>
    protected abstract string[] Models { get; }

    protected override bool IsStanding => !isHit;

    /// <summary>False on stages where the object stays frozen in place.</summary>
    protected virtual bool Settles => true;

    public override void Init()
    {
        base.Init();
        string template = Rng.Game.Pick(Models);
        usedModel = Templates.Create(template, Node)?.Get<CarModel>()
            ?? throw new InvalidOperationException($"There is no model '{template}'");
        collider = TakeCollider(usedModel.Node);
        SetWeight(false);
        usedModel.shadow?.Init(rbody);
    }

    public override void PreWarm()
    {
        base.PreWarm();
        usedModel.Debris.PutBack();
    }

    /// <summary>Copies the model's collider to this object, so that the object itself receives all contacts.</summary>
    private Collider TakeCollider(Node model)
    {
        var shape = model.Get<Collider>() ?? throw new InvalidOperationException($"The model '{model.Template}' has no collider");
        shape.Enabled = false;
        Collider taken = shape is HullCollider hull
            ? new HullCollider { Center = hull.Center, Points = hull.Points }
            : new BoxCollider { Center = shape.Center, Size = ((BoxCollider)shape).Size };
        taken.Enabled = false;
        return Node.Add(taken);
    }

    private void SetWeight(bool on)
    {
        settlesAt = double.PositiveInfinity;
        collider!.IsTrigger = !on;
        rbody.UseGravity = on;
    }

    public override void Activate()
    {
        base.Activate();
        if (!isFixedRotation) Node.Euler = DroppedPose();
        SetCollider(true);
        SetWeight(false);
        rbody.Frozen = !Settles;
        if (Settles) StartPhysics();
    }

    /// <summary>Makes the object solid and turns gravity on, after a short delay.</summary>
    public void StartPhysics() => settlesAt = Clock.Time + SettleDelay;

    /// <summary>A random pose on the wheels (twice as likely), on end or on the roof, roughly along the road.</summary>
    private static Vector3 DroppedPose()
    {
        bool isForward = Rng.Game.Value < 0.5f;
        return new Vector3(90 * Rng.Game.Range(0, 5), isForward ? Rng.Game.Range(-30f, 30f) : Rng.Game.Range(150f, 210f), 0);
    }

    /// <summary>Lifts a randomly turned object so that no part of it is below the road.</summary>
    public override void OnPlaced()
    {
        if (!isFixedRotation) Node.Position -= V3.up * (LowestPoint() - Node.Position.Y);
        usedModel.shadow?.Refresh();
    }

    private float LowestPoint()
    {
        var matrix = Node.Matrix;
        float lowest = float.MaxValue;
        if (collider is HullCollider hull)
            foreach (var point in hull.Points) lowest = MathF.Min(lowest, Vector3.Transform(hull.Center + point, matrix).Y);
        else if (collider is BoxCollider box)
            for (int corner = 0; corner < 8; corner++)
            {
                var side = new Vector3((corner & 1) - 0.5f, (corner >> 1 & 1) - 0.5f, (corner >> 2) - 0.5f);
                lowest = MathF.Min(lowest, Vector3.Transform(box.Center + side * box.Size, matrix).Y);
            }
        return lowest;
    }

    public void Step()
    {
        if (Clock.Time >= settlesAt) SetWeight(true);
    }

    public override void Deactivate()
    {
        settlesAt = double.PositiveInfinity;
        base.Deactivate();
    }

    /// <summary>Throws the object when a striker or crusher hits it: back towards the vehicle, to a random side, and spinning.</summary>
    protected void Throw(float upMin, float upMax, float force, float torque)
    {
        rbody.AddForce(new Vector3(AnySide() * Rng.Game.Range(300f, 1000f), Rng.Game.Range(upMin, upMax),
            Rng.Game.Range(-700f, -500f)) * force);
        rbody.AddTorque(new Vector3(AnySide() * Rng.Game.Range(300f, 700f), Rng.Game.Range(-500f, 500f),
            Rng.Game.Range(400f, 700f)) * torque);
    }
}
