/*
 * Keeps the last chosen part placement and type in static fields, so the choice outlives the
 * screen. Its refresh and effect calls change nothing.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class GUI_CarCustomization : GUI_Base
{
    public static ePartPlacement lastPartPlacement;
    public static ePartType lastPartType;
    public static bool needToPlayBuyFX;

    public void Refresh() { }
    public void ShowUnlockFX() { }

    /// <summary>
    /// Ends at once and leaves lastPartPlacement and lastPartType as they were.
    /// </summary>
    public IEnumerator<Wait> SelectCategory(ePartPlacement placement, ePartType partType)
    {
        yield break;
    }

    public Button? btn_buy_part, btn_speedup_free;

    /// <summary>
    /// Null for every part type, so callers can't count on a node.
    /// </summary>
    public Node? GetPart(ePartType partType) => null;
    public void RefreshTimer() { }
    public void SetFreeTimer() { }
}
