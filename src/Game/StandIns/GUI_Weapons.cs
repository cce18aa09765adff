namespace Sorvik.Game;

public class GUI_Weapons : GUI_Base
{
    public void RefreshWeapon(bool forceRefresh) { }
    public void RefreshScrollList() { }
}
