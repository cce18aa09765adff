namespace Sorvik.Game;

public class GUI_Inventory : GUI_Base
{
    public bool IsOnlyCurrencyVisible;

    public void Refresh() { }
}
