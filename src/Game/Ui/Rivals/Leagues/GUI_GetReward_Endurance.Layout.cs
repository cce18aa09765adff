/*
 * Places the popup for a finished league day: the medal and league name on the left, the place and
 * prize cards on the right, the button below. Show fills the labels and deals the cards into
 * cardParent, which stays empty here.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class GUI_GetReward_Endurance
{
    /// <summary>
    /// Cards are dealt 160 apart, so a width of 146 leaves a gap of 14.
    /// </summary>
    private static readonly Vector2 cardSize = new(146, 190);

    private Ceremony animShow = null!;
    private Node goWords = null!, cardParent = null!;
    private Label lbl_rank = null!, lbl_level_name = null!, lbl_league_name = null!;
    private Button btn_ok = null!;

    protected override void Layout(Area screen)
    {
        isHideBackgroundGUI = false;
        screen.Solid();
        screen.At(-230, 50, 320, 320).Put(out animShow);
        screen.Middle(900, 76, y: 310).Text("LEAGUE_day_over", TextRole.Banner);
        screen.Middle(900, 40, y: 252).Text(out lbl_level_name, TextRole.Name);
        screen.Middle(400, 52, -230, -145).Text(out lbl_league_name, TextRole.Heading);

        var words = screen.At(220, 130, 420, 170).Stamped(out goWords);
        words.CutTop(36, 0).Text("LEAGUE_your_place", TextRole.Name);
        words.Text(out lbl_rank, TextRole.Logo);
        screen.At(220, -90, 420, 200).AsNode(out cardParent);
        // Stays inactive until Show has dealt all the cards.
        screen.Middle(380, 88, y: -290).Button(out btn_ok, "RIVALS_collect", PlateColor.Yellow, Key.Enter).Node.SetActive(false);
    }
}
