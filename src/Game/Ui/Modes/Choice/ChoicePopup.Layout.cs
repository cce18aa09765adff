using System.Runtime.CompilerServices;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public abstract partial class ChoicePopup<TSlot>
{
    private const float PanelWidth = SCROLL_LIST_WIDTH + 2 * PanelPlate.Frame, PanelHeight = 646, ButtonsWidth = 390;

    public Node goContinueBig = null!, goContinueSmall = null!;

    protected Button btnClose = null!, btnContinueBig = null!, btnContinueSmall = null!;
    protected Node goRecommendation = null!;
    private Node goButtons = null!;
    protected GUI_ScrollList_Simple scrollList = null!;

    private Quad RecomendedGradient = null!, weakGlow = null!;
    private Node pivot = null!;

    /// <summary>The pieces of the panel that each popup fills itself.</summary>
    /// <param name="Header">Between the title and the close button.</param>
    /// <param name="Requirements">With room for a caption and two rows.</param>
    /// <param name="Extra">Between the requirements and the buttons.</param>
    protected sealed record Rooms(Area Header, Area Requirements, Area Extra, Area BigButton, Area SmallButton);

    protected Rooms ChoiceFrame(Area screen, string title)
    {
        screen.CutTop(GUI_TopBar.Height, 0);
        var panel = Popup(screen, PanelWidth, PanelHeight, title, PlateColor.Red);
        (NeedTopbar, showFrom, hideTo) = (true, Side.None, Side.None);
        // The panel is as wide as the narrowest window: the close button can't sit on its corner.
        var header = panel.At(0, panel.Height / 2 + 44, panel.Width + 28, 50);
        header.CutRight(56, 150).Button(out btnClose, "", PlateColor.Steel, button_close);
        btnClose.Sound = null;

        var bottom = panel.CutBottom(100, 8);
        pivot = panel.At(0, 6, SCROLL_LIST_WIDTH, panel.Height + 16).ListFromLeft(out scrollList);
        var buttons = bottom.CutRight(ButtonsWidth, 12).AsNode(out goButtons);
        RecomendedGradient = buttons.Plate(static (_, _) => new GlowPlate(), nameof(RecomendedGradient));
        (RecomendedGradient.Border, RecomendedGradient.Size) = (GlowPlate.Corner, new(buttons.Width, buttons.Height));
        RecomendedGradient.Color = GUI_2D.colDanger;
        // With a weak selection, an upgrade button with a warning glow stands beside a smaller continue button.
        var rest = buttons.Inset(0);
        var upgrade = rest.CutLeft(ButtonsWidth * 0.4f, 10);
        weakGlow = upgrade.Plate(static (_, _) => new GlowPlate(), nameof(weakGlow));
        (weakGlow.Border, weakGlow.Size, weakGlow.Color) = (GlowPlate.Corner, new(upgrade.Width, upgrade.Height), GUI_2D.colDanger);
        Group(buttons, out goContinueBig).Button(out btnContinueBig, "CHOICE_continue", PlateColor.Yellow, Key.Enter);
        btnContinueBig.IsHighlighted = true;
        Group(rest, out goContinueSmall).Button(out btnContinueSmall, "CHOICE_continue", PlateColor.Yellow).Shortcut = Key.Enter;
        btnContinueSmall.IsHighlighted = true;
        btnContinueBig.Sound = btnContinueSmall.Sound = null;
        var requirements = bottom.CutLeft(250, 12).AsNode(out goRecommendation).Well(12, 4);
        return new Rooms(header.CutRight(330), requirements, bottom, buttons, upgrade);
    }

    /// <summary>A parent node of the button's size, so that the spotlight's frame fits the button.</summary>
    protected static Area Group(Area place, out Node group, [CallerArgumentExpression(nameof(group))] string name = "") =>
        place.AsNode(out group, name).Solid();

    protected static Label RequirementRow(Area row, VQSpriteData.eVQSprite icon, string key)
    {
        row.CutLeft(row.Height, 8).Icon(icon);
        row.CutRight(76, 4).Text(out var value, TextRole.SmallValue.Gold, TextAlign.Right);
        row.Text(key, TextRole.Body, TextAlign.Left);
        return value;
    }
}
