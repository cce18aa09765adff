using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Sorvik.Engine;

/// <summary>
/// A collision shape. It belongs to the nearest <see cref="Engine.Body"/> on its object or an ancestor;
/// without one it gets a kinematic body of its own. Its size follows the object's scale.
/// </summary>
public abstract class Collider : Component
{
    private bool isTrigger;
    private Vector3 center;

    /// <summary>A trigger reports overlaps and is hit by rays, but pushes nothing.</summary>
    public bool IsTrigger
    {
        get => isTrigger;
        set
        {
            if (isTrigger == value) return;
            isTrigger = value;
            if (IsRunning) PhysicsWorld.Current.PutIn(this);
        }
    }

    public Vector3 Center
    {
        get => center;
        set
        {
            center = value;
            Changed();
        }
    }

    /// <summary>The body it belongs to; null until the first physics step or raycast after its creation.</summary>
    public Body? Body { get; internal set; }

    internal ColliderShape? Shape;
    internal bool IsOutdated = true, IsWaiting;

    /// <summary>Incremented each time the collider leaves the simulation, which invalidates the contacts recorded before.</summary>
    internal int Epoch;

    internal abstract RigidBodyShape MakeShape(Vector3 scale);

    /// <summary>Call this after moving the collider on its body. Changes of size, centre and layer are detected automatically.</summary>
    public void Changed()
    {
        IsOutdated = true;
        if (IsRunning) PhysicsWorld.Current.PutIn(this);
    }

    internal override void LayerChanged()
    {
        if (IsRunning) PhysicsWorld.Current.PutIn(this);
    }

    protected override void OnEnabled() => PhysicsWorld.Current.PutIn(this);

    // Immediately, because an object returned to its pool must get no more contacts from this step.
    protected override void OnDisabled() => PhysicsWorld.Current.TakeOut(this);
}

public sealed class BoxCollider : Collider
{
    private Vector3 size = Vector3.One;

    public Vector3 Size
    {
        get => size;
        set
        {
            size = value;
            Changed();
        }
    }

    internal Vector3 SizeAt(Vector3 scale) => Vector3.Max(Vector3.Abs(size * scale), new Vector3(0.001f));

    internal override RigidBodyShape MakeShape(Vector3 scale) => new BoxShape(SizeAt(scale));
}

public sealed class SphereCollider : Collider
{
    private float radius = 0.5f;

    public float Radius
    {
        get => radius;
        set
        {
            radius = value;
            Changed();
        }
    }

    internal override RigidBodyShape MakeShape(Vector3 scale)
    {
        scale = Vector3.Abs(scale);
        return new SphereShape(MathF.Max(0.001f, radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z))));
    }
}

/// <summary>A capsule along its local y axis; the height includes both round ends.</summary>
public sealed class CapsuleCollider : Collider
{
    private float radius = 0.5f, height = 2;

    public float Radius { get => radius; set { radius = value; Changed(); } }
    public float Height { get => height; set { height = value; Changed(); } }

    internal override RigidBodyShape MakeShape(Vector3 scale)
    {
        float round = MathF.Max(0.001f, radius * MathF.Max(MathF.Abs(scale.X), MathF.Abs(scale.Z)));
        return new CapsuleShape(round, MathF.Max(0.001f, height * MathF.Abs(scale.Y) - 2 * round));
    }
}

/// <summary>The convex hull of some points.</summary>
public sealed class HullCollider : Collider
{
    private IReadOnlyList<Vector3> points = [];

    public IReadOnlyList<Vector3> Points { get => points; set { points = value; Changed(); } }

    internal override RigidBodyShape MakeShape(Vector3 scale) => new PointCloudShape(points.Select(point => (JVector)(point * scale)));
}

/// <summary>Wraps a shape of the physics library, which knows neither its owner nor a layer.</summary>
internal sealed class ColliderShape : TransformedShape
{
    public readonly Collider Owner;

    /// <summary>Changed only while the shape is out of the simulation, which would otherwise keep old contacts.</summary>
    public bool Trigger;
    public readonly int Layer;
    private readonly JMatrix back;

    public ColliderShape(Collider owner, RigidBodyShape core, Vector3 center, Quaternion turn)
        : base(core, (JVector)center, JMatrix.CreateFromQuaternion(turn))
    {
        (Owner, Trigger, Layer) = (owner, owner.IsTrigger, owner.Node.Layer);
        back = JMatrix.Transpose(Transformation);
    }

    /// <summary>Asks the inner shape directly: two and a half times as fast as the general search.</summary>
    public override bool LocalRayCast(in JVector origin, in JVector direction, out JVector normal, out float lambda)
    {
        bool hit = OriginalShape.LocalRayCast(JVector.Transform(origin - Translation, back),
            JVector.Transform(direction, back), out normal, out lambda);
        normal = JVector.Transform(normal, Transformation);
        return hit;
    }
}
