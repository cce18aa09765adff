/*
 * Checks the top bar inside running screens: how its tabs divide the width, how amounts are shown
 * and counted up, and where it lies when popups open. The tests change the window, User.Params or
 * the open screens, let frames or coroutines run, and then read labels and positions from the live
 * nodes. A reward reaches User before it is shown, so a hold from HoldAmounts keeps the old
 * figures on view until it is disposed.
 */
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

public sealed class TopBarTests : ScreenFixture
{
    private static GUI_TopBar Bar => Screens.guiTopBar!;

    /// <summary>
    /// Inactive labels are left out, so a missing text can also mean that its strip is hidden.
    /// </summary>
    private static IEnumerable<string> Texts(Node node) => node.AllBelow<Label>(inactiveToo: false).Select(label => label.Text);

    [Fact]
    public void Tabs_share_what_the_right_part_leaves()
    {
        Screen.Resize(1280, 768);
        Frames(2);
        Assert.Equal(175, Bar.btnGarage.Get<TapBox>()!.Size.X);
        Assert.Equal(175, Bar.btnWeapons.LocalPosition.X - Bar.btnGarage.LocalPosition.X, 0.01f);
    }

    [Fact]
    public void A_reward_is_counted_up_from_the_old_amounts()
    {
        Open<Full>();
        (User.Params[eItemID.coin], User.Params[eItemID.gold]) = (12000, 7);
        Bar.RefreshParams();
        Assert.Contains("12K", Texts(Bar.Node));
        var reward = new DReward([new(new DItem(eItemID.coin, 0), 500)]);
        var first = GUI_TopBar.HoldAmounts();
        User.AddReward(reward, true);
        Assert.Contains("12K", Texts(Bar.Node));
        first.Dispose();
        Screens.Run(Screens.AnimateTopBarCurrencyIE(reward));
        Frames(2);
        // Two frames into the count the label reads 12,0xx: it starts from the old 12,000 and
        // changes from the short form to full digits.
        Assert.Contains(Texts(Bar.Node), text => text.StartsWith("12,0"));
        Wait(1.5f);
        Assert.Contains("12,500", Texts(Bar.Node));

        // The next prize is paid before the first has been counted, and shown later.
        using (GUI_TopBar.HoldAmounts())
        {
            User.AddReward(new DReward([new(new DItem(eItemID.coin, 0), 100_000)]), true);
            Wait(1);
            Assert.Contains("12,500", Texts(Bar.Node));
        }
        // 12,500 + 100,000 = 112,500, which is shortened to 112K once the hold ends.
        Assert.Contains("112K", Texts(Bar.Node));
    }

    [Fact]
    public void The_second_strip_of_tokens_comes_when_the_car_was_bought()
    {
        Open<Full>();
        User.Params[eItemID.token_vehicle_bronze] = 41;
        User.Params[eItemID.token_vehicle_upgrade_bronze] = 42;
        Do(Bar.SetTokens(eItemID.token_vehicle_bronze, (eItemID)(-1), false));
        Assert.Equal((true, false), (Texts(Bar.btn_tokens).Contains("41"), Texts(Bar.btn_tokens).Contains("42")));
        Assert.Equal(-110, Bar.btn_tokens.LocalPosition.X);
        Screens.Run(Bar.SetTokens(eItemID.token_vehicle_bronze, eItemID.token_vehicle_upgrade_bronze, false));
        Assert.Equal((true, true, -110),
            (Texts(Bar.btn_tokens).Contains("41"), Texts(Bar.btn_tokens).Contains("42"), Bar.btn_tokens.LocalPosition.X));
    }

    [Fact]
    public void It_steps_behind_popups_and_stays_away_where_it_was_hidden()
    {
        Open<Full>();
        float inFront = Bar.Node.Position.Z;
        Open<Ask>();
        Assert.Equal((-50, -50), (inFront, Bar.Node.Position.Z));
        Assert.True(Bar.Node.Position.Z > Screens.go_popupBG!.Position.Z);
        Do(Screens.CloseIE<Ask>());
        Assert.True(Bar.Node.ActiveInTree);
        // Closing a popup must not bring back a bar that was hidden explicitly.
        Screens.HideTopBar();
        Open<Ask>();
        Do(Screens.CloseIE<Ask>());
        Assert.False(Bar.Node.ActiveInTree);
    }
}
