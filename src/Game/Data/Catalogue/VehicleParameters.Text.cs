using System.Text;

namespace Sorvik.Game;

// How stats read on the cards of the garage and the shop, and in the log.
public sealed partial class VehicleParameters
{
    private const int Highlight = 2;

    public static readonly eVehicleAbilities[] extrasEnumList = Enum.GetValues<eVehicleAbilities>();

    /// <summary>Each ability's text key on a vehicle card, and its label in the parts list (null: use the same text).</summary>
    private static readonly Dictionary<eVehicleAbilities, (string Key, string? PartLabel)> abilityLabels = new()
    {
        [eVehicleAbilities.BeastmodeTime] = ("VEHICLEABILITY_beast_time", "RAGE DURATION"),
        [eVehicleAbilities.BeastmodeSpeed] = ("VEHICLEABILITY_faster_beast_mode_fill", "RAGE FILL SPEED"),
        [eVehicleAbilities.ExtraCash] = ("VEHICLEABILITY_cash", "CASH BONUS"),
        [eVehicleAbilities.ExtraScore] = ("VEHICLEABILITY_score", "SCORE BONUS"),
        [eVehicleAbilities.JumperResist] = ("VEHICLEABILITY_grabber_resist", null),
        [eVehicleAbilities.HitResist] = ("VEHICLEABILITY_collision_slowdown", "ZOMBIE HIT RESIST"),
        [eVehicleAbilities.BarrierResist] = ("VEHICLEABILITY_barrier_resist", null),
        [eVehicleAbilities.ExplosiveResist] = ("VEHICLEABILITY_explosive_resist", null),
        [eVehicleAbilities.ComboTime] = ("VEHICLEABILITY_combo_time", "COMBO DURATION"),
    };

    /// <summary>The card of a vehicle: speed, handling and a line for each bonus.</summary>
    public static string GetAbilitiesStr(VehicleParameters stats)
    {
        var text = new StringBuilder();
        text.Append(Util.Colorize($"{(int)stats.GetSpeedInMPH()} {Localization.Translate("mph")} ", Highlight)).Append(' ').Append(Localization.Translate("max speed"));
        text.Append(Util.Colorize($"\n{MathF.Round(stats.handling * 100)}% ", Highlight)).Append(' ').Append(Localization.Translate("handling"));
        foreach (var ability in extrasEnumList)
        {
            int bonus = (int)stats.GetAbilityMultiplier(ability);
            if (bonus == 0) continue;
            text.Append('\n');
            if (!abilityLabels.TryGetValue(ability, out var label)) continue;
            char sign = ability == eVehicleAbilities.HitResist ? '-' : '+';
            text.Append(Util.Colorize($"{sign}{bonus}% ", Highlight)).Append(Localization.Localize(label.Key));
        }
        return text.ToString();
    }

    /// <summary>The line of one bonus in the list of parts.</summary>
    public static string GetAbilitiesStr(eVehicleAbilities ability, int value) => abilityLabels.TryGetValue(ability, out var label)
        ? Util.Colorize($"+{value}% ", Highlight) + Localization.Translate(label.PartLabel ?? label.Key)
        : "";

    public override string ToString() =>
        $"VEHICLE PARAMS\n----------------\nResist: {resist}\nHandling: {handling}\nArmor: {armor}\nFuel: {fuel}\nSpeed: {speed}" +
        $"\nBeastmode: {beastmode}\nAcceleration: {acceleration}\nHit slowdown: {hitSlowdown}";
}
