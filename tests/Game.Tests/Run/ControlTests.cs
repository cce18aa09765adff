/*
 * Posts raw input events and checks the steering value and button events that come out of them. An
 * event counts only after the next frame has been run, so tests post first, then call the game
 * loop, then read. Steering is read through GetCarInput, while button events need a further call
 * to UpdateInput. Screen size, clock and input are shared by the whole process, which is why the
 * fixture resets the clock and puts the screen size back.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.ControlManager;

namespace Sorvik.Game.Tests;

/// <summary>Fingers, keys, tilt and sticks become one steering value.</summary>
public sealed class ControlTests : GameFixture
{
    /// <summary>
    /// Read when the test object is built, before a test resizes the screen, so that Dispose can
    /// restore it.
    /// </summary>
    private readonly (int Width, int Height) size = (Screen.Width, Screen.Height);

    public ControlTests() => Clock.Reset();

    public override void Dispose()
    {
        Screen.Resize(size.Width, size.Height);
        base.Dispose();
    }

    private static void Push(StickAxis axis, float value) => Input.Post(new InputEvent(InputKind.Stick, (int)axis, new Vector2(value, 0)));

    /// <summary>
    /// The keys stay held until a KeyUp is posted, and several keys count in the order given.
    /// </summary>
    private static void Press(params Key[] keys)
    {
        foreach (var key in keys) Input.Post(new InputEvent(InputKind.KeyDown, (int)key));
    }

    [Theory]
    [InlineData(eControl.touch, 1334, 666, -1)]
    [InlineData(eControl.touch, 1334, 667, 0)]
    [InlineData(eControl.touch, 1334, 668, 1)]
    [InlineData(eControl.touch2, 1334, 219, -1)]
    [InlineData(eControl.touch2, 1334, 220, 0)]
    [InlineData(eControl.touch2, 1334, 221, 1)]
    [InlineData(eControl.touch2, 1334, 499, 1)]
    [InlineData(eControl.touch2, 1334, 500, 0)]
    [InlineData(eControl.touch2, 2668, 439, -1)]
    [InlineData(eControl.touch2, 2668, 999, 1)]
    [InlineData(eControl.touch2, 2668, 1000, 0)]
    public void A_finger_steers_by_its_place(eControl mode, int width, float x, float steers)
    {
        // Only the width differs between the rows, and the limits of touch2 grow with it: 220 and
        // 500 at width 1334 become 440 and 1000 at 2668.
        Screen.Resize(width, 750);
        User.Control = mode;
        Assert.Equal(0, GetCarInput());
        Input.Post(new InputEvent(InputKind.FingerDown, 1, new Vector2(5, 5)));
        // The first finger rests at the far left and would steer left. The newer finger decides,
        // even where its place gives zero.
        Input.Post(new InputEvent(InputKind.FingerDown, 2, new Vector2(x, 5)));
        GameLoop.Frame(0.01f);
        Assert.Equal(steers, GetCarInput());

        // Keys override the finger, and of two keys the later one counts.
        Press(Key.Right);
        GameLoop.Frame(0.01f);
        Assert.Equal(1, GetCarInput());
        Press(Key.A);
        GameLoop.Frame(0.01f);
        Assert.Equal(-1, GetCarInput());
        // Right was never released, so letting go of the later key hands the steering back to it.
        Input.Post(new InputEvent(InputKind.KeyUp, (int)Key.A));
        GameLoop.Frame(0.01f);
        Assert.Equal(1, GetCarInput());
    }

    [Fact]
    public void The_mouse_steers_unless_it_presses_a_button()
    {
        World.Reset();
        Screen.Resize(1334, 750);
        var screens = GUI_2D.Create();
        var button = new Node("Fire", screens.Node);
        button.Add(new TapBox(100, 100, 400, 0));
        button.Add<Button>();
        foreach (var (place, steers) in new[] { (new Vector2(500, 0), 1), (new Vector2(400, 0), 0), (new Vector2(-500, 0), -1) })
        {
            // Interface coordinates have their origin in the middle. Adding half the size moves it
            // to the corner, and the ratio of the heights scales the result to pixels.
            var pixel = (place + new Vector2(InterfaceSpace.Width, InterfaceSpace.Height) / 2) * (Screen.Height / InterfaceSpace.Height);
            // A key that steers while the press begins must not hide what lies under it.
            Press(Key.A);
            Input.Post(new InputEvent(InputKind.ButtonDown, 0, pixel));
            GameLoop.Frame(0.01f);
            Assert.Equal(-1, GetCarInput());
            Input.Post(new InputEvent(InputKind.KeyUp, (int)Key.A));
            // The answer must hold while the press lasts, also on the button, where it stays at
            // zero after the key has been let go.
            for (int i = 0; i < 3; i++)
            {
                GameLoop.Frame(0.01f);
                Assert.Equal(steers, GetCarInput());
            }
            Input.Post(new InputEvent(InputKind.ButtonUp, 0, pixel));
            GameLoop.Frame(0.01f);
            GameLoop.Frame(0.01f);
        }
        World.Current.Clear();
    }

    [Theory]
    [InlineData(0.1f, 0.5f)]
    [InlineData(-0.3f, -1)]
    public void Tilt_steers_when_it_has_settled(float tilt, float steers)
    {
        User.Control = eControl.tilt;
        Input.Acceleration = new Vector3(tilt, 0, 0);
        GameLoop.Frame(0.01f);
        // The first reading still lags behind the goal. A tilt of 0.1 settles at 0.5, five times
        // as much, and -0.3 would give -1.5 but is limited to -1.
        Assert.True(MathF.Abs(GetCarInput()) < MathF.Abs(steers));
        // No frame runs here: each call to GetCarInput moves the smoothed value on by itself, so
        // the number of calls decides how far it has settled.
        for (int i = 0; i < 60; i++) GetCarInput();
        Assert.Equal(steers, GetCarInput(), 0.001f);
    }

    [Fact]
    public void The_first_known_controller_wins_and_is_told_once()
    {
        var told = new List<bool>();
        OnControllerConnected += told.Add;
        Input.Joysticks = ["Keyboard", "USB WirelessGamepad "];
        DetectController();
        Assert.False(IsControllerConnected);
        Input.Joysticks = ["", "Moga Pro HID"];
        DetectController();
        DetectController();
        Assert.True(IsControllerConnected);
        // An empty name selects the remote's profile, whose fire key is the second button.
        Press(Key.Joystick1);
        GameLoop.Frame(0.01f);
        Assert.True(GetButton(eControlButton.FIRE, false) && !GetButton(eControlButton.NITRO, false));

        Input.Joysticks = [];
        DetectController();
        DetectController();
        // Five detections give two events, because only a change is told. The first one found no
        // known controller and stayed silent.
        Assert.Equal([true, false], told);
    }

    /// <summary>Stick input competes with a touch that steers left.</summary>
    [Theory]
    [InlineData(0.05f, 0, false, -1)]
    [InlineData(0.05f, 0, true, 1)]
    [InlineData(0.3f, -0.9f, true, -1)]
    [InlineData(1, 0, false, -1)]
    public void A_stick_competes_with_the_finger(float h1, float h2, bool rightHeld, float steers)
    {
        Input.Joysticks = ["Gamepad"];
        DetectController();
        (User.Control, User.TiltSensitivity) = (eControl.touch2, 0.5f);
        Input.Post(new InputEvent(InputKind.FingerDown, 1, new Vector2(5, 5)));
        // A deflection of 0.05 loses to the arrow key, and even a full one to the right loses to
        // the finger on the left.
        Push(StickAxis.H1, h1);
        Push(StickAxis.H2, h2);
        // The button is an arrow key, which also steers, so it is pressed only while the second stick rests.
        if (rightHeld && h2 == 0) Press(Key.Right);
        GameLoop.Frame(0.01f);
        Assert.Equal(steers, GetCarInput());
    }

    [Fact]
    public void A_stick_held_away_is_told_once_until_it_comes_back()
    {
        Input.Joysticks = ["Gamepad"];
        DetectController();
        var told = new List<eControlButton>();
        OnButtonPressed += told.Add;
        void Frame(params (StickAxis Axis, float Value)[] pushes)
        {
            foreach (var (axis, value) in pushes) Push(axis, value);
            GameLoop.Frame(0.01f);
            UpdateInput();
        }
        Frame((StickAxis.H1, 0.5f));
        Frame((StickAxis.H1, 0.2f), (StickAxis.V2, -0.7f));
        Frame();
        // The stick jumps from one end to the other without passing the middle, so this push is
        // not told. It counts only after the return to zero in the next frame.
        Frame((StickAxis.V2, 0.9f));
        Frame((StickAxis.V2, 0));
        Frame((StickAxis.V2, 0.9f));
        Press(Key.Joystick0);
        Frame();
        Assert.Equal([eControlButton.DOWN, eControlButton.UP, eControlButton.OK], told);
    }
}
