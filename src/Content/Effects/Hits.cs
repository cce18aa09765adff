/*
 * Builds layered particle effects for hard impacts and registers them with EffectPools under the
 * names of eParticle members. Register passes a build callback for each kind to the private Add,
 * which wraps the pooled node in EffectLayers, lets the callback fill it and then attaches a
 * ZParticle. The public methods put their layers on a node or layer set that the caller supplies,
 * so they also serve outside the pools. The static styles are shared templates: each use adapts a
 * copy through a with expression.
 */
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>Impact effects for hard objects, one for each material.</summary>
internal static class Hits
{
    public static void Register()
    {
        Add(eParticle.BarrierHit, static layers => AddSplinters(layers));
        Add(eParticle.CarHit, static layers => AddMetal(layers));
        // The only kind registered as carried, so its systems also get a Forward curve and a
        // BlownAlong. The pitch of -90 stands the cone upright, and an opening of 84 then spreads
        // the dust almost flat.
        Add(eParticle.CarLanding, static layers => layers
            .Add("Dust", EffectLayers.Clouds, dust, pitch: -90)
            .Add("Grit", EffectLayers.Dots, Grit(0x8a7050) with { Bursts = [(0, 24)], Opening = 75, Radius = 1.2f, Speed = (3, 8) },
                pitch: -90), carried: true);
        // The spout reuses the cloud style but swaps its ball for a narrow upright cone. The wide
        // speed range, 1 to 9, pulls the seven puffs apart into a column, because the fast ones
        // outrun the slow ones.
        Add(eParticle.Turret_BulletGroundHit, static layers => layers
            .Add("Spout", EffectLayers.Clouds, cloud with
            {
                Bursts = [(0, 7)],
                Shape = ParticleShape.Cone,
                Opening = 8,
                Radius = 0.05f,
                Speed = (1, 9),
                Life = (0.35f, 0.65f),
                Size = (0.6f, 1.2f),
                OpacityOverLife = Curve.Linear((0, 0.95f), (1, 0)),
            }, pitch: -90)
            .Add("Flash", EffectLayers.Dots, flash with { Bursts = [(0, 1)], Size = 0.9f })
            .Add("Grit", EffectLayers.Dots, Grit(0x9a7c58) with { Bursts = [(0, 12)], Opening = 22, Speed = (3, 8) }, pitch: -90));
        Add(eParticle.BarrelHit_Turret, static layers => layers
            .Add("Flash", EffectLayers.Dots, flash)
            .Add("Sparks", EffectLayers.Dots, sparks with { Bursts = [(0, 12)] }));
    }

    /// <summary>
    /// The pool's key is the enum member's own name, so renaming a member of eParticle renames its
    /// effect too.
    /// </summary>
    private static void Add(eParticle kind, Action<EffectLayers> build, bool carried = false) => EffectPools.Add($"{kind}", (node, share) =>
    {
        var layers = new EffectLayers(node, share);
        build(layers);
        // Must follow build, because First is taken from the layers that build has added. A
        // callback therefore has to add at least one layer, and the order of its Add calls
        // matters.
        node.Add(new ZParticle { pSystem = layers.First, needDestroy = false });
        if (!carried) return;
        // Collected only after build has run, so that the layers' systems already exist below the
        // node. A layer added later would get no Forward curve and would be unknown to BlownAlong.
        var systems = node.AllBelow<ParticleSystem>();
        foreach (var system in systems) system.Forward = along;
        node.Add(new BlownAlong { systems = [.. systems] });
    });

    /// <summary>Trestles and fences: painted wood.</summary>
    /// <param name="areThrownAhead">Throws the splinters forward, or the vehicle would pass them at once.</param>
    public static EffectLayers AddSplinters(EffectLayers layers, bool areThrownAhead = false)
    {
        // Thrown chips lose their drag and keep the life of 0.6 to 1.1 s, so they fly between 7 ×
        // 0.6 = 4.2 m and 14 × 1.1 = 15.4 m ahead. The with expression makes a copy, so chips
        // itself stays unchanged for other effects.
        var wood = areThrownAhead
            ? chips with { Shape = ParticleShape.Cone, Opening = 48, Radius = 1, Speed = (7, 14), Gravity = 9, Drag = 0 }
            : chips;
        // Splinters and paint both come from wood and so follow areThrownAhead; dust and sparks
        // are the same in either case.
        return layers
            .Add("Dust", EffectLayers.Clouds, cloud)
            .Add("Splinters", EffectLayers.Debris,
                wood with { Bursts = [(0, 28)], ColorA = Color.Rgb(0xd8c8a8), ColorB = Color.Rgb(0x8a6a48) }, pitch: -30)
            .Add("Paint", EffectLayers.Debris,
                wood with { Bursts = [(0, 8)], Size = (0.2f, 0.45f), ColorA = Color.Rgb(0xc83020), ColorB = Color.Rgb(0xe8e0d4) },
                pitch: -30)
            .Add("Sparks", EffectLayers.Dots, sparks with { Bursts = [(0, 12)] });
    }

    /// <summary>Something soft or brittle hits the car: a puff and a few crumbs.</summary>
    public static ParticleSystem AddKnock(Node at) => new EffectLayers(at)
        .Add("Dust", EffectLayers.Clouds, cloud with { Bursts = [(0, 3)], StaysInWorld = false })
        .Add("Grit", EffectLayers.Dots,
            Grit(0x8a7050) with { Bursts = [(0, 10)], Shape = ParticleShape.Ball, Speed = (2, 5), StaysInWorld = false })
        .First;

