using static Sorvik.Game.eItemID;

namespace Sorvik.Game;

// What the results screen shows and gives.
public static partial class GameDatas
{
    private static readonly int[] starBronzeScores = [15_000, 30_000, 70_000, 120_000, 200_000];

    /// <summary>Begins where the bronze stars end.</summary>
    private static readonly int[] starGoldScores = [200_000, 300_000, 400_000, 500_000, 1_000_000, 1_500_000];

    /// <summary>
    /// How many stars a score fills: 0.2 for each of the five bronze ones, which then turn to gold from 1 to 2. Nothing shows them.
    /// </summary>
    public static float GetStarProgress(int score)
    {
        int from = 0;
        for (int i = 0; i < starBronzeScores.Length; i++)
        {
            if (score < starBronzeScores[i]) return 0.2f * (i + Share(score, from, starBronzeScores[i]));
            from = starBronzeScores[i];
        }
        for (int i = 1; i < starGoldScores.Length; i++)
            if (score < starGoldScores[i]) return 1 + 0.2f * (i - 1 + Share(score, starGoldScores[i - 1], starGoldScores[i]));
        return 2;

        static float Share(int score, int from, int to) => (score - from) / (float)(to - from);
    }

    /// <summary>The fixed contents of a player's first supply crates: one entry for each run that collected any.</summary>
    public static readonly IReadOnlyList<DReward> ResultsFixRewards =
    [
        Bag((token_vehicle_upgrade_bronze, 10), (token_vehicle_parts_bronze, 5)),
        Bag((token_vehicle_parts_bronze, 5), (token_vehicle_upgrade_bronze, 2)),
        Bag((token_vehicle_upgrade_bronze, 5), (token_vehicle_bronze, 2)),
        Bag((token_vehicle_upgrade_bronze, 3), (token_weapon_upgrade_bronze, 5)),
        Bag((token_weapon_upgrade_bronze, 3)),
        Bag((token_weapon_upgrade_bronze, 10), (token_vehicle_parts_bronze, 2)),
        Bag((token_vehicle_parts_bronze, 10)),
        Bag((token_vehicle_upgrade_bronze, 3), (token_weapon_upgrade_bronze, 10)),
        Bag((token_vehicle_bronze, 1), (token_weapon_bronze, 2)),
        Bag((token_vehicle_bronze, 1), (token_vehicle_upgrade_bronze, 5)),
    ];
}
