namespace Sorvik.Balance;

/// <summary>
/// How somebody drives, in what he meets on a kilometre of road. The placement patterns are made to give about these figures; when
/// they change, these do too, and the tables are written again.
/// </summary>
public sealed record Driver(string Name)
{
    public double Kills { get; init; }
    public double Coins { get; init; }
    public double Crashes { get; init; }

    /// <summary>Share of the power-ups and crates on the road that he gets.</summary>
    public double PickUps { get; init; }

    /// <summary>Kills of an average combo: a crash ends it, and so does an empty stretch.</summary>
    public double Chain => Kills / (Crashes + EmptyStretches);

    /// <summary>Combos begun on a kilometre.</summary>
    public double Chains => Crashes + EmptyStretches;

    private const double EmptyStretches = 1;

    public static readonly Driver Careful = new("careful") { Kills = 30, Coins = 13, Crashes = 0.5, PickUps = 0.9 };
    /// <summary>
    /// Worse than the clumsiest test driver, whom hordes and verges give 23 kills: the story must have no wall for anybody.
    /// </summary>
    public static readonly Driver Clumsy = new("clumsy") { Kills = 22, Coins = 8, Crashes = 1.35, PickUps = 0.5 };
    /// <summary>The one whom missions are written for.</summary>
    public static readonly Driver Par = new("par") { Kills = 28, Coins = 12, Crashes = 0.9, PickUps = 0.7 };
}
