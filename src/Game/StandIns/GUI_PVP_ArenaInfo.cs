namespace Sorvik.Game;

public class GUI_PVP_ArenaInfo : GUI_Base
{
    public void RefreshEnergy() { }
}
