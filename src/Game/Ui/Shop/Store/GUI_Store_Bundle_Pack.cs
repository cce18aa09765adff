/*
 * Shows one bundle as a tile, with six equal slots or with a large one above three small ones.
 * HasVehicleSlot has to be set at creation, since Layout fixes the slots by it. Set then fills
 * them for a given bundle and decides whether there is a countdown, which Step keeps up to date. A
 * tap leads to an explanation, not to a purchase.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A bundle with its contents, discount and made-up price. No tab of the store lists bundles at present.</summary>
public sealed class GUI_Store_Bundle_Pack : StoreTile, IStep
{
    private const int SmallSlotsAcross = 3;

    private GUI_RewardSlot[] bundleSlots = [];
    private Label lbl_duration = null!, lbl_pricedrop = null!;
    private VQSprite Category_icon = null!;

    /// <summary>The label of the countdown while the bundle has one.</summary>
    private Label? lblDuration;

    public int SpecialID;
    public DBundle? bundle;

    /// <summary>Makes the first slot large enough for a vehicle's picture.</summary>
    public bool HasVehicleSlot { get; init; }

    public void Set(DBundle offer, bool isActive)
    {
        bundle = offer;
        base.Set(offer, isActive);
        lbl_pricedrop.SetText(Localization.Localize("IAP_bundle_bonus", offer.Sale));
        lbl_price.SetText(StorePrices.TextOf(offer.IAP) ?? "-");
        // Step writes only through lblDuration, so null stops the countdown as well as hiding it.
        lblDuration = offer is DBundleTimeLimited { DurationHour: not 0 } ? lbl_duration : null;
        lbl_duration.Node.SetActive(lblDuration != null);

        // Amounts below 1 are dropped, and so is the no-ads item for a player who has it. The
        // vehicle is left out here because it is put in front of the sorted rest, in slot 0.
        var contents = (offer.Reward?.Items ?? []).Select(static entry => (Item: entry.Key, Amount: entry.Value))
            .Where(static entry => entry.Amount >= 1 && entry.Item.ItemID != eItemID.vehicle)
            .Where(static entry => entry.Item.ItemID != eItemID.noAds || !User.HasIAP_NoAds)
            .OrderBy(static entry => entry.Item.DisplayOrder).ToList();
        if (offer.GetItem(eItemID.vehicle) is { } vehicle)
        {
            contents.Insert(0, (vehicle, 1));
            ShowChapterOf((eVehicle)vehicle.SpecialID);
        }
        foreach (var (i, slot) in bundleSlots.Index())
        {
            // With six slots and four items, slots 4 and 5 are hidden. Items past the last slot
            // are not shown.
            slot.Node.SetActive(i < contents.Count);
            if (i < contents.Count) Screens.SetRewardGUI(contents[i].Item, contents[i].Amount, slot.vqs_icon, slot.lbl_count, null, false);
        }
    }

    private void ShowChapterOf(eVehicle vehicle)
    {
        if (VehicleDatas.GetVehicleDatas(vehicle) is not { } datas || CGame.Instance?.storage?.GetTierData(datas.tier) is not { } chapter)
            return;
        Category_icon.Set(chapter.spriteId);
        (lbl_title.Color, bgr.Color) = (chapter.nameColor, chapter.bgColor);
    }

    /// <summary>
    /// While lblDuration is null the argument is not evaluated either, so bundle is not read before
    /// Set has stored one.
    /// </summary>
    public void Step() => lblDuration?.SetText(StoreTexts.AvailableFor(bundle!.GetRechargeCountdown()));

    protected override void Layout(Area tile)
    {
        var room = Frame(tile, PlateColor.Steel, PlateColor.Steel);
        room.CutBottom(28, 4).Text(out lbl_duration, TextRole.Caption.Red);
        var marks = room.InFront("marks").CutTop(44);
        marks.CutLeft(44).Icon(out Category_icon);
        lbl_pricedrop = marks.CutRight(120).Middle(120, 34, y: 18).Tape(out _, "", PlateColor.Red, "discount").Label;

        var rows = room.Rows(2);
        // The order counts: the large slot first takes 60 percent of the height, and the small
        // ones share what is left. That makes 1 + 3 slots, otherwise 2 x 3.
        var places = HasVehicleSlot ? [room.CutTop(room.Height * 0.6f, Area.RowGap), .. room.Columns(SmallSlotsAcross, Area.RowGap)]
            : rows.SelectMany(static row => row.Columns(SmallSlotsAcross, Area.RowGap)).ToArray();
        bundleSlots = [.. places.Select(static (place, i) => place.RewardSlot(out _, $"slot{i}"))];
    }

    protected override void Wire() => btn.Tapped(StoreTexts.ExplainNoMoney);
}
