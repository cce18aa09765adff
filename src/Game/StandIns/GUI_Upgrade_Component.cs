namespace Sorvik.Game;

public class GUI_Upgrade_Component : GUI_Base
{
    public enum eUpgradeType
    {
        car_fuel = 0,
        car_armor = 1,
        weapon_reload = 2,
        weapon_damage = 3,
        ammo = 4,
    }
}
