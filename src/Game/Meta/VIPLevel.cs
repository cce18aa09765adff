/*
 * Turns a row of the VIP table into the benefits that a player reads. Read maps the cells by
 * position, Benefits turns the numbers into pictures, names and amounts and drops those that are
 * not above 0, and Gains subtracts the previous level's benefits from these. Both lists are
 * computed anew from the record at each access, so their names follow the current localization.
 */
using static Sorvik.Game.VQSpriteData;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class VIPSystem
{
    /// <summary>One row of the VIP table: the points that a level needs, and its benefits.</summary>
    public sealed record VIPLevel(
        int level, float pointRequirement, int armorBonus, float fuelBonus, float cashBonus, float collisionReductionBonus,
        float beastModeTimeBonus, float beastModeFillBonus, float comboTimeBonus, float maxSpeedBonus,
        float explorerMissionTimeBonus, float explorerSuccessChanceBonus,
        int extraMaxEnergyStory, int extraMaxEnergyChallenge, int extraMaxEnergyEndurance, int extraMaxEnergyPVP, int extraMaxEnergyTurret)
    {
        /// <summary>
        /// Must equal the number of cells that Read takes, 0 to 16; the table loader checks each
        /// row against it before calling Read.
        /// </summary>
        public const int CellCount = 17;

        /// <summary>
        /// Cells go to the constructor by position, so a new column must be added at the same place
        /// in the record, here and in the table.
        /// </summary>
        public static VIPLevel Read(BalanceRow row) => new(
            row.Int(0), row.Float(1), row.Int(2), row.Float(3), row.Float(4), row.Float(5), row.Float(6), row.Float(7), row.Float(8),
            row.Float(9), row.Float(10), row.Float(11), row.Int(12), row.Int(13), row.Int(14), row.Int(15), row.Int(16));

        /// <summary>What the level brings. Its words are those of the garage and of the items.</summary>
        public IEnumerable<VIPBenefit> Benefits => new[]
        {
            Of(armor, "CHOICE_armor", armorBonus),
            Of(fuel, "CHOICE_fuel", fuelBonus),
            Percent(cash_small, "GARAGE_cash", cashBonus),
            Percent(icon_resistance, "GARAGE_resist", collisionReductionBonus),
            Seconds(time_duration, "GARAGE_rage_time", beastModeTimeBonus),
            Percent(stat_beast, "GARAGE_rage_fill", beastModeFillBonus),
            Seconds(icon_skull, "GARAGE_combo", comboTimeBonus),
            Percent(stat_speed, "GARAGE_speed", maxSpeedBonus),
            Percent(icon_timer, "VIP_scavenge_time", explorerMissionTimeBonus) with { Sign = '-' },
            Percent(icon_Scavenge_badge, "VIP_scavenge_chance", explorerSuccessChanceBonus),
            Keys(icon_energy_story, Localization.Localize("CHAPTERS_title"), extraMaxEnergyStory),
            Keys(icon_energy_challenge, NameOf(eItemID.gameMode_challenge), extraMaxEnergyChallenge),
            Keys(icon_energy_tournament, NameOf(eItemID.gameMode_endurance), extraMaxEnergyEndurance),
            Keys(icon_energy_arena, NameOf(eItemID.gameMode_pvp), extraMaxEnergyPVP),
            Keys(icon_energy_turret, NameOf(eItemID.gameMode_turret), extraMaxEnergyTurret),
        }.Where(static benefit => benefit.Amount > 0);

        /// <summary>What it adds to the level before it, the greatest news first; the amounts are the differences.</summary>
        public IEnumerable<VIPBenefit> Gains
        {
            get
            {
                // The icon identifies a benefit across levels, so no two entries of Benefits may
                // share one: ToDictionary throws on a duplicate key. Without a previous level this
                // is null, and every benefit counts in full.
                var owned = GetVIPLevelInfo(level - 1)?.Benefits
                    .ToDictionary(static benefit => benefit.Icon, static benefit => benefit.Amount);
                // Sorted by the share of the amount that is new: a benefit that the level before
                // lacks gives 1, while a rise from 10 to 15 gives 5 / 15, a third. The limit drops
                // unchanged and lowered benefits, and spares the division a zero.
                return from benefit in Benefits
                       let gain = benefit with { Amount = benefit.Amount - (owned?.GetValueOrDefault(benefit.Icon) ?? 0) }
                       where gain.Amount >= VIPBenefit.Least
                       orderby gain.Amount / benefit.Amount descending
                       select gain;
            }
        }

        private static VIPBenefit Of(eVQSprite icon, string key, float amount, string unit = "") =>
            new(icon, Localization.Localize(key), amount, unit);

        /// <summary>
        /// The table holds a factor: 1.15 becomes 15 percent, and 1 becomes 0, which Benefits
        /// leaves out.
        /// </summary>
        private static VIPBenefit Percent(eVQSprite icon, string key, float factor) =>
            Of(icon, key, (factor - 1) * 100, Localization.Percent);

        /// <summary>
        /// The amount is shown as the table has it, not as a factor: 1.5 stays 1.5.
        /// </summary>
        private static VIPBenefit Seconds(eVQSprite icon, string key, float amount) =>
            Of(icon, key, amount, Util.WithUnit("", Localization.Translate("s")));

        /// <summary>The picture is a key, so the mode's name is enough.</summary>
        private static VIPBenefit Keys(eVQSprite icon, string mode, int amount) => new(icon, mode, amount, "");

        private static string NameOf(eItemID mode) => GameDatas.GetItemName(mode, needFullName: true);
    }
}

/// <summary>One benefit of a VIP level: a picture, a name and an amount.</summary>
public sealed record VIPBenefit(eVQSprite Icon, string Name, float Amount, string Unit)
{
    /// <summary>A smaller amount reads as 0.</summary>
    public const float Least = 0.05f;

    /// <summary>
    /// Only the sign shown, not part of the amount: a time reduction keeps a positive Amount, so
    /// that filtering and subtracting work alike for all benefits.
    /// </summary>
    public char Sign { get; init; } = '+';

    public string Value => $"{Sign}{Util.Rounded(Amount)}{Unit}";
}
