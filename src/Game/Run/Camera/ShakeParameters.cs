using System.Numerics;

namespace Sorvik.Game;

/// <summary>
/// How one kind of shake feels. Its strength lies between the two magnitudes and its haste between the two roughnesses, by how hard the
/// blow was.
/// </summary>
public sealed class ShakeParameters
{
    public string name = "";

    /// <summary>Metres and degrees, before the influences.</summary>
    public float minMagnitude, maxMagnitude;

    /// <summary>Changes of direction in a second.</summary>
    public float minRoughness, maxRoughness;

    public Vector3 positionInfluence, rotationInfluence;

    /// <summary>In seconds.</summary>
    public float fadeInDuration, fadeOutDuration;
}
