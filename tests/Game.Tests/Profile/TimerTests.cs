/*
 * Checks timers against a clock that the tests set: what ends when, what it gives, how it is
 * announced, and what happens when the date jumps or the game restarts. Start adds a timer to
 * User, Frames moves the clock and runs the game loop, and ClosePopups clears and names the
 * announcements. A timer's effect and its popup are separate steps, and the popup may come much
 * later, even after a restart. The forge and expeditions instead wait in User.TimerSaveDatas until
 * CompleteTimer runs.
 */
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>Upgrades, deliveries, expeditions and the forge run on the device's clock.</summary>
public sealed class TimerTests : ProfileFixture
{
    /// <summary>
    /// The announcements rely on a Localization node; the test that reads them after a Restart adds
    /// it again.
    /// </summary>
    public TimerTests() => new Node("Localization").Add<Localization>();

    /// <summary>
    /// The end is counted from the present clock, so a test must set the clock before it starts a
    /// timer. The object returned is the one handed to User, so tests can compare or complete it
    /// directly.
    /// </summary>
    private static TimerSaveData Start(eTimerType type, int id = (int)eVehicle.musclecar, int id2 = 0, int seconds = 60, int extra = 0)
    {
        var timer = new TimerSaveData(type, id, id2, seconds, Clock.Now.AddSeconds(seconds).Ticks, true, extra);
        User.AddTimer(timer, needSound: true);
        return timer;
    }

    private static void Frames(int count, TimeSpan later = default)
    {
        // The clock jumps before the first frame, so a single frame is enough to meet the new
        // time.
        Clock.SetDate(Clock.Now + later);
        for (int i = 0; i < count; i++) GameLoop.Frame(0.05f);
    }

    /// <summary>Closes the announcements as they come, and names them; an upgrade's with the level that it has reached.</summary>
    private static List<string> ClosePopups()
    {
        var seen = new List<string>();
        while (GUI_2D.Instance!.GetActualGUI() is Celebration popup)
        {
            seen.Add($"{popup.GetType().Name} {popup.Node.FindBelow("lbl_level_end")?.Get<Label>()!.Text}".Trim());
            // Closing runs as a coroutine; thirty frames let it finish and the next waiting popup
            // open before the loop looks again.
            GUI_2D.Instance.Run(GUI_2D.Instance.CloseIE(popup));
            Frames(30);
        }
        return seen;
    }

    private int Said(string line) => Lines.Count(said => said.StartsWith(line));

    [Fact]
    public void All_that_is_due_ends_in_the_same_frame()
    {
        Count(Mission.eType.UpgradeCar, Mission.eType.BuyWeaponShotgun, Mission.eType.BuyPart);
        User.GetVehicleSaveData(eVehicle.musclecar).fuelLevel = 2;
        Start(eTimerType.weapon, (int)ePartType.weapon_shotgun);
        Start(eTimerType.car_fuel);
        // A second car_fuel timer is turned away while one runs, even for another car: the list
        // below holds four entries, and it is the muscle car that gets its level.
        Start(eTimerType.car_fuel, (int)eVehicle.camaro);
        Start(eTimerType.car_part, id2: (int)ePartType.wheel_1);
        var late = Start(eTimerType.car, (int)eVehicle.camaro, seconds: 65);
        Assert.Equal([eTimerType.car_fuel, eTimerType.car_part, eTimerType.car, eTimerType.weapon],
            User.TimerSaveDatas.Select(timer => timer.type));

        // The end must be passed, not just reached: at 60 seconds sharp the four timers are still
        // there, and one second later three of them are gone.
        Clock.SetDate(Noon.AddSeconds(60));
        User.CheckTimers();
        Assert.Equal(4, User.TimerSaveDatas.Count);
        Frames(1, TimeSpan.FromSeconds(1));
        Assert.Equal([late], User.TimerSaveDatas);
        Assert.Equal(3, User.GetVehicleSaveData(eVehicle.musclecar).fuelLevel);
        Assert.True(User.HasWeapon(ePartType.weapon_shotgun) && User.HasPart(eVehicle.musclecar, ePartType.wheel_1));
        Assert.Equal([3, 1, 1], QuestSystem.GetAllQuests().Select(quest => quest.CurrentValue));

        // Twenty frames are one second and each closing takes another one and a half, so time
        // passes 65 seconds while the popups are being closed, and the late car's joins the end of
        // the list. The popup shows one more than the stored level, so fuel level 3 reads as Level
        // 4.
        Frames(20);
        Assert.Equal(["GUI_Upgrade_Completed Level 4", "GUI_Buy_Parts", "GUI_Buy_Weapon", "GUI_Buy_Car"], ClosePopups());
        Assert.Equal(0, User.completeTimerCount);
    }

