/*
 * Builds the head plans of ordinary zombies, and the bald head that Striker reuses. All hands one
 * shared Anatomy and some worn layers to Plan, which puts the bare skin first and joins them in a
 * Layered, where the layer with the lowest field value at a point gives both shape and paint. Face
 * colours the bare skin; Hair, LongHair, Cap and Helmet each return a Layer of their own. Most
 * positions are in head space, an offset from the Head joint divided by HeadScale, so distances
 * must be multiplied by h again before they leave a field.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>Heads of ordinary zombies: the same skull, with hair, hats and wounds.</summary>
public static class Heads
{
    /// <summary>
    /// Runs lazily, so each enumeration builds new plans on the same body. The names must differ,
    /// because SkinAtlas stores tiles by plan name and view index, and a duplicate would replace
    /// the earlier tile.
    /// </summary>
    public static IEnumerable<FigurePartPlan> All(Anatomy body)
    {
        yield return Plan(body, "bald", 1);
        yield return Plan(body, "stubble", 2, Hair(body, 0.0045f, 0.105f, 0.03f, 2));
        yield return Plan(body, "long", 3, LongHair(body, 0.20f, 3));
        yield return Plan(body, "cap", 4, Cap(body), Hair(body, 0.006f, 0.09f, 0.05f, 4));
        yield return Plan(body, "skull", 5);
        yield return Plan(body, "helmet", 6, Helmet(body));
        yield return Plan(body, "bob", 7, LongHair(body, 0.085f, 7));
    }

    /// <summary>
    /// The name also steers the paint: "skull" makes Face show bone, while the field stays the same
    /// as for "bald".
    /// </summary>
    public static FigurePartPlan Plan(Anatomy body, string name, int seed, params Layer[] worn)
    {
        var build = body.Build;
        float h = build.HeadScale;
        var at = build.Joint(FigureBone.Head);
        // A height in body space, not divided by h, because Face compares it with p.Y directly.
        float neckEnd = build.Joint(FigureBone.Neck).Y - 0.055f;
        // Returns the skin distance unchanged. It stands first because Layered keeps the earlier
        // layer on a tie.
        var naked = new Layer((p, skin) => skin, (p, normal) => Face(body, p, normal, seed, name == "skull", neckEnd));
        var all = new Layered(body.Head, [naked, .. worn]);
        // SkinAtlas.Draw paints tiles in parallel, so the field and paint functions must not write
        // to anything they share. The box and the view's radius must enclose whatever is worn: the
        // cap's brim reaches about 0.167 forward, which the front limit of 0.20 covers but the
        // 0.16 used at the back would not.
        return new FigurePartPlan($"normal/head-{name}", build, body.Head, all.Field, all.Paint)
        {
            Low = at - new Vector3(0.16f, 0.26f, 0.16f) * h,
            High = at + new Vector3(0.16f, 0.26f, 0.20f) * h,
            Cell = 0.0046f * h,
            Triangles = [2600, 620, 150, 56],
            Importance = p => p.Z - at.Z > 0.03f * h && p.Y - at.Y < 0.17f * h && p.Y - at.Y > -0.01f * h ? 14 : 1,
            Views = [new RoundView(256, 256, at + new Vector3(0, 0.085f, -0.005f) * h, 0.34f * h)],
        };
    }

    /// <summary>
    /// The first match wins: neck stump, eyes, teeth, mouth. Only the remaining points get skin,
    /// shadows, bone and the final blood, so none of these can cover an eye or a tooth.
    /// </summary>
    public static Paint Face(Anatomy body, Vector3 p, Vector3 normal, int seed, bool bareSkull, float neckEnd)
    {
        float h = body.Build.HeadScale;
        var q = (p - body.Build.Joint(FigureBone.Head)) / h;
        if (p.Y < neckEnd) return Surfaces.Flesh(p);
        foreach (int side in (ReadOnlySpan<int>)[1, -1])
        {
            // The eyes sit slightly askew: 0.1132 high on the positive X side and 0.1108 on the
            // other.
            var eye = new Vector3(side * 0.031f, 0.112f + side * 0.0012f, 0.078f);
            if (Vector3.Distance(q, eye) < 0.0131f) return Eye(q - eye);
        }
        if (MathF.Abs(q.X) < 0.030f && q.Y is > 0.016f and < 0.061f && q.Z > 0.05f)
        {
            bool tooth = IsTooth(q);
            if (tooth) return new Paint(Surfaces.Tooth * (0.8f + 0.2f * SpaceNoise.At(p * 200, seed)), 0, 0.5f);
            // Only the depth of the mouth and its steep walls turn dark; points further forward
            // that face the front fall through and become lips.
            if (q.Z < 0.088f || MathF.Abs(normal.Z) < 0.5f) return new Paint(new Vector3(0.26f), 0, 0.6f) { Blood = 0.8f };
        }
        var skin = Surfaces.Skin(p, seed, 0.35f);
        // Rings of shadow round the eyes, dark lips.
        foreach (int side in (ReadOnlySpan<int>)[1, -1])
        {
            // Falls from 1 at the centre to 0 at a distance of 0.036. With the factor 1.5 the
            // shadow has full strength out to 0.012.
            float ring = 1 - Vector3.Distance(q * new Vector3(1, 1.15f, 0.6f), new Vector3(side * 0.032f, 0.108f * 1.15f, 0.054f)) / 0.036f;
            skin = skin.Under(new Paint(new Vector3(0.36f, 0.28f, 0.33f), 0, 0.2f), ring * 1.5f);
        }
        float lips = 1 - (new Vector2(q.X * 0.75f, q.Y - 0.039f).Length() - 0.014f) / 0.018f;
        if (q.Z > 0.04f) skin = skin.Under(new Paint(new Vector3(0.40f, 0.28f, 0.28f), 0, 0.4f), lips * 0.8f);
        // Bares the bone on the positive X side above the mouth, with a border that noise makes
        // uneven. The first 0.006 past the border is flesh: without noise, q.X = 0.008 gives an
        // edge of 0.004 and flesh, and 0.015 gives 0.011 and bone.
        if (bareSkull && q.X + 0.018f * SpaceNoise.At(p * 28, 4) > 0.004f && q.Y > 0.052f + 0.02f * SpaceNoise.At(p * 19, 2))
        {
            float edge = q.X + 0.018f * SpaceNoise.At(p * 28, 4) - 0.004f;
            skin = edge < 0.006f
                ? Surfaces.Flesh(p)
                : new Paint(Surfaces.Bone * (0.92f + 0.12f * SpaceNoise.Layers(p * 40, 2, 8)), 0, 0.3f);
        }
        // The stain starts at the mouth and its size repeats every four seeds: 0.029 for seed 1,
        // 0.051 for seed 3, 0.018 for seed 4.
        return Surfaces.Bleed(skin, p, body.Build.Joint(FigureBone.Head) + new Vector3(0.006f, 0.030f, 0.085f) * h,
            (0.018f + 0.011f * (seed % 4)) * h, seed);
    }

    private static Paint Eye(Vector3 q)
    {
        float away = new Vector2(q.X, q.Y).Length();
        if (away < 0.0026f) return new Paint(new Vector3(0.10f), 0, 1, 0.2f);
        return new Paint(away < 0.0070f ? new Vector3(1.25f, 1.20f, 0.66f) : new Vector3(0.62f, 0.40f, 0.30f), 0, 1, 0.45f);
    }

    /// <summary>
    /// Tests two curved rows of seven teeth. It sets no outer height limits, so it relies on the
    /// mouth box that Face checks first.
    /// </summary>
    private static bool IsTooth(Vector3 q)
    {
        for (int i = -3; i <= 3; i++)
        {
            // The square bends the row backwards: z is 0.093 in the middle and 0.0777 at i = 3.
            float x = i * 0.0068f, z = 0.093f - i * i * 0.0017f;
            if (MathF.Abs(q.X - x) < 0.0033f && q.Y > 0.046f && MathF.Abs(q.Z - z) < 0.007f) return true;
            // The lower row is shifted by about half a tooth and lies 0.0095 further back. Heights
            // from 0.034 to 0.046 belong to neither row, which leaves the mouth open.
            if (MathF.Abs(q.X - x - 0.0035f) < 0.0033f && q.Y < 0.034f && MathF.Abs(q.Z - z + 0.0095f) < 0.007f) return true;
        }
        return false;
    }

    /// <summary>
    /// Inflates the skin by the hair's thickness, then cuts it away below the hairline and in bald
    /// patches. It needs the skin distance that Layered passes in.
    /// </summary>
    private static Layer Hair(Anatomy body, float thickness, float hairline, float gaps, int seed)
    {
        float h = body.Build.HeadScale;
        var at = body.Build.Joint(FigureBone.Head);
        return new Layer((p, skin) =>
        {
            var q = (p - at) / h;
            // The hairline climbs from back to front: a value of 0.09 stays 0.09 behind q.Z =
            // -0.02 and reaches 0.145 at 0.07, before noise.
            float line = hairline + 0.055f * Math.Clamp((q.Z + 0.02f) / 0.09f, 0, 1) + 0.012f * SpaceNoise.At(p * 30, seed);
            float tuft = SpaceNoise.Layers(p * new Vector3(90, 30, 90), 2, seed);
            // Positive values remove hair, so a larger gaps value gives more bald patches.
            float bare = SpaceNoise.Layers(p * 16, 2, seed + 5) - 0.42f + gaps;
            return MathF.Max(MathF.Max(skin - (thickness + 0.004f * tuft) * h, (line - q.Y) * h), bare * 0.03f);
        }, (p, _) => new Paint(new Vector3(0.85f + 0.35f * SpaceNoise.Layers(p * new Vector3(220, 40, 220), 2, seed)), 1, 0.15f));
    }

    /// <summary>Matted hair that hangs in strands beside the face and leaves the eyes free.</summary>
    private static Layer LongHair(Anatomy body, float drop, int seed)
    {
        float h = body.Build.HeadScale;
        var at = body.Build.Joint(FigureBone.Head);
        // Both sculpts are built once here and captured by the field, which runs for every sampled
        // point.
        var hang = new Sculpt { Blend = 0.03f * h };
        Vector3 P(float x, float y, float z) => at + new Vector3(x, y, z) * h;
        hang.Ellipsoid(P(0, 0.142f, -0.012f), new Vector3(0.086f, 0.094f, 0.102f) * h);
        foreach (int side in (ReadOnlySpan<int>)[1, -1])
        {
            hang.Cone(P(side * 0.070f, 0.15f, 0.020f), P(side * 0.086f, 0.10f - drop, 0.034f), 0.026f * h, 0.011f * h);
            hang.Cone(P(side * 0.060f, 0.13f, -0.050f), P(side * 0.070f, 0.09f - drop, -0.052f), 0.034f * h, 0.020f * h);
        }
        hang.Cone(P(0, 0.13f, -0.060f), P(0.01f, 0.07f - drop, -0.072f), 0.052f * h, 0.030f * h);
        // A shape to subtract: the negated distance in the field opens the hair in front of the
        // face.
        var face = new Sculpt { Blend = 0 };
        face.Ellipsoid(P(0.006f, 0.088f, 0.100f), new Vector3(0.048f, 0.085f, 0.090f) * h);
        return new Layer((p, _) =>
        {
            var q = (p - at) / h;
            float around = MathF.Atan2(q.X, q.Z);
            // The factor must be a whole number, because the angle jumps from pi to -pi at the
            // back of the head and the strands would break there. The same holds for the 46 in the
            // paint.
            float strand = MathF.Abs(MathF.Sin(around * 15 + 2.2f * SpaceNoise.At(p * 14, seed)));
            float ends = SpaceNoise.At(new Vector3(around * 6, 0, 0), seed + 1) * 0.035f;
            float hair = hang.Distance(p) + (0.007f * (1 - strand) + 0.005f * SpaceNoise.At(p * new Vector3(60, 18, 60), seed)) * h;
            // Cuts the tips at an uneven height: a drop of 0.20 ends near -0.115, and 0.085 near
            // the Head joint itself.
            return MathF.Max(MathF.Max(hair, -face.Distance(p)), (0.085f - drop + ends - q.Y) * h);
        }, (p, _) =>
        {
            var q = (p - at) / h;
            float strand = MathF.Sin(MathF.Atan2(q.X, q.Z) * 46 + 3 * SpaceNoise.At(p * 20, seed));
            return new Paint(new Vector3(0.86f + 0.22f * strand + 0.2f * SpaceNoise.At(p * 30, seed)), 1, 0.2f);
        });
    }

    private static Layer Cap(Anatomy body)
    {
        float h = body.Build.HeadScale;
        var at = body.Build.Joint(FigureBone.Head);
        var brim = new Sculpt();
        brim.Ellipsoid(at + new Vector3(0.012f, 0.166f, 0.105f) * h, new Vector3(0.066f, 0.0065f, 0.062f) * h,
            Quaternion.CreateFromYawPitchRoll(0.12f, 0.22f, 0));
        var dome = new Sculpt { Blend = 0.01f };
        dome.Ellipsoid(at + new Vector3(0, 0.150f, -0.006f) * h, new Vector3(0.085f, 0.088f, 0.104f) * h);
        return new Layer((p, _) =>
        {
            var q = (p - at) / h;
            // Only the dome is cut, along an edge slightly lower in front; the brim is joined
            // afterwards, so the cut can't reach it.
            return MathF.Min(MathF.Max(dome.Distance(p), (0.158f - 0.10f * q.Z * 0.3f - q.Y) * h), brim.Distance(p));
        }, (p, _) =>
        {
            var q = (p - at) / h;
            var cloth = Surfaces.Cloth(p, 41, 0.45f);
            // The sine is zero at six angles, 60 degrees apart, which gives six seams.
            float seam = MathF.Abs(MathF.Sin(MathF.Atan2(q.X, q.Z + 0.006f) * 3));
            if (seam < 0.05f && q.Z < 0.09f) cloth.Color *= 0.6f;
            bool badge = q.Z > 0.06f && MathF.Abs(q.X) < 0.028f && q.Y is > 0.178f and < 0.212f;
            // Takes its brightness from the cloth below, so dirt shows on the badge too.
            return badge ? new Paint(new Vector3(1.25f, 1.2f, 1.0f) * cloth.Color.X) : cloth;
        });
    }

    private static Layer Helmet(Anatomy body)
    {
        float h = body.Build.HeadScale;
        var at = body.Build.Joint(FigureBone.Head);
        var shell = new Sculpt { Blend = 0.006f * h };
        shell.Ellipsoid(at + new Vector3(0, 0.150f, -0.004f) * h, new Vector3(0.094f, 0.100f, 0.116f) * h);
        // A raised ridge along the crown, from back to front.
        shell.Cone(at + new Vector3(0, 0.246f, -0.070f) * h, at + new Vector3(0, 0.250f, 0.060f) * h, 0.011f * h, 0.011f * h);
        var rim = new Sculpt();
        rim.Ellipsoid(at + new Vector3(0, 0.163f, 0.012f) * h, new Vector3(0.108f, 0.0075f, 0.138f) * h,
            Quaternion.CreateFromAxisAngle(Vector3.UnitX, 0.08f));
        return new Layer((p, _) =>
        {
            var q = (p - at) / h;
            // The rim is joined after the cut, because much of it lies below the shell's lower
            // edge.
            return MathF.Min(MathF.Max(shell.Distance(p), (0.162f - q.Y) * h), rim.Distance(p));
        }, (p, _) =>
        {
            float scratch = SpaceNoise.Layers(p * new Vector3(30, 90, 30), 3, 17);
            var shellPaint = new Paint(new Vector3(1.15f + 0.1f * scratch), 1, 0.45f);
            // Bare metal shows only where the noise exceeds 0.25.
            return shellPaint.Under(new Paint(new Vector3(0.45f, 0.40f, 0.36f)), (scratch - 0.25f) * 6);
        });
    }
}
