/*
 * Plans the head, torso and legs of the exploding zombie. All computes the boils once and gives
 * the same array to AddBelly, which adds them as balls to the trunk, and to Skin, which paints
 * fire round them, so bulges and glow stay aligned. Middle anchors the belly, its boils and the
 * spread of the veins. The head comes from Heads, and the other parts go through Torsos and
 * Trousers.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>The zombie that explodes: a burning belly that reads as danger from fifty metres.</summary>
public static class Striker
{
    private readonly record struct Boil(Vector3 At, float Radius);

    public static IEnumerable<FigurePartPlan> All()
    {
        var build = FigureBuild.Of(FigureKind.Striker);
        var boils = Boils(build);
        // AddBelly reads Build and Trunk from the anatomy it receives, so both must be set before
        // the callback runs.
        var body = new Anatomy(build, 1.15f, anatomy => AddBelly(anatomy, boils));
        // Plan would name this "normal/head-bald", as for the ordinary head; the new name keeps
        // their atlas tiles apart.
        yield return Heads.Plan(body, "bald", 61) with { Name = "striker/head-bald" };
        var torso = new Layered(body.Trunk, new Layer((p, skin) => skin, (p, n) => Skin(body, boils, p, n)));
        yield return Torsos.Plan(body, "striker/torso-belly", torso, 0.0100f);
        var legs = new Layered(body.Legs, new Layer((p, skin) => skin, (p, n) => Trousers.Naked(body, p, n, 63)),
            Trousers.Cloth(body, 64, 0.40f, 0.46f, work: false));
        yield return Trousers.Plan(body, "striker/legs-shorts", legs, 0.0100f);
    }

    /// <summary>
    /// Lies 62 percent of the way from pelvis to chest, moved forward. A change here shifts the
    /// belly, its boils and the veins together.
    /// </summary>
    private static Vector3 Middle(FigureBuild build) =>
        Vector3.Lerp(build.Joint(FigureBone.Pelvis), build.Joint(FigureBone.Chest), 0.62f) + new Vector3(0, 0, 0.085f);

    private static Boil[] Boils(FigureBuild build)
    {
        // One large fire on the belly; other glowing spots stay small, so that the eye has a focus.
        var belly = Middle(build);
        var shoulder = build.Joint(FigureBone.LeftUpperArm);
        // Belly boils must reach past the belly's half-depth of 0.200 to show: the first reaches
        // 0.160 + 0.098 = 0.258.
        return
        [
            new(belly + new Vector3(0.02f, 0.01f, 0.160f), 0.098f), new(belly + new Vector3(0.105f, -0.035f, 0.125f), 0.066f),
            new(belly + new Vector3(-0.075f, 0.060f, 0.145f), 0.062f), new(belly + new Vector3(-0.055f, -0.090f, 0.135f), 0.054f),
            new(belly + new Vector3(0.065f, 0.095f, 0.125f), 0.048f), new(belly + new Vector3(0.045f, -0.125f, 0.125f), 0.030f),
            new(shoulder + new Vector3(0.06f, 0.075f, 0.01f), 0.060f), new(shoulder + new Vector3(0.005f, 0.065f, 0.035f), 0.040f),
            new(shoulder + new Vector3(0.11f, 0.070f, -0.04f), 0.046f),
            new(build.Joint(FigureBone.Neck) + new Vector3(0.10f, 0.000f, -0.085f), 0.050f),
        ];
    }

    private static void AddBelly(Anatomy body, Boil[] boils)
    {
        var build = body.Build;
        var s = body.Trunk;
        var belly = Middle(build);
        s.Tag = (int)FigureBone.Spine;
        // A wide blend melts the large masses into the trunk; the boils later get a narrow one, so
        // that they stay distinct.
        s.Blend = 0.07f;
        s.Ellipsoid(belly, new Vector3(0.215f, 0.225f, 0.200f));
        // Subtracting -0.02 moves this lower mass forward.
        s.Ellipsoid(belly - new Vector3(0, 0.075f, -0.02f), new Vector3(0.195f, 0.170f, 0.190f));
        s.Tag = (int)FigureBone.Chest;
        s.Ellipsoid(build.Joint(FigureBone.Neck) + new Vector3(-0.03f, -0.055f, -0.095f), new Vector3(0.16f, 0.11f, 0.10f)); // hump
        s.Blend = 0.018f;
        foreach (var boil in boils)
        {
            // High boils, such as those above the shoulder line, follow the chest and the others
            // the spine.
            s.Tag = (int)(boil.At.Y > build.Joint(FigureBone.Chest).Y + 0.1f ? FigureBone.Chest : FigureBone.Spine);
            s.Ball(boil.At, boil.Radius);
        }
    }

    private static Paint Skin(Anatomy body, Boil[] boils, Vector3 p, Vector3 n)
    {
        var skin = Torsos.Naked(body, p, n, 65);
        // Bloody wounds keep their own paint and get no embers or veins.
        if (skin.Blood > 0.6f) return skin;
        var belly = Middle(body.Build);
        // The embers use the dress tint, which is white for this kind, because the skin tint would dull them.
        // The glowing veins run from the belly over the whole trunk.
        float heat = 0;
        // The hottest boil counts, so their order is irrelevant. At one radius from the centre
        // heat is 1.02 - 1 / 1.22, about 0.20, and glow 0.80; the fire ends at 1.22 radii.
        foreach (var boil in boils) heat = MathF.Max(heat, 1.02f - Vector3.Distance(p, boil.At) / (boil.Radius * 1.22f));
        // Positive only in thin bands where the noise is near zero, below 1/11 in size.
        float vein = 1 - MathF.Abs(SpaceNoise.Layers(p * 15, 2, 66)) * 11;
        // Full within 0.105 of the belly's middle and gone at 0.405, which also limits the veins.
        float near = Math.Clamp(1.35f - Vector3.Distance(p, belly) / 0.30f, 0, 1);
        skin.Color = Vector3.Lerp(skin.Color, new Vector3(0.85f, 0.42f, 0.30f), near * 0.35f);
        if (heat > 0.02f)
        {
            // Dark crust follows the zero lines of another noise, in wider bands than the veins.
            float crack = 1 - MathF.Abs(SpaceNoise.Layers(p * 30, 2, 67)) * 5.5f;
            float glow = Math.Clamp(heat * 4, 0, 1);
            float hot = heat * 1.5f + 0.35f * SpaceNoise.Layers(p * 22, 2, 68);
            var fire = Vector3.Lerp(new Vector3(0.95f, 0.10f, 0.015f), new Vector3(1.25f, 0.42f, 0.04f), Math.Clamp(hot * 1.6f, 0, 1));
            fire = Vector3.Lerp(fire, new Vector3(1.25f, 1.05f, 0.45f), Math.Clamp(hot * 2.5f - 1.6f, 0, 1));
            return skin.Under(
                new Paint(Vector3.Lerp(fire, new Vector3(0.16f, 0.03f, 0.02f), Math.Clamp(crack, 0, 1) * 0.8f), 1, 0.2f, 0.95f), glow);
        }
        return vein > 0 ? skin.Under(new Paint(new Vector3(1.15f, 0.30f, 0.06f), 1, 0.2f, 0.8f), vein * near * 1.3f) : skin;
    }
}
