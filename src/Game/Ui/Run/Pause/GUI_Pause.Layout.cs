using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class GUI_Pause
{
    private Button btn_resume = null!;
    private Label lbl_loss = null!;
    internal Label lbl_hint = null!;

    /// <summary>Null in a duel, which can't be given up.</summary>
    private Button? btn_garage;

    protected override void Layout(Area screen)
    {
        var panel = Popup(screen, 720, 430, "PAUSE_title", PlateColor.Red);
        // Show the backdrop at once: its fade runs on game time, which is stopped.
        ForceShowPopupBG = true;
        var buttons = panel.CutBottom(84);
        if (Mode != GameMode.eLevelMode.pvp)
            buttons.CutLeft(buttons.Width * 0.44f).Button(out btn_garage, "PAUSE_garage", PlateColor.Red, Key.Q);
        buttons.Button(out btn_resume, "PAUSE_resume", PlateColor.Yellow, Key.Enter);
        btn_resume.IsHighlighted = true;

        panel.CutLeft(panel.Height, 20).Plate(static (width, _) => new AvatarPlate(width, GUI_MenuHighlight.Guide), "guide");
        panel.CutBottom(panel.Height * 0.44f).Text(out lbl_loss, TextRole.Body, TextAlign.Left);
        panel.Text(out lbl_hint, TextRole.Message, TextAlign.Left);
    }
}
