/*
 * Keeps game objects and a rigid body simulation in step. Colliders enter by a queue: PutIn only
 * lists them, and Refresh later finds their body, builds or refits the shape and adds it, while
 * TakeOut removes a shape at once. Step then runs in a fixed order: queued colliders, moved
 * objects to bodies, contacts, the solver, dynamic bodies back to objects, and last the search for
 * touches. Contacts and touches are only recorded there; DeliverEvents calls the handlers
 * separately. Each body remembers the pose last exchanged, which tells a move by the game from one
 * by the simulation.
 */
using System.Numerics;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;
using Simulation = Jitter2.World;

namespace Sorvik.Engine;

/// <summary>
/// Bodies, joints, triggers and rays. Objects and simulation are synchronised once per step:
/// kinematic bodies follow their objects, and the objects of dynamic bodies follow the simulation.
/// </summary>
public sealed partial class PhysicsWorld : IBroadPhaseFilter, INarrowPhaseFilter
{
    public const float Gravity = 9.81f;

    /// <summary>Pools park their objects far below the world; nothing below this height is simulated.</summary>
    private const float ParkedBelow = -5000;

    /// <summary>A longer move in one step is a teleport.</summary>
    private const float LongestMove = 12;

    private static PhysicsWorld? current;

    public static PhysicsWorld Current => current ??= new PhysicsWorld();

    private readonly Simulation simulation = new()
    {
        SubstepCount = 2,
        SolverIterations = (4, 2),
        SolveMode = Jitter2.SolveMode.Deterministic,
        Gravity = new JVector(0, -Gravity, 0),
    };

    /// <summary>
    /// Step uses the Core of each entry unchecked, so a body must leave through Deactivate before
    /// Destroy clears its Core.
    /// </summary>
    private readonly List<Body> bodies = [];
    /// <summary>
    /// Kinematic bodies that were given a velocity for the current step only.
    /// </summary>
    private readonly List<Body> carried = [];
    /// <summary>
    /// The IsWaiting flag keeps a collider from being listed twice in waiting; unparked is a
    /// scratch list that Park fills and empties.
    /// </summary>
    private readonly List<Collider> waiting = [], unparked = [];

    private PhysicsWorld()
    {
        // Pairs refused here reach neither the contacts nor the trigger search, so parts of one
        // body never meet each other.
        simulation.DynamicTree.Filter = static (a, b) =>
        {
            var (one, two) = ((ColliderShape)a, (ColliderShape)b);
            return one.RigidBody != two.RigidBody && Layers.Collide(one.Layer, two.Layer);
        };
        simulation.BroadPhaseFilter = this;
        simulation.NarrowPhaseFilter = this;
        onPair = OnPair;
        collectPair = CollectPair;
        onContact = OnContactBegan;
        (rayMay, rayHits, sweepMay, sweepHits) = (RayMay, RayHits, RayMay, SweepHits);
    }

    /// <summary>An empty simulation, for tests and for a restart.</summary>
    public static void Reset()
    {
        current?.simulation.Dispose();
        current = null;
    }

    internal Simulation Simulation => simulation;

    /// <summary>
    /// The time must be above zero, because the moves of kinematic bodies are divided by it.
    /// </summary>
    internal void Step(float seconds)
    {
        Refresh();
        // Indexed because unparking calls Refresh, which can create a body, and a list that grows
        // would break a foreach.
        for (int i = 0; i < bodies.Count; i++) FollowObject(bodies[i], seconds);
        // Needs the new poses, and must precede the library's step, whose own pass over the pairs
        // is turned away by the broad phase filter.
        MakeContacts();
        simulation.Step(seconds, false);
        // FollowObject skips an object that has stopped, so without this its body would coast on
        // with the last velocity.
        foreach (var body in carried)
            if (body.Core != null) body.Core.Velocity = body.Core.AngularVelocity = JVector.Zero;
        carried.Clear();
        for (int i = 0; i < bodies.Count; i++)
            if (bodies[i].Kind == BodyKind.Dynamic) MoveObject(bodies[i]);
        FindTouches();
    }

    // ---- objects to bodies ----

