/*
 * Keeps the forge type in a static field, none at first, across screens.
 */
namespace Sorvik.Game;

public class GUI_Inventory : GUI_Base
{
    public static eItemID forgeType = eItemID.none;

    public bool IsOnlyCurrencyVisible;

    public void Refresh() { }
}
