using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>The texts of the game, a folder for each language.</summary>
public static class Languages
{
    /// <summary>Opens the texts of a language ("english"): lines of key, tab and text. Null when the language has none.</summary>
    public static TextReader? Read(string name) => Resources.OpenAll($"Texts/{name}/");

    /// <summary>All have Latin and Cyrillic letters, and take the others from installed fonts.</summary>
    public static FontFace? Font(string name) => name switch
    {
        "font_general" => FontFace.Bold,
        "font_general_2" => FontFace.SemiBold,
        "font_chinese" => FontFace.Chinese,
        _ => null,
    };
}
