/*
 * Tells where in its atlas the picture of a sprite id lies. The first read of All runs InitDatas,
 * which turns the places in the cells table into rows and columns, adds four larger pictures by
 * hand and keeps the result for later reads. VQSprite.Init asks GetData for an id and copies
 * tiling and Offset to its quad. An entry doesn't store its atlas: MaterialPath derives that from
 * the number of the id. The table in which an id stands and its number must therefore agree, or a
 * sprite would show the right cell of the wrong atlas.
 */
using System.Numerics;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>The position of a small picture in its atlas. The build draws the atlases.</summary>
public sealed partial class VQSpriteData(Vector2 tiling, Vector2 coord)
{
    /// <summary>
    /// MaterialPath writes the name of the member into the path, so renaming one also changes the
    /// folder it points to. VQSprite.UpdateMaterial only asks whether the mode is Additive.
    /// </summary>
    public enum eVQSpriteRenderMode { AlphaBlended, Additive }

    /// <summary>The atlas of an id is the id divided by 100.</summary>
    public static readonly string[] atlases = ["Icons_64px", "Icons_64px_2", "Icons_128px", "Icons_128px_2", "Icons_256px"];

    /// <summary>
    /// Null until All is first read. An initializer here would run before that of cells, which
    /// stands further down, and InitDatas would find no table.
    /// </summary>
    private static Dictionary<eVQSprite, VQSpriteData>? spriteDatas;

    /// <summary>Width and height of the cell as shares of the atlas.</summary>
    public readonly Vector2 tiling = tiling;

    /// <summary>x is the ROW from the top, y the column from the left, both counted in cells of this size.</summary>
    public readonly Vector2 coord = coord;

    /// <summary>Lower left corner of the cell, from 0 to 1 with v upwards.</summary>
    public Vector2 Offset => new(tiling.X * coord.Y, 1 - tiling.Y * (coord.X + 1));

    /// <summary>
    /// The dictionary is stored only after InitDatas has returned. If building it throws, the field
    /// stays null and the next read tries again.
    /// </summary>
    public static IReadOnlyDictionary<eVQSprite, VQSpriteData> All => spriteDatas ??= InitDatas();

    /// <summary>Null for <see cref="none"/> and for the two ids that have no picture.</summary>
    public static VQSpriteData? GetData(eVQSprite sprite) => All.GetValueOrDefault(sprite);

    /// <summary>
    /// The division drops the remainder, so an id of 214 gives index 2 and, with Additive,
    /// AtlasMaterials/Additive/Icons_128px. Ids from 500 on lie beyond the five atlases and throw.
    /// The path says nothing about whether the id has a picture, which only GetData tells.
    /// </summary>
    public static string MaterialPath(eVQSprite sprite, eVQSpriteRenderMode mode) => $"AtlasMaterials/{mode}/{atlases[(int)sprite / 100]}";

