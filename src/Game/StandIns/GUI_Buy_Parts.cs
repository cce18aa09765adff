/*
 * Is a GUI_Base without additions, shown only if a template bears its name.
 */
namespace Sorvik.Game;

public class GUI_Buy_Parts : GUI_Base;
