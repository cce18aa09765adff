using System.Diagnostics;

namespace Sorvik.Engine;

/// <summary>Where the time of the last frame went, in milliseconds. The window adds the time of the buffer swap.</summary>
public struct FrameTimes
{
    public float Physics, Rules, Poses, Drawing;

    private long last;

    internal void Begin()
    {
        this = default;
        last = Stopwatch.GetTimestamp();
    }

    internal void EndOf(ref float section)
    {
        long now = Stopwatch.GetTimestamp();
        section += (float)((now - last) * 1000.0 / Stopwatch.Frequency);
        last = now;
    }
}
