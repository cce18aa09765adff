/*
 * Keeps requirement values and the last story mode in static fields, readable without an open
 * popup.
 */
namespace Sorvik.Game;

public class GUI_CarSelect_Popup : GUI_Base
{
    public static GameMode? lastStoryGameMode;
    public static int requirementValueFuel, requirementValueArmor;
    public static eTier requirementValueTier;

    public GameMode? gameMode;
}
