/*
 * Drives the HUD directly and reads back its labels, gauges and visible parts. Most tests first
 * call StopRun, since a live run would overwrite the values they send. The others keep the run
 * going because they need its car, its weapon or its input. Time moves only when a test calls
 * Seconds, Until or GameLoop.Frame, so values sent between two such calls fall at the same moment.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.GameLogic;

namespace Sorvik.Game.Tests;

/// <summary>What the HUD shows and when, and which of its buttons work.</summary>
public sealed class HudTests : RunFixture
{
    private static string Read(string label) => Hud.Node.FindBelow(label)!.Get<Label>()!.Text;

    /// <summary>Disables the run, so that only the test sends values to the HUD.</summary>
    private static void StopRun()
    {
        StartParked();
        Run.Enabled = false;
        // Leaves a gap after the last figures of the run, so that the first value a test sends is
        // drawn at once.
        Seconds(0.5f);
    }

    [Fact]
    public void Running_figures_are_drawn_only_so_often()
    {
        StopRun();
        Hud.SetScore(987.9f);
        // Comes at the same moment as 987.9 and is held back. The label keeps 987, which also
        // shows that fractions are cut off and not rounded.
        Hud.SetScore(1988);
        Assert.Equal("987", Read("lbl_score"));
        Seconds(0.15f);
        Hud.SetScore(12345);
        Assert.Equal("12,345", Read("lbl_score"));

        var fuel = Hud.Node.FindBelow("go_fuel")!.GetBelow<Gauge>()!;
        Hud.SetFuel(50, 100);
        // A falling value waits like the score does: the gauge stays at 50 / 100 = 0.5 and does
        // not go to 0.49.
        Hud.SetFuel(49, 100);
        Assert.Equal(0.5f, fuel.FilledShare);
        // Fuel from a can is shown at once.
        Hud.SetFuel(80, 100);
        Assert.Equal(0.8f, fuel.FilledShare);
    }

    [Fact]
    public void A_lost_combo_is_paid_after_a_pause_too()
    {
        StopRun();
        float score = Run.Score;
        Hud.SetCombo(5);
        Assert.Equal((true, false), (IsSeen("go_combo"), IsSeen("go_combo_reward")));
        Hud.SetComboLose(5, 1000, addScore: true);
        Assert.False(IsSeen("go_combo"));
        Run.ChangeState(eState.paused);
        // Longer than the 2.1 seconds that suffice for the payment below, so the score would rise
        // here if the wait went on during the pause.
        Seconds(5);
        DriveOn();
        Assert.Equal(score, Run.Score);
        Seconds(2.1f);
        Assert.Equal(score + 1000, Run.Score);
        Assert.False(IsSeen("go_combo_reward"));
        Assert.True(IsSeen("go_combo"));
    }

    [Fact]
    public void What_a_combo_still_owes_at_the_end_is_in_the_results()
    {
        StopRun();
        float score = Run.Score;
        Hud.SetComboLose(5, 1000, addScore: true);
        // The end of the run pays the open 1000 without the usual wait.
        Run.OnEndGame();
        Assert.Equal(score + 1000, Run.Score);
        // Gives the delayed payment time to fall due. It must not add the 1000 a second time.
        Seconds(3);
        Assert.Equal(score + 1000, Run.Score);
    }

    /// <summary>
    /// Metres become kilometres with two decimals, and the rest is cut off: 999 m is 0.999 km and
    /// reads 0.99, so a full kilometre never shows too early.
    /// </summary>
    [Theory]
    [InlineData(0.5f, "0.00")]
    [InlineData(999, "0.99")]
    [InlineData(12_050, "12.05")]
    public void Kilometres_have_a_comma(float metres, string text)
    {
        StopRun();
        Hud.SetDistance(metres);
        Assert.Equal(text, Read("lbl_distance"));
    }

    [Fact]
    public void Armor_and_full_gauges_are_drawn_at_once()
    {
        StopRun();
        var armor = Hud.go_armor.FindBelow("number")!.Get<Label>()!;
        Hud.SetArmor(12.5f, 100);
        Assert.Equal("12.5", armor.Text);
        // No time has passed since 12.5 was sent, yet the new number must show. A whole number has
        // no decimal.
        Hud.SetArmor(12, 100);
        Assert.Equal("12", armor.Text);

        Hud.SetBeastModeProgress(40, false, force: false);
        // Held back, as it follows 40 at the same moment. The 100 after it is not, because a full
        // gauge tells the player that something is ready.
        Hud.SetBeastModeProgress(60, false, force: false);
        Assert.Equal("40%", Read("lbl_beastmode"));
        Hud.SetBeastModeProgress(100, false, force: false);
        Assert.Equal("100%", Read("lbl_beastmode"));

        Hud.SetWeaponProgress(0.4f, false, 5, force: false);
        // The count of magazines waits together with the gauge: x5 stays although 4 was sent. Only
        // the full gauge brings the label up to date, with x3.
        Hud.SetWeaponProgress(0.6f, false, 4, force: false);
        Assert.Equal("x5", Read("lbl_magazines"));
        Hud.SetWeaponProgress(1, false, 3, force: false);
        Assert.Equal("x3", Read("lbl_magazines"));
    }

    [Fact]
    public void Running_figures_leave_no_garbage()
    {
        StopRun();
        long bytes = 0;
        for (int frame = 0; frame < 600; frame++)
        {
            // Runs before the measurement starts, so that what the rest of the game allocates in a
            // frame is not counted.
            Seconds(FrameTime);
            long before = GC.GetAllocatedBytesForCurrentThread();
            Hud.SetScore(frame * 777);
            Hud.SetDistance(frame * 3);
            // The figures change at different rates: fuel on every frame, armor on every seventh,
            // the combo on every fifth. The weapon goes through a cycle of 61 frames, in which its
            // share climbs from 0 to 1, and then gets a new magazine count.
            Hud.SetFuel(600 - frame, 600);
            Hud.SetArmor(600 - frame / 7, 600);
            Hud.SetCombo(frame / 5);
            Hud.SetWeaponProgress(frame % 61 / 60f, frame % 61 < 9, frame / 61, force: false);
            Hud.SetBeastModeProgress(frame % 101, isInBeastmode: false, force: false);
            Hud.RefreshMissions();
            // Called by hand so that its own allocations fall within the measured span.
            Hud.Step();
            // The first texts allocate the labels' buffers.
            if (frame >= 120) bytes += GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Assert.Equal(0, bytes);
    }

    /// <summary>Counts how often a part of the HUD appears within some seconds.</summary>
    private static int CountShowings(string name, float seconds)
    {
        // Starting with false means that a part already visible at the first look counts as one
        // showing.
        var (count, wasSeen) = (0, false);
        for (float time = 0; time < seconds; time += FrameTime)
        {
            if (IsSeen(name) && !wasSeen) count++;
            wasSeen = IsSeen(name);
            Seconds(FrameTime);
        }
        return count;
    }

    /// <summary>
    /// The rows sit on both sides of the limits: fuel warns at 30 but not at 31, armor at 15 but
    /// not at 16. Each row also proves that one warning does not set off the other.
    /// </summary>
    [Theory]
    [InlineData(31, 16, 0, 0)]
    [InlineData(30, 16, 5, 0)]
    [InlineData(31, 15, 0, 5)]
    public void Warnings_blink_when_little_is_left(float fuel, float armor, int fuelBlinks, int armorBlinks)
    {
        StartParked();
        (Car._actualFuel, Car._actualArmor) = (fuel, armor);
        // Starts the count at a known point of the blinking. A wave of this sine lasts 2π / 15,
        // about 0.42 seconds, so 2.05 seconds hold nearly five of them. From an arbitrary point
        // the number of showings could differ by one.
        Until(static () => Math.Sin(Clock.Time * 15) < -0.9, 1);
        Assert.Equal(fuelBlinks, CountShowings("HUD_low_fuel", 2.05f));
        Assert.Equal(armorBlinks, CountShowings("HUD_low_armor", 2.05f));
    }

    [Fact]
    public void Missions_that_end_together_are_announced_one_after_the_other()
    {
        StopRun();
        foreach (string mission in (string[])["a", "b", "c"]) Hud.AddCompletedMission(mission);
        // Each announcement takes one length of the clip, so three end at 3.0 lengths. The checks
        // at 2.9 and 3.1 enclose that moment.
        Seconds(2.9f * Clips.FromRight.Length);
        Assert.True(IsSeen("mission completed"));
        Seconds(0.2f * Clips.FromRight.Length);
        Assert.False(IsSeen("mission completed"));
    }

    /// <summary>
    /// The stretch runs from 500 to 1500 m. At 200 m it is 300 m away, so the row has a text and no
    /// gauge. At 1000 m half of it is done, so the gauge stands at 0.5.
    /// </summary>
    [Theory]
    [InlineData(200, "in 0.3 km", null)]
    [InlineData(1000, null, 0.5f)]
    public void A_mission_tells_of_its_stretch_of_road(float distance, string? text, float? bar)
    {
        StopRun();
        Run.gameMode!.missions[1] = new Mission(Mission.eType.KillZombies, 10, minDist: 500, maxDist: 1500);
        MissionSystem.SetIngameParams(new MissionSystem.IngameParams(distance, false));
        Hud.RefreshMissions();
        // Row and mission share the index 1.
        var row = Hud.Node.FindBelow("go_missions")!.Children[1];
        Assert.Equal(bar, row.AllBelow<Gauge>(inactiveToo: false).SingleOrDefault()?.FilledShare);
        if (text != null) Assert.Equal(text, row.FindBelow("txt_missionValue")!.Get<Label>()!.Text);
    }

    [Fact]
    public void A_click_on_the_weapon_fires_and_does_not_steer()
    {
        Arm();
        StartParked();
        // Input arrives in pixels, while the HUD is laid out in interface units, hence the
        // conversion. The event takes effect in the frame that follows.
        Input.Post(new InputEvent(InputKind.ButtonDown, 0, InterfaceSpace.ToPixels(Hud.go_weapon.Position.AsVector2())));
        Seconds(FrameTime);
        Assert.Equal((true, 0), (Run.usedWeaponThisRound, ControlManager.GetCarInput()));
    }

    /// <summary>The first finger is lifted, which changes the index of the one on the trigger.</summary>
    [Theory]
    [InlineData("btn_turret_fire")]
    [InlineData("btn_turret_reload")]
    [InlineData("btn_pause")]
    public void The_turret_fires_until_the_finger_on_its_trigger_is_lifted(string liftedOn)
    {
        const int aiming = 1, firing = 2;
        Arm();
        StartParked(1, eTier.gm_turret, MissionSystem.MissionLevels.OfType<GMTurret>().First().levelID);
        Hud.SetTurretVisible(true);
        var (gun, road) = (Car.GetEquipedWeapon()!, InterfaceSpace.ToPixels(default));
        Finger(InputKind.FingerDown, aiming, road);
        Finger(InputKind.FingerDown, firing, On("btn_turret_fire"));
        // From here on the firing finger is the only one left. The gun must go on following its id
        // and not its position among the fingers.
        Finger(InputKind.FingerUp, aiming, road);
        // Sliding off the trigger onto another button must neither stop the gun nor end the hold.
        // Only lifting the finger does.
        Finger(InputKind.FingerMoved, firing, On(liftedOn));
        Assert.True(gun.isShooting);
        Finger(InputKind.FingerUp, firing, On(liftedOn));
        Assert.False(gun.isShooting);

        static Vector2 On(string button) => InterfaceSpace.ToPixels(Hud.Node.FindBelow(button)!.Position.AsVector2());

        static void Finger(InputKind deed, int id, Vector2 place)
        {
            Input.Post(new InputEvent(deed, id, place));
            // One frame for each event, so that they are handled one by one and not as a batch.
            Seconds(FrameTime);
        }
    }

    [Theory]
    [InlineData(8)]
    [InlineData(128)]
    [InlineData(8888)]
    public void A_combo_of_any_length_swells_within_the_window(int combo)
    {
        StopRun();
        Hud.SetCombo(combo);
        var label = Hud.Node.FindBelow("lbl_combo")!.Get<Label>()!;
        // Pixel 0 is the left edge of the window, here turned into interface units.
        float edge = InterfaceSpace.FromPixels(Vector2.Zero).X;
        for (int frame = 0; frame < 30; frame++)
        {
            GameLoop.Frame(FrameTime);
            // Half the width is taken from the middle of the label to get its left side. The gap
            // to the window's edge must stay from 0 to 100 in every frame, as the width changes
            // while the label swells.
            Assert.InRange(label.Node.Position.X - label.WorldExtent.X / 2 - edge, 0, 100);
        }
    }

    /// <summary>
    /// With every banner shown, the road stays free: six metres to each side, from a quarter of a second ahead to the horizon.
    /// </summary>
    [Theory]
    [InlineData(1024, 768)]
    [InlineData(2560, 1080)]
    public void Nothing_covers_the_road_ahead(int width, int height)
    {
        var (oldWidth, oldHeight) = (Screen.Width, Screen.Height);
        Screen.Resize(width, height);
        Arm();
        StartRun(stage: 9);
        ClearRoad();
        Seconds(3);
        // Stops the run only after its three seconds of driving, so that it cannot replace the
        // long figures that follow.
        Run.Enabled = false;
        Hud.SetScore(1_128_460);
        Hud.SetCombo(128);
        Hud.AddCompletedMission("");
        Hud.PlayStrikerWarning();
        Hud.ShowExtraScore("SHARPSHOOTER", 12, 15_000);
        var toasts = GUI_2D.Instance!.guiNotification!;
        toasts.AddNotificationVIP(25);
        toasts.ShowNotifications();
        Seconds(0.5f);

        var camera = CameraLogic.Instance!.mainCamera!;
        var covering = new HashSet<string>();
        // Samples the ground at 140 distances and 13 offsets. Distances count from the car,
        // offsets from the camera.
        for (float ahead = 20; ahead < 300; ahead += 2)
            for (float x = -6; x <= 6; x++)
            {
                var place = InterfaceSpace.FromPixels(camera.WorldToScreen(new Vector3(camera.Node.Position.X + x, 0,
                    Car.Node.Position.Z + ahead)).AsVector2());
                foreach (var quad in Hud.Node.AllBelow<Quad>(inactiveToo: false).Concat(toasts.Node.AllBelow<Quad>(inactiveToo: false)))
                    Note(quad.Node, 0, quad.Size, place);
                // A label's position is the side it is aligned to, so its middle lies half a width
                // away: one of width 40 that starts at 10 on the left has its middle at 30.
                foreach (var label in Hud.Node.AllBelow<Label>(inactiveToo: false))
                    Note(label.Node, label.Align switch { TextAlign.Left => 0.5f, TextAlign.Right => -0.5f, _ => 0 }, label.Extent, place);
            }
        // Comes before the assertion, so that a failure does not leave the new size to later
        // tests.
        Screen.Resize(oldWidth, oldHeight);
        Assert.Empty(covering);

        void Note(Node part, float shift, Vector2 size, Vector2 place)
        {
            // The size does not include the scale of the node. The absolute value keeps a mirrored
            // part, whose scale is negative, from getting a negative size.
            size *= Vector2.Abs(part.Scale.AsVector2());
            var away = Vector2.Abs(place - part.Position.AsVector2() - new Vector2(shift * size.X, 0));
            // The place is covered if it lies less than half the size from the middle on both
            // axes. The set keeps each name once, however many samples it hides.
            if (away.X < size.X / 2 && away.Y < size.Y / 2) covering.Add($"{part.Parent!.Name}/{part.Name}");
        }
    }
}
