/*
 * Turns a step index into a spotlight on the hub, the quest list or the weapon screen.
 * MenuTutorial.Get asks for the step and completes the tutorial when the result is null. Targets
 * are looked up on the open screens at each call, so a step has to be requested once its screen is
 * there.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

// The quest tutorial: claim the first quest, follow the second to the weapons for a free magazine, and come back to claim it.
public static partial class MenuTutorial
{
    private static IEnumerator<Wait>? QuestStep(GUI_2D screens, int idx)
    {
        var weapons = screens.Get<GUI_Weapons>();
        var ammo = IfShown(weapons?.btnUpgradeAmmo);
        // Index 4 has a second condition: with ammo null it falls to the last arm, and the
        // tutorial completes instead of pointing back. Index 7 ends there too.
        return idx switch
        {
            0 => OnHub("Here you can find your quests which guide you during your survival."),
            1 => OnRow("You've completed your first quest! Receive your reward now!", static quest => quest.IsCompleted()),
            2 => OnRow("Your next quest is to get ammo. Tap here to go directly there.",
                static quest => !quest.IsCompleted() && quest.MissionType == Mission.eType.GetAmmoForRifle),
            3 => Point(Stressed("ammo_0"), ammo, LongFrame, (20, 120), (0, 0)),
            4 when ammo != null => Point(Stressed("go_back_map"), weapons?.btn_back, LongFrame, (200, -180), (0, 0)),
            5 => OnHub("Tap here to get your reward."),
            6 => OnRow("You've completed your second quest! Receive your reward now!", static quest => quest.IsCompleted()),
            _ => null,
        };

        IEnumerator<Wait>? OnHub(string text) => Point(text, screens.Get<GUI_MainMenu>()?.go_quest, LongFrame, (200, -125), (10, 15));

        // IsActive also excludes claimed quests.
        IEnumerator<Wait>? OnRow(string text, Predicate<Quest> fits) => Point(text,
            screens.Get<GUI_Quests>()?.questPanels.FirstOrDefault(row => row.Quest is { } quest && quest.IsActive() && fits(quest)),
            LongFrame, (0, 150), (380, 0));
    }
}
