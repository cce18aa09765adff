/*
 * Shows an offer as a row of up to five cards, one large and four small, over a random background.
 * Layout builds everything that could be needed: both headings, all the backgrounds and all five
 * slots. Fill then writes the offer's texts and hides what this offer does not use, so it relies
 * on Layout having run. Button, price and slot fields that are not declared here come from the
 * base class.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>An offer of several items without a vehicle. <see cref="OfferPopup.Open"/> chooses it.</summary>
public sealed class GUI_SpecialOffer_Mix : OfferPopup
{
    /// <summary>An amount of one kind, for a layout with fixed places. This popup deals cards instead.</summary>
    public sealed record CompReward(eItemID type, Node go, Label lbl)
    {
        public void Set(int cnt)
        {
            go.SetActive(true);
            lbl.SetText(Util.FormatCash(cnt));
        }
    }

    private const int SmallSlots = 4;
    /// <summary>
    /// The slots take 236 + 4 * 158 = 868 of the panel's width of 940.
    /// </summary>
    private const float LargeSlotWidth = 236, SmallSlotWidth = 158;

    private static readonly Still[] backgrounds =
    [
        new(Road.eID.desert1, StillView.Landscape, 3) { Light = StillLight.Dusk, Props = "truck crate barrel" },
        new(Road.eID.urban1, StillView.Landscape, 8) { Light = StillLight.Embers, Props = "bus charred! crate" },
        new(Road.eID.forest1, StillView.Landscape, 2) { Light = StillLight.Moon, Props = "container crate" },
    ];

    private Node goSpecialOffer = null!, goFlashSale = null!, row = null!;
    private Label lbl_title = null!, lbl_title2 = null!, lbl_sale = null!, lbl_vip_point = null!;
    private Node[] bg_pictures = [];
    private Quad strike = null!;

    protected override void Fill(DBundle offer)
    {
        goSpecialOffer.SetActive(!isFlashSale);
        goFlashSale.SetActive(isFlashSale);
        // Both headings get the name, though only the one that fits the kind of offer is visible.
        lbl_title.SetText(offer.Name);
        lbl_title2.SetText(offer.Name);
        lbl_sale.SetText(Localization.Localize("OFFER_sale", offer.Sale));
        // Without a store price there is nothing to work out the original price from, so the text
        // stays empty and its label is hidden.
        string before = StorePrices.TextOf(offer.IAP) is { } price ? Util.GetFormattedPrice((int)offer.Sale, price) : "";
        lbl_priceOriginal.SetText(before);
        lbl_priceOriginal.Node.SetActive(before != "");
        // The line through the price is as long as the text, so it can be measured only after the
        // text has been set.
        strike.Size = strike.Size with { X = lbl_priceOriginal.Extent.X };
        strike.Node.LocalPosition = new(-strike.Size.X / 2, 0, 0);
        var shown = Rng.Effects.Pick(bg_pictures);
        foreach (var picture in bg_pictures) picture.SetActive(picture == shown);
        lbl_vip_point.SetText("+" + Util.FormatCash((int)offer.GetVipPoint()));

        // Slot 0 is the large one and gets a different card from the others. The number of slots
        // filled decides what is shown below.
        int filled = FillSlots(offer, eItemID.vipPoint, static (kind, slot) => slot == 0
            ? GUI_RewardItemCard.InstantiateCardForReward(kind)
            : GUI_RewardItemCard.InstantiateCardForBundleReward(kind), needName: true, scale: 1);
        for (int i = 0; i < reward_slots.Length; i++) reward_slots[i].SetActive(i < filled);
        // Hidden slots leave a gap at the right, and moving the row by half of it centres the
        // cards. With 3 of 5 filled that is 2 * 158 / 2 = 158, and with all 5 it is 0.
        row.LocalPosition = row.LocalPosition with { X = (reward_slots.Length - filled) * SmallSlotWidth / 2 };
    }

    protected override void Layout(Area screen)
    {
        var panel = Popup(screen, 940, 620, "", PlateColor.Violet);
        showFrom = Side.Bottom;
        var header = panel.At(-40, panel.Height / 2 + 44, panel.Width - 80, 46);
        // Both headings lie in the same place, and Fill shows one of them.
        lbl_title = Heading(header.AsNode(out goSpecialOffer), "OFFER_special", PlateColor.Yellow);
        lbl_title2 = Heading(header.AsNode(out goFlashSale), "OFFER_flash", PlateColor.Red);
        CloseButton(out btn_close);
        LayOutFoot(panel.CutBottom(76, 12));
        // A line that already lies under the label is used again, so that a second one is not
        // added.
        strike = lbl_priceOriginal.Node.GetBelow<Quad>()
            ?? new Node(nameof(strike), lbl_priceOriginal.Node).Add(new Quad(GUI_2D.colDanger, 1, 3));

        bg_pictures = [.. backgrounds.Select((still, i) => panel.Still(still, $"background{i}").Node)];
        panel.Color(Color.Black.WithAlpha(0.2f));
        var marks = panel.Inset(12).CutTop(52);
        lbl_sale = marks.CutRight(250).Tape(out _, "", PlateColor.Red, "sale").Label;
        lbl_vip_point = marks.CutLeft(220).IconText(VQSpriteData.eVQSprite.icon_vip_badge, "", TextRole.Value.Gold, TextAlign.Left);

        var cards = panel.Middle(LargeSlotWidth + SmallSlots * SmallSlotWidth, 310, y: -26).AsNode(out row);
        // The large slot must come first in the array, because Fill picks the card by index. Once
        // it is cut off, the remaining 632 splits into four columns of 158.
        reward_slots = [Slot(cards.CutLeft(LargeSlotWidth, 0), 0, 310),
            .. cards.Columns(SmallSlots, 0).Select((place, i) => Slot(place, i + 1, 220))];

        static Node Slot(Area place, int number, float height)
        {
            // Each slot is 8 narrower than its place, which keeps neighbouring plates apart.
            var slot = place.Middle(place.Width - 8, height).AsNode($"slot{number}");
            slot.Plate(static (width, height) => new StripPlate(width, height));
            slot.Rays(Color.Rgb(0xFFC860).WithAlpha(0.5f));
            return slot.Node;
        }
    }

    private static Label Heading(Area header, string kind, PlateColor color)
    {
        header.CutLeft(210).Middle(210, 40).Tape(out _, kind, color, "kind");
        return header.Text("", TextRole.Heading, TextAlign.Left);
    }
}
