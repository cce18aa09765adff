/*
 * Builds the popup that counts the player's points along a bar. Three fills lie on one another,
 * and three rank marks stand below them. Prepare sets their first state and places the actual
 * rank's mark, and ShowChangeIE then moves a fill and the score together. The private RankMark
 * widget joins a badge with its name and its limit.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_PVP_ScoreChanged
{
    /// <summary>
    /// The length that stands for shares 0 to 1. MoveAlongBar turns a share into x = (share - 0.5)
    /// * BarWidth, so 0 lies at -350 and 1 at 350.
    /// </summary>
    private const float BarWidth = 700;

    private Button btnBgr = null!;
    private Node goUp = null!, goDown = null!, goScore = null!, lblTapToContinue = null!;
    private Label lbl_score = null!, lbl_score_lost = null!, lbl_score_gain = null!;
    private RankMark goPreviousRank = null!, goActualRank = null!, goNextRank = null!;
    private Gauge pb_base = null!, pb_up = null!, pb_down = null!;
    private Burst psUpSparksAnim = null!;
    private Halo psUpFlash = null!;

    protected override void Layout(Area screen)
    {
        var panel = Popup(screen, 940, 560, "ARENA_points", PlateColor.Violet);
        // A tap anywhere closes it.
        screen.InFront("cover", 1).Touchable(out btnBgr);
        panel.CutBottom(30, 0).AsNode(out lblTapToContinue).Text("ARENA_tap", TextRole.Body.Soft);
        lblTapToContinue.SetActive(false);
        var news = panel.CutTop(64, 0);
        lbl_score_gain = Sentence(news.AsNode(out goUp), TextStyles.NameGreen, -90);
        lbl_score_lost = Sentence(news.AsNode(out goDown), TextStyles.NameRed, 90);

        var score = panel.CutTop(96, 0).CutBottom(64).Middle(190, 64).AsNode(out goScore);
        score.Middle(90, 90).Halo(out psUpFlash).Growth = 3;
        score.Text(out lbl_score, TextRole.Score.Gold.Leaning);
        psUpSparksAnim = score.At(0, -56, 10, 10).InFront("sparks").Burst(star_gold);
        (psUpSparksAnim.Count, psUpSparksAnim.Seconds, psUpSparksAnim.Size) = (6, 0.35f, 22);

        var bar = panel.CutTop(48, 4).Middle(BarWidth + 8, 48);
        bar.Bar(out pb_up, PlateColor.Green);
        bar.Filling(out pb_down, PlateColor.Red);
        // Comes last because it has to cover the other two. On a rise the green fill grows out
        // beyond it; on a fall it shrinks and uncovers the red one, which stays at the old share.
        bar.Filling(out pb_base, PlateColor.Violet);
        panel.Middle(150, panel.Height, -BarWidth / 2).Put(out goPreviousRank);
        panel.Middle(150, panel.Height, BarWidth / 2).Put(out goNextRank);
        // Starts in the middle, and Prepare moves it. With limits of 100, 200 and 500 its share is
        // 0.25, which gives x = -175. The two neighbors stay at the bar's ends.
        panel.Middle(150, panel.Height).Put(out goActualRank);
    }

    /// <summary>
    /// One arrow picture serves both directions by its turn, and takes its color from the text's
    /// style. The text stays empty until Prepare sets it.
    /// </summary>
    private static Label Sentence(Area line, TextStyle style, float turn)
    {
        var text = line.IconText(arrow, "", style, TextRole.LargeHeading.Size, out var icon, iconSize: 48);
        icon.Node.LocalEuler = new Vector3(0, 0, turn);
        icon.color = style.Bottom;
        icon.Init();
        return text;
    }

    /// <summary>A rank under the place of the bar at which it begins.</summary>
    private sealed class RankMark : Widget
    {
        private RankBadge badge = null!;
        private Label lbl_rankName = null!, lbl_rankLimit = null!;

        protected override void Layout(Area area)
        {
            area.CutTop(12, 2).Middle(4, 12).Color(Color.White.WithAlpha(0.7f));
            area.CutBottom(28, 0).Text(out lbl_rankLimit, TextRole.Caption.Gold);
            area.CutBottom(30, 0).Text(out lbl_rankName, TextRole.SmallValue);
            area.Put(out badge);
        }

        public void Show(PVPTournamentRange range)
        {
            badge.Show(range, lbl_rankName);
            lbl_rankLimit.SetText(Util.FormatCash(range.ScoreLimit));
        }
    }
}
