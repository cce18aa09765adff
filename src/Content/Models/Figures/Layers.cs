using System.Numerics;

namespace Sorvik.Content;

/// <summary>
/// A garment, or the body itself.
/// The field function gets the distance to the naked skin, because clothes are made by inflating and cutting the body.
/// </summary>
public sealed record Layer(Func<Vector3, float, float> Field, Func<Vector3, Vector3, Paint> Paint);

/// <summary>A body with its layers. The outermost layer at each point supplies the surface and the paint.</summary>
public sealed class Layered(Sculpt body, params Layer[] layers)
{
    public float Field(Vector3 p)
    {
        float skin = body.Distance(p), all = float.MaxValue;
        foreach (var layer in layers) all = MathF.Min(all, layer.Field(p, skin));
        return all;
    }

    public Paint Paint(Vector3 p, Vector3 normal)
    {
        float skin = body.Distance(p), best = float.MaxValue;
        var top = layers[0];
        foreach (var layer in layers)
        {
            float distance = layer.Field(p, skin);
            if (distance >= best) continue;
            (best, top) = (distance, layer);
        }
        return top.Paint(p, normal);
    }
}

/// <summary>Skin, cloth, blood and bone seen from near. These colours are later multiplied by each figure's tint.</summary>
public static class Surfaces
{
    public static readonly Vector3 Tooth = new(1.25f, 1.12f, 0.86f), Bone = new(1.22f, 1.12f, 0.92f),
        Leather = new(0.44f, 0.34f, 0.30f), Black = new(0.20f, 0.20f, 0.22f);

    /// <summary>Raw meat: what a cut shows.</summary>
    public static Paint Flesh(Vector3 p)
    {
        float fibre = SpaceNoise.Layers(p * new Vector3(70, 25, 70), 2, 5);
        return new Paint(new Vector3(0.75f + 0.5f * fibre), 0, 0.75f) { Blood = 0.92f };
    }

    /// <summary>Dead skin: blotches, veins, some sores with a dark rim.</summary>
    public static Paint Skin(Vector3 p, int seed, float sores = 0.5f)
    {
        float blotch = SpaceNoise.Layers(p * 11, 3, seed);
        float vein = 1 - MathF.Abs(SpaceNoise.Layers(p * 17, 2, seed + 9)) * 9;
        float pore = SpaceNoise.At(p * 260, seed + 3);
        var color = new Vector3(1.02f, 1.0f, 1.0f) * (1 + 0.22f * blotch + 0.05f * pore);
        color = Vector3.Lerp(color, new Vector3(0.84f, 0.74f, 0.74f), Math.Clamp(blotch * 1.4f, 0, 0.45f));
        color = Vector3.Lerp(color, new Vector3(0.58f, 0.62f, 0.72f), Math.Clamp(vein, 0, 1) * 0.38f);
        var skin = new Paint(color, 0, 0.18f);
        float sore = SpaceNoise.Layers(p * 15 + new Vector3(7), 2, seed + 21) - (1.02f - sores * 0.85f);
        if (sore < -0.08f) return skin;
        skin = skin.Under(new Paint(new Vector3(0.42f, 0.34f, 0.34f)), (sore + 0.08f) * 12);
        return skin.Under(Flesh(p), sore * 14);
    }

    /// <summary>Woven cloth in the dress colour, greyed by the road below and at the knees.</summary>
    public static Paint Cloth(Vector3 p, int seed, float dirt = 0.5f, float shade = 1)
    {
        float cloud = SpaceNoise.Layers(p * new Vector3(9, 6, 9), 3, seed);
        float weave = SpaceNoise.At(p * 330, seed + 1);
        float grime = Math.Clamp(SpaceNoise.Layers(p * 6.5f, 3, seed + 4) * 1.7f + dirt - 0.35f, 0, 1);
        var clean = new Vector3(shade * (1 + 0.14f * cloud + 0.07f * weave));
        return new Paint(Vector3.Lerp(clean, clean * new Vector3(0.52f, 0.46f, 0.40f), grime * 0.8f), 1, 0.04f);
    }

    /// <summary>Blood that has run down and dried: thick at its source, in streaks below it.</summary>
    public static Paint Bleed(Paint under, Vector3 p, Vector3 source, float size, int seed)
    {
        var way = (p - source) / size;
        float streak = SpaceNoise.Layers(new Vector3(p.X * 42, p.Y * 5, p.Z * 42), 2, seed);
        float reach = way.Y < 0 ? new Vector3(way.X * 1.15f, way.Y * (0.42f - 0.25f * streak), way.Z).Length() : way.Length();
        float splash = SpaceNoise.Layers(p * 34, 3, seed + 2);
        float share = (0.92f - reach + 1.05f * splash + 0.35f * streak) * 3.2f;
        if (share <= 0) return under;
        return under.Under(new Paint(new Vector3(0.78f + 0.55f * splash + 0.2f * streak), 0, 0.65f) { Blood = 1 }, MathF.Min(share, 0.94f));
    }
}
