/*
 * Draws both eyes as one mesh of two glowing quads, built on first use and then shared by every
 * node that Build equips. Build puts the renderer on a child node and hands the same renderer to
 * GreenEye, together with the point that the mesh is centred on.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>Two green lights that are visible in the dark long before the zombie is.</summary>
internal static class GlowingEyes
{
    private const float Halo = 0.10f;

    private static readonly Material material = new("Glow", "eyes") { Color = Color.Rgb(0x6aff38) };

    /// <summary>
    /// The mesh is laid out relative to this point and GreenEye receives it too, so both must keep
    /// using the same value.
    /// </summary>
    private static Vector3 Middle => FigureBuild.Of(FigureKind.Normal).Eye(1) with { X = 0 };

    private static readonly Lazy<Mesh> pair = new(static () =>
    {
        var build = FigureBuild.Of(FigureKind.Normal);
        var vertices = new List<Vertex>();
        var indices = new List<uint>();
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            uint first = (uint)vertices.Count;
            // Each corner is also its UV, which is therefore 0 at the eye's centre; the quad is
            // 0.2 wide.
            foreach (var (x, y) in ((float, float)[])[(-1, -1), (1, -1), (1, 1), (-1, 1)])
                vertices.Add(new Vertex
                {
                    Position = build.Eye(side) - Middle + new Vector3(x * Halo, y * Halo, 0.03f),
                    Normal = Pack.Normal(Vector3.UnitZ),
                    Color = Pack.Unit(1, 1, 1, 1),
                    Uv = new Vector2(x, y),
                });
            indices.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        }
        return new Mesh([.. vertices], [.. indices]) { Name = "eyes" };
    });

    public static void Build(Node node)
    {
        var eyes = new MeshRenderer(pair.Value, material) { CastsShadow = false };
        node.Add(new KeepAttached());
        new Node("Eyes", node).Add(eyes);
        node.Add(new GreenEye { eyeRenderers = [eyes], middle = Middle });
    }
}
