/*
 * Takes refresh calls without effect; RefreshAfterUpgrade doesn't reach the vehicle here.
 */
namespace Sorvik.Game;

public class GUI_StartGame_Turret : GUI_Base
{
    public void Refresh() { }
    public void RefreshAfterUpgrade() { }
}
