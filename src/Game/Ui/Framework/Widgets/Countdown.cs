using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Shows the time left in its label, updated once a second, and calls back when it reaches 0.</summary>
public sealed class Countdown : Component, IStep
{
    private Func<double>? secondsLeft;
    private Action? over;
    private string? pattern;
    private int shown = -1;

    /// <summary>Counts down on a label; a second call on the same label replaces the first.</summary>
    /// <param name="pattern">A text with {0} for the time, or null for the time alone.</param>
    public static Countdown On(Label label, Func<double> secondsLeft, Action? over = null, string? pattern = null)
    {
        var count = label.Node.Get<Countdown>() ?? label.Node.Add<Countdown>();
        (count.secondsLeft, count.over, count.pattern, count.shown) = (secondsLeft, over, pattern, -1);
        count.Step();
        return count;
    }

    public static Countdown On(Label label, TimerSaveData timer, Action? over = null, string? pattern = null) =>
        On(label, timer.GetRechargeCountdown, over, pattern);

    public void Step()
    {
        if (secondsLeft == null) return;
        int seconds = (int)Math.Clamp(Math.Ceiling(secondsLeft()), 0, int.MaxValue);
        if (seconds != shown)
        {
            shown = seconds;
            string time = Util.ToTimeString(seconds, needDays: true);
            Node.Get<Label>().SetText(pattern == null ? time : Localization.Fill(pattern, time));
        }
        if (seconds > 0) return;
        // Cleared first, because the callback may start a new countdown on this label.
        secondsLeft = null;
        over?.Invoke();
    }
}
