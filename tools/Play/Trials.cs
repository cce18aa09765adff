using Sorvik.Game;
using Sorvik.Workshop;

namespace Sorvik.Play;

/// <summary>
/// The steps that send a driver through stages of the story with the equipment that each recommends. They yield once a frame.
/// All stages are tried before a step fails, so that one play reports every stage that is too hard or too easy.
/// </summary>
internal static class Trials
{
    /// <summary>The late driver's delay: a quarter of a second.</summary>
    private const int LateFrames = 15;
    private const int LateRuns = 8, BlindRuns = 5, GunRuns = 6;

    /// <summary>
    /// The share of runs that must end in a wreck: of all the blind driver's, and of the late driver's that leave a mission open.
    /// </summary>
    private const float BlindWrecks = 0.8f, LateWrecks = 0.2f;

    /// <summary>The stage of the first chapter from which the late driver is expected to be wrecked.</summary>
    private const int DangerousFrom = 10;

    public static IEnumerable<int> Frames(Step step) => step.Verb switch
    {
        "league" => League(step),
        "duels" => Duels(step),
        "guns" => Guns(step),
        _ => Story(step),
    };

    private static IEnumerable<int> Story(Step step)
    {
        var chapter = (eTier)(int)step.Number(0);
        var trials = new List<(int Number, StageTrial Trial)>();
        var road = new RoadCensus();
        for (int number = (int)step.Number(1); number <= step.Number(2); number++)
        {
            if (MissionSystem.GetLevel(chapter, number) is not Level stage || stage.IsLastLevel())
                throw step.Fails($"there is no stage {number} to win");
            var trial = step.Verb switch
            {
                "blind" => new StageTrial(chapter, number, new BlindPilot(number), BlindRuns),
                "late" => new StageTrial(chapter, number, new MissionPilot { Delay = LateFrames }, LateRuns),
                _ => new StageTrial(chapter, number),
            };
            foreach (int frame in trial.Frames())
            {
                road.Step();
                yield return frame;
            }
            Console.WriteLine(trial);
            trials.Add((number, trial));
        }
        Console.WriteLine($"chapter {step.Words[0]}: {road}");
        PrintMissions(trials);
        Console.WriteLine($"drove on with an empty tank: {Medal(eAchievement.LuckyRide_Level1)} by fuel, " +
            $"{Medal(eAchievement.Overburst_Level1)} by nitro");

        if (step.Verb == "blind")
        {
            ExpectWrecks(step, trials.Sum(static tried => tried.Trial.Wrecked), trials.Sum(static tried => tried.Trial.Runs), BlindWrecks);
            yield break;
        }
        var dangerous = trials.Where(tried => chapter > eTier.tier1 || tried.Number >= DangerousFrom).Select(static tried => tried.Trial);
        if (step.Verb == "late")
            ExpectWrecks(step, dangerous.Sum(static trial => trial.Wrecked), dangerous.Sum(static trial => trial.Unfinished), LateWrecks);
        if (trials.Count(static tried => !tried.Trial.IsWon) is > 0 and var lost) throw step.Fails($"{lost} of them were not won");
    }

    /// <summary>Prints for each weapon how many runs the shooting missions of a stage took.</summary>
    private static IEnumerable<int> Guns(Step step)
    {
        var chapter = (eTier)(int)step.Number(0);
        var guns = WeaponDatas.GetSortedWeaponList().Where(static gun => !gun.IsTurret()).ToList();
        var failed = new List<string>();
        Console.WriteLine($"{"runs",-6}{string.Concat(guns.Select(static gun => $"{gun.partType,18}"))}");
        for (int number = (int)step.Number(1); number <= step.Number(2); number++)
        {
            var stage = MissionSystem.GetLevel(chapter, number) ?? throw step.Fails($"there is no stage {number}");
            if (!stage.missions.Exists(static mission => mission.IsShootingMission())) continue;
            string row = $"{(int)chapter}-{number,-4}";
            foreach (var gun in guns)
            {
                var trial = new StageTrial(chapter, number, new MissionPilot { Delay = LateFrames }, GunRuns, gun);
                foreach (int frame in trial.Frames()) yield return frame;
                var own = User.GetWeaponSaveData(gun.partType);
                row += $"{(trial.IsWon ? trial.Runs : "-"),10} ({gun.GetDamageUpgradeValue(own.evolveLevel, own.damageLevel),4})";
                if (!trial.IsWon) failed.Add($"{gun.partType}: {trial}");
            }
            Console.WriteLine(row + "  " + string.Join(", ", stage.missions.Where(static mission => mission.IsShootingMission())
                .Select(static mission => $"{mission.type} {mission.paramReach}")));
        }
        if (failed.Count > 0) throw step.Fails($"these can't be done:\n{string.Join('\n', failed)}");
    }

    private static float Medal(eAchievement which) => AchievementSystem.achievements[which].currentValue;

    /// <summary>Prints how many runs each kind of mission took, those that took most first, and the stages where it took most.</summary>
    private static void PrintMissions(List<(int Number, StageTrial Trial)> trials)
    {
        var kinds = trials.SelectMany(static tried => tried.Trial.Missions.Select(taken => (tried.Number, taken.Mission.type, taken.Runs)))
            .GroupBy(static taken => taken.type)
            .OrderByDescending(static kind => kind.Max(static taken => taken.Runs)).ThenByDescending(static kind => kind.Average(static taken => taken.Runs));
        Console.WriteLine($"{"runs for a mission",-28}{"1",4}{"2",4}{"3",4}{"more",6}  on the stages");
        foreach (var kind in kinds)
        {
            var counts = Enumerable.Range(1, 4).Select(runs => kind.Count(taken => Math.Min(taken.Runs, 4) == runs)).ToArray();
            Console.WriteLine($"{kind.Key,-28}{counts[0],4}{counts[1],4}{counts[2],4}{counts[3],6}  " + string.Join(", ",
                kind.Where(static taken => taken.Runs > 3).Select(static taken => $"{taken.Number} ({taken.Runs})")));
        }
    }

    private static IEnumerable<int> League(Step step)
    {
        var stage = MissionSystem.GetLevel(eTier.gm_endurance, (int)step.Number(0)) as GMEndurance ?? throw step.Fails("no such stage");
        var trial = new LeagueTrial(stage, (int)step.Number(1));
        foreach (int frame in trial.Frames()) yield return frame;
        Console.WriteLine(trial);
    }

    private static IEnumerable<int> Duels(Step step)
    {
        var trial = new DuelTrial((int)step.Number(0));
        foreach (int frame in trial.Frames()) yield return frame;
        Console.WriteLine(trial);
    }

    private static void ExpectWrecks(Step step, int wrecked, int runs, float share)
    {
        Console.WriteLine($"{step.Verb}, chapter {step.Words[0]}: wrecked in {wrecked} of {runs} runs");
        if (wrecked < share * runs) throw step.Fails($"the road is too harmless: {share:P0} of them should end in a wreck");
    }
}
