using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// The place where duels begin: a pit of sand between full stands, floodlights, banners and a gate. It lies behind the start of the road.
/// </summary>
internal static class Arena
{
    public const float GateZ = 126;
    private const float BackZ = 92;

    /// <summary>Where the sand gives way to asphalt, and where the road's lines begin to show.</summary>
    private const float SandTo = 142, LinesFrom = 140;

    /// <summary>Wood, bronze, silver, gold, diamond.</summary>
    private static readonly uint[] bannerColors = [0x8a5a2c, 0xd0682c, 0xc4ccd8, 0xf4b818, 0x38b8e8];

    private static readonly Clad steel = Clad.Of(0x6a6e70, Cover.Rust), bench = Clad.Of(0x9a7a50, Cover.Planks);

    /// <summary>The backdrop of a duel: a piece of desert whose road lies under sand until it reaches the tunnel.</summary>
    public static RoadModel Make()
    {
        var stretch = new Stretch(Land.Desert, Land.Tunnel, 1) { Ground = { Sand = SandAt } };
        Build(stretch);
        RoadMaker.Fill(stretch, Land.Desert, 0, Ground.Length, Road.eID.desert1);
        stretch.Marks.Clear();
        RoadMarks.Lines(stretch, LinesFrom, Ground.Length);
        // A tunnel's floor is lit by pairs of lamps before and behind the joint.
        foreach (float away in (ReadOnlySpan<float>)[-Ground.Length / 16, Ground.Length / 16])
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                Tunnel.Shine(stretch, new Vector3(side * 4.4f, 7.6f, Ground.Length + away), Clad.Hex(0xb0f0e4));
        Ruts(stretch);
        return RoadMaker.Light(stretch);
    }

    /// <summary>
    /// Wheels carry the sand out towards the tunnel, farthest in their own tracks. Where the arena ends there is none left, or it would end
    /// on a straight line: the tunnel has bare asphalt.
    /// </summary>
    private static float SandAt(float x, float z)
    {
        float ragged = 3.2f * SpaceNoise.Layers(new Vector3(x * 0.5f, 0, z * 0.16f), 3, 61)
            + 1.1f * SpaceNoise.At(new Vector3(x * 2.6f, 0, z * 1.1f), 62);
        return (1 - Ground.Smooth(SandTo - 2, SandTo + 2.5f, z + ragged)) * (1 - Ground.Smooth(Ground.Length - 2, Ground.Length, z));
    }

