using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_Pause
{
    private Button btn_resume = null!, btn_garage = null!;
    private Label lbl_hint = null!;

    protected override void Layout(Area screen)
    {
        var panel = Popup(screen, 620, 400, "PAUSE_title", PlateColor.Red);
        var buttons = panel.CutBottom(84);
        buttons.CutLeft(buttons.Width * 0.4f).Button(out btn_garage, "PAUSE_garage", PlateColor.Red, icon_garage);
        buttons.Button(out btn_resume, "PAUSE_resume", PlateColor.Yellow, Key.Enter);
        btn_resume.IsHighlighted = true;

        var hint = panel.Inset(0, 8);
        hint.CutLeft(76).Middle(64, 64).Icon(icon_info);
        hint.Text(out lbl_hint, TextStyles.Quiet, 26, TextAlign.Left);
    }
}
