/*
 * Turns vehicle stats into text: a localized card for the player and a plain dump of the raw
 * numbers. The card method writes speed and handling, then walks the abilities and calls its
 * overload for each bonus that isn't 0. Speed and hit resistance include the player's VIP bonus,
 * so the same stats can read differently as his VIP level changes.
 */
using System.Text;

namespace Sorvik.Game;

// How stats read on the cards of the garage and the shop, and in the log.
public sealed partial class VehicleParameters
{
    private const int Highlight = 2;

    /// <summary>
    /// Enum.GetValues sorts by numeric value, so the enum's numbers fix the order of the bonus
    /// lines on the card.
    /// </summary>
    public static readonly eVehicleAbilities[] extrasEnumList = Enum.GetValues<eVehicleAbilities>();

    /// <summary>Each ability's text key.</summary>
    private static readonly Dictionary<eVehicleAbilities, string> abilityKeys = new()
    {
        [eVehicleAbilities.BeastmodeTime] = "VEHICLEABILITY_beast_time",
        [eVehicleAbilities.BeastmodeSpeed] = "VEHICLEABILITY_faster_beast_mode_fill",
        [eVehicleAbilities.ExtraCash] = "VEHICLEABILITY_cash",
        [eVehicleAbilities.ExtraScore] = "VEHICLEABILITY_score",
        [eVehicleAbilities.JumperResist] = "VEHICLEABILITY_grabber_resist",
        [eVehicleAbilities.HitResist] = "VEHICLEABILITY_collision_slowdown",
        [eVehicleAbilities.BarrierResist] = "VEHICLEABILITY_barrier_resist",
        [eVehicleAbilities.ExplosiveResist] = "VEHICLEABILITY_explosive_resist",
        [eVehicleAbilities.ComboTime] = "VEHICLEABILITY_combo_time",
    };

    /// <summary>The card of a vehicle: speed, handling and a line for each bonus.</summary>
    public static string GetAbilitiesStr(VehicleParameters stats)
    {
        var text = new StringBuilder();
        text.Append(Util.Colorize($"{Util.Rounded(stats.TopSpeed)} {Localization.Translate("mph")} ", Highlight))
            .Append(' ').Append(Localization.Translate("max speed"));
        // Handling is stored as a fraction: 0.55 is shown as 55.
        text.Append(Util.Colorize($"\n{MathF.Round(stats.handling * 100)}{Localization.Percent} ", Highlight))
            .Append(' ').Append(Localization.Translate("handling"));
        foreach (var ability in extrasEnumList)
        {
            // Hit resistance isn't only a sum of extras: it adds resist and the VIP bonus, held
            // within 0 to 100. A resist of 0.1 and extras of 15 give 25 without VIP. The cast
            // drops the fraction, so a bonus below 1 gets no line.
            int bonus = (int)(ability == eVehicleAbilities.HitResist ? stats.HitResistance : stats.GetAbilityMultiplier(ability));
            if (bonus != 0) text.Append('\n').Append(GetAbilitiesStr(ability, bonus));
        }
        return text.ToString();
    }

    /// <summary>The line of one bonus.</summary>
    public static string GetAbilitiesStr(eVehicleAbilities ability, int value) => abilityKeys.TryGetValue(ability, out string? key)
        ? Util.Colorize($"+{value}{Localization.Percent} ", Highlight) + Localization.Localize(key)
        : "";

    /// <summary>
    /// Prints the fields as stored, without percent or VIP bonus; the extras and the suspension
    /// height are not included.
    /// </summary>
    public override string ToString() =>
        $"VEHICLE PARAMS\n----------------\nResist: {resist}\nHandling: {handling}\nArmor: {armor}\nFuel: {fuel}\nSpeed: {speed}" +
        $"\nBeastmode: {beastmode}\nAcceleration: {acceleration}\nHit slowdown: {hitSlowdown}";
}
