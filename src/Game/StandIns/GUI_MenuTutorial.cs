/*
 * Has no steps of its own; its Show is the one from GUI_Base.
 */
namespace Sorvik.Game;

public class GUI_MenuTutorial : GUI_Base;
