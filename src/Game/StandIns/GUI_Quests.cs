/*
 * Accepts refresh calls and keeps no quests to redraw.
 */
namespace Sorvik.Game;

public class GUI_Quests : GUI_Base
{
    public void Refresh() { }
}
