using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>
/// The colour lookup tables for grading: 16 slices of 16 x 16, each table computed from a few numbers.
/// "LUTs/Basic" changes nothing, so it has no table and saves the lookup.
/// </summary>
public static class ColorTables
{
    private const int Side = 16;

    /// <summary>What a table does: more or less colour and contrast, brightness, and a tint for shadows and for lights.</summary>
    private readonly record struct Grade(
        float Saturation, float Contrast, float Brightness, uint Shadows = 0x808080, uint Lights = 0x808080);

    private static readonly (string Name, Grade Grade)[] all =
    [
        ("LUTs/ExplosionPostEffect", new(1.12f, 0.45f, 1.02f, 0x8a7c74, 0x8e8070)),
        ("LUTs/ExplosionPostEffect_Night", new(1.2f, 0.3f, 1.25f, 0x8c7a70, 0x9a8464)),
        ("LUTs/Turret_Night_01", new(0.8f, 0.3f, 0.92f, 0x707c94, 0x7c8490)),
        ("LUTs/Turret_Tunnel_Dark_01", new(0.85f, 0.4f, 0.95f, 0x788688, 0x88847a)),
        ("LUTs/Turret_Tunnel_Dark_01_Explosion", new(1.15f, 0.4f, 1.15f, 0x8c7c70, 0x988468)),
        ("LUTs/Turret_City_Twilight_01", new(1.1f, 0.25f, 1, 0x7c7890, 0x8e806e)),
        ("LUTs/Turret_City_Fog_Explosion", new(1.05f, 0.2f, 1.12f, 0x8a8078, 0x94866e)),
        ("LUTs/Beast", new(1.15f, 0.4f, 1.06f, 0x787c8c, 0x8a8274)),
    ];

    public static void Plan(AssetPlan plan)
    {
        foreach (var (name, grade) in all)
            plan.Add(name, ["Content/Textures/ColorTables.cs"], output =>
                output.Texture(name, Side * Side, Side, PixelFormat.Rgba8, Draw(grade), levels: false));
    }

    private static byte[] Draw(Grade grade)
    {
        var pixels = new byte[Side * Side * Side * 4];
        for (int y = 0; y < Side; y++)
            for (int x = 0; x < Side * Side; x++)
            {
                var color = Apply(grade, new Vector3(x % Side, y, x / Side) / (Side - 1));
                int at = (y * Side * Side + x) * 4;
                for (int channel = 0; channel < 3; channel++)
                    pixels[at + channel] = (byte)MathF.Round(Math.Clamp(color[channel], 0, 1) * 255);
                pixels[at + 3] = 255;
            }
        return pixels;
    }

    private static Vector3 Apply(Grade grade, Vector3 color)
    {
        float luma = Vector3.Dot(color, new Vector3(0.299f, 0.587f, 0.114f));
        color = Vector3.Clamp(Vector3.Lerp(new Vector3(luma), color, grade.Saturation) * grade.Brightness, Vector3.Zero, Vector3.One);
        color = Vector3.Lerp(color, color * color * (new Vector3(3) - 2 * color), grade.Contrast);
        // Middle grey (0x80) leaves a colour as it is.
        return color * Vector3.Lerp(Rgb(grade.Shadows), Rgb(grade.Lights), luma) * (255 / 128f);
    }

    private static Vector3 Rgb(uint rgb) => ((Vector4)Color.Rgb(rgb)).AsVector3();
}
