using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A place on the road in which the run's camera keeps within some height: under a bridge, in a tunnel.</summary>
public sealed class CameraTrigger : Component, ITriggers
{
    public float cameraMin, cameraMax = 100;

    public void OnTriggerEnter(Collider own, Collider other) => CameraLogic.Instance?.SetHeightClamp(cameraMin, cameraMax);
    public void OnTriggerLeave(Collider own, Collider other) => CameraLogic.Instance?.SetHeightClamp(0, 100);
}
