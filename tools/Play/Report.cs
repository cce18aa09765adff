/*
 * Collects what each frame costs while the game runs, and sums it up as JSON when Sum is called.
 * FrameEnded reads the times that GameLoop and Renderer.Report hold for the frame just finished
 * and appends them to lists that keep growing, so the medians and percentiles cover the whole run.
 * DrivingReport gets the same frame totals.
 */
using System.Diagnostics;
using System.Text.Json;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Play;

/// <summary>Measures every frame and sums them up in one line of JSON.</summary>
public sealed class Report
{
    /// <summary>Capacity for half an hour of frames, so that the lists don't add allocations to the measurement.</summary>
    internal const int InitialCapacity = 30 * 60 * 60;

    /// <summary>
    /// One entry per frame in each list, in milliseconds as the report labels them. The capacity is
    /// 30 × 60 × 60 = 108,000 entries; a longer run makes the lists grow.
    /// </summary>
    private readonly List<float> frames = new(InitialCapacity), physics = new(InitialCapacity), rules = new(InitialCapacity),
        poses = new(InitialCapacity), drawing = new(InitialCapacity), swap = new(InitialCapacity);
    private readonly Dictionary<string, List<float>> passes = [], passCores = [];
    private readonly DrivingReport driving = new();
    private readonly Stopwatch sinceStart = Stopwatch.StartNew();
    private readonly Dictionary<string, float> openings = [];
    private GUI_Base? opening;
    private long allocated, allocatedAtEnd;
    private double firstPicture;
    private long drawCalls, triangles;

    /// <summary>Called after each frame.</summary>
    public void FrameEnded()
    {
        // The first frames load and compile, and count as the time to the first picture. The very first has no scene to show yet.
        if (firstPicture == 0 && (Window.Current == null || Renderer.Report.DrawCalls > 0))
            firstPicture = (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;
        var times = GameLoop.Times;
        float swapped = Renderer.Report.Swap;
        frames.Add(times.Physics + times.Rules + times.Poses + times.Drawing + swapped);
        NoteOpening(frames[^1]);
        physics.Add(times.Physics);
        rules.Add(times.Rules);
        poses.Add(times.Poses);
        drawing.Add(times.Drawing);
        swap.Add(swapped);
        // A pass gets entries only from frames that list it, so its median says what it costs when
        // it runs, not its share of an average frame. Core times are kept only in exact mode.
        for (int i = 0; i < Renderer.Report.Passes.Count; i++)
        {
            var cost = Renderer.Report.Passes[i];
            Note(passes, cost.Pass, cost.Time);
            if (Renderer.Report.Exact) Note(passCores, cost.Pass, cost.CoreTime);
        }
        drawCalls += Renderer.Report.DrawCalls;
        triangles += Renderer.Report.Triangles;
        // The first 60 frames serve as warm-up and are left out. If 660 frames end 6,000,000 bytes
        // above this mark, Sum reports 6,000,000 / 600 = 10,000 bytes per frame; with 60 frames or
        // fewer it reports 0.
        if (frames.Count == 60) allocated = GC.GetTotalAllocatedBytes();
        allocatedAtEnd = GC.GetTotalAllocatedBytes();
        driving.FrameEnded(frames[^1]);
    }

    private static void Note(Dictionary<string, List<float>> all, string pass, float time)
    {
        if (!all.TryGetValue(pass, out var spent)) all[pass] = spent = new(InitialCapacity);
        spent.Add(time);
    }

    /// <summary>
    /// Records the longest frame while each screen opens. The latest opening counts, because the first one also paints the plates.
    /// </summary>
    private void NoteOpening(float frame)
    {
        if (!GUI_2D.isShowing || GUI_2D.Instance?.GetActualGUI() is not { } front) return;
        string name = front.GetType().Name;
        // While the same instance stays in front the larger value is kept: frames of 12, 30 and 9
        // ms give 30. A different instance starts over with its own frame.
        openings[name] = MathF.Round(front == opening ? Math.Max(openings[name], frame) : frame, 2);
        opening = front;
    }

    public string Sum()
    {
        // At least 1, so that a run without frames divides by something.
        int count = Math.Max(1, frames.Count);
        return JsonSerializer.Serialize(new
        {
            frames = frames.Count,
            seconds = Math.Round(sinceStart.Elapsed.TotalSeconds, 2),
            firstPictureSeconds = Math.Round(firstPicture, 3),
            frameMs = Spread(frames),
            medianMs = new
            {
                physics = At(physics, 0.5f),
                rules = At(rules, 0.5f),
                poses = At(poses, 0.5f),
                drawing = At(drawing, 0.5f),
                swap = At(swap, 0.5f)
            },
            passMs = passes.ToDictionary(pass => pass.Key, pass => At(pass.Value, 0.5f)),
            passCoreMs = passCores.ToDictionary(pass => pass.Key, pass => At(pass.Value, 0.5f)),
            openingMs = openings,
            bytesPerFrame = frames.Count > 60 ? (allocatedAtEnd - allocated) / (frames.Count - 60) : 0,
            drawCalls = drawCalls / count,
            triangles = triangles / count,
            driving = driving.Sum(),
        });
    }

    internal static object Spread(List<float> times) =>
        new { median = At(times, 0.5f), p95 = At(times, 0.95f), p99 = At(times, 0.99f), p999 = At(times, 0.999f), worst = At(times, 1) };

    /// <summary>
    /// Picks a measured value by rank, without interpolation, from a sorted copy. Of four values,
    /// share 0.5 takes index 2, the upper of the middle two; share 1 would be index 4 and is held
    /// at the last, 3. An empty list gives 0.
    /// </summary>
    internal static float At(List<float> values, float share)
    {
        if (values.Count == 0) return 0;
        var sorted = values.Order().ToList();
        return MathF.Round(sorted[Math.Min(sorted.Count - 1, (int)(share * sorted.Count))], 2);
    }
}
