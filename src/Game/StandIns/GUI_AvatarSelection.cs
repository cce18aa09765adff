/*
 * Can be asked for by type through GUI_2D and adds nothing to GUI_Base.
 */
namespace Sorvik.Game;

public class GUI_AvatarSelection : GUI_Base;
