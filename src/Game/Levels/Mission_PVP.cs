using static Sorvik.Game.Mission.eType;

namespace Sorvik.Game;

/// <summary>
/// A duel's objective. The player's value is counted live, the rival's is known in advance, and the higher one wins. Each duel takes a copy
/// from its tournament's list.
/// </summary>
public sealed class Mission_PVP(Mission_PVP.eType type)
{
    public enum eType
    {
        KillZombies = 1,
        ShootZombies = 2,
        DestroyExplosives = 3,
        Combo = 4,
        Distance = 5,
        Score = 6,
        KillLeftSide = 7,
        KillRightSide = 8,
        StayRightLongest = 9,
        StayLeftLongest = 10,
        Jump = 11,
    }

    public readonly eType type = type;

    /// <summary>The player's value in this duel.</summary>
    public float current;

    /// <summary>True once the duel was reported: what the rolling car still hits no longer counts.</summary>
    public bool IsClosed;

    /// <summary>True for objectives measured in fractional seconds; all others are whole numbers.</summary>
    public bool CountsSeconds => type is eType.StayLeftLongest or eType.StayRightLongest;

    public Mission_PVP(Mission_PVP toCopy) : this(toCopy.type) { }

    /// <param name="Unit">The unit shown after the value on the HUD.</param>
    /// <param name="Result">The unit shown on the results screen.</param>
    private sealed record Kind(Mission.eType Event, string Name, string Unit, string Result);

    private static readonly Dictionary<eType, Kind> kinds = new()
    {
        [eType.KillZombies] = new(KillZombies, "Kill more zombies", "zombies killed", "zombies killed"),
        [eType.ShootZombies] = new(ShootXZombies, "Shoot down more zombies", "zombies shot", "zombies shot"),
        [eType.DestroyExplosives] = new(ShootXExplosives, "Destroy more explosive barrels", "barrels destroyed", "barrels destroyed"),
        [eType.Combo] = new(Combo, "Reach higher combo", "combo", "combo reached"),
        [eType.Distance] = new(Distance, "Drive further", "km", "distance taken"),
        [eType.Score] = new(Score, "Get a higher score", "pts", "points gained"),
        [eType.KillLeftSide] = new(KillXzombiesLeftSide, "Kill more zombies on the left side", "kills on left side", "killed zombies"),
        [eType.KillRightSide] = new(KillXzombiesRightSide, "Kill more zombies on the right side", "kills on right side", "killed zombies"),
        [eType.StayRightLongest] = new(StayRightSideForXSeconds, "Stay on the right side longer", "sec on right side", "seconds"),
        [eType.StayLeftLongest] = new(StayLeftSideForXSeconds, "Stay on the left side longer", "sec on left side", "seconds"),
        [eType.Jump] = new(Jump, "Jump more times", "jumps", "times jumped"),
    };

    private Kind? Own => kinds.GetValueOrDefault(type);

    public string GetName(bool isLong) =>
        Own is not { } kind ? "" : Localization.Translate(isLong ? kind.Name + " than your rival!" : kind.Name);

    public string GetParamString() => Localization.Translate(Own?.Unit ?? "");

    public string GetParamString_Results() => Localization.Translate(Own?.Result ?? "");

    /// <summary>A value of this duel as the HUD and the results write it.</summary>
    public string Format(float value) => CountsSeconds ? value.ToString("F1", Localization.Numbers)
        : type == eType.Distance ? Util.ToDistance((int)value)
        : Util.FormatCash((int)value, false);

    internal void OnEvent(Mission.eType happened, float param)
    {
        // Barrels count however they are blown up.
        bool isRammed = type == eType.DestroyExplosives && happened == Mission.eType.HitBarrels;
        if (IsClosed || happened != Own?.Event && !isRammed) return;
        // Each kill reports the length of its combo, so the longest one is the value.
        current = type == eType.Combo ? Math.Max(current, (int)param) : current + param;
    }
}
