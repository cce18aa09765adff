using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// What sprays when a zombie is hit: mist that hangs for a moment, torn sheets, jets on one arc each, and loose drops. For players who want no
/// gore the same in green.
/// </summary>
public static class Blood
{
    /// <param name="Size">Of the whole spray, 1 being a zombie that bursts.</param>
    /// <param name="Turn">Pitch and yaw of the spray, for one that goes to a side; none sprays all around.</param>
    private sealed record Spray(float Size, Vector3? Turn = null, bool Clings = false);

    private sealed record Tint(Color Mist, Color Sheet, Color Drop);

    private static readonly Tint red = new(Color.Rgb(0x8a2018), Color.Rgb(0x8c140e), Color.Rgb(0x9c1008));
    private static readonly Tint green = new(Color.Rgb(0x7ea84a), Color.Rgb(0x62a41c), Color.Rgb(0x6ab41a));

    private static readonly Material soft = new("Sprite", "blood mist");
    private static readonly Lazy<Material> torn = new(static () => new Material("Sprite", "blood") { MainTexture = Texture.Find(Splats.Name) });

    private static readonly (eParticle Kind, Spray Spray)[] sprays =
    [
        (eParticle.ZombieHit, new(1)),
        (eParticle.ZombiHitSmall, new(0.55f)),
        (eParticle.Zombie_Shot, new(0.8f)),
        (eParticle.ZombieSlice_left, new(0.9f, new Vector3(-25, -60, 0))),
        (eParticle.ZombieSlice_right, new(0.9f, new Vector3(-25, 60, 0))),
        (eParticle.ZombieSawing_left, new(0.7f, new Vector3(-40, -120, 0), Clings: true)),
        (eParticle.ZombieSawing_right, new(0.7f, new Vector3(-40, 120, 0), Clings: true)),
        (eParticle.Zombie_HeadShot, new(0.5f)),
        (eParticle.Zombie_HeadBlood, new(0.35f, new Vector3(-90, 0, 0), Clings: true)),
        (eParticle.Zombie_Shot_Turret, new(0.45f)),
        (eParticle.Zombie_Exploded_Turret, new(1)),
        (eParticle.JumperExplode, new(1.15f)),
        (eParticle.CrusherExplode, new(1.9f)),
    ];

    public static void Register()
    {
        foreach (var (kind, spray) in sprays)
        {
            Templates.Register($"effects/{kind}", node => Build(node, spray, red));
            Templates.Register($"effects/{kind}_Green", node => Build(node, spray, green));
        }
    }

    private static void Build(Node node, Spray spray, Tint tint)
    {
        float size = spray.Size;
        var mist = Add(node, soft, new ParticleStyle
        {
            Bursts = [(0, 7)],
            Shape = ParticleShape.Ball,
            Radius = 0.5f * size,
            Speed = (0.5f, 3),
            Drag = 3,
            Life = (0.35f, 0.65f),
            Size = (1.1f * size, 2.2f * size),
            SizeOverLife = Curve.Linear((0, 0.5f), (0.3f, 1), (1, 1.5f)),
            OpacityOverLife = Curve.Linear((0, 0.5f), (0.4f, 0.36f), (1, 0)),
            ColorA = tint.Mist,
            ColorB = tint.Mist * 0.75f,
            Lit = 0.8f,
        }, spray);
        var below = mist.Node;
        Add(new Node("Sheets", below), torn.Value, new ParticleStyle
        {
            Bursts = [(0, 7), (0.03f, 4)],
            Shape = ParticleShape.Ball,
            Radius = 0.35f * size,
            Speed = (2 * size, 7 * size),
            Gravity = 7,
            Drag = 2.4f,
            Life = (0.3f, 0.6f),
            Size = (0.5f * size, 1.4f * size),
            SizeOverLife = Curve.Linear((0, 0.35f), (0.4f, 1), (1, 1.25f)),
            OpacityOverLife = Curve.Linear((0, 1), (0.5f, 0.85f), (1, 0)),
            ColorA = tint.Sheet,
            ColorB = tint.Sheet * 0.6f,
            Spin = (-200, 200),
            Sheet = (Splats.Cells, Splats.Cells),
            Lit = 0.9f,
        }, spray);
        for (int i = 0; i < 4; i++) AddJet(below, spray, tint);
        Add(new Node("Drops", below), soft, Drops(tint) with
        {
            Bursts = [(0, (int)(34 * size))],
            Shape = ParticleShape.Ball,
            Radius = 0.4f * size,
            Speed = (3 * size, 13 * size),
        }, spray);
        node.Add(new ZParticle { pSystem = mist, needDestroy = false });
        if (!spray.Clings) node.Add(new BlownAlong { systems = [.. node.AllBelow<ParticleSystem>()] });
    }

    /// <summary>Drops that follow each other on one arc: that is what makes it a liquid.</summary>
    private static void AddJet(Node below, Spray spray, Tint tint)
    {
        var random = Rng.Effects;
        var node = new Node("Jet", below) { LocalEuler = new Vector3(random.Range(-80f, -15f), random.Range(0f, 360f), 0) };
        Add(node, soft, Drops(tint) with
        {
            Bursts = [(0, 14)],
            Opening = 2.5f,
            Radius = 0.05f,
            Speed = (4 * spray.Size, 15 * spray.Size),
            Size = (0.07f, 0.17f),
        }, spray);
    }

    private static ParticleStyle Drops(Tint tint) => new()
    {
        Gravity = 14,
        Drag = 1.2f,
        Life = (0.45f, 0.9f),
        Size = (0.05f, 0.13f),
        Stretch = 0.035f,
        OpacityOverLife = Curve.Linear((0, 1), (0.8f, 1), (1, 0)),
        ColorA = tint.Drop,
        ColorB = tint.Drop * 0.55f,
        Lit = 0.8f,
    };

    private static ParticleSystem Add(Node node, Material material, ParticleStyle style, Spray spray)
    {
        if (spray.Turn is { } turn)
        {
            style = style with { Shape = ParticleShape.Cone, Opening = MathF.Max(style.Opening, 28), Radius = 0.15f };
            if (node.Name != "Jet") node.LocalEuler = turn;
        }
        // Clinging ones bleed for a while and go with what they hang on.
        if (spray.Clings) style = style with { Duration = 0.9f, Rate = style.Bursts[0].Count * 2.5f, Bursts = [] };
        return node.Add(new ParticleSystem(style with { StaysInWorld = !spray.Clings }, material) { Forward = carried });
    }

    /// <summary>Share of the vehicle's speed, by age.</summary>
    private static readonly Curve carried = Curve.Linear((0, 0.95f), (0.35f, 0.8f), (1, 0.45f));
}
