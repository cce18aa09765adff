/*
 * Turns a picture id into a drawing made of layered outlines and materials, with no pixels
 * involved yet. Get is one large switch: many arms call a shared family such as Token, Crate or
 * Sign with a material and a glyph, others return a finished thing, and the private methods at the
 * end build the few kinds that are needed only here. IconAtlases calls Get twice for an icon,
 * first for its recipe when the atlases are planned and later to paint it at the size of each
 * mipmap. The painting runs in parallel, so Get must stay free of state that changes.
 */
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Content.Families;
using static Sorvik.Content.Glyphs;
using static Sorvik.Content.Materials;
using static Sorvik.Content.Things;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Content;

/// <summary>Maps each small picture of the interface to its drawing.</summary>
internal static class IconList
{
    /// <summary>
    /// Small and large ids share an arm because a drawing is painted at whatever size is asked for.
    /// An id without an arm throws, and as the atlas plan reads the recipe of each sprite in the
    /// table, a new sprite stops the planning until it has an arm here. Some arms return a shared
    /// object, such as MakersMark.Icon, so a caller must not add shapes to the result; to build on
    /// a drawing, add it to a new ReliefIcon, as doubleCash does. A bare Star is the glyph, while
    /// Outline.Star draws one from measures. Car needs its class name because Glyphs and Things
    /// both have one.
    /// </summary>
    public static ReliefIcon Get(VQSpriteData.eVQSprite id) => id switch
    {
        // ---- currencies ----
        cash_small or cash_big => Cash,
        gold_small or gold_big => GoldBars,
        doubleCash => new ReliefIcon().Add(Cash, 0.94f, -2, -3).Add(Number(2), 0.62f, 15, 15),
        icon_token => Token(Gold, Star),
        icon_ticket => Ticket(Red, Star),
        challengeTicket or challengeTicket_big => Ticket(Orange, Star),
        enduranceTicket or enduranceTicket_big => Ticket(Blue, Cup),
        iap_cash_1 => CashPile(1),
        iap_cash_2 => CashPile(2),
        iap_cash_3 => CashPile(3),
        iap_cash_4 => CashPile(4),
        iap_gold_1 => GoldPile(1),
        iap_gold_2 => GoldPile(2),
        gold_teeth => GoldTeeth,
        gold_watch => GoldWatch,
        iap_gold_3 => GoldPile(3),
        iap_gold_4 => GoldPile(4),
        iap_gold_5 => GoldPile(5),
        iap_noads => Forbidden(Film),

        token_car_upgrade_bronze_small or token_car_upgrade_bronze_big => Token(Bronze, Wrench),
        token_car_upgrade_silver_small or token_car_upgrade_silver_big => Token(Silver, Wrench),
        token_car_upgrade_gold_small or token_car_upgrade_gold_big => Token(Gold, Wrench),
        token_car_customize_bronze_small or token_car_customize_bronze_big => Token(Bronze, Gear),
        token_car_customize_silver_small or token_car_customize_silver_big => Token(Silver, Gear),
        token_car_customize_gold_small or token_car_customize_gold_big => Token(Gold, Gear),
        token_car_buy_bronze_small or token_car_buy_bronze_big => Token(Bronze, Glyphs.Car),
        token_car_buy_silver_small or token_car_buy_silver_big => Token(Silver, Glyphs.Car),
        token_car_buy_gold_small or token_car_buy_gold_big => Token(Gold, Glyphs.Car),
        token_weapon_upgrade_bronze_small or token_weapon_upgrade_bronze_big => Token(Bronze, Spring),
        token_weapon_upgrade_silver_small or token_weapon_upgrade_silver_big => Token(Silver, Spring),
        token_weapon_upgrade_gold_small or token_weapon_upgrade_gold_big => Token(Gold, Spring),
        token_weapon_buy_bronze_small or token_weapon_buy_bronze_big => Token(Bronze, Rifle),
        token_weapon_buy_silver_small or token_weapon_buy_silver_big => Token(Silver, Rifle),
        token_weapon_buy_gold_small or token_weapon_buy_gold_big => Token(Gold, Rifle),

        icon_energy_story => Key(Red, Glyphs.Road),
        icon_energy_challenge => Key(Orange, Star),
        icon_energy_tournament => Key(Blue, Cup),
        icon_energy_turret => Key(Green, Crosshair),
        icon_energy_arena => Key(Violet, Bolt),

        // ---- loot ----
        mysterybox_basic or mysterybox_basic_large => Crate(Wood, Steel, Exclamation),
        mysterybox_bronze or mysterybox_bronze_large => Crate(DarkSteel, Bronze, Skull),
        mysterybox_silver or mysterybox_silver_large => Crate(Grey, Silver, Skull),
        mysterybox_gold or mysterybox_gold_large => Crate(Red, Gold, Skull),
        mysterybox_car_token or mysterybox_car_token_large => Crate(Blue, Silver, Glyphs.Car),
        mysterybox_car_part_token or mysterybox_car_part_token_large => Crate(Violet, Silver, Gear),
        mysterybox_car_upgrade_token or mysterybox_car_upgrade_token_large => Crate(Orange, Silver, Wrench),
        mysterybox_weapon_token or mysterybox_weapon_token_large => Crate(Olive, Steel, Rifle),
        mysterybox_weapon_upgrade_token or mysterybox_weapon_upgrade_token_large => Crate(Teal, Steel, Spring),
        mysterybox_free_loot or mysterybox_free_loot_large => Crate(Green, Silver, Plus),
        random_loot or random_loot_large => Crate(Wood, Bronze, Glyphs.Cards),
        giant_loot or giant_loot_large => Crate(Teal, Gold, Chest, halo: true),
        epic_loot or epic_loot_large => Crate(Violet, Gold, Bolt, halo: true),
        legendary_loot or legendary_loot_large => Crate(Orange, Gold, Star, halo: true),
        icon_ammo_box or icon_ammo_box_large => Crate(Olive, DarkSteel, Glyphs.Bullet, sign: Yellow),

        // ---- navigation and settings ----
        icon_settings => Sign(Gear),
        icon_leaderboard => Sign(Bars),
        icon_ranking => Sign(Podium),
        icon_upgrade => Sign(Wrench),
        icon_upgrade2 => Sign(Chevrons, Green),
        icon_customization => Parts,
        icon_cards => Sign(Glyphs.Cards),
        icon_daily => Sign(Calendar),
        icon_info => Button(Blue, Info),
        icon_plus => Button(Green, Plus),
        icon_distance => Sign(Glyphs.Road),
        choose_no => Sign(Cross, Red, 1.1f),
        choose_yes or icon_check => Sign(Check, Green),
        arrow => Sign(Arrow),
        icon_cloudsync => Sign(CloudSync),
        icon_video or icon_video_big => Button(Violet, Film),
        icon_video2 => Sign(Film),
        icon_trailer => Button(Red, Play, 0.5f),
        icon_share => Sign(Share),
        icon_map => Sign(Pin),
        icon_music => Sign(Music),
        icon_sounds => Sign(Speaker),
        icon_notifications => Sign(Bell),
        icon_credits => Sign(Scroll),
        icon_quests => Clipboard,
        icon_achievement => Medal,
        button_close => Button(Red, Cross),
        icon_pause => Button(Steel, Glyphs.Pause, 0.5f),
        icon_weapon => Sign(Rifle),
        icon_weapon2 => Minigun,
        icon_garage => Sign(Glyphs.Garage),
        icon_profile => Sign(Person),
        icon_store => Sign(Cart),
        icon_gore => Sign(Splat, Red),
        icon_languages => Sign(Globe),
        icon_controls => Sign(ArrowKeys),
        icon_quality => Sign(Glyphs.Monitor),
        icon_gamecenter => Sign(Gamepad),
        icon_facebook => Sign(People),
        icon_forge => Sign(Anvil),
        icon_inventory => Sign(Chest),
        icon_screenshot => Sign(Glyphs.Camera),
        icon_timer => Sign(Hourglass),
        icon_lock => Padlock,
        icon_loading => Tyre,
        icon_quest_arrow => Sign(Arrow.Turn(180), Yellow),
        noti_badge => Count(Red),
        noti_badge2 => Count(Green),
        star_grey => Sign(Star, Grey with { Face = 0.4f, Roundness = 0, Shine = 0.1f }),
        star_gold => new ReliefIcon().Add(Star, Gold with { Bevel = 8, Roundness = 0, Face = 0.7f }),
        marker => new ReliefIcon().Add(Pin, Red with { Bevel = 5, Gradient = 0.3f }).Add(Outline.Oval(32, 24, 8), White with { Bevel = 2 }),
        tutorial_pointer => Pointer(),

        // ---- vehicles ----
        stat_speed => Sign(Speedometer),
        stat_handling => Sign(Glyphs.SteeringWheel),
        stat_armor or armor => Armor,
        armor_broken => RoadThings.BrokenArmor,
        icon_resistance => RoadThings.ClawedShield,
        stat_fuel or fuel => Fuel,
        stat_beast => Beast,
        time_duration => Things.Clock,
        upgrade_cooldown =>
            new ReliefIcon().Add(Things.Clock, 0.8f).Add(Glyphs.Reload.Scale(1.26f) - Outline.Oval(32, 32, 24), Blue with { Bevel = 2 }),
        upgrade_damage => Blast,
        upgrade_level_full => Pip(Yellow with { Face = 0.66f }),
        upgrade_level_empty => Pip(Ink with { Face = 0.62f }),
        part_category_window => Windscreen,
        part_category_wheels => Tyre,
        part_category_side => Sill,
        part_category_paint => PaintCan,
        part_category_hood => Hood,
        part_category_frontbumper => FrontBumper,
        part_category_backbumper => BackBumper,
        icon_car_category_sport => Things.Car(Red, CarKind.Sport),
        icon_car_category_pickup => Things.Car(Teal, CarKind.Pickup),
        icon_car_category_muscle => Things.Car(Orange, CarKind.Muscle),
        icon_car_category_hotrod => Things.Car(Violet, CarKind.HotRod),
        icon_car_category_special => new ReliefIcon().Add(Things.Car(Yellow, CarKind.Muscle), 0.94f, 0, 3)
            .Add(Crown.Scale(0.42f).Move(0, -23), Gold with { Bevel = 1.6f, Face = 0.7f }),
        icon_car_category_bg => new ReliefIcon().Add(Outline.Plate(3, 3, 58, 58, 9), DarkSteel with { Bevel = 3.5f, Face = 0.6f }),
        controltype_touch_twoside => Phones(Arrow.Scale(0.3f).Move(-17, 0) + Arrow.Scale(0.3f).Turn(180).Move(17, 0), 0),
        controltype_touch_oneside => Phones(Arrow.Scale(0.22f).Move(-18, 6) + Arrow.Scale(0.22f).Turn(180).Move(-2, 6), 0),
        controltype_tilt => Phones(Glyphs.SteeringWheel.Scale(0.44f), -24),
        quality_low => Quality(1),
        quality_med => Quality(2),
        quality_high => Quality(3),
        quality_ultra => Quality(4),

        // ---- weapons ----
        icon_weapon_category_rifle => AssaultRifle,
        icon_weapon_category_shotgun => Things.Shotgun,
        icon_weapon_category_minigun => Minigun,
        btn_turret_weapon => new ReliefIcon().Add(Minigun, 1.3f),
        icon_weapon_glow => new ReliefIcon().Add(Outline.Star(32, 32, 31, 24, 12), Yellow with { Bevel = 3, Roundness = 0, Face = 0.8f })
            .Add(Minigun, 0.74f),
        icon_nitro_glow => Nitro(glows: true),
        ammo_rifle => RifleAmmo,
        ammo_shotgun => ShotgunAmmo,
        ammo_minigun => MinigunAmmo,
        gauge_rocket => RoadThings.Rocket,
        btn_turret_reload => Round(Steel, Glyphs.Reload),
        btn_turret_fire => Round(Red, Crosshair),
        btn_beastmode_bg => new ReliefIcon().Add(Outline.Oval(32, 32, 30), DarkSteel with { Bevel = 4 })
            .Add(Outline.Oval(32, 32, 22), Ink with { Bevel = 2 }),
        btn_beastmode_fg => Beast,
        btn_beastmode_progress =>
            new ReliefIcon { Open = true }.Add(Outline.Ring(32, 32, 25, 8), Materials.Paint(0x9BE22A) with { Bevel = 3, Face = 0.65f }),

        // ---- zombies ----
        icon_skull or icon_skull_1 => SkullOfRank(1),
        icon_skull_2 => SkullOfRank(2),
        icon_skull_3 => SkullOfRank(3),
        icon_skull_4 => SkullOfRank(4),
        icon_skull_5 => SkullOfRank(5),
        icon_skull_6 => SkullOfRank(6),
        zombieMark => Sign(Hand, Green),
        zombieAttack => Sign(Claws, Red),

        // ---- missions, modes, ranks ----
        missionType_noMission => Mission(Grey, Outline.Box(12, 26, 40, 12, 2)),
        missionType_distance => Mission(Blue, Glyphs.Road),
        missionType_general => Mission(Steel, Star),
        missionType_score => Mission(Yellow, Cup),
        missionType_kill => Mission(Red, Crosshair),
        missionType_killZombie => Mission(Green, Hand),
        missionType_location => Mission(Orange, Pin),
        missionType_hitObject => Mission(Violet, Chest),
        missionType_skill => Mission(Teal, Glyphs.SteeringWheel),
        mission_coin => RoadThings.Coin,
        mission_fuel => Fuel,
        mission_armor => Armor,
        mission_rage => Beast,
        mission_jump => Mission(Blue, RoadThings.Ramp),
        mission_barrel => RoadThings.Barrel,
        mission_barrier => RoadThings.Barrier,
        mission_crate => Crate(Olive, Orange, Exclamation),
        mission_left => Mission(Teal, Arrow),
        mission_right => Mission(Teal, Arrow.Turn(180)),
        mission_striker => Mission(Red, Flame),
        mission_grabber => Mission(Violet, Claws),
        mission_crusher => Mission(Orange, HornedSkull),
        mission_holdFire => Forbidden(Glyphs.Bullet),
        mission_marked => Mission(Red, Skull),
        icon_story_badge => Badge(Red, Glyphs.Road),
        icon_Challenge_badge => Badge(Orange, Star),
        icon_Tournament_badge => Badge(Blue, Cup),
        icon_pvp_badge => Badge(Violet, Bolt),
        icon_Scavenge_badge => Badge(Materials.Paint(0xB98A2E), Pin),
        icon_turret_badge => Badge(Green, Crosshair),
        league_bronze => Honors.League(1),
        league_silver => Honors.League(2),
        league_gold => Honors.League(3),
        league_ruby => Honors.League(4),
        league_diamond => Honors.League(5),
        arena_rank_wood => Honors.Rank(1),
        arena_rank_bronze => Honors.Rank(2),
        arena_rank_silver => Honors.Rank(3),
        arena_rank_gold => Honors.Rank(4),
        arena_rank_diamond => Honors.Rank(5),
        icon_vip_badge => new ReliefIcon().Add(Outline.Star(32, 32, 31, 26, 14), Gold with { Bevel = 3, Roundness = 0 })
            .Add(Outline.Oval(32, 32, 21), Violet with { Bevel = 3, Gradient = 0.34f })
            .Add(Crown.Scale(0.48f), Gold with { Bevel = 2, Face = 0.75f }),
        icon_vip_button_back => Coin(Gold),
        icon_vip_button_back_locked => Coin(DarkSteel),
        icon_vip_button_front => new ReliefIcon().Add(Crown.Scale(0.8f), Gold with { Bevel = 3, Face = 0.72f }),

        // ---- warnings on the road ----
        icon_warning_sign => Warning(),
        icon_warning_arrow => new ReliefIcon().Add(ArrowUp, Yellow with { Bevel = 4 }),
        icon_warning_striker => new ReliefIcon().Add(Outline.Regular(32, 32, 31, 4), Red with { Bevel = 3.5f })
            .Add(Hand.Scale(0.52f), Ink with { Bevel = 1.4f }),
        rodoro_logo => MakersMark.Icon,
        _ => throw new ArgumentOutOfRangeException(nameof(id), $"There is no picture for {id}"),
    };

