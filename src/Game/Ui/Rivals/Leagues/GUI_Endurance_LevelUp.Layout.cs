/*
 * Places the promotion popup around the middle of the screen, with the banner and stage name above
 * the ceremony and the league's name, message and button below it. The fields set here are filled
 * and revealed by Show.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class GUI_Endurance_LevelUp
{
    private Ceremony ceremony = null!;
    private Node goWords = null!;
    private Label txt_name = null!, lbl_leagueName = null!;
    private Button btn_ok = null!;

    protected override void Layout(Area screen)
    {
        (isHideBackgroundGUI, hideTo) = (false, Side.Top);
        var all = screen.Solid().AsNode("go_anim");
        goAnim = all.Node;
        all.Middle(340, 340, y: 56).Put(out ceremony);
        all.Middle(900, 80, y: 318).Text("LEAGUE_promoted", TextRole.Banner);
        all.Middle(900, 40, y: 256).Text(out txt_name, TextRole.Name);
        var words = all.Middle(900, 112, y: -176).Stamped(out goWords);
        words.CutTop(68, 4).Text(out lbl_leagueName, TextRole.Score.Leaning);
        words.Text("ENDURANCELEVELUP_desc", TextRole.Message);
        // Inactive from the start; Show activates it when the ceremony is over.
        all.Middle(380, 88, y: -300).Button(out btn_ok, "RIVALS_continue", PlateColor.Yellow, Key.Enter).Node.SetActive(false);
    }
}
