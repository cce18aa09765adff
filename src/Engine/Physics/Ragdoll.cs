using System.Numerics;
using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;

namespace Sorvik.Engine;

/// <summary>The eleven pieces of a ragdoll, in the order of every list that concerns one.</summary>
public enum RagdollPart { Pelvis, Chest, Head, UpperArmL, ForearmL, UpperArmR, ForearmR, ThighL, ShinL, ThighR, ShinR, Count }

/// <summary>The pose of a bone or a ragdoll piece. A piece's position is its centre, a bone's is its joint.</summary>
public record struct BonePose(Vector3 Position, Quaternion Rotation);

/// <summary>
/// A limp body of eleven jointed pieces. It is built once in its bind pose and reused: switched off it costs nothing.
/// Sizes are those of a figure 1.8 m high and grow with its scale.
/// </summary>
public sealed class Ragdoll : IDisposable
{
    public const float NormalMass = 300;

    private record struct Piece(float MassShare, Vector3 Middle, Vector3 Box, float Radius);

    // Limbs hang down at the side in the bind pose. A piece without a box is a capsule along y, its length in Box.Y; the head a ball.
    private static readonly Piece[] pieces =
    [
        new(0.16f, new(0, 0.98f, 0), new(0.30f, 0.20f, 0.18f), 0),
        new(0.28f, new(0, 1.28f, 0), new(0.34f, 0.42f, 0.20f), 0),
        new(0.08f, new(0, 1.66f, 0), default, 0.12f),
        new(0.03f, new(-0.22f, 1.30f, 0), new(0, 0.28f, 0), 0.05f),
        new(0.02f, new(-0.22f, 1.02f, 0), new(0, 0.26f, 0), 0.045f),
        new(0.03f, new(0.22f, 1.30f, 0), new(0, 0.28f, 0), 0.05f),
        new(0.02f, new(0.22f, 1.02f, 0), new(0, 0.26f, 0), 0.045f),
        new(0.12f, new(-0.09f, 0.69f, 0), new(0, 0.42f, 0), 0.08f),
        new(0.07f, new(-0.09f, 0.26f, 0), new(0, 0.42f, 0), 0.06f),
        new(0.12f, new(0.09f, 0.69f, 0), new(0, 0.42f, 0), 0.08f),
        new(0.07f, new(0.09f, 0.26f, 0), new(0, 0.42f, 0), 0.06f),
    ];

    private readonly PhysicsWorld world = PhysicsWorld.Current;
    private readonly Node root;
    private readonly Body[] bodies = new Body[(int)RagdollPart.Count];
    private readonly List<Constraint> joints = [];
    private readonly List<Constraint> spine = [];
    private readonly List<(RagdollPart A, RagdollPart B, Vector3 At, Constraint Socket)> sockets = [];
    private readonly float scale;
    private readonly float mass;

    /// <summary>
    /// Creates the pieces, switched off. The trunk's layer must not collide with itself, and the limbs' layer only with the floor:
    /// a fast car would otherwise pull arms out of their joints.
    /// </summary>
    public Ragdoll(Node? parent, int trunkLayer, int limbLayer, float scale = 1, float mass = NormalMass)
    {
        (this.scale, this.mass) = (scale, mass);
        root = new Node("ragdoll", parent);
        for (int i = 0; i < bodies.Length; i++) bodies[i] = MakePiece((RagdollPart)i, i < 3 ? trunkLayer : limbLayer);
        world.Refresh();
        for (int i = 0; i < bodies.Length; i++) MakeHeavier(i);
        JoinAll();
        SwitchOff();
    }

    public bool IsOn { get; private set; }
    public bool IsSleeping => bodies[0].IsSleeping;
    public IReadOnlyList<Body> Bodies => bodies;

    /// <summary>The widest gap in any joint, in metres. A cut does not count.</summary>
    public float WidestGap
    {
        get
        {
            float widest = 0;
            foreach (var (a, b, at, socket) in sockets)
                if (socket.IsEnabled) widest = MathF.Max(widest, Vector3.Distance(Carried(a, at), Carried(b, at)));
            return widest;
        }
    }

    /// <summary>The world position of a bind-pose point that moves with a piece.</summary>
    private Vector3 Carried(RagdollPart part, Vector3 place)
    {
        var core = bodies[(int)part].Core!;
        return (Vector3)core.Position + Vector3.Transform((place - BindPosition(part)) * scale, (Quaternion)core.Orientation);
    }

    /// <summary>The position of a piece's centre in the bind pose, feet at the origin.</summary>
    public static Vector3 BindPosition(RagdollPart part) => pieces[(int)part].Middle;

    /// <summary>Takes over from the animation: the pieces start where the bones are, at the speed they had.</summary>
    public void SwitchOn(ReadOnlySpan<BonePose> now, ReadOnlySpan<BonePose> before, float seconds)
    {
        IsOn = true;
        root.SetActive(true);
        for (int i = 0; i < bodies.Length; i++)
        {
            var body = bodies[i];
            body.Node.Place(now[i].Position, now[i].Rotation);
            var core = body.Core!;
            (core.Position, core.Orientation) = (now[i].Position, now[i].Rotation);
            body.Velocity = seconds > 0 ? (now[i].Position - before[i].Position) / seconds : Vector3.Zero;
            body.AngularVelocity = Vector3.Zero;
        }
        world.Refresh();
        foreach (var joint in joints) joint.IsEnabled = true;
        foreach (var body in bodies) body.WakeUp();
    }

    public void SwitchOff()
    {
        IsOn = false;
        foreach (var joint in joints) joint.IsEnabled = false;
        root.SetActive(false);
    }

