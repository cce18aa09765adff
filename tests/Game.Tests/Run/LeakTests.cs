/*
 * Remembers the nodes of a run by weak references, loads the mission scene twice more and collects
 * garbage. A node that has ended but can still be reached is a leak, and the failure names up to
 * twenty of them.
 */
using System.Runtime.CompilerServices;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>Which objects remain in memory after a scene has ended.</summary>
public sealed class LeakTests : RunFixture
{
    [Fact]
    public void Nothing_keeps_the_objects_of_an_earlier_run()
    {
        StartRun(stage: 9);
        Seconds(8);
        var objects = Remember();
        // Twice, because buffers that each run refills may still hold the previous run's objects.
        for (int i = 0; i < 2; i++)
        {
            // Kept as a number, because a reference to the old run would itself keep it in memory.
            var last = Run.GetHashCode();
            Scenes.Load((int)CGame.eLevel.Mission);
            Until(() => GameLogic.Instance is { State: GameLogic.eState.inprogress } next && next.GetHashCode() != last, 10);
            Seconds(8);
        }
        GC.Collect();
        GC.WaitForPendingFinalizers();
        // The second pass frees objects that had to wait for their finalizers.
        GC.Collect();

        // Nodes still alive are left out, since they may outlast a scene.
        var left = objects.Select(static kept => kept.Target).OfType<Node>().Where(static node => !node.IsAlive).ToList();
        Assert.True(objects.Count > 1000);
        Assert.True(left.Count == 0,
            $"{left.Count} of {objects.Count}: {string.Join(", ", left.Take(20).Select(static node => node.Name))}");
    }

    /// <summary>
    /// Inlined, its temporary references could survive in the caller's frame.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static List<WeakReference> Remember() =>
        [.. World.Current.FindAll<Component>().Select(static part => part.Node).Distinct().Select(static node => new WeakReference(node))];
}
