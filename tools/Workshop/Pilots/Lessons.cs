using Sorvik.Game;
using static Sorvik.Game.MenuTutorial.eID;

namespace Sorvik.Workshop;

/// <summary>Skips tutorials in plays and tests about something else, where a lesson would stop the run and wait for an answer.</summary>
public static class Lessons
{
    private static readonly MenuTutorial.eID[] ofRun = [controls, combo, weaponHelp, beastmodeHelp, jumpeZombie, turretMode, revive];

    /// <summary>Marks every tutorial and explainer of the menus as seen.</summary>
    public static void SkipMenus()
    {
        foreach (var id in Enum.GetValues<MenuTutorial.eID>().Except([none, MAX, .. ofRun])) User.ForceCompleteTutorial(id);
        foreach (var screen in Enum.GetValues<GUI_NewMenuTutorial.eType>()) GUI_NewMenuTutorial.Save(screen);
    }

    /// <summary>Marks all lessons of a run as seen, except these.</summary>
    public static void LeaveOnly(params MenuTutorial.eID[] stillToCome)
    {
        foreach (var id in ofRun) User.ForceCompleteTutorial(id);
        foreach (var id in stillToCome) User.RemoveTutorial(id);
    }
}
