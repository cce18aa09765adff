/*
 * Chooses a mission's picture in two steps, without any state: first by the goal type, then by the
 * icon group if the goal has no picture of its own. The bare names in the switches come from the
 * static imports. A goal type without an arm raises no error but quietly gets its group's picture.
 */
using static Sorvik.Game.Mission.eType;
using static Sorvik.Game.VQSpriteData;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>The picture of a mission row: the thing that the mission is about, or else the picture of its icon group.</summary>
internal static class MissionPictures
{
    /// <summary>
    /// The goal wins over the group: Jump gives mission_jump whatever the iconType, while a goal
    /// that is not listed, with the group score, gives missionType_score. Where a goal names both a
    /// target and beast mode, as HitBarrelsInBeastMode does, the target decides.
    /// </summary>
    public static eVQSprite Of(Mission mission) => Of(mission.type) ?? Of(mission.iconType);

    /// <summary>Null for a goal that is about no thing.</summary>
    public static eVQSprite? Of(Mission.eType goal) => goal switch
    {
        PickupCoinsXTimes => mission_coin,
        ConsumeFuel or Die_OutOfFuel or PickupFuelXTimes => mission_fuel,
        LoseArmor or DontLoseArmor or HaveXArmor or Die_OutOfArmor or PickupArmorsXTimes => mission_armor,
        BeastModeXTimes or BeastModeTime or KillZombiesInBeast or PickupBeastModeXTimes => mission_rage,
        Jump => mission_jump,
        HitBarrelsInBeastMode or ShootXExplosives or KillZombiesWithExplosives or BlowUpAllBarrels or DestroyMarkedBarrels
            or DestroySomeMarkedBarrels => mission_barrel,
        ShootXBarriers or DestroyMarkedBarriers => mission_barrier,
        PickupPowerUpXTimes or PickupWeaponXTimes => mission_crate,
        StayLeftSideForXSeconds or KillXzombiesLeftSide => mission_left,
        StayRightSideForXSeconds or KillXzombiesRightSide => mission_right,
        HitStrikersInBeastMode or ShootXStriker or AvoidStrikers or AvoidAllStrikers or KillAllStrikers => mission_striker,
        HitJumpers or HitJumpersInBeastMode or ShootXJumpers or ScrapeOffZombies or KillAllGrabbers => mission_grabber,
        HitFatZombiesInBeastMode or ShootXFatZombies or AvoidFatZombies or AvoidAllFatZombies or KillAllFatZombies => mission_crusher,
        DontUseWeapon => mission_holdFire,
        KillMarkedZombies or KillSomeMarkedZombies => mission_marked,
        _ => null,
    };

    /// <summary>
    /// Never null, because the last arm catches any other value; this lets the fallback above
    /// return a plain picture.
    /// </summary>
    public static eVQSprite Of(Mission.eIcon group) => group switch
    {
        Mission.eIcon.distance => missionType_distance,
        Mission.eIcon.score => missionType_score,
        Mission.eIcon.general => missionType_general,
        Mission.eIcon.zombies => missionType_killZombie,
        Mission.eIcon.zombies_shoot => missionType_kill,
        Mission.eIcon.objects => missionType_hitObject,
        Mission.eIcon.location => missionType_location,
        Mission.eIcon.special => missionType_skill,
        _ => missionType_noMission,
    };
}
