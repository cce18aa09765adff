/*
 * Checks the movement routines of GUIAnimation by running them on a host component and stepping
 * GameLoop by hand, 0.05 seconds a frame unless told otherwise. The host and the moved thing are
 * separate nodes, so destroying the thing does not take away the component that runs the routine.
 * Positions, scales and texts are compared at moments counted in frames.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game.Tests.Ui;

public class GUIAnimationTests : GameFixture
{
    private sealed class Host : Component;

    private readonly Host host = new Node("host").Add(new Host());
    private readonly Node thing = new("thing") { LocalPosition = new Vector3(10, 20, 5) };

    private static void Frames(int count, float seconds = 0.05f)
    {
        for (int i = 0; i < count; i++) GameLoop.Frame(seconds);
    }

    [Fact]
    public void A_move_starts_at_once_slows_down_and_goes_on_while_the_game_is_paused()
    {
        Clock.Slow("pause", 0);
        var move = host.Run(GUIAnimation.PlayAnim(thing, Vector3.Zero, new Vector3(100, 0, 0), 1, 0));
        Assert.Equal(Vector3.Zero, thing.Position);
        // Five frames are a quarter of the one second. Even speed would give 25, so 50 shows that
        // the move begins fast.
        Frames(5);
        Assert.Equal(50, thing.Position.X, 0.5f);
        Frames(15);
        Assert.Equal(new Vector3(100, 0, 0), thing.Position);
        Frames(1);
        Assert.False(move.IsRunning);
    }

    [Fact]
    public void A_screen_comes_in_over_its_place_and_rests_there()
    {
        thing.SetActive(false);
        var show = host.Run(GUIAnimation.PlayShowAnim_TOP(thing));
        Assert.True(thing.ActiveSelf);
        Assert.Equal(720, thing.Position.Y, 0.1f);
        float lowest = 1000;
        for (int i = 0; i < 12; i++)
        {
            Frames(1);
            lowest = Math.Min(lowest, thing.Position.Y);
        }
        // The resting height is 20: the thing starts 700 above it and dips 50 below it before it
        // settles.
        Assert.Equal(-30, lowest, 0.1f);
        Assert.Equal((new Vector3(10, 20, 5), false), (thing.Position, show.IsRunning));
    }

    [Fact]
    public void Shakes_and_pulses_leave_no_trace()
    {
        host.Run(GUIAnimation.PlayShake(thing, 5, 30));
        host.Run(GUIAnimation.PlayPulse(thing, 5));
        Frames(2);
        Assert.NotEqual((new Vector3(10, 20, 5), Vector3.One), (thing.Position, thing.LocalScale));
        Frames(10);
        Assert.Equal((new Vector3(10, 20, 5), Vector3.One), (thing.Position, thing.LocalScale));
    }

    [Fact]
    public void Numbers_run_to_the_nearest_even_whole()
    {
        var label = thing.Add(new Label());
        host.Run(GUIAnimation.PlayNumberCounting(label, 12002.5f, 2, 1, 0));
        Assert.Equal("0", label.Text);
        // 12002.5 lies halfway between two wholes and 12002 is the even one; rounding halves up
        // would give 12,003.
        Frames(12);
        Assert.Equal("12,002", label.Text);
    }

    [Fact]
    public void A_thing_that_is_gone_ends_its_movement()
    {
        var move = host.Run(GUIAnimation.PlayScale(thing, Vector3.One, Vector3.Zero, 1));
        thing.DestroyNow();
        Frames(1);
        Assert.False(move.IsRunning);
        // Starting on a destroyed node must not throw; nothing else is checked here.
        host.Run(GUIAnimation.PlayShowAnim_RIGHT(thing));
    }
}
