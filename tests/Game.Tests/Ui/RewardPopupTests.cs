/*
 * Checks the windows that hand out rewards: the strip of cards in GUI_GetReward_2D, the stage
 * reward in GUI_LevelUp and one large card on its own. The tests open a window through the
 * interface that ScreenFixture builds, then let simulated frames pass with Wait, Key and Tap and
 * read the cards from the node tree. Time moves only in those calls, so the waits decide which
 * moment of the dealing a test sees.
 */
using Sorvik.Engine;
using static Sorvik.Game.eItemID;

namespace Sorvik.Game.Tests;

public sealed class RewardPopupTests : ScreenFixture
{
    /// <summary>
    /// Takes the first kinds across the token families, two pieces of each. If the table held fewer
    /// kinds, the reward would be shorter without an error.
    /// </summary>
    private static DReward Tokens(int kinds) => new(GameDatas.TokensByType.Values.SelectMany(static family => family).Take(kinds)
        .Select(static kind => KeyValuePair.Create(new DItem(kind, 0), 2)));

    /// <summary>
    /// Searched anew at each use, so it follows the window that is open now. With no strip on the
    /// screen it is null and the caller throws.
    /// </summary>
    private static GUI_Crate_Reward Strip => Screens.Node.GetBelow<GUI_Crate_Reward>()!;

    [Fact]
    public void Cards_come_one_by_one_and_only_then_a_tap_closes()
    {
        var reward = Tokens(3);
        // An amount of 0 must get no card: the three positions below leave room for the tokens
        // alone.
        reward.AddItem(new DItem(gold, 0), 0);
        Screens.Show<GUI_GetReward_2D>(reward);
        Wait(1.2f);
        foreach (int dealt in (int[])[0, 1, 2])
        {
            // Each Escape comes before the row is complete and must not close the window. The
            // count is 0, 1 and 2 before the presses and 3 after the loop.
            Assert.Equal(dealt, Strip.Cards.Count);
            Key(Engine.Key.Escape);
            Wait(0.25f);
        }
        Assert.Equal([-160, 0, 160], Strip.Cards.Select(static card => MathF.Round(card.Node.Position.X)));

        Press(new(640, 360));
        Release(new(640, 360));
        Wait(0.5f);
        Assert.Null(Screens.Get<GUI_GetReward_2D>());
    }

    [Fact]
    public void A_long_row_scrolls_its_last_card_into_sight_and_is_not_dealt_twice()
    {
        Screen.Resize(1024, 768);
        Screens.Show<GUI_GetReward_2D>(Tokens(12));
        Wait(6);
        var last = Strip.Cards[11].Node;
        // A card is 160 wide, so a centre 80 times its scale from the right edge means that the
        // last card just touches that edge.
        Assert.Equal(InterfaceSpace.Width / 2f - 80 * last.LocalScale.X, last.Position.X, 1f);
        // The arrow leads back to the others, and doesn't close the popup.
        Tap(Strip.Node.FindBelow("arrowBack")!);
        Wait(1);
        Assert.InRange(Strip.Cards[0].Node.Position.X, -InterfaceSpace.Width / 2f, 0);
        // A popup opens over the strip and closes again. Seven seconds would be enough to deal the
        // row anew, as the first time took less than six, so 12 cards and not 24 prove that it was
        // kept.
        Do(Open<Ask>().OnCloseAction!(), 7);
        Assert.Equal(12, Strip.Node.AllBelow<GUI_Reward_Item>().Count);
    }

    [Fact]
    public void An_empty_crate_can_be_closed()
    {
        var shown = Screens.Run(Screens.ShowReward2D(null, false));
        Wait(1.5f);
        Assert.True(Strip.Node.FindBelow("goNoReward")!.ActiveInTree);
        Key(Engine.Key.Enter);
        Wait(0.5f);
        Assert.True(!shown.IsRunning);
    }

    [Fact]
    public void A_stage_pays_once_and_leaves_cars_to_others()
    {
        var reward = new DReward([new(new DItem(coin, 0), 700), new(new DItem(vehicle, (int)eVehicle.hotrod), 1)]);
        int before = User.Params[coin];
        Screens.Show<GUI_LevelUp>(reward);
        // Each Key runs one frame, so this is a little over a second of hammering on Enter.
        for (int i = 0; i < 70; i++) Key(Engine.Key.Enter);
        Assert.Equal([-80, 80], Screens.Node.AllBelow<GUI_Reward_Item>().Select(static card => MathF.Round(card.Node.Position.X)));
        for (int i = 0; i < 90; i++) Key(Engine.Key.Enter);
        Assert.Null(Screens.Get<GUI_LevelUp>());
        // The 160 presses pay the 700 coins once. The car isn't given, and the reward keeps both
        // entries, so the caller can still hand it out.
        Assert.Equal((before + 700, false, 2), (User.Params[coin], User.HasVehicle(eVehicle.hotrod), reward.Items.Count));
    }

    [Theory]
    [InlineData(coin, 3, "RewardItemCards/RewardItemCardParticle_1")]
    [InlineData(energy_pvp, 10, "RewardItemCards/RewardItemCardParticle_3")]
    [InlineData(token_weapon_gold, 9, "RewardItemCards/RewardItemCardParticle_2")]
    [InlineData(vipPoint, 0, null)]
    public void A_large_card_sparkles_as_its_kind_does(eItemID kind, int background, string? particle)
    {
        var card = GUI_RewardItemCard.InstantiateCardForReward(kind);
        card.Set(new DItem(kind, 0), 0, true, true, GUI_RewardItemCard.eRewardItemParticleType.special);
        Wait(0.4f);
        var sparks = card.Node.GetBelow<Burst>();
        // For vipPoint there is no burst, and both sides become (null, false).
        Assert.Equal((particle, particle != null), (sparks?.Node.Parent!.Name, sparks is { IsPlaying: true }));
        Assert.Equal(("Reward_Item_Card_Background_" + background, false), (card.card.Material!.Name, card.lbl_count.Node.ActiveInTree));
        Assert.Empty(Errors);
    }
}
