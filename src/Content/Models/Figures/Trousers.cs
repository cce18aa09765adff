/*
 * Builds the plans for hips and legs, in the same layered way as the torsos: skin first, then
 * trousers, then shoes if there are any. All sets for each pair how high either leg ends and which
 * feet are shod, and the private Plan turns that into layers for the public one, which adds bounds
 * and views. Cloth shapes and paints the trousers and hands their top strip to Belt. Heights are
 * measured from the ground at Y = 0, and positive X is the right side.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>Hips and legs, with torn trousers and shoes.</summary>
public static class Trousers
{
    public static IEnumerable<FigurePartPlan> All(Anatomy body)
    {
        yield return Plan(body, "jeans", 31, 0.07f, 0.10f, shoes: 3);
        yield return Plan(body, "torn", 32, 0.50f, 0.12f, shoes: 1);
        yield return Plan(body, "shorts", 33, 0.54f, 0.50f, shoes: 0);
        yield return Plan(body, "work", 34, 0.09f, 0.08f, shoes: 3);
        yield return Plan(body, "rags", 35, 0.30f, 0.26f, shoes: 2);
    }

    /// <param name="right">Height at which the trouser leg ends, in shares of the leg.</param>
    /// <param name="shoes">1 for the right foot, 2 for the left, 3 for both.</param>
    private static FigurePartPlan Plan(Anatomy body, string name, int seed, float right, float left, int shoes)
    {
        // The name "work" is tested here and again for the shoes; it brings the band, the extra
        // seams and the boots.
        var layers = new List<Layer>
        {
            new((p, skin) => skin, (p, n) => Naked(body, p, n, seed)),
            Cloth(body, seed, right, left, name == "work")
        };
        if (shoes > 0) layers.Add(Shoes(body, shoes, name == "work"));
        return Plan(body, $"normal/legs-{name}", new Layered(body.Legs, [.. layers]));
    }

    public static FigurePartPlan Plan(Anatomy body, string name, Layered all, float cell = 0.0080f)
    {
        var build = body.Build;
        // The box starts just under the ground and ends above the waistband, which sits 0.055 *
        // Thickness over the hips. Raising the waist or widening the cloth means checking these
        // bounds.
        float wide = build.HalfHips + 0.13f * build.Thickness;
        var low = new Vector2(-wide, -0.01f);
        var high = new Vector2(wide, build.HipHeight + 0.12f * build.Thickness);
        return new FigurePartPlan(name, build, body.Legs, all.Field, all.Paint)
        {
            Low = new Vector3(low, -0.24f * build.Thickness),
            High = new Vector3(high, 0.32f * build.Thickness),
            Cell = cell,
            Triangles = [1900, 520, 150, 76],
            Views = [new FlatView(144, 320, low, high, true), new FlatView(144, 320, low, high, false)],
        };
    }

    /// <summary>
    /// Flesh on the upward faces above the hips, where the legs end, and skin elsewhere. Without
    /// noise the dirt is half strength at a height of 0.065 and gone at 0.13.
    /// </summary>
    public static Paint Naked(Anatomy body, Vector3 p, Vector3 normal, int seed)
    {
        if (normal.Y > 0.82f && p.Y > body.Build.HipHeight) return Surfaces.Flesh(p);
        var skin = Surfaces.Skin(p, seed, 0.6f);
        // Dirty feet.
        skin.Color = Vector3.Lerp(skin.Color, skin.Color * new Vector3(0.55f, 0.46f, 0.40f),
            Math.Clamp(1 - p.Y / 0.13f + 0.4f * SpaceNoise.At(p * 20, seed), 0, 0.9f));
        return skin;
    }

    /// <summary>
    /// The ends of the legs are shares of the hip height: 0.50 stops halfway up, 0.07 just above
    /// the foot.
    /// </summary>
    public static Layer Cloth(Anatomy body, int seed, float right, float left, bool work, float looseness = 0.014f)
    {
        var tailor = new Tailor(body, seed);
        var build = body.Build;
        float waist = build.HipHeight + 0.055f * build.Thickness;
        // The right knee stands for both, so the legs have to be level.
        float knee = build.Joint(FigureBone.RightShin).Y;
        return new Layer((p, skin) =>
        {
            if (tailor.IsFar(skin, out float roughly)) return roughly;
            // Cloth bunches above the shoe and behind the knee.
            float bunch = MathF.Max(0, 1 - p.Y / (0.24f * build.HipHeight)) + MathF.Max(0, 1 - MathF.Abs(p.Y - knee) / 0.10f) * 0.8f;
            // The noise changes fastest with height here, so its creases run round the leg; in the
            // next line it changes slowest with height, so they run down it.
            float ring = Tailor.Crease(SpaceNoise.At(new Vector3(p.X * 5, p.Y * 21, p.Z * 8) / build.Thickness, seed + 4));
            float fall = Tailor.Crease(SpaceNoise.At(p * new Vector3(13, 4, 13) / build.Thickness, seed + 5));
            // The cloth widens below the knee, by up to 0.012 at the ground. The ring creases
            // count only where the cloth bunches, the falling ones along the whole leg.
            float loose = looseness + 0.012f * Math.Clamp(1 - p.Y / knee, 0, 1) + 0.0085f * (ring * MathF.Min(1, bunch) + fall * 0.7f);
            float cloth = skin - loose * build.Thickness;
            // Removes what lies below the end of this side's leg; the ragged term frays the edge.
            cloth = Tailor.Cut(cloth, (p.X > 0 ? right : left) * build.HipHeight + tailor.Ragged(p, 0.035f) - p.Y);
            cloth = Tailor.Cut(cloth, p.Y - waist);
            // Holes are far likelier on the front of the knee, 0.42 against 0.08.
            return Tailor.Cut(cloth, tailor.Holes(p, MathF.Abs(p.Y - knee) < 0.12f && p.Z > 0 ? 0.42f : 0.08f));
        }, (p, normal) =>
        {
            if (p.Y > waist - 0.032f) return Belt(p, normal, waist);
            var cloth = Surfaces.Cloth(p, seed, 0.45f + 0.35f * Math.Clamp(1 - p.Y / knee, 0, 1));
            // worn pale on the thighs
            if (!work && p.Z > 0) cloth.Color *= 1 + 0.28f * Math.Clamp(1 - MathF.Abs(p.Y - knee - 0.12f) / 0.16f, 0, 1);
            float side = MathF.Abs(p.X) - build.HalfHips;
            // The seam down the side is on all trousers. The && binds first, so the cross seam
            // above the knee is for work trousers only, on the outer half of the leg.
            if (MathF.Abs(p.Z) < 0.004f || work && MathF.Abs(p.Y - knee - 0.15f) < 0.004f && side > 0) cloth.Color *= 0.6f; // seams
            // Only the red channel is used, so the band turns out nearly grey whatever the cloth's
            // tint.
            if (work && MathF.Abs(p.Y - knee + 0.13f) < 0.022f) cloth = new Paint(new Vector3(1.2f, 1.2f, 1.15f) * cloth.Color.X, 0, 0.4f);
            return seed % 2 == 0
                ? cloth
                : Surfaces.Bleed(cloth, p, new Vector3(build.HalfHips * (seed % 2 == 0 ? 1 : -1), knee + 0.10f * (seed % 4), 0.07f),
                    0.055f + 0.015f * (seed % 3), seed + 2);
        });
    }

    /// <summary>
    /// Paints the top 0.032 of the cloth. The buckle is tested before the flesh on top, so it stays
    /// whole, and its dark opening is centred 0.016 below the waist, the middle of the strip.
    /// </summary>
    private static Paint Belt(Vector3 p, Vector3 normal, float waist)
    {
        bool buckle = p.Z > 0 && MathF.Abs(p.X) < 0.022f;
        if (buckle)
            return new Paint(MathF.Abs(p.X) < 0.012f &&
                MathF.Abs(p.Y - waist + 0.016f) < 0.007f ? Surfaces.Black : new Vector3(1.15f, 1.0f, 0.62f), 0, 0.8f);
        if (normal.Y > 0.85f) return Surfaces.Flesh(p);
        return new Paint(Surfaces.Leather, 0, 0.35f);
    }

    private static Layer Shoes(Anatomy body, int which, bool boots)
    {
        var tailor = new Tailor(body, 5);
        float top = boots ? 0.165f : 0.088f;
        return new Layer((p, skin) =>
        {
            // which is a bit mask: 1 and 2 pick one foot each, and 3 has both bits.
            bool worn = (which & (p.X > 0 ? 1 : 2)) != 0;
            // A distance of 1 is well outside any surface, so this foot gets no shoe.
            if (!worn) return 1;
            // A sole as flat as the road.
            float shoe = skin - 0.0125f;
            // The sole stands out further than the upper, 0.021 against 0.0125, but only below
            // 0.020. The last Max cuts everything under the ground, which makes it flat.
            float sole = MathF.Max(skin - 0.021f, p.Y - 0.020f);
            return MathF.Max(MathF.Max(MathF.Min(shoe, sole), p.Y - top - 0.2f * tailor.Ragged(p, 0.02f)), -p.Y);
        }, (p, _) =>
        {
            // Slightly higher than the sole itself, so its upper edge is painted too.
            if (p.Y < 0.021f) return new Paint(Surfaces.Black * 1.1f, 0, 0.1f);
            float dust = SpaceNoise.Layers(p * 18, 2, 5);
            var leather = new Paint(Surfaces.Leather * (boots ? 1.35f : 0.95f), 0, 0.25f)
                .Under(new Paint(new Vector3(0.95f, 0.82f, 0.70f)), dust * 1.6f + 0.28f);
            bool lace = p.Z > 0.045f && MathF.Abs(MathF.IEEERemainder(p.Z, 0.02f)) < 0.003f &&
                MathF.Abs(MathF.Abs(p.X) - 0.095f) < 0.02f && p.Y > 0.06f;
            return lace ? new Paint(new Vector3(1.1f, 1.0f, 0.9f)) : leather;
        });
    }
}
