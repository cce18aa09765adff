/*
 * Follows the player from the map or a lost run into the next one: keys and gold spent, missions
 * skipped, cars and weapons chosen. Replay brings up the start screen over a rebuilt run, Ready
 * waits until a given screen is in front and at rest, and Drive presses Enter and waits until the
 * run is in progress. Many tests launch the same coroutine twice, because a second tap must not
 * pay again. They check the player's data in User as well as what the screens show.
 */
using Sorvik.Engine;
using Sorvik.Workshop;
using static Sorvik.Game.eItemID;
using static Sorvik.Game.ScreenFlow;

namespace Sorvik.Game.Tests;

/// <summary>The way into a run: what the start costs, what a skip does, and what the choice of car and weapon offers.</summary>
public sealed class StartScreenTests : RunFixture
{
    public StartScreenTests() => Lessons.SkipMenus();

    private static EnergySystem Keys => User.Energy_Story!;

    /// <summary>
    /// A screen counts only when it is in front, no longer moving and not behind a fade. Keys
    /// pressed earlier could be ignored, so tests call this before they press one. It gives up
    /// after 15 seconds.
    /// </summary>
    private static T Ready<T>() where T : GUI_Base
    {
        Until(static () => Screens.GetActualGUI() is T { IsAtRest: true } && !GUI_CrossFader.IsFading, 15);
        return Screens.Get<T>()!;
    }

    /// <summary>The start screen of a stage over its rebuilt run, as after a lost one.</summary>
    private static GUI_StartGame_Story Replay(int number = 1)
    {
        // The stage must be reached before a run of it can start, and the restart needs that run.
        StartScreens.Reach(eTier.tier1, number);
        StartRun(eTier.tier1, number);
        CGame.Instance!.Run(CGame.Instance.RestartGame());
        return Ready<GUI_StartGame_Story>();
    }

    private static void Drive()
    {
        // Enter starts the run from the start screen. If something else comes up instead, such as
        // a popup, the state is never reached and the test fails here.
        Press(Key.Enter);
        Until(static () => Run.State == GameLogic.eState.inprogress, 10);
    }

    private static void Skip(GUI_StartGame_Story screen, int row)
    {
        // The row is the index of the mission. The button is tapped directly, so a row without one
        // throws.
        screen.guiMissionDatas.missions[row].btn_skip!.btn.Tap();
        Seconds(1);
    }

    [Theory]
    [InlineData(false, 5, 4)]
    [InlineData(true, 0, 0)]
    public void A_start_costs_its_keys_once_however_often_it_is_asked_for(bool isUnlimited, int before, int after)
    {
        var screen = Replay();
        User.HasIAP_UnlimitedStoryEnergy = isUnlimited;
        // Consumes all but the wanted number, which is 0 for the unlimited player: he must be able
        // to start with an empty pool.
        Keys.ConsumeEnergy(Keys.GetEnergies() - before);
        int runs = User.PlayCount;
        Launch(screen.OnStart());
        Launch(screen.OnStart());
        Drive();
        // Two launches cost one key, 5 to 4, and count as one run. No screen is left over the
        // road.
        Assert.Equal((after, runs + 1, 0), (Keys.GetEnergies(), User.PlayCount, Screens.GetGUICount()));
        Assert.False(Screens.guiTopBar!.Node.ActiveInTree);
    }

    [Theory]
    [InlineData(true, 0, true)]
    [InlineData(false, 0, false)]
    [InlineData(false, 1000, true)]
    public void An_empty_pool_is_filled_for_gold_and_the_first_time_for_nothing(bool isFirst, int owned, bool isFilled)
    {
        Replay();
        if (isFirst)
        {
            // A tutorial that is not completed makes the first refill free. The other two rows
            // keep it completed and have to pay.
            User.RemoveTutorial(MenuTutorial.eID.outOfEnergy);
            // Another tutorial, in progress when the keys run out, must not keep this one from being shown.
            User.RemoveTutorial(MenuTutorial.eID.showGameModeExplore);
            (User.ActualTutorialId, MenuTutorial.ActualTutorialIdx) = (MenuTutorial.eID.showGameModeExplore, 1);
        }
        User.Params[gold] = owned;
        Keys.ConsumeEnergy(Keys.GetEnergies());
        Press(Key.Enter);
        Seconds(2);
        var popup = Screens.Get<GUI_OutOfEnergy_Popup>()!;
        // Enter spends no gold.
        Press(Key.Enter);
        // In the free case Enter alone fills the pool. Otherwise it must leave pool and gold
        // alone, and only OnRefill below pays.
        Assert.Equal(isFirst, Keys.IsMaxEnergy());
        Launch(popup.OnRefill());
        // In the free case the pool is full already, and with 1000 gold the second call comes
        // after the first. The price may be taken once at most.
        Launch(popup.OnRefill());
        Assert.Equal((isFilled, owned > 0 ? owned - Keys.RefillGoldPrice : 0), (Keys.IsMaxEnergy(), User.Params[gold]));
        if (!isFilled)
        {
            // The player owns no gold in this case, so the whole price is asked for.
            Assert.Equal(Keys.RefillGoldPrice, Ready<GUI_NotEnoughPopup>().needCount);
            return;
        }
        Ready<GUI_GetReward_2D>();
        Press(Key.Enter);
        Ready<GUI_StartGame_Story>();
        // The tutorial has to be completed by the way back to the start screen, before the run
        // begins.
        Until(static () => User.IsCompletedTutorial(MenuTutorial.eID.outOfEnergy), 0.2f);
        Drive();
    }

