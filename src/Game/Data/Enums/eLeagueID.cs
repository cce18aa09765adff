namespace Sorvik.Game;

/// <summary>The leagues of a Dozuz Uvideriv; <see cref="max"/> ends the range and is no league.</summary>
public enum eLeagueID
{
    bronze = 1,
    silver = 2,
    gold = 3,
    ruby = 4,
    diamond = 5,
    max = 6,
}
