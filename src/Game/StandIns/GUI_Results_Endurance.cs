namespace Sorvik.Game;

public class GUI_Results_Endurance : GUI_Base
{
    public void OnGroupLoaded() { }
}
