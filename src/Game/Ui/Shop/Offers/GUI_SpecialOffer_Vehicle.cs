/*
 * Shows an offer built around a vehicle: its name, figures and picture, with up to four cards for
 * the other items. Layout creates the labels, slots and plus signs that Fill then writes to, so it
 * has to run first. OfferPopup.Show calls Fill with the bundle; Fill looks up the vehicle's
 * record, gets its stats from StatsOf and leaves the cards to FillSlots. The plus signs then
 * follow the number of cards placed.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>An offer with a vehicle: its picture and figures, and what comes with it. <see cref="OfferPopup.Open"/> chooses it.</summary>
public sealed class GUI_SpecialOffer_Vehicle : OfferPopup
{
    /// <summary>
    /// FillSlots places at most this many cards, because Layout makes one reward slot per column.
    /// There is one plus sign fewer, as they stand between columns.
    /// </summary>
    private const int Slots = 4;
    private const float CardScale = 0.62f, OutOfSight = 100_000;

    private Node[] go_plus = [];
    private VQSprite car_icon = null!;
    private Label lbl_car_name = null!;
    private ScrollingText lbl_carStat_special_description = null!;
    private Label lbl_carStat_fuel_value = null!, lbl_carStat_armor_value = null!, lbl_carStat_speed_value = null!,
        lbl_carStat_handling_value = null!;

    protected override void Fill(DBundle offer)
    {
        lbl_priceOriginal.SetText(Localization.Localize("OFFER_value", offer.Sale));
        // Open picks this popup only if the bundle has a vehicle item, and the lookup relies on
        // that.
        var record = GameDatas.GetMissionVehicle((eVehicle)offer.GetItem(eItemID.vehicle)!.SpecialID);
        lbl_car_name.SetText(VehicleDatas.GetVehicleDatas(record.VehicleId)?.vehicleName);
        if (StatsOf(record) is { } stats)
        {
            // The VIP bonus is added to the displayed figure only. G7 keeps seven significant
            // digits, which hides float noise: 60.000004 appears as 60.
            lbl_carStat_fuel_value.SetText($"{stats.fuel + VIPSystem.Instance.FuelBonus:G7}");
            lbl_carStat_armor_value.SetText($"{stats.armor + VIPSystem.Instance.ArmorBonus:G7}");
            lbl_carStat_speed_value.SetText($"{stats.TopSpeed:0.#} {Localization.Translate("mph")}");
            // Handling is a fraction, shown as a whole percentage: 0.873 gives 87.
            lbl_carStat_handling_value.SetText($"{MathF.Round(stats.handling * 100)}{Localization.Percent}");
            lbl_carStat_special_description.Show(VehicleParameters.GetAbilitiesStr(stats));
        }
        RewardPicture.Show(car_icon, CGame.Instance?.storage?.GetVehicleSprite(record.VehicleId, isNotAvailable: false));

        // The vehicle gets no card, since the popup already shows it large.
        int filled = FillSlots(
            offer, eItemID.vehicle, static (kind, _) => GUI_RewardItemCard.InstantiateCardForReward(kind), needName: false, CardScale);
        // Sign slot - 1 stands to the left of that slot. With three cards the signs before slots 1
        // and 2 show and the last is hidden; with one card or none, all are hidden.
        for (int slot = 1; slot < Slots; slot++) go_plus[slot - 1].SetActive(slot < filled);
    }

    /// <summary>
    /// Stats with parts are computed by Vehicle.Init, so this builds a temporary vehicle and destroys it in the same frame.
    /// </summary>
    private static VehicleParameters? StatsOf(MissionVehicle record)
    {
        // Null if there is no game, storage or model, or if the template yields no Vehicle. Fill
        // then skips the figures.
        if (CGame.Instance?.storage?.GetVehicle(record.VehicleId) is not { } model ||
            Templates.Create(model.Node.Template)?.Get<Vehicle>() is not { } vehicle) return null;
        vehicle.vehicleModel.NeedToSaveData = false;
        vehicle.Init(isGarage: true, record.SaveData, isOpponent: false, ePartType.none);
        vehicle.Node.Position = Vector3.UnitY * OutOfSight;
        // Read after Init, which computes them, and before the vehicle is destroyed.
        var stats = vehicle.Parameters;
        vehicle.Node.Destroy();
        return stats;
    }

    /// <summary>
    /// Each cut takes its strip from what is left of the panel, so the order matters: the foot
    /// comes before the column of figures, and the extras only get the width beside that column.
    /// </summary>
    protected override void Layout(Area screen)
    {
        var panel = Popup(screen, 940, 660, "OFFER_special", PlateColor.Violet);
        CloseButton(out btn_close);
        LayOutFoot(panel.CutBottom(76, 12));

        var figures = panel.CutRight(290);
        figures.CutTop(48, 6).Text(out lbl_car_name, TextRole.Heading.Gold, TextAlign.Left);
        lbl_carStat_fuel_value = Figure(figures, stat_fuel, "OFFER_fuel");
        lbl_carStat_armor_value = Figure(figures, stat_armor, "OFFER_armor");
        lbl_carStat_speed_value = Figure(figures, stat_speed, "OFFER_speed");
        lbl_carStat_handling_value = Figure(figures, stat_handling, "OFFER_handling");
        figures.Well().Put(out lbl_carStat_special_description);

        var extras = panel.CutBottom(160, 8).Well(4, 0).Columns(Slots, 0);
        reward_slots = [.. extras.Select(static (place, i) => place.Middle(place.Width, place.Height, y: 20).AsNode($"slot{i}").Node)];
        // Centred on the left border of each column but the first. The columns have no gap, so a
        // sign straddles two neighbours.
        go_plus = [.. extras[1..].Select(static place => place.At(-place.Width / 2, 0, 26, 26).Icon(icon_plus).Node)];

        panel.Still(new Still(Road.eID.desert1, StillView.Side, 4) { Light = StillLight.Dusk });
        panel.Rays(Color.Rgb(0xFFC860).WithAlpha(0.35f));
        panel.At(0, -6, 420, 420).Icon(out car_icon);
    }

    /// <summary>
    /// Takes the next row from the top of the column, so the order of calls is the order on screen.
    /// The key serves as both node name and caption.
    /// </summary>
    private static Label Figure(Area figures, VQSpriteData.eVQSprite icon, string key)
    {
        var row = figures.CutTop(52, 6).AsNode(key).Well(10, 6);
        row.CutLeft(38, 8).Icon(icon);
        row.CutRight(100, 4).Text(out var value, TextRole.Value, TextAlign.Right);
        row.Text(key, TextRole.Body, TextAlign.Left);
        return value;
    }
}
