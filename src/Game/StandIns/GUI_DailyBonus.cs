/*
 * Is known to GUI_2D by its type and behaves as GUI_Base does.
 */
namespace Sorvik.Game;

public class GUI_DailyBonus : GUI_Base;
