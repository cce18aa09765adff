/*
 * Turns a tutorial's step number into a coroutine that points at a button. The step methods look
 * up the open screens, prepare them where needed and pass text and target to Point. Point records
 * the target in pointedAt and returns null or WhenUncovered, which holds the spotlight back until
 * the target's screen is on top. The step methods run at once, but the returned coroutine does
 * nothing until it is started.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// The tutorials that lead a new player to the first stage, the first upgrades and part, and the first weapon.
// A step is null when its target does not exist, which ends the tutorial.
public static partial class MenuTutorial
{
    /// <summary>
    /// Matches the number and the top screen together, so a step with the wrong screen on top gives
    /// null. The list patterns also need at least one chapter or stage: step 2 on a story screen
    /// with an empty list is null as well.
    /// </summary>
    private static IEnumerator<Wait>? WelcomeStep(GUI_2D screens, int idx) => (idx, screens.GetActualGUI()) switch
    {
        (0, _) => GUI_WelcomePopup.Open(),
        (1, GUI_MainMenu hub) => Point("Tap here to start your journey.", hub.btnStory, LongFrame, (0, 150), (10, 15)),
        (2, GUI_Story { storyTiers: [var chapter, ..] }) => Point(
            "Select the first chapter where cars from the musclecar category are allowed.", chapter, LongFrame, (100, 125), (10, 15)),
        (3, GUI_Story_Tier { storyLevels: [var stage, ..] }) when User.ActualMissionLevel[eTier.tier1] == 1 =>
            Point("Tap on the first stage.", stage, LongFrame, (0, -75), (10, 215)),
        (4, GUI_CarSelect_Popup cars) =>
            Point("Let's go to the wasteland now.", cars.goContinue, LongFrame, (0, 125), (10, 15)),
        (5, GUI_StartGame_Story start) =>
            Point("Are you prepared? Let's kill'em all!", start.go_start, LongFrame, (0, 125), (0, 0)),
        _ => null,
    };

    private static IEnumerator<Wait>? GarageStep(GUI_2D screens, eID id, int idx)
    {
        // This step and the last one of the customization play outside the garage, so they are
        // handled before the garage is required.
        if ((id, idx) == (eID.upgradeFuel, 0))
            return screens.Get<GUI_CarSelect_Popup>()?.goUpgradeCar is { ActiveSelf: true } upgrade
                ? Point("Your car doesn't meet the requirements. Let's upgrade it!", upgrade, SquareFrame, (-110, 150)) : null;
        if ((id, idx) == (eID.customization, 4))
        {
            if (screens.Get<GUI_TimerInProgress>() is not { } timer) return null;
            // Called before the button is read, so that the spotlight finds the timer already set
            // to free.
            timer.SetFree();
            return Point("TUTORIAL_menu_customization_6", timer.btn_free, LongFrame, (0, 200));
        }
        // All remaining steps need the garage. Its customization part may be missing; the null
        // then runs through to Point and ends the tutorial.
        if (screens.Get<GUI_Garage>() is not { } garage) return null;
        var parts = garage.guiCarCustomization;
        switch (id, idx)
        {
            case (eID.upgradeFuel, 1): return Point(Stressed("upgrade_fuel_1"), garage.btnUpgradeFuel, LongFrame, (-150, 150));
            case (eID.upgradeArmor, 0): return Point(Stressed("upgrade_armor_0"), IfShown(garage.btnUpgradeArmor), LongFrame, (-150, 130));
            case (eID.customization, 0):
                return Point(Stressed("customization_1"), IfShown(garage.btn_customization), SquareFrame, (130, 150), (0, 30));
            case (eID.customization, 1):
                return Point(Stressed("customization_2"), parts?.GetPart(GameDatas.CUSTOMIZATION_TUTORIAL_PART), SquareFrame, (150, 120));
            case (eID.customization, 2): return Point(Stressed("customization_3"), parts?.btn_buy_part, SquareFrame, (-90, 120));
            case (eID.customization, 3):
                // The timer is refreshed and set free before its button becomes the target.
                parts?.RefreshTimer();
                parts?.SetFreeTimer();
                return Point(Stressed("customization_4"), parts?.btn_speedup_free, SquareFrame, (-150, 150));
            case (eID.playAfterCustomization, 0):
                return Point("The car meets the requirements now.\n\nLet's go back and play.", garage.btn_back, SquareFrame, (350, -40));
            default: return null;
        }
    }

    private static IEnumerator<Wait>? WeaponStep(GUI_2D screens, eID id, int idx)
    {
        var weapons = screens.Get<GUI_Weapons>();
        switch (id, idx)
        {
            // The menu bar must be present, and its selection is set to the weapons before the
            // spotlight points there. Without a menu the case does not match and the default
            // returns null.
            case (eID.buyWeapon, 0) when screens.guiTopBar is { hasMenu: true } bar:
                bar.SetSelection(GUI_TopBar.eIndex.weapon);
                return Point(Stressed("buyweapon_0"), bar.btnWeapons, SquareFrame, (0, -200));
            case (eID.buyWeapon, 1): return Point(Stressed("buyweapon_1"), IfShown(weapons?.btnBuy), LongFrame, (0, 150));
            case (eID.buyMagazine, 0): return Point(Stressed("ammo_0"), IfShown(weapons?.btnUpgradeAmmo), LongFrame, (20, 120), (0, 0));
            case (eID.playAfterBuyWeapon, 0): return Point(Stressed("go_back_map"), weapons?.btn_back, SquareFrame, (350, -40));
            default: return null;
        }
    }

    /// <summary>A sentence with a highlighted word; each of the two has a text key.</summary>
    private static string Stressed(string name) =>
        Localization.Localize($"TUTORIAL_menu_{name}", Util.Colorize(Localization.Localize($"TUTORIAL_menu_{name}_param"), 2));

    /// <summary>
    /// Also treats a button as missing when it or something above it is switched off, so a step
    /// never points at something invisible.
    /// </summary>
    private static Node? IfShown(Component? part) => part?.Node is { ActiveInTree: true } node ? node : null;

    private static IEnumerator<Wait>? Point(string text, Component? target, int frame, (float X, float Y) panel,
        (float X, float Y)? shift = null) =>
        Point(text, target?.Node, frame, panel, shift);

    /// <summary>Points the spotlight at a target, with text and frame at an offset from it. Null without a target.</summary>
    /// <param name="text">A text, its key, or an English sentence that is its own key.</param>
    private static IEnumerator<Wait>? Point(string text, Node? target, int frame, (float X, float Y) panel,
        (float X, float Y)? shift = null)
    {
        // Set even when the target is null, so that the target of the previous step does not
        // linger.
        pointedAt = target;
        if (target == null) return null;
        // The text is translated only when the spotlight opens, since the lambda runs after the
        // wait. The pattern on shift fails for null, which passes on no shift at all.
        return WhenUncovered(target, () => GUI_MenuHighlight.Open(
            Localization.Translate(text), target, frame, new Vector3(panel.X, panel.Y, 0),
            shift is var (x, y) ? new Vector3(x, y, 0) : null));
    }

    /// <summary>
    /// Waits for popups over the target's screen to close: the spotlight would cover them, and the screen below takes no taps until they
    /// are answered.
    /// </summary>
    private static IEnumerator<Wait> WhenUncovered(Node target, dOnIEnumerator spotlight)
    {
        // Remembers which step this wait belongs to, because the tutorial may move on while a
        // popup is open. The body of an iterator starts with its first step, so this is the state
        // when the coroutine begins, not when Point was called.
        var step = (User.ActualTutorialId, ActualTutorialIdx);
        // Ends when the target's screen is the top one, and also when the target is gone or has no
        // screen above it.
        while (target.OrNull()?.GetAbove<GUI_Base>() is { } screen && screen != Screens.GetActualGUIButNotTutorial())
            yield return Wait.Frame;
        // Another step has taken over, so this one leaves without opening or completing anything.
        if (step != (User.ActualTutorialId, ActualTutorialIdx)) yield break;
        // A target that vanished during the wait can no longer be tapped, so the tutorial is
        // completed instead of waiting forever.
        if (target.IsGone()) Complete(step.ActualTutorialId, true);
        else yield return Wait.For(spotlight());
    }
}
