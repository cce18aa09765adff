/*
 * Checks the quest system from outside: the tests write a quest table as text, load it, send
 * mission events and compare the counts, picks and claims that result. Row builds one line of the
 * table, Load passes the lines to QuestSystem through GameDatas.questBalanceString, and Claim runs
 * the claim of a quest on a screen object. QuestSystem, User, GameDatas and Clock are static, so
 * their state carries over between the calls of a test, and a second Load plays the part of a
 * restart. The daily pick depends on the date, which is why several tests walk the clock through
 * many days.
 */
using System.Text.Json.Nodes;
using Sorvik.Engine;
using static Sorvik.Game.Mission.eType;

namespace Sorvik.Game.Tests;

public sealed class QuestTests : MetaFixture
{
    /// <summary>
    /// The fields are id, kind, parent, mission, target, reward item, reward amount, a 0, start,
    /// hours and on. The reward is the same in every row built here: item 1, amount 5, which is
    /// paid out as 5 gold. A quest with parent 0 waits for no other quest, and a row with on set to
    /// 0 is skipped by the loader.
    /// </summary>
    private static string Row(
        int id, Quest.eType kind, Mission.eType mission, int target, int parent = 0, string start = "0", int hours = 0, int on = 1) =>
        $"{id}#{(int)kind}#{parent}#{(int)mission}#{target}#1#5#0#{start}#{hours}#{on};";

    /// <summary>
    /// The empty row and the tab at the end have to be tolerated by the loader. The result is false
    /// when the table is refused.
    /// </summary>
    private static bool Load(params string[] rows)
    {
        GameDatas.questBalanceString = string.Concat(rows) + ";;\t";
        return QuestSystem.LoadQuests();
    }

    /// <summary>
    /// The claim is a routine that needs an object to run on, so a GUI_2D is created if the world
    /// has none. The frame afterwards lets the routine go on. The quest must exist, but it need not
    /// be complete: claiming an unfinished one leaves it unclaimed.
    /// </summary>
    private static void Claim(int id)
    {
        var host = World.Current.Find<GUI_2D>() ?? new Node("screens").Add<GUI_2D>();
        host.Run(QuestSystem.GetQuest(id)!.Claim());
        GameLoop.Frame(0.01f);
    }

    private static string Values() => string.Join(' ', QuestSystem.GetAllQuests().Select(quest => quest.CurrentValue));

    [Fact]
    public void A_quest_counts_until_it_is_complete_and_opens_the_next_when_claimed()
    {
        // Quest 2 is locked behind quest 1, while quest 3 names a parent that is not in the table
        // and counts from the start. Quest 4 counts the completion of other quests.
        Load(
            Row(1, Quest.eType.tutorial, KillZombies, 5),
            Row(2, Quest.eType.tutorial, KillZombies, 5, parent: 1),
            Row(3, Quest.eType.tutorial, CompleteStoryLevelTier1, 4, parent: 77),
            Row(4, Quest.eType.tutorial, CompleteQuest, 2));
        QuestSystem.OnEvent(KillZombies, 3, true);
        // Without additive the value replaces the old one, even by a smaller number: 3 and then 2
        // leaves 2.
        QuestSystem.OnEvent(CompleteStoryLevelTier1, 3, false);
        QuestSystem.OnEvent(CompleteStoryLevelTier1, 2, false);
        Assert.Equal("3 0 2 0", Values());
        // The count may pass the target, 3 + 4 = 7 of 5, but a complete quest takes no more, so
        // the 9 is ignored. Completing quest 1 raises quest 4 to 1.
        QuestSystem.OnEvent(KillZombies, 4, true);
        QuestSystem.OnEvent(KillZombies, 9, true);
        Assert.Equal("7 0 2 1", Values());

        // The list holds quests that are complete and wait for their claim, so the unfinished 2, 3
        // and 4 are missing.
        Assert.Equal([1], QuestSystem.GetAllNotClaimedQuests().Select(quest => quest.ID));
        Claim(3);
        Assert.False(QuestSystem.GetQuest(3)!.IsClaimed());
        Claim(1);
        // Quest 2 was opened by the claim and starts at 0, without the zombies counted before. The
        // story event then brings quest 3 to its target of 4, which is the second completion for
        // quest 4.
        QuestSystem.OnEvent(KillZombies, 1, true);
        QuestSystem.OnEvent(CompleteStoryLevelTier1, 4, false);
        Assert.Equal("7 1 4 2", Values());
    }