    private void FollowObject(Body body, float seconds)
    {
        var core = body.Core!;
        if (body.Kind == BodyKind.Dynamic)
        {
            body.PrepareStep(seconds);
            // Taken now because the solver overwrites the velocity on impact.
            body.VelocityBefore = core.Velocity;
        }
        // The version is a cheap first test; the values are compared below because a pose may be
        // set again to what it was.
        if (body.PoseVersion == body.Node.PoseVersion) return;
        var (position, rotation) = (body.Node.Position, body.Node.Rotation);
        body.PoseVersion = body.Node.PoseVersion;
        if (position == body.LastPosition && rotation == body.LastRotation) return;
        (body.LastPosition, body.LastRotation) = (position, rotation);

        Park(body, position.Y < ParkedBelow);
        // The simulation places a body by its centre of mass, the object by its origin. MoveObject
        // does the reverse.
        var target = position + Vector3.Transform(body.CenterOfMass, rotation);
        var way = target - (Vector3)core.Position;
        // Only a kinematic body in the world that moves at most 12 units goes by velocity: 0.5
        // units in 1/60 s gives 30 units per second. The rest are set in place.
        if (body.Kind != BodyKind.Kinematic || body.Parked || way.LengthSquared() > LongestMove * LongestMove)
        {
            (core.Position, core.Orientation) = (target, rotation);
            return;
        }
        // Moving by velocity pushes obstacles and carries what stands on top; setting the position would do neither.
        core.Velocity = way / seconds;
        // Like the way above, measured from where the body really is and not from the last pose,
        // so small errors of integration do not add up.
        core.AngularVelocity = TurnBetween(core.Orientation, rotation) / seconds;
        carried.Add(body);
    }

    /// <summary>
    /// Gives the world axis times the angle in radians. A quarter turn about y has Y = W = 0.707,
    /// so the angle is 2 * atan2(0.707, 0.707) = 1.571 and the result (0, 1.571, 0).
    /// </summary>
    private static Vector3 TurnBetween(Quaternion from, Quaternion to)
    {
        var turn = to * Quaternion.Conjugate(from);
        // A quaternion and its negative are the same rotation; a positive W picks the shorter way,
        // so 270 degrees become 90 the other way.
        if (turn.W < 0) turn = -turn;
        var axis = new Vector3(turn.X, turn.Y, turn.Z);
        float sine = axis.Length();
        return sine < 1e-6f ? Vector3.Zero : axis * (2 * MathF.Atan2(sine, turn.W) / sine);
    }

    private void MoveObject(Body body)
    {
        var core = body.Core!;
        if (!core.IsActive) return;
        body.LimitSpin();
        Quaternion rotation = core.Orientation;
        var position = (Vector3)core.Position - Vector3.Transform(body.CenterOfMass, rotation);
        body.Node.Place(position, rotation);
        // Otherwise the next step would take this placement for a move by the game.
        Remember(body);
        // What has dropped off the world would fall for ever. It wakes when its object is moved.
        if (position.Y < ParkedBelow) simulation.ForceSleepIsland(core.Island);
    }

    private static void Remember(Body body) =>
        (body.LastPosition, body.LastRotation, body.PoseVersion) = (body.Node.Position, body.Node.Rotation, body.Node.PoseVersion);

    private void Park(Body body, bool park)
    {
        if (body.Parked == park) return;
        // Set before Refresh runs below, because Enter turns away the colliders of a parked body.
        body.Parked = park;
        if (!park)
        {
            body.Node.CollectBelow(unparked);
            foreach (var collider in unparked)
                if (collider.IsRunning) PutIn(collider);
            unparked.Clear();
            // The step's own Refresh is already over, and the shapes must be in before contacts
            // are made.
            Refresh();
            return;
        }
        var core = body.Core!;
        // Backwards, because TakeOut removes the entry from this very list.
        for (int i = core.Shapes.Count - 1; i >= 0; i--) TakeOut(((ColliderShape)core.Shapes[i]).Owner);
        body.ClearMotion();
        core.SetActivationState(false);
    }

    // ---- adding and removing bodies ----

