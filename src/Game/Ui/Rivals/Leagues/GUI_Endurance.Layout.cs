/*
 * Builds the screen of the league stages: a header with the day's clock, a line of rules, and the
 * list across that InitLevels fills with a card per stage.
 */
namespace Sorvik.Game;

public sealed partial class GUI_Endurance
{
    private const float CARD_DIST = 350;

    private DataList<GUI_Endurance_Panel> endurancePanels = null!;

    protected override void Layout(Area screen)
    {
        screen.Scenery(LeaguePictures.Roadside);
        var menu = FullScreen(screen);
        gmTier = eTier.gm_endurance;
        Header(menu, "LEAGUE_title", out var btnClose).CutRight(300).Inset(0, 4).Put(out DayClock clock);
        menu.CutBottom(68, 4).Middle(960, 68).Well(16, 2).Text("LEAGUE_rules", TextRole.Body);
        menu.ListAcross(out endurancePanels, CARD_DIST);
    }
}
