using System.Numerics;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// Roadside scenes of the disaster: crashes, fires and abandoned posts. Each is built for the right side, x running outwards.
/// </summary>
public static class Mishaps
{
    /// <summary>A scene's distance from the middle of the road, and the room that it needs along the road.</summary>
    private const float Aside = 12.2f, Room = 6.5f;

    private const uint Soot = 0x2a2420;

    private static readonly Action<Stretch>[] others = [PileUp, LostPost, Freight];

    /// <summary>Spreads scenes evenly on changing sides; every third one burns.</summary>
    /// <param name="floor">The height of the pavement.</param>
    public static void Scatter(Stretch stretch, float from, float to, int count, float floor = 0)
    {
        // A fire's light must not reach into the neighbouring stretch.
        const float Margin = 15;
        var rng = stretch.Rng;
        int side = (int)stretch.Side(), first = rng.Range(0, others.Length);
        for (int i = 0; i < count; i++)
        {
            float z = from + Margin + (to - from - 2 * Margin) * (i + rng.Range(0.1f, 0.9f)) / count;
            if (rng.Chance(0.7f)) side = -side;
            if (!stretch.IsFree(side * Aside, z, 3)) continue;
            stretch.Reserve(side * Aside, z, Room);
            var build = i % 3 == 2 ? BurningCar : others[(first + i) % others.Length];
            stretch.Scenery.OnSide(side, () => stretch.Scenery.At(new Vector3(Aside, floor, z), 0, () => build(stretch)));
            // Skid marks where the vehicles have left the road.
            if (z - 16 > from) stretch.Mark(Mark.Skid1, side * 6.8f, z - 9, 2, 12, 180 + side * 20);
        }
    }

    /// <summary>Adds flames of that height, with their smoke and light.</summary>
    public static void Fire(Stretch stretch, Vector3 place, float height, float smoke)
    {
        var s = stretch.Scenery;
        s.Spot(RoadSpot.Kind.Smoke, place + new Vector3(0, height * 0.5f, 0.2f), smoke, Soot);
        s.Spot(RoadSpot.Kind.Fire, place, height);
        stretch.Lamps.Add(new Lamp(Vector3.Transform(place + new Vector3(-0.8f, 1.4f, 0), s.Place),
            Clad.Hex(0xff8430) * 1.5f, 8 + 2.4f * height));
    }

    public static void BurningCar(Stretch stretch, float turn, float smoke)
    {
        stretch.Scenery.At(Vector3.Zero, turn, () => RoadsideWreck.Add(stretch.Scenery, stretch.Rng, isBurnt: true));
        Fire(stretch, new Vector3(0, 1.2f, -0.4f), 1.8f, smoke);
    }

    private static void BurningCar(Stretch stretch) => BurningCar(stretch, stretch.Rng.Range(-35f, 35f), stretch.Rng.Range(13f, 22f));

    public static void FireBarrel(Stretch stretch)
    {
        Props.Barrel(stretch.Scenery, 0x6a4430);
        Fire(stretch, new Vector3(0, 0.95f, 0), 1.2f, 3.5f);
    }

