/*
 * Plays through buying, trying on and delivering car parts, and through quitting in the middle of
 * it or of a tutorial. The tests tap the real buttons or run the screens' own routines, let frames
 * pass, and then compare the cash, the saved data and the vehicle. Restart stands between the two
 * halves of the quit tests, so what they check afterwards comes from what was saved. Buy, Begin
 * and Obey hold the steps that several tests share.
 */
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

public sealed class PartTests : GarageFixture
{
    private const ePartType OtherBumper = ePartType.front_bumper_musclecar2;

    /// <summary>
    /// Selects the part with a tap, then starts the purchase twice, the second time before the
    /// first has been waited for. Each test that buys thus also covers a double tap, which must
    /// cost the price once.
    /// </summary>
    private static void Buy(ePartType part)
    {
        Tap(Parts.GetPart(part)!.Node);
        Screens.Run(Parts.OnBuyPart());
        Do(Parts.OnBuyPart());
    }

    /// <summary>The vehicle as the next run would build it.</summary>
    private static Vehicle ForARun()
    {
        // Builds a second vehicle from the same template and the saved data. A part that is only
        // tried on sits on the garage's model and must not turn up here.
        var vehicle = Templates.Create(Car.Node.Template)!.Get<Vehicle>()!;
        vehicle.Init(isGarage: false, Own, isOpponent: false, ePartType.none);
        return vehicle;
    }

    [Theory]
    [InlineData("category")]
    [InlineData("panel")]
    [InlineData("garage")]
    [InlineData("quit")]
    public void What_was_bought_drives_with_its_bonus_and_what_was_tried_on_does_not(string left)
    {
        OpenParts();
        int cash = Cash;
        Buy(FirstBumper);
        Assert.Equal(cash - Car.GetPart(FirstBumper)!.Requirement!.Get(eItemID.coin), Cash);
        // The timer shares the card with the part's bonus.
        Assert.DoesNotContain(Parts.Node.AllBelow<Label>(inactiveToo: false), static label => label.Text != "" && label.Size < 18);
        // The purchase runs on a timer, so gold ends it here and the bumper is fitted before
        // another one is tried on.
        Do(Parts.OnSpeedUpGold());
        Tap(Parts.GetPart(OtherBumper)!.Node);
        // Proves that the other bumper really is on the model. Otherwise the check at the end
        // would pass with nothing to undo.
        Assert.NotNull(Car.vehicleModel.GetAddedPart(OtherBumper));

        // Four ways to leave the tried-on part behind: another category, a closed panel, another
        // screen, and a quit with a new start.
        switch (left)
        {
            case "category": Do(Parts.SelectCategory(ePartPlacement.Roof, ePartType.none)); break;
            case "panel": Tap(Parts.btn_close.Node); break;
            case "garage": Do(Screens.OnWeapons()); break;
            default: Restart(); break;
        }
        var driven = ForARun();
        Assert.Equal(FirstBumper, driven.vehicleModel.GetAddedPartAtPlacement(ePartPlacement.FrontBumper)!.partType);
        Assert.Equal(0.95f, driven._barrierResist, 0.001f);
    }

