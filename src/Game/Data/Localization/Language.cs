using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The words of one language, read when they are first needed.</summary>
public sealed partial class Language(LanguageFacts facts)
{
    /// <summary>The numbers are stored as the player's choice.</summary>
    public enum eLanguage
    {
        USA, French, Italian, German, Spanish, Portugal, Russian, Korean, Chinese, Japanese, Hungarian,
        British, India, Thai, Vietnamese, MAX,
    }

    private readonly Dictionary<string, string> dict_fast = [];
    private bool isRead;
    private bool? enabled;

    /// <summary>Pictures with writing on them, by key. No language has any so far.</summary>
    public readonly Dictionary<string, Texture> textures = [];
    public bool PreloadTextures;

    public LanguageFacts Facts => facts;

    public eLanguage language => facts.Id;

    /// <summary>Only a language that has words, and whose letters this machine can draw, can be chosen.</summary>
    public bool Enabled => enabled ??= HasTexts(facts.FileName) && (facts.TypicalLetter is not { } letter || FontFace.Bold.Has(letter));

    private static bool HasTexts(string name)
    {
        using var texts = Localization.OpenTexts(name);
        return texts != null;
    }

    /// <summary>
    /// Reads the words. Each line holds a key, a tab and the text; lines that begin with '#' are notes. The first text of a key counts.
    /// </summary>
    public void Init()
    {
        if (isRead) return;
        isRead = true;
        using var texts = Localization.OpenTexts(facts.FileName);
        for (int number = 1; texts?.ReadLine() is { } line; number++)
        {
            if (line.Length == 0 || line[0] == '#') continue;
            int tab = line.IndexOf('\t');
            if (tab > 0) dict_fast.TryAdd(line[..tab].Replace("\\n", "\n"), line[(tab + 1)..].Replace("\\n", "\n"));
            else Log.Warn($"Texts of '{facts.FileName}', line {number}: no key and tab in front of the text");
        }
    }

    public Texture? GetPic(string key) => textures.GetValueOrDefault(key);

    /// <summary>The text of a key; a language without it, or with an empty one, leaves the answer to the default language.</summary>
    public string GetWord(string? key, Language? otherwise)
    {
        if (key != null && dict_fast.TryGetValue(key, out string? text) && text != "") return text;
        return otherwise == null || otherwise == this ? "" : otherwise.GetWord(key, null);
    }
}
