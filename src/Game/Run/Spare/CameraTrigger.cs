using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A trigger volume that limits the run camera's height, for example under a bridge.</summary>
public sealed class CameraTrigger : Component, ITriggers
{
    public float cameraMin, cameraMax = 100;

    public void OnTriggerEnter(Collider own, Collider other) => CameraLogic.Instance?.SetHeightClamp(cameraMin, cameraMax);
    public void OnTriggerLeave(Collider own, Collider other) => CameraLogic.Instance?.SetHeightClamp(0, 100);
}
