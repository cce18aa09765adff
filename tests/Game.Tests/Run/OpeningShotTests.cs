using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>The opening shot, before the player gets control.</summary>
public sealed class OpeningShotTests : RunFixture
{
    private static StartCinematic Cinematic => StartCinematic.Instance!;

    [Fact]
    public void The_script_steers_until_the_hand_over_and_the_player_from_then_on()
    {
        StartOpeningShot();
        Input.Post(new InputEvent(InputKind.KeyDown, (int)Key.Right));
        Seconds(0.9f);
        Assert.InRange(Car.vehiclePhysics.steerInput, -0.01f, 0.01f);
        Seconds(1.5f);
        Assert.True(Car.vehiclePhysics.steerInput < -0.8f && !Hud.Node.ActiveInTree);
        Seconds(0.15f);
        Assert.Equal((GameLogic.eState.inprogress, CameraLogic.eType.follow, 1),
            (Run.State, CameraLogic.Instance!.type, Car.vehiclePhysics.steerInput));
    }

    [Fact]
    public void The_camera_has_road_below_it_while_it_catches_up()
    {
        StartOpeningShot();
        for (float time = 0; time < 4; time += FrameTime)
        {
            GameLoop.Frame(FrameTime);
            Assert.NotNull(Run.roadGenerator!.GetRoad(CameraLogic.Instance!.mainCamera!.Node.Position.Z + 2));
        }
    }

    [Fact]
    public void The_camera_that_drives_along_is_behind_the_car_from_the_first_frame()
    {
        StartOpeningShot();
        while (Cinematic.mode != 4)
        {
            Until(() => !Run.IsPlayingIntro, 3);
            StartOpeningShot();
        }
        for (; Run.IsPlayingIntro; GameLoop.Frame(FrameTime))
            Assert.InRange(Car.Node.Position.Z - CameraLogic.Instance!.Node.Position.Z, 5, 12);
    }

    [Fact]
    public void Every_shot_comes_up_and_the_leaning_one_is_never_upright()
    {
        StartOpeningShot();
        var (seen, rolls) = (new HashSet<int>(), new List<float>());
        for (int i = 0; i < 80; i++)
        {
            Cinematic.InitNew();
            seen.Add(Cinematic.mode);
            if (Cinematic.mode == 1) rolls.Add(MathF.IEEERemainder(CameraLogic.Instance!.Node.Euler.Z, 360));
        }
        Assert.Equal([0, 1, 2, 3, 4, 5], seen.Order());
        Assert.All(rolls, static roll => Assert.InRange(MathF.Abs(roll), 4.99f, 12.01f));
        Assert.True(rolls.Min() < 0 && rolls.Max() > 0);
    }

    [Theory]
    [InlineData(eVehicle.musclecar)]
    [InlineData(eVehicle.pickup)]
    [InlineData(eVehicle.ferrari)]
    public void The_mob_is_thrown_counts_for_nothing_and_is_cleared_away(eVehicle car)
    {
        User.AddVehicle(car);
        User.SelectedVehicle = car;
        StartRun();
        Assert.True(Cinematic.Node.AllBelow<FigureRagdoll>().Count(static figure => figure.IsOn) >= 2);
        Assert.Equal((0, 0f), (Run.Kills, Run.Score));
        Seconds(2);
        Assert.Empty(Cinematic.Node.Children);
    }
}
