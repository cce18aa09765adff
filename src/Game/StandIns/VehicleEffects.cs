/*
 * Takes the requests for a vehicle's smoke, fire, particles and shadow; the calls return at once
 * and leave the fields as they are. Vehicle.AddRules attaches it to each car it sets up, yet the
 * field there is nullable, so callers still check. carFireParent and softShadow are null until
 * other code assigns them.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

public class VehicleEffects : Component
{
    public bool DontClearWheelSmokes;
    public Node? carFireParent;
    public VehicleSoftShadow? softShadow;

    public void Init(Vehicle vehicle, bool isGarage) { }
    public void GarageMode() { }
    public void Play(eVehicleEffect effect) { }
    public void Stop(eVehicleEffect effect) { }
    public void PlayBarrierHitParticle(Vector3 pos) { }
    public void PlayCarHitParticle(Vector3 pos) { }
    public void PlayCrusherHitParticle() { }
    public void StopCrusherHitParticle() { }
    public void PlayPowerupEffect(RoadObject.eRoadObjectType type) { }
    public void EmitSkidMarks(bool emit) { }
    public void AddWheelSmoke(Node wheel, int side, Road.eType roadType) { }
    public void ClearWheelSmokes() { }
    public void EnableWheelSmokes(bool on) { }
    public void SetOnFire(bool on) { }
    public void SetEngineSmoke(bool on) { }
    public void SetSoftShadow(float groundY, float distFromGround, float groundAngleX) { }
}
