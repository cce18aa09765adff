using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>One memorable landmark for each desert stretch.</summary>
internal static class DesertLandmarks
{
    private static readonly Clad steel = Clad.Of(0xa8a49a, Cover.Rust), white = Clad.Of(0xd8d4c8, Cover.Paint),
        dark = Clad.Of(0x3c3e40, Cover.Rust);

    private static readonly (float X, float Z, float Radius, Action<Roadside, Rng> Build)[] all =
    [
        (-17, 88, 8, WaterTower),
        (20, 92, 13, Garage),
        (24, 84, 14, Plane),
        (-19, 90, 9, Dinosaur),
        (21, 86, 10, PumpJack),
        (-21, 84, 11, Hoodoos),
        (34, 92, 14, Dish),
        (-18, 92, 9, Windmill),
    ];

    public static void Add(Stretch stretch, int variant)
    {
        var (x, z, radius, build) = all[variant % all.Length];
        stretch.Level(x, z, radius, 0.2f);
        stretch.Scenery.At(new Vector3(x, 0, z), 0, () => build(stretch.Scenery, stretch.Rng));
    }

    /// <summary>A water tower whose shadow lies across the road.</summary>
    private static void WaterTower(Roadside s, Rng rng)
    {
        s.Clad = dark * 1.3f;
        for (int i = 0; i < 4; i++)
        {
            float x = i % 2 * 2 - 1, z = i / 2 * 2 - 1;
            s.Beam(new Vector3(x * 3.2f, 0, z * 3.2f), new Vector3(x * 2, 11, z * 2), 0.3f);
            s.Beam(new Vector3(x * 2.8f, 4, z * 2.8f), new Vector3(-x * 2.4f, 7.6f, z * 2.4f), 0.09f);
            s.Beam(new Vector3(x * 2.8f, 4, z * 2.8f), new Vector3(x * 2.4f, 7.6f, -z * 2.4f), 0.09f);
        }
        s.Clad = steel;
        s.Rod(new Vector3(0, 16, 0), new Vector3(0, 10.6f, 0), 3.4f, -1, 14, hasEnd: true);
        s.Rod(new Vector3(0, 16, 0), new Vector3(0, 18, 0), 3.6f, 0.1f, 14);
        s.Rod(new Vector3(0, 0, 0), new Vector3(0, 10.7f, 0), 0.25f, -1, 6);
        s.Clad = Clad.Of(0xa83a28, Cover.Rust);
        s.Rod(new Vector3(0, 12.2f, 0), new Vector3(0, 13.9f, 0), 3.45f, -1, 14);
    }

    private static void Garage(Roadside s, Rng rng)
    {
        s.Clad = Clad.Of(0xcfc4a8, Cover.Concrete);
        s.Box(new Vector3(-2, 0, -5.5f), new Vector3(7, 4, 5.5f), 0.08f);
        s.Clad = Clad.Of(0xb8402c, Cover.Paint);
        s.Box(new Vector3(-2.4f, 3.7f, -5.9f), new Vector3(7.4f, 4.6f, 5.9f), 0.06f);
        s.Clad = Clad.Of(0x223034);
        s.Sheet(new(-2.03f, 0.9f, -4.6f), new(-2.03f, 0.9f, -0.4f), new(-2.03f, 3, -0.4f), new(-2.03f, 3, -4.6f), -Vector3.UnitX);
        s.Clad = Clad.Of(0xa8a49a, Cover.Shutter);
        s.Board(new Vector3(-2.03f, 3.2f, 4.8f), new Vector3(0, 0, -3.8f), new Vector3(0, -3.2f, 0), Vector2.Zero, new Vector2(0.7f, 1));
        // A roof over two pumps.
        s.Clad = Clad.Of(0xe0d8c4, Cover.Paint);
        s.Box(new Vector3(-8.4f, 4.3f, -4), new Vector3(-2.2f, 4.8f, 4), 0.08f, hasBottom: true);
        s.Clad = steel;
        foreach (float z in (ReadOnlySpan<float>)[-2.6f, 2.6f]) s.Rod(new Vector3(-5.4f, 0, z), new Vector3(-5.4f, 4.4f, z), 0.16f, -1, 7);
        foreach (float z in (ReadOnlySpan<float>)[-1, 1])
        {
            s.Clad = Clad.Of(0xc84a30, Cover.Rust);
            s.Block(new Vector3(-5.4f, 0.1f, z), new Vector3(0.6f, 1.7f, 0.8f), 0.08f);
        }
        s.Clad = steel;
        s.Rod(new Vector3(-7.6f, 0, -7), new Vector3(-7.6f, 7.4f, -7), 0.16f, -1, 6);
        s.Clad = Clad.Of(0xf0e8d8, Cover.Posters, lamp: 0.6f);
        s.Board(new Vector3(-9.4f, 8.9f, -7.1f), new Vector3(3.6f, 0, 0), new Vector3(0, -2.6f, 0), new Vector2(0.504f, 0.504f),
            new Vector2(0.996f, 0.996f), bothSides: true);
    }

