/*
 * Collects the cost of each frame of driving and sums it up as one object for a report. FrameEnded
 * must be called at the end of each frame, driving or not, because it compares the frame with the
 * state, processor time and allocation counter that the previous call left behind. Frames that
 * qualify go on to Count, which fills the lists and totals that Sum reads.
 */
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Play;

/// <summary>Measures only the frames of driving, where even a single slow frame is noticed; loading may be slow.</summary>
internal sealed class DrivingReport
{
    private const float Slow = 25;
    private const int MostListed = 12, Minute = 3600;

    private readonly List<float> frames = new(Report.InitialCapacity), cores = new(Report.InitialCapacity);
    private readonly List<float> lines = new(Report.InitialCapacity);
    private readonly List<string> slow = [];
    private long bytes, bytesBefore;
    private int framesWithGarbage, mostDrawCalls;

    /// <summary>Allocations after the first minute, when pools and lists have stopped growing.</summary>
    private (long Bytes, int Frames) lateGarbage;
    private bool wasDriving;
    private TimeSpan coresBefore;

    public void FrameEnded(float milliseconds)
    {
        bool isDriving = GameLogic.Instance is { State: GameLogic.eState.inprogress };
        var coresNow = Environment.CpuUsage.TotalTime;
        // Both ends of the frame must lie in driving, so the frame in which a run begins is left
        // out, and so is the one in which it ends.
        if (isDriving && wasDriving)
        {
            cores.Add((float)(coresNow - coresBefore).TotalMilliseconds);
            Count(milliseconds, GC.GetAllocatedBytesForCurrentThread() - bytesBefore);
        }
        // The allocation counter is read again after Count, so the report's own strings and
        // growing lists are not charged to the next frame.
        coresBefore = coresNow;
        (wasDriving, bytesBefore) = (isDriving, GC.GetAllocatedBytesForCurrentThread());
    }

    private void Count(float milliseconds, long allocated)
    {
        frames.Add(milliseconds);
        lines.Add(Renderer.Report.Lines);
        bytes += allocated;
        if (allocated > 0) framesWithGarbage++;
        // This frame is already in the list, so number 3601 is the first late one, which matches
        // the subtraction of Minute in Sum.
        if (allocated > 0 && frames.Count > Minute) lateGarbage = (lateGarbage.Bytes + allocated, lateGarbage.Frames + 1);
        mostDrawCalls = Math.Max(mostDrawCalls, Renderer.Report.DrawCalls);
        if (milliseconds >= Slow) slow.Add($"{Clock.Time:0.0} s: {milliseconds:0} ms, {Dearest()}");
    }

    private static string Dearest()
    {
        // Names the largest single cost, not a sum.
        var times = GameLoop.Times;
        var (name, time, _) = Renderer.Report.Passes
            .Concat([new("physics", times.Physics, 0), new("rules", times.Rules, 0), new("poses", times.Poses, 0),
                new("swap", Renderer.Report.Swap, 0)])
            .MaxBy(static cost => cost.Time);
        return $"{time:0} for {name}";
    }

    /// <summary>Null for a play without any driving.</summary>
    public object? Sum() => frames.Count == 0 ? null : new
    {
        frames = frames.Count,
        frameMs = Report.Spread(frames),
        coreMs = Report.Spread(cores),
        lines = new { least = lines.Min(), median = Report.At(lines, 0.5f), most = lines.Max() },
        slowFrames = slow.Count,
        firstSlow = slow.Take(MostListed),
        mostDrawCalls,
        bytesPerFrame = bytes / frames.Count,
        framesWithGarbage,
        afterFirstMinute = new
        {
            frames = Math.Max(frames.Count - Minute, 0),
            bytes = lateGarbage.Bytes,
            framesWithGarbage = lateGarbage.Frames
        },
    };
}
