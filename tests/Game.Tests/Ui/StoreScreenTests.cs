/*
 * Plays through the store, the cards of opened boxes, the shortage popup, the bounty stall,
 * special offers and flash sales, then compares the balances in User with exact sums. A typical
 * test sets its balances, gets a tile from TileOf, starts an opening by tap or coroutine, and
 * calls Dealt before it touches a button of the reward screen. User, Screens and GameDatas are
 * static and shared by all steps of a test, so amounts must be set before the screen that spends
 * them is used. Where a box deals random tokens, tests compare with a range or a count taken
 * beforehand.
 */
using Sorvik.Engine;
using static Sorvik.Game.eItemID;

namespace Sorvik.Game.Tests;

/// <summary>What the store, the opening of crates and the bounty hunter take and give.</summary>
public sealed class StoreScreenTests : RewardFixture
{
    /// <summary>The cheapest box: 3 gold for some bronze tokens.</summary>
    private const int OddsAndEnds = 14, NeverSold = 21;

    /// <summary>
    /// Adds up only the first token of each family; other members dealt by a box don't count here.
    /// Tests therefore use it with boxes that deal those first tokens, and mostly as a difference.
    /// </summary>
    private static int Tokens => GameDatas.TokensByType.Values.Sum(static family => User.Params[family[0]]);

    /// <summary>
    /// Shows the store anew on each call, with null as the item filter so that no box is left out
    /// for its contents.
    /// </summary>
    private static GUI_Store_MysteryBox_Pack TileOf(int box)
    {
        Do(Screens.ShowStore(GUI_Store.eOpenType.chests, null));
        return Ready<GUI_Store>().mysteryScrollList.Find(tile => tile.SpecialID == box)!;
    }

    /// <summary>
    /// Taps twice on purpose: each test that presses a named button this way also proves that the
    /// second tap isn't paid for. Calls that pass a Node bind to another overload, not to this one.
    /// </summary>
    private static void Tap(GUI_Base screen, string button) => TapTwice(screen.Node.FindBelow(button)!);

    /// <summary>Ten cards take longer than <see cref="RewardFixture.Ready{T}"/> waits.</summary>
    private static GUI_GetReward Dealt()
    {
        Wait(3);
        return Ready<GUI_GetReward>();
    }

