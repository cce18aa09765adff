/*
 * Leaves showing and closing to GUI_2D and its behaviour to GUI_Base.
 */
namespace Sorvik.Game;

public class GUI_FBLoggedIn : GUI_Base;
