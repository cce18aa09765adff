using System.Numerics;

namespace Sorvik.Engine;

/// <summary>Shapes that many things are drawn with.</summary>
public static class Meshes
{
    /// <summary>1 m by 1 m, lying on the ground with its middle at the origin; the picture's top is ahead.</summary>
    public static Mesh Flat { get; } = Square(Vector3.UnitX, Vector3.UnitZ, "flat");

    /// <summary>1 m by 1 m, upright, with its front facing -z.</summary>
    public static Mesh Standing { get; } = Square(Vector3.UnitX, Vector3.UnitY, "standing");

    private static Mesh Square(Vector3 right, Vector3 up, string name)
    {
        // With left-handed axes this points to the side from which the triangles are clockwise.
        var normal = Vector3.Cross(up, right);
        return new Mesh([Corner(-1, -1), Corner(-1, 1), Corner(1, 1), Corner(1, -1)], [0, 1, 2, 0, 2, 3]) { Name = name };

        Vertex Corner(float x, float y) => new()
        {
            Position = (right * x + up * y) / 2,
            Normal = Pack.Normal(normal),
            Color = Pack.Unit(1, 1, 1, 1),
            Uv = new Vector2(x + 1, 1 - y) / 2,
            Surface = Pack.Unit(0, 1, 0, 0),
            Lamps = Pack.Unit(0, 0, 0, 1),
        };
    }
}
