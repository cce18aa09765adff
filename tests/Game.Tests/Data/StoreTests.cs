/*
 * Covers the economy tables: shop packs, token recipes, video rewards, the forge, star progress
 * and metascore. Most tests change static state, such as a balance string or a User field, run the
 * matching load or update call and then read the result through a getter. Loaded values stay in
 * force until Boot.Start restores the defaults.
 */
using static Sorvik.Game.eItemID;
using static Sorvik.Game.GameDatas;

namespace Sorvik.Game.Tests.Data;

public class StoreTests : GameFixture
{
    /// <summary>
    /// Tokens are not sold in packs, so the lookup gives null and the last row expects no offer.
    /// </summary>
    [Theory]
    [InlineData(coin, 100_000, eIAP.coin_pack_2)]
    [InlineData(coin, 9_000_000, eIAP.coin_pack_4)]
    [InlineData(gold, 100, eIAP.gold_pack_1)]
    [InlineData(gold, 5000, eIAP.gold_pack_4)]
    [InlineData(token_vehicle_gold, 1, null)]
    public void Who_lacks_money_is_offered_the_smallest_pack_that_covers_it(eItemID item, int missing, eIAP? pack) =>
        Assert.Equal(pack, GetIAPDataByValue(item, missing)?.IapID);

    [Fact]
    public void The_general_table_changes_packs_and_recipes_until_the_next_start()
    {
        // Each row is a key and a value. Here 34 sets the first gold pack, 68 the bronze needed
        // for silver, and 72 and 73 the cash and time of the gold recipe; values without a row,
        // such as silver's 2500 and 900, keep their defaults.
        generalBalanceString = "34#300; 68#12; 72#7000; 73#60";
        LoadGeneralDatas();
        Assert.Equal([new(new DItem(gold, 0), 300)], GetIAPData(eIAP.gold_pack_1)!.Reward.Items);
        var silver = GetTokenConvertByItemID(token_weapon_silver)!;
        // The lookup goes by the item produced, so gold finds the silver-to-gold recipe, and
        // bronze finds none because nothing is converted into it.
        var golden = GetTokenConvertByItemID(token_weapon_gold)!;
        Assert.Equal((12, 2500, 900), (silver.ConvertFrom.GetItem(token_weapon_bronze).Amount, silver.PriceCoin, silver.Timer));
        Assert.Equal((DTokenConvert.eType.weapon_silver_to_gold, 7000, 60), (golden.Type, golden.PriceCoin, golden.Timer));
        Assert.Equal(1, golden.ConvertTo.GetFirstItem().Amount);
        Assert.Null(GetTokenConvertByItemID(token_weapon_bronze));

        // A new start discards the loaded values: the pack is back from 300 to 100 and the recipe
        // from 12 to 20.
        Boot.Start();
        Assert.Equal(100, GetIAPData(eIAP.gold_pack_1)!.Reward.GetFirstItem().Amount);
        Assert.Equal(20, GetTokenConvert(DTokenConvert.eType.weapon_bronze_to_silver)!.ConvertFrom.GetFirstItem().Amount);
    }

    /// <summary>
    /// The steps at 150 and 300 runs are inclusive, as 149 against 150 shows.
    /// </summary>
    [Theory]
    [InlineData(149, 500, 3)]
    [InlineData(150, 750, 4)]
    [InlineData(300, 1000, 5)]
    public void Videos_pay_more_to_those_who_played_longer(int runs, int cash, int bars)
    {
        User.PlayCount = runs;
        // Rewards are recalculated only here, so a change of PlayCount needs this call before it
        // shows.
        UpdateVideos();
        Assert.Equal(cash, GetVideo(DVideo.eType.coin)!.Reward.GetFirstItem().Amount);
        Assert.Equal(bars, GetVideo(DVideo.eType.gold)!.Reward.GetFirstItem().Amount);
    }

    [Fact]
    public void The_forge_makes_everything_but_bronze_once_it_is_open()
    {
        Assert.False(IsForgeable(token_vehicle_silver));
        // The forge opens by progress in the first chapter; one stage past the tutorial is enough.
        User.ActualMissionLevel[eTier.tier1] = FORGE_TUTORIAL_LEVEL + 1;
        Assert.True(IsForgeable(token_vehicle_silver));
        Assert.False(IsForgeable(token_vehicle_bronze));
    }

    /// <summary>
    /// The fill is not linear: 15,000 points already give 0.2 of a star, but the full first star
    /// takes 200,000. The tolerance absorbs float rounding.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(7500, 0.1f)]
    [InlineData(15_000, 0.2f)]
    [InlineData(200_000, 1)]
    [InlineData(250_000, 1.1f)]
    [InlineData(1_250_000, 1.9f)]
    [InlineData(2_000_000, 2)]
    public void Stars_fill_with_the_score(int score, float stars) => Assert.Equal(stars, GetStarProgress(score), 1e-5f);

    [Fact]
    public void A_metascore_table_with_a_bad_piece_leaves_the_points_as_they_were()
    {
        Metascore.Instance.AddPoints(eMetascore.Buy_part, 1);
        // An empty last piece, a word and an empty table are each refused whole. Good pieces
        // before the bad one must not be applied either.
        foreach (string damaged in new[] { "1;2;3;", "1;two;3", "" })
        {
            Metascore.balanceString = damaged;
            Assert.False(Metascore.LoadMetascoreDatas());
        }
        Metascore.Instance.AddPoints(eMetascore.Endurance_pos_1, 5);
        // The default rates still hold: one part at 300 and five times 2000 make 10300.
        Assert.Equal(300 + 5 * 2000, User.MetascorePoints);

        // Spaces around numbers are accepted. With only two rates given, Tier_2_levelup earns 2 x
        // 2.5 = 5 and Buy_part nothing, so the total rises from 10300 to 10305.
        Metascore.balanceString = " 10 ; 2.5";
        Assert.True(Metascore.LoadMetascoreDatas());
        Metascore.Instance.AddPoints(eMetascore.Tier_2_levelup, 2);
        Metascore.Instance.AddPoints(eMetascore.Buy_part, 1);
        Assert.Equal(10305, User.MetascorePoints);
    }
}
