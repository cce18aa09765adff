/*
 * Accepts refresh calls without effect, so callers may make them at any time.
 */
namespace Sorvik.Game;

public class GUI_Endurance : GUI_Base
{
    public void Refresh() { }
}
