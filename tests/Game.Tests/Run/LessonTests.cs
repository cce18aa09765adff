/*
 * Plays through the tutorials as a player would, with keys, elapsed time and changes to the car or
 * HUD. Each test first names the lessons still to be learnt through Lessons.LeaveOnly, so that no
 * other one interrupts. It then brings about the moment of the lesson, waits for the stop,
 * answers, and checks with AssertDrivesOn that the run goes on. What has been learnt is read from
 * User.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Workshop;
using static Sorvik.Game.MenuTutorial;

namespace Sorvik.Game.Tests;

/// <summary>The in-run tutorials: each stops the run at the right moment and resumes it.</summary>
public sealed class LessonTests : RunFixture
{
    /// <summary>
    /// A stopped clock is not enough: input must be enabled too, or the next key could come too
    /// early.
    /// </summary>
    private static void UntilStopped(float atMost) => Until(static () => Clock.Scale == 0 && GUI_2D.Instance!.IsInputEnabled(), atMost);

    private static void AssertDrivesOn()
    {
        // The panel needs time to leave, so the clock and the state are compared only after the
        // list is empty.
        Until(static () => GUI_2D.Instance!.guis.Count == 0, 2);
        Assert.Equal((1, GameLogic.eState.inprogress), (Clock.Scale, Run.State));
    }

    [Fact]
    public void A_new_player_is_told_how_to_play_and_chooses_how_the_mouse_steers()
    {
        Lessons.LeaveOnly(eID.controls);
        StartRun();
        Seconds(2.9f);
        Assert.Empty(GUI_2D.Instance!.guis);
        UntilStopped(1);
        // Escape must not close this panel, which is still on top a second later.
        Press(Key.Escape);
        Seconds(1);
        Assert.IsType<GUI_NewMenuTutorial>(GUI_2D.Instance.GetActualGUI());
        GUI_2D.Instance.Get<GUI_TutorialIngame>()!.OnControl_Touch_2();
        Assert.True(IsSeen("go_control_touch_2"));
        Press(Key.Enter);
        AssertDrivesOn();
        Assert.Equal((true, 0), (User.IsCompletedTutorial(eID.controls), Settings.GetInt("NewMenuTut")));
    }

    /// <summary>Includes a player who answers while the panel still slides in.</summary>
    [Theory]
    [InlineData(0.4f)]
    [InlineData(4)]
    public void The_first_shot_ends_the_lesson_of_the_weapon(float thinking)
    {
        // The lesson of the controls becomes due at the same time.
        Lessons.LeaveOnly(eID.weaponHelp, eID.beastmodeHelp, eID.controls);
        Arm();
        StartParked(19, stage: 9);
        Seconds(2.5f);
        Assert.False(IsSeen("go_weapon"));
        // Moves the car from 19 to 21, across the point where the lesson falls due. Until then the
        // weapon's button stays hidden.
        Car.Node.Position += new Vector3(0, 0, 2);
        Until(IsOpen<GUI_TutorialIngame>, 0.3f);
        Seconds(thinking);
        Press(Key.Space);
        // The key only answers the lesson at first. The shot counts once the run drives on.
        Assert.False(Run.usedWeaponThisRound);
        AssertDrivesOn();
        Assert.True(Run.usedWeaponThisRound && User.IsCompletedTutorial(eID.weaponHelp) && IsSeen("go_weapon"));
        Assert.False(User.IsCompletedTutorial(eID.beastmodeHelp));
    }

    [Fact]
    public void The_lesson_of_the_beast_is_over_before_it_breaks_out()
    {
        Lessons.LeaveOnly(eID.beastmodeHelp);
        User.ActualMissionLevel[eTier.tier1] = 9;
        StartParked(21, stage: 9);
        UntilStopped(1);
        Press(Key.Enter);
        AssertDrivesOn();
        Assert.Equal((eID.none, true), (User.ActualTutorialId, User.IsCompletedTutorial(eID.beastmodeHelp)));
        // With no lesson open, losing the focus pauses the run as usual.
        World.Current.AppFocus(false);
        Assert.Equal(GameLogic.eState.paused, Run.State);
        DriveOn();
        // Far more than a full gauge, which the lesson must no longer hold back.
        Car.vehiclePhysics.AddBeastModeProgress(200, default, force: false);
        Assert.True(Car.vehiclePhysics.IsInBeastMode);
    }

    [Theory]
    [InlineData(eID.combo)]
    [InlineData(eID.jumpeZombie)]
    public void Nothing_but_its_button_ends_a_lesson(eID id)
    {
        Lessons.LeaveOnly(id);
        User.ActualMissionLevel[eTier.tier1] = 15;
        StartParked(stage: 15);
        // The combo lesson is set off by the HUD itself, the other one is started directly.
        if (id == eID.combo) Hud.SetCombo(2);
        else Start(id);
        UntilStopped(1);
        // Escape, a lost focus and a full beast gauge all come while the lesson is open. None may
        // open the pause menu or start beast mode over it.
        Press(Key.Escape);
        World.Current.AppFocus(false);
        Car.vehiclePhysics.AddBeastModeProgress(200, default, force: false);
        Assert.Equal((false, false), (IsOpen<GUI_Pause>(), Car.vehiclePhysics.IsInBeastMode));
        Press(Key.Enter);
        Press(Key.Enter);
        AssertDrivesOn();
        Assert.True(User.IsCompletedTutorial(id) && IsSeen("go_beastmode"));
    }

    [Fact]
    public void A_lesson_may_ease_time_down_and_up()
    {
        StartParked();
        GUI_2D.Instance!.Show<GUI_TutorialIngame>(new IngameTutorial(IngameTutorial.eTutorialId.fatZombie,
            NeedToStopGame: true, SlowDownTimeScale: true));
        Seconds(2.5f);
        // This lesson slows time to about half, although it also asks for a stop.
        Assert.InRange(Clock.Scale, 0.45f, 0.55f);
        Press(Key.Enter);
        AssertDrivesOn();
        // A step left at the slow value would outlast the lesson, so it is checked besides the
        // scale.
        Assert.Equal(Clock.NormalFixedStep, Clock.FixedStep);
    }

    [Fact]
    public void A_gunner_gets_his_hints_in_turn_also_across_a_pause()
    {
        Lessons.LeaveOnly(eID.turretMode, eID.controls);
        StartParked(1, eTier.gm_turret, MissionSystem.MissionLevels.OfType<GMTurret>().First().levelID);
        Hud.SetTurretVisible(true);
        Until(static () => IsSeen("HUD_turret_swipe"), 0.6f);
        // The lesson counts as learnt at its first hint, not at its last.
        Assert.True(User.IsCompletedTutorial(eID.turretMode));
        Press(Key.Escape);
        DriveOn();
        // Each time counts from the row before, so the looks fall at 5.5, 6.5, 7.5, 10.5, 15.5 and
        // 21.5 seconds after the pause. Null means that no hint is visible.
        foreach (var (after, hint) in ((float, string?)[])[(5.5f, "swipe"), (1, null), (1, "shoot"), (3, null), (5, "reload"), (6, null)])
        {
            Seconds(after);
            Assert.Equal(hint, Array.Find(["swipe", "shoot", "reload"], static name => IsSeen("HUD_turret_" + name)));
        }
        Assert.Empty(GUI_2D.Instance!.guis);
    }

    [Fact]
    public void A_new_scene_ends_a_tutorial_and_the_next_one_begins_at_its_first_step()
    {
        Lessons.LeaveOnly(eID.beastmodeHelp, eID.controls);
        (User.ActualTutorialId, ActualTutorialIdx) = (eID.beastmodeHelp, 1);
        StartRun();
        Assert.True(User.IsCompletedTutorial(eID.beastmodeHelp));
        Until(IsOpen<GUI_NewMenuTutorial>, 4);
    }
}
