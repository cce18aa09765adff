/*
 * Tests how GUI_2D opens, stacks and closes screens, using the small screens that ScreenFixture
 * defines. Each open screen takes a depth 30 nearer to the viewer, counted in the static
 * GUI_Base.actualZ, and closing gives it back. Show starts an opening that goes on over several
 * frames, so tests can close, cover or interrupt a screen half-way and then check the count, the
 * depth and who takes input.
 */
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>Opening, stacking and closing screens, whatever happens on the way.</summary>
public sealed class ScreenStackTests : ScreenFixture
{
    /// <summary>
    /// A lower Z is nearer to the viewer. The holder must exist, so the screen has to be open.
    /// </summary>
    private static float Depth(GUI_Base screen) => screen.holder!.Position.Z;

    [Fact]
    public void Each_screen_stands_in_front_of_the_last_with_its_backdrop_between_them()
    {
        var full = Open<Full>();
        Assert.Equal((-30, -30), (Depth(full), GUI_Base.actualZ));
        Assert.True(Screens.go_fullscreenBG!.ActiveSelf);
        // The backdrop stands 5 behind its screen: -30 + 5 = -25 here, and -60 + 5 = -55 for the
        // popup, which is still in front of the full screen at -30.
        Assert.Equal(-25, Screens.go_fullscreenBG.Position.Z);

        var ask = Open<Ask>();
        Assert.Equal((-60, -55), (Depth(ask), Screens.go_popupBG!.Position.Z));
        Assert.Equal(1, Screens.img_popupBG!.Color.A, 3);
        Assert.True(full.Node.ActiveInTree);

        Do(Screens.CloseIE<Ask>());
        Assert.Equal((-30, 1), (GUI_Base.actualZ, Screens.GetGUICount()));
        Assert.False(Screens.go_popupBG.ActiveSelf);
        Assert.False(ask.Node.IsAlive);
    }

    [Fact]
    public void A_full_screen_switches_off_those_below_and_brings_them_back()
    {
        var below = Open<Full>();
        Open<Ask>();
        Open<OtherFull>();
        Assert.False(below.Node.ActiveInTree);
        // The popup is still open, but it doesn't count while a full screen hides it.
        Assert.False(Screens.HasPopup());
        Do(Screens.CloseIE<OtherFull>());
        Assert.True(below.Node.ActiveInTree && Screens.HasPopup());
    }

    [Fact]
    public void A_class_is_open_once_and_shows_the_newest_values()
    {
        // Three at once: the first opens, the others wait for it.
        Screens.Show<Ask>(1);
        Screens.Show<AskMore>("a");
        Screens.Show<AskMore>("b");
        Wait(3);
        Assert.Equal(2, Screens.GetGUICount());
        Assert.Equal("b", Screens.Get<AskMore>()!.asked);
        // Ask is open beneath AskMore and takes the new value without a third depth, so the
        // counter stays at -60.
        var ask = Open<Ask>(2);
        Assert.Equal((2, -60), (ask.asked, GUI_Base.actualZ));
        Assert.True(ask.inputEnabled);
    }

    [Theory]
    [InlineData("covered")]
    [InlineData("closing")]
    public void A_screen_that_could_not_show_new_values_opens_anew(string state)
    {
        var first = Open<Ask>(1);
        if (state == "covered") Open<Full>();
        else Screens.Close<Ask>();
        Screens.Show<Ask>(2);
        Wait(3);
        // The first instance can't be used again in either state, so a new one must have taken its
        // place.
        Assert.False(first.IsAlive);
        Assert.True(Screens.GetActualGUI() is Ask { asked: 2, CanRunAction: true });
    }

    [Fact]
    public void No_screen_answers_while_one_above_it_closes_or_the_picture_fades_to_black()
    {
        var menu = Open<Full>();
        Open<Ask>();
        Screens.Close<Ask>();
        // Close has only begun, and no frame has passed. The menu stays locked until the popup is
        // gone.
        Assert.False(menu.CanRunAction);
        Wait(1);
        Assert.True(menu.CanRunAction);
        Screens.Run(GUI_CrossFader.Show());
        Wait(1);
        Assert.False(menu.CanRunAction);
        // Hide gives the input back at once, without waiting for the picture to return.
        GUI_CrossFader.Hide();
        Assert.True(menu.CanRunAction);
    }

