/*
 * Does not start a run, unlike GUI_StartGame_Story, which overrides Show.
 */
namespace Sorvik.Game;

public class GUI_StartGame : GUI_Base;
