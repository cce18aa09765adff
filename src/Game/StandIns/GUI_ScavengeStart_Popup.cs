/*
 * Starts nothing itself; its Show comes from GUI_Base.
 */
namespace Sorvik.Game;

public class GUI_ScavengeStart_Popup : GUI_Base;
