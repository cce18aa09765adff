/*
 * Gathers flat coloured shapes in one vertex list and one index list, and turns them into a single
 * mesh. Polygon and Ring append their corners, index them from the vertex count before they began,
 * then raise the shared depth; Oval goes through Polygon. Call order decides what covers what, and
 * Make comes last because it copies the lists as they are.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>Builds a sign from flat glowing shapes, each in front of the previous ones. It is viewed from its forward side.</summary>
internal sealed class FlatDrawing
{
    /// <summary>The depth between two shapes: enough to avoid z-fighting from far away.</summary>
    private const float Step = 0.012f;
    private const int Corners = 24;

    private readonly List<Vertex> vertices = [];
    private readonly List<uint> indices = [];
    private float depth;

    /// <summary>A convex polygon, with its corners counter-clockwise.</summary>
    public FlatDrawing Polygon(uint color, params ReadOnlySpan<(float X, float Y)> corners)
    {
        uint first = (uint)vertices.Count;
        foreach (var (x, y) in corners) Add(color, x, y);
        // A fan around the first corner, hence the need for a convex shape: four corners give (0,
        // 1, 2) and (0, 2, 3).
        for (uint i = 2; i < corners.Length; i++) indices.AddRange([first, first + i - 1, first + i]);
        depth += Step;
        return this;
    }

    /// <summary>
    /// Width and height count from the centre, so 0.74 gives an oval 1.48 across.
    /// </summary>
    public FlatDrawing Oval(uint color, float x, float y, float width, float height)
    {
        Span<(float, float)> corners = stackalloc (float, float)[Corners];
        for (int i = 0; i < Corners; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Corners);
            corners[i] = (x + cos * width, y + sin * height);
        }
        return Polygon(color, corners);
    }

    public FlatDrawing Ring(uint color, float inner, float outer)
    {
        uint first = (uint)vertices.Count;
        // Goes one step past the full circle: the 25th pair repeats the first, so that the last
        // quad's i + 3 exists.
        for (int i = 0; i <= Corners; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Corners);
            Add(color, cos * inner, sin * inner);
            Add(color, cos * outer, sin * outer);
        }
        for (uint i = first; i < first + 2 * Corners; i += 2) indices.AddRange([i, i + 1, i + 3, i, i + 3, i + 2]);
        depth += Step;
        return this;
    }

    public Mesh Make() => new([.. vertices], [.. indices]);

    private void Add(uint color, float x, float y) => vertices.Add(new Vertex
    {
        Position = new Vector3(x, y, depth),
        Normal = Pack.Normal(Vector3.UnitZ),
        Color = Pack.Unit(((Vector4)Color.Rgb(color)).AsVector3(), 1),
        Surface = Pack.Bytes(0, 255, 255, 0),
    });
}
