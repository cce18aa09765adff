namespace Sorvik.Game;

public class GUI_Store : GUI_Base
{
    public void Refresh(bool isTutorialAllowed) { }
}
