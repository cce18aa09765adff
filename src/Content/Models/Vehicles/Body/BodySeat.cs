using System.Numerics;

namespace Sorvik.Content;

/// <summary>Finds mounting places on a body by raycasts along an axis.</summary>
internal static class BodySeat
{
    /// <summary>
    /// Projects a point onto the body along an axis, casting inwards from <paramref name="from"/>.
    /// If the ray misses, the point takes the depth of the nearest hit towards <paramref name="middle"/>.
    /// </summary>
    public static Vector3 On(RayTree body, Vector3 axis, float from, Vector2 place, Vector2 middle)
    {
        for (float share = 0; share < 1; share += 0.05f)
        {
            var start = Place(axis, Vector2.Lerp(place, middle, share), from);
            // A ray down the very middle might slip through between both halves.
            if (MathF.Abs(start.X) < 0.001f) start.X = 0.001f;
            float way = body.Hit(start, -axis, 8).Distance;
            if (float.IsFinite(way)) return Place(axis, place, from - way * (axis.X + axis.Y + axis.Z));
        }
        return Place(axis, place, from);
    }

    /// <summary>Builds a position from its two coordinates across an axis and its depth along it.</summary>
    public static Vector3 Place(Vector3 axis, Vector2 flat, float along) =>
        axis.X != 0 ? new Vector3(along, flat.Y, flat.X) : axis.Y != 0 ? new Vector3(flat.X, along, flat.Y) : new Vector3(flat, along);
}