    private static void Plane(Roadside s, Rng rng)
    {
        void Hull(float from, float to, float radius, float end)
        {
            s.Clad = white;
            s.Rod(new Vector3(0, 0, from), new Vector3(0, 0, to), radius, end, 12);
            s.Clad = Clad.Of(0x2c5a78, Cover.Paint);
            s.Box(new Vector3(-radius - 0.03f, 0.05f, from), new Vector3(-radius + 0.1f, 0.4f, to), hasBottom: true);
            s.Clad = Clad.Of(0x1c2428);
            s.Rod(new Vector3(0, 0, from + 0.05f), new Vector3(0, 0, from - 0.02f), radius * 0.94f, -1, 12, hasEnd: true);
        }
        s.At(Matrix4x4.CreateRotationX(0.05f) * Matrix4x4.CreateRotationY(0.5f) * Matrix4x4.CreateTranslation(0, 1.5f, -4),
            () => Hull(-5, 5.5f, 1.9f, 1.9f));
        s.At(Matrix4x4.CreateRotationX(-0.16f) * Matrix4x4.CreateRotationY(0.9f) * Matrix4x4.CreateTranslation(5, 1.9f, 6.5f), () =>
        {
            Hull(-2, 7, 1.85f, 0.5f);
            s.Clad = Clad.Of(0xb83a28, Cover.Paint);
            s.Sheet(new(0, 0.8f, 3.5f), new(0, 0.8f, 7), new(0, 5.2f, 8), new(0, 5.2f, 6.3f), -Vector3.UnitX);
            s.Sheet(new(0.02f, 0.8f, 3.5f), new(0.02f, 0.8f, 7), new(0.02f, 5.2f, 8), new(0.02f, 5.2f, 6.3f), Vector3.UnitX);
        });
        s.Clad = white * 0.9f;
        s.At(Matrix4x4.CreateRotationZ(0.25f) * Matrix4x4.CreateRotationY(0.7f) * Matrix4x4.CreateTranslation(-3.5f, 0.3f, 2), () =>
            s.Frustum(new Vector3(-6, 0, -1.4f), new Vector3(6, 0.35f, 1.4f), 0.4f, 0.5f, 0.2f));
    }

    /// <summary>A dinosaur statue that once advertised a diner.</summary>
    private static void Dinosaur(Roadside s, Rng rng)
    {
        Clad skin = Clad.Of(0x6f9a58, Cover.Paint), belly = Clad.Of(0xd8c878, Cover.Paint);
        s.At(Vector3.Zero, 70, () =>
        {
            s.Clad = skin;
            s.Lump(new Vector3(0, 4.6f, 0), new Vector3(1.9f, 2.6f, 2.3f), 0.08f, 1, 1, flat: false, static up => 0.85f + 0.2f * up);
            s.Rod(new Vector3(0, 3.8f, -1.4f), new Vector3(0, 1, -7.5f), 1.5f, 0.1f, 9);
            s.Rod(new Vector3(0, 6.2f, 0.7f), new Vector3(0, 8.8f, 1.9f), 1.25f, 0.8f, 9);
            s.Box(new Vector3(-0.8f, 8.3f, 1), new Vector3(0.8f, 9.9f, 4.1f), 0.35f, hasBottom: true);
            s.Clad = belly;
            s.Box(new Vector3(-0.7f, 7.8f, 1.4f), new Vector3(0.7f, 8.25f, 3.8f), 0.12f, hasBottom: true);
            s.Clad = Clad.Of(0xf0ecdc);
            for (int i = 0; i < 5; i++)
                foreach (float side in (ReadOnlySpan<float>)[-0.66f, 0.66f])
                    s.Rod(new Vector3(side, 8.34f, 1.9f + i * 0.42f), new Vector3(side, 8, 1.9f + i * 0.42f), 0.09f, 0, 4);
            s.Clad = skin * 0.9f;
            foreach (float side in (ReadOnlySpan<float>)[-1.3f, 1.3f])
            {
                s.Rod(new Vector3(side, 4, -0.2f), new Vector3(side * 1.15f, 2.1f, 0.9f), 1, 0.6f, 8);
                s.Rod(new Vector3(side * 1.15f, 2.2f, 0.9f), new Vector3(side * 1.15f, 0, 0.1f), 0.55f, 0.4f, 7);
                s.Block(new Vector3(side * 1.15f, 0, 0.7f), new Vector3(1, 0.45f, 1.7f), 0.12f);
                s.Rod(new Vector3(side, 5.9f, 1.5f), new Vector3(side * 0.9f, 5.1f, 2.8f), 0.24f, 0.12f, 5);
            }
        });
        s.Clad = steel;
        s.Rod(new Vector3(4.6f, 0, -5), new Vector3(4.6f, 3, -5), 0.09f, -1, 5);
        Props.Picture(s, Sign.Diner, new Vector3(3.5f, 4.4f, -5.1f), new Vector3(2.2f, 0, 0), new Vector3(0, -1.6f, 0), lamp: 0.5f);
    }

