/*
 * Builds the steps of two box tutorials, chosen by the pair of id and index. A pair that matches
 * no arm, or whose guard fails, gives null, and MenuTutorial.Get then completes the tutorial.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

// The store's tutorials: opening owned boxes, and getting a missing token from a free box.
public static partial class MenuTutorial
{
    private static IEnumerator<Wait>? StoreStep(GUI_2D screens, eID id, int idx)
    {
        var store = screens.Get<GUI_Store>();
        switch (id, idx)
        {
            case (eID.freeChest, 0):
                return Point("TUTORIAL_boxes_0", screens.Get<GUI_MainMenu>()?.btnStore, SquareFrame, (-100, 200),
                    (0, 0));
            // The list pattern needs at least one tile, so an empty list ends the tutorial.
            case (eID.freeChest, 1) when store?.goScrollListMysteryItems is [var first, ..]:
                store.mysteryScrollList.JumpTo(first);
                return Point("TUTORIAL_boxes_1", IfShown(first.btnOpenAll), SquareFrame, (450, 0), (0, 0));
            case (eID.mysterybox, 0):
                return Point(Stressed("luck_0"), screens.Get<GUI_NotEnoughPopup>()?.GetMysteryBox(), SquareFrame, (0, 180), (360, 0));
            // Needs a prepared reward and a tile whose box count is 0. Forget clears the reward,
            // so it has to be set after the previous tutorial has ended.
            case (eID.mysterybox, 1) when MysteryBoxTutorialReward != null &&
                store?.mysteryScrollList.Find(static tile => User.GetMysteryBox(tile.SpecialID) == 0) is { } tile:
                tile.SetFree();
                store.mysteryScrollList.JumpTo(tile);
                return Point(Stressed("luck_1"), tile.btnOpen, SquareFrame, (450, 0), (0, 0));
            case (eID.mysterybox, 2): return Point(Stressed("luck_2"), store?.btn_back, SquareFrame, (200, -180));
            default: return null;
        }
    }
}
