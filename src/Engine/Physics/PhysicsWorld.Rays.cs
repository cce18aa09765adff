using System.Numerics;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Sorvik.Engine;

/// <summary>What a ray hit. The normal points out of the surface.</summary>
public readonly record struct RayHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance)
{
    public Node Node => Collider.Node;
}

/// <summary>Raycasts and overlap queries. Triggers are found like any other collider.</summary>
public sealed partial class PhysicsWorld
{
    private readonly DynamicTree.RayCastFilterPre rayMay;
    private readonly DynamicTree.RayCastFilterPost rayHits;
    private readonly DynamicTree.SweepCastFilterPre sweepMay;
    private readonly DynamicTree.SweepCastFilterPost sweepHits;
    private readonly List<IDynamicTreeProxy> near = [];
    private readonly SphereShape ball = new(1);
    private int rayMask;

    /// <summary>Finds the first hit, ignoring colliders that contain the origin. The length may be infinite.</summary>
    public bool Raycast(Vector3 origin, Vector3 direction, float length, int mask, out RayHit hit)
    {
        Refresh();
        rayMask = mask;
        direction = Vector3.Normalize(direction);
        bool met = simulation.DynamicTree.RayCast(origin, direction, length, rayMay, rayHits, out var proxy,
            out var normal, out float distance);
        hit = met ? new RayHit(((ColliderShape)proxy!).Owner, origin + direction * distance, normal, distance) : default;
        return met;
    }

    /// <summary>Finds the first hit of a sphere moved along the ray.</summary>
    public bool SphereCast(Vector3 origin, float radius, Vector3 direction, float length, int mask, out RayHit hit)
    {
        Refresh();
        rayMask = mask;
        direction = Vector3.Normalize(direction);
        bool met = simulation.DynamicTree.SweepCastSphere(
            radius, origin, direction, length, sweepMay, sweepHits,
            out var proxy, out _, out var point, out var normal, out float distance);
        hit = met ? new RayHit(((ColliderShape)proxy!).Owner, point, -(Vector3)normal, distance) : default;
        return met;
    }

    /// <summary>Adds every collider that overlaps a sphere to <paramref name="found"/>, in a deterministic order.</summary>
    public void FindInSphere(Vector3 center, float radius, int mask, List<Collider> found)
    {
        Refresh();
        near.Clear();
        simulation.DynamicTree.Query(near, new JBoundingBox(center - new Vector3(radius), center + new Vector3(radius)));
        int first = found.Count;
        ball.Radius = radius;
        foreach (var proxy in near)
        {
            var shape = (ColliderShape)proxy;
            if ((mask >> shape.Layer & 1) != 0
                && NarrowPhase.Overlap(shape, ball, shape.RigidBody!.Orientation, JQuaternion.Identity, shape.RigidBody.Position, center))
                found.Add(shape.Owner);
        }
        found.Sort(first, found.Count - first, byAge);
    }

    private static readonly Comparer<Collider> byAge =
        Comparer<Collider>.Create(static (a, b) => a.Shape!.ShapeId.CompareTo(b.Shape!.ShapeId));

    private bool RayMay(IDynamicTreeProxy proxy) => (rayMask >> ((ColliderShape)proxy).Layer & 1) != 0;
    private static bool RayHits(DynamicTree.RayCastResult result) => result.Lambda > 0;
    private static bool SweepHits(DynamicTree.SweepCastResult result) => result.Lambda > 0;
}
