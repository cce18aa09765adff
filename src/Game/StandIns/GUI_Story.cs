/*
 * Keeps no stages; GUI_Story_Tier is the one that pays completed ones.
 */
namespace Sorvik.Game;

public class GUI_Story : GUI_Base;
