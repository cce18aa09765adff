using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Game;

// Queries by weapons, blasts and missions about the road's objects.
public sealed partial class RoadObjectGenerator
{
    /// <summary>All spawned zombies, including dead ones. Per-frame callers pass a list to fill, to avoid allocation.</summary>
    public List<RoadObject> GetActiveZombies(List<RoadObject>? into = null) => Collect(into, MIN_ZOMBIE, MAX_ZOMBIE);

    /// <summary>The same for barrels, mines and cars that explode.</summary>
    public List<RoadObject> GetActiveExplosives(List<RoadObject>? into = null) => Collect(into, MIN_EXPLOSIVE, MAX_EXPLOSIVE);

    private List<RoadObject> Collect(List<RoadObject>? into, RoadObject.eRoadObjectType after, RoadObject.eRoadObjectType before)
    {
        into ??= [];
        into.Clear();
        foreach (var found in active_roadobjects)
            if (found.type > after && found.type < before) into.Add(found);
        return into;
    }

    /// <summary>All spawned objects: the spawner's own list, not a copy.</summary>
    public List<RoadObject> GetActiveRoadObjects() => active_roadobjects;

    public Dictionary<RoadObject.eRoadObjectType, Pool> GetPool() => r_pools;

    /// <summary>All objects of all pools, those in use first.</summary>
    public List<RoadObject> GetAllRoadObjects()
    {
        var all = new List<RoadObject>();
        foreach (var pool in r_pools.Values) AddAll(pool, all);
        return all;
    }

    public List<RoadObject> GetAllRoadObjects(RoadObject.eRoadObjectType roType)
    {
        var all = new List<RoadObject>();
        if (r_pools.TryGetValue(roType, out var pool)) AddAll(pool, all);
        return all;
    }

    private static void AddAll(Pool pool, List<RoadObject> all)
    {
        foreach (var used in pool.actived_objects) all.Add((RoadObject)used);
        foreach (var idle in pool.deactived_objects) all.Add((RoadObject)idle);
    }

    /// <summary>
    /// Pushes everything within a radius. With falloff the push is mostly sideways and fades with the square of the distance: to zero for
    /// zombies, to half for heavier objects.
    /// </summary>
    /// <param name="asShoot">Nothing uses it: objects always receive false.</param>
    public void ExplodeObjectsInRadius(Vector3 center, float radius, float intensity, bool isConstant, bool asShoot)
    {
        int count = active_roadobjects.Count;
        for (int i = 0; i < count && i < active_roadobjects.Count; i++)
        {
            var near = active_roadobjects[i];
            var way = near.Node.Position - center;
            float square = way.LengthSquared();
            if (!near.isActive || square >= radius * radius) continue;
            var direction = square > 0 ? way / MathF.Sqrt(square) : Vector3.Zero;
            float force = intensity;
            if (!isConstant)
            {
                float aside = MathF.Abs(direction.X);
                direction = new Vector3(direction.X, 0.1f, Math.Clamp(direction.Z, -aside, aside));
                force *= 1 - Math.Clamp(square / (radius * radius), IsZombie(near) ? 0 : 0.5f, 1);
            }
            near.OnExploded(direction, force, asShoot: false);
        }
    }

    // ---- the end of a run, and its continuation ----

    private const float CrowdRadius = 13, CrowdGap = 40, CrowdTime = 2, Stopped = 0.2f;

    /// <summary>A revive clears the road for 150 m ahead of the car, where distances relative to it are negative.</summary>
    private const float eReviveRemoveDist = -150;

    /// <summary>Rises with every crowd, and when the vehicle drives on. Zombies called to an earlier place then stay away.</summary>
    private int lastCrowd;

    /// <summary>Called when the vehicle is out of fuel or armor. On story stages a crowd gathers around a car without fuel.</summary>
    public void OnDie()
    {
        if (IsMode(GameMode.eLevelMode.level) && GameLogic.Instance?.vehicle is { vehiclePhysics.isOutOfFuel: true })
            Run(GatherCrowd(++lastCrowd));
    }

