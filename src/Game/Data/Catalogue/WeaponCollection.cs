/*
 * Keeps the list of weapon families with their ammunition terms. Setup fills the list and must run
 * before the lookups; running it again brings back the built-in prices. SetAmmoPrice then changes
 * a family's price in place, and WeaponDatas.GetAmmoPrice finds the family through GetCollection
 * and adds its surcharge to that price.
 */
using eVQSprite = Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>A weapon family: its weapons share one kind of ammunition, bought by the magazine.</summary>
public sealed class WeaponCollection(
    eWeaponCollection collection, string nameKey, int starterMagazine, int plusMagazine, int plusMagazinePrice, bool isTurretWeapon,
    eVQSprite ammoIcon)
{
    public readonly eWeaponCollection collection = collection;
    public readonly int starterMagazine = starterMagazine; // held before the first purchase
    public readonly int plusMagazine = plusMagazine; // magazines in one purchase
    public readonly bool isTurretWeapon = isTurretWeapon; // its ammunition is never shown
    public readonly eVQSprite ammoIcon = ammoIcon;
    public int plusMagazinePrice = plusMagazinePrice; // before the stages' surcharge

    public static List<WeaponCollection> Collections = [];

    public string Name => Localization.Localize(nameKey);

    /// <summary>
    /// The numbers are starting magazines, magazines per purchase and price: a shotgun starts with
    /// 3, and 500 buys 1 more.
    /// </summary>
    public static void Setup() => Collections =
    [
        new(eWeaponCollection.rifle, "WEAPON_collection_rifle_name", 1, 1, 350, false, eVQSprite.ammo_rifle),
        new(eWeaponCollection.shotgun, "WEAPON_collection_shotgun_name", 3, 1, 500, false, eVQSprite.ammo_shotgun),
        new(eWeaponCollection.minigun, "WEAPON_collection_minigun_name", 1, 1, 700, false, eVQSprite.ammo_minigun),
        new(eWeaponCollection.rifle_turret, "WEAPON_collection_turret_rifle_name", 1, 1, 1000, true, eVQSprite.ammo_rifle),
        new(eWeaponCollection.rocket, "WEAPON_collection_rocket_name", 1, 1, 1000, false, eVQSprite.ammo_rifle),
    ];

    /// <summary>
    /// Null when the family isn't listed, as before Setup; WeaponDatas.GetAmmoPrice then counts the
    /// base price as 0.
    /// </summary>
    public static WeaponCollection? GetCollection(eWeaponCollection collection) =>
        Collections.Find(family => family.collection == collection);

    /// <summary>
    /// A family that isn't listed is passed over without notice.
    /// </summary>
    public static void SetAmmoPrice(eWeaponCollection collection, int price)
    {
        foreach (var family in Collections)
            if (family.collection == collection)
                family.plusMagazinePrice = price;
    }
}
