using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Marks an exhaust flame, on the body or on an installed part.</summary>
public sealed class ParticleDummy : Component
{
    public enum eParticleType
    {
        /// <summary>Burns during beast mode.</summary>
        NitroFX = 0,
        /// <summary>A bang when the engine shifts.</summary>
        ShiftFX = 1,
    }

    public required eParticleType type { get; init; }

    /// <summary>Parts that cover this pipe; the flame is off while one of them is installed.</summary>
    public List<ePartType> denyingParts { get; init; } = [];
}
