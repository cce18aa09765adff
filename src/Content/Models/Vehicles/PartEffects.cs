using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>The garage's effects for trying a part on, and for welding a bought one in place.</summary>
internal static class PartEffects
{
    public const string Dust = "Parts/Dust";

    private static readonly ParticleStyle dust = new()
    {
        Bursts = [(0.2f, 8)],
        Duration = 0.3f,
        Shape = ParticleShape.Box,
        Box = new Vector3(0.4f, 0.05f, 0.3f),
        Speed = (0.3f, 0.9f),
        Life = (0.4f, 0.7f),
        Size = (0.3f, 0.6f),
        SizeOverLife = Curve.Linear((0, 0.5f), (1, 1.5f)),
        OpacityOverLife = Curve.Linear((0, 0.4f), (1, 0)),
        ColorA = Color.Rgb(0xc8b8a0),
        ColorB = Color.Rgb(0x988878),
        Lit = 1,
        Sheet = (Puffs.Cells, Puffs.Cells),
    };

    private static readonly ParticleStyle sparks = new()
    {
        Duration = 0.85f,
        Rate = 220,
        Bursts = [(0.84f, 90)],
        MaxCount = 260,
        Opening = 85,
        StaysInWorld = true,
        // Fast enough to leave the body, because the mounting points of sides and windows lie inside it.
        Speed = (2.5f, 6),
        Gravity = 9,
        Life = (0.35f, 0.75f),
        Size = (0.025f, 0.06f),
        Stretch = 0.04f,
        ColorA = Color.Rgb(0xfff0c0) * 1.4f,
        ColorB = Color.Rgb(0xffa030) * 1.4f,
        Additive = 1,
    };

    /// <summary>A torch runs along the seam, and ends in a burst as the purchase sounds.</summary>
    private static readonly TrackClip welding = new TrackClip(0.85f)
        .Position("Torch", Ease.Smooth, (0, new(-0.4f, 0.1f, 0)), (0.5f, new(0.4f, 0.1f, 0)), (0.85f, new(0, 0.1f, 0)));

    public static void BuildDust(Node node) => node.Add(new ParticleSystem(dust, EffectLayers.Clouds) { PlaysAtStart = true });

    public static void BuildWelding(Node node)
    {
        new Node("Torch", node) { LocalEuler = new Vector3(-90, 0, 0) }
            .Add(new ParticleSystem(sparks, EffectLayers.Dots) { PlaysAtStart = true });
        node.Add(new AnimationPlayer().Add("Car_BuyParts", welding));
    }
}
