using Sorvik.Engine;

namespace Sorvik.Game;

public class Weapon : Component
{
    public ePartType partType;
    public WeaponSaveData saveData = null!;
    public int magazines;
}
