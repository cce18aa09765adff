/*
 * Scatters 2000 boxes on both sides of a bent road and sets a camera above its near end. The boxes
 * share one mesh, made by Box, and one material; they differ in place, turn and tint, which makes
 * the scene a test of drawing many alike objects.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Workshop;

/// <summary>Two thousand boxes along a bent road.</summary>
internal static class RoadScene
{
    public static void Build()
    {
        // Static state: the bend applies beyond this method and stays until something else sets
        // it.
        Bend.Amount = new Vector2(6, 3);
        var camera = new Node("Camera") { Tag = "MainCamera", Position = new Vector3(0, 5.3f, -9), LocalEuler = new Vector3(15.5f, 0, 0) };
        camera.Add(new Camera { FieldOfView = 45, Far = 300, Background = new Color(0.6f, 0.7f, 0.8f), Clear = ClearMode.Color });

        var box = Box();
        var material = new Material("World");
        // The constant seed repeats the same layout on each run, so pictures and timings can be
        // compared.
        var random = new Rng(7);
        for (int i = 0; i < 2000; i++)
        {
            float side = random.Chance(0.5f) ? -1 : 1;
            new Node("Box")
            {
                // Distances of 6 to 40 on either side leave a strip 12 wide free along the middle.
                // The centre at height 0.5 rests the unit box on the ground.
                Position = new Vector3(side * random.Range(6f, 40f), 0.5f, random.Range(0f, 300f)),
                LocalEuler = new Vector3(0, random.Range(0f, 90f), 0),
            }.Add(new MeshRenderer(box, material) { Look = Look.Plain with { Tint = new Vector4(random.Range(0.4f, 1f), random.Range(0.4f, 1f), 0.5f, 1) } });
        }
    }

    private static Mesh Box()
    {
        var vertices = new List<Vertex>();
        var indices = new List<uint>();
        foreach (var normal in (Vector3[])[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ])
        {
            // The helper axis must not be parallel to the normal, or the cross product would be
            // zero and the face would collapse.
            var up = MathF.Abs(normal.Y) > 0.5f ? Vector3.UnitZ : Vector3.UnitY;
            var right = Vector3.Cross(normal, up);
            // Faces do not share vertices, because each needs its own normal for hard edges: 24
            // vertices and 36 indices in all. The second face starts at 4 and adds 4, 5, 6 and 4,
            // 6, 7.
            uint first = (uint)vertices.Count;
            foreach (var (x, y) in ((float, float)[])[(-1, -1), (-1, 1), (1, 1), (1, -1)])
                vertices.Add(new Vertex { Position = (normal + right * x + up * y) / 2, Normal = Pack.Normal(normal), Color = Pack.Unit(1, 1, 1, 0), Surface = Pack.Unit(0, 1, 1, 0) });
            indices.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        }
        return new Mesh([.. vertices], [.. indices]);
    }
}
