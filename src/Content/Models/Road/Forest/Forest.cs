using System.Numerics;
using Sorvik.Game;
using static Sorvik.Game.Road;

namespace Sorvik.Content;

/// <summary>Forest roads: conifers on both sides, and remains of civilisation among them.</summary>
internal static class Forest
{
    /// <summary>
    /// Trees on the left are identical in every stretch up to here, because their shadows fall onto the previous stretch.
    /// </summary>
    private const float JointEnd = 26, FirstTree = 12.6f, FunnelWidth = 4.4f;

    private static readonly Clad bark = Clad.Of(0x54402f, Cover.Bark), needles = Clad.Of(0x48764a, Cover.Leaves),
        cutWood = Clad.Of(0xc89a5c, Cover.Planks);
    private static readonly Clad granite = Clad.Of(0x8a8c80, Cover.Rock), grass = Clad.Of(0x50602c);
    private static readonly Vector3 grassTip = Clad.Hex(0xa8c050), fernTip = Clad.Hex(0x7cb048);

    public static void Joint(Stretch stretch) => Trees(stretch, -1, 0, JointEnd, 13, eID.forest1);

    public static void Fill(Stretch stretch, float from, float to, eID id)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        float share = (to - from) / Ground.Length;
        int trees = (int)(share * (id == eID.forest3 ? 54 : 84));
        if (share == 1 && stretch.Seed % 2 == 1) TreePlace(stretch);
        Mishaps.Scatter(stretch, MathF.Max(from, JointEnd - 10), to, (int)(2.5f * share + rng.Value * 0.9f));
        if (id != eID.forest2) Props.MarkerPosts(stretch, from, to);
        for (float z = from + rng.Range(0f, 10f); z < to; z += rng.Range(14f, 30f))
            s.Spot(RoadSpot.Kind.Shaft, new Vector3(rng.Range(-3f, 9f), 0, z), rng.Range(2f, 5f), 0xfff0b8);
        Trees(stretch, -1, from == 0 ? JointEnd : from, to, trees, id);
        Trees(stretch, 1, from, to, trees, id);
        float Z(float margin = 3) => rng.Range(from + margin, to - margin);

        if (id == eID.forest2) Narrow(stretch, from, to);
        else if (share > 0.5f)
            Props.GuardRail(stretch, rng.Chance(0.5f) ? 10.6f : -10.6f, from + rng.Range(6f, 40f), from + rng.Range(80f, 138f) * share);
        Scatter(id == eID.forest3 ? 16 : 5, 12.5f, 34, (x, z) => Boulder(stretch, x, z));
        Scatter(9, 11.5f, 22, (x, z) => Bush(stretch, x, z));
        Scatter(3, 13, 18, (x, z) => FallenTree(stretch, x, z));
        Scatter(6, 12, 20, (x, z) => DeadTree(stretch, x, z));
        Scatter(1, 12.2f, 13.5f, (x, z) => LogPile(stretch, x, z));
        Scatter(2, 11.8f, 13.2f, (x, z) =>
            s.At(stretch.On(x, z, 0.1f), rng.Range(-30f, 210f), () => RoadsideWreck.Add(s, rng, rng.Chance(0.3f))));
        for (int i = 0; i < (int)(share * 3); i++)
        {
            var sign = rng.Chance(0.3f) ? Sign.Curve : Props.SignOf(Land.Forest, rng.Range(0, 4));
            s.At(stretch.On(stretch.Side() * rng.Range(10.4f, 10.9f), Z(), 0.1f), rng.Range(-6f, 6f), () =>
                Props.RoadSign(s, sign, 0.85f, sign == Sign.Curve));
        }
        Undergrowth(stretch, from, to);
        for (int i = 0; i < (int)(share * 9); i++)
            stretch.Mark(rng.Chance(0.5f) ? Mark.Leaves1 : Mark.Leaves2, stretch.Side() * rng.Range(2f, 8f), Z(), rng.Range(5f, 8f),
                rng.Range(6f, 10f), rng.Range(0, 4) * 90, 0.9f);

