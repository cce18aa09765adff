/*
 * Builds the widgets of one upgrade row. Layout cuts off an icon column, then lays two buyable
 * rows and a timer row over the same remaining space, and Refresh later activates one of the
 * three. PlaceRow and PlaceTimer fill the row objects, whose fields are null until then, so Layout
 * has to run before Wire or Refresh touches them.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_Upgrade_Component
{
    /// <summary>The row of an upgrade that can be bought.</summary>
    public sealed class GeneralData
    {
        public Node go = null!, go_maxed = null!, go_lock = null!, go_Recommendation = null!;
        public Label lbl_value = null!, lbl_value_add_vip = null!, lbl_recommendation = null!;
        public GUI_BuyButton btn_upgrade = null!;
        public Gauge progress = null!;
    }

    /// <summary>The row of an upgrade that is being built.</summary>
    public sealed class TimerData
    {
        public Node go = null!;
        public Label lbl_value_old = null!, lbl_value_new = null!, lbl_time = null!;
        public Button btn_speedup = null!;

        /// <summary>The time left, and the level.</summary>
        public Gauge pb = null!, progress = null!;

        /// <summary>
        /// Set when the timer row is filled and not cleared when it is hidden. The speed-up button
        /// reads its type to look up the running timer.
        /// </summary>
        public TimerProperties? Properties;
    }

    /// <summary>The icon of one kind of upgrade; ammunition has one in <paramref name="gos"/> for each weapon family.</summary>
    public sealed record UpgradeTypeData(eUpgradeType type, Node go, List<Node> gos);

    /// <summary>
    /// An upper limit: a row takes 55% of its width for the button if that is less, so a row 200
    /// wide gives it 110 and one 380 wide gives it 160.
    /// </summary>
    private const float ButtonWidth = 160;

    /// <summary>
    /// The first serves the four upgrades with levels, the second ammunition. They differ only in
    /// the number of steps on the bar.
    /// </summary>
    public readonly GeneralData generalDatas = new(), general2Datas = new();
    public readonly TimerData timerDatas = new();
    private List<UpgradeTypeData> upgradeDatas = [];

    public static VQSpriteData.eVQSprite IconOf(eUpgradeType type) => type switch
    {
        eUpgradeType.car_fuel => fuel,
        eUpgradeType.car_armor => armor,
        eUpgradeType.weapon_reload => upgrade_cooldown,
        eUpgradeType.weapon_damage => upgrade_damage,
        _ => ammo_rifle,
    };

    protected override void Layout(Area area)
    {
        var room = area.Tile().Inset(-3);
        var icon = room.CutLeft(Math.Min(64, room.Height), 8);
        // The nodes of all types share one icon area, so they overlap unless Refresh leaves just
        // the matching one active.
        upgradeDatas = [.. Enum.GetValues<eUpgradeType>().Select(type => Decorate(icon.AsNode($"{type}"), type))];
        PlaceRow(room.AsNode(nameof(generalDatas)), generalDatas, levels: 5);
        PlaceRow(room.AsNode(nameof(general2Datas)), general2Datas, levels: 10);
        PlaceTimer(room.AsNode(nameof(timerDatas)), timerDatas);
    }

    private static UpgradeTypeData Decorate(Area area, eUpgradeType type)
    {
        if (type != eUpgradeType.ammo)
        {
            area.Icon(IconOf(type));
            return new(type, area.Node, []);
        }
        // Refresh compares the position in this list with the number of the weapon family, so the
        // families from 0 up must be numbered without gaps. Negative values have no icon here.
        return new(type, area.Node, [.. Enum.GetValues<eWeaponCollection>().Where(static family => family >= 0)
            .Select(family => area.AsNode($"{family}").Icon(WeaponCollection.GetCollection(family)?.ammoIcon ?? ammo_rifle).Node.Parent!)]);
    }

    /// <summary>
    /// Each cut takes its strip from what the earlier ones left, so changing their order moves the
    /// widgets. The value label comes before the last cut and keeps the full remaining width, with
    /// the VIP label over its right end.
    /// </summary>
    private static void PlaceRow(Area area, GeneralData row, int levels)
    {
        row.go = area.Node;
        var side = area.CutRight(Math.Min(ButtonWidth, area.Width * 0.55f), 8);
        side.BuyButton(out row.btn_upgrade);
        side.AsNode(out row.go_maxed).IconText(icon_check, "GARAGE_maxed", TextRole.Value.Green, iconSize: 36);
        side.At(14 - side.Width / 2, side.Height / 2 - 16, 44, 44).AsNode(out row.go_lock).Icon(icon_lock);
        area.CutBottom(20, 2).Bar(out row.progress, PlateColor.Yellow, levels);
        area.CutTop(24, 0).AsNode(out row.go_Recommendation).Text(out row.lbl_recommendation, TextRole.Caption.Red, TextAlign.Left);
        area.Text(out row.lbl_value, TextRole.LargeValue, TextAlign.Left);
        area.CutRight(40).Text(out row.lbl_value_add_vip, TextRole.Caption.Gold, TextAlign.Right);
    }

    /// <summary>
    /// Its level bar has 5 steps like the one in generalDatas, since ammunition never has a timer.
    /// </summary>
    private static void PlaceTimer(Area area, TimerData row)
    {
        row.go = area.Node;
        var side = area.CutRight(Math.Min(ButtonWidth, area.Width * 0.55f), 8);
        side.CutBottom(side.Height * 0.52f, 2).Button(out row.btn_speedup, "KIT_speed_up", PlateColor.Green);
        side.CutBottom(14, 0).Bar(out row.pb, PlateColor.Orange);
        side.Text(out row.lbl_time, TextRole.SmallValue);
        area.CutBottom(20, 2).Bar(out row.progress, PlateColor.Yellow, 5);
        var values = area.Columns(2, 4);
        values[0].Text(out row.lbl_value_old, TextRole.Value, TextAlign.Left);
        values[1].Text(out row.lbl_value_new, TextRole.Value.Green, TextAlign.Left);
    }
}
