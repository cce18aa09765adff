/*
 * An offer exists while GameDatas.CurrentSpecialOfferID is above 0; the manager keeps no state of
 * its own.
 */
namespace Sorvik.Game;

public sealed class SpecialOfferManager
{
    public static readonly SpecialOfferManager Instance = new();

    public bool CheckOffer() => GameDatas.CurrentSpecialOfferID > 0;
    public void OnVehicleBought(eVehicle vhcId) { }
    public void RemoveOffer() { }
}
