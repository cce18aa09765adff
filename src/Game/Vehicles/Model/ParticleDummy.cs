using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Marks a flame of the exhaust, on the body or on any part: fitted ones burn along.</summary>
public sealed class ParticleDummy : Component
{
    public enum eParticleType
    {
        /// <summary>Burns as long as beast mode lasts.</summary>
        NitroFX = 0,
        /// <summary>A bang when the engine shifts.</summary>
        ShiftFX = 1,
    }

    public required eParticleType type { get; init; }

    /// <summary>With one of these fitted it stays dark: the part covers this pipe.</summary>
    public List<ePartType> denyingParts { get; init; } = [];
}
