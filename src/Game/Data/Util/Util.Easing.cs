using System.Numerics;

namespace Sorvik.Game;

/// <summary>Curves from a start to an end, where <c>value</c> runs from 0 to 1.</summary>
public static partial class Util
{
    /// <summary>Not clamped: values outside 0 to 1 extrapolate.</summary>
    public static float Lerp(float start, float end, float value) => end * value + (1 - value) * start;

    /// <summary>Slow at both ends.</summary>
    public static float Hermite(float start, float end, float value) => Between(start, end, value * value * (3 - 2 * value));

    /// <summary>Fast start, slow end: scrolling lists.</summary>
    public static float Sinerp(float start, float end, float value) => Between(start, end, MathF.Sin(value * MathF.PI / 2));

    /// <summary>Slow start, fast end.</summary>
    public static float Coserp(float start, float end, float value) => Between(start, end, 1 - MathF.Cos(value * MathF.PI / 2));

    public static Vector3 Coserp(Vector3 start, Vector3 end, float value) =>
        new(Coserp(start.X, end.X, value), Coserp(start.Y, end.Y, value), Coserp(start.Z, end.Z, value));

    /// <summary>Shoots over the end and settles back on it.</summary>
    public static float Berp(float start, float end, float value) => start + (end - start) * Overshoot(value, 2.5f, 2.2f, 1.2f);

    public static Vector3 Berp(Vector3 start, Vector3 end, float value) => start + (end - start) * Overshoot(value, 2.5f, 2.2f, 1.2f);

    /// <summary>The same, softer.</summary>
    public static float Berp2(float start, float end, float value) => start + (end - start) * Overshoot(value, 2.3f, 2.1f, 1.1f);

    public static Vector3 Berp2(Vector3 start, Vector3 end, float value) => start + (end - start) * Overshoot(value, 2.3f, 2.1f, 1.1f);

    /// <summary>0 at <paramref name="min"/>, 1 at <paramref name="max"/>, slow at both.</summary>
    public static float SmoothStep(float x, float min, float max)
    {
        float u = (Math.Clamp(x, min, max) - min) / (max - min);
        return 3 * u * u - 2 * u * u * u;
    }

    /// <summary>Falls and bounces three times.</summary>
    /// <param name="t">The time since the start.</param>
    /// <param name="b">Where it begins.</param>
    /// <param name="c">How far it goes.</param>
    /// <param name="d">How long it takes.</param>
    public static float EaseBounce(float t, float b, float c, float d)
    {
        const float Part = 2.75f;
        float u = t / d;
        float fallen = u switch
        {
            < 1 / Part => Hop(u, 0, 0),
            < 2 / Part => Hop(u, 1.5f, 0.75f),
            < 2.5f / Part => Hop(u, 2.25f, 0.9375f),
            _ => Hop(u, 2.625f, 0.984375f),
        };
        return fallen * c + b;

        static float Hop(float u, float middle, float top) => 7.5625f * (u - middle / Part) * (u - middle / Part) + top;
    }

    /// <summary>Swings that fade out towards 1.</summary>
    public static float Bounce(float x) => MathF.Abs(MathF.Sin(6.28f * (x + 1) * (x + 1)) * (1 - x));

    /// <summary>Between two angles in degrees, the shorter way round; the result may lie outside 0 to 360.</summary>
    public static float Clerp(float start, float end, float value)
    {
        float way = end - start;
        if (way < -180) way += 360;
        else if (way > 180) way -= 360;
        return start + way * value;
    }

    private static float Between(float start, float end, float share) => start + (end - start) * Math.Clamp(share, 0, 1);

    private static float Overshoot(float value, float swings, float fade, float height)
    {
        float v = Math.Clamp(value, 0, 1);
        float swing = MathF.Sin(v * MathF.PI * (0.2f + swings * v * v * v));
        return (v + swing * MathF.Pow(1 - v, fade)) * (1 + height * (1 - v));
    }
}
