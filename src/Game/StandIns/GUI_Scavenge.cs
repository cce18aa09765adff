/*
 * Is the screen GUI_2D.ShowExplore asks for, with the mode as its value.
 */
namespace Sorvik.Game;

public class GUI_Scavenge : GUI_Base;
