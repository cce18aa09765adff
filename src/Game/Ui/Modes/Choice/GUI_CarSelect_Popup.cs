using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.GUI_Upgrade_Component.eUpgradeType;

namespace Sorvik.Game;

/// <summary>
/// The player picks the car for one entry, among all cars of the chapters that it allows. The garage opens over this popup when the car
/// has to be bought or upgraded first.
/// </summary>
public sealed partial class GUI_CarSelect_Popup : ChoicePopup<GUI_CarSelect_Slot>
{
    /// <summary>The marked car. It becomes the player's choice when he continues.</summary>
    public static VehicleDatas? SelectedVehicle;

    /// <summary>May be a destroyed card of an earlier opening.</summary>
    public static GUI_CarSelect_Slot? SelectedSlot;

    /// <summary>Requirements of the next run that the shown car misses, for the garage to highlight.</summary>
    public static int requirementValueFuel, requirementValueArmor;

    public static eTier requirementValueTier;

    /// <summary>The upgrade button in use, big or small. Target of the tutorial's spotlight.</summary>
    public Node goUpgradeCar = null!;

    private Vector3 armorOriginalPos, fuelOriginalPos;

    /// <summary>The coroutine ends when the cards have slid in.</summary>
    public static IEnumerator<Wait> Open(GameMode gameMode) => Screens.ShowIE<GUI_CarSelect_Popup>(gameMode);

    /// <summary>Resets the static state at program start.</summary>
    internal static void Setup() =>
        (SelectedVehicle, SelectedSlot, requirementValueFuel, requirementValueArmor, requirementValueTier) = (null, null, 0, 0, eTier.none);

    protected override void Wire()
    {
        OnCloseAction = Dismiss;
        btnClose.Tapped(Dismiss);
        btnContinueBig.Tapped(OnContinue);
        btnContinueSmall.Tapped(OnContinue);
        foreach (var button in (Button[])[btnUpgradeCarBig, btnUpgradeCarSmall, btnBuyCar]) button.Tapped(OnGarage);
        (armorOriginalPos, fuelOriginalPos) = (Armor.LocalPosition, Fuel.LocalPosition);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        Click(SoundManager.eSoundClip2D.GUI_StartPanel_Slide_01);
        var entry = gameMode = Value<GameMode>(values, 0);
        InitSlots();
        Refresh();
        gmTier = entry.tier;
        GuardContinue(entry, OnContinue);

        using var hold = HoldInput();
        yield return Wait.For(ComeUp(ScrollInToCar));
        if (!IsUp) yield break;
        MenuTutorial.Show(MenuTutorial.eID.welcome, 4);
        MenuTutorial.Show(MenuTutorial.eID.showGameModeChallenge, 2);
        MenuTutorial.Show(MenuTutorial.eID.showGameModeEndurance, 2);
        TeachToUpgrade();
    }

    public IEnumerator<Wait> ScrollInToCar(GUI_CarSelect_Slot? actual) => ScrollInTo(actual);

    /// <summary>Starts the upgrade tutorial at the second stage, and marks it done for a player who is past that stage.</summary>
    private static void TeachToUpgrade()
    {
        int stage = User.ActualMissionLevel[eTier.tier1];
        if (User.ActualTutorialId is not (MenuTutorial.eID.upgradeFuel or MenuTutorial.eID.none) ||
            User.IsCompletedTutorial(MenuTutorial.eID.upgradeFuel) ||
            User.GetUpgradeNotificationCount(eVehicleParameters.fuel) + User.GetUpgradeNotificationCount(eVehicleParameters.armor) < 2 ||
            User.GetUpgradeTimerSaveDataCount() > 0 || Screens.Get<GUI_Garage>() != null || stage < 2) return;
        if (stage == 2)
        {
            User.ActualTutorialId = MenuTutorial.eID.upgradeFuel;
            MenuTutorial.Show(MenuTutorial.eID.upgradeFuel, 0);
            return;
        }
        User.ForceCompleteTutorial(MenuTutorial.eID.upgradeFuel);
        User.ForceCompleteTutorial(MenuTutorial.eID.upgradeArmor);
        User.ForceCompleteTutorial(MenuTutorial.eID.customization);
    }

