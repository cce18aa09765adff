/*
 * Holds no level; its type is all it adds to GUI_Base.
 */
namespace Sorvik.Game;

public class GUI_VIPLevelUp : GUI_Base;
