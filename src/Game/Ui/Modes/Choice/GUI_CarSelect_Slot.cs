/*
 * Fills and refreshes the card of a single car, and makes that car the selection when tapped. Init
 * stores the data and calls Refresh, which compares the car with the popup's static
 * SelectedVehicle and registers the card as SelectedSlot on a match. OnSelect changes that static
 * state and has the popup refresh every card, so the mark leaves the old card and appears here.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>One car in <see cref="GUI_CarSelect_Popup"/>.</summary>
public sealed class GUI_CarSelect_Slot : ChoiceSlot
{
    public VehicleDatas vehicleData = null!;
    public bool hasVehicle;

    private Label lblArmor = null!, lblFuel = null!, lblRequiredTier = null!;
    private VQSprite vqSpriteTier = null!, mshCar = null!;
    private StillPicture photo = null!;

    public void Init(GameMode gm, VehicleDatas vhcd)
    {
        (gameMode, vehicleData) = (gm, vhcd);
        // Needs both fields set, and SelectedVehicle chosen before the cards are made; otherwise
        // no card registers as selected.
        Refresh();
    }

    public override void Refresh()
    {
        var car = vehicleData;
        bool isSelected = car == GUI_CarSelect_Popup.SelectedVehicle;
        if (isSelected) GUI_CarSelect_Popup.SelectedSlot = this;
        hasVehicle = User.HasVehicle(car.vType);
        isUnlocked = hasVehicle || car.IsUnlocked();
        ShowMarks(hasVehicle, isSelected);
        lblName.SetText(car.vehicleName);
        // The stored level counts from 0, so a car with evolveLevel 0 reads LEVEL 1.
        lblLevel.SetText(Localization.Translate("LEVEL {0}", User.GetVehicleSaveData(car.vType).evolveLevel + 1));
        // A car that is not owned has no upgrade record, so its card shows the stock values.
        float tank = hasVehicle ? car.GetParameterWithVIP(eVehicleParameters.fuel)
            : car.GetFuelUpgradeValue(0, 0) + VIPSystem.Instance.FuelBonus;
        float plating = hasVehicle ? car.GetParameterWithVIP(eVehicleParameters.armor)
            : car.GetArmorUpgradeValue(0, 0) + VIPSystem.Instance.ArmorBonus;
        // The casts drop fractions before the comparison: a tank of 79.9 shows 79 and falls short
        // of a required 80.
        ShowFigures(hasVehicle, (lblFuel, (int)tank, RequirementType.fuel), (lblArmor, (int)plating, RequirementType.armor));
        var storage = CGame.Instance?.storage;
        if (storage?.GetTierData(car.tier) is { } chapter) vqSpriteTier.Set(chapter.spriteId);
        RewardPicture.Show(mshCar, storage?.GetVehicleSprite(car.vType, isNotAvailable: !isUnlocked));
        // Only a car that is owned has been painted and fitted out.
        mshCar.Node.SetActive(!hasVehicle);
        photo.Node.SetActive(hasVehicle);
        if (hasVehicle) photo.Still = new Still(StagePictures.GetDominantRoadType(gameMode), StillView.Portrait, 2).WithOwn(car.vType);
        lblRequiredTier.SetText(
            car.requiredLevelId != 0 ? StageName.Of(car.tier, car.requiredLevelId)
                : Localization.Translate("Chapter-{0} campaign", (int)car.tier));
    }

    public override IEnumerator<Wait> OnSelect()
    {
        if (isUnlocked)
        {
            // Selection and showroom must change before the popup's Refresh, because its shortfall
            // check measures Showroom.Car. A locked car skips all of this and keeps the old
            // selection.
            GUI_CarSelect_Popup.SelectedVehicle = vehicleData;
            Showroom.Mark(vehicleData.vType);
            Screens.Get<GUI_CarSelect_Popup>()?.Refresh();
        }
        yield return Wait.Frame;
    }

    protected override void Layout(Area area)
    {
        var rooms = CardFrame(area, "CHOICE_car_owned");
        photo = rooms.Photo.Still(name: nameof(photo));
        // Shares the space between name and figures with the photo; Refresh activates exactly one
        // of the two, depending on ownership.
        rooms.Picture.Icon(out mshCar);
        rooms.Badge.Icon(out vqSpriteTier);
        lblFuel = Figure(rooms.Figures[0], fuel, "CHOICE_fuel");
        lblArmor = Figure(rooms.Figures[1], armor, "CHOICE_armor");
        rooms.HowItOpens.Text(out lblRequiredTier, TextRole.Caption);
    }
}
