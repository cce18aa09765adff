namespace Sorvik.Balance;

/// <summary>
/// How well somebody drives, in figures for a kilometre of road. They are what the placement patterns give:
/// when the patterns change, measure these again and write the tables anew.
/// </summary>
public sealed record Driver(string Name)
{
    public double Kills { get; init; }
    public double Coins { get; init; }
    public double Crashes { get; init; }

    /// <summary>The share of the road's power-ups and crates that the driver picks up.</summary>
    public double PickUps { get; init; }

    /// <summary>The average combo's length in kills: crashes and empty stretches end combos.</summary>
    public double Chain => Kills / (Crashes + EmptyStretches);

    /// <summary>Combos per kilometre.</summary>
    public double Chains => Crashes + EmptyStretches;

    private const double EmptyStretches = 1;

    public static readonly Driver Careful = new("careful") { Kills = 30, Coins = 13, Crashes = 0.5, PickUps = 0.9 };
    /// <summary>
    /// Slightly worse than the clumsiest test driver, who gets 23 kills, so that no stage stops anybody.
    /// </summary>
    public static readonly Driver Clumsy = new("clumsy") { Kills = 22, Coins = 8, Crashes = 1.35, PickUps = 0.5 };
    /// <summary>The driver for whom the missions' targets are set.</summary>
    public static readonly Driver Par = new("par") { Kills = 28, Coins = 12, Crashes = 0.9, PickUps = 0.7 };
}
