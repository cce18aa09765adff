/*
 * Carries no text or buttons of its own beyond what GUI_Base has.
 */
namespace Sorvik.Game;

public class GUI_InfoPopup : GUI_Base;
