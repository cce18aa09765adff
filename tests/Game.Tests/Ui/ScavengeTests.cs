/*
 * Checks the expedition from the popup that starts it to the progress screen that ends it. Its
 * state is a TimerSaveData of type explore: the start creates one, and speeding up, the diary and
 * collecting work on it. Tests either start an expedition through the popup or take a ready timer
 * from ModeScreens, and run the screens' coroutines directly with Launch, often twice in a row to
 * play an impatient player.
 */
using Sorvik.Engine;
using Sorvik.Workshop;
using static Sorvik.Game.ScreenFlow;

namespace Sorvik.Game.Tests;

/// <summary>Starting an expedition, and what ending it early costs.</summary>
public sealed class ScavengeTests : RunFixture
{
    public ScavengeTests()
    {
        Lessons.SkipMenus();
        EnterMenus();
    }

    /// <summary>
    /// Gives the screen one second instead of waiting until it takes input, and fails early if
    /// opening it logged an error.
    /// </summary>
    private T Open<T>(params object?[] values) where T : GUI_Base, new()
    {
        Screens.Show<T>(values);
        Seconds(1);
        Assert.Empty(Errors);
        return Screens.Get<T>()!;
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 25)]
    public void Two_taps_start_one_expedition_and_open_nothing_else(bool withFreeVideo, int bonus)
    {
        var popup = Open<GUI_ScavengeStart_Popup>(ModeScreens.Entry<GMExplore>(2));
        int points = User.Params[eItemID.vipPoint];
        if (withFreeVideo) popup.SetFree();
        Launch(withFreeVideo ? popup.OnStartVideo() : popup.OnStart());
        // The second start comes before the first has finished. After a free video it is even the
        // paid way, and it must add neither a timer nor a screen.
        Launch(popup.OnStart());
        Seconds(2);
        var timer = Assert.Single(User.TimerSaveDatas, static timer => timer.type == eTimerType.explore);
        // Entry 2 is the place 30003, which takes 2700 seconds, or 45 minutes. The video adds 25
        // to extraParam, and no VIP points change hands.
        Assert.Equal((30003, 2700, bonus, points), (timer.id, timer.maxTime, timer.extraParam, User.Params[eItemID.vipPoint]));
        Assert.IsType<GUI_Scavenge_Progress>(Assert.Single(Screens.guis));
    }

    /// <summary>
    /// The price follows the time left. At place 0, 600 seconds cost 8 of the 100 gold and leave
    /// 92, while 299 seconds are free.
    /// </summary>
    [Theory]
    [InlineData(0, 600, 8)]
    [InlineData(0, 299, 0)]
    [InlineData(1, 3599, 20)]
    [InlineData(6, 7199, 30)]
    public void Ending_it_costs_gold_once(int place, float secondsLeft, int price)
    {
        var timer = ModeScreens.Expedition(ModeScreens.Entry<GMExplore>(place), secondsLeft);
        var screen = Open<GUI_Scavenge_Progress>(timer);
        User.Params[eItemID.gold] = 100;
        Launch(screen.OnSpeedUpGold());
        Launch(screen.OnSpeedUpGold());
        Assert.Equal(100 - price, User.Params[eItemID.gold]);
        Assert.True(timer.GetRechargeCountdown() <= 0 && screen.goCollect.ActiveInTree);
    }

    [Fact]
    public void The_diary_is_never_ahead_of_the_clock()
    {
        const int hours = 8;
        // A fixed seed gives the same diary each time the test runs.
        GMExplore.DiarySeed = 1;
        var screen = Open<GUI_Scavenge_Progress>(ModeScreens.Expedition(ModeScreens.Entry<GMExplore>(4), hours * 3600));
        var start = Clock.Now;
        for (int minutes = 0; minutes <= hours * 60; minutes += 5)
        {
            Clock.SetDate(start.AddMinutes(minutes));
            screen.InitDiary();
            // An entry may be one second ahead at most. Written turns the labels into seconds, so
            // "01:32:59" is (1 * 60 + 32) * 60 + 59 = 5579.
            Assert.All(Written(), time => Assert.InRange(time, 0, minutes * 60 + 1));
        }
        // What only the way home brings is written down by the end.
        Assert.Equal(hours * 3600, Written().Max());

        // "54:19" or "01:32:59".
        IEnumerable<int> Written() => screen.Node.AllBelow<Label>(inactiveToo: false).Where(static label => label.Node.Name == "lblTime")
            .Select(static label => label.Text.Split(':').Aggregate(0, static (sum, part) => sum * 60 + int.Parse(part)));
    }

    [Fact]
    public void An_expedition_to_a_place_that_is_gone_can_still_be_ended()
    {
        // No place has the id 39999, so the screen and the collecting must manage without its
        // data.
        var timer = new TimerSaveData(eTimerType.explore, 39999, 0, 900, Clock.Now.Ticks, true, 0);
        User.AddTimer(timer, false);
        Launch(Open<GUI_Scavenge_Progress>(timer).OnCollect());
        Seconds(3);
        Assert.Null(User.GetTimerSaveData(eTimerType.explore));
        Assert.Empty(Errors);
    }
}