    /// <summary>Applies an impulse to the whole figure; on a single piece it would tear the joints apart.</summary>
    public void Push(Vector3 impulse)
    {
        foreach (var body in bodies)
        {
            body.Velocity += impulse / mass;
            body.WakeUp();
        }
    }

    public void Spin(Vector3 perSecond)
    {
        var center = bodies[0].Node.Position;
        foreach (var body in bodies)
        {
            body.Velocity += Vector3.Cross(perSecond, body.Node.Position - center);
            body.AngularVelocity += perSecond;
        }
    }

    /// <summary>Reads the pose for drawing: all rotations, and the position of the pelvis. This hides small gaps in the joints.</summary>
    public void Read(Span<BonePose> bones)
    {
        for (int i = 0; i < bodies.Length; i++) bones[i] = new BonePose(bodies[i].Node.Position, bodies[i].Node.Rotation);
    }

    /// <summary>Parts the trunk from the legs. Switching on again joins them.</summary>
    public void CutInTwo()
    {
        foreach (var joint in spine) joint.IsEnabled = false;
    }

    public void Dispose()
    {
        // When a scene ends, the pieces and their joints may be destroyed before this owner.
        foreach (var joint in joints)
            if (joint.IsValid) world.Simulation.Remove(joint);
        joints.Clear();
        sockets.Clear();
        root.DestroyNow();
    }

    private Body MakePiece(RagdollPart part, int layer)
    {
        var piece = pieces[(int)part];
        var node = new Node(part.ToString(), root) { Layer = layer, Position = piece.Middle * scale };
        var body = node.Add(new Body
        {
            Mass = mass * piece.MassShare,
            Drag = 0.1f,
            AngularDrag = 3,
            Friction = 0.6f,
            MaxAngularVelocity = 20
        });
        if (piece.Radius == 0) node.Add(new BoxCollider { Size = piece.Box * scale });
        else if (piece.Box.Y == 0) node.Add(new SphereCollider { Radius = piece.Radius * scale });
        else node.Add(new CapsuleCollider { Radius = piece.Radius * scale, Height = piece.Box.Y * scale });
        return body;
    }

    /// <summary>With their true inertia, thin limbs make the solver jitter; four times as much calms it and is not noticeable.</summary>
    private void MakeHeavier(int index)
    {
        var core = bodies[index].Core!;
        core.SetMassInertia(JSymmetricMatrix.Multiply(core.InverseInertia, 0.25f), 1 / core.Mass, true);
        core.DeactivationThreshold = (0.8f, 0.4f);
        core.DeactivationTime = TimeSpan.FromSeconds(0.5);
        bodies[index].HasMass = bodies[index].HasSolidMass = true;
    }

    private void JoinAll()
    {
        var down = -Vector3.UnitY;
        Join(RagdollPart.Pelvis, RagdollPart.Chest, new(0, 1.08f, 0), Vector3.UnitY, Vector3.UnitY, 35, 30);
        spine.AddRange(joints);
        Join(RagdollPart.Chest, RagdollPart.Head, new(0, 1.52f, 0), Vector3.UnitY, Vector3.UnitY, 45, 60);
        Join(RagdollPart.Chest, RagdollPart.UpperArmL, new(-0.22f, 1.44f, 0), new(-1, -0.6f, 0.4f), down, 95, 60);
        Join(RagdollPart.Chest, RagdollPart.UpperArmR, new(0.22f, 1.44f, 0), new(1, -0.6f, 0.4f), down, 95, 60);
        Join(RagdollPart.Pelvis, RagdollPart.ThighL, new(-0.09f, 0.90f, 0), new(-0.2f, -1, 0.5f), down, 60, 30);
        Join(RagdollPart.Pelvis, RagdollPart.ThighR, new(0.09f, 0.90f, 0), new(0.2f, -1, 0.5f), down, 60, 30);
        Hinge(RagdollPart.UpperArmL, RagdollPart.ForearmL, new(-0.22f, 1.15f, 0), -140, 2);
        Hinge(RagdollPart.UpperArmR, RagdollPart.ForearmR, new(0.22f, 1.15f, 0), -140, 2);
        Hinge(RagdollPart.ThighL, RagdollPart.ShinL, new(-0.09f, 0.48f, 0), -2, 140);
        Hinge(RagdollPart.ThighR, RagdollPart.ShinR, new(0.09f, 0.48f, 0), -2, 140);
    }

    private T Make<T>(RagdollPart a, RagdollPart b) where T : Constraint, new()
    {
        var joint = world.Simulation.CreateConstraint<T>(bodies[(int)a].Core!, bodies[(int)b].Core!);
        joints.Add(joint);
        return joint;
    }

    private void Socket(RagdollPart a, RagdollPart b, Vector3 at)
    {
        var socket = Make<BallSocket>(a, b);
        socket.Initialize(at * scale);
        sockets.Add((a, b, at, socket));
    }

    private void Join(RagdollPart a, RagdollPart b, Vector3 at, Vector3 axisA, Vector3 axisB, float cone, float twist)
    {
        Socket(a, b, at);
        Make<ConeLimit>(a, b).Initialize(Vector3.Normalize(axisA), Vector3.Normalize(axisB), AngularLimit.FromDegree(0, cone));
        Make<TwistAngle>(a, b).Initialize(axisB, axisB, AngularLimit.FromDegree(-twist, twist));
    }

    private void Hinge(RagdollPart a, RagdollPart b, Vector3 at, float from, float to)
    {
        Socket(a, b, at);
        Make<HingeAngle>(a, b).Initialize(JVector.UnitX, AngularLimit.FromDegree(from, to));
    }
}
