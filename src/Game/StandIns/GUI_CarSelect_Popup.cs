namespace Sorvik.Game;

public class GUI_CarSelect_Popup : GUI_Base;
