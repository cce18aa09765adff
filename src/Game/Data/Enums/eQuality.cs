namespace Sorvik.Game;

/// <summary>The levels of graphics quality.</summary>
public enum eQuality
{
    low = 0,
    medium = 1,
    high = 2,
    ultra = 3,
    max = 4,
}
