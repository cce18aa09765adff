using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Game;

// Chooses power-ups while driving: patterns only hold slots for them, most of which stay empty.
public sealed partial class RoadObjectGenerator
{
    /// <summary>No run has a crate before this place, and crates never come closer than for a player whose longest run is this.</summary>
    public const float EarliestCrate = 700;
    private const float FirstPowerupGap = 1500, MorePowerupGap = 500;

    /// <summary>The longest gap while a mission asks for power-ups.</summary>
    private const float SoughtPowerupGap = 900;

    /// <summary>Where the next supply crate is due.</summary>
    private float crateDistance;

    private float lastPowerupDistance;
    private float nextPowerup = FirstPowerupGap;
    private RoadObject.eRoadObjectType lastPowerUp = Unknown;

    /// <summary>Metres between two magazines for a player who can't pay for the ammo that a mission needs.</summary>
    private const float AmmoGap = 400;
    private float lastAmmoDistance;

    private static bool IsPowerUpPlace(RoadObject.eRoadObjectType type) => type == powerup_in_pattern ||
        type is powerup_repairkit or powerup_fuel or powerup_nitro or powerup_ammo or supply_crate &&
        (IsMode(GameMode.eLevelMode.level) || IsMode(GameMode.eLevelMode.pvp));

    /// <summary>The distance between two crates. It grows with the player's longest runs; a new player has none yet.</summary>
    private static float CrateGap() => Rng.Game.Range(0.5f, 0.8f) * MathF.Max(User.CrateGenerateMaxDistance, EarliestCrate);

    /// <summary>The type to spawn in a power-up slot; Unknown, the usual result, leaves it empty.</summary>
    private RoadObject.eRoadObjectType NextPowerUp()
    {
        if (distanceTaken >= crateDistance && IsUseful(supply_crate))
        {
            crateDistance = distanceTaken + CrateGap();
            return supply_crate;
        }
        if (IsMode(GameMode.eLevelMode.pvp)) return Unknown;
        if (distanceTaken - lastAmmoDistance >= AmmoGap && LacksAmmoForMission())
        {
            lastAmmoDistance = distanceTaken;
            return powerup_ammo;
        }
        if (distanceTaken - lastPowerupDistance < (IsMissionForPowerUps() ? SoughtPowerupGap : nextPowerup)) return Unknown;
        lastPowerupDistance = distanceTaken;
        nextPowerup += MorePowerupGap;
        lastPowerUp = DrawPowerUp();
        return IsUseful(lastPowerUp) ? lastPowerUp : IsUseful(powerup_ammo) ? powerup_ammo : Unknown;
    }

    private static bool IsMissionForPowerUps() =>
        IsMode(GameMode.eLevelMode.level) && MissionSystem.HasMissionType(Mission.eType.PickupPowerUpXTimes);

    /// <summary>Whether this run has any use for a pick-up.</summary>
    private static bool IsUseful(RoadObject.eRoadObjectType type) => GameLogic.Instance is { gameMode: { } mode } run && type switch
    {
        supply_crate => mode.LevelMode is GameMode.eLevelMode.level or GameMode.eLevelMode.pvp,
        powerup_fuel => mode.FuelEnabled,
        powerup_nitro => mode.IsBeastModeEnabled,
        // In a challenge armor counts stars.
        powerup_repairkit => mode.LevelMode != GameMode.eLevelMode.challenge,
        powerup_ammo => run.vehicle is { vehiclePhysics.IsWeaponEnabled: true },
        _ => true,
    };

    private static bool LacksAmmoForMission()
    {
        if (GameLogic.Instance is not { gameMode: Level stage, vehicle: { } car }) return false;
        if (car.GetEquipedWeapon() is not { magazines: 0, isShooting: false, Datas: { } weapon }) return false;
        return User.Params[eItemID.coin] < weapon.GetAmmoPrice() && stage.NeedsWeapon();
    }

    /// <summary>Draws the kind of the next power-up: another one than the last, unless nitro is still locked.</summary>
    private RoadObject.eRoadObjectType DrawPowerUp() => lastPowerUp switch
    {
        powerup_fuel => Roll(0.3f) ? powerup_repairkit : NitroOrOther(),
        powerup_nitro => Roll(0.3f) ? powerup_repairkit : powerup_fuel,
        powerup_repairkit => Roll(0.5f) ? powerup_fuel : NitroOrOther(),
        _ => Roll(0.4f) ? powerup_fuel : Roll(0.8f) ? NitroOrOther() : powerup_repairkit,
    };

    /// <summary>Nitro appears only once beast mode is unlocked.</summary>
    private static RoadObject.eRoadObjectType NitroOrOther()
    {
        var unlock = GameDatas.BEASTMODE_UNLOCKLEVEL;
        if (User.ActualMissionLevel.GetValueOrDefault(unlock.tier) >= unlock.levelID) return powerup_nitro;
        return Roll(0.5f) ? powerup_repairkit : powerup_fuel;
    }

    private static bool Roll(float chance) => Rng.Game.Value <= chance;

    // ---- the last chance ----

    /// <summary>A car without fuel rolls on for some 65 metres. The last power-up lies there, aside from the car's own line.</summary>
    private const float RollOut = 35, Aside = 3, OutermostLane = 6, RoomAcross = 2.5f, RoomAlong = 12;

    /// <summary>The last power-up appears in the distance, and not before the player's eyes.</summary>
    private const float NearestLast = 180;

    private bool hasOfferedLast;

    /// <summary>
    /// Once a run the next power-up comes early, right behind the place where the tank runs dry: whoever steers for it drives on.
    /// </summary>
    /// <param name="dryAt">Where the car will probably run out of fuel.</param>
    internal void OfferLastPowerUp(Vector3 car, float dryAt)
    {
        float z = dryAt + RollOut, ahead = z - car.Z;
        if (hasOfferedLast || ahead < NearestLast || ahead > GenerateDistance || !IsMode(GameMode.eLevelMode.level)) return;
        // To the middle of the road first.
        for (int side = car.X > 0 ? -1 : 1, tries = 0; tries < 2; side = -side, tries++)
        {
            float lane = car.X + side * Aside;
            if (MathF.Abs(lane) > OutermostLane || IsTaken(lane, z)) continue;
            hasOfferedLast = true;
            (lastPowerupDistance, nextPowerup) = (distanceTaken, nextPowerup + MorePowerupGap);
            var offered = Roll(0.5f) ? powerup_fuel : NitroOrOther();
            SpawnRoadObject(offered == powerup_repairkit ? powerup_fuel : offered, new Vector3(lane, 0, z), Quaternion.Identity,
                isFixedRotation: false, loadTargetMarker: false);
            return;
        }
    }

    /// <summary>Whether an obstacle stands there. Zombies and coins leave room enough.</summary>
    private bool IsTaken(float x, float z)
    {
        foreach (var other in active_roadobjects)
            if (!IsZombie(other) && other.type is < MIN_POWERUP or > MAX_POWERUP &&
                MathF.Abs(other.Node.Position.X - x) < RoomAcross && MathF.Abs(other.Node.Position.Z - z) < RoomAlong)
                return true;
        return false;
    }
}
