/*
 * Builds one effect for each of three landscapes: flat crack decals on the ground, a burst of
 * tinted dust and a burst of pieces thrown upwards. Register stores a builder per landscape in
 * EffectPools, under the name the effect is asked for; when the builder runs, Build hangs
 * everything below the node it is given. The landscapes differ only by their entry in the surfaces
 * table, and all share one decal material.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>The effect of a crusher's landing: the ground bursts open, and dust flies in the colour of the landscape.</summary>
public static class RoadCracks
{
    /// <summary>
    /// Side of a decal before its own factor: Net, at 0.8, comes out 4.8 wide, and Cracks2, at 1.2,
    /// comes out 7.2.
    /// </summary>
    private const float Width = 6;

    /// <param name="Cloud">How much dust hangs in the air, relative to the desert.</param>
    /// <param name="Pieces">What the ground breaks into.</param>
    private sealed record Surface(eParticle Kind, uint Dust, float Cloud, ParticleStyle Pieces);

    /// <summary>
    /// Must stay above surfaces: static fields are initialised in textual order, and the table
    /// copies this style. Whatever an entry leaves out comes from here, so the opening of 45
    /// reaches only the forest, and the gravity of 15 only desert and city.
    /// </summary>
    private static readonly ParticleStyle pieces = new()
    {
        Opening = 45,
        Radius = 1.5f,
        Gravity = 15,
        OpacityOverLife = Curve.Linear((0, 1), (0.85f, 1), (1, 0)),
        Spin = (-400, 400),
        Sheet = (Scraps.Cells, Scraps.Cells),
        Lit = 1,
    };

    private static readonly Surface[] surfaces =
    [
        // Sand shoots up in streaks.
        new(eParticle.Crusher_RoadCracks_Desert, 0xd8b080, 1, pieces with
        {
            Bursts = [(0, 50)], Opening = 25, Speed = (6, 14), Life = (0.6f, 1.1f), Size = (0.1f, 0.22f), Stretch = 0.05f,
            ColorA = Color.Rgb(0xe0b878), ColorB = Color.Rgb(0xa07848),
        }),
        // Slabs are heavy and stay low.
        new(eParticle.Crusher_RoadCracks_City, 0x9a9894, 0.6f, pieces with
        {
            Bursts = [(0, 20)], Opening = 60, Speed = (4, 8), Life = (0.5f, 0.9f), Size = (0.4f, 1),
            ColorA = Color.Rgb(0x38383c), ColorB = Color.Rgb(0x8a8884),
        }),
        // Leaves are whirled up, and sink slowly.
        new(eParticle.Crusher_RoadCracks_Forest, 0x7a6a50, 0.45f, pieces with
        {
            Bursts = [(0, 30), (0.1f, 20)], Speed = (8, 16), Drag = 3.5f, Gravity = 5, Life = (1.3f, 2.2f), Size = (0.2f, 0.42f),
            ColorA = Color.Rgb(0x7a9a30), ColorB = Color.Rgb(0xb0702a),
        }),
    ];

    /// <summary>
    /// Created when the first effect is built, so the texture need not be available yet when
    /// Register runs.
    /// </summary>
    private static readonly Lazy<Material> marks = new(static () =>
        new Material("Decal", "cracks") { MainTexture = Texture.Find(Marks.Name) });

    public static void Register()
    {
        // The enum value's name is the key, so renaming a value renames its effect.
        foreach (var surface in surfaces) EffectPools.Add($"{surface.Kind}", (node, share) => Build(node, surface, share));
    }

    private static void Build(Node node, Surface surface, float share)
    {
        var dust = Color.Rgb(surface.Dust);
        foreach (var (mark, size) in ((Mark, float)[])[(Mark.Scorch, 0.7f), (Mark.Net, 0.8f), (Mark.Cracks2, 1.2f)])
            new Node(mark.ToString(), node)
            {
                // Lifted slightly, since a quad level with the ground would flicker against it.
                LocalPosition = new Vector3(0, 0.02f, 0),
                LocalScale = new Vector3(Width * size, 1, Width * size)
            }
                .Add(new MeshRenderer(Flat(mark), marks.Value) { CastsShadow = false });
        // Cloud scales both the number of puffs and their longest life. The cast rounds down: the
        // city's 0.6 gives 15 puffs (from 15.6) that live up to 1.2 seconds.
        var layers = new EffectLayers(node, share).Add("Dust", EffectLayers.Clouds, new ParticleStyle
        {
            // The cracks stay as long as the effect does.
            Duration = 2.5f,
            Bursts = [(0, (int)(26 * surface.Cloud))],
            Shape = ParticleShape.Ball,
            Radius = 1.2f,
            Speed = (3, 9),
            Drag = 2.6f,
            Gravity = -0.6f,
            Life = (0.6f, 0.6f + surface.Cloud),
            Size = (1.2f, 2.8f),
            SizeOverLife = Curve.Linear((0, 0.5f), (1, 1.6f)),
            OpacityOverLife = Curve.Linear((0, 0.8f), (0.3f, 0.6f), (1, 0)),
            ColorA = dust,
            ColorB = dust * 0.7f,
            Sheet = (Puffs.Cells, Puffs.Cells),
            Lit = 1,
        }).Add("Pieces", EffectLayers.Debris, surface.Pieces, pitch: -90);
        node.Add(new ZParticle { pSystem = layers.First });
    }

    private static Mesh Flat(Mark mark)
    {
        var (from, to) = Marks.PlaceOf(mark);
        // This order makes both triangles face up, like the normal; reversing it would turn them
        // over.
        return new Mesh([Corner(0, 0), Corner(0, 1), Corner(1, 1), Corner(1, 0)], [0, 1, 2, 0, 2, 3]);

        // V runs against z: the edge at z = 0 takes to.Y and the one at z = 1 takes from.Y.
        Vertex Corner(float x, float z) => new()
        {
            Position = new Vector3(x - 0.5f, 0, z - 0.5f),
            Normal = Pack.Normal(Vector3.UnitY),
            Color = Pack.Unit(1, 1, 1, 1),
            Uv = new Vector2(float.Lerp(from.X, to.X, x), float.Lerp(to.Y, from.Y, z)),
        };
    }
}
