/*
 * Holds no ranking data; it is GUI_Base under its own type.
 */
namespace Sorvik.Game;

public class GUI_Leaderboards : GUI_Base;
