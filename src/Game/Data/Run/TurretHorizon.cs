using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>What a turret ride without a sky shows where its road ends.</summary>
/// <param name="Template">All that stands there, around the vehicle.</param>
/// <param name="Sky">The colour above it, which also tints the fog.</param>
/// <param name="TowardSun">The fog's colour before a low sun.</param>
public sealed record TurretHorizon(string Template, Color Sky, Color? TowardSun = null)
{
    public const string TownAtNight = "Horizon_TownAtNight", Mist = "Horizon_Mist";
}
