using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Points on curves and lines, and tests with a tolerance.</summary>
public static partial class Util
{
    public static bool Approx(float val, float about, float range) => MathF.Abs(val - about) < range;

    public static bool Approx(Vector3 val, Vector3 about, float range) => Vector3.DistanceSquared(val, about) < range * range;

    /// <summary>A curve from P1 to P2 that leaves along T1 and arrives along T2.</summary>
    public static Vector3 Hermite(Vector3 P1, Vector3 T1, Vector3 P2, Vector3 T2, float t)
    {
        float t2 = t * t, t3 = t2 * t;
        return P1 * (2 * t3 - 3 * t2 + 1) + P2 * (3 * t2 - 2 * t3) + T1 * (t3 - 2 * t2 + t) + T2 * (t3 - t2);
    }

    /// <summary>
    /// A smooth path through all points. Segment n runs from point n to the next and needs a neighbour on each side,
    /// so the first is 1 and the last is the number of points less 3.
    /// </summary>
    public static Vector3 ComputeSplinePoint(float t, int segmentNumber, Vector3[]? controlPoints)
    {
        if (controlPoints is not { Length: > 3 }) return Vector3.Zero;
        var (before, from) = (controlPoints[segmentNumber - 1], controlPoints[segmentNumber]);
        var (to, behind) = (controlPoints[segmentNumber + 1], controlPoints[segmentNumber + 2]);
        return Hermite(from, (to - before) * 0.5f, to, (behind - from) * 0.5f, t);
    }

    /// <summary>The foot of the perpendicular from a point on the endless line through two others.</summary>
    public static Vector3 NearestPoint(Vector3 lineStart, Vector3 lineEnd, Vector3 point) =>
        Along(lineStart, lineEnd, point, float.NegativeInfinity, float.PositiveInfinity);

    /// <summary>The same, but never beyond the two ends.</summary>
    public static Vector3 NearestPointStrict(Vector3 lineStart, Vector3 lineEnd, Vector3 point) =>
        Along(lineStart, lineEnd, point, 0, Vector3.Distance(lineStart, lineEnd));

    private static Vector3 Along(Vector3 start, Vector3 end, Vector3 point, float least, float most)
    {
        var direction = Vector3.Normalize(end - start);
        return start + direction * Math.Clamp(Vector3.Dot(point - start, direction), least, most);
    }

    /// <summary>Degrees from the first direction to the second, below 0 when the second lies clockwise of the first.</summary>
    public static float Angle(Vector2 first, Vector2 second)
    {
        float cross = first.X * second.Y - first.Y * second.X;
        float angle = MathF.Atan2(MathF.Abs(cross), Vector2.Dot(first, second)) * Angles.ToDegrees;
        return cross < 0 ? -angle : angle;
    }
}
