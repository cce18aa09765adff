using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Marks a flame of the exhaust, on the body or on any part: fitted ones burn along.</summary>
public sealed class ParticleDummy : Component
{
    public enum eParticleType
    {
        /// <summary>Burns as long as beast mode lasts.</summary>
        NitroFX,
        /// <summary>A bang when the engine shifts.</summary>
        ShiftFX,
    }

    public required eParticleType type { get; init; }
    public required ParticleSystem flame { get; init; }
}
