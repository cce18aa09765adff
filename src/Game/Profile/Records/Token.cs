using static Sorvik.Game.eItemID;
using static Sorvik.Game.Mission;

namespace Sorvik.Game;

/// <summary>One kind of token: its keys in the profile document and the quest events for gaining and spending it.</summary>
/// <param name="Key">The key of the amount held.</param>
/// <param name="SumKey">The key of the lifetime total.</param>
internal sealed record Token(eItemID Item, string Key, string SumKey, eType Got, eType Spent)
{
    /// <summary>All kinds: families of three grades, bronze, silver and gold.</summary>
    public static readonly Token[] All =
    [
        new(token_vehicle_bronze, "tv0", "SumVTB", eType.GetTokenVehicleBronze, eType.SpendTokenVehicleBronze),
        new(token_vehicle_silver, "tv1", "SumVTS", eType.GetTokenVehicleSilver, eType.SpendTokenVehicleSilver),
        new(token_vehicle_gold, "tv2", "SumVTG", eType.GetTokenVehicleGold, eType.SpendTokenVehicleGold),
        new(token_vehicle_upgrade_bronze, "tvu0", "SumVUTB", eType.GetTokenVehicleUpgradeBronze, eType.SpendTokenVehicleUpgradeBronze),
        new(token_vehicle_upgrade_silver, "tvu1", "SumVUTS", eType.GetTokenVehicleUpgradeSilver, eType.SpendTokenVehicleUpgradeSilver),
        new(token_vehicle_upgrade_gold, "tvu2", "SumVUTG", eType.GetTokenVehicleUpgradeGold, eType.SpendTokenVehicleUpgradeGold),
        new(token_vehicle_parts_bronze, "tvp0", "SumVPTB", eType.GetTokenVehiclePartBronze, eType.SpendTokenVehiclePartBronze),
        new(token_vehicle_parts_silver, "tvp1", "SumVPTS", eType.GetTokenVehiclePartSilver, eType.SpendTokenVehiclePartSilver),
        new(token_vehicle_parts_gold, "tvp2", "SumVPTG", eType.GetTokenVehiclePartGold, eType.SpendTokenVehiclePartGold),
        new(token_weapon_bronze, "tw0", "SumWTB", eType.GetTokenWeaponBronze, eType.SpendTokenWeaponBronze),
        new(token_weapon_silver, "tw1", "SumWTS", eType.GetTokenWeaponSilver, eType.SpendTokenWeaponSilver),
        new(token_weapon_gold, "tw2", "SumWTG", eType.GetTokenWeaponGold, eType.SpendTokenWeaponGold),
        new(token_weapon_upgrade_bronze, "twu0", "SumWUTB", eType.GetTokenWeaponUpgradeBronze, eType.SpendTokenWeaponUpgradeBronze),
        new(token_weapon_upgrade_silver, "twu1", "SumWUTS", eType.GetTokenWeaponUpgradeSilver, eType.SpendTokenWeaponUpgradeSilver),
        new(token_weapon_upgrade_gold, "twu2", "SumWUTG", eType.GetTokenWeaponUpgradeGold, eType.SpendTokenWeaponUpgradeGold),
    ];

    private int Grade => Array.IndexOf(All, this) % 3;

    /// <summary>The events of all tokens of this grade, whatever their family.</summary>
    public eType GotGrade => eType.GetTokenBronze + Grade;
    public eType SpentGrade => eType.SpendTokenBronze + Grade;

    public static Token? Of(eItemID item) => Array.Find(All, token => token.Item == item);
}