        // Scatters objects on both sides, between two distances from the middle. The count is for a whole stretch.
        void Scatter(float count, float near, float far, Action<float, float> build)
        {
            for (int i = 0; i < (int)(count * share + 0.5f); i++)
            {
                float x = stretch.Side() * rng.Range(near, far), z = Z(5);
                if (stretch.IsFree(x, z)) build(x, z);
            }
        }
    }

    /// <summary>A clearing for a tree that falls towards the driver, and stops short of the road.</summary>
    private static void TreePlace(Stretch stretch)
    {
        float side = stretch.Side(), z = stretch.Rng.Range(52f, 66f);
        stretch.Scenery.Spot(RoadSpot.Kind.Fall, stretch.On(side * 18.5f, z, 0.2f), 180 + side * 36);
        stretch.Reserve(side * 17, z - 3, 6);
        stretch.Reserve(side * 14, z - 14, 8);
    }

    /// <summary>The narrow forest lane, with a wall on each side.</summary>
    private static void Narrow(Stretch stretch, float from, float to)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        for (int side = -1; side <= 1; side += 2)
        {
            for (float z = from + 1.6f; z < to - 1.5f; z += 3.15f)
            {
                if (rng.Chance(0.08f)) continue;
                // The walls close in slowly, so that a vehicle on the verge has time to get between them.
                float wider = MathF.Max(0, 1 - z / RoadPlan.Funnel) * FunnelWidth, turn = wider > 0 ? -side * 7 : 0;
                s.At(new Vector3(side * (RoadPlan.NarrowEdge + 0.85f + wider + rng.Range(0f, 0.25f)), 0, z),
                    turn + rng.Range(-3f, 3f), () => Props.Barrier(s, rng));
            }
            for (float z = RoadPlan.Funnel + rng.Range(0f, 8f); z < to - 4; z += rng.Range(9f, 20f))
            {
                // Logs against the wall, and scree that came down the slope.
                var place = new Vector3(side * 8.3f, 0.3f, z);
                if (rng.Chance(0.5f))
                    Log(s, bark * 1.15f, place, place + new Vector3(side * 0.3f, 0.25f, rng.Range(2.5f, 4.5f)), 0.3f, 0.24f);
                else Boulder(stretch, side * 8.6f, z);
            }
        }
    }

    /// <summary>Trees are densest near the road, where they are seen, and never stand in a row.</summary>
    private static void Trees(Stretch stretch, int side, float from, float to, int count, eID id)
    {
        var rng = stretch.Rng;
        for (int i = 0; i < count; i++)
        {
            float away = MathF.Pow(rng.Value, 1.9f),
                x = side * ((id == eID.forest2 && from + (to - from) * i / count > RoadPlan.Funnel ? 10.2f : FirstTree + 1.2f) + 54 * away);
            float z = from + (to - from) * (i + rng.Value) / count, height = rng.Range(9f, 18f);
            if (!stretch.IsFree(x, z)) continue;
            bool isBroadleaf = id == eID.forest3 && rng.Chance(0.5f);
            if (isBroadleaf) Birch(stretch, x, z, height * 0.72f);
            else Conifer(stretch, stretch.On(x, z, 0.2f), height, MathF.Abs(x));
        }
    }

    /// <summary>Star-shaped skirts over each other: tips light, notches in the shade. Far ones have fewer.</summary>
    public static void Conifer(Stretch stretch, Vector3 foot, float height, float away)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        int skirts = away < 20 ? 7 : away < 34 ? 5 : 3, points = away < 20 ? 8 : away < 34 ? 6 : 5;
        float trunk = height * rng.Range(0.14f, 0.22f), width = height * rng.Range(0.2f, 0.25f), lean = rng.Range(-0.25f, 0.25f),
            tone = rng.Range(0.8f, 1.15f);
        s.Clad = bark;
        if (away < 45) s.Rod(foot, foot + new Vector3(lean * 0.3f, trunk + height * 0.1f, 0), height * 0.022f + 0.07f, height * 0.016f, 5);
        s.Shade = Shade.Leaf;
        s.Clad = needles * tone;
        for (int skirt = 0; skirt < skirts; skirt++)
        {
            float share = skirt / (float)skirts, low = trunk + (height - trunk) * share, rise = (height - trunk) / skirts * 1.9f;
            float radius = width * (1 - share * 0.86f) * rng.Range(0.9f, 1.1f);
            var middle = foot + new Vector3(lean * share, low, 0);
            s.Skirt(middle, middle + new Vector3(0, MathF.Min(rise, height - low), 0), radius, points,
                rng.Range(0f, 6f), 0.55f + 0.2f * share, 1.12f + 0.15f * share);
        }
        s.Shade = Shade.Full;
    }

    private static void Birch(Stretch stretch, float x, float z, float height)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        var foot = stretch.On(x, z, 0.2f);
        var fork = foot + new Vector3(rng.Range(-0.5f, 0.5f), height * 0.55f, rng.Range(-0.5f, 0.5f));
        s.Clad = Clad.Of(0xcfccc0, Cover.Bark);
        s.Rod(foot, fork, 0.17f, 0.1f, 5);
        s.Shade = Shade.Leaf;
        uint color = rng.Pick([0x9aa83cu, 0xb89a34u, 0x7f9c40u, 0xc07a2cu]);
        for (int i = 0; i < 3; i++)
        {
            float size = height * rng.Range(0.15f, 0.21f);
            s.Clad = Clad.Of(color, Cover.Leaves) * rng.Range(0.85f, 1.1f);
            s.Lump(fork + new Vector3(rng.Range(-0.9f, 0.9f), height * (0.08f + i * 0.14f), rng.Range(-0.9f, 0.9f)),
                new Vector3(size, size * 1.2f, size), 0.4f, rng.Range(0, 999),
                MathF.Abs(x) < 24 ? 1 : 0, flat: false, static up => 0.75f + 0.35f * MathF.Max(0, up));
        }
        s.Shade = Shade.Full;
    }

    private static void DeadTree(Stretch stretch, float x, float z)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        float height = rng.Range(6f, 11f);
        var foot = stretch.On(x, z, 0.2f);
        s.Clad = Clad.Of(0x4c4238, Cover.Bark);
        var top = foot + new Vector3(rng.Range(-1f, 1f), height, rng.Range(-1f, 1f));
        s.Rod(foot, top, 0.2f, 0.04f, 5);
        for (int i = 0; i < 6; i++)
        {
            var from = Vector3.Lerp(foot, top, rng.Range(0.3f, 0.85f));
            var (sin, cos) = MathF.SinCos(rng.Range(0f, 6.28f));
            s.Rod(from, from + new Vector3(sin, rng.Range(0.4f, 1.1f), cos) * rng.Range(1f, 2.4f), 0.07f, 0.02f, 4);
        }
    }

    private static void Boulder(Stretch stretch, float x, float z)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        float size = rng.Range(0.6f, 1.9f);
        var place = stretch.On(x, z, size * 0.2f);
        s.Clad = granite * rng.Range(0.85f, 1.1f);
        s.Lump(place + new Vector3(0, size * 0.4f, 0), new Vector3(size * 1.3f, size, size * 1.1f), 0.4f, rng.Range(0, 999),
            size > 1.1f ? 1 : 0, flat: true, static up => 0.8f + 0.3f * MathF.Max(0, up), lowest: -0.5f);
        // A cushion of moss.
        s.Clad = Clad.Of(0x6f8a38, Cover.Leaves);
        s.Lump(place + new Vector3(0.1f, size * 1.02f, 0), new Vector3(size * 0.85f, size * 0.3f, size * 0.7f), 0.4f,
            rng.Range(0, 999), 0, flat: false, static up => 0.85f + 0.25f * up);
    }

    private static void Bush(Stretch stretch, float x, float z)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        uint color = rng.Pick([0x5f8a3cu, 0x6f8c34u, 0xa87a30u, 0x4f7a40u]);
        s.Shade = Shade.Leaf;
        for (int i = 0; i < 3; i++)
        {
            float size = rng.Range(0.4f, 0.85f);
            s.Clad = Clad.Of(color, Cover.Leaves) * rng.Range(0.85f, 1.1f);
            s.Lump(stretch.On(x + rng.Range(-0.6f, 0.6f), z + rng.Range(-0.6f, 0.6f)) + new Vector3(0, size * 0.55f, 0),
                new Vector3(size, size * 0.85f, size), 0.4f, rng.Range(0, 999), 0, flat: false,
                static up => 0.7f + 0.4f * MathF.Max(0, up));
        }
        s.Shade = Shade.Full;
    }

    /// <summary>A felled trunk, sawn at its thick end.</summary>
    private static void Log(Roadside s, Clad outside, Vector3 sawn, Vector3 end, float radius, float endRadius)
    {
        s.Clad = outside;
        s.Rod(sawn, end, radius, endRadius, 7, hasEnd: true);
        s.Clad = cutWood;
        var way = Vector3.Normalize(sawn - end) * 0.01f;
        s.Rod(sawn - way, sawn + way, radius * 0.97f, -1, 7, hasEnd: true);
    }

    private static void FallenTree(Stretch stretch, float x, float z)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        s.At(stretch.On(x, z), rng.Range(-35f, 35f) + (rng.Chance(0.5f) ? 180 : 0), () =>
        {
            Log(s, bark * 1.1f, new Vector3(0, 0.35f, -3.4f), new Vector3(0, 0.3f, 3.4f), 0.4f, 0.26f);
            s.Clad = bark;
            for (int i = 0; i < 4; i++)
                s.Rod(new Vector3(0, 0.4f, i - 0.5f), new Vector3(rng.Range(-1.2f, 1.2f), rng.Range(0.9f, 1.7f), i + 0.2f),
                    0.08f, 0.02f, 4);
        });
    }

    private static void LogPile(Stretch stretch, float x, float z)
    {
        var s = stretch.Scenery;
        s.At(stretch.On(x, z, 0.05f), stretch.Rng.Range(-12f, 12f), () =>
        {
            for (int row = 0; row < 3; row++)
                for (int i = 0; i < 4 - row; i++)
                {
                    var place = new Vector3((i - (3 - row) / 2f) * 0.62f, 0.3f + row * 0.52f, 0);
                    Log(s, Clad.Of(0x7a5638, Cover.Bark), place - new Vector3(0, 0, 2.2f), place + new Vector3(0, 0, 2.2f), 0.3f, 0.3f);
                }
        });
    }

    private static void Undergrowth(Stretch stretch, float from, float to)
    {
        var (s, rng) = (stretch.Scenery, stretch.Rng);
        for (var level = DetailLevel.Low; level <= DetailLevel.Ultra; level++)
            s.As(level, () =>
            {
                int count = (int)((to - from) * (level == DetailLevel.Low ? 0.9f : 0.7f));
                for (int i = 0; i < count; i++)
                {
                    float away = rng.Value * rng.Value;
                    var foot = stretch.On(stretch.Side() * (9.8f + 16 * away), rng.Range(from, to), 0.03f);
                    bool isFern = rng.Chance(0.3f);
                    s.Clad = grass;
                    s.Tuft(foot, rng.Range(0.35f, 0.8f), isFern ? 7 : rng.Range(4, 7), rng,
                        (isFern ? fernTip : grassTip) * rng.Range(0.85f, 1.1f), isFern ? 1.1f : 0.5f);
                }
            });
    }
}
