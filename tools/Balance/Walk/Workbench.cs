/*
 * Keeps the upgrade state of one car or weapon and buys its next step from a Purse. Both kinds are
 * reduced to two Stats and a list of evolve prices, so Walk handles fuel and armor just like
 * damage and cooldown. BuyFirst and BuySecond pay for a step of their own value, or turn to Evolve
 * when it has none left in the current evolve level.
 */
using Sorvik.Game;

namespace Sorvik.Balance;

/// <summary>A car or weapon of the walk's player, with the levels of its two upgradable values.</summary>
internal sealed class Workbench(Workbench.Stat first, Workbench.Stat second, List<ItemRequirement> evolving)
{
    internal sealed record Stat(UpgradeLadder<ItemRequirement> Prices, UpgradeLadder<float> Values, float Stock);

    /// <summary>
    /// All count from 0. The last two are steps within the current evolve level, not totals.
    /// </summary>
    private int evolveLevel, firstLevel, secondLevel;

    public static Workbench For(VehicleDatas car) => new(
        new(car.fuelUpgradeRequirement!, car.fuelUpgradeValues!, car.stockParameters.fuel),
        new(car.armorUpgradeRequirement!, car.armorUpgradeValues!, car.stockParameters.armor), car.evolveRequirement);

    public static Workbench For(WeaponDatas gun) => new(
        new(gun.damageUpgradeRequirement!, gun.damageUpgradeValues!, gun.damageBasicUpgradeValue),
        new(gun.cooldownUpgradeRequirement!, gun.cooldownUpgradeValues!, gun.cooldownBasicUpgradeValue), gun.evolveRequirement);

    public double First => first.Values.Value(evolveLevel, firstLevel, first.Stock);
    public double Second => second.Values.Value(evolveLevel, secondLevel, second.Stock);

    /// <summary>
    /// Null means that this value has no further step in the current evolve level.
    /// </summary>
    private ItemRequirement? NextFirst => first.Prices.NextPrice(evolveLevel, firstLevel);
    private ItemRequirement? NextSecond => second.Prices.NextPrice(evolveLevel, secondLevel);

    /// <summary>
    /// Evolving counts too, because it also goes through Buy.
    /// </summary>
    public int Upgrades { get; private set; }

    /// <summary>Cash for the cheaper next upgrade or for evolving; 0 when nothing is left to buy.</summary>
    public int NextCash => (NextFirst, NextSecond) switch
    {
        ({ } one, { } other) => Math.Min(one.Get(eItemID.coin), other.Get(eItemID.coin)),
        (null, null) => evolving.ElementAtOrDefault(evolveLevel)?.Get(eItemID.coin) ?? 0,
        var (one, other) => (one ?? other)!.Get(eItemID.coin),
    };

    /// <summary>
    /// True means that something was bought, though not always this value: at its top, the other
    /// one may be raised or the level evolved.
    /// </summary>
    public bool BuyFirst(Purse purse, int mostCash = int.MaxValue) =>
        NextFirst is { } price ? Buy(price, ref firstLevel, purse, mostCash) : Evolve(purse, mostCash);

    public bool BuySecond(Purse purse, int mostCash = int.MaxValue) =>
        NextSecond is { } price ? Buy(price, ref secondLevel, purse, mostCash) : Evolve(purse, mostCash);

    private bool Buy(ItemRequirement price, ref int level, Purse purse, int mostCash)
    {
        // The limit is checked before Pay, which takes the money at once. It covers the cash in
        // the price, not what forging missing tokens adds.
        if (price.Get(eItemID.coin) > mostCash || !purse.Pay(price)) return false;
        level++;
        Upgrades++;
        return true;
    }

    /// <summary>Evolving needs both values at the top of the current level, so the other one is upgraded first.</summary>
    private bool Evolve(Purse purse, int mostCash)
    {
        if (NextFirst is { } one) return Buy(one, ref firstLevel, purse, mostCash);
        if (NextSecond is { } other) return Buy(other, ref secondLevel, purse, mostCash);
        // Has guards the index into the evolve prices at the last level. The price is looked up
        // before Buy raises evolveLevel, so leaving level 0 costs entry 0.
        if (!first.Values.Has(evolveLevel + 1) || !Buy(evolving[evolveLevel], ref evolveLevel, purse, mostCash)) return false;
        firstLevel = secondLevel = 0;
        return true;
    }
}
