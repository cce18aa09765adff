/*
 * Leads through the first visit to each mode, one step per call, in the same way as the first
 * tutorials: find the screen, prepare it, return what Point gives. The small At methods hold the
 * text and frame offsets that several modes share. The flag freezescrollers outlives a single
 * step: an early step of the endurance, challenge and turret tutorials sets it and AtStart clears
 * it at the end.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

// The tutorials that lead the player into a new mode or chapter. A step is null when its target does not exist, which ends the tutorial.
public static partial class MenuTutorial
{
    private const string NoNeedToWatch = "[NO NEED TO WATCH NOW]", KillThemAll = "Are you prepared? Let's kill'em all!";

    private static IEnumerator<Wait>? ExploreStep(GUI_2D screens, int idx)
    {
        // May be null in the steps before the scavenge runs; steps 3, 4 and 7 then have no target
        // and return null.
        var progress = screens.Get<GUI_Scavenge_Progress>();
        switch (idx)
        {
            case 0: return AtTile("Select the new mode: Scavenge", screens.Get<GUI_MainMenu>()?.btnExplore);
            // The tutorial walks through the scavenge twice: steps 5 and 6 repeat 1 and 2 with
            // other words.
            case 1 or 5:
                return Point(idx == 1 ? "Choose an available scavenge location." : "Select the scavenge location again.",
                    screens.Get<GUI_Scavenge>()?.GetScavengePanel(), LongFrame, (400, 15), (10, 15));
            // The condition holds for both numbers, so without the popup either one falls to the
            // default.
            case 2 or 6 when screens.Get<GUI_ScavengeStart_Popup>() is { } popup:
                popup.SetFree();
                string why = idx == 2
                    ? "You need some luck to find loot on your scavenging. You can watch a video to increase your chance."
                    : "Let's go again with more luck.";
                // Each sentence is a text key of its own, so they are translated one by one before
                // being joined.
                return Point(Localization.Translate(why) + "\n" + Localization.Translate(NoNeedToWatch),
                    popup.goStartVideo, LongFrame, (-50, 125), (10, 15));
            case 3:
                // Runs before the button is read, so that finishing the scavenge is already free
                // when the spotlight points at it.
                progress?.SetFree();
                return Point("Don't wait for so long! Finish the scavenge now!", progress?.goSpeedUpGold, LongFrame, (0, -145), (0, 0));
            case 4: return Point("Let's see what you've found in the warehouse.", progress?.goCollect, LongFrame, (0, 125), (0, 0));
            // The last step. Back on the main menu with an index above 6, CheckCompletedTutorials
            // marks this tutorial as complete.
            case 7: return Point("Let's do something else while the scavenge is in progress.", progress?.btnClose, LongFrame, (200, -125));
            default: return null;
        }
    }

    private static IEnumerator<Wait>? EnduranceStep(GUI_2D screens, int idx)
    {
        switch (idx)
        {
            case 0:
                return Point("Select the new gameplay mode: Dozuz Uvideriv", screens.Get<GUI_MainMenu>()?.btnTournament, LongFrame,
                    (350, 0), (10, 15));
            case 1 when screens.Get<GUI_Endurance>() is { } list:
                // Frozen before the panel is looked up, so that the list cannot scroll the target
                // away from the spotlight.
                freezescrollers = true;
                return AtCard("Select the first daily Uvideriv.", list.GetEndurancePanel());
            case 2: return AtCarContinue(screens);
            case 3: return AtWeaponContinue(screens);
            // Needs the info screen on top and its start button switched on; otherwise the
            // tutorial ends before AtStart.
            case 4 when screens.GetActualGUI() is GUI_Endurance_Info { goStart.ActiveSelf: true } info:
                return AtStart(KillThemAll, info.goStart);
            default: return null;
        }
    }

    private static IEnumerator<Wait>? ChallengeStep(GUI_2D screens, int idx)
    {
        switch (idx)
        {
            case 0 when screens.Get<GUI_MainMenu>() is { } hub:
                // Frozen one step earlier than in the endurance tutorial, because here the tile on
                // the main menu must already hold still.
                freezescrollers = true;
                return AtTile("Select the new gameplay mode: Challenge", hub.btnChallenge);
            case 1: return AtCard("Select your first challenge.", screens.Get<GUI_Challenge>()?.GetChallengePanel());
            case 2: return AtCarContinue(screens);
            case 3 when screens.GetActualGUI() is GUI_StartGame_Challenge start:
                return AtStart("Are you ready to beat your first challenge?", start.go_start);
            default: return null;
        }
    }

    /// <summary>
    /// Has a weapon step but no car step, so its start comes at number 3, where the endurance
    /// tutorial needs 4.
    /// </summary>
    private static IEnumerator<Wait>? TurretStep(GUI_2D screens, int idx)
    {
        switch (idx)
        {
            case 0 when screens.Get<GUI_MainMenu>() is { } hub:
                freezescrollers = true;
                return AtTile("Select the new gameplay mode: Turret", hub.btnTurret);
            case 1:
                return AtCard("Select the first level. You don't need your own car here but you have to bring your Turret Rifle gun.",
                    screens.Get<GUI_Turret>()?.GetTurretPanel());
            case 2: return AtWeaponContinue(screens);
            case 3 when screens.GetActualGUI() is GUI_StartGame_Turret start: return AtStart(KillThemAll, start.go_start);
            default: return null;
        }
    }

    /// <summary>
    /// Both screens are looked up with a null-conditional call, so a missing one gives Point no
    /// target and the result is null.
    /// </summary>
    private static IEnumerator<Wait>? ChapterStep(GUI_2D screens, int idx) => idx switch
    {
        0 => AtTile("You've unlocked a new chapter of the story.", screens.Get<GUI_MainMenu>()?.btnStory),
        1 => AtCard("Select Chapter-2 to drive into the abandoned city.", screens.Get<GUI_Story>()?.GetPanel(eTier.tier2)),
        _ => null,
    };

    private static IEnumerator<Wait>? AtTile(string text, Component? tile) => Point(text, tile, LongFrame, (200, 200), (10, 15));

    private static IEnumerator<Wait>? AtCard(string text, Component? card) => Point(text, card, LongFrame, (200, 125), (10, 15));

    /// <summary>
    /// The cast gives null when another screen is on top, and that null passes through AtContinue
    /// to Point.
    /// </summary>
    private static IEnumerator<Wait>? AtCarContinue(GUI_2D screens) =>
        AtContinue((screens.GetActualGUI() as GUI_CarSelect_Popup)?.goContinue);

    /// <summary>
    /// Stricter than the car's step: a continue button that is switched off also gives null here.
    /// </summary>
    private static IEnumerator<Wait>? AtWeaponContinue(GUI_2D screens) =>
        screens.GetActualGUI() is GUI_WeaponSelect_Popup { goContinue.ActiveSelf: true } weapons ? AtContinue(weapons.goContinue) : null;

    private static IEnumerator<Wait>? AtContinue(Node? button) =>
        Point("Let's continue.", button, LongFrame, (0, 125), (10, 15));

    /// <summary>The last step of an introduction, which unfreezes the lists.</summary>
    private static IEnumerator<Wait>? AtStart(string text, Node button)
    {
        // Cleared as soon as the step is built, before the spotlight opens, so the lists are free
        // again even if the player never taps start.
        freezescrollers = false;
        return Point(text, button, LongFrame, (0, 125), (0, 0));
    }
}
