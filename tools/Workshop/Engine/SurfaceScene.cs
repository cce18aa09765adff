/*
 * Builds a studio view of ten balls, each showing one mix of colour, roughness and metal under
 * fixed lights. Build resets Bend, sets the light, places a camera, then walks a table of surfaces
 * and hangs a mesh from Ball on a node for each. Bare surfaces share one material and differ only
 * in what their vertices carry, while painted ones get a material of their own.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Workshop;

/// <summary>Balls of everything a vehicle is made of, in a studio.</summary>
internal static class SurfaceScene
{
    public static void Build()
    {
        Bend.Amount = default;
        Lighting.Current = new Lighting
        {
            SunDirection = Vector3.Normalize(new Vector3(-0.5f, 0.8f, -0.6f)),
            Sun = new Vector3(1.3f, 1.15f, 0.9f),
            Sky = new Vector3(0.22f, 0.28f, 0.36f),
            Ground = new Vector3(0.2f, 0.17f, 0.14f),
            Fog = Color.Rgb(0x42504e),
            FogTowardSun = Color.Rgb(0x42504e),
            Zenith = Color.Rgb(0x16201f),
            FogDistance = Lighting.NoFog,
        };
        // Balls stand at z 0 in rows at heights 2.2 and 1.05, so from z -9 and height 1.6 the
        // camera looks at about their middle.
        var camera = new Node("Camera") { Tag = "MainCamera", Position = new Vector3(0, 1.6f, -9), LocalEuler = new Vector3(6, 0, 0) };
        camera.Add(new Camera
        {
            FieldOfView = 30,
            Clear = ClearMode.Color,
            Background = Color.Rgb(0x2c3836),
            PostEffects = new PostEffects(),
        });

        var plain = new Material("Vehicle");
        plain.Switch("STUDIO", true);
        plain.Set("_Wear", RoadTextures.Detail());
        (uint Color, float Painted, float Rough, float Metal)[] surfaces =
        [
            (0xa02a14, 1, 0.2f, 0), (0x1f4f74, 1, 0.3f, 0), (0xd9961c, 1, 0.7f, 0), (0xb4b9be, 0, 0.14f, 1), (0x7b8086, 0, 0.42f, 0.8f),
            (0xc89b4a, 0, 0.3f, 1), (0x5e3622, 0, 0.9f, 0.1f), (0x1b1b1d, 0, 0.88f, 0), (0x0d1417, 0, 0.05f, 0), (0xd8cfb4, 0, 0.7f, 0),
        ];
        for (int i = 0; i < surfaces.Length; i++)
        {
            var (color, painted, rough, metal) = surfaces[i];
            var own = plain;
            if (painted > 0)
            {
                // Colour, age and seams belong to one ball. Setting them on the shared material
                // would change the bare balls too, so each painted ball works on a copy.
                own = plain.Copy();
                own.Switch("PAINT", true);
                own.Color = Color.Rgb(color);
                own.Set("_Age", rough * 2);
                own.Set("_Seams", new Texture(new Picture(1, 1, [128, 128, 128, 255])) { Mipmaps = false });
            }
            // Five balls to a row, counted from the middle. Both i % 5 and i / 5 are whole
            // numbers, so ball 7 gets column 2 and row 1, which is x 0 and y 1.05.
            new Node("Ball") { Position = new Vector3((i % 5 - 2) * 1.15f, i / 5 * -1.15f + 2.2f, 0) }
                .Add(new MeshRenderer(Ball(color, rough, metal), own));
        }
    }

    /// <summary>
    /// Makes a ball of radius 0.5 from 25 rings of 49 vertices. Roughness and metal are packed into
    /// the vertices, so a different surface needs a new mesh.
    /// </summary>
    private static Mesh Ball(uint color, float rough, float metal)
    {
        const int Rings = 24, Sides = 48;
        var vertices = new List<Vertex>();
        var indices = new List<uint>();
        for (int ring = 0; ring <= Rings; ring++)
            for (int side = 0; side <= Sides; side++)
            {
                // The angle runs from -90 degrees at ring 0 to 90 at ring 24, so rings go from
                // bottom to top. Here up is the height and flat the radius of the ring.
                var (up, flat) = MathF.SinCos((ring / (float)Rings - 0.5f) * MathF.PI);
                var (sin, cos) = MathF.SinCos(side * MathF.Tau / Sides);
                var normal = new Vector3(cos * flat, up, sin * flat);
                vertices.Add(new Vertex
                {
                    Position = normal / 2,
                    Normal = Pack.Normal(normal, metal),
                    Color = Pack.Unit(Color.Rgb(color) with { A = 0 }),
                    Surface = Pack.Unit(0, 0.6f + 0.4f * up, 0.1f, rough),
                    Lamps = Pack.Unit(0, 0, 0, 1),
                });
            }
        for (uint ring = 0; ring < Rings; ring++)
            for (uint side = 0; side < Sides; side++)
            {
                // A ring holds Sides + 1 vertices, the last on the same spot as the first, so the
                // strip closes without wrapping the index. Ring 0, side 0 gives low 0 and high 49,
                // hence the triangles 0, 49, 50 and 0, 50, 1.
                uint low = ring * (Sides + 1) + side, high = low + Sides + 1;
                indices.AddRange([low, high, high + 1, low, high + 1, low + 1]);
            }
        return new Mesh([.. vertices], [.. indices]);
    }
}
