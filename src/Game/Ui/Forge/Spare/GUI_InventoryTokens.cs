/*
 * Lays out a fixed table of items as titled groups and writes the player's amounts into them.
 * Layout makes the cells and files them by item in a dictionary; SetTokens walks that dictionary,
 * so it writes nothing before the layout exists. The amounts change on screen only when SetTokens
 * runs again.
 */
using Sorvik.Engine;
using static Sorvik.Game.eItemID;

namespace Sorvik.Game;

/// <summary>A panel with the counts of all tokens, ammo and tickets. No screen holds it yet; the workshop shows it.</summary>
public sealed class GUI_InventoryTokens : Widget
{
    /// <summary>
    /// An item may stand here once, as cells keeps one cell per item. The number of groups has to
    /// be even: nine would give 9 / 2 = 4 rows in each of two columns, and Zip would drop the
    /// ninth.
    /// </summary>
    private static readonly (string Name, eItemID[] Items)[] groups =
    [
        ("FORGE_vehicle", [token_vehicle_bronze, token_vehicle_silver, token_vehicle_gold]),
        ("FORGE_vehicle_upgrade", [token_vehicle_upgrade_bronze, token_vehicle_upgrade_silver, token_vehicle_upgrade_gold]),
        ("FORGE_vehicle_parts", [token_vehicle_parts_bronze, token_vehicle_parts_silver, token_vehicle_parts_gold]),
        ("FORGE_weapon", [token_weapon_bronze, token_weapon_silver, token_weapon_gold]),
        ("FORGE_weapon_upgrade", [token_weapon_upgrade_bronze, token_weapon_upgrade_silver, token_weapon_upgrade_gold]),
        ("INVENTORY_ammo", [ammo_rifle, ammo_shotgun, ammo_minigun]),
        ("INVENTORY_timer_tickets", [timerTicket0, timerTicket1, timerTicket2, timerTicket3]),
        ("INVENTORY_tickets", [enduranceTicket, challengeTicket]),
    ];

    private readonly Dictionary<eItemID, GUI_RewardSlot> cells = [];

    public void Init() => SetTokens();

    public void Refresh() => SetTokens();

    public void SetTokens()
    {
        foreach (var (item, cell) in cells)
        {
            cell.vqs_icon.ShowItem(item);
            // Ammo is looked up by weapon collection, the rest in Params; tokens are formatted
            // like cash, tickets stay plain.
            cell.lbl_count.SetText("x" + item switch
            {
                ammo_rifle => User.GetAmmo(eWeaponCollection.rifle).ToString(),
                ammo_shotgun => User.GetAmmo(eWeaponCollection.shotgun).ToString(),
                ammo_minigun => User.GetAmmo(eWeaponCollection.minigun).ToString(),
                _ => Token.Of(item) != null ? Util.FormatCash(User.Params[item]) : User.Params[item].ToString(),
            });
        }
    }

    protected override void Layout(Area area)
    {
        var places = area.Tile().Inset(6).Columns(2, 28).SelectMany(static column => column.Rows(groups.Length / 2));
        foreach (var ((name, items), place) in groups.Zip(places))
        {
            place.CutTop(30, 2).Text(name, TextRole.Caption, TextAlign.Left);
            // A group has four columns, so one with three items leaves the last empty, and a fifth
            // item would get no cell.
            foreach (var (item, cell) in items.Zip(place.Columns(4, 6))) cells[item] = cell.RewardSlot(out _, item.ToString());
        }
    }
}
