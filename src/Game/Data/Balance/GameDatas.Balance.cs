/*
 * Built-in texts come in through SetDefaultTexts and stay in one array, which DefaultText and the
 * DEFAULT_ properties read on each access. SetupTexts then copies some of them into the public
 * string fields, which loaders such as LoadPartDatas parse. The order therefore matters: supply
 * the texts, copy them, then parse.
 */
using static Sorvik.Game.CGame;

namespace Sorvik.Game;

// The texts of the balance tables: the built-in ones, and those in force for the tables that have no class of their own.
public static partial class GameDatas
{
    /// <summary>
    /// Indexed by the enum's numeric value but sized by its member count, so the values must run
    /// from 0 without gaps. Entries start as empty text, so an early read gives "" and not null.
    /// </summary>
    private static readonly string[] defaultTexts = [.. Enum.GetValues<eBalanceType>().Select(_ => "")];

    /// <summary>
    /// Assigning a new text here changes no parsed data by itself; partdatas, for one, stays as it
    /// is until LoadPartDatas runs again.
    /// </summary>
    public static string partsBalanceString = "";
    public static string offersBalanceString = "";
    public static string generalBalanceString = "";
    public static string bundleString = "";
    public static string mysteryString = "";
    public static string questBalanceString = "";
    public static string dailyRewardBalanceString = "";
    public static string retentionRewardBalanceString = "";
    public static string bountyBalanceString = "";

    public static string DEFAULT_VEHICLE_BALANCE => DefaultText(eBalanceType.vehicle)!;
    public static string DEFAULT_WEAPON_BALANCE => DefaultText(eBalanceType.weapon)!;
    public static string DEFAULT_LEVEL_BALANCE => DefaultText(eBalanceType.level)!;
    public static string DEFAULT_GENERAL_BALANCE => DefaultText(eBalanceType.general)!;
    public static string DEFAULT_OFFERS_BALANCE => DefaultText(eBalanceType.offers)!;
    public static string DEFAULT_PARTS_BALANCE => DefaultText(eBalanceType.parts)!;
    public static string DEFAULT_BUNDLE_BALANCE => DefaultText(eBalanceType.bundles)!;
    public static string DEFAULT_MYSTERY_BALANCE => DefaultText(eBalanceType.mysteryboxes)!;
    public static string DEFAULT_VIPSYSTEM_BALANCE => DefaultText(eBalanceType.vipSystem)!;
    public static string DEFAULT_METASCORE_BALANCE => DefaultText(eBalanceType.metascore)!;
    public static string DEFAULT_PVP_BALANCE => DefaultText(eBalanceType.pvp)!;
    public static string DEFAULT_ENDURANCE_BALANCE => DefaultText(eBalanceType.endurance)!;
    public static string DEFAULT_CHALLENGE_BALANCE => DefaultText(eBalanceType.challange)!;
    public static string DEFAULT_QUEST_BALANCE => DefaultText(eBalanceType.quests)!;
    public static string DEFAULT_DAILYREWARD_BALANCE => DefaultText(eBalanceType.dailyreward)!;
    public static string DEFAULT_TURRET_BALANCE => DefaultText(eBalanceType.turret)!;
    public static string DEFAULT_RETENTIONREWARD_BALANCE => DefaultText(eBalanceType.retentionReward)!;
    public static string DEFAULT_BOUNTY_BALANCE => DefaultText(eBalanceType.bounty)!;

    /// <summary>Supplies the built-in text of each table. Call it before the boot.</summary>
    public static void SetDefaultTexts(Func<eBalanceType, string> read)
    {
        // If read throws, the types before it already have their new texts and the rest keep their
        // old ones.
        foreach (var type in Enum.GetValues<eBalanceType>()) defaultTexts[(int)type] = read(type);
    }

    /// <summary>
    /// The cast to uint lets one comparison reject both ends: -1 becomes 4294967295, fails the test
    /// and gives null.
    /// </summary>
    internal static string? DefaultText(eBalanceType type) =>
        (uint)type < defaultTexts.Length ? defaultTexts[(int)type] : null;

    private static void SetupTexts()
    {
        // These are copies of the references held now, so a later SetDefaultTexts reaches the
        // DEFAULT_ properties but not these fields until this runs again.
        partsBalanceString = DEFAULT_PARTS_BALANCE;
        offersBalanceString = DEFAULT_OFFERS_BALANCE;
        generalBalanceString = DEFAULT_GENERAL_BALANCE;
        bundleString = DEFAULT_BUNDLE_BALANCE;
        mysteryString = DEFAULT_MYSTERY_BALANCE;
        questBalanceString = DEFAULT_QUEST_BALANCE;
        dailyRewardBalanceString = DEFAULT_DAILYREWARD_BALANCE;
        retentionRewardBalanceString = DEFAULT_RETENTIONREWARD_BALANCE;
        bountyBalanceString = DEFAULT_BOUNTY_BALANCE;
    }
}
