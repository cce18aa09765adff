/*
 * Holds no profile data; it is told from other screens by type.
 */
namespace Sorvik.Game;

public class GUI_Profile : GUI_Base;
