/*
 * Turns tables of plain values into the game mode objects that can be played. Build runs five
 * generators, one for each kind of mode, and joins their results into one list. Apart from the
 * leagues, the modes get their ids from loop counters, and most of their text keys too, so a row's
 * position in its table is part of its identity: inserting or moving a row renumbers those behind
 * it. Challenges and leagues also share the road lists at the top and get their prizes from Pay.
 */
using static Sorvik.Game.eTier;
using static Sorvik.Game.Road.eID;

namespace Sorvik.Game;

/// <summary>
/// The built-in list of everything playable. Balance tables overwrite much of it later; roads, tasks and driving rules are defined only
/// here. The level ids of stages count from 1 in each chapter. Those of the other modes begin at a round number: challenges at 10001,
/// leagues at 20001, expeditions at 30001 and turret rides at 40001.
/// </summary>
internal static class Catalogue
{
    /// <summary>
    /// Indexed by chapter minus tier1, so it needs one entry for each chapter that Stages loops
    /// over. A fifth chapter without a fifth number would run past the end.
    /// </summary>
    private static readonly int[] stagesInChapter = [40, 20, 20, 20];

    /// <summary>
    /// The same array goes to several challenges and leagues. The readonly keyword protects only
    /// the reference, so treat the elements as fixed.
    /// </summary>
    public static readonly Road.eID[] Desert = [desert1, desert1, desert1];
    private static readonly Road.eID[] bigCity = [urban1, urban2, urban3, urban4, urban2, urban4, urban3, urban1, urban4];
    private static readonly Road.eID[] smallCity = [urban1, urban2, urban3, urban1, urban2, urban3];
    private static readonly Road.eID[] longCity =
        [urban1, urban2, urban3, urban4, urban2, urban3, urban3, urban2, urban1, urban4, urban2, urban3];

    /// <summary>
    /// The spreads run every generator to its end during the call, so the caller gets a finished
    /// list and not a lazy sequence. Each call creates new mode objects.
    /// </summary>
    public static IEnumerable<GameMode> Build() => [.. Stages(), .. Challenges(), .. Endurances(), .. Expeditions(), .. TurretRides()];

    private static IEnumerable<GameMode> Stages()
    {
        // For tier2 the index is 1, which gives 20 stages, numbered 1 to 20.
        for (var chapter = tier1; chapter <= tier4; chapter++)
            for (int stage = 1; stage <= stagesInChapter[chapter - tier1]; stage++)
                yield return new Level(chapter, stage, StoryRoads.Of(chapter, stage));
    }

    /// <summary>Six groups of three, each harder than the one before.</summary>
    private static IEnumerable<GameMode> Challenges()
    {
        (eTier UnlockTier, int UnlockLevel, eTier Cars, float ZombieHP, Road.eID[] Road, (int Metres, string Km)[] Goals)[] groups =
        [
            (tier1, 15, tier1, 0.22f, Desert, [(2000, "2"), (2000, "2"), (2500, "2.5")]),
            (tier1, 17, tier2, 0.22f, Desert, [(2600, "2.6"), (3500, "3.5"), (4400, "4.4")]),
            (tier3, 18, tier1, 0.14f, Desert, [(2600, "2.6"), (3550, "3.5"), (4400, "4.4")]),
            (tier2, 6, tier2, 0.22f, bigCity, [(2600, "2.6"), (3550, "3.5"), (4400, "4.4")]),
            (tier3, 6, tier1, 0.22f, smallCity, [(2600, "2.6"), (3550, "3.5"), (4400, "4.4")]),
            (tier4, 16, tier1, 0.22f, Desert, [(2600, "2.6"), (3550, "3.5"), (4400, "4.4")]),
        ];
        // One counter covers all groups: i / 3 picks the group and i % 3 the goal within it. With
        // i = 7 that is the third group's second goal: 3550 metres, id 10008, text keys with the
        // number 3 and difficulty 1. A group with fewer than three goals would throw, and a fourth
        // goal would be ignored.
        for (int i = 0; i < groups.Length * 3; i++)
        {
            var group = groups[i / 3];
            // The text for the kilometres is not computed from the metres, so change both
            // together.
            var (metres, km) = group.Goals[i % 3];
            List<Mission> missions = [new(Mission.eType.Distance, metres)];
            // In the last group no zombie may be left behind; ClearRoadDeadline enforces that.
            if (i / 3 == groups.Length - 1) missions.Add(new(Mission.eType.KillAllZombies, 0));
            // Three calls, so that each star has a reward object of its own.
            List<DReward> stars = [Pay(eItemID.coin, 1000), Pay(eItemID.coin, 1000), Pay(eItemID.coin, 1000)];

            yield return new GMChallenge(10001 + i,
                new GMChallenge.Task(missions, metres, "CHALLENGE_mode_reach_distance", km, "CHALLENGE_mode_general_desc", stars))
            {
                name = $"CHALLENGE_mode_{i / 3 + 1}_name",
                description = $"CHALLENGE_mode_{i / 3 + 1}_desc",
                RequiredTier = group.UnlockTier,
                RequiredLevel = group.UnlockLevel,
                AvailableCarTier = [group.Cars],
                difficulty = i % 3,
                zombieHP = group.ZombieHP,
                FixRoadList = group.Road,
                IsWeaponEnabled = false,
            };
        }
    }

