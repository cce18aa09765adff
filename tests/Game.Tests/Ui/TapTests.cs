/*
 * Feeds presses, moves, releases, keys and text into Input and checks which node Screens reports
 * as tapped and how often a screen answers. Tests open a small popup, aim at a pixel with PixelOf
 * or the middle of the window, and let frames or seconds pass, because events are handled only
 * when a frame runs. Offer counts what would be spent, and Note holds a text field. Pauses between
 * steps matter: a tap that comes too soon after another, or after a screen has opened, is ignored.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>Pointer events become taps and drags, and every tap is answered once.</summary>
public sealed class TapTests : ScreenFixture
{
    [Fact]
    public void A_press_and_a_release_in_one_frame_are_both_seen()
    {
        var ask = Open<Ask>();
        Input.Post(new InputEvent(InputKind.ButtonDown, 0, PixelOf(ask.btn.Node)));
        Input.Post(new InputEvent(InputKind.ButtonUp, 0, PixelOf(ask.btn.Node)));
        // Both events wait for the same frame. If a frame kept only the last state of the button,
        // the press would be lost; one frame later both objects must be null again, or the tap
        // would be answered twice.
        Frames(1);
        Assert.Equal((ask.btn.Node, ask.btn.Node), (Screens.tappedDownObject, Screens.tappedObject));
        Frames(1);
        Assert.Equal((null, null), (Screens.tappedDownObject, Screens.tappedObject));
    }

    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(9.6f, 0, true)]
    [InlineData(0, 10.6f, false)]
    public void A_drag_begins_beyond_a_few_pixels(float x, float y, bool isTap)
    {
        // 720 lines give 9.6 pixels.
        var ask = Open<Ask>();
        var place = PixelOf(ask.btn.Node);
        Press(place);
        Move(place + new Vector2(x, y));
        // The finger comes back before it lets go, so the farthest point counts and not the place
        // of release: 9.6 pixels away is still a tap, 10.6 has become a drag.
        Move(place);
        Release(place);
        Assert.Equal(isTap, Screens.tappedObject == ask.btn.Node);
        Assert.Equal(isTap ? 1 : 0, ask.answers);
    }

    [Fact]
    public void A_nervous_finger_is_answered_once()
    {
        var ask = Open<Ask>();
        for (int i = 0; i < 5; i++) Tap(ask.btn.Node);
        Assert.Equal(1, ask.answers);
        // The lock after an answer is over by now, so the next tap counts again.
        Wait(0.6f);
        Tap(ask.btn.Node);
        Assert.Equal(2, ask.answers);
        ask.btn.IsEnabled = false;
        // Waits out the same lock once more, so that only the disabled button can be the reason
        // for the missing answer.
        Wait(0.6f);
        Tap(ask.btn.Node);
        Assert.Equal(2, ask.answers);
    }

    [Fact]
    public void Letting_go_taps_only_what_was_pressed()
    {
        // Zero in interface units is the middle of the window, just where the button of Offer will
        // appear under the finger.
        var place = InterfaceSpace.ToPixels(Vector2.Zero);
        Press(place);
        var offer = Open<Offer>();
        // Long enough for the offer to take taps, so the release is refused because its press came
        // earlier, not because the offer is new.
        Wait(2);
        Release(place);
        // The window loses the focus during a press, and the button is let go later.
        Press(place);
        Input.ReleaseAll();
        Frames(1);
        Release(place);
        Assert.Equal(0, offer.taken);
        Wait(1);
        Press(place);
        Release(place);
        Assert.Equal(1, offer.taken);
    }

    /// <summary>Until the player must have seen the offer. Once he has taken it he may repeat it at once.</summary>
    [Theory]
    [InlineData(0.15f, false)]
    [InlineData(0.45f, false)]
    [InlineData(0.75f, false)]
    [InlineData(0.15f, true)]
    [InlineData(0.45f, true)]
    [InlineData(0.75f, true)]
    public void What_is_repeated_from_before_spends_nothing(float pause, bool isKey)
    {
        var place = InterfaceSpace.ToPixels(Vector2.Zero);
        Again();
        Screens.Show<Offer>();
        // Repeats go on for less than 1.5 seconds after the offer appears: with 0.45 they come at
        // 0.45, 0.9 and 1.35, with 0.75 only once. None may count, whether the rhythm is fast or
        // slow.
        for (float time = pause; time < 1.5f; time += pause)
        {
            Wait(pause);
            Again();
        }
        var offer = Screens.Get<Offer>()!;
        Assert.Equal(0, offer.taken);
        Wait(1);
        // After a quiet second three repeats in a row all count, unlike those on the button of
        // Ask, which locks for a while.
        for (int i = 0; i < 3; i++) Again();
        Assert.Equal(3, offer.taken);

        void Again()
        {
            if (isKey)
            {
                Key(Engine.Key.Enter);
                return;
            }
            Press(place);
            Release(place);
        }
    }

    [Fact]
    public void Nothing_is_tapped_while_the_mouse_aims()
    {
        var ask = Open<Ask>();
        Input.IsPointerCaptured = true;
        Tap(ask.btn.Node);
        Input.IsPointerCaptured = false;
        Assert.Equal((0, null), (ask.answers, Screens.tappedObject));
    }

    [Fact]
    public void What_lies_under_a_popup_or_the_black_takes_no_taps()
    {
        var below = Open<Ask>();
        var place = PixelOf(below.btn.Node);
        Open<AskMore>();
        Press(place);
        Release(place);
        // A place beside the popup: its background takes the tap, so the button below isn't
        // reached there either.
        Press(new Vector2(100, 100));
        Release(new Vector2(100, 100));
        Assert.Equal((0, Screens.go_popupBG), (below.answers, Screens.tappedObject));
        Do(GUI_CrossFader.Show());
        Press(place);
        Release(place);
        Assert.Equal(GUI_CrossFader.Instance!.fader!.Node, Screens.tappedObject);
    }

    [Fact]
    public void Writing_keeps_the_keys_from_the_screens()
    {
        var note = Open<Note>();
        Screens.Run(note.field.Edit("Bob"));
        Frames(2);
        // Editing starts with the whole text selected, so typing replaces "Bob". Backspace then
        // removes the "!", and Enter confirms.
        Input.Post(new InputEvent(InputKind.Text, Text: "Jürgen 안!"));
        Frames(1);
        Key(Engine.Key.Backspace);
        Key(Engine.Key.Enter);
        Assert.Equal(("Jürgen 안", false), (note.field.Text, note.field.WasCancelled));
        Frames(2);
        Screens.Run(note.field.Edit("other"));
        Frames(2);
        // Escape belongs to the field while it is edited: it restores the confirmed text and
        // leaves the popup open. Only the next Escape reaches the screen and closes it.
        Key(Engine.Key.Escape);
        Wait(1);
        Assert.Equal(("Jürgen 안", true), (note.field.Text, note.field.WasCancelled));
        Assert.Equal(note, Screens.GetActualGUI());
        Key(Engine.Key.Escape);
        Wait(1);
        Assert.Null(Screens.GetActualGUI());
    }

    [Fact]
    public void Backspace_goes_on_erasing_while_it_is_held()
    {
        var note = Open<Note>();
        Screens.Run(note.field.Edit("Bobby"));
        Frames(2);
        // Drops the selection and puts the cursor at the end; otherwise the first Backspace would
        // erase the whole name.
        Key(Engine.Key.Right);
        // No KeyUp follows, so the key stays held: one letter goes at once, and the other four
        // within the next second.
        Input.Post(new InputEvent(InputKind.KeyDown, (int)Engine.Key.Backspace));
        Wait(0.2f);
        Assert.Equal("Bobb", note.field.Text);
        Wait(1);
        Assert.Equal("", note.field.Text);
    }

    [Fact]
    public void A_text_is_never_cut_within_a_letter()
    {
        var note = Open<Note>();
        note.field.MaxLength = 4;
        Screens.Run(note.field.Edit("Ann"));
        Frames(2);
        Key(Engine.Key.Right);
        // One place is left after "Ann". The car takes two chars in a .NET string, so it is left
        // out whole instead of being halved; "é" fills the place and "!" finds none.
        Input.Post(new InputEvent(InputKind.Text, Text: "🚗é!"));
        Frames(1);
        Key(Engine.Key.Enter);
        Assert.Equal("Anné", note.field.Text);
    }

    /// <summary>Its button, in the middle of the window, spends something.</summary>
    private sealed class Offer : GUI_Base
    {
        public Button btn = null!;
        public int taken;

        protected override void Layout(Area screen) => Popup(screen, 500, 300, "").Button(out btn, "LBL_ok", PlateColor.Yellow);

        protected override void Wire()
        {
            // Lets the same offer be taken by key, which the isKey cases rely on.
            btn.Shortcut = Engine.Key.Enter;
            btn.Commits(Take);
        }

        /// <summary>
        /// The count rises only when the returned coroutine is run, not when Take is called.
        /// </summary>
        private IEnumerator<Wait> Take()
        {
            taken++;
            yield break;
        }
    }

    private sealed class Note : GUI_Base
    {
        public TextField field = null!;

        protected override void Layout(Area screen)
        {
            Popup(screen, 500, 200, "").Field(out field, 30);
            OnCloseAction = Close;
        }
    }
}
