using System.Diagnostics;

namespace Sorvik.Play;

/// <summary>The stopwatch of a play: how long a person would have waited, what that cost, and which frames stalled.</summary>
internal sealed class Waiting(float shortestFrame)
{
    private const double Stall = 0.1;

    private readonly List<string> stalls = [];
    private DateTime lastFrame = Process.GetCurrentProcess().StartTime;
    private TimeSpan processorBefore;
    private double waited;

    /// <summary>The real duration of the last frame, but at least one display refresh.</summary>
    public float LastFrame { get; private set; }

    public void FrameEnded()
    {
        var now = DateTime.Now;
        (LastFrame, lastFrame) = (MathF.Max((float)(now - lastFrame).TotalSeconds, shortestFrame), now);
        if (LastFrame > Stall) stalls.Add($"{LastFrame:0.00} s at {waited:0.0} ({Engine.Scenes.CurrentName} {GameState.FrontScreen()})");
        waited += LastFrame;
    }

    public void PrintAndRestart(string what)
    {
        var processor = Environment.CpuUsage.TotalTime;
        Console.WriteLine($"{what}: {waited:0.00} s, processor {(processor - processorBefore).TotalSeconds:0.00} s");
        foreach (string stall in stalls) Console.WriteLine($"  a frame of {stall}");
        (waited, processorBefore) = (0, processor);
        stalls.Clear();
    }
}
