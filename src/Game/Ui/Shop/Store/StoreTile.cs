using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Base of the tiles of packs, videos and bundles: a title, a badge, and one button with the price.</summary>
public abstract class StoreTile : Widget
{
    protected Label lbl_title = null!, lbl_price = null!;
    protected Sticker goBadge = null!;
    protected Quad bgr = null!;

    public Button btn = null!;

    public void SetFree() => lbl_price.SetText(Localization.Localize("LBL_free"));

    /// <summary>Does nothing: Set fills the whole tile.</summary>
    public void Refresh() { }

    /// <summary>Draws the frame, the title and the button. Returns the room between them.</summary>
    protected Area Frame(Area tile, PlateColor? field, PlateColor button, VQSpriteData.eVQSprite icon = VQSpriteData.eVQSprite.none)
    {
        bgr = tile.Plate((width, height) => new TilePlate(width, height, field));
        var room = tile.Inset(14);
        room.CutTop(62, 0).Text(out lbl_title, TextRole.Name);
        lbl_price = room.CutBottom(68, 8).Button(out btn, icon == VQSpriteData.eVQSprite.none ? "" : "STORE_watch", button, icon).Label!;
        room.InFront("badge").CutTop(34).CutLeft(120).Tape(out goBadge, "STORE_active");
        return room;
    }

    protected void Set(DItem product, bool isActive)
    {
        lbl_title.SetText(product.Name);
        goBadge.Node.SetActive(isActive);
    }
}

/// <summary>Words that several screens of the store use.</summary>
public static class StoreTexts
{
    public static string AvailableFor(double seconds) =>
        Localization.Localize("STORE_available", Util.GetFormattedTime3((int)Math.Clamp(seconds, 0, int.MaxValue), needDays: true));

    /// <summary>The action of every button with a price in money.</summary>
    public static IEnumerator<Wait> ExplainNoMoney() =>
        GUI_InfoPopup.Open(Localization.Localize("STORE_no_money_title"), Localization.Localize("STORE_no_money"));
}
