/*
 * Lays out the tab strip, the foot buttons, four pages of equal place and a separate credits
 * panel. Everything is built at once, and Choose later shows one page at a time by switching the
 * nodes stored here. The tabs and the foot hang on go_main, apart from the pages, so that the
 * credits can hide them together.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_Options
{
    private const int TabCount = 4;

    private Button btn_menu_general = null!, btn_menu_controls = null!, btn_menu_quality = null!, btn_menu_language = null!;
    private Button btn_close = null!;
    private Node go_main = null!, btn_menu_language_lock = null!, btn_menu_selected = null!;
    private Node go_general = null!, go_controls = null!, go_quality = null!, go_languages = null!, go_credits = null!;

    protected override void Layout(Area screen)
    {
        var page = FullScreen(screen);
        var credits = page.Middle(940, 600).AsNode(out go_credits).Panel("SETTINGS_credits");
        credits.CutBottom(70).CutRight(260).Button(out btn_credits_close, "LBL_ok", PlateColor.Yellow);
        Credits(credits);

        var main = screen.AsNode(out go_main);
        var strip = main.CutTop(70);
        // Whole units only: a screen 1282 wide gives tabs of 320, and the strip of 1280 is centred
        // with one unit free on either side.
        int width = CGame.GetScreenWidth() / TabCount;
        var tabs = strip.Middle(width * TabCount, strip.Height).Columns(TabCount, 0);
        tabs[0].Button(out btn_menu_general, "SETTINGS_general", PlateColor.Steel, icon_settings);
        tabs[1].Button(out btn_menu_controls, "SETTINGS_controls", PlateColor.Steel, icon_controls);
        tabs[2].Button(out btn_menu_quality, "SETTINGS_quality", PlateColor.Steel, icon_quality);
        tabs[3].Button(out btn_menu_language, "SETTINGS_language", PlateColor.Steel, icon_languages);
        // The dark cover with the lock lies in front of the fourth tab, whose button gets no tap
        // action in Wire.
        var cover = tabs[3].InFront("front").AsNode(out btn_menu_language_lock);
        cover.Color(Color.Black.WithAlpha(0.65f));
        cover.Middle(48, 48).Icon(icon_lock);
        // The marker starts under the first tab as a node of its own, so Choose can move it by
        // copying a tab's position.
        tabs[0].AsNode(out btn_menu_selected).CutBottom(8).Color(Color.Rgb(0xFFB81A));
        var foot = main.Inset(Area.Margin).CutBottom(70);
        foot.CutLeft(84).Button(out btn_back, "", PlateColor.Red, arrow);
        foot.CutRight(84).Button(out btn_close, "", PlateColor.Red, button_close);

        page = page.Middle(940, 470);
        Controls(page.AsNode(out go_controls).Tile().Inset(10));
        Qualities(page.AsNode(out go_quality).Tile().Inset(10));
        Languages(page.AsNode(out go_languages).Tile().Inset(10));
        var general = page.AsNode(out go_general).Tile().Inset(10);
        OutsideLinks(general);
        // Order matters: the buttons take the bottom 70 of what is left of the page, and Switches
        // gets the remainder.
        var buttons = general.CutBottom(70).Columns(2);
        buttons[0].Button(out btn_intro, "SETTINGS_intro", PlateColor.Steel, icon_trailer);
        buttons[1].Button(out btn_credits, "SETTINGS_credits", PlateColor.Steel, icon_credits);
        Switches(general);
    }
}
