using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

// How ranks and tournaments are shown.
public static partial class PvPManager
{
    /// <summary>From rank 1, with the key of its name. A green channel above 1 makes the last two glow.</summary>
    private static readonly (string Key, VQSpriteData.eVQSprite Sprite, Color Color)[] rankLooks =
    [
        ("RANK_wood", arena_rank_wood, new Color(240 / 255f, 225 / 255f, 205 / 255f, 1)),
        ("RANK_bronze", arena_rank_bronze, new Color(248 / 255f, 235 / 255f, 214 / 255f, 1)),
        ("RANK_silver", arena_rank_silver, new Color(210 / 255f, 220 / 255f, 238 / 255f, 1)),
        ("RANK_gold", arena_rank_gold, new Color(243 / 255f, 1.275f, 214 / 255f, 1)),
        ("RANK_diamond", arena_rank_diamond, new Color(215 / 255f, 1.175f, 1, 1)),
    ];

    private static readonly string[] numerals = ["I", "II", "III", "IV", "V"];

    private static bool IsRank(int rank) => rank >= 1 && rank <= rankLooks.Length;

    public static string GetRankName(int rank, int subRank) =>
        (IsRank(rank) ? Localization.Localize(rankLooks[rank - 1].Key) : "") + (subRank >= 1 ? "-" + GetSubRankName(subRank) : "");

    public static string GetSubRankName(int subRank) =>
        subRank >= 1 && subRank <= numerals.Length ? numerals[subRank - 1] : subRank.ToString();

    public static Color GetRankColor(int rank) => rankLooks[IsRank(rank) ? rank - 1 : 0].Color;

    public static VQSpriteData.eVQSprite GetRankSprite(int rank) => rankLooks[IsRank(rank) ? rank - 1 : 0].Sprite;

    /// <summary>Sends an analytics event with a rank and sub-rank.</summary>
    public static void TrackRank(eEvent happened, PVPTournamentRange range) => PluginManager.analytics?.TrackEvent(happened,
        new Dictionary<string, object> { ["Rank"] = range.Rank.ToString(), ["SubRank"] = range.SubRank.ToString() }, timed: false);

    /// <summary>Ids go up by ten a week, so this number differs among the tournaments that are listed together.</summary>
    internal static int NumberOf(int tournamentID) => (int)((uint)(tournamentID / 10 * 2 + tournamentID % 10) % 6);

    /// <summary>A picture of two cars that the tournament allows, always the same for one tournament.</summary>
    public static Still GetTournamentImage(int tournamentID)
    {
        var tiers = GetTournamentData(tournamentID)?.Tiers ?? [];
        var cars = VehicleDatas.datas.Where(car => tiers.Contains(car.tier)).Select(car => car.vType).Order().ToList();
        if (cars.Count == 0) cars.Add(eVehicle.musclecar);
        int number = NumberOf(tournamentID);
        return new Still(Road.eID.desert1, number % 3 == 2 ? StillView.Chase : StillView.Front, number)
        {
            InArena = true,
            Hour = RunHours.OfDuel(tournamentID),
            Car = cars[number % cars.Count],
            Rival = cars[(number + 1) % cars.Count],
            Weapon = ePartType.weapon_minigun,
        };
    }
}
