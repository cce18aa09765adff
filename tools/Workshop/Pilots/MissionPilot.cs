using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.Mission.eType;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Workshop;

/// <summary>An autopilot who has read the stage's missions, and steers and fires for those that are still open.</summary>
public class MissionPilot : Autopilot
{
    private const float Wanted = 12, Forbidden = -30, Harmful = -25;

    /// <summary>The gap in metres between car and obstacle that is narrow enough to scrape a grabber off.</summary>
    private const float BrushWithin = 0.9f;

    /// <summary>How far aside a minigun's bullets still find a crusher, and anything else.</summary>
    private const float CrusherLane = 4.5f, MinigunLane = 2.2f;

    private static readonly (Mission.eType Mission, RoadObject.eRoadObjectType Thing)[] rammed =
    [
        (HitBarrelsInBeastMode, barrel), (HitStrikersInBeastMode, zombie_striker), (HitJumpersInBeastMode, zombie_jumper),
        (HitFatZombiesInBeastMode, zombie_fat),
    ];

    private static readonly (Mission.eType Mission, RoadObject.eRoadObjectType Thing)[] shot =
    [
        (ShootXExplosives, barrel), (KillZombiesWithExplosives, barrel), (ShootXBarriers, roadblock_brick), (ShootXStriker, zombie_striker),
        (ShootXJumpers, zombie_jumper), (ShootXFatZombies, zombie_fat),
    ];

    private readonly HashSet<Mission.eType> open = [];

    /// <summary>True when no open mission is left.</summary>
    public bool IsDone { get; private set; }

    private static Vehicle Car => GameLogic.Instance!.vehicle!;

    private static bool HasMinigun => Car.GetEquipedWeapon() is WeaponDumbMachineGun;

    protected override float Sight => HasMinigun ? 290 : base.Sight;

    /// <summary>The distance from which it is worth beginning a magazine. A minigun hits whatever has been spotted.</summary>
    private static float ReachTo(RoadObject thing) =>
        Car.GetEquipedWeapon() switch { WeaponDumbMachineGun => thing.spotDistance, WeaponShotgun gun => gun.range, _ => 110 };

    /// <summary>Called before each <see cref="Autopilot.Step"/>.</summary>
    public void ReadMissions(GameMode stage)
    {
        open.Clear();
        IsDone = true;
        for (int i = 0; i < stage.missions.Count; i++)
        {
            var mission = stage.missions[i];
            bool isBehind = mission.maxDistance > 0 && mission.IsEnded();
            if (stage.IsMissionFinished(i) || isBehind && !stage.IsMissionFailed(i)) continue;
            IsDone = false;
            if (!stage.IsMissionFailed(i)) open.Add(mission.type);
        }
    }

    protected override float WorthOfLane(float lane) =>
        open.Contains(lane < 0 ? StayLeftSideForXSeconds : StayRightSideForXSeconds) && MathF.Abs(lane) > 1 ? 1.5f : 0;

    protected override float WorthOfPassing(RoadObject thing, float aside)
    {
        float value = WorthOf(thing), room = MathF.Abs(aside) - HalfCar - (value < 0 ? HalfWidth(thing) : 0);
        if (IsToBeFaced(thing)) return MathF.Abs(aside) < LineOfFire(thing) ? value : 0;
        if (room < 0) return value;
        if (open.Contains(ScrapeOffZombies))
        {
            // A grabber jumps at a car that passes at some distance, and is scraped off on what passes close by.
            if (thing is RoadObject_ZombieJumper { isAttached: false } && MathF.Abs(aside) is > 4 and < 9) return 3;
            if (value < 0 && room < BrushWithin && !Car.vehicleModel.HasZombieSlot(aside < 0)) return Wanted;
        }
        return value * Closeness(thing, aside, value);
    }

