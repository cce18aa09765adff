/*
 * Builds the loading screen's backdrop, rays, picture, title and hint line, and assigns the fields
 * that Show later fills with a hint and a vehicle sprite.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class GUI_Loading
{
    private Label lbl_hint = null!;
    private Quad car = null!;
    private Quad bgr = null!;

    protected override void Layout(Area screen)
    {
        FullScreen(screen, topBar: false);
        // The backdrop is larger than the window, so that no border shows.
        bgr = screen.Inset(-2.5f).Plate(static (width, height) => new BackdropPlate(width, height), nameof(bgr));
        var picture = screen.Middle(460, 300, 0, 60);
        picture.TurningRays(900).Color = Color.Rgb(0xFF9A1C).WithAlpha(0.35f);
        picture.CutOut(out car);
        screen.Middle(800, 80, 0, 270).Text("LOADING_title", TextRole.Banner);
        // No text is given here, because Show sets a hint or an empty text.
        screen.Middle(820, 100, 0, -190).Text(out lbl_hint, TextRole.Message);
    }
}
