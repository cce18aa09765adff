using Sorvik.Engine;

namespace Sorvik.Game;

public class Weapon : Component
{
    public WeaponSaveData saveData = null!;
    public int magazines;
    public float cooldown;

    public void Init() { }
    public bool PullTrigger() => false;
    public void ReleaseTrigger() { }
    public void ResetCooldown() { }
}
