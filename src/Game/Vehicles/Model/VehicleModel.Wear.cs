using Sorvik.Engine;

namespace Sorvik.Game;

// Blood and damage on the paint, and the brake and head lamps.
public sealed partial class VehicleModel
{
    private const float BloodPerZombie = 0.03f, LampsGlowFor = 0.25f, BurnsOutIn = 0.5f;

    /// <summary>The materials that show blood, damage and lamps; set on the template.</summary>
    public VehicleLook? look;

    private float blood, lastSpeed, braking, burnt;

    /// <summary>Adds blood after a zombie was run over.</summary>
    public void AddBlood()
    {
        if (User.IsGoreModeEnabled) blood = MathF.Min(blood + BloodPerZombie, 1);
    }

    /// <summary>Takes the soot off a wreck whose model is switched off. Scratches and blood stay.</summary>
    public void CleanOffSoot() => look?.Burnt = burnt = 0;

    private void UpdateWear()
    {
        // The garage's vehicle has no armor value and is shown clean.
        if (look == null || vehicle is not { maxArmor: > 0 } driven) return;
        look.Blood = blood;
        look.Damage = Math.Clamp(1 - driven.actArmour / driven.maxArmor, 0, 1);
        // The explosion hides the change.
        burnt = driven.vehiclePhysics.isOutOfArmor ? MathF.Min(burnt + Clock.Delta / BurnsOutIn, 1) : 0;
        look.Burnt = burnt;
        float speed = driven.vehiclePhysics.currentSpeed;
        braking = speed < lastSpeed ? 1 : MathF.Max(braking - Clock.Delta / LampsGlowFor, 0);
        lastSpeed = speed;
        look.Braking = braking;
        look.Beams = Weather.Instance is { NeedNightEffects: true } ? 1 : 0;
    }
}
