using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// Explosions: dark smoke outside, orange clouds, a small pale core and sparks. All of it additive would look like a lamp.
/// What was blown up shows in what flies out of it.
/// </summary>
public static class Blasts
{
    /// <summary>At the end of the name of an effect with half the particles.</summary>
    internal const string Low = "_Low";

    private const string Column = "Column";

    /// <param name="Scrap">Torn pieces that fly out.</param>
    /// <param name="Drops">Burning fuel on high arcs.</param>
    /// <param name="Column">Smoke that goes on rising from what is left.</param>
    /// <param name="Dust">A ring that the blast drives over the ground.</param>
    private sealed record Blast(float Size, int Scrap = 0, int Drops = 0, bool Column = false, bool Dust = false);

    private static readonly (eParticle Kind, Blast Blast)[] blasts =
    [
        (eParticle.Explosion, new(1.4f, Scrap: 20, Column: true)),
        (eParticle.MyCarExplosion, new(1.5f, Scrap: 30, Drops: 8, Column: true)),
        (eParticle.BarrelExplosion, new(1.2f, Scrap: 6, Drops: 18)),
        (eParticle.StrikerExplosion, new(1.3f, Drops: 26)),
        (eParticle.ExplosionRocketLauncher, new(1, Scrap: 8, Dust: true)),
    ];

    /// <summary>Share of the vehicle's speed, by age: it drives out of the fire slowly enough to see it.</summary>
    private static readonly Curve carried = Curve.Linear((0, 1), (0.3f, 0.93f), (1, 0.8f));

    /// <summary>Smoke lives longer, and the player has to see the road again.</summary>
    private static readonly Curve smokeCarried = Curve.Linear((0, 1), (0.15f, 0.9f), (0.3f, 0.4f), (1, 0));

    public static void Register()
    {
        foreach (var (kind, blast) in blasts)
        {
            Templates.Register($"effects/{kind}", node => Build(node, blast, 1));
            Templates.Register($"effects/{kind}{Low}", node => Build(node, blast, 0.5f));
        }
    }

    private static void Build(Node node, Blast blast, float share)
    {
        // Effects are given back at their normal scale, so the size is that of an object below.
        var middle = new Node("Blast", node) { LocalPosition = new Vector3(0, 1, 0), LocalScale = new Vector3(blast.Size) };
        var layers = AddFireball(new EffectLayers(middle, share));
        if (blast.Column) layers.Add(Column, EffectLayers.Clouds, column);
        if (blast.Dust) layers.Add("Dust", EffectLayers.Clouds, dust, pitch: -90);
        if (blast.Drops > 0) layers.Add("Drops", EffectLayers.Dots, drops with { Bursts = [(0, blast.Drops)] });
        if (blast.Scrap > 0) layers.Add("Scrap", EffectLayers.Shreds, scrap with { Bursts = [(0, blast.Scrap)] });
        // The column rises where the thing was.
        ParticleSystem[] blown = [.. node.AllBelow<ParticleSystem>().Where(static system => system.Node.Name != Column)];
        foreach (var system in blown) system.Forward = system == layers.First ? smokeCarried : carried;
        node.Add(new ZParticle { pSystem = layers.First, needDestroy = false });
        node.Add(new BlownAlong { systems = blown });
    }

    /// <summary>What all of them have.</summary>
    public static ParticleSystem Build(Node at) => AddFireball(new EffectLayers(at)).First;

    private static EffectLayers AddFireball(EffectLayers layers) => layers
        .Add("Smoke", EffectLayers.Clouds, smoke)
        .Add("Fire", EffectLayers.Clouds, fire)
        .Add("Core", EffectLayers.Dots, core)
        .Add("Sparks", EffectLayers.Dots, sparks);