    [Fact]
    public void A_reward_is_paid_once()
    {
        Load(Row(1, Quest.eType.tutorial, KillZombies, 1));
        QuestSystem.OnEvent(KillZombies, 1, true);
        int gold = User.Params[eItemID.gold];
        // The second claim must change nothing, so the gold grows by 5 and not by 10.
        Claim(1);
        Claim(1);
        Assert.Equal(gold + 5, User.Params[eItemID.gold]);
    }

    [Fact]
    public void Each_day_picks_one_quest_for_each_event_and_the_last_of_them_completes_the_day()
    {
        // Dividing i by 3 gives three rows to each of four successive missions, ids 100 to 102 for
        // the first. One of each three is picked.
        string[] rows = [.. Enumerable.Range(0, 12).Select(i => Row(100 + i, Quest.eType.daily, HitJumpers + i / 3, 2))];
        Load([.. rows, Row(200, Quest.eType.tutorial, CompleteEveryOtherDailyQuest, 1)]);

        var pick = QuestSystem.GetDailyQuests();
        Assert.Equal(4, pick.Select(quest => quest.MissionType).Distinct().Count());
        Assert.Equal(4, pick.Count);
        // The same list object comes back, so asking again does not draw again.
        Assert.Same(pick, QuestSystem.GetDailyQuests());
        for (int i = 0; i < 4; i++)
        {
            // The check stands before the event, so it proves that quest 200 still has 0 after
            // one, two and three finished quests and gets its 1 from the fourth.
            Assert.Equal(0, QuestSystem.GetQuest(200)!.CurrentValue);
            QuestSystem.OnEvent(HitJumpers + i, 2, true);
        }
        Assert.Equal(1, QuestSystem.GetQuest(200)!.CurrentValue);

        // The same day gives the same pick on every machine; another day may give another.
        var ids = pick.Select(quest => quest.ID).ToList();
        Load(rows);
        Assert.Equal(ids, QuestSystem.GetDailyQuests().Select(quest => quest.ID));
        // A single new day could draw the same four by chance, so one different pick within five
        // days is enough. CheckDay draws anew without a reload of the table.
        Assert.Contains(Enumerable.Range(1, 5), days =>
        {
            Clock.SetDate(Noon.AddDays(days));
            QuestSystem.CheckDay();
            return !QuestSystem.GetDailyQuests().Select(quest => quest.ID).SequenceEqual(ids);
        });
    }

    /// <summary>
    /// The numbers are the next stage to play in a chapter. With 20 the last chapter still has its
    /// final stage, so both quests are offered; 21 lies past the end and leaves just the one for
    /// zombies.
    /// </summary>
    [Theory]
    [InlineData(20, 2)]
    [InlineData(21, 1)]
    public void No_daily_quest_asks_for_missions_once_the_story_has_none_left(int stageOfLastChapter, int quests)
    {
        Sorvik.Balance.Stage.All();
        var reached = User.ActualMissionLevel;
        (reached[eTier.tier1], reached[eTier.tier2], reached[eTier.tier3], reached[eTier.tier4]) = (41, 21, 21, stageOfLastChapter);
        Load(Row(1, Quest.eType.daily, KillZombies, 3), Row(2, Quest.eType.daily, CompleteStoryMission, 2));
        Assert.Equal(quests, QuestSystem.GetDailyQuests().Count);
    }

