using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class GUI_Loading
{
    private Label lbl_hint = null!;
    private Quad bgr = null!;

    protected override void Layout(Area screen)
    {
        FullScreen(screen, topBar: false);
        // The backdrop is larger than the window, so that no border shows.
        bgr = screen.Inset(-2.5f).Plate(static (width, height) => new BackdropPlate(width, height), nameof(bgr));
        screen.Middle(800, 80, 0, 40).Text("LOADING_title", TextRole.Banner);
        screen.Middle(760, 90, 0, -70).Text(out lbl_hint, TextRole.Message);
    }
}
