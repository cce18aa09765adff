using System.Diagnostics;

namespace Sorvik.Engine;

/// <summary>The cost of one pass in milliseconds: wall-clock time, and CPU time summed over all cores.</summary>
public readonly record struct PassCost(string Pass, float Time, float CoreTime);

/// <summary>What a frame cost: time by pass, draw calls, triangles. A play prints it; tests check its counts.</summary>
public sealed class RenderReport
{
    private readonly List<PassCost> passes = [];
    private int current = -1;
    private long since;
    private TimeSpan coresSince;

    /// <summary>
    /// Waits for the GPU after each pass to get its true time, and also measures CPU time, the only comparable figure for software
    /// rendering on a busy machine. It slows the whole frame.
    /// </summary>
    public bool Exact { get; set; }

    public int DrawCalls { get; internal set; }
    public int Triangles { get; internal set; }

    /// <summary>A shader that the last frame had to wait for, because no rehearsal had compiled it; usually null.</summary>
    public string? Compiled { get; internal set; }

    /// <summary>The height at which the world was last drawn.</summary>
    public int Lines { get; internal set; }

    /// <summary>The height that its quality level would have given it on a faster machine.</summary>
    public int MostLines { get; internal set; }

    /// <summary>The pass that is being measured; null between passes.</summary>
    internal string? Current => current < 0 ? null : passes[current].Pass;

    /// <summary>The time spent in the buffer swap after the frame. A software driver's swap is a pass of the next frame.</summary>
    public float Swap { get; internal set; }

    /// <summary>The passes of the last frame in drawing order.</summary>
    public IReadOnlyList<PassCost> Passes => passes;

    internal void BeginFrame()
    {
        for (int i = 0; i < passes.Count; i++) passes[i] = new PassCost(passes[i].Pass, 0, 0);
        (DrawCalls, Triangles, current) = (0, 0, -1);
    }

    /// <summary>Ends the previous pass and begins the named one. Passes of the same name are summed over the frame.</summary>
    internal void Begin(string pass)
    {
        End();
        for (current = 0; current < passes.Count; current++)
            if (passes[current].Pass == pass) return;
        passes.Add(new PassCost(pass, 0, 0));
    }

    internal void End()
    {
        if (Exact) Device.Finish();
        long now = Stopwatch.GetTimestamp();
        var cores = Exact ? Environment.CpuUsage.TotalTime : default;
        if (current >= 0)
        {
            var cost = passes[current];
            passes[current] = new PassCost(cost.Pass,
                cost.Time + (float)Stopwatch.GetElapsedTime(since, now).TotalMilliseconds,
                cost.CoreTime + (float)(cores - coresSince).TotalMilliseconds);
        }
        (since, coresSince, current) = (now, cores, -1);
    }
}
