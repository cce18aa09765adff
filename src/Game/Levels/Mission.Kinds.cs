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

    [Flags]
    private enum Trait
    {
        None = 0,
        NeedsWeapon = 1,

        /// <summary>
        /// Something to refrain from, or to do without a miss. A violation sends -1 and fails it; the run confirms it by 1 when the car has
        /// passed the end of the mission's distance window.
        /// </summary>
        Rule = 2,

        /// <summary>A rule that the end of the run confirms too, so that it needs no window.</summary>
        RuleForTheRun = Rule | 4,

        /// <summary>The target is a limit to keep to, so nothing is "to go". Confirmed like a rule, but by a value of its own.</summary>
        Limit = 8,

        /// <summary>About what the car leaves behind, which only a <see cref="MissionDeadline"/> notices.</summary>
        LeftBehind = 16,
    }

    /// <param name="Text">The sentence's text key, without the prefix "MISSION_".</param>
    /// <param name="Short">The short title's text key, without the prefix "MISSION_SHORT_".</param>
    private sealed record Kind(eIcon Icon, string Text = "", string Short = "", Form Form = Form.Amount, Trait Traits = Trait.None,
        int ComboLength = 0);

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
        [KillZombiesWithExplosives] = new(eIcon.zombies, "blow_up", "explode_zombies", Traits: Trait.NeedsWeapon),
        [HitFatZombiesInBeastMode] = new(eIcon.zombies, "hit_crusher_in_beast", "hit_crushers_in_beast"),
        [HitStrikersInBeastMode] = new(eIcon.zombies, "hit_strikers_in_beast", "hit_strikers_in_beast"),
        [HitJumpersInBeastMode] = new(eIcon.zombies, "hit_grabbers_in_beastmode", "hit_grabbers_in_beast"),
        [HitZombies] = new(eIcon.zombies, "hit_zombies", "hit_zombies"),
        [ScrapeOffZombies] = new(eIcon.zombies, "scrape", "scrape"),
        [SawZombies] = new(eIcon.zombies, "saw", "saw"),
        [KillZombiesAfterDie] = new(eIcon.zombies, "kill_after_die", "kill_after_die"),
        [HitBarrelsInBeastMode] = new(eIcon.objects, "hit_barrels_in_beast", "hit_barrels_in_beast"),
        [UseWeapon] = new(eIcon.zombies_shoot, "use_weapon", "use_weapon", Form.Times, Traits: Trait.NeedsWeapon),
        [ShootXExplosives] = new(eIcon.objects, "shoot_barrels", "shoot_explosive", Traits: Trait.NeedsWeapon),
        [ShootXStriker] = new(eIcon.zombies_shoot, "shoot_strikers", "shoot_strikers", Traits: Trait.NeedsWeapon),
        [ShootXZombies] = new(eIcon.zombies_shoot, "shoot_zombies", "shoot_zombies", Traits: Trait.NeedsWeapon),
        [ShootXFatZombies] = new(eIcon.zombies_shoot, "shoot_crushers", "shoot_crushers", Traits: Trait.NeedsWeapon),
        [ShootXJumpers] = new(eIcon.zombies_shoot, "shoot_grabbers", "shoot_grabbers", Traits: Trait.NeedsWeapon),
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
        [DontUseWeapon] = new(eIcon.special, "dont_use_weapon", "dont_use_weapon", Traits: Trait.RuleForTheRun),
        [DontLoseArmor] = new(eIcon.special, "dont_lose_armor", "dont_lose_armor", Form.Times, Traits: Trait.RuleForTheRun),
        [DontHitZombie] = new(eIcon.special, "dont_hit_zombies", "dont_hit_zombies", Traits: Trait.RuleForTheRun),
        [AvoidFatZombies] = new(eIcon.special, "avoid_crushers", "avoid_crushers", Traits: Trait.LeftBehind),
        [AvoidStrikers] = new(eIcon.special, "avoid_strikers", "avoid_strikers", Traits: Trait.LeftBehind),
        [AvoidAllFatZombies] = new(eIcon.special, "avoid_all_crushers", "avoid_all_crushers", Traits: Trait.Rule | Trait.LeftBehind),
        [AvoidAllStrikers] = new(eIcon.special, "avoid_all_strikers", "avoid_all_strikers", Traits: Trait.Rule | Trait.LeftBehind),
        [BlowUpAllBarrels] = new(eIcon.objects, "blow_up_barrels", "blow_up_barrels", Traits: Trait.Rule | Trait.LeftBehind),
        [KillAllZombies] = new(eIcon.zombies, "kill_all_zombies", "kill_all", Traits: Trait.Rule | Trait.LeftBehind),
        [KillAllGrabbers] = new(eIcon.zombies, "kill_all_grabbers", "kill_all_grabbers", Traits: Trait.Rule | Trait.LeftBehind),
        [KillAllStrikers] = new(eIcon.zombies, "kill_all_strikers", "kill_all_strikers", Traits: Trait.Rule | Trait.LeftBehind),
        [KillAllFatZombies] = new(eIcon.zombies, "kill_all_crusher", "kill_all_crushers", Traits: Trait.Rule | Trait.LeftBehind),
        [KillMarkedZombies] = new(eIcon.zombies, "kill_marked", "kill_marked", Traits: Trait.RuleForTheRun | Trait.LeftBehind),
        [DestroyMarkedBarrels] = new(eIcon.objects, "destroy_marked_barrels", "destroy_marked_barrels",
            Traits: Trait.NeedsWeapon | Trait.RuleForTheRun | Trait.LeftBehind),
        [DestroyMarkedBarriers] = new(eIcon.objects, "destroy_marked_barriers", "destroy_marked_barriers",
            Traits: Trait.NeedsWeapon | Trait.RuleForTheRun | Trait.LeftBehind),
        [StayLeftSideForXSeconds] = new(eIcon.special, "stay_left", "stay_left"),
        [StayRightSideForXSeconds] = new(eIcon.special, "stay_right", "stay_right"),
        [KillXzombiesLeftSide] = new(eIcon.zombies, "kill_left", "kill_on_left"),
        [KillXzombiesRightSide] = new(eIcon.zombies, "kill_right", "kill_on_right"),
        [DontKillZombiesLeftSide] = new(eIcon.zombies, "dont_kill_left", "dont_kill_left", Traits: Trait.RuleForTheRun),
        [DontKillZombiesRightSide] = new(eIcon.zombies, "dont_kill_right", "dont_kill_right", Traits: Trait.RuleForTheRun),
        [DontKillMoreZombiesThan] = new(eIcon.zombies, "dont_kill_more", "dont_kill_more", Traits: Trait.Limit),
        [DontHaveBiggerComboThanX] = new(eIcon.score, "dont_have_combo", "dont_have_bigger_combo", Form.Combo, Traits: Trait.Limit),
        [ReachTarget] = new(eIcon.location, "reach_target", "reach_target"),
        [HaveXArmor] = new(eIcon.special, "have_armor", "have_armor", Traits: Trait.Limit),
        [NoMoreMissions] = new(eIcon.none, "coming_soon"),
        [MissZombie] = new(eIcon.zombies),
        [ShootXBarriers] = new(eIcon.none, "shoot_barriers", "shoot_barriers", Traits: Trait.NeedsWeapon),
        [DontKillGrabberZombies] = new(eIcon.zombies, "dont_kill_grabber", Traits: Trait.Rule),
        [KillSomeMarkedZombies] = new(eIcon.none, "kill_some_marked", "kill_marked"),
        [DestroySomeMarkedBarrels] = new(eIcon.none, "destroy_some_marked_barrels", "destroy_marked_barrels", Traits: Trait.NeedsWeapon),

        [HeadShot] = new(eIcon.zombies),
    };

    /// <summary>What the run confirms at the end of a distance window, and at its own end.</summary>
    internal static readonly eType[] Rules = Having(Trait.Rule), RulesForTheRun = Having(Trait.RuleForTheRun), Limits = Having(Trait.Limit);

    private static eType[] Having(Trait traits) => [.. kinds.Keys.Where(type => Has(type, traits))];

    private static bool Has(eType type, Trait traits) => kinds.TryGetValue(type, out var kind) && (kind.Traits & traits) == traits;
}
