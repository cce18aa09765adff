using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>Makes barrels visible in the dark: a lamp for night stages, and a ring for turret rides.</summary>
internal static class BarrelLights
{
    private static readonly ParticleStyle pulse = new()
    {
        Loops = true,
        Rate = 2.5f,
        Speed = 0,
        Radius = 0,
        Life = 0.7f,
        Size = 2.4f,
        OpacityOverLife = Curve.Linear((0, 0), (0.3f, 0.7f), (1, 0)),
        ColorA = Color.Rgb(0xff4818),
        ColorB = Color.Rgb(0xff6a20),
        Additive = 1,
    };

    public static void Register()
    {
        // The barrel attaches this above itself with the forward axis up, so the offset puts the lamp on the lid.
        Templates.Register("BarrelNightLights", static node => new Node("Lamp", node) { LocalPosition = new Vector3(0, 0, -0.6f) }
            .Add(new ParticleSystem(pulse, EffectLayers.Dots) { PlaysAtStart = true }));
        Templates.Register("Barrel_HighLight", static node => Beacon.Add(node, Color.Rgb(0xff4818), isSmall: false));
    }
}
