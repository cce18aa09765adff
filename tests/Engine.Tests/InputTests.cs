/*
 * Posts raw events to the static Input, runs a frame and checks what Input reports. Input is
 * shared between tests, so the constructor resets it before each one, and a test that changes
 * MultiTouch or leaves a button down resets it again at its end.
 */
using System.Numerics;

namespace Sorvik.Engine.Tests;

public class InputTests : SceneFixture
{
    public InputTests() => Input.Reset();

    [Fact]
    public void A_press_and_a_release_within_one_frame_are_both_seen()
    {
        Input.Post(new InputEvent(InputKind.ButtonDown, 0, new Vector2(10, 20)));
        Input.Post(new InputEvent(InputKind.ButtonUp, 0, new Vector2(12, 20)));
        Input.Post(new InputEvent(InputKind.KeyDown, (int)Key.Escape));
        Input.Post(new InputEvent(InputKind.KeyUp, (int)Key.Escape));
        Frames(1);
        Assert.True(Input.ButtonWentDown(0) && Input.ButtonWentUp(0) && !Input.ButtonHeld(0));
        Assert.True(Input.WentDown(Key.Escape) && Input.WentUp(Key.Escape) && !Input.IsHeld(Key.Escape));
        // The mouse also counts as touch 0. Its movement is 12 - 10 = 2 to the right, and although
        // it was pressed and released in one frame, Began is reported first and Ended one frame
        // later.
        Assert.Equal(new Touch(0, new Vector2(12, 20), new Vector2(2, 0), TouchPhase.Began), Assert.Single(Input.Touches));
        Frames(1);
        Assert.Equal(TouchPhase.Ended, Assert.Single(Input.Touches).Phase);
        Assert.False(Input.ButtonWentUp(0));
        Frames(1);
        Assert.Empty(Input.Touches);
    }

    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 1)]
    public void The_first_finger_is_also_the_pointer(bool multiTouch, int seen)
    {
        Input.MultiTouch = multiTouch;
        Input.Post(new InputEvent(InputKind.FingerDown, 1, new Vector2(10, 20)));
        Input.Post(new InputEvent(InputKind.FingerDown, 2, new Vector2(500, 20)));
        Frames(1);
        // Without MultiTouch the second finger is not counted. In both cases the pointer stays
        // where the first finger went down.
        Assert.Equal((true, new Vector2(10, 20), seen), (Input.ButtonWentDown(0), Input.Pointer, Input.Touches.Count));
        Input.Post(new InputEvent(InputKind.FingerUp, 2, new Vector2(500, 20)));
        Frames(1);
        Assert.True(Input.ButtonHeld(0));
        Input.Post(new InputEvent(InputKind.FingerUp, 1, new Vector2(30, 20)));
        Frames(1);
        Assert.Equal((true, false, new Vector2(30, 20)), (Input.ButtonWentUp(0), Input.ButtonHeld(0), Input.Pointer));
        Input.Reset();
    }

    [Fact]
    public void Steering_with_the_mouse_leaves_no_garbage()
    {
        Input.Post(new InputEvent(InputKind.ButtonDown));
        Move();
        long before = GC.GetAllocatedBytesForCurrentThread();
        // The first Move pays for whatever is allocated once, so that the second must allocate
        // nothing at all.
        Move();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Input.Reset();

        static void Move()
        {
            Input.Post(new InputEvent(InputKind.PointerMoved, 0, Input.Pointer + Vector2.One));
            Input.BeginFrame();
        }
    }
}
