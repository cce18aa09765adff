using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Closes a tunnel at the end of sight with a wall in the fog's colour. Without it the sky would shine through, like an exit that never
/// comes nearer. Sits on the road's object.
/// </summary>
public sealed class TunnelDepth : Drawable
{
    private static readonly Mesh wall =
        new([Corner(-11.9f, -0.5f), Corner(-11.9f, 9.6f), Corner(11.9f, 9.6f), Corner(11.9f, -0.5f)], [0, 1, 2, 0, 2, 3]);

    private static Vertex Corner(float x, float y) => new() { Position = new Vector3(x, y, 0), Normal = Pack.Normal(-Vector3.UnitZ) };

    public override Vector3 Center => Node.Position;
    public override float Radius => float.PositiveInfinity;

    protected override void Draw(DrawList list)
    {
        float z = list.Camera.Node.Position.Z + list.Camera.Far * 0.99f;
        if (RoadLight.Inside(Lighting.Current.Roofs, z) > 0)
            list.Mesh(RoadMaterials.Scenery, wall, 0, Matrix4x4.CreateTranslation(0, 0, z), Look.Plain);
    }
}