    private static readonly ParticleStyle smoke = new()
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
        OpacityOverLife = Curve.Linear((0, 0), (0.1f, 0.95f), (0.3f, 0.7f), (0.6f, 0.2f), (1, 0)),
        ColorA = Color.Rgb(0x2a2220),
        ColorB = Color.Rgb(0x5a4a40),
        Spin = (-30, 30),
        Sheet = (Puffs.Cells, Puffs.Cells),
        Lit = 0.7f,
    };

    private static readonly ParticleStyle fire = new()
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
        ColorA = Color.Rgb(0xffa838) * 1.25f,
        ColorB = Color.Rgb(0xe85a14),
        EndTint = Color.Rgb(0x8a3018),
        Spin = (-60, 60),
        Sheet = (Puffs.Cells, Puffs.Cells),
        Shines = 0.12f,
    };

    private static readonly ParticleStyle core = new()
    {
        Bursts = [(0, 3)],
        Shape = ParticleShape.Ball,
        Radius = 0.6f,
        Speed = 1,
        Life = (0.15f, 0.3f),
        Size = (1.5f, 2.3f),
        OpacityOverLife = Curve.Linear((0, 1), (1, 0)),
        ColorA = Color.Rgb(0xfff0b0),
        ColorB = Color.Rgb(0xffd870),
        Shines = 1,
    };

    private static readonly ParticleStyle sparks = new()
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
    };

    private static readonly ParticleStyle column = new()
    {
        Duration = 1.2f,
        Rate = 11,
        Shape = ParticleShape.Ball,
        Radius = 0.5f,
        Speed = (0.5f, 1.5f),
        Gravity = -5,
        Drag = 0.9f,
        Life = (1, 1.7f),
        Size = (1.3f, 2.2f),
        SizeOverLife = Curve.Linear((0, 0.6f), (1, 2)),
        OpacityOverLife = Curve.Linear((0, 0), (0.15f, 0.85f), (1, 0)),
        ColorA = Color.Rgb(0x1c1816),
        ColorB = Color.Rgb(0x3a322e),
        Spin = (-40, 40),
        Sheet = (Puffs.Cells, Puffs.Cells),
        Lit = 0.6f,
    };

    private static readonly ParticleStyle dust = new()
    {
        Bursts = [(0, 20)],
        Opening = 90,
        Radius = 0.8f,
        Speed = (9, 14),
        Drag = 3.5f,
        Life = (0.6f, 1),
        Size = (1, 1.8f),
        SizeOverLife = Curve.Linear((0, 0.5f), (1, 1.6f)),
        OpacityOverLife = Curve.Linear((0, 0.7f), (1, 0)),
        ColorA = Color.Rgb(0xb09878),
        ColorB = Color.Rgb(0x8a7860),
        Sheet = (Puffs.Cells, Puffs.Cells),
        Lit = 1,
    };

    private static readonly ParticleStyle drops = new()
    {
        Shape = ParticleShape.Ball,
        Radius = 0.6f,
        Speed = (5, 13),
        Gravity = 9,
        Drag = 0.4f,
        Life = (0.8f, 1.5f),
        Size = (0.25f, 0.5f),
        SizeOverLife = Curve.Linear((0, 1), (1, 0.3f)),
        Stretch = 0.07f,
        ColorA = Color.Rgb(0xffb040) * 1.3f,
        ColorB = Color.Rgb(0xff7018) * 1.2f,
        EndTint = Color.Rgb(0xa03810),
        Shines = 0.6f,
    };

    private static readonly ParticleStyle scrap = new()
    {
        Shape = ParticleShape.Ball,
        Radius = 0.8f,
        Speed = (7, 17),
        Gravity = 14,
        Drag = 0.5f,
        Life = (0.9f, 1.6f),
        Size = (0.12f, 0.4f),
        OpacityOverLife = Curve.Linear((0, 1), (0.85f, 1), (1, 0)),
        ColorA = Color.Rgb(0x2a2422),
        ColorB = Color.Rgb(0x6a5446),
        Spin = (-700, 700),
        Sheet = (Splats.Cells, Splats.Cells),
        Lit = 0.7f,
    };
}
