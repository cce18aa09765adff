using System.Numerics;
using System.Runtime.CompilerServices;
using Sorvik.Engine;

namespace Sorvik.Game;

// The widgets that can be put into an area.
public sealed partial class Area
{
    /// <summary>A picture made by code, as large as the area.</summary>
    public Quad Plate(Func<float, float, Drawing> drawing, string name = "plate", [CallerLineNumber] int line = 0)
    {
        var quad = Take<Quad>(Place(name, line: name == "plate" ? line : 0));
        quad.Image = Image.Of(drawing(MathF.Round(Width), MathF.Round(Height)));
        quad.Size = quad.Image.Size;
        return quad;
    }

    /// <summary>A framed panel with a title. Returns what is free below its header.</summary>
    public Area Panel(string title, PlateColor color = PlateColor.Steel) => Panel(title, color, out _);

    /// <summary>The same with its title's label, for a title that code fills in.</summary>
    public Area Panel(string title, PlateColor color, out Label label)
    {
        const float header = 56;
        Plate((width, height) => new PanelPlate(width, height, color, header), "panel");
        var field = Inset(PanelPlate.Frame);
        label = field.CutTop(header, 0).Inset(18, 6).Text(title, TextRole.Heading, TextAlign.Left);
        return field.Inset(Margin, Gap);
    }

    /// <summary>Keeps taps from reaching what lies behind the area.</summary>
    public Area Solid()
    {
        var box = Take<TapBox>(Node);
        (box.Size, box.Center) = (new Vector2(Width, Height), Center);
        return this;
    }

    /// <summary>A text that code fills in. It is broken and made smaller until it fits.</summary>
    public Label Text(out Label label, TextStyle style, float size, TextAlign align = TextAlign.Center,
        [CallerArgumentExpression(nameof(label))] string name = "") =>
        label = Text(NameOf(name), "", style, size, align);

    /// <summary>A fixed text, given by its key in the language files.</summary>
    public Label Text(string key, TextStyle style, float size, TextAlign align = TextAlign.Center) => Text(key, key, style, size, align);

    private Label Text(string name, string key, TextStyle style, float size, TextAlign align)
    {
        var node = Place(name);
        node.LocalPosition += new Vector3(align switch { TextAlign.Left => -Width / 2, TextAlign.Right => Width / 2, _ => 0 }, 0, 0);
        if (node.Get<Label>() is not { } label)
        {
            label = node.Add(new Label("", style, size) { Align = align });
            node.Add(new GUI_TextMesh { LocalizationId = key });
        }
        var mesh = node.Get<GUI_TextMesh>()!;
        (label.Style, label.Align) = (style, align);
        mesh.Resize(Width, Height, size);
        return label;
    }

    /// <summary>One of the small pictures, as large as the area allows.</summary>
    public VQSprite Icon(out VQSprite sprite, VQSpriteData.eVQSprite id = VQSpriteData.eVQSprite.none,
        [CallerArgumentExpression(nameof(sprite))] string name = "") =>
        sprite = Icon(NameOf(name), id);

    public VQSprite Icon(VQSpriteData.eVQSprite id) => Icon(id.ToString(), id);

    private VQSprite Icon(string name, VQSpriteData.eVQSprite id)
    {
        var node = Place(name);
        node.LocalScale = new Vector3(new Vector2(Math.Min(Width, Height)), 1);
        return node.Get<VQSprite>() ?? node.Add(new VQSprite(id));
    }

    /// <summary>An icon close before a text, together in the middle or at a side.</summary>
    public Label IconText(
        VQSpriteData.eVQSprite id, string key, TextStyle style, float size, out VQSprite icon,
        TextAlign align = TextAlign.Center, float iconSize = 0, [CallerLineNumber] int line = 0)
    {
        var area = AsNodeAtLine("icon and text", line);
        if (iconSize == 0) iconSize = area.Height;
        var pair = Take<IconText>(area.Node);
        icon = pair.Icon = area.CutLeft(iconSize, pair.Space).Middle(iconSize, iconSize).Icon(id);
        pair.Label = area.Text(key, style, size, TextAlign.Left);
        (pair.Align, pair.Width) = (align, Width);
        pair.Refresh();
        return pair.Label;
    }

