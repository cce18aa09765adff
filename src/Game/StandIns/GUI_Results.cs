namespace Sorvik.Game;

public class GUI_Results : GUI_Base;
