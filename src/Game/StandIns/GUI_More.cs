/*
 * Accepts refresh calls and has nothing to update.
 */
namespace Sorvik.Game;

public class GUI_More : GUI_Base
{
    public void Refresh() { }
}
