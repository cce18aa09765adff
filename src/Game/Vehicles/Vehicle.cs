using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The root of a vehicle: the one in the garage, the player's in a run, the rival's in a duel. It turns stock stats, upgrades and parts
/// into one stat block, and holds the model, physics, sound, effects and weapons.
/// </summary>
public sealed partial class Vehicle : Component, IStep
{
    // ---- set on the template ----

    /// <summary>The size of the vehicle's soft shadow on the garage's floor.</summary>
    public Vector2 garageShadowScale = Vector2.One;
    public float cameraDistanceInGarage = 8;

    /// <summary>The chase camera's offset from the vehicle, and its downward pitch in degrees.</summary>
    public Vector3 cameraOffset = new(0, 5.3f, -9);
    public float cameraAngle = 18;

    public eVehicle vType;
    public VehicleModel vehicleModel = null!;
    public VehiclePhysics vehiclePhysics = null!;
    public VehicleSound? vehicleSound;
    public VehicleEffects? vehicleEffects;
    public BestMoments? bestMoments;

    // ---- of the run ----

    /// <summary>The direction is +1 when the engine shifts up, and -1 when a hit throws it a gear back.</summary>
    public delegate void dOnShifting(int dir);
    public event dOnShifting? OnShifting;

    public List<Weapon> equipedWeapons = [];

    /// <summary>The zombie that hangs on the bonnet.</summary>
    public RoadObject? connectedZombie { get => field.OrNull(); set; }

    /// <summary>The vehicle's z position when it last ran a zombie over.</summary>
    public float lastHitZombie;

    public Road.eType currentRoadType = Road.eType.MAX;

    /// <summary>The saw; null when none is fitted.</summary>
    public Slicer? anim_slicer { get => field.OrNull(); set; }

    public float maxFuel, maxArmor;
    public float actFuel, actArmour;

    /// <summary>Multipliers from the bonuses of vehicle and parts: cash, score, beast mode duration and combo window.</summary>
    public float _extraCashMultiplier = 1, _extraScoreMultiplier = 1, _extraBeastModeTimeMultiplier = 1, _comboTimer = 1;

    /// <summary>The chance that a grabber dies instead of holding on.</summary>
    public float _killJumperZombieChance;

    /// <summary>The share of the normal damage by barriers and explosions.</summary>
    public float _barrierResist = 1, _explosiveResist = 1;

    /// <summary>The upgraded fuel and armor; its other fields are unused.</summary>
    public readonly VehicleParameters upgradedParameters = new();

    public VehicleDatas? Datas { get; private set; }
    public bool IsOpponent { get; private set; }

    public float _actualFuel { get => actFuel; set => actFuel = value; }
    public float _actualArmor { get => actArmour; set => actArmour = value; }
    public float MaxArmor => maxArmor;

    /// <summary>
    /// Called right after the vehicle is created, and again after a purchase on the start screen. Fuel, armor and multipliers are set only
    /// for a run, not in the garage.
    /// </summary>
    public void Init(bool isGarage, VehicleSaveData vsd, bool isOpponent, ePartType weaponType)
    {
        RefreshPartDatas();
        Datas = VehicleDatas.GetVehicleDatas(vType);
        SetVehicleSaveData(vsd);
        IsOpponent = isOpponent;
        if (isOpponent) vehicleModel.NeedToSaveData = false;
        vehicleModel.Init(this, vsd, isGarage, isOpponent, weaponType);
        if (isGarage) InitGarage();
        else InitRun();
        vehiclePhysics.Init(this, isGarage);
        // Vehicles in the garage don't drive.
        if (isGarage) vehiclePhysics.Enabled = false;
        timeWithGrabbers = timeWithoutGrabbers = 0;
        // The effects start without wheel smoke, and get it for the next surface that the wheels touch.
        currentRoadType = Road.eType.MAX;
    }

    private void InitGarage()
    {
        if (GarageLogic.Instance?.softShadow is { } shadow)
        {
            shadow.TextureScale = garageShadowScale;
            shadow.TextureOffset = (Vector2.One - garageShadowScale) * 0.5f;
        }
        vehicleEffects?.GarageMode();
    }

    private void InitRun()
    {
        var stats = Parameters;
        maxFuel = actFuel = stats.fuel + VIPSystem.Instance.FuelBonus;
        maxArmor = actArmour = stats.armor + VIPSystem.Instance.ArmorBonus;
        _extraCashMultiplier = 1 + Share(eVehicleAbilities.ExtraCash);
        _extraScoreMultiplier = 1 + Share(eVehicleAbilities.ExtraScore);
        _extraBeastModeTimeMultiplier = 1 + Share(eVehicleAbilities.BeastmodeTime);
        _comboTimer = 1 + Share(eVehicleAbilities.ComboTime);
        _killJumperZombieChance = Share(eVehicleAbilities.JumperResist);
        _barrierResist = 1 - Share(eVehicleAbilities.BarrierResist);
        _explosiveResist = 1 - Share(eVehicleAbilities.ExplosiveResist);
        vehicleSound?.Init();
        vehicleEffects?.Init(this, false);

        float Share(eVehicleAbilities ability) => stats.GetAbilityMultiplier(ability) / 100;
    }

