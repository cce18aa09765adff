using System.Diagnostics;

namespace Sorvik.Engine;

/// <summary>What a frame cost: milliseconds by pass, draw calls, triangles. A play prints it; tests check its counts.</summary>
public sealed class RenderReport
{
    private readonly List<string> names = [];
    private readonly List<float> times = [];
    private int current = -1;
    private long since;

    /// <summary>
    /// Wait for the graphics card after each pass, so that its time is the true one. It slows the whole frame:
    /// only for measuring.
    /// </summary>
    public bool Exact { get; set; }

    public int DrawCalls { get; internal set; }
    public int Triangles { get; internal set; }

    /// <summary>Time from the finished drawing to the picture on the screen.</summary>
    public float Swap { get; internal set; }

    /// <summary>The passes of the last frame in drawing order.</summary>
    public IEnumerable<(string Pass, float Milliseconds)> Passes => names.Zip(times);

    public float Total => times.Sum();

    internal void BeginFrame()
    {
        for (int i = 0; i < times.Count; i++) times[i] = 0;
        (DrawCalls, Triangles, current) = (0, 0, -1);
    }

    /// <summary>Ends the pass before and begins one of this name; its time is added up over the frame.</summary>
    internal void Begin(string pass)
    {
        End();
        current = names.IndexOf(pass);
        if (current >= 0) return;
        current = names.Count;
        names.Add(pass);
        times.Add(0);
    }

    internal void End()
    {
        if (Exact) Device.Finish();
        long now = Stopwatch.GetTimestamp();
        if (current >= 0) times[current] += (float)Stopwatch.GetElapsedTime(since, now).TotalMilliseconds;
        (since, current) = (now, -1);
    }
}
