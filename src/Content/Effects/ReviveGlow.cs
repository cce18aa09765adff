/*
 * Registers the VFX_Revive template, which layers two particle systems over the same flat box:
 * quick bright sparks on the node itself and a slow, faint haze on a child.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>The particles that rise around a revived vehicle.</summary>
internal static class ReviveGlow
{
    public static void Register() => Templates.Register("VFX_Revive", static node =>
    {
        var size = new Vector3(1.3f, 0.3f, 2.6f);
        // The last burst starts at 0.7 s and lives up to 1.5 s, so it ends by 2.2 s, inside the
        // 2.4 s. Check this sum when changing Bursts or Life.
        node.Add(new ParticleSystem(new ParticleStyle
        {
            // Long enough for the last particles to fade, because the effect is removed when this time is over.
            Duration = 2.4f,
            Bursts = [(0, 30), (0.2f, 30), (0.45f, 30), (0.7f, 20)],
            Shape = ParticleShape.Box,
            Box = size,
            Speed = 0,
            Gravity = -7,
            Life = (0.7f, 1.5f),
            Size = (0.05f, 0.13f),
            Stretch = 0.08f,
            OpacityOverLife = Curve.Linear((0, 0), (0.15f, 1), (0.6f, 0.9f), (1, 0)),
            ColorA = Color.Rgb(0xc8ff70) * 1.5f,
            ColorB = Color.Rgb(0x58e08a) * 1.3f,
            Additive = 1,
        }, new Material("Sprite", "revive sparks")));
        // The haze is gone by 0.35 + 1.3 = 1.65 s, before the sparks. Its weaker negative gravity
        // makes it rise more slowly than they do.
        new Node("Glow", node).Add(new ParticleSystem(new ParticleStyle
        {
            Bursts = [(0, 10), (0.35f, 8)],
            Shape = ParticleShape.Box,
            Box = size,
            Speed = 0,
            Gravity = -1.5f,
            Life = (0.7f, 1.3f),
            Size = (1.4f, 2.4f),
            OpacityOverLife = Curve.Linear((0, 0), (0.25f, 0.35f), (1, 0)),
            ColorA = Color.Rgb(0x9cf060),
            ColorB = Color.Rgb(0x40c080),
            Spin = (-40, 40),
            Sheet = (Puffs.Cells, Puffs.Cells),
            Additive = 0.85f,
        }, new Material("Sprite", "revive glow") { MainTexture = Texture.Find(Puffs.Name) }));
    });
}
