using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Whatever is picked up: fuel, armor, nitro, magazines, coins and supply crates. Only the vehicle can take it.</summary>
public sealed class RoadObject_PowerUp : RoadObject
{
    /// <summary>An item that floats higher than this gets no blob shadow.</summary>
    private const float HighestShadow = 1;

    /// <summary>Log lines are cached, so that a row of coins causes no allocation.</summary>
    private static readonly Dictionary<(eRoadObjectType, eCollisionObject), string> lines = [];

    public Node? softShadow;

    public override void OnSpotted()
    {
        base.OnSpotted();
        softShadow?.SetActive(Node.Position.Y <= HighestShadow);
    }

    public override void OnHit(eCollisionObject oType, Vector3 hitPosition)
    {
        if (!lines.TryGetValue((type, oType), out string? line)) lines[(type, oType)] = line = $"Powerup OnHit - {type} {oType}";
        Logger.Log(line);
        if (!isActive || oType != eCollisionObject.vehicle) return;
        Deactivate();
        GameLogic.Instance?.vehicle?.OnCollideRoadObject(type);
    }
}
