/*
 * Lays out the crate popup and the smaller confirmation popup. In the first, the buttons are cut
 * off the bottom and the picture off the left, so the text comes last and fills the rest. The
 * buttons and the label go into fields that the other halves of the two classes use for taps and
 * text.
 */
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

public sealed partial class GUI_GalleryPopup
{
    private Button btn_ok = null!, btn_again = null!;
    private Label lbl_text = null!;

    protected override void Layout(Area screen)
    {
        var panel = Popup(screen, 620, 400, "GALLERY_crate", PlateColor.Red);
        var buttons = panel.CutBottom(72).Columns(2);
        buttons[0].Button(out btn_again, "GALLERY_another", PlateColor.Steel);
        buttons[1].Button(out btn_ok, "LBL_ok", PlateColor.Yellow);
        panel.CutLeft(160).Icon(VQSpriteData.eVQSprite.mysterybox_gold_large);
        panel.Text(out lbl_text, TextStyles.Quiet, 24);
    }
}

public sealed partial class GUI_GallerySure
{
    private Button btn_no = null!, btn_yes = null!;

    protected override void Layout(Area screen)
    {
        var panel = Popup(screen, 420, 220, "GALLERY_sure");
        // The two buttons share a strip of 380 by 72 in the middle of the panel, since this popup
        // has no text besides its title.
        var buttons = panel.Middle(380, 72).Columns(2);
        buttons[0].Button(out btn_no, "GALLERY_back", PlateColor.Steel);
        buttons[1].Button(out btn_yes, "GALLERY_quit", PlateColor.Red);
    }
}
