namespace Sorvik.Game;

/// <summary>One objective of a <see cref="GameMode"/>: the event that counts, and the target. The entry holds its progress.</summary>
/// <param name="p">The target.</param>
/// <param name="isOne">See <see cref="isOneMatch"/>; the other parameters likewise.</param>
public sealed partial class Mission(Mission.eType type, float p, bool isOne = true, int minDist = 0, int maxDist = 0, bool inBeast = false)
{
    public readonly eType type = type;
    public readonly float paramReach = p;

    /// <summary>True if the mission must be done within one run; otherwise progress adds up over the runs.</summary>
    public readonly bool isOneMatch = isOne;

    /// <summary>True to count only what happens in beast mode.</summary>
    public readonly bool inBeastMode = inBeast;

    /// <summary>
    /// The distance window, in metres past the start zone. With no end (0) events count everywhere, whatever the start; senders that need
    /// the start check <see cref="IsStarted"/>.
    /// </summary>
    public readonly int minDistance = minDist;
    public readonly int maxDistance = maxDist;

    public eIcon iconType => GetIcon();

    public eIcon GetIcon() => kinds.GetValueOrDefault(type)?.Icon ?? eIcon.none;

    /// <summary>Whether the target is a limit to keep to, and not an amount to reach.</summary>
    public bool IsLimit => Has(type, Trait.Limit);

    /// <summary>Whether the mission is to keep to something up to the end of its distance window, and not to reach an amount.</summary>
    public bool IsRule => IsLimit || Has(type, Trait.Rule);

    /// <summary>Whether each run begins anew, so that between runs there is no progress to speak of.</summary>
    public bool IsInOneGo => isOneMatch || IsLimit || type is eType.Combo or eType.DontHitZombie || IsRule && paramReach <= 1;

    /// <summary>Whether missions and quests of this type are about what the car leaves behind.</summary>
    internal static bool IsAboutLeftBehind(eType type) => Has(type, Trait.LeftBehind);

    /// <summary>Whether the mission needs a weapon.</summary>
    public bool IsShootingMission() => Has(type, Trait.NeedsWeapon);

    public bool IsStarted() => minDistance == 0 || MissionSystem.ingameParams.distance >= minDistance;

    public bool IsEnded() => maxDistance == 0 || MissionSystem.ingameParams.distance >= maxDistance;

    /// <summary>Whether an event at this moment counts.</summary>
    /// <param name="atEnd">True for a confirmation, which counts only past the end of the window.</param>
    internal bool Counts(in MissionSystem.IngameParams run, bool atEnd)
    {
        if (inBeastMode && !run.inBeastMode) return false;
        if (atEnd) return maxDistance >= 1 && run.distance > maxDistance;
        return maxDistance == 0 || maxDistance >= 1 && run.distance >= minDistance && run.distance <= maxDistance;
    }
}
