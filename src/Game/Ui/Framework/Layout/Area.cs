using System.Numerics;
using System.Runtime.CompilerServices;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// A free rectangle of a screen. Layouts cut strips off its sides and put one widget into each piece, which it fills: nothing overlaps,
/// and everything follows the width of the window. Lengths are interface units.
/// </summary>
public sealed partial class Area
{
    public const float Gap = 16, Margin = 20, RowGap = 8;

    private readonly LayoutRun run;
    private float left, bottom, right, top;

    internal Area(LayoutRun run, Node node, float left, float bottom, float right, float top)
    {
        (this.run, Node) = (run, node);
        (this.left, this.bottom, this.right, this.top) = (left, bottom, right, top);
    }

    /// <summary>The object whose children the area creates.</summary>
    public Node Node { get; }

    public float Width => right - left;
    public float Height => top - bottom;

    /// <summary>The area's middle, relative to the object.</summary>
    public Vector2 Center => new((left + right) / 2, (bottom + top) / 2);

    // ---- cutting: the strip is returned, the rest stays, with a gap between them ----

    public Area CutTop(float height, float gap = Gap)
    {
        float edge = top - height;
        var piece = With(left, edge, right, top);
        top = edge - gap;
        return piece;
    }

    public Area CutBottom(float height, float gap = Gap)
    {
        float edge = bottom + height;
        var piece = With(left, bottom, right, edge);
        bottom = edge + gap;
        return piece;
    }

    public Area CutLeft(float width, float gap = Gap)
    {
        float edge = left + width;
        var piece = With(left, bottom, edge, top);
        left = edge + gap;
        return piece;
    }

    public Area CutRight(float width, float gap = Gap)
    {
        float edge = right - width;
        var piece = With(edge, bottom, right, top);
        right = edge - gap;
        return piece;
    }

    /// <summary>A smaller area inside this one. This area is not changed.</summary>
    public Area Inset(float across, float down) => With(left + across, bottom + down, right - across, top - down);

    public Area Inset(float all) => Inset(all, all);

    /// <summary>An area of at most that size, centred in this one, with an optional offset.</summary>
    public Area Middle(float width, float height, float x = 0, float y = 0)
    {
        var center = Center + new Vector2(x, y);
        (width, height) = (Math.Min(width, Width) / 2, Math.Min(height, Height) / 2);
        return With(center.X - width, center.Y - height, center.X + width, center.Y + height);
    }

    /// <summary>An area of any size, with its centre at that offset from the centre of this one.</summary>
    public Area At(float x, float y, float width, float height)
    {
        var center = Center + new Vector2(x, y);
        return With(center.X - width / 2, center.Y - height / 2, center.X + width / 2, center.Y + height / 2);
    }

    /// <summary>Equal pieces side by side.</summary>
    public Area[] Columns(int count, float gap = Gap)
    {
        float width = (Width + gap) / count;
        return [.. Enumerable.Range(0, count).Select(i => With(left + i * width, bottom, left + (i + 1) * width - gap, top))];
    }

    /// <summary>Equal pieces from top to bottom.</summary>
    public Area[] Rows(int count, float gap = RowGap)
    {
        float height = (Height + gap) / count;
        return [.. Enumerable.Range(0, count).Select(i => With(left, top - (i + 1) * height + gap, right, top - i * height))];
    }

    /// <summary>
    /// The same rectangle on an object of its own, which stands in its middle: for what is moved, switched off or grows as one.
    /// </summary>
    public Area AsNode(string name) => AsNodeAtLine(name, 0);

    private Area AsNodeAtLine(string name, int line)
    {
        var node = Place(name, line: line);
        return new Area(run, node, -Width / 2, -Height / 2, Width / 2, Height / 2);
    }

    /// <summary>The same, with the node stored in a field and named after it.</summary>
    public Area AsNode(out Node node, [CallerArgumentExpression(nameof(node))] string name = "")
    {
        var area = AsNode(NameOf(name));
        node = area.Node;
        return area;
    }

    private Area With(float newLeft, float newBottom, float newRight, float newTop) => new(run, Node, newLeft, newBottom, newRight, newTop);

    /// <summary>The object of that name in the middle of the rectangle.</summary>
    private Node Place(string name, float z = 0, int line = 0)
    {
        var node = run.Take(name, Node, line);
        node.LocalPosition = new Vector3(Center, z);
        return node;
    }

    /// <summary>Nodes are named after their fields, so that plays and tests can tap a widget by the name that the code uses.</summary>
    private static string NameOf(string field) => field[(field.LastIndexOfAny([' ', '.']) + 1)..];
}
