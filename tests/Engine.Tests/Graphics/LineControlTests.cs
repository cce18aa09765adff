using System.Numerics;

namespace Sorvik.Engine.Tests;

public class LineControlTests : PictureFixture
{
    private readonly LineControl control = new();

    /// <summary>Machines by what a frame takes them, in milliseconds: for everything but pixels, and for the pixels of all lines.</summary>
    [Theory]
    [InlineData(5, 8, 720, 0.75f, 720, 720)]
    [InlineData(5, 13, 720, 0.75f, 600, 690)]
    [InlineData(8, 20, 720, 0.75f, 540, 540)]
    [InlineData(12, 20, 540, 0.667f, 360, 360)]
    [InlineData(16, 40, 540, 0.667f, 270, 290)]
    [InlineData(60, 60, 540, 0.667f, 270, 270)]
    public void Each_machine_settles_on_the_lines_it_can_draw(float rest, float fill, int most, float leastShare, int fewest, int expected)
    {
        var seen = new List<int>();
        for (int i = 0; i < 2000; i++) seen.Add(Draw(rest, fill, most, leastShare));
        Assert.InRange(seen[^1], fewest, expected);
        Assert.Single(seen.Skip(1000).Distinct());
        // Nobody should see a step.
        Assert.All(seen.Zip(seen.Skip(1)), step => Assert.InRange(step.First - step.Second, 0, most * 0.051f));

        for (int i = 0; i < 2000; i++) Draw(2, 5, most, leastShare);
        Assert.Equal(most, Draw(2, 5, most, leastShare));
    }

    [Fact]
    public void Single_long_frames_change_nothing()
    {
        for (int i = 0; i < 1000; i++)
        {
            Assert.Equal(720, control.Choose(720, 0.75f));
            control.FrameTook(i % 5 == 0 ? 60 : 13);
        }
    }

    [PictureFact]
    public void A_window_with_fewer_lines_looks_the_same_and_is_photographed_with_all()
    {
        var camera = AddCamera(new Vector3(0, 0, -3));
        camera.PostEffects = new PostEffects();
        camera.Background = new Color(0.2f, 0.4f, 0.3f);
        new Node("Thing") { LocalScale = new Vector3(1, 1, 1) }.Add(new MeshRenderer(Quad, new Material("World")));
        var all = Shoot();
        Renderer.FollowsLoad = true;
        for (int i = 0; i < 100; i++)
        {
            GameLoop.Frame(1 / 60f);
            Renderer.FrameTook(100);
        }
        Assert.InRange(Renderer.Report.Lines, Height / 2, Height * 3 / 4);
        var fewer = Device.ReadPixels(0, Width, Height);
        // The corners show whether anything beyond the smaller picture's border is seen.
        foreach (var (x, y) in ((int, int)[])[(0, 0), (Width - 1, 0), (0, Height - 1), (Width - 1, Height - 1), (Width / 2, Height / 2)])
            for (int channel = 0; channel < 3; channel++)
                Assert.InRange(fewer[x, y][channel] - all[x, y][channel], -3, 3);
        Assert.Equal(all.Pixels, Shoot().Pixels);
        Assert.Equal(Height, Renderer.Report.Lines);
    }

    private int Draw(float rest, float fill, int most, float leastShare)
    {
        int lines = control.Choose(most, leastShare);
        float share = lines / (float)most;
        control.FrameTook(rest + fill * share * share);
        return lines;
    }
}
