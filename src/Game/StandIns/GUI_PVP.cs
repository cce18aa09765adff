namespace Sorvik.Game;

public class GUI_PVP : GUI_Base
{
    public void InitLevels() { }
}
