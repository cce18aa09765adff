using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class GUI_Pause
{
    private Button btn_resume = null!, btn_garage = null!;
    private Label lbl_hint = null!;

    protected override void Layout(Area screen)
    {
        var panel = Popup(screen, 720, 400, "PAUSE_title", PlateColor.Red);
        // Show the backdrop at once: its fade runs on game time, which is stopped.
        ForceShowPopupBG = true;
        var buttons = panel.CutBottom(84);
        buttons.CutLeft(buttons.Width * 0.44f).Button(out btn_garage, "PAUSE_garage", PlateColor.Red, Key.Q);
        buttons.Button(out btn_resume, "PAUSE_resume", PlateColor.Yellow, Key.Enter);
        btn_resume.IsHighlighted = true;

        panel.CutLeft(panel.Height, 20).Plate(static (width, _) => new AvatarPlate(width, GUI_MenuHighlight.Guide), "guide");
        panel.Text(out lbl_hint, TextRole.Message, TextAlign.Left);
    }
}
