using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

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

        var picture = panel.CutLeft(panel.Height * 1.1f, 20);
        picture.Plate(static (width, height) => new SceneryPlate(width, height, Scenery.Desert));
        picture.Middle(84, 84).Icon(icon_info);
        panel.Text(out lbl_hint, TextRole.Message, TextAlign.Left);
    }
}
