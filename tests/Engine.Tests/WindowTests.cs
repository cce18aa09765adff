/*
 * Checks how the window and SDL's events reach the game: pads, keys, mouse and fingers, the
 * window's size, missed mouse releases and frame pacing. The input tests queue events or change a
 * virtual pad, then call Shoot so that a frame takes them in, and only then read Input. The
 * theories at the end need no frame and call the deciding code directly.
 */
using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Sorvik.Engine.Tests;

public class WindowTests : PictureFixture
{
    [PictureFact]
    public unsafe void A_pads_left_stick_tilts_until_the_pad_is_pulled()
    {
        // SDL otherwise withholds joystick events while no window of the program has the focus.
        SDL_SetHint("SDL_JOYSTICK_ALLOW_BACKGROUND_EVENTS", "1");
        Shoot();
        var kind = new SDL_VirtualJoystickDesc
        {
            version = (uint)sizeof(SDL_VirtualJoystickDesc),
            type = (ushort)SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD,
            naxes = 6,
            nbuttons = 15,
        };
        var id = SDL_AttachVirtualJoystick(&kind);
        // Input learns of the new pad during a frame, so reading it right after attaching would be
        // too early.
        Shoot();
        Assert.Equal((true, 0), (Input.CanTilt, Input.Acceleration.X));

        // An axis runs from -32768 to 32767, so this is practically full left, which must come out
        // as an acceleration of -0.15.
        SDL_SetJoystickVirtualAxis(SDL_GetJoystickFromID(id), 0, -short.MaxValue);
        Shoot();
        Assert.Equal(-0.15f, Input.Acceleration.X, 0.001f);

        SDL_DetachVirtualJoystick(id);
        Shoot();
        Assert.False(Input.CanTilt);
    }

    [PictureFact]
    public void What_the_system_reports_becomes_input()
    {
        Shoot();
        Post(new SDL_Event
        {
            key = new SDL_KeyboardEvent { type = SDL_EventType.SDL_EVENT_KEY_DOWN, scancode = SDL_Scancode.SDL_SCANCODE_SPACE, down = true }
        });
        // The system counts rows from the top, the game from below.
        Post(new SDL_Event
        {
            button = new SDL_MouseButtonEvent { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, button = 1, down = true, x = 30, y = 40 }
        });
        // Finger coordinates are fractions of the window from its top left corner: x 0.5 becomes
        // Width / 2, and y 0.25 from the top becomes Height * 0.75 from below.
        Post(new SDL_Event
        {
            tfinger = new SDL_TouchFingerEvent
            {
                type = SDL_EventType.SDL_EVENT_FINGER_DOWN,
                fingerID = (SDL_FingerID)987654321,
                x = 0.5f,
                y = 0.25f
            }
        });
        Shoot();

        Assert.True(Input.WentDown(Key.Space));
        Assert.Equal(new Vector2(30, Height - 40), Input.Pointer);
        // The held mouse button counts as touch 0, and the finger gets the small number 1 in place
        // of SDL's 987654321.
        Assert.Equal([(0, new Vector2(30, Height - 40)), (1, new Vector2(Width / 2, Height * 0.75f))],
            Input.Touches.Select(static touch => (touch.Id, touch.Position)));

        Post(new SDL_Event
        {
            key = new SDL_KeyboardEvent { type = SDL_EventType.SDL_EVENT_KEY_UP, scancode = SDL_Scancode.SDL_SCANCODE_SPACE }
        });
        Post(new SDL_Event
        {
            button = new SDL_MouseButtonEvent { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, button = 1, x = 30, y = 40 }
        });
        Post(new SDL_Event
        {
            tfinger = new SDL_TouchFingerEvent
            {
                type = SDL_EventType.SDL_EVENT_FINGER_UP,
                fingerID = (SDL_FingerID)987654321,
                x = 0.5f,
                y = 0.25f
            }
        });
        Shoot(frames: 2);
        Assert.Empty(Input.Touches);
    }

