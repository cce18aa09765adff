/*
 * Runs the benchmark scene with simulated frame times and checks which quality level and picture
 * size it settles on, and what later starts make of the stored result. Measure loads the scene and
 * feeds it frames until it moves on to another scene, choosing each frame's length by the step the
 * benchmark has reached. The screen and quality values are shared by the whole process, so Dispose
 * puts them back for the next test.
 */
using Sorvik.Engine;

namespace Sorvik.Game.Tests.Presentation;

/// <summary>The first start, on machines whose frames take as long as each case says.</summary>
public sealed class BenchmarkTests : RunFixture
{
    public override void Dispose()
    {
        Screen.Resize(1280, 720);
        Screen.RefreshRate = 60;
        Quality.SetResolution(1280, 720);
        Quality.Index = 2;
        base.Dispose();
    }

    /// <param name="rates">Frames a second at each step; the last one holds for the rest.</param>
    private static void Measure(params float[] rates) => Measure(0, rates);

    /// <param name="loading">How many seconds each step takes to draw its first picture.</param>
    private static void Measure(float loading, float[] rates)
    {
        Scenes.Load(CGame.BenchmarkScene);
        Until(static () => Scenes.CurrentIndex == CGame.BenchmarkScene, 1);
        GameLoop.Frame(0.01f);
        // Starting drawnStep at -1 makes the first step pay for its loading too.
        for (int frames = 0, drawnStep = -1; Scenes.CurrentIndex == CGame.BenchmarkScene; frames++)
        {
            // The limit turns a benchmark that never leaves its scene into a failure instead of an
            // endless loop.
            Assert.True(frames < 1000, "it never ends");
            float seconds = 1 / rates[Math.Min(Benchmark.state, rates.Length - 1)];
            // Loading lengthens only the first frame of a step: at 60 frames a second and 2
            // seconds of loading, that frame takes about 2.017 seconds and the following ones
            // 0.017.
            if (Benchmark.state != drawnStep) seconds += loading;
            drawnStep = Benchmark.state;
            GameLoop.Frame(seconds);
        }
    }

    /// <summary>
    /// The first two cases lie on either side of a limit: 41.1 frames a second keep ultra, while
    /// 40.5 cost a step. With the same rates of 30, 30 and 45, the 2048 by 1536 screen ends on high
    /// at half its size, but 1440 by 900 keeps its size and drops to medium.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, new[] { 41.1f }, eQuality.ultra, 1280, 720)]
    [InlineData(1280, 720, new[] { 40.5f, 60 }, eQuality.high, 1280, 720)]
    [InlineData(2048, 1536, new[] { 30f, 30, 45 }, eQuality.high, 1024, 768)]
    [InlineData(1440, 900, new[] { 30f, 30, 45 }, eQuality.medium, 1440, 900)]
    [InlineData(1280, 720, new[] { 20f }, eQuality.low, 960, 540)]
    public void It_steps_down_until_the_picture_is_smooth_and_ends_once(
        int width, int height, float[] rates, eQuality level, int storedWidth, int storedHeight)
    {
        Screen.Resize(width, height);
        Assert.False(Benchmark.LoadSettings());
        Measure(rates);
        Assert.Equal((level, level, (int)level), (User.Quality, QualitySetting.Get(), Settings.GetInt("QualityState")));
        Assert.Equal((storedWidth, storedHeight), (Settings.GetInt("ScreenWidth"), Settings.GetInt("ScreenHeight")));
        Assert.Equal(CGame.IntroScene, Scenes.CurrentIndex);
        Assert.Single(Lines, line => line.StartsWith("SetQuality:"));
        Assert.Single(Lines, line => line.StartsWith("EventLog BenchmarkStart"));
        Assert.Single(Lines, line => line.StartsWith("EventLog BenchmarkEnd"));
        Assert.Empty(Errors);
    }

    /// <summary>A display of 30 Hz shows 30 frames a second at most, and a television 24.</summary>
    [Theory]
    [InlineData(60, 60, eQuality.ultra)]
    [InlineData(30, 30, eQuality.ultra)]
    [InlineData(23.98f, 23.98f, eQuality.ultra)]
    [InlineData(30, 20, eQuality.low)]
    [InlineData(144, 40, eQuality.low)]
    public void Neither_the_loading_of_shaders_nor_a_slow_display_lowers_the_level(float display, float rate, eQuality level)
    {
        // The rate counts against what the display can show: 30 on a 30 Hz display is still ultra,
        // while 40 on a 144 Hz display is low.
        Screen.RefreshRate = display;
        Measure(loading: 2, [rate]);
        Assert.Equal(level, User.Quality);
    }

    [Fact]
    public void A_machine_that_draws_three_frames_a_second_is_measured_in_seconds()
    {
        double begin = Clock.WallTime;
        Measure(3);
        Assert.Equal(eQuality.low, User.Quality);
        // Twelve seconds are only 36 frames at this rate, so a measurement that waited for a large
        // number of frames would overrun.
        Assert.InRange(Clock.WallTime - begin, 0, 12);
    }

    [Fact]
    public void A_later_start_has_the_measured_size_and_the_level_that_the_player_chose_since()
    {
        Measure(30, 30, 45);
        User.Quality = eQuality.max;
        // The level and the resolution are both changed after the measurement, so the load has to
        // keep the player's level and still bring back the measured height of 540.
        Quality.SetResolution(1280, 720);
        Assert.True(Benchmark.LoadSettings());
        Assert.Equal((eQuality.max, 540), (QualitySetting.Get(), Quality.Level.InnerHeight));
    }

    [Fact]
    public void The_players_own_choice_ends_the_limit_of_a_slow_first_start()
    {
        Measure(20);
        Assert.Equal(540, Quality.Level.InnerHeight);
        Benchmark.Choose(eQuality.max);
        // The second pass shows that loading the settings does not itself bring the old limit
        // back.
        for (int start = 0; start < 2; start++)
        {
            Assert.True(Benchmark.LoadSettings());
            Assert.Equal((eQuality.max, 0), (QualitySetting.Get(), Quality.Level.InnerHeight));
        }
    }

    [Fact]
    public void A_machine_that_managed_its_window_may_fill_a_larger_one()
    {
        Measure(60);
        Screen.Resize(1920, 1080);
        Assert.True(Benchmark.LoadSettings());
        Assert.Equal(((1920, 1080), 0), (Quality.Resolution, Quality.Level.InnerHeight));
    }

    [Fact]
    public void An_object_changes_its_materials_only_with_the_level()
    {
        NamedMaterials.Register("plain", static () => new Material("World", "plain"));
        NamedMaterials.Register("fine", static () => new Material("World", "fine"));
        var node = new Node("Thing");
        var mesh = node.Add(new MeshRenderer(Meshes.Flat));
        node.Add(new QualitySetting_Material { strLevelLow = ["plain"], strLevelUltra = ["fine", "missing"] });
        Seconds(0.1f);
        var own = mesh.OwnMaterial;
        QualitySetting.Set(eQuality.low);
        Assert.Equal(("plain", own), (own.Name, mesh.Material));
        QualitySetting.Set(eQuality.ultra);
        // No material is registered here as "missing", so its slot stays null while the one before
        // it is still filled.
        Assert.Equal(["fine", null], mesh.Materials.Select(material => material?.Name));
    }
}
