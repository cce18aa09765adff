/*
 * Opens and closes screens in awkward orders and checks what lies in front of what. Depth is
 * tested in two ways: by asking which tap box is hit first at a pixel, and by comparing Z, where a
 * smaller value is closer to the viewer. The screens Full, OtherFull, Ask, AskMore and AskAgain
 * serve as menus and popups, and Bare is a menu without the top bar. Two tests replace the
 * function that photographs the screen behind a popup, to see the state at the moment of the
 * picture.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>
/// Top bar, backdrops and the black of a fade are at the right depth for the front screen, in whatever order screens open and close.
/// </summary>
public sealed class LayeringTests : ScreenFixture
{
    private static Node Bar => Screens.guiTopBar!.Node;

    /// <summary>
    /// TapBox.At works in interface units, so the pixel is converted first. The first node it lists
    /// is taken as the one that gets the tap; null means that nothing is there.
    /// </summary>
    private static Node? HitAt(Vector2 pixel)
    {
        var hits = new List<Node>();
        TapBox.At(InterfaceSpace.FromPixels(pixel), hits);
        return hits.FirstOrDefault();
    }

    /// <summary>
    /// True when nothing lies over the bar's garage button, so it tells whether the bar is in front
    /// of the current screen.
    /// </summary>
    private static bool BarTakesTaps => HitAt(PixelOf(Screens.guiTopBar!.btnGarage)) == Screens.guiTopBar.btnGarage;

    /// <summary>
    /// The pixel is close to the left border, beside the popup's panel, where a tap can reach the
    /// backdrop.
    /// </summary>
    private static bool BackdropTakesTaps => HitAt(new Vector2(30, 300)) == Screens.go_popupBG;

    private sealed class Bare : GUI_Base
    {
        protected override void Layout(Area screen) => FullScreen(screen, topBar: false);
    }

    /// <summary>
    /// Photograph is static, so a replacement left in place would also serve later tests.
    /// </summary>
    public override void Dispose()
    {
        BlurredScreen.Photograph = Renderer.Photograph;
        base.Dispose();
    }

    /// <summary>
    /// The stack is menu, popup, menu, popup. Each close brings the other kind to the front, so the
    /// bar has to switch between covered and reachable every time.
    /// </summary>
    [Fact]
    public void The_top_bar_takes_taps_on_a_menu_that_was_opened_over_a_popup()
    {
        Open<Full>();
        Open<Ask>();
        Open<OtherFull>();
        Open<AskMore>();
        Assert.False(BarTakesTaps);
        Do(Screens.CloseIE<AskMore>());
        Assert.True(BarTakesTaps);
        Do(Screens.CloseIE<OtherFull>());
        Assert.False(BarTakesTaps);
        Do(Screens.CloseIE<Ask>());
        Assert.True(BarTakesTaps);
    }

    [Fact]
    public void The_top_bar_stays_hidden_behind_a_screen_that_has_none()
    {
        Open<Full>();
        Open<Bare>();
        Open<OtherFull>();
        Do(Screens.CloseIE<OtherFull>());
        // A greater Z is farther away: the bar has to stay behind the full-screen backdrop after
        // Bare is in front again.
        Assert.True(Bar.Position.Z > Screens.go_fullscreenBG!.Position.Z);
    }

    [Fact]
    public void The_top_bar_leaves_a_run_with_the_last_screen_that_needed_it()
    {
        // In a mission the bar is there for Full alone. The popup that remains doesn't keep it, so
        // it must go with Full.
        CGame.Level = CGame.eLevel.Mission;
        Open<Ask>();
        Open<Full>();
        Do(Screens.CloseIE<Full>());
        Assert.False(Bar.ActiveInTree);
    }

    [Fact]
    public void A_popup_that_ends_the_spotlight_has_its_backdrop()
    {
        Open<Full>();
        Open<GUI_MenuHighlight>("", new[] { Screens.guiTopBar!.btnGarage }, 0, Vector3.Zero);
        Open<Ask>();
        Assert.True(BackdropTakesTaps);
    }

    [Fact]
    public void Backdrops_follow_the_stack_while_menus_are_swapped()
    {
        Open<Full>();
        Screens.DisablePopupFade = true;
        Open<Ask>();
        Assert.True(BackdropTakesTaps);
        // The menu covers the popup, so the popup's backdrop must go too, even while popup fades
        // are disabled.
        Open<OtherFull>();
        Assert.False(Screens.go_popupBG!.ActiveSelf);
        Assert.Equal(-85, Screens.go_fullscreenBG!.Position.Z);
    }

    [Fact]
    public void A_popup_has_its_backdrop_in_whichever_frame_of_a_menu_s_arrival_it_opens()
    {
        Workshop.Lessons.SkipMenus();
        Do(Screens.OnAchievements());
        var missing = new List<int>();
        // Each round lets one more frame of the menu's arrival pass before the popup opens. The
        // two menus alternate, so there is a swap in every round, and the failing frames are
        // collected to name them all at once.
        for (int frame = 0; frame < 60; frame++)
        {
            Screens.Run(frame % 2 == 0 ? Screens.OnProfile() : Screens.OnAchievements());
            Frames(frame);
            Screens.Show<Ask>();
            Wait(1.5f);
            // A menu that came up later covers it.
            if (Screens.GetActualGUI() is Ask && !BackdropTakesTaps) missing.Add(frame);
            Do(Screens.CloseIE<Ask>());
        }
        Assert.Equal("", string.Join(' ', missing));
    }

    [Fact]
    public void The_picture_behind_a_popup_is_taken_without_the_black()
    {
        // Stays null if no picture is taken, and Assert.False rejects null, so the test can't pass
        // without a photograph.
        bool? wasBlack = null;
        BlurredScreen.Photograph = (_, _) =>
        {
            wasBlack = GUI_CrossFader.Instance!.fader!.IsRunning;
            return null;
        };
        Open<Full>();
        Do(GUI_CrossFader.Show());
        Screens.Show<Ask>();
        Assert.False(wasBlack);
        // The black is put aside for the picture and has to be back once the popup is shown.
        Assert.True(GUI_CrossFader.Instance!.fader!.IsRunning);
    }

    [Fact]
    public void The_picture_behind_a_popup_leaves_out_a_screen_that_closed_in_the_same_frame()
    {
        Open<Full>();
        var closed = Open<OtherFull>().Node;
        bool? wasDrawn = null;
        BlurredScreen.Photograph = (_, _) =>
        {
            wasDrawn = closed.ActiveInTree;
            return null;
        };
        // No frame runs between closing and opening, so the closed menu must already be inactive
        // when the picture is taken.
        Screens.CloseImmediate<OtherFull>();
        Screens.Show<Ask>();
        Assert.False(wasDrawn);
    }

    [Fact]
    public void A_menu_over_another_screen_comes_out_of_the_black()
    {
        Open<Full>();
        Do(GUI_CrossFader.Show());
        Screens.Show<OtherFull>();
        Frames(3);
        Assert.True(IsBlack);
        // The black lies between the bar and the menu, at least 1 in front of the menu, so it
        // covers the screen that is arriving.
        Assert.InRange(GUI_CrossFader.Instance!.Node.Position.Z, Bar.Position.Z, Screens.Get<OtherFull>()!.Node.Position.Z - 1);
    }

    [Fact]
    public void The_back_key_closes_the_front_popup_after_a_lower_screen_has_gone()
    {
        Open<Ask>();
        Open<AskMore>();
        Open<AskAgain>();
        // The lowest of three popups goes first. Escape must still reach AskAgain, the one in
        // front, and leave AskMore as the last screen.
        Screens.CloseImmediate<Ask>();
        Key(Engine.Key.Escape);
        Wait(1);
        Assert.IsType<AskMore>(Assert.Single(Screens.guis));
    }

    [Fact]
    public void The_way_to_the_loot_boxes_lasts_until_the_store_is_up()
    {
        Open<Full>();
        Screens.Run(Screens.OnStoreChests());
        Frames(3);
        Assert.True(Screens.DisablePopupFade);
        // A second call while the first is under way ends at once and doesn't open the store
        // twice.
        Assert.False(Screens.Run(Screens.OnStoreChests()).IsRunning);
        Wait(2);
        Assert.False(Screens.DisablePopupFade || IsBlack);
    }
}
