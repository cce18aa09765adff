using Sorvik.Engine;

namespace Sorvik.Game;

public class TurretArena : Component
{
    public static TurretArena? instance;

    public void SetTurretModeData(TurretModeData? data) { }
    public void Init() { }
    public void StartGame() { }
    public void OutOfArmor() { }
    public void Finished() { }
}
