/*
 * PrepareFor buys in a fixed order: a car the stage accepts, the rifle, magazines, then upgrades
 * for as long as the money lasts. Each step passes a sequence of Offers to BuyCheapest, which buys
 * at most one and tells whether it did. The sequences are built afresh for each call, so a
 * purchase shows in the offers of the next round.
 */
namespace Sorvik.Game;

/// <summary>
/// Does before a stage what a player would do in garage and armory, with his own cash and tokens. The stand-ins of the main menu and of
/// the start screen call it, and it goes with them.
/// </summary>
internal static class PitStop
{
    /// <summary>
    /// A null Price marks an offer that can't be bought; BuyCheapest filters it out, so its Deliver
    /// doesn't run.
    /// </summary>
    private sealed record Offer(ItemRequirement? Price, Action Deliver);

    public static void PrepareFor(GameMode stage)
    {
        if (VehicleDatas.GetAvailableCarsForTier(stage.AvailableCarTier).Count == 0) BuyCheapest(CarsFor(stage));
        // The list is fetched again because the line above may have bought a car. An empty list
        // doesn't match the pattern and leaves the selection alone; otherwise the last car in it
        // replaces a selected one that the stage refuses.
        if (VehicleDatas.GetAvailableCarsForTier(stage.AvailableCarTier) is [.., var allowed] &&
            !stage.IsVehicleAvailable(User.SelectedVehicle))
            User.SelectedVehicle = allowed;
        // Comes before the upgrades, since WeaponUpgrades offers nothing for a weapon the user
        // doesn't own.
        BuyCheapest(Rifle());
        User.CheckWeapon();
        // Each round adds one unit of ammo; the loop ends when Magazine offers no more or the
        // price can't be paid.
        while (BuyCheapest(Magazine(stage))) { }
        // Car and weapon share one sequence, so the cheapest upgrade of both goes first.
        while (BuyCheapest(CarUpgrades().Concat(WeaponUpgrades()))) { }
    }

    private static bool BuyCheapest(IEnumerable<Offer> offers)
    {
        var affordable = offers.Where(static offer => offer.Price?.IsProgressCompleted() == true);
        // Compares coins alone: of offers at 300, 200 and 500 the one at 200 is bought, and on a
        // tie the earlier one. MinBy gives null when nothing is affordable, and the false returned
        // then ends the loops in PrepareFor.
        if (affordable.MinBy(static offer => offer.Price!.Get(eItemID.coin)) is not { } cheapest) return false;
        cheapest.Price!.PayRequirement(nameof(PitStop));
        cheapest.Deliver();
        // Payment and delivery have both changed user data, so it has to be saved.
        CGame.needToSaveUserData = true;
        return true;
    }

    private static IEnumerable<Offer> CarsFor(GameMode stage) => VehicleDatas.datas
        .Where(car => stage.IsVehicleAvailable(car.vType) && car.IsUnlocked())
        .Select(static car => new Offer(car.Requirement, () => User.BuyVehicle(car.vType, VehicleSaveData.Stock)));

    private static IEnumerable<Offer> Rifle()
    {
        var rifle = WeaponDatas.GetDatas(ePartType.weapon_rifle)!;
        // Offers nothing once the rifle is owned, or before the level that it requires is
        // completed.
        if (!User.HasWeapon(rifle.partType) && User.IsLevelCompleted(rifle.requiredTier, rifle.requiredLevelId))
            yield return new(rifle.Requirement, () => User.AddWeapon(rifle.partType));
    }

    /// <summary>As many as the stage recommends, and never an empty gun.</summary>
    private static IEnumerable<Offer> Magazine(GameMode stage)
    {
        if (WeaponDatas.GetDatas(User.SelectedWeapon) is not { } weapon) yield break;
        int owned = User.GetAmmo(weapon.collection);
        bool isShort = stage.GetMissionRequirements()
            .Exists(need => need is { rType: RequirementType.ammo, hasRequirement: true } && need.Set(stage));
        // && binds tighter than ||, so an empty gun gets an offer in any case, a short one just
        // below ammoSlotCount. With 4 slots and a shortage, 3 owned gives one more offer and 4
        // gives none.
        if (owned == 0 || isShort && owned < weapon.ammoSlotCount)
            yield return new(ItemRequirement.Init(weapon.GetAmmoPrice(), 0), () => User.AddAmmo(weapon.collection, 1));
    }

    private static IEnumerable<Offer> CarUpgrades()
    {
        // No car upgrades before level 1 of tier1 is completed.
        if (!User.HasVehicle(User.SelectedVehicle) || !User.IsLevelCompleted(eTier.tier1, 1)) yield break;
        var (car, own) = (VehicleDatas.GetVehicleDatas(User.SelectedVehicle)!, User.GetVehicleSaveData(User.SelectedVehicle));
        var (fuel, armor) = (car.fuelUpgradeRequirement?.NextPrice(own.evolveLevel, own.fuelLevel), car.armorUpgradeRequirement?.NextPrice(own.evolveLevel, own.armorLevel));
        yield return new(fuel, () => own.fuelLevel++);
        yield return new(armor, () => own.armorLevel++);
        // Evolving is offered when neither fuel nor armor has a next price. It adds 1 to
        // evolveLevel and puts both levels back to 0, so the next round asks for their prices at
        // the new stage.
        if (fuel == null && armor == null && car.IsEvolveEnabled(own.evolveLevel))
            yield return new(car.GetEvolveRequirement(own.evolveLevel), () =>
                (own.evolveLevel, own.fuelLevel, own.armorLevel) = (own.evolveLevel + 1, 0, 0));
    }

    /// <summary>
    /// Follows the rules of CarUpgrades with damage and cooldown in place of fuel and armor, but
    /// doesn't wait for a completed level.
    /// </summary>
    private static IEnumerable<Offer> WeaponUpgrades()
    {
        if (!User.HasWeapon(User.SelectedWeapon)) yield break;
        var (gun, own) = (WeaponDatas.GetDatas(User.SelectedWeapon)!, User.GetWeaponSaveData(User.SelectedWeapon));
        var (damage, reload) = (gun.damageUpgradeRequirement?.NextPrice(own.evolveLevel, own.damageLevel),
            gun.cooldownUpgradeRequirement?.NextPrice(own.evolveLevel, own.cooldownLevel));
        yield return new(damage, () => own.damageLevel++);
        yield return new(reload, () => own.cooldownLevel++);
        if (damage == null && reload == null && gun.IsEvolveEnabled(own.evolveLevel))
            yield return new(gun.GetEvolveRequirement(own.evolveLevel), () =>
                (own.evolveLevel, own.damageLevel, own.cooldownLevel) = (own.evolveLevel + 1, 0, 0));
    }
}
