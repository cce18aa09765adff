/*
 * Builds the garage's widgets and leaves their nodes in fields for the rest of the class to fill
 * and switch. Layout puts the normal view under go_gui and the full-screen view under
 * go_fullscreen_car, each with its own root. The stats card, the lower band and the parts panel
 * belong to the first. Areas are used up as they are cut, so the order of the calls decides where
 * things stand and how much room the later ones get.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_Garage
{
    public GUI_BuyButton btn_buy = null!, btnUpgradeFuel = null!, btnUpgradeArmor = null!;
    public Button btn_customization = null!, btn_view_car = null!, btn_view_car_back = null!, btn_screenshot = null!;
    public GUI_CarCustomization guiCarCustomization = null!;
    private Button btnCloseEvolveDisabled = null!;
    private Node go_gui = null!, go_fullscreen_car = null!, go_upgrades = null!, go_hasCar = null!, go_availableCar = null!,
        go_lockedCar = null!;
    private Node go_customizationLock = null!, buttonHighlightFuel = null!, buttonHighlightArmor = null!;
    private Node go_upgradeFuelVFX = null!, go_upgradeArmorVFX = null!;
    private Node goEvolveDisabled = null!, goEvolveDisabledBG = null!, goEvolveDisabledAnim = null!;
    private Badge go_customizationBadge = null!;
    private VQSprite vqCarTier = null!;
    private Quad evolveHintPicture = null!;
    private Label lbl_car_name = null!;
    private ScrollingText lbl_carStat_special_description = null!;
    private Label lbl_carStat_fuel_value_min_max = null!, lbl_carStat_fuel_value = null!, lbl_carStat_fuel_value_max = null!;
    private Label lbl_carStat_armor_value_min_max = null!, lbl_carStat_armor_value = null!, lbl_carStat_armor_value_max = null!;
    private Label fuelValue = null!, armorValue = null!, fuelEvolved = null!, armorEvolved = null!;
    private List<VQSprite> fuelSprites = [], armorSprites = [];

    private protected override float TilePitch => 200;

    protected override void Layout(Area screen)
    {
        StandInWorkshop(screen);
        // Everything placed in gui can be switched off with this one node, leaving the vehicle and
        // the full-screen controls.
        var gui = screen.AsNode(out go_gui);
        PlaceCorners(gui).Button(out btn_view_car, "", PlateColor.Steel, icon_screenshot);

        var (header, body) = PlaceCard(gui);
        // The tier icon takes a square, as wide as the header is high, and the name gets the rest.
        header.CutLeft(header.Height, 6).Icon(out vqCarTier);
        header.Text(out lbl_car_name, TextRole.Heading, TextAlign.Left);
        PlaceStats(body, (stat_handling, "GARAGE_handling"), (stat_speed, "GARAGE_speed"), (cash_small, "GARAGE_cash"),
            (icon_leaderboard, "GARAGE_score"), (icon_resistance, "GARAGE_resist"), (stat_beast, "GARAGE_rage_fill"),
            (icon_timer, "GARAGE_rage_time"), (icon_skull, "GARAGE_combo"));
        body.CutTop(GUI_CarCustomization.AbilitiesHeight).Put(out lbl_carStat_special_description);

        // The upgrades and the customisation slide out of the window and back; each is anchored at the middle of its lower edge.
        PlaceUpgrades(Anchored(gui, nameof(go_upgrades), out go_upgrades), out var figures);
        // Centered on the lower edge at twice the window's height, so its upper half covers the
        // window. With a height of 768 it reaches from -1152 to 384, and its node stands at Floor,
        // where the slides expect it.
        gui.At(0, Floor, gui.Width, 2 * gui.Height).Put(out guiCarCustomization);
        // Figures comes from PlaceUpgrades and Details from the parts panel, so both have to be
        // placed before this.
        go_hideForCarStats = [lbl_carStat_special_description.Node, figures, guiCarCustomization.Details];
        PlaceList(gui);

        PlaceFullScreen(screen.AsNode(out go_fullscreen_car));
        PlaceEvolveHint(screen, "GARAGE_evolve_car_hint", out goEvolveDisabled, out goEvolveDisabledBG, out goEvolveDisabledAnim,
            out btnCloseEvolveDisabled).CutOut(out evolveHintPicture);
    }

    /// <summary>The whole window, on an object that stands in the middle of its lower edge.</summary>
    private static Area Anchored(Area screen, string name, out Node anchor)
    {
        // Two shifts that cancel out: the anchor goes down to -384 and the inner area up by 384,
        // so the content keeps window coordinates while the slides move the anchor. At -1000 the
        // content lies 616 lower.
        var area = screen.At(0, Floor, screen.Width, screen.Height).AsNode(name);
        anchor = area.Node;
        return area.At(0, -Floor, area.Width, area.Height).AsNode("window");
    }

    private void PlaceUpgrades(Area screen, out Node figures)
    {
        var lines = GUI_CarCustomization.LowerCard(screen).AsNode(out figures).Rows(2);
        PlaceFigure(lines[0], fuel, "GARAGE_fuel", out lbl_carStat_fuel_value, out lbl_carStat_fuel_value_max);
        PlaceFigure(lines[1], armor, "GARAGE_armor", out lbl_carStat_armor_value, out lbl_carStat_armor_value_max);

        // Band is asked for anew for each state (owned, for sale, locked, timer), so these overlap
        // in the same strip instead of sharing its width. Each has its own node to be switched by.
        var band = Band(screen).AsNode(out go_hasCar);
        PlaceCustomize(band.CutLeft(band.Width > 1200 ? 170 : 130, 10).Inset(0, 4));
        // The width is read after the customize button has been cut off. A band of 1100 loses at
        // least 130, falls below 1000, and so gives the narrower 170 here.
        PlaceEvolve(band.CutRight(band.Width > 1000 ? 230 : 170, 10));
        var rows = band.Middle(860, band.Height).Columns(2, 10);
        // PlaceUpgrade is evaluated first: it places the button and returns the room left for the
        // figure and the level, which PlaceValue then fills.
        PlaceValue(rows[0], PlaceUpgrade(rows[0], fuel, out _, out btnUpgradeFuel), fuel,
            out fuelValue, out fuelSprites, out go_upgradeFuelVFX);
        PlaceValue(rows[1], PlaceUpgrade(rows[1], armor, out _, out btnUpgradeArmor), armor,
            out armorValue, out armorSprites, out go_upgradeArmorVFX);
        (buttonHighlightFuel, buttonHighlightArmor) = (PlaceWarning(band, btnUpgradeFuel), PlaceWarning(band, btnUpgradeArmor));

        var offer = Band(screen).AsNode(out go_availableCar);
        // Cut from the right, so from right to left come the buy button, armor and fuel.
        offer.CutRight(CardWidth, 10).Inset(0, 4).BuyButton(out btn_buy, PlateColor.Yellow);
        lbl_carStat_armor_value_min_max = PlaceRange(offer.CutRight(250, 10), armor, "GARAGE_armor", out armorEvolved);
        lbl_carStat_fuel_value_min_max = PlaceRange(offer.CutRight(250, 10), fuel, "GARAGE_fuel", out fuelEvolved);
        go_lockedCar = PlaceLock(Band(screen).CutRight(CardWidth), nameof(go_lockedCar));
        Band(screen).CutRight(CardWidth + 90).Put(out go_timer);
    }

    private static void PlaceFigure(Area area, VQSpriteData.eVQSprite icon, string key, out Label value, out Label most)
    {
        var room = area.Well(10, 8);
        room.CutLeft(60, 10).Icon(icon);
        room.CutTop(24, 0).Text(key, TextRole.Note, TextAlign.Left);
        room.CutRight(104, 4).Text(out most, TextRole.Body.Soft, TextAlign.Right);
        // Placed last, the value fills what the icon, the caption and the maximum have left.
        room.Text(out value, TextRole.LargeValue, TextAlign.Left);
    }

    /// <param name="evolved">Says which part of the range the car only reaches once it has evolved.</param>
    private static Label PlaceRange(Area area, VQSpriteData.eVQSprite icon, string key, out Label evolved)
    {
        var room = area.Tile();
        room.CutLeft(64, 10).Icon(icon);
        room.CutTop(22, 0).Text(key, TextRole.Note, TextAlign.Left);
        // The names are built from the key because this runs twice: the labels become
        // GARAGE_fuel_evolved and GARAGE_armor_evolved instead of sharing one name.
        room.CutBottom(22, 0).Text(out evolved, TextRole.Note, TextAlign.Left, key + "_evolved");
        return room.Text(out _, TextRole.LargeValue, TextAlign.Left, key + "_range");
    }

    private static void PlaceValue(Area row, (Area Figure, Area Level) room, VQSpriteData.eVQSprite icon,
        out Label value, out List<VQSprite> pips, out Node effect)
    {
        room.Figure.Text(out value, TextRole.LargeValue, TextAlign.Left);
        pips = PlacePips(room.Level);
        // The effect lies in front of the row's left end, a square as wide as the row is high. Its
        // clip is tied to the node's being shown, so switching effect on is what plays it.
        var spark = row.CutLeft(row.Height).InFront($"{icon}_effect");
        effect = spark.Node;
        Clips.WhenShown(effect, "upgrade", Clips.Glint);
        spark.Body().TurningRays(220).Color = GUI_2D.colAction;
        spark.AsNode("sparks").Burst(icon);
    }

    private void PlaceCustomize(Area area)
    {
        var face = area.ButtonRoom(out btn_customization, PlateColor.Steel);
        face.CutBottom(26, 0).Text("GARAGE_customize", TextRole.SmallValue);
        face.Icon(icon_customization);
        // The marks sit on the button's node and not in its face, so they can overlap its edge and
        // don't take room from the icon and caption.
        var marks = area.Within(btn_customization.Node);
        // Near the upper left corner, measured from the button's middle. At a width of 130 the
        // center is at 16 - 65 = -49, so the lock, 46 wide, reaches from -72 to -26 and sticks out
        // 7 beyond the edge.
        marks.At(16 - marks.Width / 2, marks.Height / 2 - 12, 46, 46).AsNode(out go_customizationLock).Icon(icon_lock);
        marks.Badge(out go_customizationBadge, isClaim: true);
    }

    private void PlaceFullScreen(Area screen)
    {
        BackButton(BelowTopBar(screen.Inset(0)), out btn_view_car_back);
        var strip = screen.Inset(Edge).CutBottom(72);
        // Inset by the button's width and a gap on both sides, though the button is only on the
        // right: this keeps the hint in the middle of the strip and clear of the button.
        strip.Inset(220 + Area.Gap, 0).Text("GARAGE_view_hint", TextRole.Body);
        strip.CutRight(220).Button(out btn_screenshot, "GARAGE_photo", PlateColor.Yellow, icon_screenshot);
    }
}