    /// <summary>Three crashed cars, the middle one on its roof, and their scattered luggage.</summary>
    private static void PileUp(Stretch stretch)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        s.At(new Vector3(-0.6f, 0, -4), rng.Range(8f, 24f), () => RoadsideWreck.Add(s, rng));
        s.At(Matrix4x4.CreateRotationZ(2.8f) * Matrix4x4.CreateRotationY(-0.5f) * Matrix4x4.CreateTranslation(0.4f, 1.55f, 0.2f),
            () => RoadsideWreck.Add(s, rng));
        s.At(Matrix4x4.CreateRotationX(0.2f) * Matrix4x4.CreateRotationY(0.3f) * Matrix4x4.CreateTranslation(-0.3f, 0.4f, 4.2f),
            () => RoadsideWreck.Add(s, rng));
        s.Spot(RoadSpot.Kind.Smoke, new Vector3(0, 0.9f, -2.6f), 5, 0xe8e4dc);
        s.As(DetailLevel.Low, () =>
        {
            for (int i = 0; i < 5; i++)
            {
                s.Clad = Clad.Of(rng.Pick([0xa84a38u, 0x4a7a80u, 0xd8a84cu, 0xd8d0bcu]), Cover.Paint);
                s.At(new Vector3(rng.Range(-2.3f, -1.8f), 0, rng.Range(-7f, 3f)), rng.Range(0f, 180f), () =>
                    s.Block(Vector3.Zero, new Vector3(0.7f, 0.24f, 0.5f)));
            }
        });
    }

    /// <summary>An abandoned army post: sandbags, a tent and a warning sign.</summary>
    private static void LostPost(Stretch stretch)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        for (int row = 0; row < 3; row++)
            for (int i = 0; i < 5 - row; i++)
            {
                s.Clad = Clad.Of(0xc0a878) * rng.Range(0.82f, 1.08f);
                s.Lump(new Vector3(-1.9f + (i + row / 2f) * 0.8f, 0.17f + row * 0.3f, -4.5f), new Vector3(0.5f, 0.22f, 0.36f), 0.1f,
                    i, 0, flat: false, static up => 0.9f + 0.2f * up);
            }
        s.Clad = Clad.Of(0x78805a);
        s.Block(new Vector3(0.7f, -0.3f, 1.2f), new Vector3(3.2f, 1.8f, 5));
        s.Clad = Clad.Of(0x8c9468);
        s.Frustum(new Vector3(-1.05f, 1.5f, -1.4f), new Vector3(2.45f, 2.9f, 3.8f), 1.7f, 0, 0);
        s.Clad = Clad.Of(0x1c1e18);
        s.Sheet(new(0.1f, 0, -1.43f), new(1.3f, 0, -1.43f), new(0.9f, 1.9f, -1.43f), new(0.5f, 1.9f, -1.43f), -Vector3.UnitZ);
        for (int i = 0; i < 2; i++) s.At(new Vector3(-2.1f, 0, 0.5f + i * 3.3f), rng.Range(-5f, 5f), () => Props.Barrier(s, rng));
        s.At(new Vector3(-1.6f, 0, -5.4f), 0, () => Props.RoadSign(s, Sign.Biohazard, 1.5f));
        s.At(new Vector3(-1.5f, 0, -2.8f), 0, () => FireBarrel(stretch));
    }

    /// <summary>A container that slid off its truck, and the drums that were in it.</summary>
    private static void Freight(Stretch stretch)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        uint color = rng.Pick([0x2f8088u, 0x3f68a0u, 0xc8c0acu, 0x6f8a48u]);
        s.At(Matrix4x4.CreateRotationZ(-0.07f) * Matrix4x4.CreateRotationY(rng.Range(0.05f, 0.2f))
            * Matrix4x4.CreateTranslation(0.2f, -0.1f, 1), () =>
        {
            Props.Container(s, color, 8);
            s.Clad = Clad.Of(0x1a1816);
            s.Sheet(new(-1.05f, 0.2f, -4.02f), new(0, 0.2f, -4.02f), new(0, 2.4f, -4.02f), new(-1.05f, 2.4f, -4.02f), -Vector3.UnitZ);
        });
        for (int i = 0; i < 4; i++)
        {
            var lies = i % 2 == 0 ? Matrix4x4.Identity : Matrix4x4.CreateRotationX(-1.57f) * Matrix4x4.CreateTranslation(0, 0.3f, 0);
            s.At(new Vector3(-1.5f + i * 0.9f, 0, rng.Range(-6f, -4f)), rng.Range(-50f, 50f),
                () => s.At(lies, () => Props.Barrel(s, 0x5d7a74)));
        }
    }
}
