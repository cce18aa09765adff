/*
 * Differs from GUI_Base in type alone, which is what GUI_2D searches by.
 */
namespace Sorvik.Game;

public class GUI_ForgeFinished : GUI_Base;