    /// <summary>
    /// The quest for missions can't be finished any more once the story ends. It has to leave the
    /// day's pick, or the quest for every other daily quest could not be completed. This must hold
    /// when the story ends during play and when the end is noticed at the next start.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_last_stage_of_the_story_takes_the_day_s_quest_for_missions_along(bool restarts)
    {
        Sorvik.Balance.Stage.All();
        var reached = User.ActualMissionLevel;
        (reached[eTier.tier1], reached[eTier.tier2], reached[eTier.tier3], reached[eTier.tier4]) = (41, 21, 21, 20);
        string[] rows = [Row(1, Quest.eType.daily, KillZombies, 3), Row(2, Quest.eType.daily, CompleteStoryMission, 9),
            Row(3, Quest.eType.daily, CompleteEveryOtherDailyQuest, 1)];
        Load(rows);
        QuestSystem.OnEvent(KillZombies, 3, true);
        Assert.Equal("3 0 0", Values());

        var last = MissionSystem.GetLevel(eTier.tier4, 20)!;
        (User.LastSelectedTier, User.LastSelectedLevelId) = (last.tier, last.levelID);
        // Setting each parameter to the value it has to reach makes the match count as a finished
        // stage.
        for (int i = 0; i < last.missions.Count; i++) last.missionParams[i] = last.missions[i].paramReach;
        if (restarts) reached[eTier.tier4] = 21;
        else MissionSystem.OnMatchFinished();
        QuestSystem.Save();
        if (restarts) Load(rows);
        // Quest 2 is still in the table with 0 of 9 but no longer part of the day. With quest 1
        // done nothing else is open, so quest 3 gets its 1.
        Assert.Equal("3 0 1", Values());
        Assert.Equal([1, 3], QuestSystem.GetDailyQuests().Select(static quest => quest.ID).Order());
    }

    /// <summary>
    /// Eight rows hold three purchases and five other missions, and a day takes five quests. The
    /// pick is therefore full even when no purchase is left to ask for.
    /// </summary>
    [Fact]
    public void Daily_quests_ask_only_for_purchases_that_are_left()
    {
        Sorvik.Balance.Rules.Load();
        Assert.True(GameDatas.LoadPartDatas());
        string[] rows = [.. new[] { UpgradeCar, UpgradeWeapon, BuyPart, KillZombies, Jump, Play, Distance, Score }
            .Select((mission, i) => Row(i + 1, Quest.eType.daily, mission, 2))];
        bool AsksToBuy()
        {
            Load(rows);
            Assert.Equal(5, QuestSystem.GetDailyQuests().Count);
            return QuestSystem.GetDailyQuests().Exists(static quest => quest.MissionType is UpgradeCar or UpgradeWeapon or BuyPart);
        }
        // Any stops at the first day that asks for a purchase. For the final False it has to go
        // through all 30 days.
        bool AsksWithinAMonth() => Enumerable.Range(1, 30).Any(days =>
        {
            Clock.SetDate(Noon.AddDays(days));
            return AsksToBuy();
        });
        Assert.True(AsksWithinAMonth());

        // Every vehicle is added with its levels at the top and its parts owned, since a single
        // purchase left over would let one of the three quests back in.
        foreach (var car in VehicleDatas.datas)
        {
            User.AddVehicle(car.vType);
            var own = User.GetVehicleSaveData(car.vType);
            (own.evolveLevel, own.fuelLevel, own.armorLevel) = (2, 5, 5);
            own.ownedPartList = [.. GameDatas.partdatas.Where(part => part.vehicleID == car.vType).Select(static part => part.partType)];
        }
        User.AddWeapon(ePartType.weapon_rifle);
        var gun = User.GetWeaponSaveData(ePartType.weapon_rifle);
        (gun.evolveLevel, gun.damageLevel, gun.cooldownLevel) = (2, 5, 5);
        Assert.False(AsksWithinAMonth());
    }

