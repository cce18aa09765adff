/*
 * Exercises the widgets through live screens instead of calling their parts in isolation. A test
 * sets the balances or queues it needs, opens a popup such as Shop, lets coroutines and time run
 * through Do, Screens.Run and Wait, and then reads the visible texts, depths or balances. User and
 * Screens are reached statically, so a step builds on what the steps before it left there. The
 * spotlight tests record depths before lifting anything and compare with them afterwards.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>Prices, rewards, toasts, the spotlight, and widgets that adapt to the window.</summary>
public sealed class WidgetTests : ScreenFixture
{
    /// <summary>
    /// Empty labels are dropped as well as inactive ones, so the expected lists name only what a
    /// player can read.
    /// </summary>
    private static IEnumerable<string> Texts(Node node) =>
        node.AllBelow<Label>(inactiveToo: false).Select(label => label.Text).Where(text => text != "");

    [Theory]
    [InlineData(0, 0, 0, false, "FREE", false)]
    [InlineData(500, 0, 0, false, "500", false)]
    [InlineData(500, 10, 0, false, "10", false)]
    [InlineData(0, 100, 0, false, "100", true)]
    [InlineData(0, 100, 0, true, "FREE", false)]
    [InlineData(0, 0, 4, false, "<color=#B6B6B6>4</color>", true)]
    public void A_price_shows_one_currency_and_whether_it_can_be_paid(
        int coins, int gold, int tokens, bool isFree, string shown, bool isMissing)
    {
        (User.Params[eItemID.coin], User.Params[eItemID.gold], User.Params[eItemID.token_vehicle_bronze]) = (1000, 99, 3);
        // The player owns 1000 coins, 99 gold and 3 tokens. A price of 100 gold or 4 tokens is
        // therefore one too high and makes the button look disabled, while 500 coins with 10 gold
        // shows the gold alone. The free flag overrides even a price that can't be paid.
        var price = ItemRequirement.Init(coins, gold);
        price.Set(eItemID.token_vehicle_bronze, tokens);
        var shop = Open<Shop>();
        shop.buy.Refresh("BUY", price, isFree);
        // Color markup is removed before the comparison, so the words and amounts are what counts
        // here.
        Assert.Equal(["BUY", isMissing ? Util.RemoveColorString(shown) : shown], Texts(shop.buy.Node).Select(Util.RemoveColorString));
        Assert.Equal(isMissing, shop.buy.btn.LooksDisabled);
    }

    [Fact]
    public void A_purchase_pays_once_and_only_for_what_can_still_be_had()
    {
        (User.Params[eItemID.coin], User.Params[eItemID.gold]) = (1000, 5);
        int granted = 0;
        bool isOnSale = true;
        var shop = Open<Shop>();
        shop.buy.Refresh("BUY", ItemRequirement.Init(300, 0), false);
        shop.buy.Tapped(() =>
            new Purchase(ItemRequirement.Init(300, 0), "test") { Button = shop.buy, IsOnSale = () => isOnSale, Grant = () => granted++ }
                .Make());

        // Six quick taps must start one purchase: 1000 - 300 = 700 coins and one grant, although
        // the balance would cover three.
        for (int i = 0; i < 6; i++) Tap(shop.buy.Node);
        Wait(1);
        Assert.Equal((1, 700), (granted, User.Params[eItemID.coin]));

        // The item is taken off sale while the coins fly.
        Tap(shop.buy.Node);
        isOnSale = false;
        Wait(1);
        // The sale is checked again after the tap, so the balance stays at 700 and nothing is
        // granted.
        Assert.Equal((1, 700), (granted, User.Params[eItemID.coin]));

        // A price of 6 against the 5 gold owned must neither pay nor grant.
        Do(new Purchase(6, "test") { Grant = () => granted++ }.Make());
        Assert.Equal((1, 5), (granted, User.Params[eItemID.gold]));
    }

    /// <summary>
    /// The smallest popup that holds a buy button. The field is filled by Layout, so it can be used
    /// only once the screen has been opened.
    /// </summary>
    private sealed class Shop : GUI_Base
    {
        public GUI_BuyButton buy = null!;

        protected override void Layout(Area screen) => Popup(screen, 400, 260, "").BuyButton(out buy);
    }

    [Fact]
    public void A_reward_cell_can_be_filled_with_anything_again_and_again()
    {
        // One cell and one label serve all rewards in turn, so whatever a reward leaves behind
        // would show up in the next.
        var cell = new Node("cell", Screens.Node) { LocalScale = new Vector3(80, 80, 1) }
            .Add(new VQSprite(VQSpriteData.eVQSprite.icon_map));
        var count = new Node("count", Screens.Node).Add(new Label());
        // The order matters: the last entry, a mystery box with the special value -7, is expected
        // to leave the label and the icon of the vipPoint entry before it untouched.
        foreach (var (kind, special, amount, text) in ((eItemID, int, int, string)[])
            [
                (eItemID.coin, 0, 25000, "x25K"),
                (eItemID.vehicle, (int)eVehicle.hotrod, 1, VehicleDatas.GetVehicleDatas(eVehicle.hotrod)!.vehicleName),
                (eItemID.refillStoryEnergy, 0, 3, "MAX"),
                (eItemID.weapon, (int)ePartType.weapon_shotgun, 1, WeaponDatas.GetDatas(ePartType.weapon_shotgun)!.Name),
                (eItemID.vipPoint, 0, 12, "+12"), (eItemID.mysteryBox, -7, 1, "+12"),
            ])
        {
            Screens.SetRewardGUI(new DItem(kind, special), amount, cell, count, null, shortenFormat: true);
            Assert.Equal(text, count.Text);
        }
        Assert.True(cell.IsAlive);
        // The icons replace each other, but the cell must keep the size of 80 it was given.
        Assert.Equal((80, 80), (cell.Node.LocalScale.X, cell.Node.LocalScale.Y));
        Assert.Equal(VQSpriteData.eVQSprite.icon_vip_badge, cell.spriteData);
    }

    [Fact]
    public void New_cars_are_announced_although_the_reward_is_paid_first()
    {
        Do(Screens.GiveReward(new DReward([new(new DItem(eItemID.coin, 0), 5),
            new(new DItem(eItemID.vehicle, (int)eVehicle.hotrod), 1)])), 3);
        // The car is already owned when its announcement opens, so owning it can't be a reason to
        // skip the announcement.
        Assert.True(Screens.GetActualGUI() is GUI_Buy_Car && User.HasVehicle(eVehicle.hotrod));
        Do(Screens.CloseIE<GUI_Buy_Car>(), 4);
        Do(Screens.Get<GUI_GetReward_2D>()!.OnOk(), 3);
        // The whole chain of reward screens must leave the top bar refreshing again, or it would
        // go on showing old amounts.
        Assert.True(GUI_TopBar.IsRefreshingEnabled);
    }

    [Fact]
    public void Toasts_come_one_by_one_and_a_tap_belongs_to_the_one_on_view()
    {
        var toasts = Screens.guiNotification!;
        var trip = new TimerSaveData(eTimerType.explore, 9999, 0, 1, 0, true, 0);
        toasts.AddNotification(trip);
        toasts.AddNotification(trip);
        toasts.AddNotificationVIP(5);
        toasts.AddNotificationVIP(6);
        // Four toasts are added and two are asked for. The second on view is +5 and not the trip
        // again, so an equal trip is queued just once.
        toasts.ShowNotifications();
        toasts.ShowNotifications();
        Wait(1);
        Assert.Equal([Localization.Localize("NOTIFICATION_title_explore"), "+5 VIP POINTS"], Texts(toasts.Node));

        // The next toast takes the place of the closed one, and keeps it for its whole time.
        toasts.CloseNotification();
        toasts.ShowNotifications();
        Wait(4.5f);
        Assert.Equal(["+6 VIP POINTS"], Texts(toasts.Node));
        // Single also proves that only one toast can be tapped at this moment.
        Tap(toasts.Node.AllBelow<TapBox>(inactiveToo: false).Single().Node);
        Assert.Empty(Texts(toasts.Node));
        // Time runs on after the tap, so that anything still pending for the closed toast would
        // turn up in Errors.
        Wait(3);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_popup_has_room_for_one_toast_and_the_others_wait()
    {
        var toasts = Screens.guiNotification!;
        for (int points = 5; points < 8; points++)
        {
            toasts.AddNotificationVIP(points);
            toasts.ShowNotifications();
        }
        Wait(1);
        // Without a popup all three toasts find room at the same time.
        Assert.Equal(3, Texts(toasts.Node).Count());
        Open<Ask>();
        Wait(1);
        // The label size times its scale in the tree is the size on view. It has to stay near 18
        // or above even where toasts are shrunk beside a popup.
        Assert.All(toasts.Node.AllBelow<Label>(inactiveToo: false), label => Assert.InRange(label.Size * label.Node.Scale.Y, 17.9f, 40));
        var seen = new List<string>();
        // One look per second for 20 seconds. None on view is allowed because of the gaps between
        // toasts; Distinct keeps the order of first appearance, so the final check covers the
        // order too.
        for (int i = 0; i < 20; i++)
        {
            Wait(1);
            seen.AddRange(Texts(toasts.Node));
            Assert.InRange(Texts(toasts.Node).Count(), 0, 1);
        }
        Assert.Equal(["+5 VIP POINTS", "+6 VIP POINTS", "+7 VIP POINTS"], seen.Distinct());
    }

    [Fact]
    public void Toasts_wait_for_the_next_screen_while_results_fill_the_window()
    {
        EveryScreen.Show(nameof(GUI_Results_Endurance));
        Wait(3);
        Screens.guiNotification!.AddNotificationVIP(5);
        Screens.guiNotification.ShowNotifications();
        Wait(6);
        Assert.Empty(Texts(Screens.guiNotification.Node));
        // ShowNotifications isn't called again: the waiting toast has to come by itself once the
        // results are gone.
        Screens.CloseImmediate<GUI_Results_Endurance>();
        Wait(1);
        Assert.Equal(["+5 VIP POINTS"], Texts(Screens.guiNotification.Node));
    }

    [Fact]
    public void A_spotlights_text_stands_beside_the_popup_that_it_explains()
    {
        var row = new Node("row", Open<Ask>().btn.Node);
        Do(GUI_MenuHighlight.Open("here", row, 0, new Vector3(0, 120, 0)), 2);
        var text = Screens.Get<GUI_MenuHighlight>()!.Node.AllBelow<TapBox>(inactiveToo: false)
            .Single(static box => box.Node.Name == "go_text");
        // A centred popup of 300 units ends 150 above the middle, so a greater value means that
        // the text clears it.
        Assert.True(EveryScreen.Borders(text)!.Value.Y > 150, "the popup is 300 units high");
    }

    [Fact]
    public void A_spotlight_whose_target_has_gone_ends_its_tutorial()
    {
        var target = Open<Full>().Node;
        var card = new Node("card", target);
        User.ActualTutorialId = MenuTutorial.eID.quest;
        Screens.Run(GUI_MenuHighlight.Open("Tap", card, 0, default));
        // The spotlight must outlast these five seconds, so that its end below can only be due to
        // the destroyed card.
        Wait(5);
        Assert.IsType<GUI_MenuHighlight>(Screens.GetActualGUI());
        card.Destroy();
        Wait(5);
        Assert.IsType<Full>(Screens.GetActualGUI());
        Assert.Equal(MenuTutorial.eID.none, User.ActualTutorialId);
    }

    [Fact]
    public void The_spotlight_lifts_things_and_puts_them_back()
    {
        var ask = Open<Ask>();
        var shop = Open<Shop>();
        float first = ask.btn.Node.Position.Z, second = shop.buy.Node.Position.Z;
        Light("one", ask.btn.Node, shop.buy.Node);
        // A smaller Z is nearer to the viewer, and each target comes forward by 100.
        Assert.Equal((first - 100, second - 100), (ask.btn.Node.Position.Z, shop.buy.Node.Position.Z));
        Light("two", shop.buy.Node);
        // The second call replaces the targets: the first button returns to its depth, while the
        // shop's button stays lifted by 100 and not by 200.
        Assert.Equal((first, second - 100), (ask.btn.Node.Position.Z, shop.buy.Node.Position.Z));
        Tap(ask.btn.Node);
        // The ask button is no longer a target, so the tap must not reach it.
        Assert.Equal(0, ask.answers);
        // Opening any other screen closes the spotlight.
        Open<AskMore>();
        Assert.Equal((first, second, null), (ask.btn.Node.Position.Z, shop.buy.Node.Position.Z, Screens.Get<GUI_MenuHighlight>()));

        void Light(string text, params Node[] targets) => Do(Screens.ShowIE<GUI_MenuHighlight>(text, targets, 1, Vector3.Zero), 2);
    }

    [Fact]
    public void What_the_spotlight_shows_can_still_be_tapped_in_a_window_of_another_shape()
    {
        var ask = Open<Ask>();
        float depth = ask.btn.Node.Position.Z;
        Do(Screens.ShowIE<GUI_MenuHighlight>("here", new[] { ask.btn.Node }, 0, new Vector3(0, 200, 0)), 2);
        Screen.Resize(1024, 768);
        Frames(2);
        Tap(ask.btn.Node);
        Assert.Equal(1, ask.answers);
        Screens.CloseImmediate<GUI_MenuHighlight>();
        // A resize during the lift must not make the lifted depth pass for the button's own, or
        // closing would leave it too far forward.
        Assert.Equal(depth, ask.btn.Node.Position.Z);
    }
}
