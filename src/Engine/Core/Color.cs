using System.Globalization;
using System.Numerics;

namespace Sorvik.Engine;

/// <summary>Red, green, blue and opacity from 0 to 1. Tints may go above 1 to make a picture brighter than it was drawn.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    /// <summary>From a number like 0xFFC31F.</summary>
    public static Color Rgb(uint rgb) => new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f);

    /// <summary>From "ac6", "AACC66" or "AACC66FF", with or without a leading "#"; false for anything else.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        color = White;
        if (text.StartsWith("#")) text = text[1..];
        if (!uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint value)) return false;
        switch (text.Length)
        {
            case 3:
                color = new Color((value >> 8) / 15f, (value >> 4 & 15) / 15f, (value & 15) / 15f);
                return true;
            case 6:
                color = Rgb(value);
                return true;
            case 8:
                color = Rgb(value >> 8) with { A = (value & 255) / 255f };
                return true;
            default:
                return false;
        }
    }

    public Color WithAlpha(float alpha) => this with { A = alpha };

    public static Color Lerp(Color from, Color to, float share)
    {
        share = Math.Clamp(share, 0, 1);
        return new Color(from.R + (to.R - from.R) * share, from.G + (to.G - from.G) * share,
            from.B + (to.B - from.B) * share, from.A + (to.A - from.A) * share);
    }

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>Scales the brightness and leaves the opacity unchanged.</summary>
    public static Color operator *(Color color, float factor) => new(color.R * factor, color.G * factor, color.B * factor, color.A);

    public static implicit operator Vector4(Color color) => new(color.R, color.G, color.B, color.A);
}
