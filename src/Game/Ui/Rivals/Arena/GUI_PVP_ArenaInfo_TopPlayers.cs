/*
 * Shows a tournament's top list: the leader in a large panel on the left, the following places in
 * a scrolling list, and a separate row for the player when he holds no prized place. Init hides
 * the content, starts the waiting display and asks for the list. Ask does not fill the page;
 * RefreshPlayers does that from the tournament's stored list and also ends the wait. The row
 * widget serves both the list, through Init, and the player's separate row, through Show.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>The page of a tournament with its leader, the places behind him with their prizes, and the player's own place.</summary>
public sealed class GUI_PVP_ArenaInfo_TopPlayers : Widget
{
    private const float PANEL_HEIGHT = 50;
    private const string Nobody = "---";

    private ServerWait goLoading = null!;
    private Node goDone = null!;
    private Label lblPlayerName = null!, lblScore = null!;
    private Face avatarFirst = null!;
    private PrizeCell firstPrize = null!;
    private DataList<GUI_PVP_AreneInfo_TopPlayers_Panel> panels = null!;
    private GUI_PVP_AreneInfo_TopPlayers_Panel goRankMe = null!;
    private PVPTournamentData? tournament;

    protected override void Layout(Area area)
    {
        // The waiting display lies outside goDone, so it stays visible while the content is
        // switched off.
        area.Put(out goLoading);
        var room = area.Middle(1280, area.Height).AsNode(out goDone);
        var leader = room.CutLeft(Math.Max(320, room.Width * 0.3f)).Tile(PlateColor.Violet);
        firstPrize = ArenaParts.PlacePrize(leader.CutBottom(100, 10), "ARENA_first_prize");
        leader.CutBottom(56, 0).Text(out lblScore, TextRole.Shout.Gold);
        leader.CutBottom(50, 8).PlayerName(out lblPlayerName, TextRole.Heading, TextAlign.Center);
        leader.TurningRays(leader.Width).Color = Color.Rgb(0xFFC030);
        leader.Middle(190, 190, y: -30).Put(out avatarFirst);
        leader.Middle(120, 120, y: 104).Icon(icon_vip_button_front);

        room.Plate(static (width, height) => new PanelPlate(width, height));
        room = room.Inset(14, 14);
        room.CutBottom(PANEL_HEIGHT + 8, 4).Inset(8, 5).Put(out goRankMe);
        room.ListDown(out panels, PANEL_HEIGHT);
    }

    protected override void Wire() => goLoading.Retry = Ask;

    public void Init(GMPvP gameMode)
    {
        tournament = gameMode.tournamentData;
        goLoading.Begin();
        goDone.SetActive(false);
        Ask();
    }

    /// <summary>
    /// Needs the tournament that Init stores, so it must not run before Init. It is also the retry
    /// action of the waiting display.
    /// </summary>
    private void Ask() => PvPManager.GetTopPlayers(tournament!, PvPManager.TopCountOf(tournament!));

    /// <summary>Shows the tournament's cached list, which is empty when none has ever come.</summary>
    public void RefreshPlayers()
    {
        if (tournament is not { } shown) return;
        goLoading.End();
        goDone.SetActive(true);
        var top = shown.GetTopPlayers();
        var leader = top.FirstOrDefault();
        lblPlayerName.SetPlayerName(leader?.Name ?? Nobody);
        lblScore.SetText(leader == null ? Nobody : ArenaParts.Pts(leader.Score));
        avatarFirst.Show(leader?.AvatarID);
        firstPrize.Show(shown.FirstPrize());

        // The leader has his own panel, so the rows start at place 2, and i is the zero-based
        // index of place i + 1. With 5 players and 3 rewards, i runs from 1 to 4 for places 2 to
        // 5. With neither, the outer Math.Max turns -1 into 0, as Enumerable.Range throws on a
        // negative count.
        panels.Show(Enumerable.Range(1, Math.Max(0, Math.Max(top.Count, shown.Rewards.Count) - 1)),
            (row, i) => row.Init(shown, top.ElementAtOrDefault(i), shown.Rewards.ElementAtOrDefault(i), i + 1));
        int position = shown.UserCurrentPosition;
        // A prized place already appears in the leader panel or the list, which reaches at least
        // as far as the rewards, so the separate row is needed just for other positions, including
        // 0.
        bool isPrized = position >= 1 && position <= shown.Rewards.Count;
        goRankMe.Node.SetActive(!isPrized);
        goRankMe.Show(shown.GetUserCurrentPositionStr(), User.ShownName, shown.Points().ToString(), User.SelectedAvatar, isMe: true);
        // Place 2 is the first row, so place 5 is at index 3. Place 1 would give -1 and is raised
        // to 0, the top of the list.
        if (isPrized) panels.JumpTo(panels.Views.ElementAtOrDefault(Math.Max(0, position - 2)));
    }
}

/// <summary>One place of a tournament's top list.</summary>
public sealed class GUI_PVP_AreneInfo_TopPlayers_Panel : Widget
{
    private const string Nobody = "---";

    private Label lblRank = null!, lblPlayerName = null!, lblScore = null!, lblNoReward = null!;
    private Node goIsMe = null!;
    private PrizeCell prize = null!;
    private Face avatar = null!;

    protected override void Layout(Area area)
    {
        area.Well();
        area.AsNode(out goIsMe).Plate(static (width, height) => new NamePlate(width, height, PlateColor.Blue));
        var row = area.Inset(10, 2);
        row.CutLeft(104, 10).Text(out lblRank, TextRole.SmallValue.Gold, TextAlign.Right);
        row.CutLeft(row.Height, 12).Put(out avatar);
        // The prize and the dashes of lblNoReward share this cell; Init leaves the label empty
        // when there is a prize.
        var cell = row.CutRight(110, 24);
        cell.Put(out prize);
        cell.Text(out lblNoReward, TextRole.Body.Soft, TextAlign.Left);
        row.CutRight(120, 8).Text(out lblScore, TextRole.SmallValue, TextAlign.Right);
        row.PlayerName(out lblPlayerName, TextRole.Message);
    }

    /// <param name="player">Null for a place that nobody holds.</param>
    /// <param name="winPrize">Null for a place that wins nothing.</param>
    public void Init(PVPTournamentData tournamentData, PvPPlayer? player, PVPTournamentWinPrize? winPrize, int rank)
    {
        // Without a prize the left side is null and the comparison is false, so a place beyond the
        // rewards is not marked as the player's.
        bool isMe = winPrize?.Rank == tournamentData.UserCurrentPosition;
        // The player's own row takes his name from User instead of the list. A place without a
        // holder shows dashes even if it is marked as his.
        Show("#" + rank, player == null ? Nobody : isMe ? User.ShownName : player.Name,
            player == null ? Nobody : Util.FormatCash((int)player.Score), player?.AvatarID, isMe);
        prize.Show(winPrize?.Reward);
        lblNoReward.SetText(winPrize == null ? Nobody : "");
    }

    /// <summary>
    /// The page calls this directly for the player's separate row, so it leaves the prize and
    /// lblNoReward untouched.
    /// </summary>
    public void Show(string rank, string name, string score, int? avatarID, bool isMe)
    {
        goIsMe.SetActive(isMe);
        lblRank.SetText(rank);
        lblPlayerName.SetPlayerName(name);
        lblScore.SetText(score);
        avatar.Show(avatarID);
    }
}
