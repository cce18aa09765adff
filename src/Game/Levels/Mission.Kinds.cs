using static Sorvik.Game.Mission.eType;

namespace Sorvik.Game;

// What menus and tables need to know of each kind of mission.
public sealed partial class Mission
{
    public enum eIcon
    {
        none = 0,
        distance = 1,
        score = 2,
        general = 3,
        zombies = 4,
        zombies_shoot = 5,
        objects = 6,
        location = 7,
        special = 8,
    }

    /// <summary>How a sentence is built from its text key and the target.</summary>
    private enum Form
    {
        Amount,

        /// <summary>A number of times; once and twice have sentences of their own.</summary>
        Times,
        OnceOrTimes,
        Kilometres,

        /// <summary>The target is a combo: "20x".</summary>
        Combo,

        /// <summary>A number of combos; their length is part of the mission's kind.</summary>
        ComboTimes,
    }

    /// <param name="Text">The sentence's text key, without the prefix "MISSION_".</param>
    /// <param name="Short">The short title's text key, without the prefix "MISSION_SHORT_".</param>
    /// <param name="IsLimit">The target is a limit to keep to, so nothing is "to go".</param>
    private sealed record Kind(eIcon Icon, string Text = "", string Short = "", Form Form = Form.Amount, bool NeedsWeapon = false,
        int ComboLength = 0, bool IsLimit = false);

    private static Kind Milestone(int combo) => new(eIcon.score, "combo", "x_combo", Form.ComboTimes, ComboLength: combo);

