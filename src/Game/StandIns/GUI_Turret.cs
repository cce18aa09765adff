/*
 * Adds nothing to GUI_Base and holds no turret data.
 */
namespace Sorvik.Game;

public class GUI_Turret : GUI_Base;
