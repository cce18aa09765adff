using Sorvik.Game;
using static Sorvik.Game.eItemID;

namespace Sorvik.Play.WholeGame;

/// <summary>The kinds of wealth that the plays about money count.</summary>
internal static class Wealth
{
    /// <summary>Tokens count in bronze ones: ten for a silver and a hundred for a gold one.</summary>
    public static readonly (string Name, Func<double> Amount)[] Kinds =
    [
        ("cash", static () => User.Params[coin]), ("gold", static () => User.Params[gold]),
        ("tokens", static () => Gear.Tokens.Sum(static token => User.Params[token] * Math.Pow(10, Gear.GradeOf(token)))),
        ("skulls", static () => User.Params[bounty_skull_1]), ("VIP", static () => User.VIPPoints),
    ];

    public static double[] Now() => [.. Kinds.Select(static kind => kind.Amount())];
}
