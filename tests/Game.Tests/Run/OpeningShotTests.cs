/*
 * Watches the opening shot from its first frame to the hand-over: who steers, what the camera
 * sees, and what becomes of the mob. StartCinematic draws one of six shots, numbered 0 to 5 in its
 * mode, so tests that need a certain shot, or all of them, start again until it has come up.
 * Run.IsPlayingIntro marks the time before the player has control.
 */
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
        // The right key is already down, yet the steering has to stay near 0 until the script lets
        // go.
        Assert.InRange(Car.vehiclePhysics.steerInput, -0.01f, 0.01f);
        Assert.False(Hud.Node.ActiveInTree);
        Until(() => !Run.IsPlayingIntro, 1.7f);
        // The held key reaches the steering in the frame after the hand-over.
        Seconds(FrameTime);
        Assert.Equal((GameLogic.eState.inprogress, CameraLogic.eType.follow, 1),
            (Run.State, CameraLogic.Instance!.type, Car.vehiclePhysics.steerInput));
    }

    /// <summary>An empty picture, or a camera far behind, would leave the player blind.</summary>
    [Fact]
    public void Each_shot_ends_when_the_car_has_left_it_with_the_camera_behind_the_car_and_nothing_that_hurts()
    {
        var shots = new HashSet<int>();
        // The draw is random, so there are up to 40 tries to see all six, and the count after the
        // loop catches a shot that never came.
        for (int tries = 0; tries < 40 && shots.Count < 6; tries++)
        {
            StartOpeningShot();
            if (!shots.Add(Cinematic.mode))
            {
                // A shot that was already checked is only played out before the next try.
                Until(() => !Run.IsPlayingIntro, 3);
                continue;
            }
            var rig = CameraLogic.Instance!;
            float gone = 0;
            bool wasSeen = false;
            for (; Run.IsPlayingIntro; GameLoop.Frame(FrameTime))
            {
                wasSeen |= rig.SeesTarget;
                // The time without the car counts only after it was first seen, and starts again
                // from 0 when it comes back.
                gone = wasSeen && !rig.SeesTarget ? gone + FrameTime : 0;
                Assert.True(gone < 0.3f, $"shot {Cinematic.mode} shows an empty road");
            }
            Assert.True(wasSeen, $"shot {Cinematic.mode} never shows the car");
            Assert.InRange(Car.Node.Position.Z - rig.Node.Position.Z, 5, 16);
            Assert.InRange(rig.Node.Position.Y, 3, 7);
            // The HUD shows no warning and no unfinished part for a moment.
            var shown = Shown();
            // The HUD has to look the same a moment later, so nothing may flash up at the
            // hand-over only to vanish.
            Seconds(0.1f);
            Assert.Equal(shown, Shown());
            float armor = Car._actualArmor;
            // A striker hit right after the hand-over must cost no armor.
            Car.OnCollideRoadObject(RoadObject.eRoadObjectType.zombie_striker);
            Assert.Equal(armor, Car._actualArmor);
        }
        Assert.Equal(6, shots.Count);

        // Gauges are compared to one decimal, so tiny changes of their filling don't count.
        static string[] Shown() => [.. Hud.Node.AllBelow<Label>(inactiveToo: false).Select(static label => label.Node.ToString()),
            .. Hud.Node.AllBelow<Gauge>(inactiveToo: false).Select(static bar => $"{bar.Node} {bar.FilledShare:0.0}")];
    }

    [Fact]
    public void The_camera_that_drives_along_is_behind_the_car_from_the_first_frame()
    {
        StartOpeningShot();
        // Repeats the opening until mode 4 is drawn, playing each other shot to its end first.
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
            // The remainder turns a lean of 350 degrees into -10, so that both sides can be
            // measured alike.
            if (Cinematic.mode == 1) rolls.Add(MathF.IEEERemainder(CameraLogic.Instance!.Node.Euler.Z, 360));
        }
        Assert.Equal([0, 1, 2, 3, 4, 5], seen.Order());
        // The lean is 5 to 12 degrees to either side, with 0.01 left for rounding.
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
        // The figures are thrown by the script, so they must bring neither kills nor score.
        Assert.Equal((0, 0f), (Run.Kills, Run.Score));
        Seconds(2);
        Assert.Empty(Cinematic.Node.Children);
    }
}