    /// <summary>
    /// A red disc with a white multiplier, so 2 is written as "x2". Word centers the letters by
    /// their real bounds, so they sit in the middle of the disc whatever their shapes are. The
    /// letter size is fixed at 40 and does not shrink for longer numbers, so check the fit in the
    /// disc, which is 52 across, before passing more than one digit. For doubleCash the whole badge
    /// is scaled by 0.62, which gives a disc radius of about 16.
    /// </summary>
    private static ReliefIcon Number(int number) => new ReliefIcon()
        .Add(Outline.Oval(32, 32, 26), Red with { Bevel = 6, Roundness = 1 })
        .Add(MakersMark.Word($"x{number}", 40, 32, 32), White with { Bevel = 1.6f });

    /// <summary>
    /// One slanted segment of an upgrade bar. The top edge runs from 14 to 59 and the bottom edge
    /// from 5 to 50, so both are 45 wide and the sides lean by the same 9 units. Full and empty
    /// segments share this outline and differ only in paint, so one can replace the other without a
    /// visible shift. The bevel is set here and overrides the caller's, but the caller's Face is
    /// kept.
    /// </summary>
    private static ReliefIcon Pip(ReliefPaint paint) =>
        new ReliefIcon().Add(Outline.Polygon(14, 5, 59, 5, 50, 59, 5, 59), paint with { Bevel = 4 });

