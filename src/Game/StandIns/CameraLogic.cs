/*
 * Places its node relative to the vehicle given by SetVehicle, in the late step. OnCreated stores
 * the component as the shared instance, so the camera created last is the one that Instance hands
 * out.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Keeps behind the vehicle.</summary>
public class CameraLogic : Component, ILateStep
{
    private static CameraLogic? instance;
    public static CameraLogic? Instance => instance.OrNone();

    public Camera? mainCamera;

    private Vehicle? target;

    protected override void OnCreated() => instance = this;

    public void SetVehicle(Vehicle? vehicle) => target = vehicle;

    public void LateStep()
    {
        // Without a living target the camera stays where it was last put.
        if (target.IsGone()) return;
        var place = target.Node.Position + target.cameraOffset;
        // Only 70 percent of the sideways position is followed: at X = 10 the camera stands at 7,
        // so the vehicle drifts off centre.
        Node.Position = new Vector3(place.X * 0.7f, place.Y, place.Z);
        Node.Euler = new Vector3(target.cameraAngle, 0, 0);
    }

    public void SetTarget(Node seen) { }
    public void OnEndBeastMode() { }
}
