using System.Numerics;
using System.Runtime.InteropServices;

namespace Sorvik.Engine;

/// <summary>
/// Collects an object's axis-aligned rectangles, clips them to its groups, and submits them together.
/// One instance is enough, because everything is drawn on the main thread.
/// </summary>
internal sealed class QuadWriter
{
    public static readonly QuadWriter Shared = new();

    private readonly List<Vertex> vertices = [];
    private readonly List<uint> indices = [];
    private Matrix4x4 place;
    private Vector4 window;
    private bool cuts;
    private float opacity;

    /// <summary>False when the object is completely hidden. <paramref name="shift"/> is a world offset for pixel snapping.</summary>
    public bool Begin(Node node, Vector2 shift = default)
    {
        vertices.Clear();
        indices.Clear();
        (opacity, window) = Group.Above(node);
        var scale = node.Scale;
        if (opacity <= 0 || scale.X == 0 || scale.Y == 0) return false;
        place = node.Matrix;
        place.M41 += shift.X;
        place.M42 += shift.Y;
        cuts = !float.IsNegativeInfinity(window.X) || !float.IsNegativeInfinity(window.Y);
        if (!cuts) return true;
        if (window.X >= window.Z || window.Y >= window.W) return false;
        // Rotated objects are not clipped: they are shown whole as long as their centre is visible.
        if (place.M12 != 0 || place.M21 != 0)
        {
            cuts = false;
            return place.M41 >= window.X && place.M41 <= window.Z && place.M42 >= window.Y && place.M42 <= window.W;
        }
        window = new Vector4((window.X - place.M41) / place.M11, (window.Y - place.M42) / place.M22,
            (window.Z - place.M41) / place.M11, (window.W - place.M42) / place.M22);
        if (window.X > window.Z) (window.X, window.Z) = (window.Z, window.X);
        if (window.Y > window.W) (window.Y, window.W) = (window.W, window.Y);
        return true;
    }

    /// <summary>
    /// Whether a rectangle of the object is completely visible; for shapes other than rectangles, which can't be clipped.
    /// </summary>
    public bool Shows(float left, float bottom, float right, float top) =>
        !cuts || left >= window.X && bottom >= window.Y && right <= window.Z && top <= window.W;

    public uint Color(Color color, out uint gain)
    {
        float brightest = Math.Max(color.R, Math.Max(color.G, color.B));
        gain = brightest <= 1 ? 0 : Math.Min(255, (uint)MathF.Ceiling((brightest - 1) * 64));
        float divisor = 1 + gain / 64f;
        gain <<= 24;
        return Pack.Unit(color.R / divisor, color.G / divisor, color.B / divisor, color.A * opacity);
    }

    /// <summary>Borders in the object's own units (y up), and where the picture's left, top, right and bottom lie in its texture.</summary>
    public void Add(float left, float bottom, float right, float top, float u0, float v0, float u1, float v1, uint color, uint surface)
    {
        if (cuts)
        {
            if (right <= window.X || left >= window.Z || top <= window.Y || bottom >= window.W) return;
            float across = (u1 - u0) / (right - left), down = (v1 - v0) / (top - bottom);
            if (left < window.X) (u0, left) = (u0 + (window.X - left) * across, window.X);
            if (right > window.Z) (u1, right) = (u1 - (right - window.Z) * across, window.Z);
            if (top > window.W) (v0, top) = (v0 + (top - window.W) * down, window.W);
            if (bottom < window.Y) (v1, bottom) = (v1 - (window.Y - bottom) * down, window.Y);
        }
        uint first = (uint)vertices.Count;
        vertices.Add(At(left, top, u0, v0, color, surface));
        vertices.Add(At(right, top, u1, v0, color, surface));
        vertices.Add(At(right, bottom, u1, v1, color, surface));
        vertices.Add(At(left, bottom, u0, v1, color, surface));
        AddTriangle(first, first + 1, first + 2);
        AddTriangle(first, first + 2, first + 3);
    }

    /// <summary>Adds a vertex for <see cref="AddTriangle"/>, for shapes other than rectangles.</summary>
    public uint AddCorner(float x, float y, float u, float v, uint color, uint surface)
    {
        vertices.Add(At(x, y, u, v, color, surface));
        return (uint)vertices.Count - 1;
    }

    public void AddTriangle(uint a, uint b, uint c)
    {
        indices.Add(a);
        indices.Add(b);
        indices.Add(c);
    }

    /// <summary>Submits what was added since the last call.</summary>
    public void Draw(DrawList list, Material material)
    {
        if (indices.Count > 0) list.Triangles(material, place, CollectionsMarshal.AsSpan(vertices), CollectionsMarshal.AsSpan(indices));
        vertices.Clear();
        indices.Clear();
    }

    private static Vertex At(float x, float y, float u, float v, uint color, uint surface) =>
        new() { Position = new Vector3(x, y, 0), Uv = new Vector2(u, v), Color = color, Surface = surface };
}