    [Fact]
    public void A_screen_that_is_missing_or_fails_ends_like_a_closed_one()
    {
        Open<Full>();
        int ended = 0;
        // Undrawn has no layout. Nothing opens and no error is logged, yet the caller that waits
        // for ShowIE must go on, and the black must be lifted.
        Do(Opens<Undrawn>(), 2);
        Assert.Empty(Errors);
        Assert.Equal((1, 1), (ended, Screens.GetGUICount()));
        Assert.False(IsBlack);
        // An exception from Show is logged but must not stop the waiting caller either, which is
        // why ended reaches 2.
        Do(Opens<Broken>(), 2);
        Assert.Equal((2, 1), (ended, Screens.GetGUICount()));
        Assert.Contains(Errors, error => error.Contains("Broken"));
        Assert.True(Open<Ask>().inputEnabled && !IsBlack);

        IEnumerator<Wait> Opens<T>() where T : GUI_Base, new()
        {
            yield return Engine.Wait.For(Screens.Run(GUI_CrossFader.Show()));
            Assert.True(IsBlack);
            yield return Engine.Wait.For(Screens.Run(Screens.ShowIE<T>()));
            ended++;
        }
    }

    [Fact]
    public void A_popup_is_in_front_even_when_the_depths_have_gone_astray()
    {
        Open<Ask>();
        Open<AskMore>();
        Open<OtherFull>();
        // Closing lower screens gives their depth to the next one; closing one that never came up gives none back.
        Do(Screens.CloseIE<Ask>());
        Do(Screens.CloseIE<AskMore>());
        Screens.Show<AskAgain>();
        Screens.CloseImmediate<AskAgain>();
        Wait(0.2f);
        // Three screens took the counter to -90 and two closings gave back 30 each, so it reads
        // -30 although OtherFull was opened as the third. AskAgain was closed before it came up
        // and has nothing to give back.
        Assert.Equal(-30, GUI_Base.actualZ);
        var ask = Open<Ask>();
        // The tap goes through the real hit test, so it reaches the button only if the popup lies
        // in front of OtherFull.
        Tap(ask.btn.Node);
        Assert.Equal(1, ask.answers);
    }

    [Fact]
    public void The_back_key_closes_the_front_screen_alone()
    {
        Open<Full>();
        Open<Ask>();
        Open<AskMore>();
        // While a tutorial is active, the back key does nothing.
        User.ActualTutorialId = MenuTutorial.eID.forge;
        Key(Engine.Key.Escape);
        Wait(1);
        Assert.Equal(3, Screens.GetGUICount());
        User.ActualTutorialId = MenuTutorial.eID.none;
        Key(Engine.Key.Escape);
        // The second press comes one frame later, while the front screen is closing. It must not
        // go through to the popup below.
        Key(Engine.Key.Escape);
        Wait(1);
        Assert.Equal(2, Screens.GetGUICount());
        Key(Engine.Key.Escape);
        Wait(1);
        // The full screen has no way back of its own.
        Key(Engine.Key.Escape);
        Wait(1);
        Assert.IsType<Full>(Screens.GetActualGUI());
    }

    [Fact]
    public void A_scene_that_ends_during_a_show_leaves_the_next_one_free()
    {
        Screens.Show<Ask>();
        Frames(3);
        // The flag is static and outlives the scene. Clearing the world cuts the show off, so the
        // new interface has to reset both the flag and the depth.
        Assert.True(GUI_2D.isShowing);
        World.Current.Clear();
        Build();
        Assert.True(Open<Ask>().inputEnabled);
        Assert.Equal(-30, GUI_Base.actualZ);
    }

    [Fact]
    public void The_window_may_change_while_screens_are_open()
    {
        var full = Open<Full>();
        var ask = Open<Ask>();
        float width = ask.btn.Node.Get<TapBox>()!.Size.X;
        Screen.Resize(1024, 768);
        Frames(2);
        Assert.Equal(1024, full.Node.Get<TapBox>()!.Size.X);
        // The full screen follows the window, but a button keeps its size. The tap below shows
        // that pixels are still turned into the right place.
        Assert.Equal(width, ask.btn.Node.Get<TapBox>()!.Size.X);
        Tap(ask.btn.Node);
        Assert.Equal(1, ask.answers);
    }
}
