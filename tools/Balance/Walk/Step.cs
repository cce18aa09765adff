using System.Text;
using Sorvik.Game;

namespace Sorvik.Balance;

/// <summary>What one stage of a <see cref="Walk"/> took, and what the player had at its end.</summary>
public sealed record Step(Stage Stage)
{
    public int Runs { get; init; }
    public double Minutes { get; init; }
    public double FirstRunSeconds { get; init; }
    public int Earned { get; init; }
    public int Cash { get; init; }
    public int Upgrades { get; init; }
    public double Fuel { get; init; }
    public double Armor { get; init; }
    public double Damage { get; init; }

    /// <summary>Runs that pay for the next upgrade of the car.</summary>
    public double RunsToUpgrade { get; init; }

    /// <summary>The mission that was finished last.</summary>
    public Mission.eType Slowest { get; init; }

    /// <summary>The steps as a table, with the sums of each chapter.</summary>
    public static string Print(IEnumerable<Step> steps)
    {
        var text = new StringBuilder();
        foreach (var chapter in steps.GroupBy(step => step.Stage.Chapter))
        {
            text.AppendLine("stage runs upgrades  earned    cash fuel armor damage  next upgrade   slowest mission");
            foreach (var step in chapter)
                text.AppendLine($"{step.Stage} {step.Runs,5} {step.Upgrades,8} {step.Earned,7} {step.Cash,7} {step.Fuel,4} {step.Armor,5} "
                    + $"{step.Damage,6:0} {step.RunsToUpgrade,8:0.0} runs   {step.Slowest}");
            text.AppendLine($"Chapter {chapter.Key}: {chapter.Sum(step => step.Runs)} runs, {chapter.Sum(step => step.Upgrades)} upgrades, "
                + $"{chapter.Sum(step => step.Minutes) / 60:0.0} hours").AppendLine();
        }
        return text.ToString();
    }
}