    [Fact]
    public void A_timer_runs_on_while_the_game_is_closed_and_can_be_hurried()
    {
        var fuel = Start(eTimerType.car_fuel, seconds: 3600);
        Assert.False(User.SpeedUpTimer(fuel, 1800));
        Restart();
        Assert.Equal(1800, User.GetTimerSaveData(eTimerType.car_fuel)!.GetRechargeCountdown(), 3);
        // The first call returned false because 3600 - 1800 = 1800 seconds were left; now none
        // are. The object dates from before the restart, yet the call must reach the timer in the
        // reloaded profile, or the level checked below would not rise.
        Assert.True(User.SpeedUpTimer(fuel, 1800));
        Clock.SetDate(Noon.AddSeconds(1));
        Restart();
        Frames(1);
        Assert.Equal(1, User.GetVehicleSaveData(eVehicle.musclecar).fuelLevel);
    }

    /// <summary>The end of summer time, and a wrong year that was set right.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(1, true)]
    [InlineData(4 * 365 * 24, false)]
    [InlineData(4 * 365 * 24, true)]
    public void When_the_clock_goes_back_nothing_waits_longer_than_it_always_does(int hours, bool whileClosed)
    {
        Start(eTimerType.car_fuel, seconds: 600);
        Start(eTimerType.forge, (int)DTokenConvert.eType.vehicle_bronze_to_silver, seconds: 900);
        // This timer's length is given as 0 although its end lies ahead, so its proper wait can't
        // be told from its length.
        User.AddTimer(new(eTimerType.bounty, 0, 0, 0, Clock.Now.AddSeconds(GameDatas.BOUNTY_SHOP_REFRESH_TIME).Ticks, true, 0), false);
        User.CheckDailyRewardBox();
        User.Energy_Story!.ConsumeEnergy(1);
        int keys = User.Energy_Story.GetEnergies();
        DailyBonus.ChangeActualDailyBonus();
        DailyBonus.isActualBonusClaimed = true;
        // Taken before the clock goes back: afterwards a countdown may be up to a second shorter
        // than its value here, but not longer.
        var lengths = User.TimerSaveDatas.ConvertAll(timer => timer.GetRechargeCountdown());
        Settings.Set("RewardedAds", GameDatas.REWARDED_VIDEO_CAP);
        Settings.Set("LastRewarded", Clock.Now.ToString("s"));
        User.News.Add(new Article(12, "Today", "", Clock.Now.Ticks));
        Frames(1);

        Clock.SetDate(Clock.Now.AddHours(-hours));
        if (whileClosed) Restart();
        else Frames(1);
        Assert.All(User.TimerSaveDatas.Zip(lengths),
            timer => Assert.InRange(timer.First.GetRechargeCountdown(), timer.Second - 1, timer.Second));
        Assert.Equal(-1, User.GetLastNewsID());
        // Nothing is given for it.
        Assert.Equal((keys, true), (User.Energy_Story.GetEnergies(), DailyBonus.isActualBonusClaimed));
        var ads = new AdManager([]);
        Assert.False(ads.CanShowRewardedVideo(false));

        // The game goes on for so long.
        Clock.SetDate(Clock.Now.AddSeconds(GameDatas.ENERGY_STORY_RECHARGETIME + 1));
        GameLoop.Frame(GameDatas.ENERGY_STORY_RECHARGETIME + 1);
        Assert.Equal(keys + 1, User.Energy_Story.GetEnergies());
        Frames(1, TimeSpan.FromDays(1));
        Restart();
        DailyBonus.CheckActualBonus();
        Assert.False(DailyBonus.isActualBonusClaimed);
        Assert.True(ads.CanShowRewardedVideo(false));
    }