    [Fact]
    public void A_daily_quest_that_was_begun_stays_for_the_day()
    {
        Sorvik.Balance.Rules.Load();
        string[] rows = [.. Enumerable.Range(0, 9).Select(static i => Row(10 + i, Quest.eType.daily, KillZombies + i, 5)),
            Row(1, Quest.eType.daily, UpgradeCar, 1)];
        // With nothing to upgrade, another quest takes the place that this one has on some days.
        var car = User.GetVehicleSaveData(eVehicle.musclecar);
        for (int day = 1; day <= 30; day++)
        {
            // The car starts at the top, so the upgrade quest can't be picked. One step of 5 then
            // begins each picked quest without finishing it, and the lowered level makes the
            // upgrade possible again before the reload. The pick must stay as it was saved.
            Clock.SetDate(Noon.AddDays(day));
            (car.evolveLevel, car.fuelLevel, car.armorLevel) = (2, 5, 5);
            Load(rows);
            int[] ids = [.. QuestSystem.GetDailyQuests().Select(static quest => quest.ID).Order()];
            foreach (var quest in QuestSystem.GetDailyQuests()) QuestSystem.OnEvent(quest.MissionType, 1, true);
            QuestSystem.Save();
            car.evolveLevel = 0;
            Load(rows);
            Assert.Equal(ids, QuestSystem.GetDailyQuests().Select(static quest => quest.ID).Order());
        }
    }

    [Fact]
    public void A_table_with_other_daily_quests_finishes_and_loses_none_of_today_s()
    {
        // Nine missions have three rows each, with targets from 3 to 29. The 2 steps sent below
        // therefore begin quests but finish none.
        string[] rows = [.. Enumerable.Range(0, 27).Select(static i => Row(10 + i, Quest.eType.daily, KillZombies + i / 3, 3 + i))];
        for (int day = 1; day <= 30; day++)
        {
            Clock.SetDate(Noon.AddDays(day));
            Load(rows);
            foreach (var quest in QuestSystem.GetDailyQuests()) QuestSystem.OnEvent(quest.MissionType, 2, true);
            string before = Today();
            QuestSystem.Save();
            // A count of 0 marks a row that is not in today's pick, because the picked ones have
            // all received 2. Removing that row and adding quest 90 changes what can be drawn, yet
            // neither ids nor progress of today may change.
            int gone = Array.FindIndex(rows, static row => QuestSystem.GetQuest(int.Parse(row.Split('#')[0]))!.CurrentValue == 0);
            Load([.. rows[..gone], .. rows[(gone + 1)..], Row(90, Quest.eType.daily, Revive, 1)]);
            Assert.Equal(before, Today());
        }

        static string Today() => string.Join(' ',
            QuestSystem.GetDailyQuests().OrderBy(static quest => quest.ID).Select(static quest => $"{quest.ID}: {quest.Progress}"));
    }

    /// <summary>
    /// The amount of 600 in the table is paid as it stands at stage 1 and doubled at stage 16. The
    /// row is written by hand because Row has a fixed reward.
    /// </summary>
    [Theory]
    [InlineData(1, 600)]
    [InlineData(16, 1200)]
    public void The_cash_of_daily_quests_and_crates_grows_with_the_story(int stage, int cash)
    {
        User.ActualMissionLevel[eTier.tier1] = stage;
        Load($"1#2#0#{(int)KillZombies}#1#{(int)eItemID.coin}#600#0#0#0#1");
        QuestSystem.OnEvent(KillZombies, 1, true);
        int before = User.Params[eItemID.coin];
        Claim(1);
        Assert.Equal(before + cash, User.Params[eItemID.coin]);

        var crate = new DMysteryBox(1, DMysteryBox.eType.road, null, null, 1, 1, 0, true);
        // With a single item in the crate the random draw has one possible outcome.
        crate.Items.Add(new DMysteryItem(new DItem(eItemID.coin, 0), 600, 1, 0));
        Assert.Equal(cash, crate.GetRandomReward().GetFirstItem().Amount);
    }

