/*
 * Registers looping dust emitters as templates: one per road landscape for normal driving, and two
 * for the burnout, which build on the sand style. Register has to run before anything asks for
 * these templates. The styles are made once and shared, while each node that a template fills gets
 * particle systems of its own. Negative gravity lets dust rise, positive gravity pulls grit down.
 */
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// The dust behind the rear wheels, by landscape. It moves with the vehicle, which would otherwise leave it out of view at once.
/// </summary>
internal static class WheelSmoke
{
    public static void Register()
    {
        // The last two numbers are the peak opacity and the particles per second. At a longest
        // life of 0.7 seconds, the desert has at most about 21 puffs in the air, the city about
        // 11.
        Add(Road.eType.desert, 0xd0ac80, 0xb08c60, 0.55f, 30);
        Add(Road.eType.forest, 0x8c7c62, 0x6a5c48, 0.42f, 24);
        Add(Road.eType.urban, 0xa8a8a8, 0x8a8a8c, 0.22f, 16);
        // A yaw of 180 turns the cone backwards and a negative pitch raises it, so grit leaves
        // more steeply than dust.
        Templates.Register(VehicleAnimation.TireSand, static node => new EffectLayers(node)
            .Add("Dust", EffectLayers.Clouds, sand, pitch: -16, yaw: 180)
            .Add("Grit", EffectLayers.Clouds, grit, pitch: -34, yaw: 180));
        // Fewer but larger and longer-lived puffs: 9 per second for up to 2 seconds make at most
        // about 18 at once.
        Templates.Register(VehicleAnimation.BackSand, static node => new EffectLayers(node)
            .Add("Cloud", EffectLayers.Clouds, sand with { Rate = 9, Radius = 0.8f, Life = (1.2f, 2), Size = (2, 3.2f) }, pitch: -26,
                yaw: 180));
    }

    /// <summary>The burnout in the arena: dust that billows, and grit that falls back.</summary>
    private static readonly ParticleStyle sand = new()
    {
        Loops = true,
        Rate = 14,
        Opening = 18,
        Radius = 0.15f,
        Speed = (2.5f, 6),
        Drag = 1.6f,
        Gravity = -0.9f,
        Life = (0.5f, 1),
        Size = (0.6f, 1.1f),
        SizeOverLife = Curve.Linear((0, 0.3f), (1, 1.9f)),
        OpacityOverLife = Curve.Linear((0, 0), (0.12f, 0.6f), (1, 0)),
        ColorA = Color.Rgb(0xe8c896),
        ColorB = Color.Rgb(0xc09868),
        Spin = (-90, 90),
        Sheet = (Puffs.Cells, Puffs.Cells),
        Lit = 1,
    };

    /// <summary>
    /// Must stay below sand, which it copies while static fields are initialised in order. Loops,
    /// cone, spin and sheet come from there; drag and growth are overridden, so that grit flies
    /// freely and keeps its size.
    /// </summary>
    private static readonly ParticleStyle grit = sand with
    {
        Rate = 60,
        Speed = (5, 10),
        Drag = 0,
        Gravity = 14,
        Life = (0.4f, 0.7f),
        Size = (0.07f, 0.16f),
        SizeOverLife = Curve.Linear((0, 1), (1, 1)),
        OpacityOverLife = Curve.Linear((0, 1), (0.8f, 1), (1, 0)),
        ColorA = Color.Rgb(0xa07844),
        ColorB = Color.Rgb(0x70502c),
    };

    private static void Add(Road.eType country, uint light, uint dark, float opacity, float rate)
    {
        // Built once per landscape and captured by the template below, so all its nodes share this
        // style. Opacity climbs to its peak at 15% of a puff's life and then fades evenly: the
        // desert's 0.55 is down to 0.275 at 57.5%.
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
        // The enum value's name is part of the key, as in effects/WheelSmoke_desert, so renaming a
        // value changes the key that callers need.
        Templates.Register($"effects/WheelSmoke_{country}", node => node.Add(new ParticleSystem(style, EffectLayers.Clouds)));
    }
}
