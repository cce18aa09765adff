using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The moving objects of a weapon's template.</summary>
public sealed class WeaponLook : Component
{
    /// <summary>Stays on the roof when the rest turns.</summary>
    public required Node Stand { get; init; }

    /// <summary>Turns to aim.</summary>
    public required Node Head { get; init; }

    /// <summary>On the head; turns round its own z axis, or kicks back.</summary>
    public required Node Barrels { get; init; }

    /// <summary>The mouths, on the head, looking where bullets go.</summary>
    public required IReadOnlyList<Node> Muzzles { get; init; }

    /// <summary>Where empty cases leave, on the head.</summary>
    public required Node Ejector { get; init; }
}
