using static Sorvik.Game.ePartType;

namespace Sorvik.Game;

// The fixed vehicles that story missions and offers show.
public static partial class GameDatas
{
    private static readonly Dictionary<eVehicle, (eVehicle Drives, ePartType[] Parts)> missionVehicles = new()
    {
        [eVehicle.special_mustang] = (eVehicle.mustang,
            [front_bumper_mustang_snowplow, back_bumper_mustang_03, roof_mustang_smallengine, side_mustang_1, window_mustang_04,
             wheel_4, paint_mustang_04]),
        [eVehicle.special_hotrod] = (eVehicle.hotrod,
            [front_bumper_hotrod_1, back_bumper_hotrod_03, side_hotrod_4, windows_hotrod_04, wheel_2, paint_hotrod_04]),
        [eVehicle.special_camaro] = (eVehicle.camaro,
            [front_bumper_camaro_4, back_bumper_camaro_02, roof_camaro_05, side_camaro_06, windows_camaro_05, wheel_3, paint_camaro_02]),
        [eVehicle.special_pickup] = (eVehicle.pickup,
            [front_bumper_pickup_3, back_bumper_pickup_01, roof_pickup_03, side_pickup_3, windows_pickup_02, wheel_1, paint_pickup_03]),
        [eVehicle.special_pickup_2] = (eVehicle.pickup,
            [front_bumper_pickup_3, back_bumper_pickup_01, roof_pickup_03, side_pickup_3, windows_pickup_02, wheel_1, paint_pickup_08]),
    };

    /// <summary>The vehicle behind an id: a special one is a catalogue vehicle with its parts fitted, any other is itself, new.</summary>
    public static MissionVehicle GetMissionVehicle(eVehicle id)
    {
        var save = VehicleSaveData.Stock;
        if (!missionVehicles.TryGetValue(id, out var special)) return new MissionVehicle(id, save);
        save.partList.AddRange(special.Parts);
        // Parts that are not owned would be removed from the vehicle.
        save.ownedPartList.AddRange(special.Parts);
        return new MissionVehicle(special.Drives, save);
    }
}
