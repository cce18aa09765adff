/*
 * Checks at which metre missions about landscapes and about clear driving are finished. The first
 * test lays a short road by hand and moves RoadGenerator along it; the second moves the vehicle
 * itself through the fixture's DriveTo.
 */
using Sorvik.Content;
using Sorvik.Engine;
using static Sorvik.Game.Road.eID;

namespace Sorvik.Game.Tests.Levels;

public sealed class RoadMissionTests : LevelFixture
{
    [Fact]
    public void Missions_hear_which_country_the_vehicle_leaves_and_reaches()
    {
        var stage = Play(new Mission(Mission.eType.GetOutOfDesert, 1), new Mission(Mission.eType.ReachTunnel, 1),
            new Mission(Mission.eType.GetOutOfTunnel, 1));
        // The road pieces are registered before Init lays them.
        RoadTemplates.Register();
        var road = new Node("Road").Add<RoadGenerator>();
        road.Init([desert1, tunnel1, tunnel1, forest1], 0);
        road.SetDistanceTaken(169);
        Assert.Equal([false, false, false], Enumerable.Range(0, 3).Select(stage.IsMissionFinished));
        // At 170 the desert ends and the tunnel begins, so one step finishes both missions.
        road.SetDistanceTaken(170);
        Assert.Equal([true, true, false], Enumerable.Range(0, 3).Select(stage.IsMissionFinished));
        // The tunnel has two stretches.
        road.SetDistanceTaken(320);
        // 320 is the seam between the two tunnel stretches, 150 metres after the first began. The
        // country stays the same, so nothing has been left yet; that happens at 470.
        Assert.False(stage.IsMissionFinished(2));
        road.SetDistanceTaken(470);
        Assert.True(stage.IsMissionFinished(2));
    }

    [Fact]
    public void Metres_clear_of_zombies_are_counted_from_the_end_of_the_start_zone()
    {
        var stage = Play(new Mission(Mission.eType.DontHitZombie, 60, false, 0, 700));
        // With the physics off, the metres come from DriveTo alone.
        GameLogic.Instance!.vehicle!.vehiclePhysics.Enabled = false;
        // From -120 to 50 is a drive of 170 metres, yet the goal of 60 is not reached, because
        // counting starts at 0.
        foreach (float metres in (float[])[-120, 50]) DriveTo(metres);
        Assert.False(stage.IsMissionFinished(0));
        DriveTo(60);
        Assert.True(stage.IsMissionFinished(0));
    }
}