    /// <summary>
    /// Ten boxes at 3 gold cost 30, so 100 falls to 70, and ten boxes hold at least 20 tokens.
    /// Price, tokens and VIP points must change together, or a quit between two frames would save
    /// half a purchase.
    /// </summary>
    [Fact]
    public void Boxes_are_paid_opened_and_credited_in_one_frame()
    {
        User.Params[gold] = 100;
        var tile = TileOf(OddsAndEnds);
        var states = new HashSet<(int, bool, float)>();
        Screens.Run(tile.OnOpenMore(10));
        // The body runs before Frames(1), so the first sample is taken before any further frame.
        // The set merges equal samples; a half-done state such as (70, false, 0) would stay as a
        // second entry and fail Assert.Single.
        for (int frame = 0; frame < 400; frame++, Frames(1)) states.Add((Gold, Tokens >= 20, User.VIPPoints));
        // Frames before the payment may show the untouched state. Remove does nothing if it was
        // never seen.
        states.Remove((100, false, 0));
        Assert.Equal((70, true, 30 * VIPSystem.VIP_POINTS_PER_GOLD), Assert.Single(states));

        // Again for gold, tapped twice; OK announces the points of both without paying them once more.
        Tap(Dealt(), "btn_openForGold");
        // The second ten cost another 30 gold: 70 falls to 40, and the points stand for 60 gold in
        // all. A double tap that paid twice would leave 10.
        Tap(Dealt(), "btn_ok");
        Assert.Equal((40, 60 * VIPSystem.VIP_POINTS_PER_GOLD), (Gold, User.VIPPoints));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The 3 gold pay for exactly one box, so a second payment or a lost one shows up in the
    /// outcome, which holds price, tokens and points together.
    /// </summary>
    [Fact]
    public void A_quit_during_an_opening_loses_nothing_and_pays_nothing_twice() => QuitAtAnyFrame(
        prepare: static () => User.Params[gold] = 3,
        act: static () =>
        {
            var tile = TileOf(OddsAndEnds);
            // Seeded right before the tap, so each run deals the same cards and the token counts
            // can be compared, whatever was drawn while the store opened.
            Rng.Game.Seed(4);
            Tap(tile.btnOpen.Node);
        },
        finish: static () => { },
        outcome: static () => (Gold, Tokens, User.VIPPoints));

    [Fact]
    public void No_more_boxes_are_opened_for_free_than_are_owned()
    {
        User.Params[gold] = 100;
        User.SetMysteryBox(OddsAndEnds, 5);
        Do(TileOf(OddsAndEnds).OnOpen(3));
        Tap(Dealt(), "btn_openForFree");
        // Of 5 owned boxes 3 are open, so the free button may open only the 2 that are left, not 3
        // again.
        Assert.Contains(Dealt().Node.AllBelow<Label>(), static label => label.Node.Name == "lblCrateCount" && label.Text == "x2");
        Tap(Dealt(), "btn_ok");
        Assert.Equal(0, User.GetMysteryBox(OddsAndEnds));

        User.SetMysteryBox(OddsAndEnds, 1);
        int before = Tokens;
        // Ten are asked for and one is owned: one card is dealt, and the other nine are neither
        // opened nor charged, so the 100 gold stay.
        Do(TileOf(OddsAndEnds).OnOpen(10));
        Assert.Single(Dealt().Cards);
        Assert.InRange(Tokens - before, 2, 15);
        Assert.Equal((0, 100, 0), (User.GetMysteryBox(OddsAndEnds), Gold, User.VIPPoints));
    }

    [Fact]
    public void A_box_that_is_not_sold_cannot_be_opened_again_for_its_price_of_nothing()
    {
        User.SetMysteryBox(NeverSold, 1);
        Tap(TileOf(NeverSold).btnOpenAll.Node);
        // The only owned box is used up and there is no price to charge, so neither the free nor
        // the gold button may be active. Inactive buttons are skipped, since they can't be tapped.
        Assert.Equal(["btn_ok"], Dealt().Node.AllBelow<Button>(inactiveToo: false).Select(static button => button.Node.Name));
    }

    [Theory]
    [InlineData(token_vehicle_upgrade_bronze, 7)]
    [InlineData(token_vehicle_bronze, 15)]
    [InlineData(token_vehicle_silver, 4)]
    public void The_tutorials_free_box_covers_the_shortage_and_gives_no_vip_points(eItemID token, int missing)
    {
        User.RemoveTutorial(MenuTutorial.eID.mysterybox);
        // With no gold at all, the box can only be opened if the tutorial really gives it away.
        User.Params[gold] = 0;
        Do(GUI_NotEnoughPopup.Open(token, missing), 2);
        Tap(Screens.Get<GUI_NotEnoughPopup>()!.GetMysteryBox()!.btnGoThere.Node);
        Wait(3);
        var store = Screens.Get<GUI_Store>()!;
        // The popup passes the missing token on as the store's filter, so each tile still listed
        // must be able to deal it.
        Assert.All(store.goScrollListMysteryItems, tile => Assert.Contains(tile.mysteryBox.Items, entry => entry.Item.ItemID == token));
        Tap(store.goScrollListMysteryItems[0].btnOpen.Node);
        Tap(Dealt(), "btn_ok");
        Wait(2);
        Assert.IsType<GUI_MenuHighlight>(Screens.GetActualGUI());
        Tap(store.btn_back.Node);
        Wait(2);
        // The box deals exactly the shortage, 7, 15 or 4, and not a random amount. The tutorial
        // counts as completed only after the way back from the store, so that is checked last.
        Assert.Equal((missing, 0, 0), (User.Params[token], Gold, User.VIPPoints));
        Assert.True(User.IsCompletedTutorial(MenuTutorial.eID.mysterybox) && Screens.GetActualGUI() is Full && !IsBlack);
    }

    [Fact]
    public void A_filter_that_no_box_matches_shows_them_all_with_the_owned_ones_first()
    {
        User.SetMysteryBox(16, 1);
        // Nothing listed deals bounty_skull_2. Instead of an empty store the whole list is
        // expected, with box 16 in front because one is owned, although its number is higher than
        // 14.
        Do(Screens.ShowStore(GUI_Store.eOpenType.chests, [bounty_skull_2]));
        var listed = Ready<GUI_Store>().goScrollListMysteryItems.Select(static tile => tile.SpecialID).ToList();
        Assert.Equal([16, OddsAndEnds], listed[..2]);
        Assert.Equal(GameDatas.mysteryBoxes.Count(static box => box.IsAvailable()), listed.Count);
    }

    [Fact]
    public void A_toast_covers_neither_the_back_button_nor_a_box()
    {
        Screen.Resize(1024, 768);
        TileOf(OddsAndEnds);
        var store = Ready<GUI_Store>();
        Screens.guiNotification!.AddNotificationVIP(5);
        Screens.guiNotification.ShowNotifications();
        Wait(1);
        var (toast, back, boxes) = (BordersOf(Screens.guiNotification.Node), BordersOf(store.btn_back.Node),
            BordersOf(store.mysteryScrollList.Node));
        // Two rectangles are apart as soon as they are clear of each other on one axis: the toast
        // begins past the button's far edge in X and past the list's far edge in Y.
        Assert.True(toast.X > back.Z && toast.Y > boxes.W, $"{toast} {back} {boxes}");

        // Measures the first TapBox below the node, so the areas that take taps are compared, not
        // the pictures.
        static System.Numerics.Vector4 BordersOf(Node node) => EveryScreen.Borders(node.GetBelow<TapBox>()!)!.Value;
    }

    /// <summary>
    /// Silver is rare beside gold of the weapon family, but not beside gold of its own. Bronze
    /// isn't rare even as the only token in the bag, and gold the currency belongs to no such
    /// family.
    /// </summary>
    [Theory]
    [InlineData(token_vehicle_silver, token_weapon_gold, true)]
    [InlineData(token_vehicle_silver, token_vehicle_gold, false)]
    [InlineData(token_vehicle_gold, coin, true)]
    [InlineData(token_vehicle_bronze, coin, false)]
    [InlineData(gold, coin, false)]
    public void Only_the_best_token_of_a_family_is_dealt_as_rare(eItemID kind, eItemID beside, bool isRare) =>
        Assert.Equal(isRare, GUI_GetReward.IsRare(kind, GameDatas.Bag((kind, 1), (beside, 1))));

    /// <summary>
    /// The same product has the same price, so 104 gold against 100 is 4 percent more, which is cut
    /// to 0 and not rounded up to 5. A product that isn't a gold pack gets 0 however much gold it
    /// holds.
    /// </summary>
    [Theory]
    [InlineData(eIAP.gold_pack_2, 550, 5)]
    [InlineData(eIAP.gold_pack_1, 104, 0)]
    [InlineData(eIAP.noAds, 900, 0)]
    public void A_packs_badge_is_cut_to_steps_of_five(eIAP product, int amount, int percent) => Assert.Equal(percent,
        GUI_Store_IAP_Pack.MoreValue(new DIAP(product, "", GameDatas.Bag(gold, amount), 1),
            new DIAP(eIAP.gold_pack_1, "", GameDatas.Bag(gold, 100), 1)));

    [Fact]
    public void A_price_in_money_only_leads_to_an_explanation()
    {
        // Copies the values, since User.Params itself goes on changing; the comparison at the end
        // then covers all balances, not just gold.
        int[] before = [.. User.Params.Values];
        Do(Screens.ShowStore(GUI_Store.eOpenType.golds, null));
        Tap(Ready<GUI_Store>().Node.GetBelow<GUI_Store_IAP_Pack>(inactiveToo: false)!.btn.Node);
        Ready<GUI_InfoPopup>();
        // The first explanation must be gone, or the second Ready would find it and prove nothing
        // about the offer.
        Key(Engine.Key.Escape);
        Do(OfferPopup.Open(GameDatas.GetSpecialOfferByID(1)!, isFlashSale: false), 2);
        Tap(Ready<GUI_SpecialOffer_Mix>(), "btn_buy");
        Ready<GUI_InfoPopup>();
        Assert.Equal(before, User.Params.Values);
        Assert.Equal(0, User.VIPPoints);
    }

    [Fact]
    public void Two_bounties_that_can_lie_side_by_side_never_share_a_picture()
    {
        Do(GUI_Bounty.Open(), 2);
        var card = Ready<GUI_Bounty>().guiBounties[0];
        var seen = new Dictionary<Still, DBounty>();
        // Asks for the numbers 1 to 100; OfType drops those for which there is no bounty.
        foreach (var offer in Enumerable.Range(1, 100).Select(BountySystem.GetBounty).OfType<DBounty>())
        {
            card.Refresh(offer);
            var picture = Assert.Single(card.Node.AllBelow<StillPicture>(), static picture => picture.Still != null).Still!;
            // TryAdd fails when the picture was seen before. Two bounties may share one only if
            // they have the same DisplayOrder.
            if (!seen.TryAdd(picture, offer)) Assert.Equal(seen[picture].DisplayOrder, offer.DisplayOrder);
        }
        // Guards against an empty proof: if hardly any bounty were found, the loop would pass
        // without comparing anything.
        Assert.True(seen.Count > BountySystem.BOUNTY_COUNT);
    }

    [Fact]
    public void A_double_tap_trades_one_bounty_and_pays_for_one_refresh()
    {
        (User.Params[bounty_skull_1], User.Params[gold]) = (30, 3 * GameDatas.BOUNTY_SHOP_REFRESH_GOLD);
        Do(GUI_Bounty.Open(), 2);
        var stall = Ready<GUI_Bounty>();
        TapTwice(stall.guiBounties[0].btn_buy.Node);
        CloseReward();
        TapTwice(stall.guiBounties[2].btn_buy.Node);
        // Two cards were double-tapped, and together they took 10 of the 30 skulls.
        Assert.Equal(20, User.Params[bounty_skull_1]);

        // An hour later the countdown is no longer full, so finding it at BOUNTY_SHOP_REFRESH_TIME
        // afterwards proves that the refresh restarted it. Gold for three refreshes was given and
        // two must remain.
        Clock.SetDate(Noon.AddHours(1));
        Tap(Ready<GUI_Bounty>(), "btnTimerRefresh");
        Assert.Equal(2 * GameDatas.BOUNTY_SHOP_REFRESH_GOLD, Gold);
        Assert.Equal(GameDatas.BOUNTY_SHOP_REFRESH_TIME, User.GetTimerSaveData(eTimerType.bounty)!.GetRechargeCountdown(), 1.0);
    }

    [Theory]
    [InlineData(coin, "pGoStory", "GUI_Story")]
    [InlineData(coin, "pGoStoreCoins", "GUI_Store")]
    [InlineData(gold, "pGoStoreGold", "GUI_Store")]
    [InlineData(gold, "pGoSpecialOffer", "GUI_SpecialOffer_Mix")]
    [InlineData(token_vehicle_upgrade_silver, "pGoForge", "GUI_Inventory")]
    [InlineData(token_vehicle_upgrade_silver, "pGoStoreChest", "GUI_Store")]
    [InlineData(token_vehicle_upgrade_silver, "pGoScavenge", "GUI_ScavengeStart_Popup")]
    [InlineData(token_vehicle_upgrade_silver, "pGoChallenge", "GUI_Challenge")]
    [InlineData(bounty_skull_1, "pGoTurret", "GUI_Turret")]
    [InlineData(mysteryBox, "pGoBounty", "GUI_Bounty")]
    public void Each_row_of_the_not_enough_popup_leads_to_its_screen(eItemID item, string row, string screen)
    {
        CGame.Level = CGame.eLevel.Garage;
        Workshop.RewardScreens.OpenEverything();
        GameDatas.ListSpecialOffers();
        User.Params[bounty_skull_1] = 1000;
        Do(GUI_NotEnoughPopup.Open(item, 5000));
        Tap(Ready<GUI_NotEnoughPopup>().Rows.First(way => way.Node.Name == row).btnGoThere.Node);
        Wait(4);
        Assert.Contains(screen, Screens.guis.Select(static open => open.GetType().Name));
        // Arriving isn't enough: the popup must be closed, input enabled and the black lifted, or
        // the player would be stuck on the new screen.
        Assert.True(Screens.Get<GUI_NotEnoughPopup>() == null && Screens.IsInputEnabled() && !IsBlack);
    }

    [Fact]
    public void Nothing_in_a_store_over_the_revive_offer_leads_away_from_the_unpaid_run()
    {
        Workshop.RewardScreens.OpenEverything();
        User.Params[bounty_skull_1] = 1000;
        Do(GUI_Revive.Open(0, GameDatas.REVIVE_GOLD_1, GameLogic.eState.endedFuel));
        Do(Screens.ShowStore(GUI_Store.eOpenType.golds, null));
        var bar = Screens.guiTopBar!;
        foreach (var button in (Node[])[bar.btnMainMenu, bar.btnGarage, bar.btnWeapons, bar.btnMore, bar.btn_profile_pic,
            bar.btn_vip, bar.btn_tokens])
        {
            // The store must still be on top after each button, since leaving it would abandon the
            // revive offer below.
            Tap(button);
            Wait(1);
            Assert.IsType<GUI_Store>(Screens.GetActualGUI());
        }

        // Stages and bounties pay in boxes; the way back from their screens leads to the hub.
        Do(GUI_NotEnoughPopup.Open(mysteryBox, 1));
        Assert.DoesNotContain(Ready<GUI_NotEnoughPopup>().Rows, static row => row is GUI_NotEnoughBounty or GUI_NotEnoughGameMode);

        // Counter-check: with the revive offer gone, the same store shows the menu of the top bar
        // again.
        Screens.CloseAllImmediate();
        Do(Screens.ShowStore(GUI_Store.eOpenType.golds, null));
        Assert.True(bar.goMenu.ActiveInTree);
    }

    [Fact]
    public void A_video_ends_and_time_goes_on_even_under_another_menu()
    {
        bool isWatched = false;
        Do(GUI_Sponsor.Open(() => isWatched = true));
        VIPSystem.Announce(25);
        Wait(1);
        // Like the top bar, the toast leads past no popup that is still open.
        Tap(Screens.guiNotification!.Node.FindBelow("bgr")!);
        Assert.False(GUI_CrossFader.IsFading);

        // Lays a full screen over the running video. The callback must still come, the video must
        // close itself, and Clock.Delta above 0 shows that time isn't left standing.
        Open<OtherFull>();
        Wait(6);
        Assert.True(isWatched && Screens.Get<GUI_Sponsor>() == null && Clock.Delta > 0);
    }

    [Fact]
    public void The_tutorials_gift_is_one_box_and_all_others_have_their_price()
    {
        User.RemoveTutorial(MenuTutorial.eID.mysterybox);
        var tile = TileOf(OddsAndEnds);
        User.ActualTutorialId = MenuTutorial.eID.mysterybox;
        MenuTutorial.MysteryBoxTutorialReward = GameDatas.Bag(token_vehicle_bronze, 2);
        tile.SetFree();
        (User.Params[gold], int before) = (1000, Tokens);
        // A thousand boxes at 3 gold would cost 3000, more than the 1000 at hand. The gift ignores
        // the count: one box worth 2 to 15 tokens, no gold taken, no points.
        Do(tile.OnOpenMore(1000));
        Assert.Equal((1000, 0), (User.Params[gold], User.VIPPoints));
        Assert.InRange(Tokens - before, 2, 15);

        Tap(Dealt(), "btn_ok");
        Assert.Equal(MenuTutorial.eID.mysterybox, User.ActualTutorialId);
        // The tutorial is still running here, yet the gift is used up, so this box is paid for and
        // earns points.
        Do(tile.OnOpen(1));
        Assert.True(User.Params[gold] < 1000 && User.VIPPoints > 0);
    }

    [Fact]
    public void Flash_sales_alternate_with_pauses_and_never_repeat_a_bundle()
    {
        // A countdown of -1 means that no sale is planned, as long as the switch is off.
        Assert.Equal(-1, FlashSaleManager.Instance.GetRechargeCountdown());
        GameDatas.USE_FLASH_SALE = true;
        FlashSaleManager.Setup();
        var sales = FlashSaleManager.Instance;
        // A SpecialID of -1 marks a pause; the manager starts with one, as long as the start
        // delay.
        Assert.Equal((-1, GameDatas.FLASH_SALE_START_DELAY), (sales.SpecialID, (int)Math.Round(sales.GetRechargeCountdown())));
        // Each round goes through one sale and one pause. The sale must differ from the one before
        // and from the special offer now on show.
        for (int round = 0, last = -1; round < 30; round++)
        {
            NextPhase();
            Assert.DoesNotContain(sales.SpecialID, (int[])[-1, last, GameDatas.CurrentSpecialOfferID]);
            Assert.Equal(GameDatas.FLASH_SALE_DURATION, sales.GetRechargeCountdown(), 1.0);
            last = sales.SpecialID;
            NextPhase();
            Assert.Equal((-1, GameDatas.FLASH_SALE_COOLDOWN), (sales.SpecialID, (int)Math.Round(sales.GetRechargeCountdown())));
        }

        var cheaper = FlashSaleManager.CopyBundle(new DBundle(1, "", 30, eIAP.bundle_tier_20, 0, 0, true), Noon, Noon, discountLevel: 2)!;
        Assert.Equal((eIAP.bundle_tier_10, 36), (cheaper.IAP, cheaper.Sale));

        void NextPhase()
        {
            // Ends the phase at once instead of waiting out its hours; the frames let the manager
            // move on to the next.
            sales.CompleteTimer();
            Frames(2);
        }
    }

    [Fact]
    public void The_chain_of_special_offers_shows_each_once_and_ends()
    {
        GameDatas.ListSpecialOffers();
        var seen = new List<int>();
        // Declining an offer leads to the next until none is left. The limit of 20 turns a chain
        // that runs in circles into a failed comparison instead of an endless loop.
        for (; GameDatas.GetCurrentSpecialOffer() is { } offer && seen.Count < 20; GameDatas.SetNextSpecialOffer(offer, bought: false))
            seen.Add(offer.SpecialID);
        Assert.Equal(GameDatas.GetAllSpecialOffer().Select(static offer => offer.SpecialID), seen);
    }
}
