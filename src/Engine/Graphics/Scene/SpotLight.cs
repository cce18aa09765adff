using System.Numerics;

namespace Sorvik.Engine;

/// <summary>
/// A cone of light along its object's forward direction. Only the one enabled last shines; a scene without one pays nothing for it.
/// </summary>
public sealed class SpotLight : Component
{
    private const string Keyword = "SPOT";

    private static SpotLight? shining;

    /// <summary>The distance in metres at which the light has faded out.</summary>
    public float Range { get; set; } = 10;

    /// <summary>Degrees from one side of the cone to the other.</summary>
    public float Angle { get; set; } = 30;

    public Color Color { get; set; } = Color.White;
    public float Intensity { get; set; } = 1;

    protected override void OnEnabled() => Shine(this);

    protected override void OnDisabled()
    {
        if (shining == this) Shine(null);
    }

    private static void Shine(SpotLight? light)
    {
        shining = light;
        Material.Global.Switch(Keyword, light != null);
    }

    internal static (Vector4 Place, Vector4 Direction, Vector4 Light) Values()
    {
        if (shining is not { Color: var color } spot) return default;
        var painted = new Vector3(color.R, color.G, color.B);
        return (new(spot.Node.Position, spot.Range), new(spot.Node.Forward, MathF.Cos(spot.Angle / 2 * Angles.ToRadians)),
            new(painted * painted * spot.Intensity, 0));
    }
}
