using System.Numerics;
using System.Runtime.InteropServices;

namespace Sorvik.Engine;

/// <summary>
/// A pose as plain numbers instead of bone rotations: the positions of hips, hands and feet, and the angles of trunk and head. Poses can be
/// blended and added arithmetically, and fit all builds, because lengths are measured in limbs. Angles are (pitch, yaw, roll) in radians:
/// positive pitch leans forward, positive yaw turns right. For hands and feet, x points outward.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public struct FigurePose
{
    public const int Count = 39;

    /// <summary>Position of the hips above the root, in leg lengths: y about 0.9 is standing with soft knees.</summary>
    public Vector3 Hip;
    public Vector3 HipTurn;

    /// <summary>The trunk's rotation relative to the hips, and the head's relative to the chest.</summary>
    public Vector3 Spine, Head;

    /// <summary>0 shut, 1 wide open.</summary>
    public float Jaw;

    /// <summary>
    /// Offset from the shoulder, in arm lengths along the chest's axes; in metres from the root when <see cref="HandsHeld"/> is 1.
    /// </summary>
    public Vector3 RightHand, LeftHand;

    /// <summary>How far the elbow points outward.</summary>
    public float RightElbow, LeftElbow;

    /// <summary>Bends towards the palm, in radians.</summary>
    public float RightWrist, LeftWrist, RightFingers, LeftFingers;

    /// <summary>
    /// The sole's offset from the root, in leg lengths; from the hips and along their axes when <see cref="FeetFree"/> is 1.
    /// </summary>
    public Vector3 RightFoot, LeftFoot;

    /// <summary>Positive values raise the heel, so that the figure stands on its toes.</summary>
    public float RightToe, LeftToe;

    /// <summary>How far the knee points outward.</summary>
    public float RightKnee, LeftKnee;
    public float RightShoulder, LeftShoulder;
    public float HandsHeld, FeetFree;

    /// <summary>Standing with hanging arms.</summary>
    public static FigurePose Stand => new()
    {
        Hip = new Vector3(0, 0.97f, 0),
        RightHand = new Vector3(0.16f, -0.95f, 0.08f),
        LeftHand = new Vector3(0.16f, -0.95f, 0.08f),
        RightFingers = 0.3f,
        LeftFingers = 0.3f,
        RightFoot = new Vector3(0.12f, 0, 0),
        LeftFoot = new Vector3(0.12f, 0, 0),
    };

    /// <summary>All numbers in the order of the fields.</summary>
    [System.Diagnostics.CodeAnalysis.UnscopedRef]
    public Span<float> Numbers => MemoryMarshal.CreateSpan(ref Hip.X, Count);

    /// <summary>Blends towards another pose; a share of 1 replaces this one.</summary>
    public void Mix(in FigurePose other, float share)
    {
        var mine = Numbers;
        var theirs = MemoryMarshal.CreateReadOnlySpan(in other.Hip.X, Count);
        for (int i = 0; i < Count; i++) mine[i] += (theirs[i] - mine[i]) * share;
    }

    /// <summary>The same pose with left and right exchanged.</summary>
    public readonly FigurePose Mirrored()
    {
        var m = this;
        m.Hip.X = -Hip.X;
        m.HipTurn = Turned(HipTurn);
        m.Spine = Turned(Spine);
        m.Head = Turned(Head);
        (m.RightHand, m.LeftHand) = (LeftHand, RightHand);
        (m.RightElbow, m.LeftElbow) = (LeftElbow, RightElbow);
        (m.RightWrist, m.LeftWrist) = (LeftWrist, RightWrist);
        (m.RightFingers, m.LeftFingers) = (LeftFingers, RightFingers);
        (m.RightFoot, m.LeftFoot) = (LeftFoot, RightFoot);
        (m.RightToe, m.LeftToe) = (LeftToe, RightToe);
        (m.RightKnee, m.LeftKnee) = (LeftKnee, RightKnee);
        (m.RightShoulder, m.LeftShoulder) = (LeftShoulder, RightShoulder);
        return m;
        static Vector3 Turned(Vector3 turn) => new(turn.X, -turn.Y, -turn.Z);
    }
}
