/*
 * Drives the run camera through following, falls, wrecks, empty tanks, fixed views and shakes, and
 * measures where it stands and what it shows. Each test starts a run, clears the road, puts the
 * car in place and raises a camera event directly, then lets game time pass before it reads
 * position, angle or view. The waits matter, because the camera glides to its goals instead of
 * jumping there. Tail points are measured as shares of the picture, so those checks rest on what
 * the player sees and not on distances.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.CameraLogic;

namespace Sorvik.Game.Tests;

/// <summary>The run camera's views and shakes.</summary>
public sealed class CameraTests : RunFixture
{
    private static CameraLogic Rig => CameraLogic.Instance!;

    private static float View => Rig.mainCamera!.FieldOfView;

    /// <summary>The test positions the car directly; its physics only report a speed.</summary>
    private static void Put(Vector3 place, float speed = 0)
    {
        Car.Node.Position = place;
        Car.vehiclePhysics.SetInstanceSpeed(speed);
    }

    /// <summary>
    /// The theory runs once for each entry, so a new vehicle is covered only after it is added
    /// here.
    /// </summary>
    public static TheoryData<eVehicle> Cars =>
        [eVehicle.musclecar, eVehicle.mustang, eVehicle.dodge, eVehicle.hotrod, eVehicle.hotrod2, eVehicle.buggy, eVehicle.camaro,
            eVehicle.ferrari, eVehicle.pickup, eVehicle.pickup2];

    [Theory]
    [MemberData(nameof(Cars))]
    public void A_car_is_whole_at_every_speed_and_fills_up_to_a_sixth_of_the_picture(eVehicle type)
    {
        Screen.Resize(1280, 720);
        User.AddVehicle(type);
        User.SelectedVehicle = type;
        StartRun();
        ClearRoad();
        // After the first beast mode of a run the camera follows more closely.
        Car.vehiclePhysics.StartBeastMode(forceMode: true);
        Seconds(14);
        var box = Car.Node.Get<BoxCollider>()!;
        // The point lies 0.2 behind the collider's rear face and 0.25 above the car's origin. A
        // side of 1 or -1 moves it half a box width outward, so the difference of the two X values
        // is the car's width as a share of the picture.
        Vector3 Tail(float side) =>
            Rig.mainCamera!.WorldToViewport(Car.Node.ToWorld(new Vector3(side * box.Size.X / 2, 0.25f,
                box.Center.Z - box.Size.Z / 2 - 0.2f)));
        float wide = Tail(1).X - Tail(-1).X, lowest = 1;

        // A crash stops the car at once, so the camera closes in before it settles.
        for (int frame = 0; frame < 400; frame++)
        {
            // The speed is forced anew before each frame: 150 frames at 20, then 250 at
            // standstill. The lowest tail position is collected across both phases, since the
            // sudden stop is the critical moment.
            Car.vehiclePhysics.currentSpeed = frame < 150 ? 20 : 0;
            GameLoop.Frame(FrameTime);
            lowest = MathF.Min(lowest, Tail(0).Y);
        }
        Assert.True(lowest > 0.01f && wide is > 0.135f and <= 1 / 6f,
            $"{type}: its tail comes down to {lowest:0.000}, it is {wide:0.000} wide");
    }

    [Theory]
    [InlineData(0, 15, 35)]
    [InlineData(20, 16.5f, 37.5f)]
    [InlineData(80, 18, 45)]
    public void It_keeps_behind_the_car_and_sees_wider_the_faster_it_goes(float speed, float pitch, float view)
    {
        StartParked(200);
        ClearRoad();
        // The configured pitch of 18 is reached at speed 80. The slower rows expect 16.5 and 15,
        // so the camera looks flatter when the car is slow.
        Rig.vhcCamAngle = new Vector3(18, 0, 0);
        Put(new Vector3(4, 0, 500), speed);
        Seconds(6);
        Assert.Equal(pitch, Rig.Node.Euler.X, 0.1f);
        Assert.Equal(view, View, 0.2f);
        var place = Rig.Node.Position;
        // The camera takes over only 65 percent of the car's sideways offset: a car at X 4 is
        // followed from X 2.6.
        Assert.Equal((0.65f * 4, Car.cameraOffset.Y), (MathF.Round(place.X, 2), MathF.Round(place.Y, 2)));
        // The camera falls back a little with the engine's pull.
        Assert.Equal(500 + Car.cameraOffset.Z + (view - 30) / 10 - Car.vehicleSound!.GetTorque(), place.Z, 0.2f);
    }

    [Fact]
    public void In_the_air_its_view_widens()
    {
        StartParked(200);
        ClearRoad();
        // The car is lifted before the first reading, so that the grounded flag is the only thing
        // that changes between the two views.
        Put(new Vector3(0, 3, 500));
        Seconds(4);
        float before = View;
        Car.vehiclePhysics.isGrounded = false;
        Seconds(6);
        Assert.False(Car.vehiclePhysics.IsGrounded);
        Assert.InRange(View - before, 4, 6.5f);
    }

    /// <summary>
    /// The sign of X chooses the side and its size does not matter: cars at 3 and at 12 are both
    /// watched from -5.
    /// </summary>
    [Theory]
    [InlineData(3, -5)]
    [InlineData(-3, 5)]
    [InlineData(12, -5)]
    public void It_watches_a_wreck_from_the_other_side(float x, float stands)
    {
        StartParked(200);
        ClearRoad();
        Put(new Vector3(x, 0, 500));
        Rig.OnGameOverDie_NoArmor();
        Seconds(0.1f);
        var place = Rig.Node.Position;
        Assert.Equal((stands, 1.5f, 494), (place.X, MathF.Round(place.Y, 2), place.Z));
        // A dot product above 0.97 means that the camera points at the wreck to within about 14
        // degrees.
        Assert.True(Vector3.Dot(Vector3.Normalize(Car.Node.Position - place), Rig.Node.Forward) > 0.97f);

        // It keeps to its side, wherever the wreck flies.
        Put(new Vector3(-x, 0, 520));
        Seconds(0.1f);
        Assert.Equal((stands, 514), (Rig.Node.Position.X, Rig.Node.Position.Z));

        Rig.OnRevive();
        Seconds(4);
        Assert.Equal(Car.cameraOffset.Y, Rig.Node.Position.Y, 0.1f);
    }

    /// <summary>In an alley, the walls stand half a metre behind the edges.</summary>
    [Theory]
    [InlineData(2, 9, -1)]
    [InlineData(-7, 9, 1)]
    [InlineData(1.4f, 5.5f, -1)]
    [InlineData(-3.5f, 5.5f, 1)]
    public void It_glides_close_to_a_car_without_fuel_and_stays_on_the_road(float x, float edge, float side)
    {
        StartParked(200);
        ClearRoad();
        (Car.vehiclePhysics.roadLeft, Car.vehiclePhysics.roadRight) = (-edge, edge);
        Put(new Vector3(x, 0, 500));
        Seconds(1);
        Rig.OnGameOverDie_NoFuel();
        // The position is checked at 70 steps through the glide and not just at its end, because a
        // path that cuts across the edge would put the camera into a wall.
        for (int i = 0; i < 70; i++)
        {
            Seconds(0.1f);
            Assert.InRange(Rig.Node.Position.X, -edge, edge);
        }
        var way = Rig.Node.Position - Car.Node.Position;
        // Either of two close-ups may have been chosen, so one match is enough. Side mirrors them
        // towards the middle of the road: a car at X -7 is filmed from about -3 or -4.8.
        Assert.Contains(new[] { new Vector3(side * 4, 0.67f, -3.4f), new Vector3(side * 2.2f, 0.2f, -9.3f) },
            close => Vector3.Distance(close, way) < 0.3f);
        Assert.True(Rig.SeesTarget);
    }

    [Fact]
    public void A_car_without_fuel_never_sinks_out_of_the_picture()
    {
        StartParked(200);
        ClearRoad();
        var bumper = new Vector3(0, 0.25f, -Car.Node.Get<BoxCollider>()!.Size.Z / 2);
        float Low() => Rig.mainCamera!.WorldToViewport(Car.Node.ToWorld(bumper)).Y;
        // The seeds bring both close-ups.
        for (int seed = 1; seed <= 4; seed++)
        {
            // Gives the camera time to return behind the car after the previous round's revive, so
            // that the reference height is taken from the normal view.
            Seconds(5);
            Rng.Effects.Seed(seed);
            float first = Low();
            Rig.OnGameOverDie_NoFuel();
            for (int i = 0; i < 50; i++)
            {
                Seconds(0.1f);
                Assert.True(Low() > first - 0.01f, $"{seed}: {Low():0.00} instead of {first:0.00} after {i / 10f} s");
            }
            Rig.OnRevive();
        }
    }

    [Fact]
    public void A_fixed_view_stands_still_and_beast_mode_takes_it_over()
    {
        StartParked(200);
        ClearRoad();
        Rig.SetFixed(eType.fix, new Vector3(8, 2, 450), new Vector3(0, 300, 0), 30, instant: true);
        Seconds(1);
        Assert.Equal((new Vector3(8, 2, 450), 30), (Rig.Node.Position, View));
        Rig.ResetFixed();
        // A single frame after the release the camera has hardly moved, which shows that it glides
        // back to the car.
        Seconds(FrameTime);
        Assert.True(Vector3.Distance(new Vector3(8, 2, 450), Rig.Node.Position) < 0.5f);

        Rig.SetFixed(eType.fix, new Vector3(8, 2, 450), Vector3.Zero, 30, instant: true);
        // The flag is set without starting beast mode, so the camera must notice it by itself
        // within a frame. Once it is cleared the camera goes on to follow, not back to the fixed
        // view.
        Car.vehiclePhysics.isInBeastMode = true;
        Seconds(FrameTime);
        Assert.Equal(eType.follow_beast, Rig.type);
        Car.vehiclePhysics.isInBeastMode = false;
        Seconds(FrameTime);
        Assert.Equal(eType.follow, Rig.type);
    }

    /// <summary>
    /// Returns the largest offset in 20 frames, since a single sample could catch a shake as it
    /// passes through zero. Calling it also advances the game by those frames.
    /// </summary>
    private static float Shaking()
    {
        float most = 0;
        for (int i = 0; i < 20; i++)
        {
            Seconds(FrameTime);
            most = MathF.Max(most, Rig.shaker!.Node.LocalPosition.Length());
        }
        return most;
    }

    [Fact]
    public void Blasts_shake_it_and_the_stronger_one_drowns_the_weaker()
    {
        StartParked(200);
        ClearRoad();
        Seconds(3);
        Assert.Equal(0, Shaking());
        var place = Rig.Node.Position;
        Rig.OnExplosion(place + new Vector3(0, 0, 20));
        float far = Shaking();
        Assert.True(far > 0);
        Seconds(3);
        Assert.Equal(0, Shaking());

        Rig.OnExplosion(place + new Vector3(0, 0, 2));
        Assert.True(Shaking() > 0);
        Seconds(1.5f);
        // The near blast can no longer be measured by now, yet it still blocks this weaker one, so
        // the result is zero. Two seconds later the same blast at the same distance gets through.
        Rig.OnExplosion(place + new Vector3(0, 0, 10));
        Assert.Equal(0, Shaking());
        Seconds(2);
        Rig.OnExplosion(place + new Vector3(0, 0, 10));
        Assert.True(Shaking() > 0);
    }

    [Fact]
    public void The_end_of_beast_mode_ends_every_shake()
    {
        StartParked(200);
        ClearRoad();
        Rig.OnStartBeastMode();
        Rig.OnTargetLanded(25);
        // A blast's shake has died down after three seconds, so movement after five shows that the
        // landing shake lasts on in beast mode.
        Seconds(5);
        Assert.True(Shaking() > 0);
        Rig.OnEndBeastMode();
        Seconds(FrameTime);
        Assert.Equal(0, Shaking());
    }
}
