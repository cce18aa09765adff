/*
 * Is a separate type from GUI_GetReward_2D, which GUI_2D's reward methods open.
 */
namespace Sorvik.Game;

public class GUI_GetReward : GUI_Base;
