/*
 * Turns a completed timer into the sequence of screens that its type calls for. ShowCompleted only
 * picks the sequence; the private iterators do their work as the caller steps through them.
 * Upgrade, purchase, VIP and forge timers lead to a popup, whereas expeditions and daily boxes are
 * removed from the timer list and then paid through PayAndShow. MoveTutorialsOn is a separate step
 * that none of these sequences calls.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

// The popups of completed timers, and the tutorial steps that follow them.
public static partial class User
{
    private static IEnumerator<Wait> ShowCompleted(TimerSaveData tsd, GUI_2D screens)
    {
        switch (tsd.type)
        {
            case eTimerType.car_fuel:
                // extraParam is one lower than the value handed to the popup, so a timer with 2
                // opens it with 3. The other upgrade cases do the same.
                return GUI_Upgrade_Completed.Open(GUI_Upgrade_Component.eUpgradeType.car_fuel, tsd.extraParam + 1);
            case eTimerType.car_armor:
                return GUI_Upgrade_Completed.Open(GUI_Upgrade_Component.eUpgradeType.car_armor, tsd.extraParam + 1);
            case eTimerType.weapon_damage:
                return GUI_Upgrade_Completed.Open(GUI_Upgrade_Component.eUpgradeType.weapon_damage, tsd.extraParam + 1);
            case eTimerType.weapon_reload:
                return GUI_Upgrade_Completed.Open(GUI_Upgrade_Component.eUpgradeType.weapon_reload, tsd.extraParam + 1);
            // The open parts panel shows the part by itself.
            case eTimerType.car_part when GameDatas.USE_TIMER_FOR_VEHICLE_PARTS && !IsInPartsPanel(tsd):
                // id holds the vehicle and id2 the part. When the guard fails, the timer reaches
                // the default case and no popup opens.
                return GUI_Buy_Parts.Open((eVehicle)tsd.id, (ePartType)tsd.id2);
            case eTimerType.explore:
                return PayExpedition(tsd, screens);
            case eTimerType.daily_reward_box:
                return PayDailyRewardBox(tsd, screens);
            case eTimerType.car:
                return ShowVehicle(tsd);
            case eTimerType.weapon:
                return ShowWeapon(tsd);
            case eTimerType.forge or eTimerType.forge2 or eTimerType.forge3:
                return ShowForged(tsd, screens);
            case eTimerType.vipLevelUp:
                return GUI_VIPLevelUp.Open(tsd.id);
            default:
                return Nothing();
        }
    }

    /// <summary>
    /// Gives an empty sequence rather than null, so a type without a popup can be run like the
    /// others.
    /// </summary>
    private static IEnumerator<Wait> Nothing()
    {
        yield break;
    }

    private static IEnumerator<Wait> ShowVehicle(TimerSaveData tsd)
    {
        // The tutorial moves on only after the popup's sequence has ended.
        yield return Wait.For(GUI_Buy_Car.Open((eVehicle)tsd.id));
        MenuTutorial.Complete(MenuTutorial.eID.forge, checkAfterComplete: true);
    }

    private static IEnumerator<Wait> ShowWeapon(TimerSaveData tsd)
    {
        yield return Wait.For(GUI_Buy_Weapon.Open((ePartType)tsd.id));
        MenuTutorial.Complete(MenuTutorial.eID.buyWeapon, checkAfterComplete: true);
        MenuTutorial.Show(MenuTutorial.eID.buyMagazine, 0);
    }

    private static IEnumerator<Wait> ShowForged(TimerSaveData tsd, GUI_2D screens)
    {
        yield return Wait.For(screens.CloseIE<GUI_MenuHighlight>());
        var type = (DTokenConvert.eType)tsd.id;
        // Without a recipe for this id no popup opens. The tokens are not paid here;
        // CompleteConvertToken does that.
        if (GameDatas.GetTokenConvert(type) != null) yield return Wait.For(GUI_ForgeFinished.Open(type, tsd.extraParam));
    }

    private static IEnumerator<Wait> PayExpedition(TimerSaveData tsd, GUI_2D screens)
    {
        yield return Wait.For(screens.CloseIE<GUI_MenuHighlight>());
        // Removed before anything is paid, so that a later pass over the list can't pay the same
        // expedition again.
        TimerSaveDatas.Remove(tsd);
        // Set here because a failed expedition or an unknown level never reaches AddReward, which
        // would ask for the save through OnParamChanged.
        needToSaveUserData = true;
        if (MissionSystem.GetLevel(eTier.gm_explore, tsd.id) is not GMExplore expedition) yield break;

        if (!tsd.isSuccessful) yield return Wait.For(screens.ShowReward2D(null, needRainParticle: false));
        else
        {
            QuestSystem.OnEvent(Mission.eType.Scavage, 1, additive: true);
            yield return Wait.For(PayAndShow(expedition.GetReward(), screens));
        }
        // Follows success and failure alike; only an unknown level ends the sequence earlier.
        yield return Wait.For(screens.ShowExplore(null));
    }

    private static IEnumerator<Wait> PayDailyRewardBox(TimerSaveData tsd, GUI_2D screens)
    {
        TimerSaveDatas.Remove(tsd);
        var box = GameDatas.GetRandomDailyRewardMysteryBoxData();
        if (box != null) yield return Wait.For(PayAndShow(box.GetRandomReward(true), screens));
        CheckDailyRewardBox();
    }

    /// <summary>Pays a reward and shows it. The top bar holds its amounts until the reward screen counts them up.</summary>
    private static IEnumerator<Wait> PayAndShow(DReward? reward, GUI_2D screens, string? title = null)
    {
        if (reward == null) yield break;
        // Must precede AddReward, which raises ParamsChanged at once for the open screens. The
        // using spans the yield, so the hold ends when the sequence finishes or is disposed.
        using var amounts = GUI_TopBar.HoldAmounts();
        AddReward(reward, true);
        yield return Wait.For(screens.ShowReward2D(reward, needRainParticle: false, title));
    }

    /// <summary>Advances the garage tutorials after a completed timer. Each call does nothing unless its tutorial is in progress.</summary>
    private static void MoveTutorialsOn(GUI_2D screens)
    {
        MenuTutorial.Complete(MenuTutorial.eID.customization, checkAfterComplete: true);
        MenuTutorial.Show(MenuTutorial.eID.playAfterCustomization, 0);
        MenuTutorial.Complete(MenuTutorial.eID.upgradeArmor, checkAfterComplete: true);
        MenuTutorial.Complete(MenuTutorial.eID.upgradeFuel, checkAfterComplete: true);
        if (GetUpgradeNotificationCount(eVehicleParameters.armor) > 0) MenuTutorial.Show(MenuTutorial.eID.upgradeArmor, 0);
        MenuTutorial.Show(MenuTutorial.eID.playAfterUpgrade, 0);
        if (IsFirstPartInReach(screens)) MenuTutorial.Show(MenuTutorial.eID.customization, 0);
        MenuTutorial.CheckTutorialsAfterLevelUp();
    }

    /// <summary>
    /// The pattern's "or" binds tighter than &amp;&amp;, so the remaining tests apply to both
    /// tutorial ids. A null anywhere in the last chain, such as no vehicle, is not equal to true
    /// and gives false.
    /// </summary>
    private static bool IsFirstPartInReach(GUI_2D screens) =>
        ActualTutorialId is MenuTutorial.eID.customization or MenuTutorial.eID.none &&
        !IsCompletedTutorial(MenuTutorial.eID.customization) &&
        Showroom.Car == eVehicle.musclecar && !HasPart(eVehicle.musclecar, GameDatas.CUSTOMIZATION_TUTORIAL_PART) &&
        GetUpgradeTimerSaveDataCount() == 0 && screens.Get<GUI_Garage>() != null &&
        CGame.Instance?.GetVehicle()?.GetPart(GameDatas.CUSTOMIZATION_TUTORIAL_PART)?.IsProgressCompleted() == true;
}
