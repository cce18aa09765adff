using Sorvik.Engine;

namespace Sorvik.Game;

// A bar for developers, on the one stage that measures how well grabbers are kept off.
public sealed partial class GUI_HUD
{
    private Node go_grabber_time = null!;
    private Gauge pb_grabber_time = null!;

    private void PlaceGrabberTime(Area screen)
    {
        const float Top = 50, Width = 600, Height = 100;
        screen.At(0, (screen.Height - Height) / 2 - Top, Width, Height).AsNode(out go_grabber_time)
            .Bar(out pb_grabber_time, PlateColor.Yellow);
        go_grabber_time.SetActive(Vehicle.MeasuresGrabbers);
    }

    private void DrawGrabberTime()
    {
        go_grabber_time.SetActive(Vehicle.MeasuresGrabbers);
        if (go_grabber_time.ActiveSelf && GameLogic.Instance?.vehicle is { } vehicle)
            pb_grabber_time.FilledShare = vehicle.FreedomFromGrabbers;
    }
}
