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
        var panel = Popup(screen, 760, 520, "SPONSOR_title", PlateColor.Violet);
        // The game's time stands still behind it, and so would the fade of the backdrop.
        ForceShowPopupBG = true;
        var below = panel.CutBottom(64);
        below.CutRight(250).Button(out btn_close, "SPONSOR_close", PlateColor.Steel, Key.Escape);
        below.CutRight(60, 12).Text(out lbl_time, TextRole.LargeValue);
        below.Middle(below.Width, 28).Bar(out bar_time, PlateColor.Violet);
        panel.Plate(static (width, height) => new SceneryPlate(width, height, Scenery.Desert));
        var slogan = panel.CutBottom(70, 0);
        slogan.Color(Color.Black.WithAlpha(0.72f));
        slogan.Inset(16, 6).Text(out lbl_text, TextRole.Heading);
        panel.Icon(rodoro_logo);
    }
}
