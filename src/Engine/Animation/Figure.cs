using System.Numerics;

namespace Sorvik.Engine;

/// <summary>
/// A zombie to look at: parts chosen by its <see cref="FigureLook"/>, moved by the numbers of its <see cref="Pose"/> or by a ragdoll.
/// It is as large as life whatever the scale of the objects above it, so that hit boxes may have units of their own.
/// </summary>
public sealed partial class Figure : Drawable
{
    private readonly FigurePiece[] pieces;
    private readonly BonePose[] bones = new BonePose[FigureBuild.BoneCount];
    private readonly List<(FigureBone Bone, Node Node)> attached = [];

    /// <summary>The pose that the bones are in. Many figures wait in pools and never change theirs.</summary>
    private FigurePose? solved;

    public Figure(FigureLook look)
    {
        Look = look;
        Build = FigureBuild.Of(look.Kind);
        pieces = Array.ConvertAll(look.Pieces, piece => new FigurePiece(this, piece));
        Material = FigureMaterial.Shared;
        SolveBones();
    }

    public FigureLook Look { get; }
    public FigureBuild Build { get; }

    /// <summary>Written by clips in each frame.</summary>
    public FigurePose Pose = FigurePose.Stand;

    /// <summary>Share of the sun and light of lamps where it stands.</summary>
    public float SunShare { get; set; } = 1;
    public Vector3 Lamps { get; set; }

    /// <summary>How much its eyes and embers glow by themselves, 0 to 1.</summary>
    public float Glow { get; set; } = 1;

    public float Height => (Build.Joint(FigureBone.Head).Y + 0.25f * Build.HeadScale) * Look.Size;

    public override Vector3 Center => IsRagdoll ? bones[0].Position * Look.Size : Node.Position + new Vector3(0, Height / 2, 0);
    public override float Radius => (Height * 0.85f + (IsRagdoll ? Center.Y * Grows : 0)) * (1 + Grows);

    /// <summary>
    /// From afar it is drawn larger by this share, or nobody could tell in time what comes; it shrinks unnoticed on the way. Its bones and
    /// what it touches stay as they are.
    /// </summary>
    public float Grows { get; set; }

    /// <summary>How many times its size it is drawn at a place, for a camera.</summary>
    public float GrowthAt(Vector3 place, Vector3 camera)
    {
        const float From = 14, Until = 75;
        return 1 + Grows * Math.Clamp((Vector3.Distance(place, camera) - From) / (Until - From), 0, 1);
    }

    /// <summary>Where a place on its body is drawn.</summary>
    public Vector3 AsSeenFrom(Vector3 camera, Vector3 place) => Vector3.Transform(place, Enlargement(camera));

    /// <summary>Around the ground under it, so that feet and fallen bodies stay on the road.</summary>
    private Matrix4x4 Enlargement(Vector3 camera) =>
        Matrix4x4.CreateScale(GrowthAt(Center, camera), IsRagdoll ? Center with { Y = 0 } : Node.Position);

    /// <summary>Hides or shows a part; under it a wound appears.</summary>
    public void Show(FigurePart part, bool visible)
    {
        foreach (var piece in pieces)
            if (piece.Part == part) piece.IsVisible = visible;
    }

    /// <summary>What one bone moves follows another from now on.</summary>
    public void HandOver(FigureBone from, FigureBone to)
    {
        foreach (var piece in pieces) piece.HandOver((byte)from, (byte)to);
    }

    /// <summary>None for a kind that has no such part.</summary>
    internal FigurePiece? Piece(FigurePart part)
    {
        foreach (var piece in pieces)
            if (piece.Part == part) return piece;
        return null;
    }

    public bool Shows(FigurePart part) => Piece(part) is { IsVisible: true };

    /// <summary>An object that goes with a bone from now on: something parented to the head, a shadow under the hips.</summary>
    public Node Attach(FigureBone bone, string name)
    {
        var node = new Node(name, Node);
        attached.Add((bone, node));
        MoveAttached();
        return node;
    }

    /// <summary>The place and turn of a bone in the world.</summary>
    public BonePose BoneInWorld(FigureBone bone)
    {
        var pose = bones[(int)bone];
        if (IsRagdoll) return pose with { Position = pose.Position * Look.Size };
        return new BonePose(Node.Position + Vector3.Transform(pose.Position * Look.Size, Node.Rotation), Node.Rotation * pose.Rotation);
    }

    internal void SolveBones()
    {
        if (IsRagdoll)
        {
            solved = null;
            return;
        }
        if (solved is { } last && last.Numbers.SequenceEqual(Pose.Numbers)) return;
        FigureSolver.Solve(Build, Pose, bones);
        solved = Pose;
    }

    internal void MoveAttached()
    {
        foreach (var (bone, node) in attached)
        {
            if (node.IsGone()) continue;
            var pose = BoneInWorld(bone);
            node.Place(pose.Position, pose.Rotation);
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Animations.Add(this);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Animations.Remove(this);
    }

    protected internal override void Draw(DrawList list)
    {
        int level = list.FigureLevel(Center, Height);
        var root = IsRagdoll
            ? Matrix4x4.CreateScale(Look.Size)
            : Matrix4x4.CreateScale(Look.Size) * Matrix4x4.CreateFromQuaternion(Node.Rotation);
        if (!IsRagdoll) root.Translation = Node.Position;
        PrepareMatrices(root * Enlargement(list.Camera.Node.Position));
        foreach (var piece in pieces)
        {
            if (!piece.IsVisible) continue;
            piece.Choose(level);
            list.Figure(Material!, piece, Center);
        }
    }
}
