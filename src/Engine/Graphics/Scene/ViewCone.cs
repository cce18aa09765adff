using System.Numerics;

namespace Sorvik.Engine;

/// <summary>A camera's view frustum, for culling. Every test allows for the bend of the road.</summary>
internal readonly struct ViewCone
{
    private readonly Vector3 eye, right, up, forward;
    private readonly Vector2 bend, slope, half, widen;
    private readonly float near, far, bendLength, mirror;

    /// <param name="mirrored">Everything is seen below the road, as in a puddle.</param>
    public ViewCone(Camera camera, bool mirrored = false)
    {
        mirror = mirrored ? -1 : 1;
        (eye, right, up, forward) = (camera.Node.Position, camera.Node.Right, camera.Node.Up, camera.Node.Forward);
        (near, far) = (camera.Near, camera.Far);
        var projection = camera.Projection;
        var size = new Vector2(1 / projection.M11, 1 / projection.M22);
        if (camera.Orthographic) (half, widen) = (size, Vector2.One);
        else
        {
            (slope, bend) = (size, Bend.Amount);
            widen = new Vector2(MathF.Sqrt(1 + size.X * size.X), MathF.Sqrt(1 + size.Y * size.Y));
        }
        bendLength = bend.Length();
    }

    /// <summary>Distance along the camera's axis.</summary>
    public float Depth(Vector3 place) => Vector3.Dot(place - eye, forward);

    /// <summary>Whether a sphere, given in unbent world space, may be visible.</summary>
    public bool Sees(Vector3 center, float radius)
    {
        if (float.IsInfinity(radius)) return true;
        center.Y *= mirror;
        if (bendLength > 0)
        {
            float k = (center.Z - eye.Z) / 100, reach = radius / 100;
            center += new Vector3(bend * (k * k), 0);
            // The near and the far side of the sphere are bent by different amounts.
            radius += bendLength * (2 * MathF.Abs(k) + reach) * reach;
        }
        var way = center - eye;
        float depth = Vector3.Dot(way, forward);
        if (depth < near - radius || depth > far + radius) return false;
        var limit = half + slope * depth + widen * radius;
        return MathF.Abs(Vector3.Dot(way, right)) <= limit.X && MathF.Abs(Vector3.Dot(way, up)) <= limit.Y;
    }
}
