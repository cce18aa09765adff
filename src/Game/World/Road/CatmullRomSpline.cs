using System.Numerics;

namespace Sorvik.Game;

/// <summary>A smooth path over the ground. The first and the last control point only shape its ends.</summary>
public sealed class CatmullRomSpline
{
    /// <summary>In the order of the path, as (x, z).</summary>
    public List<Vector2> controlPoints = [];

    /// <summary>The end of the path; it begins at 0.</summary>
    public float GetMaxT() => controlPoints.Count - 3;

    public Vector3 GetPoint(float t)
    {
        int segment = (int)MathF.Floor(t);
        float rest = t - segment;
        // A whole t belongs to the segment that ends there, because the last point starts no segment.
        return segment >= 1 && rest == 0 ? GetPoint(1, segment - 1) : GetPoint(rest, segment);
    }

    public Vector3 GetPoint(float t, int segment)
    {
        var (p0, p1) = (controlPoints[segment], controlPoints[segment + 1]);
        var (p2, p3) = (controlPoints[segment + 2], controlPoints[segment + 3]);
        var point = 0.5f * (2 * p1 + (p2 - p0) * t + (2 * p0 - 5 * p1 + 4 * p2 - p3) * (t * t) + (3 * p1 - p0 - 3 * p2 + p3) * (t * t * t));
        return new Vector3(point.X, 0, point.Y);
    }
}
