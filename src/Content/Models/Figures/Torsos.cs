/*
 * Builds the plans for a figure's trunk and arms, bare or dressed, as distance fields with paint
 * functions. All picks a name, a seed and garments; one Plan puts the skin layer ahead of them,
 * and the other wraps the layers in a FigurePartPlan with bounds, triangle budgets and flat views.
 * Each garment method returns a Layer of two functions: the first gives the distance to its
 * surface, usually by growing the skin outwards and cutting cloth away, the second colours a
 * point. Places are offsets from the joints of body.Build, while seeds steer patterns and stains.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>Trunks with arms, in the clothes of everyday life.</summary>
public static class Torsos
{
    /// <summary>
    /// Nothing is built until the sequence is enumerated, and enumerating it twice builds the plans
    /// twice. The names become part of the asset path.
    /// </summary>
    public static IEnumerable<FigurePartPlan> All(Anatomy body)
    {
        yield return Plan(body, "tee", 11, Shirt(body, 11, sleeves: 0.42f, plain: true));
        yield return Plan(body, "hoodie", 12, Hoodie(body, 12));
        yield return Plan(body, "bare", 13);
        yield return Plan(body, "tie", 14, Shirt(body, 14, sleeves: 0.95f, plain: false), Tie(body));
        yield return Plan(body, "vest", 15, Vest(body));
        // The shirt lies closer to the skin than the jacket, 0.014 against 0.028 before folds, so
        // it shows only where the jacket hangs open. Its own seed, 26, gives it other folds than
        // the jacket's 16.
        yield return Plan(body, "jacket", 16, Shirt(body, 26, sleeves: 0.3f, plain: true, white: true), Jacket(body, 16));
        yield return Plan(body, "stripes", 17, Shirt(body, 17, sleeves: 0.97f, plain: true, striped: true));
        yield return Plan(body, "gown", 18, Gown(body, 18));
    }

    public static FigurePartPlan Plan(Anatomy body, string name, int seed, params Layer[] worn)
    {
        // The first layer hands the skin distance back unchanged, so the body is still there in
        // holes and openings. The name "bare" also switches on the wound, so renaming that plan
        // would lose it.
        var all = new Layered(body.Trunk, [new Layer((p, skin) => skin, (p, n) => Naked(body, p, n, seed, name == "bare")), .. worn]);
        return Plan(body, $"normal/torso-{name}", all);
    }

    /// <summary>
    /// Takes finished layers, so other callers can bring their own clothes and still get the same
    /// bounds and views.
    /// </summary>
    public static FigurePartPlan Plan(Anatomy body, string name, Layered all, float cell = 0.0080f)
    {
        var build = body.Build;
        // Half the width of the box, measured on the right arm only and used for both sides, so
        // the pose has to be mirrored left and right.
        float wide = Vector3.Distance(build.Joint(FigureBone.RightUpperArm), build.Joint(FigureBone.RightFingers)) * 0.74f
            + build.HalfShoulders
            + build.Fingers * 0.85f + 0.05f * build.Thickness;
        float arms = build.Joint(FigureBone.RightFingers).Y - build.Fingers * 0.8f - 0.04f;
        // The bottom is whichever hangs lower, the trunk below the hips or the fingertips. Cloth
        // that reaches further down needs a lower bound here.
        var low = new Vector2(-wide, MathF.Min(build.HipHeight - 0.20f * build.Thickness, arms));
        var high = new Vector2(wide, build.Joint(FigureBone.Neck).Y + 0.12f * build.Thickness);
        // The flat views share low and high with the box, so the two stay aligned. Points more
        // than 0.28 beyond the shoulders weigh four times as much, which favours the lower arms
        // and hands when triangles are shared out.
        return new FigurePartPlan(name, build, body.Trunk, all.Field, all.Paint)
        {
            Low = new Vector3(low, -0.30f * build.Thickness),
            High = new Vector3(high, 0.34f * build.Thickness),
            Cell = cell,
            Triangles = [3600, 860, 270, 130],
            Importance = p => MathF.Abs(p.X) > build.HalfShoulders + 0.28f ? 4 : 1,
            Views = [new FlatView(448, 224, low, high, true), new FlatView(448, 224, low, high, false)],
        };
    }

    /// <summary>
    /// Paints raw flesh where the trunk ends, at the neck and under the hips, and otherwise skin
    /// with ribs and stains laid over it in turn.
    /// </summary>
    public static Paint Naked(Anatomy body, Vector3 p, Vector3 normal, int seed, bool opened = false)
    {
        var build = body.Build;
        if (p.Y > build.Joint(FigureBone.Neck).Y + 0.012f && MathF.Abs(p.X) < 0.034f * build.Thickness) return Surfaces.Flesh(p);
        // Only faces that look down, near the body's axis and below the hips, count as the cut
        // underside; the hands lie too far out to match.
        if (normal.Y < -0.75f && new Vector2(p.X, p.Z).Length() < 0.09f * build.Thickness && p.Y < build.HipHeight)
            return Surfaces.Flesh(p);
        var skin = Surfaces.Skin(p, seed, 0.55f);
        var chest = build.Joint(FigureBone.Chest);
        // Ribs under thin skin.
        float rib = MathF.Sin((p.Y - chest.Y + 0.35f * MathF.Abs(p.X)) * 190 / build.Thickness);
        // Fades the ribs out 0.13 above and below their middle. Sideways they start at 0.03 from
        // the breastbone, are full at 0.07 and stop at 0.16, so that the arms get none.
        float onRibs = Math.Clamp(1 - MathF.Abs(p.Y - chest.Y - 0.04f) / 0.13f, 0, 1) * Math.Clamp((MathF.Abs(p.X) - 0.03f) * 25, 0, 1)
            * (MathF.Abs(p.X) < 0.16f ? 1 : 0);
        skin.Color *= 1 + 0.20f * rib * onRibs * (p.Z > -0.02f ? 1 : 0.5f);
        var hand = build.Joint(p.X > 0 ? FigureBone.RightFingers : FigureBone.LeftFingers);
        // At most one hand stays clean. Seed 11 gives 12 % 3 = 0 on the right, so no blood there,
        // but 11 % 3 = 2 on the left, with a size of 0.045 + 0.02 * 3 = 0.105.
        if ((seed + (p.X > 0 ? 1 : 0)) % 3 != 0) skin = Surfaces.Bleed(skin, p, hand, 0.045f + 0.02f * (seed % 4), seed + 3);
        if (opened) skin = Wound(skin, p, chest + new Vector3(0.085f, -0.07f, 0.06f), 0.085f, seed);
        // Odd seeds also bleed from the neck. This comes last, so on the bare torso, seed 13, it
        // goes over the wound.
        return seed % 2 == 0
            ? skin
            : Surfaces.Bleed(skin, p, build.Joint(FigureBone.Neck) + new Vector3(0.02f, -0.03f, 0.06f), 0.05f, seed + 5);
    }

    /// <summary>A torn-open side: a dark hole with ribs across.</summary>
    private static Paint Wound(Paint under, Vector3 p, Vector3 at, float size, int seed)
    {
        // Distance in units of the wound's size, so 1 is its nominal edge; the noise makes that
        // edge ragged.
        float away = Vector3.Distance(p, at) / size + 0.35f * SpaceNoise.Layers(p * 26, 2, seed);
        if (away > 1.25f) return under;
        float rib = MathF.Sin((p.Y - at.Y + 0.3f * p.X) * 210);
        // Bone shows only on the crests of the rib wave and inside 0.8. The rest is dark up to 0.7
        // and lighter towards the rim.
        var inside = rib > 0.45f && away < 0.8f
            ? new Paint(Surfaces.Bone * 0.85f, 0, 0.5f) { Blood = 0.25f }
            : new Paint(new Vector3(away < 0.7f ? 0.35f : 0.9f), 0, 0.8f) { Blood = 1 };
        // The share is 0 at 1.25, where the early return takes over, and reaches 1 at about 1.08,
        // so the rim blends into the skin without a step.
        return under.Under(inside, (1.25f - away) * 6);
    }

    /// <summary>
    /// Covers four looks. The paint tests striped, then white, then plain, so a striped or white
    /// shirt gets no print even though it is plain; there, plain only keeps the neckline shallow.
    /// </summary>
    private static Layer Shirt(Anatomy body, int seed, float sleeves, bool plain, bool white = false, bool striped = false)
    {
        var tailor = new Tailor(body, seed);
        var build = body.Build;
        var chest = build.Joint(FigureBone.Chest);
        return new Layer((p, skin) =>
        {
            // Far from the skin a rough distance is enough, and returning it here spares the noise
            // for folds and holes.
            if (tailor.IsFar(skin, out float roughly)) return roughly;
            // Subtracting from a distance moves the surface outwards. The cuts have to follow, as
            // they take pieces out of this grown shell.
            float cloth = skin - (0.014f + tailor.Folds(p, 0.008f)) * build.Thickness;
            cloth = Tailor.Cut(cloth, tailor.Sleeve(p, sleeves, seed % 3 == 0 ? sleeves * 0.55f : sleeves));
            cloth = Tailor.Cut(cloth, tailor.Hem(p, build.HipHeight - 0.045f));
            cloth = Tailor.Cut(cloth, tailor.Neckline(p, 0.085f, plain ? 0.02f : 0.09f));
            return Tailor.Cut(cloth, tailor.Holes(p, 0.24f));
        }, (p, _) =>
        {
            var cloth = Surfaces.Cloth(p, seed, 0.35f);
            var (along, aside, _) = tailor.Arm(p);
            // On the arm, stripes are counted along its length instead of by height, so they run
            // round the sleeve as they run round the chest.
            float across = aside < 0.085f && along > 0.1f ? along * 0.55f : p.Y - chest.Y;
            if (striped) cloth.Color *= MathF.Sin(across * 118) > 0.1f ? 1.22f : 0.48f;
            else if (white) cloth = new Paint(cloth.Color * new Vector3(1.30f, 1.22f, 1.12f), 0, 0.05f);
            else if (!plain)
            {
                // Buttons, a pocket, and the shadow of the open placket.
                float middle = MathF.Abs(p.X - 0.006f);
                if (p.Z > 0 && middle is > 0.014f and < 0.017f) cloth.Color *= 0.55f;
                // IEEERemainder gives the signed distance to the nearest multiple of 0.075: at a
                // height of 1.123 that is -0.002, which lies on a button.
                if (p.Z > 0 && middle < 0.005f && MathF.Abs(MathF.IEEERemainder(p.Y, 0.075f)) < 0.005f) cloth.Color *= 1.5f;
            }
            // a worn print
            else if (p.Z > 0 && new Vector2(p.X, (p.Y - chest.Y - 0.08f) * 1.3f).Length() is > 0.046f and < 0.060f) cloth.Color *= 1.45f;
            if (seed % 3 != 2)
                cloth = Surfaces.Bleed(cloth, p, chest + new Vector3(0.03f - 0.02f * (seed % 4), 0.15f, 0.10f),
                    0.06f + 0.012f * (seed % 3), seed + 6);
            // The seed moves this stain across the front: seed 17 puts it at 0.11 - 0.07 = 0.04
            // from the middle, seed 11 at 0.11 - 0.21 = -0.10.
            return Surfaces.Bleed(cloth, p, chest + new Vector3(0.11f - 0.07f * (seed % 4), -0.12f, 0.06f), 0.05f, seed + 9);
        });
    }

    /// <summary>
    /// Hangs from the neck joint as a shape of its own, a knot and a long blade, and ignores the
    /// skin distance. Its offsets are not scaled by Thickness, so a much stouter build could
    /// swallow it.
    /// </summary>
    private static Layer Tie(Anatomy body)
    {
        var neck = body.Build.Joint(FigureBone.Neck);
        var tie = new Sculpt { Blend = 0.004f };
        tie.Ellipsoid(neck + new Vector3(0.010f, -0.085f, 0.088f), new Vector3(0.018f, 0.020f, 0.013f));
        tie.Ellipsoid(neck + new Vector3(0.022f, -0.20f, 0.125f), new Vector3(0.024f, 0.125f, 0.008f),
            Quaternion.CreateFromYawPitchRoll(0, -0.12f, 0.10f));
        return new Layer((p, _) => tie.Distance(p), (p, _) =>
        {
            // Adding X to Y turns the stripes diagonal. The threshold of 0.3 leaves about 40
            // percent of the tie in the light colour.
            float stripe = MathF.Sin((p.Y + p.X) * 160);
            return new Paint(stripe > 0.3f ? new Vector3(0.75f, 0.62f, 0.35f) : new Vector3(0.50f, 0.14f, 0.16f), 0, 0.15f);
        });
    }

    /// <summary>
    /// A loose shirt joined to a hood lying on the shoulders: two cones run from the sides of the
    /// neck to the back, two forward to the throat.
    /// </summary>
    private static Layer Hoodie(Anatomy body, int seed)
    {
        var tailor = new Tailor(body, seed);
        var build = body.Build;
        var neck = build.Joint(FigureBone.Neck);
        var hood = new Sculpt { Blend = 0.03f };
        hood.Cone(neck + new Vector3(0.075f, 0.010f, -0.015f), neck + new Vector3(0.03f, -0.005f, -0.085f), 0.030f, 0.046f);
        hood.Cone(neck + new Vector3(-0.075f, 0.010f, -0.015f), neck + new Vector3(-0.03f, -0.005f, -0.085f), 0.030f, 0.046f);
        hood.Cone(neck + new Vector3(0.070f, 0.006f, 0.0f), neck + new Vector3(0.012f, -0.055f, 0.075f), 0.024f, 0.016f);
        hood.Cone(neck + new Vector3(-0.070f, 0.006f, 0.0f), neck + new Vector3(-0.012f, -0.055f, 0.075f), 0.024f, 0.016f);
        return new Layer((p, skin) =>
        {
            // The hood stands away from the skin, so it has to be measured even where the skin is
            // far. The 0.01 keeps the estimate low, since the smooth union below can dip under
            // both its inputs.
            if (tailor.IsFar(skin, out float roughly)) return MathF.Min(roughly, hood.Distance(p) - 0.01f);
            float cloth = skin - (0.021f + tailor.Folds(p, 0.0105f)) * build.Thickness;
            cloth = Tailor.Cut(cloth, tailor.Sleeve(p, 0.96f, 0.90f));
            cloth = Tailor.Cut(cloth, tailor.Hem(p, build.HipHeight - 0.05f, 0.012f));
            cloth = Tailor.Cut(cloth, tailor.Neckline(p, 0.070f, 0.03f));
            cloth = Tailor.Cut(cloth, tailor.Holes(p, 0.10f));
            // The hood joins after the cuts, so neckline and holes do not bite into it.
            return Sculpt.SmoothMin(cloth, hood.Distance(p), 0.015f);
        }, (p, _) =>
        {
            var cloth = Surfaces.Cloth(p, seed, 0.42f);
            float up = p.Y - build.HipHeight;
            if (up < 0.012f) cloth.Color *= 0.78f + 0.2f * MathF.Sin(p.X * 420); // ribbed hem
            if (p.Z > 0.05f)
            {
                // Outline of the front pocket: zero on its edge, negative inside. It spans 0.033
                // to 0.157 above the hips and narrows from 0.10 upwards, so at 0.14 the half width
                // is 0.105 - 0.02 = 0.085.
                float pocket = MathF.Max(MathF.Abs(p.X) - 0.105f + MathF.Max(0, up - 0.10f) * 0.5f, MathF.Abs(up - 0.095f) - 0.062f);
                if (MathF.Abs(pocket) < 0.003f) cloth.Color *= 0.45f;
                if (MathF.Abs(p.X) < 0.0032f) cloth.Color *= 0.5f;
                // The two cords replace the paint outright, so they cover the darker lines drawn
                // before them.
                if (MathF.Abs(MathF.Abs(p.X) - 0.028f) < 0.0032f && p.Y > neck.Y - 0.17f && p.Y < neck.Y - 0.04f)
                    cloth = new Paint(new Vector3(1.2f, 1.15f, 1.05f));
            }
            return Surfaces.Bleed(cloth, p, neck + new Vector3(0.05f, -0.10f, 0.09f), 0.065f, seed + 6);
        });
    }

    /// <summary>
    /// A sleeveless vest, open in front. The gap's half width is 0.030 at the top and grows by a
    /// tenth of the way down, to at most 0.060.
    /// </summary>
    private static Layer Vest(Anatomy body)
    {
        var tailor = new Tailor(body, 15);
        var build = body.Build;
        var chest = build.Joint(FigureBone.Chest);
        return new Layer((p, skin) =>
        {
            if (tailor.IsFar(skin, out float roughly)) return roughly;
            float cloth = skin - (0.018f + tailor.Folds(p, 0.006f)) * build.Thickness;
            cloth = Tailor.Cut(cloth, tailor.Sleeve(p, 0.05f, 0.03f));
            cloth = Tailor.Cut(cloth, tailor.Hem(p, build.HipHeight - 0.01f, 0.02f));
            cloth = Tailor.Cut(cloth, tailor.Neckline(p, 0.080f, 0.10f));
            // open in front
            if (p.Z > 0) cloth = Tailor.Cut(cloth, 0.030f + 0.10f * Math.Clamp(chest.Y + 0.05f - p.Y, 0, 0.3f) - MathF.Abs(p.X + 0.008f));
            return Tailor.Cut(cloth, tailor.Holes(p, 0.12f));
        }, (p, _) =>
        {
            float up = p.Y - build.HipHeight;
            // Two bands run round the body. The && binds tighter than ||, so the height limit
            // applies only to the upright straps, which start at the upper band.
            bool band = MathF.Abs(up - 0.11f) < 0.021f || MathF.Abs(up - 0.22f) < 0.021f ||
                MathF.Abs(MathF.Abs(p.X) - 0.085f) < 0.018f && up > 0.22f;
            var cloth = Surfaces.Cloth(p, 15, 0.25f);
            var color = band ? new Vector3(1.25f, 1.25f, 1.22f) : new Vector3(1.55f, 0.74f, 0.16f);
            cloth = new Paint(cloth.Color * color, 0, band ? 0.5f : 0.1f);
            return Surfaces.Bleed(cloth, p, chest + new Vector3(-0.07f, 0.05f, 0.09f), 0.07f, 8);
        });
    }

    /// <summary>
    /// A thick open jacket with a separate collar. The front gap widens downwards from a half width
    /// of 0.062 to at most 0.098, and only ahead of Z -0.02, so the back stays whole.
    /// </summary>
    private static Layer Jacket(Anatomy body, int seed)
    {
        var tailor = new Tailor(body, seed);
        var build = body.Build;
        var chest = build.Joint(FigureBone.Chest);
        var neck = build.Joint(FigureBone.Neck);
        var collar = new Sculpt { Blend = 0.012f };
        foreach (int side in (ReadOnlySpan<int>)[1, -1])
        {
            // Both cones of a side meet at the same point, so the collar runs on from the nape
            // round the neck and down the front.
            collar.Cone(neck + new Vector3(side * 0.030f, 0.005f, -0.060f),
                neck + new Vector3(side * 0.075f, 0.000f, 0.000f), 0.017f, 0.016f);
            collar.Cone(neck + new Vector3(side * 0.075f, 0.000f, 0.000f),
                neck + new Vector3(side * 0.078f, -0.13f, 0.098f), 0.016f, 0.012f);
        }
        return new Layer((p, skin) =>
        {
            if (tailor.IsFar(skin, out float roughly)) return MathF.Min(roughly, collar.Distance(p));
            float cloth = skin - (0.028f + tailor.Folds(p, 0.010f)) * build.Thickness;
            cloth = Tailor.Cut(cloth, tailor.Sleeve(p, 0.95f, 0.62f));
            cloth = Tailor.Cut(cloth, tailor.Hem(p, build.HipHeight - 0.01f, 0.012f));
            cloth = Tailor.Cut(cloth, tailor.Neckline(p, 0.075f, 0.10f));
            // hangs open
            if (p.Z > -0.02f)
                cloth = Tailor.Cut(cloth, 0.062f + 0.12f * Math.Clamp(chest.Y + 0.02f - p.Y, 0, 0.3f) - MathF.Abs(p.X - 0.006f));
            // The collar is added after the cuts, or the neckline and the open front would remove
            // it.
            return MathF.Min(cloth, collar.Distance(p));
        }, (p, normal) =>
        {
            float worn = SpaceNoise.Layers(p * 21, 3, seed);
            var leather = new Paint(new Vector3(0.85f + 0.28f * worn), 1, 0.38f);
            // Scuffs begin where the noise passes 0.33 and cover the leather fully at 0.58.
            leather = leather.Under(new Paint(new Vector3(0.95f, 0.82f, 0.66f), 0, 0.1f), (worn - 0.33f) * 4);
            var (along, aside, _) = tailor.Arm(p);
            if (aside < 0.1f && MathF.Abs(along - 0.04f) < 0.012f) leather.Color *= 0.45f;
            return Surfaces.Bleed(leather, p, chest + new Vector3(-0.10f, 0.06f, 0.1f), 0.06f, seed);
        });
    }

    /// <summary>
    /// Two ellipsoids below the chest give the gown a body of its own, so it hangs free instead of
    /// following the waist.
    /// </summary>
    private static Layer Gown(Anatomy body, int seed)
    {
        var tailor = new Tailor(body, seed);
        var build = body.Build;
        var chest = build.Joint(FigureBone.Chest);
        var skirt = new Sculpt { Blend = 0.05f };
        skirt.Ellipsoid(chest + new Vector3(0, -0.16f, 0.004f), new Vector3(0.160f, 0.26f, 0.125f));
        skirt.Ellipsoid(chest + new Vector3(0, -0.36f, 0.004f), new Vector3(0.178f, 0.16f, 0.145f));
        return new Layer((p, skin) =>
        {
            // The skirt counts as well as the skin; with the skin alone, points on the hanging
            // cloth could be taken for far ones.
            if (tailor.IsFar(MathF.Min(skin, skirt.Distance(p)), out float roughly)) return roughly;
            float cloth = Sculpt.SmoothMin(skin - 0.016f * build.Thickness, skirt.Distance(p), 0.04f) - tailor.Folds(p, 0.011f);
            cloth = Tailor.Cut(cloth, tailor.Sleeve(p, 0.36f, 0.30f));
            // The hem hangs 0.15 below the hips, and the box in Plan is only sure to reach 0.20 *
            // Thickness below them. A longer gown needs a deeper box.
            cloth = Tailor.Cut(cloth, tailor.Hem(p, build.HipHeight - 0.15f, 0.05f));
            cloth = Tailor.Cut(cloth, tailor.Neckline(p, 0.095f, 0.05f));
            return Tailor.Cut(cloth, tailor.Holes(p, 0.14f));
        }, (p, _) =>
        {
            var cloth = Surfaces.Cloth(p, seed, 0.3f);
            // Offset from the nearest point of a 0.036 grid, so each grid point becomes the middle
            // of a dot.
            var dots = new Vector2(MathF.IEEERemainder(p.X * 1.05f, 0.036f), MathF.IEEERemainder(p.Y, 0.036f));
            var color = dots.Length() < 0.0055f ? new Vector3(0.62f, 0.80f, 0.98f) : new Vector3(1.20f, 1.28f, 1.30f);
            cloth = new Paint(cloth.Color * color, 0, 0.05f);
            cloth = Surfaces.Bleed(cloth, p, chest + new Vector3(0.04f, -0.02f, 0.12f), 0.085f, seed + 1);
            return Surfaces.Bleed(cloth, p, chest + new Vector3(-0.06f, -0.30f, 0.14f), 0.06f, seed + 2);
        });
    }
}
