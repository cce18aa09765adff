/*
 * Serves as a type argument for GUI_2D, with GUI_Base supplying the behaviour.
 */
namespace Sorvik.Game;

public class GUI_Buy_Car : GUI_Base;
