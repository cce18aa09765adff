/*
 * Checks which road objects get a marker for the missions of a stage. Pooled puts a single object
 * type into the generator's pools, Mark sets the missions and has the run assign the markers, and
 * the tests read the result from the pooled object. The last test looks at the zombies of a real
 * run instead.
 */
using Sorvik.Engine;
using static Sorvik.Game.Mission;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Game.Tests;

/// <summary>Markers over the objects that a mission is about.</summary>
public sealed class MarkerTests : RunFixture
{
    /// <summary>
    /// Values of useZombieMarker: a mission sets and clears the 1, while the 2 comes with the
    /// template.
    /// </summary>
    private const int None = 0, OfAMission = 1, FromTheStart = 2;

    private static RoadObject Pooled(RoadObject.eRoadObjectType type, int mark = None)
    {
        Templates.Register("pooled", node => node.Add(new RoadObject { type = type, useZombieMarker = mark }));
        var pool = Run.roadObjectGenerator!.GetPool()[type] = new Pool { templates = ["pooled"], prewarm = true };
        // Fills the pool at once, before another call registers the same template name for a
        // different type.
        pool.Init(Run.roadObjectGenerator.Node);
        return (RoadObject)pool.deactived_objects[0];
    }

    private static void Mark(eTier tier, int stage, params eType[] missions)
    {
        Entry(tier, stage).missions = [.. missions.Select(type => new Mission(type, 5))];
        Run.SetupZombieMarkersForMissions(null);
    }

    [Fact]
    public void The_first_mission_of_a_row_takes_its_objects()
    {
        StartParked();
        var (striker, barrel, walker) = (Pooled(zombie_striker), Pooled(RoadObject.eRoadObjectType.barrel), Pooled(zombie_normal));

        // AvoidStrikers stands first but claims no objects, so the striker goes to the second
        // mission. Barrel and walker serve neither.
        Mark(eTier.tier1, 1, eType.AvoidStrikers, eType.ShootXStriker);
        Assert.Equal((OfAMission, eType.ShootXStriker), (striker.useZombieMarker, striker.markedMission));
        Assert.Equal((None, None), (barrel.useZombieMarker, walker.useZombieMarker));

        Mark(eTier.tier1, 1, eType.KillZombiesWithExplosives);
        // A striker who explodes never counts as blown up.
        Assert.Equal((None, OfAMission), (striker.useZombieMarker, barrel.useZombieMarker));

        // Finishing the mission removes its markers.
        Entry(eTier.tier1, 1).missionParams[0] = 5;
        Run.SetupZombieMarkersForMissions(null);
        Assert.Equal((None, None), (striker.useZombieMarker, barrel.useZombieMarker));
    }

    [Fact]
    public void Objects_that_were_placed_with_a_mark_keep_it_while_a_mission_wants_them()
    {
        StartParked();
        var marked = Pooled(zombie_normal, FromTheStart);
        Mark(eTier.tier1, 1, eType.KillMarkedZombies);
        Assert.Equal(FromTheStart, marked.useZombieMarker);
        // A mission about distance wants no zombies, so even the mark from the template goes.
        Mark(eTier.tier1, 1, eType.Distance);
        Assert.Equal(None, marked.useZombieMarker);
    }

    [Fact]
    public void A_challenge_to_kill_all_shows_a_marker_over_each_zombie()
    {
        StartRun(eTier.gm_challenge, 10016);
        Seconds(3);
        var zombies = Run.roadObjectGenerator!.GetActiveZombies().FindAll(static zombie => !zombie.IsHit);
        // Needed because the check of all zombies would pass on an empty list.
        Assert.NotEmpty(zombies);
        Assert.All(zombies, static zombie => Assert.NotNull(zombie.zombieMarker));
    }
}
