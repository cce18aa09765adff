using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The tear-off calendar of daily rewards. It closes only when today's reward is claimed; <see cref="GUI_2D.CheckDailyBonus"/> opens it.
/// </summary>
public sealed partial class GUI_DailyBonus : GUI_Base
{
    private const string ShowClip = "GUI_Daily_Bonus";

    /// <summary>The coroutine ends when the popup is closed.</summary>
    public static IEnumerator<Wait> Open() => Screens.ShowIE<GUI_DailyBonus>();

    protected override void Wire()
    {
        OnCloseAction = OnClaimed;
        btn_claim.Tapped(OnClaimed);
        btn_claim.Sound = null;
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        InitCards();
        yield return Wait.For(base.Show([]));
        yield return Wait.For(UntilClosed());
    }

    /// <summary>Today and the days after it; the last card looks ahead to the next special day.</summary>
    public void InitCards()
    {
        for (int i = 0; i < dailyItems.Length; i++)
        {
            int day = DailyBonus.GetActualDay() + i;
            var special = i == dailyItems.Length - 1 ? DailyBonus.GetNextSpecialDailyBonus(day) : null;
            dailyItems[i].Init(i, special ?? DailyBonus.GetDailyBonus(day));
        }
        // Under today's page.
        bool isLast = DailyBonus.GetDailyBonus(DailyBonus.GetActualDay() + 1) == null;
        lbl_next.SetText(Localization.Localize(isLast ? "DAILY_last" : "DAILY_tomorrow"));
    }

    protected override void PrepareShowAnim() { }

    protected override IEnumerator<Wait> PlayShowAnim()
    {
        animShow.Play(ShowClip);
        Click(SoundManager.eSoundClip2D.GUI_PopUp_Base_01);
        yield return Wait.Seconds(animShow.LengthOf(ShowClip));
    }

    public IEnumerator<Wait> OnClaimed()
    {
        if (!inputEnabled) yield break;
        inputEnabled = false;
        Click();
        if (DailyBonus.GetDailyBonus(DailyBonus.GetActualDay())?.GetReward() is { } reward && !DailyBonus.isActualBonusClaimed)
        {
            var news = GUI_2D.NewsIn(reward);
            using var amounts = GUI_TopBar.HoldAmounts();
            DailyBonus.ChangeActualDailyBonus();
            DailyBonus.isActualBonusClaimed = true;
            User.AddReward(reward, true);
            yield return Wait.Seconds(dailyItems[0].TearOff());
            // It lies below the window now, and would fly past with the closing board.
            dailyItems[0].Node.SetActive(false);
            yield return Await(Screens.ShowReward(reward, news));
        }
        yield return Await(Screens.CloseIE(this));
        Screens.guiTopBar?.RefreshBadges();
    }
}
