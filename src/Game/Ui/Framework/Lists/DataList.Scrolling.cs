using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// Bringing an entry into view, and the signs that there is more: a thin bar, and an arrow at each end that turns a page.
public sealed partial class DataList<T> : ILateStep
{
    private const float MarkWidth = 4, ShortestMark = 30, ArrowSize = 44, PageShare = 0.7f;

    /// <summary>In front of the scroll list's own tap box.</summary>
    private const float SignDepth = 1.2f;

    private Quad mark = null!;
    private Node arrowBack = null!, arrowOn = null!;
    private Routine? slide;

    /// <summary>How far it is scrolled from its beginning.</summary>
    public float Position
    {
        get => Shape.IsDown ? Scroll.container!.LocalPosition.Y : -Scroll.container!.LocalPosition.X;
        set
        {
            value = Math.Clamp(value, 0, Range);
            var place = Scroll.container!.LocalPosition;
            Scroll.container.LocalPosition = Shape.IsDown ? place with { Y = value } : place with { X = -value };
        }
    }

    private float Range => Scroll.maxContainerPos - Scroll.minContainerPos;

    /// <summary>Brings an entry into the middle at once, as far as the ends allow. Null does nothing.</summary>
    public void JumpTo(T? view)
    {
        slide?.Stop();
        if (view != null) Position = PositionThatCenters(view);
    }

    /// <summary>The same with an easing slide. A drag takes over at any time.</summary>
    /// <param name="furthest">It starts no further from the entry than this.</param>
    public IEnumerator<Wait> SlideTo(T? view, float seconds = 0.5f, float furthest = float.MaxValue)
    {
        if (view.IsGone() || !IsAlive) yield break;
        float end = PositionThatCenters(view);
        StartSlide(Math.Clamp(Position, end - furthest, end + furthest), end, seconds);
        // Not waited for directly: a slide that is stopped would end its caller too.
        for (var mine = slide; mine is { IsRunning: true };) yield return Wait.Frame;
    }

    private void StartSlide(float start, float end, float seconds)
    {
        slide?.Stop();
        Scroll.SetScrolling(false);
        if (Node.ActiveInTree) slide = Run(Slide(start, end, seconds));
        else Position = end;
    }

    private IEnumerator<Wait> Slide(float start, float end, float seconds)
    {
        for (float t = 0; t < 1 && !Scroll.IsDragged;)
        {
            t = Math.Min(1, t + Clock.RealDelta / seconds);
            Position = Util.Sinerp(start, end, t);
            yield return Wait.Frame;
        }
    }

    private float PositionThatCenters(T view) =>
        Math.Clamp(Shape.IsDown ? -view.Node.LocalPosition.Y : view.Node.LocalPosition.X, 0, Range);

    private void PlaceSigns(Area area)
    {
        var signs = area.InFront("signs", SignDepth);
        mark = signs.Middle(MarkWidth, MarkWidth).Color(Color.White.WithAlpha(0.35f), nameof(mark));
        arrowBack = Arrow(nameof(arrowBack), -1);
        arrowOn = Arrow(nameof(arrowOn), 1);

        Node Arrow(string name, int side)
        {
            float edge = side * ((Length - ArrowSize) / 2 - 2);
            var place = signs.At(Shape.IsDown ? 0 : edge, Shape.IsDown ? -edge : 0, ArrowSize, ArrowSize).Own(name).Solid();
            place.Plate(static (width, height) => new ButtonPlate(width, height, PlateColor.Steel));
            float turn = (Shape.IsDown ? -90 : 0) + (side > 0 ? 180 : 0);
            place.At(0, ButtonPlate.Thickness / 2, 26, 26).Icon(VQSpriteData.eVQSprite.arrow).Node.LocalEuler = new Vector3(0, 0, turn);
            place.Node.SetActive(false);
            return place.Node;
        }
    }

    public void LateStep()
    {
        arrowBack.SetActive(Position > Shape.Ends);
        arrowOn.SetActive(Position < Range - Shape.Ends);
        mark.Node.SetActive(Range > 0);
        if (Range <= 0) return;
        float size = Math.Max(ShortestMark, Length * Length / (Length + Range)), along = (Length - size) * (0.5f - Position / Range);
        (mark.Size, mark.Node.LocalPosition) = Shape.IsDown
            ? (new Vector2(MarkWidth, size), new Vector3((window.X - MarkWidth) / 2, along, 0))
            : (new Vector2(size, MarkWidth), new Vector3(-along, (MarkWidth - window.Y) / 2, 0));

        if (GUI_2D.Instance?.tappedObject is not { } tapped || tapped != arrowBack && tapped != arrowOn) return;
        if (!TakesInput || !Scroll.isScrollingEnabled) return;
        Click();
        StartSlide(Position, Math.Clamp(Position + (tapped == arrowOn ? 1 : -1) * Length * PageShare, 0, Range), 0.3f);
    }
}
