using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Tells whether a special offer runs, and ends the timer of a vehicle offer when that vehicle is bought. Only old profiles have such a
/// timer: nothing starts one any more. The chain of offers itself is in <see cref="GameDatas"/>.
/// </summary>
public sealed class SpecialOfferManager
{
    private static SpecialOfferManager? instance;

    private TimerSaveData? tsd = User.GetTimerSaveData(eTimerType.special_offer);

    public static SpecialOfferManager Instance => instance ??= new SpecialOfferManager();

    private SpecialOfferManager() { }

    /// <summary>Resets the state to that at program start.</summary>
    public static void Setup() => instance = null;

    public bool CheckOffer() => GameDatas.CurrentSpecialOfferID > 0;

    public void RemoveOffer() => tsd = null;

    public void OnVehicleBought(eVehicle vhcId)
    {
        if (tsd != null && VehicleOf((eIAP)tsd.id) == vhcId) GUI_2D.Instance?.Run(User.CompleteTimer(tsd, force: false));
    }

    private static eVehicle? VehicleOf(eIAP offer) => offer switch
    {
        eIAP.offer_vehicle_pack_mustang => eVehicle.mustang,
        eIAP.offer_vehicle_pack_hotrod => eVehicle.hotrod,
        eIAP.offer_vehicle_pack_pickup or eIAP.offer_vehicle_pack_pickup_early => eVehicle.pickup,
        eIAP.offer_vehicle_pack_camaro => eVehicle.camaro,
        _ => null,
    };

    public bool IsOfferShowed(int flags, eIAP iap) => (flags & BitOf(iap)) != 0;

    public int SetOfferShowed(int flags, eIAP iap) => flags | BitOf(iap);

    private static int BitOf(eIAP iap) => 1 << (int)iap % 32;

    /// <summary>Only waits until the player is free; the hub opens the offers itself.</summary>
    public IEnumerator<Wait> ShowOffer() => UntilPlayerIsFree();

    /// <summary>Waits until no popup is open and no completed stage remains to be celebrated.</summary>
    internal static IEnumerator<Wait> UntilPlayerIsFree()
    {
        while (Screens.HasPopup() || MissionSystem.needToHandleLevelUp) yield return Wait.Frame;
    }
}
