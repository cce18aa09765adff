/*
 * Adds nothing to GUI_Base, so showing it highlights nothing.
 */
namespace Sorvik.Game;

public class GUI_MenuHighlight : GUI_Base;
