namespace Sorvik.Game;

/// <summary>Durations as text, in the six formats that the screens use.</summary>
public static partial class Util
{
    public const string TIME_SEPARATOR = ":", ZERO_TIME = "00:00";

    private const int Minute = 60, Hour = 3600, Day = 86400;

    /// <summary>"62:05": minutes and seconds, without hours.</summary>
    public static string GetFormattedTime(float timer)
    {
        // Rounded as a whole, else 119.6 seconds would read "01:60".
        int time = WholeSeconds(timer);
        return $"{time / Minute:00}:{time % Minute:00}";
    }

    /// <summary>"1h 02m 05s", without the parts that are 0.</summary>
    public static string GetFormattedTime2(float timer)
    {
        int time = WholeSeconds(timer);
        var (hours, minutes, seconds) = (time / Hour, time % Hour / Minute, time % Minute);
        return (hours > 0 ? $"{hours}{H} " : "") + (minutes > 0 ? $"{minutes:00}{M} " : "") + (seconds > 0 ? $"{seconds:00}{S}" : "");
    }

    /// <summary>"1 day 01:01:01" for running timers. A day begins to count only above 24 hours: exactly one reads "24:00:00".</summary>
    public static string GetFormattedTime3(float timer, bool needDays = false)
    {
        if (timer < 0) return ZERO_TIME;
        int time = (int)timer;
        int days = needDays && timer > Day ? time / Day : 0;
        return Join(days, time - days * Day);
    }

    /// <summary>"1 h 02 min " with the seconds left out.</summary>
    public static string GetFormattedTime4(float timer)
    {
        int time = Math.Max(0, (int)timer);
        var (hours, minutes) = (time / Hour, time % Hour / Minute);
        string minutesText = minutes == 0 ? "" : WithUnit(minutes.ToString(hours > 0 ? "00" : "0"), Localization.Translate("min")) + " ";
        return (hours > 0 ? WithUnit($"{hours}", H) + " " : "") + minutesText;
    }

    /// <summary>"1d 2h": the two greatest parts of the time left, or "OVER".</summary>
    public static string GetFormattedTime5(TimeSpan left)
    {
        if (left <= TimeSpan.Zero) return Localization.Translate("OVER");
        if (left.TotalHours < 1) return (left.Minutes > 0 ? $"{left.Minutes}{M} " : "") + (left.Seconds > 0 ? $"{left.Seconds}{S}" : "");
        if (left.Days > 2) return $"{left.Days}{D}";
        if (left.Days > 0) return $"{left.Days}{D}" + (left.Hours > 0 ? $" {left.Hours}{H}" : "");
        return $"{left.Hours}{H}" + (left.Minutes > 0 ? $" {left.Minutes}{M}" : "");
    }

    // The letters behind days, hours, minutes and seconds.
    private static string D => Localization.Translate("d");
    private static string H => Localization.Translate("h");
    private static string M => Localization.Translate("m");
    private static string S => Localization.Translate("s");

    private static (int Time, bool NeedDays, string Text) lastTime = (0, false, ZERO_TIME);

    /// <summary>For a change of the language: the next text is written anew.</summary>
    internal static void ForgetLastTexts() => (lastTime, lastDistance) = ((0, false, ZERO_TIME), (-10, ""));

    /// <summary>"2 days 04:46:40" for clocks that are updated every frame: it allocates a string only when the second changes.</summary>
    public static string ToTimeString(int time, bool needDays = false)
    {
        if (time < 1) return ZERO_TIME;
        if ((time, needDays) != (lastTime.Time, lastTime.NeedDays))
        {
            int days = needDays ? time / Day : 0;
            lastTime = (time, needDays, Join(days, time - days * Day));
        }
        return lastTime.Text;
    }

    /// <summary>Rounded up: a countdown reads 00:00 only when it is over.</summary>
    public static string ToTimeString(float time, bool needDays = false) =>
        time <= 0 ? ZERO_TIME : ToTimeString((int)MathF.Ceiling(time), needDays);

    public static string ToTimeString(double time, bool needDays = false) => ToTimeString((float)time, needDays);

    private static int WholeSeconds(float timer) => Math.Max(0, (int)MathF.Round(timer));

    private static string Join(int days, int rest)
    {
        string daysText = days == 0 ? "" : Localization.Translate("{0} {0:day|days}", days) + " ";
        string hoursText = rest >= Hour || days > 0 ? $"{rest / Hour:00}{TIME_SEPARATOR}" : "";
        return $"{daysText}{hoursText}{rest % Hour / Minute:00}{TIME_SEPARATOR}{rest % Minute:00}";
    }
}
