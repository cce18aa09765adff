namespace Sorvik.Game;

/// <summary>The values of a vehicle that upgrades, parts and VIP levels change.</summary>
public enum eVehicleParameters
{
    resist = 0,
    handling = 1,
    armor = 2,
    fuel = 3,
    speed = 4,
    beastmode = 5,
    ammo = 6,
    MAX = 7,
}
