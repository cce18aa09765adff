using System.Runtime.CompilerServices;
using Sorvik.Engine;

namespace Sorvik.Game;

// Texts by their role, and the widgets that are made of several parts.
public sealed partial class Area
{
    /// <summary>A text that code fills in.</summary>
    public Label Text(out Label label, TextRole role, TextAlign align = TextAlign.Center,
        [CallerArgumentExpression(nameof(label))] string name = "") =>
        Text(out label, role.Style, role.Size, align, name);

    /// <summary>A fixed text, given by its key in the language files.</summary>
    public Label Text(string key, TextRole role, TextAlign align = TextAlign.Center) => Text(key, role.Style, role.Size, align);

    /// <summary>An icon close before a text; with an empty key, code fills the text in.</summary>
    public Label IconText(VQSpriteData.eVQSprite id, string key, TextRole role, TextAlign align = TextAlign.Center, float iconSize = 0,
        [CallerLineNumber] int line = 0) =>
        IconText(id, key, role.Style, role.Size, out _, align, iconSize, line);

    /// <summary>A dark hollow behind a number or a row. Returns the room in it.</summary>
    public Area Well(float across = 12, float down = 6, [CallerLineNumber] int line = 0)
    {
        Plate(static (width, height) => new WellPlate(width, height), "well", line);
        return Inset(across, down);
    }

    /// <summary>A framed tile. Returns the room in it.</summary>
    public Area Tile(PlateColor? field = null, [CallerLineNumber] int line = 0)
    {
        Plate((width, height) => new TilePlate(width, height, field), "tile", line);
        return Inset(14);
    }

    /// <summary>Fills the area with a widget: a <see cref="TimerBox"/> or one of the screen's own.</summary>
    public T Put<T>(out T widget, [CallerArgumentExpression(nameof(widget))] string name = "") where T : Widget, new() =>
        widget = Put<T>(name, null);

    /// <param name="setUp">Gives the widget what its layout needs to know.</param>
    private T Put<T>(string name, Action<T>? setUp) where T : Widget, new()
    {
        var area = AsNode(NameOf(name));
        var widget = Take<T>(area.Node);
        setUp?.Invoke(widget);
        widget.Place(area);
        return widget;
    }

    /// <summary>A card with a name plate. Returns the room for its picture; the card's marks lie in front of that.</summary>
    public Area Card(out Card card, [CallerArgumentExpression(nameof(card))] string name = "") => Put(out card, name).Room;

    /// <summary>Tabs side by side, or one under the other in an area that is higher than wide.</summary>
    public Tabs Tabs(out Tabs tabs, (string Key, VQSpriteData.eVQSprite Icon)[] pages,
        [CallerArgumentExpression(nameof(tabs))] string name = "") =>
        tabs = Put<Tabs>(name, made => made.Pages = pages);

    /// <summary>A round count on the upper right corner of the area, which stays whole. Green says "claim", red "look".</summary>
    public Badge Badge(out Badge badge, bool isClaim = false, [CallerArgumentExpression(nameof(badge))] string name = "") =>
        badge = At(Width / 2 - 10, Height / 2 - 8, Game.Badge.Size, Game.Badge.Size).Put<Badge>(name, made => made.IsClaim = isClaim);

    /// <summary>A strip of tape as large as the area, slightly turned: yellow for news, red for discounts and records.</summary>
    public Sticker Tape(out Sticker tape, string key, PlateColor color = PlateColor.Yellow,
        [CallerArgumentExpression(nameof(tape))] string name = "") =>
        tape = Put<Sticker>(name, made => (made.Key, made.Color) = (key, color));

    /// <summary>A row with a text and a switch at its right end.</summary>
    public Toggle Toggle(out Toggle toggle, string key, VQSpriteData.eVQSprite icon = VQSpriteData.eVQSprite.none,
        [CallerArgumentExpression(nameof(toggle))] string name = "") =>
        toggle = Put<Toggle>(name, made => (made.Key, made.Icon) = (key, icon));

    /// <summary>The same rectangle on a node of its own, moved that far towards the viewer.</summary>
    public Area InFront(string name, float by = 0.1f) => OwnAt(name, -by);
}