    /// <summary>Cars and containers: mostly sparks, with glass and torn sheet metal.</summary>
    public static EffectLayers AddMetal(EffectLayers layers) => layers
        .Add("Sparks", EffectLayers.Dots, sparks with { Bursts = [(0, 36), (0.06f, 20)], Speed = (6, 17) })
        .Add("Sheet", EffectLayers.Debris, chips with { Bursts = [(0, 9)], ColorA = Color.Rgb(0x4a4644), ColorB = Color.Rgb(0x8a8078) })
        .Add("Glass", EffectLayers.Debris,
            chips with { Bursts = [(0, 16)], Size = (0.08f, 0.2f), ColorA = Color.Rgb(0xd0e8e8), ColorB = Color.Rgb(0x90b0b0) })
        .Add("Flash", EffectLayers.Dots, flash);

    /// <summary>Continuous sparks while steel scrapes along steel.</summary>
    public static ParticleSystem AddGrinding(Node at) => new EffectLayers(at)
        .Add("Sparks", EffectLayers.Dots,
            sparks with { Loops = true, Rate = 70, StaysInWorld = false, Speed = (4, 10), Life = (0.2f, 0.45f) })
        .First;

    /// <summary>
    /// Falls in a straight line from 1 to 0.8, so it gives 0.9 halfway. The systems of a carried
    /// effect share this one curve.
    /// </summary>
    private static readonly Curve along = Curve.Linear((0, 1), (1, 0.8f));

    /// <summary>
    /// Has to stay above dust, which copies it: static fields are initialised in the order of the
    /// text, so dust would otherwise start from an unset style.
    /// </summary>
    private static readonly ParticleStyle cloud = new()
    {
        Bursts = [(0, 6)],
        Shape = ParticleShape.Ball,
        Radius = 0.5f,
        Speed = (1, 3),
        Drag = 2,
        Life = (0.4f, 0.8f),
        Size = (0.8f, 1.6f),
        SizeOverLife = Curve.Linear((0, 0.5f), (1, 1.5f)),
        OpacityOverLife = Curve.Linear((0, 0.75f), (1, 0)),
        ColorA = Color.Rgb(0xe0ccac),
        ColorB = Color.Rgb(0xb8a488),
        StaysInWorld = true,
        Sheet = (Puffs.Cells, Puffs.Cells),
        Lit = 1,
    };

    /// <summary>Pressed out flat from under the vehicle.</summary>
    private static readonly ParticleStyle dust = cloud with
    {
        Bursts = [(0, 18), (0.06f, 8)],
        Shape = ParticleShape.Cone,
        Opening = 84,
        Radius = 1.4f,
        Speed = (7, 13),
        Drag = 3,
        Size = (1.4f, 2.6f),
        Life = (0.5f, 1),
        OpacityOverLife = Curve.Linear((0, 0), (0.1f, 0.55f), (1, 0)),
    };

    /// <summary>
    /// Sets neither bursts nor colours, so each use must supply both. Opacity holds at 1 until 85%
    /// of the life and then drops: a chip that lives 1 s starts to fade at 0.85 s.
    /// </summary>
    private static readonly ParticleStyle chips = new()
    {
        Shape = ParticleShape.Ball,
        Radius = 0.6f,
        Speed = (3, 9),
        Gravity = 13,
        Drag = 0.6f,
        Life = (0.6f, 1.1f),
        Size = (0.2f, 0.55f),
        OpacityOverLife = Curve.Linear((0, 1), (0.85f, 1), (1, 0)),
        Spin = (-800, 800),
        StaysInWorld = true,
        Sheet = (Scraps.Cells, Scraps.Cells),
        Lit = 0.9f,
    };

    /// <summary>
    /// Has no emission of its own: users add Bursts, or Loops with a Rate as AddGrinding does. The
    /// factor 1.5 lifts the colours above full brightness; a red of 0xff becomes 1.5.
    /// </summary>
    private static readonly ParticleStyle sparks = new()
    {
        Shape = ParticleShape.Ball,
        Radius = 0.2f,
        Speed = (4, 13),
        Gravity = 11,
        Drag = 1,
        Life = (0.25f, 0.7f),
        Size = (0.08f, 0.16f),
        Stretch = 0.07f,
        OpacityOverLife = Curve.Linear((0, 1), (0.6f, 1), (1, 0)),
        ColorA = Color.Rgb(0xffe090) * 1.5f,
        ColorB = Color.Rgb(0xff9a30) * 1.5f,
        StaysInWorld = true,
        Additive = 0.9f,
    };

    /// <summary>
    /// Unlike sparks and chips it brings its own burst, so it can be added as it is. With a speed
    /// of 0 its two sprites stay where they appear and overlap.
    /// </summary>
    private static readonly ParticleStyle flash = new()
    {
        Bursts = [(0, 2)],
        Speed = 0,
        Life = 0.09f,
        Size = (1.4f, 2.2f),
        OpacityOverLife = Curve.Linear((0, 0.9f), (1, 0)),
        ColorA = Color.Rgb(0xffe8b0),
        ColorB = Color.Rgb(0xffc060),
        StaysInWorld = true,
        Additive = 1,
    };

    /// <summary>
    /// A method rather than a field because the colour varies; the second colour is 60% of the
    /// first, which keeps the grains from looking uniform. Callers must add Bursts.
    /// </summary>
    private static ParticleStyle Grit(uint color) => new()
    {
        Radius = 0.1f,
        Gravity = 14,
        Life = (0.4f, 0.8f),
        Size = (0.08f, 0.18f),
        Stretch = 0.02f,
        ColorA = Color.Rgb(color),
        ColorB = Color.Rgb(color) * 0.6f,
        StaysInWorld = true,
        Lit = 1,
    };
}
