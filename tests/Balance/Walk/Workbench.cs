/*
 * Simulates how one car or weapon is upgraded, with an evolve level and two value levels inside
 * it. BuyFirst and BuySecond buy the next step of their own value through Buy. When that value has
 * no step left at this evolve level, they fall through to Evolve, which brings the other value up
 * before it pays for the next evolve level. First and Second read the values for the levels
 * reached.
 */
using Sorvik.Game;

namespace Sorvik.Balance;

/// <summary>A car or a weapon on the walk, with the levels that its two upgradable values have reached.</summary>
internal sealed class Workbench(Workbench.Stat first, Workbench.Stat second, List<ItemRequirement> evolving)
{
    internal sealed record Stat(UpgradeLadder<ItemRequirement> Prices, UpgradeLadder<float> Values, float Stock);

    /// <summary>
    /// firstLevel and secondLevel count inside the current evolve level, so they start from 0 again
    /// whenever evolveLevel rises.
    /// </summary>
    private int evolveLevel, firstLevel, secondLevel;

    /// <summary>
    /// First is the fuel and Second the armor. The ! checks nothing at run time, so the car must
    /// come with its ladders.
    /// </summary>
    public static Workbench For(VehicleDatas car) => new(
        new(car.fuelUpgradeRequirement!, car.fuelUpgradeValues!, car.stockParameters.fuel),
        new(car.armorUpgradeRequirement!, car.armorUpgradeValues!, car.stockParameters.armor), car.evolveRequirement);

    public static Workbench For(WeaponDatas gun) => new(
        new(gun.damageUpgradeRequirement!, gun.damageUpgradeValues!, gun.damageBasicUpgradeValue),
        new(gun.cooldownUpgradeRequirement!, gun.cooldownUpgradeValues!, gun.cooldownBasicUpgradeValue), gun.evolveRequirement);

    public double First => first.Values.Value(evolveLevel, firstLevel, first.Stock);
    public double Second => second.Values.Value(evolveLevel, secondLevel, second.Stock);

    private ItemRequirement? NextFirst => first.Prices.NextPrice(evolveLevel, firstLevel);
    private ItemRequirement? NextSecond => second.Prices.NextPrice(evolveLevel, secondLevel);

    public int Upgrades { get; private set; }

    /// <summary>Cash for the cheaper of the next steps, 0 when there is none left.</summary>
    public int NextCash => (NextFirst, NextSecond) switch
    {
        ({ } one, { } other) => Math.Min(one.Get(eItemID.coin), other.Get(eItemID.coin)),
        (null, null) => evolving.ElementAtOrDefault(evolveLevel)?.Get(eItemID.coin) ?? 0,
        var (one, other) => (one ?? other)!.Get(eItemID.coin),
    };

    /// <summary>
    /// True means that some step was paid for, not that First rose: with First at its top, the
    /// money goes into Second or the evolve level.
    /// </summary>
    public bool BuyFirst(Purse purse, int mostCash = int.MaxValue) =>
        NextFirst is { } price ? Buy(price, ref firstLevel, purse, mostCash) : Evolve(purse, mostCash);

    public bool BuySecond(Purse purse, int mostCash = int.MaxValue) =>
        NextSecond is { } price ? Buy(price, ref secondLevel, purse, mostCash) : Evolve(purse, mostCash);

    /// <summary>
    /// The ref lets one method raise any of the three levels. The limit is tested before Pay, so a
    /// step that is too dear leaves the purse alone.
    /// </summary>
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
        if (NextFirst is { } one) return Buy(one, ref firstLevel, purse, mostCash);
        if (NextSecond is { } other) return Buy(other, ref secondLevel, purse, mostCash);
        // Has must come first, because it keeps the last evolve level from reading a further
        // price. From level 0 it asks for level 1 and pays evolving[0].
        if (!first.Values.Has(evolveLevel + 1) || !Buy(evolving[evolveLevel], ref evolveLevel, purse, mostCash)) return false;
        firstLevel = secondLevel = 0;
        return true;
    }
}
