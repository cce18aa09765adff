namespace Sorvik.Game;

public class GUI_Story_Tier : GUI_Base;
