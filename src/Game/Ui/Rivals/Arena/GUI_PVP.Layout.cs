/*
 * Arranges the arena's list from the running, coming and last tournaments, which InitLevels sets
 * before it asks for a new layout. The first layout runs with none of them, while go_Done is
 * hidden behind the wait for the server.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class GUI_PVP
{
    private const float WidestPanel = 620;

    private readonly List<GUI_PVP_Panel> pvpPanels = [];
    /// <summary>
    /// Assigned only when there is such a tournament, so InitLevels repeats the same null checks
    /// before it uses this panel or the next.
    /// </summary>
    private GUI_PVP_Panel_ComingSoon pvpPanelComingSoon = null!;
    private GUI_PVP_Panel_LastResult pvpPanelLastResult = null!;
    private ServerWait go_Loading = null!;
    private Node go_Done = null!;

    /// <summary>Runs again for each new list of tournaments: the panels share the room.</summary>
    protected override void Layout(Area screen)
    {
        screen.Scenery(ArenaParts.Pit, 0.35f);
        var menu = FullScreen(screen);
        gmTier = eTier.gm_pvp;
        Header(menu, "", out var btnClose);
        TitleLabel.SetText(Localization.Translate("Arena"));
        menu.Put(out go_Loading);

        var room = menu.AsNode(out go_Done);
        if (coming != null || last != null)
        {
            var side = room.CutRight(Math.Clamp(room.Width * 0.23f, 240, 380));
            // A single side panel gets half the height in the middle; places[0] and places[^1] are
            // then the same place.
            var places = coming != null && last != null ? side.Rows(2, Area.Gap) : [side.Middle(side.Width, side.Height / 2)];
            if (coming != null) places[0].Put(out pvpPanelComingSoon);
            if (last != null) places[^1].Put(out pvpPanelLastResult);
        }
        pvpPanels.Clear();
        if (running.Count == 0) room.Middle(560, 110).Tile().Text("ARENA_no_tournament", TextRole.Message);
        else
            foreach (var place in room.Middle(running.Count * WidestPanel, room.Height).Columns(running.Count))
                pvpPanels.Add(place.Put(out GUI_PVP_Panel _, $"pvpPanel{pvpPanels.Count + 1}"));
    }
}