    public static void PumpJack(Roadside s, Rng rng)
    {
        s.At(Vector3.Zero, 60, () =>
        {
            s.Clad = Clad.Of(0xa8482c, Cover.Rust);
            foreach (float side in (ReadOnlySpan<float>)[-0.8f, 0.8f])
            {
                s.Beam(new Vector3(side, 0, -1.4f), new Vector3(side * 0.3f, 5.6f, 0), 0.24f);
                s.Beam(new Vector3(side, 0, 1.4f), new Vector3(side * 0.3f, 5.6f, 0), 0.24f);
            }
            s.Beam(new Vector3(0, 6.6f, -4.6f), new Vector3(0, 4.9f, 4), 0.42f, 0.6f);
            s.Box(new Vector3(-0.35f, 5, -5.4f), new Vector3(0.35f, 7.6f, -4.3f), 0.12f, hasBottom: true);
            s.Clad = dark;
            s.Rod(new Vector3(0, 5.2f, -5), new Vector3(0, 0, -5), 0.05f, -1, 4);
            s.Rod(new Vector3(-0.6f, 1.9f, 3.7f), new Vector3(0.6f, 1.9f, 3.7f), 1.2f, -1, 10, hasEnd: true);
            s.Block(new Vector3(0, 0, 3.7f), new Vector3(1.6f, 1.3f, 2.2f), 0.1f);
        });
        for (int i = 0; i < 2; i++)
        {
            s.Clad = Clad.Of(0xc8c0ac, Cover.Rust);
            s.Rod(new Vector3(6.5f, 0, -4 + i * 5.4f), new Vector3(6.5f, 4.4f, -4 + i * 5.4f), 2.3f, -1, 14, hasEnd: true);
        }
    }

    /// <summary>Eroded pillars, each with a cap of harder stone.</summary>
    private static void Hoodoos(Roadside s, Rng rng)
    {
        for (int i = 0; i < 5; i++)
        {
            float height = rng.Range(6f, 13f), radius = height * 0.13f;
            var foot = new Vector3(rng.Range(-5f, 4f), -0.4f, i * 3.6f - 7);
            uint[] colors = [0xb5603e, 0xd98f5c, 0xc8744a, 0xe0a472];
            for (int ring = 0; ring < 4; ring++)
            {
                s.Clad = Clad.Of(colors[ring], Cover.Rock);
                float from = height * ring / 4, to = height * (ring + 1) / 4;
                s.Rod(foot + new Vector3(0, from, 0), foot + new Vector3(0, to, 0), radius * (1.5f - ring * 0.28f),
                    radius * (1.32f - ring * 0.28f), 8);
            }
            s.Clad = Clad.Of(0x9c5236, Cover.Rock);
            s.Lump(foot + new Vector3(0.2f, height + radius * 0.5f, 0), new Vector3(radius * 1.9f, radius * 0.9f, radius * 1.7f), 0.3f,
                i + 3, 1, flat: true, static up => 0.85f + 0.3f * MathF.Max(0, up));
        }
    }

