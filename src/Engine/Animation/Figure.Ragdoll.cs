using System.Numerics;

namespace Sorvik.Engine;

/// <summary>Hands a figure over to a ragdoll and makes its bones follow the simulation.</summary>
public sealed partial class Figure
{
    /// <summary>The bone behind each piece of a ragdoll, and the bone at whose joint the piece ends.</summary>
    private static readonly (FigureBone Bone, FigureBone End)[] ragdollBones =
    [
        (FigureBone.Pelvis, FigureBone.Spine), (FigureBone.Chest, FigureBone.Neck), (FigureBone.Head, FigureBone.Head),
        (FigureBone.LeftUpperArm, FigureBone.LeftForearm), (FigureBone.LeftForearm, FigureBone.LeftHand),
        (FigureBone.RightUpperArm, FigureBone.RightForearm), (FigureBone.RightForearm, FigureBone.RightHand),
        (FigureBone.LeftThigh, FigureBone.LeftShin), (FigureBone.LeftShin, FigureBone.LeftFoot),
        (FigureBone.RightThigh, FigureBone.RightShin), (FigureBone.RightShin, FigureBone.RightFoot),
    ];

    private static readonly int[] pieceOfBone =
        [.. Enum.GetValues<FigureBone>().Select(bone => Array.FindIndex(ragdollBones, piece => piece.Bone == bone))];

    private readonly FigureSkin.BoneMatrix[] whole = new FigureSkin.BoneMatrix[FigureBuild.BoneCount];
    private readonly FigureSkin.BoneMatrix[] upperHalf = new FigureSkin.BoneMatrix[FigureBuild.BoneCount];
    private readonly BonePose[] cutBones = new BonePose[FigureBuild.BoneCount];

    /// <summary>Bones follow a ragdoll; clips no longer move them.</summary>
    public bool IsRagdoll { get; private set; }

    /// <summary>The trunk follows the ragdoll's chest, the legs its hips.</summary>
    public bool IsCutInTwo { get; private set; }

    /// <summary>
    /// Writes the ragdoll pieces' start poses that match the figure's current pose, in the order of <see cref="RagdollPart"/>.
    /// </summary>
    public void WriteRagdoll(Span<BonePose> pieces)
    {
        for (int i = 0; i < pieces.Length; i++)
        {
            var bone = BoneInWorld(ragdollBones[i].Bone);
            var center = bone.Position + Vector3.Transform(PieceOffset(i) * Look.Size, bone.Rotation);
            pieces[i] = new BonePose(center, bone.Rotation * ArmTurn(i));
        }
    }

    /// <summary>
    /// Poses the bones like the ragdoll's pieces. Only the rotations and the hips' position are used, which hides gaps in the joints.
    /// </summary>
    public void FollowRagdoll(ReadOnlySpan<BonePose> pieces, bool cutInTwo = false)
    {
        (IsRagdoll, IsCutInTwo) = (true, cutInTwo);
        bones[0] = PoseFromPiece(pieces[0], 0);
        for (int i = 1; i < FigureBuild.BoneCount; i++)
        {
            var bone = (FigureBone)i;
            FigureSolver.Hang(Build, bones, bone, RelaxedRotation(bone));
            int piece = pieceOfBone[i];
            if (bone == FigureBone.Chest && cutInTwo) bones[i] = PoseFromPiece(pieces[piece], piece);
            else if (piece >= 0) bones[i].Rotation = pieces[piece].Rotation * Quaternion.Conjugate(ArmTurn(piece));
            // The belly lies between hips and chest.
            else if (bone == FigureBone.Spine && !cutInTwo)
                bones[i].Rotation = Quaternion.Slerp(pieces[0].Rotation, pieces[1].Rotation, 0.5f);
        }
        MoveAttached();
    }

    /// <summary>Returns the figure to clip animation, with all its parts restored.</summary>
    public void LeaveRagdoll()
    {
        (IsRagdoll, IsCutInTwo, solved) = (false, false, null);
        foreach (var piece in pieces) piece.IsVisible = true;
        SolveBones();
    }

    private BonePose PoseFromPiece(BonePose piece, int index) =>
        new(piece.Position / Look.Size - Vector3.Transform(PieceOffset(index), piece.Rotation), piece.Rotation);

    /// <summary>The offset from a bone's joint to the centre of its piece, in the bind pose.</summary>
    private Vector3 PieceOffset(int piece)
    {
        var (bone, end) = ragdollBones[piece];
        return bone == FigureBone.Head ? new Vector3(0, 0.12f * Build.HeadScale, 0) : (Build.Joint(end) - Build.Joint(bone)) / 2;
    }

    /// <summary>In the bind pose a ragdoll's arms hang straight down, while a figure's point outward.</summary>
    private static Quaternion ArmTurn(int piece) => piece switch
    {
        3 or 4 => FigureSolver.HangingLeftArm,
        5 or 6 => FigureSolver.HangingRightArm,
        _ => Quaternion.Identity,
    };

    /// <summary>A relaxed rotation for the small bones that have no ragdoll piece.</summary>
    private static Quaternion RelaxedRotation(FigureBone bone) => bone switch
    {
        FigureBone.Jaw => Quaternion.CreateFromAxisAngle(Vector3.UnitX, 0.5f),
        FigureBone.RightFoot or FigureBone.LeftFoot => Quaternion.CreateFromAxisAngle(Vector3.UnitX, 0.6f),
        _ => Quaternion.Identity,
    };

    private void PrepareMatrices(in Matrix4x4 root)
    {
        FigureSkin.Prepare(Build, bones, root, whole);
        if (!IsCutInTwo) return;
        // The upper half needs its own hips and spine, fixed to the chest, to keep its belly.
        bones.CopyTo(cutBones, 0);
        var chest = bones[(int)FigureBone.Chest];
        foreach (var bone in (ReadOnlySpan<FigureBone>)[FigureBone.Pelvis, FigureBone.Spine])
            cutBones[(int)bone] = new BonePose(
                chest.Position + Vector3.Transform(Build.Joint(bone) - Build.Joint(FigureBone.Chest), chest.Rotation), chest.Rotation);
        FigureSkin.Prepare(Build, cutBones, root, upperHalf);
    }

    internal ReadOnlySpan<FigureSkin.BoneMatrix> MatricesFor(FigurePart part) => IsCutInTwo && part != FigurePart.Legs ? upperHalf : whole;
}
