using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.RoadObject;

namespace Sorvik.Game.Tests;

/// <summary>
/// A run with nothing on the road but what a test puts there, and a car that stands still whatever speed it is said to have.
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
        // Patterns add nothing more.
        Road.GenerateDistance = 0;
        Errors.Clear();
    }

    /// <summary>Puts something so many metres to the right and ahead of the car, and lets it see the car.</summary>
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
        // It stands, whatever chance made of it.
        (zombie.willAttack, zombie.speed) = (false, 0);
        return zombie;
    }

    /// <summary>Takes objects of its kind until the pool hands out this very one again.</summary>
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

    /// <summary>Missions in place of the stage's own, three at most, that count what is reported.</summary>
    protected static void Count(params Mission.eType[] types)
    {
        var stage = Run.gameMode!;
        stage.missions = [.. types.Select(static type => new Mission(type, 1000))];
        Array.Clear(stage.missionParams);
        Array.Clear(stage.checkedNegativeMissions);
    }

    /// <summary>How often it was reported; -1 when it was reported as broken.</summary>
    protected static float Counted(Mission.eType type)
    {
        int slot = Run.gameMode!.missions.FindIndex(mission => mission.type == type);
        return Run.gameMode.checkedNegativeMissions[slot] ? -1 : Run.gameMode.missionParams[slot];
    }

    /// <summary>What a pool has lent out, and what it has in store.</summary>
    protected static (int Out, int In) PoolOf(eRoadObjectType type)
    {
        var pool = Road.GetPool()[type];
        return (pool.actived_objects.Count, pool.deactived_objects.Count);
    }
}
