namespace Sorvik.Engine.Tests;

public class LineControlTests
{
    private readonly LineControl control = new();

    /// <summary>Machines by what a frame takes them, in milliseconds: for everything but pixels, and for the pixels of all lines.</summary>
    [Theory]
    [InlineData(5, 8, 720, 0.75f, 720, 720)]
    [InlineData(5, 13, 720, 0.75f, 550, 600)]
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
        // Slow motion ends within six frames, if fewer lines can end it; from then on, nobody should see a step.
        const int Soon = 6;
        Assert.True(TimeOf(rest, fill, seen[Soon] / (float)most) < 55 || seen[Soon] == seen[^1]);
        Assert.All(seen.Skip(Soon).Zip(seen.Skip(Soon + 1)), step => Assert.InRange(step.First - step.Second, 0, most * 0.051f));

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

    private int Draw(float rest, float fill, int most, float leastShare)
    {
        int lines = control.Choose(most, leastShare);
        float share = lines / (float)most;
        control.FrameTook(TimeOf(rest, fill, share));
        return lines;
    }

    private static float TimeOf(float rest, float fill, float share) => rest + fill * share * share;
}
