/*
 * Builds the store's guided steps, each as a highlight that points at one node with a text panel
 * beside it. StoreStep picks the case by tutorial and step index, and also requires that the
 * screen, row or tile to point at exists. It is no iterator itself, so scrolling and freeing a
 * tile happen during the call, before the caller runs the returned wait.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// The store's tutorials: opening the boxes that the player owns, and getting a missing token out of a free box.
public static partial class MenuTutorial
{
    private static readonly Vector3 besideTile = new(450, 0, 0);

    /// <summary>
    /// Null means that there is nothing to show: the pair is unknown, or its guard failed, such as
    /// an open-all button that is not active in the tree.
    /// </summary>
    private static IEnumerator<Wait>? StoreStep(GUI_2D screens, eID id, int idx)
    {
        var store = screens.Get<GUI_Store>();
        switch (id, idx)
        {
            case (eID.freeChest, 0) when screens.Get<GUI_MainMenu>() is { } hub:
                return Point(Localization.Localize("TUTORIAL_boxes_0"), hub.btnStore.Node, new Vector3(-100, 200, 0));
            case (eID.freeChest, 1) when store?.goScrollListMysteryItems is [{ btnOpenAll.Node.ActiveInTree: true } first, ..]:
                store.mysteryScrollList.JumpTo(first);
                return Point(Localization.Localize("TUTORIAL_boxes_1"), first.btnOpenAll.Node, besideTile);
            case (eID.mysterybox, 0) when screens.Get<GUI_NotEnoughPopup>()?.GetMysteryBox() is { } row:
                return Point(Stressed("TUTORIAL_luck_0"), row.Node, new Vector3(0, 180, 0));
            // Takes the first tile whose box count is 0, and sets it free before the highlight
            // points at its open button.
            case (eID.mysterybox, 1) when store?.mysteryScrollList.Find(static tile => User.GetMysteryBox(tile.SpecialID) == 0) is { } tile:
                tile.SetFree();
                store.mysteryScrollList.JumpTo(tile);
                return Point(Stressed("TUTORIAL_luck_1"), tile.btnOpen.Node, besideTile);
            case (eID.mysterybox, 2) when store != null:
                return Point(Stressed("TUTORIAL_luck_2"), store.btn_back.Node, new Vector3(200, -180, 0));
            default: return null;
        }

        IEnumerator<Wait> Point(string text, Node target, Vector3 panel) =>
            screens.ShowIE<GUI_MenuHighlight>(text, new[] { target }, SquareFrame, panel);

        // Inserts a second text, stored under the same key plus "_param", in colour into the
        // first.
        static string Stressed(string key) => Localization.Localize(key, Util.Colorize(Localization.Localize(key + "_param"), 2));
    }
}
