/*
 * Is shown by type and keeps no record of the upgrade.
 */
namespace Sorvik.Game;

public class GUI_Upgrade_Completed : GUI_Base;
