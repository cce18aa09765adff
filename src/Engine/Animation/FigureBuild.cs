using System.Numerics;

namespace Sorvik.Engine;

/// <summary>The bones of a figure. Right is +x of a figure that looks along +z.</summary>
public enum FigureBone
{
    Pelvis, Spine, Chest, Neck, Head, Jaw,
    RightClavicle, RightUpperArm, RightForearm, RightHand, RightFingers, RightThigh, RightShin, RightFoot,
    LeftClavicle, LeftUpperArm, LeftForearm, LeftHand, LeftFingers, LeftThigh, LeftShin, LeftFoot,
}

/// <summary>The four kinds of zombies. Their asset names begin with these names in lower case.</summary>
public enum FigureKind { Normal, Grabber, Striker, Crusher }

/// <summary>
/// The proportions of one kind of figure, in metres, and its joints in the bind pose (standing, arms out and down).
/// In that pose no bone is rotated, which keeps the maths simple.
/// </summary>
public sealed record FigureBuild
{
    public const int BoneCount = 22;

    /// <summary>The index offset from a bone on the right side to its twin on the left.</summary>
    public const int SideStep = FigureBone.LeftThigh - FigureBone.RightThigh;

    public const float AnkleHeight = 0.085f;
    private const float ArmDrop = 43 * Angles.ToRadians;

    /// <summary>Also the unit in which poses measure hips and feet.</summary>
    public float HipHeight { get; init; } = 0.92f;
    public float HipToNeck { get; init; } = 0.52f;
    public float HalfShoulders { get; init; } = 0.185f;
    public float HalfHips { get; init; } = 0.095f;
    public float UpperArm { get; init; } = 0.285f;
    public float Forearm { get; init; } = 0.265f;
    public float Hand { get; init; } = 0.10f;
    public float Fingers { get; init; } = 0.11f;
    public float Thickness { get; init; } = 1;
    public float HeadScale { get; init; } = 1.10f;
    public float NeckUp { get; init; } = 0.03f;
    public float NeckForward { get; init; } = 0.03f;

    private static readonly FigureBuild[] kinds =
    [
        new(),
        // Spider-like, with long arms that end in claws.
        new()
        {
            HipHeight = 0.96f, HipToNeck = 0.56f, HalfShoulders = 0.20f, UpperArm = 0.40f, Forearm = 0.44f, Hand = 0.14f, Fingers = 0.26f,
            Thickness = 0.92f, HeadScale = 1.04f, NeckUp = 0.09f, NeckForward = 0.08f,
        },
        // With a huge belly.
        new()
        {
            HipHeight = 1.12f, HipToNeck = 0.66f, HalfShoulders = 0.27f, HalfHips = 0.13f, UpperArm = 0.36f,
            Forearm = 0.32f, Hand = 0.10f, Fingers = 0.12f,
            Thickness = 1.35f, HeadScale = 1.10f, NeckUp = 0.01f, NeckForward = 0.09f,
        },
        // Massive, with its head sunk between its shoulders.
        new()
        {
            HipHeight = 1.22f, HipToNeck = 0.98f, HalfShoulders = 0.52f, HalfHips = 0.21f, UpperArm = 0.56f,
            Forearm = 0.56f, Hand = 0.20f, Fingers = 0.16f,
            Thickness = 2.25f, HeadScale = 1.42f, NeckUp = -0.10f, NeckForward = 0.20f,
        },
    ];

    public static FigureBuild Of(FigureKind kind) => kinds[(int)kind];

    private Vector3[]? joints;

    /// <summary>Where each bone begins.</summary>
    public ReadOnlySpan<Vector3> Joints => joints ??= MakeJoints();

    public Vector3 Joint(FigureBone bone) => Joints[(int)bone];

    /// <summary>From the head's joint to an eye: where its glow at night belongs.</summary>
    public Vector3 Eye(int side) => new Vector3(side * 0.031f, 0.112f, 0.092f) * HeadScale;

    /// <summary>The direction of the unposed arms; <paramref name="side"/> is 1 for the right and -1 for the left.</summary>
    public static Vector3 ArmDirection(int side) => new(side * MathF.Cos(ArmDrop), -MathF.Sin(ArmDrop), 0);

    private Vector3[] MakeJoints()
    {
        var all = new Vector3[BoneCount];
        var neck = new Vector3(0, HipHeight + HipToNeck, -0.01f);
        all[(int)FigureBone.Pelvis] = new Vector3(0, HipHeight, 0);
        all[(int)FigureBone.Spine] = new Vector3(0, HipHeight + 0.18f * HipToNeck, -0.01f);
        all[(int)FigureBone.Chest] = new Vector3(0, HipHeight + 0.48f * HipToNeck, -0.015f);
        all[(int)FigureBone.Neck] = neck;
        var head = neck + new Vector3(0, 0.05f * HeadScale + NeckUp, NeckForward);
        all[(int)FigureBone.Head] = head;
        all[(int)FigureBone.Jaw] = head + new Vector3(0, 0.075f, 0.005f) * HeadScale;
        for (int side = 1; side >= -1; side -= 2)
        {
            int shift = side > 0 ? 0 : SideStep;
            void Put(FigureBone bone, Vector3 place) => all[(int)bone + shift] = place;
            var shoulder = new Vector3(side * HalfShoulders, HipHeight + 0.89f * HipToNeck, -0.01f);
            var arm = ArmDirection(side);
            Put(FigureBone.RightClavicle, shoulder with { X = side * 0.035f * Thickness });
            Put(FigureBone.RightUpperArm, shoulder);
            Put(FigureBone.RightForearm, shoulder + arm * UpperArm);
            Put(FigureBone.RightHand, shoulder + arm * (UpperArm + Forearm));
            Put(FigureBone.RightFingers, shoulder + arm * (UpperArm + Forearm + Hand));
            var hip = new Vector3(side * HalfHips, HipHeight - 0.02f, 0);
            var ankle = new Vector3(side * HalfHips, AnkleHeight, 0);
            Put(FigureBone.RightThigh, hip);
            Put(FigureBone.RightShin, Vector3.Lerp(hip, ankle, 0.51f));
            Put(FigureBone.RightFoot, ankle);
        }
        return all;
    }

    /// <summary>The parent of each bone, in bone order; parents come before their children.</summary>
    public static readonly FigureBone[] Parents =
    [
        FigureBone.Pelvis, FigureBone.Pelvis, FigureBone.Spine, FigureBone.Chest, FigureBone.Neck, FigureBone.Head,
        FigureBone.Chest, FigureBone.RightClavicle, FigureBone.RightUpperArm, FigureBone.RightForearm, FigureBone.RightHand,
        FigureBone.Pelvis, FigureBone.RightThigh, FigureBone.RightShin,
        FigureBone.Chest, FigureBone.LeftClavicle, FigureBone.LeftUpperArm, FigureBone.LeftForearm, FigureBone.LeftHand,
        FigureBone.Pelvis, FigureBone.LeftThigh, FigureBone.LeftShin,
    ];
}
