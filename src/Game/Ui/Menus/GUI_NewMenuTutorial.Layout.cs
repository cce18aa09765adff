using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_NewMenuTutorial
{
    internal const float Width = 940;

    private const int Cards = 3;

    /// <summary>Where each kind plays, and the sign on each of its cards; in the order of <see cref="eType"/>.</summary>
    private static readonly (Scenery Scenery, VQSpriteData.eVQSprite[] Signs)[] pages =
    [
        (Scenery.Night, [btn_turret_fire, VQSpriteData.eVQSprite.btn_turret_reload, star_gold]),
        (Scenery.Forest, [icon_Scavenge_badge, icon_timer, mysterybox_silver]),
        (Scenery.Hills, [icon_Challenge_badge, armor, star_gold]),
        (Scenery.Harbor, [icon_Tournament_badge, icon_ranking, league_gold]),
        (Scenery.Graves, [icon_skull_2, icon_skull_6, epic_loot]),
        (Scenery.Works, [token_car_upgrade_bronze_big, icon_forge, token_car_upgrade_silver_big]),
        (Scenery.Market, [mysterybox_free_loot, mysterybox_gold, token_weapon_buy_gold_big]),
        (Scenery.Desert, [none, missionType_killZombie, fuel]),
        (Scenery.Arena, [icon_pvp_badge, missionType_score, arena_rank_gold]),
        (Scenery.City, [icon_upgrade, icon_customization, icon_car_category_muscle]),
    ];

    private readonly Node[] objTypes = new Node[pages.Length];
    private readonly Quad[] pictures = new Quad[Cards];
    private Button btnClose = null!;

    protected override void Layout(Area screen)
    {
        // Above the middle: a run's lesson has a strip of its own below, and has dimmed the road already.
        var room = Popup(screen.Middle(Width, 540, 0, 40), Width, 540, "", PlateColor.Red);
        NeedPopupBG = GUI_2D.Instance?.Get<GUI_TutorialIngame>() == null;
        showFrom = Side.Bottom;

        room.CutBottom(68, 8).Middle(300, 68).Button(out btnClose, "LESSON_ok", PlateColor.Yellow, Key.Enter);
        (btnClose.IsHighlighted, btnClose.Sound) = (true, SoundManager.eSoundClip2D.GUI_Button_Close_01);
        var cards = room.Columns(Cards);
        for (int i = 0; i < Cards; i++) pictures[i] = PictureOn(cards[i]).Color(Color.White, "picture");
        for (int i = 0; i < pages.Length; i++) PlacePage(room.Own(out objTypes[i], ((eType)i).ToString()), (eType)i);
    }

    private static Area PictureOn(Area card) => card.CutTop(170, 10);

    private static void PlacePage(Area page, eType kind)
    {
        // Into the panel's header.
        page.At(0, page.Height / 2 + Area.Gap + 28, page.Width, 44).Text($"EXPLAIN_{kind}", TextRole.Heading, TextAlign.Left);
        var cards = page.Columns(Cards);
        for (int i = 0; i < Cards; i++)
        {
            var picture = PictureOn(cards[i]);
            var sign = pages[(int)kind].Signs[i];
            if (sign == none) PlaceSteeringKeys(picture);
            else picture.Inset(24).Icon(sign);
            cards[i].CutTop(38, 4).Text($"EXPLAIN_{kind}_{i + 1}_title", TextRole.Value.Gold);
            cards[i].Inset(6, 0).Text($"EXPLAIN_{kind}_{i + 1}", TextRole.Body);
        }
    }

    private static void PlaceSteeringKeys(Area picture)
    {
        var rows = picture.Middle(150, 136).Rows(2);
        Area[] letters = rows[0].Columns(2, 22), arrows = rows[1].Columns(2, 22);
        letters[0].KeyCap("KEY_left");
        letters[1].KeyCap("KEY_right");
        arrows[0].KeyCap("KEY_arrow_left");
        arrows[1].KeyCap("KEY_arrow_right");
    }

    /// <summary>Only this page's pictures are painted.</summary>
    private void ShowPage(eType kind)
    {
        for (int i = 0; i < objTypes.Length; i++) objTypes[i].SetActive(i == (int)kind);
        for (int i = 0; i < Cards; i++)
            pictures[i].Image = Image.Of(new SceneryPlate(pictures[i].Size.X, pictures[i].Size.Y, pages[(int)kind].Scenery, i));
    }
}
