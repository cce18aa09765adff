/*
 * Lays out what belongs to single game modes and what appears only for a moment: mission rows,
 * challenge stars, the endurance figure, the turret's controls, banners and the signs that end a
 * run. Layout calls the three entry points with different parents. PlaceModes gets the node that
 * is hidden at game over, while PlaceBanners and PlaceEnds get the general node around it and so
 * stay visible then. Several modes share the place beside the pause button, and the end signs
 * share another, so the code that switches these nodes must show one at a time.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_HUD
{
    private readonly HudMission[] missionRows = [new(), new(), new()];
    /// <summary>
    /// One star for each point of armor in a challenge; PlaceChallenge relies on both arrays having
    /// the same length.
    /// </summary>
    private readonly Node[] r_stars = new Node[GameLogic.CHALLENGE_MAX_ARMOR];
    private readonly Burst[] r_stars_particle = new Burst[GameLogic.CHALLENGE_MAX_ARMOR];

    private Node go_level = null!, go_hide_during_gameover_level = null!, go_missions = null!;
    private Node go_challenge = null!, go_hide_during_gameover_challenge = null!;
    private Node go_endurance = null!, go_hide_during_gameover_endurance = null!;
    private Node go_turret = null!, go_tt_swipe = null!, go_tt_shoot = null!, go_tt_reload = null!;
    private Node go_end_of_fuel = null!, go_end_of_armor = null!, go_end_of_endurance = null!, go_end_of_challenge_completed = null!;
    private Node go_end_of_turret_completed = null!, go_end_of_turret_failed = null!;
    private Label lbl_end_of_endurance_title = null!, lbl_challenge_parameter = null!, lbl_endurance_parameter = null!;
    private Label txt_turret_ammo = null!, lbl_killcount = null!;
    private VQSprite spr_enduranceScore = null!;
    private Gauge mesh_turret = null!, pb_reload = null!;
    private Button btn_turret_fire = null!, btn_turret_reload = null!;
    private AnimationPlayer anim_turret_reload = null!, ps_striker_warning = null!;

    private AnimationPlayer anim_mission_completed = null!, anim_extrascore = null!, anim_beastModeActivated = null!;
    private Label lbl_extrascore_title = null!, lbl_extrascore_value = null!, lbl_extrascore_score = null!;

    private const float MissionHeight = 52, MissionGap = 4;

    /// <summary>The column below the score. It narrows with the window to keep the road free.</summary>
    private static Area RightSide(Area screen)
    {
        // The share applies between about 980 and 1277 units of width: at 1100 the column is 258.5
        // wide, at 900 it stays at 230, and at 1400 it stays at 300. The cut of 98 that follows
        // clears the 92 units of FigurePlace.
        var side = screen.Inset(0).CutRight(Math.Clamp(screen.Width * 0.235f, 230, 300));
        side.CutTop(98, 0);
        return side;
    }

    private void PlaceModes(Area screen)
    {
        var missions = RightSide(screen).AsNode(out go_missions);
        // Each cut takes its strip off the top of what is left, so the rows stand 52 + 4 = 56
        // units apart.
        foreach (var row in missionRows) row.Place(missions.CutTop(MissionHeight, MissionGap));

        // Two nested nodes cover the same place, so the mode and the end of the run can each hide
        // the panel without undoing the other's choice.
        PlaceChallenge(FigurePlace(screen).AsNode(out go_challenge).AsNode(out go_hide_during_gameover_challenge));
        var figure = FigurePlace(screen).CutTop(62).AsNode(out go_endurance).AsNode(out go_hide_during_gameover_endurance);
        figure.CutRight(56, 8).Middle(56, 56).Icon(out spr_enduranceScore);
        // The icon must be placed first, because each frame copies its position and scale. That
        // way a change of picture does not move it. Index 0 is distance, index 1 is kills.
        spr_enduranceScore.frames = [Frame(spr_enduranceScore, missionType_distance), Frame(spr_enduranceScore, missionType_killZombie)];
        figure.Text(out lbl_endurance_parameter, TextRole.Shout, TextAlign.Right).EvenDigits = true;
        PlaceTurret(screen.AsNode(out go_turret));

        static VQSprite.VQFrame Frame(VQSprite sprite, VQSpriteData.eVQSprite picture) =>
            new() { sprite = picture, localPosition = sprite.Node.LocalPosition, localScale = sprite.Node.LocalScale };
    }

    private void PlaceChallenge(Area place)
    {
        place.CutTop(58, 2).Text(out lbl_challenge_parameter, TextRole.Shout, TextAlign.Right).EvenDigits = true;
        var stars = place.CutTop(50).CutRight(166).Columns(r_stars.Length, 8);
        for (int i = 0; i < r_stars.Length; i++)
        {
            // The grey star lies under the gold one, so hiding the node in r_stars uncovers it.
            stars[i].Icon(star_grey);
            stars[i].AsNode(out r_stars[i], "star").Icon(star_gold);
            r_stars_particle[i] = stars[i].AsNode("lost star").Burst(star_gold);
        }
    }

    private void PlaceTurret(Area screen)
    {
        PlaceSight(screen.Middle(64, 64).AsNode("sight"));
        var corner = screen.Inset(0).CutRight(330).CutBottom(250);
        // The whole right column leaves the corner here, though the button fills only its lower
        // 170 units; reload, ammo and bar share the 330 - 146 units beside it, less the gap.
        var fire = corner.CutRight(GaugeSize).CutBottom(GaugeSize + 24, 0);
        Caption(fire.CutTop(GaugeSize, 0).AsNode("fire"), "KEY_fire");
        // After the cut above, fire is just the 24 unit strip of the caption, with its centre 12
        // above the bottom. The dial's centre belongs at 24 + 73 = 97, hence the offset of 73 + 12
        // = 85 from there.
        var trigger = fire.At(0, GaugeSize / 2 + 12, GaugeSize, GaugeSize).Touchable(out btn_turret_fire);
        trigger.Plate(static (width, _) => new DialPlate(width / 2));
        trigger.Dial(out mesh_turret, PlateColor.Yellow);
        // The full name is needed, because the button field of the same name hides the imported
        // one. The same goes for the reload icon.
        trigger.Middle(92, 92).Icon(VQSpriteData.eVQSprite.btn_turret_fire);
        var reload = corner.CutBottom(96 + 24, 0);
        // Raised by 12 in a strip of 120, the button covers the upper 96 units and leaves 24 below
        // for its caption.
        var magazine = reload.Middle(96, 96, 0, 12).Touchable(out btn_turret_reload);
        magazine.Icon(VQSpriteData.eVQSprite.btn_turret_reload);
        Caption(magazine, "KEY_reload");
        corner.CutBottom(44, 4).Text(out txt_turret_ammo, TextRole.LargeValue).EvenDigits = true;
        corner.CutBottom(12, 4).Line(out pb_reload, Color.Rgb(0xFF9D1C));

        var kills = FigurePlace(screen).CutTop(64);
        kills.CutRight(58, 8).Middle(58, 58).Icon(icon_skull_1);
        kills.Text(out lbl_killcount, TextRole.Shout, TextAlign.Right).EvenDigits = true;

        // The column has the full height, so the cuts count from the screen's lower edge: this
        // text spans 94 to 150, and the hints below it span 26 to 86.
        var low = screen.Middle(460, screen.Height).CutBottom(150).CutTop(56).AsNode("reloading");
        low.Body().Text("HUD_reloading", TextRole.LargeValue.Gold.Leaning);
        anim_turret_reload = Clips.On(low.Node, Clips.Breathe);
        Hint(out go_tt_swipe, "HUD_turret_swipe");
        Hint(out go_tt_shoot, "HUD_turret_shoot");
        Hint(out go_tt_reload, "HUD_turret_reload");

        void Hint(out Node hint, string key)
        {
            // The three hints share this strip and start hidden; two shown together would overlap.
            var strip = screen.Middle(520, screen.Height).CutBottom(86).CutTop(60).AsNode(out hint);
            strip.Plate(static (width, height) => new StripPlate(width, height));
            strip.Inset(16, 4).Text(key, TextRole.Message);
            hint.SetActive(false);
        }
    }

    /// <summary>Four ticks and a dot. Their dark rims keep them visible in fog and in the lamp's glare.</summary>
    private static void PlaceSight(Area sight)
    {
        (float X, float Y, float Width, float Height)[] marks =
            [(0, 0, 3, 3), (-17, 0, 12, 2), (17, 0, 12, 2), (0, -17, 2, 12), (0, 17, 2, 12)];
        for (int i = 0; i < marks.Length; i++)
        {
            var (x, y, width, height) = marks[i];
            // The rim is laid before its mark and is 3 units larger, so 1.5 units of it show on
            // each side.
            sight.Middle(width + 3, height + 3, x, y).Color(Color.Black.WithAlpha(0.6f), $"rim {i}");
            sight.Middle(width, height, x, y).Color(Color.Rgb(0xFFE27A), $"mark {i}");
        }
    }

    // ---- what comes and goes ----

    private void PlaceBanners(Area screen)
    {
        // Covers the first mission row, because lower on the screen the road fills the whole width.
        var done = RightSide(screen).CutTop(MissionHeight).AsNode("mission completed");
        var strip = done.Body();
        strip.Plate(static (width, height) => new NamePlate(width, height, PlateColor.Green));
        strip.CutLeft(MissionHeight, 0).Inset(6).Icon(icon_check);
        strip.Inset(6, 6).Text("HUD_mission_completed", TextRole.SmallValue, TextAlign.Left);
        anim_mission_completed = Clips.On(done.Node, Clips.FromRight);

        // Below the missions, where neither the car nor the road ahead ever is.
        var beside = RightSide(screen);
        // Only moves the top of the column down: 3 * (52 + 4) = 168 units of missions and a gap of
        // 14, so the banner starts at 182.
        beside.CutTop(missionRows.Length * (MissionHeight + MissionGap), 14);
        var bonus = beside.CutTop(90).AsNode("extra score");
        var shout = bonus.Body();
        shout.Node.LocalEuler = new(0, 0, 3);
        shout.CutTop(52, 0).Text(out lbl_extrascore_title, TextRole.LargeHeading.Red);
        // Read from left to right, the line is value, plus, score. The outer texts are aligned
        // towards the plus, so they stay close to it however short they are.
        shout.CutRight(shout.Width / 2, 0).Text(out lbl_extrascore_score, TextRole.Heading.Gold, TextAlign.Left);
        shout.CutRight(26, 10).Text("HUD_plus", TextRole.Heading.Gold, TextAlign.Right);
        shout.Text(out lbl_extrascore_value, TextRole.Heading, TextAlign.Right);
        // These texts change during the run, so the labels are told beforehand which characters
        // may come: those of every title here, and figures for the two numbers.
        lbl_extrascore_title.Expect("0", string.Concat(ScoreManager.Titles));
        lbl_extrascore_score.Expect("0", Figures);
        lbl_extrascore_value.Expect("0", Figures);
        anim_extrascore = Clips.On(bonus.Node, Clips.Bang);

        // The text may cover the road ahead, because nothing can hurt the car in beast mode.
        var rage = screen.Middle(400, 112, 0, 150).AsNode("beast mode");
        rage.Body().Text("HUD_beast_mode", TextRole.Jackpot.Green);
        anim_beastModeActivated = Clips.On(rage.Node, Clips.Bang);

        // Right above the far end of the road: that is where the driver looks, and where the striker will show.
        var warning = screen.At(0, screen.Height / 2 - 30, 230, 68).AsNode("striker");
        var sign = warning.Body();
        sign.CutLeft(68, 6).Icon(icon_warning_striker);
        sign.Text("HUD_striker", TextRole.LargeValue.Red.Leaning, TextAlign.Left);
        ps_striker_warning = Clips.On(warning.Node, Clips.Flash);
        warning.Node.SetActive(false);
    }

    private void PlaceEnds(Area screen)
    {
        End(out go_end_of_fuel, "HUD_end_fuel", fuel, TextStyles.NameRed);
        End(out go_end_of_armor, "HUD_end_armor", armor_broken, TextStyles.NameRed);
        End(out go_end_of_challenge_completed, "HUD_end_challenge", star_gold, TextStyles.NameGold);
        End(out go_end_of_turret_completed, "HUD_end_turret_completed", icon_turret_badge, TextStyles.NameGold);
        End(out go_end_of_turret_failed, "HUD_end_turret_failed", icon_turret_badge, TextStyles.NameRed);
        lbl_end_of_endurance_title = End(out go_end_of_endurance, "", icon_Tournament_badge, TextStyles.NameRed);

        // Builds one sign, hidden, with an icon of 68 units above its text. It returns the label,
        // which only the endurance sign keeps so that its title can be changed.
        Label End(out Node end, string key, VQSpriteData.eVQSprite icon, TextStyle style)
        {
            // At the upper edge: the camera keeps the wreck in the middle of the picture.
            var place = screen.Middle(Math.Min(screen.Width, 760), screen.Height).CutTop(146).AsNode(out end);
            end.SetActive(false);
            place.CutTop(68, 0).Middle(68, 68).Icon(icon);
            return place.Text(key, TextRole.Banner.As(style));
        }
    }
}