    /// <summary>A push button with a text, an icon, or the icon before the text.</summary>
    public Button Button(
        out Button button, string key, PlateColor color, VQSpriteData.eVQSprite icon = VQSpriteData.eVQSprite.none,
        [CallerArgumentExpression(nameof(button))] string name = "")
    {
        button = Button(NameOf(name), color, out var face);
        button.Fill(face, key, icon);
        return button;
    }

    /// <summary>A push button that a key presses as well. It says which one.</summary>
    public Button Button(
        out Button button, string key, PlateColor color, Key shortcut, [CallerArgumentExpression(nameof(button))] string name = "")
    {
        var face = ButtonFace(out button, color, shortcut, name);
        button.Fill(face, key, VQSpriteData.eVQSprite.none);
        return button;
    }

    /// <summary>The same with more on it than a word. Returns the room beside the key.</summary>
    public Area ButtonFace(out Button button, PlateColor color, Key shortcut, [CallerArgumentExpression(nameof(button))] string name = "")
    {
        button = Button(NameOf(name), color, out var face);
        Take<KeyShortcut>(button.Node).Key = shortcut;
        float capWidth = shortcut is >= Key.A and <= Key.D9 ? 32 : 62;
        var cap = face.CutRight(capWidth, 6).Middle(capWidth, 28);
        cap.Plate(static (width, height) => new WellPlate(width, height));
        cap.Inset(4, 2).Text(KeyShortcut.NameOf(shortcut), TextRole.Small);
        return face;
    }

    /// <summary>A push button without a key, whose face the caller fills. Returns the room on it.</summary>
    public Area ButtonFace(out Button button, PlateColor color, [CallerArgumentExpression(nameof(button))] string name = "")
    {
        button = Button(NameOf(name), color, out var face);
        return face;
    }

    /// <summary>A picture of a keyboard key, for texts that mention it. It takes no taps.</summary>
    public void KeyCap(string key)
    {
        Plate(static (width, height) => new ButtonPlate(width, height, PlateColor.Steel), "key");
        At(0, ButtonPlate.Thickness / 2, Width - 12, Height - 8 - ButtonPlate.Thickness).Text(key, TextStyles.Display, Height * 0.56f);
    }

    /// <summary>A button with a price; see <see cref="GUI_BuyButton.Refresh"/>.</summary>
    public GUI_BuyButton BuyButton(
        out GUI_BuyButton button, PlateColor color = PlateColor.Green, [CallerArgumentExpression(nameof(button))] string name = "")
    {
        var push = Button(NameOf(name), color, out var face);
        button = Take<GUI_BuyButton>(push.Node);
        button.Place(push, face);
        return button;
    }

    private Button Button(string name, PlateColor color, out Area face)
    {
        var area = AsNode(name).Solid();
        var button = Take<Button>(area.Node);
        button.Color = color;
        face = button.Place(area);
        return button;
    }

    /// <summary>A plain rectangle.</summary>
    public Quad Color(Color color, string name = "color", [CallerLineNumber] int line = 0)
    {
        var quad = Take<Quad>(Place(name, line: name == "color" ? line : 0));
        quad.Color = color;
        quad.Size = new Vector2(Width, Height);
        return quad;
    }

    /// <summary>A plain rectangle that takes every tap.</summary>
    public Quad Sheet(Color color, string name)
    {
        var area = AsNode(name).Solid();
        var quad = Take<Quad>(area.Node);
        quad.Color = color;
        quad.Size = new Vector2(Width, Height);
        return quad;
    }

