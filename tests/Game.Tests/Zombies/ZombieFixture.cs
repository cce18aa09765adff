using System.Numerics;
using static Sorvik.Game.RoadObject;

namespace Sorvik.Game.Tests;

/// <summary>
/// A run in which only the test places objects on the road. The car stands still, whatever speed the test sets.
/// </summary>
public abstract class ZombieFixture : RunFixture
{
    protected static RoadObjectGenerator Road => RoadObjectGenerator.Instance!;
    protected static VehiclePhysics Driven => Car.vehiclePhysics;

    protected void Park(eTier tier = eTier.tier1, int stage = 5)
    {
        User.ActualMissionLevel[tier] = stage;
        StartParked(100, tier, stage);
        Road.DeactivateAllObjects();
        // Stops the spawning of patterns.
        Road.GenerateDistance = 0;
        Errors.Clear();
    }

    /// <summary>Places an object relative to the car, and runs one frame so that it notices the car.</summary>
    protected static T Place<T>(float x, float ahead, eRoadObjectType type) where T : RoadObject
    {
        var place = Car.Node.Position with { Y = 0 } + new Vector3(x, 0, ahead);
        var placed = (T)Road.SpawnRoadObject(type, place, Quaternion.Identity, isFixedRotation: false, loadTargetMarker: false)!;
        Seconds(FrameTime);
        return placed;
    }

    protected static RoadObject_ZombieNormal PlaceZombie(float x = 0, float ahead = 60)
    {
        var zombie = Place<RoadObject_ZombieNormal>(x, ahead, eRoadObjectType.zombie_normal);
        // Chance may have made the zombie run or attack; the test needs it to stand.
        (zombie.willAttack, zombie.speed) = (false, 0);
        return zombie;
    }

    /// <summary>Spawns objects of the same type until the pool returns this very one.</summary>
    protected static T PlaceAgain<T>(T returned, float ahead) where T : RoadObject
    {
        Road.DeactivateAllObjects();
        while (!returned.isActive)
            if (Place<T>(0, ahead, returned.type) is var placed && placed != returned) placed.Deactivate();
        return returned;
    }

    protected static void SetSpeed(float speed)
    {
        Driven.currentSpeed = speed;
        Driven.velocity = new Vector3(0, 0, speed);
    }

    /// <summary>Replaces the stage's missions by up to three that count these events.</summary>
    protected static void Count(params Mission.eType[] types)
    {
        var stage = Run.gameMode!;
        stage.missions = [.. types.Select(static type => new Mission(type, 1000))];
        Array.Clear(stage.missionParams);
        Array.Clear(stage.checkedNegativeMissions);
    }

    /// <summary>The event's count; -1 when the mission has failed.</summary>
    protected static float Counted(Mission.eType type)
    {
        int slot = Run.gameMode!.missions.FindIndex(mission => mission.type == type);
        return Run.gameMode.checkedNegativeMissions[slot] ? -1 : Run.gameMode.missionParams[slot];
    }

    /// <summary>The number of objects in use and in the pool.</summary>
    protected static (int Out, int In) PoolOf(eRoadObjectType type)
    {
        var pool = Road.GetPool()[type];
        return (pool.actived_objects.Count, pool.deactived_objects.Count);
    }
}
