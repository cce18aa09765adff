/*
 * Holds no offer; what it does comes from GUI_Base.
 */
namespace Sorvik.Game;

public class GUI_SpecialOffer_Mix : GUI_Base;