    /// <summary>A bar in its bed; <see cref="Gauge.Shown"/> is its filling.</summary>
    public Gauge Bar(out Gauge bar, PlateColor color, int fields = 1, [CallerArgumentExpression(nameof(bar))] string name = "")
    {
        Plate(static (width, height) => new WellPlate(width, height));
        return Filling(out bar, color, fields, name);
    }

    /// <summary>A filling without a bed: for the second one in the same place.</summary>
    public Gauge Filling(out Gauge bar, PlateColor color, int fields = 1, [CallerArgumentExpression(nameof(bar))] string name = "")
    {
        var inside = Inset(4, 4);
        bar = Take<Gauge>(inside.Place(NameOf(name)));
        bar.Image = Image.Of(new BarPlate(MathF.Round(inside.Width), MathF.Round(inside.Height), color, fields));
        bar.Size = bar.Image.Size;
        bar.Lean = inside.Height * 0.3f;
        return bar;
    }

    /// <summary>A thin bar of one colour without a bed.</summary>
    public Gauge Line(out Gauge line, Color color, [CallerArgumentExpression(nameof(line))] string name = "")
    {
        line = Take<Gauge>(Place(NameOf(name)));
        (line.Color, line.Size) = (color, new Vector2(Width, Height));
        return line;
    }

    /// <summary>The filling of a round gauge as large as the area; its bed is a <see cref="DialPlate"/> without a colour.</summary>
    public Gauge Dial(out Gauge ring, PlateColor color, [CallerArgumentExpression(nameof(ring))] string name = "")
    {
        ring = Take<Gauge>(Place(NameOf(name)));
        ring.Image = Image.Of(new DialPlate(MathF.Round(Math.Min(Width, Height)) / 2, color));
        (ring.Size, ring.Fill) = (ring.Image.Size, Fill.Clockwise);
        return ring;
    }

    /// <summary>An object between the widget and its parts, which the animations of <see cref="Clips"/> move and fade.</summary>
    public Area Body()
    {
        var body = AsNode("body");
        Take<Group>(body.Node);
        return body;
    }

    /// <summary>Light that swells around something round as large as the area.</summary>
    public Halo Halo(out Halo halo, [CallerArgumentExpression(nameof(halo))] string name = "")
    {
        halo = Take<Halo>(Place(NameOf(name)));
        halo.Place(Math.Min(Width, Height) / 2);
        return halo;
    }

    /// <summary>A line to write into.</summary>
    public TextField Field(out TextField field, float size, [CallerArgumentExpression(nameof(field))] string name = "")
    {
        var area = AsNode(NameOf(name)).Solid();
        area.Plate(static (width, height) => new WellPlate(width, height));
        field = Take<TextField>(area.Node);
        var room = area.Inset(14, 4);
        field.label = room.Text("text", "", TextStyles.Display, size, TextAlign.Left);
        field.label.Markup = false;
        field.caret = room.Middle(3, size).Color(GUI_2D.colAction, "caret");
        field.caret.Node.SetActive(false);
        return field;
    }

    /// <summary>A card or tile that sinks as a whole when it is tapped.</summary>
    public Area Touchable(out Button touch, [CallerArgumentExpression(nameof(touch))] string name = "")
    {
        var area = AsNode(NameOf(name)).Solid();
        touch = Take<Button>(area.Node);
        return area;
    }

    /// <summary>An invisible tap target without a <see cref="Game.Button"/>, for code that compares the tapped node itself.</summary>
    public Area Tappable(out Node node, [CallerArgumentExpression(nameof(node))] string name = "")
    {
        var area = AsNode(NameOf(name)).Solid();
        node = area.Node;
        return area;
    }

    /// <summary>Small pictures that spring out of here when something is gained or paid.</summary>
    public Burst Burst(VQSpriteData.eVQSprite icon)
    {
        var burst = Take<Burst>(Node);
        burst.Icon = icon;
        return burst;
    }

    private static T Take<T>(Node node) where T : Component, new() => node.Get<T>() ?? node.Add(new T());
}
