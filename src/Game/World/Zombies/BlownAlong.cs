using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Carries an effect along with the vehicle that caused it. At full speed the camera would otherwise be past it before it has opened.
/// </summary>
public sealed class BlownAlong : Component
{
    public ParticleSystem[] systems = [];

    protected override void OnEnabled()
    {
        float speed = GameLogic.Instance?.vehicle?.vehiclePhysics.velocity.Z ?? 0;
        foreach (var system in systems) system.ForwardFactor = speed;
    }
}
