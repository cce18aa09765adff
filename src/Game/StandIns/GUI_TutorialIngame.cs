namespace Sorvik.Game;

public class GUI_TutorialIngame : GUI_Base;