    [Fact]
    public void Missions_count_in_the_replay_that_follows_a_skip()
    {
        var screen = Replay();
        var stage = screen.GetGameMode()!;
        int distance = stage.missions.FindIndex(static mission => mission.type == Mission.eType.Distance);
        User.Params[gold] = stage.skipPrice;
        // Skips the mission after the distance one, wrapping round at three, so that the distance
        // mission stays open. The gold is enough for exactly one skip.
        Skip(screen, (distance + 1) % 3);
        Assert.Equal((0, true), (User.Params[gold], stage.IsMissionFinished((distance + 1) % 3)));
        Drive();
        ClearRoad();
        Seconds(12);
        // The skip must not detach the rebuilt run from its missions: the distance driven still
        // has to be counted.
        Assert.True(stage.missionParams[distance] > 0);
    }

    [Fact]
    public void Skipping_the_last_mission_leads_to_the_map_which_pays_the_stage_once()
    {
        var screen = Replay();
        var stage = screen.GetGameMode()!;
        User.Params[gold] = 3 * stage.skipPrice;
        int cash = User.Params[coin];
        for (int row = 0; row < 3; row++) Skip(screen, row);
        Ready<GUI_LevelUp>();
        Press(Key.Enter);
        var map = Ready<GUI_Story_Tier>();
        // The reward is paid exactly once between the last skip and the map, and the map already
        // marks stage 2 as the current one.
        Assert.Equal(cash + stage.GetReward()!.GetItem(coin).Amount, User.Params[coin]);
        Assert.Equal(2, map.storyLevels.Single(static card => card.IsActual).GameMode.levelID);
        Assert.False(MissionSystem.needToHandleLevelUp);

        // A second visit to the map must find nothing left to pay.
        Launch(Screens.OnStoryTier(eTier.tier1));
        Seconds(1);
        Ready<GUI_Story_Tier>();
        Assert.Equal(cash + stage.GetReward()!.GetItem(coin).Amount, User.Params[coin]);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Only_the_road_to_the_next_stage_can_be_hurried_also_after_a_resize()
    {
        var screen = Replay();
        User.Params[gold] = 3 * screen.GetGameMode()!.skipPrice;
        for (int row = 0; row < 3; row++) Skip(screen, row);
        Ready<GUI_LevelUp>();
        Press(Key.Enter);
        // The reward has closed but the map is not there yet. This is the stretch that Enter may
        // hurry.
        Until(static () => Screens.Get<GUI_LevelUp>() == null, 3);
        Seconds(0.5f);
        // The resize comes in the middle of the way and must not make it lose the key.
        Screen.Resize(1024, 768);
        Seconds(0.1f);
        Press(Key.Enter);
        Assert.True(Clock.Scale > 1);
        Ready<GUI_Story_Tier>();
        // On the map itself Enter must not speed up the clock, which has to be back at 1 by then.
        Press(Key.Enter);
        Assert.Equal(1, Clock.Scale);
    }

    [Fact]
    public void The_last_skip_is_paid_in_the_frame_that_completes_the_stage()
    {
        var screen = Replay();
        User.Params[gold] = 3 * screen.GetGameMode()!.skipPrice;
        Skip(screen, 0);
        Skip(screen, 1);
        // Tapped without the pause that Skip makes, so that the next line can stop as soon as the
        // gold is gone.
        screen.guiMissionDatas.missions[2].btn_skip!.btn.Tap();
        Until(static () => User.Params[gold] == 0, 1);
        // No frame passes in between. If the payment came before the stage was completed, a game
        // closed at that moment would lose the skip.
        Assert.Equal(2, User.ActualMissionLevel[eTier.tier1]);
    }

    [Fact]
    public void A_skip_that_lacked_gold_is_made_once_after_the_top_up()
    {
        var screen = Replay();
        var stage = screen.GetGameMode()!;
        // One gold short, so the popup must ask for 1 and the mission must stay open.
        User.Params[gold] = stage.skipPrice - 1;
        Skip(screen, 1);
        var popup = Ready<GUI_NotEnoughPopup>();
        Assert.Equal((1, false), (popup.needCount, stage.IsMissionFinished(1)));
        // Enough for two skips, so that a second payment would be seen. One price has to remain
        // after both calls.
        User.Params[gold] = 2 * stage.skipPrice;
        Launch(popup.OnCustomAction!());
        Launch(popup.OnCustomAction!());
        Assert.Equal((stage.skipPrice, true), (User.Params[gold], stage.IsMissionFinished(1)));
    }

    [Fact]
    public void A_pool_that_has_recharged_under_the_popup_costs_no_gold()
    {
        Replay();
        User.Params[gold] = 100;
        Keys.ConsumeEnergy(Keys.GetEnergies());
        Press(Key.Enter);
        var popup = Ready<GUI_OutOfEnergy_Popup>();
        // The pool fills up while the popup still offers the refill. The call must notice this,
        // lead back to the start screen and take nothing.
        Keys.RefillEnergies();
        Launch(popup.OnRefill());
        Ready<GUI_StartGame_Story>();
        Assert.Equal(100, User.Params[gold]);
    }

    [Fact]
    public void Keys_that_are_paid_for_arrive_though_a_vip_level_has_come_meanwhile()
    {
        Replay();
        User.Params[gold] = 100;
        Keys.ConsumeEnergy(Keys.GetEnergies());
        Press(Key.Enter);
        var popup = Ready<GUI_OutOfEnergy_Popup>();
        // The VIP level changes between the offer and the payment. The pool must be full by the
        // rules that hold afterwards, at the normal price.
        VIPSystem.Instance.AddPoints(100_000);
        Launch(popup.OnRefill());
        Assert.Equal((true, 100 - Keys.RefillGoldPrice), (Keys.IsMaxEnergy(), User.Params[gold]));
    }

    [Fact]
    public void A_first_weapon_that_is_bought_before_a_replay_can_be_fired()
    {
        var screen = Replay();
        // The run behind the start screen was built while the player had no weapon.
        // RefreshAfterUpgrade has to bring the new one to the waiting car.
        Arm();
        screen.RefreshAfterUpgrade();
        Drive();
        Press(Key.Space);
        Seconds(0.5f);
        Assert.Equal(2, Car.GetEquipedWeapon()!.magazines);
    }

    [Fact]
    public void Ammunition_is_asked_for_only_while_a_mission_needs_it()
    {
        Arm();
        User.SetAmmo(ePartType.weapon_rifle, 0);
        var screen = Replay(13);
        var stage = screen.GetGameMode()!;
        var need = stage.GetRequirement(RequirementType.ammo)!;
        // With no ammunition and open missions the label ends with the amount needed.
        Assert.EndsWith($"/ {need.param}", Told());
        // Sets each mission that needs ammunition to its goal. After the refresh only the stock is
        // left to show, "x0".
        foreach (int mission in need.missionIDs!) stage.missionParams[mission] = stage.missions[mission].paramReach;
        screen.Refresh();
        Assert.Equal("x0", Told());

        string Told() => screen.Node.FindBelow("lblAmmo")!.Get<Label>()!.Text;
    }

    [Fact]
    public void An_empty_gun_is_warned_of_once_before_a_stage_with_something_to_shoot()
    {
        Arm();
        User.SetAmmo(ePartType.weapon_rifle, 0);
        Replay(13);
        Press(Key.Enter);
        Ready<GUI_InfoPopup>();
        // The warning comes before the keys are spent, so going back from it is free.
        Assert.True(Keys.IsMaxEnergy());
        Press(Key.Enter);
        Ready<GUI_StartGame_Story>();
        // The warning is given once: the next Enter starts the run with the gun still empty.
        Drive();
    }

    /// <summary>
    /// At stage 30 the map goes from 26 to 35, four before it and five after. Stage 1 has none
    /// before it, so the map starts there. A value of 99 lies beyond the last card and gives the
    /// final five, 37 to 41.
    /// </summary>
    [Theory]
    [InlineData(eTier.tier1, 1, 1, 10)]
    [InlineData(eTier.tier1, 30, 26, 10)]
    [InlineData(eTier.tier2, 1, 1, 6)]
    [InlineData(eTier.tier1, 99, 37, 5)]
    public void The_map_shows_the_stages_around_the_current_one(eTier chapter, int reached, int first, int count)
    {
        EnterMenus();
        User.ActualMissionLevel[chapter] = reached;
        Launch(GUI_Story_Tier.Open(chapter));
        Assert.Equal(Enumerable.Range(first, count), Ready<GUI_Story_Tier>().storyLevels.Select(static card => card.GameMode.levelID));
    }

    [Theory]
    [InlineData(1, true, "goContinueBig")]
    [InlineData(13, true, "goUpgradeCarBig")]
    [InlineData(13, false, "goContinueSmall goUpgradeCarSmall")]
    public void The_choice_of_car_lets_a_weak_one_through_only_where_requirements_are_advice(int number, bool areBinding, string buttons)
    {
        EnterMenus();
        // When requirements are binding, a weak car gets only the upgrade button. As advice they
        // leave the way on open beside it. Stage 1 asks for nothing, so the car may go.
        GameDatas.USE_REQUIREMENT = areBinding;
        Launch(GUI_CarSelect_Popup.Open(StartScreens.Reach(eTier.tier1, number)));
        var popup = Ready<GUI_CarSelect_Popup>();
        Assert.Equal(buttons, Shown());
        Assert.Equal(number > 1, GUI_CarSelect_Popup.requirementValueFuel > 0);

        // The second car is for sale by then, the third still locked.
        popup.slots[1].btnBgr.Tap();
        // The locked third car must not take over the selection: it stays on the second at stage
        // 13 and on the first at stage 1, where the second is locked too.
        popup.slots[2].btnBgr.Tap();
        Assert.Equal(number > 1 ? "goBuyCar" : buttons, Shown());
        Assert.Equal(popup.slots[number > 1 ? 1 : 0].vehicleData, GUI_CarSelect_Popup.SelectedVehicle);
        // Looking at cars in the popup must not change the one that the player really drives.
        Assert.Equal(eVehicle.musclecar, User.SelectedVehicle);

        string Shown() => string.Join(' ',
            new[] { popup.goContinueBig, popup.goContinueSmall, popup.goUpgradeCarBig, popup.goUpgradeCarSmall, popup.goBuyCar }
                .Where(static group => group.ActiveSelf));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(100_000, true)]
    public void The_choice_of_weapon_shows_cash_being_paid_only_for_ammo_that_was_bought(int cash, bool isBought)
    {
        Arm();
        EnterMenus();
        User.Params[coin] = cash;
        Launch(GUI_WeaponSelect_Popup.Open(MissionSystem.MissionLevels.OfType<GMEndurance>().First()));
        Answer<GUI_WeaponSelect_Popup>(static popup => popup.OnUpgradeAmmo);
        // The effect of cash flying off belongs to the payment. Without cash neither the
        // ammunition nor the effect may appear.
        Assert.Equal((isBought, isBought), (User.GetAmmo(eWeaponCollection.rifle) > 3, Screens.goBuyFxCoin!.ActiveSelf));
    }

    /// <summary>
    /// A gun with all 5 steps still has an upgrade at evolution 1, and one at evolution 2 has while
    /// steps are left. With both at the end only the way on is offered.
    /// </summary>
    [Theory]
    [InlineData(1, 5, true)]
    [InlineData(2, 4, true)]
    [InlineData(2, 5, false)]
    public void The_turrets_gun_is_offered_upgrades_as_long_as_it_has_any(int evolved, int steps, bool isOffered)
    {
        EnterMenus();
        User.SetWeaponSaveData(new WeaponSaveData(steps, 5, evolved, ePartType.weapon_rifle_turret));
        Launch(GUI_WeaponSelect_Popup.Open(MissionSystem.MissionLevels.OfType<GMTurret>().First(), showTurretOnly: true));
        var popup = Ready<GUI_WeaponSelect_Popup>();
        Assert.Equal((isOffered, !isOffered), (popup.goUpgradeWeaponSmall.ActiveSelf, popup.goContinueBig.ActiveSelf));
    }

    [Fact]
    public void A_stage_with_something_to_shoot_sends_the_unarmed_to_the_weapons()
    {
        EnterMenus();
        var stage = StartScreens.Reach(eTier.tier1, 13);
        Launch(GUI_Story_Tier.Open(stage.tier));
        Launch(Screens.OnStartGame(stage));
        Ready<GUI_NeedWeapon>();
        // Closing the notice doesn't return to the start but begins the tutorial that points to
        // the weapons.
        Press(Key.Escape);
        Ready<GUI_MenuHighlight>();
        Assert.Equal(MenuTutorial.eID.buyWeapon, User.ActualTutorialId);
        Assert.False(IsOpen<GUI_StartGame_Story>());
    }
}
