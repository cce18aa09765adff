/*
 * Picks the single step of a run tutorial: a lesson, a spotlight or, in turret mode, the hud's own
 * hints. MenuTutorial.Get sends here each id that its other arms don't take, and completes the
 * tutorial on null.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

// The tutorials that appear during a run, each with one step.
public static partial class MenuTutorial
{
    private const int LongFrame = 0, SquareFrame = 1;

    private const string OutOfKeys =
        "You can't play now because ran out of car keys. You get a new key over time but let's refill it now instantly!";

    private static IEnumerator<Wait>? RunStep(GUI_2D screens, eID id, int idx)
    {
        // Showing step 0 moves the index to 1, so a request for step 1 gets null here and
        // completes the tutorial.
        if (idx != 0) return null;
        switch (id)
        {
            case eID.controls: return Lesson(0);
            case eID.beastmodeHelp: return Lesson(1);
            case eID.weaponHelp: return Lesson(3);
            case eID.jumpeZombie: return Lesson(4);
            case eID.combo: return Lesson(6);
            case eID.turretMode when GameLogic.Instance is { hud: { } hud } run:
                // These hints don't pause the run, so the tutorial completes at once.
                run.Run(hud.TurretTutorial());
                return null;
            // Without its screen the id falls to default, and the tutorial completes with nothing
            // shown.
            case eID.revive when screens.Get<GUI_Revive>() is { } offer:
                return Point("TUTORIAL_menu_revive_0", offer.compTut.btn, LongFrame, (0, 400));
            case eID.outOfEnergy when screens.Get<GUI_OutOfEnergy_Popup>() is { goRefill: { } refill } popup:
                popup.SetFree();
                return Point(OutOfKeys, refill, SquareFrame, (-20, -138), (0, 0));
            default: return null;
        }

        // The place is a position in Datas, so reordering that collection changes which lesson an
        // id opens.
        IEnumerator<Wait> Lesson(int place) => GUI_TutorialIngame.Open(IngameTutorialDatas.Datas[place]);
    }
}
