/*
 * The rows that lead to a purchase or an exchange: offers, store packs, loot boxes, the forge and
 * bounties. Layout first makes the empty icons and labels, then Init fills them from the game data
 * for the missing item. When the button is pressed, OnGoThere waits for the inherited step to
 * close the popup and then opens the destination. What the destination needs is kept in the row or
 * read before that wait.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>A row for the running special offer or flash sale.</summary>
public sealed class GUI_NotEnoughSpecialOffer : GUI_NotEnoughPopupItem
{
    private const int Cells = 3;

    private readonly List<GUI_NotEnoughSpecialOfferItem> items = [];
    private Label lbl_price = null!;
    private DBundle? specialOffer;

    protected override (string, PlateColor) Caption => ("NOTENOUGH_look", PlateColor.Violet);

    protected override void Layout(Area room)
    {
        // The price is cut off first, so that the columns share only the width that is left.
        room.CutRight(66, 0).Text(out lbl_price, TextRole.Caption.Green, TextAlign.Right);
        foreach (var place in room.Columns(Cells, 2))
        {
            var cell = place.AsNode("cell");
            var item = cell.Node.Add(new GUI_NotEnoughSpecialOfferItem());
            // The cell's component does not make its own icon and label. They are set here, and
            // must be before its Init runs.
            Amount(cell, cell.Width, out item.vqIcon, out item.lblValue);
            items.Add(item);
        }
    }

    /// <summary>Fewer items than cells stand at the right; more are left out.</summary>
    public void Init(eItemID item, DBundle offer, bool isFlashSale)
    {
        Init(item);
        // The title from the template names a special offer, so only a flash sale has to replace
        // it.
        if (isFlashSale) lbl_title.SetText(Localization.Localize("NOTENOUGH_flash_sale"));
        specialOffer = offer;
        var content = offer.Reward?.Items ?? [];
        // With 2 items for 3 cells, unused is 1: cell 0 is hidden, and cells 1 and 2 show items 0
        // and 1. With 5 items it is 0, and the cells show items 0 to 2.
        int unused = Math.Max(0, items.Count - content.Count);
        for (int i = 0; i < items.Count; i++)
        {
            items[i].Node.SetActive(i >= unused);
            if (i >= unused) items[i].Init(content.GetAt(i - unused).Key, content.GetAt(i - unused).Value);
        }
        lbl_price.SetText(StorePrices.TextOf(offer.IAP) ?? "");
    }

    public override IEnumerator<Wait> OnGoThere()
    {
        yield return Wait.For(base.OnGoThere());
        if (specialOffer is { } offer) yield return Await(OfferPopup.Open(offer, isFlashSale: false));
    }
}

/// <summary>One item in the row of an offer.</summary>
public sealed class GUI_NotEnoughSpecialOfferItem : Component
{
    public VQSprite vqIcon = null!;
    public Label lblValue = null!;

    public void Init(DItem item, int value) => Screens.SetRewardGUI(item, value, vqIcon, lblValue, null, shortenFormat: true);
}

/// <summary>A row for the smallest pack of the store that covers the missing cash or gold.</summary>
public sealed class GUI_NotEnoughStore : GUI_NotEnoughPopupItem
{
    private VQSprite vqCurrency = null!;
    private Label lblCount = null!, lblPrice = null!;

    protected override (string, PlateColor) Caption => ("NOTENOUGH_buy", PlateColor.Green);

    protected override void Layout(Area room)
    {
        Amount(room, 190, out vqCurrency, out lblCount);
        room.Text(out lblPrice, TextRole.SmallValue, TextAlign.Right);
    }

    public void Init(eItemID item, int value)
    {
        Init(item);
        // There may be no pack for this amount. The row then stays in the list with "-" for both
        // the amount and the price.
        var pack = GameDatas.GetIAPDataByValue(item, value);
        vqCurrency.Set(IconOf(item));
        lblCount.SetText(FirstAmount(pack?.Reward));
        lblPrice.SetText(pack != null && StorePrices.TextOf(pack.IapID) is { } price ? price : "-");
    }

    public override IEnumerator<Wait> OnGoThere()
    {
        // A loot box that was opened from the store lies over it, and would hide the gold.
        var opening = Screens.Get<GUI_Store>() != null ? Screens.Get<GUI_GetReward>() : null;
        yield return Wait.For(base.OnGoThere());
        if (itemID == eItemID.coin) yield return Wait.For(Screens.ShowStore(GUI_Store.eOpenType.coins, null));
        // Cash has had its store page by now and ends here. Only gold goes on to deal with the
        // opened loot box.
        if (itemID != eItemID.gold) yield break;
        // The loot box was looked up before the wait above and may have gone since, so it is
        // checked again. It has to be closed before the gold page is shown.
        if (opening.OrNull()?.OnCloseAction is { } close) yield return Wait.For(close());
        yield return Wait.For(Screens.ShowStore(GUI_Store.eOpenType.golds, null));
    }
}

/// <summary>A row for a loot box that may hold the item.</summary>
public sealed class GUI_NotEnoughChest : GUI_NotEnoughPopupItem
{
    private Label lblName = null!;

    public DMysteryBox? mystery;
    /// <summary>
    /// The amount that was missing when Init ran.
    /// </summary>
    public int needValue;

    protected override (string, PlateColor) Caption => ("NOTENOUGH_open", PlateColor.Green);

    protected override void Layout(Area room) => room.Text(out lblName, TextRole.Body, TextAlign.Left);

    public void Init(eItemID item, DMysteryBox box, int value)
    {
        Init(item);
        vqIcon.Set(box.GetSpriteData(large: false));
        (mystery, needValue) = (box, value);
        lblName.SetText(box.Name);
    }

    public override IEnumerator<Wait> OnGoThere()
    {
        yield return Wait.For(base.OnGoThere());
        // The tutorial's reward is set to the missing item and amount only while that tutorial is
        // running and not yet completed. This has to happen before the store opens.
        if (User.ActualTutorialId == MenuTutorial.eID.mysterybox && !User.IsCompletedTutorial(MenuTutorial.eID.mysterybox))
            MenuTutorial.MysteryBoxTutorialReward = GameDatas.Bag(itemID, needValue);
        yield return Wait.For(Screens.ShowStore(GUI_Store.eOpenType.chests, [itemID]));
    }
}

/// <summary>A row for the recipe that makes the missing token from a lower grade.</summary>
public sealed class GUI_NotEnoughForge : GUI_NotEnoughPopupItem
{
    private VQSprite vqIconFrom = null!, vqIconTo = null!;
    private Label lblCountFrom = null!, lblCountTo = null!;

    protected override void Layout(Area room)
    {
        // Amount gives the icon at most 0.4 of the width, here 42 of 105, and the rest to the
        // number.
        Amount(room, 105, out vqIconFrom, out lblCountFrom);
        // The arrow icon points left.
        room.CutLeft(28, 18).Icon(arrow).Node.LocalEuler = new Vector3(0, 0, 180);
        Amount(room, 105, out vqIconTo, out lblCountTo);
    }

    public void Init(eItemID item, DTokenConvert conversion)
    {
        Init(item);
        ShowFirst(conversion.ConvertFrom, vqIconFrom, lblCountFrom);
        ShowFirst(conversion.ConvertTo, vqIconTo, lblCountTo);
    }

    public override IEnumerator<Wait> OnGoThere()
    {
        // OnInventory is not told the item, so it is left in a static field before the screen
        // opens.
        GUI_Inventory.forgeType = itemID;
        yield return Wait.For(base.OnGoThere());
        yield return Wait.For(Screens.OnInventory(0));
    }
}

/// <summary>A row for a bounty that gives the item for skulls.</summary>
public sealed class GUI_NotEnoughBounty : GUI_NotEnoughPopupItem
{
    private VQSprite vqReward = null!, vqPrice = null!;
    private Label lblReward = null!, lblPrice = null!;

    protected override void Layout(Area room)
    {
        // The price must be cut off first: the next line gives the reward the whole width of what
        // remains.
        Amount(room.CutRight(110), 110, out vqPrice, out lblPrice);
        Amount(room, room.Width, out vqReward, out lblReward);
    }

    public void Init(eItemID item, DBounty bounty)
    {
        Init(item);
        ShowFirst(bounty.Reward, vqReward, lblReward);
        // Without a price item the icon falls back to the first kind of skull, and the amount
        // reads "-".
        vqPrice.Set(IconOf(bounty.Price?.GetFirstItem().Item?.ItemID ?? eItemID.bounty_skull_1));
        lblPrice.SetText(FirstAmount(bounty.Price));
    }

    public override IEnumerator<Wait> OnGoThere()
    {
        yield return Wait.For(base.OnGoThere());
        yield return Await(GUI_Bounty.Open());
    }
}
