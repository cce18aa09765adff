/*
 * Gathers what each frame cost and condenses it on demand into one JSON string. FrameEnded copies
 * the last frame's figures from GameLoop.Times and Renderer.Report into lists and running sums, so
 * it has to run once per frame, after these are up to date. Sum reads the lists through At, which
 * sorts a copy, so it changes nothing and more frames may follow.
 */
using System.Diagnostics;
using System.Text.Json;
using Sorvik.Engine;

namespace Sorvik.Play;

/// <summary>Measures every frame and sums them up in one line of JSON.</summary>
public sealed class Report
{
    private readonly List<float> frames = [], physics = [], rules = [], poses = [], drawing = [], swap = [];
    private readonly Dictionary<string, List<float>> passes = [];
    private readonly Stopwatch sinceStart = Stopwatch.StartNew();
    private long allocated;
    private double firstPicture;
    private long drawCalls, triangles;

    /// <summary>Called after each frame.</summary>
    public void FrameEnded()
    {
        // The first frames load and compile: what they cost is the time to the first picture.
        if (firstPicture == 0) firstPicture = (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;
        var times = GameLoop.Times;
        float swapped = Renderer.Report.Swap;
        // A frame counts as its four phases plus the swap; time spent outside these five is not in
        // frameMs.
        frames.Add(times.Physics + times.Rules + times.Poses + times.Drawing + swapped);
        physics.Add(times.Physics);
        rules.Add(times.Rules);
        poses.Add(times.Poses);
        drawing.Add(times.Drawing);
        swap.Add(swapped);
        foreach (var cost in Renderer.Report.Passes)
        {
            // A pass gets its list when it first appears, so its median covers just the frames in
            // which it ran.
            if (!passes.TryGetValue(cost.Pass, out var spent)) passes[cost.Pass] = spent = [];
            spent.Add(cost.Time);
        }
        drawCalls += Renderer.Report.DrawCalls;
        triangles += Renderer.Report.Triangles;
        // The baseline is taken once, at frame 60, to keep start-up allocations out of
        // bytesPerFrame. After 160 frames, Sum divides the growth since then by 100.
        if (frames.Count == 60) allocated = GC.GetTotalAllocatedBytes();
    }

    public string Sum()
    {
        // At least 1, since the whole-number divisions below would throw if no frame had ended.
        int count = Math.Max(1, frames.Count);
        return JsonSerializer.Serialize(new
        {
            frames = frames.Count,
            seconds = Math.Round(sinceStart.Elapsed.TotalSeconds, 2),
            firstPictureSeconds = Math.Round(firstPicture, 3),
            frameMs = new { median = At(frames, 0.5f), p95 = At(frames, 0.95f), p99 = At(frames, 0.99f), worst = At(frames, 1) },
            medianMs = new { physics = At(physics, 0.5f), rules = At(rules, 0.5f), poses = At(poses, 0.5f), drawing = At(drawing, 0.5f), swap = At(swap, 0.5f) },
            passMs = passes.ToDictionary(pass => pass.Key, pass => At(pass.Value, 0.5f)),
            bytesPerFrame = frames.Count > 60 ? (GC.GetTotalAllocatedBytes() - allocated) / (frames.Count - 60) : 0,
            drawCalls = drawCalls / count,
            triangles = triangles / count,
        });
    }

    /// <summary>
    /// Picks the value at position share * count of the sorted list, without interpolation. With
    /// 200 values, 0.5 gives index 100; a share of 1 gives 200, which is capped to 199, the
    /// largest.
    /// </summary>
    private static float At(List<float> values, float share)
    {
        if (values.Count == 0) return 0;
        var sorted = values.Order().ToList();
        return MathF.Round(sorted[Math.Min(sorted.Count - 1, (int)(share * sorted.Count))], 2);
    }
}
