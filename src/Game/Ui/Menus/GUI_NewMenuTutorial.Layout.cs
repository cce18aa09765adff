/*
 * Builds all pages of the tutorial popup at once, one on top of the other, and shows one of them.
 * The three photographs lie beneath and are shared by the pages, while signs and texts belong to a
 * page's own node. Layout must run before ShowPage, which switches the nodes and gives the shared
 * pictures their photographs.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_NewMenuTutorial
{
    internal const float Width = 940;

    private const int Cards = 3;

    private readonly Node[] objTypes = new Node[ExplainerPictures.Pages.Length];
    private readonly StillPicture[] photos = new StillPicture[Cards];
    private Button btnClose = null!;

    protected override void Layout(Area screen)
    {
        // Above the middle: a run's lesson has a strip of its own below, and has dimmed the road already.
        var room = Popup(screen.Middle(Width, 540, 0, 40), Width, 540, "", PlateColor.Red);
        // The running lesson has dimmed the road, so a second backdrop is left out.
        NeedPopupBG = GUI_2D.Instance?.Get<GUI_TutorialIngame>() == null;
        showFrom = Side.Bottom;

        room.CutBottom(68, 8).Middle(300, 68).Button(out btnClose, "LESSON_ok", PlateColor.Yellow, Key.Enter);
        (btnClose.IsHighlighted, btnClose.Sound) = (true, SoundManager.eSoundClip2D.GUI_Button_Close_01);
        var cards = room.Columns(Cards);
        for (int i = 0; i < Cards; i++)
        {
            // A for loop has a single variable, so a plate drawn later would see i as 3. The copy
            // keeps 0, 1 or 2.
            int variant = i;
            var picture = PictureOn(cards[i]);
            picture.Plate((width, height) => new SceneryPlate(width, height, Scenery.Desert, variant));
            photos[i] = picture.Still();
        }
        for (int i = 0; i < ExplainerPictures.Pages.Length; i++) PlacePage(room.AsNode(out objTypes[i], ((eType)i).ToString()), (eType)i);
    }

    /// <summary>
    /// Also shortens the card, so title and text go below the picture.
    /// </summary>
    private static Area PictureOn(Area card) => card.CutTop(170, 10);

    private static void PlacePage(Area page, eType kind)
    {
        // Into the panel's header.
        page.At(0, page.Height / 2 + Area.Gap + 28, page.Width, 44).Text($"EXPLAIN_{kind}", TextRole.Heading, TextAlign.Left);
        var cards = page.Columns(Cards);
        for (int i = 0; i < Cards; i++)
        {
            // The same cut as in Layout puts the sign over the shared photograph.
            var picture = PictureOn(cards[i]);
            var (sign, photo) = ExplainerPictures.Pages[(int)kind][i];
            if (sign == none) PlaceSteeringKeys(picture);
            else if (photo == null) picture.Inset(24).Icon(sign);
            else picture.Inset(8).CutBottom(84).CutLeft(84).Icon(sign);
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

    /// <summary>Only this page's photographs are taken.</summary>
    private void ShowPage(eType kind)
    {
        for (int i = 0; i < objTypes.Length; i++) objTypes[i].SetActive(i == (int)kind);
        // A card without a photograph passes null, which replaces the one from an earlier page.
        for (int i = 0; i < Cards; i++) photos[i].Still = ExplainerPictures.Pages[(int)kind][i].Photo;
    }
}
