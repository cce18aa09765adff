namespace Sorvik.Game;

/// <summary>The stats of a vehicle, or what a part adds to them. Fitted parts are added to the vehicle's own with '+'.</summary>
public sealed partial class VehicleParameters(
    float resist, float handling, float armor, float fuel, float speed, float beastmode, float acceleration, float hitSlowdown,
    float wheelSuspensionHeight, List<VehicleExtras> extras)
{
    public float resist = resist;
    public float handling = handling;
    public float armor = armor;
    public float fuel = fuel;
    public float speed = speed;
    public float beastmode = beastmode;
    public float acceleration = acceleration;
    public float hitSlowdown = hitSlowdown;
    public float wheelSuspensionHeight = wheelSuspensionHeight;
    public List<VehicleExtras> extras = extras;

    public VehicleParameters() : this(0, 0, 0, 0, 0, 0, 0, 0, 0, [])
    {
    }

    public static VehicleParameters operator +(VehicleParameters a, VehicleParameters b) => new(
        a.resist + b.resist, a.handling + b.handling, a.armor + b.armor, a.fuel + b.fuel, a.speed + b.speed,
        a.beastmode + b.beastmode, a.acceleration + b.acceleration, a.hitSlowdown + b.hitSlowdown,
        a.wheelSuspensionHeight + b.wheelSuspensionHeight, [.. a.extras, .. b.extras]);

    /// <summary>The bonuses of one ability together, in percent.</summary>
    public float GetAbilityMultiplier(eVehicleAbilities ability)
    {
        float sum = 0;
        foreach (var extra in extras)
            if (extra.ability == ability)
                sum += extra.value;
        return sum;
    }

    /// <summary>The speed shown to the player: 55 to 120 over the range that the vehicles cover.</summary>
    public float GetSpeedInMPH() => MathF.Round(55 + (120 - 55) * Math.Clamp((speed - 72) / 18, 0, 1));

    /// <summary>The same with the bonus of the player's VIP level, as he drives it.</summary>
    public float TopSpeed => GetSpeedInMPH() * VIPSystem.Instance.MaxSpeedBonus;

    /// <summary>How much less a hit slows the player's car, in percent, with the bonus of his VIP level.</summary>
    public float HitResistance => Math.Clamp(
        resist * 100 + GetAbilityMultiplier(eVehicleAbilities.HitResist) + (VIPSystem.Instance.CollisionReductionBonus - 1) * 100, 0, 100);

    /// <summary>Returns the same number as <see cref="GetSpeedInMPH"/>, without conversion.</summary>
    public float GetSpeedInKMH() => GetSpeedInMPH();
}

/// <summary>An ability bonus of a vehicle or a part, in percent.</summary>
public sealed record VehicleExtras(eVehicleAbilities ability, float value);
