using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Moves an effect along with the vehicle that caused it: otherwise the camera would pass the effect at full speed before it unfolds.
/// Effects far from the vehicle stay in place.
/// </summary>
public sealed class BlownAlong : Component
{
    /// <summary>The share of its speed that a wreck gives to its own fire, so that it flies out of it and is seen.</summary>
    private const float FromWreck = 0.62f;

    public ParticleSystem[] systems = [];

    /// <summary>Sprays upwards, tilted to the side of the hit, and smaller after a slow hit.</summary>
    public Node? fountain;

    protected override void OnEnabled()
    {
        const float Tip = 32;
        var blow = Blow.At(Node.Position);
        float given = GameLogic.Instance?.vehicle is { vehiclePhysics.isOutOfArmor: true } ? FromWreck : 1;
        foreach (var system in systems) system.ForwardFactor = blow.Speed * given;
        if (fountain == null) return;
        fountain.LocalEuler = new Vector3(0, 0, -Tip * blow.Side);
        fountain.LocalScale = new Vector3(blow.Speed > 0 ? 0.55f + 0.45f * blow.Force : 1);
    }
}
