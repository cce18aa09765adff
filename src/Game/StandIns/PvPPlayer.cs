/*
 * Plain data about one PvP player; Parts is null until it is filled.
 */
namespace Sorvik.Game;

public sealed class PvPPlayer
{
    public eVehicle VehicleType;
    public ePartType WeaponType;
    public List<ePartType>? Parts;
    public float MissionScore;
    public int WinScore, LoseScore;
}