    /// <summary>Called when a vehicle without fuel or armor drives on, however it was saved.</summary>
    public void OnDriveOn()
    {
        lastCrowd++;
        foreach (var thing in active_roadobjects) (thing as RoadObject_ZombieNormal)?.StopFeeding();
    }

    private IEnumerator<Wait> GatherCrowd(int crowd)
    {
        while (GameLogic.Instance?.vehicle is { } vehicle && vehicle.vehiclePhysics.currentSpeed > Stopped) yield return Wait.Seconds(0.2f);
        if (crowd != lastCrowd) yield break;
        for (float angle = 0; angle < 360; angle += CrowdGap) Run(JoinCrowd(crowd, angle * Angles.ToRadians));
    }

    private IEnumerator<Wait> JoinCrowd(int crowd, float angle)
    {
        yield return Wait.Seconds(Rng.Game.Range(0, CrowdTime));
        if (crowd != lastCrowd || GameLogic.Instance is not { } run) yield break;
        var place = run.GetVehiclPosition() with { Y = 0 } + new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle)) * CrowdRadius;
        if (SpawnRoadObject(zombie_normal, place, Quaternion.Identity, isFixedRotation: false,
            loadTargetMarker: false) is RoadObject_ZombieNormal zombie)
            zombie.StartAttack();
    }

    /// <summary>Clears the road ahead for a revived vehicle. Zombies, pick-ups and ramps stay, but strikers go.</summary>
    public void OnRevive()
    {
        distanceTaken = GameLogic.Instance?.GetVehiclPosition().Z ?? distanceTaken;
        for (int i = active_roadobjects.Count - 1; i >= 0; i--)
        {
            var left = active_roadobjects[i];
            bool isWelcome = left.type is > MIN_POWERUP and < MAX_POWERUP or ramp;
            if (left.type == zombie_striker || !IsZombie(left) && !isWelcome && distanceTaken > left.zPos + eReviveRemoveDist) TakeBack(i);
        }
    }

    // ---- kinds of zombies by chance, for roads without patterns: nothing asks at present, because every road has some ----

    /// <summary>Now and then a grabber: more often with every run, with the distance, and in the stage that introduces them.</summary>
    public RoadObject.eRoadObjectType ShouldGenerateZombie_NormalOrJumper()
    {
        if (CGame.ActualLevelId == 0) return zombie_normal;
        float chance = User.PlayCount switch { < 3 => 0, <= 9 => 0.01f, _ => 0.02f };
        if (distanceTaken < Math.Max(10 - User.PlayCount, 1) * 100) chance = 0;
        chance *= distanceTaken / 6000 + 1;
        var unlock = GameDatas.JUMPER_ZOMBIE_1_UNLOCKLEVEL;
        if (User.ActualMissionLevel.GetValueOrDefault(unlock.tier) == unlock.levelID) chance *= 2.5f;
        return Rng.Game.Value < chance ? GetRandomJumperZombie() : zombie_normal;
    }

    public RoadObject.eRoadObjectType GetRandomJumperZombie() => IfUnlocked(zombie_jumper, GameDatas.JUMPER_ZOMBIE_1_UNLOCKLEVEL);
    public RoadObject.eRoadObjectType GetRandomFatZombie() => IfUnlocked(zombie_fat, GameDatas.FAT_ZOMBIE_1_UNLOCKLEVEL);
    public RoadObject.eRoadObjectType GetRandomStrikerZombie() => IfUnlocked(zombie_striker, GameDatas.STRIKER_ZOMBIE_1_UNLOCKLEVEL);

    private static RoadObject.eRoadObjectType IfUnlocked(RoadObject.eRoadObjectType type, sUnlockTier unlock) =>
        User.IsTierAvalilable(unlock.tier) && HasReached(type) ? type : zombie_normal;
}
