using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// Explosions: dark smoke outside, orange clouds, a small pale core and sparks.
/// Not all layers are additive, or it would look like a lamp. The debris shows what was blown up.
/// </summary>
public static class Blasts
{
    private const string Column = "Column", Pall = "Pall";

    private static (string Kind, float Size, Action<EffectLayers> Build)[] Kinds =>
    [
        // A fuel tank: one round fireball, torn sheet metal, and smoke that keeps rising from the remains.
        ($"{eParticle.Explosion}", 1.4f, static layers =>
            AddFireball(layers).Add("Scrap", EffectLayers.Debris, Scrap(20)).Add(Column, EffectLayers.Clouds, column)
                .Add(Pall, EffectLayers.Clouds, pall)),
        // The engine goes first; a moment later the tank throws a second ball up through the first.
        ($"{eParticle.MyCarExplosion}", 1.5f, static layers => AddFireball(layers)
            .Add("Second", EffectLayers.Clouds, fire with { Bursts = [(0.28f, 20)], Gravity = -16, Radius = 0.9f, Life = (0.6f, 1.1f) })
            .Add("Second heart", EffectLayers.Clouds, heart with { Bursts = [(0.28f, 9)], Gravity = -16 })
            .Add("Second sparks", EffectLayers.Dots, sparks with { Bursts = [(0.28f, 26)] })
            .Add("Drops", EffectLayers.Dots, drops with { Bursts = [(0.28f, 12)] })
            .Add("Scrap", EffectLayers.Debris, Scrap(30))
            .Add(Column, EffectLayers.Clouds, column with { Duration = 2 })),
        // The barrel's lid gives way: a pillar of fire, and burning fuel on high arcs.
        ($"{eParticle.BarrelExplosion}", 1.2f, static layers => layers
            .Add("Smoke", EffectLayers.Clouds, smoke with { Bursts = [(0, 14)], Radius = 1.1f, Gravity = -6 })
            .Add("Pillar", EffectLayers.Clouds,
                fire with { Bursts = [(0, 16), (0.07f, 8)], Shape = ParticleShape.Cone, Opening = 14, Radius = 0.6f, Speed = (2, 17) },
                pitch: -90)
            .Add("Foot", EffectLayers.Clouds, fire with { Bursts = [(0, 9)], Life = (0.3f, 0.6f) })
            .Add("Heart", EffectLayers.Clouds, heart with { Shape = ParticleShape.Cone, Opening = 10, Speed = (1, 12) }, pitch: -90)
            .Add("Core", EffectLayers.Dots, core)
            .Add("Sparks", EffectLayers.Dots, sparks with { Shape = ParticleShape.Cone, Opening = 50 }, pitch: -90)
            .Add("Drops", EffectLayers.Dots, drops with { Bursts = [(0, 18)], Shape = ParticleShape.Cone, Opening = 35 }, pitch: -90)
            .Add("Scrap", EffectLayers.Debris, Scrap(6))
            .Add(Pall, EffectLayers.Clouds, pall)),
        ($"{eParticle.StrikerExplosion}", 1.3f, static layers => AddBelly(layers, Spray.Red)),
        ($"{eParticle.StrikerExplosion_Green}", 1.3f, static layers => AddBelly(layers, Spray.Green)),
        // A rocket's blast is the shortest: a hard flash, long sparks, and dust driven over the ground.
        ($"{eParticle.ExplosionRocketLauncher}", 1, static layers => layers
            .Add("Smoke", EffectLayers.Clouds, smoke with { Bursts = [(0, 12)], Life = (0.7f, 1.3f), ColorB = Color.Rgb(0x8a8078) })
            .Add("Dust", EffectLayers.Clouds, dust, pitch: -90)
            .Add("Fire", EffectLayers.Clouds, fire with { Bursts = [(0, 18)], Speed = (7, 16), Drag = 7, Life = (0.22f, 0.45f) })
            .Add("Core", EffectLayers.Dots, core with { Size = (4, 6), Life = (0.1f, 0.2f) })
            .Add("Sparks", EffectLayers.Dots, sparks with { Speed = (20, 40), Drag = 3, Life = (0.25f, 0.55f) })
            .Add("Scrap", EffectLayers.Debris, Scrap(8))
            .Add(Pall, EffectLayers.Clouds, pall)),
    ];

    /// <summary>How much of the vehicle's speed the fire gets, by age, so that the vehicle leaves it slowly enough to see it.</summary>
    private static readonly Curve carried = Curve.Linear((0, 1), (0.3f, 0.93f), (1, 0.8f));

    /// <summary>Smoke lives longer, so it falls behind sooner: the player has to see the road again.</summary>
    private static readonly Curve smokeCarried = Curve.Linear((0, 1), (0.15f, 0.9f), (0.3f, 0.4f), (1, 0));

    /// <summary>The pall is thrown ahead, and for a second the vehicle drives through it.</summary>
    private static readonly Curve pallCarried = Curve.Linear((0, 1.35f), (0.3f, 1.12f), (0.65f, 0.92f), (1, 0.6f));

