/*
 * Remembers which submenu was asked for last and draws none.
 */
namespace Sorvik.Game;

public class GUI_Store : GUI_Base
{
    public enum eOpenType
    {
        chests = 0,
        coins = 1,
        golds = 2,
    }

    public int ActualSubMenuIdx;

    public void Refresh(bool isTutorialAllowed) { }
    /// <summary>
    /// The enum's numbers serve as the index: coins is stored as 1.
    /// </summary>
    public void ShowSubMenu(eOpenType idx, List<eItemID>? itemIDs) => ActualSubMenuIdx = (int)idx;
}
