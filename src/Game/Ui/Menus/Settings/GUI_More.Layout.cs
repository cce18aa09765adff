/*
 * Builds the settings screen: a column of switches and panel buttons on the left, the intro film
 * and six shortcuts on the right, and four panels that open over everything. Areas shrink as
 * strips are cut from them, so the order of the cuts decides the places. Over gives each panel
 * three nodes and a close button, which Wire later joins to the button that opens it. Refresh sets
 * what depends on the profile, such as the forge's lock, the badge, the avatar and the sign-in
 * face.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_More
{
    private const float MostWidth = 1320;

    private Button btn_profile = null!, btn_forge = null!, btn_achievements = null!, btn_leaderboards = null!, btn_store = null!;
    private Button btn_controls = null!, btn_quality = null!, btn_language = null!;
    private Button btn_controls_close = null!, btn_quality_close = null!, btn_language_close = null!;
    private Node go_controls = null!, go_controls_bg = null!, go_controls_anim = null!;
    private Node go_quality = null!, go_quality_bg = null!, go_quality_anim = null!;
    private Node go_languages = null!, go_languages_bg = null!, go_languages_anim = null!;
    private Node go_credits = null!, go_credits_bg = null!, go_credits_anim = null!;
    /// <summary>
    /// Set only by SignInButton, so Refresh allows for null.
    /// </summary>
    private Node? goFacebookLoggedIn, goFacebookNotLoggedIn;
    private Node goForgeLock = null!;
    private Label lblForgeLock = null!;
    private Badge go_achievements_badge = null!;
    private GUI_Avatar avatar = null!;

    protected override void Layout(Area screen)
    {
        // The four panels at the end are placed on this area, not on the menu, which has been
        // narrowed and cut by then.
        var whole = screen.Inset(0);
        var menu = FullScreen(screen);
        Header(menu, "SETTINGS_title", out btn_back);
        menu = menu.Middle(MostWidth, menu.Height);
        OutsideLinks(menu);

        // For a menu 1320 wide the column takes 528, and the film and the shortcuts share the
        // rest.
        var settings = menu.CutLeft(menu.Width * 0.4f).AsNode("settings").Tile().Inset(8);
        // The three buttons take the lower 43 percent first; Switches gets what remains above
        // them.
        var panels = settings.CutBottom(settings.Height * 0.43f, 14).Rows(3);
        Switches(settings);
        panels[0].Button(out btn_controls, "SETTINGS_controls", PlateColor.Steel, icon_controls);
        panels[1].Button(out btn_quality, "SETTINGS_quality", PlateColor.Steel, icon_quality);
        panels[2].Button(out btn_language, "SETTINGS_language", PlateColor.Steel, icon_languages);

        var film = menu.CutTop(menu.Height * 0.36f, 12).Touchable(out btn_intro).Tile();
        film.Still(new Still(Road.eID.urban1, StillView.Front, 7) { Car = eVehicle.musclecar, Zombies = 12, Light = StillLight.Dusk });
        film.InFront("caption").Inset(14, 8).CutBottom(48).IconText(icon_trailer, "SETTINGS_intro", TextRole.Heading, TextAlign.Left);
        // Two rows of three, flattened row by row, give the places 0 to 5 that Shortcuts expects.
        Shortcuts([.. menu.Rows(2, 12).SelectMany(row => row.Columns(3, 12))]);

        Controls(Over(whole, 900, 560, "SETTINGS_controls", out go_controls, out go_controls_bg, out go_controls_anim,
            out btn_controls_close));
        Qualities(Over(whole, 940, 520, "SETTINGS_quality", out go_quality, out go_quality_bg, out go_quality_anim, out btn_quality_close));
        Languages(Over(whole, 720, 520, "SETTINGS_language", out go_languages, out go_languages_bg, out go_languages_anim,
            out btn_language_close));
        Credits(Over(whole, 940, 560, "SETTINGS_credits", out go_credits, out go_credits_bg, out go_credits_anim, out btn_credits_close));
    }

    private void Shortcuts(Area[] places)
    {
        var face = Shortcut(places[0].Touchable(out btn_profile), "SETTINGS_profile", PlateColor.Orange).AsNode("face");
        // An avatar that is already below the face is used again, so that there are never two. The
        // size of 96 matches the picture area that Shortcut returns.
        avatar = face.Node.GetBelow<GUI_Avatar>() ?? GUI_Avatar.Create(face.Node, 96);
        var awards = places[1].Touchable(out btn_achievements);
        Shortcut(awards, "SETTINGS_achievements", PlateColor.Teal).Icon(icon_achievement);
        awards.InFront("corner").Badge(out go_achievements_badge, isClaim: true);
        Shortcut(places[2].Touchable(out btn_leaderboards), "SETTINGS_leaderboards", PlateColor.Blue).Icon(icon_ranking);
        var forge = places[3].Touchable(out btn_forge);
        Shortcut(forge, "SETTINGS_forge", PlateColor.Red).Icon(icon_forge);
        // Covers the tile while the forge is locked; Refresh switches this node and fills in the
        // level that opens it.
        var cover = forge.InFront("front").AsNode(out goForgeLock).Inset(8);
        // The tile's name stays readable.
        cover.CutBottom(42, 0);
        cover.Color(Color.Black.WithAlpha(0.4f));
        // Cut after the shade is drawn, so the striped plate lies on the darkened part, and the
        // lock is centred in the space above it.
        var reason = cover.CutBottom(34, 0);
        reason.Plate(static (width, height) => new HazardPlate(width, height));
        reason.Inset(8, 4).Well(6, 0).Text(out lblForgeLock, TextRole.Caption.Gold);
        cover.Middle(56, 56).Icon(icon_lock);
        Shortcut(places[4].Touchable(out btn_store), "SETTINGS_store", PlateColor.Green).Icon(iap_gold_2);
        Shortcut(places[5].Touchable(out btn_credits), "SETTINGS_credits", PlateColor.Violet).Icon(icon_credits);
    }

    /// <summary>Draws a shortcut's tile and caption. Returns the area for its picture.</summary>
    private static Area Shortcut(Area place, string key, PlateColor color)
    {
        var tile = place.Tile(color).Inset(4, 2);
        tile.CutBottom(36, 0).Text(key, TextRole.SmallValue);
        return tile.Middle(96, 96);
    }

    protected override void SignInButton(Area place)
    {
        // Both faces take the same place on the button. Refresh shows one of them, depending on
        // IsSignedIn.
        var face = place.ButtonFace(out btn_facebook, PlateColor.Blue);
        face.AsNode(out goFacebookLoggedIn).IconText(icon_check, "SETTINGS_signed_in", TextRole.SmallValue);
        face.AsNode(out goFacebookNotLoggedIn).IconText(icon_cloudsync, "SETTINGS_sign_in", TextRole.SmallValue);
    }

    /// <summary>A panel over the whole screen. Returns the room below its header.</summary>
    private static Area Over(Area screen, float width, float height, string title, out Node whole, out Node shade, out Node moving,
        out Button close, [System.Runtime.CompilerServices.CallerArgumentExpression(nameof(close))] string closeName = "")
    {
        var front = screen.InFront(title, 5);
        whole = front.Node;
        // The backdrop is a node apart from the moving one, so the panel can be animated without
        // it.
        front.AsNode(out shade).Solid().Color(Color.Black.WithAlpha(0.72f));
        // Lowered by half the top bar's height, which centres the panel in the space below the
        // bar.
        var panel = front.InFront("front").AsNode(out moving).Middle(width, height, y: -GUI_TopBar.Height / 2).AsNode("panel");
        var room = panel.Inset(0).Panel(title);
        // Sits on the upper right corner. Half of its 66 is 33, so it reaches 15 past the right
        // edge and 19 past the top. The compiler fills closeName with the caller's argument, which
        // names each close button after its field.
        panel.At(panel.Width / 2 - 18, panel.Height / 2 - 14, 66, 66).Button(out close, "", PlateColor.Red, button_close, closeName);
        return room;
    }
}
