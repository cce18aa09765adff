using System.Text;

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
        public const int CellCount = 17;

        public static VIPLevel Read(BalanceRow row) => new(
            row.Int(0), row.Float(1), row.Int(2), row.Float(3), row.Float(4), row.Float(5), row.Float(6), row.Float(7), row.Float(8),
            row.Float(9), row.Float(10), row.Float(11), row.Int(12), row.Int(13), row.Int(14), row.Int(15), row.Int(16));

        /// <summary>Lists the benefits, one per line.</summary>
        public override string ToString()
        {
            var lines = new StringBuilder();
            Add(armorBonus > 0, "+{0} armor", armorBonus.ToString());
            Add(fuelBonus > 0, "+{0} fuel", fuelBonus.ToString("G7"));
            AddPercent("+{0}% cash", cashBonus);
            AddPercent("+{0}% collision reduction", collisionReductionBonus);
            Add(beastModeTimeBonus > 0, "+{0} s beast mode time", beastModeTimeBonus.ToString("0.##"));
            AddPercent("+{0}% beast mode fill speed", beastModeFillBonus);
            Add(comboTimeBonus > 0, "+{0} s combo time", comboTimeBonus.ToString("0.##"));
            AddPercent("+{0}% max speed", maxSpeedBonus);
            AddPercent("-{0}% scavenge duration", explorerMissionTimeBonus);
            AddPercent("+{0}% scavenge success chance", explorerSuccessChanceBonus);
            Add(extraMaxEnergyStory > 0, "+{0} energy for Story mode", extraMaxEnergyStory.ToString());
            Add(extraMaxEnergyChallenge > 0, "+{0} energy for Challenge mode", extraMaxEnergyChallenge.ToString());
            Add(extraMaxEnergyEndurance > 0, "+{0} energy for Tournament mode", extraMaxEnergyEndurance.ToString());
            Add(extraMaxEnergyPVP > 0, "+{0} energy for PVP mode", extraMaxEnergyPVP.ToString());
            Add(extraMaxEnergyTurret > 0, "+{0} energy for Turret mode", extraMaxEnergyTurret.ToString());
            return lines.ToString();

            void AddPercent(string line, float factor) => Add(factor > 1, line, MathF.Round((factor - 1) * 100).ToString());

            void Add(bool given, string line, string value)
            {
                if (given) lines.Append(string.Format(line, Util.Colorize(value, 2))).Append('\n');
            }
        }
    }
}
