using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Sorts the triangles of a transparent mesh back to front, once, for a camera that looks along the road.</summary>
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
