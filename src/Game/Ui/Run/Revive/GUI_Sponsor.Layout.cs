/*
 * Builds the panel of the made-up sponsor and fills the fields that the countdown updates. Strips
 * are cut off the panel one after another, so the order of the calls decides sizes and overlaps.
 * Show draws one index for both the photo and the text, SPONSOR_1 to SPONSOR_3, so the table must
 * keep the order of those texts.
 */
using Sorvik.Engine;
using static Sorvik.Game.Road.eID;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_Sponsor
{
    /// <summary>What each slogan praises: tires, beans, bumpers.</summary>
    private static readonly Still[] products =
    [
        new(desert1, StillView.Side, 12) { Light = StillLight.Dusk, Props = "burnt-out! sedan" },
        new(desert1, StillView.Arrival, 2) { Landmark = "store", Props = "pickup barrel" },
        new(urban1, StillView.Front, 14) { Car = eVehicle.dodge, Parts = 5, Zombies = 16 },
    ];

    private StillPicture photo = null!;
    private Button btn_close = null!;
    private Label lbl_text = null!, lbl_time = null!;
    private Gauge bar_time = null!;

    protected override void Layout(Area screen)
    {
        var panel = Popup(screen, 760, 520, "SPONSOR_title", PlateColor.Violet);
        // Game time is stopped behind this panel, so the backdrop can't fade in.
        ForceShowPopupBG = true;
        var below = panel.CutBottom(64);
        below.CutRight(250).Button(out btn_close, "SPONSOR_close", PlateColor.Steel, Key.Escape);
        below.CutRight(60, 12).Text(out lbl_time, TextRole.LargeValue);
        // Takes the width that the button and the number have left, so it comes after them.
        below.Middle(below.Width, 28).Bar(out bar_time, PlateColor.Violet);
        panel.Plate(static (width, height) => new SceneryPlate(width, height, Scenery.Desert));
        photo = panel.Still();
        panel.At(120 - panel.Width / 2, panel.Height / 2 - 70, 210, 120).Icon(rodoro_logo);
        // Cut after the photo was placed, so the dark band lies over the photo and keeps the
        // slogan readable.
        var slogan = panel.CutBottom(70, 0);
        slogan.Color(Color.Black.WithAlpha(0.72f));
        slogan.Inset(16, 6).Text(out lbl_text, TextRole.Heading);
    }
}
