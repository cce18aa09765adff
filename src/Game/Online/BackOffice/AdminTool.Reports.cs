/*
 * Turns the player's state into back office requests: balances, play statistics, mission levels,
 * weapon levels, part names and spent currency. Each request is built in the one shared parameter
 * set, mostly through Begin, which clears it and writes the command and user ID, and goes out
 * through Post without callbacks. A request must therefore be posted before the next is begun.
 * Purchases collect in a list until Send_BulkTransactions packs them into one request.
 */
using System.Runtime.InteropServices;
using System.Text.Json.Nodes;
using Sorvik.Engine;
using static Sorvik.Game.eItemID;

namespace Sorvik.Game;

// The reports that are sent to the back office when the window is minimised.
public sealed partial class AdminTool
{
    public sealed record Transaction(eItemID currency, int currencyAmount, string item, DateTime time);

    /// <summary>
    /// Not a member of eCommand, so Send_PartIDs can't use Begin and writes the command itself.
    /// </summary>
    private const int PartIdsCommand = 100;

    /// <summary>
    /// Pairs a request field with the item whose amount Send_UpdateUserInfo reads from User.Params
    /// when it sends.
    /// </summary>
    private static readonly (string Field, eItemID Item)[] wealth =
    [
        ("coin", coin), ("gold", gold),
        ("tokenVehicleBronze", token_vehicle_bronze), ("tokenVehicleSilver", token_vehicle_silver),
        ("tokenVehicleGold", token_vehicle_gold),
        ("tokenUpgradeBronze", token_vehicle_upgrade_bronze), ("tokenUpgradeSilver", token_vehicle_upgrade_silver),
        ("tokenUpgradeGold", token_vehicle_upgrade_gold),
        ("tokenPartBronze", token_vehicle_parts_bronze), ("tokenPartSilver", token_vehicle_parts_silver),
        ("tokenPartGold", token_vehicle_parts_gold),
        ("tokenWeaponBronze", token_weapon_bronze), ("tokenWeaponSilver", token_weapon_silver), ("tokenWeaponGold", token_weapon_gold),
        ("tokenWeaponUpgradeBronze", token_weapon_upgrade_bronze), ("tokenWeaponUpgradeSilver", token_weapon_upgrade_silver),
        ("tokenWeaponUpgradeGold", token_weapon_upgrade_gold),
    ];

    private readonly List<Transaction> bulkedTransactions = [];

    public void Send_UpdateUserInfo()
    {
        Begin(eCommand.updateUserInfo);
        AddParams("deviceType", $"Desktop {RuntimeInformation.RuntimeIdentifier}");
        AddParams("country", Localization.DeviceLanguage());
        AddParams("userName", User.Name);
        AddParams("playTime", User.PlayTime.ToString("G7"));
        AddParams("playCount", User.PlayCount.ToString());
        AddParams("VIPPoints", User.VIPPoints.ToString("G7"));
        foreach (var (field, item) in wealth) AddParams(field, User.Params[item].ToString());
        AddParams("canModifyCurrency", "1");
        Post();
    }

    /// <summary>
    /// Posts one request per tier. A tier at level 1 sends nothing, while one at level 2 is
    /// reported.
    /// </summary>
    public void Send_Progress()
    {
        foreach (var (tier, level) in User.ActualMissionLevel)
        {
            if (level < 2) continue;
            Begin(eCommand.progress);
            AddParams("tierID", ((int)tier).ToString());
            AddParams("level", level.ToString());
            Post();
        }
    }

    public void Send_WeaponSaveData()
    {
        foreach (var (type, weapon) in User.GetAllWeaponSaveDatas())
        {
            Begin(eCommand.weaponSaveData);
            AddParams("weaponType", ((int)type).ToString());
            AddParams("cooldownLevel", weapon.cooldownLevel.ToString());
            AddParams("damageLevel", weapon.damageLevel.ToString());
            AddParams("ammo", User.GetAmmo(type).ToString());
            Post();
        }
    }

    /// <summary>Sends the names of all parts, to set up a new back office.</summary>
    public void Send_PartIDs()
    {
        foreach (var part in Enum.GetValues<ePartType>().OrderBy(part => (int)part))
        {
            // Clears the fields left by the previous request, as Begin would, but adds no user ID.
            ClearParams();
            AddParams("cmd", PartIdsCommand.ToString());
            AddParams("id", ((int)part).ToString());
            AddParams("name", part.ToString());
            Post();
        }
    }

    /// <summary>
    /// The time is taken here, at the call, because the bulk is sent later.
    /// </summary>
    public void AddTransactionToBulk(eItemID currency, int currencyAmount, string item) =>
        bulkedTransactions.Add(new Transaction(currency, currencyAmount, item, Clock.Now));

    public void Send_BulkTransactions()
    {
        if (bulkedTransactions.Count == 0) return;
        // Entries are keyed by their position, beside the count, with numbers as text: two
        // purchases give a count of "2" and the objects "0" and "1".
        var bulk = new JsonObject { ["count"] = bulkedTransactions.Count.ToString() };
        foreach (var (index, spent) in bulkedTransactions.Index())
        {
            bulk[index.ToString()] = new JsonObject
            {
                ["currency"] = ((int)spent.currency).ToString(),
                ["currencyAmount"] = spent.currencyAmount.ToString(),
                ["item"] = spent.item,
                ["date"] = spent.time.ToString("yyyy-MM-dd HH:mm:ss"),
            };
        }
        Begin(eCommand.transaction);
        AddParams("bulk", bulk.ToJsonString());
        Post();
        // Emptied without waiting for a reply, so the next bulk holds only newer purchases and
        // starts at index 0 again.
        bulkedTransactions.Clear();
    }
}
