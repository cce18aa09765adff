using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// What turret rides without a sky show behind the end of the road, all around the vehicle: one mesh of plain colours, which costs hardly
/// more than an empty background.
/// </summary>
internal static class Horizons
{
    /// <summary>A ride's camera sees no farther than 100 m.</summary>
    private const float Distance = 97, FarRow = 95, NearRow = 91;

    private static readonly Material material = new("Horizon");

    private static readonly Vector3[] lamps = [new(0.5f, 0.36f, 0.14f), new(0.42f, 0.33f, 0.18f), new(0.22f, 0.3f, 0.34f)];

    public static void Register()
    {
        Add(TurretHorizon.TownAtNight, static mesh =>
        {
            var random = new Rng(8);
            // The near row hides the feet of the far one.
            mesh.Houses(random, FarRow, (5, 10), bottom: 4, (10, 21), sky: 0.42f);
            mesh.Houses(random, NearRow, (7, 14), bottom: -3, (5, 12), sky: 0.12f);
        });
        // Above it the fog has the plain colour of the background.
        Add(TurretHorizon.Mist, static mesh => mesh.Mist(-0.04f, 0, 0.04f, 0.09f, 0.132f));
    }

    private static void Add(string name, Action<Painter> paint)
    {
        var mesh = new Lazy<Mesh>(() =>
        {
            var painter = new Painter();
            paint(painter);
            return painter.Finish();
        });
        Templates.Register(name, node => node.Add(new MeshRenderer(mesh.Value, material) { CastsShadow = false }));
    }

    private sealed class Painter
    {
        private readonly List<Vertex> vertices = [];
        private readonly List<uint> indices = [];

        public Mesh Finish() => new([.. vertices], [.. indices]);

        /// <summary>Rings at these slopes, each corner in the fog's colour in its direction.</summary>
        public void Mist(params ReadOnlySpan<float> slopes)
        {
            const int Sides = 32;
            for (int i = 0; i <= Sides; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / Sides);
                foreach (float slope in slopes) Corner(new Vector3(sin, slope, cos) * Distance, default, 0, 1, mist: 1);
                for (int k = 1; k < slopes.Length && i < Sides; k++)
                    Quad((uint)(i * slopes.Length + k - 1), (uint)(i * slopes.Length + k),
                        (uint)((i + 1) * slopes.Length + k), (uint)((i + 1) * slopes.Length + k - 1));
            }
        }

        /// <summary>A row of houses around the vehicle, with a window lit here and there.</summary>
        public void Houses(Rng random, float distance, (float, float) widths, float bottom, (float, float) heights, float sky)
        {
            for (float turn = 0; turn < MathF.Tau;)
            {
                float width = random.Range(widths.Item1, widths.Item2), height = random.Range(heights.Item1, heights.Item2);
                var wall = Matrix4x4.CreateTranslation(0, 0, distance) * Matrix4x4.CreateRotationY(turn);
                Face(wall, -width / 2, bottom, width, height - bottom, sky);
                Face(wall, random.Range(-0.4f, 0.2f) * width, height, 1.7f, random.Range(0.6f, 2.2f), sky);
                var panes = Matrix4x4.CreateTranslation(0, 0, -0.3f) * wall;
                for (float x = 0.9f - width / 2; x < width / 2 - 0.9f; x += 1.1f)
                    for (float y = MathF.Max(bottom + 2, 3.5f); y < height - 1; y += 1.4f)
                        if (random.Chance(0.1f)) Face(panes, x, y, 0.5f, 0.75f, sky, random.Pick(lamps), 0.5f);
                turn += width / distance;
            }
        }

        private void Face(in Matrix4x4 wall, float left, float bottom, float width, float height, float sky, Vector3 light = default,
            float shine = 0)
        {
            uint first = (uint)vertices.Count;
            foreach (var (x, y) in ((float, float)[])[(0, 0), (0, 1), (1, 1), (1, 0)])
                Corner(Vector3.Transform(new Vector3(left + x * width, bottom + y * height, 0), wall), light, shine, sky, mist: 0);
            Quad(first, first + 1, first + 2, first + 3);
        }

        private void Corner(Vector3 place, Vector3 light, float shine, float sky, float mist) => vertices.Add(new Vertex
        {
            Position = place,
            Color = Pack.Unit(light, shine),
            Surface = Pack.Unit(sky, mist, 0, 0),
        });

        private void Quad(uint a, uint b, uint c, uint d) => indices.AddRange([a, b, c, a, c, d]);
    }
}
