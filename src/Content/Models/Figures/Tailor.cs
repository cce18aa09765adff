using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>Cuts clothes to a body: lengths of sleeves and hems, necklines, tears and folds.</summary>
public sealed class Tailor(Anatomy body, int seed)
{
    private readonly float thick = body.Build.Thickness;
    private readonly Vector3 neck = body.Build.Joint(FigureBone.Neck);

    /// <summary>Far from the skin a rough distance without folds and tears is enough, and many times faster.</summary>
    public bool IsFar(float skin, out float roughly)
    {
        roughly = skin - 0.045f * thick;
        return skin > 0.085f * thick;
    }

    /// <summary>Removes the cloth wherever <paramref name="away"/> is above 0.</summary>
    public static float Cut(float cloth, float away) => MathF.Max(cloth, away);

    /// <summary>
    /// Locates a point on an arm: its share of the way from the shoulder, its distance from the arm's axis, and the side.
    /// </summary>
    public (float Along, float Aside, int Side) Arm(Vector3 p)
    {
        int side = p.X >= 0 ? 1 : -1;
        var shoulder = body.Build.Joint(side > 0 ? FigureBone.RightUpperArm : FigureBone.LeftUpperArm);
        var direction = FigureBuild.ArmDirection(side);
        float along = Vector3.Dot(p - shoulder, direction);
        return (along / (body.Build.UpperArm + body.Build.Forearm), Vector3.Distance(p, shoulder + direction * along), side);
    }

    /// <summary>Ends a sleeve after a share of the arm, frayed.</summary>
    public float Sleeve(Vector3 p, float right, float left)
    {
        var (along, aside, side) = Arm(p);
        float length = side > 0 ? right : left;
        if (MathF.Abs(along - length) < 0.10f) length += Ragged(p, 0.05f);
        return MathF.Min((along - length) * (body.Build.UpperArm + body.Build.Forearm), 0.10f * thick - aside);
    }

    /// <summary>Ends a garment at a height.</summary>
    public float Hem(Vector3 p, float height, float ragged = 0.035f) =>
        MathF.Abs(height - p.Y) > ragged + 0.02f ? height - p.Y : height + Ragged(p, ragged) - p.Y;

    /// <summary>An opening round the neck, deeper in front.</summary>
    public float Neckline(Vector3 p, float width, float depth)
    {
        var q = p - neck;
        float opening = width * thick - new Vector2(q.X, q.Z * 0.8f).Length();
        return MathF.Min(opening, q.Y + 0.03f + (q.Z > 0 ? depth * MathF.Max(0, 1 - MathF.Abs(q.X) / (width * thick)) : 0));
    }

    /// <summary>A few large holes, because many small ones look like mould.</summary>
    public float Holes(Vector3 p, float share) =>
        (SpaceNoise.Layers(p * 8 + new Vector3(seed), 2, seed + 31) - 0.62f + share * 0.5f) * 0.09f;

    public float Ragged(Vector3 p, float size) => size * SpaceNoise.At(p * 19, seed + 7) + 0.011f * SpaceNoise.At(p * 60, seed + 8);

    /// <summary>How far the cloth stands off the body: soft folds along the trunk, rings on the sleeves.</summary>
    public float Folds(Vector3 p, float depth)
    {
        var (along, aside, _) = Arm(p);
        float onArm = Math.Clamp((0.10f * thick - aside) * 30, 0, 1) * Math.Clamp(along * 8, 0, 1);
        float trunk = Crease(SpaceNoise.At(p * new Vector3(13, 3.6f, 10) / thick, seed + 11));
        float sleeve = onArm > 0 ? Crease(SpaceNoise.At(new Vector3(along * 9, aside * 10, p.Z * 7), seed + 12)) : 0;
        return depth * (trunk + (sleeve - trunk) * onArm);
    }

    /// <summary>A rounded ridge with a sharper valley.</summary>
    public static float Crease(float noise)
    {
        float f = 1 - 2.2f * MathF.Abs(noise);
        return -f * MathF.Abs(f);
    }
}