    private float WorthOf(RoadObject thing)
    {
        float usual = UsualWorth(thing);
        // With all missions done, steer into the next obstacle to end the run.
        if (IsDone) return -usual;
        bool isRaging = Car.vehiclePhysics.IsInBeastMode;
        foreach (var (mission, type) in rammed)
            if (isRaging && thing.type == type && open.Contains(mission)) return 2 * Wanted;
        if (IsToBeFaced(thing)) return Wanted;
        return thing.type switch
        {
            zombie_normal when IsSpared(thing) => Forbidden,
            zombie_normal when thing.useZombieMarker > 0 => Wanted,
            zombie_normal when open.Contains(thing.Node.Position.X < 0 ? KillXzombiesLeftSide : KillXzombiesRightSide) => 2 * usual,
            zombie_jumper when open.Contains(HitJumpers) => Wanted,
            powerup_coin when open.Contains(PickupCoinsXTimes) => 4,
            ramp when open.Contains(Jump) => Wanted,
            powerup_fuel when open.Contains(Die_OutOfFuel) => 0,
            > MIN_POWERUP and < MAX_POWERUP and not powerup_coin => Wanted,
            _ => isRaging && usual <= Harmful ? -2 : usual,
        };
    }

    private bool IsSpared(RoadObject zombie) =>
        open.Contains(DontHitZombie) || open.Contains(DontKillMoreZombiesThan) || open.Contains(DontHaveBiggerComboThanX)
        || open.Contains(DontLoseArmor) && GameDatas.GL_ADDARMOR_HIT_NORMAL_ZOMBIE < 0
        || open.Contains(DontKillZombiesLeftSide) && zombie.Node.Position.X < 1
        || open.Contains(DontKillZombiesRightSide) && zombie.Node.Position.X > -1;

    /// <summary>Bullets find a barrier only when the car drives straight at it, and a minigun's find nothing else either.</summary>
    private static bool MustBeFaced(RoadObject thing) => thing is RoadObject_Barrier || HasMinigun;

    private static float LineOfFire(RoadObject thing) => !HasMinigun ? HalfCar : thing.type == zombie_fat ? CrusherLane : MinigunLane;

    private static bool IsInLine(RoadObject thing) =>
        !MustBeFaced(thing) || MathF.Abs(thing.Node.Position.X - Car.Node.Position.X) < LineOfFire(thing);

    private bool IsToBeFaced(RoadObject thing) => MustBeFaced(thing)
        && (thing is RoadObject_Barrier ? open.Contains(ShootXBarriers) : IsToBeShot(thing))
        && Car.GetEquipedWeapon() is { isShooting: true } or { cooldown: 0, magazines: > 0 }
        && thing.Node.Position.Z - Car.Node.Position.Z > (HasMinigun ? 60 : 25);

    private bool IsToBeShot(RoadObject thing)
    {
        foreach (var (mission, type) in shot)
            if (thing.type == type && open.Contains(mission)) return true;
        return false;
    }

    protected override bool HasTarget(Vehicle car, List<RoadObject> things)
    {
        if (IsDone || open.Overlaps([DontUseWeapon, DontHitZombie, DontKillMoreZombiesThan, DontHaveBiggerComboThanX,
            DontKillZombiesLeftSide, DontKillZombiesRightSide]))
            return false;
        bool isSaving = false;
        foreach (var (mission, type) in shot)
        {
            if (!open.Contains(mission)) continue;
            if (things.Exists(thing => thing.type == type && IsAhead(thing, car) && IsInLine(thing))) return true;
            isSaving = true;
        }
        // Hold fire while the ammunition is needed for a mission's own targets, or when no mission asks for kills. They also bring rage.
        if (isSaving || !open.Overlaps([ShootXZombies, UseWeapon, KillZombies, Score, BeastModeXTimes, BeastModeTime, KillZombiesInBeast])
            && !Array.Exists(rammed, one => open.Contains(one.Mission)))
            return false;
        return things.Count(thing => thing.type == zombie_normal && IsAhead(thing, car)) >= (open.Contains(UseWeapon) ? 1 : 4);
    }

    /// <summary>A delayed pilot decides earlier, so that the thing is just in reach when the key goes down.</summary>
    private bool IsAhead(RoadObject thing, Vehicle car)
    {
        float ahead = thing.Node.Position.Z - car.Node.Position.Z;
        float closing = car.vehiclePhysics.velocity.Z + ((thing as RoadObject_ZombieStriker)?.speed ?? 0);
        return !thing.IsHit && ahead > 50 && ahead - closing * Delay * Clock.Delta < ReachTo(thing);
    }
}
