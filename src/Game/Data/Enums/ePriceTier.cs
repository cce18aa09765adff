namespace Sorvik.Game;

/// <summary>The price grade of a part.</summary>
public enum ePriceTier
{
    stock = 0,
    low1 = 1,
    low2 = 2,
    low3 = 3,
    medium1 = 4,
    medium2 = 5,
    medium3 = 6,
    high1 = 7,
    high2 = 8,
    high3 = 9,
    ultra1 = 10,
    ultra2 = 11,
    ultra3 = 12,
}
