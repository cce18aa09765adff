using Sorvik.Game;
using Sorvik.Workshop;

namespace Sorvik.Play;

/// <summary>The steps about challenges and turret rides, which are named by their numbers.</summary>
public static class ModeSteps
{
    public static void Enter(Step step)
    {
        var stage = Find(step, (int)step.Number(0));
        (CGame.ActualTier, CGame.ActualLevelId) = (stage.tier, stage.levelID);
        CGame.SetLevel(CGame.eLevel.Mission);
    }

    /// <summary>
    /// Yields once per frame. All stages are tried before failing, so that one play reports every stage that can't be won.
    /// </summary>
    public static IEnumerable<int> Master(Step step)
    {
        int lost = 0;
        for (int number = (int)step.Number(0); number <= step.Number(1); number++)
        {
            var trial = new ModeTrial(Find(step, number));
            foreach (int frame in trial.Frames()) yield return frame;
            Console.WriteLine(trial);
            if (!trial.IsWon) lost++;
        }
        if (lost > 0) throw step.Fails($"{lost} of them were not won");
    }

    private static GameMode Find(Step step, int number) =>
        MissionSystem.MissionLevels.Find(stage => stage is GMChallenge or GMTurret && stage.levelID == number)
        ?? throw step.Fails($"there is no challenge or ride {number}");
}