    public void InitSlots()
    {
        if (gameMode is not { } entry) return;
        var cars = VehicleDatas.GetSortedVehicleDatas().FindAll(car => entry.AvailableCarTier.Contains(car.tier));
        var first = FirstCar(entry);
        SelectedVehicle = cars.Find(car => car.vType == first) ??
            cars.FindLast(static car => User.HasVehicle(car.vType) || car.IsUnlocked());
        SelectedSlot = null;
        Present();
        MakeSlots(cars, (slot, car) => slot.Init(entry, car));
    }

    /// <summary>The best car of the chapter that the player owns. A tournament remembers its own.</summary>
    private static eVehicle FirstCar(GameMode entry) =>
        entry is GMPvP duel && User.GetPVPSaveData(duel.tournamentData.ID).LastSelectedVehicle is var last && User.HasVehicle(last)
            ? last
            : VehicleDatas.GetBestVehicleForTier(entry.AvailableCarTier.FirstOrDefault());

    protected override GUI_CarSelect_Slot? Selected => SelectedSlot.OrNull();

    protected override void Present() => Showroom.Mark(SelectedVehicle?.vType);

    protected override void TakeShown() =>
        SelectedVehicle = slots.Find(static slot => slot.vehicleData.vType == Showroom.Car)?.vehicleData ?? SelectedVehicle;

    protected override void PutBack() => Showroom.Mark((eVehicle?)null);

    public override void Refresh()
    {
        foreach (var slot in slots) slot.Refresh();
        bool isOwned = SelectedVehicle != null && User.HasVehicle(SelectedVehicle.vType);
        bool isShort = isOwned && NoteShortfall();
        var offer = SelectedVehicle == null ? Offer.Nothing : !isOwned ? Offer.Buy : isShort ? OfferWhenShort : Offer.Continue;
        ShowButtons(offer, isShort, goBuyCar, goUpgradeCarBig, goUpgradeCarSmall);
        goUpgradeCar = offer == Offer.ContinueOrUpgrade ? goUpgradeCarSmall : goUpgradeCarBig;

        bool needsFuel = ShowRequirement(RequirementType.fuel, Fuel, lblRecommendationFuel);
        goRecommendation.SetActive(needsFuel | ShowRequirement(RequirementType.armor, Armor, lblRecommendationArmor));
        Armor.LocalPosition = needsFuel ? armorOriginalPos : fuelOriginalPos;
    }

    /// <summary>Notes what the shown car lacks for the next run, for the garage to mark. False if it lacks nothing.</summary>
    internal static bool NoteShortfall()
    {
        (requirementValueFuel, requirementValueArmor) = Screens.NextRun?.Admits(Showroom.Car) == true
            ? ((int)Recommendation(car_fuel), (int)Recommendation(car_armor))
            : (0, 0);
        requirementValueTier = VehicleDatas.GetVehicleDatas(Showroom.Car)?.tier ?? eTier.none;
        return requirementValueFuel > 0 || requirementValueArmor > 0;
    }

    public IEnumerator<Wait> OnContinue()
    {
        if (!inputEnabled || gameMode is not { } entry || SelectedVehicle is not { } car || !Showroom.Choose(car.vType)) yield break;
        inputEnabled = false;
        Click();
        if (entry is GMPvP duel) User.GetPVPSaveData(duel.tournamentData.ID).LastSelectedVehicle = car.vType;

        if (entry.IsWeaponEnabled && WeaponDatas.GetDatas(ePartType.weapon_rifle) is { } rifle &&
            (User.IsLevelCompleted(rifle.requiredTier, rifle.requiredLevelId) || entry.tier != eTier.tier1))
        {
            yield return Await(Screens.CloseIE(this));
            yield return Await(GUI_WeaponSelect_Popup.Open(entry));
            yield break;
        }
        User.CheckWeaponAndChange();
        yield return Await(GUI_CrossFader.Show());
        yield return Await(Screens.CloseIE(this));
        yield return Await(Screens.OnStartGame(entry));
    }

    private static IEnumerator<Wait> OnGarage() => Screens.OnGarage();

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        requirementValueFuel = requirementValueArmor = 0;
    }
}
