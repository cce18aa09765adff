/*
 * Lays out the history screen as a horizontal list and defines the card for one ended tournament.
 * A card has the picture and title at the top, the winner below, the player's own strip at the
 * bottom and five further places in between. Layout creates these widgets once, and Init then
 * writes a tournament into them. Init writes every field even when a player is missing, so a card
 * can be filled again without keeping old texts.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class GUI_PVP_History
{
    private const float CARD_WIDTH = 350;

    private DataList<GUI_PVP_History_Panel> pvpPanels = null!;

    protected override void Layout(Area screen)
    {
        screen.Scenery(ArenaParts.Pit, 0.35f);
        var menu = FullScreen(screen);
        gmTier = eTier.gm_pvp;
        Header(menu, "ARENA_history_title", out var btnClose);
        menu.ListAcross(out pvpPanels, CARD_WIDTH);
    }
}

/// <summary>One ended tournament: its winner, the places behind him, and the player's own.</summary>
public sealed class GUI_PVP_History_Panel : Widget
{
    /// <summary>
    /// Index 0 is place 2, because the winner has his own widgets. The array is readonly but its
    /// tuples are not, so Layout can write the labels straight into them.
    /// </summary>
    private readonly (Label Rank, Label Name, Label Points)[] rows = new (Label, Label, Label)[5];
    private Label lblName = null!, lblEndDate = null!, lblWinnerName = null!, lblUserRankName = null!, lblUserScore = null!;
    private Label lblUserPosition = null!;
    private StillPicture picture = null!;
    private Face avatarWinner = null!;
    private PrizeCell winnerReward = null!;
    private RankBadge vqUserRank = null!;
    private Node goUserReward = null!;

    protected override void Layout(Area area)
    {
        var room = area.Tile().Inset(-5);
        var head = room.CutTop(150, 6);
        picture = head.Still();
        var title = head.CutBottom(66);
        title.Color(Color.Rgb(0x0A070C).WithAlpha(0.7f));
        title.CutBottom(26, 0).Text(out lblEndDate, TextRole.Note);
        title.Inset(8, 0).Text(out lblName, TextRole.Heading.Gold);

        room = room.Inset(6, 2);
        var winner = room.CutTop(86, 6).Well(8, 6);
        winner.CutLeft(winner.Height, 10).Put(out avatarWinner);
        winner.CutTop(36, 0).PlayerName(out lblWinnerName, TextRole.Name.Gold);
        winner.Put(out winnerReward);

        // The strip is cut off in every case, so hiding goUserReward leaves its space empty and
        // the rows above do not move.
        var mine = room.CutBottom(92, 6).AsNode(out goUserReward);
        mine.Plate(static (width, height) => new NamePlate(width, height, PlateColor.Blue));
        mine = mine.Inset(8, 4);
        mine.CutLeft(mine.Height, 6).Put(out vqUserRank);
        mine.CutRight(84, 4).Text(out lblUserPosition, TextRole.LargeValue.Gold, TextAlign.Right);
        mine = mine.Inset(0, 10);
        mine.CutTop(34, 0).Text(out lblUserRankName, TextRole.SmallValue, TextAlign.Left);
        mine.Text(out lblUserScore, TextRole.Body, TextAlign.Left);

        // Index pairs each row with its zero-based number, which selects the tuple that receives
        // the three labels.
        foreach (var (i, row) in room.Inset(6, 0).Rows(rows.Length, 0).Index())
        {
            row.CutLeft(36, 6).Text(out rows[i].Rank, TextRole.Caption.Gold, TextAlign.Left, "rank");
            row.CutRight(76, 4).Text(out rows[i].Points, TextRole.Caption, TextAlign.Right, "points");
            row.PlayerName(out rows[i].Name, TextRole.Body, name: "name");
        }
    }

    public void Init(PVPTournamentData tournamentData)
    {
        var top = tournamentData.GetTopPlayers();
        picture.Still = PvPManager.GetTournamentImage(tournamentData.ID);
        lblName.SetText(tournamentData.Name);
        lblEndDate.SetText(Localization.Translate("ENDED: {0}", tournamentData.EndTime.ToString(SystemLanguage.DateFormat)));
        // An empty list gives an empty name and a null avatar instead of an exception.
        lblWinnerName.SetPlayerName(top.FirstOrDefault()?.Name ?? "");
        avatarWinner.Show(top.FirstOrDefault()?.AvatarID);
        winnerReward.Show(tournamentData.FirstPrize());
        for (int i = 0; i < rows.Length; i++)
        {
            // Skips the winner: i = 0 reads the second player and shows "#2", and i = 4 reads the
            // sixth and shows "#6". Places past the end of the list yield null and are left blank.
            var player = top.ElementAtOrDefault(i + 1);
            rows[i].Rank.SetText(player == null ? "" : $"#{i + 2}");
            rows[i].Name.SetPlayerName(player?.Name ?? "");
            rows[i].Points.SetText(player == null ? "" : Util.FormatCash((int)player.Score));
        }
        // A position of 0 or less means the player has no place here; the strip is hidden, though
        // its labels are still filled below.
        goUserReward.SetActive(tournamentData.UserCurrentPosition > 0);
        vqUserRank.Show(tournamentData.OwnRange(), lblUserRankName);
        lblUserScore.SetText(ArenaParts.Pts(tournamentData.Points()));
        lblUserPosition.SetText(tournamentData.GetUserCurrentPositionStr());
    }
}
