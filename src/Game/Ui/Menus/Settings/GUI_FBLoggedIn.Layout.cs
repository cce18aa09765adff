/*
 * Builds the popup that compares two profiles side by side: this device on the left, the server on
 * the right. The buttons are cut from the columns first, and Copy fills what is left. The two
 * labels stay empty until Show writes the summaries.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_FBLoggedIn
{
    private Button btn_local_data = null!, btn_server_data = null!;
    private Label lbl_local_data = null!, lbl_server_data = null!;

    protected override void Layout(Area screen)
    {
        var panel = Popup(screen, 860, 560, "COPIES_title", PlateColor.Red);
        showFrom = hideTo = Side.None;
        panel.CutTop(64, 8).Text("COPIES_question", TextRole.Message);
        var sides = panel.Columns(2);
        sides[0].CutBottom(80).Button(out btn_local_data, "COPIES_keep", PlateColor.Yellow);
        sides[1].CutBottom(80).Button(out btn_server_data, "COPIES_take", PlateColor.Blue);
        Copy(sides[0], icon_garage, "COPIES_here").Text(out lbl_local_data, TextRole.Message, TextAlign.Left);
        Copy(sides[1], icon_cloudsync, "COPIES_there").Text(out lbl_server_data, TextRole.Message, TextAlign.Left);
    }

    /// <summary>
    /// Returns the well after the heading strip is cut off, so the caller's text starts below it.
    /// </summary>
    private static Area Copy(Area side, VQSpriteData.eVQSprite icon, string title)
    {
        var well = side.AsNode(title).Well(24, 10);
        well.CutTop(64, 4).IconText(icon, title, TextRole.Heading, TextAlign.Left, iconSize: 60);
        return well;
    }
}
