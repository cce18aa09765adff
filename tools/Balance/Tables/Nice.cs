namespace Sorvik.Balance;

/// <summary>Rounds a formula's result to a figure that a person would have written.</summary>
internal static class Nice
{
    private static readonly double[] steps = [1, 1.2, 1.5, 1.8, 2, 2.5, 3, 3.5, 4, 5, 6, 7, 8, 9, 10];

    public static int Number(double value)
    {
        if (value < 1) return 1;
        double scale = Math.Pow(10, Math.Floor(Math.Log10(value)));
        double nearest = steps.MinBy(step => Math.Abs(step - value / scale)) * scale;
        return (int)Math.Max(1, Math.Round(nearest));
    }

    public static int To(double value, int step) => (int)Math.Round(value / step) * step;

    /// <summary>Interpolates in equal proportions, which suits prices better than equal steps.</summary>
    public static double Grow(double from, double to, double share) => from * Math.Pow(to / from, share);

    public static double Mix(double from, double to, double share) => from + (to - from) * share;
}
