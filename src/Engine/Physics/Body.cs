using System.Numerics;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Sorvik.Engine;

public enum BodyKind
{
    /// <summary>It follows its object, pushes what is in its way, and is never pushed.</summary>
    Kinematic,

    /// <summary>It is moved by forces, and its object follows it.</summary>
    Dynamic,

    /// <summary>Scenery that never moves.</summary>
    Static,
}

public enum ForceMode
{
    /// <summary>A force that acts during this physics step.</summary>
    Continuous,

    /// <summary>An impulse: the velocity changes by force / mass at once.</summary>
    Impulse,
}

/// <summary>A rigid body: gives an object weight and speed. Its colliders sit on the object and below it.</summary>
public sealed class Body : Component
{
    private BodyKind kind = BodyKind.Dynamic;
    private float mass = 1, drag, angularDrag = 0.05f;
    private Vector3 velocity, angularVelocity, centerOfMass;
    private bool gravity = true, frozen, fixedRotation, fast;

    internal RigidBody? Core;
    internal bool Implicit, Parked;
    internal int PoseVersion = -1;
    internal Vector3 LastPosition;
    internal Quaternion LastRotation;
    internal bool HasMass, HasSolidMass;

    /// <summary>The velocity at the start of the last physics step, before any contact changed it.</summary>
    public Vector3 VelocityBefore { get; internal set; }

    public BodyKind Kind
    {
        get => kind;
        set
        {
            if (kind == value) return;
            // Otherwise the simulated body would keep gliding unseen, and the object would jump to it once it is dynamic again.
            ClearMotion();
            kind = value;
            ApplySettings();
        }
    }
    public float Mass { get => mass; set { mass = MathF.Max(0.0001f, value); ApplyMass(); } }

    /// <summary>The share of speed lost in a second of motion, roughly; 0 keeps it.</summary>
    public float Drag { get => drag; set => drag = value; }
    public float AngularDrag { get => angularDrag; set => angularDrag = value; }
    public float MaxAngularVelocity { get; set; } = 7;
    public float Friction { get; set; } = 0.6f;
    public float Bounce { get; set; }
    public bool UseGravity { get => gravity; set { gravity = value; ApplySettings(); } }

    /// <summary>Neither moves nor turns, whatever pushes it.</summary>
    public bool Frozen { get => frozen; set { frozen = value; ApplySettings(); } }

    /// <summary>Physics does not rotate the body, only code does, as with the player's car.</summary>
    public bool FixedRotation { get => fixedRotation; set { fixedRotation = value; ApplySettings(); } }

    /// <summary>Continuous collision detection, for a body that moves farther in one step than it is long.</summary>
    public bool Fast { get => fast; set { fast = value; ApplySettings(); } }

    public Vector3 CenterOfMass
    {
        get => centerOfMass;
        set
        {
            // The simulated body's position is its centre of mass, so shift it to keep the object in place.
            if (Core != null) Core.Position += (JVector)Vector3.Transform(value - centerOfMass, Core.Orientation);
            centerOfMass = value;
            PhysicsWorld.Current.BodyChanged(this);
        }
    }

    public Vector3 Velocity
    {
        get => Core != null && kind == BodyKind.Dynamic ? Core.Velocity : velocity;
        set
        {
            velocity = value;
            if (Core != null && kind == BodyKind.Dynamic) Core.Velocity = value;
        }
    }

    public Vector3 AngularVelocity
    {
        get => Core != null && kind == BodyKind.Dynamic ? Core.AngularVelocity : angularVelocity;
        set
        {
            angularVelocity = value;
            if (Core != null && kind == BodyKind.Dynamic) Core.AngularVelocity = value;
        }
    }

    public bool IsSleeping => Core is { IsActive: false };

    public void Sleep()
    {
        ClearMotion();
        Core?.SetActivationState(false);
    }

    public void WakeUp() => Core?.SetActivationState(true);

    public void ClearMotion()
    {
        velocity = angularVelocity = Vector3.Zero;
        // Kinematic bodies too, or they would glide away from their objects.
        if (Core != null && kind != BodyKind.Static) Core.Velocity = Core.AngularVelocity = JVector.Zero;
    }

    /// <summary>Pushes at the centre of mass, or at a point in the world.</summary>
    public void AddForce(Vector3 force, ForceMode mode = ForceMode.Continuous, Vector3? at = null)
    {
        if (kind != BodyKind.Dynamic || !IsRunning) return;
        PhysicsWorld.Current.Refresh();
        if (Core == null) return;
        var impulse = mode == ForceMode.Continuous ? force * Clock.FixedStep : force;
        if (at is { } point) Core.ApplyImpulse((JVector)impulse, (JVector)point, true);
        else Core.ApplyImpulse((JVector)impulse, true);
    }

