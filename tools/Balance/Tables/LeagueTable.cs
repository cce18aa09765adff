using Sorvik.Game;

namespace Sorvik.Balance;

/// <summary>
/// The league stages, and the cash that each place wins there every day. A run itself pays a fifth of its cash, so the prizes must make up
/// for the rest: with a good place, an evening in the leagues pays as much as one in the story.
/// </summary>
internal static class LeagueTable
{
    /// <param name="Number">Also part of the key of its name.</param>
    /// <param name="Chapter">Its cars are the ones allowed, and its story stage named here opens the league stage.</param>
    /// <param name="Toughness">Of the zombies, in percent.</param>
    private sealed record Road(int Number, int Chapter, int Stage, int Toughness);

    private static readonly Road[] roads = [new(1, 1, 9, 0), new(5, 1, 26, 20), new(3, 2, 9, 50), new(6, 3, 5, 80), new(7, 4, 5, 120)];

    private const int Places = 15, RowsInALine = 5;

    /// <summary>
    /// The first prize of the lowest and of the highest league, in shares of what the story stage pays that opens the road. A higher league
    /// pays more because its runs are longer.
    /// </summary>
    private const double Bronze = 2.2, Diamond = 6;

    /// <summary>What the last place wins of the first prize.</summary>
    private const double LastPlace = 0.15;

    public static string Write()
    {
        var table = new TableText()
            .Note("number # name # not read # opens after chapter # stage # chapter of the cars allowed # one car only, or -1 # " +
                "tougher zombies")
            .Note("  # not read # not read # order # keys # on offer");
        foreach (var (order, road) in roads.Index())
            table.Row(road.Number, $"ENDURANCE_mode_{road.Number}_name", 0, road.Chapter, road.Stage, road.Chapter, -1, $"{road.Toughness}%",
                0, 0, order + 1, 1, 1);

        table.Section().Note("number # league # place # item # amount # which one");
        foreach (var road in roads)
            for (var league = eLeagueID.bronze; league < eLeagueID.max; league++)
            {
                table.Gap().Note($"Road {road.Number}, {league}");
                foreach (var line in Enumerable.Range(1, Places).Chunk(RowsInALine))
                    table.Row(string.Join("; ", line.Select(place =>
                        $"{road.Number}#{(int)league}#{place}#{(int)eItemID.coin}#{Prize(road, league, place)}#0")));
            }
        return table.ToString();
    }

    private static int Prize(Road road, eLeagueID league, int place)
    {
        double first = Nice.Grow(Bronze, Diamond, (league - eLeagueID.bronze) / (double)(eLeagueID.diamond - eLeagueID.bronze));
        double share = Nice.Grow(1, LastPlace, (place - 1.0) / (Places - 1));
        double cash = StageTable.CashOf(road.Chapter, road.Stage) * first * share;
        // Screens shorten an amount from ten thousand on to its thousands.
        return Nice.To(cash, cash < 10000 ? 50 : 1000);
    }
}
