/*
 * Lays out the gallery's main screen: a column of buttons on the left, gauges and a name field on
 * the right, and button states above four price buttons in between. Each cut takes a strip off the
 * area and leaves the rest to the next call, so the order of the lines decides where things stand.
 * The widgets land in fields through out arguments, and Show and Wire in the other half of the
 * class rely on them being set.
 */
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Workshop;

public sealed partial class GUI_Gallery
{
    private Button btn_popup = null!, btn_list = null!, btn_cards = null!, btn_toasts = null!, btn_spot = null!,
        btn_count = null!, btn_name = null!;
    private Button btn_icons = null!, btn_parts = null!;
    private GUI_BuyButton buy_coin = null!, buy_gold = null!, buy_much = null!, buy_free = null!;
    private StatBar speed = null!, grip = null!;
    private Gauge bar_fuel = null!;
    private Label lbl_time = null!;
    private TextField field = null!;

    protected override void Layout(Area screen)
    {
        var area = FullScreen(screen);
        // The row count must cover the highest index used below, so a seventh button needs Rows(7,
        // 10).
        var opens = area.CutLeft(250).Panel("GALLERY_title", PlateColor.Red).Rows(6, 10);
        opens[0].Button(out btn_popup, "GALLERY_popup", PlateColor.Yellow);
        opens[1].Button(out btn_list, "GALLERY_list", PlateColor.Steel, icon_leaderboard);
        opens[2].Button(out btn_cards, "GALLERY_cards", PlateColor.Steel, icon_cards);
        opens[3].Button(out btn_toasts, "GALLERY_toasts", PlateColor.Steel, icon_notifications);
        opens[4].Button(out btn_spot, "GALLERY_spot", PlateColor.Steel, icon_info);
        opens[5].Button(out btn_count, "GALLERY_count", PlateColor.Green, icon_plus);

        // The panel takes 42 percent of the width still left, but at most 330 units. With 600 left
        // it gets 252, and the limit applies from about 786.
        var stats = area.CutRight(Math.Min(330, area.Width * 0.42f)).Panel("GALLERY_fuel");
        speed = new StatBar(stats.CutTop(44, 10), stat_speed, "GALLERY_speed");
        grip = new StatBar(stats.CutTop(44, 10), stat_handling, "GALLERY_grip");
        stats.CutTop(30, 12).Bar(out bar_fuel, PlateColor.Orange, 8);
        stats.CutTop(40, 12).Text(out lbl_time, TextStyles.DisplayGold, 32);
        var name = stats.CutTop(52, 12);
        // The button is cut off first because the field fills whatever remains of the strip.
        name.CutRight(56, 8).Button(out btn_name, "", PlateColor.Steel, icon_upgrade2);
        name.Field(out field, 28);
        // Cuts from the bottom stack upwards, so the parts button ends up lowest and the icons
        // button above it.
        stats.CutBottom(64, 10).Button(out btn_parts, "GALLERY_parts", PlateColor.Steel, icon_customization);
        stats.CutBottom(64, 10).Button(out btn_icons, "GALLERY_icons", PlateColor.Steel, icon_inventory);

        // The states take 52 percent of the height, and the price buttons share what is left
        // below.
        States(area.CutTop(area.Height * 0.52f).AsNode("states"));
        var prices = area.Columns(2);
        var (left, right) = (prices[0].Rows(2, 14), prices[1].Rows(2, 14));
        left[0].BuyButton(out buy_coin);
        left[1].BuyButton(out buy_gold);
        right[0].BuyButton(out buy_much);
        right[1].BuyButton(out buy_free, PlateColor.Yellow);
    }

    /// <summary>Each button colour: normal, disabled, and highlighted.</summary>
    private static void States(Area area)
    {
        (string, PlateColor)[] kinds =
        [
            ("GALLERY_go", PlateColor.Yellow), ("GALLERY_pay", PlateColor.Green), ("GALLERY_back", PlateColor.Steel),
            ("GALLERY_quit", PlateColor.Red), ("GALLERY_video", PlateColor.Violet),
        ];
        // One row per entry of the table, so a new colour needs only a new entry, though all rows
        // then get lower.
        var rows = area.Rows(kinds.Length, 14);
        for (int i = 0; i < kinds.Length; i++)
        {
            var (key, color) = kinds[i];
            var cells = rows[i].Columns(3);
            cells[0].Button(out _, key, color);
            cells[1].Button(out var disabled, key, color);
            // The middle cell is only switched off, with the same text and colour as its
            // neighbours, so the difference seen comes from the state alone.
            disabled.IsEnabled = false;
            cells[2].Button(out var glowing, key, color);
            // True for the first row only, so one yellow button is highlighted and the third cells
            // below it look normal.
            glowing.IsHighlighted = i == 0;
        }
    }
}
