namespace Sorvik.Game;

/// <summary>A pack of the store.</summary>
/// <param name="vipTier">Its price grade: the dearer, the more VIP points.</param>
public sealed class DIAP(eIAP iapId, string name, DReward reward, int vipTier) : DItem(eItemID.iap, 0, name, null, 0)
{
    public eIAP IapID => iapId;
    public int VipTier => vipTier;

    /// <summary>Always null: packs have no description.</summary>
    public string? Description => null;

    public DReward Reward { get; set; } = reward;

    public float GetVipPoint() => GameDatas.GetVipPoint(vipTier);
}

/// <summary>What the player gets for watching a video.</summary>
public sealed class DVideo(DVideo.eType type, string name, DReward reward) : DItem(eItemID.video, 0, name, null, 0)
{
    public enum eType
    {
        coin = 0,
        gold = 1,
    }

    public eType Type => type;

    /// <summary>The first entry is the currency. Screens append a VIP points entry before paying it.</summary>
    public DReward Reward { get; set; } = reward;
}

/// <summary>A recipe of the forge: some tokens of one grade, cash and time for one token of the next.</summary>
public sealed class DTokenConvert(DTokenConvert.eType type, eItemID from, eItemID to)
    : DItem(eItemID.tokenConvert, 0, NameOf(type), null, 0)
{
    public enum eType
    {
        none = 0,
        vehicle_bronze_to_silver = 1,
        vehicle_silver_to_gold = 2,
        vehicle_upgrade_bronze_to_silver = 3,
        vehicle_upgrade_silver_to_gold = 4,
        vehicle_part_bronze_to_silver = 5,
        vehicle_part_silver_to_gold = 6,
        weapon_bronze_to_silver = 7,
        weapon_silver_to_gold = 8,
        weapon_upgrade_bronze_to_silver = 9,
        weapon_upgrade_silver_to_gold = 10,
        max = 11,
    }

    public eType Type => type;

    /// <summary>"Vehicle bronze to silver"</summary>
    private static string NameOf(eType type) => char.ToUpperInvariant(type.ToString()[0]) + type.ToString()[1..].Replace('_', ' ');

    /// <summary>0 for bronze to silver, 1 for silver to gold.</summary>
    public int ConvertType => ((int)type - 1) % 2;

    /// <summary>Cash for one forging.</summary>
    public int PriceCoin { get; set; }

    /// <summary>Seconds for one forging.</summary>
    public int Timer { get; set; }

    public DReward ConvertFrom { get; } = GameDatas.Bag(from, 1);
    public DReward ConvertTo { get; } = GameDatas.Bag(to, 1);
}

/// <summary>An offer of the bounty shop, which is paid with skulls.</summary>
/// <param name="weight">Its chance when the shop fills its places.</param>
public sealed class DBounty(int id, int displayOrder, int weight, DReward price, DReward reward, bool isAvailable)
    : DItem(eItemID.bountyReward, 0, "", price, displayOrder)
{
    public int ID => id;
    public int Weight => weight;
    public DReward Reward => reward;

    public override bool IsAvailable() => isAvailable;
}
