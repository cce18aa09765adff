using System.Numerics;

namespace Sorvik.Engine.Tests;

public class InputTests : SceneFixture
{
    [Fact]
    public void APressAndAReleaseWithinOneFrameAreBothSeen()
    {
        Input.Post(new InputEvent(InputKind.ButtonDown, 0, new Vector2(10, 20)));
        Input.Post(new InputEvent(InputKind.ButtonUp, 0, new Vector2(12, 20)));
        Input.Post(new InputEvent(InputKind.KeyDown, (int)Key.Escape));
        Input.Post(new InputEvent(InputKind.KeyUp, (int)Key.Escape));
        Frames(1);
        Assert.True(Input.ButtonWentDown(0) && Input.ButtonWentUp(0) && !Input.ButtonHeld(0));
        Assert.True(Input.WentDown(Key.Escape) && Input.WentUp(Key.Escape) && !Input.IsHeld(Key.Escape));
        Assert.Equal(new Touch(0, new Vector2(12, 20), new Vector2(2, 0), TouchPhase.Ended), Assert.Single(Input.Touches));
        Frames(1);
        Assert.Empty(Input.Touches);
        Assert.False(Input.ButtonWentUp(0));
    }
}