    /// <summary>
    /// Reads the position of an id in cells as its place in the picture: the first index is the
    /// atlas, the second the row from the top, the third the column from the left. Moving an entry
    /// therefore moves the part of the atlas that is shown.
    /// </summary>
    private static Dictionary<eVQSprite, VQSpriteData> InitDatas()
    {
        var datas = new Dictionary<eVQSprite, VQSpriteData>();
        for (int atlas = 0; atlas < cells.Length; atlas++)
        {
            // The last atlas is divided into 4 by 4 cells, the others into 8 by 8. A table added
            // to cells gets the small size unless this condition names it too.
            var tiling = atlas == 4 ? new Vector2(0.25f) : new Vector2(0.125f);
            // Rows may be shorter than the atlas is wide: free places at the end can be left out,
            // but one before a picture needs none to keep the columns after it right. For example,
            // icon_token in row 1, column 2 of the second table gets the Offset (0.25, 0.75). An
            // id that stands in the tables twice makes Add throw.
            for (int row = 0; row < cells[atlas].Length; row++)
                for (int column = 0; column < cells[atlas][row].Length; column++)
                    if (cells[atlas][row][column] is var id and not none) datas.Add(id, new VQSpriteData(tiling, new Vector2(row, column)));
        }
        // Larger cells lie on places that the tables leave free.
        datas.Add(iap_cash_3, new VQSpriteData(new Vector2(0.25f, 0.125f), new Vector2(5, 1)));
        // Rows and columns count in cells of the entry's own size, here twice as wide as high.
        // Column 3 thus starts at 0.75 and covers the narrow columns 6 and 7, and row 7 is the
        // lowest, so the Offset is (0.75, 0).
        datas.Add(rodoro_logo, new VQSpriteData(new Vector2(0.25f, 0.125f), new Vector2(7, 3)));
        // Twice as high as well, so row 3 is already the lowest: the Offset is (0, 0), and the
        // picture covers rows 6 and 7 and columns 0 and 1 of the small cells. In the Icons_128px
        // table both rows begin with two free places.
        datas.Add(iap_cash_4, new VQSpriteData(new Vector2(0.25f, 0.25f), new Vector2(3, 0)));
        // Covers the first two small cells of the second row, with the Offset (0, 0.75). The
        // Icons_128px_2 table begins that row with two free places; a picture entered there would
        // overlap this one without any error, since Add compares only ids.
        datas.Add(btn_turret_weapon, new VQSpriteData(new Vector2(0.25f, 0.125f), new Vector2(1, 0)));
        return datas;
    }

