using static Sorvik.Game.CGame;

namespace Sorvik.Game;

/// <summary>The names under which a login reply carries the balance tables.</summary>
public static class ServerBalances
{
    /// <summary>In the order in which the client applies them.</summary>
    public static readonly (string Key, eBalanceType Type)[] Keys =
    [
        ("vhcData", eBalanceType.vehicle), ("wpData", eBalanceType.weapon), ("missionData", eBalanceType.level),
        ("generalData", eBalanceType.general), ("partData", eBalanceType.parts), ("bData", eBalanceType.bundles),
        ("mysData", eBalanceType.mysteryboxes), ("vipData", eBalanceType.vipSystem), ("metascoreData", eBalanceType.metascore),
        ("pvpData", eBalanceType.pvp), ("chData", eBalanceType.challange), ("enData", eBalanceType.endurance),
        ("qData", eBalanceType.quests), ("drData", eBalanceType.dailyreward), ("tuData", eBalanceType.turret),
        ("bbData", eBalanceType.bounty),
    ];

    /// <summary>The built-in tables. The arena's is included only for a server, which turns its day numbers into dates.</summary>
    public static Dictionary<string, string> BuiltIn(bool forServer = false) => Keys
        .Where(table => forServer || table.Type != eBalanceType.pvp)
        .ToDictionary(table => table.Key, table => GetBalanceDefaultValue(table.Type) ?? "");
}
