using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>Arrows that run from a grabber across the roof just before it pulls. They show which way to steer against it.</summary>
internal static class PullWarning
{
    private const string Name = "effects/arrow";
    private const int Size = 64;

    private static readonly Lazy<Material> arrows = new(static () => new Material("Sprite", "arrows") { MainTexture = Texture.Find(Name) });

    public static void Plan(AssetPlan plan) => plan.Add(Name,
        ["Content/Models/Zombies/PullWarning.cs", "Content/Textures", "Content/Models/Road/Common/Ground.cs"], output =>
        output.Texture(Name, Size, Size, PixelFormat.Rgba8, Draw().ToBytes()));

    /// <summary>An arrow that points right, with a dark edge to stand out against the sand.</summary>
    private static Sheet Draw() => new Sheet(Size, Size).Paint(static (p, _) =>
    {
        float aside = MathF.Abs(p.Y - 0.5f), inside = MathF.Min(0.19f - MathF.Abs(p.X + 0.8f * aside - 0.68f), 0.46f - aside);
        float opacity = Ground.Smooth(0, 0.025f, inside);
        return new Vector4(new Vector3(opacity * Ground.Smooth(0.045f, 0.07f, inside)), opacity);
    });

    /// <summary>A hanging grabber faces the vehicle, so its forward axis is the direction to steer.</summary>
    public static ParticleSystem Add(Node grabber, bool toLeft) =>
        new Node("Warning", grabber) { LocalPosition = new Vector3(0, 3.3f, -0.6f) }.Add(new ParticleSystem(new ParticleStyle
        {
            Bursts = [(0, 1), (0.18f, 1), (0.36f, 1), (0.54f, 1), (0.72f, 1)],
            Opening = 0,
            Radius = 0,
            Speed = 5,
            Life = 0.6f,
            Size = 1.15f,
            Angle = toLeft ? 180 : 0,
            OpacityOverLife = Curve.Linear((0, 0), (0.12f, 1), (0.7f, 1), (1, 0)),
            ColorA = Color.Rgb(0xffd020),
            ColorB = Color.Rgb(0xffd020),
        }, arrows.Value));
}