    internal void Activate(Body body)
    {
        // The core outlives Deactivate, so a reused body skips this.
        if (body.Core == null)
        {
            MakeCore(body);
            ClaimColliders(body);
        }
        (body.Core!.Position, body.Core.Orientation) =
            (body.Node.Position + Vector3.Transform(body.CenterOfMass, body.Node.Rotation), body.Node.Rotation);
        Remember(body);
        body.Parked = body.LastPosition.Y < ParkedBelow;
        bodies.Add(body);
    }

    private void MakeCore(Body body)
    {
        var core = simulation.CreateRigidBody();
        core.BeginCollide += onContact;
        ContactLists.Preallocate(core);
        body.Created(core);
    }

    /// <summary>Creates the bodies and shapes of an inactive object in advance, so that its first use does not allocate.</summary>
    public void Prepare(Node node)
    {
        foreach (var collider in node.AllBelow<Collider>())
        {
            FindBody(collider);
            if (collider.Body!.Core == null)
            {
                MakeCore(collider.Body);
                collider.Body.Core!.SetActivationState(false);
            }
            if (collider.Shape != null) continue;
            MakeShape(collider);
            // Put in and taken out at once: the first insertion happens now, yet the collider
            // stays out of the simulation until it is enabled.
            collider.Body.Core!.AddShape(collider.Shape!, MassInertiaUpdateMode.Preserve);
            TakeOut(collider);
        }
    }

    internal void Deactivate(Body body)
    {
        bodies.Remove(body);
        if (body.Core == null) return;
        body.ClearMotion();
        body.Core.SetActivationState(false);
    }

    internal void Destroy(Body body)
    {
        if (body.Core is not { } core) return;
        for (int i = core.Shapes.Count - 1; i >= 0; i--)
        {
            var collider = ((ColliderShape)core.Shapes[i]).Owner;
            TakeOut(collider);
            collider.Body = null;
            // A collider still running is queued again, and the next Refresh looks for another
            // body above it or gives it one of its own.
            if (collider.IsRunning) PutIn(collider);
        }
        simulation.Remove(core);
        body.Core = null;
    }

    /// <summary>Attaches colliders that had no body so far to the new one.</summary>
    private void ClaimColliders(Body body)
    {
        if (body.Implicit) return;
        foreach (var collider in body.Node.AllBelow<Collider>())
        {
            // Those without a body search for one when they enter. One with a living explicit body
            // keeps it, and only its shape is rebuilt.
            if (collider.Body == null || collider.Body == body) continue;
            if (collider.Body is { Implicit: true } old) old.Remove();
            collider.Changed();
        }
    }

    internal void BodyChanged(Body body)
    {
        if (body.Core == null) return;
        // Changed only marks and queues, so the list of shapes stays intact during the loop.
        foreach (var shape in body.Core.Shapes) ((ColliderShape)shape).Owner.Changed();
        body.PoseVersion = -1;
    }

    /// <summary>
    /// However often a collider changes between two refreshes, it is rebuilt once. Disabling does
    /// not unlist it; Enter skips it instead.
    /// </summary>
    internal void PutIn(Collider collider)
    {
        if (collider.IsWaiting) return;
        collider.IsWaiting = true;
        waiting.Add(collider);
    }

    internal void TakeOut(Collider collider)
    {
        // A shape without a body is already out, so a second call does nothing and Epoch counts
        // real removals only. The shape is kept for reuse.
        if (collider.Shape?.RigidBody is not { } core) return;
        core.RemoveShape(collider.Shape, MassInertiaUpdateMode.Preserve);
        collider.Epoch++;
    }

    /// <summary>Adds new, changed and enabled colliders to the simulation. Raycasts and forces call it too.</summary>
    internal void Refresh()
    {
        if (waiting.Count == 0) return;
        // Solid shapes first: they alone decide how a body's mass is spread.
        for (int i = 0; i < waiting.Count; i++)
            if (!waiting[i].IsTrigger) Enter(waiting[i]);
        for (int i = 0; i < waiting.Count; i++)
            if (waiting[i].IsTrigger) Enter(waiting[i]);
        foreach (var collider in waiting) collider.IsWaiting = false;
        waiting.Clear();
    }

