namespace Sorvik.Game;

// An entry's missions and their progress.
public abstract partial class GameMode
{
    public const int MissionSlots = 3;

    /// <summary>Up to three.</summary>
    public List<Mission> missions = [];

    /// <summary>The progress of each mission. It is kept between runs for missions that may take several.</summary>
    public readonly float[] missionParams = new float[MissionSlots];

    /// <summary>The progress at the start of the run, restored when the run is abandoned.</summary>
    public readonly float[] missionParamsBeforeMatch = new float[MissionSlots];

    /// <summary>Missions closed for the rest of this run: violated, or confirmed at the end of their window.</summary>
    public readonly bool[] checkedNegativeMissions = new bool[MissionSlots];

    public bool IsMissionFinished(int idx) => IsReached(missionParams, idx);

    public bool IsMissionFinishedBeforeMatch(int idx) => IsReached(missionParamsBeforeMatch, idx);

    private bool IsReached(float[] progress, int idx) =>
        idx < missions.Count && progress[idx] > 0 && missions[idx].paramReach <= progress[idx];

    public bool IsMissionFailed(int idx)
    {
        if (IsMissionFinished(idx)) return false;
        var mission = missions[idx];
        float distance = MissionSystem.ingameParams.distance;
        bool isPast = distance > mission.maxDistance;
        if (isPast && mission.maxDistance >= 1 && mission.isOneMatch) return true;
        // "Don't lose armor in three rides" can still be finished in later runs, so it shows as failed only inside its window.
        if (mission.type == Mission.eType.DontLoseArmor && mission.paramReach > 1 && isPast) return false;
        return checkedNegativeMissions[idx];
    }

    /// <summary>From 0 to 1.</summary>
    public float GetMissionProgress(int idx) =>
        idx < missions.Count && missions[idx].paramReach > 0 ? Math.Clamp(missionParams[idx] / missions[idx].paramReach, 0, 1) : 0;

    /// <summary>The mean progress of all missions, from 0 to 1.</summary>
    public float GetProgress()
    {
        if (missions.Count == 0) return 1;
        float sum = 0;
        for (int i = 0; i < missions.Count; i++) sum += GetMissionProgress(i);
        return sum / missions.Count;
    }

    public Mission? GetMission(Mission.eType type)
    {
        foreach (var mission in missions)
            if (mission.type == type) return mission;
        return null;
    }

    /// <summary>True for the open road after the story's last stage, which has no real missions.</summary>
    public bool IsLastLevel() => missions.Count > 0 && !IsSkippableMission(0);

    public bool IsSkippableMission(int idx) => missions[idx].type != Mission.eType.NoMoreMissions;

    /// <summary>Whether an unfinished mission needs a weapon.</summary>
    public bool NeedsWeapon()
    {
        for (int i = 0; i < missions.Count; i++)
            if (missions[i].IsShootingMission() && !IsMissionFinished(i)) return true;
        return false;
    }

    /// <summary>The entry's first requirement of a kind that an open mission still has, or null.</summary>
    public MissionRequirement? GetRequirement(RequirementType kind) =>
        GetMissionRequirements().Find(need => need.rType == kind && need.hasRequirement);

    /// <summary>Evaluates the requirements against what the player has now. One whose missions are all finished is skipped.</summary>
    public List<MissionRequirement> GetMissionRequirements()
    {
        foreach (var requirement in requirements)
        {
            requirement.Reset();
            bool isServed = requirement.missionIDs is { Count: > 0 } served && served.TrueForAll(IsMissionFinished);
            if (!isServed && !IsLastLevel()) requirement.Set(this);
        }
        return [.. requirements];
    }

    /// <summary>The order in which requirements are shown: first the car and its upgrades, then the weapon and its own.</summary>
    public static int GetRequimentSortValue(RequirementType rT) => rT switch
    {
        RequirementType.armor => 1,
        RequirementType.fuel => 2,
        RequirementType.weapon => 3,
        RequirementType.ammo => 4,
        RequirementType.damage => 5,
        RequirementType.cooldown => 6,
        _ => 0,
    };
}
