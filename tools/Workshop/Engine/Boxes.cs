using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Workshop;

internal static class Boxes
{
    /// <summary>A cube of 1 m that stands on the ground. Its bevels share the vertices of the flat faces, so they shade round.</summary>
    public static Mesh Bevelled(float bevel, float glow = 0)
    {
        var vertices = new List<Vertex>();
        var indices = new List<uint>();
        Vector3[] faces = [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ];
        // The flat corner of each face at each corner of the cube, for the bevels between them.
        var corner = new Dictionary<(Vector3 Face, Vector3 Corner), uint>();
        foreach (var face in faces)
        {
            var up = MathF.Abs(face.Y) > 0.5f ? Vector3.UnitZ : Vector3.UnitY;
            var right = Vector3.Cross(face, up);
            uint first = (uint)vertices.Count;
            foreach (var (x, y) in ((float, float)[])[(-1, -1), (-1, 1), (1, 1), (1, -1)])
            {
                var flat = (right * x + up * y) * (0.5f - bevel) + face * 0.5f;
                corner[(face, face + right * x + up * y)] = (uint)vertices.Count;
                float low = flat.Y + 0.5f;
                vertices.Add(new Vertex
                {
                    Position = flat + new Vector3(0, 0.5f, 0),
                    Normal = Pack.Normal(face),
                    // Darker at the ground, where dirt gathers.
                    Color = Pack.Unit(new Vector3(0.72f + 0.28f * low), glow),
                    Uv = new Vector2(x, -y),
                    Surface = Pack.Bytes(2, (int)(255 * (0.6f + 0.4f * low)), 0, 0),
                    Lamps = Pack.Unit(0, 0, 0, 1),
                });
            }
            indices.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        }
        foreach (var a in faces)
            foreach (var b in faces)
            {
                var along = Vector3.Cross(a, b);
                if (along == Vector3.Zero) continue;
                uint a0 = corner[(a, a + b - along)], a1 = corner[(a, a + b + along)], b0 = corner[(b, a + b - along)];
                // Each pair of faces is visited twice, in both orders, and adds one triangle each time.
                indices.AddRange([a0, b0, a1]);
            }
        foreach (var x in faces[..2])
            foreach (var y in faces[2..4])
                foreach (var z in faces[4..])
                {
                    uint a = corner[(x, x + y + z)], b = corner[(y, x + y + z)], c = corner[(z, x + y + z)];
                    indices.AddRange(x.X * y.Y * z.Z > 0 ? [a, b, c] : [a, c, b]);
                }
        return new Mesh([.. vertices], [.. indices]) { Name = "box" };
    }
}