    private void Enter(Collider collider)
    {
        if (!collider.IsRunning) return;
        var body = FindBody(collider);
        // A parked body's collider just drops out of the queue; Park lists it again when the body
        // returns.
        if (body.Core is not { } core || body.Parked) return;
        // A shape's layer is fixed at construction, so a new layer needs a new shape just as new
        // geometry does.
        if (collider.Shape is { } old && (collider.IsOutdated || old.Layer != collider.Node.Layer))
        {
            TakeOut(collider);
            if (!Refit(collider, old)) collider.Shape = null;
        }
        else if (collider.Shape is { } kept && kept.Trigger != collider.IsTrigger)
        {
            TakeOut(collider);
            kept.Trigger = collider.IsTrigger;
        }
        if (collider.Shape == null) MakeShape(collider);
        if (collider.Shape!.RigidBody != null) return;
        core.AddShape(collider.Shape, MassInertiaUpdateMode.Preserve);
        // Mass is applied for the first shape and again for the first solid one, which replaces a
        // spread based on triggers; later shapes leave it alone.
        if (!body.HasMass || !collider.IsTrigger && !body.HasSolidMass) body.ApplyMass();
    }

    private static Body FindBody(Collider collider)
    {
        if (collider.Body is { IsAlive: true } known) return known;
        // A shape is stored relative to its body, so another body makes it useless.
        collider.IsOutdated = true;
        return collider.Body = collider.Node.GetAbove<Body>() ?? collider.Node.Add(new Body { Kind = BodyKind.Kinematic, Implicit = true });
    }

    /// <summary>Resizes a box on its body's own object in place, because pooled objects get a different size on each use.</summary>
    private static bool Refit(Collider collider, ColliderShape shape)
    {
        // Only on the body's own object is the offset simply centre times scale, without a turn.
        // Enter has taken the shape out before, as changing the trigger flag requires.
        if (collider is not BoxCollider box || collider.Body!.Node != box.Node || shape.Layer != box.Node.Layer) return false;
        var scale = box.Node.Scale;
        ((BoxShape)shape.OriginalShape).Size = box.SizeAt(scale);
        (shape.Translation, shape.Trigger) = (box.Center * scale - box.Body!.CenterOfMass, box.IsTrigger);
        box.IsOutdated = false;
        return true;
    }

    private static void MakeShape(Collider collider)
    {
        var body = collider.Body!;
        var back = Quaternion.Conjugate(body.Node.Rotation);
        // From world space into the body's unturned space, then relative to the centre of mass: 3
        // units above an unturned body whose centre of mass is at (0, 1, 0) gives (0, 2, 0).
        var center = Vector3.Transform(collider.Node.ToWorld(collider.Center) - body.Node.Position, back) - body.CenterOfMass;
        collider.Shape = new ColliderShape(collider, collider.MakeShape(collider.Node.Scale), center, back * collider.Node.Rotation);
        collider.IsOutdated = false;
    }

    // ---- filters of the simulation ----

    /// <summary>Loose things are pushed by the car and never shake it.</summary>
    bool INarrowPhaseFilter.Filter(
        RigidBodyShape a, RigidBodyShape b, ref JVector pointA, ref JVector pointB, ref JVector normal, ref float depth)
    {
        int layerA = ((ColliderShape)a).Layer, layerB = ((ColliderShape)b).Layer;
        // If layer 5 is pushed by 6, a on 5 and b on 6 give pushesA, so FullBody2 is chosen and b
        // stays unmoved.
        bool pushesB = Layers.IsPushedBy(layerB, layerA), pushesA = Layers.IsPushedBy(layerA, layerB);
        if (!pushesA && !pushesB) return true;
        // A negative depth is still a gap, for which no contact is registered.
        if (depth >= 0)
        {
            // The body that the solve mode names is treated as immovable.
            simulation.RegisterContact(a.ShapeId, b.ShapeId, a.RigidBody!, b.RigidBody!, pointA, pointB, normal,
                pushesB ? ContactData.SolveMode.FullBody1 : ContactData.SolveMode.FullBody2);
        }
        // The contact is registered above already; accepting it here would add the ordinary one
        // that pushes both ways.
        return false;
    }
}
