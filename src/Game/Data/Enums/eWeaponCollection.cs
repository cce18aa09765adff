namespace Sorvik.Game;

/// <summary>The weapon families: the weapons of one family share their ammunition.</summary>
public enum eWeaponCollection
{
    none = 0,
    rifle = 1,
    minigun = 2,
    shotgun = 3,
    rocket = 4,
    rifle_turret = 5,
    max = 6,
}