    /// <summary>
    /// A step of 365 days lands on 14 May again, one year on, so comparing day and month alone
    /// would miss the change.
    /// </summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(1, true)]
    [InlineData(365, false)]
    public void A_new_day_begins_at_zero_also_in_a_game_that_is_played_past_midnight(int daysLater, bool savesFirst)
    {
        string[] rows = [Row(1, Quest.eType.daily, KillZombies, 3), Row(2, Quest.eType.tutorial, Revive, 9)];
        Load(rows);
        QuestSystem.OnEvent(KillZombies, 3, true);
        QuestSystem.OnEvent(Revive, 4, true);
        Claim(1);
        // The claim must survive a reload on the same day, although the test has not called Save.
        Load(rows);
        Assert.True(QuestSystem.GetQuest(1)!.IsClaimed());

        Clock.SetDate(Noon.AddDays(daysLater));
        // Saving stands for a game left open past midnight and loading for a restart. Both must
        // clear the daily quest and keep the 4 of the tutorial quest.
        if (savesFirst) QuestSystem.Save();
        else Load(rows);
        Assert.Equal("0 4", Values());
        QuestSystem.OnEvent(KillZombies, 1, true);
        QuestSystem.Save();
        Load(rows);
        Assert.Equal("1 4", Values());
        Assert.False(QuestSystem.GetQuest(1)!.IsClaimed());
    }

    [Fact]
    public void Progress_outlives_a_start_without_a_table()
    {
        string row = Row(1, Quest.eType.tutorial, KillZombies, 30);
        Load(row);
        QuestSystem.OnEvent(KillZombies, 12.5f, true);
        QuestSystem.Save();

        // Setup runs with no table read after it. The save that follows must not wipe the 12.5
        // counted before.
        QuestSystem.Setup();
        QuestSystem.Save();
        Load(row);
        Assert.Equal("12.5", Values());
    }

    [Fact]
    public void A_copy_of_the_profile_brings_its_own_progress_and_none_of_the_old()
    {
        Load(
            Row(1, Quest.eType.tutorial, KillZombies, 1),
            Row(2, Quest.eType.tutorial, Jump, 5, parent: 1));
        QuestSystem.OnEvent(KillZombies, 1, true);
        Claim(1);
        QuestSystem.OnEvent(Jump, 2, true);
        Assert.Equal("1 2", Values());

        // This profile has no quests, so the claim of quest 1 is gone, quest 2 is locked again and
        // the jumps count for nothing.
        var copy = new JsonObject { ["sd"] = """{"C":"5"}""" };
        User.OnUserSaveDataUpdated(new ResponseMsg(7, copy, 0, 0));
        QuestSystem.OnEvent(Jump, 2, true);
        Assert.Equal("0 0", Values());
        // Here quest 1 arrives claimed, which opens quest 2. It counts from 0 to 2; a leftover
        // from the old profile would make it more.
        copy["sd"] = """{"QWST":[{"id":"1","ic":"True","c":"1"}]}""";
        User.OnUserSaveDataUpdated(new ResponseMsg(7, copy, 0, 0));
        QuestSystem.OnEvent(Jump, 2, true);
        Assert.Equal("1 2", Values());
    }

    /// <summary>
    /// Quest 1 is absent at noon, its exact start, and present one second later. Quest 2 has 0 for
    /// a date and is open as soon as it is loaded, and quest 3 ended on 2 May.
    /// </summary>
    [Fact]
    public void A_limited_quest_counts_inside_its_dates()
    {
        Load(
            Row(1, Quest.eType.limited, KillZombies, 9, start: "5/14/2030 12:00:00", hours: 2),
            Row(2, Quest.eType.limited, KillZombies, 9, start: "0", hours: 24),
            Row(3, Quest.eType.limited, KillZombies, 9, start: "2030-05-01", hours: 24));
        Assert.Equal([2], QuestSystem.GetLimitedTimeQuests().Select(quest => quest.ID));
        Clock.SetDate(Noon.AddSeconds(1));
        Assert.Equal([1, 2], QuestSystem.GetLimitedTimeQuests().Select(quest => quest.ID));
    }

