using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Lies over a scroll list and shows that it has more: a thin bar, and an arrow at each end that turns a page. It knows how far the list is
/// scrolled, and slides it. <see cref="Area.SignsOf"/> makes them.
/// </summary>
public sealed class ScrollSigns : Widget, ILateStep
{
    public const float ArrowSize = 44;
    private const float MarkWidth = 4, ShortestMark = 30, PageShare = 0.7f;

    /// <summary>Keeps the mark of a row of cards clear of the tabs below.</summary>
    private const float AboveEdge = 5;

    /// <summary>Arrows in the middle would cover the few lines of a list that is lower than this.</summary>
    private const float LowWindow = 200;

    private Vector2 window;
    private Quad mark = null!;
    private Node arrowBack = null!, arrowOn = null!;
    private Routine? slide;

    internal GUI_ScrollList_Simple Scroll = null!;

    /// <summary>The empty room before the first entry and after the last: no arrow points to it.</summary>
    internal float Ends;

    internal bool IsAside;

    /// <summary>How far the list is scrolled from its beginning.</summary>
    public float Position
    {
        get => IsDown ? Scroll.container!.LocalPosition.Y : -Scroll.container!.LocalPosition.X;
        set
        {
            value = Math.Clamp(value, 0, Range);
            var place = Scroll.container!.LocalPosition;
            Scroll.container.LocalPosition = IsDown ? place with { Y = value } : place with { X = -value };
        }
    }

    public float Range => Scroll.maxContainerPos - Scroll.minContainerPos;

    private bool IsDown => Scroll.type == GUI_ScrollList_Simple.eType.vertical;

    private float Length => IsDown ? window.Y : window.X;

    protected override void Layout(Area area)
    {
        window = new Vector2(area.Width, area.Height);
        mark = area.Middle(MarkWidth, MarkWidth).Color(Color.White.WithAlpha(0.35f), nameof(mark));
        arrowBack = Arrow(nameof(arrowBack), -1);
        arrowOn = Arrow(nameof(arrowOn), 1);

        Node Arrow(string name, int side)
        {
            bool isLow = IsDown && Length < LowWindow;
            float size = isLow ? 34 : ArrowSize, edge = side * ((Length - size) / 2 - 2);
            float aside = isLow || IsAside ? (area.Width - size) / 2 - 8 : 0;
            var place = area.At(IsDown ? aside : edge, IsDown ? -edge : 0, size, size).AsNode(name).Solid();
            place.Plate(static (width, height) => new ButtonPlate(width, height, PlateColor.Steel));
            float turn = (IsDown ? -90 : 0) + (side > 0 ? 180 : 0);
            var picture = place.At(0, ButtonPlate.Thickness / 2, size * 0.6f, size * 0.6f).Icon(VQSpriteData.eVQSprite.arrow);
            picture.Node.LocalEuler = new Vector3(0, 0, turn);
            place.Node.SetActive(false);
            return place.Node;
        }
    }

    /// <summary>Starts an easing slide, and ends the one before. A drag takes over at any time.</summary>
    public Routine? Slide(float start, float end, float seconds)
    {
        Stop();
        Scroll.SetScrolling(false);
        if (Node.ActiveInTree) return slide = Run(Steps());
        Position = end;
        return null;

        IEnumerator<Wait> Steps()
        {
            for (float t = 0; t < 1 && !Scroll.IsDragged;)
            {
                t = Math.Min(1, t + Clock.RealDelta / seconds);
                Position = Util.Sinerp(start, end, t);
                yield return Wait.Frame;
            }
        }
    }

    public void Stop() => slide?.Stop();

    public void LateStep()
    {
        // A row that just fits may be too long by a rounding error, and one that is still being dealt has no end.
        bool hasMore = Range is > 1 and < float.MaxValue;
        arrowBack.SetActive(hasMore && Position > Ends);
        arrowOn.SetActive(hasMore && Position < Range - Ends);
        mark.Node.SetActive(hasMore);
        if (!hasMore) return;
        float size = Math.Max(ShortestMark, Length * Length / (Length + Range)), along = (Length - size) * (0.5f - Position / Range);
        (mark.Size, mark.Node.LocalPosition) = IsDown
            ? (new Vector2(MarkWidth, size), new Vector3((window.X - MarkWidth) / 2, along, 0))
            : (new Vector2(size, MarkWidth), new Vector3(-along, (MarkWidth - window.Y) / 2 + AboveEdge, 0));

        if (GUI_2D.Instance?.tappedObject is not { } tapped || tapped != arrowBack && tapped != arrowOn) return;
        if (!TakesInput || !Scroll.isScrollingEnabled) return;
        Click();
        Slide(Position, Math.Clamp(Position + (tapped == arrowOn ? 1 : -1) * Length * PageShare, 0, Range), 0.3f);
    }
}
