using System.Numerics;

namespace Sorvik.Content;

/// <summary>
/// Maps points on a car to its paint textures. All cars are stretched onto one reference car (5 m long, 2 m wide, 1.2 m from sill to roof),
/// so that one pattern fits all. The texture's areas, from the top: the side (used for both), the top, and nose and tail.
/// </summary>
internal sealed class PaintMap(CarPlan car, float low, float high)
{
    public const float Length = 5, Width = 2, Height = 1.2f;

    /// <summary>
    /// Where the areas end, from the top of the texture. The border keeps them from bleeding into each other in the mipmaps.
    /// </summary>
    private const float SideEnd = 0.33f, TopEnd = 0.74f, Border = 0.006f;

    public enum Area { Side, Top, Nose, Tail }

    private static readonly Surface[] areas = [.. Enum.GetValues<Area>().Select(area => new Surface(new Vector3((int)area), -1))];
    private static readonly int[] numbers = [.. areas.Select(surface => surface.Number)];

    /// <summary>The marker surface for body paint that is mapped to one fixed area. The actual colours are applied later.</summary>
    public static Surface Paint(Area area) => areas[(int)area];

    /// <summary>Like the above, but each face picks its area by the direction it faces.</summary>
    public static readonly Surface AnyPaint = new(new Vector3(0.6f), -1);

    private static readonly int anyPaint = AnyPaint.Number;

    public static bool IsPaint(int surface) => surface == anyPaint || Array.IndexOf(numbers, surface) >= 0;

    public static Area AreaOf(in Solid.Face face)
    {
        if (face.Material != anyPaint) return (Area)Array.IndexOf(numbers, face.Material);
        var normal = face.Normal;
        if (normal.Y > 0.62f) return Area.Top;
        return MathF.Abs(normal.X) >= MathF.Abs(normal.Z) * 0.8f ? Area.Side : normal.Z > 0 ? Area.Nose : Area.Tail;
    }

    public Vector2 Place(Vector3 p, Area area)
    {
        // A small margin keeps texts and numbers from being cut off at the ends of the car.
        float along = 0.01f + 0.98f * (p.Z - car.Shape.Tail) / (car.Shape.Nose - car.Shape.Tail);
        float up = (p.Y - low) / (high - low), across = 0.5f + p.X / (2 * MathF.Max(car.Front.OuterX, car.Rear.OuterX));
        return Place(area, area switch
        {
            Area.Side => new Vector2(along, up),
            Area.Top => new Vector2(along, across),
            _ => new Vector2(across, up),
        });
    }

    /// <summary>Converts a point in an area (0 to 1, from its lower left corner) to texture coordinates.</summary>
    public static Vector2 Place(Area area, Vector2 p)
    {
        var (from, size) = Bounds(area);
        p = Vector2.Clamp(p, Vector2.Zero, Vector2.One);
        return from + new Vector2(p.X, 1 - p.Y) * size;
    }

    public static (Vector2 From, Vector2 Size) Bounds(Area area)
    {
        var (left, top, right, bottom) = area switch
        {
            Area.Side => (0f, 0f, 1f, SideEnd),
            Area.Top => (0, SideEnd, 1, TopEnd),
            Area.Nose => (0, TopEnd, 0.5f, 1),
            _ => (0.5f, TopEnd, 1, 1),
        };
        return (new Vector2(left + Border, top + Border), new Vector2(right - left - 2 * Border, bottom - top - 2 * Border));
    }

    /// <summary>The point on the reference car that a pixel shows, so that noise continues from one area to the next.</summary>
    public static Vector3 OnModel(Vector2 uv)
    {
        var area = uv.Y < SideEnd ? Area.Side : uv.Y < TopEnd ? Area.Top : uv.X < 0.5f ? Area.Nose : Area.Tail;
        var (from, size) = Bounds(area);
        var p = (uv - from) / size;
        const float Belt = 0.72f; // where side and top meet
        return area switch
        {
            Area.Side => new Vector3(1, (1 - p.Y) * Height, p.X * Length),
            Area.Top => new Vector3((1 - p.Y) * Width - 1, Belt, p.X * Length),
            Area.Nose => new Vector3(p.X * Width - 1, (1 - p.Y) * Height, Length),
            _ => new Vector3(p.X * Width - 1, (1 - p.Y) * Height, 0),
        };
    }
}
