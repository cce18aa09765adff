using static Sorvik.Game.Hour;

namespace Sorvik.Game;

/// <summary>
/// The one table of hours: when each stage, challenge, league ride and duel is driven. The run takes its light from here, and so do the
/// pictures on its cards.
/// </summary>
public static class RunHours
{
    /// <summary>
    /// The hour of each stage. A chapter is a journey of several days, each on a line of its own. No two successive stages share an hour.
    /// </summary>
    private static readonly Dictionary<eTier, Hour[]> story = new()
    {
        [eTier.tier1] =
        [
            Noon, Haze, Sunset, Dusk, Moon,
            Dawn, Noon, Storm, Sunset, Moon,
            Dawn, Haze, Noon, Sunset, Dusk,
            Storm, Noon, Haze, Sunset, Moon,
            Dawn, Smog, Noon, Storm, Dusk,
            Haze, Noon, Sunset, Dusk, Moon,
            Dawn, Storm, Haze, Sunset, Moon,
            Noon, Smog, Storm, Sunset, Dusk,
        ],
        // The cities lie in smog.
        [eTier.tier2] =
        [
            Sunset, Smog, Moon,
            Dawn, Noon, Smog, Sunset, Dusk,
            Storm, Noon, Smog, Moon,
            Dawn, Haze, Smog, Dusk,
            Noon, Storm, Sunset, Smog,
        ],
        [eTier.tier3] =
        [
            Dusk, Moon,
            Dawn, Noon, Storm, Sunset, Moon,
            Dawn, Smog, Noon, Storm, Dusk,
            Haze, Noon, Sunset, Moon,
            Dawn, Storm, Smog, Moon,
        ],
        [eTier.tier4] =
        [
            Dawn, Storm, Sunset, Moon,
            Noon, Haze, Dusk,
            Storm, Smog, Sunset, Moon,
            Dawn, Noon, Storm, Dusk,
            Smog, Noon, Sunset, Storm, Moon,
        ],
    };

    /// <summary>In the order of their level ids: the harder of three challenges are driven later in the day.</summary>
    private static readonly Hour[] challenges =
    [
        Noon, Sunset, Moon, Dawn, Haze, Dusk, Storm, Sunset, Smog, Noon, Smog, Moon, Dawn, Dusk, Storm, Haze, Sunset, Moon,
    ];

    private static readonly Dictionary<int, Hour> leagues = new()
    {
        [20001] = Dawn,
        [20005] = Haze,
        [20003] = Smog,
        [20006] = Sunset,
        [20007] = Moon,
    };

    /// <summary>One after the other for the duels of successive tournaments, and for successive runs on the open road.</summary>
    private static readonly Hour[] duels = [Dusk, Dawn, Storm, Noon, Moon, Sunset],
        openRoad = [Sunset, Storm, Noon, Dusk, Haze, Moon, Dawn, Smog];

    /// <summary>The hour of the entry's next run.</summary>
    public static Hour Of(GameMode entry) => entry.LevelMode switch
    {
        // The road behind a chapter's last stage looks different in each run.
        GameMode.eLevelMode.level when entry.IsLastLevel() || !story.ContainsKey(entry.tier) || entry.levelID > story[entry.tier].Length =>
            openRoad[(User.PlayCount + (int)entry.tier) % openRoad.Length],
        GameMode.eLevelMode.level => story[entry.tier][Math.Max(entry.levelID - 1, 0)],
        GameMode.eLevelMode.challenge => challenges[Math.Clamp(entry.levelID - 10001, 0, challenges.Length - 1)],
        GameMode.eLevelMode.endurance => leagues.GetValueOrDefault(entry.levelID),
        GameMode.eLevelMode.pvp when entry is GMPvP duel => OfDuel(duel.tournamentData.ID),
        _ => Noon,
    };

    public static Hour OfDuel(int tournamentID) => duels[PvPManager.NumberOf(tournamentID)];
}
