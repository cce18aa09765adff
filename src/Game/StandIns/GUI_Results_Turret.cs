/*
 * Has no countdown or key handling of its own, unlike GUI_Results.
 */
namespace Sorvik.Game;

public class GUI_Results_Turret : GUI_Base;
