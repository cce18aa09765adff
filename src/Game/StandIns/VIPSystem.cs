/*
 * One shared instance with constant bonuses of 1 for armor and fuel.
 */
namespace Sorvik.Game;

public sealed class VIPSystem
{
    public static readonly VIPSystem Instance = new();
    public int ArmorBonus => 1;
    public float FuelBonus => 1;
}
