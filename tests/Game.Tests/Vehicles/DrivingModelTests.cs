/*
 * Runs the real driving physics on a cleared road and measures speed, position and attitude over
 * simulated time. The constructor runs before every test case and brings the car to full speed
 * near z = 400, so each test begins in the same steady state. Some tests call the physics
 * directly, others post key or tilt input and let frames carry it to the wheels. Expected values
 * are exact where a rule sets them and ranges where the motion is integrated.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.GameLogic;

namespace Sorvik.Game.Tests.Vehicles;

/// <summary>How the vehicle drives; the musclecar's top speed is 75 m/s.</summary>
public sealed class DrivingModelTests : RunFixture
{
    private const float Top = 75;

    private static VehiclePhysics Physics => Car.vehiclePhysics;

    public DrivingModelTests()
    {
        StartRun();
        // Obstacles would slow the car or cost armor and spoil the measurements.
        ClearRoad();
        // Past the start zone and at full speed.
        Car.Node.Position = new Vector3(0, 0, 400);
        Physics.SetInstanceSpeed(Top);
        // Half a second lets the moved car settle before a test measures anything.
        Seconds(0.5f);
    }

    [Fact]
    public void It_reaches_its_top_speed_and_half_as_much_again_in_beast_mode()
    {
        Physics.SetInstanceSpeed(30);
        Seconds(1);
        // From 30 the car gains about 9 m/s in the first second.
        Assert.Equal(39, Physics.Speed, 0.2f);
        Seconds(5);
        float z = Car.Node.Position.Z;
        Seconds(1);
        Assert.Equal(Top, Physics.Speed);
        // The node must really move as far as the speed says: 75 metres in one second.
        Assert.Equal(Top, Car.Node.Position.Z - z, 0.5f);

        Physics.StartBeastMode(forceMode: true);
        Seconds(1.5f);
        // The limit is 75 * 1.5 = 112.5, and the car is close to it after one and a half seconds.
        Assert.InRange(Physics.Speed, Top * 1.45f, Top * 1.5f);
        Physics.SetBeastMode(false);
        Seconds(FrameTime);
        // The extra speed is gone within one frame; it doesn't fade.
        Assert.Equal(Top, Physics.Speed);
    }

    /// <summary>
    /// Steering is damped in the last metres before the road's edge, and beyond the edge the vehicle steers back by itself.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, 1)]
    [InlineData(7, 0, 1, 1)]
    [InlineData(7, 8, 1, 0)]
    [InlineData(7, 4, 1, 0.5f)]
    [InlineData(7, 8, -1, -1)]
    [InlineData(8.6f, 0, 1, 0)]
    [InlineData(-8.6f, 0, -1, 0)]
    [InlineData(-8.6f, 0, 1, 1)]
    [InlineData(10.1f, 0, 1, -1)]
    [InlineData(-10.1f, 0, 0, 1)]
    public void The_edges_of_the_road_take_the_wheel(float x, float sideways, float steer, float becomes)
    {
        Car.Node.Position = new Vector3(x, 0, 400);
        Physics.velocity = new Vector3(sideways, 0, Top);
        // Position and velocity are set first because SetInput judges by them. At x = 7 the
        // steering shrinks with the speed toward the edge: 0 m/s leaves 1, 4 leaves 0.5 and 8
        // leaves 0. At 8.6 steering outward gives 0 and inward still works; at 10.1 the car steers
        // back whatever the player does.
        Physics.SetInput(steer);
        Assert.Equal(becomes, Physics.steerInput, 0.001f);
    }

    [Fact]
    public void No_speed_and_no_stubbornness_drives_it_off_the_road()
    {
        Input.Post(new InputEvent(InputKind.KeyDown, (int)Key.Right));
        Physics.StartBeastMode(forceMode: true);
        float most = 0;
        for (int i = 0; i < 300; i++)
        {
            Seconds(FrameTime);
            most = MathF.Max(most, Car.Node.Position.X);
        }
        // The lower bound proves that the car did reach the edge zone, the upper one that it was
        // held there.
        Assert.InRange(most, 7, 9.5f);
        Input.Post(new InputEvent(InputKind.KeyUp, (int)Key.Right));
        // The key state outlives the test body in the static Input, so the release gets a frame in
        // which to be read.
        Seconds(FrameTime);
    }

    [Fact]
    public void Front_wheels_answer_in_the_frame_of_the_key_and_the_heading_in_the_next_step()
    {
        var wheel = Car.vehicleModel.frontWheelDummies[0];
        var heading = Car.Node.Rotation;
        Input.Post(new InputEvent(InputKind.KeyDown, (int)Key.Right));
        // Too short for a physics step.
        GameLoop.Frame(0.0001f);
        // Two tiny frames carry the key to the steering and the front wheels, while the heading
        // needs the physics steps of the longer wait below.
        GameLoop.Frame(0.005f);
        Assert.Equal(1, Physics.steerInput);
        Assert.InRange(wheel.LocalEuler.Y, 0.1f, 15);
        Seconds(0.05f);
        Assert.InRange(Car.Node.Euler.Y, 0.5f, 20);
        Assert.NotEqual(heading, Car.Node.Rotation);
        Input.Post(new InputEvent(InputKind.KeyUp, (int)Key.Right));
        Seconds(FrameTime);
    }

    [Theory]
    [InlineData(0.05f, false, 0)]
    [InlineData(0.08f, false, 0.84f)]
    [InlineData(-0.2f, false, -1)]
    [InlineData(-0.2f, true, 1)]
    public void Tilt_steers_as_sensitively_as_the_player_likes_and_keys_come_first(float tilt, bool keyHeld, float steers)
    {
        (User.Control, User.TiltSensitivity) = (eControl.tilt, 0.5f);
        // With a sensitivity of 0.5 a tilt of 0.05 is ignored, 0.08 steers by 0.84 and 0.2 is cut
        // off at full steering.
        Input.Acceleration = new Vector3(tilt, 0, 0);
        // A held key replaces the tilt and isn't added to it: with -0.2 the result is 1, not 0.
        if (keyHeld) Input.Post(new InputEvent(InputKind.KeyDown, (int)Key.Right));
        Seconds(FrameTime);
        Assert.Equal(steers, Physics.steerInput, 0.001f);
    }

    /// <summary>A hit takes its share of the speed, but never more than half of the top speed.</summary>
    [Theory]
    [InlineData(75, 0.03f, 62.625f)]
    [InlineData(75, 0.3f, 37.5f)]
    [InlineData(40, 0.03f, 37.5f)]
    [InlineData(37, 0.5f, 37)]
    [InlineData(10, 0.5f, 10)]
    public void A_hit_slows_it_down(float speed, float share, float rest)
    {
        // The expected numbers rest on this factor: at 75 a share of 0.03 takes 75 * 5.5 * 0.03 =
        // 12.375 and leaves 62.625.
        Assert.Equal(5.5f, Physics.vParamsSealedModified.hitSlowdown);
        Physics.SetInstanceSpeed(speed);
        Physics.Slowdown(RoadObject.eRoadObjectType.zombie_normal, share);
        // A share of 0.3 would take more than the whole speed, so the rest is held at 37.5. A car
        // that is already slower than that, at 37 or 10, keeps its speed and is not raised to the
        // limit.
        Assert.Equal(rest, Physics.Speed, 0.001f);
    }

    /// <summary>Hits that leave only the least speed are no exception.</summary>
    [Theory]
    [InlineData(0.03f)]
    [InlineData(0.67f)]
    public void Wheels_save_their_share_of_the_speed_that_a_hit_takes(float share)
    {
        float bare = SpeedLostTo(share);
        Car.vehicleModel.SetUpPart(Car.wheels.MaxBy(SavedBy)!, animate: false);
        // The physics has to be set up again after the part has changed, so that its modified
        // parameters include the new wheels.
        Physics.Init(Car, inGarage: false);
        // The wheels save a fifth of the loss that is left after the limit: where a hit takes
        // 37.5, it now takes 30. Applied before the limit, the saving would vanish in the hard
        // case.
        Assert.Equal(bare * 0.8f, SpeedLostTo(share), 0.001f);

        static float SavedBy(Part wheel) => wheel.parameters.GetAbilityMultiplier(eVehicleAbilities.HitResist);
    }

    private static float SpeedLostTo(float share)
    {
        // Every measurement starts from full speed, so two calls can be compared.
        Physics.SetInstanceSpeed(Top);
        Physics.Slowdown(RoadObject.eRoadObjectType.roadblock_car, share);
        return Top - Physics.Speed;
    }

    /// <summary>Adds a wedge on the road: the car drives up on it, and does not crash into it.</summary>
    private static void AddRamp(float z, float length, float angle)
    {
        // Height of the far end: 9 metres at 12 degrees rise about 1.87. The box is one unit thick
        // and its centre is lowered by half of that, so the near end of its upper side lies level
        // with the road.
        float rise = MathF.Sin(angle * Angles.ToRadians) * length;
        var ramp = new Node("Ramp")
        {
            Layer = Layers.Find("Road"),
            Position = new Vector3(0, rise / 2 - 0.5f, z + length / 2),
            Euler = new Vector3(-angle, 0, 0)
        };
        ramp.Add(new BoxCollider { Size = new Vector3(20, 1, length), IsTrigger = true });
    }

    /// <summary>A hop of the slow vehicle is no jump.</summary>
    [Theory]
    [InlineData(75, 1)]
    [InlineData(30, 0)]
    public void It_jumps_off_a_ramp_flies_and_lands(float speed, float jumps)
    {
        var stage = Entry(eTier.tier1, 1);
        stage.missions = [new Mission(Mission.eType.Jump, 5)];
        // The counter is part of the stage entry and has to start at zero.
        Array.Clear(stage.missionParams);
        // Limiting the top speed too keeps the slow car from accelerating on its way to the ramp.
        Physics.SetMaxSpeed(speed);
        Physics.SetInstanceSpeed(speed);
        Physics.IsBeastModeEnabled = true;
        AddRamp(460, 9, 12);
        Until(() => !Physics.IsGrounded, 3);
        float from = Car.Node.Position.Z;
        // The ramp runs from 460 to 469, so the car must take off around its end.
        Assert.InRange(from, 465, 475);
        Assert.InRange(Angles.Between(0, Car.Node.Euler.X), -15, -5);
        float top = 0;
        while (!Physics.IsGrounded)
        {
            Seconds(FrameTime);
            top = MathF.Max(top, Car.Node.Position.Y);
            // Ends the loop with a failure if the car flies on and never lands.
            Assert.True(Car.Node.Position.Z < 700);
        }
        Assert.InRange(top, 1, 9);
        Assert.InRange(Car.Node.Position.Z - from, 10, 130);
        Assert.Equal((jumps, jumps > 0), (stage.missionParams[0], Physics.BeastModeProgress > 0));
        Seconds(0.3f);
        Assert.True(Physics.IsGrounded);
        Assert.Equal(0, Car.Node.Position.Y, 0.05f);
        // A bounce after the landing must not count as another jump.
        Assert.Equal(jumps, stage.missionParams[0]);
    }

    [Fact]
    public void Dry_it_rolls_out_and_still_steers_and_a_revive_lets_it_go_on_from_there()
    {
        Run.AddFuel(-Car._actualFuel);
        Seconds(2 * FrameTime);
        Assert.Equal(eState.endedFuel, Run.State);
        Seconds(1);
        // Without fuel the car loses 25 m/s each second, so from 75 it stands still after three;
        // the waits here add up to three and a half.
        Assert.Equal(Top - 25, Physics.Speed, 1f);
        float x = Car.Node.Position.X;
        Input.Post(new InputEvent(InputKind.KeyDown, (int)Key.Left));
        Seconds(0.5f);
        Assert.True(Car.Node.Position.X < x - 1);
        Input.Post(new InputEvent(InputKind.KeyUp, (int)Key.Left));
        Seconds(2);
        Assert.Equal(0, Physics.Speed);
        float z = Car.Node.Position.Z;
        Assert.False(Physics.isZombiesShakingTheCar);

        Run.AddFuel(10);
        Assert.Equal(eState.inprogress, Run.State);
        // Fuel alone revives the run, and the car restarts at half its top speed from where it
        // stood.
        Assert.Equal(Top / 2, Physics.Speed, 0.01f);
        Assert.Equal(z, Car.Node.Position.Z, 0.5f);
        // The revive has cancelled the pending shaking.
        Seconds(3);
        Assert.False(Physics.isZombiesShakingTheCar);
        // The wide tolerance allows for a car still accelerating: 37.5 plus three seconds at about
        // 9 is some 64.
        Assert.Equal(Top, Physics.Speed, 20f);
    }

    [Fact]
    public void A_wreck_flies_tumbles_and_is_put_back_on_its_wheels()
    {
        // The tumbling draws on the game's random numbers; a fixed seed makes it repeatable.
        Rng.Game.Seed(3);
        Car.Node.Position = new Vector3(5, 0, 450);
        Run.AddArmor(-1000);
        Seconds(2 * FrameTime);
        Assert.Equal(eState.endedArmor, Run.State);
        // A strong push sideways, to see whether the wreck stays between the edges of the road.
        Car.Node.Get<Body>()!.Velocity += new Vector3(25, 0, 0);
        float top = 0, turned = 0;
        for (int i = 0; i < 360; i++)
        {
            Seconds(FrameTime);
            top = MathF.Max(top, Car.Node.Position.Y);
            // 0 is upright, 1 on its side and 2 on its roof, so the 0.3 asked for below is a lean
            // of about 45 degrees.
            turned = MathF.Max(turned, 1 - Car.Node.Up.Y);
            Assert.InRange(Car.Node.Position.Y, -0.5f, 12);
            Assert.InRange(Car.Node.Position.X, -9, 9);
        }
        Assert.True(top > 0.8f, $"flew only {top} m");
        Assert.True(turned > 0.3f);

        Car.Revive(eState.endedArmor, 0, 5);
        Run.ChangeState(eState.inprogress);
        Assert.Equal((5, Quaternion.Identity), (Car._actualArmor, Car.Node.Rotation));
        // The clock must run at normal speed again, or the following second would cover a
        // different stretch of driving.
        Assert.Equal(1, Clock.Scale);
        Seconds(1);
        // A restart at 37.5 and one second of acceleration give about 46.
        Assert.InRange(Physics.Speed, 40, 50);
        Assert.Equal(0, Car.Node.Position.Y, 0.1f);
        Assert.InRange(Car.Node.Position.X, -9, 9);
    }

    [Fact]
    public void A_grabber_pulls_it_aside_for_a_moment()
    {
        var grabber = new Node("Grabber") { Position = new Vector3(-2, 1, 0) }.Add<RoadObject_ZombieJumper>();
        Physics.OnZombiePull(grabber);
        Seconds(0.6f);
        float x = Car.Node.Position.X;
        // The grabber hangs on the left, at x = -2, so the car moves to negative x, but not beyond
        // the edge.
        Assert.InRange(x, -9, -1);
        Seconds(3);
        // The pull dies away by itself, without the grabber being removed.
        Assert.Equal(0, Physics.zombiePullForce, 0.1f);
    }
}
