using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Carries an effect along with the vehicle that ran into its cause. At full speed the camera would otherwise be past it before it has
/// opened, or in the middle of it. What happens far from the vehicle stays where it is.
/// </summary>
public sealed class BlownAlong : Component
{
    private const float Near = 12;

    public ParticleSystem[] systems = [];

    protected override void OnEnabled()
    {
        float speed = 0;
        if (GameLogic.Instance?.vehicle is { } vehicle && Vector3.Distance(vehicle.Node.Position, Node.Position) < Near)
            speed = vehicle.vehiclePhysics.currentSpeed;
        foreach (var system in systems) system.ForwardFactor = speed;
    }
}
