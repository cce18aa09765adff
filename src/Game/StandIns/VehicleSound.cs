/*
 * Takes a vehicle's engine, hit, skid and music calls without playing anything; GetTorque answers
 * 0, so callers read no torque.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class VehicleSound : Component
{
    public void Init() { }
    public void StartEngine(bool musicOn) { }
    public void StopEngine() { }
    public void CarHit(float speedFallBackInPercent) { }
    public void Skidding(bool play) { }
    public float GetTorque() => 0;
    public void MuteMusic() { }
    public void MuteMusicFull() { }
    public void UnMuteMusic() { }
    public void StopMusic() { }
    public void Pause(bool pause) { }
}
