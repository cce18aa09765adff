/*
 * Chooses the artwork for a quest from its mission type, through two switches that keep no state.
 * One gives the small icon, which QuestTrail puts on its notes; the other describes the photograph
 * for a limited quest's poster. Both end in a fallback, so a mission type without an arm of its
 * own still gets a picture. In the photograph's fallback the type's number is the last constructor
 * argument, where the two named cases pass 21 and 22, so different types describe different
 * stills.
 */
using static Sorvik.Game.Mission.eType;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>The pictures on the notes of quests.</summary>
internal static class QuestLook
{
    /// <summary>
    /// The static usings import both enums: goals stand on the left, sprites on the right. Related
    /// goals share an arm, so BuyWeaponRifle and EvolveRifle both give icon_weapon_category_rifle.
    /// A goal that no arm names is looked up in MissionPictures, and only a null from there leads
    /// to missionType_general.
    /// </summary>
    public static VQSpriteData.eVQSprite IconOf(Mission.eType goal) => goal switch
    {
        Distance => missionType_distance,
        Score => missionType_score,
        CompleteStoryLevelTier1 or CompleteStoryLevelTier2 or CompleteStoryLevelTier3 or CompleteStoryLevelTier4
            or CompleteStoryLevelCount or CompleteStoryMission or Play => icon_story_badge,
        KillZombies or HitZombies or KillXzombiesLeftSide or KillXzombiesRightSide => icon_skull_2,
        UseWeapon or ShootXZombies or HeadShot => missionType_kill,
        UpgradeCar => part_category_wheels,
        BuyPart => part_category_frontbumper,
        BuyCar => icon_car_category_muscle,
        UpgradeWeapon => upgrade_damage,
        BuyWeaponRifle or EvolveRifle => icon_weapon_category_rifle,
        BuyWeaponShotgun or EvolveShotgun => icon_weapon_category_shotgun,
        BuyWeaponMinigun or EvolveMinigun => icon_weapon_category_minigun,
        GetAmmo or GetAmmoForRifle => ammo_rifle,
        GetAmmoForShotgun => ammo_shotgun,
        GetAmmoForMinigun => ammo_minigun,
        PickupCoinsXTimes or GetCoins or SpendCoins => cash_big,
        GetGold or SpendGold => gold_big,
        OpenMysteryBox or OpenMysteryBoxForGold => mysterybox_bronze,
        ForgeToken or ForgeSilverToken => token_car_upgrade_silver_big,
        ForgeGoldToken => token_car_upgrade_gold_big,
        BountyCollect => icon_skull_6,
        Scavage => icon_Scavenge_badge,
        PlayTurret => icon_turret_badge,
        EnduranceTop10 or EnduranceTop5 or EnduranceTop3 => icon_Tournament_badge,
        CompleteChallenge or WinChallenge or WinChallenge2Stars or WinChallenge3Stars => icon_Challenge_badge,
        PlayXPVP or WinXPVP or RankUpX or ReachSilver or ReachGold or ReachDiamond => icon_pvp_badge,
        CompleteQuest or CompleteEveryOtherDailyQuest => star_gold,
        _ => MissionPictures.Of(goal) ?? missionType_general,
    };

    /// <summary>The photograph on a limited quest's poster.</summary>
    public static Still StillOf(Quest quest) => quest.MissionType switch
    {
        Distance => new(Road.eID.desert1, StillView.Chase, 21) { Light = StillLight.Dusk, Car = eVehicle.pickup },
        KillZombies => new(Road.eID.urban1, StillView.CloseUp, 22) { Light = StillLight.Toxic, Zombies = 16 },
        _ => new(Road.eID.forest1, StillView.Front, (int)quest.MissionType)
        {
            Light = StillLight.Embers,
            Car = eVehicle.hotrod,
            Zombies = 10,
        },
    };
}
