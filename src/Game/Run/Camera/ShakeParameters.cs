using System.Numerics;

namespace Sorvik.Game;

/// <summary>
/// The settings of one kind of shake. The shake's intensity interpolates between the two magnitudes and between the two roughnesses.
/// </summary>
public sealed class ShakeParameters
{
    public string name = "";

    /// <summary>Metres and degrees, before they are weighted for each axis.</summary>
    public float minMagnitude, maxMagnitude;

    /// <summary>Changes of direction per second.</summary>
    public float minRoughness, maxRoughness;

    public Vector3 positionInfluence, rotationInfluence;

    /// <summary>In seconds.</summary>
    public float fadeInDuration, fadeOutDuration;
}
