/*
 * Plans the five parts of one figure: a head, an armoured torso, armoured legs, a helmet and a
 * shield. All makes one Anatomy, whose trunk AddBulk thickens, and derives the parts from it.
 * Shapes are distance fields, negative inside: MathF.Max intersects or cuts, MathF.Min joins, and
 * subtracting a number from the skin distance puts a surface that far outside the skin. Overall,
 * Plates and Greaves return layers that pair such a field with a paint function, while Helmet and
 * Shield write their own field and follow a single bone. Field and paint test the same outlines
 * separately, so a change to one usually needs the same change in the other.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>The huge zombie that leaps into the car's way. Its helmet and shield are separate parts, so that they can come off.</summary>
public static class Crusher
{
    public static IEnumerable<FigurePartPlan> All()
    {
        // The list runs lazily: body is built when the first part is requested and then shared by
        // the rest.
        var build = FigureBuild.Of(FigureKind.Crusher);
        var body = new Anatomy(build, 1.05f, AddBulk);
        yield return Heads.Plan(body, "bald", 71) with { Name = "crusher/head-bald", Triangles = [1300, 420, 120, 48] };
        yield return Torsos.Plan(body, "crusher/torso-armour",
            new Layered(body.Trunk, new Layer((p, skin) => skin, (p, n) => Torsos.Naked(body, p, n, 72)), Overall(body), Plates(body)),
            0.0150f);
        yield return Trousers.Plan(body, "crusher/legs-armour",
            new Layered(body.Legs, new Layer((p, skin) => skin, (p, n) => Trousers.Naked(body, p, n, 73)),
            Trousers.Cloth(body, 74, 0.10f, 0.12f, work: true), Greaves(body)), 0.0145f);
        yield return Helmet(body);
        yield return Shield(body);
    }

    /// <summary>
    /// Tag names the bone that a piece belongs to, and FigurePartMaker weights vertices by it, so
    /// it has to be set before the shapes of that bone are added.
    /// </summary>
    private static void AddBulk(Anatomy body)
    {
        var build = body.Build;
        var s = body.Trunk;
        var chest = build.Joint(FigureBone.Chest);
        s.Blend = 0.12f;
        s.Tag = (int)FigureBone.Chest;
        s.Ellipsoid(chest + new Vector3(0, 0.20f, -0.02f), new Vector3(0.44f, 0.36f, 0.27f));
        s.Ellipsoid(build.Joint(FigureBone.Neck) + new Vector3(0, -0.10f, -0.09f), new Vector3(0.36f, 0.17f, 0.19f));
        foreach (int side in (ReadOnlySpan<int>)[1, -1])
        {
            s.Tag = (int)(side > 0 ? FigureBone.RightUpperArm : FigureBone.LeftUpperArm);
            // The joint is read back from the tag, so the muscle sits on the same bone that it
            // will move with.
            var shoulder = build.Joint((FigureBone)s.Tag);
            s.Ellipsoid(shoulder + new Vector3(side * 0.02f, 0.01f, 0), new Vector3(0.17f, 0.17f, 0.16f));
            s.Tag = (int)(side > 0 ? FigureBone.RightHand : FigureBone.LeftHand);
            var hand = build.Joint((FigureBone)s.Tag);
            s.Ellipsoid(hand + FigureBuild.ArmDirection(side) * 0.09f, new Vector3(0.085f, 0.085f, 0.060f));
        }
    }

    private static Layer Overall(Anatomy body)
    {
        var tailor = new Tailor(body, 75);
        var build = body.Build;
        // The cloth lies 0.032 outside the skin plus its folds, and each Cut then takes away what
        // lies past a sleeve, the hem, the neckline or a hole. Far from the body the rough
        // distance is enough, which skips the costly folds.
        return new Layer((p, skin) =>
        {
            if (tailor.IsFar(skin, out float roughly)) return roughly;
            float cloth = skin - 0.032f - tailor.Folds(p, 0.024f);
            cloth = Tailor.Cut(cloth, tailor.Sleeve(p, 0.34f, 0.20f));
            cloth = Tailor.Cut(cloth, tailor.Hem(p, build.HipHeight - 0.16f, 0.09f));
            cloth = Tailor.Cut(cloth, tailor.Neckline(p, 0.085f, 0.10f));
            // Halving the position doubles the size of the holes.
            return Tailor.Cut(cloth, tailor.Holes(p * 0.5f, 0.22f));
        }, (p, _) => Surfaces.Bleed(Surfaces.Cloth(p * 0.6f, 75, 0.5f), p,
            build.Joint(FigureBone.Chest) + new Vector3(-0.15f, 0.1f, 0.28f), 0.14f, 76));
    }

    /// <summary>Plates cut from cars: one on a shoulder, one on the chest, held by straps.</summary>
    private static Layer Plates(Anatomy body)
    {
        var build = body.Build;
        var chest = build.Joint(FigureBone.Chest);
        var shoulder = build.Joint(FigureBone.LeftUpperArm);
        var dome = new Sculpt { Blend = 0.01f, Tag = (int)FigureBone.LeftUpperArm };
        // A dome round the left shoulder with three spikes, each narrowing from 0.030 to 0.004.
        // They step outward and down: the first starts 0.10 to the side and 0.20 above the joint,
        // the third 0.20 to the side and 0.09 above it.
        dome.Ellipsoid(shoulder + new Vector3(-0.03f, 0.03f, 0), new Vector3(0.245f, 0.225f, 0.235f));
        for (int i = 0; i < 3; i++)
            dome.Cone(shoulder + new Vector3(-0.10f - 0.05f * i, 0.20f - 0.055f * i, 0),
                shoulder + new Vector3(-0.15f - 0.085f * i, 0.36f - 0.10f * i, 0), 0.030f, 0.004f);
        return new Layer((p, skin) =>
        {
            float plate = MathF.Max(dome.Distance(p), shoulder.Y - 0.05f - p.Y + 0.02f * SpaceNoise.At(p * 9, 4));
            // Away from the body the breastplate and strap needn't be worked out. They lie at
            // least skin - 0.062 and skin - 0.050 away, so skin - 0.08 never overstates the
            // distance.
            if (skin > 0.2f) return MathF.Min(plate, skin - 0.08f);
            // The breastplate is a shell cut to a box: x from -0.19 to 0.23, y from the chest
            // joint to 0.34 above it, and only in front of z = 0.05.
            float breast = MathF.Max(skin - 0.062f,
                MathF.Max(MathF.Abs(p.X - 0.02f) - 0.21f, MathF.Max(MathF.Abs(p.Y - chest.Y - 0.17f) - 0.17f, 0.05f - p.Z)));
            // (0.80, 0.60) has length 1, so this is a true distance from a slanting line and the
            // strap is 0.064 wide. It has no limit in z and so runs round the back as well. At
            // 0.050 it lies beneath the breastplate at 0.062 where they cross.
            float across = MathF.Abs((p.X * 0.80f + (p.Y - chest.Y - 0.18f) * 0.60f)) - 0.032f;
            float band = MathF.Max(skin - 0.050f, MathF.Max(across, chest.Y - 0.20f - p.Y));
            return MathF.Min(plate, MathF.Min(breast, band));
        }, (p, normal) =>
        {
            // The paint function gets the normal, not the skin distance, so it finds the
            // breastplate by its outline alone. These numbers must match those in the field above,
            // or the steel colour will slip off the plate.
            float breast = MathF.Max(MathF.Abs(p.X - 0.02f) - 0.21f, MathF.Abs(p.Y - chest.Y - 0.17f) - 0.17f);
            bool metal = dome.Distance(p) < 0.02f || breast < 0.004f && p.Z > 0.05f;
            if (!metal) return new Paint(Surfaces.Leather * (1 + 0.3f * SpaceNoise.At(p * 30, 3)), 0, 0.3f);
            var steel = Steel(p, 77, new Vector3(0.95f, 0.86f, 0.80f));
            // The absolute values fold four corners into one, so a single test paints four bolts,
            // at 0.18 to each side and 0.14 above and below the middle of the plate. They are only
            // brighter paint, not geometry.
            var bolt = new Vector2(MathF.Abs(p.X - 0.02f) - 0.18f, MathF.Abs(p.Y - chest.Y - 0.17f) - 0.14f);
            if (p.Z > 0.05f && bolt.Length() < 0.014f) steel.Color *= 1.5f;
            return steel;
        });
    }

    private static Layer Greaves(Anatomy body)
    {
        var build = body.Build;
        float knee = build.Joint(FigureBone.RightShin).Y;
        return new Layer((p, skin) =>
        {
            // Positive X is the right side. The value 1 means far outside, so the left leg gets no
            // plate.
            if (p.X < 0) return 1;
            // Covers the front of the shin from a height of 0.22 to 0.11 above the knee.
            return MathF.Max(skin - 0.070f, MathF.Max(0.02f - p.Z, MathF.Max(p.Y - knee - 0.11f, 0.22f - p.Y)));
        }, (p, _) => Steel(p, 78, new Vector3(0.90f, 0.84f, 0.80f)));
    }

    /// <summary>Dented plate with rust in broad patches, paint left in places and bright scratches.</summary>
    private static Paint Steel(Vector3 p, int seed, Vector3 color)
    {
        // The scratch noise changes ten times faster in y than in x, which draws it out into thin,
        // level streaks.
        float rust = SpaceNoise.Layers(p * 5, 3, seed), scratch = SpaceNoise.Layers(p * new Vector3(6, 60, 30), 2, seed + 1);
        var steel = new Paint(color * (0.85f + 0.2f * rust), 0, 0.6f);
        // Under clamps the share, so rust starts at a noise of 0.05 and covers fully at 0.25.
        // Scratches come last and so cut through the rust too.
        steel = steel.Under(new Paint(new Vector3(0.78f, 0.42f, 0.24f) * (0.8f + 0.5f * SpaceNoise.At(p * 40, seed)), 0, 0.1f),
            (rust - 0.05f) * 5);
        return steel.Under(new Paint(new Vector3(1.25f), 0, 0.8f), (scratch - 0.42f) * 5);
    }

    private static FigurePartPlan Helmet(Anatomy body)
    {
        var build = body.Build;
        float h = build.HeadScale;
        var at = build.Joint(FigureBone.Head);
        // Turns head units, measured from the head joint, into model space, so that the helmet
        // grows with HeadScale.
        Vector3 P(float x, float y, float z) => at + new Vector3(x, y, z) * h;
        var shell = new Sculpt { Blend = 0.02f * h, Tag = (int)FigureBone.Head };
        shell.Ellipsoid(P(0, 0.128f, 0.002f), new Vector3(0.104f, 0.124f, 0.126f) * h);
        shell.Cone(P(0, 0.02f, 0.030f), P(0, 0.10f, 0.020f), 0.082f * h, 0.100f * h);
        shell.Blend = 0.006f * h;
        shell.Cone(P(0, 0.258f, -0.060f), P(0, 0.262f, 0.060f), 0.014f * h, 0.014f * h);
        shell.Cone(P(0, 0.250f, 0.070f), P(0, 0.030f, 0.126f), 0.012f * h, 0.012f * h);
        float Field(Vector3 p)
        {
            // Here q is in head units but shell.Distance is in model space, so lengths taken from
            // q are multiplied by h before the two are compared.
            var q = (p - at) / h;
            float outer = shell.Distance(p);
            // Hollows the shell, leaving a wall 0.014 head units thick inside the outer surface;
            // the next line opens it at the bottom.
            float hollow = MathF.Max(outer, -(outer + 0.014f * h));
            float wall = MathF.Max(hollow, (-0.045f - q.Y) * h);
            // A slit for the eyes and bars before the mouth.
            if (q.Z <= 0.02f) return wall;
            // Leaves two eye openings with a 0.028 wide bridge between them. Their middle sinks
            // outward, from about 0.115 high at the bridge to 0.110 at the far end.
            float slit = MathF.Max(MathF.Abs(q.Y - 0.116f + 0.10f * MathF.Abs(q.X)) - 0.0125f,
                MathF.Max(MathF.Abs(q.X) - 0.062f, 0.014f - MathF.Abs(q.X)));
            // The remainder repeats one opening every 0.0185. Each is 0.011 wide with 0.0075 of
            // steel between, and the limit of 0.046 leaves room for five, at 0, ±0.0185 and
            // ±0.037.
            float bars = MathF.Max(MathF.Abs(q.Y - 0.040f) - 0.030f,
                MathF.Max(MathF.Abs(q.X) - 0.046f, MathF.Abs(MathF.IEEERemainder(q.X, 0.0185f)) - 0.0055f));
            return MathF.Max(wall, -MathF.Min(slit, bars) * h);
        }
        return new FigurePartPlan("crusher/helmet-plain", build, shell, Field, (p, _) =>
        {
            var q = (p - at) / h;
            // This depth lies between the outer face at 0 and the inner face at -0.014, so the
            // inside turns dark.
            if (shell.Distance(p) < -0.006f * h) return new Paint(new Vector3(0.12f), 0, 0.1f);
            var steel = Steel(p * 1.6f, 79, new Vector3(0.92f, 0.92f, 0.95f));
            // A worn stripe down the left of the front. The paint fades out as the noise rises
            // from -0.1 to 0.4.
            bool paint = q.X is > -0.075f and < -0.045f && q.Z > 0;
            return paint
                ? steel.Under(new Paint(new Vector3(1.1f, 0.18f, 0.12f), 0, 0.3f), 0.8f - 2 * SpaceNoise.Layers(p * 14, 2, 4))
                : steel;
        })
        {
            // The box must enclose the whole helmet, or the mesh is cut off at its sides. The
            // crest reaches about 0.276 and the nose ridge about 0.138, so there is room to spare
            // on both.
            Low = P(-0.15f, -0.08f, -0.16f),
            High = P(0.15f, 0.30f, 0.17f),
            Cell = 0.0052f * h,
            Triangles = [1500, 480, 130, 50],
            Rigid = FigureBone.Head,
            Views = [new RoundView(224, 224, P(0, 0.10f, 0), 0.36f * h)],
        };
    }

    /// <summary>
    /// A curved piece of road barrier with a chipped corner. It faces outward when the right forearm is held before the chest.
    /// </summary>
    private static FigurePartPlan Shield(Anatomy body)
    {
        var build = body.Build;
        // This is the arm direction turned by a quarter in the XY plane. With an arm of length 1
        // in that plane, arm, across and outward are at right angles to each other, as Local needs
        // for its coordinates.
        var arm = FigureBuild.ArmDirection(1);
        // The holding arm bends half sideways, half down; forward lies between those two axes.
        var elbow = new Vector3(-arm.Y, arm.X, 0);
        var outward = Vector3.Normalize(elbow - Vector3.UnitZ);
        var across = Vector3.Normalize(elbow + Vector3.UnitZ);
        var middle = Vector3.Lerp(build.Joint(FigureBone.RightForearm), build.Joint(FigureBone.RightHand), 0.55f) + outward * 0.17f;
        const float halfWide = 0.42f, halfHigh = 0.76f;
        Vector3 Local(Vector3 p)
        {
            // Gives x along the arm, y across it and z outward, measured from the bent surface. At
            // the side edge, x = 0.42, the bend adds 0.074, so the plate lies that much closer to
            // the arm there than in its middle.
            var q = p - middle;
            float x = Vector3.Dot(q, arm), y = Vector3.Dot(q, across);
            return new Vector3(x, y, Vector3.Dot(q, outward) + 0.42f * x * x + 0.10f * y * y); // bent round the arm
        }
        float Field(Vector3 p)
        {
            var q = Local(p);
            float dent = 0.014f * SpaceNoise.At(p * 5, 80);
            // The plate is 0.040 thick. The dent moves both faces together, so it bends the metal
            // without thinning it.
            float plate = MathF.Abs(q.Z + dent) - 0.020f;
            float edge = MathF.Max(MathF.Abs(q.X) - halfWide, MathF.Abs(q.Y) - halfHigh) + 0.02f * SpaceNoise.At(p * 9, 81);
            // Positive within about 0.26 of the corner at (-halfWide, halfHigh), and the last line
            // uses that to break the corner off.
            float bite = 0.26f + 0.05f * SpaceNoise.At(p * 11, 82) - new Vector2(q.X + halfWide, q.Y - halfHigh).Length();
            float holes = MathF.Min(new Vector2(q.X - 0.16f, q.Y + 0.34f).Length() - 0.045f,
                new Vector2(q.X + 0.10f, q.Y - 0.22f).Length() - 0.032f);
            // The rim is a strip 0.035 wide just inside the edge and is thicker than the plate,
            // 0.072 against 0.040.
            float rim = MathF.Max(MathF.Abs(q.Z + dent) - 0.036f, MathF.Max(edge, -edge - 0.035f));
            // Joins plate and rim first, so that the broken corner and the holes go through both.
            // Bend and noise make the field rise faster than the real distance; the factor 0.8
            // offsets this without moving the surface, as it keeps the sign.
            return MathF.Max(MathF.Min(MathF.Max(plate, edge), rim), MathF.Max(bite, -holes)) * 0.8f;
        }
        var shape = new Sculpt();
        // Only a small ball, because the surface comes from Field. With Rigid set, neither the
        // weighting nor the split into far limbs measures distances to body pieces.
        shape.Ball(middle, 0.1f);
        var (low, high) = (middle - new Vector3(0.95f, 0.95f, 0.75f), middle + new Vector3(0.95f, 0.95f, 0.75f));
        return new FigurePartPlan("crusher/shield-barrier", build, shape, Field, (p, _) =>
        {
            var q = Local(p);
            // The side towards the arm is bare steel.
            if (q.Z < -0.012f) return Steel(p, 83, new Vector3(0.6f, 0.56f, 0.54f));
            // Diagonal stripes, half yellow and half dark, repeating every 0.28. A sum of 0.05 is
            // yellow, 0.10 is dark, and 0.25 is yellow again because its remainder is -0.03.
            bool yellow = MathF.Abs(MathF.IEEERemainder(q.Y + q.X, 0.28f)) < 0.07f;
            var paint = new Paint(yellow ? new Vector3(1.45f, 0.98f, 0.10f) : new Vector3(0.20f), 0, 0.3f);
            float worn = SpaceNoise.Layers(p * 6, 3, 84);
            // Paint covers three quarters where the noise is 0 and is gone from about 0.23 upward.
            return Steel(p, 83, new Vector3(0.8f)).Under(paint, 0.75f - worn * 3.2f);
        })
        {
            Low = low,
            High = high,
            Cell = 0.0140f,
            Triangles = [1100, 360, 110, 40],
            Rigid = FigureBone.RightForearm,
            Views =
            [
                new FlatView(256, 256, new Vector2(low.X, low.Y), new Vector2(high.X, high.Y), false),
                new FlatView(96, 96, new Vector2(low.X, low.Y), new Vector2(high.X, high.Y), true)
            ],
        };
    }
}
