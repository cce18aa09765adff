using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>
/// A round count or exclamation mark on the corner of a button or tile. Hidden until it is shown with a value.
/// </summary>
public sealed class Badge : Widget
{
    public const float Size = 38;

    private const int MostShown = 99;

    internal bool IsClaim;

    public Label Label = null!;

    /// <summary>Shows a number; 0 hides the badge.</summary>
    public void Show(int count) => Show(count > 0, count > MostShown ? $"{MostShown}+" : Util.FormatCash(count));

    /// <summary>Shows an exclamation mark, or hides the badge.</summary>
    public void Show(bool isWaiting) => Show(isWaiting, "!");

    private void Show(bool isShown, string text)
    {
        Node.SetActive(isShown);
        Label.SetText(text);
    }

    protected override void Layout(Area area)
    {
        Clips.WhenShown(Node, "appear", Clips.PopUp);
        var body = area.Body();
        body.Icon(IsClaim ? noti_badge2 : noti_badge);
        body.Inset(3, 4).Text(out Label, TextRole.Caption);
    }

    protected override void Wire() => Node.SetActive(false);
}

/// <summary>Torn tape with a word on it, stuck across a corner: "NEW", "-30%".</summary>
public sealed class Sticker : Widget
{
    private const float Tilt = 6;

    internal string Key = "";
    internal PlateColor Color;

    public Label Label = null!;

    /// <summary>Null or an empty text takes the tape off.</summary>
    public void Show(string? text)
    {
        Node.SetActive(!string.IsNullOrEmpty(text));
        Label.SetText(text);
    }

    protected override void Layout(Area area)
    {
        Node.LocalEuler = new(0, 0, Node.LocalPosition.X > 0 ? -Tilt : Tilt);
        area.Plate((width, height) => new TapePlate(width, height, Color));
        Label = area.Inset(10, 2).Text(Key, Color == PlateColor.Yellow ? TextRole.SmallValue.OnYellow : TextRole.SmallValue);
    }
}
