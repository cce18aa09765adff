/*
 * Doesn't know what was unlocked; Show ignores the values it gets.
 */
namespace Sorvik.Game;

public class GUI_Unlock_New_Content : GUI_Base;
