/*
 * Builds the rank-up popup: the badge animation, a banner, the new rank's name, a reward cell or a
 * note, and a close button that starts inactive. Show fills these nodes, and PlayShowAnim
 * activates the words and the button once the clip has ended.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class GUI_PVP_RankUp
{
    private Ceremony animShow = null!;
    private Node goWords = null!, goReward = null!, goRewardTaken = null!;
    private Label lbl_newRankName = null!;
    private PrizeCell prize = null!;
    private Button btn_close = null!;

    protected override void Layout(Area screen)
    {
        (isHideBackgroundGUI, hideTo) = (false, Side.Top);
        var all = screen.Solid().AsNode("all");
        goAnim = all.Node;
        all.Middle(340, 340, y: 90).Put(out animShow);
        all.Middle(900, 84, y: 318).Text("ARENA_rank_up", TextRole.Banner);
        var words = all.Middle(800, 156, y: -162).Stamped(out goWords);
        words.CutTop(72, 6).Text(out lbl_newRankName, TextRole.Score.Leaning);
        words.Middle(240, 78).AsNode(out goReward).Well(18, 6).Put(out prize);
        // Shares its place with goReward. Show activates at most one of them.
        words.AsNode(out goRewardTaken).Text("ARENA_taken_before", TextRole.Message);
        all.Middle(380, 88, y: -306).Button(out btn_close, "RIVALS_continue", PlateColor.Yellow, Key.Enter).Node.SetActive(false);
    }
}