    [Theory]
    [InlineData(4.5, false)]
    [InlineData(4.5, true)]
    [InlineData(60, false)]
    [InlineData(365 * 24, true)]
    public void A_date_that_goes_to_and_fro_pays_once(double hours, bool whileClosed)
    {
        DailyBonus.ChangeActualDailyBonus();
        DailyBonus.isActualBonusClaimed = true;
        // With the game closed, the jump is first met by a start without a login and one frame;
        // the server answers after that.
        void Turn(double by)
        {
            Clock.SetDate(Clock.Now.AddHours(by));
            if (whileClosed)
            {
                Restart(login: null);
                Frames(1);
                LogIn("{}");
            }
            Frames(1);
        }
        int ended = 0, keys = User.Energy_Story!.GetEnergies();
        User.Energy_Story.ConsumeEnergy(keys);
        for (int i = 0; i < 3; i++)
        {
            // A box is started where none runs or its time is over. The first round finds none, so
            // ended becomes 1; if going to and fro counted as waiting, it would rise further.
            if (User.GetTimerSaveData(eTimerType.daily_reward_box) is not { } box || box.GetRechargeCountdown() <= 0)
            {
                ended++;
                User.TimerSaveDatas.Clear();
                Start(eTimerType.daily_reward_box, seconds: 4 * 3600);
                // The list was cleared directly, so the profile is saved here for the restart in
                // Turn to find the new box.
                User.SaveData();
            }
            Turn(-hours);
            Turn(hours);
        }
        DailyBonus.CheckActualBonus();
        Assert.Equal((1, true, 0), (ended, DailyBonus.isActualBonusClaimed, User.Energy_Story!.GetEnergies()));

        // After that, time counts again.
        Turn(5);
        Assert.True(User.GetTimerSaveData(eTimerType.daily_reward_box)!.GetRechargeCountdown() <= 0);
        Assert.Equal(keys, User.Energy_Story!.GetEnergies());
    }

    /// <summary>
    /// Noon less 14 hours is 22:00 of the day before. Twelve hours on, it is 10:00 of the day
    /// already claimed, so the bonus stays claimed; 36 hours on, it is 10:00 of the next day, and
    /// it can be claimed again.
    /// </summary>
    [Theory]
    [InlineData(12, true)]
    [InlineData(36, false)]
    public void A_day_that_comes_twice_after_a_flight_west_pays_once(int hoursLater, bool isClaimed)
    {
        DailyBonus.ChangeActualDailyBonus();
        DailyBonus.isActualBonusClaimed = true;
        Frames(1);
        Clock.SetDate(Noon.AddHours(-14));
        Frames(1);
        Clock.SetDate(Clock.Now.AddHours(hoursLater));
        Restart();
        DailyBonus.CheckActualBonus();
        Assert.Equal(isClaimed, DailyBonus.isActualBonusClaimed);
    }

    [Fact]
    public void A_clock_that_the_system_corrects_by_seconds_costs_no_daily_bonus()
    {
        Frames(1);
        DailyBonus.ChangeActualDailyBonus();
        DailyBonus.isActualBonusClaimed = true;
        Frames(1, TimeSpan.FromDays(1));
        // Two seconds back must not be treated like a date that was turned back, or the new day's
        // bonus would stay claimed.
        Clock.SetDate(Clock.Now.AddSeconds(-2));
        Frames(1);
        DailyBonus.CheckActualBonus();
        Assert.False(DailyBonus.isActualBonusClaimed);
    }

    [Fact]
    public void Popups_wait_for_a_quiet_moment_but_effects_do_not()
    {
        Start(eTimerType.car_armor);
        Start(eTimerType.weapon, (int)ePartType.weapon_rifle);
        // During this tutorial the weapon's popup gets through while the upgrade's has to wait;
        // the armour is raised all the same.
        User.ActualTutorialId = MenuTutorial.eID.buyMagazine;
        Frames(30, TimeSpan.FromSeconds(61));
        Assert.Equal(1, User.GetVehicleSaveData(eVehicle.musclecar).armorLevel);
        Assert.Equal(["GUI_Buy_Weapon"], ClosePopups());
        User.ActualTutorialId = MenuTutorial.eID.none;
        Frames(10);
        Assert.Equal(["GUI_Upgrade_Completed Level 2"], ClosePopups());
    }

