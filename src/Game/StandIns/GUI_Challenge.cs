/*
 * Adds no members to GUI_Base; ShowIE needs a template of this name.
 */
namespace Sorvik.Game;

public class GUI_Challenge : GUI_Base;
