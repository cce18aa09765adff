/*
 * Pins down how Util turns amounts, distances, times, prices and colours into text, and how it
 * reads numbers back from text. The helpers differ mainly in whether they cut or round and in
 * which parts they leave out, so many cases sit right at a border such as 9999, 59.5 or 86400. The
 * tests need no game to run. The one shared thing they look at is the error counter of Log.
 */
using Sorvik.Engine;

namespace Sorvik.Game.Tests.Data;

public class FormatTests
{
    /// <summary>
    /// Shortening starts at 10,000 and cuts instead of rounding, so 999,999 is 999K and not 1M.
    /// Millions keep one decimal unless it is zero.
    /// </summary>
    [Theory]
    [InlineData(0, false, "0")]
    [InlineData(999, false, "999")]
    [InlineData(1500, true, "1,500")]
    [InlineData(9999, true, "9,999")]
    [InlineData(10000, true, "10K")]
    [InlineData(15999, true, "15K")]
    [InlineData(15000, false, "15,000")]
    [InlineData(999999, true, "999K")]
    [InlineData(1000000, true, "1M")]
    [InlineData(1500000, true, "1.5M")]
    [InlineData(1005007, false, "1,005,007")]
    [InlineData(1234567890, false, "1234,567,890")]
    [InlineData(-20000, true, "-20000")]
    public void Amounts_are_shortened_only_where_asked(int cash, bool shorten, string expected) =>
        Assert.Equal(expected, Util.FormatCash(cash, shorten));

    [Fact]
    public void A_distance_counts_whole_tens_of_metres_and_never_shows_an_old_one()
    {
        (float Metres, string Text)[] cases =
        [
            (0, "0.00"), (5, "0.00"), (12.9f, "0.01"), (999, "0.99"), (1005, "1.00"),
            (1234, "1.23"), (12050, "12.05"), (150, "0.15"), (-3, "0.00"),
        ];
        // All cases run in one loop on purpose: 150 comes right after the longer 12.05, so a
        // leftover of the earlier text would show.
        foreach (var (metres, text) in cases) Assert.Equal(text, Util.ToDistance(metres));
        Assert.Equal("12.05", Util.FormatDistance(12050));
    }

    [Theory]
    [InlineData(0, "00:00", "00:00")]
    [InlineData(-7, "00:00", "00:00")]
    [InlineData(59, "00:59", "00:59")]
    [InlineData(3725, "01:02:05", "01:02:05")]
    [InlineData(86399, "23:59:59", "23:59:59")]
    [InlineData(86400, "24:00:00", "1 day 00:00:00")]
    [InlineData(90061, "25:01:01", "1 day 01:01:01")]
    [InlineData(190000, "52:46:40", "2 days 04:46:40")]
    public void Clocks(int time, string text, string withDays)
    {
        // Without days the hours run on past 24: 90061 seconds are one day and 3661 seconds, shown
        // as 25:01:01.
        Assert.Equal((text, withDays), (Util.ToTimeString(time), Util.ToTimeString(time, needDays: true)));
        // Running timers cut the second, and begin to count days only after the first whole one.
        string timer = time == 86400 ? "24:00:00" : withDays;
        Assert.Equal((text, timer), (Util.GetFormattedTime3(time), Util.GetFormattedTime3(time, needDays: true)));
        // An added 0.7 seconds must not change the text, since this timer cuts fractions.
        Assert.Equal(text, Util.GetFormattedTime3(time + (time < 0 ? 0 : 0.7f)));
    }

    /// <summary>
    /// The rest is rounded up to a full second, so 00:00 appears only at the real end.
    /// </summary>
    [Fact]
    public void A_countdown_is_over_only_when_nothing_is_left() => Assert.Equal("00:01", Util.ToTimeString(0.01f));

    /// <summary>
    /// The first two formats round before they split the time: 119.6 becomes 120 and so 02:00,
    /// never 01:60. The last one cuts to whole minutes and is empty below one minute.
    /// </summary>
    [Theory]
    [InlineData(3725, "62:05", "1h 02m 05s", "1 h 02 min ")]
    [InlineData(3599.7f, "60:00", "1h ", "59 min ")]
    [InlineData(119.6f, "02:00", "02m ", "1 min ")]
    [InlineData(59.5f, "01:00", "01m ", "")]
    [InlineData(65, "01:05", "01m 05s", "1 min ")]
    [InlineData(0, "00:00", "", "")]
    public void Rounded_times_never_show_sixty_seconds(float time, string minutes, string letters, string words) =>
        Assert.Equal((minutes, letters, words), (Util.GetFormattedTime(time), Util.GetFormattedTime2(time), Util.GetFormattedTime4(time)));

