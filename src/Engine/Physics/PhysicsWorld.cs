namespace Sorvik.Engine;

/// <summary>Bodies, joints, triggers and ray casts.</summary>
public sealed class PhysicsWorld
{
    public static PhysicsWorld Current { get; private set; } = new();

    internal void Step(float seconds) { }

    internal void DeliverEvents() { }
}
