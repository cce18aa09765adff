/*
 * Times a window in two rounds of 200 frames, after a warm-up. The first round takes whole frames
 * and allocations, the second takes passes one by one with Renderer.Report.Exact switched on. That
 * order matters, because exact timing would distort the whole-frame figures.
 */
using System.Diagnostics;
using Sorvik.Engine;

namespace Sorvik.Workshop;

/// <summary>Prints what a frame costs: the whole without waiting in between, and each pass with a wait after it.</summary>
internal static class Measure
{
    private const int Frames = 200;

    public static void Print(Window window)
    {
        // Sixty unmeasured frames let loading and compiling settle before anything is counted.
        for (int i = 0; i < 60; i++) window.Frame(1 / 60f);
        Console.WriteLine($"{Renderer.Report.DrawCalls} draw calls, {Renderer.Report.Triangles} triangles");

        var times = new double[Frames];
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Frames; i++)
        {
            long start = Stopwatch.GetTimestamp();
            window.Frame(1 / 60f);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        // Read before sorting and printing, so their allocations stay out. The counter covers the
        // calling thread alone.
        bytes = (GC.GetAllocatedBytesForCurrentThread() - bytes) / Frames;
        Array.Sort(times);
        // After sorting, index 100 is the median and 200 * 95 / 100 = 190 has 95 % of the frames
        // before it.
        Console.WriteLine($"frame: fastest {times[0]:0.00} ms, median {times[Frames / 2]:0.00} ms, 95 % below {times[Frames * 95 / 100]:0.00} ms, {bytes} bytes allocated");

        Renderer.Report.Exact = true;
        var sums = new Dictionary<string, List<float>>();
        for (int i = 0; i < Frames; i++)
        {
            window.Frame(1 / 60f);
            foreach (var (pass, time) in Renderer.Report.Passes)
            {
                if (!sums.TryGetValue(pass, out var list)) sums[pass] = list = [];
                list.Add(time);
            }
        }
        foreach (var (pass, list) in sums)
        {
            list.Sort();
            Console.WriteLine($"  {pass,-10} {list[0]:0.00} to {list[list.Count / 2]:0.00} ms");
        }
    }
}
