using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>The signs that float over objects and zombies: health bars, damage, the headshot label, and target markers.</summary>
public static class SignTemplates
{
    private const int Bars = 12;
    private const float BarWidth = 1.5f, BarHeight = 0.16f;

    /// <summary>Signs use the world shader, so that they bend with the road below them.</summary>
    private static readonly Material plain = new("World", "signs");

    public static Pool HealthBars() => new() { templates = ["HealthBar"], max = Bars, prewarm = true };

    public static void Register()
    {
        Templates.Register("HealthBar", static node =>
        {
            AddPlate(node, 0, BarWidth + 0.08f, BarHeight + 0.08f, 0x181512);
            // The filling is scaled from its left end.
            var filling = new Node("Filling", node) { LocalPosition = new Vector3(BarWidth / 2, 0, 0.01f) };
            AddPlate(filling, -BarWidth / 2, BarWidth, BarHeight, 0xd8301c);
            node.Add(new HealthBar { progress = filling.Add<Progressbar>() });
        });
        Templates.Register("FloatingDamageIndicator", static node =>
            node.Add(new FloatingDamageIndicator { text = AddText(node, 0.9f, Color.White) }));
        Templates.Register("HeadshotIndicator", static node =>
            node.Add(new HeadshotIndicator { lbl_text = AddText(node, 0.8f, Color.Rgb(0xffc818)) }));
        Templates.Register("FloatingDamageIndicatorPool", static node => node.Add<FloatingDamageIndicatorPool>());
        Templates.Register("HeadshotIndicatorPool", static node => node.Add<HeadshotIndicatorPool>());
        Templates.Register("TargetMarker", BuildTargetMarker);
    }

    /// <summary>Adds the anchor of a target marker, that many metres above an object whatever its scale.</summary>
    public static Node AddMarkerPlace(Node thing, float height) =>
        new("Marker", thing) { LocalPosition = new Vector3(0, height, 0) / thing.LocalScale, LocalScale = Vector3.One / thing.LocalScale };

    /// <summary>The outline keeps them readable in fog and before a fire.</summary>
    private static readonly TextStyle figures = new(FontFace.SemiBold) { Outline = 0.17f };

    /// <summary>Signs face along their forward axis, but labels are read from behind, so the text is turned around.</summary>
    private static Label AddText(Node node, float size, Color color) =>
        new Node("Text", node) { LocalEuler = new Vector3(0, 180, 0) }
            .Add(new Label("", figures, size) { Color = color, PaintedHeight = 64 });

    private static void AddPlate(Node parent, float middle, float width, float height, uint color)
    {
        var node = new Node("Plate", parent) { LocalPosition = new Vector3(middle, 0, 0), LocalScale = new Vector3(width, height, 1) };
        node.Add(new MeshRenderer(square.Value, plain)
        {
            CastsShadow = false,
            Look = Look.Plain with { Tint = (Vector4)Color.Rgb(color) }
        });
    }

    /// <summary>An arrow that drops in from above and stays.</summary>
    private static void BuildTargetMarker(Node node)
    {
        var arrow = new Node("Arrow", node) { LocalScale = Vector3.Zero };
        arrow.Add(new MeshRenderer(pointer.Value, plain)
        {
            CastsShadow = false,
            Look = Look.Plain with { Tint = (Vector4)Color.Rgb(0xff3018) }
        });
        var anim = node.Add(new AnimationPlayer().Add("anim", dropIn));
        node.Add(new TargetMarker { anim = anim });
    }

    private static readonly TrackClip dropIn = new TrackClip(0.5f)
        .Scale("Arrow", Ease.Smooth, (0, Vector3.Zero), (0.2f, new Vector3(1.5f)), (0.35f, new Vector3(1.1f)))
        .Position("Arrow", Ease.Smooth, (0, new Vector3(0, 3, 0)), (0.25f, new Vector3(0, -0.2f, 0)),
            (0.35f, new Vector3(0, 0.25f, 0)), (0.5f, Vector3.Zero));

    private static readonly Lazy<Mesh> square = new(static () =>
        new Mesh([Corner(-0.5f, -0.5f), Corner(0.5f, -0.5f), Corner(0.5f, 0.5f), Corner(-0.5f, 0.5f)], [0, 1, 2, 0, 2, 3]));
    private static readonly Lazy<Mesh> pointer = new(static () =>
        new Mesh([Corner(-0.5f, 0.5f), Corner(0.5f, 0.5f), Corner(0, -0.5f)], [0, 2, 1]));

    private static Vertex Corner(float x, float y) => new()
    {
        Position = new Vector3(x, y, 0),
        Normal = Pack.Normal(Vector3.UnitZ),
        Color = Pack.Unit(1, 1, 1, 1),
        Uv = new Vector2(0.5f),
    };
}
