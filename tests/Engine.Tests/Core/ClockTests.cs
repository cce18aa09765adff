/*
 * Checks how named slowdowns combine into one time scale, and how many physics steps result from
 * it. The steps are counted through the lines a Witness writes to Said.
 */
namespace Sorvik.Engine.Tests;

public class ClockTests : SceneFixture
{
    /// <summary>
    /// Clears Said first, so only steps of these frames count; a Witness named "w" must be in the
    /// scene.
    /// </summary>
    private int StepsIn(int frames, float seconds)
    {
        Said.Clear();
        Frames(frames, seconds);
        return Said.Count(line => line == "w fixed step");
    }

    [Fact]
    public void The_scale_is_the_product_of_all_that_hold_time_back()
    {
        Clock.Slow("bullet time", 0.5f, withPhysics: true);
        Clock.Slow("pause", 0);
        Assert.Equal(0, Clock.Scale);
        // The same name replaces its old factor: 0.5 * 0.5 = 0.25.
        Clock.Slow("pause", 0.5f);
        Assert.Equal(0.25f, Clock.Scale);
        Clock.Release("pause");
        Assert.Equal(0.5f, Clock.Scale);
        Assert.Equal(0.01f, Clock.FixedStep, 6);
        Clock.Release("bullet time");
        Assert.Equal((1, 0.02f), (Clock.Scale, Clock.FixedStep));
    }

    [Fact]
    public void Physics_keeps_its_pace_and_slow_motion_does_not_begin_with_a_burst()
    {
        new Node("n").Add(new Witness(Said, "w"));
        Frames(1, 0);
        Assert.Equal(50, StepsIn(60, 1 / 60f));
        Assert.Equal(0, StepsIn(1, 0.019f));
        Clock.Slow("slow", 0.1f, withPhysics: true);
        // The 0.019 s left over shrink with the scale to 0.0019. This frame adds 0.0002, which
        // just fills one step of 0.002; unscaled, the rest would set off nine at once.
        Assert.Equal(1, StepsIn(1, 0.002f));
        Clock.Slow("pause", 0);
        Assert.Equal(0, StepsIn(10, 0.05f));
        Clock.ReleaseAll();
        Assert.InRange(StepsIn(1, 5), 2, 3); // a long frame is capped
    }
}
