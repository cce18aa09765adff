using System.Globalization;

namespace Sorvik.Game;

/// <summary>Reads numbers out of table cells, and converts between a few units.</summary>
public static partial class Util
{
    private const NumberStyles RealNumber = NumberStyles.Float | NumberStyles.AllowThousands;

    /// <summary>The integer in a table cell. Anything else reads as 0 and is reported, with its location if one is given.</summary>
    public static int Int_TryParse(string? parseStr, (BalanceRow Row, int Cell)? place = null)
    {
        if (int.TryParse(parseStr, NumberStyles.Integer, CultureInfo.InvariantCulture, out int value)) return value;
        ReportCell(parseStr, place, "not a whole number");
        return 0;
    }

    /// <summary>The number in a table cell, with '.' for decimals; commas between thousands are allowed.</summary>
    public static float Float_TryParse(string? parseStr, (BalanceRow Row, int Cell)? place = null)
    {
        if (float.TryParse(parseStr, RealNumber, CultureInfo.InvariantCulture, out float value) && float.IsFinite(value)) return value;
        ReportCell(parseStr, place, "not a number");
        return 0;
    }

    private static void ReportCell(string? text, (BalanceRow Row, int Cell)? place, string fault)
    {
        if (place is var (row, cell)) row.ReportCell(cell, fault);
        else Debug.LogError($"ERROR in balance data: '{text}' is {fault}");
    }

    public static float Kmph_to_mps(float speed) => speed * 0.2777777f;

    public static float Mps_to_kmph(float speed) => speed * 3.6f;

    /// <summary>The reload time in seconds for a reload speed, with diminishing returns.</summary>
    public static float ConvertReloadSpeedToTime(float spd) => spd / MathF.Pow(spd, spd / 5000 + 1.2f) * 50;

    /// <summary>Twenty even steps from 0 towards a number, followed by the number itself.</summary>
    public static List<int> CreateIntList(int param)
    {
        var steps = new List<int>();
        if (param <= 0) return steps;
        float step = param / 20f;
        for (float value = 0; value < param; value += step) steps.Add((int)value);
        steps.Add(param);
        return steps;
    }
}
