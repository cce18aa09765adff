namespace Sorvik.Game;

/// <summary>A vehicle that a mission lends for the run, with the upgrades and parts to drive it with.</summary>
public sealed record MissionVehicle(eVehicle VehicleId, VehicleSaveData SaveData);
