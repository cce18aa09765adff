/*
 * Plays the forge through its screens: choosing a recipe, starting, speeding up, unlocking a slot,
 * forging at once and claiming. Prepare sets the wealth, Choose walks from the inventory to the
 * start popup, and Wealth sums up the result in one tuple, so a price taken twice or from the
 * wrong purse shows at once. Taps that cost something are doubled on purpose.
 */
using Sorvik.Engine;
using static Sorvik.Game.eItemID;

namespace Sorvik.Game.Tests;

/// <summary>The forge, by its buttons.</summary>
public sealed class ForgeTests : RewardFixture
{
    private static (int Bronze, int Silver, int Cash, int Gold) Wealth =>
        (User.Params[token_weapon_bronze], User.Params[token_weapon_silver], User.Params[coin], Gold);

    private static GUI_InventoryForgeSlot Slot(int index) => Screens.Get<GUI_Inventory>()!.guiForge.slots[index];

    /// <summary>
    /// Opens the forge by story progress and sets round sums. One silver token takes 10 bronze and
    /// 1000 coins, or 10 bronze and 10 gold when forged at once.
    /// </summary>
    private static void Prepare()
    {
        User.ActualMissionLevel[eTier.tier1] = 20;
        (User.Params[token_weapon_bronze], User.Params[token_weapon_silver], User.Params[coin], User.Params[gold]) = (45, 0, 5000, 100);
    }

    /// <summary>
    /// Finds active buttons only. A hidden or missing one ends the test with an exception, so
    /// looking a button up is itself a check.
    /// </summary>
    private static Node Button(Node place, string name) =>
        place.AllBelow<TapBox>(inactiveToo: false).Find(box => box.Node.Name == name)!.Node;

    /// <summary>Opens the start popup for so many silver tokens, and returns one of its buttons.</summary>
    private static Node Choose(int times, string button)
    {
        Tap(Button(Open<GUI_Inventory>(0).Node, nameof(token_weapon_silver)));
        var popup = Ready<GUI_ForgeStart>().Node;
        Tap(Button(popup, $"times{times}"));
        return Button(popup, button);
    }

    private static void StartForging(int times)
    {
        TapTwice(Choose(times, "btn_forge_start"));
        Ready<GUI_Inventory>();
    }

    [Fact]
    public void Every_price_is_paid_once_under_double_taps()
    {
        Prepare();
        StartForging(3);
        // Three tokens: 45 - 30 bronze and 5000 - 3000 coins. The silver comes with the claim.
        Assert.Equal((15, 0, 2000, 100), Wealth);
        TapTwice(Button(Slot(0).Node, "btnSpeedUpGold"));
        Wait(1);
        Assert.Equal((15, 0, 2000, 90), Wealth);
        // Costs 20 gold and gives the next forging a free slot, as slot 0 still holds its
        // unclaimed tokens.
        TapTwice(Button(Slot(1).Node, "btnUnlockSlot"));
        Wait(1);
        Assert.Equal((15, 0, 2000, 70), Wealth);
        TapTwice(Choose(1, "btn_forge_instant"));
        Ready<GUI_ForgeFinished>();
        Key(Engine.Key.Enter);
        Ready<GUI_Inventory>();
        // The token forged at once takes 10 bronze and 10 gold, no coins, and is paid out
        // directly. Slot 0 adds its three when it is claimed below.
        Assert.Equal((5, 1, 2000, 60), Wealth);
        TapTwice(Button(Slot(0).Node, "btnClaim"));
        Ready<GUI_ForgeFinished>();
        Assert.Equal((5, 4, 2000, 60), Wealth);
        // Both were finished early.
        Assert.Equal(2, AchievementSystem.achievements[eAchievement.UseTimerCards_Level1].currentValue);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_forge_that_ends_during_the_buy_effect_costs_nothing()
    {
        Prepare();
        StartForging(1);
        // The forge has 0.3 seconds left at the tap and finishes by itself within the second that
        // follows, so no gold may be taken.
        Clock.SetDate(User.GetTimerSaveData(eTimerType.forge)!.EndDate.AddSeconds(-0.3));
        Tap(Button(Slot(0).Node, "btnSpeedUpGold"));
        Wait(1);
        Assert.Equal(100, Gold);
        Assert.NotNull(Button(Slot(0).Node, "btnClaim"));
    }

    /// <summary>
    /// One coin or one gold is too little for a single token. With nothing lowered, five tokens
    /// need 50 bronze and only 45 are there.
    /// </summary>
    [Theory]
    [InlineData(coin, 1, "btn_forge_start")]
    [InlineData(gold, 1, "btn_forge_instant")]
    [InlineData(none, 5, "btn_get_more")]
    public void A_shortage_takes_nothing_and_leads_to_its_popup(eItemID lacking, int times, string button)
    {
        Prepare();
        if (lacking != none) User.Params[lacking] = 1;
        // Taken after the purse was lowered, so the comparison shows the effect of the tap alone.
        var before = Wealth;
        Tap(Choose(times, button));
        Ready<GUI_NotEnoughPopup>();
        Assert.Equal(before, Wealth);
        Assert.Null(Screens.Get<GUI_ForgeStart>());
    }

    [Fact]
    public void With_every_slot_busy_a_token_only_says_so()
    {
        Prepare();
        // Slot 1 has not been unlocked, so one forging fills all there is.
        StartForging(1);
        var forge = Screens.Get<GUI_Inventory>()!.Node;
        Tap(Button(forge, nameof(token_weapon_silver)));
        Wait(1);
        Tap(Button(forge, "btnCloseNoSlot"));
        Wait(1);
        Assert.False(forge.FindBelow("goPopupNoSlot")!.ActiveSelf);
        Assert.Null(Screens.Get<GUI_ForgeStart>());
    }

    [Fact]
    public void A_missing_token_opens_its_recipe_once_after_the_explainer()
    {
        Prepare();
        // Makes the explainer appear again, which has to come before the recipe popup.
        Settings.Delete(GUI_NewMenuTutorial.ShownSetting);
        GUI_Inventory.forgeType = token_weapon_silver;
        Screens.Show<GUI_Inventory>(0);
        var explainer = Ready<GUI_NewMenuTutorial>();
        explainer.RunAction(explainer.OnClose);
        Ready<GUI_ForgeStart>();
        Key(Engine.Key.Escape);
        // Leaves time for the recipe to open a second time, which it must not do.
        Wait(2);
        Ready<GUI_Inventory>();
    }

    [Fact]
    public void A_video_cuts_the_time_before_its_reward_is_shown()
    {
        Prepare();
        StartForging(2);
        Screens.Run(Slot(0).OnTimerVideoEnded());
        Assert.InRange(User.GetTimerSaveData(eTimerType.forge)!.GetRechargeCountdown(), 590, 600);
    }

    [Fact]
    public void A_quit_at_any_frame_of_an_instant_forge_loses_nothing() => QuitAtAnyFrame(
        Prepare,
        act: static () => Tap(Choose(2, "btn_forge_instant")),
        finish: static () =>
        {
            // Gold still at 100 means that nothing was paid, so the forging is done again.
            // Otherwise it was paid for, and the tokens are waiting in slot 0.
            if (Gold == 100) Tap(Choose(2, "btn_forge_instant"));
            else Screens.Run(Open<GUI_Inventory>(0).guiForge.slots[0].OnClaim());
        },
        outcome: static () => Wealth);
}