    private static readonly Dictionary<eType, Kind> kinds = new()
    {
        // What the car does
        [Distance] = new(eIcon.distance, "distance", "distance", Form.Kilometres),
        [Score] = new(eIcon.score, "score", "score"),
        [Combo] = new(eIcon.score, "combo", "combo", Form.Combo),
        [Combo15] = Milestone(15),
        [Combo20] = Milestone(20),
        [Combo30] = Milestone(30),
        [Combo40] = Milestone(40),
        [Combo50] = Milestone(50),
        [Combo60] = Milestone(60),
        [Play] = new(eIcon.general, "play", "play", Form.Times),
        [Die_OutOfFuel] = new(eIcon.special, "run_out_of_fuel", "die_fuel", Form.Times),
        [Die_OutOfArmor] = new(eIcon.special, "run_out_of_armor", "die_armor", Form.Times),
        [Revive] = new(eIcon.general, "revive", "revive", Form.Times),
        [BeastModeXTimes] = new(eIcon.general, "use_beast", "beastmode_x_times", Form.OnceOrTimes),
        [BeastModeTime] = new(eIcon.general, "drive_in_beast", "beastmode_time"),
        [Jump] = new(eIcon.general, "jump", "jump", Form.Times),
        [ConsumeFuel] = new(eIcon.general, "consume_fuel", "consume_fuel"),
        [LoseArmor] = new(eIcon.special, "lose_armor", "lose_armor"),

        // Kills, hits and shots
        [KillZombies] = new(eIcon.zombies, "kill_zombies", "kill"),
        [HitJumpers] = new(eIcon.zombies, "hit_grabbers", "hit_grabbers"),
        [KillZombiesInBeast] = new(eIcon.zombies, "kill_in_beast", "kill_in_beast"),
        [KillZombiesWithExplosives] = new(eIcon.zombies, "blow_up", "explode_zombies", NeedsWeapon: true),
        [HitFatZombiesInBeastMode] = new(eIcon.zombies, "hit_crusher_in_beast", "hit_crushers_in_beast"),
        [HitStrikersInBeastMode] = new(eIcon.zombies, "hit_strikers_in_beast", "hit_strikers_in_beast"),
        [HitJumpersInBeastMode] = new(eIcon.zombies, "hit_grabbers_in_beastmode", "hit_grabbers_in_beast"),
        [HitZombies] = new(eIcon.zombies, "hit_zombies", "hit_zombies"),
        [ScrapeOffZombies] = new(eIcon.zombies, "scrape", "scrape"),
        [SawZombies] = new(eIcon.zombies, "saw", "saw"),
        [KillZombiesAfterDie] = new(eIcon.zombies, "kill_after_die", "kill_after_die"),
        [HitBarrelsInBeastMode] = new(eIcon.objects, "hit_barrels_in_beast", "hit_barrels_in_beast"),
        [UseWeapon] = new(eIcon.zombies_shoot, "use_weapon", "use_weapon", Form.Times, NeedsWeapon: true),
        [ShootXExplosives] = new(eIcon.objects, "shoot_barrels", "shoot_explosive", NeedsWeapon: true),
        [ShootXStriker] = new(eIcon.zombies_shoot, "shoot_strikers", "shoot_strikers", NeedsWeapon: true),
        [ShootXZombies] = new(eIcon.zombies_shoot, "shoot_zombies", "shoot_zombies", NeedsWeapon: true),
        [ShootXFatZombies] = new(eIcon.zombies_shoot, "shoot_crushers", "shoot_crushers", NeedsWeapon: true),
        [ShootXJumpers] = new(eIcon.zombies_shoot, "shoot_grabbers", "shoot_grabbers", NeedsWeapon: true),
        [HitObject] = new(eIcon.objects, "hit_object", "hit_object"),

        // Things picked up, places reached
        [PickupSpecialObject] = new(eIcon.objects, "pick_up_special", "pickup_special"),
        [PickupPowerUpXTimes] = new(eIcon.objects, "pick_up_powerup", "pickup_powerup"),
        [PickupArmorsXTimes] = new(eIcon.objects, "pick_up_armor_powerup", "pickup_armors"),
        [PickupWeaponXTimes] = new(eIcon.objects, "pick_up_ammo_powerup", "pickup_weapon"),
        [PickupFuelXTimes] = new(eIcon.objects, "pick_up_fuel_powerup", "pickup_fuel"),
        [PickupBeastModeXTimes] = new(eIcon.objects, "pick_up_beast_powerup", "pickup_beast"),
        [PickupCoinsXTimes] = new(eIcon.objects, "pick_up_coins", "pickup_coins"),
        [ReachCity] = new(eIcon.location, "reach_city", "reach_city"),
        [GetOutOfCity] = new(eIcon.location, "out_of_city", "out_of_city"),
        [ReachTunnel] = new(eIcon.location, "reach_tunnel", "reach_tunnel"),
        [GetOutOfTunnel] = new(eIcon.location, "out_of_tunnel", "out_of_tunnel"),
        [ReachDesert] = new(eIcon.location, "reach_desert", "reach_desert"),
        [GetOutOfDesert] = new(eIcon.location, "out_of_desert", "out_of_desert"),
        [ReachForest] = new(eIcon.location, "reach_forest", "reach_forest"),
        [GetOutOfForest] = new(eIcon.location, "out_of_forest", "out_of_forest"),
        [ReachAlley] = new(eIcon.location),

        // Things left undone, or done without a slip
        [DontUseWeapon] = new(eIcon.special, "dont_use_weapon", "dont_use_weapon"),
        [DontLoseArmor] = new(eIcon.special, "dont_lose_armor", "dont_lose_armor", Form.Times),
        [DontHitZombie] = new(eIcon.special, "dont_hit_zombies", "dont_hit_zombies"),
        [AvoidFatZombies] = new(eIcon.special, "avoid_crushers", "avoid_crushers"),
        [AvoidStrikers] = new(eIcon.special, "avoid_strikers", "avoid_strikers"),
        [AvoidAllFatZombies] = new(eIcon.special, "avoid_all_crushers", "avoid_all_crushers"),
        [AvoidAllStrikers] = new(eIcon.special, "avoid_all_strikers", "avoid_all_strikers"),
        [BlowUpAllBarrels] = new(eIcon.objects, "blow_up_barrels", "blow_up_barrels"),
        [KillAllZombies] = new(eIcon.zombies, "kill_all_zombies", "kill_all"),
        [KillAllGrabbers] = new(eIcon.zombies, "kill_all_grabbers", "kill_all_grabbers"),
        [KillAllStrikers] = new(eIcon.zombies, "kill_all_strikers", "kill_all_strikers"),
        [KillAllFatZombies] = new(eIcon.zombies, "kill_all_crusher", "kill_all_crushers"),
        [KillMarkedZombies] = new(eIcon.zombies, "kill_marked", "kill_marked"),
        [DestroyMarkedBarrels] = new(eIcon.objects, "destroy_marked_barrels", "destroy_marked_barrels", NeedsWeapon: true),
        [DestroyMarkedBarriers] = new(eIcon.objects, "destroy_marked_barriers", "destroy_marked_barriers", NeedsWeapon: true),
        [StayLeftSideForXSeconds] = new(eIcon.special, "stay_left", "stay_left"),
        [StayRightSideForXSeconds] = new(eIcon.special, "stay_right", "stay_right"),
        [KillXzombiesLeftSide] = new(eIcon.zombies, "kill_left", "kill_on_left"),
        [KillXzombiesRightSide] = new(eIcon.zombies, "kill_right", "kill_on_right"),
        [DontKillZombiesLeftSide] = new(eIcon.zombies, "dont_kill_left", "dont_kill_left"),
        [DontKillZombiesRightSide] = new(eIcon.zombies, "dont_kill_right", "dont_kill_right"),
        [DontKillMoreZombiesThan] = new(eIcon.zombies, "dont_kill_more", "dont_kill_more", IsLimit: true),
        [DontHaveBiggerComboThanX] = new(eIcon.score, "dont_have_combo", "dont_have_bigger_combo", Form.Combo, IsLimit: true),
        [ReachTarget] = new(eIcon.location, "reach_target", "reach_target"),
        [HaveXArmor] = new(eIcon.special, "have_armor", "have_armor", IsLimit: true),
        [NoMoreMissions] = new(eIcon.none, "coming_soon"),
        [MissZombie] = new(eIcon.zombies),
        [ShootXBarriers] = new(eIcon.none, "shoot_barriers", "shoot_barriers", NeedsWeapon: true),
        [DontKillGrabberZombies] = new(eIcon.zombies, "dont_kill_grabber"),
        [KillSomeMarkedZombies] = new(eIcon.none, "kill_some_marked", "kill_marked"),
        [DestroySomeMarkedBarrels] = new(eIcon.none, "destroy_some_marked_barrels", "destroy_marked_barrels", NeedsWeapon: true),

        [HeadShot] = new(eIcon.zombies),
    };
}
