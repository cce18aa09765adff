/*
 * Keeps a fixed palette in two forms: bracketed hex strings, usable in constant expressions, and
 * Color values built once when the class initialises.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Colours for texts by name: as marks within a text, and for outlines.</summary>
public static class Smile
{
    public const string FONT_COLOR_BLACK = "[#000000]", FONT_COLOR_WHITE = "[#FFFFFF]";
    public const string FONT_COLOR_GREEN = "[#00FF00]", FONT_COLOR_RED = "[#FF0000]", FONT_COLOR_ORANGE = "[#FF7F27]";
    public const string FONT_COLOR_ERROR = "[#800000]", FONT_COLOR_ICON = "[#7F7F7F]", FONT_COLOR_GAMENAME = "[#000000]";
    public const string FONT_COLOR_RESULTS_YELLOW = "[#FFFF00]", FONT_COLOR_PRACTICESTART_DESC = "[#FF8000]",
        FONT_COLOR_MENU_TITLE = "[#CC0000]";

    /// <summary>
    /// Blue lies 0.01 off pure black and pure white; the other channels are exact.
    /// </summary>
    public static readonly Color FONT_BORDER_COLOR = new(0, 0, 0.01f), FONT_BORDER_COLOR_LIGHT = new(1, 1, 0.99f);
    public static readonly Color FONT_BORDER_COLOR_FACEBOOK = new(0, 0, 0.01f);
}
