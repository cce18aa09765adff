/*
 * Accepts VIP refreshes and has nothing to redraw.
 */
namespace Sorvik.Game;

public class GUI_VIPInfo : GUI_Base
{
    public void RefreshVIP() { }
}
