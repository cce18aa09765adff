/*
 * Is addressed by type through GUI_2D and inherits the rest from GUI_Base.
 */
namespace Sorvik.Game;

public class GUI_NeedWeapon : GUI_Base;
