using Sorvik.Game;

namespace Sorvik.Balance;

/// <summary>A car or a weapon on the walk, with the levels that its two upgradable values have reached.</summary>
internal sealed class Workbench(
    UpgradeLadder first, float firstStock, UpgradeLadder second, float secondStock, List<ItemRequirement> evolving)
{
    private int evolveLevel, firstLevel, secondLevel;

    public static Workbench For(VehicleDatas car) => new(
        car.Fuel!, car.stockParameters.fuel, car.Armor!, car.stockParameters.armor, car.evolveRequirement);

    public static Workbench For(WeaponDatas gun) => new(
        gun.Damage!, gun.damageBasicUpgradeValue, gun.Cooldown!, gun.cooldownBasicUpgradeValue, gun.evolveRequirement);

    public double First => first.Value(evolveLevel, firstLevel, firstStock);
    public double Second => second.Value(evolveLevel, secondLevel, secondStock);

    public int Upgrades { get; private set; }

    /// <summary>Cash for the cheaper of the next steps, 0 when there is none left.</summary>
    public int NextCash => (first.NextPrice(evolveLevel, firstLevel), second.NextPrice(evolveLevel, secondLevel)) switch
    {
        ({ } one, { } other) => Math.Min(one.Get(eItemID.coin), other.Get(eItemID.coin)),
        (null, null) => evolving.ElementAtOrDefault(evolveLevel)?.Get(eItemID.coin) ?? 0,
        var (one, other) => (one ?? other)!.Get(eItemID.coin),
    };

    public bool BuyFirst(Purse purse, int mostCash = int.MaxValue) =>
        first.NextPrice(evolveLevel, firstLevel) is { } price ? Buy(price, ref firstLevel, purse, mostCash) : Evolve(purse, mostCash);

    public bool BuySecond(Purse purse, int mostCash = int.MaxValue) =>
        second.NextPrice(evolveLevel, secondLevel) is { } price ? Buy(price, ref secondLevel, purse, mostCash) : Evolve(purse, mostCash);

    private bool Buy(ItemRequirement price, ref int level, Purse purse, int mostCash)
    {
        if (price.Get(eItemID.coin) > mostCash || !purse.Pay(price)) return false;
        level++;
        Upgrades++;
        return true;
    }

    /// <summary>The next evolve level opens when both values are at the top of this one, so what lags behind is bought first.</summary>
    private bool Evolve(Purse purse, int mostCash)
    {
        if (first.NextPrice(evolveLevel, firstLevel) is { } one) return Buy(one, ref firstLevel, purse, mostCash);
        if (second.NextPrice(evolveLevel, secondLevel) is { } other) return Buy(other, ref secondLevel, purse, mostCash);
        if (!first.Has(evolveLevel + 1) || !Buy(evolving[evolveLevel], ref evolveLevel, purse, mostCash)) return false;
        firstLevel = secondLevel = 0;
        return true;
    }
}
