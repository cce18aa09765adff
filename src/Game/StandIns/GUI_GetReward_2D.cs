/*
 * Is the screen that both ShowReward and ShowReward2D ask for.
 */
namespace Sorvik.Game;

public class GUI_GetReward_2D : GUI_Base;
