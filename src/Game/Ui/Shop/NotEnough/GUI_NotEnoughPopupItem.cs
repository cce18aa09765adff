using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Base of the rows of <see cref="GUI_NotEnoughPopup"/>, one for each way to get the missing item: an icon, a name, the amount and a
/// button. The button's coroutine runs on the screen manager and outlives the row.
/// </summary>
public abstract class GUI_NotEnoughPopupItem : Component
{
    public Button btnGoThere = null!;
    public eItemID itemID = eItemID.none;

    protected VQSprite vqIcon = null!;
    protected Label lbl_title = null!;

    protected virtual (string Key, PlateColor Color) Caption => ("NOTENOUGH_go", PlateColor.Yellow);

    internal void Place(Area row, VQSpriteData.eVQSprite icon, string title, Key shortcut)
    {
        row.CutRight(190, Area.RowGap).Button(out btnGoThere, Caption.Key, Caption.Color, shortcut);
        btnGoThere.Commits(OnGoThere);
        row = row.Well(10, 4);
        PlaceIcon(row.CutLeft(row.Height, 10), icon);
        lbl_title = row.CutLeft(150, 8).Text(title, TextRole.SmallValue.Leaning, TextAlign.Left);
        Layout(row);
    }

    protected virtual void PlaceIcon(Area cell, VQSpriteData.eVQSprite icon) => cell.Icon(out vqIcon, icon);

    /// <summary>The room between the name and the button.</summary>
    protected abstract void Layout(Area room);

    public void Init(eItemID item) => itemID = item;

    /// <summary>Closes the popup, and the out-of-keys popup below it. Overrides then open their destination.</summary>
    public virtual IEnumerator<Wait> OnGoThere()
    {
        if (Screens.Get<GUI_NotEnoughPopup>()?.OnCloseAction is { } close) yield return Wait.For(close());
        Screens.CloseImmediate<GUI_OutOfEnergy_Popup>();
    }

    /// <summary>An icon and its amount, cut off the left of the room.</summary>
    protected static void Amount(Area room, float width, out VQSprite icon, out Label count)
    {
        var cell = room.CutLeft(width, 4);
        cell.CutLeft(Math.Min(cell.Height, width * 0.4f), 4).Icon(out icon);
        cell.Text(out count, TextRole.SmallValue, TextAlign.Left);
    }

    protected static void ShowFirst(DReward? reward, VQSprite icon, Label count)
    {
        if (reward?.GetFirstItem() is ({ } item, var amount)) Screens.SetRewardGUI(item, amount, icon, count, null, shortenFormat: false);
    }

    protected static string FirstAmount(DReward? reward) => reward?.GetFirstItem() is ({ }, var amount) ? Util.FormatCash(amount) : "-";

    protected static VQSpriteData.eVQSprite IconOf(eItemID item) =>
        CGame.Instance?.storage?.GetRewardIcon(item, isBig: false) ?? VQSpriteData.eVQSprite.none;
}
