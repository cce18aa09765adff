/*
 * Is a type of its own beside GUI_SpecialOffer_Mix, with no shared parts beyond GUI_Base.
 */
namespace Sorvik.Game;

public class GUI_SpecialOffer_Vehicle : GUI_Base;
