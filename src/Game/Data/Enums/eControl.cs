namespace Sorvik.Game;

/// <summary>How the player steers.</summary>
public enum eControl
{
    touch = 0, // left or right half of the screen
    tilt = 1,
    touch2 = 2, // two zones at the left edge of the screen
    max = 3,
}