    [Fact]
    public void What_no_popup_could_announce_is_announced_once_at_the_next_start()
    {
        Start(eTimerType.car_armor);
        Start(eTimerType.weapon, (int)ePartType.weapon_rifle);
        User.ActualTutorialId = MenuTutorial.eID.mysterybox;
        Frames(30, TimeSpan.FromSeconds(61));
        Assert.Empty(ClosePopups());
        // The first start shows what was held back and the second shows nothing; the armour must
        // not rise again with either.
        for (int start = 1; start <= 2; start++)
        {
            Restart();
            new Node("Localization").Add<Localization>();
            User.ActualTutorialId = MenuTutorial.eID.none;
            Frames(20);
            Assert.Equal(start == 1 ? ["GUI_Upgrade_Completed Level 2", "GUI_Buy_Weapon"] : [], ClosePopups());
            Assert.Equal(1, User.GetVehicleSaveData(eVehicle.musclecar).armorLevel);
        }
    }

    [Fact]
    public void The_forge_waits_to_be_emptied_and_pays_once()
    {
        var forge = Start(eTimerType.forge2, (int)DTokenConvert.eType.vehicle_bronze_to_silver, extra: 3);
        Frames(5, TimeSpan.FromSeconds(61));
        Assert.True(forge.isJustCompleted);
        Assert.Equal(0, User.Params[eItemID.token_vehicle_silver]);

        // Both coroutines are started on the same timer before another frame runs; three
        // conversions must give three silver tokens, not six.
        GUI_2D.Instance!.Run(User.CompleteTimer(forge, force: true));
        GUI_2D.Instance.Run(User.CompleteTimer(forge, force: true));
        Frames(20);
        Assert.Equal(3, User.Params[eItemID.token_vehicle_silver]);
        Assert.Empty(User.TimerSaveDatas);
    }

    [Fact]
    public void An_expedition_is_not_lost_when_the_player_quits_before_he_sees_the_reward()
    {
        var trip = Start(eTimerType.explore, 30001);
        Frames(1, TimeSpan.FromSeconds(61));
        User.ActualTutorialId = MenuTutorial.eID.mysterybox;
        GUI_2D.Instance!.Run(User.CompleteTimer(trip, force: false));
        Frames(10);
        Restart();
        Assert.Equal(1, User.GetCompletedExplores());

        User.ActualTutorialId = MenuTutorial.eID.none;
        // The timer is taken anew from the list, because the restart has read the profile again.
        GUI_2D.Instance!.Run(User.CompleteTimer(User.TimerSaveDatas[0], force: false));
        Frames(10);
        Assert.Empty(User.TimerSaveDatas);
    }

    [Fact]
    public void Each_daily_box_starts_the_next()
    {
        User.CheckDailyRewardBox();
        User.CheckDailyRewardBox();
        var box = Assert.Single(User.TimerSaveDatas);
        Assert.Equal(GameDatas.DAILY_REWARD_BOX_TIMER_FIRST, box.GetRechargeCountdown(), 3);
        Frames(1, TimeSpan.FromHours(1));
        GUI_2D.Instance!.Run(User.CompleteTimer(box, force: false));
        Frames(10);
        Assert.Equal(GameDatas.DAILY_REWARD_BOX_TIMER, Assert.Single(User.TimerSaveDatas).maxTime);
    }

    [Fact]
    public void In_a_run_only_keys_come_back()
    {
        User.Energy_Story!.ConsumeEnergy(1);
        Start(eTimerType.car_fuel);
        var run = new Node("run").Add<GameLogic>();
        run.State = GameLogic.eState.inprogress;
        Frames(3, TimeSpan.FromHours(1));
        // An hour is far beyond the fuel timer's 60 seconds, yet it stays in the list while the
        // run is in progress.
        Assert.True(User.Energy_Story.IsMaxEnergy());
        Assert.Single(User.TimerSaveDatas);
    }
}
