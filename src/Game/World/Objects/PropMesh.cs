using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Draws a road object with a detailed mesh nearby and a simple one far away. Objects that the player must recognize early are drawn larger
/// with distance; their colliders are not affected.
/// </summary>
public sealed class PropMesh : Drawable
{
    /// <summary>Pixels per metre from which the finer mesh shows more than the simple one.</summary>
    private const float FineFrom = 20;

    private const float GrowthFrom = 15, FullGrowthAt = 75, SwingsPerSecond = 0.7f;

    /// <summary>The distance from the camera at which a pick-up is gone, and from which it is whole: as far away as the car.</summary>
    private const float Gone = 3, Whole = 9;

    private readonly Mesh fine, simple;

    /// <param name="asset">The mesh's name in the asset pack. The simple mesh has the suffix ".far".</param>
    public PropMesh(string asset)
    {
        (fine, simple) = (Mesh.Load(asset), Mesh.Load(asset + ".far"));
        Material = RoadMaterial;
    }

    /// <summary>Shared by all props, so that equal meshes are batched.</summary>
    public static readonly Material RoadMaterial = new("World", "props");

    public Look Look { get; set; } = Look.Plain;

    /// <summary>The share by which the mesh is drawn larger from afar.</summary>
    public float FarGrowth { get; init; }

    /// <summary>
    /// Degrees by which a pick-up's mesh swings; 0 for all other things. The phase depends on z, so a row of coins ripples.
    /// </summary>
    public float SwingAngle { get; init; }
    public bool CastsShadow { get; init; } = true;

    public Vector3 Low => fine.Low;
    public Vector3 High => fine.High;

    public override Vector3 Center => Node.ToWorld(fine.Center);
    public override float Radius => fine.Radius * Node.Scale.X * (1 + FarGrowth);

    protected override void Draw(DrawList list)
    {
        var matrix = Node.Matrix;
        if (SwingAngle != 0)
        {
            // The car passes under the coins behind a ramp, and each of them would fill the picture.
            float near = Util.SmoothStep(Vector3.Distance(matrix.Translation, list.Camera.Node.Position), Gone, Whole);
            if (near == 0) return;
            double phase = (Clock.Time * SwingsPerSecond - matrix.Translation.Z * 0.04f) % 1;
            float yaw = SwingAngle * Angles.ToRadians * MathF.Sin((float)phase * MathF.Tau);
            matrix = Matrix4x4.CreateScale(near) * Matrix4x4.CreateRotationY(yaw) * matrix;
        }
        if (FarGrowth > 0)
        {
            float away = matrix.Translation.Z - list.Camera.Node.Position.Z;
            matrix = Matrix4x4.CreateScale(1 + FarGrowth * Util.SmoothStep(away, GrowthFrom, FullGrowthAt)) * matrix;
        }
        float share = CameraLogic.Instance?.VisibleScale(Node, fine.Low, fine.High) ?? 1;
        if (share == 0) return;
        if (share < 1)
            matrix = Matrix4x4.CreateTranslation(-fine.Center) * Matrix4x4.CreateScale(share) * Matrix4x4.CreateTranslation(fine.Center)
                * matrix;
        var mesh = list.PixelHeight(matrix.Translation, 1) > FineFrom ? fine : simple;
        list.Mesh(Material!, mesh, 0, matrix, Look, CastsShadow);
    }
}
