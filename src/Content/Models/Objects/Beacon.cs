using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>The light around a pick-up: a ring on the road, and a column that is visible before the pick-up itself.</summary>
internal static class Beacon
{
    private const float RingRadius = 1.8f, ColumnHeight = 11, ColumnWidth = 1.5f;
    private const int RingSides = 20;

    private static readonly Material light = new("Sprite", "beacon");
    private static readonly Lazy<Mesh> full = new(static () => Build(withColumn: true)), small = new(static () => Build(withColumn: false));

    public static void Add(Node parent, Color color, bool isSmall) => new Node("Light", parent) { LocalPosition = new Vector3(0, 0.06f, 0) }
        .Add(new MeshRenderer(isSmall ? small.Value : full.Value, light)
        {
            CastsShadow = false,
            Look = Look.Plain with { Tint = (Vector4)color }
        });

    private static Mesh Build(bool withColumn)
    {
        var vertices = new List<Vertex>();
        var indices = new List<uint>();
        if (withColumn)
        {
            for (int i = 0; i <= RingSides; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / RingSides);
                foreach (var (radius, strength) in ((float, float)[])[(0.86f, 0), (0.95f, 0.55f), (1, 0)])
                    Point(new Vector3(sin, 0, cos) * (RingRadius * radius), new Vector2(0.5f), strength);
                if (i < RingSides)
                    for (uint k = 0; k < 2; k++) Quad((uint)i * 3 + k, (uint)i * 3 + k + 1, (uint)i * 3 + k + 4, (uint)i * 3 + k + 3);
            }
            // The upper half of a round glow, stretched: bright below, and soft at its sides and top. It also fades towards the road, on
            // which a near column would end in a hard line.
            uint first = (uint)vertices.Count;
            foreach (var (y, strength) in ((float, float)[])[(0, 0), (0.04f, 0.07f), (0.16f, 0.27f), (1, 0.27f)])
                foreach (float x in (ReadOnlySpan<float>)[0, 1])
                    Point(new Vector3((x - 0.5f) * ColumnWidth, y * ColumnHeight, 0), new Vector2(x, 0.5f - y / 2), strength);
            for (uint row = first; row < first + 6; row += 2) Quad(row, row + 2, row + 3, row + 1);
        }
        else
        {
            foreach (var (x, z) in ((float, float)[])[(-1, -1), (-1, 1), (1, 1), (1, -1)])
                Point(new Vector3(x, 0, z) * 1.1f, new Vector2(x + 1, z + 1) / 2, 0.35f);
            Quad(0, 1, 2, 3);
        }
        return new Mesh([.. vertices], [.. indices]);

        void Point(Vector3 place, Vector2 uv, float strength) => vertices.Add(new Vertex
        {
            Position = place,
            Normal = Pack.Normal(Vector3.UnitY),
            Color = Pack.Unit(1, 1, 1, strength),
            Uv = uv,
            Surface = Pack.Unit(1, 0, 0, 0),
        });

        void Quad(uint a, uint b, uint c, uint d) => indices.AddRange([a, b, c, a, c, d]);
    }
}
