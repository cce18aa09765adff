using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>Explosions of all sizes.</summary>
public static class Blasts
{
    private static readonly (eParticle Kind, float Size)[] kinds =
    [
        (eParticle.Explosion, 1.4f), (eParticle.MyCarExplosion, 1.5f), (eParticle.BarrelExplosion, 1.2f), (eParticle.StrikerExplosion, 1.3f),
        (eParticle.ExplosionRocketLauncher, 1),
    ];

    /// <summary>Share of the vehicle's speed, by age: it drives out of the fire slowly enough to see it.</summary>
    private static readonly Curve carried = Curve.Linear((0, 1), (0.3f, 0.93f), (1, 0.8f));

    public static void Register()
    {
        foreach (var (kind, size) in kinds)
            Templates.Register($"effects/{kind}", node =>
            {
                // Effects are given back at their normal scale, so the size is that of an object below.
                var blast = Build(new Node("Blast", node) { LocalPosition = new System.Numerics.Vector3(0, 1, 0), LocalScale = new System.Numerics.Vector3(size) });
                node.Add(new ZParticle { pSystem = blast });
                var systems = node.AllBelow<ParticleSystem>();
                foreach (var system in systems) system.Forward = carried;
                node.Add(new BlownAlong { systems = [.. systems] });
            });
    }

    /// <summary>Dark smoke outside, orange clouds, a small pale core and sparks. All of it additive would look like a lamp.</summary>
    public static ParticleSystem Build(Node at)
    {
        var puffs = new Material("Sprite") { MainTexture = Texture.Find(Puffs.Name) };
        var dots = new Material("Sprite");
        var smoke = Layer("Smoke", puffs, new ParticleStyle
        {
            Bursts = [(0, 22)],
            Shape = ParticleShape.Ball,
            Radius = 1.6f,
            Speed = (2, 5),
            Drag = 1.6f,
            Gravity = -1.6f,
            Life = (1.2f, 2.4f),
            Size = (2.2f, 4),
            SizeOverLife = Curve.Linear((0, 0.5f), (0.2f, 1), (1, 1.7f)),
            OpacityOverLife = Curve.Linear((0, 0), (0.1f, 0.95f), (0.5f, 0.7f), (1, 0)),
            ColorA = Color.Rgb(0x2a2220),
            ColorB = Color.Rgb(0x5a4a40),
            Spin = (-30, 30),
            Sheet = (2, 2),
            Lit = 0.7f,
        });
        Layer("Fire", puffs, new ParticleStyle
        {
            Bursts = [(0, 26)],
            Shape = ParticleShape.Ball,
            Radius = 1.2f,
            Speed = (3, 8),
            Drag = 3.2f,
            Gravity = -2,
            Life = (0.45f, 0.95f),
            Size = (1.6f, 3.2f),
            SizeOverLife = Curve.Linear((0, 0.4f), (0.25f, 1), (1, 1.2f)),
            OpacityOverLife = Curve.Linear((0, 1), (0.5f, 0.9f), (1, 0)),
            ColorA = Color.Rgb(0xff9a28) * 1.35f,
            ColorB = Color.Rgb(0xff6a14) * 1.2f,
            EndTint = Color.Rgb(0x8a3018),
            Spin = (-60, 60),
            Sheet = (2, 2),
            Shines = 0.35f,
        });
        Layer("Core", dots, new ParticleStyle
        {
            Bursts = [(0, 5)],
            Shape = ParticleShape.Ball,
            Radius = 0.6f,
            Speed = 1,
            Life = (0.2f, 0.4f),
            Size = (2.4f, 3.4f),
            OpacityOverLife = Curve.Linear((0, 1), (1, 0)),
            ColorA = Color.Rgb(0xfff0b0),
            ColorB = Color.Rgb(0xffd870),
            Shines = 1,
        });
        Layer("Sparks", dots, new ParticleStyle
        {
            Bursts = [(0, 46)],
            Shape = ParticleShape.Ball,
            Radius = 0.5f,
            Speed = (9, 24),
            Drag = 1.2f,
            Gravity = 12,
            Life = (0.5f, 1.1f),
            Size = (0.1f, 0.2f),
            Stretch = 0.06f,
            OpacityOverLife = Curve.Linear((0, 1), (0.7f, 1), (1, 0)),
            ColorA = Color.Rgb(0xffd060) * 1.5f,
            ColorB = Color.Rgb(0xff8a20) * 1.5f,
            Shines = 0.9f,
        });
        return smoke;

        ParticleSystem Layer(string name, Material material, ParticleStyle style)
        {
            // Later layers hang below the first one, so that it plays them all.
            var parent = at.Child("Smoke") ?? at;
            return new Node(name, parent).Add(new ParticleSystem(style, material));
        }
    }
}
