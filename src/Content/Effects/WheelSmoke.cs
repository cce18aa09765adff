using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// What the rear wheels throw up, by country. It moves with the vehicle: at 80 m/s dust that stays behind would never be seen.
/// </summary>
internal static class WheelSmoke
{
    public static void Register()
    {
        Add(Road.eType.desert, 0xd0ac80, 0xb08c60, 0.55f, 30);
        Add(Road.eType.forest, 0x8c7c62, 0x6a5c48, 0.42f, 24);
        Add(Road.eType.urban, 0xa8a8a8, 0x8a8a8c, 0.22f, 16);
    }

    private static void Add(Road.eType country, uint light, uint dark, float opacity, float rate)
    {
        var style = new ParticleStyle
        {
            Loops = true,
            Rate = rate,
            Opening = 14,
            Radius = 0.12f,
            Speed = (4, 8),
            Drag = 1.5f,
            Gravity = -1.5f,
            Life = (0.35f, 0.7f),
            Size = (0.6f, 1.1f),
            SizeOverLife = Curve.Linear((0, 0.35f), (1, 1.8f)),
            OpacityOverLife = Curve.Linear((0, 0), (0.15f, opacity), (1, 0)),
            ColorA = Color.Rgb(light),
            ColorB = Color.Rgb(dark),
            Spin = (-120, 120),
            Sheet = (Puffs.Cells, Puffs.Cells),
            Lit = 1,
        };
        Templates.Register($"effects/WheelSmoke_{country}", node => node.Add(new ParticleSystem(style, EffectLayers.Clouds)));
    }
}
