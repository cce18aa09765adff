using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_Pause
{
    private Button btn_resume = null!, btn_garage = null!;
    private Label lbl_hint = null!;

    protected override void Layout(Area screen)
    {
        var panel = Popup(screen, 680, 360, "PAUSE_title", PlateColor.Red);
        // Show the backdrop at once: its fade runs on game time, which is stopped.
        ForceShowPopupBG = true;
        var buttons = panel.CutBottom(84);
        buttons.CutLeft(buttons.Width * 0.44f).Button(out btn_garage, "PAUSE_garage", PlateColor.Red, Key.Q);
        buttons.Button(out btn_resume, "PAUSE_resume", PlateColor.Yellow, Key.Enter);
        btn_resume.IsHighlighted = true;

        var hint = panel.Inset(0, 8);
        hint.CutLeft(76).Middle(64, 64).Icon(icon_info);
        hint.Text(out lbl_hint, TextRole.Message, TextAlign.Left);
    }
}
