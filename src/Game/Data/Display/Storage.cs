using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>
/// Says what things look like: the picture, the template and the colours of every vehicle, weapon, chapter and weapon family.
/// The application root holds the scene's one.
/// </summary>
public sealed partial class Storage : Component
{
    /// <summary>The vehicles that can be driven, in the order in which the garage steps through them.</summary>
    public IReadOnlyList<eVehicle> vehicleTypes { get; } =
    [
        eVehicle.musclecar, eVehicle.mustang, eVehicle.dodge, eVehicle.hotrod, eVehicle.hotrod2,
        eVehicle.buggy, eVehicle.camaro, eVehicle.ferrari, eVehicle.pickup2, eVehicle.pickup,
    ];

    /// <summary>The text of a challenge card, from an easy one to a hard one.</summary>
    public IReadOnlyList<Color> challengeDifficultyTextColors { get; } = [Color.Rgb(0x9FD08A), Color.Rgb(0xF0C75E), Color.Rgb(0xE8694A)];

    /// <summary>Those who speak in this scene.</summary>
    public IReadOnlyList<Character> characters = [];

    /// <summary>The names of templates: what a controller points with, and what draws the eye to a button in a lesson.</summary>
    public string go_controller_cursor = "Controller cursor", guiTutorialButtonFocusEffect = "Button focus";

    /// <summary>To read from or to copy.</summary>
    public SpecialWeapon? specialWeapon => Templates.Prototype("SpecialWeapon")?.Get<SpecialWeapon>();

    /// <summary>Loot boxes, from the plainest to the richest.</summary>
    public IReadOnlyList<Sprite> BoxPics { get; } = Array.ConvertAll(["basic", "bronze", "silver", "gold"], grade => Picture("boxes/" + grade, false));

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

    /// <summary>A vehicle to read from or to copy; it never wakes. Its template has the name "Vehicle_" and its type.</summary>
    public Vehicle? GetVehicle(eVehicle type)
    {
        var vehicle = Templates.Prototype("Vehicle_" + type)?.Get<Vehicle>();
        if (vehicle == null) Logger.LogError($"There is no template for the vehicle '{type}'");
        return vehicle;
    }

    public eVehicle GetNextVehicleType(eVehicle type) => vehicleTypes[(IndexOf(type) + 1) % vehicleTypes.Count];

    public eVehicle GetPreviousVehicleType(eVehicle type) =>
        vehicleTypes[IndexOf(type) is var at and > 0 ? at - 1 : vehicleTypes.Count - 1];

    private int IndexOf(eVehicle type) => vehicleTypes.ToList().IndexOf(type);

    /// <summary>A weapon to read from or to copy; its template has the name of its part.</summary>
    public Part? GetWeapon(ePartType partType) => Templates.Prototype(partType.ToString())?.Get<Part>();

    public Character? GetCharacter(eCharacterId characterId) => characters.FirstOrDefault(character => character.CharacterId == characterId);

    public Character3D? GetCharacter3D(eCharacterId characterId) =>
        Templates.Prototype($"Character3D_{(int)characterId}")?.Get<Character3D>();

    /// <summary>The picture of a vehicle, grey while it can't be had. Those without one borrow the first.</summary>
    public Sprite GetVehicleSprite(eVehicle type, bool isNotAvailable) =>
        Picture("vehicles/" + (type is eVehicle.apc or eVehicle.delorean or eVehicle.max || !Enum.IsDefined(type) ? eVehicle.mustang : type), isNotAvailable);

    public Sprite GetWeaponSprite(ePartType partType, bool isNotAvailable)
    {
        bool isWeapon = partType is > ePartType.MIN_WEAPON and < ePartType.MAX_WEAPON;
        return Picture("weapons/" + (isWeapon ? partType : ePartType.weapon_rifle), isNotAvailable);
    }

    private static Sprite Picture(string name, bool isNotAvailable) =>
        new(Vector2.Zero, Vector2.One, isNotAvailable ? name + "_locked" : name);
}