    [Fact]
    public void A_part_for_a_higher_level_is_not_sold_but_leads_to_the_upgrades()
    {
        const ePartType bumper = ePartType.front_bumper_musclecar3;
        OpenParts();
        int cash = Cash;
        Buy(bumper);
        // Buy runs the purchase routine directly, so the routine itself must refuse, not just the
        // hidden button.
        Assert.Equal((cash, false), (Cash, Parts.btn_buy_part.Node.ActiveInTree));
        Tap(Parts.btn_upgrade_first.Node);
        Wait(1);
        Assert.True(Garage.btnUpgradeFuel.Node.ActiveInTree && !Parts.Node.ActiveInTree);

        // Raising the vehicle to the level that the part asks for is the one thing changed before
        // the second try, which must now take cash.
        Own.evolveLevel = Car.GetPart(bumper)!.vehicleLevelRequired;
        OpenParts();
        Buy(bumper);
        Assert.True(Cash < cash);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(eVehicle.musclecar, OtherBumper, "FRONT 02")]
    [InlineData(eVehicle.musclecar, ePartType.paint_musclecar_02, "PAINT 01")]
    [InlineData(eVehicle.mustang, ePartType.paint_mustang_02, "STRAY")]
    public void The_countdown_says_whose_it_is_whatever_part_is_selected(eVehicle car, ePartType part, string said)
    {
        // The timer belongs to the car and part given here, while the tap below selects the first
        // bumper. The label must follow the timer and not the selection.
        GarageTrade.StartTimer(eTimerType.car_part, (int)car, 3600, (int)part);
        OpenParts();
        Tap(Parts.GetPart(FirstBumper)!.Node);
        Assert.Contains(Parts.Node.AllBelow<Label>(inactiveToo: false), label => label.Text == said);
    }

