using Sorvik.Engine;

namespace Sorvik.Game;

// Marks the zombies and barrels that a mission of the stage is about.
public sealed partial class GameLogic
{
    private const int NoMark = 0, MissionMark = 1;
    private const int MarkerCount = 20;

    /// <summary>Missions whose targets are marked by the spawner. Those marks must not be cleared here.</summary>
    private static readonly Mission.eType[] markedObjectMissions =
    [
        Mission.eType.KillMarkedZombies,
        Mission.eType.DestroyMarkedBarrels,
        Mission.eType.DestroyMarkedBarriers,
        Mission.eType.DestroySomeMarkedBarrels,
        Mission.eType.KillSomeMarkedZombies,
    ];

    /// <summary>The kind of object that each group of missions marks. The first open mission of a group is the one it counts for.</summary>
    private static readonly (RoadObject.eRoadObjectType Marked, Mission.eType[] For)[] markings =
    [
        (RoadObject.eRoadObjectType.zombie_jumper,
            [Mission.eType.HitJumpers, Mission.eType.ShootXJumpers, Mission.eType.KillAllGrabbers]),
        (RoadObject.eRoadObjectType.barrel,
            [Mission.eType.ShootXExplosives, Mission.eType.KillZombiesWithExplosives, Mission.eType.HitBarrelsInBeastMode]),
        (RoadObject.eRoadObjectType.zombie_fat,
            [Mission.eType.ShootXFatZombies, Mission.eType.KillAllFatZombies, Mission.eType.AvoidAllFatZombies]),
        (RoadObject.eRoadObjectType.zombie_striker,
            [Mission.eType.ShootXStriker, Mission.eType.KillAllStrikers, Mission.eType.AvoidAllStrikers, Mission.eType.AvoidStrikers]),
    ];

    /// <summary>
    /// Updates the markers of all pooled objects, or of one that a pool has just created. Called at set-up and whenever a mission is
    /// finished or failed.
    /// </summary>
    public void SetupZombieMarkersForMissions(RoadObject? roo)
    {
        if (roadObjectGenerator is not { } generator) return;
        var objects = roo != null ? [roo] : generator.GetAllRoadObjects();
        bool keepsOtherMarks = Array.Exists(markedObjectMissions, HasOpenMission);
        foreach (var marked in objects)
            if (!keepsOtherMarks || marked.useZombieMarker == MissionMark) marked.useZombieMarker = NoMark;

        var markables = new List<RoadObject>();
        if (IsMode(GameMode.eLevelMode.level))
            foreach (var (type, missions) in markings) AddMarkedObjects(generator, markables, missions, type);
        else if (IsMode(GameMode.eLevelMode.challenge))
            AddMarkedObjects(generator, markables, [Mission.eType.KillAllZombies], RoadObject.eRoadObjectType.zombie_normal);

        foreach (var marked in markables) marked.useZombieMarker = MissionMark;
        if (markables.Count > 0 || keepsOtherMarks) CreateZombieMarkerPool();
        foreach (var unmarked in objects)
            if (unmarked.useZombieMarker == NoMark) unmarked.RemoveZombieMarker();
    }

    private static bool HasOpenMission(Mission.eType type) => MissionSystem.HasMissionType(type, -1, -1);

    private static void AddMarkedObjects(RoadObjectGenerator generator, List<RoadObject> markables, Mission.eType[] missions,
        RoadObject.eRoadObjectType roType)
    {
        int first = Array.FindIndex(missions, HasOpenMission);
        if (first < 0) return;
        var found = generator.GetAllRoadObjects(roType);
        foreach (var marked in found) marked.markedMission = missions[first];
        markables.AddRange(found);
    }

    private static void CreateZombieMarkerPool()
    {
        if (ZombieMarkerPool.instance == null) Templates.Create("ZombieMarkerPool")?.Get<ZombieMarkerPool>()?.Fill(MarkerCount);
    }
}
