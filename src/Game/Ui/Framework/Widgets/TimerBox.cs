using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>
/// A running timer of the profile: the time left, a bar that empties, and a button that opens the popup where it can be ended early.
/// It is hidden while it has no timer.
/// </summary>
public sealed class TimerBox : Widget, IStep
{
    private Action? over;

    public Button btn_speedup = null!;
    public Label lbl_timer_time = null!;
    public Gauge timer_pb = null!;

    public TimerSaveData? Timer { get; private set; }

    /// <param name="whenOver">Called once, when the time has run out.</param>
    public void Show(TimerSaveData? timer, Action? whenOver = null)
    {
        (Timer, over) = (timer, whenOver);
        Node.SetActive(timer != null);
        if (timer == null) return;
        Countdown.On(lbl_timer_time, timer, () => over?.Invoke());
        Step();
    }

    public void Step()
    {
        if (Timer == null) return;
        float left = (float)Timer.GetRechargeCountdown();
        timer_pb.Shown = Timer.maxTime > 0 ? left / Timer.maxTime : 0;
        btn_speedup.IsEnabled = left > 0;
    }

    protected override void Layout(Area area)
    {
        var room = area.Well(8, 6);
        bool isWide = room.Width > room.Height * 3;
        var button = isWide ? room.CutRight(Math.Min(180, room.Width * 0.45f), 10) : room.CutBottom(Math.Min(60, room.Height * 0.5f), 6);
        button.Button(out btn_speedup, "KIT_speed_up", PlateColor.Green);
        room.CutBottom(Math.Clamp(room.Height * 0.34f, 14, 22), 2).Bar(out timer_pb, PlateColor.Yellow);
        lbl_timer_time = room.IconText(icon_timer, "", TextRole.Value, iconSize: Math.Min(room.Height, 36));
    }

    protected override void Wire()
    {
        btn_speedup.Tapped(() => GUI_TimerInProgress.Open(Timer!, selfSpeedUp: true));
        Node.SetActive(false);
    }
}
