using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Sorvik.Play;

/// <summary>
/// Measures the frames between two "frames" steps in three ways: by the clock, and by the processor time of the main thread and of the
/// whole process. On a busy machine only the processor times say anything.
/// </summary>
internal sealed class ScreenTimes
{
    private const double Stall = 50;

    private readonly List<(double Clock, double Main, double Process)> frames = [];
    private (double Clock, double Main, double Process) start;
    private bool hasHeading;

    private static (double Clock, double Main, double Process) Now =>
        (Stopwatch.GetElapsedTime(0).TotalMilliseconds, ThreadMilliseconds(), Environment.CpuUsage.TotalTime.TotalMilliseconds);

    public void FrameBegins() => start = Now;

    public void FrameEnded()
    {
        var now = Now;
        frames.Add((now.Clock - start.Clock, now.Main - start.Main, now.Process - start.Process));
    }

    /// <summary>Without a text the frames are dropped.</summary>
    public void PrintAndRestart(string what)
    {
        if (what != "" && frames.Count > 0)
        {
            if (!hasHeading)
                Console.WriteLine($"{"ms: longest, median",-28}{"clock",14}{"main thread",14}{"process",14}  above {Stall} ms");
            hasHeading = true;
            Console.WriteLine($"{what,-28}{Spread(frame => frame.Clock)}{Spread(frame => frame.Main)}{Spread(frame => frame.Process)}" +
                $"  {frames.Count(static frame => frame.Clock > Stall)} of {frames.Count}");
        }
        frames.Clear();
    }

    private string Spread(Func<(double Clock, double Main, double Process), double> measure)
    {
        double[] sorted = [.. frames.Select(measure).Order()];
        return $"{sorted[^1],8:0}{sorted[sorted.Length / 2],6:0.0}";
    }

    /// <summary>0 except on Linux: the runtime has no precise clock for one thread.</summary>
    private static double ThreadMilliseconds()
    {
        const int ThreadClock = 3;
        return OperatingSystem.IsLinux() && clock_gettime(ThreadClock, out var time) == 0 ? time.Seconds * 1e3 + time.Nanoseconds / 1e6 : 0;
    }

    private readonly record struct TimeSpec(long Seconds, long Nanoseconds);

    [DllImport("libc")]
    private static extern int clock_gettime(int clock, out TimeSpec time);
}
