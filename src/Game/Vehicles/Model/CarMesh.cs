using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Draws a body, a part or a weapon in the paint of its car: a full mesh when near, a simpler one when far.
/// </summary>
public sealed class CarMesh : Drawable
{
    /// <summary>Pixels per metre from which the finer mesh shows more than the simple one.</summary>
    private const float FineFrom = 105;

    private readonly string asset;
    private Mesh? fine, simple;
    private Vector3[]? extremes;

    /// <param name="asset">The mesh's name in the pack. The simple mesh has the suffix ".far".</param>
    public CarMesh(string asset) => this.asset = asset;

    private Mesh Fine => fine ??= Mesh.Load(asset);
    private Mesh Simple => simple ??= Mesh.Load(asset + ".far");

    /// <summary>Meshes are loaded here, not in the constructor: the four hundred prototypes are never drawn.</summary>
    protected override void OnCreated() => _ = (Fine, Simple);

    /// <summary>Wheels only: the larger mesh for the rear axle. Left wheels are mirrored.</summary>
    public CarMesh? RearWheel { get; init; }

    /// <summary>The light at the car's position.</summary>
    public Look Light { get; set; } = Look.Plain;

    public override Vector3 Center => Node.ToWorld(Fine.Center);
    public override float Radius => Fine.Radius * Node.Scale.X;

    /// <summary>Only the garage's floor mirrors its car; on a wet road that would cost too much.</summary>
    public override bool IsMirrored => Scenes.CurrentIndex == (int)CGame.eLevel.Garage;

    /// <summary>Adds the outermost points in 26 directions: a close hull around which a camera can frame the car.</summary>
    public void AddOutline(List<Vector3> points)
    {
        foreach (var point in extremes ??= FindExtremes()) points.Add(Node.ToWorld(point));
    }

    private Vector3[] FindExtremes()
    {
        var found = new Vector3[27];
        for (int i = 0; i < found.Length; i++)
        {
            var direction = new Vector3(i % 3 - 1, i / 3 % 3 - 1, i / 9 - 1);
            float farthest = float.MinValue;
            foreach (ref readonly var vertex in Simple.Vertices.AsSpan())
                if (Vector3.Dot(vertex.Position, direction) is var reach && reach > farthest) (farthest, found[i])
                    = (reach, vertex.Position);
        }
        return found;
    }

    protected override void Draw(DrawList list)
    {
        var look = Node.GetAbove<VehicleLook>();
        var matrix = Node.Matrix;
        var shown = this;
        if (RearWheel != null && look != null && MountOf(look) is { } mount)
        {
            if (mount.LocalPosition.X < 0) matrix = Matrix4x4.CreateScale(-1, 1, 1) * matrix;
            if (mount.LocalPosition.Z < 0) shown = RearWheel;
        }
        var mesh = list.Camera.IsCalm || list.PixelHeight(matrix.Translation, 1) > FineFrom ? shown.Fine : shown.Simple;
        var paint = Material ?? look?.Paint;
        var trim = look?.Trim ?? VehicleMaterials.Loose;
        if (paint != null) DrawPart(0, paint);
        DrawPart(1, trim);

        void DrawPart(int part, Material material)
        {
            if (mesh.Parts[part].IndexCount == 0) return;
            list.Mesh(material, mesh, part, matrix, Light, castsShadow: look == null);
            if (look != null) list.Shadow(look.Shadow, shown.Simple, part, matrix);
        }
    }

    private Node? MountOf(VehicleLook look)
    {
        for (var node = Node; node != null && node != look.Node; node = node.Parent)
            for (int i = 0; i < look.Mounts.Count; i++)
                if (look.Mounts[i].Node == node) return node;
        return null;
    }
}
