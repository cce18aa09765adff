using System.Numerics;
using static Sorvik.Game.Mission.eType;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Game;

// Marks the targets of open missions: every object of a type, or one every so many metres.
public sealed partial class RoadObjectGenerator
{
    private const int OfItsKind = 1, ByDistance = 2;
    private const float FirstMarkedPos = 300, ZombieGap = 250, ObstacleGap = 400;

    /// <summary>The z of the last object that the spacing rule marked.</summary>
    private float lastMarkedPos = FirstMarkedPos;

    private static readonly Mission.eType[] zombieMissions = [KillSomeMarkedZombies, KillMarkedZombies];

    private static readonly (Mission.eType Mission, RoadObject.eRoadObjectType Marked)[] obstacleMissions =
    [
        (DestroyMarkedBarrels, barrel),
        (DestroySomeMarkedBarrels, barrel),
        (DestroyMarkedBarriers, roadblock_brick),
    ];

    public void CreateMarkers(RoadObject ro)
    {
        // Missions measure distance from the end of the start zone.
        float z = ro.Node.Position.Z, metre = z - GameLogic.StartZone;
        if (ro.useZombieMarker == OfItsKind && MissionSystem.HasMissionType(ro.markedMission, metre, metre)) Mark(ro, OfItsKind);

        if (ro.type is zombie_normal or zombie_striker or zombie_jumper or zombie_fat)
            foreach (var mission in zombieMissions)
                if (z - lastMarkedPos > ZombieGap && MissionSystem.HasMissionType(mission, metre, -1)) MarkByDistance(ro, z);

        foreach (var (mission, marked) in obstacleMissions)
            if (ro.type == marked && z - lastMarkedPos > ObstacleGap && MissionSystem.HasMissionType(mission, metre, -1))
                MarkByDistance(ro, z);
    }

    private void MarkByDistance(RoadObject ro, float z)
    {
        Mark(ro, ByDistance);
        lastMarkedPos = z;
    }

    private static void Mark(RoadObject ro, int how)
    {
        ro.useZombieMarker = how;
        ro.CreateZombieMarker();
    }

    // ---- in rage ----

    /// <summary>Just inside the range in which patterns are placed, and lanes that every road has.</summary>
    private const float BeforeRage = 280, RageLane = 5;

    private static readonly (Mission.eType Mission, RoadObject.eRoadObjectType Rammed)[] rageMissions =
        [(HitBarrelsInBeastMode, barrel), (HitStrikersInBeastMode, zombie_striker), (HitJumpersInBeastMode, zombie_jumper)];

    /// <summary>
    /// Rage lasts only some hundred metres. So that a mission to ram something meanwhile doesn't wait for luck, each rage finds one ahead.
    /// </summary>
    internal void OnRage(Vector3 car)
    {
        if (!IsMode(GameMode.eLevelMode.level)) return;
        float z = car.Z + BeforeRage, middle = Math.Clamp(car.X, -RageLane, RageLane);
        foreach (var (mission, rammed) in rageMissions)
        {
            if (!MissionSystem.HasMissionType(mission)) continue;
            foreach (float lane in (ReadOnlySpan<float>)[middle, middle - Aside, middle + Aside])
            {
                if (MathF.Abs(lane) > OutermostLane || IsTaken(lane, z)) continue;
                var placed = SpawnRoadObject(rammed, new Vector3(lane, 0, z), Quaternion.Identity, isFixedRotation: false,
                    loadTargetMarker: false);
                if (placed != null) CreateMarkers(placed);
                break;
            }
        }
    }
}
