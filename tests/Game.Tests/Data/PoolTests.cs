/*
 * Checks the object pool: lending, taking back, choice of templates and freedom from allocation.
 * Each test builds a pool through Make, spawns Thing objects from it and gives them back either
 * through the object's Deactivate or the pool's DeSpawn. Thing counts the calls it receives, which
 * shows whether a hook ran once or twice. The templates and the quality setting are static, so the
 * constructor sets them before any pool is initialised.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game.Tests.Data;

public class PoolTests
{
    private sealed class Thing : PoolObject
    {
        public int Warmed, Given, Returned;

        public override void PreWarm() => Warmed++;

        public override void Activate()
        {
            base.Activate();
            Given++;
        }

        public override void Deactivate()
        {
            // The flag is read before the base call clears it, so a second Deactivate on an object
            // already returned is not counted.
            if (isActive) Returned++;
            base.Deactivate();
        }
    }

    private readonly Node owner = new("owner");

    public PoolTests()
    {
        // At this quality the plain templates are not used; the test that needs them lowers it
        // before calling Make.
        User.Quality = eQuality.ultra;
        Templates.Register("thing", node => node.Add<Thing>());
        Templates.Register("plain thing", node => node.Add<Thing>());
    }

    private Pool Make(int max = 0, bool grows = false, string[]? plain = null)
    {
        var pool = new Pool { templates = ["thing"], max = max, prewarm = max > 0, canGenerateNewObject = grows };
        // The plain templates have to be added before Init, which already creates the pre-warmed
        // objects from the chosen list.
        pool.templates_lod.AddRange(plain ?? []);
        pool.Init(owner);
        return pool;
    }

    [Fact]
    public void Objects_are_made_once_and_lent_again()
    {
        var pool = Make(max: 2);
        var first = (Thing)pool.Spawn(new(1, 2, 3), Quaternion.Identity, needActivate: false)!;
        var second = pool.Spawn(V3.zero, Quaternion.Identity);
        // Both objects are lent and the pool may not grow, so the answer is null and callers must
        // expect it.
        Assert.Null(pool.Spawn(V3.zero, Quaternion.Identity));
        // Even with needActivate false the object comes out active and running, after exactly one
        // Activate.
        Assert.Equal((1, 1, true, true), (first.Warmed, first.Given, first.isActive, first.IsRunning));
        Assert.Equal(new Vector3(1, 2, 3), first.Node.Position);

        first.Deactivate();
        Assert.Equal((false, false, Pool.ParkingPlace), (first.IsRunning, first.Node.ActiveInTree, first.Node.Position));
        Assert.Same(first, pool.Spawn(V3.zero, Quaternion.Identity));
        // An object lent again goes to the end of the active list, behind the one that stayed out.
        Assert.Equal([second!, first], pool.actived_objects);
        // forceCreate overrides both the maximum and the ban on growing.
        Assert.NotNull(pool.Spawn(V3.zero, Quaternion.Identity, forceCreate: true));
    }

    [Fact]
    public void An_object_given_back_twice_is_free_once_whichever_way_it_came()
    {
        var pool = Make(grows: true);
        var things = Enumerable.Range(0, 4).Select(_ => (Thing)pool.Spawn(V3.zero, Quaternion.Identity)!).ToList();
        things[1].Deactivate();
        pool.DeSpawn(things[1]);
        pool.DeSpawn(things[0]);
        things[0].Deactivate();
        // A pool that did not lend the object ignores it: thing 2 stays active and its return
        // count stays 0.
        Make().DeSpawn(things[2]);
        // Each object is listed once, in the order of its first return, so it cannot be lent to
        // two users at a time.
        Assert.Equal([things[1], things[0]], pool.deactived_objects);
        Assert.Equal([1, 1, 0, 0], things.Select(thing => thing.Returned));
        Assert.Equal([things[2], things[3]], pool.actived_objects.OrderBy(thing => things.IndexOf((Thing)thing)));
    }

    [Theory]
    [InlineData(1, true, "plain thing")]
    [InlineData(2, true, "thing")]
    [InlineData(0, false, "thing")]
    public void Low_qualities_take_the_plain_templates_if_there_are_any(int quality, bool hasPlain, string expected)
    {
        // Has to precede Make, since the template is picked when the pool is filled. Quality 1
        // takes the plain one, 2 does not, and 0 falls back to the normal one when no plain one
        // exists.
        User.Quality = (eQuality)quality;
        Assert.Equal(expected, Make(max: 1, plain: hasPlain ? ["plain thing"] : []).deactived_objects[0].Node.Template);
    }

    [Fact]
    public void Lending_leaves_no_garbage()
    {
        var pool = Make(max: 20);
        var lent = new PoolObject[20];
        // A first round lets one-time allocations happen before the measurement starts.
        Lend();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int round = 0; round < 50; round++) Lend();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        // Called directly and never turned into a delegate, so its captured variables need no heap
        // object that would spoil the count.
        void Lend()
        {
            for (int i = 0; i < lent.Length; i++) lent[i] = pool.Spawn(new(i), Quaternion.Identity)!;
            foreach (var thing in lent) thing.Deactivate();
        }
    }
}
