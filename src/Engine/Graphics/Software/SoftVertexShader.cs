/*
 * Computes each vertex from its inputs alone and keeps no state, so the workers of TriangleSieve
 * can run it in parallel.
 */
using System.Numerics;

namespace Sorvik.Engine;

/// <summary>Applies an instance's transform and look to its vertices, as the vertex shader does on a graphics card.</summary>
internal static class SoftVertexShader
{
    public static Vertex Run(in Vertex vertex, in Instance copy)
    {
        var moved = vertex;
        var place = new Vector4(vertex.Position, 1);
        moved.Position = new Vector3(Vector4.Dot(place, copy.RowX), Vector4.Dot(place, copy.RowY), Vector4.Dot(place, copy.RowZ));
        // Moving alone changes only the rows' W, while any real rotation takes a diagonal entry
        // below 1.
        if (copy.RowX.X != 1 || copy.RowY.Y != 1 || copy.RowZ.Z != 1) moved.Normal = Turn(vertex.Normal, copy);
        if (copy.Tint != Vector4.One) moved.Color = Pack.Unit(Pack.Open(vertex.Color) * copy.Tint);
        if (copy.Light != Vector4.UnitW)
        {
            var light = Pack.Open(vertex.Lamps) + copy.Light / 2;
            // The fourth channel is scaled, not added to: a top byte of 51 and a W of 0.5 give
            // 0.1.
            light.W = (vertex.Lamps >> 24) / 255f * copy.Light.W;
            moved.Lamps = Pack.Unit(light);
        }
        return moved;
    }

    private static uint Turn(uint packed, in Instance copy)
    {
        // With W at 0, the instance's translation drops out.
        var normal = new Vector4(Pack.OpenNormal(packed), 0);
        var turned = new Vector3(Vector4.Dot(normal, copy.RowX), Vector4.Dot(normal, copy.RowY), Vector4.Dot(normal, copy.RowZ));
        float length = turned.Length();
        // The top byte is carried over unchanged; a zero length would divide by zero.
        return length > 0 ? Pack.Normal(turned / length) | packed & 0xff000000 : packed;
    }
}
