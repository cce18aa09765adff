/*
 * Asks nothing itself; its Show from GUI_Base ends at once.
 */
namespace Sorvik.Game;

public class GUI_RateNowPopup : GUI_Base;
