using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>
/// The display registry: the picture, template and colours of every vehicle, weapon, chapter and weapon family. The application root holds
/// one for each scene.
/// </summary>
public sealed partial class Storage : Component
{
    /// <summary>The vehicles that can be driven, in the order in which the garage steps through them.</summary>
    public IReadOnlyList<eVehicle> vehicleTypes { get; } =
    [
        eVehicle.musclecar, eVehicle.mustang, eVehicle.dodge, eVehicle.hotrod, eVehicle.hotrod2,
        eVehicle.buggy, eVehicle.camaro, eVehicle.ferrari, eVehicle.pickup2, eVehicle.pickup,
    ];

    /// <summary>The names of their templates, in the same order.</summary>
    public IReadOnlyList<string> vehiclePaths => field ??= [.. vehicleTypes.Select(type => "Vehicle_" + type)];

    /// <summary>The vehicle of each picture. The first picture is the fallback for vehicles without one.</summary>
    private static readonly eVehicle[] picturedVehicles =
    [
        eVehicle.mustang, eVehicle.hotrod, eVehicle.pickup, eVehicle.camaro, eVehicle.delorean, eVehicle.ferrari, eVehicle.hotrod2,
        eVehicle.musclecar, eVehicle.special_mustang, eVehicle.special_hotrod, eVehicle.special_pickup_2, eVehicle.special_pickup,
        eVehicle.special_camaro, eVehicle.pickup2, eVehicle.dodge, eVehicle.buggy,
    ];

    private static readonly ePartType[] weaponTypes =
    [
        ePartType.weapon_rifle, ePartType.weapon_rifle_02, ePartType.weapon_rifle_03,
        ePartType.weapon_shotgun, ePartType.weapon_shotgun_02, ePartType.weapon_shotgun_03,
        ePartType.weapon_minigun, ePartType.weapon_minigun_02, ePartType.weapon_minigun_03,
        ePartType.weapon_rocket, ePartType.weapon_rifle_turret,
    ];

    /// <summary>The delorean has no catalogue entry and no model, so it shares the mustang's picture.</summary>
    public IReadOnlyList<Sprite> VehiclePics { get; } =
        Array.ConvertAll(picturedVehicles, type => Picture($"vehicles/{(type == eVehicle.delorean ? eVehicle.mustang : type)}"));

    public IReadOnlyList<Sprite> WeaponPics { get; } = Array.ConvertAll(weaponTypes, type => Picture($"weapons/{type}"));

    /// <summary>The prototypes of all weapons.</summary>
    public IEnumerable<Part> weapons => weaponTypes.Select(GetWeapon).OfType<Part>();

    /// <summary>The text of a challenge card, from an easy one to a hard one.</summary>
    public IReadOnlyList<Color> challengeDifficultyTextColors { get; } = [Color.Rgb(0x9FD08A), Color.Rgb(0xF0C75E), Color.Rgb(0xE8694A)];

    /// <summary>The story characters of this scene.</summary>
    public IReadOnlyList<Character> characters = [];

    /// <summary>Template names of the controller's cursor and of a tutorial's button highlight.</summary>
    public string go_controller_cursor = "Controller cursor", guiTutorialButtonFocusEffect = "Button focus";

    /// <summary>Loot boxes, from the plainest to the richest.</summary>
    public IReadOnlyList<Sprite> BoxPics { get; } =
        Array.ConvertAll(["basic", "bronze", "silver", "gold"], grade => Picture("boxes/" + grade));

    public IReadOnlyList<TierData> tierDatas => TierData.All;

    public TierData? GetTierData(eTier tier) => tierDatas.FirstOrDefault(data => data.id == tier);

    public IReadOnlyList<WeaponCollectionData> weaponCollectionDatas { get; } =
    [
        Family(eWeaponCollection.rifle, 0xE9D9A6, 0x5E5334, icon_weapon_category_rifle),
        Family(eWeaponCollection.minigun, 0xEFA27A, 0x6B3A24, icon_weapon_category_minigun),
        Family(eWeaponCollection.shotgun, 0xA9CBD6, 0x31505B, icon_weapon_category_shotgun),
        Family(eWeaponCollection.rocket, 0xE58C8C, 0x662B2B, icon_weapon2),
        Family(eWeaponCollection.rifle_turret, 0xC3C3C3, 0x474747, icon_turret_badge),
    ];

    private static WeaponCollectionData Family(eWeaponCollection id, uint nameColor, uint bgColor, VQSpriteData.eVQSprite sprite) =>
        new() { id = id, nameColor = Color.Rgb(nameColor), bgColor = Color.Rgb(bgColor), spriteId = sprite };

    public WeaponCollectionData? GetWeaponCollectionData(eWeaponCollection id) =>
        weaponCollectionDatas.FirstOrDefault(data => data.id == id);

    /// <summary>A vehicle's prototype, which is never activated; null, with an error, for an unknown vehicle.</summary>
    public Vehicle? GetVehicle(eVehicle type)
    {
        var vehicle = IndexOf(type) is var at and >= 0 ? Templates.Prototype(vehiclePaths[at])?.Get<Vehicle>() : null;
        if (vehicle == null) Logger.LogError($"There is no template for the vehicle '{type}'");
        return vehicle;
    }

    public eVehicle GetNextVehicleType(eVehicle type) => vehicleTypes[(IndexOf(type) + 1) % vehicleTypes.Count];

    public eVehicle GetPreviousVehicleType(eVehicle type) =>
        vehicleTypes[IndexOf(type) is var at and > 0 ? at - 1 : vehicleTypes.Count - 1];

    private int IndexOf(eVehicle type) => vehicleTypes.ToList().IndexOf(type);

    /// <summary>A weapon's prototype. Its template is named after its part type.</summary>
    public Part? GetWeapon(ePartType partType) => Templates.Prototype(partType.ToString())?.Get<Part>();

    public Character? GetCharacter(eCharacterId characterId) =>
        characters.FirstOrDefault(character => character.CharacterId == characterId);

    public Character3D? GetCharacter3D(eCharacterId characterId) =>
        Templates.Prototype($"Character3D_{(int)characterId}")?.Get<Character3D>();

    /// <summary>A vehicle's picture, grey when it is not available.</summary>
    public Sprite GetVehicleSprite(eVehicle type, bool isNotAvailable) =>
        Copy(VehiclePics[Math.Max(0, Array.IndexOf(picturedVehicles, type))], isNotAvailable);

    public Sprite GetWeaponSprite(ePartType partType, bool isNotAvailable) =>
        Copy(WeaponPics[Math.Max(0, Array.IndexOf(weaponTypes, partType))], isNotAvailable);

    private static Sprite Picture(string name) => new(Vector2.Zero, Vector2.One, name);

    private static Sprite Copy(Sprite picture, bool isNotAvailable) =>
        picture with { resourceName = picture.resourceName + (isNotAvailable ? "_locked" : "") };
}
