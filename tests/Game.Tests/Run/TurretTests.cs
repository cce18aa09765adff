/*
 * Plays turret rides through posted input and checks the movement, the aim, the gun and the
 * clean-up. The constructor puts every test into a ride already in progress, reached through Gun
 * and Arena. Push and Press run a frame after their input, whereas Trigger only posts it. Tests of
 * the gun use Alone to stop the vehicle with a single target ahead, then AimAt to turn the gun,
 * and Trigger to fire.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Workshop;
using static Sorvik.Game.ScreenFlow;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Game.Tests;

/// <summary>A turret ride: its path, its gun, the pointer, and how it is lost and played again.</summary>
public sealed class TurretTests : RunFixture
{
    /// <summary>
    /// Runs before each test case. The menu lessons are skipped before the run starts, and the last
    /// 0.1 s give the ride six frames to settle.
    /// </summary>
    public TurretTests()
    {
        Lessons.SkipMenus();
        StartRun(eTier.gm_turret, 40001);
        Seconds(0.1f);
    }

    private static WeaponTurretArena Gun => (WeaponTurretArena)Car.GetEquipedWeapon()!;
    private static TurretArena Arena => TurretArena.instance!;

    private static void Push(float x, float y)
    {
        Input.Post(new InputEvent(InputKind.PointerPushed, Position: new Vector2(x, y)));
        Seconds(FrameTime);
    }

    /// <summary>
    /// The road is cleared and the spawn distance set to 0 first, so that the new object stays the
    /// only one. With the speed at 0 it also keeps its distance to the gun.
    /// </summary>
    private static RoadObject Alone(RoadObject.eRoadObjectType type, float ahead)
    {
        ClearRoad();
        Arena.SetSpeed(0);
        var thing = Run.roadObjectGenerator!.SpawnRoadObject(
            type, Car.Node.Position + V3.forward * ahead, Quaternion.Identity, true, false)!;
        Seconds(0.1f);
        return thing;
    }

    private static void AimAt(Vector3 place)
    {
        // The camera moves with the gun.
        for (int i = 0; i < 3; i++)
        {
            var angles = Angles.FromRotation(Angles.Look(place - Gun.camParent.Position));
            // Dividing by rotateSpeed turns the missing angle back into a pointer movement. The
            // vertical part is negated because pushing by a positive y lowers the pitch. Each
            // round corrects what the shift of the camera left over.
            Push(Angles.Between(Gun.yaw, angles.Y) / Gun.rotateSpeed, -Angles.Between(Gun.pitch, angles.X) / Gun.rotateSpeed);
        }
    }

    private static void Trigger(bool on) => Input.Post(new InputEvent(on ? InputKind.ButtonDown : InputKind.ButtonUp, 0, Input.Pointer));

    [Fact]
    public void The_vehicle_keeps_its_speed_along_the_path_and_stops_at_its_end()
    {
        ClearRoad();
        float from = Car.Node.Position.Z;
        Seconds(10);
        // 40 m in 10 s, which is a speed of 4 m/s.
        Assert.Equal(40, Car.Node.Position.Z - from, 1f);
        var mover = Arena.mover!;
        // Jumps to just before the end of the path. The car must be moved to the matching point as
        // well, because mover.t and its position belong together.
        mover.t = mover.spline.GetMaxT() - 0.5f;
        Car.Node.Position = mover.spline.GetPoint(mover.t);
        Seconds(3);
        Assert.Equal((mover.spline.GetPoint(mover.spline.GetMaxT()), false), (Car.Node.Position, mover.isMoving));
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_view_follows_the_mouse_in_the_same_frame_and_within_its_limits()
    {
        Push(160, 80);
        // 160 across turns the view by 20 degrees and 80 up by 10, where a pitch of -10 reads as
        // 350. After the jerk, the unlimited pitch would be -10 + 250 = 240, which wraps to -120
        // and would end at the wrong limit if it were wrapped before it is limited.
        Assert.Equal(new Vector2(350, 20), Vector2.Round(Camera.Main!.Node.Euler.AsVector2()));
        // A jerk of more than half a turn must not come out at the other limit.
        Push(2000, -2000);
        Assert.Equal((20, 60), (Gun.pitch, Gun.yaw));
        Push(-80, 0);
        Assert.Equal(50, Gun.yaw);
    }

    [Theory]
    [InlineData(0.3f, 0)]
    [InlineData(0.6f, 10)]
    public void Only_a_finger_on_the_right_half_aims(float across, float yaw)
    {
        // At 0.3 of the width the finger is on the left half and turns nothing. At 0.6 its 80
        // pixels give 10 degrees, and the push of the mouse must add nothing to them.
        var place = new Vector2(Screen.Width * across, Screen.Height / 2f);
        Input.Post(new InputEvent(InputKind.FingerDown, 1, place));
        Seconds(FrameTime);
        Input.Post(new InputEvent(InputKind.FingerMoved, 1, place + new Vector2(80, 0)));
        // The mouse does not aim while a finger is down.
        Push(200, 0);
        Assert.Equal(yaw, Gun.yaw, 0.01f);
    }

    [Fact]
    public void Damage_numbers_and_headshot_labels_are_reused_without_allocating()
    {
        long allocated = 0;
        // The first round may allocate while things are set up. Its figure is overwritten, so only
        // the second round has to come out at zero.
        for (int round = 0; round < 2; round++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            FloatingDamageIndicatorPool.instance!.Show(62.6f, V3.forward * 20);
            var headshot = HeadshotIndicatorPool.instance!.Get();
            // Measured before any frame runs, so the count covers just showing the number and
            // fetching the label.
            allocated = GC.GetAllocatedBytesForCurrentThread() - before;
            var number = FloatingDamageIndicatorPool.instance.indicators[0];
            Seconds(0.5f);
            Assert.Equal(("63", true, true), (number.text.Text, number.Node.ActiveSelf, headshot.Node.ActiveSelf));
            // With the 0.5 s before, 2.1 s have passed, by which time both must be hidden again
            // and free for the next round.
            Seconds(1.6f);
            Assert.False(number.Node.ActiveSelf || headshot.Node.ActiveSelf);
        }
        Assert.Equal(0, allocated);
    }

    [Fact]
    public void The_pause_and_lost_focus_release_the_pointer_and_the_trigger()
    {
        Trigger(true);
        Seconds(0.5f);
        Assert.True(Input.IsPointerCaptured && Gun.isShooting);
        World.Current.AppFocus(false);
        // Either push would turn the gun if the pointer were still captured, so a yaw of 0 shows
        // that they are ignored.
        Push(300, 0);
        Push(300, 0);
        Assert.Equal((false, false, 0), (Input.IsPointerCaptured, Gun.isShooting, Gun.yaw));
        World.Current.AppFocus(true);
        Trigger(false);
        DriveOn();
        Seconds(0.1f);
        Assert.True(Input.IsPointerCaptured);
    }

    [Fact]
    public void A_held_trigger_fires_on_after_a_reload_and_a_second_reload_does_not_prolong_the_first()
    {
        Trigger(true);
        Seconds(1);
        Assert.InRange(Gun.magazineSize - Gun.currentAmmoInMagazine, 8, 9);
        Press(Key.R);
        Seconds(1);
        Press(Key.R);
        Assert.Equal(0, Gun.currentAmmoInMagazine);
        // Ends 0.3 s after the first reload is due. Had the second press started it anew, the
        // magazine would still be empty and the difference would be its full size; instead the
        // held trigger has already fired a few shots.
        Seconds(Gun.maxCooldown - 1 + 0.3f);
        Assert.InRange(Gun.magazineSize - Gun.currentAmmoInMagazine, 1, 4);
    }

    [Theory]
    [InlineData(30, 60, 60)]
    [InlineData(70, 18, 42)]
    [InlineData(101, 0, 0)]
    public void Of_a_magazine_fewer_shots_hit_the_farther_the_target(float distance, int least, int most)
    {
        // Enough health to outlast a whole magazine, so that every hit shows as a loss of health.
        // A frame counts as one hit at most.
        const float Health = 1e5f;
        var target = Alone(zombie_fat, distance);
        target.health = Health;
        AimAt(target.Node.Position + V3.up * 1.2f);
        Trigger(true);
        int hits = 0;
        for (float before = Health; Gun.currentAmmoInMagazine > 0; before = target.health)
        {
            Seconds(FrameTime);
            if (target.health < before) hits++;
        }
        Assert.InRange(hits, least, most);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_fuel_car_blows_up_only_by_its_drums(bool atDrums)
    {
        var car = Alone(explodable_car, 15);
        Seconds(1);
        // The same two seconds of fire go either at the critical trigger or at the body half a
        // metre above the car's origin, and only the first may bring its health to zero.
        AimAt(atDrums ? car.criticalHitTrigger!.Position : car.Node.Position + V3.up * 0.5f);
        Trigger(true);
        Seconds(2);
        Assert.Equal(atDrums, car.health <= 0);
    }

    [Fact]
    public void A_shot_zombie_is_not_killed_again_by_a_blast()
    {
        var zombie = Alone(zombie_normal, 15);
        zombie.OnHitByBullet(1000);
        // The blast is centred on the zombie and follows the deadly shot without a frame between,
        // so the zombie is dead but may still be present. It must not count as a second kill.
        Run.roadObjectGenerator!.ExplodeObjectsInRadius(zombie.Node.Position, 10, 10, isConstant: true, asShoot: false);
        Assert.Equal(1, Run.Kills);
    }

    [Fact]
    public void Every_threat_of_every_ride_ends_it_unless_it_is_shot()
    {
        foreach (var ride in MissionSystem.MissionLevels.OfType<GMTurret>().ToList())
            foreach (var threat in PatternSets.Load(ride)[0].elements.Where(static element => element.loadTargetMarker)
                .DistinctBy(e => e.type))
            {
                // StartRun can return at once because the previous ride is still in progress.
                // Remembering that ride lets the next wait insist on a new one.
                var last = Run;
                StartRun(ride.tier, ride.levelID);
                Until(() => GameLogic.Instance is { State: GameLogic.eState.inprogress } run && run != last, 10);
                // The other zombies are removed before they matter.
                while (Run.State == GameLogic.eState.inprogress && Car.Node.Position.Z < threat.position.Z + 5)
                {
                    foreach (var other in Run.roadObjectGenerator!.GetActiveRoadObjects().ToList())
                        if (other.targetMarker != null && other.type != threat.type) other.Deactivate();
                    Seconds(FrameTime);
                }
                Assert.True(Run.State == GameLogic.eState.endedArmor,
                    $"{ride.levelID}: the {threat.type} at {threat.position} does nothing");
            }
    }

    [Fact]
    public void Replays_and_upgrades_leave_one_arena_one_gun_and_the_camera_on_it()
    {
        for (int i = 0; i < 2; i++)
        {
            CGame.Instance!.Run(CGame.Instance.RestartGame());
            Until(static () => Screens.GetActualGUI() is GUI_StartGame_Turret { CanRunAction: true } && !GUI_CrossFader.IsFading, 5);
            Screens.RefreshAfterUpgradeStartGame();
            // A price that has just changed answers a little later.
            Seconds(0.5f);
            Press(Key.Enter);
            Until(static () => Run.State == GameLogic.eState.inprogress, 10);
            Seconds(1);
        }
        // After two replays, each with a refresh as after an upgrade, one of each must remain; a
        // leftover from an earlier ride would raise a count.
        Assert.Equal((1, 1, 1, 1), (World.Current.FindAll<TurretArena>().Count, World.Current.FindAll<HeadshotIndicatorPool>().Count,
            World.Current.FindAll<FloatingDamageIndicatorPool>().Count, WeaponTurretArena.instanceCount));
        // One second at 4 m/s from the start of the path, so the replay began at its beginning.
        Assert.Equal(4, Car.Node.Position.Z, 0.5f);
        Assert.Equal(Gun.camParent.Position, Camera.Main!.Node.Position);
        // Without the run, the main camera must hang below an active CameraLogic again instead of
        // going with the gun, and the pointer must be free for the menus.
        CGame.DestroyGamelogic();
        Seconds(0.1f);
        Assert.True(CameraLogic.Instance!.Node.ActiveInTree && !Input.IsPointerCaptured);
        Assert.Same(CameraLogic.Instance, Camera.Main!.Node.GetAbove<CameraLogic>());
        Assert.Empty(Errors);
    }
}
