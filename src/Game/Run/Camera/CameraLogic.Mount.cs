using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// The view from a turret: the camera leaves the rig, which is switched off meanwhile, and takes its shaker along.
public sealed partial class CameraLogic
{
    /// <summary>Copies the pose of the mount without being its child, so the camera is never destroyed together with a vehicle.</summary>
    private sealed class Seat : Component, ILateStep
    {
        public Node? mount;

        /// <summary>Runs before every component that reads the camera's position.</summary>
        public override int Order => -100;

        public void LateStep()
        {
            if (mount.OrNull() is { } place) Node.Place(place.Position, place.Rotation);
        }
    }

    private Seat? seat;

    public bool IsMounted => seat != null;

    public void Mount(Node mount)
    {
        seat ??= new Node("Turret view").Add<Seat>();
        seat.mount = mount;
        seat.LateStep();
        shaker?.Node.SetParent(seat.Node, keepWorldPose: false);
        postEffect?.SetRadialBlurIntensity(0);
        Node.SetActive(false);
    }

    public void Unmount()
    {
        if (seat == null) return;
        Node.SetActive(true);
        shaker.OrNull()?.Node.SetParent(Node, keepWorldPose: false);
        seat.Node.OrNull()?.Destroy();
        seat = null;
    }

    /// <summary>The position from which the distance to an explosion is measured.</summary>
    private Vector3 Eye => seat?.Node.Position ?? pos;
}
