/*
 * Has no state of its own; GUI_2D handles it as any GUI_Base.
 */
namespace Sorvik.Game;

public class GUI_Bounty : GUI_Base;