    /// <summary>
    /// A blank coin with a notched rim. The rim's radius goes between 31 and 27, and the inner disc
    /// of 21 leaves at least about 6 units of it visible. The disc takes the sunk variant of the
    /// same paint, so a single argument colors the whole coin, and the open and locked backs keep
    /// the same shape. The crown is not drawn here, because it is a picture of its own,
    /// icon_vip_button_front.
    /// </summary>
    private static ReliefIcon Coin(ReliefPaint paint) => new ReliefIcon()
        .Add(Outline.Star(32, 32, 31, 27, 16), paint with { Bevel = 3, Roundness = 0 })
        .Add(Outline.Oval(32, 32, 21), paint.Sunk with { Bevel = 2.5f });

    /// <summary>
    /// A round button for the turret. The order of the layers matters: the dark disc of radius 30
    /// comes first, and the colored one of 25 covers all but a rim of 5. The glyph comes last and
    /// is white on both buttons, so the paint should be clearly darker than white. At a scale of
    /// 0.58 a glyph 64 wide becomes about 37 wide, which fits the colored face of 50.
    /// </summary>
    private static ReliefIcon Round(ReliefPaint paint, Outline glyph) => new ReliefIcon()
        .Add(Outline.Oval(32, 32, 30), DarkSteel with { Bevel = 3.5f })
        .Add(Outline.Oval(32, 32, 25), paint with { Bevel = 4, Gradient = 0.34f })
        .Add(glyph.Scale(0.58f), White with { Bevel = 2 });

