/*
 * Checks the weapon catalogue: loading damage and reload ladders, magazine prices, the sorted shop
 * list and stepping from one weapon to the next. The loader reads the static balanceString into
 * the weapon it is called on, so the text is set first. The price and list tests change the shared
 * weapon and family data directly and then read the derived result.
 */
using static Sorvik.Game.ePartType;

namespace Sorvik.Game.Tests.Data;

public class WeaponCatalogueTests : GameFixture
{
    private static WeaponDatas Weapon(ePartType type) => WeaponDatas.GetDatas(type)!;

    [Fact]
    public void The_table_brings_damage_and_reload_with_their_prices()
    {
        // Weapon rows work like vehicle rows, with D for damage, R for reload and E for evolve.
        WeaponDatas.balanceString = "2002#1#13#0#0#2#0#0#2 | 2002#D0#0#0#0#0#30#0; 2002#D1_1#0#1#0#0#40#0; 2002#D1_2#0#2#0#0#60#0;" +
            "2002#E1#0#0#1#0#0#0; 2002#D2_1#0#3#0#0#80#0; 2002#R0#0#0#0#0#20#0; 2002#R1_1#0#1#0#0#25#0";
        var shotgun = Weapon(weapon_shotgun);
        Assert.True(shotgun.LoadWeaponDatas());

        // Step 0 of the second evolve level repeats 60, the last damage of the first, so evolving
        // loses nothing.
        Assert.Equal((30, 60, 60, 80), (shotgun.GetDamageUpgradeValue(0, 0), shotgun.GetDamageUpgradeValue(0, 2),
            shotgun.GetDamageUpgradeValue(1, 0), shotgun.GetDamageUpgradeValue(1, 1)));
        // Reload has only two steps, and asking for a third gives 0.
        Assert.Equal((20, 25, 0), (shotgun.GetCooldownUpgradeValue(0, 0), shotgun.GetCooldownUpgradeValue(0, 1),
            shotgun.GetCooldownUpgradeValue(0, 2)));
        Assert.Equal((13, 2), (shotgun.requiredLevelId, shotgun.Requirement.Get(eItemID.token_weapon_silver)));
        // Only the first evolve has a row, E1, so a second is not on offer.
        Assert.True(shotgun.IsEvolveEnabled(0));
        Assert.False(shotgun.IsEvolveEnabled(1));
        // There is no price after the last value: it would offer a free upgrade to a level that does not exist.
        Assert.Equal(shotgun.GetDamageUpgradeValues(1)!.Count, shotgun.GetDamageUpgradeRequirement(1)!.Count);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_magazine_gets_dearer_with_each_stage_after_the_familys_first_weapon()
    {
        // The first shotgun belongs to stage 15. Standing at 23 means seven stages finished after
        // it, and each adds 20.
        User.ActualMissionLevel[eTier.tier1] = 15 + 7 + 1;
        Assert.Equal(640, Weapon(weapon_shotgun_03).GetAmmoPrice()); // 500 + 7 x 20
        WeaponCollection.SetAmmoPrice(eWeaponCollection.shotgun, 900);
        // The base price belongs to the family, so setting it affects every shotgun alike: 900 + 7
        // x 20 = 1040. The rifles keep theirs.
        Assert.Equal(1040, Weapon(weapon_shotgun).GetAmmoPrice());
        Assert.Equal(350, WeaponCollection.GetCollection(eWeaponCollection.rifle)!.plusMagazinePrice);
    }

    [Fact]
    public void The_list_goes_by_family_and_then_by_price_in_tokens()
    {
        // The token counts alone, 5, 3 and 25, would give another order. Grades weigh more than
        // numbers, so 25 bronze come before 3 silver and these before 5 gold.
        Weapon(weapon_rifle).Requirement.Set(eItemID.token_weapon_gold, 5);
        Weapon(weapon_rifle_02).Requirement.Set(eItemID.token_weapon_silver, 3);
        Weapon(weapon_rifle_03).Requirement.Set(eItemID.token_weapon_bronze, 25);
        Weapon(weapon_shotgun_02).Requirement.Set(eItemID.token_weapon_bronze, 1);
        var list = WeaponDatas.GetSortedWeaponList().Select(data => data.partType).ToList();
        // Family comes before price: the first shotgun follows the dearest rifle. The turret
        // closes the list, and the rocket is left out of it.
        Assert.Equal([weapon_rifle_03, weapon_rifle_02, weapon_rifle, weapon_shotgun], list[..4]);
        Assert.Equal(weapon_rifle_turret, list[^1]);
        Assert.DoesNotContain(weapon_rocket, list);
    }

    [Fact]
    public void Stepping_through_the_weapons_wraps_around()
    {
        // Stepping forms a ring in which the turret stands between the last minigun and the first
        // rifle, and GetPrevious runs the same ring backwards.
        Assert.Equal(weapon_rifle_turret, WeaponDatas.GetNext(weapon_minigun_03));
        Assert.Equal(weapon_minigun_03, WeaponDatas.GetPrevious(weapon_rifle_turret));
        Assert.Equal(weapon_rifle, WeaponDatas.GetNext(weapon_rifle_turret));
        Assert.Equal(weapon_rifle_turret, WeaponDatas.GetNext(weapon_rocket)); // not in the list: starts over
    }
}
