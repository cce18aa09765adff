using System.Runtime.CompilerServices;
using Jitter2.Collision;
using Simulation = Jitter2.World;

namespace Sorvik.Engine;

/// <summary>
/// The physics library keeps neighbouring shapes in a hash table whose layout differs in every process. The layout decides in which order
/// contacts are made, and in which step a pair of sleeping shapes is forgotten. This part keeps both from changing a run.
/// </summary>
public sealed partial class PhysicsWorld
{
    private readonly List<(ColliderShape A, ColliderShape B)> solidPairs = [], touchPairs = [];
    private readonly Action<IDynamicTreeProxy, IDynamicTreeProxy> collectPair;
    private bool isMakingContacts;

    /// <summary>Does the first stage of the library's step in its place, in the order of the shapes' ids.</summary>
    private void MakeContacts()
    {
        simulation.DynamicTree.EnumerateOverlaps(collectPair, false);
        solidPairs.Sort(static (x, y) => (x.A.ShapeId, x.B.ShapeId).CompareTo((y.A.ShapeId, y.B.ShapeId)));
        isMakingContacts = true;
        foreach (var (a, b) in solidPairs) Detect(simulation, a, b);
        isMakingContacts = false;
        solidPairs.Clear();
    }

    private void CollectPair(IDynamicTreeProxy one, IDynamicTreeProxy two)
    {
        var (a, b) = ((ColliderShape)one, (ColliderShape)two);
        if (a.ShapeId > b.ShapeId) (a, b) = (b, a);
        if (!CanPush(a, b)) touchPairs.Add((a, b));
        else if (!AreAsleep(a, b)) solidPairs.Add((a, b));
    }

    /// <summary>
    /// The step may have forgotten a pair that was added just before it, and whose touch was never reported. It forgets only what sleeps at
    /// its end, but that may have fallen asleep in this very step.
    /// </summary>
    private void FindSleepingTouches()
    {
        foreach (var (a, b) in touchPairs)
            if (AreAsleep(a, b) && (!inside.TryGetValue((a, b), out var seen) || seen.Step != stepNumber)) OnPair(a, b);
        touchPairs.Clear();
    }

    private static bool AreAsleep(ColliderShape a, ColliderShape b) => !a.RigidBody!.IsActive && !b.RigidBody!.IsActive;

    /// <summary>Turns away the library's own unordered pass over the pairs, but not its search ahead of fast bodies.</summary>
    bool IBroadPhaseFilter.Filter(IDynamicTreeProxy a, IDynamicTreeProxy b) =>
        (isMakingContacts || IsSearchingAhead(simulation)) && !((ColliderShape)a).Trigger && !((ColliderShape)b).Trigger;

    [UnsafeAccessor(UnsafeAccessorKind.Method)]
    private static extern void Detect(Simulation simulation, IDynamicTreeProxy a, IDynamicTreeProxy b);

    [UnsafeAccessor(UnsafeAccessorKind.Method, Name = "get_IsDiscoveringCcdContacts")]
    private static extern bool IsSearchingAhead(Simulation simulation);
}