    /// <summary>
    /// Strikes out a glyph. The glyph goes in first so that the bar crosses over it. Ring and bar
    /// are joined into one outline before they are added, so they get one common bevel and no seam
    /// where they meet. The bar ends at 14, 14 and 50, 50, about 25.5 from the middle, which is
    /// close enough to the ring's radius of 26 for the ends to disappear in its band.
    /// </summary>
    private static ReliefIcon Forbidden(Outline glyph) => new ReliefIcon().Add(glyph.Scale(0.7f), White with { Bevel = 2 })
        .Add(Outline.Ring(32, 32, 26, 7) + Outline.Line(7, false, 14, 14, 50, 50), Red with { Bevel = 2.5f });

    /// <summary>
    /// A yellow triangle whose corners are rounded by the curves in the path. It is widest at the
    /// foot, so its visual middle lies below that of the box; the exclamation mark is therefore
    /// moved down by 6, where the triangle has room for it. The mark must be added second, or the
    /// yellow plate would cover it.
    /// </summary>
    private static ReliefIcon Warning() => new ReliefIcon()
        .Add(Outline.Svg("M32 4 C34 4 35 5 36 7 L61 52 C63 56 61 59 57 59 H7 C3 59 1 56 3 52 L28 7 C29 5 30 4 32 4 Z"),
            Yellow with { Bevel = 4 })
        .Add(Exclamation.Scale(0.6f).Move(0, 6), Ink with { Bevel = 1 });

