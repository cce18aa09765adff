using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Puts the triangles of a see-through mesh in the order from far to near, once, for a camera that looks along the road.</summary>
public sealed class SortPolygonsInTransparentMesh : Component
{
    private const float DepthWeight = 100;

    public void SortPolys()
    {
        if (Node.Get<MeshRenderer>()?.Mesh is not { } mesh) return;
        mesh.Indices =
        [
            .. mesh.Indices.Chunk(3).OrderByDescending(corners => Key(mesh.Vertices[corners[0]].Position))
                .SelectMany(static corners => corners)
        ];
    }

    private static float Key(Vector3 corner) => DepthWeight * corner.Z + MathF.Abs(corner.X);
}
