using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>Heats a vehicle's paint until it glows, and lets sparks stream off it, for as long as beast mode lasts.</summary>
internal sealed class RageGlow(Vehicle vehicle, VehicleLook look, ParticleSystem sparks) : Component, IStep
{
    /// <summary>How fast the glow rises and falls, in full glows per second.</summary>
    private const float Heats = 5, Cools = 1.5f;
    private static readonly ValueName rage = "_Rage";

    private bool wasRaging;
    private float heat;

    public void Step()
    {
        bool isRaging = vehicle.vehiclePhysics.IsInBeastMode;
        if (isRaging && !wasRaging) sparks.Play();
        else if (wasRaging && !isRaging) sparks.Stop();
        wasRaging = isRaging;
        float now = Math.Clamp(heat + (isRaging ? Heats : -Cools) * Clock.Delta, 0, 1);
        if (now != heat) look.Paint.Set(rage, heat = now);
    }
}
