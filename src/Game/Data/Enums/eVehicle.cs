namespace Sorvik.Game;

/// <summary>
/// The vehicles. <see cref="max"/> bounds the drivable ones and stands for "none chosen yet" in the profile; what follows it are
/// fixed builds that story missions hand out.
/// </summary>
public enum eVehicle
{
    mustang = 0,
    apc = 1,
    musclecar = 2,
    camaro = 3,
    pickup = 4,
    hotrod = 5,
    hotrod2 = 6,
    ferrari = 7,
    delorean = 8,
    pickup2 = 9,
    dodge = 10,
    buggy = 11,
    max = 12,

    special_mustang = 101,
    special_hotrod = 102,
    special_camaro = 103,
    special_pickup = 104,
    special_pickup_2 = 105,
}
