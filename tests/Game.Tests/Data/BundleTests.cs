/*
 * Loads a small table of bundles and chained special offers and checks what is on sale at a given
 * moment. The constructor sets the clock to noon before it loads, because the first offer starts
 * at the time of loading. After that the tests move the clock or the stored start time, and go
 * along the chain with SetNextSpecialOffer. Which offer is current and when it began is static
 * state that survives another load, and the tests of expired offers rely on that.
 */
using Sorvik.Engine;
using static Sorvik.Game.eItemID;
using static Sorvik.Game.GameDatas;

namespace Sorvik.Game.Tests.Data;

public class BundleTests : GameFixture
{
    private static readonly DateTime noon = new(2030, 6, 1, 12, 0, 0);

    /// <summary>Offers of 48 hours: 1 leads to 2 or 3, 3 ends the chain, 2 repeats itself.</summary>
    private static void Load()
    {
        // The bar splits the text into bundles and their contents. In an offer's row the fourth
        // cell names the successor after a purchase, the fifth the one without: 1 leads to 2 when
        // bought, else to 3. A 0 repeats the offer and -1 ends the chain.
        bundleString = """
            1#First#32#2#3#50#0#48#1#1; 2#Greater#22#0#3#50#0#48#1#1; 3#Smaller#31#1#-1#50#0#48#1#1;
            10#Pack#25#0#0#276#2030-06-01#0#3#1; 11#Weekend#40#0#0#20#2030-06-01 10:00#24#3#1;
            12#Off#40#0#0#20#0#0#3#0; 13#No such day#40#0#0#20#soon#24#3#1;
            14#The first car#31#0#0#20#0#0#3#1|
            10#2#2#7#1#0; 10#1#1#0#100#1; 10#1#1#0#50#1; 99#1#1#0#100#1; 11#1#0#0#100#1; 14#2#2#2#1#0;
            """;
        Assert.True(LoadBundleDatas());
    }

    public BundleTests()
    {
        Clock.SetDate(noon);
        Load();
        // Drops the messages of loading, so that a test sees only those it causes itself.
        Errors.Clear();
    }

    [Fact]
    public void The_table_makes_three_kinds_of_bundles()
    {
        // Bundle 13 is missing because 'soon' is not a date. Bundle 12 is switched off but still
        // in the list.
        Assert.Equal([1, 2, 3, 10, 11, 12, 14], bundles.Select(bundle => bundle.SpecialID));
        Assert.Equal((typeof(DBundle), typeof(DBundleTimeLimited)), (GetBundleData(10)!.GetType(), GetBundleData(11)!.GetType()));
        // Two rows of gold for bundle 10 are added up: 100 + 50 = 150.
        Assert.Equal((100, 150), (GetBundleData(10)!.VipTier, GetBundleData(10)!.Reward!.GetItemAmount(new DItem(gold, 0))));
        Clock.SetDate(noon.AddSeconds(1)); // at its very first moment an offer is not on sale yet
        Assert.Equal([1, 10, 11], GetAvailableBundles().Select(bundle => bundle.SpecialID)); // 14 holds a car that every player has
        Assert.Equal([10], GetBundleDatasByReward([gold]).Select(bundle => bundle.SpecialID));
        // Without a filter the caller gets the list itself and not a copy, so changing the result
        // would change the table.
        Assert.Same(bundles, GetBundleDatasByReward(null));

        // A row that is too short makes the load fail, and the seven bundles loaded before remain.
        bundleString = "1#First";
        Assert.False(LoadBundleDatas());
        Assert.Equal(7, bundles.Count);
    }

    [Fact]
    public void Dearer_bundles_bring_more_vip_points()
    {
        Assert.Equal(300, GetBundleData(3)!.GetVipPoint());
        Assert.Equal(495003, GetBundleData(10)!.GetVipPoint(), 1f);
        Assert.Equal(20288, GetIAPData(eIAP.coin_pack_2)!.GetVipPoint(), 1f);
    }

    [Fact]
    public void Only_the_current_offer_is_on_sale_and_a_buyer_gets_the_greater_one_next()
    {
        var first = GetCurrentSpecialOffer()!;
        Assert.Equal(48 * 3600, first.GetRechargeCountdown());
        // An hour has to pass because an offer is not yet on sale at the moment it starts.
        Clock.SetDate(noon.AddHours(1));
        Assert.Equal([first], GetSpecialOffersForShop());

        SetNextSpecialOffer(GetSpecialOfferByID(3), bought: false); // not its turn
        SetNextSpecialOffer(first, bought: true);
        Clock.SetDate(noon.AddHours(5));
        Assert.Equal([GetSpecialOfferByID(2)!], GetSpecialOffersForShop());

        // The greatest offer has no successor, so it starts again.
        SetNextSpecialOffer(GetCurrentSpecialOffer(), bought: true);
        Assert.Equal((2, 48 * 3600), (CurrentSpecialOfferID, GetCurrentSpecialOffer()!.GetRechargeCountdown()));

        // Not bought, 2 leads to 3, and 3 leads to -1, where no offer is left.
        SetNextSpecialOffer(GetCurrentSpecialOffer(), bought: false);
        SetNextSpecialOffer(GetCurrentSpecialOffer(), bought: false);
        Assert.Equal(-1, CurrentSpecialOfferID);
        Assert.Null(GetCurrentSpecialOffer());
    }

    [Fact]
    public void An_offer_that_ended_meanwhile_comes_back_once_for_ten_minutes()
    {
        // Begun 20 hours ago, the offer has 48 - 20 = 28 hours left.
        SpecialOfferStartTimeTicks = noon.AddHours(-20).Ticks;
        InitCurrentSpecialOfferAvailability();
        Assert.Equal(28 * 3600, GetCurrentSpecialOffer()!.GetRechargeCountdown());

        // Only five minutes are left, and loading raises them to 600 seconds. That chance is used
        // up then, so the next load goes on to offer 3 with its full 48 hours.
        SpecialOfferStartTimeTicks = noon.AddHours(-48).AddMinutes(5).Ticks;
        Load();
        Assert.Equal((1, 600), (CurrentSpecialOfferID, GetCurrentSpecialOffer()!.GetRechargeCountdown()));
        Assert.True(GetCurrentSpecialOffer()!.IsAvailable());
        Load();
        Assert.Equal((3, 48 * 3600), (CurrentSpecialOfferID, GetCurrentSpecialOffer()!.GetRechargeCountdown()));

        // The new one has its own ten minutes.
        SpecialOfferStartTimeTicks = noon.AddDays(-30).Ticks;
        InitCurrentSpecialOfferAvailability();
        Assert.Equal((3, 600), (CurrentSpecialOfferID, GetCurrentSpecialOffer()!.GetRechargeCountdown()));
    }

    [Fact]
    public void A_clock_that_was_put_back_does_not_hide_the_offer()
    {
        // A start one year ahead would keep the offer off sale for that year. The check has to
        // pull the start back, and one second later the offer can be bought.
        SpecialOfferStartTimeTicks = noon.AddYears(1).Ticks;
        InitCurrentSpecialOfferAvailability();
        Clock.SetDate(noon.AddSeconds(1));
        Assert.True(GetCurrentSpecialOffer()!.IsAvailable());
    }
}
