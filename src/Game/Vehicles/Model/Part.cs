using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Anything that can be fitted to a vehicle: a paint, wheels, a bumper, a weapon. Templates have this component, and so does each copy on a
/// car. Parts of the same type are equal, so searching a list for a template finds its installed copy.
/// </summary>
public sealed class Part : Component
{
    private const float ParticleLength = 1;

    public eVehicle vehicleId;
    public ePartPlacement partPlacement = ePartPlacement.BackBumper;
    public ePartType partType;

    /// <summary>Only for paints: the vehicle's material and its colour.</summary>
    public Material? material;
    public Color materialArbedoColor = Color.White;

    /// <summary>Names of templates and of a texture; "" for none.</summary>
    public string model_path = "", particles_path = "", texture_path = "";

    public ePriceTier tier;

    /// <summary>The part's contribution to the vehicle's stats, with at most one bonus.</summary>
    public VehicleParameters parameters = new();

    // ---- from the balance table ----

    public ItemRequirement? Requirement;

    /// <summary>The seconds that fitting the part takes.</summary>
    public float UpgradeTime = 10;

    /// <summary>The evolve level that unlocks the part.</summary>
    public int vehicleLevelRequired;
    public bool IsAvailable = true;

    /// <summary>The vehicle that this copy is installed on.</summary>
    public Vehicle? vehicle;

    public void InitDatas()
    {
        if (GameDatas.GetPartData(vehicleId, partType) is not { } data) return;
        Requirement = data.Requirement;
        UpgradeTime = data.timer;
        IsAvailable = data.isAvailable;
        vehicleLevelRequired = data.vehicleLevelRequired;
        if (data.ability != eVehicleAbilities.None && data.abilityValue != 0)
            parameters.extras = [new VehicleExtras(data.ability, data.abilityValue)];
    }

    /// <summary>Attaches this new copy to the mount point with that index among those of its placement.</summary>
    public void Init(Vehicle vehicle, int dummyIndex, bool needParticle)
    {
        if (model_path != "") AddBelow(model_path);
        // Of the wheels, only the rear ones show the effect.
        if (particles_path != "" && needParticle && Scenes.CurrentIndex == (int)CGame.eLevel.Garage
            && (dummyIndex > 1 || partPlacement != ePartPlacement.Wheel) && AddBelow(particles_path) is { } particles)
            Util.CallWithDelay(ParticleLength, particles.Destroy);
        if (partPlacement == ePartPlacement.Paint) Paint(vehicle.vehicleModel);
        this.vehicle = vehicle;

        foreach (var dummy in vehicle.vehicleModel.partDummies)
        {
            if (dummy.placement != partPlacement || dummyIndex-- > 0) continue;
            Node.SetParent(dummy.Node, keepWorldPose: false);
            (Node.LocalPosition, Node.LocalRotation, Node.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
            return;
        }
        // A paint has no mount point; it is parented to the model so that it is destroyed with it.
        if (partPlacement == ePartPlacement.Paint) Node.SetParent(vehicle.vehicleModel.Node, keepWorldPose: false);
        else Debug.Log($"There is no place for the part {partType}", Node);
    }

    /// <summary>Makes a visual copy that belongs to no vehicle.</summary>
    public void CopyTo(Node parent)
    {
        if (Templates.Create(Node.Template, parent)?.Get<Part>() is { model_path: not "" } copy) copy.AddBelow(model_path);
    }

    private Node? AddBelow(string template)
    {
        if (Templates.Create(template, Node) is not { } made) return null;
        (made.LocalPosition, made.LocalRotation, made.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        return made;
    }

    private void Paint(VehicleModel model)
    {
        material = model.GetMainMaterial();
        if (material == null) return;
        if (Node.Get<PaintLook>() is { } look)
        {
            look.ApplyTo(material);
            return;
        }
        var texture = texture_path == "" ? null : Texture.Find(texture_path);
        if (texture == null) Debug.LogError($"The paint {partType} has no texture", Node);
        material.MainTexture = texture;
        material.Color = materialArbedoColor;
    }

    public bool IsUnlocked(eVehicle vehicleId) => true;
    public bool IsUnlocked(int vehicleLevel) => vehicleLevel >= vehicleLevelRequired;
    public float GetProgress() => Requirement?.GetProgress() ?? 0;
    public bool IsProgressCompleted() => Requirement?.IsProgressCompleted() ?? false;
    public float GetSortValue() => parameters.extras.Count > 0 ? parameters.extras[0].value : 0;
    public bool IsWeapon() => partType is >= ePartType.weapon_rifle and <= ePartType.weapon_rifle_turret;

    public override bool Equals(object? obj) => obj is Part other && other.partType == partType;
    public override int GetHashCode() => (int)partType;
}
