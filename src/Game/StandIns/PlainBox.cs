/*
 * All boxes share one cube mesh with edges of length 1 and one material. Build makes the mesh
 * once, and Add creates the material along with the first box. Place and size of a box come from
 * its node, its colour from the tint in the renderer's Look.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Coloured boxes in place of models.</summary>
internal static class PlainBox
{
    private static readonly Mesh mesh = Build();
    private static Material? material;

    public static Node Add(Node parent, Vector3 center, Vector3 size, Vector4 tint)
    {
        var node = new Node("Box", parent) { LocalPosition = center, LocalScale = size };
        node.Add(new MeshRenderer(mesh, material ??= new Material("World")) { Look = Look.Plain with { Tint = tint } });
        return node;
    }

    private static Mesh Build()
    {
        var vertices = new List<Vertex>();
        var indices = new List<uint>();
        foreach (var normal in (Vector3[])[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ])
        {
            // Up must not be parallel to the normal, or the cross product would be zero; the top
            // and bottom faces therefore use Z.
            var up = MathF.Abs(normal.Y) > 0.5f ? Vector3.UnitZ : Vector3.UnitY;
            var right = Vector3.Cross(normal, up);
            uint first = (uint)vertices.Count;
            // Corners aren't shared between faces, because each face needs its own normal: 6 faces
            // give 24 vertices. For the normal (1, 0, 0), right is (0, 0, 1), and the first corner
            // is (0.5, -0.5, -0.5).
            foreach (var (x, y) in ((float, float)[])[(-1, -1), (-1, 1), (1, 1), (1, -1)])
                vertices.Add(new Vertex
                {
                    Position = (normal + right * x + up * y) / 2,
                    Normal = Pack.Normal(normal),
                    Color = Pack.Unit(1, 1, 1, 0),
                    Surface = Pack.Unit(0, 1, 0, 0),
                    Lamps = Pack.Unit(0, 0, 0, 1),
                });
            // Two triangles along the diagonal from corner 0 to corner 2. The order gives each
            // face the same winding, with the cross product of its edges along the normal;
            // changing it would turn the faces round.
            indices.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        }
        return new Mesh([.. vertices], [.. indices]);
    }
}
