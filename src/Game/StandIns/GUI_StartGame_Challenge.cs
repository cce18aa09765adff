/*
 * Accepts refreshes, also after an upgrade, and changes nothing.
 */
namespace Sorvik.Game;

public class GUI_StartGame_Challenge : GUI_Base
{
    public void Refresh() { }
    public void RefreshAfterUpgrade() { }
}