    public static void Register()
    {
        foreach (var (kind, size, build) in Kinds) EffectPools.Add(kind, (node, share) => Build(node, size, build, share));
    }

    private static void Build(Node node, float size, Action<EffectLayers> build, float share)
    {
        // Pooled effects are reset to scale 1, so the size goes on a child object.
        var layers = new EffectLayers(
            new Node("Blast", node) { LocalPosition = new Vector3(0, 1, 0), LocalScale = new Vector3(size) }, share);
        build(layers);
        // Only the smoke column stays at the site of the explosion; everything else is carried along.
        ParticleSystem[] blown = [.. node.AllBelow<ParticleSystem>().Where(static system => system.Node.Name != Column)];
        foreach (var system in blown)
            system.Forward = system == layers.First ? smokeCarried : system.Node.Name == Pall ? pallCarried : carried;
        node.Add(new ZParticle { pSystem = layers.First, needDestroy = false });
        node.Add(new BlownAlong { systems = blown });
    }

    /// <summary>A simple fireball.</summary>
    public static ParticleSystem Build(Node at) => AddFireball(new EffectLayers(at)).First;

    private static EffectLayers AddFireball(EffectLayers layers) => layers
        .Add("Smoke", EffectLayers.Clouds, smoke)
        .Add("Fire", EffectLayers.Clouds, fire)
        .Add("Heart", EffectLayers.Clouds, heart)
        .Add("Core", EffectLayers.Dots, core)
        .Add("Sparks", EffectLayers.Dots, sparks);

    /// <summary>A striker bursts at the belly: a flat ring of burning bile, and pieces of its body.</summary>
    private static void AddBelly(EffectLayers layers, Color blood)
    {
        layers.Add("Smoke", EffectLayers.Clouds, smoke with { Bursts = [(0, 12)], Life = (0.8f, 1.5f), ColorB = Color.Rgb(0x5a5a2c) })
            .Add("Ring", EffectLayers.Clouds,
                fire with
                {
                    Shape = ParticleShape.Cone,
                    Opening = 88,
                    Radius = 0.5f,
                    Speed = (8, 13),
                    Size = (1.2f, 2.3f),
                    Life = (0.4f, 0.7f)
                }, pitch: -90)
            .Add("Heart", EffectLayers.Clouds,
                heart with { Shape = ParticleShape.Cone, Opening = 85, Speed = (2, 8), ColorB = Color.Rgb(0xd8d028) }, pitch: -90)
            .Add("Core", EffectLayers.Dots, core)
            .Add("Drops", EffectLayers.Dots, drops with { Bursts = [(0, 26)] });
        new Spray(layers, blood, clings: true).Streaks(34, new Aim(-90, 0, 70), 17).Lumps(10, 0.24f, 13);
    }

    private static ParticleStyle Scrap(int count) => scrap with { Bursts = [(0, count)] };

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

    /// <summary>The smoke left over the road after the fire: thin enough to see the next obstacle through it.</summary>
    private static readonly ParticleStyle pall = smoke with
    {
        Bursts = [(0.05f, 12)],
        Radius = 2,
        Gravity = -0.3f,
        Life = (1.5f, 2.3f),
        Size = (2, 3),
        SizeOverLife = Curve.Linear((0, 0.6f), (0.2f, 1), (1, 1.4f)),
        OpacityOverLife = Curve.Linear((0, 0), (0.12f, 0.62f), (0.6f, 0.42f), (1, 0)),
        ColorA = Color.Rgb(0x3a3430),
        ColorB = Color.Rgb(0x8a8078),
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
        EndTint = Color.Rgb(0x54281c),
        Spin = (-60, 60),
        Sheet = (Puffs.Cells, Puffs.Cells),
        Additive = 0.12f,
    };

    /// <summary>Yellow clouds inside the orange ones: without them the ball is flat as soon as the flash is over.</summary>
    private static readonly ParticleStyle heart = fire with
    {
        Bursts = [(0, 10)],
        Radius = 0.7f,
        Speed = (1, 4.5f),
        Life = (0.4f, 0.75f),
        Size = (1.1f, 2.1f),
        SizeOverLife = Curve.Linear((0, 0.5f), (0.25f, 1), (1, 0.6f)),
        ColorA = Color.Rgb(0xffdc70),
        ColorB = Color.Rgb(0xffa030),
        EndTint = Color.Rgb(0xf09050),
        Additive = 0.4f,
    };

    private static readonly ParticleStyle core = new()
    {
        Bursts = [(0, 3)],
        Shape = ParticleShape.Ball,
        Radius = 0.9f,
        Speed = 1,
        Life = (0.12f, 0.24f),
        Size = (1.1f, 1.8f),
        OpacityOverLife = Curve.Linear((0, 1), (1, 0)),
        ColorA = Color.Rgb(0xfff0b0),
        ColorB = Color.Rgb(0xffd870),
        Additive = 1,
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
        Additive = 0.9f,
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
        Additive = 0.6f,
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
        Sheet = (Scraps.Cells, Scraps.Cells),
        Lit = 0.7f,
    };
}
