namespace Sorvik.Game;

/// <summary>The token families; <c>GameDatas.TokensByType</c> lists the three grades of each.</summary>
public enum eTokenType
{
    none = 0,
    vehicle = 1,
    vehicleUpgrade = 2,
    vehiclePart = 3,
    weapon = 4,
    weaponUpgrade = 5,
}
