using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Writes into its label how long something still takes, once a second, and tells when it is over.</summary>
public sealed class Countdown : Component, IStep
{
    private Func<double>? secondsLeft;
    private Action? over;
    private string? pattern;
    private int shown = -1;

    /// <summary>Counts down on a label; a second call on the same label replaces the first.</summary>
    /// <param name="pattern">A text with {0} for the time, or none for the time alone.</param>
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
            Node.Get<Label>().SetText(pattern == null ? time : pattern.Replace("{0}", time));
        }
        if (seconds > 0) return;
        // Whoever is told may start the next one here.
        secondsLeft = null;
        over?.Invoke();
    }
}
