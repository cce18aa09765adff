namespace Sorvik.Game;

public class GUI_WeaponSelect_Popup : GUI_Base;
