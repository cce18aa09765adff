/*
 * Fills three solids, Head, Trunk and Legs, with cones, balls and ellipsoids placed relative to
 * the joints of a FigureBuild. The constructor does all the work: head, then trunk, then arm and
 * leg for each side, and last the caller's extra. Arms and hands go into Trunk, feet into Legs.
 * Tag and Blend are state of a solid and hold for the pieces that follow, so a piece moved to
 * another place may change its bone and its softness. Side is 1 for right and -1 for left, and
 * also serves as the sign of x; y points up and z to where the face looks.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>
/// The naked bodies under all clothes, as distance fields that follow the joints of a build. Each piece is tagged with its bone, which
/// later yields the skinning weights. Head, trunk and legs are separate solids: hide one, and the next shows its wound.
/// </summary>
public sealed class Anatomy
{
    private readonly FigureBuild build;
    private readonly float thick;

    public readonly Sculpt Head = new(), Trunk = new(), Legs = new();

    /// <param name="meat">The volume of muscles and belly: 1 is a lean adult, 0.7 skin and bones.</param>
    public Anatomy(FigureBuild build, float meat = 1, Action<Anatomy>? extra = null)
    {
        // These three values have to be set before the Make methods, which read them.
        this.build = build;
        thick = build.Thickness;
        Meat = meat;
        MakeHead();
        MakeTrunk();
        foreach (int side in (ReadOnlySpan<int>)[1, -1])
        {
            MakeArm(side);
            MakeLeg(side);
        }
        // Runs when all solids are filled, so it can add to them or cut them. They still hold the
        // Tag and Blend of their last piece, so the callback should set its own.
        extra?.Invoke(this);
    }

    public float Meat { get; }
    public FigureBuild Build => build;

    private Vector3 J(FigureBone bone) => build.Joint(bone);
    /// <summary>
    /// Relies on each left bone standing SideStep after its right one in the enum, so new bones
    /// must keep that distance.
    /// </summary>
    private static FigureBone Side(FigureBone right, int side) => side > 0 ? right : right + FigureBuild.SideStep;

    private void MakeHead()
    {
        float h = build.HeadScale;
        var at = J(FigureBone.Head);
        // Turns head measures into a position: the offset from the head joint is multiplied by
        // HeadScale. At a scale of 1.2 a height of 0.138 ends up 0.1656 above the joint. Radii
        // don't pass through here and need their own factor h.
        Vector3 P(float x, float y, float z) => at + new Vector3(x, y, z) * h;
        var s = Head;
        s.Tag = (int)FigureBone.Head;
        s.Blend = 0.02f * h;
        s.Ellipsoid(P(0, 0.138f, -0.008f), new Vector3(0.076f, 0.088f, 0.096f) * h);      // skull
        s.Cone(P(0, 0.115f, 0.040f), P(0, 0.060f, 0.050f), 0.055f * h, 0.043f * h); // face
        s.Blend = 0.010f * h;
        foreach (int side in (ReadOnlySpan<int>)[1, -1])
        {
            // A brow that dips towards the nose makes the face look evil.
            s.Cone(P(side * 0.010f, 0.125f, 0.093f), P(side * 0.048f, 0.139f, 0.068f), 0.0120f * h, 0.0095f * h);
            s.Cone(P(side * 0.045f, 0.089f, 0.068f), P(side * 0.061f, 0.099f, 0.014f), 0.0125f * h, 0.0085f * h); // cheekbone
            s.Ellipsoid(P(side * 0.078f, 0.112f, -0.012f), new Vector3(0.008f, 0.024f, 0.015f) * h,
                Quaternion.CreateFromYawPitchRoll(-side * 0.4f, -0.2f, 0));
        }
        s.Cone(P(0, 0.118f, 0.098f), P(0.002f, 0.090f, 0.110f), 0.008f * h, 0.0115f * h); // a short, broken nose
        s.Blend = 0.008f * h;
        foreach (int side in (ReadOnlySpan<int>)[1, -1])
        {
            // The sockets have to be cut before the eyeballs are added further down, or the cut
            // would take the eyes away too.
            s.CutEllipsoid(P(side * 0.032f, 0.112f, 0.100f), new Vector3(0.021f, 0.0155f, 0.024f) * h,
                Quaternion.CreateFromAxisAngle(Vector3.UnitZ, side * 0.22f));
            s.CutEllipsoid(P(side * 0.066f, 0.062f, 0.050f), new Vector3(0.013f, 0.024f, 0.028f) * h); // hollow cheek
            s.CutEllipsoid(P(side * 0.007f, 0.081f, 0.121f), new Vector3(0.0045f, 0.005f, 0.010f) * h);
        }
        s.Blend = 0.002f * h;
        // The eyes differ in height by 0.0024 head units, 0.1132 against 0.1108, which gives a
        // slightly crooked stare. The tiny Blend keeps them from melting into the sockets.
        foreach (int side in (ReadOnlySpan<int>)[1, -1])
            s.Ball(P(side * 0.031f, 0.112f + side * 0.0012f, 0.078f), 0.0125f * h);
        MakeMouth(s, P, h);
        // MakeMouth leaves the Tag on Jaw, so without this line the neck would move with the jaw.
        s.Tag = (int)FigureBone.Neck;
        s.Blend = 0.025f * h;
        var neck = J(FigureBone.Neck);
        s.Cone(neck - new Vector3(0, 0.045f, 0), P(0, 0.075f, -0.025f), 0.050f * h * MathF.Sqrt(thick), 0.046f * h);
        s.Blend = 0.012f * h;
        foreach (int side in (ReadOnlySpan<int>)[1, -1])
            s.Cone(neck + new Vector3(side * 0.016f, -0.03f, 0.040f), P(side * 0.052f, 0.080f, -0.012f), 0.010f * h, 0.010f * h); // tendons
    }

    private static void MakeMouth(Sculpt s, Func<float, float, float, Vector3> at, float h)
    {
        // The lower jaw hangs a little askew and open; the gap between the rows of teeth must read from afar.
        s.Tag = (int)FigureBone.Head;
        s.Blend = 0.010f * h;
        // Carved before the jaw is added, so the hollow is taken from the face alone and leaves
        // chin and teeth whole.
        s.CutEllipsoid(at(0.002f, 0.040f, 0.088f), new Vector3(0.027f, 0.020f, 0.036f) * h);
        s.Tag = (int)FigureBone.Jaw;
        s.Blend = 0.010f * h;
        s.Cone(at(0.058f, 0.060f, 0.012f), at(0.030f, 0.010f, 0.072f), 0.0125f * h, 0.0125f * h);
        s.Cone(at(-0.056f, 0.060f, 0.012f), at(-0.024f, 0.008f, 0.072f), 0.0125f * h, 0.0125f * h);
        s.Cone(at(0.030f, 0.010f, 0.072f), at(-0.024f, 0.008f, 0.072f), 0.0145f * h, 0.0145f * h);
        s.Ellipsoid(at(0.003f, 0.014f, 0.050f), new Vector3(0.030f, 0.010f, 0.032f) * h);
        // Almost no blending, or neighbouring teeth would run together into one ridge.
        s.Blend = 0.0015f * h;
        for (int i = -3; i <= 3; i++)
        {
            // Seven places from -3 to 3. The square of i bends the row into an arch: z is 0.093 in
            // the middle and 0.0777 at both ends.
            float x = i * 0.0068f, z = 0.093f - i * i * 0.0017f;
            s.Tag = (int)FigureBone.Head;
            // Skips one upper tooth, and the lower row skips another place, so the gaps don't line
            // up. Odd teeth are 0.002 longer; i & 1 is 1 for negative odd numbers as well, which i
            // % 2 would not give.
            if (i != 1) s.Cone(at(x + 0.001f, 0.060f, z), at(x, 0.050f - (i & 1) * 0.002f, z + 0.001f), 0.0037f * h, 0.0026f * h);
            // The Tag changes within the loop because the upper tooth must follow the skull and
            // the lower one the jaw when the mouth moves.
            s.Tag = (int)FigureBone.Jaw;
            if (i != -2)
                s.Cone(at(x + 0.003f, 0.018f, z - 0.010f), at(x + 0.004f, 0.030f + (i & 1) * 0.003f, z - 0.009f), 0.0037f * h, 0.0024f * h);
        }
    }

    private void MakeTrunk()
    {
        var s = Trunk;
        float t = thick, m = Meat, length = build.HipToNeck;
        var pelvis = J(FigureBone.Pelvis);
        var chest = J(FigureBone.Chest);
        var neck = J(FigureBone.Neck);
        float ribs = length * 0.33f;
        s.Blend = 0.05f * t;
        s.Tag = (int)FigureBone.Pelvis;
        s.Ellipsoid(pelvis + new Vector3(0, 0.025f, 0), new Vector3(0.124f, 0.085f, 0.088f) * t);
        s.Tag = (int)FigureBone.Spine;
        // The height is added after the scaling by thickness, so it depends on the length of the
        // trunk alone. Meat acts more on depth than on width: at 0.7 the belly keeps 88 percent of
        // its width but 85 percent of its depth.
        s.Ellipsoid(Vector3.Lerp(pelvis, chest, 0.55f) + new Vector3(0, 0, 0.006f),
            new Vector3(0.116f * (0.6f + 0.4f * m), 0, 0.084f * (0.5f + 0.5f * m)) * t + new Vector3(0, length * 0.27f, 0));
        s.Tag = (int)FigureBone.Chest;
        s.Ellipsoid(chest + new Vector3(0, length * 0.20f, 0), new Vector3(0.142f * t, ribs, 0.100f * t));
        s.Ellipsoid(chest + new Vector3(0, length * 0.34f, -0.012f), new Vector3(0.150f * t, ribs * 0.62f, 0.080f * t));
        s.Blend = 0.035f * t;
        foreach (int side in (ReadOnlySpan<int>)[1, -1])
        {
            var shoulder = J(Side(FigureBone.RightUpperArm, side));
            // trapezius
            s.Cone(neck + new Vector3(side * 0.028f * t, 0.012f, -0.014f),
                shoulder + new Vector3(-side * 0.02f, 0.012f, -0.008f), 0.038f * t, 0.036f * t);
            // breast
            s.Cone(chest + new Vector3(side * 0.035f * t, length * 0.30f, 0.062f * t),
                shoulder + new Vector3(-side * 0.035f, -0.045f * t, 0.030f * t), 0.044f * t * m, 0.036f * t);
            // shoulder blade
            s.Cone(chest + new Vector3(side * 0.075f * t, length * 0.12f, -0.064f * t),
                chest + new Vector3(side * 0.10f * t, length * 0.38f, -0.052f * t), 0.036f * t, 0.040f * t);
        }
        s.Tag = (int)FigureBone.Neck;
        // The stump of the neck, which belongs to Trunk. It is thinner than the neck in Head, so
        // that one covers it as long as the head is shown.
        s.Cone(neck - new Vector3(0, 0.06f, 0), neck + new Vector3(0, 0.004f, 0.004f), 0.046f * MathF.Sqrt(t) * build.HeadScale,
            0.036f * MathF.Sqrt(t) * build.HeadScale);
    }

    private void MakeArm(int side)
    {
        var s = Trunk;
        // Part of the thickness doesn't depend on Meat, since bone remains: a Meat of 0.7 gives
        // 0.865 here. Joints use the square root, about 0.93, and so stand out on thin arms.
        float t = thick, m = 0.55f + 0.45f * Meat;
        var arm = FigureBuild.ArmDirection(side);
        var shoulder = J(Side(FigureBone.RightUpperArm, side));
        var elbow = J(Side(FigureBone.RightForearm, side));
        var wrist = J(Side(FigureBone.RightHand, side));
        s.Blend = 0.030f * t;
        s.Tag = (int)Side(FigureBone.RightClavicle, side);
        s.Cone(shoulder + new Vector3(-side * 0.04f * t, 0.004f, 0), shoulder, 0.046f * t, 0.050f * t);
        s.Tag = (int)Side(FigureBone.RightUpperArm, side);
        s.Cone(shoulder, elbow, 0.049f * t * m, 0.034f * t * m);
        s.Cone(shoulder + arm * build.UpperArm * 0.32f + new Vector3(0, 0, 0.012f * t),
            shoulder + arm * build.UpperArm * 0.68f + new Vector3(0, 0, 0.012f * t), 0.036f * t * m, 0.034f * t * m);
        s.Tag = (int)Side(FigureBone.RightForearm, side);
        s.Blend = 0.015f * t;
        s.Ball(elbow + new Vector3(0, 0, -0.008f * t), 0.034f * t * MathF.Sqrt(m));
        s.Cone(elbow + arm * build.Forearm * 0.18f, elbow + arm * build.Forearm * 0.55f, 0.039f * t * m, 0.031f * t * m);
        // The wrist end leaves out m, because there is hardly any muscle there to lose.
        s.Cone(elbow, wrist, 0.031f * t * m, 0.0225f * t);
        MakeHand(side, wrist, arm);
    }

    private void MakeHand(int side, Vector3 wrist, Vector3 arm)
    {
        var s = Trunk;
        // Hands up to 0.10 long keep their normal thickness; longer ones grow in proportion, so
        // 0.15 gives a factor of 1.5.
        float size = MathF.Sqrt(thick) * MathF.Max(1, build.Hand / 0.10f);
        // The arm direction turned by a right angle in the x-y plane. The factor side mirrors it,
        // so the thumb lies on the matching side of either hand.
        var thumbSide = new Vector3(side * arm.Y, -side * arm.X, 0);
        s.Tag = (int)Side(FigureBone.RightHand, side);
        s.Blend = 0.012f * size;
        var knuckles = wrist + arm * build.Hand;
        for (int i = -1; i <= 1; i++)
            s.Cone(wrist + thumbSide * (i * 0.010f * size), knuckles + thumbSide * (i * 0.024f * size) - arm * 0.008f,
                0.015f * size, 0.0125f * size);
        s.Blend = 0.006f * size;
        s.Cone(wrist + arm * 0.018f + thumbSide * 0.014f * size,
            wrist + arm * build.Hand * 0.62f + thumbSide * 0.052f * size - Vector3.UnitZ * 0.012f, 0.0145f * size, 0.0105f * size);
        // Starts at the very point and radius where the first part of the thumb ends; change both
        // together or the thumb breaks apart.
        s.Cone(wrist + arm * build.Hand * 0.62f + thumbSide * 0.052f * size - Vector3.UnitZ * 0.012f,
            wrist + arm * (build.Hand + 0.012f) + thumbSide * 0.058f * size - Vector3.UnitZ * 0.028f, 0.0105f * size, 0.007f * size);
        s.Tag = (int)Side(FigureBone.RightFingers, side);
        for (int i = 0; i < 4; i++)
        {
            // Spreads the fingers evenly about the middle of the hand, with factors 1.5, 0.5, -0.5
            // and -1.5; finger 0 is next to the thumb. The two outer ones have 82 percent of the
            // length.
            float across = (1.5f - i) * 0.0215f * size, length = build.Fingers * (i is 0 or 3 ? 0.82f : 1);
            var root = knuckles + thumbSide * across - arm * 0.006f;
            var middle = root + arm * length * 0.55f + thumbSide * across * 0.25f - Vector3.UnitZ * length * 0.10f;
            // The second part bends more than the first. For a length of 0.1 the middle joint lies
            // 0.01 back and the tip a further 0.024, so the hand looks half clenched.
            var tip = middle + arm * length * 0.45f - Vector3.UnitZ * length * 0.24f;
            s.Cone(root, middle, 0.0112f * size, 0.0094f * size);
            // Fingers longer than 0.2 end almost in a point, as claws; shorter ones get a blunt
            // tip.
            s.Cone(middle, tip, 0.0092f * size, (build.Fingers > 0.2f ? 0.002f : 0.0062f) * size);
        }
    }

    private void MakeLeg(int side)
    {
        var s = Legs;
        float t = thick, m = 0.6f + 0.4f * Meat;
        var hip = J(Side(FigureBone.RightThigh, side));
        var knee = J(Side(FigureBone.RightShin, side));
        var ankle = J(Side(FigureBone.RightFoot, side));
        // Both legs share this piece, so only the right side adds it. The constructor calls that
        // side first, so the pelvis is there before either thigh.
        if (side > 0)
        {
            s.Blend = 0.05f * t;
            s.Tag = (int)FigureBone.Pelvis;
            s.Ellipsoid(J(FigureBone.Pelvis) + new Vector3(0, 0.010f, 0), new Vector3(0.136f, 0.095f, 0.098f) * t);
        }
        s.Blend = 0.035f * t;
        s.Tag = (int)FigureBone.Pelvis;
        s.Ball(hip + new Vector3(-side * 0.012f, 0.010f, -0.045f * t), 0.072f * t * MathF.Sqrt(m));
        s.Tag = (int)Side(FigureBone.RightThigh, side);
        s.Cone(hip + new Vector3(0, -0.02f, 0), knee, 0.078f * t * m, 0.046f * t * m);
        s.Cone(Vector3.Lerp(hip, knee, 0.2f) + new Vector3(0, 0, 0.018f * t),
            Vector3.Lerp(hip, knee, 0.75f) + new Vector3(0, 0, 0.014f * t), 0.060f * t * m, 0.046f * t * m);
        s.Tag = (int)Side(FigureBone.RightShin, side);
        s.Blend = 0.018f * t;
        s.Ball(knee + new Vector3(0, 0, 0.012f * t), 0.043f * t * MathF.Sqrt(m));
        s.Cone(Vector3.Lerp(knee, ankle, 0.15f) - new Vector3(0, 0, 0.016f * t),
            Vector3.Lerp(knee, ankle, 0.48f) - new Vector3(0, 0, 0.014f * t), 0.046f * t * m, 0.038f * t * m);
        s.Cone(knee, ankle, 0.038f * t * m, 0.027f * t * MathF.Sqrt(m));
        MakeFoot(side, ankle);
    }

    private void MakeFoot(int side, Vector3 ankle)
    {
        var s = Legs;
        // The factor is 1 for a hip height of 0.92 and a thickness of 1. The power damps the
        // thickness: double thickness makes the foot only about 1.27 times as large.
        float size = build.HipHeight / 0.92f * MathF.Pow(thick, 0.35f);
        s.Tag = (int)Side(FigureBone.RightFoot, side);
        s.Blend = 0.02f * size;
        // Takes the floor to be at y 0. Heel and ball of the foot have their centres as high as
        // their radii, 0.034 and 0.026, so the sole just touches it.
        var ground = ankle with { Y = 0 };
        s.Cone(ankle, ground + new Vector3(0, 0.034f, -0.042f) * size, 0.030f * size, 0.034f * size);
        s.Cone(ankle + new Vector3(0, -0.016f, 0.012f), ground + new Vector3(side * 0.008f, 0.026f, 0.118f) * size,
            0.034f * size, 0.026f * size);
        s.Blend = 0.008f * size;
        for (int i = 0; i < 5; i++)
        {
            // Toe 0 is the big one and lies on the inner side, at -0.0248 times side; toe 4 is at
            // 0.0372. Each next toe ends 0.009 further back, which gives the slanted front of a
            // foot.
            float x = side * (i - 1.6f) * 0.0155f, z = 0.150f - i * 0.009f;
            s.Cone(ground + new Vector3(x, 0.020f, 0.105f) * size, ground + new Vector3(x, 0.013f, z) * size, 0.015f * size,
                (i == 0 ? 0.0135f : 0.0105f) * size);
        }
    }
}
