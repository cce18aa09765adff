/*
 * Acts as the game's pilot while a person plays, and hands the length of each frame to a
 * Recording, which gathers the input itself. Prepare applies the same seed and clock that Begin
 * writes down, so that a replay can start alike. NextFrame measures the length that FrameEnded
 * then records.
 */
using Sorvik.Engine;
using Sorvik.Roadrot;

namespace Sorvik.Play;

/// <summary>Lets a person play, and records the input as a play.</summary>
public sealed class Recorder(string path, string dataFolder, Report? report) : IPilot, IDisposable
{
    private readonly long seed = Environment.TickCount64;

    /// <summary>Truncated to whole seconds, as the recording stores it.</summary>
    private readonly DateTime clock = new(DateTime.Now.Ticks / TimeSpan.TicksPerSecond * TimeSpan.TicksPerSecond);

    private Recording? recording;
    private long lastFrame;
    private float length;

    public bool IsHurried => false;

    public bool Prepare()
    {
        Rng.Game.Seed(seed);
        Rng.Effects.Seed(seed + 1);
        Clock.SetDate(clock);
        return true;
    }

    public void Begin() => recording = new Recording(path, seed, clock, dataFolder);

    public void LoadFirstScene()
    {
        Workshop.QuickStart.SkipBenchmark();
        Roadrot.Program.LoadFirstScene();
    }

    public float? NextFrame()
    {
        long now = System.Diagnostics.Stopwatch.GetTimestamp();
        // The first frame has no predecessor and counts as 1/60 s. The cap is applied before
        // recording, so the file holds the length that the game was given.
        length = lastFrame == 0 ? 1 / 60f : MathF.Min(Clock.MaxFrame, (float)(now - lastFrame) / System.Diagnostics.Stopwatch.Frequency);
        lastFrame = now;
        return length;
    }

    public void FrameEnded()
    {
        recording?.FrameEnded(length);
        report?.FrameEnded();
    }

    public void Dispose() => recording?.Dispose();
}
