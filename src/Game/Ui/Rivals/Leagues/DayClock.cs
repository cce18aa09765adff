using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>The time left of the leagues' day; empty while the server's time is unknown.</summary>
public sealed class DayClock : Widget, IStep
{
    public Label lbl_time = null!;

    /// <summary>Hours, minutes and seconds in place of the two largest units.</summary>
    public bool ShowsSeconds;

    protected override void Layout(Area area)
    {
        var room = area.Well(12, 6);
        room.CutLeft(room.Height, 8).Icon(time_duration);
        room.CutRight(room.Width * 0.52f, 6).Text(out lbl_time, TextRole.Value.Gold, TextAlign.Right).EvenDigits = true;
        room.Text("LEAGUE_ends_in", TextRole.Body, TextAlign.Left);
    }

    public void Step() => lbl_time.SetText(EnduranceManager.TimeLeft is not { } left ? ""
        : ShowsSeconds ? TimeSpan.FromSeconds(Math.Ceiling(left.TotalSeconds) - 1).ToString(@"hh\:mm\:ss")
        : Util.GetFormattedTime5(left));
}
