using System.Numerics;

namespace Sorvik.Engine;

public enum FigureLimb { Head, RightArm, LeftArm, RightLeg, LeftLeg, Trunk }

/// <summary>
/// A severed limb with the look and pose of the figure that lost it.
/// It reuses that figure's mesh, collapsing all other vertices into the wound, so one pooled object can show any limb of any figure.
/// </summary>
public sealed class TornLimb : Drawable, IPosed
{
    /// <summary>Raw flesh, which covers the clothes wherever something was torn off.</summary>
    private static readonly uint flesh = Pack.Unit(new Vector3(0.72f, 0.07f, 0.05f), 0);

    private const uint Colors = 0x00ffffff;

    /// <summary>From this weight of a lost bone on, of 255, a vertex belongs to the wound.</summary>
    private const int Seam = 50;

    /// <summary>The size of a stump, compared with the limb that it is left of.</summary>
    private const float StumpSize = 0.35f;

    /// <summary>A trunk ends below the ribs, in tatters: as wide as it was, but with only a share of the hips' height.</summary>
    private const float WaistSize = 0.88f, HipsLeft = 0.3f, Tatters = 0.045f;

    /// <param name="Root">Where it was torn off.</param>
    private sealed record Kind(FigurePart Part, FigureBone Root, params FigureBone[] Others)
    {
        /// <summary>A bit for each bone that belongs to the limb.</summary>
        public readonly uint Bones = Others.Aggregate(1u << (int)Root, static (bones, bone) => bones | 1u << (int)bone);

        public bool Has(int bone) => (Bones >> bone & 1) != 0;

        /// <summary>Lost bones of which a stump is left, with the bones behind it.</summary>
        public (FigureBone First, FigureBone Last)[] Stumps { get; init; } = [];
    }

    private static readonly Kind[] kinds =
    [
        new(FigurePart.Head, FigureBone.Head, FigureBone.Jaw),
        new(FigurePart.Torso, FigureBone.RightUpperArm, FigureBone.RightForearm, FigureBone.RightHand, FigureBone.RightFingers),
        new(FigurePart.Torso, FigureBone.LeftUpperArm, FigureBone.LeftForearm, FigureBone.LeftHand, FigureBone.LeftFingers),
        new(FigurePart.Legs, FigureBone.RightThigh, FigureBone.RightShin, FigureBone.RightFoot),
        new(FigurePart.Legs, FigureBone.LeftThigh, FigureBone.LeftShin, FigureBone.LeftFoot),
        new(FigurePart.Torso, FigureBone.Chest, FigureBone.Spine, FigureBone.Neck, FigureBone.RightClavicle, FigureBone.LeftClavicle)
        {
            Stumps =
            [
                (FigureBone.Pelvis, FigureBone.Pelvis), (FigureBone.RightUpperArm, FigureBone.RightFingers),
                (FigureBone.LeftUpperArm, FigureBone.LeftFingers),
            ],
        },
    ];

    private readonly FigureSkin.BoneMatrix[] matrices = new FigureSkin.BoneMatrix[FigureBuild.BoneCount];
    private readonly BonePose[] bones = new BonePose[FigureBuild.BoneCount];
    private Kind kind = kinds[0];
    private Figure? owner;
    private FigurePiece? piece;
    private FigureLevel? level;

    public TornLimb() => Material = FigureMaterial.Shared;

    public override Vector3 Center => Node.Position;

    /// <summary>The distance from the limb's centre to its ends.</summary>
    public override float Radius => owner == null ? 0 : 0.6f * owner.Build.Thickness * (1 + owner.FarGrowth);

    /// <summary>Takes a limb from a figure and moves this object to the limb's current position.</summary>
    public void Take(Figure from, FigureLimb limb)
    {
        (owner, kind) = (from, kinds[(int)limb]);
        piece = from.Piece(kind.Part);
        var root = from.BoneInWorld(kind.Root);
        var middle = Vector3.Zero;
        foreach (var bone in kind.Others) middle += from.BoneInWorld(bone).Position;
        middle = (middle + root.Position) / (kind.Others.Length + 1);
        Node.Place(middle, root.Rotation);
        var back = Quaternion.Conjugate(root.Rotation);
        Remember(kind.Root);
        foreach (var bone in kind.Others) Remember(bone);
        foreach (var (stump, _) in kind.Stumps) Remember(stump);

        void Remember(FigureBone bone)
        {
            var pose = from.BoneInWorld(bone);
            bones[(int)bone] = new BonePose(Vector3.Transform(pose.Position - middle, back), back * pose.Rotation);
        }
    }

    protected internal override void Draw(DrawList list)
    {
        if (owner == null || piece == null) return;
        level = piece.Level(list.FigureLevel(Center, owner.Height));
        PrepareMatrices(owner.Build, owner.Look.Size, owner.GrowthAt(Center, list.Camera.Node.Position));
        list.Figure(Material!, this, Center);
    }

    private void PrepareMatrices(FigureBuild build, float size, float growth)
    {
        var (place, turn) = (Node.Position, Node.Rotation);
        var wound = place + Vector3.Transform(bones[(int)kind.Root].Position * growth, turn);
        Array.Fill(matrices, new FigureSkin.BoneMatrix { W = new Vector4(wound, 1) });
        Put(kind.Root);
        foreach (var bone in kind.Others) Put(bone);
        foreach (var (stump, last) in kind.Stumps)
        {
            bool isWaist = stump == FigureBone.Pelvis;
            var at = Put(stump, isWaist ? WaistSize : StumpSize);
            if (isWaist) Flatten(ref matrices[(int)stump], build.Joint(stump).Y);
            for (int bone = (int)stump + 1; bone <= (int)last; bone++) matrices[bone].W = new Vector4(at, 1);
        }

        Vector3 Put(FigureBone bone, float share = 1)
        {
            var pose = bones[(int)bone];
            var (at, rotation) = (place + Vector3.Transform(pose.Position * growth, turn), turn * pose.Rotation);
            matrices[(int)bone] = FigureSkin.Matrix(build.Joint(bone), new BonePose(at, rotation), size * growth * share);
            return at;
        }
    }

    /// <summary>Lowers the height of what a bone moves, seen from its joint.</summary>
    private static void Flatten(ref FigureSkin.BoneMatrix bone, float joint)
    {
        bone.W += bone.Y * (joint * (1 - HipsLeft));
        bone.Y *= HipsLeft;
    }

    int IPosed.VertexCount => level!.Vertices.Length;
    ReadOnlySpan<uint> IPosed.Indices => level!.Indices;

    void IPosed.Pose(Span<FigureVertex> vertices)
    {
        piece!.Pose(level!, matrices, vertices);
        var rest = level!.Vertices;
        for (int i = 0; i < rest.Length; i++)
        {
            if (kind.Has(rest[i].Bone) && (rest[i].SecondWeight < Seam || kind.Has(rest[i].SecondBone))) continue;
            ref var torn = ref vertices[i];
            if (rest[i].Bone == (int)FigureBone.Pelvis)
            {
                // Two vertices at a seam of the texture have the same place, and must stay together.
                float x = rest[i].X / FigurePartVertex.Scale, z = rest[i].Z / FigurePartVertex.Scale;
                var down = matrices[(int)FigureBone.Spine].Y;
                torn.Position -= new Vector3(down.X, down.Y, down.Z) * (Tatters * (1 + MathF.Sin(x * 75) * MathF.Cos(z * 60 + x * 30)));
            }
            (torn.Skin, torn.Dress) = (torn.Skin & ~Colors | flesh, torn.Dress & ~Colors | flesh);
        }
    }
}
