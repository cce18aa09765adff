/*
 * Tests small parts of the interface by the numbers they produce: scroll lists, components that
 * adapt a layout to the window's shape, the burst of reward icons, and a slider. The expected
 * values are in interface units, measured from the middle of the screen or board. Controls is a
 * minimal screen that holds the slider and notes each value it tells.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

public sealed class SpareWidgetTests : ScreenFixture
{
    [Fact]
    public void Boards_lay_out_what_is_added_to_them()
    {
        var row = new Node("row")
            .Add(new GUI_ScrollListHorizontal { boardSize = new Vector2(1000, 400), container = new Node("container") });
        for (int i = 0; i < 3; i++) row.Add(new Node("element"), 200);
        // Elements are centred on their positions with gaps of 10: the first lies at 10 + 200 / 2
        // = 110, and each next one 210 further.
        Assert.Equal([110, 320, 530], Enumerable.Range(0, 3).Select(i => row.Get(i).LocalPosition.X));
        // Three elements take up less than the board's 1000, so there is nothing to scroll and
        // both limits are the same, half a board to the left.
        Assert.Equal((-500, -500), (row.minContainerPos, row.maxContainerPos));

        var column = new Node("column")
            .Add(new GUI_ScrollListVertical { boardSize = new Vector2(400, 800), container = new Node("container") });
        for (int i = 0; i < 3; i++) column.Add(new Node("element"), 100);
        Assert.Equal([-60, -170, -280], Enumerable.Range(0, 3).Select(i => column.Get(i).LocalPosition.Y));
        // The rest move up: the second element takes the place of the first, at -(10 + 100 / 2).
        column.Remove(column.Get(0));
        Assert.Equal((-60, 400), (column.Get(0).LocalPosition.Y, column.minContainerPos));
    }

    [Theory]
    [InlineData(2048, 1536, 300, -400, 400, 0.9f, 412)]
    [InlineData(2436, 1125, 487, -719, 719, 1.125f, 731)]
    public void Things_laid_out_for_a_narrow_window_fit_a_wide_one(
        int width, int height, float relative, float left, float right, float scale, float pushed)
    {
        Screen.Resize(width, height);
        Node At(float x, Component part)
        {
            var node = new Node("thing", Screens.Node) { LocalPosition = new Vector3(x, 5, 1) };
            node.Add(part);
            return node;
        }
        Assert.Equal(relative, At(300, new GUI_Aligner()).LocalPosition.X, 0.5f);
        Assert.Equal(left, At(-400, new GUI_Aligner { isRelativeAlign = false, isSideAlign_left = true }).LocalPosition.X);
        Assert.Equal(right, At(400, new GUI_Aligner { isRelativeAlign = false, isSideAlign_right = true }).LocalPosition.X);
        Assert.Equal(scale, At(0, new GUI_Scaler()).LocalScale.X, 0.001f);
        // The thing is pushed back until its whole width is inside: with the window's edge at 512
        // and half a width of 100, its middle lands at 412.
        Assert.Equal(pushed, At(800, new GUI_FitToScreen { Width = 200 }).Position.X);
        Assert.Equal(new Vector3(InterfaceSpace.Width + 10, 778, 1), At(0, new GUI_BG_Scaler()).LocalScale);
    }

    /// <summary>
    /// The number of icons does not simply follow the amount: 34 of the first kind show none, 69
    /// show one and 5000 show 100, while 3 of the second kind show 15.
    /// </summary>
    [Theory]
    [InlineData(1, 34, 0)]
    [InlineData(1, 69, 1)]
    [InlineData(1, 5000, 100)]
    [InlineData(2, 3, 15)]
    public void A_burst_of_rewards_flies_and_is_gone(int kind, int amount, int icons)
    {
        var burst = new Node("burst", Screens.Node).Add(new GUI_RewardEffect());
        burst.Init(kind, amount, Vector3.Zero, new Vector3(300, 200, 0));
        int most = 0;
        // Gives the burst at most 300 frames to finish, so one that never ends fails the test
        // instead of hanging it.
        for (int i = 0; i < 60 * 5 && burst.IsAlive; i++)
        {
            Frames(1);
            most = Math.Max(most, burst.Node.Children.Count);
        }
        Assert.False(burst.IsAlive);
        // The icons need not all be in the air together, so a large burst only has to reach 30 at
        // its peak.
        Assert.InRange(most, Math.Min(icons, 30), icons);
    }

    [Fact]
    public void A_slider_tells_its_changes_and_keeps_them_through_a_resize()
    {
        var screen = Open<Controls>();
        Press(PixelOf(screen.slider.Node));
        Move(new Vector2(5000, 0));
        Release(new Vector2(5000, 0));
        Move(Vector2.Zero);
        Screen.Resize(1024, 768);
        Frames(2);
        // The press in the middle tells 0.5 and the drag far beyond the end is held at 1. The
        // release, the move after it and the resize tell nothing.
        Assert.Equal([0.5f, 1], screen.told);
        Assert.Equal(1, screen.slider.Value);
    }

    private sealed class Controls : GUI_Base
    {
        public Slider slider = null!;
        public readonly List<float> told = [];

        protected override void Layout(Area screen) => FullScreen(screen).CutTop(60).Put(out slider);

        /// <summary>
        /// Rounded, so that the whole pixels of the pointer do not blur the expected values.
        /// </summary>
        protected override void Wire() => slider.Changed(value => told.Add(MathF.Round(value, 2)));
    }
}
