using Sorvik.Engine;

namespace Sorvik.Game;

// The fonts for the current language, cached by slot. Call ResetFont before switching the language.
public sealed partial class Localization
{
    private static FontFace? general_font, general_font_2;
    private static TextStyle? general_material, general_material2;

    /// <summary>Gives the typeface of a name ("font_general"), or null for an unknown name.</summary>
    public static Func<string, FontFace?> OpenFont { get; set; } = _ => null;

    public static void ResetFont() => (general_font, general_font_2, general_material, general_material2) = (null, null, null, null);

    /// <summary>eFont.None returns the second slot's cached font without loading it.</summary>
    public static FontFace? GetFont(eFont font) => font switch
    {
        eFont.Font1 => general_font ??= LoadFont("font_general"),
        eFont.Font2 => general_font_2 ??= LoadFont("font_general_2"),
        _ => general_font_2,
    };

    /// <summary>Plain letters of that typeface.</summary>
    public static TextStyle? GetMaterial(eFont font) => font switch
    {
        eFont.Font1 => general_material ??= Plain(GetFont(font)),
        eFont.Font2 => general_material2 ??= Plain(GetFont(font)),
        _ => general_material2,
    };

    private static FontFace? LoadFont(string name) => OpenFont(Find()?.currentLanguage?.Facts.Font ?? name);

    private static TextStyle? Plain(FontFace? face) => face == null ? null : new TextStyle(face);
}
