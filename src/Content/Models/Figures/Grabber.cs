/*
 * Plans the head, torso and legs of one thin figure. AddBones is handed to Anatomy and adds ribs,
 * a hollow belly, a row of thorns and elbow spikes to the trunk. Skin then colours the torso by
 * position alone, so its limits for claws and thorns depend on where AddBones and the build put
 * them.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>The zombie that leaps on to the car: skin over bones, a spine of thorns, arms like a spider's.</summary>
public static class Grabber
{
    public static IEnumerable<FigurePartPlan> All()
    {
        var build = FigureBuild.Of(FigureKind.Grabber);
        var body = new Anatomy(build, 0.35f, AddBones);
        yield return Heads.Plan(body, "bald", 51) with { Name = "grabber/head-bald" };
        var torso = new Layered(body.Trunk, new Layer((p, skin) => skin, (p, n) => Skin(body, p, n)));
        yield return Torsos.Plan(body, "grabber/torso-bones", torso, 0.0072f);
        // The rags lie over a naked layer, which shows wherever the cloth is missing.
        var legs = new Layered(body.Legs, new Layer((p, skin) => skin, (p, n) => Trousers.Naked(body, p, n, 53)),
            Trousers.Cloth(body, 54, 0.46f, 0.38f, work: false, looseness: 0.010f));
        yield return Trousers.Plan(body, "grabber/legs-rags", legs);
    }

    private static void AddBones(Anatomy body)
    {
        var build = body.Build;
        var s = body.Trunk;
        var chest = build.Joint(FigureBone.Chest);
        var neck = build.Joint(FigureBone.Neck);
        s.Tag = (int)FigureBone.Chest;
        s.Blend = 0.016f;
        foreach (int side in (ReadOnlySpan<int>)[1, -1])
            for (int i = 0; i < 7; i++)
            {
                // The width swells from 0.128 to 0.132 and shrinks to 0.092 at the lowest rib,
                // which rounds the cage like a barrel.
                float y = chest.Y + 0.155f - i * 0.036f, wide = 0.128f - 0.002f * i * i + 0.006f * i;
                var back = new Vector3(side * 0.03f, y + 0.03f, -0.088f);
                var flank = new Vector3(side * wide, y + 0.008f, 0.000f);
                // The front ends move apart further down, from 0.022 to 0.076 off the middle,
                // which leaves an arch over the belly.
                var front = new Vector3(side * (0.022f + 0.009f * i), y - 0.012f, 0.092f - 0.004f * i);
                // Each rib is a chain of three cones. Every piece starts at the point and radius
                // where the last one ended, so change them together. The shared point in front is
                // pushed out and forward, so that the rib bows.
                s.Cone(back, flank, 0.0085f, 0.0095f);
                s.Cone(flank, Vector3.Lerp(flank, front, 0.55f) + new Vector3(side * 0.020f, 0, 0.022f), 0.0095f, 0.0090f);
                s.Cone(Vector3.Lerp(flank, front, 0.55f) + new Vector3(side * 0.020f, 0, 0.022f), front, 0.0090f, 0.0075f);
            }
        // The belly has fallen in under the ribs.
        s.Blend = 0.05f;
        s.CutEllipsoid(new Vector3(0, chest.Y - 0.13f, 0.135f), new Vector3(0.085f, 0.085f, 0.070f));
        s.Blend = 0.012f;
        for (int i = 0; i < 9; i++)
        {
            float t = i / 8f;
            var at = Vector3.Lerp(new Vector3(0, build.HipHeight + 0.05f, -0.075f), neck + new Vector3(0, 0.0f, -0.055f), t);
            // Thorns are 0.81 of full size at the hips, largest a third of the way up and 0.35 at
            // the neck. Only their length scales, not the radius of the base.
            float size = 0.35f + 0.65f * MathF.Sin(MathF.PI * MathF.Min(1, t * 0.75f + 0.25f));
            // The lowest three thorns follow the spine and the other six the chest.
            s.Tag = (int)(t < 0.3f ? FigureBone.Spine : FigureBone.Chest);
            s.Cone(at, at + new Vector3(0.004f * (i % 3 - 1), 0.035f, -0.075f) * size, 0.016f, 0.003f);
        }
        foreach (int side in (ReadOnlySpan<int>)[1, -1])
        {
            var elbow = build.Joint(side > 0 ? FigureBone.RightForearm : FigureBone.LeftForearm);
            s.Tag = (int)(side > 0 ? FigureBone.RightForearm : FigureBone.LeftForearm);
            s.Cone(elbow, elbow + new Vector3(side * 0.01f, 0.035f, -0.075f), 0.018f, 0.003f);
        }
    }

    private static Paint Skin(Anatomy body, Vector3 p, Vector3 n)
    {
        var build = body.Build;
        var skin = Torsos.Naked(body, p, n, 55);
        // Blood is returned first, so that it isn't painted over with bone.
        if (skin.Blood > 0.5f) return skin;
        // Thorns and claws are bare bone, dark towards the tip.
        var hand = build.Joint(p.X > 0 ? FigureBone.RightFingers : FigureBone.LeftFingers);
        // Measured in finger lengths, so the claw begins 0.62 along the fingers on any build and
        // is fully dark near 1.04.
        float claw = Vector3.Distance(p, hand) / build.Fingers;
        if (Vector3.Dot(p - hand, FigureBuild.ArmDirection(p.X > 0 ? 1 : -1)) > build.Fingers * 0.62f)
            return new Paint(Vector3.Lerp(Surfaces.Bone, new Vector3(0.22f, 0.16f, 0.14f), (claw - 0.62f) * 2.4f), 0, 0.5f);
        // Depth behind z = -0.098, taken as thorn wherever it is on the figure. At z = -0.108 it
        // is 0.010: bone covers nine tenths of the skin and is 22% of the way to the dark tip
        // colour.
        float thorn = -p.Z - 0.098f;
        if (thorn > 0)
            return skin.Under(new Paint(Vector3.Lerp(Surfaces.Bone, new Vector3(0.30f, 0.22f, 0.20f), thorn * 22), 0, 0.4f), thorn * 90);
        return skin;
    }
}
