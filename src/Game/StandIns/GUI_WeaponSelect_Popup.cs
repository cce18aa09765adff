/*
 * Keeps weapon requirements in static fields, while the game mode belongs to each popup.
 */
namespace Sorvik.Game;

public class GUI_WeaponSelect_Popup : GUI_Base
{
    public static int requirementValueDamage, requirementValueReload;
    public static eWeaponCollection requirementType;

    public GameMode? gameMode;
}
