using System.Numerics;

namespace Sorvik.Engine;

public enum Fill { Right, Left, Up, Down, Clockwise }

/// <summary>A picture of which only a part is shown: bars, reload covers, round gauges that begin at the top.</summary>
public sealed class Gauge : Quad
{
    public Gauge() { }
    public Gauge(Image image, Vector2? size = null) : base(image, size) { }
    public Gauge(Color color, float width, float height) : base(color, width, height) { }

    /// <summary>0 shows nothing, 1 all of it.</summary>
    public float FilledShare { get; set; } = 1;

    public Fill Fill { get; set; } = Fill.Right;

    /// <summary>How far the cut end leans to the right at its top, in units; only for <see cref="Fill.Right"/>.</summary>
    public float Lean { get; set; }

    private protected override void Write(QuadWriter writer, uint color, uint surface)
    {
        float shown = Math.Clamp(FilledShare, 0, 1);
        if (shown <= 0) return;
        var (left, bottom, right, top) = Borders;
        var (u0, v0, u1, v1) = Image is { } image ? (image.Left, image.Top, image.Right, image.Bottom) : (Part.X, Part.Y, Part.Z, Part.W);
        switch (Fill)
        {
            case Fill.Right when Lean != 0 && shown < 1 && writer.Shows(left, bottom, right, top): WriteLeaning(); break;
            case Fill.Right:
                writer.Add(left, bottom, left + (right - left) * shown, top, u0, v0, u0 + (u1 - u0) * shown, v1, color, surface);
                break;
            case Fill.Left:
                writer.Add(right - (right - left) * shown, bottom, right, top, u1 - (u1 - u0) * shown, v0, u1, v1, color, surface);
                break;
            case Fill.Up:
                writer.Add(left, bottom, right, bottom + (top - bottom) * shown, u0, v1 - (v1 - v0) * shown, u1, v1, color, surface);
                break;
            case Fill.Down:
                writer.Add(left, top - (top - bottom) * shown, right, top, u0, v0, u1, v0 + (v1 - v0) * shown, color, surface);
                break;
            default: WriteRound(); break;
        }

        void WriteLeaning()
        {
            float end = -1 + 2 * shown, lean = Lean / (right - left);
            uint topRight = Corner(Math.Min(1, end + lean), 1), bottomRight = Corner(Math.Max(-1, end - lean), -1);
            uint bottomLeft = Corner(-1, -1), topLeft = Corner(-1, 1);
            writer.AddTriangle(topLeft, topRight, bottomRight);
            writer.AddTriangle(topLeft, bottomRight, bottomLeft);
        }

        void WriteRound()
        {
            uint middle = Corner(0, 0), last = Corner(0, 1);
            // Walks around the border of a square in eighths of a turn, up to the angle that is shown.
            for (int eighth = 1; eighth <= 8; eighth++)
            {
                float until = Math.Min(eighth / 8f, shown) * MathF.Tau;
                float x = MathF.Sin(until), y = MathF.Cos(until), longest = Math.Max(MathF.Abs(x), MathF.Abs(y));
                uint next = Corner(x / longest, y / longest);
                writer.AddTriangle(middle, last, next);
                last = next;
                if (eighth / 8f >= shown) return;
            }
        }

        uint Corner(float x, float y) => writer.AddCorner(
            (left + right + x * (right - left)) / 2, (bottom + top + y * (top - bottom)) / 2,
            (u0 + u1 + x * (u1 - u0)) / 2, (v0 + v1 - y * (v1 - v0)) / 2, color, surface);
    }
}
