/*
 * RegisterPlainCars registers one builder per vehicle type; Build then puts the boxes together,
 * and AddRules attaches the Vehicle with its model, physics and effects. Init has to follow,
 * because it sets fuel and armor, which are 0 before. Movement is left to VehiclePhysics: this
 * class holds the amounts and wakes the physics on Revive.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A plain car: boxes that drive by simple rules.</summary>
public class Vehicle : Component
{
    public eVehicle vType;
    /// <summary>
    /// Null until AddRules assigns it, as is vehiclePhysics, so create vehicles through AddRules or
    /// set both by hand.
    /// </summary>
    public VehicleModel vehicleModel = null!;
    public VehiclePhysics vehiclePhysics = null!;
    public VehicleEffects? vehicleEffects;
    public VehicleSound? vehicleSound;
    public List<Part> parts = [];
    public float cameraDistanceInGarage = 8;
    public Vector3 cameraOffset = new(0, 5.3f, -9);
    public float cameraAngle = 18;
    public float maxFuel, maxArmor;
    public float _extraScoreMultiplier = 1, _extraCashMultiplier = 1, _comboTimer = 1;
    public VehicleParameters Parameters = new();

    public float _actualFuel { get; set; }
    public float _actualArmor { get; set; }
    public float MaxArmor => maxArmor;

    /// <summary>Makes the templates of all vehicles that have none.</summary>
    public static void RegisterPlainCars()
    {
        // A template already registered under the name is kept. The loop variable is new in each
        // round, so each builder remembers its own type.
        foreach (var type in Enum.GetValues<eVehicle>())
            if (!Templates.Has("Vehicle_" + type)) Templates.Register("Vehicle_" + type, node => Build(node, type));
    }

    private static void Build(Node node, eVehicle type)
    {
        // The body reaches from 0.25 to 0.95 in height and the cabin from 0.9 to 1.5, so they
        // overlap a little and leave no gap.
        PlainBox.Add(node, new Vector3(0, 0.6f, 0), new Vector3(2, 0.7f, 4.4f), new Vector4(0.75f, 0.16f, 0.1f, 1));
        PlainBox.Add(node, new Vector3(0, 1.2f, -0.3f), new Vector3(1.7f, 0.6f, 2), new Vector4(0.2f, 0.24f, 0.28f, 1));
        // Four wheels, centred at 0.4 with a height of 0.8, so they touch the ground at 0.
        foreach (var (x, z) in ((float, float)[])[(-1, 1.4f), (1, 1.4f), (-1, -1.4f), (1, -1.4f)])
            PlainBox.Add(node, new Vector3(x, 0.4f, z), new Vector3(0.3f, 0.8f, 0.8f), new Vector4(0.1f, 0.1f, 0.1f, 1));
        AddRules(node, type);
    }

    /// <summary>Makes an object drive.</summary>
    public static void AddRules(Node node, eVehicle type) =>
        node.Add(new Vehicle
        {
            vType = type,
            vehicleModel = node.Add<VehicleModel>(),
            vehiclePhysics = node.Add<VehiclePhysics>(),
            vehicleEffects = node.Add<VehicleEffects>(),
        });

    public void Init(bool isGarage, VehicleSaveData vsd, bool isOpponent, ePartType weaponType)
    {
        var datas = VehicleDatas.GetVehicleDatas(vType);
        // Without datas for this type, fuel and armor both fall back to 100.
        Parameters = new VehicleParameters
        {
            fuel = datas?.GetFuelUpgradeValue(vsd.evolveLevel, vsd.fuelLevel) ?? 100,
            armor = datas?.GetArmorUpgradeValue(vsd.evolveLevel, vsd.armorLevel) ?? 100,
        };
        // The car starts with full amounts, so a second Init also refills it.
        maxFuel = _actualFuel = Parameters.fuel;
        maxArmor = _actualArmor = Parameters.armor;
    }

    public void Revive(GameLogic.eState deathType, int fuel, int armor)
    {
        // Whichever of the two ran out, both are topped up, so an end by armor brings fuel as
        // well. After another kind of end the amounts stay as they were.
        if (deathType is GameLogic.eState.endedFuel or GameLogic.eState.endedArmor)
        {
            _actualFuel += fuel;
            _actualArmor += armor;
        }
        // Needed after each kind of end: OutOfFuel and OutOfArmor stop the drive, and Wakeup is
        // what starts it again.
        vehiclePhysics.Wakeup();
    }

    /// <summary>
    /// Hands out the list itself, so changes to it change the vehicle; GetPartsByPlacement builds a
    /// new list.
    /// </summary>
    public List<Part> GetAllPart() => parts;
    public List<Part> GetPartsByPlacement(ePartPlacement placement) => parts.FindAll(part => part.partPlacement == placement);
    public Part? GetPart(ePartType partType) => parts.Find(part => part.partType == partType);
    public Weapon? GetEquipedWeapon() => null;
    /// <summary>
    /// A result of -1 means there are no datas for this type.
    /// </summary>
    public float GetVehicleParameterOnLevelWithVIP(eVehicleParameters vehicleParam, int level) =>
        VehicleDatas.GetVehicleDatas(vType)?.GetParameterWithVIP(vehicleParam) ?? -1;
    public void RefreshPartDatas() { }
    public void InitWeapons() { }
    public void RefreshWeaponDatas() { }
    public void RemoveHangingZombie() { }
    public void RemoveJumpers() { }
    public void RemoveStrikerHitFlame() { }
}
