/*
 * Checks what a run does about road objects the car has left behind: which mission events are
 * sent, when a challenge is lost, and where the signs of rivals' records stand. The first two
 * tests share DrivePast, which puts one object ahead of the car and moves the car past it frame by
 * frame, so that a deadline created from its template beforehand can react. DrivePast takes the
 * car from GameLogic.Instance, so a run must have been entered first. The sign test moves the car
 * itself and reads back the signs that are active.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.Mission.eType;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Game.Tests.Levels;

/// <summary>What a mission reports about objects that the car has driven past.</summary>
public sealed class DeadlineTests : LevelFixture
{
    /// <summary>
    /// The theory compares these as a set, so an event that is listed here but not expected by a
    /// row must stay at zero.
    /// </summary>
    private static readonly Mission.eType[] watched =
        [AvoidStrikers, KillAllStrikers, KillAllZombies, KillAllGrabbers, KillMarkedZombies, BlowUpAllBarrels, DestroyMarkedBarrels,
            DestroyMarkedBarriers, MissZombie];

    /// <summary>Puts an object on the road and drives past it slowly.</summary>
    private static Node DrivePast(RoadObject thing, bool isTrigger = false)
    {
        // The object starts 4 ahead of the car and 3 to the side. Fifteen steps of 1 leave it 11
        // behind, if it stays where it is.
        var vehicle = GameLogic.Instance!.vehicle!.Node;
        var node = new Node("thing") { Position = vehicle.Position + new Vector3(3, 0, 4) };
        node.Add(new BoxCollider { IsTrigger = isTrigger });
        node.Add(thing);
        thing.Activate();
        thing.OnSpotted();
        for (int i = 0; i < 15; i++)
        {
            vehicle.Position += new Vector3(0, 0, 1);
            GameLoop.Frame(0.02f);
        }
        return node;
    }

    /// <summary>
    /// A row gives the type, whether its collider is a trigger, whether it is marked, and the full
    /// set of expected events. A striker is reported as one only when its collider is a trigger,
    /// and a brick roadblock only when it is marked.
    /// </summary>
    [Theory]
    [InlineData(zombie_normal, false, false, KillAllZombies)]
    [InlineData(zombie_normal, false, true, KillAllZombies, KillMarkedZombies)]
    [InlineData(zombie_jumper_2, false, false, KillAllZombies, KillAllGrabbers)]
    [InlineData(zombie_striker, true, false, KillAllZombies, KillAllStrikers, AvoidStrikers)]
    [InlineData(zombie_striker, false, false, KillAllZombies)]
    [InlineData(barrel, false, true, BlowUpAllBarrels, DestroyMarkedBarrels)]
    [InlineData(roadblock_brick, false, true, DestroyMarkedBarriers)]
    [InlineData(roadblock_brick, false, false)]
    public void What_was_left_behind_is_reported(RoadObject.eRoadObjectType type, bool isTrigger, bool isMarked,
        params Mission.eType[] reported)
    {
        Count(watched);
        Play(new Mission(KillAllZombies, 1));
        Templates.Create("MissionDeadline");
        // An object without health passes first under the same mission and deadline, and must add
        // nothing. What is counted later therefore comes from the second object.
        DrivePast(new RoadObject { type = type, health = 0 }, isTrigger);
        Assert.All(watched, happened => Assert.Equal(0, Counted(happened)));
        DrivePast(new RoadObject { type = type, health = 1, useZombieMarker = isMarked ? 2 : 0 }, isTrigger);
        Assert.Equal(reported.Order(), watched.Where(happened => Counted(happened) != 0).Order());
        // The comparison above ignores how often an event came, but an avoided striker must count
        // exactly once.
        Assert.Equal(reported.Contains(AvoidStrikers) ? 1 : 0, Counted(AvoidStrikers));
    }

    [Fact]
    public void The_third_zombie_that_gets_past_ends_the_challenge_in_slow_motion()
    {
        Count(watched);
        var run = Enter(MissionSystem.GetLevel(eTier.gm_challenge, 10016)!);
        // The distance of 100 is what must come back at the end, after the lost challenge has set
        // it to 0.
        var spawner = run.roadObjectGenerator = new Node("objects").Add(new RoadObjectGenerator { GenerateDistance = 100 });
        Templates.Create("ClearRoadDeadline", run.Node);
        ClearRoadDeadline.instance!.EnableVisual();
        run.vehicle!.vehiclePhysics.Enabled = false;
        var camera = new Node("camera").Add(new CameraLogic { target = run.vehicle.Node });

        DrivePast(new RoadObject { type = zombie_normal, health = 1 });
        DrivePast(new RoadObject { type = zombie_normal, health = 1 });
        // Enter gives a challenge car 3 armor, and the first two zombies take 1 each. The third
        // ends the run without taking the last point, and only then is MissZombie counted.
        Assert.Equal((1f, 0f, false), (run.vehicle._actualArmor, Counted(MissZombie), run.onEnded));
        Assert.Same(run.vehicle.Node, camera.target);
        var missed = DrivePast(new RoadObject { type = zombie_normal, health = 1 });
        Assert.Equal((1f, 1f, true), (run.vehicle._actualArmor, Counted(MissZombie), run.onEnded));
        Assert.Same(missed, camera.target);
        Assert.Equal((0f, false), (spawner.GenerateDistance, spawner.Enabled));
        Assert.InRange(Clock.Scale, 0.01f, 0.9f);

        // The slow motion holds during a pause, and is fully undone when the player leaves.
        Clock.Slow("pause", 0);
        for (int i = 0; i < 200; i++) GameLoop.Frame(0.05f);
        Assert.Equal(0, spawner.GenerateDistance);
        Clock.Release("pause");
        // The deadline was created below the run's node, so it goes with it and must give back the
        // clock and the generator.
        run.Node.DestroyNow();
        Assert.Equal((1f, 100f, true), (Clock.Scale, spawner.GenerateDistance, spawner.Enabled));
    }

    [Fact]
    public void Signs_stand_where_the_next_rivals_ended()
    {
        Content.ContentPainters.Register();
        var run = Enter(MissionSystem.GetLevel(eTier.gm_endurance, 20001)!);
        run.vehicle!.vehiclePhysics.Enabled = false;
        var manager = Templates.Create("EnduranceRecordMarkerManager", run.Node)!.Get<EnduranceRecordMarkerManager>()!;
        manager.SetRecords(null);
        GameLoop.Frame(0.02f);
        Assert.Empty(Shown());

        int rank = 20;
        RankData Row(float score, bool isMe = false) => new(-1, 1, isMe, rank--, $"at {score}", 1, score);
        // Ranks fall from 20 in the order of this list, and a sign stands at its score plus 220.
        // 505 gets none beside 500, while 520 does, and 900 has to wait because five signs are
        // already up.
        manager.SetRecords([Row(900), Row(500), Row(505), Row(520), Row(0), Row(100, isMe: true), Row(80), Row(600), Row(700), Row(800)]);
        GameLoop.Frame(0.02f);
        Assert.Equal([(720f, "at 500", "#19"), (740, "at 520", "#17"), (820, "at 600", "#13"), (920, "at 700", "#12"),
            (1020, "at 800", "#11")], Shown());

        run.vehicle.Node.Position = new Vector3(0, 0, 755);
        GameLoop.Frame(0.02f);
        // At 755 the sign at 720 has given way to the one for 900, at 1120, while the one at 740
        // is still kept.
        Assert.Equal([740f, 820, 920, 1020, 1120], Shown().Select(sign => sign.Z));

        IEnumerable<(float Z, string Name, string Rank)> Shown() =>
            manager.Node.AllBelow<EnduranceRecordMarker>().Where(sign => sign.Node.ActiveSelf)
            .Select(sign => (sign.Node.Position.Z, sign.lbl_name, sign.lbl_rank)).Order();
    }
}
