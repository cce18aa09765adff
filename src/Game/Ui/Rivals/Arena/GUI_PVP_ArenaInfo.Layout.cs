/*
 * Builds one tournament's screen as three sub-menus that share the room under one header, of which
 * SetSubMenu shows one at a time.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_PVP_ArenaInfo
{
    private Node goRace = null!, go_Done = null!;
    private ServerWait go_Loading = null!;
    private Button btnTopPlayers = null!, btnOverview = null!;

    public GUI_PVP_ArenaInfo_Race guiArenaInfoRace = null!;
    public GUI_PVP_ArenaInfo_TopPlayers guiArenaInfoTopPlayers = null!;
    public GUI_PVP_ArenaInfo_OverView guiArenaInfoOverView = null!;

    protected override void Layout(Area screen)
    {
        screen.Scenery(ArenaParts.Pit, 0.35f);
        var menu = FullScreen(screen);
        gmTier = eTier.gm_pvp;
        var header = Header(menu, "", out var btnClose, Math.Min(520, menu.Width - 590));
        header.CutRight(190, 8).Button(out btnOverview, "ARENA_ranks", PlateColor.Steel, icon_leaderboard);
        header.CutRight(260).Button(out btnTopPlayers, "ARENA_top_players", PlateColor.Steel, icon_ranking);

        // The wait and the finished content lie inside goRace, so changing the sub-menu hides both
        // without touching go_Done's own state, which SetOpponents reads to ignore a second reply.
        var race = menu.AsNode(out goRace);
        race.Put(out go_Loading);
        race.AsNode(out go_Done).Put(out guiArenaInfoRace);
        menu.Put(out guiArenaInfoTopPlayers);
        menu.Put(out guiArenaInfoOverView);
    }
}
