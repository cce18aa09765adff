/*
 * Relies on GUI_Base for Show, which ends without waiting for input.
 */
namespace Sorvik.Game;

public class GUI_Buy_Weapon : GUI_Base;