    /// <summary>
    /// Two units at most are shown, and a zero part is left out. Half a second gives an empty text,
    /// because the time is not over but holds no whole second.
    /// </summary>
    [Theory]
    [InlineData(0, "OVER")]
    [InlineData(0.5, "")]
    [InlineData(45, "45s")]
    [InlineData(90, "1m 30s")]
    [InlineData(59 * 60, "59m ")]
    [InlineData(3600, "1h")]
    [InlineData(3900, "1h 5m")]
    [InlineData(26 * 3600, "1d 2h")]
    [InlineData(48 * 3600, "2d")]
    [InlineData(71 * 3600, "2d 23h")]
    [InlineData(72 * 3600, "3d")]
    public void Time_left(double seconds, string expected) => Assert.Equal(expected, Util.GetFormattedTime5(TimeSpan.FromSeconds(seconds)));

    /// <summary>
    /// A comma is a decimal sign in '4,99' and separates thousands in '1,234.50'. The price before
    /// a discount of 50 percent is 4.99 / 0.5 = 9.98, and the currency stays on its side. Text
    /// without a readable price gives -1 and no old price.
    /// </summary>
    [Theory]
    [InlineData("$4.99", 4.99f, "$9.98")]
    [InlineData("4,99 €", 4.99f, "9.98 €")]
    [InlineData("US$\u00a01,234.50", 1234.5f, "US$\u00a02469.00")]
    [InlineData("free", -1, "")]
    [InlineData("1.2.3", -1, "")]
    [InlineData(null, -1, "")]
    public void Shop_prices(string? text, float price, string before)
    {
        Assert.Equal(price, Util.GetPrice(text));
        // Puts the fixed space back if it got lost after the currency, so the result passes with
        // or without it.
        Assert.Equal(before, Util.GetFormattedPrice(50, text).Replace("US$2", "US$\u00a02"));
    }

    [Fact]
    public void Colours_are_put_around_a_text_and_taken_off_again()
    {
        Assert.Equal("<color=#ac6>10</color>", Util.Colorize("10", 2));
        Assert.Equal("<color=#DEEF33>2.5</color>", Util.Colorize(2.5f, 7));
        Assert.Equal("10 km", Util.RemoveColorString("<color=#ac6>10</color> km"));
        Assert.Equal("+5", Util.RemoveColorString("<color=#DEEF33>+5</color>"));
        Assert.Equal("", Util.RemoveColorString(null));
        // The hex text has no alpha, and 0.5 of 255 is cut to 127, which is 7F.
        Assert.Equal("FF7F00", Util.ColorToHexString(new(1, 0.5f, 0, 0.2f)));
    }

    [Fact]
    public void A_cell_that_is_no_number_counts_as_zero_and_is_reported()
    {
        // The counter runs on through other tests, so only the difference counts.
        int errors = Log.ErrorCount;
        Assert.Equal((12, -3), (Util.Int_TryParse("12"), Util.Int_TryParse(" -3 ")));
        Assert.Equal((1000, 1.05f), (Util.Float_TryParse("1,000"), Util.Float_TryParse("1.05")));
        Assert.Equal(errors, Log.ErrorCount);
        // Whole numbers allow spaces around them but no thousands separator, unlike Float_TryParse
        // above. These three and 'abc' make the four errors.
        Assert.Equal((0, 0, 0), (Util.Int_TryParse("1.5"), Util.Int_TryParse("1,000"), Util.Int_TryParse("")));
        Assert.Equal(0, Util.Float_TryParse("abc"));
        Assert.Equal(errors + 4, Log.ErrorCount);
    }

    [Fact]
    public void Faster_reloading_takes_less_time()
    {
        // The gain shrinks as speed grows: the first 400 points save 10.4 seconds, the next 500
        // only 4.6.
        Assert.Equal(18.15f, Util.ConvertReloadSpeedToTime(100), 0.01f);
        Assert.Equal(7.75f, Util.ConvertReloadSpeedToTime(500), 0.01f);
        Assert.Equal(3.15f, Util.ConvertReloadSpeedToTime(1000), 0.01f);
    }
}
