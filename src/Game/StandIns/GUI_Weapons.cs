/*
 * Is the screen GUI_2D.OnWeapons asks for; its buttons are null until assigned.
 */
namespace Sorvik.Game;

public class GUI_Weapons : GUI_Base
{
    public GUI_BuyButton? btnUpgradeDamage, btnUpgradeReload, btnUpgradeAmmo;

    public void RefreshWeapon(bool forceRefresh) { }
    public void RefreshScrollList() { }

    public Button? btnBuy, btn_back;
}
