namespace Sorvik.Game;

public sealed class SpecialOfferManager
{
    public static readonly SpecialOfferManager Instance = new();

    public void OnVehicleBought(eVehicle vhcId) { }
    public void RemoveOffer() { }
}
