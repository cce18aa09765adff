/*
 * Carries the turret mode data for whoever asks through instance. OnCreated sets instance, and
 * GetTurretModeData gives null until SetTurretModeData has been called. The speed reported is a
 * constant 1.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class TurretArena : Component
{
    public static TurretArena? instance { get => field.OrNone(); private set; }

    private TurretModeData? data;

    protected override void OnCreated() => instance = this;

    public void SetTurretModeData(TurretModeData? turretModeData) => data = turretModeData;
    public TurretModeData? GetTurretModeData() => data;
    public void Init() { }
    public void StartGame() { }
    public void OutOfArmor() { }
    public void Finished() { }
    public float GetSpeed() => 1;
    public void SetSpeed(float speed) { }
}