    /// <summary>Reads the upgrade levels from the profile's record. The garage calls it again after each purchase.</summary>
    public void SetVehicleSaveData(VehicleSaveData? vsd)
    {
        if (vsd == null || vehicleModel.IsGone()) return;
        vehicleModel.SetVehicleSaveData(vsd);
        var datas = VehicleDatas.GetVehicleDatas(vType);
        upgradedParameters.armor = datas?.GetArmorUpgradeValue(vsd.evolveLevel, vsd.armorLevel) ?? 0;
        upgradedParameters.fuel = datas?.GetFuelUpgradeValue(vsd.evolveLevel, vsd.fuelLevel) ?? 0;

        // The report reaches the vehicle through the model, whose back-reference is not set yet during Init.
        var before = vehicleModel.GetVehicle();
        vehicleModel.SetVehicle(this);
        AdminTool.Instance.AddVehicleSaveDataToBulk(this);
        vehicleModel.SetVehicle(before);
    }

    /// <summary>Stock stats, upgraded fuel and armor and all fitted parts added up. Allocates a new stat block on each read.</summary>
    public VehicleParameters Parameters
    {
        get
        {
            var stock = (Datas ?? VehicleDatas.GetVehicleDatas(vType))?.stockParameters ?? new VehicleParameters();
            var sum = new VehicleParameters(stock.resist, stock.handling, upgradedParameters.armor, upgradedParameters.fuel, stock.speed,
                stock.beastmode, stock.acceleration, stock.hitSlowdown, stock.wheelSuspensionHeight, stock.extras);
            foreach (var part in addedParts) sum += part.parameters;
            return sum;
        }
    }

    /// <summary>Fuel or armor at a level of the current evolve level; -1 beyond the table's end, and for other parameters.</summary>
    public float GetVehicleParameterOnLevel(eVehicleParameters param, int level)
    {
        var datas = Datas ?? VehicleDatas.GetVehicleDatas(vType);
        int evolve = vehicleModel.VehicleSaveData.evolveLevel;
        return param switch
        {
            eVehicleParameters.fuel when level < datas?.GetFuelUpgradeValues(evolve)?.Count => datas.GetFuelUpgradeValue(evolve, level),
            eVehicleParameters.armor when level < datas?.GetArmorUpgradeValues(evolve)?.Count => datas.GetArmorUpgradeValue(evolve, level),
            _ => -1,
        };
    }

    public float GetVehicleParameterOnLevelWithVIP(eVehicleParameters param, int level)
    {
        float value = GetVehicleParameterOnLevel(param, level);
        if (value < 0) return value;
        return param switch
        {
            eVehicleParameters.armor => value + VIPSystem.Instance.ArmorBonus,
            eVehicleParameters.fuel => value + VIPSystem.Instance.FuelBonus,
            _ => value,
        };
    }

    /// <summary>The unit behind a value on the upgrade cards.</summary>
    public static string? GetVehicleParameterMetric(eVehicleParameters param) =>
        param is eVehicleParameters.fuel or eVehicleParameters.armor ? "" : null;

    public void SetTutorialFuel(int fuel) => actFuel = maxFuel = fuel;

    internal void RaiseShifting(int dir) => OnShifting?.Invoke(dir);

    /// <summary>Reports the distance since the last run-over to the missions, every ten metres.</summary>
    public void Step()
    {
        // Nothing stands in the start zone, so its metres would finish the mission before the player has avoided anything.
        int metres = (int)(Node.Position.Z - MathF.Max(lastHitZombie, GameLogic.StartZone));
        if (metres >= 0 && metres % 10 == 0) MissionSystem.OnEvent(Mission.eType.DontHitZombie, metres, isAddition: false);
        MeasureGrabbers();
    }

    /// <summary>Revives the vehicle. Fuel and armor are added only for a bought revive, not when a pick-up saved the run.</summary>
    public void Revive(GameLogic.eState deathType, int fuel, int armor)
    {
        if (deathType is GameLogic.eState.endedFuel or GameLogic.eState.endedArmor)
        {
            actFuel += fuel;
            actArmour += armor;
        }
        vehiclePhysics.Revive();
    }

    /// <summary>Called with the surface under the wheels; a new surface changes the wheel smoke.</summary>
    internal void TouchRoad(Road.eType type)
    {
        if (!IsOpponent && type != currentRoadType) OnCurrentRoadTypeChanged(type);
    }

    public void OnCurrentRoadTypeChanged(Road.eType newType)
    {
        currentRoadType = newType;
        if (vehicleEffects is not { } effects) return;
        effects.DontClearWheelSmokes = false;
        effects.ClearWheelSmokes();
        foreach (var wheel in vehicleModel.wheels)
            if (wheel.LocalPosition.Z < 0) effects.AddWheelSmoke(wheel, wheel.LocalPosition.X < 0 ? -1 : 1, newType);
    }

    public void RemoveHangingZombie() => (connectedZombie as RoadObject_ZombieNormal)?.RemoveHangingFromVehicle(false);

    public void RemoveJumpers() => vehicleModel.RemoveJumpers(onHit: true);

    public void SetOnFire(bool b) => vehicleEffects?.SetOnFire(b);

    // The flame is pooled and must not be destroyed with the vehicle.
    protected override void OnDisabled() => RemoveStrikerHitFlame();
}