    [Fact]
    public void Limited_quests_outlast_a_start_with_a_wrong_date_and_never_run_out_in_an_open_game()
    {
        StartAt(Noon);
        int open = QuestSystem.GetLimitedTimeQuests().Count;
        var quest = QuestSystem.GetLimitedTimeQuests()[0];
        // Sending the full target in one event completes the quest.
        quest.OnEvent(quest.MissionType, quest.Param, additive: true);
        QuestSystem.Save();
        StartAt(Noon.AddDays(400));
        Assert.Null(QuestSystem.GetQuest(quest.ID));
        // The quest is not loaded at this date, and saving now must still keep its progress for
        // the return to the right date.
        QuestSystem.Save();
        StartAt(Noon);
        Assert.Contains(quest.ID, QuestSystem.GetAllNotClaimedQuests(Quest.eType.limited).Select(static done => done.ID));

        // The clock moves without a new load, so the quests that were open stay open.
        Clock.SetDate(Noon.AddDays(300));
        Assert.Equal(open, QuestSystem.GetLimitedTimeQuests().Count);

        static void StartAt(DateTime date)
        {
            Clock.SetDate(date);
            GameDatas.questBalanceString = Content.BalanceTexts.Read("quests");
            Assert.True(QuestSystem.LoadQuests());
        }
    }

    /// <summary>The progress was saved when there were three limited quests. More of them must leave it where it is.</summary>
    [Fact]
    public void A_saved_game_finds_the_limited_quests_that_it_has_begun()
    {
        Clock.SetDate(new DateTime(2026, 3, 2, 11, 0, 0));
        User.Quests = JsonNode.Parse("""
            [{"id":"264153","ic":"True","c":"60000"},{"id":"264154","ic":"False","c":"129"},{"id":"264155","ic":"False","c":"2"}]
            """)!.AsArray();
        GameDatas.questBalanceString = Content.BalanceTexts.Read("quests");
        Assert.True(QuestSystem.LoadQuests());
        // Saved entries are matched by id, and Take(3) leaves room for further limited quests in
        // the table.
        Assert.Equal([(Distance, 60000, true), (KillZombies, 129, false), (BeastModeXTimes, 2, false)],
            QuestSystem.GetLimitedTimeQuests().Take(3).Select(static quest => (quest.MissionType, quest.CurrentValue, quest.IsClaimed())));
    }

    [Fact]
    public void A_table_is_refused_for_a_broken_row_but_not_for_a_double_one()
    {
        // The first row is switched off and does not occupy id 1, so the second is used and the
        // third is dropped as a double. A target of 0 gives progress 1 and a complete quest at
        // once.
        Assert.True(Load(Row(1, Quest.eType.tutorial, KillZombies, 0, on: 0), Row(1, Quest.eType.tutorial, Revive, 0),
            Row(1, Quest.eType.tutorial, Jump, 3)));
        var quest = Assert.Single(QuestSystem.GetAllQuests());
        Assert.Equal((Revive, 1f, true), (quest.MissionType, quest.Progress, quest.IsCompleted()));
        // This row has ten fields instead of eleven. The next one has a start that is not a date.
        Assert.False(Load("1#1#0#19#5#1#5#0#0#0"));
        Assert.False(Load(Row(1, Quest.eType.limited, KillZombies, 9, start: "soon")));
    }

    /// <summary>
    /// Thousands are shortened in the larger numbers, 12000 to 12K, while 5000 is written out as
    /// 5,000. For a story quest the target is the stage number, and a mission without a text gives
    /// N/A. Colour marks are removed before the comparison.
    /// </summary>
    [Theory]
    [InlineData(Distance, 20000, "Drive to survive", "Drive 20K meters in any mode")]
    [InlineData(Distance, 5000, "Drive to survive", "Drive 5,000 meters in any mode")]
    [InlineData(GetTokenVehiclePartSilver, 3, "Get tokens", "Get 3 Silver Gear")]
    [InlineData(SpendTokenWeaponUpgradeGold, 12000, "Use tokens", "Spend 12K Gold Spring")]
    [InlineData(CompleteStoryLevelTier3, 7, "Follow the story", "Complete Chapter-3 Stage-7 in Story Mode")]
    [InlineData(HitBarrels, 7, "N/A", "N/A")]
    public void Names_and_descriptions_tell_the_goal(Mission.eType mission, int target, string name, string description)
    {
        Load(Row(1, Quest.eType.tutorial, mission, target));
        var quest = QuestSystem.GetQuest(1)!;
        Assert.Equal((name, description), (quest.GetName(), Util.RemoveColorString(quest.GetDescription())));
    }
}
