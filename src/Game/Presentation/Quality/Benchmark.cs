using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Finds the quality level at the first start: it draws a busy road at ultra, and steps down after three seconds at most until the frame
/// rate is acceptable. However small the window is, it draws as many pixels as a full screen will have.
/// </summary>
public sealed class Benchmark : Component, IStep
{
    /// <summary>The stored setting that holds the level found.</summary>
    public const string StateKey = "QualityState";

    private const float StepSeconds = 3;
    private const int SmoothRate = 41, PercentPerStep = 20;

    /// <summary>A display too slow for <see cref="SmoothRate"/> must show a new frame at this share of its refreshes.</summary>
    private const float SmoothShare = 0.9f;

    /// <summary>
    /// Frames that are not measured: the one that begins a step, the first that draws it, which loads shaders and textures, and the next,
    /// which may wait until the driver is through with that.
    /// </summary>
    private const int UnmeasuredFrames = 3;

    private const string WidthKey = "ScreenWidth", HeightKey = "ScreenHeight";

    /// <summary>
    /// Set to 1 when the benchmark had to lower the resolution. Otherwise the stored size is only that of the first display, and is not
    /// applied again.
    /// </summary>
    private const string LoweredKey = "IsResolutionLowered";

    /// <summary>The z position of this node from the low-resolution step on.</summary>
    private const float LowResZ = 12.5f;

    private static readonly Dictionary<(int, int), (int Width, int Height)> smaller = new()
    {
        [(2048, 1536)] = (1024, 768),
        [(1920, 1080)] = (1280, 720),
        [(1920, 1200)] = (1280, 800),
        [(1280, 720)] = (960, 540),
    };

    /// <summary>The step: 0 ultra, 1 high, 2 high with a smaller picture, 3 medium, 4 low.</summary>
    public static int state;

    /// <summary>The nodes that are hidden when the benchmark drops below that level.</summary>
    public List<Node> ultra = [], high = [], medium = [];

    public required Camera cam_ultra { get; init; }
    public required Camera cam_high { get; init; }
    public required Camera cam_medium { get; init; }
    public required Camera cam_low { get; init; }
    public required Label lbl_percent { get; init; }

    /// <summary>By the wall clock: game time runs slower on a machine that draws only a few frames a second.</summary>
    private double stepBegan;

    private float time;
    private int frame = 1, lastPercent;

    /// <summary>How many frames are still to pass before the step is measured.</summary>
    private int framesToSkip = UnmeasuredFrames;

    /// <summary>Keeps the result from being applied twice: the scene runs for one more frame after the next one is requested.</summary>
    private bool isDone;

    protected override void OnCreated()
    {
        _ = PluginManager.Instance;
        PluginManager.analytics?.TrackEvent(eEvent.BenchmarkStart, false);
        state = 0;
        Renderer.DrawsAtDisplaySize = true;
        Ultra();
    }

    protected override void OnDestroyed() => Renderer.DrawsAtDisplaySize = false;

    public void Step()
    {
        if (GetPercent() != lastPercent)
        {
            lastPercent = GetPercent();
            lbl_percent.SetText($"{lastPercent}{Localization.Percent}");
        }
        if (framesToSkip > 0 || isDone)
        {
            framesToSkip--;
            stepBegan = Clock.WallTime;
            return;
        }
        if (time <= StepSeconds && !IsHopeless)
        {
            time = (float)(Clock.WallTime - stepBegan);
            frame++;
        }
        else if (CheckFPS()) End();
        else StepDown();
    }

    public int GetPercent() => (int)(MathF.Min(1, time / StepSeconds) * PercentPerStep) + state * PercentPerStep;

    /// <summary>The frame rate to reach: no machine shows more frames than its display.</summary>
    private static int WantedRate => Math.Min(SmoothRate, (int)(Screen.RefreshRate * SmoothShare));

    public bool CheckFPS() => (int)(frame / time) >= WantedRate;

    /// <summary>Not even half as fast as it should be: two more seconds would not change that.</summary>
    private bool IsHopeless => time > 1 && frame / time < WantedRate / 2f;

    private void StepDown()
    {
        (time, frame, framesToSkip) = (0, 1, UnmeasuredFrames);
        switch (++state)
        {
            case 1: High(); break;
            case 2: HighLowRes(); break;
            case 3: Medium(); break;
            default:
                // The lowest level is accepted without a measurement.
                Low();
                End();
                break;
        }
    }

    private void End()
    {
        isDone = true;
        ApplySettings();
    }

    public void Ultra()
    {
        Debug.Log("Ultra");
        Quality.Index = (int)eQuality.ultra;
    }

    public void High() => Change("High", cam_ultra, cam_high, ultra, eQuality.high);
    public void Medium() => Change("Medium", cam_high, cam_medium, high, eQuality.medium);
    public void Low() => Change("Low", cam_medium, cam_low, medium, eQuality.low);

    private static void Change(string name, Camera from, Camera to, List<Node> dropped, eQuality level)
    {
        Debug.Log(name);
        from.Node.SetActive(false);
        to.Node.SetActive(true);
        foreach (var node in dropped) node.SetActive(false);
        Quality.Index = (int)level;
    }

    public void HighLowRes()
    {
        Debug.Log("HighLowRes");
        Node.Position = Node.Position with { Z = LowResZ };
        Debug.Log(Quality.Resolution.Width);
        if (smaller.TryGetValue(Quality.Resolution, out var size))
        {
            Quality.SetResolution(size.Width, size.Height);
            return;
        }
        state++;
        Medium();
    }

    public static bool IsLowMemory() => false;

    /// <summary>Stores the current quality level and resolution, then loads the intro or the garage.</summary>
    public static void ApplySettings()
    {
        var (width, height) = Quality.Resolution;
        Settings.Set(StateKey, Quality.Index);
        Settings.Set(WidthKey, width);
        Settings.Set(HeightKey, height);
        Settings.Set(LoweredKey, height < Screen.Full.Height ? 1 : 0);
        User.Quality = QualitySetting.Get();
        QualitySetting.Set(User.Quality);
        PluginManager.analytics?.TrackEvent(eEvent.BenchmarkEnd,
            new() { ["Resolution"] = $"{width}x{height}", [StateKey] = User.Quality }, false);
        if (VQIntro.WasPlayed)
        {
            Scenes.Load((int)CGame.eLevel.Garage);
            return;
        }
        CGame.ActualLevelId = 0;
        Scenes.Load(CGame.IntroScene);
    }

    /// <summary>
    /// The level that the player has chosen himself. It also ends the limit that one slow start has set: he would otherwise never see more
    /// pixels, whatever he chooses.
    /// </summary>
    public static void Choose(eQuality quality)
    {
        User.Quality = quality;
        if (Settings.GetInt(LoweredKey) == 0) return;
        Settings.Set(LoweredKey, 0);
        Quality.SetResolution(Screen.Full.Width, Screen.Full.Height);
    }

    /// <summary>Applies the stored resolution and the player's quality level. False when the benchmark has never finished.</summary>
    public static bool LoadSettings()
    {
        state = Settings.GetInt(StateKey, -1);
        if (state == -1)
        {
            state = 0;
            return false;
        }
        if (Settings.GetInt(LoweredKey) == 1) Quality.SetResolution(Settings.GetInt(WidthKey), Settings.GetInt(HeightKey));
        QualitySetting.Set(User.Quality);
        return true;
    }
}

/// <summary>Rolls a camera of the benchmark down the road.</summary>
public sealed class BenchmarkCam : Component, IStep
{
    private const float Speed = 5;

    public void Step() => Node.Position += V3.forward * (Speed * Clock.Delta);
}
