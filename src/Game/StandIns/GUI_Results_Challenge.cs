/*
 * Is separate from GUI_Results, so it doesn't inherit that screen's move onwards.
 */
namespace Sorvik.Game;

public class GUI_Results_Challenge : GUI_Base;
