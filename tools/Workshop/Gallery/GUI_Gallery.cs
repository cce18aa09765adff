/*
 * Fills the gallery's main screen with fixed sample values and ties its buttons to the other
 * gallery screens, to toasts and to a reward that counts up. Show writes the values before it
 * hands over to the base class, and Wire only attaches handlers, whose work starts at a tap. Both
 * use widgets that Layout has created.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.ScreenFlow;

namespace Sorvik.Workshop;

/// <summary>The gallery's full screen: each button opens something, and the rest shows what a state looks like.</summary>
public sealed partial class GUI_Gallery : GUI_Base
{
    /// <summary>
    /// Grows with each tap on the toast button and gives each pair of toasts new numbers.
    /// </summary>
    private int toasts;

    public override IEnumerator<Wait> Show(object?[] values)
    {
        buy_coin.Refresh("+60", ItemRequirement.Init(4800, 0), needFree: false);
        buy_gold.Refresh("OPEN", ItemRequirement.Init(0, 80), needFree: false);
        buy_much.Refresh("BUY", ItemRequirement.Init(0, 650), needFree: false);
        buy_free.Refresh("CLAIM", ItemRequirement.Init(0, 0), needFree: true);
        // A second share above the first turns the value green and lengthens the green bar, here
        // from 0.65 to 0.74. Handling passes none, so its value keeps the plain style.
        speed.Show("104", 0.65f, 0.74f);
        grip.Show("72%", 0.72f);
        bar_fuel.FilledShare = 0.62f;
        // 7384 seconds are 2 hours, 3 minutes and 4 seconds, so each part of the time is a
        // different number.
        lbl_time.SetText(Util.ToTimeString(7384, needDays: true));
        field.Show(User.Name);
        yield return Wait.For(base.Show(values));
    }

    protected override void Wire()
    {
        btn_popup.Tapped(() => Screens.ShowIE<GUI_GalleryPopup>("The screen below is dimmed and takes no taps."));
        btn_list.Tapped(() => Screens.ShowIE<GUI_GalleryList>());
        btn_cards.Tapped(() => Screens.ShowIE<GUI_GalleryCards>());
        btn_icons.Tapped(() => Screens.ShowIE<GUI_GalleryIcons>());
        btn_parts.Tapped(() => Screens.ShowIE<GUI_GalleryParts>());
        btn_toasts.Tapped(ShowToasts);
        btn_spot.Tapped(() => Screens.ShowIE<GUI_MenuHighlight>(
            "This one pays. The dark takes every other tap.", new List<Node> { buy_coin.Node }, 0, new Vector3(60, 185, 0)));
        btn_count.Tapped(CountUp);
        // Grant does nothing, so a purchase made here hands out no goods. The requirement is read
        // at the tap, after Show has refreshed the button.
        buy_coin.Tapped(() => new Purchase(buy_coin.requirement!, "gallery") { Grant = () => { }, Button = buy_coin }.Make());
        btn_name.Tapped(() => field.Edit(field.Text));
    }

    private void ShowToasts()
    {
        var noti = Screens.guiNotification!;
        // The counter rises after its use here, so the first tap passes 25 and then 1 to the timer
        // below, the second 26 and 2.
        noti.AddNotificationVIP(25 + toasts++);
        noti.AddNotification(new TimerSaveData(eTimerType.daily_reward_box, toasts, 0, 1, 0, true, 0));
        noti.ShowNotifications();
        noti.ShowNotifications();
    }

    private static IEnumerator<Wait> CountUp()
    {
        var reward = new DReward([new(new DItem(eItemID.coin, 0), 2500), new(new DItem(eItemID.gold, 0), 40)]);
        // Taken before the reward is added, so that the top bar does not jump to the new amounts
        // ahead of the animation. It is let go when this method ends, right after the launch,
        // without waiting for the animation to finish.
        using var amounts = GUI_TopBar.HoldAmounts();
        User.AddReward(reward, true);
        Launch(Screens.AnimateTopBarCurrencyIE(reward));
        yield break;
    }
}
