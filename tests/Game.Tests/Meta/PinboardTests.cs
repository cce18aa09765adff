/*
 * Checks the quests with their popup, the change of days, and the daily bonus. Many tests complete
 * a quest by Complete, claim it, and then move the clock or restart the program to see whether the
 * reward is paid once and the next quests appear. Time is moved by setting the clock and letting
 * frames run, because the change of day is noticed while the game runs or starts. Others replace
 * the quest table by a few rows, or walk through the real quests to find goals that a player could
 * not reach.
 */
using Sorvik.Engine;
using static Sorvik.Game.Mission.eType;

namespace Sorvik.Game.Tests;

/// <summary>The quests' popup, their calendar and routes, and the daily bonus.</summary>
public sealed class PinboardTests : RewardFixture
{
    /// <summary>
    /// Reports the quest's whole goal as one event, setting the value instead of adding to it. The
    /// quest is then completed but not yet claimed, and is returned so that the claim can follow in
    /// the same expression.
    /// </summary>
    private static Quest Complete(Quest quest)
    {
        quest.OnEvent(quest.MissionType, quest.Param, additive: false);
        return quest;
    }

    [Theory]
    [InlineData(0.79f, false)]
    [InlineData(0.8f, true)]
    public void Only_the_first_of_the_nearest_quests_glows(float share, bool glows)
    {
        // Three quests with a goal of 100 each, so the share is also the part completed.
        GameDatas.questBalanceString = "1#1#0#1#100#0#1#0#0#0#1;2#1#0#2#100#0#1#0#0#0#1;3#1#0#19#100#0#1#0#0#0#1";
        QuestSystem.LoadQuests();
        QuestSystem.OnEvent(Distance, 100, false);
        QuestSystem.OnEvent(Score, 100 * share, false);
        QuestSystem.OnEvent(KillZombies, 100 * share, false);
        var rows = Open<GUI_Quests>().questPanels;
        // The first quest is complete and no longer near. The other two are equally far, and from
        // 0.8 on the earlier one glows alone.
        Assert.Equal([false, glows, false], rows.Select(static row => row.Node.FindBelow("goHighlightActive")!.ActiveSelf));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Midnight_pins_up_new_daily_quests_while_the_popup_is_open(bool isAsleep)
    {
        // Completed yesterday but never claimed: the change of day has to set it back to 0.
        var done = Complete(QuestSystem.GetDailyQuests()[0]);
        var popup = Open<GUI_Quests>();
        popup.InitQuests(1);
        // The list must be made now. A lazy query would read the panels after midnight and find
        // the new quests.
        var yesterday = popup.questPanels.Select(static row => row.Quest!).ToList();
        // Awake, the clock stands 0.2 seconds before midnight and the wait below carries it over.
        // Asleep, midnight has already passed when the program gets its pause.
        Clock.SetDate(Noon.Date.AddDays(1).AddSeconds(isAsleep ? 1 : -0.2));
        // The machine wakes, and the program first learns that it lies in the background.
        if (isAsleep) World.Current.AppPause(true);
        if (isAsleep) World.Current.AppPause(false);
        Wait(0.5f);
        var today = popup.questPanels.Select(static row => row.Quest!).ToList();
        Assert.NotEqual(yesterday, today);
        Assert.Equal(0, done.CurrentValue);
        var fresh = today.Except(yesterday).First();
        // Shows that the popup holds the running quests themselves: the event has to reach the
        // object taken from the panel.
        QuestSystem.OnEvent(fresh.MissionType, 1, additive: true);
        Assert.Equal(1, fresh.CurrentValue);
    }

    [Fact]
    public void A_limited_quest_outlives_midnights_and_restarts_and_comes_back_fresh()
    {
        // Takes the limited quest that ends last, so that its progress can be followed over
        // several midnights.
        var quest = QuestSystem.GetLimitedTimeQuests().OfType<QuestLimitedTime>().MaxBy(static quest => quest.EndDate)!;
        QuestSystem.OnEvent(quest.MissionType, 2, additive: true);
        for (int day = 1; day <= 7; day++)
        {
            Clock.SetDate(Noon.AddDays(day));
            if (day == 1) Restart();
            Frames(1);
            var running = QuestSystem.GetLimitedTimeQuests();
            Assert.Equal(3, running.Count);
            // After the restart the quest is a new object, so it is found by its goal. Until its
            // end it keeps the 2; then one with the same goal takes its place and starts at 0.
            Assert.Equal(Clock.Now < quest.EndDate ? 2 : 0, running.Single(other => other.MissionType == quest.MissionType).CurrentValue);
        }
    }

    /// <summary>A day, a flight or a wrong year back, and on again.</summary>
    [Theory]
    [InlineData(24, false)]
    [InlineData(24, true)]
    [InlineData(60, false)]
    [InlineData(60, true)]
    [InlineData(365 * 24, true)]
    public void The_day_s_quests_pay_once_however_often_the_day_comes(int hours, bool whileClosed)
    {
        int paid = 0;
        // Each turn stays, goes back and comes forward again by the same hours, so it ends on the
        // day where it began.
        for (int turn = 0; turn < 3; turn++)
            foreach (int by in (int[])[0, -hours, hours])
            {
                Turn(by);
                foreach (var quest in QuestSystem.GetDailyQuests().FindAll(static quest => !quest.IsClaimed()))
                {
                    // Claims what the moved clock offers as unclaimed. A day that came back with
                    // fresh quests would raise the count of payments.
                    Screens.Run(Complete(quest).Claim());
                    paid++;
                }
                Assert.Equal(3, QuestSystem.GetLimitedTimeQuests().Count(static quest => quest.IsActive()));
            }
        // One day's number of quests in all nine steps. The real next day below must bring new
        // ones, or a system that had stopped for good would pass too.
        Assert.Equal(GameDatas.QUEST_DAILY_NUMBER, paid);
        Turn(24);
        Assert.DoesNotContain(QuestSystem.GetDailyQuests(), static quest => quest.IsClaimed());

        void Turn(int by)
        {
            Clock.SetDate(Clock.Now.AddHours(by));
            if (whileClosed) Restart();
            // One frame lets the running game notice the new time.
            Frames(1);
        }
    }

    /// <summary>Upgrades, parts, cars, weapons and ranks run out: who has them all can't get another one for a quest.</summary>
    [Fact]
    public void Whoever_has_everything_can_still_finish_the_guide_and_the_medal_for_parts()
    {
        // All that can be done again, however often it was done before.
        Mission.eType[] endless =
        [
            GetAmmoForRifle, BeastModeXTimes, BountyCollect, EnduranceTop10, OpenMysteryBox, ForgeToken, ForgeGoldToken, WinChallenge,
            WinChallenge3Stars, PlayTurret, Scavage, WinXPVP,
        ];
        // The story is finished, and below each car gets all its parts and each weapon its
        // upgrades, so goals that ask for one more of these can't be reached by playing.
        for (var tier = eTier.tier1; tier <= eTier.tier4; tier++) User.ActualMissionLevel[tier] = MissionSystem.GetLevelCountInTier(tier);
        foreach (var car in VehicleDatas.datas)
        {
            User.AddVehicle(car.vType);
            var own = User.GetVehicleSaveData(car.vType);
            own.evolveLevel = 2;
            own.ownedPartList = [.. GameDatas.partdatas.Where(part => part.vehicleID == car.vType).Select(static part => part.partType)];
        }
        foreach (var weapon in WeaponDatas.datas)
        {
            User.AddWeapon(weapon.partType);
            User.GetWeaponSaveData(weapon.partType).evolveLevel = 2;
        }
        User.SetPVPSaveData(1, new PVPSaveData(1) { MaxRank = 5, MaxSubRank = 1 });
        QuestSystem.Save();
        Restart();

        // Claiming a quest can open the one after it, so the list is asked for again until it is
        // empty.
        while (QuestSystem.GetTutorialQuests() is { Count: > 0 } open)
            foreach (var quest in open)
            {
                // After the restart, a quest that can no longer be advanced must already count as
                // completed. The ones still open have to be of a kind that can be repeated without
                // end.
                if (!quest.IsCompleted()) Assert.Contains(quest.MissionType, endless);
                Screens.Run(Complete(quest).Claim());
                CloseReward();
            }
        // Each level is claimed without another part being bought.
        for (var level = eAchievement.BuyCustomParts_Level1; level <= eAchievement.BuyCustomParts_Level3; level++)
        {
            Screens.Run(AchievementSystem.ClaimReward(level));
            CloseReward();
        }
    }

    /// <summary>Three days behind, and two hours ahead.</summary>
    [Theory]
    [InlineData(-72, 0, true)]
    [InlineData(26, 24, false)]
    public void A_clock_that_is_put_right_before_the_login_neither_repeats_nor_costs_a_day(int wrong, int right, bool isSameDay)
    {
        foreach (var quest in QuestSystem.GetDailyQuests().ToList()) Screens.Run(Complete(quest).Claim());
        World.Current.AppQuit();
        // Both numbers are hours from the noon on which the quests were claimed. The program
        // starts and checks its timers under the wrong time, and the clock is put right before the
        // login.
        Clock.SetDate(Noon.AddHours(wrong));
        StartUp();
        User.CheckTimers();
        Clock.SetDate(Noon.AddHours(right));
        User.CheckTimers();
        LogIn();
        Frames(1);
        // At 0 hours it is still the same day, so the claims must stand. At 24 hours it is the
        // next day, and the quests must be new although the clock had been ahead.
        Assert.All(QuestSystem.GetDailyQuests(), quest => Assert.Equal(isSameDay, quest.IsClaimed()));
    }

    [Fact]
    public void Parts_that_come_with_a_car_were_not_bought()
    {
        // Stock parts come with the car and must not count. The achievement is refreshed by
        // UpdateQuests, so the count is read after that call.
        foreach (var stock in (ePartType[])[ePartType.wheel_stock, ePartType.front_bumper_stock]) User.AddPart(eVehicle.musclecar, stock);
        User.UpdateQuests();
        Assert.Equal(0, AchievementSystem.achievements[eAchievement.BuyCustomParts_Level1].currentValue);
        User.AddPart(eVehicle.musclecar, ePartType.wheel_1);
        User.UpdateQuests();
        Assert.Equal(1, AchievementSystem.achievements[eAchievement.BuyCustomParts_Level1].currentValue);
    }

    [Theory]
    [InlineData(Quest.eType.daily, 1, false)]
    [InlineData(Quest.eType.daily, 1, true)]
    [InlineData(Quest.eType.limited, 3, false)]
    [InlineData(Quest.eType.limited, 200, true)]
    public void What_a_completed_quest_has_earned_is_paid_once_when_its_time_is_over(Quest.eType kind, int days, bool whileClosed)
    {
        // The quest is completed but left unclaimed, and its reward is noted before the quest
        // disappears.
        var (item, amount) = Complete(QuestSystem.GetAllAvailableQuests(kind)[0]).Reward.GetFirstItem();
        int before = Held();
        Clock.SetDate(Noon.AddDays(days));
        if (whileClosed) Restart();
        Open<GUI_MainMenu>();
        // The main menu hands out what is overdue, and the wait gives it time to do so.
        Wait(12);
        Assert.Equal(before + amount, Held());
        CloseReward();
        // A further day and a restart would pay again if the settled quest had not been stored as
        // such.
        Clock.SetDate(Clock.Now.AddDays(1));
        Restart();
        Open<GUI_MainMenu>();
        Wait(12);
        Assert.Equal(before + amount, Held());

        // Mystery boxes are counted by their kind; other items have one counter each.
        int Held() => item!.ItemID == eItemID.mysteryBox ? User.GetMysteryBox(item.SpecialID) : User.Params[item.ItemID];
    }

    [Fact]
    public void No_quest_leads_into_a_closed_mode_or_needs_a_purchase()
    {
        foreach (var quest in QuestSystem.GetAllQuests())
        {
            // The earliest story progress at which the quest can be active.
            for (var tier = eTier.tier1; tier <= eTier.tier4; tier++) User.ActualMissionLevel[tier] = 1;
            // Goes up the chain of quests that must come first. One that asks for story level 5 in
            // tier 1 means that the player stands at 6; the highest such level counts, and without
            // one the player is still at 1.
            for (var before = (quest as QuestTutorial)?.GetParentQuest(); before != null; before = ((QuestTutorial)before).GetParentQuest())
                if (before.MissionType == CompleteStoryLevelTier1)
                    User.ActualMissionLevel[eTier.tier1] = Math.Max(User.ActualMissionLevel[eTier.tier1], (int)before.Param + 1);
            // Goals tied to a mode or feature need it to be open at that stage. Other goals pass,
            // except a purchase.
            Assert.True(quest.MissionType switch
            {
                WinChallenge or WinChallenge2Stars or WinChallenge3Stars => MissionSystem.IsGameModeEnabled(GameMode.eLevelMode.challenge),
                PlayTurret => MissionSystem.IsGameModeEnabled(GameMode.eLevelMode.turret),
                BountyCollect => GameDatas.IsBountyUnlocked(),
                PlayXPVP or WinXPVP or RankUpX or ReachSilver or ReachGold or ReachDiamond => GameDatas.IsPVPUnlocked(),
                var other => other != BuyIAP,
            }, $"quest {quest.ID}, {quest.MissionType}");
        }
    }

    /// <summary>
    /// The same goal leads to a message or to the forge, depending on the stage: locked at 1, open
    /// at 20.
    /// </summary>
    [Theory]
    [InlineData(CompleteStoryLevelTier3, 1, "Chapter-3 is locked.")]
    [InlineData(ForgeGoldToken, 1, "Forging is locked.")]
    [InlineData(EnduranceTop5, 1, "Dozuz Uvideriv is locked.")]
    [InlineData(ForgeGoldToken, 20, nameof(GUI_Inventory))]
    [InlineData(CompleteStoryMission, 1, nameof(GUI_Story))]
    [InlineData(SpendCoins, 1, nameof(Full))]
    public void Go_there_closes_the_popup_and_opens_the_place_or_says_why_not(Mission.eType goal, int stage, string found)
    {
        GameDatas.questBalanceString = $"1#1#0#{(int)goal}#100#0#1#0#0#0#1";
        QuestSystem.LoadQuests();
        User.ActualMissionLevel[eTier.tier1] = stage;
        // The double tap must not open two places or leave the popup behind.
        TapTwice(Open<GUI_Quests>().questPanels[0].Node.FindBelow("btnGo")!);
        Wait(3);
        var front = Screens.GetActualGUI()!;
        // A refusal is recognised by the text of its message, an opened place by the name of its
        // class.
        Assert.Equal(found, front is GUI_InfoPopup ? front.Node.FindBelow("lbl_text")!.Get<Label>()!.Text : front.GetType().Name);
        Assert.Null(Screens.Get<GUI_Quests>());
    }

    [Fact]
    public void A_quit_at_any_frame_of_a_quests_claim_pays_it_once() => QuitAtAnyFrame(
        prepare: static () => Complete(QuestSystem.GetQuest(1)!),
        act: static () => Tap(Open<GUI_Quests>().questPanels[0].Node.FindBelow("btnClaim")!),
        finish: static () => Screens.Run(QuestSystem.GetQuest(1)!.Claim()),
        outcome: static () => Gold);

    /// <summary>
    /// Serves as both the act and the finishing step of the test below, so it has to do no harm
    /// when the day's bonus is already claimed. In that case no popup appears and Escape is not
    /// pressed, as it would close another screen.
    /// </summary>
    private static void ClaimBonusIfDue()
    {
        User.PlayCount = 3;
        DailyBonus.CheckActualBonus();
        Screens.Run(Screens.CheckDailyBonus());
        Wait(2);
        if (Screens.Get<GUI_DailyBonus>() != null) Key(Engine.Key.Escape);
    }

    [Fact]
    public void A_quit_at_any_frame_of_the_daily_bonus_pays_it_once() =>
        QuitAtAnyFrame(static () => { }, ClaimBonusIfDue, ClaimBonusIfDue, static () => (Gold, DailyBonus.GetActualDay()));

    /// <summary>
    /// Days are counted from 0, so day 27 is shown as Day 28. After the next five days comes the
    /// next special one, which skips Day 6; near the end of the calendar there are fewer pages.
    /// </summary>
    [Theory]
    [InlineData(0, "Day 1, Day 2, Day 3, Day 4, Day 5, Day 7")]
    [InlineData(27, "Day 28, Day 29, Day 30")]
    public void The_calendar_shows_the_next_days_and_the_next_special_one(int day, string pages)
    {
        User.ActualDailyBonusDay = day;
        var labels = Open<GUI_DailyBonus>().Node.AllBelow<Label>(inactiveToo: false);
        Assert.Equal(pages,
            string.Join(", ", labels.Where(static label => label.Node.Name == "lblDay").Select(static label => label.Text)));
    }

    /// <summary>
    /// Reads the game's own list of bonuses, not a table made for the test, so a new row with
    /// either ticket fails here.
    /// </summary>
    [Fact]
    public void No_day_pays_a_ticket_that_nothing_takes() => Assert.DoesNotContain(
        DailyBonus.DailyBonuses,
        static day => day.Reward.HasItems([eItemID.enduranceTicket]) || day.Reward.HasItems([eItemID.challengeTicket]));
}
