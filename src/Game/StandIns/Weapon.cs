using Sorvik.Engine;

namespace Sorvik.Game;

public class Weapon : Component
{
    public WeaponSaveData saveData = null!;
    public int magazines;
    public float cooldown;

    /// <summary>Percent that it adds to what a shot zombie fills of the beast bar.</summary>
    public float BeastModePlus => 0;

    public void Init() { }
    public bool PullTrigger() => false;
    public void ReleaseTrigger() { }
    public void ResetCooldown() { }
}
