/*
 * Inherits its whole behaviour from GUI_Base and is told apart by its type.
 */
namespace Sorvik.Game;

public class GUI_AgeVerification : GUI_Base;