    public void AddTorque(Vector3 torque, ForceMode mode = ForceMode.Continuous)
    {
        if (kind != BodyKind.Dynamic || !IsRunning) return;
        PhysicsWorld.Current.Refresh();
        if (Core == null) return;
        var impulse = mode == ForceMode.Continuous ? torque * Clock.FixedStep : torque;
        Core.AngularVelocity += JVector.Transform((JVector)impulse, Core.Data.InverseInertiaWorld);
        Core.SetActivationState(true);
    }

    public void AddLocalTorque(Vector3 torque, ForceMode mode = ForceMode.Continuous) =>
        AddTorque(Vector3.Transform(torque, Node.Rotation), mode);

    /// <summary>
    /// Applies an explosion's force, which falls from full at its centre to zero at its radius.
    /// <paramref name="upwards"/> lowers the origin of the push, so that things fly up.
    /// </summary>
    public void AddExplosion(float force, Vector3 center, float radius, float upwards = 0, ForceMode mode = ForceMode.Impulse)
    {
        if (kind != BodyKind.Dynamic || !IsRunning) return;
        PhysicsWorld.Current.Refresh();
        if (Core == null) return;
        var nearest = center;
        if (Core.Shapes.Count > 0)
        {
            Vector3 min = new(float.MaxValue), max = new(float.MinValue);
            foreach (var shape in Core.Shapes)
            {
                shape.CalculateBoundingBox(Core.Orientation, Core.Position, out var box);
                (min, max) = (Vector3.Min(min, box.Min), Vector3.Max(max, box.Max));
            }
            nearest = Vector3.Clamp(center, min, max);
        }
        else nearest = Core.Position;
        float distance = Vector3.Distance(nearest, center);
        if (distance >= radius) return;
        var way = (Vector3)Core.Position - (center - Vector3.UnitY * upwards);
        way = way.LengthSquared() < 1e-8f ? Vector3.UnitY : Vector3.Normalize(way);
        AddForce(way * (force * (1 - distance / radius)), mode, nearest);
    }

    /// <summary>The push of one of perhaps many explosions: together they throw the body no faster than the strongest alone.</summary>
    public void AddBlast(Vector3 impulse)
    {
        float most = MathF.Max(Velocity.Length(), impulse.Length() / mass);
        AddForce(impulse, ForceMode.Impulse);
        float speed = Velocity.Length();
        if (speed > most) Velocity *= most / speed;
    }

    protected override void OnEnabled() => PhysicsWorld.Current.Activate(this);
    protected override void OnDisabled() => PhysicsWorld.Current.Deactivate(this);
    protected override void OnDestroyed() => PhysicsWorld.Current.Destroy(this);
    internal override void DestroyedUnused() => PhysicsWorld.Current.Destroy(this);

    internal void Created(RigidBody core)
    {
        Core = core;
        core.Tag = this;
        ApplySettings();
        if (kind == BodyKind.Dynamic) (core.Velocity, core.AngularVelocity) = (velocity, angularVelocity);
    }

    /// <summary>Drag is given for the normal step; slow motion shortens the step and must not brake harder.</summary>
    internal void PrepareStep(float seconds)
    {
        var core = Core!;
        core.Damping = (PerStep(drag, seconds), PerStep(angularDrag, seconds));
        core.Friction = Friction;
        core.Restitution = Bounce;
        // A strong torque would otherwise spin the body without limit for this one step, in which the road kicks it away.
        LimitSpin();

        static float PerStep(float drag, float seconds) => Math.Clamp(drag * seconds, 0, 1);
    }

    internal void LimitSpin()
    {
        var spin = (Vector3)Core!.AngularVelocity;
        if (spin.LengthSquared() > MaxAngularVelocity * MaxAngularVelocity)
            Core.AngularVelocity = Vector3.Normalize(spin) * MaxAngularVelocity;
    }

    internal void ApplySettings()
    {
        if (Core == null) return;
        Core.MotionType = kind switch
        {
            BodyKind.Dynamic => MotionType.Dynamic,
            BodyKind.Static => MotionType.Static,
            _ => MotionType.Kinematic,
        };
        Core.AffectedByGravity = gravity;
        Core.EnableCcd = fast;
        Core.AllowedMotion = frozen ? MotionAxes.None : fixedRotation ? MotionAxes.Linear : MotionAxes.All;
    }

    internal void ApplyMass()
    {
        if (Core == null || kind == BodyKind.Static) return;
        bool solid = false;
        foreach (var shape in Core.Shapes) solid |= !((ColliderShape)shape).Trigger;
        (HasMass, HasSolidMass) = (true, solid);
        if (solid) Core.SetMassInertia(mass);
        else Core.SetMassInertia(JSymmetricMatrix.CreateScale(6 / mass, 6 / mass, 6 / mass), 1 / mass, true);
    }
}
