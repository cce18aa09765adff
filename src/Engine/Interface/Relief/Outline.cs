using SkiaSharp;

namespace Sorvik.Engine;

/// <summary>
/// An immutable shape for the relief. Simple shapes are joined with + and cut with -, and every operation returns a new one. y points down.
/// </summary>
public sealed class Outline
{
    public static readonly Outline Empty = new(new SKPath());

    public Outline(SKPath path) => Path = path;

    public SKPath Path { get; }
    public SKRect Bounds => Path.TightBounds;

    // ---- simple shapes ----

    public static Outline Box(float x, float y, float width, float height, float corner = 0) =>
        Make(path => path.AddRoundRect(SKRect.Create(x, y, width, height), corner, corner));

    /// <summary>A box whose top left and bottom right corners are cut at 45 degrees; the other two are cut a little.</summary>
    public static Outline Plate(float x, float y, float width, float height, float cut, float nick = 2.5f) => Polygon(
        x + cut, y, x + width - nick, y, x + width, y + nick, x + width, y + height - cut,
        x + width - cut, y + height, x + nick, y + height, x, y + height - nick, x, y + cut);

    public static Outline Oval(float x, float y, float radius, float radiusY = -1)
    {
        if (radiusY < 0) radiusY = radius;
        return Make(path => path.AddOval(new SKRect(x - radius, y - radiusY, x + radius, y + radiusY)));
    }

    /// <summary>A closed outline through points given as x, y, x, y...</summary>
    public static Outline Polygon(params ReadOnlySpan<float> points)
    {
        var corners = Points(points);
        return Make(path => path.AddPoly(corners, true));
    }

    /// <summary>An outline in the notation of SVG paths.</summary>
    public static Outline Svg(string data) => new(SKPath.ParseSvgPathData(data) ?? throw new FormatException($"No path: {data}"));

    /// <summary>A line of some width through points given as x, y, x, y..., with round or square ends.</summary>
    public static Outline Line(float width, bool round, params ReadOnlySpan<float> points)
    {
        var corners = Points(points);
        return Make(path => path.AddPoly(corners, false)).Stroke(width, round);
    }

    /// <summary>Part of a ring, in degrees clockwise from the right.</summary>
    public static Outline Arc(float x, float y, float radius, float width, float from, float sweep, bool round = false) =>
        Make(path => path.AddArc(new SKRect(x - radius, y - radius, x + radius, y + radius), from, sweep)).Stroke(width, round);

    public static Outline Ring(float x, float y, float radius, float width) =>
        Oval(x, y, radius + width / 2) - Oval(x, y, radius - width / 2);

    /// <summary>A regular polygon; the first corner points up when not turned.</summary>
    public static Outline Regular(float x, float y, float radius, int corners, float turn = 0) => Star(x, y, radius, radius, corners, turn);

    /// <summary>Tips at the outer radius with notches at the inner one between them; the first tip points up when not turned.</summary>
    public static Outline Star(float x, float y, float outer, float inner, int tips, float turn = 0)
    {
        int count = outer == inner ? tips : tips * 2;
        var points = new float[count * 2];
        for (int i = 0; i < count; i++)
        {
            float angle = turn * MathF.PI / 180 + i * MathF.Tau / count;
            float radius = i % 2 == 0 ? outer : inner;
            points[2 * i] = x + radius * MathF.Sin(angle);
            points[2 * i + 1] = y - radius * MathF.Cos(angle);
        }
        return Polygon(points);
    }

    /// <summary>Combines many shapes for filling only: inner borders remain, but it costs a fraction of joining them with +.</summary>
    public static Outline Heap(IEnumerable<Outline> shapes) => Make(path =>
    {
        foreach (var shape in shapes) path.AddPath(shape.Path, SKPathAddMode.Append);
    });

    // ---- operations ----

    public static Outline operator +(Outline a, Outline b) => a.Combine(b, SKPathOp.Union);
    public static Outline operator -(Outline a, Outline b) => a.Combine(b, SKPathOp.Difference);
    public static Outline operator &(Outline a, Outline b) => a.Combine(b, SKPathOp.Intersect);

    public Outline Move(float x, float y) => Apply(SKMatrix.CreateTranslation(x, y));
    public Outline Scale(float factor, float x = 32, float y = 32) => Apply(SKMatrix.CreateScale(factor, factor, x, y));
    public Outline Stretch(float across, float down, float x = 32, float y = 32) => Apply(SKMatrix.CreateScale(across, down, x, y));

    /// <summary>Turned clockwise by degrees.</summary>
    public Outline Turn(float degrees, float x = 32, float y = 32) => Apply(SKMatrix.CreateRotationDegrees(degrees, x, y));

    /// <summary>This shape and its mirror image left and right of a line.</summary>
    public Outline Mirrored(float x = 32) => this + Stretch(-1, 1, x);

    /// <summary>Copies of this shape, turned around a point.</summary>
    public Outline Around(int copies, float x = 32, float y = 32)
    {
        var all = this;
        for (int i = 1; i < copies; i++) all += Turn(i * 360f / copies, x, y);
        return all;
    }

    /// <summary>The band that a pen of some width covers along the outline.</summary>
    public Outline Stroke(float width, bool round = true)
    {
        using var paint = new SKPaint
        {
            Style = SKPaintStyle.Stroke,
            StrokeWidth = width,
            StrokeCap = round ? SKStrokeCap.Round : SKStrokeCap.Butt,
            StrokeJoin = round ? SKStrokeJoin.Round : SKStrokeJoin.Miter,
        };
        var path = paint.GetFillPath(Path) ?? new SKPath();
        return new Outline(path.Simplify() ?? path);
    }

    /// <summary>Larger on all sides, or smaller for a negative width.</summary>
    public Outline Grow(float width, bool round = true) =>
        width < 0 ? this - Stroke(-2 * width, round) : this + Stroke(2 * width, round);

    private Outline Apply(SKMatrix matrix)
    {
        var moved = new SKPath();
        Path.Transform(in matrix, moved);
        return new Outline(moved);
    }

    private Outline Combine(Outline other, SKPathOp operation) => new(Path.Op(other.Path, operation) ?? new SKPath(Path));

    private static Outline Make(Action<SKPathBuilder> build)
    {
        using var builder = new SKPathBuilder();
        build(builder);
        return new Outline(builder.Detach());
    }

    private static SKPoint[] Points(ReadOnlySpan<float> values)
    {
        var points = new SKPoint[values.Length / 2];
        for (int i = 0; i < points.Length; i++) points[i] = new SKPoint(values[2 * i], values[2 * i + 1]);
        return points;
    }
}
