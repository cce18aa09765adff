using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The visible vehicle: its sprung body, its wheels, and the mount points for parts and weapons. It keeps the fitted parts in step with the
/// profile's record of the vehicle.
/// </summary>
public sealed partial class VehicleModel : Component, IStep
{
    /// <summary>
    /// The shader keyword for a hard sun highlight. Init switches it off, because the paint material may have been used before.
    /// </summary>
    public const string Gloss = "VQ_IOS_SPECULAR";

    // ---- set on the template ----

    public PartDummy[] partDummies = [];

    /// <summary>The places where grabbers hang.</summary>
    public ZombieSlot[] zombieSlots = [];

    /// <summary>The body on its springs, without the wheels.</summary>
    public Node? body;

    /// <summary>The painted body; its first material is the paint.</summary>
    public Drawable? meshRenderer;

    /// <summary>The place on the bonnet where a zombie hangs.</summary>
    public Node? ZombieConnectionPoint;

    /// <summary>The wheels that steer.</summary>
    public Node[] frontWheelDummies = [];

    public LmUpdater? lmUpdater;

    // ---- of this vehicle ----

    public Vehicle? vehicle;
    public VehicleSaveData vehicleSaveData = new();
    public readonly List<Node> wheels = [];
    public MeatGrinder? meatGrinder;
    public int wheelCount, weaponCount;

    /// <summary>False for a rival's vehicle, which must not change the player's profile.</summary>
    public bool NeedToSaveData = true;
    public bool IsGarage;
    public WeaponDatas? weaponData;

    public VehicleSaveData VehicleSaveData => vehicleSaveData;
    public void SetVehicleSaveData(VehicleSaveData vsd) => vehicleSaveData = vsd;
    public Vehicle? GetVehicle() => vehicle;
    public void SetVehicle(Vehicle? vehicle) => this.vehicle = vehicle;

    /// <summary>Steps after the physics component, so that the wheels turn in the same frame as the key press.</summary>
    public override int Order => 1;

    /// <summary>Called once, by the vehicle.</summary>
    public void Init(Vehicle vehicle, VehicleSaveData vsd, bool isGarage, bool isOpponent, ePartType weaponType)
    {
        (IsGarage, this.vehicle, vehicleSaveData) = (isGarage, vehicle, vsd);
        if (weaponType == ePartType.none && !isOpponent) weaponType = User.SelectedWeapon;
        weaponData = WeaponDatas.GetDatas(weaponType);
        wheelCount = partDummies.Count(static dummy => dummy.placement == ePartPlacement.Wheel);
        weaponCount = partDummies.Count(static dummy => dummy.placement == ePartPlacement.Weapon);
        SetUpAddedParts();
        CheckOwnedParts();
        CheckStockParts(animate: false);
        InitSteering();
        InitBodySpring();
        meshRenderer?.Material?.Switch(Gloss, false);
        AddPartMeshes();
        meatGrinder = Node.GetBelow<MeatGrinder>();
    }

    /// <summary>The paint material. Applying the current quality level may swap it first.</summary>
    public Material? GetMainMaterial()
    {
        meshRenderer?.Node.Get<QualitySetting_Material>()?.SetQuality(User.Quality);
        return meshRenderer?.Material;
    }

    /// <summary>Parts are lit by the road like the body.</summary>
    public void AddPartMeshes()
    {
        lmUpdater?.TakeAll().SetLM(true);
    }

    /// <summary>Does nothing: parts and paint update the model when they are installed.</summary>
    public void RefreshCar() { }

    /// <summary>The first mount point of a placement; null for paint.</summary>
    public PartDummy? GetDummy(ePartPlacement placement) => Array.Find(partDummies, dummy => dummy.placement == placement);
}
