namespace Sorvik.Game;

public class GUI_Inventory : GUI_Base
{
    public void Refresh() { }
}
