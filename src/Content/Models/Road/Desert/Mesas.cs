using System.Numerics;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>Table mountains. The camera sees little sky, so only those near the road tower over it.</summary>
internal static class Mesas
{
    /// <summary>How far the rubble slope reaches, in radii of the mountain.</summary>
    private const float Foot = 1.7f;

    /// <summary>The rubble keeps this distance from the middle of the road.</summary>
    private const float Verge = 15;

    private static readonly uint[] strata = [0xd8743f, 0xeca060, 0xc05a34, 0xf4bc84, 0xd06a3c, 0xe89458, 0xdc7c46];

    public static void Scatter(Stretch stretch, float from, float to, DesertStyle style)
    {
        var rng = stretch.Rng;
        float length = to - from;
        // In a canyon the buttes of both sides come close to the road. Inhabited parts have only distant ones.
        bool isCanyon = style == DesertStyle.Canyon;
        int buttes = isCanyon ? (int)(length / 8) : style == DesertStyle.Mesas ? (int)(length / 37) : 0;
        for (int i = 0; i < buttes; i++)
        {
            float side = (i + stretch.Seed) % 2 * 2 - 1, radius = rng.Range(6f, 12f), height = rng.Range(15f, 29f);
            float x = side * (Verge + radius * Foot + rng.Range(0f, isCanyon ? 3 : 20)),
                z = from + 14 + (length - 28) * (i + rng.Value) / buttes;
            if (isCanyon && stretch.Ground.Level is var (place, room, _) && place.X * side > 0)
            {
                // The wall leaves a bay for the landmark.
                float apart = room + radius * Foot, along = MathF.Min(MathF.Abs(z - place.Y), apart);
                x = side * MathF.Max(side * x, side * place.X + MathF.Sqrt(apart * apart - along * along));
            }
            // The sun is ahead on the left, and no shadow may fall onto the previous stretch.
            if (side < 0) height = MathF.Min(height, (z - radius * 1.3f) / 1.25f);
            if (height > 9 && stretch.IsFree(x, z, isCanyon ? 0 : radius) && stretch.IsFree(x, z - 18, radius * 0.5f - (isCanyon ? 12 : 0)))
                Add(stretch, x, z, radius, height);
        }
        int far = (int)(length / 50);
        for (int i = 0; i < far; i++)
            Add(stretch, ((i + stretch.Seed) % 2 * -2 + 1) * rng.Range(72f, 100f), from + length * (i + rng.Range(0.4f, 0.8f)) / far,
                rng.Range(17f, 27f), rng.Range(17f, 25f));
    }

    /// <summary>A slope of rubble, then a fluted wall in layers of sediment, under a cap of harder stone.</summary>
    private static void Add(Stretch stretch, float x, float z, float radius, float height)
    {
        const int Sides = 14;
        ReadOnlySpan<(float Up, float Size)> rings =
        [
            (0, Foot), (0.2f, 1.25f), (0.33f, 1), (0.47f, 0.97f), (0.52f, 0.88f), (0.7f, 0.86f), (0.84f, 0.8f), (0.88f, 0.87f), (1, 0.82f)
        ];
        var (s, turn, foot) = (stretch.Scenery, stretch.Rng.Range(0f, MathF.Tau), stretch.On(x, z, 3.5f));
        Span<Vector3> below = stackalloc Vector3[Sides + 1], above = stackalloc Vector3[Sides + 1];
        for (int ring = 0; ring < rings.Length; ring++)
        {
            for (int i = 0; i <= Sides; i++)
            {
                var (sin, cos) = MathF.SinCos(turn + MathF.Tau * (i % Sides) / Sides);
                float dent = 0.3f * SpaceNoise.At(new Vector3(sin * 1.6f, ring * 0.16f, cos * 1.6f) + foot * 0.31f, 7)
                    + 0.07f * (i % 2 * 2 - 1);
                float reach = radius * rings[ring].Size * (1 + (ring == 0 ? 0.3f : 1) * dent);
                above[i] = foot + new Vector3(sin * reach, rings[ring].Up * height, cos * reach);
                if (ring == 0) above[i].Y = MathF.Min(foot.Y, stretch.Ground.Height(above[i].X, above[i].Z) - 0.3f);
            }
            s.Clad = Clad.Of(ring == 1 ? 0xe8a064 : strata[ring % strata.Length], Cover.Rock);
            for (int i = 0; ring > 0 && i < Sides; i++)
            {
                var normal = Vector3.Normalize(Vector3.Cross(above[i] - below[i], below[i + 1] - below[i]));
                if (Vector3.Dot(normal, below[i] - foot with { Y = below[i].Y }) < 0) normal = -normal;
                s.Sheet(below[i], below[i + 1], above[i + 1], above[i], normal);
            }
            above.CopyTo(below);
        }
        s.Clad = Clad.Of(0xe8b488, Cover.Rock);
        var top = foot + new Vector3(0, height + 0.6f, 0);
        for (int i = 0; i < Sides; i++) s.Sheet(top, top, below[i], below[i + 1], Vector3.UnitY);
        stretch.Reserve(x, z, radius * 1.2f);
    }
}
