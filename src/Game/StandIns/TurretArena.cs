using Sorvik.Engine;

namespace Sorvik.Game;

public class TurretArena : Component
{
    public static TurretArena? instance;

    private TurretModeData? data;

    public void SetTurretModeData(TurretModeData? turretModeData) => data = turretModeData;
    public TurretModeData? GetTurretModeData() => data;
    public void Init() { }
    public void StartGame() { }
    public void OutOfArmor() { }
    public void Finished() { }
    public float GetSpeed() => 1;
    public void SetSpeed(float speed) { }
}
