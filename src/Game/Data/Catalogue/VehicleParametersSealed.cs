namespace Sorvik.Game;

/// <summary>
/// A vehicle's steering, drift and suspension. The driven vehicle computes the last five values in its own copy.
/// </summary>
public struct VehicleParametersSealed(float turning, float angle, float drift, float springs)
{
    public float turnSpeedMin = turning;
    public float turnSpeedMax = turning;
    public float maxTurnAngleMin = angle;
    public float maxTurnAngleMax = angle;
    public float driftMin = drift;
    public float driftMax = drift;
    public float suspension = springs;

    public float turnSpeed;
    public float maxTurnAngle;
    public float hitSlowdown;
    public float drifting;
    public float beastModeFill;
}
