namespace Sorvik.Game;

/// <summary>What one part costs on one vehicle, and what it brings.</summary>
public sealed class PartDatas
{
    private static readonly HashSet<(eVehicle, ePartType)> showedParts = [];

    public eVehicle vehicleID;
    public ePartType partType;
    public ItemRequirement Requirement = new();
    public int timer; // seconds that fitting takes
    public eVehicleAbilities ability;
    public float abilityValue; // percent
    public bool isAvailable = true;
    public int vehicleLevelRequired;

    /// <summary>Marks a part as seen, which hides its badge until the game is restarted.</summary>
    public static void SetShowed(eVehicle vehicle, ePartType part) => showedParts.Add((vehicle, part));

    public static bool IsShowed(eVehicle vehicle, ePartType part) => showedParts.Contains((vehicle, part));

    public static void Setup() => showedParts.Clear();
}
