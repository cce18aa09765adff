namespace Sorvik.Game;

// A price for a part that no table prices: it grows with the vehicle, the place on it and the price grade. Nothing asks for it at present,
// because the tables price every part.
public static partial class GameDatas
{
    private static readonly float[] sportFactors = [1.5f, 1.6f, 1.8f, 2, 2.3f, 2.7f, 3, 3.3f, 3.7f, 4, 4.3f, 4.7f, 5];
    private static readonly float[] glassFactors = [1, 1.3f, 1.7f, 2, 2.3f, 2.7f, 3, 3.3f, 3.7f, 4, 4.3f, 4.7f, 5];

    // By price grade, from stock to ultra3
    private static readonly Dictionary<eVehicle, float[]> vehicleFactors = new()
    {
        [eVehicle.mustang] = [0.75f, 0.85f, 1, 1.25f, 1.35f, 1.5f, 1.75f, 1.85f, 2, 2.25f, 2.35f, 2.5f, 2.75f],
        [eVehicle.musclecar] = [0.5f, 0.75f, 0.9f, 1.1f, 1.25f, 1.65f, 2.25f, 2.8f, 3.4f, 4.5f, 6.05f, 7.15f, 8],
        [eVehicle.camaro] = sportFactors,
        [eVehicle.hotrod] = sportFactors,
        [eVehicle.pickup] = [1, 1.1f, 1.3f, 1.5f, 1.6f, 1.8f, 2, 2.1f, 2.3f, 2.5f, 2.6f, 2.8f, 3],
    };

    private static readonly Dictionary<ePartPlacement, float[]> placementFactors = new()
    {
        [ePartPlacement.Paint] = [3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15],
        [ePartPlacement.Wheel] = [1.2f, 1.3f, 1.4f, 2, 2.4f, 2.6f, 2.8f, 3, 3.1f, 3.2f, 3.5f, 4, 5],
        [ePartPlacement.FrontBumper] = [1, 2, 3.5f, 5, 6, 8, 10, 11, 13, 15, 16, 18, 20],
        [ePartPlacement.BackBumper] = [0.2f, 1, 3, 5, 6, 8, 10, 13, 17, 20, 23, 27, 30],
        [ePartPlacement.Roof] = glassFactors,
        [ePartPlacement.Window] = glassFactors,
        [ePartPlacement.Side] = [1, 1.3f, 2, 2.15f, 2.3f, 2.7f, 3, 3.3f, 3.7f, 4, 4.3f, 4.7f, 5],
    };

    /// <summary>Cash in steps of 500, from 1000 up. The part that the tutorial sells is nearly free.</summary>
    public static ItemRequirement GetPartRequirement(eVehicle vId, ePartPlacement placement, ePartType partType, ePriceTier tier)
    {
        if (partType == CUSTOMIZATION_TUTORIAL_PART) return ItemRequirement.Init(100, 0);
        float vehicle = vehicleFactors.TryGetValue(vId, out var factors) ? factors[(int)tier] : 1;
        float place = placementFactors.TryGetValue(placement, out factors) ? factors[(int)tier] : 1;
        int price = (int)(vehicle * 0.3f * place * 1000);
        return ItemRequirement.Init(price - price % 500 + 1000, 0);
    }
}
