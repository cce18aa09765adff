using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>
/// An abandoned car that is baked into the scenery: dented, rusty, on flat tires, with broken windows and something standing open.
/// Every stretch stores several of them, so it has far fewer vertices than the wrecks that stand on the road.
/// </summary>
public sealed class RoadsideWreck
{
    private static readonly uint[] paints = [0xb05038, 0x5fa0a4, 0xc4b690, 0x587498, 0xd0a448, 0x909490, 0x7c9058, 0xd8d4c8];
    private static readonly Clad rust = Clad.Of(0xa8663c, Cover.Rust), cabin = Clad.Of(0x40382f), glass = Clad.Of(0x9cc4cc),
        chrome = Clad.Of(0xb4b2aa, Cover.Rust), rubber = Clad.Of(0x2c2c30, Cover.Rubber);

    private readonly Roadside s;
    private readonly Rng rng;
    private readonly bool isBurnt, isPickup;
    private readonly Clad paint;

    /// <summary>Half the length and half the width, then the heights of the window sills and of the roof.</summary>
    private readonly float end, half, waist, roof;
    private readonly float cabinBack, cabinFront;

    public static void Add(Roadside s, Rng rng, bool isBurnt = false) => new RoadsideWreck(s, rng, isBurnt).Build();

    private RoadsideWreck(Roadside s, Rng rng, bool isBurnt)
    {
        (this.s, this.rng, this.isBurnt, isPickup) = (s, rng, isBurnt, rng.Chance(0.25f));
        paint = Clad.Of(isBurnt ? 0x948880 : rng.Pick(paints), Cover.Rust);
        (end, half, waist) = (rng.Range(2.15f, 2.55f), rng.Range(0.88f, 0.97f), rng.Range(0.76f, 0.88f));
        roof = waist + rng.Range(0.5f, 0.62f);
        (cabinBack, cabinFront) = (isPickup ? -0.2f : -end * 0.62f, end * 0.4f);
    }

    private void Build()
    {
        s.At(Matrix4x4.CreateRotationZ(rng.Range(-0.07f, 0.07f)) * Matrix4x4.CreateRotationX(rng.Range(-0.04f, 0.04f)), () =>
        {
            Body();
            Cabin();
            Trim();
        });
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            foreach (float z in (ReadOnlySpan<float>)[-0.62f * end, 0.64f * end])
            {
                if (rng.Chance(0.12f)) continue;
                // A flat tire is sunk into the ground. A burnt car has only its rims.
                s.Clad = isBurnt ? rust * 0.7f : rubber;
                s.Rod(new Vector3(side * (half - 0.2f), 0.22f, z), new Vector3(side * (half + 0.05f), 0.22f, z), isBurnt ? 0.27f : 0.37f,
                    -1, 7, hasEnd: true);
            }
    }

    /// <summary>Cross sections from tail to nose, each pushed out of line. Some panels have rusted through.</summary>
    private void Body()
    {
        ReadOnlySpan<float> stations = [-end, cabinBack, (cabinBack + cabinFront) / 2, cabinFront, end];
        var rings = new Vector3[stations.Length][];
        for (int i = 0; i < rings.Length; i++)
        {
            bool isEnd = i == 0 || i == rings.Length - 1;
            float wide = half * (isEnd ? 0.9f : 1), top = waist - (isEnd ? 0.12f : 0), z = stations[i];
            rings[i] = Array.ConvertAll<Vector3, Vector3>(
                [new(-wide, 0.16f, z), new(-wide, top - 0.2f, z), new(-wide * 0.88f, top, z),
                    new(wide * 0.88f, top, z), new(wide, top - 0.2f, z), new(wide, 0.16f, z)],
                point => point + rng.OnSphere() * (isEnd ? 0.12f : 0.06f));
        }
        for (int i = 0; i + 1 < rings.Length; i++)
            for (int k = 0; k < 5; k++)
            {
                bool isOpening = k == 2 && (i is 1 or 2 || i == 0 && isPickup);
                Panel(isOpening ? cabin : Worn(k is 0 or 4 ? 0.35f : 0.2f), rings[i][k], rings[i + 1][k], rings[i + 1][k + 1],
                    rings[i][k + 1]);
            }
        // On its side or roof, it shows its floor.
        if (s.IsTilted) Panel(rust * 0.5f, rings[0][0], rings[0][5], rings[^1][5], rings[^1][0]);
        foreach (var ring in (ReadOnlySpan<Vector3[]>)[rings[0], rings[^1]])
        {
            Panel(Worn(0.3f), ring[0], ring[1], ring[4], ring[5]);
            Panel(paint, ring[1], ring[2], ring[3], ring[4]);
        }
    }

