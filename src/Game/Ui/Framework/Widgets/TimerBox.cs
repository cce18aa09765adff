using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>
/// The room for a running timer: the time left, a bar that empties, and a button to end it early. It is hidden until its screen shows it.
/// </summary>
public sealed class TimerBox : Widget
{
    public Button btn_speedup = null!;
    public Label lbl_timer_time = null!;
    public Gauge timer_pb = null!;

    protected override void Layout(Area area)
    {
        var room = area.Well(8, 6);
        bool isWide = room.Width > room.Height * 3;
        var button = isWide ? room.CutRight(Math.Min(180, room.Width * 0.45f), 10) : room.CutBottom(Math.Min(60, room.Height * 0.5f), 6);
        button.Button(out btn_speedup, "KIT_speed_up", PlateColor.Green);
        room.CutBottom(Math.Clamp(room.Height * 0.34f, 14, 22), 2).Bar(out timer_pb, PlateColor.Yellow);
        lbl_timer_time = room.IconText(icon_timer, "", TextRole.Value, iconSize: Math.Min(room.Height, 36));
    }

    protected override void Wire() => Node.SetActive(false);
}
