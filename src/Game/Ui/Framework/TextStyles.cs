using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The styles of all texts. Numbers and titles are display, sentences are quiet; nothing below 18 units gets an outline.
/// Layouts use them through a <see cref="TextRole"/>, which adds the size.
/// </summary>
public static class TextStyles
{
    public static readonly TextStyle Display = new(FontFace.Bold)
    {
        Narrow = 0.72f,
        Weight = 0.05f,
        Outline = 0.17f,
        OutlineUnits = 1.6f,
        Drop = 0.07f,
        Top = Color.Rgb(0xFFFDF4),
        Bottom = Color.Rgb(0xD9CFB8),
    };

    public static readonly TextStyle DisplayGold = Display with { Top = Color.Rgb(0xFFE27A), Bottom = Color.Rgb(0xFF9A1C) };
    public static readonly TextStyle DisplayCoin = Display with { Top = Color.Rgb(0xEAFFCF), Bottom = Color.Rgb(0xA9D67C) };
    public static readonly TextStyle DisplayRed = Display with { Top = Color.Rgb(0xFF8A6A), Bottom = Color.Rgb(0xE8261A) };
    public static readonly TextStyle DisplayGreen = Display with { Top = Color.Rgb(0xD8FF7A), Bottom = Color.Rgb(0x7CC21C) };
    public static readonly TextStyle DisplayBlue = Display with { Top = Color.Rgb(0xC9ECFF), Bottom = Color.Rgb(0x58AEEA) };

    /// <summary>For text on a disabled button.</summary>
    public static readonly TextStyle DisplayOff = Display with { Top = Color.Rgb(0x9A9A98), Bottom = Color.Rgb(0x72736F) };

    /// <summary>Names and scores lean forward.</summary>
    public static readonly TextStyle Name = Lean(Display), NameGold = Lean(DisplayGold), NameRed = Lean(DisplayRed),
        NameGreen = Lean(DisplayGreen);

    /// <summary>Black without an outline, like a road sign; only on yellow.</summary>
    public static readonly TextStyle Sign =
        new(FontFace.Bold) { Narrow = 0.72f, Weight = 0.05f, Top = Color.Rgb(0x1A1108), Bottom = Color.Rgb(0x1A1108) };

    public static readonly TextStyle Quiet =
        new(FontFace.SemiBold) { Narrow = 0.84f, Shadow = 0.05f, Top = Color.Rgb(0xF3E9D2), Bottom = Color.Rgb(0xF3E9D2) };

    /// <summary>For text that must stand back behind other text.</summary>
    public static readonly TextStyle Soft = Quiet with { Top = Color.Rgb(0xB8B0A2), Bottom = Color.Rgb(0xB8B0A2) };

    /// <summary>The one large title of a screen, worked out of gold.</summary>
    public static readonly TextStyle Title = Lean(Display) with
    {
        Capitals = true,
        Relief = new ReliefPaint(new Ramp(0x3D1405, 0xB85A08, 0xF7A818, 0xFFDC50, 0xFFFBD0))
        {
            Bevel = 0.055f,
            Roundness = 0,
            Face = 0.6f,
            Gradient = 0.5f,
            Shine = 0.4f,
            Grain = 0.02f,
        },
    };

    private static TextStyle Lean(TextStyle style) => style with { Slant = -0.16f };
}