    /// <summary>Also one larger than the display, and the size that it has already.</summary>
    [PictureFact]
    public void An_offscreen_window_takes_every_size()
    {
        AddCamera().Background = new Color(1, 0, 0);
        try
        {
            foreach (var (width, height) in new[] { (2600, 1500), (100, 60), (100, 60), (Width, Height) })
            {
                Window.Current!.SetSize(width, height);
                var picture = Shoot();
                Assert.Equal((width, height), (picture.Width, picture.Height));
                // The first and last four bytes are pixels in opposite corners, so a picture that
                // is only partly redrawn after a change of size fails at one of them.
                Assert.Equal([255, 0, 0, 255], picture.Pixels[..4]);
                Assert.Equal([255, 0, 0, 255], picture.Pixels[^4..]);
            }
        }
        finally
        {
            // Other tests measure against Width and Height, so the size goes back even when an
            // assertion fails.
            Window.Current!.SetSize(Width, Height);
        }
    }

    /// <summary>A frame is what SDL believes, what is down, and whose the pointer is.</summary>
    [Theory]
    [InlineData("held- held- held-", "")]
    [InlineData("held- up- free-", "")]
    [InlineData("held- up- up- up- held- held-", "released pressed")]
    [InlineData("held- up- up- held? held? held-", "released")]
    [InlineData("held- up- up- held? up? held-", "released pressed")]
    [InlineData("held- up- up- free- held- up- up-", "released released")]
    public void A_release_that_the_window_has_not_seen_is_found(string frames, string found)
    {
        // Compare remembers earlier frames, so one instance must serve the whole row, in order.
        var releases = new UnseenReleases();
        var seen = new List<string>();
        foreach (string frame in frames.Split(' '))
        {
            // Each word gives the three arguments: "held" passes 1 and 1, "up" 1 and 0, "free" 0
            // and 0, while the last character passes true for '-' and false for '?'. One "up"
            // followed by "free" reports nothing; two in a row report a release.
            var (released, pressed) = releases.Compare(frame[..^1] == "free" ? 0 : 1u, frame[..^1] == "held" ? 1u : 0, frame[^1] == '-');
            if (released != 0) seen.Add("released");
            if (pressed != 0) seen.Add("pressed");
        }
        Assert.Equal(found, string.Join(' ', seen));
    }

    /// <summary>
    /// The second number is how many refreshes one frame lasts. At 165 Hz two give 82.5 frames a
    /// second, while three would give 55; at 100 Hz two would give 50, so it stays at one. 119.88 /
    /// 2 = 59.94 still passes for sixty.
    /// </summary>
    [Theory]
    [InlineData(50, 1)]
    [InlineData(59.94f, 1)]
    [InlineData(90, 1)]
    [InlineData(100, 1)]
    [InlineData(119.88f, 2)]
    [InlineData(165, 2)]
    [InlineData(240, 4)]
    public void No_fast_display_gets_fewer_than_sixty_frames(float rate, int refreshes) =>
        Assert.Equal(refreshes, Window.RefreshesPerFrame(rate));

    /// <summary>The room beside a task bar; a title bar must fit into it too.</summary>
    [Theory]
    [InlineData(1366, 728, 1, 1164, 655)]
    [InlineData(1920, 1040, 1, 1280, 720)]
    [InlineData(3840, 2080, 2, 2560, 1440)]
    [InlineData(2560, 1400, 2, 2240, 1260)]
    [InlineData(1470, 920, 0.5f, 1280, 720)]
    public void The_first_window_suits_its_display(int width, int height, float scale, int expectedWidth, int expectedHeight) =>
        Assert.Equal((expectedWidth, expectedHeight), Window.FittingSize(width, height, scale));

    /// <summary>
    /// The parameter is a local copy, so its address can be taken without pinning, and SDL copies
    /// the event into its queue before the call returns.
    /// </summary>
    private static unsafe void Post(SDL_Event happened) => SDL_PushEvent(&happened);
}
