using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>The markers over mission targets, and the mark on the road where a crusher will land.</summary>
public static class ZombieMarkers
{
    /// <summary>Markers glow, so that shadows and light fog don't hide them.</summary>
    private static readonly Material material = new("World", "markers");

    private static readonly Lazy<Mesh> arrow = new(static () => new FlatDrawing()
        .Polygon(0x1a0c08, (-0.62f, 0.66f), (-0.62f, 0.30f), (0, -0.52f), (0.62f, 0.30f), (0.62f, 0.66f))
        .Polygon(0xff5a1e, (-0.52f, 0.56f), (-0.52f, 0.34f), (0, -0.36f), (0.52f, 0.34f), (0.52f, 0.56f))
        .Make());

    private static readonly Lazy<Mesh> skull = new(static () => new FlatDrawing()
        .Oval(0xc01a10, 0, 0, 0.74f, 0.74f).Oval(0x2a0806, 0, 0, 0.66f, 0.66f)
        .Oval(0xf4ead2, 0, 0.12f, 0.44f, 0.40f)
        .Polygon(0xf4ead2, (-0.25f, -0.10f), (-0.21f, -0.46f), (0.21f, -0.46f), (0.25f, -0.10f))
        .Oval(0x2a0806, -0.18f, 0.07f, 0.13f, 0.14f).Oval(0x2a0806, 0.18f, 0.07f, 0.13f, 0.14f)
        .Polygon(0x2a0806, (0, -0.04f), (-0.06f, -0.18f), (0.06f, -0.18f))
        .Polygon(0x2a0806, (-0.09f, -0.28f), (-0.09f, -0.46f), (-0.05f, -0.46f), (-0.05f, -0.28f))
        .Polygon(0x2a0806, (0.05f, -0.28f), (0.05f, -0.46f), (0.09f, -0.46f), (0.09f, -0.28f))
        .Make());

    private static readonly Lazy<Mesh> landing = new(static () =>
    {
        var drawing = new FlatDrawing();
        drawing.Ring(0xff2a10, 0.78f, 1).Ring(0xffb020, 0.7f, 0.78f);
        // Four arrowheads point to the middle.
        for (int i = 0; i < 4; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 2 + MathF.PI / 4);
            (float, float) At(float along, float aside) => (cos * along - sin * aside, sin * along + cos * aside);
            drawing.Polygon(0xff2a10, At(0.24f, 0), At(0.66f, -0.2f), At(0.66f, 0.2f));
        }
        return drawing.Make();
    });

    public static void Build(Node node)
    {
        node.Add(new Marker { go_base = Add(node, "Arrow", arrow), go_skull = Add(node, "Skull", skull) });
        node.Add<AlwaysLookAt>();
    }

    public static void AddLanding(Node node)
    {
        var flat = Add(node, "Mark", landing);
        (flat.LocalEuler, flat.LocalScale) = (new Vector3(-90, 0, 0), new Vector3(4.5f));
        // From the driver's view the flat mark is a thin line until it is too late, so it gets a column of light.
        Beacon.Add(new Node("Column", node) { LocalScale = new Vector3(2.5f, 1.2f, 2.5f) }, Color.Rgb(0xff2010), isSmall: false);
    }

    private static Node Add(Node parent, string name, Lazy<Mesh> mesh)
    {
        var node = new Node(name, parent);
        node.Add(new MeshRenderer(mesh.Value, material) { CastsShadow = false });
        return node;
    }
}