    /// <summary>The pictures of each atlas as they lie in it, row by row; <see cref="none"/> is a free place.</summary>
    private static readonly eVQSprite[][][] cells =
    [
        [ // Icons_64px
            [cash_small, gold_small, icon_settings, icon_leaderboard, icon_ranking, icon_upgrade, icon_customization, icon_cards],
            [stat_speed, stat_handling, stat_armor, stat_fuel, stat_beast, icon_daily, icon_info, icon_plus],
            [icon_distance, choose_no, choose_yes, arrow, icon_cloudsync, icon_video, icon_share, icon_map],
            [icon_music, icon_sounds, icon_notifications, icon_credits, button_close, icon_weapon, icon_garage, icon_profile],
            [icon_store, icon_weapon2, icon_pause, noti_badge, icon_gore, icon_nitro_glow, icon_weapon_glow, icon_trailer],
            [icon_upgrade2, icon_languages, icon_controls, icon_quality, icon_gamecenter],
            [doubleCash, none, challengeTicket, time_duration, enduranceTicket, zombieMark, zombieAttack, icon_facebook],
            [icon_skull, icon_video2, noti_badge2, icon_lock, icon_check, none, star_grey, star_gold],
        ],
        [ // Icons_64px_2
            [
                missionType_noMission, missionType_distance, missionType_general, missionType_score, missionType_kill,
                missionType_killZombie, missionType_location, missionType_hitObject
            ],
            [missionType_skill, icon_forge, icon_token, icon_ticket, icon_timer, icon_inventory, icon_screenshot],
            [
                token_car_upgrade_bronze_small, token_car_upgrade_silver_small, token_car_upgrade_gold_small,
                token_car_customize_bronze_small, token_car_customize_silver_small, token_car_customize_gold_small,
                token_car_buy_bronze_small, token_car_buy_silver_small
            ],
            [
                token_car_buy_gold_small, token_weapon_upgrade_bronze_small, token_weapon_upgrade_silver_small,
                token_weapon_upgrade_gold_small, token_weapon_buy_bronze_small, token_weapon_buy_silver_small,
                token_weapon_buy_gold_small
            ],
            [icon_energy_story, icon_energy_challenge, icon_energy_tournament, icon_energy_turret, icon_energy_arena],
            [icon_skull_1, icon_skull_2, icon_skull_3, icon_skull_4, icon_skull_5, icon_skull_6],
            [mission_coin, mission_fuel, mission_armor, mission_rage, mission_jump, mission_barrel, mission_barrier, mission_crate],
            [mission_left, mission_right, mission_striker, mission_grabber, mission_crusher, mission_holdFire, mission_marked],
        ],
        [ // Icons_128px
            [cash_big, gold_big, fuel, armor, mysterybox_weapon_token, upgrade_cooldown, icon_video_big, mysterybox_weapon_upgrade_token],
            [
                part_category_window, part_category_wheels, part_category_side, part_category_paint, part_category_hood,
                part_category_frontbumper, part_category_backbumper, upgrade_damage
            ],
            [
                mysterybox_basic, mysterybox_car_token, mysterybox_car_part_token, mysterybox_car_upgrade_token, mysterybox_free_loot,
                mysterybox_bronze, mysterybox_silver, mysterybox_gold
            ],
            [
                controltype_touch_twoside, controltype_touch_oneside, controltype_tilt, quality_low, quality_med, quality_high,
                quality_ultra, icon_ammo_box
            ],
            [iap_gold_1, iap_gold_2, iap_gold_3, iap_gold_4, tutorial_pointer, iap_gold_5, league_bronze, iap_noads],
            [iap_cash_1, iap_cash_2, none, none, challengeTicket_big, league_silver, league_gold, league_ruby],
            [none, none, gold_teeth, gold_watch, league_diamond, enduranceTicket_big],
            [none, none, giant_loot, epic_loot, legendary_loot, random_loot],
        ],
        [ // Icons_128px_2
            [none, btn_turret_reload, icon_loading, btn_beastmode_bg, btn_beastmode_fg, btn_beastmode_progress, btn_turret_fire,
                icon_quests],
            [none, none, ammo_rifle, ammo_shotgun, ammo_minigun, marker, icon_achievement, icon_quest_arrow],
            [
                token_car_upgrade_bronze_big, token_car_upgrade_silver_big, token_car_upgrade_gold_big,
                token_car_customize_bronze_big, token_car_customize_silver_big, token_car_customize_gold_big,
                token_car_buy_bronze_big, token_car_buy_silver_big
            ],
            [
                token_car_buy_gold_big, token_weapon_upgrade_bronze_big, token_weapon_upgrade_silver_big,
                token_weapon_upgrade_gold_big, token_weapon_buy_bronze_big, token_weapon_buy_silver_big, token_weapon_buy_gold_big,
                icon_car_category_special
            ],
            [
                icon_car_category_sport, icon_car_category_pickup, icon_car_category_muscle, icon_car_category_hotrod,
                icon_car_category_bg, icon_vip_button_back, icon_vip_button_front, icon_vip_button_back_locked
            ],
            [
                icon_weapon_category_rifle, icon_weapon_category_shotgun, icon_weapon_category_minigun, icon_vip_badge,
                icon_pvp_badge, icon_Tournament_badge, icon_Scavenge_badge, icon_Challenge_badge
            ],
            [
                arena_rank_bronze, arena_rank_silver, arena_rank_gold, upgrade_level_full, upgrade_level_empty, icon_warning_arrow,
                icon_warning_sign, icon_warning_striker
            ],
            [icon_turret_badge, icon_story_badge, arena_rank_wood, arena_rank_diamond, gauge_rocket, armor_broken, icon_resistance],
        ],
        [ // Icons_256px
            [mysterybox_car_token_large, mysterybox_car_part_token_large, mysterybox_car_upgrade_token_large, random_loot_large],
            [mysterybox_bronze_large, mysterybox_silver_large, mysterybox_gold_large, mysterybox_free_loot_large],
            [mysterybox_weapon_token_large, mysterybox_weapon_upgrade_token_large, icon_ammo_box_large, mysterybox_basic_large],
            [giant_loot_large, epic_loot_large, legendary_loot_large],
        ],
    ];
}
