using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>What a crusher does to the road where it lands: the ground bursts open, and dust flies in the colour of the country.</summary>
public static class RoadCracks
{
    private const float Width = 6;

    private static readonly (eParticle Kind, uint Dust)[] countries =
        [(eParticle.Crusher_RoadCracks_Desert, 0xd8b080), (eParticle.Crusher_RoadCracks_City, 0x9a9894), (eParticle.Crusher_RoadCracks_Forest, 0x8a7a60)];

    private static readonly Lazy<Material> marks = new(static () => new Material("Decal", "cracks") { MainTexture = Texture.Find(Marks.Name) });
    private static readonly Lazy<Material> puffs = new(static () => new Material("Sprite", "dust") { MainTexture = Texture.Find(Puffs.Name) });

    public static void Register()
    {
        foreach (var (kind, dust) in countries) Templates.Register($"effects/{kind}", node => Build(node, Color.Rgb(dust)));
    }

    private static void Build(Node node, Color dust)
    {
        foreach (var (mark, size) in ((Mark, float)[])[(Mark.Scorch, 0.7f), (Mark.Net, 0.8f), (Mark.Cracks2, 1.2f)])
            new Node(mark.ToString(), node) { LocalPosition = new Vector3(0, 0.02f, 0), LocalScale = new Vector3(Width * size, 1, Width * size) }
                .Add(new MeshRenderer(Flat(mark), marks.Value) { CastsShadow = false });
        var cloud = new Node("Dust", node).Add(new ParticleSystem(new ParticleStyle
        {
            // The cracks stay as long as the effect does.
            Duration = 2.5f,
            Bursts = [(0, 26)],
            Shape = ParticleShape.Ball,
            Radius = 1.2f,
            Speed = (3, 9),
            Drag = 2.6f,
            Gravity = -0.6f,
            Life = (0.6f, 1.4f),
            Size = (1.2f, 2.8f),
            SizeOverLife = Curve.Linear((0, 0.5f), (1, 1.6f)),
            OpacityOverLife = Curve.Linear((0, 0.8f), (0.3f, 0.6f), (1, 0)),
            ColorA = dust,
            ColorB = dust * 0.7f,
            Sheet = (Puffs.Cells, Puffs.Cells),
            Lit = 1,
        }, puffs.Value));
        node.Add(new ZParticle { pSystem = cloud });
    }

    private static Mesh Flat(Mark mark)
    {
        var (from, to) = Marks.PlaceOf(mark);
        return new Mesh([Corner(0, 0), Corner(0, 1), Corner(1, 1), Corner(1, 0)], [0, 1, 2, 0, 2, 3]);

        Vertex Corner(float x, float z) => new()
        {
            Position = new Vector3(x - 0.5f, 0, z - 0.5f),
            Normal = Pack.Normal(Vector3.UnitY),
            Color = Pack.Unit(1, 1, 1, 1),
            Uv = new Vector2(float.Lerp(from.X, to.X, x), float.Lerp(to.Y, from.Y, z)),
        };
    }
}
