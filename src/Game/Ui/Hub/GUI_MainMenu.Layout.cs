/*
 * Describes the looks of the hub's nine tiles and puts its controls in place. Layout cuts up the
 * screen step by step: a cut takes a piece off what remains and hands it to a tile or a banner, so
 * the order of the cuts is the arrangement. The Place methods build one banner each and assign the
 * fields that the refreshing and counting code writes to. ShowBanner switches a banner and asks
 * for a new layout, and Layout in turn reads from the banners' nodes which of them are shown.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.Road.eID;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_MainMenu
{
    private const float StripHeight = 112, TileGap = 14;

    // Each mode has its own light, which distinguishes nine tiles better than any icon.
    private static readonly TileLook
        story = new("HUB_story", icon_story_badge,
            new(urban4, StillView.Front, 11)
            {
                Light = StillLight.Dusk,
                Car = eVehicle.musclecar,
                Weapon = ePartType.weapon_minigun,
                Zombies = 30,
            },
            icon_energy_story, IsMain: true),
        challenges = new("HUB_challenge", icon_Challenge_badge,
            new(desert1, StillView.Front, 2) { Car = eVehicle.hotrod, Props = "ramp charred!" }, icon_energy_challenge),
        leagues = new("LBL_endurance", icon_Tournament_badge,
            new(urban1, StillView.Chase, 3) { Light = StillLight.Moon, Car = eVehicle.ferrari, Zombies = 16 }, icon_energy_tournament),
        arena = new("HUB_arena", icon_pvp_badge,
            new(desert1, StillView.Front, 7) { InArena = true, Light = StillLight.Moon, Car = eVehicle.mustang, Rival = eVehicle.camaro },
            icon_energy_arena),
        turrets = new("HUB_turret", icon_turret_badge,
            new(forest1, StillView.Gunner, 4)
            {
                Light = StillLight.Toxic,
                Car = eVehicle.pickup,
                Weapon = ePartType.weapon_minigun_02,
                Zombies = 26,
            },
            icon_energy_turret),
        expeditions = new("HUB_explore", icon_Scavenge_badge, new(forest1, StillView.Side, 3) { Car = eVehicle.pickup, Props = "van" },
            Rows: 1),
        forge = new("HUB_forge", icon_forge, new(urban3, StillView.Side, 8) { Light = StillLight.Embers, Props = "charred! burnt-out!" },
            Rows: 3, IsBadgeLarge: true),
        store = new("HUB_store", mysterybox_gold_large,
            new(desert1, StillView.Side, 5) { Light = StillLight.Dusk, Props = "container truck" }, IsBadgeLarge: true),
        bounty = new("HUB_bounty", icon_skull_6, new(forest3_Fog, StillView.CloseUp, 5) { Zombies = 12 });

    /// <summary>The photograph on the tile of something that the story opens once and for all.</summary>
    internal static Still? PictureOf(eItemID item) => item switch
    {
        eItemID.forge => forge.Picture,
        eItemID.bountySystem => bounty.Picture,
        eItemID.gameMode_pvp => arena.Picture,
        _ => null,
    };

    /// <summary>The clipboard rattles, then rests.</summary>
    private static readonly TrackClip questRattle = new TrackClip(1.4f, loops: true).Turn("", Ease.Smooth,
        (0, default), (0.1f, new(0, 0, 10)), (0.2f, new(0, 0, -10)), (0.3f, new(0, 0, 7)), (0.4f, new(0, 0, -4)), (0.5f, default));

    /// <summary>
    /// Runs parallel to specialofferPics: one index leads to the picture and to its node, and
    /// specialOfferIndex chooses among them.
    /// </summary>
    private static readonly VQSpriteData.eVQSprite[] offerPictures = [epic_loot_large, legendary_loot_large, giant_loot_large];

    /// <summary>
    /// Layout assigns these and the controls below, so they are null until it has run.
    /// </summary>
    public GUI_MainMenu_Button btnStory = null!, btnItems = null!, btnStore = null!, btnChallenge = null!, btnExplore = null!;
    public GUI_MainMenu_Button btnTournament = null!, btnArena = null!, btnTurret = null!, btnBounty = null!;
    public Node go_specialOffer = null!, go_flashSale = null!, go_quest = null!, go_serverAttention = null!;
    public Button btn_specialOffer = null!, btn_flashSale = null!, btn_daily_reward_box = null!, btn_quest = null!;

    private readonly Node[] specialofferPics = new Node[offerPictures.Length];
    private Node goSpecialCar = null!, go_anim_highlight = null!;
    private Quad mshSpecialCar = null!;
    private Label lbl_specialOfferTimeLimit = null!, lbl_flashSaleTimeLimit = null!, lbl_daily_reward_box = null!, lbl_attention = null!;
    private Gauge pb_daily_reward_box = null!;
    private Badge go_btn_quest_claim_badge = null!, go_btn_quest_available_badge = null!, dailyBoxBadge = null!;
    private AnimationPlayer anim_quest = null!;

    /// <summary>The others make room for a banner, or close its gap.</summary>
    private void ShowBanner(Node banner, bool isShown)
    {
        // Refreshes report the same state again and again, and an unchanged one must not cost a
        // layout.
        if (banner.ActiveSelf == isShown) return;
        banner.SetActive(isShown);
        MakeLayout();
    }

    /// <summary>
    /// Before the first layout there is no node to ask, and a banner without one counts as shown.
    /// </summary>
    private static bool IsShown(Node? banner) => banner?.ActiveSelf ?? true;

    protected override void Layout(Area screen)
    {
        screen.RoadMap(0);
        var menu = FullScreen(screen);
        // A hidden warning is placed too, in the middle and without taking room from the menu, so
        // that its node and label exist when UpdateAttention needs them.
        PlaceAttention(IsShown(go_serverAttention) ? menu.CutBottom(46, TileGap) : menu.Middle(menu.Width, 46));

        // Without offers the strip is short, and the story's tile reaches down beside it.
        bool[] hasOffer = [IsShown(go_specialOffer), IsShown(go_flashSale)];
        // With an offer, the strip is cut first and gets the full width, which leaves the story
        // the height above it. Otherwise it stays null here and is cut after the story, from what
        // remains beside that tile.
        var strip = hasOffer.Contains(true) ? menu.CutBottom(StripHeight, TileGap) : null;
        btnStory = GUI_MainMenu_Button.Place(menu.CutLeft(menu.Width * 0.3f, TileGap), nameof(btnStory), story);
        strip ??= menu.CutBottom(StripHeight, TileGap);
        // The daily box and the quests always need a cell, and each offer that is shown needs one
        // more. With just the flash sale there are three cells: the sale takes the first, the box
        // the second and the quests the third.
        var cells = new Queue<Area>(strip.Columns(2 + hasOffer.Count(static has => has), TileGap));
        // A hidden offer only peeks: it is built on the next cell without using it up, because the
        // code that refreshes it expects its controls to exist.
        PlaceSpecialOffer(hasOffer[0] ? cells.Dequeue() : cells.Peek());
        PlaceFlashSale(hasOffer[1] ? cells.Dequeue() : cells.Peek());
        PlaceDailyBox(cells.Dequeue());
        PlaceQuests(cells.Dequeue());

        // Numbered row by row: 0 to 3 form the first row, 4 to 7 the second.
        Area[] tiles = [.. menu.Rows(2, TileGap).SelectMany(static row => row.Columns(4, TileGap))];
        btnChallenge = GUI_MainMenu_Button.Place(tiles[0], nameof(btnChallenge), challenges);
        btnTournament = GUI_MainMenu_Button.Place(tiles[1], nameof(btnTournament), leagues);
        btnArena = GUI_MainMenu_Button.Place(tiles[2], nameof(btnArena), arena);
        btnTurret = GUI_MainMenu_Button.Place(tiles[3], nameof(btnTurret), turrets);
        btnExplore = GUI_MainMenu_Button.Place(tiles[4], nameof(btnExplore), expeditions);
        btnItems = GUI_MainMenu_Button.Place(tiles[5], nameof(btnItems), forge);
        btnStore = GUI_MainMenu_Button.Place(tiles[6], nameof(btnStore), store);
        btnBounty = GUI_MainMenu_Button.Place(tiles[7], nameof(btnBounty), bounty);
    }

    private void PlaceAttention(Area area)
    {
        var line = area.AsNode(out go_serverAttention).Well(12, 4);
        line.CutLeft(36, 12).Icon(icon_warning_sign);
        line.Text(out lbl_attention, TextRole.Body, TextAlign.Left);
    }

    /// <summary>A coloured plate with a title. Gives the room for its picture, and the line under the title.</summary>
    private static (Area Picture, Area Line) Banner(Area area, PlateColor color, string title, float pictureShape = 1)
    {
        area.Plate((width, height) => new NamePlate(width, height, color));
        var inside = area.Inset(12, 8);
        // At most 400 wide and centred, so that picture and text stay together on a wide banner.
        inside = inside.Middle(MathF.Min(inside.Width, 400), inside.Height);
        // The width follows from the height, up to two fifths of the room: a height of 96 and a
        // shape of 1.5 give 144, but in a width of 300 only 120.
        var picture = inside.CutLeft(MathF.Min(inside.Height * pictureShape, inside.Width * 0.4f), 10);
        // The title stops short of the badge on the corner.
        inside.CutTop(inside.Height * 0.52f, 0).CutLeft(inside.Width - 14).Text(title, TextRole.Heading, TextAlign.Left);
        // The cuts above have shrunk this area to what lies beside the picture and below the
        // title.
        return (picture, inside.Inset(0, 4));
    }

    private static Label Time(Area line) => line.IconText(time_duration, "", TextRole.SmallValue.Gold, TextAlign.Left, 26);

    private void PlaceSpecialOffer(Area area)
    {
        var (picture, line) = Banner(
            area.AsNode(out go_specialOffer).Touchable(out btn_specialOffer), PlateColor.Violet, "HUB_offer", 1.5f);
        lbl_specialOfferTimeLimit = Time(line);
        // Slightly larger than its room: for a picture 120 wide, the car measures 132 by about 88.
        mshSpecialCar = picture.At(0, 0, picture.Width * 1.1f, picture.Width * 0.73f).AsNode(out goSpecialCar).Color(Color.White, "car");
        // Mirrored, the car looks towards the text.
        mshSpecialCar.Node.LocalScale = new Vector3(-1, 1, 1);
        // They all share one spot, and RefreshSpecialBundle shows one of them at most.
        for (int i = 0; i < offerPictures.Length; i++) specialofferPics[i] = picture.Icon(offerPictures[i]).Node;
    }

    private void PlaceFlashSale(Area area)
    {
        var (picture, line) = Banner(area.AsNode(out go_flashSale).Touchable(out btn_flashSale), PlateColor.Teal, "HUB_sale");
        picture.Icon(mysterybox_silver_large);
        lbl_flashSaleTimeLimit = Time(line);
    }

    private void PlaceDailyBox(Area area)
    {
        // The whole banner is the button, and CountDailyBoxDown enables its taps only once the
        // time is up.
        var banner = area.Touchable(out btn_daily_reward_box);
        var (picture, line) = Banner(banner, PlateColor.Steel, "HUB_free_box");
        picture.Icon(mysterybox_free_loot_large);
        // Cut off before the label takes the rest of the line. Bed and gauge share this area, so
        // the bed marks the full length of the bar.
        var bar = line.CutBottom(5, 3);
        bar.Color(Color.Black.WithAlpha(0.6f), "bed");
        bar.Line(out pb_daily_reward_box, GUI_2D.colAction);
        lbl_daily_reward_box = Time(line);
        banner.Badge(out dailyBoxBadge, isClaim: true);
    }

    private void PlaceQuests(Area area)
    {
        var banner = area.Touchable(out btn_quest);
        go_quest = banner.Node;
        var glow = banner.AsNode(out go_anim_highlight).Plate(static (_, _) => new GlowPlate());
        (glow.Border, glow.Size) = (GlowPlate.Corner, new Vector2(area.Width, area.Height));
        var (picture, line) = Banner(banner, PlateColor.Orange, "HUB_quests");
        // The clip plays on a node of its own, so the picture rattles while the title stays still.
        // RefreshAttentions turns the same node upright when the rattling ends.
        var clipboard = picture.AsNode(nameof(anim_quest));
        clipboard.Icon(icon_quests);
        anim_quest = Clips.On(clipboard.Node, QuestClip, questRattle);
        line.Text("HUB_quests_line", TextRole.Body, TextAlign.Left);
        // Both badges belong to the same banner, but RefreshAttentions gives a number above 0 to
        // one of them at most.
        banner.Badge(out go_btn_quest_claim_badge, isClaim: true);
        banner.Badge(out go_btn_quest_available_badge);
    }
}
