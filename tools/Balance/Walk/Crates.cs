using Sorvik.Game;

namespace Sorvik.Balance;

/// <summary>The supply crates of the road: the first runs with a crate pay from a fixed list, later ones at random.</summary>
internal sealed class Crates
{
    private double found;
    private int runsPaid;

    /// <param name="crates">Crates that an average run finds; fractions add up over the runs.</param>
    public void Open(double crates, Purse purse)
    {
        found += crates;
        int whole = (int)found;
        if (whole == 0) return;
        found -= whole;
        if (runsPaid < GameDatas.ResultsFixRewards.Count) purse.Add(GameDatas.ResultsFixRewards[runsPaid++]);
        else for (; whole > 0; whole--) purse.Add(GameDatas.GetRandomRoadMysteryBoxData()!.GetRandomReward());
    }
}