    [Theory]
    [InlineData(eVehicle.musclecar, false)]
    [InlineData(eVehicle.musclecar, true)]
    [InlineData(eVehicle.mustang, false)]
    public void A_part_that_is_ready_later_is_fitted_to_its_own_vehicle(eVehicle shown, bool whilePanelSlidesOut)
    {
        OpenParts();
        Buy(FirstBumper);
        Screens.Run(Garage.CloseCustomization());
        // Takes 60 s off the timer while the closing panel is still moving, so the delivery falls
        // into the slide. In the other cases the timer runs out during the wait of 61 s.
        if (whilePanelSlidesOut) User.SpeedUpTimer(User.GetTimerSaveData(eTimerType.car_part)!, 60);
        // The player looks at this vehicle when the part arrives. With the mustang shown, the
        // bumper must still go to the musclecar that it was bought for.
        User.SelectedVehicle = shown;
        Wait(61);
        Ready<GUI_Buy_Parts>();
        // The name is written with its namespace, because Key alone is the fixture's method here.
        Key(Engine.Key.Escape);
        Wait(1);
        Assert.Contains(FirstBumper, User.GetVehicleSaveData(eVehicle.musclecar).partList);
        // The saved list of the musclecar gets the bumper in each case, but the model in the
        // garage wears it just when that model is the musclecar.
        Assert.Equal(shown == eVehicle.musclecar, Car.vehicleModel.GetAddedPart(FirstBumper) != null);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_part_that_is_ready_between_two_screens_is_announced_in_front_of_the_second()
    {
        GarageTrade.StartTimer(eTimerType.car_part, (int)eVehicle.musclecar, 1, (int)FirstBumper);
        // The timer of 1 s has run out by now, and the change of screen starts at once, so the
        // announcement falls due between the two screens.
        Wait(1.1f);
        Screens.Run(Screens.OnWeapons());
        Wait(2);
        Assert.Equal([typeof(GUI_Weapons), typeof(GUI_Buy_Parts)], Screens.guis.TakeLast(2).Select(screen => screen.GetType()));
    }

    [Fact]
    public void A_quit_on_the_videos_reward_popup_keeps_the_shorter_time()
    {
        GarageTrade.StartTimer(eTimerType.car_part, (int)eVehicle.musclecar, 3600, (int)OtherBumper);
        // The routine gets a single frame before the quit. The shorter time must therefore be
        // saved at once, not when the popup is closed.
        Screens.Run(Open<GUI_TimerInProgress>(User.GetTimerSaveData(eTimerType.car_part)).OnVideoEnded());
        Frames(1);
        Restart();
        Assert.InRange(User.GetTimerSaveData(eTimerType.car_part)!.GetRechargeCountdown(), 1,
            3600 - GameDatas.GetVideoSpeedUpTime(eTimerType.car_part));
    }

    /// <summary>The first step of the fuel tutorial is on the choice of cars, before the garage opens.</summary>
    [Fact]
    public void A_quit_before_the_fuel_tutorial_reaches_the_garage_leaves_the_player_free()
    {
        Workshop.Lessons.LeaveOnly(MenuTutorial.eID.upgradeFuel, MenuTutorial.eID.upgradeArmor);
        User.ActualMissionLevel[eTier.tier1] = 2;
        // Leaves the garage for the choice of cars, where the fuel tutorial begins. The quit then
        // comes while a tutorial is under way whose next steps need the garage.
        Do(Garage.OnClose(), 2);
        Do(GUI_CarSelect_Popup.Open(MissionSystem.GetLevel(eTier.tier1, 2)!), 2);
        Assert.Equal(MenuTutorial.eID.upgradeFuel, User.ActualTutorialId);
        Ready<GUI_MenuHighlight>();
        Restart();
        Tap(Ready<GUI_Garage>().btn_back.Node);
        Ready<GUI_MainMenu>();
    }

    /// <summary>
    /// The player does what each spotlight asks, quits after some steps, and must then be able to go on without the spotlights.
    /// </summary>
    [Theory]
    [InlineData(MenuTutorial.eID.upgradeFuel, 9)]
    [InlineData(MenuTutorial.eID.buyWeapon, 4)]
    public void A_quit_at_any_step_of_the_first_tutorials_leaves_the_player_free(MenuTutorial.eID first, int steps)
    {
        // Quits after 0, 1, 2 and so on up to all the steps, each time with a new player. With 9
        // steps that makes ten rounds.
        for (int done = 0; done <= steps; done++)
        {
            NewPlayer();
            Begin(first);
            for (int step = 0; step < done; step++) Obey();
            // The tutorial must end with the last step and not before: after 8 of 9 steps it still
            // runs, after 9 it is over.
            Assert.Equal(done == steps, User.ActualTutorialId == MenuTutorial.eID.none);
            Restart();
            // A part that was paid for may be delivered only now.
            Wait(70);
            // Spotlights may come back after the restart. They are obeyed while one of these
            // screens is in front, and for no more steps than the tutorials have.
            for (int step = 0; step < steps && Screens.GetActualGUI() is Celebration or GUI_MenuHighlight; step++) Obey();
            Assert.Equal(MenuTutorial.eID.none, User.ActualTutorialId);
            Tap(Ready<GUI_Garage>().btn_back.Node);
            Ready<GUI_MainMenu>();
        }
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Brings the player to the first spotlight. The weapon lessons need a player without the rifle
    /// who has finished the earlier lessons, and they start when the weapons screen opens. The fuel
    /// lesson is set as the current one and shown directly, at index 1.
    /// </summary>
    private static void Begin(MenuTutorial.eID first)
    {
        Workshop.Lessons.LeaveOnly(MenuTutorial.eID.upgradeFuel, MenuTutorial.eID.upgradeArmor, MenuTutorial.eID.customization,
            MenuTutorial.eID.playAfterCustomization, MenuTutorial.eID.buyWeapon, MenuTutorial.eID.buyMagazine,
                MenuTutorial.eID.playAfterBuyWeapon);
        if (first == MenuTutorial.eID.buyWeapon)
        {
            User.RemoveWeapon(ePartType.weapon_rifle);
            foreach (var done in new[] { MenuTutorial.eID.upgradeFuel, MenuTutorial.eID.upgradeArmor, MenuTutorial.eID.customization })
                User.ForceCompleteTutorial(done);
            Do(Screens.OnWeapons(), 2);
            return;
        }
        (User.ActualTutorialId, MenuTutorial.ActualTutorialIdx) = (first, 1);
        Do(MenuTutorial.ShowIE(first, 1));
    }

    private static void Obey()
    {
        // Single fails when no spotlight or more than one is lit, so each step also checks that
        // the player is shown exactly one place to tap.
        if (Screens.GetActualGUI() is Celebration) Key(Engine.Key.Enter);
        else Tap(Screens.Node.AllBelow<GUI_HighlightObject>().Single(static lit => lit.isHighlighted).Node);
        Wait(2);
    }
}
