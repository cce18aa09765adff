using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class GUI_InfoPopup
{
    private Button btn_ok = null!;
    private Label lbl_title = null!, lbl_text = null!;

    protected override void Layout(Area screen)
    {
        var panel = Popup(screen, 660, 350, "", PlateColor.Red);
        lbl_title = TitleLabel;
        // Also opened over a paused run, where a fading backdrop would wait for the game's time.
        ForceShowPopupBG = true;
        panel.CutBottom(76).Middle(280, 76).Button(out btn_ok, "LBL_ok", PlateColor.Yellow, Key.Enter);
        panel.CutLeft(96).Middle(84, 84).Icon(VQSpriteData.eVQSprite.icon_warning_sign);
        panel.Text(out lbl_text, TextRole.Message, TextAlign.Left);
    }
}
