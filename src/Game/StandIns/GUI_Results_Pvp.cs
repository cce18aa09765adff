/*
 * Derives from GUI_Base directly and so shares nothing with GUI_Results.
 */
namespace Sorvik.Game;

public class GUI_Results_Pvp : GUI_Base;
