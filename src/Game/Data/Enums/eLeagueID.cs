namespace Sorvik.Game;

/// <summary>The leagues of the daily league runs; <see cref="max"/> ends the range and is no league.</summary>
public enum eLeagueID
{
    bronze = 1,
    silver = 2,
    gold = 3,
    ruby = 4,
    diamond = 5,
    max = 6,
}
