/*
 * Runs a window's frames and prints their cost to the console. Print lets the drawing warm up,
 * times 200 frames as they normally run, and only then turns on exact timing for 200 more, because
 * waiting after each pass would distort the totals. The scene moves on meanwhile, by 461 frames or
 * about 7.7 s.
 */
using System.Diagnostics;
using Sorvik.Engine;

namespace Sorvik.Workshop;

/// <summary>Prints what a frame costs: in total without waiting for the GPU, and pass by pass with a wait after each.</summary>
internal static class Measure
{
    private const int Frames = 200;

    public static void Print(Window window)
    {
        long first = Stopwatch.GetTimestamp();
        window.Frame(1 / 60f);
        window.Capture();
        Console.WriteLine($"first picture after {Stopwatch.GetElapsedTime(first).TotalMilliseconds:0} ms of drawing");
        // A second of frames keeps first-use costs out of the samples.
        for (int i = 0; i < 60; i++) window.Frame(1 / 60f);
        Console.WriteLine($"{Renderer.Report.DrawCalls} draw calls, {Renderer.Report.Triangles} triangles");

        var times = new double[Frames];
        var cores = Environment.CpuUsage.TotalTime;
        double own = OwnTime();
        // Read last, so that the array and the file read in OwnTime are not counted. It covers
        // this thread only, while the CPU time above covers the whole process.
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Frames; i++)
        {
            long start = Stopwatch.GetTimestamp();
            window.Frame(1 / 60f);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        bytes = (GC.GetAllocatedBytesForCurrentThread() - bytes) / Frames;
        double all = (Environment.CpuUsage.TotalTime - cores).TotalMilliseconds / Frames;
        own = (OwnTime() - own) / Frames;
        Array.Sort(times);
        // Of 200 sorted times, index 100 serves as the median, and index 190 has 190 of them, 95
        // %, before it.
        Console.WriteLine($"frame: fastest {times[0]:0.00} ms, median {times[Frames / 2]:0.00} ms, "
            + $"95 % below {times[Frames * 95 / 100]:0.00} ms, "
            + $"{bytes} bytes allocated");
        // CPU time stays meaningful on a busy machine. The main thread's share is serial; the rest spreads over the cores.
        Console.WriteLine($"work: {all:0.00} ms, {own:0.00} ms of it on the main thread; "
            + $"with {Environment.ProcessorCount} idle cores at most {own + (all - own) / Environment.ProcessorCount:0.00} ms a frame");

        Console.WriteLine($"showing the picture: {Renderer.Report.Swap:0.00} ms");
        // Stays on after Print returns.
        Renderer.Report.Exact = true;
        var costs = new Dictionary<string, List<PassCost>>();
        for (int i = 0; i < Frames; i++)
        {
            window.Frame(1 / 60f);
            foreach (var cost in Renderer.Report.Passes)
            {
                if (!costs.TryGetValue(cost.Pass, out var list)) costs[cost.Pass] = list = [];
                list.Add(cost);
            }
        }
        Console.WriteLine("              fastest   median   all cores");
        foreach (var (pass, list) in costs)
        {
            list.Sort(static (a, b) => a.Time.CompareTo(b.Time));
            // The median needs a pass to have more than 100 entries. The last column is a mean,
            // unlike the two before it.
            Console.WriteLine(
                $"  {pass,-10} {list[0].Time,8:0.00} {list[Frames / 2].Time,8:0.00} {list.Average(static cost => cost.CoreTime),11:0.00}");
        }
    }

    /// <summary>This thread's CPU time in milliseconds; 0 if the system does not report it.</summary>
    private static double OwnTime() =>
        File.Exists("/proc/thread-self/schedstat") ? long.Parse(File.ReadAllText("/proc/thread-self/schedstat").Split(' ')[0]) / 1e6 : 0;
}
