/*
 * Lays out a touch area over the whole screen, the crate strip, the title and the hint to tap.
 * Title and hint play their clips on activation, so Show hides both first; the title returns after
 * the last card, then the hint.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class GUI_GetReward_2D
{
    private Node goHasReward = null!, lbl_tap = null!;
    private Label lblTitle = null!;
    private Button btn_close = null!;
    private GUI_Crate_Reward crateReward = null!;

    protected override void Layout(Area screen)
    {
        isHideBackgroundGUI = false;
        // A tap anywhere closes it.
        screen.Touchable(out btn_close);
        // Checked first, so that laying out the same node again adds no second shortcut.
        if (btn_close.Node.Get<KeyShortcut>() == null) btn_close.Node.Add(new KeyShortcut { Key = Key.Enter });
        screen.At(0, 0, screen.Width, 244).CrateStrip(out crateReward);

        var title = screen.Middle(800, 90, y: 200).AsNode(out goHasReward);
        Clips.WhenShown(goHasReward, "stamp", Clips.Stamp);
        title.Body().Text(out lblTitle, TextRole.Banner);

        var hint = screen.Middle(380, 44, y: -210).AsNode(out lbl_tap);
        Clips.WhenShown(lbl_tap, "breathe", Clips.Breathe);
        hint = hint.Body();
        hint.CutRight(100, 14).KeyCap("KEY_go");
        hint.Text("REWARD_tap", TextRole.Name, TextAlign.Right);
    }
}