    private static IEnumerable<GameMode> Endurances()
    {
        // These ids are written by hand, and the last two leagues repeat the settings of 20001 and
        // 20005 under their own ids. EnduranceReward looks up a finished league by its id and pays
        // an empty reward if it finds no league there.
        yield return Endurance(20001, tier1, 9, texts: 1, Mission.eType.Distance, Desert);
        yield return Endurance(20005, tier2, 3, texts: 5, Mission.eType.KillZombies, Desert);
        // The helper has no parameter for the inverse control, so it is set on the finished object
        // before that is handed out.
        var mirrored = Endurance(20003, tier2, 9, texts: 3, Mission.eType.Distance, longCity);
        mirrored.IsInverseControl = true;
        yield return mirrored;
        yield return Endurance(20006, tier1, 9, texts: 1, Mission.eType.Distance, Desert);
        yield return Endurance(20007, tier2, 3, texts: 5, Mission.eType.KillZombies, Desert);
    }

    private static GMEndurance Endurance(int levelID, eTier unlockTier, int unlockLevel, int texts, Mission.eType figure, Road.eID[] road)
    {
        // The number of the texts is independent of the level id: 20005 and 20007 both use the
        // keys that begin with "ENDURANCE_mode_5_".
        string key = $"ENDURANCE_mode_{texts}_";
        return new GMEndurance(levelID, figure, LeagueRewards())
        {
            name = key + "name",
            description = key + "desc",
            task_Text = key + "task_text",
            task_GameOverText = key + "task_gameover",
            Metric = key + "metric",
            failedText = key + "failedtext",
            RequiredTier = unlockTier,
            RequiredLevel = unlockLevel,
            AvailableCarTier = [tier1],
            zombieHP = 0.02f,
            FixRoadList = road,
        };
    }

    /// <summary>Gold for the fifteen places of each league, from bronze to diamond.</summary>
    private static Dictionary<int, List<DReward>> LeagueRewards()
    {
        // One row for each league and one column for each place, best place first. EnduranceReward
        // reads the column with an index from 0, so index 1 in the third row pays 7 gold.
        int[][] gold =
        [
            [5, 3, 2, 1, 1, 1, 1, 1, 1, 1, 1, 1, 0, 0, 0],
            [7, 5, 3, 2, 2, 2, 1, 1, 1, 1, 1, 1, 1, 1, 1],
            [10, 7, 5, 3, 3, 3, 2, 2, 2, 2, 2, 2, 1, 1, 1],
            [15, 10, 7, 5, 5, 5, 3, 3, 3, 3, 3, 3, 2, 2, 2],
            [15, 10, 7, 5, 5, 5, 3, 3, 3, 3, 3, 3, 2, 2, 2],
        ];
        var leagues = new Dictionary<int, List<DReward>>();
        // The count is read before the row is added, so the keys run from 1 to 5 in the order of
        // the rows.
        foreach (int[] places in gold) leagues[leagues.Count + 1] = [.. places.Select(amount => Pay(eItemID.gold, amount))];
        return leagues;
    }

    private static IEnumerable<GameMode> Expeditions()
    {
        (eTier UnlockTier, int UnlockLevel, float Seconds, float Chance)[] places =
        [
            (tier2, 3, 900, 85),
            (tier2, 6, 3600, 75),
            (tier1, 21, 2700, 35),
            (tier2, 9, 14400, 60),
            (tier1, 25, 28800, 80),
            (tier2, 13, 3600, 50),
            (tier3, 3, 7200, 80),
            (tier1, 34, 5400, 20),
            (tier4, 5, 144000, 30),
        ];
        // The counter sets the id, the loot box and the name together: the first row becomes 30001
        // with box 2, the ninth 30009 with box 10. Add new places at the end to keep the existing
        // ones unchanged.
        for (int i = 0; i < places.Length; i++)
        {
            var place = places[i];
            // The expeditions use loot boxes 2 to 10.
            yield return new GMExplore(30001 + i, i + 2, place.Seconds, place.Chance)
            {
                name = $"EXPLORER_mode_{i + 1}_name",
                RequiredTier = place.UnlockTier,
                RequiredLevel = place.UnlockLevel,
            };
        }
    }

    private static IEnumerable<GameMode> TurretRides()
    {
        Road.eID[][] roads =
        [
            // A ride covers about three segments: ride 1 enters its tunnel on the way, and ride 2 leaves one.
            [.. Enumerable.Repeat(desert1_Night, 4), desertToTunnel_Night, tunnel1, tunnel1, tunnel1, tunnel1, tunnel1],
            [tunnel1_night, tunnel1_night, tunnelToDesert_Night, desert1_Night, desert1_Night],
            [desertToUrban_Night, urban1_Night, urban2_Night],
            [urban4_Fog, urban3_Fog, urban2_Fog],
            [forest2_Fog, forest1_Fog, forest2_Fog],
        ];
        // The start point of -440 depends on the index and not on the road list, so it stays with
        // the first ride if the lists are reordered.
        for (int i = 0; i < roads.Length; i++)
            yield return new GMTurret(40001 + i) { name = $"TURRET_name_{i + 1}", FixRoadList = roads[i], startPoint = i == 0 ? -440 : 0 };
    }

    /// <summary>
    /// Returns a new object on every call, so no two places or stars share a reward.
    /// </summary>
    private static DReward Pay(eItemID kind, int amount)
    {
        var reward = new DReward();
        reward.AddItem(new DItem(kind, 0), amount);
        return reward;
    }
}
