namespace Sorvik.Balance;

/// <summary>
/// Prices in tokens are planned in bronze ones. The forge makes a silver token from ten of them, and a gold token from ten silver ones.
/// </summary>
internal static class Tokens
{
    private const int SilverFrom = 15, GoldFrom = 95;

    /// <summary>The cells bronze, silver and gold. Only one is above 0, because a buy button has room for one kind.</summary>
    public static string Worth(double bronze) => bronze switch
    {
        >= GoldFrom => $"0#0#{Nice.To(bronze / 100, 1)}",
        >= SilverFrom => $"0#{Nice.To(bronze / 10, 1)}#0",
        _ => $"{Nice.To(bronze, 1)}#0#0",
    };
}
