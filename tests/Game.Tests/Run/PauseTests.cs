/*
 * Pauses a run in its phases, from loading through the opening shot and rage to its end, and
 * checks that picture, sound, missions and time go on as they were. Escape or a lost focus starts
 * the pause, and DriveOn leads back out of it. Sound is checked in two ways: by the level of the
 * music group and by the sources that are playing.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.GameLogic;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Game.Tests;

/// <summary>The pause, in each phase of a run.</summary>
public sealed class PauseTests : RunFixture
{
    [Theory]
    [InlineData(MenuTutorial.eID.none)]
    [InlineData(MenuTutorial.eID.beastmodeHelp)]
    public void Escape_pauses_and_goes_on(MenuTutorial.eID waiting)
    {
        StartRun();
        User.RemoveTutorial(waiting);
        // The second case has a lesson waiting, which must not get in the way of the pause.
        User.ActualTutorialId = waiting;
        Press(Key.Escape);
        Assert.Equal((eState.paused, false), (Run.State, Hud.Node.ActiveInTree));
        Until(() => GUI_2D.Instance!.Get<GUI_Pause>() is { CanRunAction: true }, 3);
        Press(Key.Escape);
        // The second press comes at once, and must not leave the run paused again.
        Press(Key.Escape);
        Seconds(2);
        Assert.Equal((eState.inprogress, true), (Run.State, Hud.Node.ActiveInTree));
    }

    /// <summary>Includes pauses in the shot's last frames.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(147)]
    [InlineData(148)]
    [InlineData(149)]
    [InlineData(150)]
    public void The_opening_shot_goes_on_where_it_was_paused(int frames)
    {
        StartOpeningShot();
        Seconds(frames * FrameTime);
        Press(Key.Escape);
        var place = Car.Node.Position;
        Seconds(4);
        // Four seconds of pause may not move the car at all.
        Assert.Equal((eState.paused, false, place), (Run.State, Hud.Node.ActiveInTree, Car.Node.Position));
        DriveOn();
        // In the late cases the shot may be over as soon as the run goes on, so the HUD has to
        // match whichever state is reached.
        Assert.Equal(Run.State == eState.inprogress, Hud.Node.ActiveInTree);
        // What was played before the pause is taken off the limit, so the shot has to go on and
        // not start over.
        Until(static () => Run.State == eState.inprogress, 2.6f - frames * FrameTime);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Rage_is_as_loud_after_a_pause_and_ends_with_the_wreck()
    {
        StartRun();
        float calm = MusicLevel();
        Car.vehiclePhysics.StartBeastMode(forceMode: true);
        // Gives the music time to reach its new level before it is measured.
        Seconds(1.2f);
        float loud = MusicLevel();
        Assert.True(loud > calm);
        Press(Key.Escape);
        DriveOn();
        Seconds(1.2f);
        // The level has to be exactly the one from before the pause, neither reset nor raised once
        // more.
        Assert.Equal((true, loud), (Car.vehiclePhysics.IsInBeastMode, MusicLevel()));
        Run.ChangeState(eState.endedArmor);
        Seconds(2);
        Assert.Equal(calm, MusicLevel());

        static float MusicLevel() => AudioMixer.LevelOf(SoundGroup.Music).Volume;
    }

    [Fact]
    public void Giving_up_leaves_the_missions_as_they_were_and_time_running()
    {
        StartParked(300);
        // The part before the slash is the progress. It has to be above 0 here, or the check at
        // the end would prove nothing.
        Assert.NotEqual("0", MissionSystem.ToStringParamProgress(0).Split('/')[0]);
        var given = Run;
        Press(Key.Escape);
        Answer<GUI_Pause>(static pause => pause.OnGarage);
        Until(static () => Scenes.CurrentName == "Garage", 3);
        StartRun();
        Assert.NotSame(given, Run);
        // A scale of 1 shows that the pause no longer holds the clock after the run was left
        // through it.
        Assert.Equal((1, "0"), (Clock.Scale, MissionSystem.ToStringParamProgress(0).Split('/')[0]));
    }

    [Fact]
    public void The_pause_tells_who_has_won_the_stage_to_end_the_ride()
    {
        StartRun();
        var stage = Run.gameMode!;
        for (int i = 0; i < stage.missions.Count; i++)
        {
            // Asked before each mission is filled in, so the hint must stay away while even one is
            // open.
            Assert.NotEqual(Localization.Localize("PAUSE_won"), Told());
            stage.missionParams[i] = stage.missions[i].paramReach;
        }
        Assert.Equal(Localization.Localize("PAUSE_won"), Told());

        static string Told()
        {
            Press(Key.Escape);
            Until(() => GUI_2D.Instance!.Get<GUI_Pause>() is { CanRunAction: true }, 3);
            // Line breaks become blanks so that a hint spread over several lines still equals the
            // plain text.
            string hint = GUI_2D.Instance!.Get<GUI_Pause>()!.lbl_hint.Text.ReplaceLineEndings(" ");
            DriveOn();
            return hint;
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_run_never_drives_off_unseen(bool isLoading)
    {
        // When loading, the app is paused before the run exists, and a gained focus alone must not
        // let it go. In the other case the focus is lost right after the start.
        if (isLoading) World.Current.AppPause(true);
        StartOpeningShot();
        World.Current.AppFocus(isLoading);
        Seconds(4);
        // The opening must still lie ahead, so the player misses nothing of it.
        Assert.Equal((eState.paused, true), (Run.State, Run.IsPlayingIntro));
        World.Current.AppPause(false);
        World.Current.AppFocus(true);
        DriveOn();
        Until(static () => Run.State == eState.inprogress, 3);
    }

    [Fact]
    public void Rage_that_follows_another_at_once_is_heard()
    {
        StartRun();
        ClearRoad();
        Car.vehiclePhysics.StartBeastMode(forceMode: true);
        Seconds(1);
        Car.vehiclePhysics.SetBeastMode(false);
        // Ends the first rage by hand, so that the second starts only 0.2 seconds after it.
        Run.OnEndBeastMode();
        Seconds(0.2f);
        Car.vehiclePhysics.StartBeastMode(forceMode: true);
        Seconds(1);
        Assert.True(IsRageHeard);
    }

    [Fact]
    public void Rage_is_heard_again_after_a_pause()
    {
        StartRun();
        ClearRoad();
        Car.vehiclePhysics.StartBeastMode(forceMode: true);
        Seconds(1.5f);
        Assert.True(IsRageHeard);
        var music = AudioMixer.LevelOf(SoundGroup.Music);
        Press(Key.Escape);
        Assert.False(IsRageHeard);
        DriveOn();
        Seconds(1.5f);
        Assert.True(IsRageHeard);
        Assert.Equal(music, AudioMixer.LevelOf(SoundGroup.Music));
    }

    [Fact]
    public void What_crackles_and_howls_on_the_road_is_silent_during_a_pause()
    {
        StartParked(300);
        RoadObject.eRoadObjectType[] loud = [zombie_striker, roadblock_explodingcar, landmine];
        // The three stand 8 to the side and 60 ahead of the parked car, out of its way.
        foreach (var type in loud)
            Run.roadObjectGenerator!.SpawnRoadObject(type, Car.Node.Position + new Vector3(8, 0, 60), Quaternion.Identity, true, false);
        Seconds(2 * FrameTime);
        Assert.Equal(loud.Length, Heard());
        Press(Key.Escape);
        Seconds(0.1f);
        // The objects stay on the road while their sources stop, and all three must play again
        // afterwards.
        Assert.Equal(0, Heard());
        DriveOn();
        Seconds(0.1f);
        Assert.Equal(loud.Length, Heard());

        static int Heard() => World.Current.FindAll<RoadObject>().Count(static thing => thing.audio is { IsPlaying: true });
    }

    [Fact]
    public void A_run_that_has_ended_never_pauses()
    {
        StartParked();
        Run.OnEndGame();
        // Losing the focus and Escape both ask for a pause after the end, and the results must
        // still open.
        World.Current.AppFocus(false);
        Press(Key.Escape);
        Until(IsOpen<GUI_Results>, 3);
        Assert.False(IsOpen<GUI_Pause>());
    }
}
