using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The beam of the turret's lamp in dust and fog. The player always looks along it, so it is one flat, soft fan in front of the camera
/// that widens from the lamp to the sight. Put it on the camera's mount.
/// </summary>
public sealed class LampBeam(SpotLight lamp) : Drawable
{
    /// <summary>Metres in front of the camera: behind the gun, and near enough that the road never cuts through the beam.</summary>
    private const float Distance = 4;

    /// <summary>The lamp's place in the picture, in metres from the aim point at that distance.</summary>
    private static readonly Vector2 source = new(-0.98f, -0.62f);

    /// <summary>Cross sections: the share of the way from the lamp to the sight, half the width in metres, and the brightness.</summary>
    private static readonly (float Way, float HalfWidth, float Brightness)[] sections =
    [
        (0, 0.2f, 1.5f), (0.25f, 0.45f, 1.15f), (0.5f, 0.68f, 0.95f), (0.75f, 0.86f, 0.8f), (1, 0.95f, 0.6f), (1.25f, 0.92f, 0.3f),
        (1.55f, 0.7f, 0),
    ];

    /// <summary>Two quads between each pair of sections, one on each side of the middle line.</summary>
    private static readonly uint[] indices =
    [
        .. from section in Enumerable.Range(0, sections.Length - 1)
           from side in Enumerable.Range(0, 2)
           from corner in (int[])[0, 1, 4, 0, 4, 3]
           select (uint)(3 * section + side + corner),
    ];

    /// <summary>
    /// Its opacity; higher in thicker air. It doesn't follow the lamp, which flares up at each shot: the gunner would see nothing else.
    /// </summary>
    public float Strength { get; set; }

    public override Vector3 Center => Node.Position + Node.Forward * Distance;
    public override float Radius => Distance;

    protected override void Draw(DrawList list)
    {
        if (Material == null || !lamp.Enabled) return;
        var across = Vector2.Normalize(new Vector2(-source.Y, source.X));
        var color = new Vector3(lamp.Color.R, lamp.Color.G, lamp.Color.B);
        Span<Vertex> corners = stackalloc Vertex[3 * sections.Length];
        for (int i = 0; i < corners.Length; i++)
        {
            var (way, halfWidth, brightness) = sections[i / 3];
            var place = source * (1 - way) + across * (halfWidth * (i % 3 - 1));
            corners[i] = new Vertex
            {
                Position = Node.Right * place.X + Node.Up * place.Y,
                Uv = new Vector2(i % 3 / 2f, 0.5f),
                Color = Pack.Unit(color, MathF.Min(Strength * brightness, 1)),
                Surface = Pack.Unit(0.6f, 0, 0, 0),
            };
        }
        list.Triangles(Material, Matrix4x4.CreateTranslation(Center), corners, indices);
    }
}
