/*
 * Provides three cards for tournaments: one that is running, the one that begins next and the one
 * that ended last. Each gets its tournament through Refresh, and the first two rewrite their time
 * text in Step. The running card also builds a duel from its tournament; a tap passes that duel to
 * PvPManager and to the tournament's own screen. The last card shows a winner and leads to the
 * history.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>A running tournament in the arena's list. A tap opens it.</summary>
public sealed class GUI_PVP_Panel : Widget, IStep
{
    private Button btnBgr = null!;
    private StillPicture img_background = null!;
    private Label lblName = null!, lbl_carcount = null!, lbl_duration = null!, lbl_rankname = null!, lbl_current_position = null!;
    private TierIcons vq_cartiers = null!;
    private RankBadge spr_rank = null!;
    private PrizeCell winnerPrize = null!;
    private Node goHasRank = null!, goNoRank = null!;

    /// <summary>The duel that a tap prepares.</summary>
    public GMPvP? gameMode;

    protected override void Layout(Area area)
    {
        // The button sits on the card's own node, and one that is already there is reused, so the
        // whole card reacts to a tap.
        btnBgr = Node.Get<Button>() ?? Node.Add<Button>();
        var room = area.Solid().Tile().Inset(-5);
        var head = room.CutTop(62, 0);
        head.Plate(static (width, height) => new NamePlate(width, height, PlateColor.Violet));
        head.Inset(14, 6).Text(out lblName, TextRole.Title);

        var foot = room.CutBottom(212, 0).Inset(8);
        var cells = foot.CutBottom(88, 8).Columns(2, Area.RowGap);
        winnerPrize = ArenaParts.PlacePrize(cells[1], "ARENA_first_prize");
        var cars = cells[0].Well(6, 6);
        lbl_carcount = cars.CutTop(22, 2).IconText(icon_garage, "", TextRole.Caption);
        cars.Put(out vq_cartiers);

        var mine = foot.Well(10, 4);
        // goNoRank and goHasRank lie over the same well; RefreshPositions shows exactly one of
        // them.
        mine.AsNode(out goNoRank).Text("ARENA_no_rank", TextRole.Message);
        var rank = mine.AsNode(out goHasRank);
        rank.CutLeft(rank.Height, 10).Put(out spr_rank);
        // The 42% is taken from what the badge has left: a strip of 400 by 100 loses 110 to the
        // badge and its gap, so the position gets about 122 of the remaining 290.
        rank.CutRight(rank.Width * 0.42f, 6).Text(out lbl_current_position, TextRole.Shout.Gold,
            TextAlign.Right);
        rank.Text(out lbl_rankname, TextRole.Heading, TextAlign.Left);

        // The picture is placed after the head and foot have been cut off, so it fills just the
        // space between them. The time lies over it in an inset area of its own.
        img_background = room.Still();
        lbl_duration = room.Inset(8).CutTop(40).CutRight(230).Well(8, 4).IconText(time_duration, "", TextRole.Caption);
    }

    protected override void Wire() => btnBgr.Tapped(OnStart);

    /// <param name="idx">The tournament's place in the sorted list.</param>
    public void Refresh(PVPTournamentData tD, int idx)
    {
        // Each refresh makes a new duel, so one taken from here earlier does not follow the
        // change. It must be set before RefreshPositions and Step, which read it.
        gameMode = new GMPvP(tD, idx);
        lblName.SetText(tD.Name);
        lbl_carcount.SetText(VehicleDatas.GetAvailableCarsForTier(tD.Tiers).Count.ToString());
        vq_cartiers.Show(tD.Tiers);
        spr_rank.Show(tD.OwnRange(), lbl_rankname);
        RefreshPositions();
        img_background.Still = PvPManager.GetTournamentImage(tD.ID);
        winnerPrize.Show(tD.FirstPrize());
        Step();
    }

    public void RefreshPositions()
    {
        if (gameMode?.tournamentData is not { } tournament) return;
        // The save data decides whether a rank is shown, not the position, so a player who has
        // raced but has no position still sees his rank.
        bool isPlayed = User.GetPVPSaveData(tournament.ID).IsPlayed;
        goHasRank.SetActive(isPlayed);
        goNoRank.SetActive(!isPlayed);
        lbl_current_position.SetText(tournament.GetUserCurrentPositionStr());
    }

    public void Step()
    {
        // Does nothing until the first Refresh has set the duel.
        if (gameMode != null) lbl_duration.SetText(gameMode.tournamentData.EndsIn());
    }

    public IEnumerator<Wait> OnStart()
    {
        // Comparing with true also stops a card that has no duel yet, since the result is then
        // null.
        if (gameMode?.IsUnlocked() != true) yield break;
        yield return Await(GUI_CrossFader.Show());
        // Read after the fade: a new calendar may have come meanwhile.
        var duel = PvPManager.gameMode = gameMode;
        yield return Await(Screens.CloseIE<GUI_PVP>());
        yield return Await(GUI_PVP_ArenaInfo.Open(duel));
    }
}

/// <summary>The tournament that begins next.</summary>
public sealed class GUI_PVP_Panel_ComingSoon : Widget, IStep
{
    private Label lblName = null!, lbl_duration = null!, lbl_pricepool = null!;
    private TierIcons vq_cartiers = null!;
    private PVPTournamentData? tournamentData;

    protected override void Layout(Area area)
    {
        var room = area.Tile();
        room.CutTop(28, 0).Text("ARENA_coming_soon", TextRole.Caption.Blue);
        room.CutTop(44, 4).Text(out lblName, TextRole.Name);
        var pool = room.CutBottom(44, 6).Well(10, 4);
        lbl_pricepool = pool.CutRight(100, 4).IconText(gold_small, "", TextRole.SmallValue.Gold, TextAlign.Right);
        pool.Text("ARENA_prize_pool", TextRole.Note, TextAlign.Left);
        lbl_duration = room.CutBottom(44, 6).Well(10, 4).IconText(time_duration, "", TextRole.SmallValue);
        room.Put(out vq_cartiers);
    }

    public void Refresh(PVPTournamentData tD)
    {
        tournamentData = tD;
        lblName.SetText(tD.Name);
        vq_cartiers.Show(tD.Tiers);
        lbl_pricepool.SetText(Util.FormatCash(tD.PricePool));
        Step();
    }

    /// <summary>
    /// Before the first Refresh there is no tournament, and the label is given null.
    /// </summary>
    public void Step() => lbl_duration.SetText(tournamentData?.TimeLeft());
}

/// <summary>The winner of the tournament that ended last, and the way to the history.</summary>
public sealed class GUI_PVP_Panel_LastResult : Widget
{
    private Label lblName = null!, lblWinnerName = null!;
    private Face winner = null!;
    private PrizeCell winnerPrize = null!;
    private Button btnViewResult = null!;

    protected override void Layout(Area area)
    {
        var room = area.Tile();
        room.CutTop(28, 0).Text("ARENA_last_result", TextRole.Caption.Blue);
        room.CutTop(44, 4).Text(out lblName, TextRole.Name);
        room.CutBottom(60, 8).Button(out btnViewResult, "ARENA_history", PlateColor.Steel, icon_ranking);
        room = room.Well(8, 8);
        // The portrait is as wide as the space is high, up to 72 units, so a tall card leaves the
        // rest of the width to the name and prize.
        room.CutLeft(Math.Min(room.Height, 72), 10).Put(out winner);
        // The name takes the upper half and the prize what remains: a height of 80 gives 40 each.
        room.CutTop(room.Height / 2, 0).PlayerName(out lblWinnerName, TextRole.SmallValue.Gold);
        room.Put(out winnerPrize);
    }

    protected override void Wire() => btnViewResult.Tapped(OnView);

    public void Refresh(PVPTournamentData tD)
    {
        // With an empty top list this is null, and the card then shows an empty name and passes a
        // null avatar.
        var first = tD.GetTopPlayers().FirstOrDefault();
        lblName.SetText(tD.Name);
        lblWinnerName.SetPlayerName(first?.Name ?? "");
        winner.Show(first?.AvatarID);
        winnerPrize.Show(tD.FirstPrize());
    }

    /// <summary>
    /// Uses nothing of the card, hence static: it opens the history as a whole, not at this
    /// tournament. The fade is awaited first, so the change of screens starts after it.
    /// </summary>
    public static IEnumerator<Wait> OnView()
    {
        yield return Await(GUI_CrossFader.Show());
        yield return Await(GUI_PVP_History.Open());
    }
}
