/*
 * Gives GUI_2D a type to show or close; its behaviour comes from GUI_Base.
 */
namespace Sorvik.Game;

public class GUI_Achievements : GUI_Base;
