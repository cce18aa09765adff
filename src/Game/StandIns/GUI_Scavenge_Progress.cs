/*
 * Keeps no progress value; it is GUI_Base under another type.
 */
namespace Sorvik.Game;

public class GUI_Scavenge_Progress : GUI_Base;
