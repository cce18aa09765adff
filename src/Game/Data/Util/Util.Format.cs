using System.Globalization;
using System.Text.RegularExpressions;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The small tools that every screen and table reader calls. This file turns amounts, distances and colours into text.</summary>
public static partial class Util
{
    public const string ZERO = "0";

    /// <summary>The colours of marked words, by the index that callers pass to <see cref="Colorize(string, int)"/>.</summary>
    public static readonly string[] colorCodes = ["fff", "112", "ac6", "CD8", "fc5", "B6B6B6", "D88", "DEEF33"];

    /// <summary>
    /// An amount with the language's separator between its groups. Shortened, it becomes "15K" from ten thousand on and "1.5M" from a
    /// million on. Amounts above a billion keep their millions in one piece, and negative ones have no separators.
    /// </summary>
    public static string FormatCash(int cash, bool shorten = false)
    {
        if (shorten && cash > 999_999) return FormatFloat(cash / 1_000_000f) + "M";
        if (shorten && cash >= 10_000) return cash / 1000 + "K";
        if (cash <= 999) return cash.ToString();
        string last = IntAddLeadingZero(cash % 1000), between = Localization.Numbers.NumberGroupSeparator;
        int thousands = cash % 1_000_000 / 1000;
        return cash < 1_000_000
            ? $"{thousands}{between}{last}"
            : $"{cash / 1_000_000}{between}{IntAddLeadingZero(thousands)}{between}{last}";
    }

    /// <summary>One decimal when there is a fraction, otherwise a whole number.</summary>
    public static string FormatFloat(float value) =>
        value.ToString(value == MathF.Truncate(value) ? "F0" : "F1", Localization.Numbers);

    /// <summary>Metres as kilometres with their unit: "9.6 km".</summary>
    public static string InKilometres(float metres) => WithUnit(FormatFloat(metres / 1000), Localization.Translate("km"));

    public static string WithUnit(string amount, string unit) => amount + SpaceBefore(unit) + unit;

    /// <summary>"5 km", but "5公里": Chinese, Japanese and Korean letters follow their number without a space.</summary>
    public static string SpaceBefore(string unit) => unit[0] < '\u2E80' ? " " : "";

    /// <summary>One decimal unless it is 0.</summary>
    public static string Rounded(float value) => value.ToString("0.#", Localization.Numbers);

    public static string IntAddLeadingZero(int value) => value switch
    {
        < 10 => "00" + value,
        < 100 => "0" + value,
        _ => value.ToString(),
    };

    /// <summary>Metres as kilometres with two decimals, rounded down.</summary>
    public static string FormatDistance(int metres) =>
        $"{metres / 1000}{Localization.Numbers.NumberDecimalSeparator}{(metres % 1000 < 100 ? ZERO : "")}{metres % 1000 / 10}";

    private static (int Metres, string Text) lastDistance = (-10, "");

    /// <summary>The same for the HUD, which calls it every frame: it allocates a string only every ten metres.</summary>
    public static string ToDistance(int metres)
    {
        metres = Math.Max(metres, 0);
        if (metres / 10 != lastDistance.Metres / 10) lastDistance = (metres, FormatDistance(metres));
        return lastDistance.Text;
    }

    public static string ToDistance(float metres) => ToDistance((int)metres);

    public static string Colorize(float value, int color) => Colorize(value.ToString("G7", Localization.Numbers), color);

    public static string Colorize(string text, int color) => Colorize(text, colorCodes[color]);

    public static string Colorize(string text, string colorCode) => $"<color=#{colorCode}>{text}</color>";

    /// <summary>Removes colour markup, for a label's outline and shadow.</summary>
    public static string RemoveColorString(string? text) =>
        string.IsNullOrEmpty(text) ? "" : ColorMarkup().Replace(ColorCode().Replace(text, ""), "");

    [GeneratedRegex("#(?:[0-9a-fA-F]{6}|[0-9a-fA-F]{3})")]
    private static partial Regex ColorCode();

    [GeneratedRegex(@"<color=>|</color>|[\[\]]")]
    private static partial Regex ColorMarkup();

    /// <summary>Six digits for a colour given as parts of 1; its alpha is left out.</summary>
    public static string ColorToHexString(Color color)
    {
        return Digits(color.R) + Digits(color.G) + Digits(color.B);

        static string Digits(float channel) => ((byte)(Math.Clamp(channel, 0, 1) * 255)).ToString("X2");
    }

    /// <summary>The price before a discount of so many percent, written like the shop's own price text; empty without a number.</summary>
    public static string GetFormattedPrice(int priceDrop, string? formattedPrice)
    {
        float factor = 1 - priceDrop / 100f;
        if (factor <= 0 || ReadPrice(formattedPrice) is not { } price) return "";
        return price.Before + (price.Value / factor).ToString("F2") + price.Behind;
    }

    /// <summary>The number in a shop's price text, -1 when there is none.</summary>
    public static float GetPrice(string? formattedPrice) => ReadPrice(formattedPrice)?.Value ?? -1;

    /// <summary>Takes "$4.99" and "4,99 €" apart. The currency stands on one side only.</summary>
    private static (string Before, float Value, string Behind)? ReadPrice(string? text)
    {
        text = text?.Trim() ?? "";
        int first = text.AsSpan().IndexOfAnyInRange('0', '9');
        if (first < 0) return null;
        int end = first > 0 ? text.Length : text.AsSpan().LastIndexOfAnyInRange('0', '9') + 1;
        string number = text[first..end].Replace("\u00a0", "").Replace(" ", "");
        if (!number.Contains('.')) number = number.Replace(',', '.');
        bool isNumber = float.TryParse(number, RealNumber, CultureInfo.InvariantCulture, out float value);
        return isNumber ? (text[..first], value, text[end..]) : null;
    }
}