    /// <summary>A phone held sideways, as for tilt steering.</summary>
    private static ReliefIcon Phones(Outline sign, float turn) => new ReliefIcon()
        .Add(Outline.Box(2, 14, 60, 36, 5).Turn(turn), DarkSteel with { Bevel = 3, Face = 0.7f })
        .Add(Outline.Box(7, 18, 50, 28, 1).Turn(turn), Blue with { Bevel = 1.5f, Face = 0.4f })
        .Add(sign.Turn(turn), White with { Bevel = 1.2f });

    /// <summary>A screen with one to four bars.</summary>
    private static ReliefIcon Quality(int level)
    {
        // The stand goes in first, so that the case, which ends at 47, hides the top of the neck,
        // which starts at 44. The neck and the foot overlap from 51 to 53 and are joined to share
        // one bevel. The dark panel is inset by 5 on all four sides of the case, from 7 to 57
        // across and from 11 to 42 down, and the bars below must stay inside it.
        var icon = new ReliefIcon().Add(Outline.Box(25, 44, 14, 9) + Outline.Box(16, 51, 32, 7, 1), Steel with { Bevel = 2 })
            .Add(Outline.Box(2, 6, 60, 41, 3), DarkSteel with { Bevel = 3, Face = 0.7f })
            .Add(Outline.Box(7, 11, 50, 31), Ink with { Bevel = 1.5f });
        // All four bars are drawn at each level, and those not reached are dark, so the picture
        // keeps its layout. A bar's top rises by 5.5 as its height grows by 5.5, which keeps the
        // foot at 39: bar 0 goes from 31 to 39, bar 3 from 14.5 to 39. Level 2 gives two green
        // bars and two dark ones; level 4 turns all of them yellow.
        for (int i = 0; i < 4; i++)
            icon.Add(Outline.Box(12 + i * 10.5f, 31 - i * 5.5f, 8, 8 + i * 5.5f),
                (i < level ? level == 4 ? Yellow : Green : DarkSteel) with { Bevel = 1.5f });
        // Add changes the icon in place, which is why the loop can ignore what it returns.
        return icon;
    }

    /// <summary>
    /// A hand with one finger stretched upwards. The fingertip lies near 25, 5 and not in the
    /// middle of the box, so a change to the path also moves the spot that the hand points at. The
    /// red cuff is added second and starts at 57, above the hand's lower edge at 61, so that it
    /// covers the wrist without a gap.
    /// </summary>
    private static ReliefIcon Pointer() => new ReliefIcon()
        .Add(Outline.Svg("M20 38 V10 C20 3 30 3 30 10 V27 C31 24 38 24 39 28 C41 26 47 27 47.5 31 C50 29 56 31 56 36 V46 "
            + "C56 55 50 61 41 61 H33 C27 61 24 58 21 54 L9 40 C6 36 12 31 16 34 Z"),
            White with { Bevel = 3.5f })
        .Add(Outline.Svg("M25 57 H47 L49 64 H23 Z"), Red with { Bevel = 2 });
}
