namespace Sorvik.Game;

/// <summary>The price in gold for finishing a running timer at once, for all "instant" buttons.</summary>
public static class TimerManager
{
    private const float Minute = 60, Hour = 3600, Day = 86400;

    // Gold for each further second of waiting: 1 gold at a minute, 20 at an hour, 260 at a day, 1000 at a week.
    private const float PerSecondInFirstHour = 19f / 3540;
    private const float PerSecondInFirstDay = 240f / 82800;
    private const float PerSecondLater = 740f / 518400;

    /// <summary>The price of the remaining seconds. The timer's length and multiplier are ignored.</summary>
    public static int GetEarlyGoldByTime(float time, float maxTime, float multiplier)
    {
        float price = time switch
        {
            <= 0 => 0,
            <= Minute => 1,
            <= Hour => MathF.Round((time - Minute) * PerSecondInFirstHour + 1),
            <= Day => MathF.Round((time - Hour) * PerSecondInFirstDay + 20),
            _ => MathF.Round((time - Day) * PerSecondLater + 260),
        };
        return (int)MathF.Round(price * (GameDatas.TIME_TO_GOLD_EXCHANGE_RATE_MULTIPLIER / 100f));
    }

    /// <summary>Interpolates between two values in steps of a quarter.</summary>
    public static float GetValueByProgress(float minValue, float maxValue, float progress) => progress switch
    {
        < 0.25f => Util.Lerp(minValue, maxValue, 0.25f),
        < 0.5f => Util.Lerp(minValue, maxValue, 0.5f),
        < 0.75f => Util.Lerp(minValue, maxValue, 0.75f),
        _ => maxValue,
    };
}
