/*
 * Tries out the common parts of screens: the check of opening values, the holds on input and
 * amounts, tabs, toggles and the light under the pointer. Tests open a screen, act on it through
 * keys, taps or routines, and compare what it reports or how it looks. Controls is a small screen
 * made for this; it writes each change it is told about into a list.
 */
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>Opening values, holds, and the controls that keep a state.</summary>
public sealed class KitTests : ScreenFixture
{
    /// <summary>
    /// Values are counted from 0, so value 1 is the second. A wrong type and a missing value must
    /// both be reported and leave no screen open.
    /// </summary>
    [Theory]
    [InlineData(new object[] { "title", 7 }, "GUI_InfoPopup: value 1 must be String, but is Int32")]
    [InlineData(new object[] { "title" }, "GUI_InfoPopup: value 1 must be String, but is missing")]
    public void A_wrong_value_names_screen_index_and_type(object[] values, string message)
    {
        Do(Screens.ShowIE<GUI_InfoPopup>(values));
        Assert.Contains(Errors, error => error.Contains(message));
        Assert.Null(Screens.Get<GUI_InfoPopup>());
    }

    [Theory]
    [InlineData(Engine.Key.Enter)]
    [InlineData(Engine.Key.Escape)]
    public void The_info_popup_calls_back_once_when_it_has_gone(Key way)
    {
        var calls = new List<bool>();
        // The callback notes whether the popup has already gone, so a single true proves both the
        // number of calls and their moment.
        Screens.Run(GUI_InfoPopup.Open("sorry", "No.", () => calls.Add(Screens.Get<GUI_InfoPopup>() == null)));
        Wait(1);
        Assert.Contains(Screens.Get<GUI_InfoPopup>()!.Node.AllBelow<Label>(), static label => label.Text == "SORRY");
        Key(way);
        // The second press arrives while the popup is closing and must not call back again.
        Key(way);
        Wait(1);
        Assert.Equal([true], calls);
    }

    [Fact]
    public void Holds_are_released_by_the_last_holder_even_when_it_fails()
    {
        var screen = Open<Full>();
        User.Params[eItemID.coin] = 777;
        // Two holds overlap. The short one has failed and let go after 0.2 seconds, but at 0.5 the
        // long one still holds; only when that fails too, after 1 second, do input and amounts
        // come back.
        Screens.Run(Holding(0.2f));
        Do(Holding(1), 0.5f);
        Assert.False(screen.inputEnabled || GUI_TopBar.IsRefreshingEnabled);
        Wait(1);
        Assert.True(screen.inputEnabled && GUI_TopBar.IsRefreshingEnabled);
        Assert.Contains(Screens.guiTopBar!.Node.AllBelow<Label>(), static label => label.Text == "777");

        IEnumerator<Wait> Holding(float seconds)
        {
            using var input = screen.HoldInput();
            using var amounts = GUI_TopBar.HoldAmounts();
            yield return Engine.Wait.Seconds(seconds);
            // The exception leaves the routine through its using declarations, so both holds are
            // released although it never ends normally.
            throw new InvalidOperationException("on purpose");
        }
    }

    [Fact]
    public void Tabs_and_switches_tell_their_changes_and_keep_them_through_a_resize()
    {
        var screen = Open<Controls>();
        Tap(screen.tabs[1].Button.Node);
        Tap(screen.toggle.Touch.Node);
        Screen.Resize(1024, 768);
        Frames(2);
        // One entry for each tap in the order of the taps; the resize must not report anything of
        // its own.
        Assert.Equal<object>([1, true], screen.told);
        Assert.Equal((PlateColor.Steel, PlateColor.Yellow), (screen.tabs[0].Button.Color, screen.tabs[1].Button.Color));
        Assert.True(screen.toggle.IsOn);
    }

    [Fact]
    public void A_button_lights_up_under_the_pointer_unless_a_popup_covers_it()
    {
        var button = Open<Controls>().tabs[0].Button.Node;
        var plate = button.GetBelow<Quad>()!;
        Move(PixelOf(button));
        // Above 1 is brighter than white, the plate's normal colour.
        Assert.True(plate.Color.R > 1);
        // The pointer doesn't move here, so the popup itself has to put the light out.
        Open<Ask>();
        Assert.Equal(Color.White, plate.Color);
    }

    private sealed class Controls : GUI_Base
    {
        public Tabs tabs = null!;
        public Toggle toggle = null!;
        /// <summary>
        /// Holds the tab's index and the toggle's state in one list, which keeps their order
        /// visible.
        /// </summary>
        public readonly List<object> told = [];

        protected override void Layout(Area screen)
        {
            var menu = FullScreen(screen);
            menu.CutTop(60).Tabs(out tabs, [("LBL_ok", default), ("LBL_free", default)]);
            menu.CutTop(60).Toggle(out toggle, "LBL_ok");
        }

        protected override void Wire()
        {
            tabs.Tapped(index => told.Add(index));
            toggle.Changed(isOn => told.Add(isOn));
        }
    }
}
