using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Base of the popups of a special offer or a flash sale: the bundle's cards, its made-up price and the time left.</summary>
public abstract class OfferPopup : GUI_Base
{
    private int timeLeft, lastTimeLeft = -1;

    protected Button btn_buy = null!, btn_close = null!;
    protected Node go_offer_ends = null!;
    protected Label lbl_price = null!, lbl_priceOriginal = null!, lbl_duration = null!;
    protected Node[] reward_slots = [];

    public DBundle? bundle;
    public bool isFlashSale;

    /// <summary>Opens the popup that suits the bundle. Ends when it is up.</summary>
    public static IEnumerator<Wait> Open(DBundle bundle, bool isFlashSale) => bundle.GetItem(eItemID.vehicle) != null
        ? Screens.ShowIE<GUI_SpecialOffer_Vehicle>(bundle, isFlashSale)
        : Screens.ShowIE<GUI_SpecialOffer_Mix>(bundle, isFlashSale);

    protected override void Wire()
    {
        OnCloseAction = OnClose;
        btn_buy.Tapped(StoreTexts.ExplainNoMoney);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        inputEnabled = false;
        (bundle, isFlashSale) = (Value<DBundle>(values, 0), Value<bool>(values, 1));
        lbl_price.SetText(StorePrices.TextOf(bundle.IAP) ?? "-");
        Fill(bundle);
        go_offer_ends.SetActive(!bundle.IsPermanent());
        return base.Show([]);
    }

    protected abstract void Fill(DBundle offer);

    /// <summary>Puts a card into each slot, as far as the bundle has items. Returns how many slots are filled.</summary>
    /// <param name="shownElsewhere">The kind that gets no card.</param>
    /// <param name="cardFor">From the kind of item and the number of the slot.</param>
    protected int FillSlots(DBundle offer, eItemID shownElsewhere, Func<eItemID, int, GUI_RewardItemCard> cardFor, bool needName,
        float scale)
    {
        // The open popup may be given another bundle.
        foreach (var old in Node.AllBelow<GUI_RewardItemCard>()) old.Node.DestroyNow();
        var items = (offer.Reward?.Items ?? []).Where(entry => entry.Key.ItemID != shownElsewhere && entry.Value >= 1)
            .OrderBy(static entry => entry.Key.DisplayOrder).Take(reward_slots.Length).ToList();
        foreach (var (slot, (item, amount)) in items.Index())
        {
            var card = cardFor(item.ItemID, slot);
            card.Set(item, amount, needCardBackground: false, needName, GUI_RewardItemCard.eRewardItemParticleType.none);
            card.Node.SetParent(reward_slots[slot], keepWorldPose: false);
            (card.Node.LocalPosition, card.Node.LocalScale) = (Vector3.Zero, new Vector3(scale, scale, 1));
        }
        return items.Count;
    }

    public override void Step()
    {
        base.Step();
        if (bundle is null) return;
        timeLeft = (int)Math.Clamp(bundle.GetRechargeCountdown(), int.MinValue, int.MaxValue);
        if (timeLeft != lastTimeLeft) lbl_duration.SetText(Util.ToTimeString(timeLeft, needDays: true), fit: false);
        lastTimeLeft = timeLeft;
    }

    public IEnumerator<Wait> OnClose() => Dismiss();

    /// <summary>The foot of the panel: the time left, the old price and the button.</summary>
    protected void LayOutFoot(Area foot)
    {
        lbl_price = foot.CutRight(240).Button(out btn_buy, "", PlateColor.Violet).Label!;
        var ends = foot.CutLeft(270).AsNode(out go_offer_ends).Well(12, 4);
        ends.CutLeft(46, 8).Icon(VQSpriteData.eVQSprite.icon_timer);
        ends.CutTop(24, 0).Text("OFFER_ends", TextRole.Note, TextAlign.Left);
        ends.Text(out lbl_duration, TextRole.Value.Red, TextAlign.Left);
        foot.Text(out lbl_priceOriginal, TextRole.SmallValue.Soft, TextAlign.Right);
    }
}
