/*
 * Shows a tournament's ranks as a row of cards and slides to the one the player holds. The page
 * works out the current range from the player's points, fills one card per range, then looks for
 * the card marked as current. A card writes its own texts and leaves the prize to RangeReward,
 * which checks the range against the player's saved record. Layout has to run before Init or Show,
 * because it creates the widgets that they write to.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>The page of a tournament with all its ranks side by side. It slides to the player's.</summary>
public sealed class GUI_PVP_ArenaInfo_OverView : Widget
{
    private const float CARD_WIDTH = 200, SCROLL_FROM_DIST = 200;

    private DataList<GUI_PVP_Rank_Panel> ranks = null!;

    protected override void Layout(Area area) => area.Middle(area.Width, 540).ListAcross(out ranks, CARD_WIDTH);

    public void Init(GMPvP gameMode)
    {
        var tournament = gameMode.tournamentData;
        var current = tournament.GetTournamentRange(tournament.Points());
        // The current range is matched by identity: if the object that GetTournamentRange returns
        // is not itself in Ranges, no card is marked.
        ranks.Show(tournament.Ranges, (card, range) => card.Init(tournament, range, ReferenceEquals(range, current)));
        ranks.Position = 0;
        // Find relies on isActual, which the cards receive while the list is filled, so the slide
        // has to be started after Show.
        Launch(ranks.SlideTo(ranks.Find(card => card.isActual), 0.5f, SCROLL_FROM_DIST));
    }
}

/// <summary>One rank: the points that it takes, its reward, and how many players stand in it.</summary>
public sealed class GUI_PVP_Rank_Panel : Widget
{
    public static readonly Vector3 HIGHLIGHT_SIZE = new(1.05f, 1.05f, 1);

    private Label lbl_name = null!, lbl_scoreLimit = null!, lbl_playerCount = null!;
    private RankBadge vqs_icon = null!;
    private RangeReward reward = null!;
    private Node go_currentRank = null!;
    private Quad cloth = null!;

    public bool isActual;

    protected override void Layout(Area area)
    {
        var room = area.Tile().Inset(-5);
        // Inset(0) gives a separate area, so cutting the coloured top off it takes nothing from
        // room.
        cloth = room.Inset(0).CutTop(room.Height * 0.56f).Plate(static (width, height) => new RaysPlate(width, width));
        var mine = area.AsNode(out go_currentRank);
        var glow = mine.Plate(static (_, _) => new GlowPlate());
        (glow.Border, glow.Size) = (GlowPlate.Corner, new Vector2(area.Width, area.Height));
        mine.At(0, mine.Height / 2 - 30, 110, 38).Tape(out _, "ARENA_you", name: "tape");

        room = room.Inset(6);
        lbl_playerCount = room.CutBottom(30, 6).IconText(icon_facebook, "", TextRole.Caption);
        room.CutBottom(110, 8).Well(6, 6).Put(out reward);
        lbl_scoreLimit = room.CutBottom(44, 0).IconText(icon_pvp_badge, "", TextRole.Value.Gold, iconSize: 32);
        room.CutBottom(44, 4).Text(out lbl_name, TextRole.Name);
        // The cut strip is not used; it just keeps the icon 44 units away from the top.
        room.CutTop(44, 0);
        room.Put(out vqs_icon);
    }

    public void Init(PVPTournamentData tournamentData, PVPTournamentRange range, bool isActual)
    {
        this.isActual = isActual;
        // Both cases set the scale, so a card filled again for another range does not stay
        // enlarged.
        Node.LocalScale = isActual ? HIGHLIGHT_SIZE : Vector3.One;
        go_currentRank.SetActive(isActual);
        cloth.Color = RankBadge.LightOf(range);
        vqs_icon.Show(range, lbl_name);
        lbl_scoreLimit.SetText(Util.FormatCash(range.ScoreLimit));
        reward.Show(tournamentData, range);
        lbl_playerCount.SetText(Util.FormatCash(range.UserCount));
    }
}

/// <summary>What a rank pays when it is first reached, or a tick once it has.</summary>
public sealed class RangeReward : Widget
{
    private PrizeCell goReward = null!;
    private Node goRewardTaken = null!;

    protected override void Layout(Area area)
    {
        area.Middle(area.Height * 1.4f, area.Height).Put(out goReward);
        var taken = area.AsNode(out goRewardTaken);
        taken.CutBottom(26, 0).Text("ARENA_reward_taken", TextRole.Note);
        taken.Inset(6).Icon(icon_check);
    }

    public void Show(PVPTournamentData tournament, PVPTournamentRange range)
    {
        var record = User.GetPVPSaveData(tournament.ID);
        // The saved MaxRank and MaxSubRank decide, not the present points, so losing points does
        // not bring a taken prize back.
        bool isTaken = range.IsRewarded(record.MaxRank, record.MaxSubRank);
        goReward.Show(isTaken ? null : range.Reward);
        // A taken range whose first item has an amount below 1 gets no tick.
        goRewardTaken.SetActive(isTaken && range.Reward.GetFirstItem().Amount >= 1);
    }
}
