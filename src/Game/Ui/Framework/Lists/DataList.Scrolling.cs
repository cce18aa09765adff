using Sorvik.Engine;

namespace Sorvik.Game;

// Bringing an entry into view.
public sealed partial class DataList<T>
{
    private ScrollSigns signs = null!;

    /// <summary>How far it is scrolled from its beginning.</summary>
    public float Position
    {
        get => signs.Position;
        set => signs.Position = value;
    }

    /// <summary>Brings an entry into the middle at once, as far as the ends allow. Null does nothing.</summary>
    public void JumpTo(T? view)
    {
        signs.Stop();
        if (view != null) Position = PositionThatCenters(view);
    }

    /// <summary>The same with an easing slide. A drag takes over at any time.</summary>
    /// <param name="furthest">It starts no further from the entry than this.</param>
    public IEnumerator<Wait> SlideTo(T? view, float seconds = 0.5f, float furthest = float.MaxValue)
    {
        if (view.IsGone() || !IsAlive) yield break;
        float end = PositionThatCenters(view);
        var slide = signs.Slide(Math.Clamp(Position, end - furthest, end + furthest), end, seconds);
        // Not waited for directly: a slide that is stopped would end its caller too.
        while (slide is { IsRunning: true }) yield return Wait.Frame;
    }

    private float PositionThatCenters(T view) =>
        Math.Clamp(Shape.IsDown ? -view.Node.LocalPosition.Y : view.Node.LocalPosition.X, 0, signs.Range);
}
