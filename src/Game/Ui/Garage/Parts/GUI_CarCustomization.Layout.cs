/*
 * Builds the parts panel in code and keeps its strip of parts within the window. Layout runs first
 * and fills the node, button and label fields, which are null until then. It places the category
 * bar, the strip, and on the vehicle's card three overlapping groups: the hint, the part's details
 * and the countdown. MakeTile adds the tiles to the strip's node later, and FitStrip scales that
 * node, both when called for a new set of parts and when the window changes shape.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

// The panel's object hangs on the middle of the window's lower edge. The categories take the place of the garage's list, the parts that
// of its upgrades, and the selected part's details the lower half of the vehicle's card.
public sealed partial class GUI_CarCustomization : IFitsScreen
{
    /// <summary>The upper part of the card, which goes on showing the vehicle's abilities.</summary>
    internal const float AbilitiesHeight = 130;

    /// <summary>
    /// Distance between the centres of two tiles. MakeTile makes each tile 6 narrower, which leaves
    /// the gap.
    /// </summary>
    private const float TilePitch = 120;

    /// <summary>
    /// The null! fields here are assigned through out parameters during Layout, so nothing may
    /// touch them before it has run.
    /// </summary>
    public GUI_BuyButton btn_buy_part = null!;
    public Button btn_close = null!, btn_speedup_gold = null!, btn_speedup_video = null!, btn_speedup_free = null!;

    /// <summary>Takes the place of the buy button while the car's level is too low for the part.</summary>
    public Button btn_upgrade_first = null!;

    /// <summary>What lies on the vehicle's card, and gives way to its stats.</summary>
    internal Node Details = null!;

    /// <summary>
    /// Runs parallel to categories, like menuNotifications: the same index means the same category.
    /// </summary>
    private Button[] menuButtons = [];
    private Badge[] menuNotifications = [];
    private Node go_parts_parent = null!, go_stats = null!, go_hasPart = null!, go_noPart = null!, go_noPartLocked = null!,
        go_timer = null!;
    private Node goStockHint = null!, goPortrait = null!;
    private Quad go_parts_background = null!, portrait = null!;
    private Label lbl_part_ability = null!, lbl_lockedPartWarning = null!, lbl_install_time = null!;
    private Label lbl_timer_part = null!, lbl_timer_time = null!, lbl_timer_gold_price = null!, lbl_timer_video_time = null!;
    private Gauge timer_pb = null!;
    private VQSprite timer_category_icon = null!;

    /// <summary>
    /// Also names the category beside the countdown. Any placement not listed gets the back
    /// bumper's icon, so a new one needs its own line here.
    /// </summary>
    public static VQSpriteData.eVQSprite IconOf(ePartPlacement placement) => placement switch
    {
        ePartPlacement.FrontBumper => part_category_frontbumper,
        ePartPlacement.Roof => part_category_hood,
        ePartPlacement.Side => part_category_side,
        ePartPlacement.Window => part_category_window,
        ePartPlacement.Wheel => part_category_wheels,
        ePartPlacement.Paint => part_category_paint,
        _ => part_category_backbumper,
    };

    /// <summary>
    /// A band from 16 to 172 above the card's bottom, 156 high, with 19 left free on both sides. It
    /// ends well below the abilities, which stay visible in the upper part.
    /// </summary>
    internal static Area LowerCard(Area screen) =>
        WorkshopScreen.Between(screen, WorkshopScreen.CardBottom + 16, WorkshopScreen.CardBottom + 172).CutRight(WorkshopScreen.CardWidth)
            .Inset(19, 0);

    protected override void Layout(Area area)
    {
        // The panel's object stands on the window's lower edge, so only the upper half of its area
        // lies inside the window. The positions below count from the node made here.
        var screen = area.CutTop(area.Height / 2, 0).AsNode("window");
        InitCategories(screen.At(0, WorkshopScreen.ListY, screen.Width, WorkshopScreen.ListHeight));
        // The tiles and the background both hang on this node, so FitStrip can shrink them
        // together by scaling it.
        var strip = screen.At(0, WorkshopScreen.BandY, screen.Width, WorkshopScreen.BandHeight + 4).AsNode(out go_parts_parent);
        go_parts_background = strip.Color(Color.Black.WithAlpha(0.5f), nameof(go_parts_background));
        WorkshopScreen.Between(screen, WorkshopScreen.CardBottom, WorkshopScreen.CardBottom + 64).CutLeft(84)
            .Button(out btn_close, "", PlateColor.Yellow, icon_check);

        var card = LowerCard(screen).InFront(nameof(Details));
        Details = card.Node;
        // Hint, details and timer share the card's space, so which of them is active has to be
        // switched elsewhere in the class.
        card.AsNode(out goStockHint).Well(14, 10).Text("GARAGE_try_on", TextRole.Body);
        PlaceDetails(card.AsNode(out go_stats));
        // Drops the top 40 before the timer is placed. The details' first line takes 36 plus a gap
        // of 2, so the ability text stays readable above the countdown.
        card.CutTop(40, 0);
        PlaceTimer(card.AsNode(out go_timer));
    }

    private void InitCategories(Area bar)
    {
        // The plate reaches past the bar, 15 on each side and 6 above and below, so the buttons
        // don't touch its rim.
        bar.At(0, -6, bar.Width + 30, bar.Height + 12).Plate(static (width, height) => new NamePlate(width, height, PlateColor.Steel));
        var places = bar.Columns(categories.Length, 0);
        (menuButtons, menuNotifications) = (new Button[places.Length], new Badge[places.Length]);
        for (int i = 0; i < places.Length; i++)
        {
            var place = places[i].Inset(4, 7);
            // Creates the button, which has to exist before the badge is placed within its node
            // below.
            var face = place.ButtonRoom(out menuButtons[i], PlateColor.Steel, $"btn{categories[i]}");
            face.CutBottom(22, 0).Text($"GARAGE_category_{categories[i]}", TextRole.Caption);
            face.Icon(IconOf(categories[i]));
            place.Within(menuButtons[i].Node).Badge(out menuNotifications[i], isClaim: true, "badge");
        }
    }

    private void ShowChosen(int index)
    {
        // Repaints all buttons, so the one chosen before loses its colour without being
        // remembered. An index outside the range, such as -1, leaves none marked.
        for (int i = 0; i < menuButtons.Length; i++) menuButtons[i].Color = i == index ? PlateColor.Orange : PlateColor.Steel;
    }

    private void PlaceDetails(Area area)
    {
        var line = area.CutTop(36, 2).Well(8, 3);
        // The tick is cut off first, so the text gets the width that remains and can't run under
        // it.
        line.CutRight(28, 2).AsNode(out go_hasPart).Icon(icon_check);
        line.Text(out lbl_part_ability, TextRole.SmallValue, TextAlign.Left);
        var picture = area.AsNode(out goPortrait);
        picture.Backlight(0.45f);
        picture.CutOut(out portrait);
        // Inset(0) gives an area of the same size to cut from, so the offer below still starts
        // from the whole one. The upgrade button and the buy button thus take the same 88 at the
        // bottom, and one can replace the other.
        lbl_lockedPartWarning = area.Inset(0).CutBottom(88, 4).AsNode(out go_noPartLocked)
            .CaptionedButton(out btn_upgrade_first, "CHOICE_upgrade", PlateColor.Steel, icon_lock);
        var offer = area.AsNode(out go_noPart);
        offer.CutBottom(88, 4).BuyButton(out btn_buy_part);
        offer.CutLeft(104, 4).Text("GARAGE_install_time", TextRole.Note, TextAlign.Left);
        lbl_install_time = offer.CutLeft(110).IconText(icon_timer, "", TextRole.SmallValue, TextAlign.Left, iconSize: 28);
    }

    private void PlaceTimer(Area area)
    {
        var buttons = area.CutBottom(68, 3).Columns(2, 6);
        lbl_timer_video_time = buttons[0].CaptionedButton(out btn_speedup_video, "TIMER_watch", PlateColor.Violet, icon_video);
        lbl_timer_gold_price = buttons[1].CaptionedButton(out btn_speedup_gold, "TIMER_finish", PlateColor.Green, gold_small);
        // Lies exactly over the gold button; SetFreeTimer shows the one and hides the other.
        buttons[1].Button(out btn_speedup_free, "LBL_free", PlateColor.Yellow);
        area.CutBottom(10, 2).Bar(out timer_pb, PlateColor.Yellow);
        // Cut after the buttons and the bar, so the height is what is left, and using it as the
        // width makes the icon's room square.
        area.CutLeft(area.Height, 8).Icon(out timer_category_icon);
        area.CutRight(80, 8).Text(out lbl_timer_time, TextRole.SmallValue, TextAlign.Right);
        area.Text(out lbl_timer_part, TextRole.SmallValue, TextAlign.Left);
    }

    private GUI_CarCustomizationPart MakeTile(int index, int count)
    {
        // Centres the row on the strip: 5 tiles stand at -240, -120, 0, 120 and 240, and 4 tiles
        // at -180, -60, 60 and 180. The float divisor keeps the half step for even counts.
        float x = TilePitch * (index - (count - 1) / 2f);
        var node = new Node($"part{index}", go_parts_parent) { LocalPosition = new Vector3(x, 0, -0.2f) };
        var tile = node.Add(new GUI_CarCustomizationPart());
        tile.Place(Area.Around(node, TilePitch - 6, WorkshopScreen.BandHeight - 2));
        return tile;
    }

    /// <summary>Ten paints are wider than a narrow window: then the strip shrinks.</summary>
    private void FitStrip()
    {
        // Depends on the number of tiles, so it has to run again whenever the list of parts
        // changes.
        float width = guiCarCustomizationParts.Count * TilePitch;
        go_parts_background.Size = go_parts_background.Size with { X = width };
        // Ten tiles are 1200 wide; if the window leaves 900, the scale is 0.75 in both directions.
        // Min keeps a short strip from growing, and Max avoids a division by zero when there are
        // no tiles.
        go_parts_parent.LocalScale = new Vector3(new Vector2(Math.Min(1, (CGame.GetScreenWidth() - Area.Gap) / Math.Max(1, width))), 1);
    }

    void IFitsScreen.OnGUILayoutChanged() => FitStrip();
}
