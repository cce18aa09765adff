/*
 * Knows neither item nor amount; values passed to Show are ignored by GUI_Base.
 */
namespace Sorvik.Game;

public class GUI_NotEnoughPopup : GUI_Base;