    private static void Build(Stretch stretch)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        for (int i = 0; i < 10; i++)
            foreach (float x in (ReadOnlySpan<float>)[-17, 17]) stretch.Reserve(x, 60 + i * 9, 9);
        for (int side = -1; side <= 1; side += 2)
        {
            for (float z = 70; z < 140; z += 11.5f) Stand(stretch, side, z);
            for (float z = 62; z < 148; z += 1.3f)
                s.OnSide(side, () =>
                {
                    // A wall of tyres, in two colours.
                    s.Clad = (int)(z / 2.6f) % 2 == 0 ? Clad.Of(0xb83a28, Cover.Rubber) : Clad.Of(0xd8d2c4, Cover.Rubber);
                    s.Rod(new Vector3(11, 0, z), new Vector3(11, 1.1f, z), 0.62f, -1, 7, hasEnd: true);
                });
            foreach (float z in (ReadOnlySpan<float>)[66, 98, 129]) Floodlight(stretch, side, z);
        }
        Gate(stretch, GateZ);
        Mouth(s);
        // The far end is closed by a wall of banners, which the camera of the intro looks at.
        Gate(stretch, BackZ);
        for (int i = 0; i < bannerColors.Length; i++)
        {
            Banner(s, new Vector3((i - 2) * 3.9f, 6.4f, BackZ + 1), i);
            Banner(s, new Vector3((i - 2) * 3.2f, 8.5f, GateZ - 1), i, length: 3.2f);
        }
        foreach (float x in (ReadOnlySpan<float>)[-9, 9])
            foreach (float z in (ReadOnlySpan<float>)[BackZ + 3, 108, GateZ - 3]) Brazier(stretch, x, z);
    }

    /// <summary>Wheel tracks of earlier duels.</summary>
    private static void Ruts(Stretch stretch)
    {
        var rng = stretch.Rng;
        for (int i = 0; i < 40; i++)
            stretch.Mark(rng.Chance(0.5f) ? Mark.Skid1 : Mark.Skid2, rng.Range(-6f, 6f), rng.Range(80f, 142f), 2.4f, rng.Range(8f, 13f),
                rng.Range(-25f, 25f), 0.45f);
    }

    /// <summary>The road begins with a tunnel, which has no front of its own: a wall with an arch round the tube.</summary>
    private static void Mouth(Roadside s)
    {
        const float Z = Ground.Length - 1.5f, Half = Tunnel.Half + 0.7f, High = 9.65f, Top = 12.6f;
        const int Steps = 12;
        s.Clad = Clad.Of(0xa89880, Cover.Concrete);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            s.OnSide(side, () =>
            {
                for (float x = Half; x < 30; x += 6) s.Box(new Vector3(x, 0, Z), new Vector3(x + 6, 11, Ground.Length), 0.1f);
                s.Box(new Vector3(0, High, Z), new Vector3(Half, Top, Ground.Length), 0.1f, hasBottom: true);
            });
        for (int i = 0; i < Steps; i++)
        {
            var (a, b) = (Rim(i), Rim(i + 1));
            s.Clad = Clad.Of(0xa89880, Cover.Concrete);
            s.Sheet(new(a, Z), new(b, Z), new(Corner(b), Z), new(Corner(a), Z), -Vector3.UnitZ);
            s.Clad *= 0.85f;
            s.Sheet(new(a, Z), new(b, Z), new(b, Ground.Length), new(a, Ground.Length), new Vector3(-Vector2.Normalize(a + b), 0));
        }
        // The tunnel's light reaches as far as this frame, and would end on the bare wall.
        s.Clad = Clad.Of(0x9c3a2a, Cover.Rust);
        s.Shade = Shade.None;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            s.OnSide(side, () =>
            {
                s.Box(new Vector3(Half - 0.35f, 0, Z - 0.45f), new Vector3(Half + 0.45f, High + 0.4f, Z), 0.06f);
                s.Box(new Vector3(0, High - 0.35f, Z - 0.35f), new Vector3(Half, High + 0.3f, Z), 0.06f, hasBottom: true);
            });
        s.Shade = Shade.Full;
        Props.Picture(s, Sign.Biohazard, new Vector3(-1.3f, Top - 0.2f, Z - 0.05f), new Vector3(2.6f, 0, 0), new Vector3(0, -2.6f, 0));

        // A little narrower than the tube, whose flat pieces would leave slits of sky.
        static Vector2 Rim(int i) => 0.97f
            * new Vector2(Tunnel.Half * MathF.Cos(MathF.PI * i / Steps), Tunnel.Top * MathF.Sin(MathF.PI * i / Steps));
        static Vector2 Corner(Vector2 rim) => Vector2.Clamp(rim * 1.6f, new Vector2(-Half, 0), new Vector2(Half, High));
    }

    /// <summary>Cloth in the color of a rank, with a swallow's tail and a stripe for each rank below it.</summary>
    private static void Banner(Roadside s, Vector3 top, int rank, float length = 4.6f)
    {
        float half = length * 0.26f;
        foreach (int face in (ReadOnlySpan<int>)[-1, 1])
        {
            Vector3 At(float x, float down, float lift = 0.02f) => top + new Vector3(x * half, -down * length, face * lift);
            s.Clad = Clad.Of(bannerColors[rank], glow: 0.25f);
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                s.Sheet(At(0, 0), At(side, 0), At(side, 1), At(0, 0.8f), face * Vector3.UnitZ);
            s.Clad = Clad.Of(0x1c1410);
            for (int stripe = 0; stripe <= rank; stripe++)
                foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                {
                    float down = 0.58f - 0.11f * stripe;
                    s.Sheet(At(0, down, 0.05f), At(side * 0.75f, down + 0.12f, 0.05f), At(side * 0.75f, down + 0.18f, 0.05f),
                        At(0, down + 0.06f, 0.05f), face * Vector3.UnitZ);
                }
        }
    }

    private static void Brazier(Stretch stretch, float x, float z)
    {
        var s = stretch.Scenery;
        s.Clad = steel * 0.6f;
        s.Rod(new Vector3(x, 0, z), new Vector3(x, 1.8f, z), 0.14f, -1, 6);
        s.Rod(new Vector3(x, 1.8f, z), new Vector3(x, 2.4f, z), 0.25f, 0.7f, 8, hasEnd: true);
        Mishaps.Fire(stretch, new Vector3(x, 2.3f, z), 2.2f, smoke: 0);
    }

    private enum Pose { Watching, Clapping, Fist, Cheering, COUNT }

    /// <summary>
    /// A figure in the crowd, who looks at the pit. It is seen from the front only and from 15 m at the nearest, so it has no back and no
    /// face.
    /// </summary>
    private static void Spectator(Roadside s, Rng rng, Vector3 foot) => s.At(foot, rng.Range(-14f, 14f), () =>
    {
        float tall = rng.Range(0.92f, 1.08f), hip = 0.78f * tall, shoulder = 1.36f * tall;
        var skin = Clad.Of(rng.Pick([0xc89c78u, 0x94684au, 0x5e4230u]));
        var shirt = Clad.Of(rng.Pick([0x8c4636u, 0x4a6074u, 0xa8884cu, 0x5c6644u, 0xb4aa94u, 0x3c3836u, 0x70504cu, 0x68747cu]));
        s.Clad = Clad.Of(rng.Pick([0x3c4450u, 0x4c4438u, 0x2c2c30u]));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            s.Sheet(new(-0.08f, 0, side * 0.15f), new(-0.08f, 0, side * 0.04f), new(-0.08f, hip, side * 0.01f),
                new(-0.08f, hip, side * 0.17f), -Vector3.UnitX, 0.6f);
        s.Clad = shirt;
        Vector3 left = new(-0.1f, shoulder, -0.22f), right = left with { Z = 0.22f }, leftHip = new(-0.1f, hip, -0.16f),
            rightHip = leftHip with { Z = 0.16f }, back = new(0.2f, 0, 0);
        s.Sheet(left, right, rightHip, leftHip, -Vector3.UnitX, 1, 0.8f);
        s.Sheet(left, left + back, leftHip + back, leftHip, -Vector3.UnitZ, 1, 0.8f);
        s.Sheet(left, right, right + back, left + back, Vector3.UnitY);
        s.Clad = skin;
        // Hair is only a darker crown.
        s.Lump(new Vector3(-0.02f, shoulder + 0.2f, 0), new Vector3(0.12f, 0.16f, 0.115f), 0, 1, 0, flat: false,
            static up => up > 0.3f ? 0.35f : 1);
        var pose = (Pose)rng.Range(0, (int)Pose.COUNT);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            bool isUp = pose == Pose.Cheering || pose == Pose.Fist && side > 0;
            var top = new Vector3(-0.11f, shoulder - 0.06f, side * 0.23f);
            var elbow = top + (isUp ? new Vector3(-0.14f, 0.2f, side * 0.16f) : new Vector3(-0.04f, -0.3f, side * 0.08f));
            var hand = isUp ? elbow + new Vector3(-0.06f, 0.34f, side * rng.Range(-0.12f, 0.1f))
                : pose == Pose.Clapping ? new Vector3(-0.36f, shoulder - 0.16f, side * 0.05f)
                : elbow + new Vector3(-0.12f, -0.26f, -side * 0.02f);
            s.Clad = shirt * 0.9f;
            Limb(top, elbow, 0.07f);
            s.Clad = skin;
            Limb(elbow, hand, 0.05f);
        }

        void Limb(Vector3 from, Vector3 to, float half)
        {
            var across = Vector3.Normalize(new Vector3(0, from.Z - to.Z, to.Y - from.Y)) * half;
            s.Sheet(from - across, from + across, to + across, to - across, -Vector3.UnitX);
        }
    });

    private static void Stand(Stretch stretch, int side, float z)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        s.OnSide(side, () =>
        {
            for (int row = 0; row < 5; row++)
            {
                s.Clad = bench * rng.Range(0.85f, 1.1f);
                s.Box(new Vector3(15 + row * 1.3f, 0.9f + row * 0.75f, z), new Vector3(15.7f + row * 1.3f, 1.05f + row * 0.75f, z + 11),
                    hasBottom: true);
                for (float seat = 0.5f; seat < 11; seat += rng.Range(0.8f, 2.6f))
                    Spectator(s, rng, new Vector3(15.35f + row * 1.3f, 1.05f + row * 0.75f, z + seat));
                s.Clad = steel;
                s.Beam(new Vector3(15.4f + row * 1.3f, 0, z + 0.4f), new Vector3(15.4f + row * 1.3f, 0.9f + row * 0.75f, z + 0.4f), 0.12f);
            }
            s.Clad = Clad.Of(rng.Pick([0xb84030u, 0x2f6a70u, 0xd0a038u]), Cover.Corrugated);
            s.Sheet(new(14.4f, 7.4f, z), new(14.4f, 7.4f, z + 11), new(22.5f, 8.6f, z + 11), new(22.5f, 8.6f, z),
                Vector3.Normalize(new Vector3(-0.15f, 1, 0)));
            s.Sheet(new(14.4f, 7.35f, z), new(14.4f, 7.35f, z + 11), new(22.5f, 8.55f, z + 11), new(22.5f, 8.55f, z), -Vector3.UnitY);
            s.Clad = steel;
            s.Rod(new Vector3(22, 0, z + 0.3f), new Vector3(22, 8.5f, z + 0.3f), 0.14f, -1, 6);
            s.Rod(new Vector3(14.6f, 0, z + 0.3f), new Vector3(14.6f, 7.4f, z + 0.3f), 0.09f, -1, 6);
        });
    }

    private static void Floodlight(Stretch stretch, int side, float z)
    {
        var s = stretch.Scenery;
        s.OnSide(side, () =>
        {
            s.Clad = steel;
            s.Rod(new Vector3(12, 0, z), new Vector3(12, 13, z), 0.2f, 0.14f, 7);
            s.Box(new Vector3(11.2f, 12.4f, z - 1.6f), new Vector3(11.6f, 14.6f, z + 1.6f), 0.08f, hasBottom: true);
            s.Clad = Clad.Of(0xfff0c8, glow: 0.7f, lamp: 1);
            for (int i = 0; i < 4; i++)
                s.Box(new Vector3(11.05f, 12.65f + i / 2 * 1, z - 1.3f + i % 2 * 1.4f),
                    new Vector3(11.2f, 13.4f + i / 2 * 1, z - 0.1f + i % 2 * 1.4f), hasBottom: true);
        });
        stretch.Lamps.Add(new Lamp(new Vector3(side * 9.5f, 11, z), Clad.Hex(0xffe0a8), 24));
    }

    private static void Gate(Stretch stretch, float z)
    {
        var s = stretch.Scenery;
        s.Clad = Clad.Of(0x9c3a2a, Cover.Rust);
        foreach (float x in (ReadOnlySpan<float>)[-10.6f, 10.6f])
        {
            s.Beam(new Vector3(x, 0, z - 0.8f), new Vector3(x, 8.4f, z - 0.8f), 0.3f);
            s.Beam(new Vector3(x, 0, z + 0.8f), new Vector3(x, 8.4f, z + 0.8f), 0.3f);
        }
        s.Box(new Vector3(-11, 6.4f, z - 0.9f), new Vector3(0, 8.6f, z + 0.9f), 0.1f, hasBottom: true);
        s.Box(new Vector3(0, 6.4f, z - 0.9f), new Vector3(11, 8.6f, z + 0.9f), 0.1f, hasBottom: true);
        Props.Picture(s, Sign.Biohazard, new Vector3(-8.6f, 8.4f, z - 0.95f), new Vector3(1.8f, 0, 0), new Vector3(0, -1.8f, 0));
        Props.Picture(s, Sign.DeadEnd, new Vector3(6.8f, 8.4f, z - 0.95f), new Vector3(1.8f, 0, 0), new Vector3(0, -1.8f, 0));
        // Horns made of scrap metal.
        s.Clad = Clad.Of(0xb8b2a4, Cover.Rust);
        for (int i = -4; i <= 4; i++) s.Rod(new Vector3(i * 2.3f, 8.5f, z), new Vector3(i * 2.7f, 10.4f, z - 0.6f), 0.24f, 0, 5);
    }
}
