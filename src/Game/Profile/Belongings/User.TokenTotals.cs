/*
 * Keeps a running total for each token kind. ReportChange raises it by the increase that
 * OnParamChanged finds between two calls, and the properties read it afresh each time. A rise from
 * 5 to 8 adds 3; a later drop to 2 adds nothing.
 */
using static Sorvik.Game.eItemID;

namespace Sorvik.Game;

// Lifetime totals of the tokens gained. Spending does not lower them.
public static partial class User
{
    /// <summary>
    /// An amount seen for the first time is only a baseline for OnParamChanged and is not counted.
    /// A gain and an equal payment between two calls cancel out.
    /// </summary>
    private static readonly Dictionary<eItemID, int> tokensGained = [];

    public static int SumVehicleTokenBronze => TokensGained(token_vehicle_bronze);
    public static int SumVehicleTokenSilver => TokensGained(token_vehicle_silver);
    public static int SumVehicleTokenGold => TokensGained(token_vehicle_gold);

    public static int SumVehicleUpgradeTokenBronze => TokensGained(token_vehicle_upgrade_bronze);
    public static int SumVehicleUpgradeTokenSilver => TokensGained(token_vehicle_upgrade_silver);
    public static int SumVehicleUpgradeTokenGold => TokensGained(token_vehicle_upgrade_gold);

    public static int SumVehiclePartTokenBronze => TokensGained(token_vehicle_parts_bronze);
    public static int SumVehiclePartTokenSilver => TokensGained(token_vehicle_parts_silver);
    public static int SumVehiclePartTokenGold => TokensGained(token_vehicle_parts_gold);

    public static int SumWeaponTokenBronze => TokensGained(token_weapon_bronze);
    public static int SumWeaponTokenSilver => TokensGained(token_weapon_silver);
    public static int SumWeaponTokenGold => TokensGained(token_weapon_gold);

    public static int SumWeaponUpgradeTokenBronze => TokensGained(token_weapon_upgrade_bronze);
    public static int SumWeaponUpgradeTokenSilver => TokensGained(token_weapon_upgrade_silver);
    public static int SumWeaponUpgradeTokenGold => TokensGained(token_weapon_upgrade_gold);

    /// <summary>
    /// Gives 0 for a kind without an entry, so ReportChange can add the first gain without creating
    /// one beforehand.
    /// </summary>
    private static int TokensGained(eItemID token) => tokensGained.GetValueOrDefault(token);
}
