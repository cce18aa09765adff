/*
 * Cuts the screen into widgets: the stage card and its description on the left, the start buttons
 * and league prizes on the right, and the ranking in what remains between them. Each cut shrinks
 * the area that later calls share, so the order of the calls is part of the layout. The out
 * arguments fill the fields that Wire and the refresh methods use, so Layout has to run before
 * them. Some nodes share one space, and RefreshRanking decides which of them are active.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_Endurance_Info
{
    /// <summary>
    /// Index i belongs to the league numbered i + 1, so cell 0 shows league 1 and the last cell
    /// shows diamond.
    /// </summary>
    private readonly LeagueReward[] leagueRewards = new LeagueReward[(int)eLeagueID.diamond];
    private GUI_Endurance_Panel endurancePanel = null!;
    private Scoreboard go_ranking = null!;
    private ServerWait go_loading = null!;
    private RankBadge vqLeagueIcon = null!;
    private Label lbl_description = null!, lbl_league_name = null!, lbl_energy_1 = null!, lbl_energy_2 = null!;
    private Node go_join_info = null!, goHasPlayed = null!, goNotPlayed = null!;
    private Button btnStart = null!, btnJoinAndPlay = null!;
    private Burst goEnergyParticleJoin = null!, goEnergyParticlePlayed = null!;

    /// <summary>Holds whichever start button is shown; the mode's introduction points at it.</summary>
    public Node goStart = null!;

    protected override void Layout(Area screen)
    {
        screen.Scenery(LeaguePictures.Roadside);
        var menu = FullScreen(screen);
        gmTier = eTier.gm_endurance;
        Header(menu, "", out var btnClose, menu.Width - 400).CutRight(280).Inset(0, 4).Put(out DayClock clock);

        var stage = menu.CutLeft(Math.Clamp(menu.Width * 0.24f, 232, 380), 12);
        stage.CutBottom(120, 12).Tile().Text(out lbl_description, TextRole.Body);
        stage.Put(out endurancePanel);

        // The 36% is taken of the width that the stage column has left: below about 778 the column
        // stays at 280, above about 1111 at 400.
        var side = menu.CutRight(Math.Clamp(menu.Width * 0.36f, 280, 400), 12);
        var start = side.CutBottom(96, 12).AsNode(out goStart);
        lbl_energy_1 =
            start.AsNode(out goHasPlayed).StartButton(out btnStart, "LEAGUE_start", icon_energy_tournament, out goEnergyParticlePlayed);
        // Lies over the same area as goHasPlayed; RefreshRanking activates exactly one of the two.
        lbl_energy_2 =
            start.AsNode(out goNotPlayed).StartButton(out btnJoinAndPlay, "LEAGUE_join", icon_energy_tournament, out goEnergyParticleJoin);
        PlaceLeagues(side);

        menu.Put(out go_ranking);
        // Inset by the same 16 and 15 as the rows of Scoreboard, so the strip lies over the foot
        // of the ranking and takes no space from it.
        var last = menu.Inset(16, 15).CutBottom(34).InFront(nameof(go_join_info));
        go_join_info = last.Node;
        last.Plate(static (width, height) => new NamePlate(width, height, PlateColor.Blue));
        last.Inset(8, 2).Text("LEAGUE_join_info", TextRole.Body);
        menu.Put(out go_loading);
    }

    private void PlaceLeagues(Area panel)
    {
        panel.Plate(static (width, height) => new PanelPlate(width, height));
        panel = panel.Inset(16, 16);
        foreach (var (i, cell) in panel.CutBottom(124, 2).Inset(-8, 0).Columns(leagueRewards.Length, 0).Index())
            cell.Put(out leagueRewards[i], "league");
        // Cut from the bottom upwards, so this caption stands above the prizes, the league's name
        // above the caption, and the medal gets the rest.
        panel.CutBottom(28, 8).Text("LEAGUE_first_prizes", TextRole.Note);
        panel.CutBottom(48, 0).Text(out lbl_league_name, TextRole.Heading);
        panel.Put(out vqLeagueIcon);
    }

    /// <summary>A league's medal over what its first place wins.</summary>
    private sealed class LeagueReward : Widget
    {
        private Node goSelection = null!;
        private RankBadge medal = null!;
        private PrizeCell prize = null!;

        protected override void Layout(Area area)
        {
            area.Well();
            area.AsNode(out goSelection).Plate(static (width, height) => new NamePlate(width, height, PlateColor.Blue));
            area = area.Inset(0, 4);
            area.CutTop(56, 2).Put(out medal);
            area.Put(out prize);
        }

        public void Show(eLeagueID league, DReward? reward, bool isMine)
        {
            medal.Show(league);
            prize.Show(reward);
            goSelection.SetActive(isMine);
        }
    }
}
