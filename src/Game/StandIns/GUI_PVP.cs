/*
 * Starts with IsInited false, and its own methods don't change that.
 */
namespace Sorvik.Game;

public class GUI_PVP : GUI_Base
{
    public bool IsInited;

    public void RefreshPositions() { }
    public void InitLevels() { }
}
