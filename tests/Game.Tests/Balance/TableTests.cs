/*
 * Loads the balance tables through the game's own readers and checks what they hold: that upgrades
 * rise, that boxes given by the game exist, and that dearer bounties give more. The readers fill
 * static data such as GameDatas and VehicleDatas, so each test loads what it needs before looking
 * at it, and does not count on another test having run.
 */
using static Sorvik.Game.CGame;

namespace Sorvik.Game.Tests.Balance;

/// <summary>The tables that the game comes with, as its own readers take them.</summary>
public class TableTests : GameFixture
{
    /// <summary>
    /// A reader returns false when it refuses its table. A kind of table without an entry here is
    /// not covered by Every_reader_takes_its_table.
    /// </summary>
    private static readonly Dictionary<eBalanceType, Func<bool>> readers = new()
    {
        [eBalanceType.vehicle] = () => VehicleDatas.datas.TrueForAll(car => car.LoadVehicleDatas()),
        [eBalanceType.weapon] = () => WeaponDatas.datas.TrueForAll(weapon => weapon.LoadWeaponDatas()),
        [eBalanceType.general] = GameDatas.LoadGeneralDatas,
        [eBalanceType.parts] = GameDatas.LoadPartDatas,
        [eBalanceType.bundles] = GameDatas.LoadBundleDatas,
        [eBalanceType.mysteryboxes] = GameDatas.LoadMysteryBoxDatas,
        [eBalanceType.metascore] = Metascore.LoadMetascoreDatas,
        [eBalanceType.vipSystem] = VIPSystem.LoadVipSystemDatas,
        [eBalanceType.quests] = QuestSystem.LoadQuests,
        [eBalanceType.dailyreward] = DailyBonus.LoadDailyRewards,
        [eBalanceType.level] = () => Entries(entry => entry is Level),
        [eBalanceType.challange] = () => Entries(entry => entry is GMChallenge),
        [eBalanceType.endurance] = () => Entries(entry => entry is GMEndurance),
        [eBalanceType.turret] = () => Entries(entry => entry is GMTurret),
    };

    /// <summary>
    /// Stops at the first entry that refuses its balance, so later ones are then not loaded.
    /// </summary>
    private static bool Entries(Predicate<GameMode> which) =>
        MissionSystem.MissionLevels.FindAll(which).TrueForAll(entry => entry.LoadLevelBalance());

    [Fact]
    public void Every_reader_takes_its_table()
    {
        foreach (var (type, read) in readers) Assert.True(read(), $"{type} was refused");
        // Returning true is not enough: nothing may have been added to Errors on the way either.
        Assert.Empty(Errors);
    }

    [Fact]
    public void Upgrades_rise_and_every_evolve_level_has_its_price()
    {
        // The filter itself loads each car just before the loop body sees it, which fills the
        // ladders and prices checked below. A car that fails to load is passed over here and
        // caught by Every_reader_takes_its_table.
        foreach (var car in VehicleDatas.datas.Where(car => car.LoadVehicleDatas()))
        {
            CheckLadder($"{car.vType} fuel", car.fuelUpgradeValues!, car.stockParameters.fuel, car.evolveRequirement.Count);
            CheckLadder($"{car.vType} armor", car.armorUpgradeValues!, car.stockParameters.armor, car.evolveRequirement.Count);
        }
        foreach (var weapon in WeaponDatas.datas.Where(weapon => weapon.visible && weapon.LoadWeaponDatas()))
        {
            CheckLadder($"{weapon.partType} damage", weapon.damageUpgradeValues!, weapon.damageBasicUpgradeValue,
                weapon.evolveRequirement.Count);
            CheckLadder($"{weapon.partType} reload", weapon.cooldownUpgradeValues!, weapon.cooldownBasicUpgradeValue,
                weapon.evolveRequirement.Count);
        }
    }

    private static void CheckLadder(string name, UpgradeLadder<float> ladder, float stock, int evolvePrices)
    {
        // Levels count from 0, so with three evolve prices level 2 must exist and level 3 must
        // not.
        Assert.True(ladder.Has(evolvePrices - 1) && !ladder.Has(evolvePrices), $"{name}: {evolvePrices} evolve prices for other levels");
        // Carried from one level into the next, while the first value of each level is not
        // compared. With a stock of 10, the levels 10, 12, 14 and 14, 16 pass, but 14, 14 as the
        // second level would not.
        float before = stock;
        for (int level = 0; level < evolvePrices; level++)
            foreach (float value in ladder[level].Skip(1))
            {
                Assert.True(value > before, $"{name}: {value} follows {before}");
                before = value;
            }
    }

    [Fact]
    public void The_boxes_that_the_game_gives_by_itself_exist()
    {
        Assert.True(GameDatas.LoadMysteryBoxDatas() && GameDatas.LoadBundleDatas());
        // The second argument of Range is a count, so these are the places 2 to 10.
        Assert.All(Enumerable.Range(2, 9), place => Assert.Equal(DMysteryBox.eType.explorer, GameDatas.GetMysteryBoxData(place)?.Type));
        Assert.NotNull(GameDatas.GetRandomRoadMysteryBoxData());
        Assert.NotNull(GameDatas.GetRandomPVPMysteryBoxData());
        Assert.NotNull(GameDatas.GetRandomDailyRewardMysteryBoxData());
        Assert.NotEmpty(GameDatas.GetStarterBoxData()!.Reward!.Items);
        Assert.All(GameDatas.mysteryBoxes, box => Assert.NotEmpty(box.Items));
    }
    [Fact]
    public void The_bounty_hunter_gives_more_for_more_skulls()
    {
        // The loader takes its text from this field, so it has to be set first.
        GameDatas.bountyBalanceString = Sorvik.Content.BalanceTexts.Read("bounty");
        Assert.True(BountySystem.LoadBountyBalances());
        var offers = Enumerable.Range(1, 28).Select(static id => BountySystem.GetBounty(id)!);
        // Only offers of the same item can be compared by amount.
        foreach (var goods in offers.GroupBy(static offer => offer.Reward!.GetFirstItem().Item))
        {
            var byPrice = goods.GroupBy(static offer => offer.Price!.GetItem(eItemID.bounty_skull_1).Amount)
                .OrderBy(static price => price.Key)
                .Select(static price => price.Select(static offer => offer.Reward!.GetFirstItem().Amount).ToList()).ToList();
            // Pairs each price with the next higher one: the largest amount at the lower price
            // must stay below the smallest at the higher. Amounts of 5 and 6 followed by 7 pass;
            // followed by 6 they fail.
            Assert.All(byPrice.Zip(byPrice.Skip(1)), static pair => Assert.True(pair.First.Max() < pair.Second.Min()));
        }
    }
}
