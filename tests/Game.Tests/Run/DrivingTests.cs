using Sorvik.Content;
using Sorvik.Engine;
using static Sorvik.Game.GameLogic;

namespace Sorvik.Game.Tests;

/// <summary>Combos, scores and missions while the player drives.</summary>
public sealed class DrivingTests : RunFixture
{
    [Theory]
    [InlineData(Key.Left)]
    [InlineData(Key.Right)]
    public void A_car_beside_the_road_gets_back_between_the_kerbs(Key way)
    {
        StartRun();
        ClearRoad();
        Input.Post(new InputEvent(InputKind.KeyDown, (int)way));
        Seconds(4);
        Car.vehiclePhysics.SetCurrentRoadWidth(-RoadPlan.KerbedEdge, RoadPlan.KerbedEdge);
        Seconds(0.4f);
        Assert.All(Car.vehicleModel.wheels, static wheel => Assert.InRange(MathF.Abs(wheel.Position.X), 5, Ground.RoadEdge));
    }

    [Fact]
    public void Nothing_counts_in_the_start_zone()
    {
        StartParked(-1);
        Run.AddKill(1);
        Run.AddScore(500);
        Assert.Equal((0, 0, 0), (Run.DistanceReal, Run.Kills, Run.Score));

        float fuel = Car._actualFuel;
        Car.Node.Position = new(0, 0, 230);
        Seconds(3 * FrameTime);
        Assert.Equal((10, 100), (Run.DistanceReal, Run.Score));
        Assert.True(Car._actualFuel < fuel);

        fuel = Car._actualFuel;
        Seconds(1);
        Assert.Equal((100, fuel), (Run.Score, Car._actualFuel));
    }

    [Fact]
    public void Beast_mode_burns_no_fuel()
    {
        StartParked();
        float fuel = Car._actualFuel;
        Car.vehiclePhysics.isInBeastMode = true;
        Car.Node.Position += new System.Numerics.Vector3(0, 0, 50);
        Seconds(1);
        Assert.Equal(fuel, Car._actualFuel);
    }

    [Fact]
    public void In_a_challenge_every_hit_costs_a_star()
    {
        StartParked(1, eTier.gm_challenge, 10001);
        Assert.Equal(CHALLENGE_MAX_ARMOR, Car._actualArmor);
        Run.AddArmor(-50);
        Assert.Equal(2, Car._actualArmor);
    }

    /// <summary>Each row: the times of the kills, the resulting combo and its payout.</summary>
    [Theory]
    [InlineData(1, 0.5f, 0, 0)]
    [InlineData(2, 1, 1, 0)]
    [InlineData(2, 3.1f, 0, 0)]
    [InlineData(4, 1, 3, 500)]
    [InlineData(11, 0.5f, 10, 2500)]
    [InlineData(20, 0.1f, 19, 5000)]
    public void Quick_kills_build_a_combo(int kills, float apart, int combo, int payout)
    {
        StartParked();
        Entry(eTier.tier1, 1).scoreMultiplier = 0;
        Assert.Equal(3, COMBO_DEADTIME);
        Seconds(4);
        float score = Run.Score;
        for (int i = 0; i < kills; i++)
        {
            if (i > 0) Seconds(apart);
            Run.AddKill(1);
        }
        Assert.Equal((kills, combo), (Run.Kills, Run.ZombieKillCombo));
        Seconds(2.9f);
        Assert.Equal(combo, Run.ZombieKillCombo);
        // The HUD shows the sum for two seconds before it adds it.
        Seconds(2.3f);
        Assert.Equal((0, score + payout), (Run.ZombieKillCombo, Run.Score));
    }

    [Fact]
    public void Beast_mode_and_the_moment_after_it_keep_a_combo()
    {
        StartParked();
        Seconds(4);
        Run.AddKill(1);
        Run.AddKill(1);
        Car.vehiclePhysics.isInBeastMode = true;
        Seconds(10);
        Car.vehiclePhysics.isInBeastMode = false;
        Car.vehiclePhysics.lastBeastModeEndTime = (float)Clock.Time;
        Run.AddArmor(-1);
        Assert.Equal(1, Run.ZombieKillCombo);
        Seconds(0.6f);
        Run.AddArmor(-1);
        Assert.Equal(0, Run.ZombieKillCombo);
    }

    /// <summary>The limits count from the mission's start; combos and kills before it don't matter.</summary>
    [Fact]
    public void Missions_that_limit_the_player_begin_where_they_say()
    {
        var stage = Entry(eTier.tier1, 1);
        stage.missions =
        [
            new Mission(Mission.eType.DontKillMoreZombiesThan, 3, true, 100, 200),
            new Mission(Mission.eType.DontHaveBiggerComboThanX, 3, true, 100, 200),
        ];
        StartParked(50);
        for (int i = 0; i < 6; i++) Run.AddKill(1);
        Assert.Equal([0, 0, 0], stage.missionParams);
        Assert.False(stage.IsMissionFailed(0) || stage.IsMissionFailed(1));

        Car.Node.Position = new(0, 0, StartZone + 150);
        // Losing a combo also restarts the combo timer.
        Seconds(7);
        for (int i = 0; i < 3; i++) Run.AddKill(1);
        Assert.True(stage.IsMissionFailed(0));
        Assert.False(stage.IsMissionFailed(1));

        Car.Node.Position = new(0, 0, StartZone + 201);
        Seconds(3 * FrameTime);
        Assert.True(stage.IsMissionFinished(1));
    }

    [Fact]
    public void A_frame_of_driving_leaves_no_garbage()
    {
        StartRun();
        // Kills and coins write texts now and then; what stands on the road has a test of its own.
        ClearRoad();
        Seconds(8);
        const int Frames = 200;
        int busy = 0;
        for (int i = 0; i < Frames; i++)
        {
            long bytes = GC.GetAllocatedBytesForCurrentThread();
            GameLoop.Frame(FrameTime);
            if (GC.GetAllocatedBytesForCurrentThread() > bytes) busy++;
        }
        Assert.Equal(eState.inprogress, Run.State);
        // Only frames in which something happens may allocate: a zombie falls, a coin is taken, objects are placed, a banner is shown.
        Assert.InRange(busy, 0, Frames / 5);
    }
}
