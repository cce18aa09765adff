namespace Sorvik.Game;

// Where every catalogue gets the text of its balance table from.
public partial class CGame
{
    /// <summary>The balance tables. A member's name is also that of the file which holds the table's built-in text.</summary>
    public enum eBalanceType
    {
        vehicle = 0,
        weapon = 1,
        level = 2,
        general = 3,
        offers = 4,
        parts = 5,
        bundles = 6,
        mysteryboxes = 7,
        vipSystem = 8,
        metascore = 9,
        pvp = 10,
        endurance = 11,
        challange = 12,
        quests = 13,
        dailyreward = 14,
        turret = 15,
        retentionReward = 16,
        bounty = 17,
    }

    /// <summary>The text that a table starts from.</summary>
    public static string? GetBalanceString(eBalanceType type) => GetBalanceDefaultValue(type);

    public static string? GetBalanceDefaultValue(eBalanceType type) => GameDatas.DefaultText(type);

    /// <summary>
    /// Called for each table that the game server sends. It stores nothing: each start begins from the built-in texts, so a
    /// bad table never outlives the process that received it.
    /// </summary>
    public static void SaveBalanceString(eBalanceType type, string value)
    {
    }

    /// <summary>The settings key set aside for a table's text.</summary>
    public static string? GetBalanceSaveStr(eBalanceType type) => type switch
    {
        eBalanceType.vehicle => "vq_lvb_s_2",
        eBalanceType.weapon => "vq_lwb_s_2",
        eBalanceType.level => "vq_llb_s_2",
        eBalanceType.general => "vq_lgb_s_2",
        eBalanceType.offers => "vq_lob_s_2",
        eBalanceType.parts => "vq_lpb_s_2",
        eBalanceType.bundles => "vq_lbb_s_2",
        eBalanceType.mysteryboxes => "vq_lmb_s_2",
        eBalanceType.vipSystem => "vq_lvipb_s_2",
        eBalanceType.metascore => "vq_lmtab_s_2",
        eBalanceType.pvp => "vq_lpvpb_s_2",
        eBalanceType.endurance => "vq_lenb_s_2",
        eBalanceType.challange => "vq_lchb_s_2",
        eBalanceType.quests => "vq_lqu_s_2",
        eBalanceType.dailyreward => "vq_ldr_s_2",
        eBalanceType.turret => "vq_ltu_s_2",
        eBalanceType.retentionReward => "vq_lrr_s_2",
        eBalanceType.bounty => "vq_bb_s_2",
        _ => null,
    };
}
