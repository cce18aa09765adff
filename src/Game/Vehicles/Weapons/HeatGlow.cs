using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// A ball of light with a diameter of one unit, for hot barrels and microwaves. Its owner writes the colour into the material.
/// </summary>
public sealed class HeatGlow(ValueName color) : Drawable
{
    private static readonly uint[] square = [0, 1, 3, 0, 3, 2];

    public override Vector3 Center => Node.Position;
    public override float Radius => Node.Scale.X;

    protected override void Draw(DrawList list)
    {
        if (Material?.GetColor(color) is not { A: > 0 } heat) return;
        var camera = list.Camera.Node;
        Span<Vertex> corners = stackalloc Vertex[4];
        for (int i = 0; i < corners.Length; i++)
        {
            var uv = new Vector2(i % 2, i / 2);
            var place = (camera.Right * (uv.X - 0.5f) + camera.Up * (uv.Y - 0.5f)) * Radius;
            corners[i] = new Vertex { Position = place, Uv = uv, Color = Pack.Unit(heat), Surface = Pack.Unit(0.7f, 0, 0, 0) };
        }
        list.Triangles(Material, Matrix4x4.CreateTranslation(Center), corners, square);
    }
}
