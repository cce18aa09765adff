namespace Sorvik.Game;

/// <summary>The font slot of a label; the language decides which font fills it.</summary>
public enum eFont
{
    None = 0,
    Font1 = 1,
    Font2 = 2,
}
