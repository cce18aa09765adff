using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_Sponsor
{
    private Button btn_close = null!;
    private Label lbl_text = null!, lbl_time = null!;
    private Gauge bar_time = null!;

    protected override void Layout(Area screen)
    {
        var panel = Popup(screen, 620, 420, "SPONSOR_title");
        var below = panel.CutBottom(64);
        below.CutRight(200).Button(out btn_close, "SPONSOR_close", PlateColor.Steel, Key.Escape);
        below.CutRight(60, 12).Text(out lbl_time, TextStyles.Display, 40);
        below.Middle(below.Width, 28).Bar(out bar_time, PlateColor.Violet);
        panel.CutLeft(170).Icon(rodoro_logo);
        panel.Text(out lbl_text, TextStyles.Quiet, 28);
    }
}
