using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A pack of cash or gold with its made-up price, and how much better a deal it would be than the smallest one.</summary>
public sealed class GUI_Store_IAP_Pack : StoreTile
{
    private Label lbl_value_cash = null!, lbl_value_gold = null!, lblVipPoint = null!, lblValueBadge = null!;
    private Sticker goValueBadge = null!;

    public eIAP type;
    public DIAP? iap;
    public VQSprite picture = null!;

    public void Set(DIAP pack, bool isActive, DIAP? baseIap)
    {
        iap = pack;
        Set(pack, isActive);
        var (item, amount) = pack.Reward.GetFirstItem();
        var value = item?.ItemID == eItemID.gold ? lbl_value_gold : lbl_value_cash;
        value.SetText(amount < 1 ? "" : "x" + Util.FormatCash(amount));
        lbl_price.SetText(StorePrices.TextOf(pack.IapID) ?? "-");
        int percent = baseIap is null ? 0 : MoreValue(pack, baseIap);
        goValueBadge.Node.SetActive(percent > 0);
        lblValueBadge.SetText(Localization.Localize("STORE_more_value", percent));
        lblVipPoint.SetText(Localization.Localize("STORE_vip_points", Util.FormatCash((int)pack.GetVipPoint())));
    }

    /// <summary>How many percent more a pack gives for its price than another, cut to steps of five; 0 when that can't be told.</summary>
    public static int MoreValue(DIAP pack, DIAP basePack)
    {
        float price = Util.GetPrice(StorePrices.TextOf(pack.IapID)), basePrice = Util.GetPrice(StorePrices.TextOf(basePack.IapID));
        float amount = pack.Reward.GetFirstItem().Amount, baseAmount = basePack.Reward.GetFirstItem().Amount;
        if (price <= 0 || basePrice <= 0 || amount < 1 || baseAmount < 1) return 0;
        return (int)MathF.Round((amount / baseAmount / (price / basePrice) - 1) * 100) / 5 * 5;
    }

    protected override void Layout(Area tile)
    {
        var room = Frame(tile, null, PlateColor.Steel);
        room.CutBottom(26, 2).Text(out lblVipPoint, TextRole.Note);
        var amount = room.CutBottom(52, 0).Well(6, 2);
        amount.Text(out lbl_value_cash, TextRole.LargeValue.Coin);
        amount.Text(out lbl_value_gold, TextRole.LargeValue.Gold);
        room.Inset(-6, 0).Rays(Color.White.WithAlpha(0.16f));
        room.Inset(4, 16).Icon(out picture);
        lblValueBadge = room.CutBottom(44).Middle(200, 34).Tape(out goValueBadge, "", PlateColor.Red).Label;
    }

    protected override void Wire() => btn.Tapped(StoreTexts.ExplainNoMoney);
}
