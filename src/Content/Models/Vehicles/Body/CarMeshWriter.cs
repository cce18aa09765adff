using System.Numerics;
using System.Runtime.InteropServices;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>Turns solids into meshes of vehicles: the painted faces first, then all others.</summary>
internal static class CarMeshWriter
{
    /// <summary>Marker values by which the shader recognises lamps, which glow more when the car brakes or it is dark.</summary>
    private const float TailLamp = 0.5f, HeadLamp = 1;

    /// <summary>How often the texture of worn metal fits into a metre.</summary>
    private const float GrungeScale = 0.9f;

    /// <param name="pivot">The place in the solid that becomes the origin of the mesh.</param>
    /// <param name="shade">The occluders, which should include the solid itself.</param>
    public static void Write(AssetOutput output, string name, Solid solid, Vector3 pivot, PaintMap? paint, RayTree shade)
    {
        var (corners, cornerOf) = Corners.Make(solid);
        float[] open = shade.Openness(corners, cornerOf, 24);

        var vertices = new List<Vertex>();
        var known = new Dictionary<(uint Corner, PaintMap.Area Area), uint>();
        List<uint> painted = [], plain = [];
        for (int i = 0; i < solid.Faces.Count; i++)
        {
            var face = solid.Faces[i];
            bool isPaint = PaintMap.IsPaint(face.Material);
            var area = isPaint ? PaintMap.AreaOf(face) : default;
            for (int k = 0; k < 3; k++)
            {
                uint corner = cornerOf[3 * i + k];
                ref uint at = ref CollectionsMarshal.GetValueRefOrAddDefault(known, (corner, area), out bool exists);
                if (!exists)
                {
                    at = (uint)vertices.Count;
                    var uv = isPaint ? paint!.Place(corners[corner].Position, area) : corners[corner].BoxUv * GrungeScale;
                    vertices.Add(Make(corners[corner], pivot, uv, isPaint ? null : Surface.At(face.Material), open[corner]));
                }
                (isPaint ? painted : plain).Add(at);
            }
        }
        output.Mesh<Vertex>(name, CollectionsMarshal.AsSpan(vertices), (uint[])[.. painted, .. plain], vertex => vertex.Position,
            new MeshPart(0, painted.Count), new MeshPart(painted.Count, plain.Count));
    }

    private static Vertex Make(in Corner corner, Vector3 pivot, Vector2 uv, Surface? surface, float open)
    {
        var own = surface ?? new Surface(Vector3.One, 0.2f);
        float lamp = own == Surface.TailLamp ? TailLamp : own == Surface.HeadLamp ? HeadLamp : 0;
        return new Vertex
        {
            Position = corner.Position - pivot,
            Normal = Pack.Normal(corner.Normal, own.Metal),
            Color = Pack.Unit(own.Color, own.Glow),
            Uv = uv,
            Surface = Pack.Unit(lamp, open, corner.Edge, own.Roughness),
            Lamps = Pack.Unit(0, 0, 0, 1),
        };
    }
}
