/*
 * Turns two doors by the vehicle's distance: activation starts a routine that sets both angles
 * each frame until they reach zero rotation, and deactivation puts them back at their start
 * angles.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A stretch with two doors across the road that swing open as the vehicle comes near.</summary>
public sealed class RoadGate : Road
{
    private const float ClosedAt = 50, SwingLength = 300;
    private static readonly Vector3 leftStart = new(0, 102, 0), rightStart = new(0, -102, 0);

    public Node? go_left_door, go_right_door;

    private readonly ReusableRoutine opening;

    /// <summary>
    /// Calling the iterator here runs none of its body, so the doors may still be unset.
    /// </summary>
    public RoadGate() => opening = new(Open());

    public override void Activate()
    {
        base.Activate();
        opening.Start(this);
    }

    public override void Deactivate()
    {
        base.Deactivate();
        Turn(0);
    }

    private IEnumerable<Wait> Open()
    {
        while (true)
        {
            float d = Node.Position.Z - (GameLogic.Instance?.GetVehiclPosition().Z ?? 0);
            // From far away the doors already stand half open.
            float share = 0.5f + 0.5f * Math.Clamp(1 - MathF.Max(d - ClosedAt, 0) / SwingLength, 0, 1);
            // With d = 200 the share is 0.5 + 0.5 * (1 - 150 / 300) = 0.75; it is 0.5 from 350 up
            // and 1 from 50 down.
            Turn(share);
            if (share >= 1 || d < 0) yield break;
            yield return Wait.Frame;
        }
    }

    private void Turn(float share)
    {
        if (go_left_door != null) go_left_door.LocalEuler = Util.Coserp(leftStart, Vector3.Zero, share);
        if (go_right_door != null) go_right_door.LocalEuler = Util.Coserp(rightStart, Vector3.Zero, share);
    }
}
