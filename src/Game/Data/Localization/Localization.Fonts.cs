using Sorvik.Engine;

namespace Sorvik.Game;

// The letters that suit the language. A slot keeps what it was first asked for: whoever switches the language empties them.
public sealed partial class Localization
{
    private static FontFace? general_font, general_font_2;
    private static TextStyle? general_material, general_material2;

    /// <summary>Gives the typeface of a name ("font_general"), or none when the game has no such one.</summary>
    public static Func<string, FontFace?> OpenFont { get; set; } = _ => null;

    public static void ResetFont() => (general_font, general_font_2, general_material, general_material2) = (null, null, null, null);

    /// <summary>Without a slot it is whatever the second one holds.</summary>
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

    private static FontFace? LoadFont(string name) =>
        OpenFont(Find()?.CurrentLanguageId == Language.eLanguage.Chinese ? "font_chinese" : name);

    private static TextStyle? Plain(FontFace? face) => face == null ? null : new TextStyle(face);
}
