using System.Numerics;

namespace Sorvik.Engine;

/// <summary>
/// The visible body of a zombie: parts chosen by its <see cref="FigureLook"/>, moved by its <see cref="Pose"/> or by a ragdoll.
/// It ignores the scale of its parent objects, so that hit boxes can use units of their own.
/// </summary>
public sealed partial class Figure : Drawable
{
    private readonly FigurePiece[] pieces;
    private readonly BonePose[] bones = new BonePose[FigureBuild.BoneCount];
    private readonly List<(FigureBone Bone, Node Node)> attached = [];

    /// <summary>The pose that was last solved. It lets pooled figures, whose pose never changes, skip solving.</summary>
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

    /// <summary>The share of sunlight and the lamp light at the figure's position.</summary>
    public float SunShare { get; set; } = 1;
    public Vector3 Lamps { get; set; }

    /// <summary>How much its eyes and embers glow by themselves, 0 to 1.</summary>
    public float Glow { get; set; } = 1;

    public float Height => (Build.Joint(FigureBone.Head).Y + 0.25f * Build.HeadScale) * Look.Size;

    public override Vector3 Center => IsRagdoll ? bones[0].Position * Look.Size : Node.Position + new Vector3(0, Height / 2, 0);
    public override float Radius => (Height * 0.85f + (IsRagdoll ? Center.Y * FarGrowth : 0)) * (1 + FarGrowth);

    /// <summary>
    /// How much larger the figure is drawn from afar, so that the player recognises it in time.
    /// It shrinks gradually as it comes near. Bones and colliders are not scaled.
    /// </summary>
    public float FarGrowth { get; set; }

    /// <summary>The scale factor at which the figure is drawn at a position, seen from a camera.</summary>
    public float GrowthAt(Vector3 place, Vector3 camera)
    {
        const float From = 14, Until = 75;
        return 1 + FarGrowth * Math.Clamp((Vector3.Distance(place, camera) - From) / (Until - From), 0, 1);
    }

    /// <summary>Where a point of the body appears once the figure is enlarged for that camera.</summary>
    public Vector3 AsSeenFrom(Vector3 camera, Vector3 place) => Vector3.Transform(place, Enlargement(camera));

    /// <summary>Scales around the point on the ground below it, so that feet and fallen bodies stay on the road.</summary>
    private Matrix4x4 Enlargement(Vector3 camera) =>
        Matrix4x4.CreateScale(GrowthAt(Center, camera), IsRagdoll ? Center with { Y = 0 } : Node.Position);

    /// <summary>Shows or hides a part. Hiding one reveals the wound under it.</summary>
    public void Show(FigurePart part, bool visible)
    {
        foreach (var piece in pieces)
            if (piece.Part == part) piece.IsVisible = visible;
    }

    /// <summary>Reassigns the vertices of one bone to another bone.</summary>
    public void MoveVertices(FigureBone from, FigureBone to)
    {
        foreach (var piece in pieces) piece.MoveVertices((byte)from, (byte)to);
    }

    /// <summary>Null if this kind of figure has no such part.</summary>
    internal FigurePiece? Piece(FigurePart part)
    {
        foreach (var piece in pieces)
            if (piece.Part == part) return piece;
        return null;
    }

    public bool Shows(FigurePart part) => Piece(part) is { IsVisible: true };

    /// <summary>Creates an object that follows a bone, to attach something to the head or a shadow to the hips.</summary>
    public Node Attach(FigureBone bone, string name)
    {
        var node = new Node(name, Node);
        attached.Add((bone, node));
        MoveAttached();
        return node;
    }

    /// <summary>A bone's position and rotation in the world.</summary>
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