    /// <summary>A sagging roof on pillars over the seats, with shards in the corners of the windshield and the rear window.</summary>
    private void Cabin()
    {
        float back = cabinBack + (isPickup ? 0.1f : 0.45f), front = cabinFront - 0.55f, wide = half * 0.86f, narrow = half * 0.74f;
        Vector3[] foot = [new(-wide, waist, cabinBack), new(wide, waist, cabinBack), new(wide, waist, cabinFront),
            new(-wide, waist, cabinFront)];
        Vector3[] top = [new(-narrow, roof, back), new(narrow, roof, back), new(narrow, roof, front), new(-narrow, roof, front)];
        top[rng.Range(0, 4)].Y -= rng.Range(0.08f, 0.28f);
        var thickness = new Vector3(0, 0.09f, 0);
        Panel(Worn(0.3f), top[0] + thickness, top[1] + thickness, top[2] + thickness, top[3] + thickness);
        for (int i = 0; i < 4; i++)
        {
            int next = (i + 1) % 4;
            Panel(paint, top[i], top[next], top[next] + thickness, top[i] + thickness);
            s.Rod(foot[i] - thickness, top[i] + thickness / 2, 0.08f, 0.06f, 3);
            if (isBurnt || i % 2 == 1) continue;
            Panel(glass, foot[i], top[i], Part(top[i], top[next]), Part(foot[i], top[next]));
            Panel(glass, foot[next], Part(foot[next], foot[i]), Part(foot[next], top[i]), top[next]);
        }
        s.Clad = isBurnt ? rust * 0.6f : Clad.Of(0x94604a);
        s.Block(new Vector3(0, waist - 0.05f, front - 0.45f), new Vector3(half * 1.3f, 0.32f, 0.16f));

        Vector3 Part(Vector3 from, Vector3 to) => Vector3.Lerp(from, to, rng.Range(0.15f, 0.55f));
    }

    private void Trim()
    {
        s.Clad = isBurnt ? rust : chrome;
        s.Beam(new Vector3(-half, 0.34f, -end - 0.1f), new Vector3(half, rng.Range(0.05f, 0.34f), -end - 0.16f), 0.14f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            foreach (int way in (ReadOnlySpan<int>)[-1, 1])
            {
                if (isBurnt || rng.Chance(0.25f)) continue;
                float near = side * half * 0.42f, far = side * half * 0.8f, z = way * (end + 0.09f);
                Panel(Clad.Of(way < 0 ? 0x9c2014u : 0xe0dcc4u), new(near, 0.46f, z), new(far, 0.46f, z), new(far, 0.6f, z),
                    new(near, 0.6f, z));
            }
        s.Clad = Worn(0.3f);
        if (rng.Chance(0.5f))
            s.At(Matrix4x4.CreateRotationX(-rng.Range(0.3f, 1f)) * Matrix4x4.CreateTranslation(0, waist, cabinFront + 0.1f), () =>
                s.Box(new Vector3(-half * 0.82f, 0, 0), new Vector3(half * 0.82f, 0.05f, end * 0.5f), hasBottom: true));
        else
            // The right door: on a parked car the left one would reach into the road.
            s.At(new Vector3(half, 0, cabinFront), -rng.Range(18f, 32f), () =>
                s.Box(new Vector3(-0.04f, 0.22f, -1.05f), new Vector3(0.04f, waist, 0)));
    }

    private Clad Worn(float rustChance) => (rng.Chance(isBurnt ? 0.55f : rustChance) ? rust : paint) * rng.Range(0.88f, 1.06f);

    /// <summary>A flat face that looks away from the middle of the car.</summary>
    private void Panel(Clad clad, Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        var normal = Vector3.Normalize(Vector3.Cross(c - a, d - b));
        s.Clad = clad;
        s.Sheet(a, b, c, d, Vector3.Dot(normal, (a + c) / 2 - new Vector3(0, 0.3f, 0)) < 0 ? -normal : normal);
    }
}