    private static void Dish(Roadside s, Rng rng)
    {
        s.Clad = white * 0.9f;
        s.Block(Vector3.Zero, new Vector3(9, 3.4f, 9), 0.1f);
        s.Rod(new Vector3(0, 3, 0), new Vector3(0, 8.5f, 0), 2.6f, 1.7f, 10);
        // The rings of a dish antenna that faces up and back at the road.
        s.At(Matrix4x4.CreateRotationX(-0.75f) * Matrix4x4.CreateRotationY(-0.4f) * Matrix4x4.CreateTranslation(0, 12.5f, 0), () =>
        {
            for (int ring = 0; ring < 4; ring++)
                for (int i = 0; i < 16; i++)
                {
                    Vector3 At(int step, int k)
                    {
                        var (sin, cos) = MathF.SinCos(MathF.Tau * step / 16);
                        float radius = k * 2.7f;
                        return new Vector3(sin * radius, cos * radius, -radius * radius * 0.035f);
                    }
                    s.Clad = white * (0.86f + 0.07f * ((i + ring) % 2));
                    var (a, b, c, d) = (At(i, ring), At(i + 1, ring), At(i + 1, ring + 1), At(i, ring + 1));
                    var normal = Vector3.Normalize(new Vector3(-(a + c).X * 0.07f, -(a + c).Y * 0.07f, -1));
                    s.Sheet(a, b, c, d, normal);
                    s.Sheet(a, b, c, d, -normal);
                }
            s.Clad = dark;
            for (int i = 0; i < 3; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / 3);
                s.Beam(new Vector3(sin * 8, cos * 8, -2.2f), new Vector3(0, 0, -9), 0.16f);
            }
            s.Block(new Vector3(0, -0.6f, -9), new Vector3(1.2f, 1.2f, 1.2f), 0.1f);
        });
    }

    private static void Windmill(Roadside s, Rng rng)
    {
        s.Clad = Clad.Of(0x8c8478, Cover.Rust);
        for (int i = 0; i < 4; i++)
        {
            float x = i % 2 * 2 - 1, z = i / 2 * 2 - 1;
            s.Beam(new Vector3(x * 1.7f, 0, z * 1.7f), new Vector3(x * 0.25f, 11.5f, z * 0.25f), 0.12f);
            for (int level = 0; level < 3; level++)
            {
                float a = 1 - level * 0.28f;
                s.Beam(new Vector3(x * 1.55f * a, 1.5f + level * 3.3f, z * 1.55f * a),
                    new Vector3(-x * 1.55f * a, 1.5f + level * 3.3f, z * 1.55f * a), 0.07f);
            }
        }
        s.Clad = steel;
        for (int i = 0; i < 12; i++)
        {
            if (i is 3 or 8) continue;
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / 12);
            var (along, side) = (new Vector3(sin, cos, 0), new Vector3(cos, -sin, 0));
            var hub = new Vector3(0, 12, -0.7f);
            s.Sheet(hub + along * 0.6f - side * 0.15f, hub + along * 0.6f + side * 0.15f, hub + along * 2.6f + side * 0.5f,
                hub + along * 2.6f - side * 0.5f, -Vector3.UnitZ);
        }
        s.Clad = Clad.Of(0xb83a28, Cover.Rust);
        s.Sheet(new(-0.05f, 11.2f, 0.8f), new(-0.05f, 11.2f, 3.4f), new(-0.05f, 13, 3.4f), new(-0.05f, 12.6f, 0.8f), Vector3.UnitX);
        s.Clad = Clad.Of(0x8c7450, Cover.Planks);
        s.Rod(new Vector3(4, 0, 1), new Vector3(4, 1.1f, 1), 1.6f, -1, 12);
        // The tank is full, or the driver would look into an open shell.
        s.Clad = Clad.Of(0x4c6a68, Cover.Paint);
        s.Rod(new Vector3(4, 0.9f, 1), new Vector3(4, 1.02f, 1), 1.58f, -1, 12, hasEnd: true);
        // A barn with a collapsed roof.
        s.Clad = Clad.Of(0x8a4030, Cover.Planks);
        s.Box(new Vector3(-9, 0, 2), new Vector3(-2.5f, 3.6f, 9));
        s.Clad = Clad.Of(0x6a6058, Cover.Corrugated);
        s.Fin(new(-9.4f, 3.4f, 1.6f), new(-5.7f, 6, 1.6f), new(-5.7f, 5.2f, 9.4f), new(-9.4f, 3.4f, 9.4f));
        s.Fin(new(-5.7f, 6, 1.6f), new(-2.1f, 3.4f, 1.6f), new(-2.1f, 2.6f, 9.4f), new(-5.7f, 5.2f, 9.4f));
        s.Clad = Clad.Of(0x7c382a, Cover.Planks);
        s.Sheet(new(-9, 3.5f, 2), new(-2.5f, 3.5f, 2), new(-5.7f, 5.9f, 2), new(-5.7f, 5.9f, 2), -Vector3.UnitZ);
    }
}
